using Corvel;
using Engine;

public sealed class PartnerConfig : ConfigRow<int, PartnerConfig, PartnerConfigManager>, IThingRow
{
    public const int FRONT_ROW = -1, BACK_ROW = 2;

    [Col(0)] public int part_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int adventure_score_min { get; set; }
    [Col(3)] public int adventure_score_max { get; set; }
    [Col(4)] public string icon { get; set; } = "";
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

    string IThingRow.intro => "";
}

public sealed class PartnerConfigManager() : ConfigTable<int, PartnerConfig, PartnerConfigManager>("partner/cfg_partner");

public sealed class PartnerQualityParticleConfig : ConfigRow<int, PartnerQualityParticleConfig, PartnerQualityParticleConfigManager>
{
    [Col(0)] public int quality { get; set; }
    [Col(1)] public string particle { get; set; } = "";
}

public sealed class PartnerQualityParticleConfigManager()
    : ConfigTable<int, PartnerQualityParticleConfig, PartnerQualityParticleConfigManager>("partner/cfg_partner_quality_particle")
{
    readonly EffectTemplates _effects = new();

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
    [Col(0)] public int id { get; set; }
    [Col(1)] public int skill_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int need_star { get; set; }
    [Col(4)] public string skill_desc_param1 { get; set; } = "";
}

public sealed class PartnerSkillLevelConfigManager() : ConfigTable<int, PartnerSkillLevelConfig, PartnerSkillLevelConfigManager>("partner/cfg_partner_skill_level")
{
    /// <summary>Of the skill that this is a level of.</summary>
    public string GetSkillName(int id) => GetConfig(id) is { } row ? PartnerSkillConfig.Get(row.skill_id)?.name ?? "" : "";
}
