/*
 * Maps the partner tables to typed rows: the partners and their skills, what levels and stars cost
 * and give, and what places, recycling and doubles are worth. Code elsewhere reaches the rows
 * through All, Find and Get of the shared base. Skill levels and star prices are also indexed on
 * first use, because they are looked up by something other than the row's own key.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

[Table("partner/cfg_partner")]
public sealed class PartnerRow : Row<PartnerRow>
{
    const int FRONT_ROW = -1;

    [Col(0)] public int part_id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int adventure_score_min { get; set; }
    [Col(3)] public int adventure_score_max { get; set; }
    /// <summary>His row of cfg_avatar.</summary>
    [Col(5)] public int model_prefab { get; set; }
    /// <summary>
    /// Selects the star prices, the carrots for a recycled footprint and the footprints for a
    /// double.
    /// </summary>
    [Col(6)] public int quality { get; set; }
    [Col(7)] public int battle_pos { get; set; }
    [Col(8)] public string skill_list { get; set; } = "";
    /// <summary>
    /// This and the other picture_add values are the book bonus at a rate of 100;
    /// PartnerBookRateRow scales them by the partner's stars.
    /// </summary>
    [Col(9)] public int picture_add_atk { get; set; }
    [Col(10)] public int picture_add_def { get; set; }
    [Col(11)] public int picture_add_hp { get; set; }
    [Col(12)] public int picture_add_speed { get; set; }
    [Col(13)] public int picture_add_atk_percent { get; set; }
    [Col(14)] public int picture_add_def_percent { get; set; }
    [Col(15)] public int picture_add_hp_percent { get; set; }

    public bool IsInFront => battle_pos == FRONT_ROW;

    /// <summary>
    /// Split on first use and then kept. The order of the list has to survive, since the first
    /// skill is the one he fights with, and a part that is not a whole number throws.
    /// </summary>
    int[] Skills => field ??= [.. skill_list.Split('#').Select(x => int.Parse(x, CultureInfo.InvariantCulture))];

    /// <summary>The levels that his skills have at so many stars. The first is the skill that he fights with.</summary>
    public IEnumerable<PartnerSkillLevelRow> SkillsAt(int stars) => Skills.Select(x => PartnerSkillLevelRow.At(x, stars)).OfType<PartnerSkillLevelRow>();
}

[Table("partner/cfg_partner_skill_level")]
public sealed class PartnerSkillLevelRow : Row<PartnerSkillLevelRow>
{
    /// <summary>
    /// Sorted before grouping, because a lookup keeps the order within each group and At walks the
    /// levels upwards. At stops at the first level that needs too many stars, so need_star must not
    /// fall as the level rises. With needs of 0, 2 and 5, a partner with 3 stars gets the second
    /// level. A skill without rows yields an empty group, hence null.
    /// </summary>
    static readonly Lazy<ILookup<int, PartnerSkillLevelRow>> _by_skill = new(() => All.OrderBy(x => x.level).ToLookup(x => x.skill_id));

    [Col(0)] public int id { get; set; }
    [Col(1)] public int skill_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int need_star { get; set; }
    /// <summary>The numbers of its description, joined by "#".</summary>
    [Col(4)] public string skill_desc_param1 { get; set; } = "";

    /// <summary>Null while the skill is locked.</summary>
    public static PartnerSkillLevelRow? At(int skill_id, int stars) => _by_skill.Value[skill_id].TakeWhile(x => x.need_star <= stars).LastOrDefault();
}

/// <summary>Four times what a level of a helper's passive skill gives to the hero.</summary>
[Table("cfg_fight_passive_skill")]
sealed class PassiveSkillRow : Row<PassiveSkillRow>
{
    [Col(1, 4)] public Dictionary<GameProperty, int> Percents { get; set; } = [];
    [Col(5, 16)] public Dictionary<GameProperty, int> Values { get; set; } = [];
}

[Table("partner/cfg_partner_level")]
sealed class PartnerLevelRow : Row<PartnerLevelRow>
{
    /// <summary>Of leaving this level.</summary>
    [Col(1)] public string cost_thing { get; set; } = "";
    /// <summary>
    /// The bonus of the level as a whole, not a step to be summed: Strengthen reads only the row of
    /// the current level.
    /// </summary>
    [Col(2)] public int attack_percent { get; set; }
    [Col(3)] public int defense_percent { get; set; }
    [Col(4)] public int hp_percent { get; set; }
}

[Table("partner/cfg_partner_star")]
public sealed class PartnerStarRow : Row<PartnerStarRow>
{
    /// <summary>
    /// Building this throws if two rows share a quality and a star, so the pair must be unique in
    /// the table.
    /// </summary>
    static readonly Lazy<Dictionary<(int, int), int>> _prices = new(() => All.ToDictionary(x => (x.quality, x.star), x => x.fragment));

    [Col(1)] public int quality { get; set; }
    [Col(2)] public int star { get; set; }
    /// <summary>
    /// The price of this one step. PayNextStar charges it alone, without the stars below it.
    /// </summary>
    [Col(3)] public int fragment { get; set; }

    /// <summary>Footprints for this star; star 0 is joining. Null beyond the top.</summary>
    public static int? PriceOf(int quality, int star) => _prices.Value.TryGetValue((quality, star), out var price) ? price : null;

    /// <summary>
    /// Throws for a quality that has no rows, because Max has nothing to choose from.
    /// </summary>
    public static int TopOf(int quality) => All.Where(x => x.quality == quality).Max(x => x.star);
}

[Table("partner/cfg_partner_star_picture_rate")]
sealed class PartnerBookRateRow : Row<PartnerBookRateRow>
{
    /// <summary>
    /// A percentage, found by the number of stars. AddBook takes 100 where there is no row.
    /// </summary>
    [Col(1)] public int rate { get; set; }
}

[Table("partner/cfg_partner_slave_pos")]
sealed class PartnerPlaceRow : Row<PartnerPlaceRow>
{
    /// <summary>
    /// The level of the player, not of the partners. Rows are found by place, counted from 0.
    /// </summary>
    [Col(1)] public int user_level { get; set; }
}

[Table("partner/cfg_partner_fragment_recycle")]
sealed class PartnerRecycleRow : Row<PartnerRecycleRow>
{
    /// <summary>
    /// Carrots for one footprint of a partner of this quality.
    /// </summary>
    [Col(1)] public int exp { get; set; }
}

[Table("partner/cfg_partner_split")]
sealed class PartnerSplitRow : Row<PartnerSplitRow>
{
    /// <summary>
    /// Footprints for each double of a partner of this quality.
    /// </summary>
    [Col(1)] public int fragment { get; set; }
}
