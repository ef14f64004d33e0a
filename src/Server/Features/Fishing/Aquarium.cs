using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

[Table("Fish/cfg_fish_tank_level")]
sealed class AquariumRow : Row<AquariumRow>
{
    /// <summary>Places.</summary>
    [Col(2)] public int feed_num { get; set; }
}

sealed class KeptFish
{
    /// <summary>Of its weight, within the range of its kind.</summary>
    public float Percent { get; set; }
    public int Feedings { get; set; }
}

sealed class AquariumState
{
    /// <summary>One of a kind at most.</summary>
    public Dictionary<int, KeptFish> Fish { get; set; } = [];
}

// AWAITS(aquarium): levels, earnings, feeding and its paths
/// <summary>The fish that a player keeps. They alone make the hero stronger.</summary>
static class Aquarium
{
    public static int Places(Player player) => AquariumRow.Get(1).feed_num + Lore.Effect(player, FishTechEffectType.ADD_FISH_TANK_CAPACITY);

    public static bool CanGrow(Player player) => false;

    public static MsgUserFishTank Describe(Player player) => new() { level = 1, add_capacity = Lore.Effect(player, FishTechEffectType.ADD_FISH_TANK_CAPACITY) };

    public static List<MsgUserFish> DescribeFish(Player player) => [.. player.State<AquariumState>().Fish.Keys.Select(x => DescribeFish(player, x)!)];

    public static MsgUserFish? DescribeFish(Player player, int id) => player.State<AquariumState>().Fish.TryGetValue(id, out var fish)
        ? new() { id = id, percent = fish.Percent, weight = FishRow.Get(id).WeightAt(fish.Percent), feed_num = fish.Feedings } : null;

    /// <summary>At the price of today's lore.</summary>
    public static void Sell(Player player, int id)
    {
        if (!player.State<AquariumState>().Fish.Remove(id, out var fish)) throw new ResultCodeException(ResultCode.FishNotExist);
        Angler.PaySale(player, FishRow.Get(id).PriceFor(player, fish.Percent), ReasonId.FISH_SELL_HOOK_FISH);
    }

    [Strengthens(PropertyAddSystem.Fish)]
    static void Strengthen(Player player, Share share)
    {
        foreach (var (id, fish) in player.State<AquariumState>().Fish)
            foreach (var (property, value) in FishGiftRow.Get(id).Attributes) share.Add(property, (int)MathF.Floor(value * fish.Percent));
    }
}
