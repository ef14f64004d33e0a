/*
 * Takes one player through the adventure screens on behalf of the test classes that derive from
 * it. Start builds a Game on this object's folder, clock and Wire, and must run before anything
 * that reads Game or the screens. Folder and clock outlast each Game, so a second Start brings the
 * same player back to what the server has kept. Tap and the Open helpers rest before and after
 * touching the screen, so a test can check the result as soon as they return.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

namespace Play.Tests;

/// <summary>A player on his way through the stages, with a clock that tests turn and answers that they can change or lose.</summary>
public abstract class Adventuring : IDisposable
{
    readonly TempFolder _folder = new();
    Game? _game;

    private protected Game Game => _game!;
    protected Wire Wire { get; } = new();
    protected ManualTime Time { get; } = new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));
    protected static AdventureManager Adventure => AdventureManager.Instance;
    protected static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;
    protected static MainPageAdventureUITpl Page => Scene.GetPage<MainPageAdventureUITpl>(FunctionType.ADVENTURE)!;
    protected static string Top => Game.Dialogs.GetTopPopDialogName();

    public void Dispose()
    {
        // The game ends first, because its server works in the folder that goes next.
        _game?.Dispose();
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static long Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    /// <summary>
    /// Each name is looked up below the match before it, so a path may leave out levels in between.
    /// </summary>
    protected static Transform Find(Component screen, string path) => path.Split('/').Aggregate(screen.Transform, (x, name) => x.FindDeep(name)!);

    protected static bool IsOn(Component screen, string path) => Find(screen, path).GameObject.ActiveInTree;

    /// <summary>
    /// An image can be enabled below a parent that is switched off, hence both checks.
    /// </summary>
    protected static bool IsLit(Component screen, string path) => IsOn(screen, path) && Find(screen, path).Get<Image>()!.Enabled;

    /// <summary>The counts on the item cells below an element.</summary>
    protected static List<string> Counts(Component screen, string name)
    {
        var cells = new List<CommonItemUITpl>();
        Find(screen, name).GameObject.GetAllBelow(cells);
        return cells.ConvertAll(x => Game.TextOf(x, "Text_desc"));
    }

    /// <summary>Starts the program, or kills it and starts it again.</summary>
    protected void Start(double grown = 0, bool greeted = false, string device = "")
    {
        // Ends the old server before a new one opens the same folder.
        _game?.Dispose();
        _game = new Game(_folder.Path, Time, Wire.Carry, grown: grown, device: device).Enter(greeted);
        Game.Until(() => NotifyService.Instance.IsSignedIn);
        Rest(3);
    }

    protected int Asked(string path) => Wire.Asked(path);

    /// <summary>The server hears of it, but its answer gets lost.</summary>
    protected void TapInVain(string path, Component screen, string button)
    {
        // Must come before the tap, or the answer could get through.
        Wire.Lose(path);
        Tap(screen, button);
    }

    /// <summary>Before the first tap is answered.</summary>
    protected void TapTwice(Component screen, string path, string request)
    {
        // The answer is held until both taps are in, so the second meets a request still under
        // way. Nothing waits after the release: the caller has to rest before checking.
        var slow = new TaskCompletionSource();
        Wire.Hold(request, slow.Task);
        Game.Screen.Tap(Find(screen, path).GameObject);
        Game.Screen.Tap(Find(screen, path).GameObject);
        slow.SetResult();
    }

    protected void Tap(Component screen, string path)
    {
        Rest(0.5f);
        Game.Screen.Tap(Find(screen, path).GameObject);
        Rest(0.5f);
    }

    protected void Rest(float seconds)
    {
        Game.WaitForAnswers();
        Game.Screen.Run(seconds);
        // The frames just run may have sent requests of their own.
        Game.WaitForAnswers();
    }

    protected void DismissAward()
    {
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(1.5f);
        Game.TapDark();
        Rest(0.5f);
    }

    protected AdventureChallengeUIDialog OpenStage()
    {
        if (!Scene.IsShowPage(FunctionType.ADVENTURE)) Tap(Scene, "MainToggle_fb/Button_unselected");
        Tap(Page, "Proving_Ground/Button_adventure");
        return Game.WaitFor<AdventureChallengeUIDialog>();
    }

    protected AdventureAFKRewardUIDialog OpenBasket()
    {
        // Uses the stage dialog if it is already on top, otherwise opens it first.
        Tap(Top == nameof(AdventureChallengeUIDialog) ? AdventureChallengeUIDialog.Instance! : OpenStage(), "Button_afk_reward");
        return Game.WaitFor<AdventureAFKRewardUIDialog>();
    }

    /// <summary>Twenty seconds before it.</summary>
    protected void StartBeforeMidnight(int days)
    {
        // Counts from the start of today: at 9:00, days = 1 gives 86400 - 20 - 32400 = 53980
        // seconds, which ends at 23:59:40.
        Time.Advance(TimeUtil.GetTimeOfToday() + days * TimeUtil.DAY_SECOND - 20 - TimeUtil.Now);
        Start();
    }
}
