/*
 * Plays the portrait page, the preview of functions, the count of online time and the question for
 * a rating through the running client, with taps and toasts on one side and the server's state on
 * the other. A test begins with Start, which the base class brings along with Game, Wire and
 * Gifts; a further Start in the same test shows what was kept. Open taps a button and waits for
 * the dialog behind it, so calls can be nested to walk from the scene into a dialog. Wire loses or
 * changes answers by their path, and Asked gives the number of requests on a path, which tells a
 * refusal by the client from one by the server.
 */
using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Name, sound and language; the list of what comes next; time played and the question for a rating.</summary>
public sealed class PlayerPage : Adventuring
{
    const string CLAIM = ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD_SINGLE, MARK = ServerApi.SERVER_API_ONLINE_TIME_STATISTIC;

    /// <summary>
    /// Waiting by type returns the dialog itself, so the caller can go on tapping in it. It needs
    /// the button to open a T, or the wait finds nothing.
    /// </summary>
    T Open<T>(Component from, string button) where T : UITemplate
    {
        Tap(from, button);
        return Game.WaitFor<T>();
    }

    [Fact]
    public void The_first_name_is_free_and_a_later_one_has_its_price()
    {
        Start();
        var (page, diamonds) = (Open<UserInfoUIDialog>(Scene, "Button_portrait"), Money(MoneyType.Diamond));
        var dialog = Open<UserRenameUIDialog>(page, "btn_Rename");
        // Both refusals leave the dialog open, so the same dialog serves the next attempt.
        foreach (var (name, toast) in new[] { ("   ", "NAME_EMPTY"), (User.Instance.Name, "NAME_UNCHANGED") })
        {
            dialog.c_input_newname.Text = name;
            Tap(dialog, "btn_Rename");
            Assert.Equal((Lang.Get(toast), true), (Game.Toast, dialog.IsShow()));
        }
        // Here the name is typed on the screen, not set as Text, so the field's own limit applies:
        // the 19 characters of "Rowan of the Meadow" end as the 14 of "Rowan of the M".
        dialog.c_input_newname.Text = "";
        Tap(dialog, "Input_NewName");
        Game.Screen.Type("Rowan of the Meadow");
        TapInVain(ServerApi.SERVER_API_USER_CHANGE_NAME, dialog, "btn_Rename");
        Game.Until(() => !dialog.IsShow(), what: "The name whose answer was lost"); // or the next one would look free, too
        Assert.Equal(("Rowan of the M", "Rowan of the M", diamonds), (page.c_txt_name.Text, Game.TextOf(Find(Scene, "Panel_portrait"), "Text_name"), Money(MoneyType.Diamond)));

        Open<UserRenameUIDialog>(page, "btn_Rename").c_input_newname.Text = "Hazel";
        Assert.Equal((false, true), (IsOn(dialog, "txt_free"), IsOn(dialog, "cost_tpl")));
        // The purse is emptied only after the free name was compared with the old sum of diamonds.
        // The refusal of "Hazel" must then come as a toast, with the requests for a name standing
        // at three since the start of the test.
        UserMoneyManager.Instance.UpdateMoney(new() { type = MoneyType.Diamond, count = 0 }, false);
        Tap(dialog, "btn_Rename");
        Assert.Equal((Lang.Get("MONEY_DIAMOND_NOT_ENOUGH"), 3), (Game.Toast, Asked(ServerApi.SERVER_API_USER_CHANGE_NAME)));
    }

    [Fact]
    public void No_second_name_is_paid_while_nobody_knows_whether_the_first_has_counted()
    {
        Start();
        // The 500 diamonds (kind 1, id 2) give a second name something to cost. With an empty
        // purse the equal sums at the end would prove little.
        Game.OnServer(x => { x.GiveSilently("1#2#500"); return true; });
        var diamonds = Game.OnServer(x => x.Money(MoneyType.Diamond));
        var dialog = Open<UserRenameUIDialog>(Open<UserInfoUIDialog>(Scene, "Button_portrait"), "btn_Rename");
        // Three lost answers keep the fate of "Rowan" open while "Hazel" is tapped, since the loop
        // doesn't wait between the two taps. The name must end as "Rowan", and the server's
        // diamonds must be untouched.
        Wire.Lose(ServerApi.SERVER_API_USER_CHANGE_NAME, 3);
        foreach (var name in new[] { "Rowan", "Hazel" })
        {
            dialog.c_input_newname.Text = name;
            Game.Screen.Tap(dialog.c_btn_rename.GameObject);
        }
        Game.Until(() => !dialog.IsShow(), what: "The name whose answers were lost");
        Assert.Equal(("Rowan", diamonds), (User.Instance.Name, Game.OnServer(x => x.Money(MoneyType.Diamond))));
    }

