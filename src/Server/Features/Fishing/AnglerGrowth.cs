using System;
using System.Linq;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>An angler who has cast fifty times a day, always at his newest pool. "Bench days" holds him against one who really fishes.</summary>
static class AnglerGrowth
{
    public const int OPENING_LEVEL = 40, CASTS_A_DAY = 50, STEPS_A_DAY = 4;
    const int SHELLS_AT_FIRST = 1400, IDLE_SHELLS_A_DAY = 1400, PEARLS_AT_FIRST = 60, PEARLS_A_DAY = 180, BAITS_IN_STOCK = 10, UNCLAIMED_SECONDS = 3 * 3600;
    /// <summary>The share of casts that land a fish, and that of stops on each colour or a better one.</summary>
    const double LANDED = 0.8, GREEN = 0.85, BLUE = 0.55, RED = 0.25;
    /// <summary>A place in the aquarium is worth so many other steps to him.</summary>
    const int WORTH_OF_A_PLACE = 8;

    /// <summary>The unit whose step he takes next; null when he knows all.</summary>
    public static LoreUnitRow? NextToLearn(LoreState lore) => LoreUnitRow.All.Where(x => lore.Next(x) != null).MinBy(x => Reluctance(lore.Next(x)!));

    [Grows(FunctionType.FISH, Order = 200)]
    static void Grow(Player player, Age age)
    {
        var (angler, days) = (player.State<AnglerState>(), age.DaysSince(OPENING_LEVEL));
        var pearls = RaiseGear(angler, (int)(PEARLS_AT_FIRST + PEARLS_A_DAY * days));
        FishThePools(player, age);
        var shells = Learn(player.State<LoreState>(), angler.Shells_From_Sales + (long)(SHELLS_AT_FIRST + IDLE_SHELLS_A_DAY * days), days);
        KeepTheBest(player);
        if (player.IsTownsfolk) return;

        player.TopUp(MoneyType.FishPearl, pearls);
        player.TopUp(MoneyType.FishShell, shells);
        angler.Baits = BaitRow.All.Where(x => x.id != Baits.BREAD).ToDictionary(x => x.id, _ => BAITS_IN_STOCK);
        AquariumEarnings.CountFrom(player, Clock.Now - UNCLAIMED_SECONDS);
        player.Deeds.Recall(Deed.Cast, angler.Casts);
        player.Deeds.Recall(Deed.CatchFish, angler.Book.Values.Sum(x => x.Catches));
    }

    static long Reluctance(LoreLevelRow step) => step.Effects.Exists(x => x.Effect.type == FishTechEffectType.ADD_FISH_TANK_CAPACITY) ? step.Shells / WORTH_OF_A_PLACE : step.Shells;

    /// <summary>All pieces alike. Gives the pearls that are left.</summary>
    static int RaiseGear(AnglerState angler, int pearls)
    {
        angler.Gear = Gear.Pieces.ToDictionary(x => x, _ => 1);
        while (Gear.Pieces.Select(x => FishGearRow.Of(x, angler.Gear[x] + 1)).MinBy(x => x?.cost) is { } next && next.cost <= pearls)
            (angler.Gear[next.equip_id], pearls) = (next.level, pearls - next.cost);
        return pearls;
    }

    static void FishThePools(Player player, Age age)
    {
        var angler = player.State<AnglerState>();
        var pools = FishPoolRow.Ordinary.Where(x => LevelOf(x) <= int.Max(age.Level, OPENING_LEVEL)).ToList();
        (angler.Book, angler.Spots, angler.Casts, angler.Shells_From_Sales) = ([], [], 0, 0);
        (angler.Open_Pools, angler.Pool) = (pools.ConvertAll(x => x.id), pools[^1].id);
        foreach (var (index, pool) in pools.Index())
        {
            var days = age.DaysSince(LevelOf(pool)) - (index + 1 < pools.Count ? age.DaysSince(LevelOf(pools[index + 1])) : 0);
            var casts = (int)(CASTS_A_DAY * days);
            angler.Casts += casts;
            Practise(angler.SpotAt(pool.id), pool.id, casts);
            foreach (var fish in pool.Fish) Catch(player, fish, casts * LANDED * ShareOf(pool, fish));
        }
    }

    static int LevelOf(FishPoolRow pool) => pool.Conditions.Find(x => (FishPoolUnlockType)x[0] == FishPoolUnlockType.USER_LEVEL)?[1] ?? OPENING_LEVEL;

    static double ShareOf(FishPoolRow pool, FishRow fish) =>
        pool.quality_blue_list[fish.quality - 1] / (double)pool.quality_blue_list.Sum() / pool.Fish.Count(x => x.quality == fish.quality);

    static void Practise(FishingSpot spot, int pool, int casts)
    {
        spot.Stops = new() { [CursorColorType.Green] = (int)(GREEN * casts), [CursorColorType.Blue] = (int)(BLUE * casts), [CursorColorType.Red] = (int)(RED * casts) };
        while (Pools.Earned(spot, pool) is { } next) spot.Level = next.level;
    }

    /// <summary>The more he has caught of a kind, the nearer its heaviest comes to what a red stop with his rod can bring.</summary>
    static void Catch(Player player, FishRow fish, double expected)
    {
        var (angler, catches) = (player.State<AnglerState>(), (int)(expected + Dice.Between(0, 1)));
        if (catches == 0) return;
        var most = 0.8 + Gear.Of(player, FishEquipType.ROD).rand_weight_effect / (double)GameConst.PROPERTY_SCALE;
        angler.Book[fish.id] = new() { Catches = catches, Percent = (float)double.Min(1, most - 0.3 / Math.Sqrt(catches)), Rewarded = true };
        angler.Shells_From_Sales += catches * fish.shell;
    }

    /// <summary>Gives the shells that are left.</summary>
    static long Learn(LoreState lore, long shells, double days)
    {
        (lore.Steps, lore.Levels, lore.Finish_Time) = ([], [], 0);
        for (var steps = 1; steps <= STEPS_A_DAY * days && NextToLearn(lore) is { } unit && lore.Next(unit) is { } step && step.Shells <= shells; steps++)
        {
            shells -= step.Shells;
            lore.Learn(unit);
        }
        return shells;
    }

    static void KeepTheBest(Player player) => player.State<AquariumState>().Fish = player.State<AnglerState>().Book
        .OrderByDescending(x => FishGiftRow.Get(x.Key).Attributes[GameProperty.ATTACK] * x.Value.Percent).Take(Aquarium.Places(player))
        .ToDictionary(x => x.Key, x => new KeptFish { Percent = x.Value.Percent });
}
