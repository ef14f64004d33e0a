using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>What all rows of possessions have and all cells show.</summary>
public interface IThingRow
{
    int quality { get; }
    string name { get; }
    string icon { get; }
    string intro { get; }
}

public sealed class MoneyConfig : ConfigRow<int, MoneyConfig, MoneyConfigManager>, IThingRow
{
    /// <summary>A <see cref="Vantrel.MoneyType"/>.</summary>
    [Col(0)] public int money_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string intro { get => Localised(ref field, 4); set; } = "";
    /// <summary>Links to places where one gets it, joined by "#".</summary>
    [Col(5)] public string navigation { get; set; } = "";

    public List<int> navigation_set => field ??= [.. Utils.SplitInt(navigation, '#').Distinct()];

    public IEnumerable<int> GetNavigation() => navigation_set;
}

public sealed class MoneyConfigManager() : ConfigTable<int, MoneyConfig, MoneyConfigManager>("cfg_money");

/// <summary>A kind of item as a whole. Items without a picture or a name of their own take these.</summary>
public sealed class ThingConfig : ConfigRow<int, ThingConfig, ThingConfigManager>, IThingRow
{
    /// <summary>A <see cref="Vantrel.ThingType"/>.</summary>
    [Col(0)] public int thing_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string intro { get => Localised(ref field, 4); set; } = "";
}

public sealed class ThingConfigManager() : ConfigTable<int, ThingConfig, ThingConfigManager>("cfg_thing");

/// <summary>Where to get items of a kind.</summary>
public sealed class ThingGetwayConfig : ConfigRow<int, ThingGetwayConfig, ThingGetwayConfigManager>
{
    /// <summary>A <see cref="Vantrel.ThingType"/>.</summary>
    [Col(0)] public int thing_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string intro { get => Localised(ref field, 3); set; } = "";
    /// <summary>Links joined by "#".</summary>
    [Col(4)] public string navigation { get; set; } = "";

    public List<int> navigation_set => field ??= [.. Utils.SplitInt(navigation, '#').Distinct()];

    [Spare] public List<int> GetNavigation() => navigation_set;
}

public sealed class ThingGetwayConfigManager() : ConfigTable<int, ThingGetwayConfig, ThingGetwayConfigManager>("cfg_thing_getway");

/// <summary>An item of the bag. Boxes hold what their pools hold, other boxes included.</summary>
public sealed class StagePropertyConfig : ConfigRow<int, StagePropertyConfig, StagePropertyConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int type { get; set; }
    /// <summary>Joined by "|".</summary>
    [Col(2)] public string reward_pools { get; set; } = "";
    [Col(3)] public int quality { get; set; }
    [Col(4)] public int deadline_type { get; set; }
    /// <summary>The server sends with each item when it ends; this is only its rule.</summary>
    [Col(5)] public int deadline { get; set; }
    [Col(6)] public string name { get => Localised(ref field, 6); set; } = "";
    [Col(7)] public string icon { get; set; } = "";
    [Col(8)] public string intro { get => Localised(ref field, 8); set; } = "";
    [Col(9)] public string navigation { get; set; } = "";

    public StagePropertyType Stage_Property_Type => (StagePropertyType)type;
    public StagePropertyDeadlineType Deadline_Type => (StagePropertyDeadlineType)deadline_type;

    public List<int> Reward_Pools => field ??= Utils.SplitInt(reward_pools, '|');

    /// <summary>By the id that a choice names.</summary>
    public OrderedDictionary<int, StagePropertyRewardPoolItemConfig> Reward_Cfgs => field ??= CollectRewards();

    public List<ThingBase> Pool_All_Reward_Things => field ??= [.. Reward_Cfgs.Values.SelectMany(x => x.Rewards)];

    /// <summary>Something can be done with it.</summary>
    public bool IsReddotStageProperty() => Stage_Property_Type is StagePropertyType.RANDOM_THINGS_BOX or StagePropertyType.SELF_SELECT_BOX;

    OrderedDictionary<int, StagePropertyRewardPoolItemConfig> CollectRewards()
    {
        var rewards = new OrderedDictionary<int, StagePropertyRewardPoolItemConfig>();
        foreach (var pool in Reward_Pools)
            foreach (var row in StagePropertyRewardPoolItemConfig.Manager.GetPoolRewardsCofigs(pool) ?? []) rewards[row.id] = row;
        return rewards;
    }
}

public sealed class StagePropertyConfigManager() : ConfigTable<int, StagePropertyConfig, StagePropertyConfigManager>("StageProperty/cfg_stage_property");

public sealed class StagePropertyRewardPoolItemConfig : ConfigRow<int, StagePropertyRewardPoolItemConfig, StagePropertyRewardPoolItemConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public string things { get; set; } = "";

    public List<ThingBase> Rewards { get => field ??= ThingFactory.ParseList(things); set; }
}

public sealed class StagePropertyRewardPoolItemConfigManager()
    : ConfigTable<int, StagePropertyRewardPoolItemConfig, StagePropertyRewardPoolItemConfigManager>("StageProperty/cfg_stage_property_reward_pool_item")
{
    readonly UnOrderMultiMap<int, StagePropertyRewardPoolItemConfig> _pool_2_reward_items = new();

    /// <summary>In file order; null for a pool without entries.</summary>
    public List<StagePropertyRewardPoolItemConfig>? GetPoolRewardsCofigs(int pool_id) => _pool_2_reward_items.GetValueOrDefault(pool_id);

    protected override void OnConfigLoaded(int key, StagePropertyRewardPoolItemConfig row)
    {
        _ = row.Rewards;
        _pool_2_reward_items.Add(row.pool_id, row);
    }
}
