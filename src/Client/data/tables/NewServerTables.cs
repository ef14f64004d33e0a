using System.Collections.Generic;
using Corvel;

public sealed class NewServerActSummonConfig : ConfigRow<int, NewServerActSummonConfig, NewServerActSummonConfigManager>
{
    [Col(0)] public int act_id { get; set; }
    /// <summary>Joined by "|".</summary>
    [Col(1)] public string reward_pools { get; set; } = "";
    [Col(2)] public string protect_pools { get; set; } = "";
    [Col(3)] public int once_consume { get; set; }
    /// <summary>Reward and how often it comes joined by "#", several of them by "|".</summary>
    [Col(4)] public string limit_count_items { get; set; } = "";

    /// <summary>How often a reward can be won, by its id. Rewards outside the pools of this row don't count.</summary>
    public Dictionary<int, int> Limit_Count_Items_Dic => field ??= ReadLimits();

    Dictionary<int, int> ReadLimits()
    {
        var pools = Utils.SplitInt(reward_pools, '|');
        var limits = new Dictionary<int, int>();
        foreach (var entry in limit_count_items.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, > 0 and var limit, ..] && RewardPoolItemConfig.Get(id) is { } reward && pools.Contains(reward.pool_id))
                limits.Add(id, limit);
        return limits;
    }
}

public sealed class NewServerActSummonConfigManager() : ConfigTable<int, NewServerActSummonConfig, NewServerActSummonConfigManager>("NewServer/cfg_new_server_act_summon");

public sealed class RewardPoolItemConfig : ConfigRow<int, RewardPoolItemConfig, RewardPoolItemConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public string things { get; set; } = "";
    [Col(3)] public int weight { get; set; }
    [Col(4)] public int sort_weight { get; set; }
    [Col(5)] public int bubble_quality { get; set; }

    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(things);
}

public sealed class RewardPoolItemConfigManager() : ConfigTable<int, RewardPoolItemConfig, RewardPoolItemConfigManager>("NewServer/CommonSummonActivity/cfg_reward_pool_item");
