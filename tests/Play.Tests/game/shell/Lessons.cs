/*
 * Plays guided lessons in a running game and checks how they start, wait, fail and end. A lesson
 * is set going by entering with lessons on, by a raised GuideEvent or by opening a function, and
 * is then worked through with Follow or Skip, which name its highlights by number. The outcome is
 * read from GuideManager: IsGuiding tells whether a lesson runs, IsGuideCompleted whether it
 * counts as done.
 */
using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>What makes every lesson safe: it waits, gives up, rests for the day, and can be skipped.</summary>
public sealed class Lessons
{
    static GuideManager Guide => GuideManager.Instance;

    /// <summary>
    /// Goes straight to the end of the unlocking show, with no action for the icon. The function
    /// needs a registered button control, or the call fails here.
    /// </summary>
    static void Open(FunctionType function) => CommonBtnCtrlManager.Instance.GetBtnCmp(function)!.DoShowEnd(function, FuncUnlockIconShowAction.None);

    [Fact]
    public void A_highlight_steps_aside_for_an_alert_and_returns()
    {
        using var game = new Game().Enter(lessons: true);
        game.WaitForHighlight(1101);
        // While the highlight stands, a tap on another control is refused with an exception.
        Assert.Throws<InvalidOperationException>(() => game.Tap(MainUIScene.Instance!, "Button_portrait"));
        CommonAlertUIDialog.ShowAlert("News", "Read me", null, true, null);
        game.Screen.Run(8);
        // No highlight, yet still guiding: the alert suspends the lesson and does not end it.
        Assert.Equal((0, true), (Schooling.Highlight, Guide.IsGuiding));
        Game.Dialogs.RemovePopUp(typeof(CommonAlertUIDialog));
        game.Follow(1101, 1102);
        game.Until(() => UserEquipmentManager.Instance.GetAllEquipment().Count == 1);
    }

    [Fact]
    public void A_lesson_whose_control_never_comes_is_over_until_the_next_start()
    {
        using var folder = new TempFolder();
        using (var game = new Game(folder.Path).Enter(lessons: true))
        {
            game.Skip(1101);
            Open(FunctionType.CHEST_DELEGATE);
            game.Follow(201);
            // With the dialogs gone, the control for the next step cannot come. The lesson still
            // waits after 4.5 and gives up only later.
            Game.Dialogs.RemoveAllPopUp();
            game.Screen.Run(4.5f);
            Assert.True(Guide.IsGuiding);
            game.AssertLessonOver();
            // A new round of pop-ups in the same session must not bring the abandoned lesson back.
            AutoPopUpManager.Instance.CheckPopNode();
            Assert.False(Guide.IsGuiding);
            game.WaitForAnswers();
        }
        // The first game is disposed by now, so this one starts from what was kept in the folder:
        // the abandoned lesson begins again at 201, while the completed guide stays completed.
        using var again = new Game(folder.Path).Enter(lessons: true);
        again.WaitForHighlight(201);
        Assert.True(Guide.IsGuideCompleted(GuideType.Guide_New_User_Box));
    }

    [Fact]
    public void One_that_a_cheer_holds_back_waits_for_whoever_leaves_the_page_meanwhile()
    {
        using var game = new Game().EnterFor(GuideType.Guide_BoxUpgrade);
        // The gate has to be held before the event is raised, or the lesson could start at once.
        // When the hold ends, another page is showing, so the lesson waits on until the hero page
        // returns.
        ScreenGate.Instance.Hold(1);
        GuideUtils.Raise(GuideEvent.TakeTask, 101130);
        MainUIScene.Instance!.ShowPage(FunctionType.ADVENTURE);
        game.Screen.Run(2);
        Assert.False(Guide.IsGuiding);
        MainUIScene.Instance.ShowPage(FunctionType.HERO);
        game.Skip(1401);
        game.AssertLessonOver();
    }

