/*
 * Moves a player through numbered stages of monster waves. A fight is fought on the stage after
 * the last one passed, while a sweep pays the last passed stage out once more without a fight.
 * TripState keeps the progress for good and TripDay the sweeps of the current day. A won fight
 * goes on to Pass, and the answers are built by Describe, so it has to run after the state has
 * changed.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>A march through waves of monsters, stage after stage. The last one that was passed can be swept every day.</summary>
static class WorldTrip
{
    sealed class TripState
    {
        public int Passed { get; set; }

        /// <summary>Of the next stage. They stay beaten.</summary>
        public int Waves { get; set; }
    }

    sealed class TripDay : PeriodState
    {
        public int Sweeps { get; set; }
    }

    [Measures(Deed.WorldStage)]
    static long Passed(Player player, int of) => player.State<TripState>().Passed;

    /// <summary>At the end of the world he stays on the last stage, with all its waves.</summary>
    [Answers(ServerApi.SERVER_API_WORLD_ADVENTURE_INFO_GET)]
    static MsgWorldAdventure Describe(Player player)
    {
        var trip = player.State<TripState>();
        // With 3 stages passed and 2 waves beaten, this gives stage 4 and progress 2.
        var (stage, waves) = TripRow.Find(trip.Passed + 1) is { } next ? (next, trip.Waves) : (TripRow.All[^1], TripRow.All[^1].Waves.Count);
        return new() { current_id = stage.id, history_progress = waves, sweep_count = player.State<TripDay>(Period.Today).Sweeps };
    }

    [Answers(ServerApi.SERVER_API_WORLD_ADVENTURE_FIGHT, Needs = FunctionType.WORLD_ADVENTURE)]
    static MsgWorldAdventureFightResult Fight(Player player)
    {
        var trip = player.State<TripState>();
        var stage = TripRow.Find(trip.Passed + 1) ?? throw new ResultCodeException(ResultCode.Reject, "TRIP_ALL_PASSED");
        if (player.Level < stage.open_level) throw new ResultCodeException(ResultCode.Reject, "TRIP_TOO_EARLY");
        // Leaves at least one wave to fight: if 5 are stored as beaten and the stage has 5, 4 are
        // kept.
        trip.Waves = int.Min(trip.Waves, stage.Waves.Count - 1); // the table may have changed since
        var report = Fighting.Fight(ModuleType.WORLD_ADVENTURE, Fighting.SideOf(player), stage.Waves[trip.Waves..]);
        player.Did(Deed.TravelWorld);
        // After a loss the last listed wave is the one that stopped him and is not counted: 2
        // beaten before and 3 in the report make 4.
        if (report.result == FightResult.WIN) Pass(player, stage);
        else trip.Waves += report.wave_list.Count - 1;
        return new() { msg_world_adventure = Describe(player), msg_fight_report = report };
    }

    [Answers(ServerApi.SERVER_API_WORLD_ADVENTURE_SWEEP, Needs = FunctionType.WORLD_ADVENTURE)]
    static MsgWorldAdventure Sweep(Player player)
    {
        // Passed is 0 before the first win and stages begin at 1, so a newcomer is refused here.
        var stage = TripRow.Find(player.State<TripState>().Passed) ?? throw new ResultCodeException(ResultCode.Reject, "TRIP_NONE_PASSED");
        var today = player.State<TripDay>(Period.Today);
        if (today.Sweeps >= TripRules.Sweeps(player.Holds(Card.Month))) throw new ResultCodeException(ResultCode.Reject, "TRIP_NO_SWEEPS");
        // The price goes by the sweeps made before this one, so the first of the day is priced
        // with 0.
        player.Spend(stage.sweep_cost, TripRules.PriceFactor(today.Sweeps++));
        player.Give(stage.sweep_rewards, ReasonId.WORLD_ADVENTURE_SWEEP);
        player.Did(Deed.TravelWorld);
        return Describe(player);
    }

    /// <summary>The newest stage that is open to him still waits.</summary>
    [Grows(FunctionType.WORLD_ADVENTURE, Order = 9)]
    static void Grow(Player player, Age age)
    {
        // With stages opening at levels 1, 5 and 9, a hero of level 7 has two open and one passed.
        // The maximum keeps progress he already has, and stops a count of 0 from giving -1.
        var trip = player.State<TripState>();
        (trip.Passed, trip.Waves) = (int.Max(trip.Passed, TripRow.All.Count(x => x.open_level <= player.Level) - 1), 0);
        player.Did(Deed.WorldStage);
        player.Deeds.Recall(Deed.WinTrip, trip.Passed);
        player.Deeds.Recall(Deed.TravelWorld, trip.Passed + 3 * (long)age.DaysSince(TripRow.All[0].open_level));
    }

    static void Pass(Player player, TripRow stage)
    {
        // The state moves on first, because the measure for Deed.WorldStage reads Passed.
        var trip = player.State<TripState>();
        (trip.Passed, trip.Waves) = (stage.id, 0);
        player.Did(Deed.WinTrip);
        player.Did(Deed.WorldStage);
        player.Give(stage.pass_rewards, ReasonId.WORLD_ADVENTURE_FIGHT);
    }
}