    [Fact]
    public void The_tap_after_a_lost_refusal_gives_the_new_name()
    {
        Start();
        var dialog = Open<UserRenameUIDialog>(Open<UserInfoUIDialog>(Scene, "Button_portrait"), "btn_Rename");
        // The first tap sends the name he already has, and the refusal is lost. Waiting for the
        // answers after each tap makes "Hazel" a new request and not a second tap on an open one.
        Wire.Lose(ServerApi.SERVER_API_USER_CHANGE_NAME, 2);
        foreach (var name in new[] { User.Instance.Name, "Hazel" })
        {
            dialog.c_input_newname.Text = name;
            Game.Screen.Tap(dialog.c_btn_rename.GameObject);
            Game.WaitForAnswers();
        }
        Game.Until(() => !dialog.IsShow() && User.Instance.Name == "Hazel");
    }

    [Fact]
    public void A_refusal_that_names_nobody_leaves_the_old_name()
    {
        Start();
        var (dialog, name) = (Open<UserRenameUIDialog>(Open<UserInfoUIDialog>(Scene, "Button_portrait"), "btn_Rename"), User.Instance.Name);
        dialog.c_input_newname.Text = "Hazel";
        // The reply succeeds as a reply but carries an error code and no name. A client that
        // looked only at the success would take over an empty name or close the dialog.
        Wire.Change(ServerApi.SERVER_API_USER_CHANGE_NAME, _ => ServerReply.Success(new MsgUserReName { msg_error = ResultCode.NameExisted.ToInt() }));
        Tap(dialog, "btn_Rename");
        Assert.Equal((name, Lang.Get("NAME_EXITED"), true), (User.Instance.Name, Game.Toast, dialog.IsShow()));
    }

    [Fact]
    public void Sound_and_language_are_as_they_were_left()
    {
        Start();
        var page = Open<UserInfoUIDialog>(Scene, "Button_portrait");
        Tap(page, "toggle_music");
        var languages = Open<LanguageSwitchUIDialog>(page, "btn_language");
        Tap(languages, "lang_de/Button_unselected");
        Assert.Equal((true, false), (IsOn(languages, "lang_de/Button_selected"), IsOn(languages, "lang_en/Button_selected")));
        // The second Start must find the choices in what was saved. Sound was not touched, so it
        // has to stay on while music is off; this catches two toggles that share one setting.
        Start();
        page = Open<UserInfoUIDialog>(Scene, "Button_portrait");
        Assert.Equal((false, true, "Deutsch"), (page.c_toggle_music.On, page.c_toggle_sound.On, page.c_text_language.Text));
    }

    [Fact]
    public void A_gift_of_the_preview_is_paid_once_also_when_its_answer_is_lost()
    {
        Start();
        Assert.False(IsOn(Scene, "Button_func_preview"));
        // The gift is 20 experience (kind 2, id 0). The level it brings opens a function, whose
        // dialog has to be celebrated and cleared away before the preview button can be tapped.
        Gifts.Send("2#0#20");
        Game.WaitFor<CommonFunctionOpenUIDialog>();
        Game.Celebrate();
        Game.Dialogs.RemoveAllPopUp();
        var (list, diamonds) = (Open<FuncPreviewUIDialog>(Scene, "Button_func_preview"), Money(MoneyType.Diamond));
        Assert.True(list.c_role_headinfo.IsBelow(list.c_scrollview_list.CellOf(2)!.Transform));

        var row = list.c_scrollview_list.CellOf(0)!.Transform;
        TapInVain(CLAIM, row, "btn_get_reward");
        Rest(3);
        // The reward may lie over the list as a dialog of its own; it is tapped away only if
        // something other than the list is on top, or the tap would close the list.
        if (Top != nameof(FuncPreviewUIDialog)) Game.TapDark();
        // The expected sum comes from the first row of the table, so a changed reward needs no
        // change here. Single demands that the row holds exactly one entry of diamonds.
        var gift = ThingFactory.ParseList(FunctionPreviewConfig.Manager.ConfigMap.GetAt(0).Value.reward).Single(x => x.Id == (int)MoneyType.Diamond).Count;
        Assert.Equal((false, diamonds + gift), (IsOn(row, "btn_get_reward"), Money(MoneyType.Diamond)));

        // These calls go past the buttons straight to the manager: a function whose turn hasn't
        // come is refused with a toast, and claiming without an id then leaves no red dot after
        // the next Start.
        FuncUnlockManager.Instance.GetFuncPreviewRewardById((int)FunctionType.CHEST_DELEGATE, null);
        Rest(0.5f);
        Assert.Equal(Lang.Get(nameof(ResultCode.FuncPreviewUnlock)), Game.Toast);
        FuncUnlockManager.Instance.GetFuncPreviewReward(null);
        Rest(1);
        Start();
        Assert.Equal(("Auto-open", false), (Game.TextOf(Find(Scene, "Button_func_preview"), "Text_function"), FuncUnlockManager.Instance.FuncPreviewReddot));
    }

