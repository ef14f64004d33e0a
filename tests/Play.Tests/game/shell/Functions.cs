/*
 * Checks how functions of the game open: closed ones explain themselves when tapped, and newly
 * opened ones are celebrated in a dialog before their button comes alive. The tests set states in
 * FuncUnlockManager directly or raise the player's level, then read toast, dialogs and button
 * colours. All traffic passes through a Wire, which can refuse a call and count how often it was
 * asked. Settle comes before taps that the waiting sign would otherwise swallow. Two further tests
 * go through the configuration, so that no function lacks its row, words or button.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>What is closed says why; what opens is celebrated once.</summary>
public sealed class Functions : IDisposable
{
    readonly Game _game;
    /// <summary>
    /// Initialised before the constructor's body runs, which hands its Carry to the game.
    /// </summary>
    readonly Wire _wire = new();

    public Functions() => _game = new Game(answering: _wire.Carry).Enter();

    static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;

    public void Dispose() => _game.Dispose();

    /// <summary>Until no answer is awaited and the waiting sign, which covers everything, has gone.</summary>
    void Settle()
    {
        _game.WaitForAnswers();
        _game.Screen.Run(2.5f);
    }

    /// <summary>
    /// A closed button is drawn with a material of its own on its image, an open one with none.
    /// </summary>
    static bool IsGrey(Transform part) => part.Get<Image>()!.Material is not null;

    [Theory]
    [InlineData("MainToggle_fb", FunctionType.ADVENTURE)]
    [InlineData("MainToggle_home", FunctionType.HOME)]
    [InlineData("PageFunction_wings", FunctionType.WINGS)]
    [InlineData("Button_delegate", FunctionType.CHEST_DELEGATE)]
    public void A_tap_on_what_is_closed_says_why(string name, FunctionType function)
    {
        Settle();
        // The state is closed in the manager first and then passed on to the buttons, so the tap
        // meets a closed function whatever the player's level.
        FuncUnlockManager.Instance.SetState(function, FuncOpenState.None);
        FuncUnlockManager.Instance.SetFuncAllRootState(function);
        _game.Tap(Scene, name);
        _game.Screen.Run(0.2f);
        Assert.NotEmpty(Game.Toast);
        Assert.Equal(FuncUnlockManager.Instance.GetFunctionOpenCondition(function), Game.Toast);
        // The tap must have changed nothing else: the hero page still shows and no dialog has
        // opened.
        Assert.True(Scene.IsShowPage(FunctionType.HERO));
        Assert.Equal(0, Game.Dialogs.GetPopCount());
    }

    /// <summary>The level is reached, and the celebration has not come yet.</summary>
    [Fact]
    public void What_is_open_and_not_yet_celebrated_says_where_its_news_wait()
    {
        // The state between closed and open: unlocked, but its celebration not yet shown. The
        // reason given must then be the waiting news and not a level he already has.
        FuncUnlockManager.Instance.SetState(FunctionType.WINGS, FuncOpenState.UnlockWithoutShow);
        Assert.Equal(Lang.Get("FUNCTION_OPEN_NEWS_WAIT"), FuncUnlockManager.Instance.GetFunctionOpenCondition(FunctionType.WINGS));
    }

    [Fact]
    public void A_fight_offers_no_wings_before_they_are_open()
    {
        Settle();
        Game.Dialogs.AddPopUp(AdventureChallengeUIDialog.Instance);
        _game.Screen.Run(0.5f);
        // The wings button must be grey inside the fight's dialog as well, not only on the main
        // scene, and name the level when tapped.
        Assert.True(IsGrey(AdventureChallengeUIDialog.Instance!.c_button_switch_wings.Transform));
        _game.Tap(AdventureChallengeUIDialog.Instance!, "Button_switch_wings");
        Assert.Equal("Opens at level 16.", Game.Toast);
    }

    [Fact]
    public void Auto_opening_is_celebrated_at_level_3()
    {
        Settle();
        var button = Game.Element(Scene, "Button_delegate");
        Assert.True(IsGrey(button));
        Scene.GameObject.Active = false; // the chest asks nothing meanwhile
        var pieces = UserEquipmentManager.Instance;
        // Each pass draws one piece and sells it. Both waits are needed: the piece arrives with
        // the server's answer, and the next may be drawn only when the last is gone.
        while (User.Instance.Level < 3)
        {
            UserChestManager.Instance.ExtractEquipment();
            _game.Until(pieces.HaveCandidateEquipment);
            pieces.ConfirmSellEquipment();
            _game.Until(() => !pieces.HaveCandidateEquipment());
            _game.Screen.Run(0.1f);
        }
        Scene.GameObject.Active = true;
        var dialog = _game.WaitFor<CommonFunctionOpenUIDialog>();
        Assert.Equal("Adventure", Game.TextOf(dialog, "txt_funcname")); // since level 2: they come in their order
        Settle();
        _game.TapDark();
        // The same dialog object serves both celebrations, so it must show again with the new name
        // once the first function is open.
        _game.Until(() => FuncUnlockManager.Instance.IsOpen(FunctionType.ADVENTURE) && dialog.IsShow());
        Assert.Equal("Auto-open", Game.TextOf(dialog, "txt_funcname"));
        Assert.Null(Game.Layer(LayerType.EFFECT).GameObject.GetBelow<FightPowerUITpl>());
        // Being celebrated is not yet being open; that comes only after the icon's flight below.
        Assert.False(FuncUnlockManager.Instance.IsOpen(FunctionType.CHEST_DELEGATE));

        _game.TapDark();
        // A tap right after the dialog has appeared must not close it, or a player tapping quickly
        // would miss the news. After Settle the same tap counts.
        Assert.True(dialog.IsShow());
        Settle();
        _game.TapDark();
        _game.Until(() => FuncUnlockManager.Instance.ShowEndAnim);
        _game.Screen.Step();
        // While the icon flies to its button, a blocker takes the touches, and the headless tap
        // reports it by throwing.
        Assert.Contains("Event_blocker", Assert.Throws<InvalidOperationException>(() => _game.Screen.Tap(button.GameObject)).Message);
        _game.Until(() => FuncUnlockManager.Instance.IsOpen(FunctionType.CHEST_DELEGATE));
        Assert.False(IsGrey(button));
        Assert.True(button.Get<Button>()!.Enabled);
        _game.Screen.Run(1);
        Assert.Equal(0, Game.Dialogs.GetPopCount());

        // The message that the celebration was seen must have been answered before the local
        // states are cleared. Only then does pulling them anew prove that the server has stored
        // it.
        _game.Until(() => !_game.Screen.IsWaiting);
        FuncUnlockManager.Instance.Clear(); // the server knows it, too
        FuncUnlockManager.Instance.PullData();
        _game.Until(() => FuncUnlockManager.Instance.IsOpen(FunctionType.CHEST_DELEGATE));
    }

    [Fact]
    public void An_opening_and_what_lay_in_chests_wait_until_he_has_read()
    {
        Settle();
        Game.Dialogs.AddPopUp(ChestInfoUIDialog.Instance);
        _game.OnServer(x => x.GiveSilently("2#0#20"));
        // Two finds arrive while the chest dialog is open. They must be added up into a single
        // award, 5 + 7 = 12, and not shown one by one.
        foreach (var diamonds in new[] { "5", "7" }) UserChestManager.Instance.ShowFinds(ThingFactory.ParseList(["1#2#" + diamonds]));
        _game.Until(() => User.Instance.Level > 1);
        Settle();
        // Level and finds are both there by now, yet the dialog he is reading stays on top.
        Assert.Equal(nameof(ChestInfoUIDialog), Game.Dialogs.GetTopPopDialogName());

        Game.Dialogs.RemovePopUp(typeof(ChestInfoUIDialog));
        var finds = _game.WaitFor<CommonAwardItemAutoUIDialog>();
        Assert.Equal("12", Game.TextOf(Game.Element(finds, "Panel_award").GameObject.GetBelow<CommonItemUITpl>()!, "Text_desc"));
        finds.CloseDialog();
        // Closing the award makes room for the function's celebration, which waited behind it.
        _game.WaitFor<CommonFunctionOpenUIDialog>();
    }

    /// <summary>One without a row would look open and do nothing.</summary>
    [Fact]
    public void Every_function_has_a_row_and_words_for_its_celebration() =>
        Assert.All(Enum.GetValues<FunctionType>().Where(x => x != FunctionType.NONE), x =>
        {
            // A row must exist for each function, but words are needed only where it is displayed.
            // A text that still contains the beginning of its key counts as missing.
            var row = FunctionUnlockConfig.Get((int)x);
            Assert.NotNull(row);
            if (row.IsDisplay) Assert.DoesNotContain("FUNCTION_", Lang.Get($"FUNCTION_{x}_INFO"));
        });

    [Fact]
    public void A_seen_celebration_is_told_until_the_server_knows()
    {
        const string TELL = ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC;
        // The first report is refused, which shows as a toast. The second request counted below
        // must come by itself, and the function stays open for the player all the while.
        _wire.Refuse(TELL);
        FuncUnlockManager.Instance.AddShowedFunc(FunctionType.CHEST_DELEGATE);
        _game.Until(() => Game.Toast.Length > 0, 5, "A reason");
        Assert.Equal(Lang.Get(nameof(ResultCode.InvalidParam)), Game.Toast);
        _game.Until(() => _wire.Asked(TELL) == 2);
        Assert.True(FuncUnlockManager.Instance.IsOpen(FunctionType.CHEST_DELEGATE));
    }

    /// <summary>Without a button to fly to, a function would be celebrated again for ever.</summary>
    [Fact]
    public void Whatever_is_celebrated_has_a_button() =>
        Assert.All(FunctionUnlockConfig.Manager.ConfigMap.Values.Where(x => x.IsDisplay), x => Assert.NotNull(CommonBtnCtrlManager.Instance.GetBtnCmp(x.Function_Type)));
}
