using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Wings: one ladder of ranks and levels for all six pairs. A pair is named by the resistance that it raises.</summary>
static class Wings
{
    const int OPENING_LEVEL = 16, FIRST_FEATHERS = 60, FEATHERS_A_DAY = 200, DUST_A_DAY = 20, DAYS_FOR_A_PAIR = 6;
    const GameProperty SPROUT = GameProperty.IGNORE_SUCK_BLOOD;

    sealed class WingsState
    {
        public int Step { get; set; } = 1;
        public GameProperty Worn { get; set; } = SPROUT;

        /// <summary>Besides the sprout wings.</summary>
        public List<GameProperty> Bought { get; set; } = [];

        public WingsStepRow Row() => WingsStepRow.Find(Step) ?? WingsStepRow.All[^1];

        public List<GameProperty> Owned() => [SPROUT, .. Bought];
    }

    static IEnumerable<GameProperty> ForSale => WingsTypeRow.All.Select(x => x.main_ignore_attribute).Where(x => x != SPROUT);

    /// <summary>Makes all pairs his, and answers the diamonds that he has paid for some.</summary>
    public static long GiveAll(Player player)
    {
        var wings = player.State<WingsState>();
        var owned = wings.Owned().Count;
        wings.Bought = [.. wings.Bought.Union(ForSale)];
        player.Did(Deed.Wings);
        return WingsPriceRow.All.Where(x => x.count < owned).Sum(x => x.diamond_cost);
    }

    [AtOpening(FunctionType.WINGS)]
    static void Open(Player player)
    {
        player.GiveSilently([Thing.Of(MoneyType.Feature, FIRST_FEATHERS)]);
        foreach (var value in new[] { Deed.Wings, Deed.WingsLevel, Deed.WingsRank }) player.Did(value);
    }

    /// <summary>Also while they are closed: nobody asks again when they open.</summary>
    [AtSignIn]
    static void SignIn(Player player, MsgUserGetResult reply) => reply.wings_info = Describe(player);

    [Answers(ServerApi.SERVER_API_WINGS_PULL_DATA)]
    static MsgUserWings Describe(Player player)
    {
        var wings = player.State<WingsState>();
        return new() { stage = wings.Row().stage, level = wings.Row().level, now_equipped = (int)wings.Worn, unlocked_wings = string.Join('#', wings.Owned()) };
    }

    [Answers(ServerApi.SERVER_API_WINGS_LEVEL_UP, Needs = FunctionType.WINGS)]
    static MsgUserWings LevelUp(Player player) => Raise(player, to_next_rank: false);

    [Answers(ServerApi.SERVER_API_WINGS_STAGE_UP, Needs = FunctionType.WINGS)]
    static MsgUserWings RankUp(Player player) => Raise(player, to_next_rank: true);

    /// <summary>A pair that is his already is put on for nothing: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_WINGS_BUY, Needs = FunctionType.WINGS)]
    static MsgUserWings Buy(Player player, Form form)
    {
        var (wings, pair) = (player.State<WingsState>(), Named(form));
        if (!wings.Owned().Contains(pair))
        {
            player.Spend(MoneyType.Diamond, WingsPriceRow.Get(wings.Owned().Count).diamond_cost);
            wings.Bought.Add(pair);
            player.Did(Deed.Wings);
        }
        wings.Worn = pair;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_WINGS_CHANGE, Needs = FunctionType.WINGS)]
    static MsgUserWings Change(Player player, Form form)
    {
        var (wings, pair) = (player.State<WingsState>(), Named(form));
        wings.Worn = wings.Owned().Contains(pair) ? pair : throw new ResultCodeException(ResultCode.Reject, "WINGS_NOT_OWNED");
        return Describe(player);
    }

    [Strengthens(PropertyAddSystem.Wing)]
    static void Strengthen(Player player, Share share)
    {
        if (!player.Has(FunctionType.WINGS)) return;
        var wings = player.State<WingsState>();
        var row = wings.Row();
        share.Add(hp: row.health, attack: row.attack, defense: row.defense);
        foreach (var resistance in GameConst.Ignore_Property_Map) share.Add(resistance, row.overall);
        share.Add(wings.Worn, row.specific);
    }

    [Arms]
    static Team Arm(Player player, Team side) =>
        player.Has(FunctionType.WINGS) ? side.WithHero(hero => hero with { Wings = player.State<WingsState>().Worn }) : side;

    [Shows]
    static void Show(Player player, MsgProvideData view)
    {
        if (!player.Has(FunctionType.WINGS)) return;
        var wings = Describe(player);
        view.wings_data = new() { stage = wings.stage, level = wings.level, now_equipped = wings.now_equipped };
    }

    [Measures(Deed.Wings)]
    static long Pairs(Player player, int of) => player.Has(FunctionType.WINGS) ? player.State<WingsState>().Owned().Count : 0;

    [Measures(Deed.WingsRank)]
    static long Rank(Player player, int of) => player.Has(FunctionType.WINGS) ? player.State<WingsState>().Row().stage : 0;

    /// <summary>The levels that he has reached in this rank and the ones above it.</summary>
    [Measures(Deed.WingsLevel)]
    static long Levels(Player player, int rank)
    {
        var step = player.Has(FunctionType.WINGS) ? player.State<WingsState>().Step : 0;
        return WingsStepRow.All.Count(x => x.stage >= rank && x.id <= step);
    }

    /// <summary>All that he has earned went into them. A player has just found enough for one more step.</summary>
    [Grows(FunctionType.WINGS)]
    static void Grow(Player player, Age age)
    {
        var (wings, days) = (player.State<WingsState>(), age.Care * age.DaysSince(OPENING_LEVEL));
        var (row, feathers, dust) = (WingsStepRow.All[0], FIRST_FEATHERS + FEATHERS_A_DAY * days, DUST_A_DAY * days);
        while (row.Next is { } next && (feathers -= row.cost_feature) >= 0 && (dust -= row.cost_dust) >= 0) row = next;
        wings.Step = row.id;
        wings.Bought = [.. ForSale.OrderBy(_ => Dice.Roll(0, 999)).Take((int)(days / DAYS_FOR_A_PAIR + Dice.Between(0, 1) * double.Min(1, days)))];
        wings.Worn = wings.Owned()[^1];
        if (player.IsTownsfolk) return;
        player.Deeds.Recall(Deed.RaiseWings, row.id - 1);
        player.Deeds.Recall(Deed.RaiseWingsRank, row.stage - 1);
        player.TopUp((MoneyType)row.Price.Id, row.Price.Count);
    }

    /// <summary>
    /// The wrong kind of step costs nothing and tells how things stand. The dialog never asks by itself, so after a lost answer a
    /// refusal would stay until the next sign-in.
    /// </summary>
    static MsgUserWings Raise(Player player, bool to_next_rank)
    {
        var wings = player.State<WingsState>();
        if (wings.Row() is not { Next: { } next } row || row.EndsRank != to_next_rank) return Describe(player);
        player.Spend(row.Price);
        wings.Step = next.id;
        player.Did(Deed.RaiseWings);
        player.Did(Deed.WingsLevel);
        if (!to_next_rank) return Describe(player);
        player.Did(Deed.RaiseWingsRank);
        player.Did(Deed.WingsRank);
        return Describe(player);
    }

    static GameProperty Named(Form form) =>
        (GameProperty)form.Int("wings_type") is var pair && WingsTypeRow.All.Any(x => x.main_ignore_attribute == pair)
            ? pair : throw new ResultCodeException(ResultCode.InvalidParam);
}
