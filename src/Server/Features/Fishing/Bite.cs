/*
 * Decides which fish a cast meets, whether it is landed, and its weight and price. Decide draws a
 * fish by the pool's odds, lures and hook, lets it fight against the rest of the gear, and writes
 * the outcome into the line it is given. Counting and rewards are left to the caller, such as
 * Casts.Finish.
 */
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>What a stop of the needle brings: the one rule for casts by hand, automatic ones, the match and townsfolk.</summary>
public static class Bite
{
    const double SCALE = GameConst.PROPERTY_SCALE, POINT = 0.01;
    const int HOOK_HELPS_FROM = 4;

    /// <summary>For a rod that fishes by itself.</summary>
    public static CursorColorType AnyStop() => Dice.OneOf(FishStopRow.All).id;

    public static CursorColorType StopOf(Form form) => FishStopRow.Get(form.Int("cursor_id")).id;

    /// <summary>Ends the cast of a line that is out. Nothing but the line changes.</summary>
    /// <param name="sure">The fish neither stays away nor escapes.</param>
    /// <param name="rarest">Only the rarest quality comes.</param>
    public static void Decide(Player player, FishingLine line, CursorColorType stop, Forecast weather, bool sure = false, bool rarest = false)
    {
        var (pool, bait, row) = (FishPoolRow.Get(line.Pool), BaitRow.Get(line.Bait), FishStopRow.Get((int)stop));
        // The fish is settled before the fight, so a forced rarest one can still be lost unless
        // the cast is also sure.
        var fish = rarest ? pool.Fish.MaxBy(x => x.quality)! : Draw(player, pool, stop, bait, weather);
        line.Result = sure ? FishResultState.SUCC : Fight(player, fish, row);
        line.State = line.Result == FishResultState.SUCC ? FishHookState.FISH_FINISH : FishHookState.NONE;
        line.Fish = line.Result == FishResultState.NOT_HOOK ? 0 : fish.id;
        // On a failure weight, percent and price keep the values the line came with.
        if (line.Result != FishResultState.SUCC) return;

        var heavier = (row.weight + Gear.Of(player, FishEquipType.ROD).rand_weight_effect + bait.rand_weight_effect) / SCALE;
        // Luck gives 0.2 to 0.6 of the range and the bonuses are added: 0.5 with a bonus of 0.6 is
        // cut to 1.
        line.Percent = (float)double.Min(1, Dice.Between(0.2, 0.6) + heavier);
        (line.Weight, line.Price) = (fish.WeightAt(line.Percent), fish.PriceFor(player, line.Percent));
    }

    static FishRow Draw(Player player, FishPoolRow pool, CursorColorType stop, BaitRow bait, Forecast weather)
    {
        var (odds, hook) = (pool.OddsAfter(stop), Gear.Of(player, FishEquipType.HOOK).rand_weight_effect / SCALE);
        return Draws.One(pool.Fish, fish =>
        {
            // The odds belong to a quality, counted from 1, and its fish share them: 30 among
            // three kinds is 10 each. SCALE keeps fractions alive through the cast to int.
            var share = SCALE * odds[fish.quality - 1] / pool.Fish.Count(x => x.quality == fish.quality);
            // Lures add up, the hook multiplies: bait 0.2 and weather 0.1 give 1.3, and a hook of
            // 0.5 makes that 1.95 from quality 4 on.
            return (int)(share * (1 + Lure(bait.Lures, fish) + Lure(weather.Lures, fish)) * (fish.quality >= HOOK_HELPS_FROM ? 1 + hook : 1));
        });
    }

    static double Lure(Dictionary<int, int> lures, FishRow fish) =>
        (lures.GetValueOrDefault(fish.body) + lures.GetValueOrDefault(fish.food) + lures.GetValueOrDefault(fish.water_temperature)) / SCALE;

    static FishResultState Fight(Player player, FishRow fish, FishStopRow stop)
    {
        var is_red = stop.id == CursorColorType.Red;
        // Only the shortfall counts: sensitivity 30 against an effect of 20 adds 0.1 to the
        // chance, and surplus gear gives no bonus.
        var too_wary = POINT * int.Max(0, fish.sensitivity - Gear.Of(player, FishEquipType.PIAO).effect);
        var too_strong = POINT * int.Max(0, fish.strong - Gear.Of(player, FishEquipType.LINE).effect);
        // A red stop skips this roll altogether; below it halves only the strength shortfall, not
        // the stop's own shake_off.
        if (!is_red && Dice.Chance(stop.not_hook / SCALE + too_wary)) return FishResultState.NOT_HOOK;
        return Dice.Chance(stop.shake_off / SCALE + (is_red ? too_strong / 2 : too_strong)) ? FishResultState.SHAKE_OFF : FishResultState.SUCC;
    }
}
