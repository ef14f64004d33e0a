/*
 * Builds the relic state that a player of a given age would have. Grow writes over levels and
 * shards, works out the summons since the opening level and draws a relic for each. Spend then
 * turns shards into levels, and PlaceTheBest fills the open places. It comes last, because the
 * number of restored relics opens the places and their levels decide the order.
 */
using System.Linq;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The relics of an ordinary player: he summons with all his water and both adverts, and spends every shard.</summary>
static class RelicGrowing
{
    const int OPENING_LEVEL = 28, SUMMONS_A_DAY = 7, WONDER_SHARDS_A_DAY = 5;

    [Grows(FunctionType.RELICS)]
    static void Grow(Player player, Age age)
    {
        var (relics, terms, days) = (player.State<RelicState>(), RelicSummonRow.Only, age.DaysSince(OPENING_LEVEL));
        var gift = Thing.ParseList(Relics.OPENING_GIFT);
        // The gift's first part counts as summons too: with its 10, ten days make 10 + 7 * 10 =
        // 80.
        var summons = (int)(gift[0].Count + SUMMONS_A_DAY * days);
        (relics.Levels, relics.Shards, relics.Summons) = ([], [], summons % terms.guarantee_count);
        relics.AddShards(gift[1].Id, gift[1].Count);
        for (var i = 0; i < summons; i++) relics.AddShards(RelicRow.Draw().relic_id, 1);
        Spend(relics, (long)(WONDER_SHARDS_A_DAY * days) + summons / terms.guarantee_count * Thing.Parse(terms.guarantee_reward).Count);
        PlaceTheBest(relics);
        if (!player.IsTownsfolk) player.Deeds.Recall(Deed.SummonRelic, summons);
    }

    /// <summary>Wonder shards go where the book gains most by each.</summary>
    static void Spend(RelicState relics, long wonder_shards)
    {
        // A gap of 0 means that its own shards suffice. At the top the gap is null, which is not
        // 0, so the loop ends.
        foreach (var relic in RelicRow.All)
            while (relics.Gap(relic) == 0) relics.Raise(relic);
        while (RelicRow.All.Where(x => relics.LevelOf(x.relic_id) > 0 && relics.Gap(x) <= wonder_shards).MaxBy(x => (double)x.attack / relics.Gap(x)) is { } best)
        {
            // Read before Raise, which changes the gap.
            wonder_shards -= relics.Gap(best)!.Value;
            relics.Raise(best);
        }
    }

    static void PlaceTheBest(RelicState relics)
    {
        var best = relics.Levels.OrderByDescending(x => RelicRow.Get(x.Key).quality + x.Value).Take(relics.OpenPlaces()).Select(x => x.Key).ToList();
        for (var place = 0; place < relics.Placed.Length; place++) relics.Placed[place] = best.ElementAtOrDefault(place);
    }
}
