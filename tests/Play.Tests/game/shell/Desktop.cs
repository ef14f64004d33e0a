/*
 * Drives the game without a screen through Escape presses, hover switches and program notices, and
 * checks what the player would see. The tests start with the game entered on the main scene,
 * except the one for notices, which tells them earlier on purpose. Escape presses go through one
 * helper that lets time pass, presses the key and returns the number of dialogs left, so a test
 * reads as a series of counts. The game lives as long as the test object and is disposed with it.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Engine.Platform;
using ServerCommon;
using Sprigchest;
using Xunit;

namespace Play.Tests;

/// <summary>What a window has and a phone has not: Escape, a pointer, and notices of the program.</summary>
public sealed class Desktop : IDisposable
{
    readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    static MainUIScene Page => MainUIScene.Instance!;

    [Fact]
    public void Escape_closes_the_top_dialog_as_its_cross_would_and_no_other()
    {
        _game.Enter().Tap(Page, "Button_level");
        _game.WaitFor<ChestInfoUIDialog>();
        var cancelled = 0;
        CommonAlertUIDialog.ShowAlert("Really?", show_cancel: true, cancel_action: () => cancelled++);
        // The tuple is built from left to right, so the key is pressed before cancelled is read.
        // One dialog, the chest's, is left, and the alert's cancel action has run once.
        Assert.Equal((1, 1), (Escape(), cancelled));
        Assert.Equal(0, Escape());
        // With nothing left to close, a further press must leave the count at 0 and open nothing.
        Assert.Equal(0, Escape());
    }

    [Fact]
    public void Escape_does_nothing_where_no_tap_would()
    {
        _game.Enter().Tap(Page, "Button_level");
        _game.WaitFor<ChestInfoUIDialog>();
        var wall = new GameObject("wall", Game.Layer(LayerType.GUIDE), ui: true).Add<Image>();
        wall.TakesTouches = true;
        // Scaled a hundredfold, the wall lies over the whole dialog and takes the touches meant
        // for the cross.
        wall.Transform.LocalScale *= 100;
        Assert.Equal(1, Escape());
        wall.GameObject.Destroy();
        CommonAlertUIDialog.ShowAlert("This wants an answer.");
        // This alert is shown without a cancel button, so Escape may not answer it: alert and
        // chest dialog make 2.
        Assert.Equal(2, Escape());
    }

    [Fact]
    public void Escape_taps_the_dark_where_there_is_no_cross()
    {
        _game.Enter().Tap(Page, "Button_level");
        Game.Element(_game.WaitFor<ChestInfoUIDialog>(), "Button_close").GameObject.Active = false;
        Assert.Equal(0, Escape());
    }

    [Fact]
    public void Escape_leaves_the_till_before_the_shop()
    {
        _game.Enter();
        Game.Dialogs.AddPopUp(ShopMainUIDialog.Instance, ShopProductType.DIAMOND);
        _game.WaitForAnswers();
        BuyManager.Instance.buy(IapProductConfig.ConfigMap.Keys.First(), false, 0);
        _game.Until(() => Till.Instance.Sheet is not null);
        // The first press closes only the till's sheet, and the shop beneath it still counts as 1.
        Assert.Equal((1, true), (Escape(), Till.Instance.Sheet is null));
        Assert.Equal(0, Escape());
    }

    [Fact]
    public void The_pointer_is_a_hand_over_a_button_that_brightens_until_a_dialog_covers_it()
    {
        _game.Enter().Screen.Run(3);
        var window = _game.Screen.Platform;
        window.Next.Hovers = true;
        _game.Screen.Move(HeadlessApp.MiddleOf(Game.Element(Page, "Button_level").GameObject));
        Assert.Equal((PointerShape.Hand, true), Seen());
        // The pointer is not moved again. Only the hover flag changes, so hand and brightness must
        // go and return with it at the same place.
        window.Next.Hovers = false;
        Assert.Equal((PointerShape.Arrow, false), Seen());
        window.Next.Hovers = true;
        Assert.Equal((PointerShape.Hand, true), Seen());
        CommonAlertUIDialog.ShowAlert("In the way");
        Assert.Equal((PointerShape.Arrow, false), Seen());

        (PointerShape, bool) Seen()
        {
            _game.WaitForAnswers();
            _game.Screen.Run(0.3f);
            return (window.Pointer, window.Picture!.Items.Any(x => x.Effect == DrawEffect.Bright));
        }
    }

    [Fact]
    public void Notices_wait_for_the_main_scene_and_come_one_after_the_other()
    {
        var notices = new Notices();
        foreach (var reason in (string[])["First", "Second"]) notices.Tell(new PlayerNotice("STARTUP_FAILED", "{reason}", reason));
        // No main scene stands yet, so this call must neither show the notices nor lose them.
        notices.ShowInGame();
        _game.Enter();
        foreach (var reason in (string[])["First", "Second"])
        {
            notices.ShowInGame();
            // The second call comes while the first notice is still due or open, and must not
            // bring up the next one before OK is tapped.
            notices.ShowInGame();
            var alert = _game.WaitFor<CommonAlertUIDialog>();
            Assert.Equal($"The game can't start. {reason}", alert.c_text_dialog.Text);
            _game.Tap(alert, "Button_ok");
        }
    }

    /// <summary>How many dialogs are open after it.</summary>
    int Escape()
    {
        // Time runs before the press so that a dialog just added has opened, and after it so that
        // a closing one is gone before the count.
        _game.Screen.Run(0.5f);
        _game.WaitForAnswers();
        _game.Screen.Press(Key.Escape);
        _game.Screen.Run(0.5f);
        return Game.Dialogs.GetPopCount();
    }
}
