using System.Collections.Generic;
using System.Linq;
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

    /// <summary>The rewards of all its pools, by their id.</summary>
    public OrderedDictionary<int, RewardPoolItemConfig> Pool_Reward_Cfgs { get; } = [];

    /// <summary>How often a reward can be won, by its id. Rewards outside the pools of this row don't count.</summary>
    public Dictionary<int, int> Limit_Count_Items_Dic { get; } = [];

    public void Init()
    {
        foreach (var reward in Utils.SplitInt(reward_pools, '|').SelectMany(x => RewardPoolItemConfig.Manager.GetPoolRewardsCofigs(x) ?? []))
            Pool_Reward_Cfgs.Add(reward.id, reward);
        foreach (var entry in limit_count_items.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, > 0 and var limit, ..] && Pool_Reward_Cfgs.ContainsKey(id)) Limit_Count_Items_Dic.Add(id, limit);
    }

    public bool IsLimitReward(int reward_id) => Limit_Count_Items_Dic.ContainsKey(reward_id);

    /// <summary>What can still be won.</summary>
    /// <param name="record">How often each reward has been won.</param>
    public HashSet<RewardPoolItemConfig> CheckPoolCanRewardCfgs(IReadOnlyDictionary<int, int>? record) =>
        [.. Pool_Reward_Cfgs.Values.Where(x => !IsLimitReward(x.id) || (record?.GetValueOrDefault(x.id) ?? 0) < Limit_Count_Items_Dic[x.id])];
}

public sealed class NewServerActSummonConfigManager() : ConfigTable<int, NewServerActSummonConfig, NewServerActSummonConfigManager>("NewServer/cfg_new_server_act_summon")
{
    protected override void OnConfigLoaded(int key, NewServerActSummonConfig row) => row.Init();
}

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

public sealed class RewardPoolItemConfigManager() : ConfigTable<int, RewardPoolItemConfig, RewardPoolItemConfigManager>("NewServer/CommonSummonActivity/cfg_reward_pool_item")
{
    /// <summary>Null for a pool without rows.</summary>
    public List<RewardPoolItemConfig>? GetPoolRewardsCofigs(int pool_id) => ConfigMap.Values.Where(x => x.pool_id == pool_id).ToList() is [_, ..] rows ? rows : null;
}
