using System;
using System.Collections.Generic;
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>Grandfather Tock's levels and what they drop. A stronger hero gets further, so no level is made for anybody.</summary>
static class StarRift
{
    const int Levels = 30, Tock = 205, Rates = 14;

    /// <summary>His attack as a share of his health, by level. Later heroes have more that keeps them alive, and all are to fall near round 12.</summary>
    static readonly (double Level, double Share)[] Bite = [(1, 0.5), (6, 0.53), (9, 0.6), (12, 0.7), (18, 0.92), (30, 0.95)];

    public static IEnumerable<Sheet> Sheets()
    {
        var boss = new Sheet("cfg_space_rift_boss", "level,avatar_id,hp,attack,defense,speed,crit,dodge,continues_hit,hit_back,stun,suck_blood,"
            + "ignore_crit,ignore_dodge,ignore_continues_hit,ignore_hit_back,ignore_stun,ignore_suck_blood,despotic,ignore_despotic");
        var drops = new Sheet("server/rift_drop", "level,reward");
        for (var level = 1; level <= Levels; level++)
        {
            var health = 8000 * Math.Pow(1.25, level - 1);
            boss.Add([level, Tock, Whole(health), Whole(health * Between(Bite, level)), Whole(health / 25), Whole(health / 30), .. Enumerable.Repeat<object>(0, Rates)]);
            drops.Add(level, Drop(level));
        }
        var preview = new Sheet("cfg_space_rift_display_reward", "id,reward");
        preview.Add(0, string.Join('|', Enumerable.Range(1, Levels).Select(Drop).Distinct()));

        return
        [
            boss, drops, preview,
            RankPrizes.Sheet("cfg_space_rift_reward", ("1#2", 80), ("1#17", 4), ("9#4", 1)),
            RankPrizes.Sheet("DailyRank/cfg_space_rift_daily_rank_reward", ("1#2", 10), ("1#25", 0.3)),
        ];
    }

    /// <summary>One item: the replay shows the nth of them when he leaves his nth level.</summary>
    static string Drop(int level) => level switch { 3 => "9#1#1", 5 => "1#24#1", 12 => "9#3#1", 25 => "1#16#1", <= 10 => "1#11#10", _ => "1#3#2" };
}
