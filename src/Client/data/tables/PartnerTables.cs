/*
 * Loads the tables that describe partners: who they are, what part of the hero's attributes each
 * one receives, and which skill levels their stars open. Fighting values are not stored:
 * PartnerConfig takes a share from PartnerInheritAttributeConfig and multiplies it with what the
 * user's Property_Manager reports at that moment. Skill ids are split out of a row's text while it
 * loads, whereas skill levels are grouped only once their whole table is there. The book's list of
 * missing partners also draws on PartnerManager and on the extraction table.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>
/// Decides whether a missing partner is listed in the book: Always_Show lists him in any case,
/// while with None he appears only if a letterbox can yield him.
/// </summary>
public enum PartnerBookShowType { None = 0, Always_Show = 1 }

public sealed class PartnerConfig : ConfigRow<int, PartnerConfig, PartnerConfigManager>, IThingRow
{
    public const int FRONT_ROW = -1, BACK_ROW = 2;

    /// <summary>
    /// Also the key of his shares in PartnerInheritAttributeConfig, so the ids of both tables have
    /// to agree.
    /// </summary>
    [Col(0)] public int part_id { get; set; }
    /// <summary>
    /// The number passed to Localised equals the column's index, here and in the other localised
    /// rows; keep the two alike when columns move.
    /// </summary>
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int adventure_score_min { get; set; }
    [Col(3)] public int adventure_score_max { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    /// <summary>His row of cfg_avatar.</summary>
    [Col(5)] public int model_prefab { get; set; }
    [Col(6)] public int quality { get; set; }
    /// <summary>The row in which it fights: -1 in front, 2 behind.</summary>
    [Col(7)] public int battle_pos { get; set; }
    /// <summary>Joined by "#".</summary>
    [Col(8)] public string skill_list { get; set; } = "";
    /// <summary>For the hero, as long as the partner is his.</summary>
    [Col(9)] public int picture_add_atk { get; set; }
    [Col(10)] public int picture_add_def { get; set; }
    [Col(11)] public int picture_add_hp { get; set; }
    [Col(12)] public int picture_add_speed { get; set; }
    [Col(13)] public int picture_add_atk_percent { get; set; }
    [Col(14)] public int picture_add_def_percent { get; set; }
    [Col(15)] public int picture_add_hp_percent { get; set; }
    [Col(16)] public int book_show_type { get; set; }

    /// <summary>
    /// In the order in which skill_list names them; empty until ParseSkillDic has run.
    /// </summary>
    public List<int> Skill_List { get; } = [];
    /// <summary>
    /// A float, so that dividing a whole-number share by it gives a fraction; whole-number division
    /// would cut each share below the full scale to 0.
    /// </summary>
    public float inherit_scale { get; } = GameConst.PROPERTY_SCALE;

    // what he fights with: his share of what the hero has now
    public int Attack => InheritedBase(GameProperty.ATTACK);
    public int Defense => InheritedBase(GameProperty.DEFENSE);
    public int Hp => InheritedBase(GameProperty.HP);
    public int Speed => InheritedBase(GameProperty.SPEED);
    /// <summary>
    /// Rates come from the hero's extra properties, not the base ones, and stay unrounded, since
    /// flooring a fraction below 1 would leave 0.
    /// </summary>
    [Spare] public float Crit => InheritedRate(GameProperty.CRIT);
    [Spare] public float Dodge => InheritedRate(GameProperty.DODGE);
    [Spare] public float ContinuesHit => InheritedRate(GameProperty.CONTINUES_HIT);
    [Spare] public float HitBack => InheritedRate(GameProperty.HIT_BACK);
    [Spare] public float Stun => InheritedRate(GameProperty.STUN);
    [Spare] public float SuckBlood => InheritedRate(GameProperty.SUCK_BLOOD);
    [Spare] public float IgnoreCrit => InheritedRate(GameProperty.IGNORE_CRIT);
    [Spare] public float IgnoreDodge => InheritedRate(GameProperty.IGNORE_DODGE);
    [Spare] public float IgnoreContinuesHit => InheritedRate(GameProperty.IGNORE_CONTINUES_HIT);
    [Spare] public float IgnoreHitBack => InheritedRate(GameProperty.IGNORE_HIT_BACK);
    [Spare] public float IgnoreStun => InheritedRate(GameProperty.IGNORE_STUN);
    [Spare] public float IgnoreSuckBlood => InheritedRate(GameProperty.IGNORE_SUCK_BLOOD);

    string IThingRow.intro => "";

    /// <summary>
    /// Appends without clearing, so it must run once per row: a second run would list each skill
    /// twice. "101#102" gives 101 and 102. An empty text or a stray "#" leaves an empty part, on
    /// which int.Parse throws a FormatException.
    /// </summary>
    public void ParseSkillDic() => Skill_List.AddRange(skill_list.Split('#').Select(x => int.Parse(x, CultureInfo.InvariantCulture)));

    /// <summary>
    /// Computed anew on each read, so it follows the hero's present attributes, and rounded down:
    /// at a scale of 10000, a share of 2500 and a base of 1001 give 0.25 * 1001 = 250.25, thus 250.
    /// Without a Property_Manager the result is 0.
    /// </summary>
    public int InheritedBase(GameProperty property) => (int)MathF.Floor(ShareOf(property) * (User.Instance.Property_Manager?.GetBaseProperty(property) ?? 0));

    /// <summary>As a fraction.</summary>
    public float InheritedRate(GameProperty property) => (User.Instance.Property_Manager?.GetExtraProperty(property) ?? 0) * ShareOf(property);

    /// <summary>
    /// A partner without a row inherits nothing: the missing share counts as 0 and does not fail.
    /// </summary>
    float ShareOf(GameProperty property) => (PartnerInheritAttributeConfig.Get(part_id)?.PercentOf(property) ?? 0) / inherit_scale;
}

/// <summary>
/// The set of partners that can be extracted is built on first use and then kept, so the extraction
/// table must be loaded before GetNotHaveSortedList is first called. The list itself is built
/// afresh on each call, since it depends on whom the player owns by then; part_id settles the order
/// within a quality.
/// </summary>
public sealed class PartnerConfigManager() : ConfigTable<int, PartnerConfig, PartnerConfigManager>("partner/cfg_partner")
{
    /// <summary>Who can come out of a letterbox.</summary>
    HashSet<int> extract_map => field ??=
        [.. ExtractThingsLibConfig.ConfigMap.Values.Where(x => x.weight > 0).Select(x => x.Thing).OfType<ThingOfPartner>().Select(x => x.Id)];

    /// <summary>Whom the book still waits for, the most common first.</summary>
    public List<PartnerConfig> GetNotHaveSortedList() =>
    [
        .. ConfigMap.Values.Where(x => !PartnerManager.Instance.IsHavePartner(x.part_id))
            .Where(x => x.book_show_type == (int)PartnerBookShowType.Always_Show || extract_map.Contains(x.part_id))
            .OrderBy(x => x.quality).ThenBy(x => x.part_id),
    ];

    /// <summary>
    /// Splitting the text during loading means that a malformed skill_list fails here and not
    /// later, when the skills are needed.
    /// </summary>
    protected override void OnConfigLoaded(int key, PartnerConfig row) => row.ParseSkillDic();
}

/// <summary>A partner's shares of the hero's attributes, in ten-thousandths.</summary>
public sealed class PartnerInheritAttributeConfig : ConfigRow<int, PartnerInheritAttributeConfig, PartnerInheritAttributeConfigManager>
{
    /// <summary>
    /// The partner's part_id, by which PartnerConfig looks up the row.
    /// </summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public int attack_percent { get; set; }
    [Col(2)] public int defense_percent { get; set; }
    [Col(3)] public int hp_percent { get; set; }
    [Col(4)] public int speed_percent { get; set; }
    [Col(5)] public int crit_percent { get; set; }
    [Col(6)] public int dodge_percent { get; set; }
    [Col(7)] public int continues_hit_percent { get; set; }
    [Col(8)] public int hit_back_percent { get; set; }
    [Col(9)] public int stun_percent { get; set; }
    [Col(10)] public int suck_blood_percent { get; set; }
    [Col(11)] public int ignore_crit_percent { get; set; }
    [Col(12)] public int ignore_dodge_percent { get; set; }
    [Col(13)] public int ignore_continues_hit_percent { get; set; }
    [Col(14)] public int ignore_hit_back_percent { get; set; }
    [Col(15)] public int ignore_stun_percent { get; set; }
    [Col(16)] public int ignore_suck_blood_percent { get; set; }

    /// <summary>
    /// Pairs a property with its column. One that is not named here yields 0, so a new attribute is
    /// not inherited until it has both a column and a case.
    /// </summary>
    public int PercentOf(GameProperty property) => property switch
    {
        GameProperty.ATTACK => attack_percent,
        GameProperty.DEFENSE => defense_percent,
        GameProperty.HP => hp_percent,
        GameProperty.SPEED => speed_percent,
        GameProperty.CRIT => crit_percent,
        GameProperty.DODGE => dodge_percent,
        GameProperty.CONTINUES_HIT => continues_hit_percent,
        GameProperty.HIT_BACK => hit_back_percent,
        GameProperty.STUN => stun_percent,
        GameProperty.SUCK_BLOOD => suck_blood_percent,
        GameProperty.IGNORE_CRIT => ignore_crit_percent,
        GameProperty.IGNORE_DODGE => ignore_dodge_percent,
        GameProperty.IGNORE_CONTINUES_HIT => ignore_continues_hit_percent,
        GameProperty.IGNORE_HIT_BACK => ignore_hit_back_percent,
        GameProperty.IGNORE_STUN => ignore_stun_percent,
        GameProperty.IGNORE_SUCK_BLOOD => ignore_suck_blood_percent,
        _ => 0,
    };
}

public sealed class PartnerInheritAttributeConfigManager()
    : ConfigTable<int, PartnerInheritAttributeConfig, PartnerInheritAttributeConfigManager>("partner/cfg_partner_inherit_attribute");

public sealed class PartnerQualityParticleConfig : ConfigRow<int, PartnerQualityParticleConfig, PartnerQualityParticleConfigManager>
{
    [Col(0)] public int quality { get; set; }
    [Col(1)] public string particle { get; set; } = "";
}

public sealed class PartnerQualityParticleConfigManager()
    : ConfigTable<int, PartnerQualityParticleConfig, PartnerQualityParticleConfigManager>("partner/cfg_partner_quality_particle")
{
    readonly EffectTemplates _effects = new();

    /// <summary>
    /// Null for a quality without a row, so callers must be ready to show no effect.
    /// </summary>
    public GameObject? GetParticleQualityEffect(int quality) => GetConfig(quality) is { } row ? _effects.Get(row.particle) : null;

    /// <summary>What glitters over every partner that is an item.</summary>
    public GameObject? GetParticleEffect() => _effects.Get("fx_UI_mirror_01");
}

public sealed class PartnerSkillConfig : ConfigRow<int, PartnerSkillConfig, PartnerSkillConfigManager>
{
    [Col(0)] public int skill_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public int skill_type { get; set; }
}

public sealed class PartnerSkillConfigManager() : ConfigTable<int, PartnerSkillConfig, PartnerSkillConfigManager>("partner/cfg_partner_skill");

public sealed class PartnerSkillLevelConfig : ConfigRow<int, PartnerSkillLevelConfig, PartnerSkillLevelConfigManager>
{
    /// <summary>
    /// Names one level of one skill, and is what GetSkillName expects; passing a skill_id there
    /// would look up the wrong row.
    /// </summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public int skill_id { get; set; }
    [Col(2)] public int level { get; set; }
    /// <summary>
    /// Must not fall as the level rises, because the search by stars stops at the first level that
    /// asks for too many.
    /// </summary>
    [Col(3)] public int need_star { get; set; }
    [Col(4)] public string skill_desc_param1 { get; set; } = "";
}

/// <summary>
/// With levels 1, 2 and 3 needing 0, 3 and 6 stars, a star of 4 passes the first two, and
/// GetSkillLevelConfig returns level 2. A skill without rows gives null, just like a locked one.
/// </summary>
public sealed class PartnerSkillLevelConfigManager() : ConfigTable<int, PartnerSkillLevelConfig, PartnerSkillLevelConfigManager>("partner/cfg_partner_skill_level")
{
    public Dictionary<int, Dictionary<int, PartnerSkillLevelConfig>> Skill_Level_Map { get; } = [];
    /// <summary>
    /// Sorted by level, on which the search by stars depends. Callers get the stored list itself
    /// and should only read it.
    /// </summary>
    public Dictionary<int, List<PartnerSkillLevelConfig>> Skill_List_Map { get; } = [];

    /// <summary>The level that so many stars give; null while the skill is locked.</summary>
    public PartnerSkillLevelConfig? GetSkillLevelConfig(int skill_id, int star) => GetSkillLevelConfigList(skill_id)?.TakeWhile(x => x.need_star <= star).LastOrDefault();

    public List<PartnerSkillLevelConfig>? GetSkillLevelConfigList(int skill_id) => Skill_List_Map.GetValueOrDefault(skill_id);

    [Spare] public PartnerSkillLevelConfig? GetSkillLevelConfigByLevel(int skill_id, int level) => Skill_Level_Map.GetValueOrDefault(skill_id)?.GetValueOrDefault(level);

    /// <summary>Of the skill that this is a level of.</summary>
    public string GetSkillName(int id) => GetConfig(id) is { } row ? PartnerSkillConfig.Get(row.skill_id)?.name ?? "" : "";

    /// <summary>
    /// Waits for the whole table, because a skill's levels can be grouped and sorted only when all
    /// its rows are known.
    /// </summary>
    protected override void OnConfigAllLoaded()
    {
        // ToDictionary throws an ArgumentException if a skill has the same level twice.
        foreach (var skill in ConfigMap.Values.GroupBy(x => x.skill_id))
            (Skill_Level_Map[skill.Key], Skill_List_Map[skill.Key]) = (skill.ToDictionary(x => x.level), [.. skill.OrderBy(x => x.level)]);
    }
}
