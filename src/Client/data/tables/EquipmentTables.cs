using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>A look of equipment. Rows of one slot with the same picture are one look in several qualities.</summary>
public sealed class EquipmentIconConfig : ConfigRow<int, EquipmentIconConfig, EquipmentIconConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>1: chests may give it.</summary>
    [Col(1)] public int can_summon { get; set; }
    [Col(2)] public int quality { get; set; }
    /// <summary>An <see cref="EquipType"/>.</summary>
    [Col(3)] public int equip_type { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public int avatar_id { get; set; }
    /// <summary>What the hero wears.</summary>
    [Col(6)] public string avatar_path { get; set; } = "";
}

public sealed class EquipmentIconConfigManager() : ConfigTable<int, EquipmentIconConfig, EquipmentIconConfigManager>("cfg_equipment_icon")
{
    readonly Dictionary<EquipType, OrderedDictionary<string, List<int>>> _new_equip_type_dictionary = [];

    public Sprite? GetEquipmentIcon(int icon_id) => GetConfig(icon_id) is { } row ? IconManager.Instance.GetEquipmentIcon(row.icon) : null;

    public Sprite? GetEquipmentBackGroundIcon(int icon_id) =>
        GetConfig(icon_id) is { } row ? IconManager.Instance.GetQualityEquipmentIcon((QualityType)row.quality) : null;

    /// <summary>The looks of a slot: ids by picture. Null for a slot without looks.</summary>
    public OrderedDictionary<string, List<int>>? GetSpecificTypeEquipIdDictionary(EquipType equip_type) => _new_equip_type_dictionary.GetValueOrDefault(equip_type);

    protected override void OnConfigLoaded(int key, EquipmentIconConfig row)
    {
        var type = (EquipType)row.equip_type;
        if (!_new_equip_type_dictionary.TryGetValue(type, out var looks)) _new_equip_type_dictionary[type] = looks = [];
        if (!looks.TryGetValue(row.icon, out var ids)) looks[row.icon] = ids = [];
        ids.Add(row.id);
    }
}

/// <summary>What the hero shows in a slot by quality. Quality "NONE" is the empty slot.</summary>
public sealed class EquipmentAvatarConfig : ConfigRow<int, EquipmentAvatarConfig, EquipmentAvatarConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>Name of an <see cref="EquipType"/>.</summary>
    [Col(1)] public string type { get; set; } = "";
    /// <summary>Name of a <see cref="QualityType"/>.</summary>
    [Col(2)] public string quality { get; set; } = "";
    [Col(3)] public string avatar_path { get; set; } = "";
}

public sealed class EquipmentAvatarConfigManager() : ConfigTable<int, EquipmentAvatarConfig, EquipmentAvatarConfigManager>("cfg_equipment_avatar")
{
    readonly Dictionary<(EquipType Type, QualityType Quality), EquipmentAvatarConfig> _type_quality_map = [];

    public EquipmentAvatarConfig? GetConfig(EquipType equip_type, QualityType quality_type) => _type_quality_map.GetValueOrDefault((equip_type, quality_type));

    protected override void OnConfigLoaded(int key, EquipmentAvatarConfig row) =>
        _type_quality_map.Add((EnumUtils.SafeParse<EquipType>(row.type), EnumUtils.SafeParse<QualityType>(row.quality)), row);
}

/// <summary>A glow or sparkle that belongs to something worn.</summary>
public sealed class EquipmentEffectConfig : ConfigRow<int, EquipmentEffectConfig, EquipmentEffectConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>In lower case, or nobody finds it.</summary>
    [Col(1)] public string avatar_path { get; set; } = "";
    [Col(2)] public string bone_name { get; set; } = "";
    [Col(3)] public string prefab_path { get; set; } = "";
}

public sealed class EquipmentEffectConfigManager() : ConfigTable<int, EquipmentEffectConfig, EquipmentEffectConfigManager>("cfg_equipment_effect")
{
    readonly UnOrderMultiMap<string, EquipmentEffectConfig> _equipment_effects = new();

