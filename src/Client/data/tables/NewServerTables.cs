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
}

public sealed class RewardPoolItemConfigManager() : ConfigTable<int, RewardPoolItemConfig, RewardPoolItemConfigManager>("NewServer/CommonSummonActivity/cfg_reward_pool_item");
