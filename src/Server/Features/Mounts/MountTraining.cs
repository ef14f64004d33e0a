/*
 * Trains the mounts and advances their rank, both kept once for all mounts in MountState. A
 * training spends feed, draws a gain and adds it to Trained until a level is full. At the level
 * cap of a rank TrainOnce refuses until Advance has spent horns. Stable watches the deeds
 * announced here to see which mounts can be unlocked.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Feed raises the level of the mounts up to the cap of their rank, horns raise the rank.</summary>
static class MountTraining
{
    const int OPENING_LEVEL = 24, A_LEVEL = 100, FIRST_FEED = 30, FEED_A_DAY = 100, HORNS_A_DAY = 10, TRAININGS_IN_HAND = 8;

    [AtOpening(FunctionType.MOUNT)]
    static void Open(Player player)
    {
        player.GiveSilently([Thing.Of(MoneyType.MountFeed, FIRST_FEED)]);
        // All three measure 0 before the function opens and start at 1 after it, so whoever
        // follows them has to be told.
        foreach (var value in new[] { Deed.Mounts, Deed.MountLevel, Deed.MountRank }) player.Did(value);
    }

    [Answers(ServerApi.SERVER_API_MOUNT_TRAIN, Needs = FunctionType.MOUNT)]
    static MsgMountAndTrainResult Train(Player player)
    {
        var gain = TrainOnce(player);
        return new() { mount = player.State<MountState>().Describe(), add_progress = gain };
    }

    [Answers(ServerApi.SERVER_API_MOUNT_ONE_KEY_TRAIN, Needs = FunctionType.MOUNT)]
    static MsgMountAndOneKeyTrainResult TrainForALevel(Player player)
    {
        var state = player.State<MountState>();
        // The price belongs to the level at the start. It holds for the whole loop, which ends
        // when the level changes.
        var (level, price, reply) = (state.Level, Feed(state), new MsgMountAndOneKeyTrainResult());
        // The first training runs without a look at the purse, so that TrainOnce can refuse with
        // the proper code at the top, at a cap or without feed.
        do reply.add_progresses.Add(TrainOnce(player));
        while (state.Level == level && player.Money((MoneyType)price.Id) >= price.Count);
        reply.mount = state.Describe();
        return reply;
    }

    [Answers(ServerApi.SERVER_API_MOUNT_ADVANCE, Needs = FunctionType.MOUNT)]
    static MsgMount Advance(Player player)
    {
        var state = player.State<MountState>();
        if (!state.IsAtCap() || state.IsAtTop()) throw new ResultCodeException(ResultCode.MountCannotAdvance);
        // Paid before the rank goes up, for Horns reads the price from the present rank.
        player.Spend(Horns(state), ResultCode.MountAdvanceResourceNotEnough);
        state.Rank++;
        player.Did(Deed.MountRank);
        player.Did(Deed.MountLevel); // conditions ask for a level within a rank
        return state.Describe();
    }

    [Measures(Deed.MountRank)]
    static long Rank(Player player, int of) => player.Has(FunctionType.MOUNT) ? player.State<MountState>().Rank : 0;

    /// <summary>
    /// Gives 0 when the rank is below the one asked for. The least is 1 even if none is asked,
    /// since Rank is 0 until the function opens and the level would otherwise already count as 1.
    /// </summary>
    [Measures(Deed.MountLevel)]
    static long Level(Player player, int least_rank) => Rank(player, 0) >= int.Max(1, least_rank) ? player.State<MountState>().Level : 0;

    /// <summary>All that he has earned went into it, with ordinary luck. A player has enough for some more.</summary>
    [Grows(FunctionType.MOUNT)]
    static void Grow(Player player, Age age)
    {
        var (state, days) = (player.State<MountState>(), age.Care * age.DaysSince(OPENING_LEVEL));
        // Trainings for a level on average. With weights 3 and 1 for gains of 5 and 25, it is 100
        // * 4 / 40 = 10.
        var for_a_level = (double)A_LEVEL * TrainingRow.All.Sum(x => x.Weight) / TrainingRow.All.Sum(x => x.Weight * x.add_progress);
        var (feed, horns) = (FIRST_FEED + FEED_A_DAY * days, HORNS_A_DAY * days);
        for ((state.Level, state.Rank, state.Trained) = (1, 1, 0); !state.IsAtTop(); state.Level++)
        {
            // Horns are taken only at a cap. If they do not suffice the rank stays, and the next
            // line ends the climb.
            if (state.IsAtCap() && (horns -= Horns(state).Count) >= 0) state.Rank++;
            if (state.IsAtCap() || (feed -= for_a_level * Feed(state).Count) < 0) break;
        }
        // Recalls about as many trainings as these levels took, so tasks that count them fit the
        // level.
        player.Deeds.Recall(Deed.TrainMount, (long)(for_a_level * (state.Level - 1)));
        if (player.IsTownsfolk) return;
        player.TopUp(MoneyType.MountFeed, TRAININGS_IN_HAND * Feed(state).Count);
        player.TopUp(MoneyType.Horn, horns);
    }

    /// <summary>What is left over counts for the next level, except at a cap.</summary>
    static int TrainOnce(Player player)
    {
        var state = player.State<MountState>();
        if (state.IsAtTop()) throw new ResultCodeException(ResultCode.MountMaxLevel);
        if (state.IsAtCap()) throw new ResultCodeException(ResultCode.MountUpgradeNeedAdvance);
        player.Spend(Feed(state), ResultCode.MountTrainResourceNotEnough);
        player.Did(Deed.TrainMount);
        var gain = Draws.One(TrainingRow.All, x => x.Weight).add_progress;
        // At 95 a gain of 10 makes 105: one level up, with 5 kept.
        if ((state.Trained += gain) < A_LEVEL) return gain;
        state.Level++;
        // Asked after the level has gone up, so the new level decides whether the rest is lost at
        // a cap.
        state.Trained = state.IsAtCap() ? 0 : state.Trained - A_LEVEL;
        player.Did(Deed.MountLevel);
        return gain;
    }

    static Thing Feed(MountState state) => Thing.Parse(MountLevelRow.Get(state.Level).cost_thing);

    static Thing Horns(MountState state) => Thing.Parse(MountRankRow.Get(state.Rank).cost_thing);
}
