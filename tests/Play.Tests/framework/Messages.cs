/*
 * Shows toasts, alerts, questions and news and checks which callbacks run and how often. Say makes
 * a callback that adds its word to _told, so the list gives the order and number of calls. The
 * dialogs are reached through one Instance each and filled by a static call, so the tests click
 * again, or show again, while a dialog closes, to see that no callback is lost or doubled.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Xunit;

namespace Play.Tests;

/// <summary>Toasts, and the dialogs that stop the player.</summary>
public sealed class Messages : IDisposable
{
    readonly Game _game = new(server: false);
    readonly List<string> _told = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_toast_at_a_time()
    {
        Prompt.AutoAlert("first", color: new Color(1, 0, 0));
        _game.Screen.Run(0.6f);
        var first = AutoAlertPool.Instance.Current_Flow!;
        Assert.Equal((true, new Color(1, 0, 0)), (_game.Shows(first), first.c_text_msg.Color));

        Prompt.AutoAlert(string.Join(' ', Enumerable.Repeat("second", 30)));
        _game.Screen.Run(0.6f);
        var second = AutoAlertPool.Instance.Current_Flow!;
        // The second toast does not wait its turn: it takes the place of the first after 0.6
        // seconds.
        Assert.Equal((false, true), (_game.Shows(first), _game.Shows(second)));
        Assert.InRange(second.c_root_node.Width, 400, 600);
        Assert.True(second.c_text_msg.LineCount > 3);
        // It still stands 0.6 + 1.2 = 1.8 seconds after it came; with 0.3 more, at 2.1, it is
        // gone.
        _game.Screen.Run(1.2f);
        Assert.True(_game.Shows(second));
        _game.Screen.Run(0.3f);
        Assert.Equal((false, null), (_game.Shows(second), AutoAlertPool.Instance.Current_Flow));

        Prompt.AutoAlert("again"); // the first one comes back, without its colour
        Assert.NotEqual(new Color(1, 0, 0), AutoAlertPool.Instance.Current_Flow!.c_text_msg.Color);
        // Both the layer and the pool lose their toasts here, and the next call still has to bring
        // one up.
        LayerManager.Instance.Clear();
        GameObjectPoolManager.Instance.DestroyAllPool();
        Prompt.AutoAlert("after a restart");
        _game.Screen.Run(0.6f);
        Assert.True(_game.Shows(AutoAlertPool.Instance.Current_Flow!));
    }

    [Fact]
    public void An_alert_acts_once()
    {
        CommonAlertUIDialog.ShowAlert("one", "", Say("one"), true, Say("no"));
        // Takes over the dialog that already stands; the callbacks of the first call are dropped
        // without being run.
        CommonAlertUIDialog.ShowAlert("two", null, Say("two"), true, Say("no"));
        var alert = CommonAlertUIDialog.Instance!;
        Assert.Equal((1, "two", "OK"), (Game.Dialogs.GetPopCount(), alert.c_text_dialog.Text, alert.c_text_ok.Text));
        _game.TapDark();
        _game.Tap(alert, "Button_ok");
        _game.Screen.Step();
        _game.Screen.Step();
        UiTouch.Click(alert.c_button_ok.GameObject); // while it closes
        UiTouch.Click(alert.c_button_close.GameObject);
        _game.Screen.Run(0.5f);
        Assert.Equal(["two"], _told);

        var ours = Say("ours");
        CommonAlertUIDialog.ShowAlert("lost", null, ours);
        Assert.False(alert.c_button_close.GameObject.Active);
        // Withdraw goes by the delegate: another callback closes nothing, ours does, and neither
        // is called.
        CommonAlertUIDialog.Withdraw(Say("another"));
        Assert.Equal(1, Game.Dialogs.GetPopCount());
        CommonAlertUIDialog.Withdraw(ours);
        Assert.Equal((0, 1), (Game.Dialogs.GetPopCount(), _told.Count));
    }

    [Theory]
    [InlineData(true, "Button_confirm", "yes yes")] // from then on it is not asked
    [InlineData(false, "Button_confirm", "yes")]
    [InlineData(true, "Button_cancel", "no")]
    public void A_question_can_be_switched_off(bool mute, string answer, string told)
    {
        Ask();
        var question = CommonConfirmUIDialog.Instance!;
        if (mute) _game.Tap(question, "Toggle_tip");
        _game.Tap(question, answer);
        UiTouch.Click(question.c_button_cancel.GameObject); // while it closes
        UiTouch.Click(question.c_button_confirm.GameObject);
        _game.Screen.Run(0.5f);
        // Muted and confirmed, this answers yes at once, which makes the second yes. A refusal is
        // not remembered, so there it asks again and told stays no.
        Ask();
        Assert.Equal(told, string.Join(' ', _told));

        // Clear forgets the muted question, and a dialog that was asked again is removed, so the
        // next Ask opens it afresh in all three cases.
        CommonConfirmUIDialog.Clear();
        Game.Dialogs.RemovePopUp(question);
        Ask();
        Assert.Equal((1, false), (Game.Dialogs.GetPopCount(), question.c_toggle_tip.On));
        Game.Dialogs.RemovePopUp(question);
        // Show is given no module to remember an answer for, so the toggle is hidden.
        CommonConfirmUIDialog.Show("t", "c", null, null, null, null);
        Assert.False(question.c_toggle_tip.GameObject.Active);

        void Ask() => CommonConfirmUIDialog.ShowAndCheckTips(CommonConfirmModule.PATNER_ADVENTURE_DISPEL_REFRESH, "Sure?", "Really?", Say("no"), "No", Say("yes"), "Yes");
    }

    [Theory]
    [InlineData("Button_ok")]
    [InlineData("Button_close")]
    [InlineData("")]
    public void News_go_on_however_they_are_closed(string button)
    {
        CommonAnncUIDialog.Show(string.Join('\n', Enumerable.Range(1, 40).Select(x => $"Line {x}")), Say("read"));
        var news = CommonAnncUIDialog.Instance!;
        _game.Screen.Run(0.5f);
        var paper = news.Transform.Child(0);
        Assert.InRange(((RectTransform)paper).Height, 900, 1300); // forty lines scroll
        // An empty name stands for the tap on the dark.
        if (button == "") _game.TapDark();
        else _game.Tap(news, button);
        _game.Screen.Run(0.5f);
        Assert.Equal(["read"], _told);
    }

    [Fact]
    public void News_that_come_while_others_close_are_read_after_them()
    {
        CommonAnncUIDialog.Show("Old", Say("old"));
        _game.Screen.Run(0.5f);
        _game.TapDark();
        CommonAnncUIDialog.Show("New", Say("new"));
        // There was no Run since the tap, yet old has been read: its callback does not wait for
        // time to pass, nor is it lost to the new text.
        Assert.Equal(["old"], _told);
        _game.Screen.Run(0.5f);
        _game.TapDark();
        _game.Screen.Run(0.5f);
        Assert.Equal(["old", "new"], _told);
    }

    [Fact]
    public void A_closed_door_stays_closed()
    {
        TimeUtil.SetServerTime(new MsgTimeResult { now = 1772400000, offset = 0 });
        CommonMaintainUIDialog.Show("Back at four.", Say("later"));
        var door = CommonMaintainUIDialog.Instance!;
        _game.Tap(door, "Button_ok");
        _game.Tap(door, "Button_ok");
        _game.TapDark();
        _game.Screen.Step();
        // Two taps on the button make two calls, and the dialog is still there.
        Assert.Equal((1, 2), (Game.Dialogs.GetPopCount(), _told.Count));

        // Start and end are 604800 seconds apart, seven days, and both fall on midnight with the
        // offset 0 set above.
        Game.Dialogs.AddPopUp(CommonBanUIDialog.Instance, new MsgPassportStop { start_time = 1772323200, end_time = 1772928000, remark = "Sold the hero" });
        _game.TapDark();
        Assert.Equal((2, "2026-03-01 ~ 2026-03-08", "Sold the hero"),
            (Game.Dialogs.GetPopCount(), CommonBanUIDialog.Instance!.c_text_ban_time.Text, CommonBanUIDialog.Instance.c_text_content.Text));
    }

    /// <summary>
    /// Each call makes a new delegate, so two with the same word are not equal; keep the one that
    /// Withdraw needs.
    /// </summary>
    Action Say(string word) => () => _told.Add(word);
}
