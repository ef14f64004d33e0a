/*
 * Leads a new hero through the lessons of the arena, the tower, the rift and the guild, each up to
 * the place it is meant to show. Reach raises him to a level and clears the announcements away;
 * some lessons then still need a task event. Follow goes through the numbered steps, and the
 * screen behind the last one is checked.
 */
using System;
using Corvel;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class ClimbingLessons : IDisposable
{
    readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_hero_of_level_10_is_led_into_the_last_place_of_the_arena()
    {
        Reach(GuideType.Guide_Arena, 10);
        _game.Follow(401, 402);
        _game.AssertLessonOver();
        var arena = _game.WaitFor<ArenaUIDialog>();
        Assert.Equal(("Your place: 30", "3 / 4"), (Game.TextOf(arena, "Text_rank"), Game.TextOf(arena, "text_amount")));
    }

    [Fact]
    public void A_new_hero_of_level_14_is_led_into_his_first_floor()
    {
        Reach(GuideType.Guide_SkyTower, 14);
        _game.Follow(1901, 1902, 1903);
        _game.AssertLessonOver();
        _game.WaitFor<FightUIDialog>();
    }

    [Fact]
    public void The_lesson_of_the_rift_ends_unseen_while_it_is_closed()
    {
        // Only enters, without Reach, so the same task event that starts the lesson in the next
        // test finds the rift closed. The lesson then counts as triggered but is neither running
        // nor completed.
        _game.EnterFor(GuideType.Guide_SpaceRift);
        GuideUtils.Raise(GuideEvent.TakeTask, 104060);
        _game.Screen.Run(1);
        var guide = GuideManager.Instance;
        Assert.Equal((false, true, false), (guide.IsGuiding, guide.HasTriggerGuide(GuideType.Guide_SpaceRift), guide.IsGuideCompleted(GuideType.Guide_SpaceRift)));
    }

    [Fact]
    public void The_lesson_of_the_open_rift_leads_to_its_fight()
    {
        Reach(GuideType.Guide_SpaceRift, 32);
        GuideUtils.Raise(GuideEvent.TakeTask, 104060);
        _game.Follow(1601, 1602, 1603);
        _game.AssertLessonOver();
        _game.WaitFor<FightUIDialog>();
    }

    [Fact]
    public void The_lesson_of_the_guild_leads_a_new_hero_into_a_hall()
    {
        Reach(GuideType.Guide_Guild, 18);
        // The level is announced before the task, so the lesson has to wait behind the celebration
        // and mustn't be running yet.
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_LEVEL);
        GuideUtils.Raise(GuideEvent.TakeTask, 103240);
        Assert.False(GuideManager.Instance.IsGuiding); // his new level is cheered first
        _game.Follow(1701, 1702);
        _game.AssertLessonOver();
        _game.Until(() => MainUIScene.Instance!.IsShowPage(FunctionType.GUILD));
    }

    /// <summary>Taps the announcements and offers of all those levels away.</summary>
    void Reach(GuideType lesson, int level)
    {
        _game.EnterFor(lesson);
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        // The server works out what the level costs for this player, and the result is sent to him
        // as a gift.
        Gifts.Send($"{_game.OnServer(player => LevelCost.UpTo(player, level))}");
        _game.WaitFor<CommonFunctionOpenUIDialog>();
        // Ends as soon as a lesson begins, or after 60 rounds without an error, since lessons that
        // wait for a task event are only started by the caller afterwards.
        for (var i = 0; i < 60 && !GuideManager.Instance.IsGuiding; i++)
        {
            _game.Screen.Run(2);
            // Asked again because the lesson may have begun during the run just before, and the
            // tap is meant for announcements only.
            if (Game.Dialogs.IsAnyDialogDisplaying() && !GuideManager.Instance.IsGuiding) _game.TapDark();
        }
    }
}
