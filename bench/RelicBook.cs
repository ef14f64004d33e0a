/*
 * Measures relics in three places: a poll of badges and power, the power sum with 24 relics
 * against none, and a server fight with and without them. The client measurements open the hero
 * page first and then set the relics through Own.
 */
using System;
using System.Linq;
using Server.Fights;
using ServerCommon;

namespace Bench;

/// <summary>What relics add to the hero's sum, to the badges' poll and to a fight.</summary>
static class RelicBook
{
    [Measured("relics: both badges and the hero's fight power, all 24 owned", Bytes = 0)]
    static Action Ask()
    {
        HeroPage.Frame();
        Own(24);
        return () =>
        {
            // The single | asks both badges even when the first is lit; || would skip the second.
            _ = RelicManager.Instance.SummonRedDot() | RelicManager.Instance.BookToggleRedDot();
            FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!);
        };
    }

    [Measured("relics: the hero's totals with 24, against none", Most = 2)]
    static Func<double> Totals() => () =>
    {
        HeroPage.Frame();
        // The fifth of nine sorted ratios is the median, so a few disturbed rounds do not shift
        // it.
        return Enumerable.Range(0, 9).Select(_ => Time(24) / Time(0)).Order().ElementAt(4);

        static double Time(int relics)
        {
            // Stands before the clock starts, so unpacking is not timed. The ratio relies on each
            // call replacing the relics of the one before.
            Own(relics);
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            for (var i = 0; i < 20_000; i++) FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!);
            return System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    };

    [Measured("server: a fight with four relics and her skill on both sides, against none", Ratio = 2)]
    static (Action, Action) Fight()
    {
        var plain = Teams.Hero(10_000);
        var (one, other) = (Teams.Charmed(plain, 1, [15, 14, 19, 10]), Teams.Charmed(plain, 4, [1, 24, 13, 5]));
        // Both fights use seed 1, so they start from the same dice.
        return (() => Battle.Fight(ModuleType.ARENA, one, [other], 1), () => Battle.Fight(ModuleType.ARENA, plain, [plain], 1));
    }

    static void Own(int count)
    {
        // For a count of 2 this gives "1#5|2#5", which serves for levels and fragments alike.
        var pairs = string.Join('|', Enumerable.Range(1, count).Select(id => $"{id}#5"));
        RelicManager.Instance.Unpack(new() { relic_level = pairs, relic_fragment = pairs });
    }
}
