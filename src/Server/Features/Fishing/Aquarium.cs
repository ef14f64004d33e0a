/*
 * Keeps a player's fish, at most one of a kind, and lets him feed them, sell them and enlarge
 * their tank. Requests that depend on the level go through Present, which first settles a growth
 * whose time has come; that ends in AquariumState.Finish. What the tank earns is counted in
 * AquariumEarnings at the current level, so minutes must be banked before the level changes. Casts
 * puts new fish straight into AquariumState, and Strengthen turns all kept fish into properties of
 * the hero.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Fish/cfg_fish_tank_level")]
public sealed class AquariumRow : Row<AquariumRow>
{
    /// <summary>
    /// The wait to reach this row's level from the one below: Enlarge reads the row of the next
    /// level.
    /// </summary>
    [Col(1)] public int upgrade_time { get; set; }
    /// <summary>Places.</summary>
    [Col(2)] public int feed_num { get; set; }
    /// <summary>
    /// The price of reaching this row's level, so the total paid for level 3 is that of rows 2 and
    /// 3.
    /// </summary>
    [Col(3)] public string cost_thing { get; set; } = "";
    /// <summary>A minute.</summary>
    [Col(4)] public string hangup_reward { get; set; } = "";

    /// <summary>For a level above the table's last, that one.</summary>
    public static AquariumRow At(int level) => Find(level) ?? All[^1];
}

public sealed class KeptFish
{
    /// <summary>Of its weight, within the range of its kind.</summary>
    public float Percent { get; set; }
    /// <summary>
    /// Meals this fish has had. Feed passes it over once they reach the feed_num of its kind.
    /// </summary>
    public int Feedings { get; set; }
}

public sealed class AquariumState : TimedGrowth
{
    /// <summary>One of a kind at most.</summary>
    public Dictionary<int, KeptFish> Fish { get; set; } = [];
    public int Level { get; set; } = 1;
    /// <summary>
    /// Meals given to all fish together; selling a fish does not lower it.
    /// </summary>
    public int Feedings { get; set; }
    public int Fed_At { get; set; }

    /// <summary>The client has a timer of its own, and asks.</summary>
    protected override string? Wake => null;

    protected override void Finish(Player owner)
    {
        // Bank pays by the level it finds in the state, so it has to run before the increment, or
        // the minutes already passed would earn at the new level. It reads the state directly, not
        // through Present, which would start settling again in the middle of it.
        AquariumEarnings.Bank(owner);
        Level++;
        owner.Did(Deed.AquariumLevel);
    }

    /// <summary>The aquarium is fetched whenever it opens.</summary>
    protected override void Tell(Player owner) { }
}

/// <summary>The fish that a player keeps. They alone make the hero stronger.</summary>
public static class Aquarium
{
    /// <summary>Of the range of a fish's kind.</summary>
    const float GAIN_OF_A_MEAL = 0.02f;

    public static int Places(Player player) => AquariumRow.At(Present(player).Level).feed_num + Lore.Effect(player, FishTechEffectType.ADD_FISH_TANK_CAPACITY);

    /// <summary>
    /// False while a growth runs and at the table's last level, where Find gives null. The price is
    /// read as a single thing and held against the player's shells.
    /// </summary>
    public static bool CanGrow(Player player) =>
        Present(player) is { IsRunning: false } tank && AquariumRow.Find(tank.Level + 1) is { } next && Thing.Parse(next.cost_thing).Count <= player.Money(MoneyType.FishShell);

    public static MsgUserFishTank Describe(Player player)
    {
        // Present comes first because settling may bank minutes. Otherwise nothing is banked here:
        // the message carries the sums up to Counted_To together with the rate, from which the
        // client counts on.
        var (tank, earnings) = (Present(player), player.State<AquariumEarningsState>());
        return new()
        {
            level = tank.Level,
            upgrade_finish_time = tank.Finish_Time,
            upgrade_ad_time = tank.Last_Advert,
            hangup_reward_time = earnings.Counted_To,
            hangup_give_time = earnings.Claimed_At,
            hangup_reward_list = AquariumEarnings.Listed(earnings),
            hangup_reward_rate = AquariumEarnings.Rate(player),
            feed_num = tank.Feedings,
            feed_time = tank.Fed_At,
            add_capacity = Lore.Effect(player, FishTechEffectType.ADD_FISH_TANK_CAPACITY),
        };
    }

    /// <summary>
    /// The ids are keys of the same dictionary, so the lookup cannot give null here.
    /// </summary>
    public static List<MsgUserFish> DescribeFish(Player player) => [.. player.State<AquariumState>().Fish.Keys.Select(x => DescribeFish(player, x)!)];

    /// <summary>
    /// Null for a kind that is not kept; Casts.KeptLast turns that into its error.
    /// </summary>
    public static MsgUserFish? DescribeFish(Player player, int id) => player.State<AquariumState>().Fish.TryGetValue(id, out var fish)
        ? new() { id = id, percent = fish.Percent, weight = FishRow.Get(id).WeightAt(fish.Percent), feed_num = fish.Feedings } : null;

    /// <summary>At the price of today's lore.</summary>
    public static void Sell(Player player, int id)
    {
        // Remove takes the fish out and hands it over in one step, so a second request for the
        // same id throws and pays nothing.
        if (!player.State<AquariumState>().Fish.Remove(id, out var fish)) throw new ResultCodeException(ResultCode.FishNotExist);
        Angler.PaySale(player, FishRow.Get(id).PriceFor(player, fish.Percent), ReasonId.FISH_SELL_HOOK_FISH);
    }

    [Answers(ServerApi.SERVER_API_FISH_FETCH_TANK_DATA)]
    static MsgUserFishTankResult Fetch(Player player) => new() { fish_tank = Describe(player), fish_list = DescribeFish(player) };

    [Answers(ServerApi.SERVER_API_FISH_SELL, Needs = FunctionType.FISH)]
    static MsgUserFishRecord SellOne(Player player, Form form)
    {
        Sell(player, form.Int("fish_id"));
        return Angler.DescribeSales(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_FEED_FISH, Needs = FunctionType.FISH)]
    static MsgUserFishTankFeedResult Feed(Player player, Form form)
    {
        var (tank, angler, bait) = (Present(player), player.State<AnglerState>(), form.Int("fish_bait_id"));
        // Bread is refused here as well: it never gets an entry in Baits, so its count reads as 0.
        if (angler.Baits.GetValueOrDefault(bait) < 1) throw new ResultCodeException(ResultCode.FishBaitNotEnough);
        // A fish can eat while it has meals left and is below full weight; either limit alone
        // rules it out.
        var hungry = tank.Fish.Where(x => x.Value.Feedings < FishRow.Get(x.Key).feed_num && x.Value.Percent < 1).Select(x => x.Key).ToList();
        if (hungry.Count == 0) throw new ResultCodeException(ResultCode.FishTankReachMaxFeedNum);

        // The choice is remembered because spending the last bait of the chosen kind switches it
        // to bread in Baits.Spend. The client is told only if that happened.
        var (eater, chosen) = (Dice.OneOf(hungry), angler.Bait);
        player.Spend(new Thing(ThingType.FISH_BAIT, bait, 1).ToString());
        if (angler.Bait != chosen) FishingPower.Tell(player);
        (tank.Feedings, tank.Fed_At) = (tank.Feedings + 1, Clock.Now);
        player.Did(Deed.FeedFish);
        return new() { fish_id = eater, msg_fish_eat_bait = Eat(player, eater), msg_tank = Describe(player), msg_fish_bait = Baits.Describe(player, bait) };
    }

    [Answers(ServerApi.SERVER_API_FISH_UPGRADE_TANK, Needs = FunctionType.FISH)]
    static MsgUserFishTank Enlarge(Player player)
    {
        // Settling first means that a growth whose time is over does not block the next one.
        var tank = Present(player);
        if (tank.IsRunning) throw new ResultCodeException(ResultCode.FishTankIsUpgrading);
        // Every refusal made here stands before the payment.
        var next = AquariumRow.Find(tank.Level + 1) ?? throw new ResultCodeException(ResultCode.FishTankReachMaxLevel);
        player.Spend(next.cost_thing);
        tank.Start(player, next.upgrade_time);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_UPGRADE_TANK_ACC_BY_ITEM, Needs = FunctionType.FISH)]
    static MsgUserFishTank HurryByItems(Player player, Form form)
    {
        Present(player).HurryByItems(player, form.Int("count", 0));
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_FISH_UPGRADE_TANK_ACC_BY_AD, Needs = FunctionType.FISH)]
    static MsgUserFishTank HurryByAdvert(Player player, Form form)
    {
        Present(player).HurryByAdvert(player, pays: form.Bool("is_skip"));
        return Describe(player);
    }

    /// <summary>The aquarium grows by lore: who has bought levels gets their price back, and speed-ups for the wait.</summary>
    [Answers(ServerApi.SERVER_API_FISH_GET_TANK_FIX_LEVEL, Needs = FunctionType.FISH)]
    static MsgUserFishTank TakeLevelsBack(Player player)
    {
        var tank = Present(player);
        if (tank.Level <= 1) throw new ResultCodeException(ResultCode.FishTankLevelDonotNeedFix);
        // Range takes a start and a count: level 4 gives 2, 3 and 4, the levels that were paid
        // for. A level without a row adds nothing.
        var prices = Enumerable.Range(2, tank.Level - 1).SelectMany(x => Thing.ParseList(AquariumRow.Find(x)?.cost_thing ?? ""));
        player.Give(Thing.Merge([.. prices, Thing.Of(MoneyType.Accelerated, FishTankConst.SpeedUpsForLevels(tank.Level))]), ReasonId.FISH_TANK_FIX_LEVEL);
        // Banked while the level still stands, since the minutes until now were earned at it.
        // Afterwards level 1 makes a repeated request fail the check above.
        AquariumEarnings.Bank(player);
        tank.Level = 1;
        return Describe(player);
    }

    [Measures(Deed.AquariumLevel)]
    static long Level(Player player, int of) => player.State<AquariumState>().Level;

    [Strengthens(PropertyAddSystem.Fish)]
    static void Strengthen(Player player, Share share)
    {
        // Rounded down for each fish and property before the sum: two fish with 33 at half weight
        // add 16 each, 32 in all, not 33.
        foreach (var (id, fish) in player.State<AquariumState>().Fish)
            foreach (var (property, value) in FishGiftRow.Get(id).Attributes) share.Add(property, (int)MathF.Floor(value * fish.Percent));
    }

    /// <summary>The aquarium as it is now: a level whose time has come is reached.</summary>
    [Helped(GuildAccelerateType.FISH_TANK_UPGRADE)]
    static AquariumState Present(Player player)
    {
        // Settle may call Finish and so raise the level and bank earnings. Read the level after
        // this, not before.
        var tank = player.State<AquariumState>();
        tank.Settle(player);
        return tank;
    }

    /// <summary>
    /// The id must be that of a kept fish, or the indexer throws; Feed draws it from the tank.
    /// </summary>
    static MsgUserFishEatBait Eat(Player player, int id)
    {
        var (row, fish) = (FishRow.Get(id), player.State<AquariumState>().Fish[id]);
        // Taken before the meal, as add_weight is the difference. A meal adds 0.02 up to the cap:
        // 0.97 becomes 0.99, and 0.99 becomes 1.
        var before = row.WeightAt(fish.Percent);
        (fish.Percent, fish.Feedings) = (float.Min(1, fish.Percent + GAIN_OF_A_MEAL), fish.Feedings + 1);
        // A fed fish can beat the record of its kind, but a meal never lowers the record or adds a
        // missing entry.
        if (player.State<AnglerState>().Book.TryGetValue(id, out var entry)) entry.Percent = float.Max(entry.Percent, fish.Percent);
        return new() { msg_fish = DescribeFish(player, id), msg_fish_book = FishBook.Describe(player, id), add_weight = row.WeightAt(fish.Percent) - before };
    }
}
