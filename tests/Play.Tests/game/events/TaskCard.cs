/*
 * Plays the main-task card against a game whose server answers can be lost or held back. Enter
 * starts a game with the wire between client and server, Do reports deeds on the server side, and
 * the tests wait until the client shows the result before they go on. Static properties look up
 * the page, the card and the chest count afresh at each use, so a count must be stored before the
 * step that changes it. A loss or a hold on the wire must be set before the tap that sends the
 * request.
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

/// <summary>The card of the main task, and its finger.</summary>
public sealed class TaskCard : IDisposable
{
    readonly Wire _wire = new();
    /// <summary>
    /// Null until a test enters or builds a game itself. Dispose relies on it, so a test that
    /// starts no game would fail there too.
    /// </summary>
    Game _game = null!;

    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;
    static Transform Card => Game.Element(Page, "Main_Task");
    static long Chests => UserMoneyManager.Instance.GetMoney(MoneyType.Box);

    public void Dispose() => _game.Dispose();

    void Enter(double grown = 0) => _game = new Game(grown: grown, answering: _wire.Carry).Enter();

    void Do(Deed deed, int count) => _game.OnServer(x => x.Did(deed, count));

    [Fact]
    public void The_card_reminds_points_and_pays_also_after_a_lost_answer()
    {
        Enter();
        Assert.Equal(("Open 1 chest", "( 0 / 1 )"), (Game.TextOf(Card, "Text_name"), Game.TextOf(Card, "Text_progress")));
        _game.Until(() => Game.Pointed == "panel_task", 7);
        _game.Tap(Card, "Button_task");
        _game.Screen.Run(7); // that tap has ended the reminder
        Assert.Equal("Button_chest", Game.Pointed);

        // Chests reads the live balance, hence the copy before the deeds and claims.
        var chests = Chests;
        // Three chests for a task that wants one: the card still shows 1 / 1, so progress is
        // capped at the target.
        Do(Deed.OpenChest, 3);
        _game.Until(() => Game.TextOf(Card, "Text_progress") == "( 1 / 1 )");
        _wire.Lose(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET);
        _game.Tap(Card, "Button_task");
        _game.Until(() => Game.Toast != "");
        _game.WaitForAnswers();
        Assert.Equal(("", MainTaskState.TASK_FINISH), (Game.Pointed, MainTaskManager.Instance.State));
        // The state stayed TASK_FINISH after the lost answer, so the same button claims again.
        // Exactly 12 more chests after two claims means that one reward was paid.
        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal(("Put on 3 pieces", chests + 12), (Game.TextOf(Card, "Text_name"), Chests));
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
        // The push for the worn pieces moves the client to 101020, which shows that the server had
        // already closed 101010 although its answer was lost.
        _game.Until(() => MainTaskManager.Instance.Task_Id == 101020);
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 101010, progress = 1, state = MainTaskState.TASK_FINISH }); // as if no push had come

        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        // Three pieces have finished 101020. It must still stand unclaimed, because the tap was
        // meant for 101010, the task the card was showing.
        Assert.Equal((101020, MainTaskState.TASK_FINISH), (MainTaskManager.Instance.Task_Id, MainTaskManager.Instance.State));
    }

    [Fact]
    public void A_push_that_overtakes_the_answer_to_a_claim_keeps_its_progress()
    {
        Enter();
        Do(Deed.OpenChest, 1);
        _game.Until(() => MainTaskManager.Instance.State == MainTaskState.TASK_FINISH);
        var (chests, gate) = (Chests, new TaskCompletionSource());
        // The answer stays back until the gate is set, which lets the later push for the next task
        // arrive first.
        _wire.Hold(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET, gate.Task);
        _game.Screen.Busy = () => false;
        MainTaskManager.Instance.GetMainTaskReward();
        // The chests rise while the answer is still held, so they reach the client by another way
        // than that answer.
        _game.Until(() => Chests > chests);
        Do(Deed.WearPiece, 2);
        _game.Until(() => MainTaskManager.Instance.Task_Id == 101020);
        gate.SetResult();
        _game.WaitFor<CommonAwardItemUIDialog>();
        // The answer released last must not put the card back to 0 / 3.
        Assert.Equal("( 2 / 3 )", Game.TextOf(Card, "Text_progress"));
    }

    [Fact]
    public void The_card_leaves_with_the_last_task_and_for_one_without_a_row()
    {
        Enter(grown: 240);
        // Kept from the start, so that its Active can still be read once the card has hidden it.
        var panel = Game.Element(Card, "panel_task").GameObject;
        _game.Tap(Card, "Button_task");
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal((true, false), (MainTaskManager.Instance.IsAllDone(), panel.Active));

        _game.Expect("main task 7 has no row");
        // A task with a row brings the panel back first. Without this step the last assertion
        // would hold merely because the panel was hidden before.
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 101010, state = MainTaskState.TASK_NORMAL });
        Assert.True(panel.Active);
        MainTaskManager.Instance.UpdateMainTaskInfo(new() { task_id = 7, state = MainTaskState.TASK_NORMAL });
        Assert.False(panel.Active);
    }

    [Theory]
    [InlineData(LanguageType.EN)]
    [InlineData(LanguageType.DE)]
    public void Every_task_fits_the_card(LanguageType language)
    {
        _game = new Game();
        // Between building and entering, so that the page comes up in this language. That is why
        // the Enter of this class, which does both at once, is not used.
        Lang.ChangeLangType(language);
        _game.Enter();
        var name = Game.Element(Card, "Text_name").Get<TextGraphic>()!;
        Assert.All(MainTaskConfig.ConfigMap.Values, x =>
        {
            name.Text = MainTaskText.Of(x);
            // The text may overhang its box by a quarter of the fitted letter size: at size 24
            // that is 6 units.
            Assert.True(name.Fitted.Extent.Y <= name.RectTransform.Height + name.Fitted.Size * 0.25f, name.Text); // letters are lower than their lines
        });
    }

    [Fact]
    public void Tasks_are_worded_by_their_type()
    {
        Enter();
        (int Type, int Mark, int Total, string Text)[] cases =
        [
            (5, 0, 0, "Reach level 30"), (8, 203, 0, "Win stage 2-3"), (8, 9999, 0, ""), (27, 3, 0, "Earn the title Clover Friend"), (27, 99, 0, ""),
            (9, 0, 1, "Fill 30 chest stars"), (9, 0, 0, "Fill 30 chest stars"), (9, 0, 2, ""), (2, 1, 0, "Put on 30 pieces"), (32, 0, 0, ""),
        ];
        // Mark goes in as target_param2 and Total as target_is_total, while target_param1 is 30
        // throughout. Mark 203 reads as stage 2-3; marks, totals or types that are not known give
        // an empty text.
        Assert.All(cases, x => Assert.Equal(x.Text, Words(x.Type, x.Mark, x.Total)));
        // A brace would be a placeholder left unfilled and an underscore a language key shown raw.
        for (var type = 1; type <= 31; type++) Assert.All([Words(type, 2, 0), Words(type, 2, 1)], x => Assert.DoesNotMatch("[{_]", x));

        static string Words(int type, int mark, int total) =>
            MainTaskText.Of(new() { task_type = type, target_param1 = 30, target_param2 = mark, target_is_total = total });
    }
}
