using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;

/// <summary>A level that all partners share: the price of leaving it, and what it gives to the hero in ten-thousandths.</summary>
public sealed class PartnerLevelConfig : ConfigRow<int, PartnerLevelConfig, PartnerLevelConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public string cost_thing { get; set; } = "";
    [Col(2)] public int attack_percent { get; set; }
    [Col(3)] public int defense_percent { get; set; }
    [Col(4)] public int hp_percent { get; set; }

    public ThingBase? Cost_Thing => field ??= ThingFactory.Parse(cost_thing);
}

public sealed class PartnerLevelConfigManager() : ConfigTable<int, PartnerLevelConfig, PartnerLevelConfigManager>("partner/cfg_partner_level")
{
    public int Max_Level { get; private set; }

    protected override void OnConfigLoaded(int key, PartnerLevelConfig row) => Max_Level = Math.Max(Max_Level, row.level);
}

/// <summary>The footprints that a star costs. Star 0 is joining.</summary>
public sealed class PartnerStarConfig : ConfigRow<int, PartnerStarConfig, PartnerStarConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public int star { get; set; }
    [Col(3)] public int fragment { get; set; }
}

public sealed class PartnerStarConfigManager() : ConfigTable<int, PartnerStarConfig, PartnerStarConfigManager>("partner/cfg_partner_star")
{
    public Dictionary<int, Dictionary<int, PartnerStarConfig>> Quality_Map { get; } = [];

    public PartnerStarConfig? GetStarConfig(int quality, int star) => Quality_Map.GetValueOrDefault(quality)?.GetValueOrDefault(star);

    /// <summary>-1 for a quality without rows.</summary>
    public int GetMaxStar(int quality) => Quality_Map.GetValueOrDefault(quality)?.Keys.Max() ?? -1;

    protected override void OnConfigLoaded(int key, PartnerStarConfig row)
    {
        if (!Quality_Map.TryGetValue(row.quality, out var stars)) Quality_Map[row.quality] = stars = [];
        stars.Add(row.star, row);
    }
}

/// <summary>How a star looks. Stars come in tiers of five, each drawn over the one below.</summary>
public sealed class PartnerStarNumConfig : ConfigRow<int, PartnerStarNumConfig, PartnerStarNumConfigManager>
{
    [Col(0)] public int star_num { get; set; }
    /// <summary>The tier.</summary>
    [Col(1)] public int star_quality { get; set; }
    [Col(2)] public string icon { get; set; } = "";
}

public sealed class PartnerStarNumConfigManager() : ConfigTable<int, PartnerStarNumConfig, PartnerStarNumConfigManager>("partner/cfg_partner_star_num")
{
    public Dictionary<int, List<PartnerStarNumConfig>> Quality_Map { get; } = [];
    public int min_quality { get; private set; } = 1;

    public List<PartnerStarNumConfig>? GetQualityStarList(int quality) => Quality_Map.GetValueOrDefault(quality);

    /// <summary>The tier that shows behind this star's own; 0 for a star without a row.</summary>
    public int GetLastQuality(int star_num) => star_num < 1 ? min_quality : GetConfig(star_num) is { } row ? Math.Max(row.star_quality - 1, min_quality) : 0;

    public bool IsFirstQuality(int star_num) => star_num < 1 || GetConfig(star_num)?.star_quality == min_quality;

    /// <summary>The stars of this one's tier, up to itself.</summary>
    public List<PartnerStarNumConfig> GetCurQualityShowList(int star_num) =>
        GetConfig(star_num) is { } row ? [.. Quality_Map[row.star_quality].TakeWhile(x => x.star_num <= star_num)] : [];

    protected override void OnConfigAllLoaded()
    {
        foreach (var tier in ConfigMap.Values.GroupBy(x => x.star_quality))
            (Quality_Map[tier.Key], min_quality) = ([.. tier], Math.Min(min_quality, tier.Key));
    }
}

/// <summary>How much of his book bonus a partner gives with so many stars, in percent.</summary>
public sealed class PartnerStarPictureRateConfig : ConfigRow<int, PartnerStarPictureRateConfig, PartnerStarPictureRateConfigManager>
{
    [Col(0)] public int star { get; set; }
    [Col(1)] public int rate { get; set; }
}

public sealed class PartnerStarPictureRateConfigManager()
    : ConfigTable<int, PartnerStarPictureRateConfig, PartnerStarPictureRateConfigManager>("partner/cfg_partner_star_picture_rate")
{
    /// <summary>In single precision, as on the server.</summary>
    public int GetRealAttr(int attr, int star_level) => GetConfig(star_level) is { } row ? (int)MathF.Floor(row.rate / 100f * attr) : attr;

    public int GetPercentAttr(int attr, int star_level) => GetRealAttr(attr, star_level);

    public string FormatPercentAttr(int attr, int star_level) => FormatPercent(GetPercentAttr(attr, star_level));

    /// <summary>1250 is "12.5%".</summary>
    public static string FormatPercent(int ten_thousandths) => NumberText.Of(ten_thousandths / 100.0) + "%";
}

/// <summary>The hero's level from which a helper's place is open.</summary>
public sealed class PartnerSlavePosConfig : ConfigRow<int, PartnerSlavePosConfig, PartnerSlavePosConfigManager>
{
    [Col(0)] public int pos { get; set; }
    [Col(1)] public int user_level { get; set; }
}

public sealed class PartnerSlavePosConfigManager() : ConfigTable<int, PartnerSlavePosConfig, PartnerSlavePosConfigManager>("partner/cfg_partner_slave_pos");

/// <summary>Carrots for one footprint.</summary>
public sealed class PartnerFragmentRecycleConfig : ConfigRow<int, PartnerFragmentRecycleConfig, PartnerFragmentRecycleConfigManager>
{
    [Col(0)] public int quality { get; set; }
    [Col(1)] public int exp { get; set; }
}

public sealed class PartnerFragmentRecycleConfigManager()
    : ConfigTable<int, PartnerFragmentRecycleConfig, PartnerFragmentRecycleConfigManager>("partner/cfg_partner_fragment_recycle");

/// <summary>Footprints for a partner who comes a second time.</summary>
[Spare]
public sealed class PartnerSplitConfig : ConfigRow<int, PartnerSplitConfig, PartnerSplitConfigManager>
{
    [Col(0)] public int quality { get; set; }
    [Col(1)] public int fragment { get; set; }
}

[Spare]
public sealed class PartnerSplitConfigManager() : ConfigTable<int, PartnerSplitConfig, PartnerSplitConfigManager>("partner/cfg_partner_split");
