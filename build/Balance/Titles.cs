using System;
using System.Collections.Generic;
using System.Linq;
using Vantrel;
using static Balance.Formulas;

namespace Balance;

/// <summary>Titles, and what leads to each: four fifths of what a player has done when he reaches the limit of the title before.</summary>
static class Titles
{
    const double ShareOfWornAttributes = 0.03, Slots = 10;
    const int FirstLimit = 3, FirstSales = 10, Attributes = 17;

    /// <summary>The last title is for good, and gives what fits the hero of the third month.</summary>
    const int LAST_MEASURE = 200;

    /// <summary>The titles that are earned, from id 2 on. The first of them asks for sales in place of a chest level.</summary>
    static readonly (string Picture, int Limit, int Chests, int Stage, int Chest)[] Ladder =
    [
        ("02-sprout", 10, 30, 103, 0),
        ("03-clover", 18, 300, 202, 3),
        ("04-daisy", 25, 1100, 301, 5),
        ("05-wood-badge", 33, 2300, 308, 6),
        ("06-copper-leaf", 42, 4200, 406, 8),
        ("07-steel-shield", 52, 7000, 505, 10),
        ("08-oak-wreath", 65, 11000, 604, 12),
        ("09-crossed-blades", 80, 17000, 704, 14),
        ("10-gold-star", 100, 25000, 805, 18),
        ("11-winged-shield", 125, 37000, 908, 21),
        ("12-crowned-wings", 155, 55000, 1104, 24),
        ("13-winged-sun", HeroLevels, 85000, 1304, 27),
    ];

    /// <summary>The chest's level that goes with a hero level.</summary>
    static readonly (double Level, double Chest)[] Journey = [(1, 1), (9, 6), (24, 8), (41, 12), (62, 17), (131, 28), (200, 36)];

    public static IEnumerable<Sheet> Sheets()
    {
        var conditions = new Sheet("cfg_condition_check", "id,check_type,param,description");
        var titles = new Sheet("cfg_title", "id,name,icon_name,quality,condition,get_reward,user_level,equip_sell_factor,navigation,speed,attack,defense,hp,"
            + "special_effect,suck_blood,hit_back,double_hit,dodge,crit,stun,ignore_suck_blood,ignore_hit_back,ignore_double_hit,ignore_dodge,ignore_crit,ignore_stun");
        titles.Add([1, "TITLE_1", "title/01-seed", 1, "", "", FirstLimit, 0, "", .. Enumerable.Repeat<object>(0, Attributes)]);
        foreach (var (i, title) in Ladder.Index())
        {
            var id = i + 2;
            Condition(1, CheckConditionType.Condition_Title_Open_Chest_Time, title.Chests);
            Condition(2, CheckConditionType.Condition_Adventure_Pass, title.Stage);
            if (i == 0) Condition(3, CheckConditionType.Condition_Sell_Equipment, FirstSales);
            else Condition(3, CheckConditionType.Condition_Upgrade_Box, title.Chest);

            var (diamonds, chests) = (20 + 5 * i, 50 + 20 * i);
            var (third, links) = i == 0 ? ("26#2#1", "3#4#3") : ($"1#4#{(i <= 3 ? 2 : 1)}", "3#4#13");
            titles.Add([id, $"TITLE_{id}", "title/" + title.Picture, 1 + i / 2, $"{id}1|{id}2|{id}3", $"1#2#{diamonds}|1#3#{chests}|{third}",
                title.Limit, 5 * i, links, .. AttributesAt(Math.Min(title.Limit, LAST_MEASURE))]);

            void Condition(int place, CheckConditionType type, int goal) => conditions.Add($"{id}{place}", (int)type, goal, type);
        }
        return [conditions, titles];
    }

    static object[] AttributesAt(int limit)
    {
        var quality = Math.Min(Qualities, (int)Between([.. Journey], limit) + 3);
        var worn = Piece(limit, quality).Select(x => Whole(ShareOfWornAttributes * Slots * x)).ToArray();
        // a sixth of the pieces carries each special attribute
        int special = quality < 5 ? 0 : Whole(ShareOfWornAttributes * Slots / 6 * Special(quality)), resistance = quality < 12 ? 0 : special;
        return [worn[0], worn[2], worn[3], worn[1], 0, .. Enumerable.Repeat<object>(special, 6), .. Enumerable.Repeat<object>(resistance, 6)];
    }
}
