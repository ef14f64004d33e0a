/*
 * Checks how the PopUpManager stacks dialogs: what is drawn, paused, dimmed, closed by a tap on
 * the dark, and freed after a while. The constructor builds a new game for each test on a clock of
 * its own, _time, and notes dialogs added or removed in _events. AddPopUp and CloseDialog change
 * the stack at once, while the animations need Run, so checks directly after a call see the stack
 * and checks after Run see the picture.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

public sealed class Dialogs : IDisposable
{
    readonly ManualTime _time = new();
    readonly Game _game;
    readonly List<string> _events = [];

    public Dialogs()
    {
        _game = new Game(time: _time, server: false).Home();
        CustomGiftManager.Instance.Config_List.Add(new(new() { bg_id = 1 })); // without an offer its dialog would close at once
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, x => _events.Add("+" + x!.GetType().Name));
        ClientEventManager.Instance.Attach(ClientEventDef.REMOVE_POP_UP_DIALOG, x => _events.Add("-" + x!.GetType().Name));
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Open_wait_close_and_come_again()
    {
        var ways = CommonItemGetWayUIDialog.Instance!;
        var gift = CustomGiftUIDialog.Instance!;
        // Asking for Instance makes the dialog, active but neither open nor drawn.
        Assert.Equal((false, true, false), (ways.IsShow(), ways.GameObject.Active, _game.Shows(ways)));
        Assert.Same(ways, CommonItemGetWayUIDialog.Instance);

        Game.Dialogs.AddPopUp(ways);
        // Adding it twice must not open it twice: _events holds a single + for ways before gift
        // comes.
        Game.Dialogs.AddPopUp(ways);
        Game.Dialogs.AddPopUp(gift);
        _game.Screen.Run(0.3f);
        Assert.Equal((true, true, false), (_game.Shows(ways), ways.IsPause(), gift.IsPause()));

        Assert.Equal([Game.Dialogs.GetCamera(ways), Game.Dialogs.GetTopCamera()], [GuideUtils.GetSourceCamera(ways.c_text_name.Transform), GuideUtils.GetSourceCamera(gift.Transform)]);

        gift.CloseDialog();
        // There is no Run in between: the stack gives up gift at once, though it is still drawn.
        Assert.Equal((false, false), (ways.IsPause(), Game.Dialogs.IsShow(typeof(CustomGiftUIDialog))));
        _game.Screen.Run(0.05f);
        Assert.True(_game.Shows(gift)); // until its animation ends
        _game.Screen.Run(0.2f);
        Assert.Equal((false, false), (_game.Shows(gift), gift.IsShow()));

        _game.TapDark();
        _game.Screen.Run(0.05f);
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance); // while it closes
        _game.Screen.Run(0.3f);
        Assert.Equal((1, true), (Game.Dialogs.GetPopCount(), _game.Shows(ways)));
        Assert.Equal(["+CommonItemGetWayUIDialog", "+CustomGiftUIDialog", "-CustomGiftUIDialog", "-CommonItemGetWayUIDialog", "+CommonItemGetWayUIDialog"], _events);
    }

    /// <summary>The end of the closing frees the screen, and the waiting greeting is this very dialog.</summary>
    [Fact]
    public void Opened_from_two_sides_while_it_closes_it_stands_once()
    {
        var gift = CustomGiftUIDialog.Instance!;
        Game.Dialogs.AddPopUp(gift);
        _game.Screen.Run(0.3f);
        gift.CloseDialog();
        CustomGiftManager.Instance.Trigger_id = 7;
        // No time has passed since CloseDialog, so the closing is still under way when gift is
        // added again.
        Game.Dialogs.AddPopUp(gift);
        Assert.Equal((1, true), (Game.Dialogs.GetPopCount(), gift.IsShow()));
    }

    /// <summary>Each step opens a dialog (a capital letter, with the dark below it) or closes one (with a minus).</summary>
    [Theory]
    [InlineData("A", "A1", 0.1f)]
    [InlineData("A B", "A1 B2", 1.1f)]
    [InlineData("A b", "A1 B2", 0.1f)]
    [InlineData("a b", "A1 B2", 0)]
    [InlineData("A B -B", "A1", 0.1f)]
    [InlineData("A B C -B", "A1 C3", 2.1f)]
    [InlineData("A B C -B D", "A1 C3 D4", 3.1f)]
    [InlineData("A b -A", "B2", 0)]
    public void Stand_above_each_other(string steps, string open, float dark)
    {
        UIDialog[] dialogs = [CommonItemGetWayUIDialog.Instance!, CustomGiftUIDialog.Instance!, AdventureAFKRewardUIDialog.Instance!, CommonAlertUIDialog.Instance!];
        foreach (var step in steps.Split(' '))
        {
            // The last character names the dialog: B and -B both give 'B' - 'A' = 1.
            var dialog = dialogs[char.ToUpperInvariant(step[^1]) - 'A'];
            if (step[0] == '-') dialog.CloseDialog();
            else Game.Dialogs.AddPopUp(dialog, null, char.IsUpper(step[0]));
            _game.Screen.Run(0.2f);
        }

        var found = dialogs.Select((x, i) => (Name: (char)('A' + i), Camera: Game.Dialogs.GetCamera(x))).Where(x => x.Camera is not null);
        // A new dialog goes one above the topmost, not into a gap: in A B C -B D the depths 1 and
        // 3 are left, so D gets 4.
        Assert.Equal(open, string.Join(' ', found.Select(x => $"{x.Name}{x.Camera!.Depth}")));
        var mask = GameObject.Find("GUIRoot/PopUpRoot/MaskCamera")!.Get<Camera>()!;
        Assert.Equal(dark > 0, mask.Enabled);
        // The mask lies 0.9 below the topmost dialog that wants the dark: depth 3 gives 2.1. In A
        // b it is A, at 1, that counts, so 0.1.
        if (dark > 0) Assert.Equal(dark, mask.Depth, 3);
    }

    [Fact]
    public void The_dark_closes_only_what_lets_it()
    {
        Game.Dialogs.AddPopUp(CommonAlertUIDialog.Instance);
        _game.Screen.Run(0.3f);
        _game.TapDark();
        Assert.Equal(1, Game.Dialogs.GetPopCount());
        // With false it brings no dark of its own, so the tap closes neither this one nor the
        // alert below.
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance, null, false);
        _game.TapDark();
        Assert.Equal(2, Game.Dialogs.GetPopCount());
    }

    [Fact]
    public void A_double_click_on_the_dark_closes_one()
    {
        Game.Dialogs.AddPopUp(CustomGiftUIDialog.Instance);
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        _game.Screen.Run(0.3f);
        _game.TapDark();
        // Comes while the first one is closing, and must not reach the dialog below.
        _game.TapDark();
        Assert.True(Game.Dialogs.IsShow(typeof(CustomGiftUIDialog)));
        _game.Screen.Run(0.3f);
        _game.TapDark();
        Assert.Equal(0, Game.Dialogs.GetPopCount());
    }

    [Fact]
    public void Hidden_ones_are_kept_for_a_while()
    {
        var gift = CustomGiftUIDialog.Instance!;
        var packs = AssetManager.Instance!.GetAssetBundleObjectDic();
        Open();
        Close();
        Wait(200);
        Open();
        // Ends 400 seconds after the first hiding, more than the 302 that free the dialog below,
        // so opening has to stop that count.
        Wait(200);
        Assert.True(gift.IsAlive()); // the first hiding no longer counts
        Close();
        Wait(298);
        Assert.True(gift.IsAlive());
        // 298 + 4 = 302 seconds: the dialog is freed somewhere between these two checks.
        Wait(4);
        Assert.False(gift.IsAlive());
        // Standing only looks; Instance would make the dialog anew, as the last check shows.
        Assert.Null(UITemplate.Standing<CustomGiftUIDialog>());
        _game.Screen.Run(0.1f);
        Assert.DoesNotContain(packs.Keys, x => x.Contains("uiprefabs_gift", StringComparison.Ordinal));
        Assert.NotSame(gift, CustomGiftUIDialog.Instance);

        void Open()
        {
            Game.Dialogs.AddPopUp(gift);
            _game.Screen.Run(0.3f);
        }

        void Close()
        {
            gift.CloseDialog();
            _game.Screen.Run(0.3f);
        }
    }

    [Fact]
    public void A_restart_in_the_middle_leaves_nothing()
    {
        var ways = CommonItemGetWayUIDialog.Instance!;
        Game.Dialogs.AddPopUp(CommonAlertUIDialog.Instance);
        Game.Dialogs.AddPopUp(CustomGiftUIDialog.Instance);
        Game.Dialogs.AddPopUp(CardPrivilegeUnlockUIDialog.Instance, 1); // an award follows when it is dismissed
        Game.Dialogs.AddPopUp(ways);
        // The closing has begun but no time passes, so Clear meets it half closed.
        ways.CloseDialog();
        var tip = CommonAssetLoaderManager.Instance.LoadUI(typeof(CommonItemGetWayUITpl))!;
        FlowManager.Instance.AddFlow(tip);
        EventStopLayerManager.Instance.SwitchState(true);
        // Only what comes from here on is to be seen: the check below wants no event for the
        // dialogs that Clear removes.
        _events.Clear();

        Game.Dialogs.Clear();
        LayerManager.Instance.Clear();
        EventStopLayerManager.Instance.SwitchState(false);
        _game.Screen.Step();

        Assert.Equal((0, 0, 0), (Game.Dialogs.GetPopCount(), Game.Layer(LayerType.HIDE).ChildCount, Game.Layer(LayerType.TIPS).ChildCount));
        Assert.Equal((false, false, false), (ways.IsAlive(), tip.IsAlive(), GameObject.Find("GUIRoot/PopUpRoot/MaskCamera")!.Get<Camera>()!.Enabled));
        Assert.Empty(_events);
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        _game.Screen.Run(0.3f);
        Assert.True(_game.Shows(CommonItemGetWayUIDialog.Instance!));
    }

    [Fact]
    public void One_that_closes_itself_or_opens_another_while_shown()
    {
        _game.Expect("cannot draw", "A dialog without a layout");
        var hasty = Make<Hasty>();
        Game.Dialogs.AddPopUp(CustomGiftUIDialog.Instance);
        // Closes itself inside OnShowDialog, so it leaves the stack while it is still being
        // opened; gift must not stay paused after that.
        Game.Dialogs.AddPopUp(hasty, "close");
        _game.Screen.Run(0.3f);
        Assert.Equal((1, false), (Game.Dialogs.GetPopCount(), CustomGiftUIDialog.Instance!.IsPause()));

        Game.Dialogs.AddPopUp(hasty, "open");
        Assert.Equal(("CommonItemGetWayUIDialog", true), (Game.Dialogs.GetTopPopDialogName(), hasty.IsPause()));

        Game.Dialogs.RemovePopUp(typeof(CommonItemGetWayUIDialog));
        hasty.CloseDialog();
        // The exception ends up in the log, not here, and the dialog stays in the stack: gift and
        // hasty make 2.
        Game.Dialogs.AddPopUp(hasty, "fail");
        Assert.Equal((2, true), (Game.Dialogs.GetPopCount(), Game.Dialogs.IsShow(typeof(Hasty))));
        Assert.Contains("cannot draw", string.Concat(_game.Said));
        Game.Dialogs.AddPopUp(null);
        Assert.Equal(2, Game.Dialogs.GetPopCount());
    }

    /// <summary>
    /// Built by hand, without a layout, and placed under the hidden layer until it is shown.
    /// </summary>
    static T Make<T>() where T : UIDialog => new GameObject(typeof(T).Name, Game.Layer(LayerType.HIDE), ui: true).Add<T>();

    /// <summary>
    /// Does what param asks for while it is being shown: closes, opens another on top, or throws.
    /// </summary>
    sealed class Hasty : UIDialog
    {
        public override void OnShowDialog(object? param)
        {
            base.OnShowDialog(param);
            if (param is "close") CloseDialog();
            if (param is "open") Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
            if (param is "fail") throw new InvalidOperationException("cannot draw");
        }
    }

    /// <summary>Seconds of the wall clock.</summary>
    void Wait(int seconds)
    {
        // Moves _time second by second, but steps the screen only in the last four: with 200, from
        // i = 196 on. That spares many frames and still lets the game notice the time.
        for (var i = 0; i < seconds; i++)
        {
            _time.Advance(1);
            if (i >= seconds - 4) _game.Screen.Step();
        }
    }
}
