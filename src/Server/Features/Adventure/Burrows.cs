/*
 * Runs the daily burrows. Fight and Sweep both resolve the burrow and level from the form, compare
 * the level with the player's next one, check that a try is left and then pay; a fight pays only
 * when it is won, and moves the next level on. Progress lies in BurrowState, while the day's tries
 * and videos lie in BurrowDay. Watch adds one more try, and Describe builds the state that the
 * client sees.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Three short errands a day in each burrow: win its next level, or sweep one that is won.</summary>
static class Burrows
{
    sealed class BurrowState
    {
        /// <summary>The level that is fought next, by burrow.</summary>
        public Dictionary<int, int> Next { get; set; } = [];
    }

    /// <summary>
    /// Fetched by Period.Today, whereas BurrowState is fetched without a period and carries the
    /// progress.
    /// </summary>
    sealed class BurrowDay : PeriodState
    {
        /// <summary>
        /// Wins and sweeps by burrow id; a burrow without an entry has used none.
        /// </summary>
        public Dictionary<int, int> Used { get; set; } = [];
        public HashSet<int> Watched { get; set; } = [];
    }

    /// <summary>Only the open ones: the card on the page adds up all it gets.</summary>
    [Answers(ServerApi.SERVER_API_DAY_ADVENTURE_PULL_DATA)]
    static List<MsgDayAdventure> Pull(Player player) => [.. BurrowRow.All.Where(x => player.Has(x.func_type)).Select(x => Describe(player, x))];

    /// <summary>Only a win uses a try.</summary>
    [Answers(ServerApi.SERVER_API_DAY_ADVENTURE_FIGHT, Needs = FunctionType.DAY_ADVENTURE)]
    static MsgDayAdventureFightResult Fight(Player player, Form form)
    {
        var (burrow, level) = LevelIn(player, form);
        // A level that is already won can't be fought again for its pass rewards, and none can be
        // skipped.
        if (level.id != Next(player, burrow)) throw new ResultCodeException(ResultCode.Reject, "BURROW_OTHER_LEVEL");
        // Checked before the fight but counted only in Pay, so a lost fight costs nothing.
        NeedTry(player, burrow);
        var report = Fighting.Fight(ModuleType.DAY_ADVENTURE, Fighting.SideOf(player), level.Waves);
        if (report.result == FightResult.WIN)
        {
            player.State<BurrowState>().Next[burrow.id] = level.next_id;
            Pay(player, burrow, level.pass_rewards, ReasonId.DAY_ADVENTURE_FIGHT);
        }
        // Described after the win is booked, so the reply carries the new level and count.
        return new() { msg_adventure = Describe(player, burrow), msg_fight_report = report };
    }

    [Answers(ServerApi.SERVER_API_DAY_ADVENTURE_SWEEP, Needs = FunctionType.DAY_ADVENTURE)]
    static MsgDayAdventure Sweep(Player player, Form form)
    {
        var (burrow, level) = LevelIn(player, form);
        // Compares ids as numbers, so within a burrow they must rise with the order of play. If
        // the next level is 105, then 104 may be swept and 105 may not.
        if (level.id >= Next(player, burrow)) throw new ResultCodeException(ResultCode.Reject, "BURROW_NOT_WON");
        NeedTry(player, burrow);
        Pay(player, burrow, level.sweep_rewards, ReasonId.DAY_ADVENTURE_SWEEP);
        return Describe(player, burrow);
    }

    /// <summary>That a video was watched rests on the client's word, so the limits are kept here.</summary>
    [Answers(ServerApi.SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES, Needs = FunctionType.DAY_ADVENTURE)]
    static MsgDayAdventure Watch(Player player, Form form)
    {
        var (burrow, today) = (BurrowIn(player, form), Today(player));
        // The extra try opens only once the regular ones of this burrow are used up.
        if (today.Used.GetValueOrDefault(burrow.id) < GameConst.DAY_ADVENTURE_TIMES) throw new ResultCodeException(ResultCode.Reject, "BURROW_TRIES_FIRST");
        // Add returns false when the burrow is already in the set, which limits it to one video a
        // day for each burrow.
        if (!today.Watched.Add(burrow.id)) throw new ResultCodeException(ResultCode.Reject, "BURROW_NO_TRIES");
        return Describe(player, burrow);
    }

    /// <summary>The deepest level that is made for him still waits.</summary>
    [Grows(FunctionType.DAY_ADVENTURE, Order = 9)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        // FindLast relies on the levels standing from easy to hard. With hero levels 10, 20 and
        // 40, a player of level 30 gets the second; if none fits, the burrow is left alone. The
        // maximum keeps progress that is already further.
        foreach (var burrow in BurrowRow.All)
            if (burrow.Levels.FindLast(x => BurrowHeroRow.Get(x.id).hero_level <= player.Level) is { } level)
                player.State<BurrowState>().Next[burrow.id] = int.Max(level.id, Next(player, burrow));
    }

    static BurrowDay Today(Player player) => player.State<BurrowDay>(Period.Today);

    /// <summary>
    /// Before the first win there is no entry, and the burrow's first level stands in.
    /// </summary>
    static int Next(Player player, BurrowRow burrow) => player.State<BurrowState>().Next.GetValueOrDefault(burrow.id, burrow.Levels[0].id);

    static BurrowRow BurrowIn(Player player, Form form)
    {
        var burrow = BurrowRow.Get(form.Int("type"));
        player.Needs(burrow.func_type);
        return burrow;
    }

    static (BurrowRow, BurrowLevelRow) LevelIn(Player player, Form form)
    {
        var (burrow, level) = (BurrowIn(player, form), BurrowLevelRow.Get(form.Int("level_id")));
        // The form names burrow and level separately, so a level of another burrow is refused
        // here.
        return level.adventure_type == burrow.id ? (burrow, level) : throw new ResultCodeException(ResultCode.InvalidParam);
    }

    static void NeedTry(Player player, BurrowRow burrow)
    {
        var now = Describe(player, burrow);
        // With 3 regular tries and a watched video the limit is 4: the fourth try passes and the
        // fifth is refused.
        if (now.adventured_times >= GameConst.DAY_ADVENTURE_TIMES + now.ad_add_times) throw new ResultCodeException(ResultCode.Reject, "BURROW_NO_TRIES");
    }

    static void Pay(Player player, BurrowRow burrow, string prize, ReasonId reason)
    {
        var used = Today(player).Used;
        used[burrow.id] = used.GetValueOrDefault(burrow.id) + 1;
        player.Give(prize, reason);
    }

    static MsgDayAdventure Describe(Player player, BurrowRow burrow) => new()
    {
        adventure_type = burrow.id,
        current_id = Next(player, burrow),
        adventured_times = Today(player).Used.GetValueOrDefault(burrow.id),
        ad_add_times = Today(player).Watched.Contains(burrow.id) ? 1 : 0,
    };
}