    /// <summary>Null when nothing glows.</summary>
    public List<EquipmentEffectConfig>? GetEquipmentEffects(string avatar_path) => _equipment_effects.GetValueOrDefault(avatar_path.ToLowerInvariant());

    protected override void OnConfigLoaded(int key, EquipmentEffectConfig row) => _equipment_effects.Add(row.avatar_path, row);
}

public sealed class EquipmentSellConfig : ConfigRow<int, EquipmentSellConfig, EquipmentSellConfigManager>
{
    /// <summary>A <see cref="QualityType"/>.</summary>
    [Col(0)] public int quality { get; set; }
    [Col(1)] public int exp { get; set; }
    /// <summary>Coins before the title's bonus.</summary>
    [Col(2)] public float money { get; set; }
}

public sealed class EquipmentSellConfigManager() : ConfigTable<int, EquipmentSellConfig, EquipmentSellConfigManager>("cfg_equipment_sell")
{
    readonly HashSet<QualityType> _missing = [];
    readonly HashSet<int> _missing_titles = [];

    /// <summary>Coins for one piece, with the bonus of the player's title. The level does not count.</summary>
    public int getEquipmentSellMoney(QualityType quality, int level) =>
        Find(quality) is { } row ? EquipmentSale.Coins(row.money, TitleFactor()) : 0;

    public int getEquipmentSellExp(QualityType quality) => Find(quality)?.exp ?? 0;

    int TitleFactor()
    {
        if (UserTitleNewManager.Instance.Title_Model is not { Current_Title: > 0 and var title }) return 0;
        var row = TitleConfig.Get(title);
        if (row is null && _missing_titles.Add(title)) Log.Write(LogKind.Error, $"Title {title} adds nothing to sales: it has no row");
        return row?.equip_sell_factor ?? 0;
    }

    EquipmentSellConfig? Find(QualityType quality)
    {
        var row = GetConfig((int)quality);
        if (row is null && _missing.Add(quality)) Log.Write(LogKind.Error, $"Nothing is paid for equipment of quality {(int)quality}: it has no row");
        return row;
    }
}

/// <summary>How equipment of a quality looks in its cell.</summary>
public sealed class EquipmentQualityConfig : ConfigRow<int, EquipmentQualityConfig, EquipmentQualityConfigManager>
{
    /// <summary>A <see cref="QualityType"/>.</summary>
    [Col(0)] public int quality { get; set; }
    [Col(1)] public string quality_image_path { get; set; } = "";
    /// <summary>Rank marks on the frame, five at most.</summary>
    [Col(2)] public int star_number { get; set; }
    [Col(3)] public string star_image_path { get; set; } = "";
    /// <summary>Name of an effect, or nothing.</summary>
    [Col(4)] public string equip_particle { get; set; } = "";
}

public sealed class EquipmentQualityConfigManager() : ConfigTable<int, EquipmentQualityConfig, EquipmentQualityConfigManager>("cfg_equipment_quality")
{
    public static readonly string EFFECT_PATH = EffectTemplates.PATH;

    readonly EffectTemplates particle_dictionary = new();

    public GameObject? GetEquipQualityEffect(QualityType quality) => GetConfig((int)quality) is { } row ? particle_dictionary.Get(row.equip_particle) : null;
}

/// <summary>A piece that is given as it stands here, not rolled.</summary>
public sealed class EquipmentSpecialConfig : ConfigRow<int, EquipmentSpecialConfig, EquipmentSpecialConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>An <see cref="EquipType"/>.</summary>
    [Col(1)] public int equip_type { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int quality { get; set; }
    [Col(4)] public int icon_id { get; set; }
    [Col(5)] public int hp { get; set; }
    [Col(6)] public int attack { get; set; }
    [Col(7)] public int defense { get; set; }
    [Col(8)] public int speed { get; set; }
    /// <summary>Attribute and amount joined by "#", several of them by "|".</summary>
    [Col(9)] public string extra_attribute { get; set; } = "";
}

public sealed class EquipmentSpecialConfigManager() : ConfigTable<int, EquipmentSpecialConfig, EquipmentSpecialConfigManager>("cfg_equipment_special");
