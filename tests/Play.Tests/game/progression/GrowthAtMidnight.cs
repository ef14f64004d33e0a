/*
 * Lets midnight pass while the client stays open and checks that free summons, polishes and trips
 * come back. Each test first uses up some of them, so that their return can be seen, then moves
 * the clock with Time.Advance and waits for the client to notice by itself. Two tests also change
 * the time zone, which shifts midnight by an hour in either direction. The last one loses the
 * first answers after midnight and expects the client to ask again.
 */
using System;
using System.Linq;
using Corvel;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>What is free every day is free again under an open window.</summary>
public sealed class GrowthAtMidnight : Adventuring
{
    [Fact]
    public void Summons_and_knocks_are_free_again_and_the_player_stays_where_he_is()
    {
        Start(grown: 7);
        StartBeforeMidnight(1);
        // Everything free is used up on both sides, and the check below makes sure of it;
        // otherwise the wait after midnight could be met at once.
        for (var i = 0; i < UserGemManager.FREE_POLISH_NUM; i++) Ask(() => UserGemManager.Instance.PolishStone(GamPolishType.FREE, GemStoneType.GEM_STONE_LITTLE));
        for (var i = 0; i < RelicManager.FREE_SUMMONS; i++) Ask(() => RelicManager.Instance.Summon(1, false, true));
        Assert.Equal((false, 0), (UserGemManager.Instance.HasFreePolishNum(), RelicManager.Instance.Free_Summons_Left));

        UserGemManager.Instance.OpenUIDialog(true);
        var gems = Game.WaitFor<GemUIDialog>();
        Time.Advance(25);
        Game.Until(() => UserGemManager.Instance.HasFreePolishNum() && RelicManager.Instance.Free_Summons_Left == RelicManager.FREE_SUMMONS, 30);
        Rest(1);
        // The renewal must not throw him back to another page of the open window.
        Assert.True(IsOn(gems, "GemInsetUITpl"));

        // One summon is used again, or the count would already be full and the leap of a day would
        // prove nothing.
        Ask(() => RelicManager.Instance.Summon(1, false, true));
        Time.Advance(TimeUtil.DAY_SECOND); // the computer slept: hardly a second of play has passed
        Game.Until(() => RelicManager.Instance.Free_Summons_Left == RelicManager.FREE_SUMMONS, 90);

        // The results open dialogs of their own, which are cleared so that they don't pile up.
        void Ask(Action ask)
        {
            ask();
            Rest(1);
            Game.Dialogs.RemoveAllPopUp();
        }
    }

    [Fact]
    public void A_window_that_is_open_all_day_finds_the_midnight_of_winter_time()
    {
        Time.Zone = TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(1), null, null);
        Start(grown: 7);
        RelicManager.Instance.Summon(1, false, true);
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        var left = RelicManager.Instance.Free_Summons_Left;

        Time.Zone = TimeZoneInfo.Utc;
        // This still leads to the midnight of the former zone. The clock goes to 20 seconds before
        // it and then 25 further, so it is passed by at least 5 seconds, and nothing may be
        // renewed yet.
        Time.Advance(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now - 20);
        Rest(2);
        Time.Advance(25);
        Rest(2);
        Assert.Equal((RelicManager.FREE_SUMMONS - 1, left), (left, RelicManager.Instance.Free_Summons_Left));
        // With the clocks set back, the real midnight lies an hour later, and only now do the
        // summons return.
        Time.Advance(TimeUtil.HOUR_SECOND);
        Game.Until(() => RelicManager.Instance.Free_Summons_Left == RelicManager.FREE_SUMMONS, 30);
    }

    [Fact]
    public void A_window_that_is_open_all_day_finds_the_midnight_of_summer_time()
    {
        Start(grown: 30);
        RelicManager.Instance.Summon(1, false, true);
        // One of the three trips is used too, so the renewal is seen in two systems.
        DayAdventureManager.Instance.DayAdventureSweep(1, DayAdventureConfig.Manager.GetFirstId(1));
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        Assert.Equal((RelicManager.FREE_SUMMONS - 1, 2), (RelicManager.Instance.Free_Summons_Left, DayAdventureManager.Instance.GetRemainAdventureTimes(1)));

        // Reckoned before the zone changes, because afterwards the same call gives another time:
        // with the clocks set forward, midnight comes an hour sooner.
        var midnight = TimeUtil.GetTimeOfTomorrow() - TimeUtil.HOUR_SECOND;
        Time.Zone = TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(1), null, null);
        Time.Advance(midnight - TimeUtil.Now - 20);
        Rest(2);
        // The client must have found the new midnight by itself before it arrives.
        Assert.Equal(midnight, TimeUtil.GetTimeOfTomorrow());
        Time.Advance(25);
        Game.Until(() => RelicManager.Instance.Free_Summons_Left == RelicManager.FREE_SUMMONS && DayAdventureManager.Instance.GetRemainAdventureTimes(1) == 3, 30);
    }

    /// <summary>Else a trip that was swept yesterday would stay swept all day.</summary>
    [Fact]
    public void What_midnight_renews_comes_also_when_its_first_answers_are_lost()
    {
        Start(grown: 30);
        StartBeforeMidnight(1);
        Adventure.WorldAdventureSweep();
        DayAdventureManager.Instance.DayAdventureSweep(1, DayAdventureConfig.Manager.GetFirstId(1));
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        Assert.Equal((1, 2), (Adventure.World_Adventure_Sweep_Count, DayAdventureManager.Instance.GetRemainAdventureTimes(1)));

        string[] pulls =
        [
            ServerApi.SERVER_API_WORLD_ADVENTURE_INFO_GET, ServerApi.SERVER_API_DAY_ADVENTURE_PULL_DATA, ServerApi.SERVER_API_DAILY_TASK_DATA,
            ServerApi.SERVER_API_SPECIAL_GIFT, ServerApi.SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104,
        ];
        // The counts are taken before the answers are lost and before midnight, as the same paths
        // were already asked at the start.
        var asked = pulls.ToDictionary(x => x, Asked);
        foreach (var path in pulls) Wire.Lose(path);
        Time.Advance(25);
        // Two more requests on each path: the one at midnight, whose answer is lost, and a repeat.
        Game.Until(() => pulls.All(x => Asked(x) >= asked[x] + 2), 30);
        Rest(1);
        Assert.Equal((0, 3), (Adventure.World_Adventure_Sweep_Count, DayAdventureManager.Instance.GetRemainAdventureTimes(1)));
    }
}