    /// <summary>
    /// With 20 rows of which 5 fit, 15 are left to scroll, so target 4 gives 4/15. Target 19 would
    /// pass the end and is held at 1, -1 gives 0, and 4 rows fit altogether, so there is nothing to
    /// scroll.
    /// </summary>
    [Theory]
    [InlineData(4, 20, 4 / 15f)]
    [InlineData(-1, 20, 0)]
    [InlineData(19, 20, 1)]
    [InlineData(3, 4, 0)]
    public void The_preview_opens_one_row_above_what_matters(int target, int count, float fraction) =>
        Assert.Equal(fraction, FuncPreviewUIDialog.ScrollFraction(target, count, 5));

    /// <summary>
    /// The frames add up to 599.9, 600.7, 660 and 3600 seconds. The second passes 600 and still
    /// earns no mark, so the plain sum of the frames is not what decides; a single long frame of
    /// 3600 brings two marks.
    /// </summary>
    [Theory]
    [InlineData(new[] { 595, 4.9f }, 0)]
    [InlineData(new[] { 592.9f, 7.8f }, 0)]
    [InlineData(new[] { 595, 2.5f, 2.5f, 60 }, 1)]
    [InlineData(new[] { 3600f }, 2)]
    public void The_server_hears_each_mark_of_time_once(float[] frames, int marks)
    {
        Start();
        var time = UserOnlineTimeManager.Instance;
        time.Clear();
        time.StartCount();
        Array.ForEach(frames, time.Count);
        time.Clear();
        Rest(0.5f);
        Assert.Equal(marks, Asked(MARK));
        if (marks == 0) return;
        EncryptLocalSave.DeleteAll(); // another device: the server's mark holds
        Start();
        UserOnlineTimeManager.Instance.Count(600);
        Rest(0.5f);
        Assert.Equal(marks, Asked(MARK));
    }

    [Theory]
    [InlineData(55, "https://example.org/rate", false)]
    [InlineData(56, "", false)]
    [InlineData(56, "https://example.org/rate", true)]
    public void The_rating_is_asked_for_once_and_only_with_an_address(int task, string address, bool asked)
    {
        Start();
        var settings = Path.Combine(Game.Folder, "settings.json");
        // The first Start is needed for the file to exist, the second for the client to read the
        // address. Replace puts the entry behind every opening brace, so this relies on a settings
        // file with just one.
        File.WriteAllText(settings, File.ReadAllText(settings).Replace("{", $$"""{ "ratingUrl": "{{address}}","""));
        Start();
        // The table is searched for the task by its count_id, and the player is set on it without
        // playing up to it. Only 56 together with an address brings the question.
        MainTaskManager.Instance.Task_Id = MainTaskConfig.ConfigMap.Values.First(x => x.count_id == task).task_id;
        AutoPopUpManager.Instance.CheckPopNode();
        Assert.Equal(asked, Top == nameof(FiveStarUIDialog));
        // After the third row the dialog has just been shown, so a manager initialized anew must
        // still decline.
        FiveStarManager.Instance.Initialize();
        Assert.False(FiveStarManager.Instance.CanShow());
    }
}
