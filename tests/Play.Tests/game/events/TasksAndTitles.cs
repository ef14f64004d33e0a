/*
 * Plays the task card and the climb to the next title from the tap on the page down to the
 * server's numbers. Enter starts the game and waits for the title data. The title tests then bring
 * the account to the brink of a title through EnterReadyForTitle, or step by step, and press the
 * button in the dialog that OpenTitles returns. Chests have to be opened before ReachLevelLimit,
 * since that helper waits for the mark that a title can be taken. Several tests lose an answer on
 * purpose and check that client and server agree afterwards.
 */
using System;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The task card, its finger, and the way to a title.</summary>
public sealed class TasksAndTitles : IDisposable
{
    readonly Wire _wire = new();
    Game _game = null!;

    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;
    static Transform Card => Game.Element(Page, "Main_Task");
    /// <summary>
    /// The finger hangs under the element it points at, so the parent's name tells the target. No
    /// finger, no parent, or a parent that is the HIDE layer gives an empty string.
    /// </summary>
    static string Pointed => UITemplate.Standing<MainTaskCursorUITpl>()?.Transform.Parent is { } x && x != Game.Layer(LayerType.HIDE) ? x.GameObject.Name : "";
    static long Chests => UserMoneyManager.Instance.GetMoney(MoneyType.Box);

    public void Dispose() => _game.Dispose();

    void Enter(double grown = 0)
    {
        _game = new Game(grown: grown, answering: _wire.Carry).Enter();
        // The title data may come after the page; a test that read the current title earlier could
        // find none.
        _game.Until(UserTitleNewManager.Instance.IsReady);
    }

    void Do(Deed deed, int count) => _game.OnServer(x =>
    {
        x.Did(deed, count);
        // The result is not used; it just gives the lambda something to return.
        return 0;
    });

    [Fact]
    public void The_card_reminds_points_and_pays_also_after_a_lost_answer()
    {
        Enter();
        Assert.Equal(("Open chests: 1", "( 0 / 1 )"), (Game.TextOf(Card, "Text_name"), Game.TextOf(Card, "Text_progress")));
        // The finger comes by itself after a while, hence the wait with a limit of 7 instead of an
        // immediate check.
        _game.Until(() => Pointed == "panel_task", 7);
        _game.Tap(Card, "Button_task");
        _game.Screen.Run(7); // that tap has ended the reminder
        Assert.Equal("Button_chest", Pointed);

        var chests = Chests;
        Do(Deed.OpenChest, 3);
        _game.Until(() => Game.TextOf(Card, "Text_progress") == "( 1 / 1 )");
        _wire.Lose(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET);
        _game.Tap(Card, "Button_task");
        _game.Until(() => Game.Toast != "");
        _game.WaitForAnswers();
        // The lost claim leaves the finger away and the task finished, so the card can be tapped
        // for a second claim.
        Assert.Equal(("", MainTaskState.TASK_FINISH), (Pointed, MainTaskManager.Instance.State));
        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal(("Put on pieces: 3", chests + 12), (Game.TextOf(Card, "Text_name"), Chests));
        Assert.Equal((true, false), (MainTaskManager.Instance.HasDone(101010), MainTaskManager.Instance.HasDone(101020)));
    }

