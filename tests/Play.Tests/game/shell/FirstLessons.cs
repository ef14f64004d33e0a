/*
 * Plays a newcomer's first lessons on a headless game by looking at the screen and tapping one
 * thing per turn. Act chooses that thing: a highlighted control first, then a found piece of
 * equipment, then any open dialog, and last what the current task asks for. Highlights met go into
 * _seen in their order, and the tests compare that list with the lessons they expect. After each
 * turn the server's answers are awaited and 0.6 seconds run, so the next choice sees the result of
 * the last. The loops carry a limit that fails with the place where the player got stuck.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;
using MainTasks = Server.MainTasks;

namespace Play.Tests;

/// <summary>A newcomer who does what hand and task card tell him, by taps alone.</summary>
public sealed class FirstLessons : IDisposable
{
    readonly Game _game = new();
    /// <summary>
    /// Ids of the highlights met, in order. An id is its guide's number times 100 plus the step, so
    /// 1402 is step 2 of guide 14.
    /// </summary>
    readonly List<int> _seen = [];
    /// <summary>Between two fights he opens a chest.</summary>
    bool _has_fought;

    static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;
    static GuideManager Guide => GuideManager.Instance;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// One who follows sees the steps of each guide; one who skips sees only the first, since a
    /// skip ends that guide: 1101, 1102 and 1103 shrink to 1101.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 1101, 1102, 1103, 101, 102, 103, 201, 202, 601, 602, 1401, 1402 })]
    [InlineData(true, new[] { 1101, 101, 201, 601, 1401 })]
    public void The_first_quarter_of_an_hour_leads_past_every_lesson(bool skips, int[] highlights)
    {
        _game.Enter(lessons: true);
        // A turn runs at least 0.6 seconds, so 1500 turns make 900 seconds, the quarter of an hour
        // in the test's name.
        for (var turn = 0; !Guide.IsGuideCompleted(GuideType.Guide_BoxUpgrade); turn++)
        {
            Assert.True(turn < 1500, $"Stuck at task {MainTaskManager.Instance.Task_Id} under \"{Game.Dialogs.GetTopPopDialogName()}\" after {string.Join(' ', _seen)}");
            Act(skips);
            _game.WaitForAnswers();
            _game.Screen.Run(0.6f);
        }
        // Hints about a lost fight come only if he happens to lose one, so they are taken out
        // before comparing: 1301 / 100 is 13, their guide.
        Assert.Equal(highlights, _seen.Where(x => x / 100 != (int)GuideType.Guide_FightFail));
        _game.AssertLessonOver();
    }

    [Fact]
    public void The_gift_covers_neither_title_nor_lesson_and_the_daily_tasks_open_with_what_he_has_done()
    {
        _game.Enter(lessons: true);
        // The leading null lets the loop read shown[^1] before any dialog has been announced.
        List<object?> shown = [null];
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, shown.Add);
        for (var turn = 0; User.Instance.Level < 8 || shown[^1] is not CommonFunctionOpenUIDialog; turn++)
        {
            Assert.True(turn < 1500, $"Stuck at level {User.Instance.Level} and task {MainTaskManager.Instance.Task_Id}");
            Act(false);
            _game.WaitForAnswers();
            _game.Screen.Run(0.6f);
            // Checked after every turn, because an overlap of gift and lesson may be over again
            // long before the loop ends.
            Assert.False(Guide.IsGuiding && Game.Dialogs.IsShow(typeof(SevenDaysGiftUIDialog)));
        }
        Assert.Single(shown, x => x is SevenDaysGiftUIDialog);
        // Only dialogs announced before the gift are searched, so the title's celebration must
        // have come first.
        Assert.Contains(nameof(TitleSuccessUIDialog), shown.TakeWhile(x => x is not SevenDaysGiftUIDialog).Select(x => x?.GetType().Name).Reverse().Distinct());
        _game.Celebrate();
        // The manager's flag alone is not enough: the red dot on the menu button must be drawn as
        // well, and it may follow a little later.
        _game.Until(() => DailyTaskManager.Instance.Show_Reddot && Game.Element(Game.Element(Scene, "MainMenu_task"), "Image_red_dot").Get<Image>()!.Enabled);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_lost_fights_get_two_hints_and_a_third_none(bool skips)
    {
        _game.EnterFor(GuideType.Guide_FightFail);
        _game.OnServer(x =>
        {
            x.GiveSilently("2#0#20");
            return 0;
        });
        // The gift from the server brings the celebration of a new function. It is dealt with
        // first, so that it does not mix with the hints counted below.
        _game.WaitFor<CommonFunctionOpenUIDialog>();
        _game.Celebrate();
        // Each entry is one lost fight with the highlights due after it. One who skips 1301 gets
        // nothing after the second fight; one who follows gets 1302 and 1303 then, and nothing
        // after the third.
        foreach (var hints in skips ? [[1301], []] : new int[][] { [1301], [1302, 1303], [] })
        {
            _seen.Clear();
            while (!Game.Dialogs.IsShow(typeof(FightResultUIDialog))) Turn(Fight);
            // Goes on until neither guide nor dialog is left, so the next fight starts from a bare
            // scene and late hints still count for this one.
            while (Guide.IsGuiding || Game.Dialogs.IsAnyDialogDisplaying())
            {
                Turn(() => Act(skips));
                if (!skips && hints.Length > 0) Assert.False(Game.Dialogs.IsShow(typeof(NewbieGiftUIDialog)));
            }
            Assert.Equal(hints, _seen);
            _game.AssertLessonOver();
        }
    }

    [Fact]
    public void A_chest_whose_last_star_the_lesson_fills_is_shown_how_to_grow()
    {
        _game.EnterFor(GuideType.Guide_BoxUpgrade);
        _game.OnServer(x =>
        {
            x.GiveSilently("1#1#1000");
            return 0;
        });
        _game.Tap(Scene, "Button_level");
        // Two stars are filled beforehand, which leaves the last one to the lesson. That is why
        // step 1403 follows here, while the first test ends at 1402.
        for (var star = 1; star <= 2; star++) _game.Tap(_game.WaitFor<ChestInfoUIDialog>(), "Button_star_up");
        _game.WaitForAnswers();
        _game.Screen.Run(2);
        Game.Dialogs.RemoveAllPopUp();
        // Announces the task directly instead of playing up to it. The dialogs are cleared first,
        // so the lesson starts from the main scene.
        GuideUtils.Raise(GuideEvent.TakeTask, 101130);
        while (Guide.IsGuiding) Turn(() => Act(false));
        Assert.Equal([1401, 1402, 1403], _seen);
        _game.Until(UserChestManager.Instance.IsUpdating);
    }

    [Fact]
    public void Nobody_is_taught_what_he_has_done_already()
    {
        const int STARS = 101130;
        _game.EnterFor(GuideType.Guide_BoxUpgrade);
        _game.OnServer(x => x.GiveSilently("1#1#1000"));
        _game.Tap(Scene, "Button_level");
        for (var star = 1; star <= 2; star++) _game.Tap(_game.WaitFor<ChestInfoUIDialog>(), "Button_star_up");
        // Lets the server fulfil each task, claims it and waits for the id to rise. Without the
        // wait the next pass would still see the old task and claim it twice.
        for (var tasks = MainTaskManager.Instance; tasks.Task_Id < STARS;)
        {
            var task = tasks.Task_Id;
            _game.OnServer(MainTasks.Grant);
            tasks.GetMainTaskReward();
            _game.Until(() => tasks.Task_Id > task);
        }
        // The stars were filled before the task came up, so it is finished on arrival and its
        // lesson must not have been triggered.
        Assert.Equal((MainTaskState.TASK_FINISH, false), (MainTaskManager.Instance.State, Guide.HasTriggerGuide(GuideType.Guide_BoxUpgrade)));
    }

    void Turn(Action act)
    {
        // The limit is game time here, not a count of turns, so waiting inside act counts as well.
        Assert.True(Clock.Time < 600, $"Stuck under \"{Game.Dialogs.GetTopPopDialogName()}\"");
        act();
        _game.WaitForAnswers();
        _game.Screen.Run(0.6f);
    }

    void Act(bool skips)
    {
        // A guide may run before its highlight stands. It gets up to 3 seconds, or the branches
        // below would act past the lesson.
        if (Guide.IsGuiding) _game.Screen.RunUntil(() => Schooling.Highlight != 0, 3);
        if (Schooling.Highlight is > 0 and var id)
        {
            _seen.Add(id);
            if (skips) _game.Skip(id);
            else _game.Follow(id);
        }
        else if (Game.Dialogs.IsShow(typeof(GetEquipmentUIDialog)) && Decide()) return;
        else if (Game.Dialogs.IsAnyDialogDisplaying()) Close();
        else if (!Guide.IsGuiding && !Tap("MainToggle_hero|Button_unselected")) FollowTask();
    }

    /// <summary>He wears what fills an empty place or makes him stronger.</summary>
    static bool Decide()
    {
        // False means that there was nothing to decide or the button could not be tapped; Act then
        // closes the dialog instead.
        var pieces = UserEquipmentManager.Instance;
        if (pieces.GetNowDefaultCandidateEquipment() is not { } piece) return false;
        var worn = pieces.GetWearingEquipment(piece.Equip_Type);
        // Only HP is compared, and a tie is no gain: with 50 worn and 50 found, the new piece is
        // sold.
        var is_better = worn is null || piece.Basic_Dictionary[GameProperty.HP] > worn.Basic_Dictionary[GameProperty.HP];
        return Tap(is_better ? "GetEquipmentUIDialog|Button_change" : "GetEquipmentUIDialog|Button_sell");
    }

    static void Close()
    {
        // Each tap is tried only if the one before it failed. Where neither button can be reached,
        // the dialog is left by way of Escape.
        if (!Tap("TitleMainUIDialog|btn_upgrade") && !Tap("Button_confirm")) UiTouch.Escaped!();
    }

    void FollowTask()
    {
        // An adventure task alternates between fight and chest: Fight sets _has_fought, and the
        // last branch clears it only when the tap on the chest succeeds. After a failed tap it
        // stays set, so the chest is tried again next turn.
        var tasks = MainTaskManager.Instance;
        if (UserChestManager.Instance.Is_Auto_Openning) Tap("Button_delegate");
        else if (tasks.State == MainTaskState.TASK_FINISH) Tap("Main_Task|Button_task");
        else if (EnumUtils.SafeParse<FunctionType>(MainTaskConfig.Get(tasks.Task_Id)!.function_cursor) is var place && place == FunctionType.TITLE) Tap("Button_upgrade_title");
        else if (place == FunctionType.ADVENTURE && !_has_fought) Fight();
        else _has_fought &= !Tap("Button_chest");
    }

    void Fight()
    {
        // These are the steps from the main scene into a fight. One that cannot be tapped is
        // passed over, so this also works from a page already open, and a later turn can take up
        // the rest.
        foreach (var path in new[] { "MainToggle_fb|Button_unselected", "Proving_Ground|Button_adventure", "AdventureChallengeUIDialog|Button_challenge" })
        {
            if (!Tap(path)) continue;
            _game.WaitForAnswers();
            _game.Screen.Run(0.6f);
        }
        _has_fought = true;
    }

    /// <summary>
    /// Finds the control by the same path notation the guides use, and clicks only what a finger
    /// could reach. A missing or covered control gives false and nothing is clicked, which lets
    /// callers try one path after another.
    /// </summary>
    static bool Tap(string path) =>
        GuideUtils.FindControl(new() { highlight_object = path })?.GameObject is { } control && UiTouch.Reaches(control) && UiTouch.Click(control);
}