    [Fact]
    public void Of_two_that_wait_the_earlier_comes_first_and_the_other_after_it()
    {
        using var game = new Game().EnterFor(GuideType.Guide_Adventure, GuideType.Guide_BoxDelegate);
        GuideUtils.Raise(GuideEvent.UnlockSystem);
        GuideUtils.Raise(GuideEvent.UnlockSystem, (int)FunctionType.CHEST_DELEGATE, 1);
        GuideUtils.Raise(GuideEvent.UnlockSystem, (int)FunctionType.SHOP);
        GuideUtils.Raise(GuideEvent.EnterGame);
        CommonAlertUIDialog.ShowAlert("News", "Read me", null, true, null);
        Open(FunctionType.CHEST_DELEGATE);
        Open(FunctionType.ADVENTURE);
        Assert.False(Guide.IsGuiding);
        Game.Dialogs.RemovePopUp(typeof(CommonAlertUIDialog));
        game.Skip(101);
        // The chest was opened before the adventure, yet 101 comes before 201: the order of
        // opening does not decide.
        game.Skip(201);
        game.AssertLessonOver();
    }

    [Fact]
    public void A_refused_step_is_told_again()
    {
        const string TELL = ServerApi.SERVER_API_GUIDE_ADD_COMPLETED_GUIDE;
        var wire = new Wire();
        // The refusal is set before the game exists, so that it meets the first report. The second
        // request within the time limit is the repetition.
        wire.Refuse(TELL);
        using var game = new Game(answering: wire.Carry).Enter(lessons: true);
        game.Until(() => wire.Asked(TELL) == 2, 5);
        game.Follow(1101);
    }

    [Theory]
    [InlineData("""[{ "do": "NeedFunction", "function": "NONE" }, { "do": "GuideHighLight", "step_id": 1, "id": 1401 }]""", false)]
    [InlineData("""[{ "do": "WaitDialogShowTask", "dialogName": "None", "_deadline": 1, "Block_Event": true }]""", false)]
    [InlineData("""[{ "do": "CheckGuideStepTask", "step_id": 7 }]""", false)]
    [InlineData("""[{ "do": "GuideSetGuideStepFinish", "step_id": 7 }, { "do": "CheckGuideStepTask", "step_id": 7 }]""", true)]
    [InlineData("""[{ "do": "GuideHighLight", "step_id": 1, "id": 1499 }, { "do": "WaitTriggerGameEventTask", "Block_Event": true }]""", true)]
    [InlineData("""[{ "do": "ExecuteInstanceFunctionTask", "Handle_Type": "GuideManager", "Handle_Method": "ForceKillGuide" }]""", true)]
    [InlineData("""[{ "do": "GuideFirstEnterGame", "step_id": 1 }]""", true)]
    public void Whatever_its_steps_a_lesson_ends_and_leaves_nothing(string file, bool finished)
    {
        using var game = new Game().EnterFor(GuideType.Guide_BoxUpgrade);
        GuideUtils.Raise(GuideEvent.TakeTask, 101130);
        var runner = Game.Layer(LayerType.GUIDE).GameObject.GetBelow<GuideRunner>()!;
        // A real lesson is started by its event, and only then are its steps exchanged for those
        // of the test case.
        runner.Load(GuideFiles.Read<GuideTask>("test", file)!);
        game.Until(() => !Guide.IsGuiding, 9);
        game.AssertLessonOver();
        // Finished or not, the guide may not start again now, so a lesson that failed cannot come
        // round in a loop.
        Assert.Equal((finished, false), (Guide.IsGuideCompleted(GuideType.Guide_BoxUpgrade), Guide.CanStartGuide(GuideType.Guide_BoxUpgrade)));
    }

    [Fact]
    public void Every_lesson_can_be_read_and_a_damaged_one_is_one_line_in_the_log()
    {
        using var game = new Game().Expect("cannot be read").Enter();
        foreach (var (type, path) in GuideExecuteFactory.type_2_asset_path_dic.Where(x => GuideConfigAssetManager.Instance!.HasLesson(x.Key)))
            Assert.True(GuideFiles.Load<GuideTask>(path) is { Count: > 0 }, $"{type} in {Path.GetFileName(path)}");
        // JSON that breaks off, an unknown step, a step without "do" and a number as talk: each
        // gives null, neither an exception nor half a list.
        Assert.All(["[{", """[{ "do": "Dance" }]""", """[{ "id": 1 }]""", """[{ "do": "GuideTalk", "talk": 1 }]"""], x => Assert.Null(GuideFiles.Read<GuideTask>("test", x)));
    }
}
