/*
 * Answers the client's relic requests and ties relics to grants, hero strength and fights.
 * Everything works on the player's RelicState: summons and grants add shards, LevelUp turns them
 * into levels, and Place and TakeOut fill and empty the places. Each of these requests replies
 * with the whole state through Pull, taken after the change. Strengthen counts all restored
 * relics, while Arm brings only the placed ones into a fight with their skills.
 */
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Relics: summoned shard by shard, restored and raised. All that are owned strengthen the hero; the placed ones act in fights.</summary>
static class Relics
{
    /// <summary>
    /// RelicGrowing reads the parts by position, the first for its count of summons and the second
    /// as shards of one relic, so their order matters.
    /// </summary>
    public const string OPENING_GIFT = "1#17#10|18#1#3";
    const int ADVERTS_A_DAY = 2, MANY = 10;

    /// <summary>
    /// Asked for with Period.Today, so that adverts are counted by the day.
    /// </summary>
    sealed class RelicDay : PeriodState
    {
        public int Adverts { get; set; }
    }

    [AtOpening(FunctionType.RELICS)]
    static void Open(Player player) => player.GiveSilently(OPENING_GIFT);

    /// <summary>Never refused: the client's fight power waits for it.</summary>
    [Answers(ServerApi.SERVER_API_RELIC_PULL_INFO)]
    static MsgUserRelic Pull(Player player)
    {
        var relics = player.State<RelicState>();
        // Shards are kept as long but told as int: three billion would be sent as 2147483647.
        return new()
        {
            equipped_relic_id = string.Join('|', relics.Placed.Select(x => Thing.Text(x))),
            relic_level = string.Join('|', relics.Levels.Select(x => $"{Thing.Text(x.Key)}#{Thing.Text(x.Value)}")),
            relic_fragment = string.Join('|', relics.Shards.Select(x => $"{Thing.Text(x.Key)}#{Thing.Text(int.CreateSaturating(x.Value))}")),
            summon_count = relics.Summons,
            pos_unlock_count = relics.OpenPlaces(),
            today_summon_count = player.State<RelicDay>(Period.Today).Adverts,
        };
    }

    /// <summary>The shards come in the reply alone: a grant would make the client pull under the result.</summary>
    [Answers(ServerApi.SERVER_API_RELIC_SUMMON, Needs = FunctionType.RELICS)]
    static MsgUserRelicSummon Summon(Player player, Form form)
    {
        var (relics, terms, count) = (player.State<RelicState>(), RelicSummonRow.Only, form.Int("count"));
        // Comes before the draw, because it also checks that count is 1 or 10.
        Pay(player, count, with_water: form.Bool("cost_holy_water"), by_advert: form.Bool("is_advertise"));
        var drawn = Enumerable.Range(0, count).Select(_ => RelicRow.Draw().relic_id).ToList();
        foreach (var id in drawn) relics.AddShards(id, 1);
        (var gifts, relics.Summons) = int.DivRem(relics.Summons + count, terms.guarantee_count);
        if (gifts > 0) player.Give([Thing.Parse(terms.guarantee_reward).Times(gifts)], ReasonId.RELIC_SUMMON);
        player.Did(Deed.SummonRelic, count);
        return new() { user_info = Pull(player), summon_result = drawn, is_guarantee = gifts > 0 };
    }

    [Answers(ServerApi.SERVER_API_RELIC_LEVEL_UP, Needs = FunctionType.RELICS)]
    static MsgUserRelic LevelUp(Player player, Form form)
    {
        var (relics, relic, may_fill) = (player.State<RelicState>(), RelicRow.Get(form.Int("relic_id")), form.Bool("use_universal_fragment"));
        // Null only at the top level, where there is nothing left to pay for.
        var gap = relics.Gap(relic) ?? throw new ResultCodeException(ResultCode.Reject, "RELIC_AT_TOP");
        // Universal shards only help a relic that is already restored. From level 0 its own shards
        // must cover the whole cost.
        if (gap > 0 && (!may_fill || relics.LevelOf(relic.relic_id) == 0)) throw new ResultCodeException(ResultCode.Reject, "RELIC_FRAGMENT_NOT_ENOUGH");
        // Raise does not look at the gap, so it has to be paid first. At a cost of 20 with 15 own
        // shards, 5 universal ones are spent here, and Raise then uses up the 15.
        if (gap > 0) player.Spend(MoneyType.RelicUniversalFragment, gap);
        relics.Raise(relic);
        player.Did(Deed.Relics);
        return Pull(player);
    }

