using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>A level of the chest: what the next star and the next level cost, and how often it gives each quality.</summary>
public sealed class ChestConfig : ConfigRow<int, ChestConfig, ChestConfigManager>
{
    public const int MAGNIFICATION = 100;

    [Col(0)] public int level { get; set; }
    /// <summary>Seconds until the next level once all stars are full.</summary>
    [Col(1)] public int cost_time { get; set; }
    /// <summary>Coins for one star.</summary>
    [Col(2)] public int cost_money { get; set; }
    [Col(3)] public int star_count { get; set; }
    /// <summary>Chests that the automatic opening takes at once, at most.</summary>
    [Col(4)] public int delegate_max_count { get; set; }
    /// <summary>Chances of all qualities, in hundredths of a percent.</summary>
    [Col(5, 44)] public int[] quality { get; set; } = [];

    /// <summary>All chances in percent.</summary>
    public OrderedDictionary<QualityType, float> Quality_Dic => field ??= new(quality.Select((x, i) => KeyValuePair.Create((QualityType)(i + 1), x / (float)MAGNIFICATION)));

    /// <summary>The nine qualities that a player looks at: from the first that can drop, but not past the end of the ladder.</summary>
    public OrderedDictionary<QualityType, float> Drop_Dic => field ??= new(Quality_Dic.Skip(FirstShown).Take(GameConst.CHEST_QUALITY_SHOW_NUM));

    /// <summary>The last three are the best that this level gives.</summary>
    public List<QualityType> Drop_Qualitys => field ??= [.. Drop_Dic.Keys];

    int FirstShown
    {
        get
        {
            var last = Math.Max(0, quality.Length - GameConst.CHEST_QUALITY_SHOW_NUM);
            var first = Array.FindIndex(quality, x => x > 0);
            return first < 0 ? last : Math.Min(first, last);
        }
    }
}

public sealed class ChestConfigManager() : ConfigTable<int, ChestConfig, ChestConfigManager>("cfg_chest")
{
    const int UNREACHABLE_LEVEL = 9999;

    readonly Dictionary<int, int> _delegate_min_level_dic = [];
    int _chest_max_level = -1, _delegate_max_count = -1;

    /// <summary>-1 without rows.</summary>
    public int GetChestMaxLevel() => _chest_max_level;

    /// <summary>Of all levels; -1 without rows.</summary>
    public int GetDelegateMaxCount() => _delegate_max_count;

    /// <summary>The first level whose limit is exactly this; 0 when there is none.</summary>
    public int GetDelegateMinLevel(int delegate_count) => _delegate_min_level_dic.GetValueOrDefault(delegate_count);

    public OrderedDictionary<QualityType, float> GetDropRateDictionary(int level) => GetConfig(level)?.Drop_Dic ?? [];

    public OrderedDictionary<QualityType, float> GetQualityRateDictionary(int level) => GetConfig(level)?.Quality_Dic ?? [];

    protected override void OnConfigLoaded(int key, ChestConfig row)
    {
        _chest_max_level = Math.Max(_chest_max_level, row.level);
        _delegate_max_count = Math.Max(_delegate_max_count, row.delegate_max_count);
        _delegate_min_level_dic[row.delegate_max_count] = Math.Min(row.level, _delegate_min_level_dic.GetValueOrDefault(row.delegate_max_count, UNREACHABLE_LEVEL));
    }
}

/// <summary>An extra that chests may hold from a level on.</summary>
public sealed class ChestRandomConfig : ConfigRow<int, ChestRandomConfig, ChestRandomConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int level { get; set; }
    [Col(2)] public string reward { get; set; } = "";

    public ThingBase? Reward => field ??= ThingFactory.Parse(reward);
}

public sealed class ChestRandomConfigManager() : ConfigTable<int, ChestRandomConfig, ChestRandomConfigManager>("cfg_chest_random");

public sealed class ChestStarUpRewardConfig : ConfigRow<int, ChestStarUpRewardConfig, ChestStarUpRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int level { get; set; }
    /// <summary>The star that brings the reward.</summary>
    [Col(2)] public int star { get; set; }
    [Col(3)] public string reward { get; set; } = "";

    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(reward);
}

public sealed class ChestStarUpRewardConfigManager() : ConfigTable<int, ChestStarUpRewardConfig, ChestStarUpRewardConfigManager>("cfg_chest_star_up_reward")
{
    readonly Dictionary<(int Level, int Star), List<ThingBase>> _reward_dic = [];

    /// <summary>What the next star brings to a chest that has this many; null when there is none.</summary>
    public List<ThingBase>? GetRewardList(int chest_level, int star_level) => _reward_dic.GetValueOrDefault((chest_level, star_level + 1));

    protected override void OnConfigLoaded(int key, ChestStarUpRewardConfig row) => _reward_dic.Add((row.level, row.star), row.Reward_List);
}

/// <summary>How the chest shows that it holds a piece of a quality.</summary>
public sealed class ChestQualityConfig : ConfigRow<int, ChestQualityConfig, ChestQualityConfigManager>
{
    /// <summary>A <see cref="QualityType"/>.</summary>
    [Col(0)] public int quality { get; set; }
    [Col(1)] public string quality_image_path { get; set; } = "";
    [Col(2)] public string effect_path { get; set; } = "";
}

public sealed class ChestQualityConfigManager() : ConfigTable<int, ChestQualityConfig, ChestQualityConfigManager>("cfg_chest_quality")
{
    public static readonly string CHEST_QUALITY_EFFECT_PATH = EffectTemplates.PATH;

    readonly EffectTemplates _effects = new();

    public GameObject? GetChestQualityEffect(QualityType quality) => GetConfig((int)quality) is { } row ? _effects.Get(row.effect_path) : null;
}
