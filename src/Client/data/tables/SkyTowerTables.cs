/*
 * Holds the sky tower's tables: floors, monsters, runes, rune frames by level and two sets of rank
 * rewards. Each row class is paired with a table class whose constructor passes on the name of its
 * config. Reward texts stay strings until a getter parses them. The rune table also builds an
 * index from property to row key while its rows load, and its lookups by property go through that
 * index, so they find nothing before loading.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>A floor of the sky tower.</summary>
public sealed class SkyTowerConfig : ConfigRow<int, SkyTowerConfig, SkyTowerConfigManager>
{
    /// <summary>
    /// Filled by the first GetRewardList that finds a text. Callers share this one list, so a
    /// change made by one is seen by the others.
    /// </summary>
    List<ThingBase>? _rewards;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string fight_bg { get; set; } = "";
    [Col(2)] public int next_id { get; set; }
    [Col(3)] public string monster_ids { get; set; } = "";
    [Col(4)] public string pass_rewards { get; set; } = "";

    /// <summary>
    /// An empty text gives null before the cache is looked at. Otherwise the first call parses and
    /// later calls return the same list, even if pass_rewards has been set to another text since.
    /// </summary>
    public List<ThingBase>? GetRewardList() => pass_rewards == "" ? null : _rewards ??= ThingFactory.ParseList(pass_rewards);
}

public sealed class SkyTowerConfigManager() : ConfigTable<int, SkyTowerConfig, SkyTowerConfigManager>("cfg_sky_tower");

[Spare]
public sealed class SkyTowerMonsterConfig : ConfigRow<int, SkyTowerMonsterConfig, SkyTowerMonsterConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int monster_avatar { get; set; }
    [Col(3)] public string icon { get; set; } = "";
}

[Spare]
public sealed class SkyTowerMonsterConfigManager() : ConfigTable<int, SkyTowerMonsterConfig, SkyTowerMonsterConfigManager>("cfg_sky_tower_monster");

public sealed class SkyTowerRunesConfig : ConfigRow<int, SkyTowerRunesConfig, SkyTowerRunesConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int property_id { get; set; }
    /// <summary>For each level. Rates are ten-thousandths.</summary>
    [Col(2)] public int value { get; set; }
    [Col(3)] public string icon { get; set; } = "";
}

public sealed class SkyTowerRunesConfigManager() : ConfigTable<int, SkyTowerRunesConfig, SkyTowerRunesConfigManager>("cfg_sky_tower_runes")
{
    /// <summary>
    /// Maps a property to the key of its row, not to the row itself; RuneOf fetches the row with
    /// GetConfig.
    /// </summary>
    readonly Dictionary<GameProperty, int> _property_dictionary = [];

    /// <summary>
    /// Gives 0 both for a property without a rune and for a rune whose value is 0. The number is
    /// returned as stored, so a rate still has to be scaled by the caller.
    /// </summary>
    public int GetPropertyValue(GameProperty property_type) => RuneOf(property_type)?.value ?? 0;

    public Sprite? GetRuneSprite(GameProperty property_type) => RuneOf(property_type) is { } rune ? IconManager.Instance.GetSkyTowerRunesIcon(rune.icon) : null;

    /// <summary>
    /// Assigning through the indexer lets a later row with the same property_id replace an earlier
    /// one, where Add would throw.
    /// </summary>
    protected override void OnConfigLoaded(int key, SkyTowerRunesConfig row) => _property_dictionary[(GameProperty)row.property_id] = key;

    SkyTowerRunesConfig? RuneOf(GameProperty property) => _property_dictionary.TryGetValue(property, out var id) ? GetConfig(id) : null;
}

/// <summary>The frame of a rune that is offered at this level.</summary>
public sealed class SkyTowerRunesWeightConfig : ConfigRow<int, SkyTowerRunesWeightConfig, SkyTowerRunesWeightConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public string icon { get; set; } = "";
}

public sealed class SkyTowerRunesWeightConfigManager()
    : ConfigTable<int, SkyTowerRunesWeightConfig, SkyTowerRunesWeightConfigManager>("cfg_sky_tower_runes_weight");

public sealed class SkyTowerRankRewardConfig : RankRewardConfig<SkyTowerRankRewardConfig, SkyTowerRankRewardConfigManager>;

/// <summary>
/// GetRewardByRank takes the first row whose rank is not below the asked one, so it needs the rows
/// in ascending order of rank. With bands ending at 1, 3 and 10, rank 2 gets the row of 3.
/// </summary>
public sealed class SkyTowerRankRewardConfigManager() : RankRewardConfigManager<SkyTowerRankRewardConfig, SkyTowerRankRewardConfigManager>("cfg_sky_tower_rank_reward")
{
    /// <summary>Null behind the last band.</summary>
    public List<ThingBase>? GetRewardByRank(int rank) => ConfigMap.Values.FirstOrDefault(x => x.rank >= rank)?.GetThings();
}

public sealed class SkyTowerDailyRankRewardConfig : RankRewardConfig<SkyTowerDailyRankRewardConfig, SkyTowerDailyRankRewardConfigManager>;

public sealed class SkyTowerDailyRankRewardConfigManager()
    : RankRewardConfigManager<SkyTowerDailyRankRewardConfig, SkyTowerDailyRankRewardConfigManager>("DailyRank/cfg_sky_tower_daily_rank_reward");