    [Fact]
    public void After_a_lost_answer_the_next_task_is_not_claimed_unseen()
    {
        Enter();
        Do(Deed.OpenChest, 1);
        _game.Until(() => MainTaskManager.Instance.State == MainTaskState.TASK_FINISH);
        _game.Screen.Run(3);
        _wire.Lose(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET);
        _game.Tap(Card, "Button_task");
        _game.Until(() => Game.Toast != "");
        _game.WaitForAnswers();
        Do(Deed.WearPiece, 3);
        _game.Until(() => MainTaskManager.Instance.Task_Id == 101020);
        // Puts the client back on the old task while the server stands at 101020, so the next tap
        // claims with an outdated view.
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 101010, progress = 1, state = MainTaskState.TASK_FINISH }); // as if no push had come

        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal((101020, MainTaskState.TASK_FINISH), (MainTaskManager.Instance.Task_Id, MainTaskManager.Instance.State));
    }

    [Fact]
    public void A_push_that_overtakes_the_answer_to_a_claim_keeps_its_progress()
    {
        Enter();
        Do(Deed.OpenChest, 1);
        _game.Until(() => MainTaskManager.Instance.State == MainTaskState.TASK_FINISH);
        var (chests, gate) = (Chests, new TaskCompletionSource());
        _wire.Hold(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET, gate.Task);
        _game.Screen.Busy = () => false;
        // Called on the manager rather than tapped, as the answer is held until the gate opens.
        MainTaskManager.Instance.GetMainTaskReward();
        _game.Until(() => Chests > chests);
        Do(Deed.WearPiece, 2);
        _game.Until(() => MainTaskManager.Instance.Task_Id == 101020);
        gate.SetResult();
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal("( 2 / 3 )", Game.TextOf(Card, "Text_progress"));
    }

    [Fact]
    public void The_card_leaves_with_the_last_task_and_for_one_without_a_row()
    {
        Enter(grown: 240);
        var panel = Game.Element(Card, "panel_task").GameObject;
        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal((true, false), (MainTaskManager.Instance.IsAllDone(), panel.Active));

        _game.Expect("main task 7 has no row");
        // Shows the panel again after the last task had hidden it, so that the next update proves
        // that a missing row hides it.
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 101010, state = MainTaskState.TASK_NORMAL });
        Assert.True(panel.Active);
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 7, state = MainTaskState.TASK_NORMAL });
        Assert.False(panel.Active);
    }

    [Fact]
    public void Tasks_are_worded_by_their_type()
    {
        Enter();
        (int Type, int Mark, int Total, string Text)[] cases =
        [
            (5, 0, 0, "Reach level 30"), (8, 203, 0, "Win stage 2-3"), (8, 9999, 0, ""), (27, 3, 0, "Earn the title “Clover Friend”"), (27, 99, 0, ""),
            (9, 0, 1, "Chest stars in total: 30"), (9, 0, 0, "Fill chest stars: 30"), (9, 0, 2, ""), (2, 1, 0, "Put on pieces: 30"), (32, 0, 0, ""),
        ];
        Assert.All(cases, x => Assert.Equal(x.Text, Words(x.Type, x.Mark, x.Total)));
        // Runs through the types with both values of target_is_total, because the wording can
        // depend on it, as type 9 shows above.
        for (var type = 1; type <= 31; type++) Assert.All([Words(type, 2, 0), Words(type, 2, 1)], x => Assert.DoesNotMatch("[{_]", x));

        static string Words(int type, int mark, int total) =>
            MainTaskText.Of(new() { task_type = type, target_param1 = 30, target_param2 = mark, target_is_total = total });
    }

    /// <summary>
    /// The same button does two things. While a condition is missing it collects the rewards of
    /// those already met and sends the finger to what is missing; once everything is met it takes
    /// the title.
    /// </summary>
    [Fact]
    public void Next_title_leads_to_what_is_missing_and_then_to_the_title()
    {
        // The 24.0 matters: 1 / 24 in whole numbers would be 0, the same as a new account.
        Enter(grown: 1 / 24.0);
        var titles = UserTitleNewManager.Instance;
        PressNextTitle(); // chests are missing, the other two are met
        _game.WaitFor<CommonAwardItemUIDialog>();
        _game.Until(() => !titles.ShowConditionRewardReddot());
        Assert.Equal(("Button_chest", 4), (Pointed, titles.Current!.id));

        Do(Deed.OpenChest, 100);
        _game.Until(titles.ShowConditionRewardReddot);
        // A hundred chests meet the missing condition and light its reward, but the title still
        // waits for the level.
        Assert.False(titles.ShowUpgradeReddot());
        ReachLevelLimit();
        Assert.Equal(25, User.Instance.Level);

        // Dialogs left over from the deeds would lie over the page button that PressNextTitle taps
        // first.
        Game.Dialogs.RemoveAllPopUp();
        PressNextTitle();
        var success = _game.WaitFor<TitleSuccessUIDialog>();
        // The level rises from 25 to 26 with the title, and the finger is gone.
        Assert.Equal(("Grove Warden", "33", 26, ""), (Game.TextOf(success, "Text_name"), Game.TextOf(Game.Element(success, "level_tpl"), "num_2"), User.Instance.Level, Pointed));
        // The client's fighting power is compared with a fresh count on the server, so a bonus of
        // the title that reached one side alone would show.
        Assert.Equal(_game.OnServer(x => Strength.Of(x).Fight_Power), User.Instance.Fight_Power);
        Assert.False(FuncUnlockManager.Instance.IsOpen(FunctionType.TREASURE_EXPLORATION)); // that level opens it: its turn comes after the title's
        _game.Screen.Run(1);
        _game.TapDark();
        Assert.Equal("Treasure hunt", Game.TextOf(_game.WaitFor<CommonFunctionOpenUIDialog>(), "txt_funcname"));
        _game.Celebrate();
        _game.Until(() => Game.Dialogs.GetPopCount() == 0);
    }

    /// <summary>
    /// With the answer lost there is no success dialog to wait for. The new level, the opened
    /// function and the title must reach the client all the same.
    /// </summary>
    [Fact]
    public void A_title_whose_answer_was_lost_is_his_all_the_same()
    {
        EnterReadyForTitle();
        _wire.Lose(ServerApi.SERVER_API_TITLE_UPGRADE);
        PressNextTitle();
        _game.Until(() => Game.Toast != "" && User.Instance.Level == 26);
        _game.WaitForAnswers();
        _game.WaitFor<CommonFunctionOpenUIDialog>(); // that level opens the treasure hunt
        _game.Celebrate();
        Assert.False(UserTitleNewManager.Instance.ShowUpgradeReddot());
        // Title 5 follows the 4 with which such an account begins.
        Assert.Equal((5, _game.OnServer(x => Strength.Of(x).Fight_Power)), (UserTitleNewManager.Instance.Current!.id, User.Instance.Fight_Power));
    }

    /// <summary>
    /// EnterReadyForTitle closes dialogs but collects no rewards, so the first condition still has
    /// its claim button.
    /// </summary>
    [Fact]
    public void A_reward_of_a_title_whose_answer_was_lost_is_marked_as_claimed()
    {
        EnterReadyForTitle();
        var dialog = OpenTitles();
        var claim = Game.Element(Game.Element(dialog, "Title_condition1"), "Button_get_reward").GameObject;
        Assert.True(claim.ActiveInTree);
        _wire.Lose(ServerApi.SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS);
        _game.Screen.Tap(claim);
        // The button must go without a second tap, although the answer to the first was lost.
        _game.Until(() => !claim.ActiveInTree);
        Assert.False(UserTitleNewManager.Instance.ShowConditionRewardReddot());
    }

    [Fact]
    public void A_title_taken_unaided_ends_the_lesson_that_waited_for_its_dialog()
    {
        EnterReadyForTitle();
        var dialog = OpenTitles();
        // Handed in directly, as if the guide data had just been pulled, and with the dialog
        // already open. The tap below then takes the title without following a step of the lesson.
        GuideManager.Instance._OnPullGuideDataSuccess(new() { complete_guides = "600" });
        _game.Tap(dialog, "btn_upgrade");
        _game.WaitFor<TitleSuccessUIDialog>();
        Assert.True(GuideManager.Instance.IsGuideCompleted(GuideType.Guide_Title));
        _game.AssertLessonOver();
    }

    [Fact]
    public void A_title_without_a_row_has_no_name_and_no_dialog()
    {
        Enter();
        _game.Expect("title 99 has no row");
        // Unpack changes the data; the event after it makes the page draw its title again.
        UserTitleNewManager.Instance.Unpack(new() { msg_title = new() { current_title = 99 } });
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
        UserTitleNewManager.Instance.OpenUIDialog(false);
        _game.Screen.Run(1);
        // The level is still written, without a name after it, and the request for the dialog
        // opens nothing.
        Assert.Equal(("Lv.1", 0), (Game.TextOf(Page, "Txt_Title_Name"), Game.Dialogs.GetPopCount()));
    }

    /// <summary>
    /// Brings an account to where one press takes the title. The condition rewards stay unclaimed,
    /// and the closing of dialogs comes last because the deeds and the level can open some.
    /// </summary>
    void EnterReadyForTitle()
    {
        Enter(grown: 1 / 24.0);
        Do(Deed.OpenChest, 100);
        ReachLevelLimit();
        Game.Dialogs.RemoveAllPopUp();
    }

    void ReachLevelLimit()
    {
        _game.OnServer(x =>
        {
            // Experience for rows 25 and 26 together. The level nevertheless stops at 25 and
            // reaches 26 with the title, so the surplus is what the title sets free.
            x.GiveSilently([new Thing(ThingType.EXP, 0, UserLevelConfig.Get(25)!.need_exp + UserLevelConfig.Get(26)!.need_exp)]);
            return 0;
        });
        // Waits for the title's own mark, not for a level, so the other conditions must be met
        // before this is called.
        _game.Until(UserTitleNewManager.Instance.ShowUpgradeReddot);
    }

    void PressNextTitle() => _game.Tap(OpenTitles(), "btn_upgrade");

    TitleMainUIDialog OpenTitles()
    {
        _game.Tap(Page, "Button_upgrade_title");
        var dialog = _game.WaitFor<TitleMainUIDialog>();
        // Lets the dialog run on for half a unit of time before the caller taps in it.
        _game.Screen.Run(0.5f);
        return dialog;
    }
}