    /// <summary>What is so already is no fault: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_RELIC_EQUIP, Needs = FunctionType.RELICS)]
    static MsgUserRelic Place(Player player, Form form)
    {
        var relics = player.State<RelicState>();
        // Only open places are accepted. With four relics restored there are two, so pos may be 0
        // or 1.
        var (id, place) = (RelicRow.Get(form.Int("relic_id")).relic_id, form.Int("pos", 0, relics.OpenPlaces() - 1));
        if (relics.LevelOf(id) == 0) throw new ResultCodeException(ResultCode.Reject, "RELIC_NOT_RESTORED");
        // A relic stands in one place at a time, and must be taken out before it can go to
        // another. Whatever was in the chosen place is replaced.
        if (relics.Placed[place] != id && relics.Placed.Contains(id)) throw new ResultCodeException(ResultCode.Reject, "RELIC_PLACED_ALREADY");
        relics.Placed[place] = id;
        return Pull(player);
    }

    [Answers(ServerApi.SERVER_API_RELIC_DEACTIVE, Needs = FunctionType.RELICS)]
    static MsgUserRelic TakeOut(Player player, Form form)
    {
        var placed = player.State<RelicState>().Placed;
        var (id, place) = (RelicRow.Get(form.Int("relic_id")).relic_id, form.Int("pos", 0, placed.Length - 1));
        // The client names the relic as well as the place, so an outdated request cannot empty a
        // place that now holds another one.
        if (placed[place] != id) throw new ResultCodeException(ResultCode.Reject, "RELIC_NOT_THERE");
        placed[place] = 0;
        return Pull(player);
    }

    /// <summary>As others see them: every place, and what the book gives.</summary>
    public static MsgCheckUserRelic ViewOf(Player player)
    {
        var relics = player.State<RelicState>();
        return new()
        {
            equipped_relics_and_level = string.Join('|', relics.Placed.Select((id, place) => $"{Thing.Text(place)}#{Thing.Text(id)}#{Thing.Text(relics.LevelOf(id))}")),
            propertys = relics.DescribeBook(),
            pos_unlock_count = player.Has(FunctionType.RELICS) ? relics.OpenPlaces() : 0,
        };
    }

    [Takes(ThingType.RELIC_FRAGMENT)]
    static void Receive(Player player, int id, long count)
    {
        // Shards of a relic that is not in the table are dropped without an error.
        if (RelicRow.Find(id) != null) player.State<RelicState>().AddShards(id, count);
    }

    [Strengthens(PropertyAddSystem.Relic)]
    static void Strengthen(Player player, Share share)
    {
        if (player.Has(FunctionType.RELICS)) player.State<RelicState>().AddBook(share);
    }

    [Arms]
    static Team Arm(Player player, Team side)
    {
        if (!player.Has(FunctionType.RELICS)) return side;
        var relics = player.State<RelicState>();
        // Empty places hold 0. Whatever finds no row falls out here.
        var placed = relics.Placed.Select(x => RelicRow.Find(x)).OfType<RelicRow>().ToList();
        if (placed.Count == 0) return side;
        side = side with { Relics = new() { equip_relic_ids = string.Join('|', placed.Select(x => Thing.Text(x.relic_id))), game_propertys = relics.DescribeBook() } };
        // Each step takes the side that the step before returned, so the skills of all placed
        // relics add up on one side.
        return placed.Aggregate(side, (armed, relic) => armed.WithRelicSkill(relic.skill, relics.LevelOf(relic.relic_id)));
    }

    /// <summary>
    /// Only restored relics are in Levels, so a least level of 1 counts all that are owned.
    /// </summary>
    [Measures(Deed.Relics)]
    static long OwnedCount(Player player, int least_level) => player.State<RelicState>().Levels.Count(x => x.Value >= least_level);

    static void Pay(Player player, int count, bool with_water, bool by_advert)
    {
        // An advert pays for a single summon and cannot be combined with water. Without either,
        // diamonds are taken.
        if (count is not (1 or MANY) || (by_advert && (count != 1 || with_water))) throw new ResultCodeException(ResultCode.InvalidParam);
        if (with_water) player.Spend(MoneyType.RelicHolyWater, count);
        else if (!by_advert) player.Spend(RelicSummonRow.Only.diamond_cost, count);
        else if (++player.State<RelicDay>(Period.Today).Adverts > ADVERTS_A_DAY) throw new ResultCodeException(ResultCode.AdvertisementInCooldown);
    }
}
