/*
 * Runs the life of a partner: he joins, gains stars for footprints and shares one level with all
 * the others. Rewards arrive through TakePartner and TakeFootprints, while the client's requests
 * spend what has gathered. Joining by request and joining by reward both end in Join, and joining
 * by request is paid for like a star, through PayNextStar. Stars of NOT_JOINED mark someone who
 * has at most left footprints, so code that needs a real partner goes through Joined first.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static Server.PartnerState;

namespace Server;

/// <summary>Partners join, get stars for footprints and levels for carrots.</summary>
static class Partners
{
    public const int SKYLARK = 6;

    /// <summary>Skylark, her first star, ten calls and three levels. She is not placed: the lesson does that.</summary>
    [AtOpening(FunctionType.PARTNER)]
    static void Welcome(Player player) => player.GiveSilently(
    [
        new(ThingType.PARTNER, SKYLARK, 1), new(ThingType.PARTNER_FRAGMENT, SKYLARK, 10),
        Thing.Of(MoneyType.NormalPartnerContract, 10), Thing.Of(MoneyType.PartnerExp, 120),
    ]);

    /// <summary>Never refuses: the fight power waits for it.</summary>
    [Answers(ServerApi.SERVER_API_PARTNER_GET_LIST)]
    static MsgPartnerResult List(Player player)
    {
        var state = player.State<PartnerState>();
        // Meet creates an entry for whatever id it is asked about, so Known can hold partners with
        // neither stars nor footprints. Those are left out of the list.
        return new()
        {
            info = new() { level = state.Level },
            partner_list = [.. state.Known.Where(x => x.Value is not { Stars: NOT_JOINED, Footprints: 0 }).Select(x => Describe(x.Key, x.Value))],
            partner_battle_pos = PartnerPlaces.Describe(player),
        };
    }

    [Answers(ServerApi.SERVER_API_PARTNER_UP_LEVEL, Needs = FunctionType.PARTNER)]
    static MsgPartnerInfo Feed(Player player)
    {
        var state = player.State<PartnerState>();
        // A level without a row is beyond the top. This is tested before spending, so nothing is
        // paid there.
        if (PartnerLevelRow.Find(state.Level + 1) == null) throw new ResultCodeException(ResultCode.PartnerReachMaxLevel);
        // The price stands on the row of the level being left: going from 4 to 5 pays row 4. It
        // must therefore be read before the level goes up.
        player.Spend(PartnerLevelRow.Get(state.Level).cost_thing, poor: ResultCode.PartnerExpNotEnough);
        state.Level++;
        player.Did(Deed.PartnerLevel);
        return new() { level = state.Level };
    }

    [Answers(ServerApi.SERVER_API_PARTNER_COMBINE, Needs = FunctionType.PARTNER)]
    static MsgPartner Combine(Player player, Form form)
    {
        var row = PartnerRow.Get(form.Int("partner_id"));
        var partner = player.State<PartnerState>().Meet(row.part_id);
        if (partner.Stars != NOT_JOINED) throw new ResultCodeException(ResultCode.PartnerExist);
        // Stars are still -1 here, so the next star is 0 and the price is that of joining. Join
        // sets the stars to 0 and must come afterwards, or the price of star 1 would be charged.
        PayNextStar(row, partner);
        Join(player, row.part_id, partner);
        return Describe(row.part_id, partner);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_UP_STAR, Needs = FunctionType.PARTNER)]
    static MsgPartner RaiseStar(Player player, Form form)
    {
        var row = Joined(player, form.Int("partner_id"));
        // The entry must exist, since Joined has thrown for anyone without stars.
        var partner = player.State<PartnerState>().Known[row.part_id];
        PayNextStar(row, partner);
        partner.Stars++;
        player.Did(Deed.RaisePartnerStar);
        return Describe(row.part_id, partner);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT, Needs = FunctionType.PARTNER)]
    static MsgPartnerResult Recycle(Player player, Form form)
    {
        var carrots = 0L;
        foreach (var row in form.Ids("id_list").Select(PartnerRow.Get))
        {
            if (!player.State<PartnerState>().Known.TryGetValue(row.part_id, out var partner)) continue;
            // Widened to long before multiplying, so a large stock cannot overflow: 12 footprints
            // at 5 carrots make 60.
            carrots += (long)partner.Footprints * PartnerRecycleRow.Get(row.quality).exp;
            // Emptied inside the loop, so an id that is listed twice pays only once.
            partner.Footprints = 0;
        }
        if (carrots > 0) player.Give([Thing.Of(MoneyType.PartnerExp, carrots)], ReasonId.PARTNER_RECYCLE);
        return List(player);
    }

    [Answers(ServerApi.SERVER_API_TEST_ADD_PARTNER, Needs = FunctionType.PARTNER)]
    static MsgPartnerResult TestAdd(Player player, Form form)
    {
        // Read at each call, so the setting decides at that moment whether the command works.
        if (!Running.Now.Server.Settings.Now.dev) throw new ResultCodeException(ResultCode.Reject);
        player.Give([new Thing(ThingType.PARTNER, PartnerRow.Get(form.Int("partner_id")).part_id, form.Int("count", 1, 100))], ReasonId.TEST);
        return List(player);
    }

    /// <summary>Who comes a second time leaves footprints.</summary>
    [Takes(ThingType.PARTNER)]
    static void TakePartner(Player player, int id, long count)
    {
        if (count < 1 || Find(id) is not { } row) return;
        var partner = player.State<PartnerState>().Meet(id);
        // The first copy is used up by joining, the rest are doubles. Three copies of a newcomer
        // make him join and leave two doubles, at 30 footprints each 60 in all; one who had
        // already joined would get 90. A single copy of a newcomer leaves 0, which TakeFootprints
        // ignores.
        var doubles = partner.Stars == NOT_JOINED ? count - 1 : count;
        if (doubles < count) Join(player, id, partner);
        TakeFootprints(player, id, doubles * PartnerSplitRow.Get(row.quality).fragment);
    }

    [Takes(ThingType.PARTNER_FRAGMENT)]
    static void TakeFootprints(Player player, int id, long count)
    {
        if (count < 1 || Find(id) is not { } row) return;
        var partner = player.State<PartnerState>().Meet(id);
        var before = partner.Footprints;
        // Added as long and capped at the largest int, so a huge reward cannot turn the stock
        // negative.
        partner.Footprints = int.CreateSaturating(before + count);
        if (!player.Has(FunctionType.PARTNER)) return; // the tip would light the badge of a locked tile
        // The tip goes out only when this gift crosses the price. At a price of 10, going from 8
        // to 12 tells the player, going from 10 to 14 does not. Beyond the top star there is no
        // price and no tip.
        if (PartnerStarRow.PriceOf(row.quality, partner.Stars + 1) is not { } price || before >= price || partner.Footprints < price) return;
        player.Push(ProcDefination.PartnerTips, new MsgPartnerTips { tips_type = partner.Stars == NOT_JOINED ? PartnerTipsType.COMBINE : PartnerTipsType.UP_STAR });
    }

    [Measures(Deed.PartnerLevel)]
    static long Level(Player player, int of) => player.State<PartnerState>().Level;

    /// <summary>Of this quality or a better one.</summary>
    [Measures(Deed.Partners)]
    static long Count(Player player, int of) => player.State<PartnerState>().Joined().Count(x => x.Row.quality >= of);

    /// <summary>A partner that a client names, if he has joined.</summary>
    public static PartnerRow Joined(Player player, int id)
    {
        var row = PartnerRow.Get(id);
        return player.State<PartnerState>().StarsOf(id) != NOT_JOINED ? row : throw new ResultCodeException(ResultCode.PartnerNotCombine);
    }

    /// <summary>Only the list that the push asks for rebuilds the client's book bonus.</summary>
    static void Join(Player player, int id, Partner partner)
    {
        // Set first, because the count behind the deed below looks only at partners who have
        // stars.
        partner.Stars = 0;
        player.Did(Deed.Partners);
        player.Push(ProcDefination.PartnerNew, new MsgPartnerNew { have_new = true, partner_id = id });
    }

    static void PayNextStar(PartnerRow row, Partner partner)
    {
        // Both checks come before the deduction, so a refusal costs nothing. The caller raises the
        // star itself.
        var price = PartnerStarRow.PriceOf(row.quality, partner.Stars + 1) ?? throw new ResultCodeException(ResultCode.PartnerReachMaxStar);
        if (partner.Footprints < price) throw new ResultCodeException(ResultCode.PartnerFragmentNotEnough);
        partner.Footprints -= price;
    }

    /// <summary>A wrong id in a reward must not refuse the rest of it, or the sign-in that hands it over.</summary>
    static PartnerRow? Find(int id)
    {
        var row = PartnerRow.Find(id);
        if (row == null) Running.Now.Server.LogOnce($"A reward names partner {id}, who has no row.");
        return row;
    }

    static MsgPartner Describe(int id, Partner partner) => new() { partner_id = id, star_level = partner.Stars, fragment = partner.Footprints };
}
