using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using static Balance.Formulas;
using static ServerCommon.GameProperty;

namespace Balance;

/// <summary>The floors of the sky tower with their guardians, and its runes.</summary>
static class SkyTower
{
    const int GuardianRate = 2500, Stomp = 130;

    /// <summary>Of each of the sixteen runes, for every floor: one level on four floors of five, and the best of three on the fifth.</summary>
    const double RuneLevelsAFloor = 1.4 / 16;

    const int AttackRune = 150;

    /// <summary>The share of his attack that an attack rune adds at least.</summary>
    const double RuneWorth = 0.004;

    static readonly (GameProperty Property, string Sign, int Value)[] Runes =
    [
        (SPEED, "speed", 20), (HP, "health", 1300), (ATTACK, "attack", AttackRune), (DEFENSE, "defence", 60),
        (SUCK_BLOOD, "life-steal", 50), (HIT_BACK, "counter", 50), (CONTINUES_HIT, "combo", 50), (DODGE, "dodge", 50), (CRIT, "critical", 50), (STUN, "stun", 50),
        (IGNORE_SUCK_BLOOD, "resist-life-steal", 100), (IGNORE_HIT_BACK, "resist-counter", 100), (IGNORE_CONTINUES_HIT, "resist-combo", 100),
        (IGNORE_DODGE, "resist-dodge", 100), (IGNORE_CRIT, "resist-critical", 100), (IGNORE_STUN, "resist-stun", 100),
    ];

    /// <summary>By floor, the stage whose hero mostly passes it. The last ones are for the fourth month.</summary>
    static readonly (double Floor, double Stage)[] Road = [(1, 15), (140, 144), (200, 232)];

    /// <summary>By floor: the rates of his pieces and runes make the hero that much stronger than his attack says.</summary>
    static readonly (double Floor, double Factor)[] RatesGive = [(1, 1), (40, 1.02), (80, 1.12), (150, 1.22), (200, 1.22)];

    static readonly int[] LevelWeights = [30, 30, 22, 12, 6];

    /// <summary>The six rates in turn, each with the two monsters that are known for it.</summary>
    static readonly (GameProperty Rate, int[] Avatars)[] Guardians =
        [(HIT_BACK, [101, 110]), (DODGE, [102, 113]), (CRIT, [107, 105]), (CONTINUES_HIT, [104, 109]), (SUCK_BLOOD, [106, 108]), (STUN, [112, 111])];

    static readonly int[] Bosses = [103, 204, 201, 202, 203];

    /// <param name="avatars">The lines of cfg_avatar.</param>
    public static IEnumerable<Sheet> Sheets(IEnumerable<string> avatars)
    {
        var floors = new Sheet("cfg_sky_tower", "id,fight_bg,next_id,monster_ids,pass_rewards");
        var guardians = new Sheet("server/tower_guardian", "floor,hp,attack,defense,speed,rate,rate_value,stomp,flat_runes");
        for (var floor = 1; floor <= GameConst.SKY_TOWER_MAX_LEVEL; floor++)
        {
            floors.Add(floor, "", Math.Min(floor + 1, GameConst.SKY_TOWER_MAX_LEVEL), string.Join('|', Avatars(floor)), Prize(floor));
            guardians.Add([floor, .. Attributes(floor).Cast<object>(), (int)Guardian(floor).Rate, GuardianRate, HasBoss(floor) ? Stomp : 0, FlatRunes(floor)]);
        }

        var monsters = new Sheet("cfg_sky_tower_monster", "monster_id,name,monster_avatar,icon");
        var known = Guardians.SelectMany(x => x.Avatars).Concat(Bosses).Select(x => $"{x}").ToList();
        foreach (var cells in avatars.Select(x => x.Split(',')).Where(x => known.Contains(x[0])))
            monsters.Add(cells[0], cells[1], cells[0], "monster-icon/" + cells[2].Split('/')[1]);

        var runes = new Sheet("cfg_sky_tower_runes", "id,property_id,value,icon");
        foreach (var (property, sign, value) in Runes) runes.Add((int)property, (int)property, value, $"rune/{sign}");
        var levels = new Sheet("cfg_sky_tower_runes_weight", "level,icon,weight");
        for (var level = 1; level <= LevelWeights.Length * FlatRunes(GameConst.SKY_TOWER_MAX_LEVEL); level++)
            levels.Add(level, $"rune/frame-{Math.Min(level, LevelWeights.Length)}", LevelWeights.ElementAtOrDefault(level - 1));

        return
        [
            floors, guardians, monsters, runes, levels,
            RankPrizes.Sheet("cfg_sky_tower_rank_reward", ("1#2", 80), ("1#12", 45), ("26#4", 1)),
            RankPrizes.Sheet("DailyRank/cfg_sky_tower_daily_rank_reward", ("1#2", 10), ("1#12", 8)),
        ];
    }

    /// <summary>
    /// Levels for one, where the rune adds a whole amount and no rate. So one found by a strong hero does as much for him as one that he
    /// found in his first week.
    /// </summary>
    static int FlatRunes(int floor) => Math.Max(1, (int)(RuneWorth * ReferenceAttack(StageOf(floor)) / AttackRune));

    /// <summary>He climbs them anew each week, and higher each time: carrots on the way up, coins in the upper half, and on every fifth floor what is rare.</summary>
    static string Prize(int floor)
    {
        var is_high = floor > GameConst.SKY_TOWER_MAX_LEVEL / 2;
        // coins lose their worth while he climbs: what they cost for diamonds says how fast
        if (floor % 5 > 0) return is_high ? $"1#1#{(floor / 10 - 5) * 1000}" : $"1#11#{22 + floor / 10}";
        var rare = floor % 50 == 0 ? $"|1#25#1|26#{1 + floor / 50}#1" : HasBoss(floor) ? "|1#25#1" : floor % 10 == 0 ? "|1#8#1" : "";
        return is_high && rare == "" ? "1#12#12|1#16#1" : "1#12#15" + rare;
    }

    static int StageOf(int floor) => (int)Math.Round(Between(Road, floor));

    static bool HasBoss(int floor) => floor % 25 == 0;

    static (GameProperty Rate, int[] Avatars) Guardian(int floor) => Guardians[(floor - 1) % Guardians.Length];

    static int[] Avatars(int floor) =>
        HasBoss(floor) ? [Bosses[(floor / 25 - 1) % Bosses.Length]]
        : floor % 5 == 0 ? Guardian(floor).Avatars
        : [Guardian(floor).Avatars[(floor - 1) / Guardians.Length % 2]];

    /// <summary>Health, attack, defence and speed of each who stands there.</summary>
    static int[] Attributes(int floor)
    {
        var stage = StageOf(floor);
        var hero = Between(RatesGive, floor) * (ReferenceAttack(stage) + RuneLevelsAFloor * AttackRune * Enumerable.Range(1, floor).Sum(FlatRunes));
        // blows that fell one, and the share of the hero's health that he costs meanwhile; the second of two strikes for twice as long
        var (blows, cost) = HasBoss(floor) ? (7, 0.6) : floor % 5 == 0 ? (2.5, 0.2) : (4.5, 0.52);
        var defence = 0.2 * hero;
        return [Whole(blows * (hero - defence)), Whole(0.17 * hero + Tracks.HarderBlows(stage) * cost * 8.7 * hero / blows), Whole(defence), Whole(0.085 * hero)];
    }
}
