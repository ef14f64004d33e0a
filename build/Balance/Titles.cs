using System;
using System.Collections.Generic;
using System.Linq;
using Vantrel;
using static Balance.Formulas;

namespace Balance;

/// <summary>Titles, and conditions that a player meets on his way to the level where each title is needed.</summary>
static class Titles
{
    const double ShareOfWornAttributes = 0.03, Slots = 10;

    static readonly int[] LevelLimits = [10, 18, 25, 33, 42, 52, 65, 80, 100, 125, 155, 200];

    static readonly string[] Pictures =
    [
        "01-seed", "02-sprout", "03-clover", "04-daisy", "05-wood-badge", "06-copper-leaf", "07-steel-shield", "08-oak-wreath", "09-crossed-blades", "10-gold-star",
        "11-winged-shield", "13-winged-sun",
    ];

    /// <summary>What a player has behind him at a hero level: chests opened, stages passed, the chest's level.</summary>
    static readonly (double Level, double Chests, double Stages, double Chest)[] Journey =
        [(1, 0, 0, 1), (9, 250, 17, 6), (24, 2200, 38, 8), (41, 8200, 65, 12), (62, 19500, 87, 17), (131, 83000, 158, 36), (200, 240000, 200, 36)];

    public static IEnumerable<Sheet> Sheets()
    {
        var conditions = new Sheet("cfg_condition_check", "id,check_type,param,description");
        var titles = new Sheet("cfg_title", "id,name,icon_name,quality,condition,get_reward,user_level,equip_sell_factor,navigation,speed,attack,defense,hp,"
            + "special_effect,suck_blood,hit_back,double_hit,dodge,crit,stun,ignore_suck_blood,ignore_hit_back,ignore_double_hit,ignore_dodge,ignore_crit,ignore_stun");
        for (var i = 0; i < LevelLimits.Length; i++)
        {
            var (id, limit) = (i + 1, LevelLimits[i]);
            Condition(1, CheckConditionType.Condition_Title_Open_Chest_Time, Round(0.7 * Reached(limit, x => x.Chests)));
            Condition(2, CheckConditionType.Condition_Adventure_Pass, Balance.Sheets.Id((int)(0.8 * Reached(limit, x => x.Stages))));
            if (id % 2 == 1) Condition(3, CheckConditionType.Condition_Upgrade_Box, (int)(0.85 * Reached(limit, x => x.Chest)));
            else Condition(3, CheckConditionType.Condition_Sell_Equipment, Round(0.5 * Reached(limit, x => x.Chests)));

            var prize = 50 + (int)(45 * i / 11.0) * 10;
            var quality = Math.Min(Qualities, (int)Reached(limit, x => x.Chest) + 3);
            var worn = Piece(limit, quality).Select(x => Whole(ShareOfWornAttributes * Slots * x)).ToArray();
            // a sixth of the pieces carries each special attribute
            int special = quality < 5 ? 0 : Whole(ShareOfWornAttributes * Slots / 6 * Special(quality)), resistance = quality < 12 ? 0 : special;
            titles.Add([id, $"TITLE_{id}", "title/" + Pictures[i], 1 + i / 2, $"{id}1|{id}2|{id}3", $"1#2#{prize}|1#3#{prize}|1#4#{2 + i}", limit, 5 * i,
                id % 2 == 1 ? "3#4#13" : "3#4#8", worn[0], worn[2], worn[3], worn[1], 0,
                .. Enumerable.Repeat<object>(special, 6), .. Enumerable.Repeat<object>(resistance, 6)]);

            void Condition(int place, CheckConditionType type, int goal) => conditions.Add($"{id}{place}", (int)type, goal, type);
        }
        return [conditions, titles];
    }

    static double Reached(int level, Func<(double Level, double Chests, double Stages, double Chest), double> what) =>
        Between([.. Journey.Select(x => (x.Level, what(x)))], level);

    /// <summary>Two digits and zeros: goals that one remembers.</summary>
    static int Round(double amount)
    {
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(amount)) - 1));
        return (int)(Math.Floor(amount / unit) * unit);
    }
}
