/*
 * Keeps the tables of the weekly events: the events, their rank prizes, tasks, partner adventures
 * and summons with reward pools. Two interfaces give tasks and packs of different events a common
 * shape. Rows prepare their own texts and lookups in Init, which the table calls as each one
 * loads. Lists grouped by event or pool are built in OnConfigAllLoaded instead, because they need
 * the complete table for sorting. A summon row draws on the pool table in its Init, so the pool
 * lists must be ready by then.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>A task of any weekly event.</summary>
public interface IActTaskConfig : ITaskCondition
{
    string Desc { get; }
    List<ThingBase> Rewards { get; }

    /// <summary>
    /// Passes the worded text on under the name that ITaskCondition expects, so task rows need only
    /// supply Desc. Being a default member, it is reached through the interface and not through the
    /// row type.
    /// </summary>
    string ITaskCondition.desc => Desc;
    /// <summary>
    /// Tasks of these events name no function, unless a row type implements this member itself.
    /// </summary>
    FunctionType ITaskCondition.Function_Cursor => FunctionType.NONE;
}

/// <summary>A pack of any weekly event. It is free when it names no product.</summary>
public interface IActGiftConfig
{
    int id { get; }
    int iap_id { get; }
    string name { get; }
    List<ThingBase> Rewards { get; }
}

public sealed class NewServerConfig : ConfigRow<int, NewServerConfig, NewServerConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string act_name { get; set; } = "";
    [Col(2)] public int act_type { get; set; }
    /// <summary>Below 1 for none.</summary>
    [Col(3)] public int function_unlock_type { get; set; }
    [Col(4)] public int duration { get; set; }
}

public sealed class NewServerConfigManager() : ConfigTable<int, NewServerConfig, NewServerConfigManager>("NewServer/cfg_new_server");

public sealed class NewServerActRankConfig : ConfigRow<int, NewServerActRankConfig, NewServerActRankConfigManager>, IRankReward
{
    List<ThingBase>? _thing_list;

    [Col(0)] public int id { get; set; }
    [Col(1)] public int act_id { get; set; }
    /// <summary>
    /// The last place of the band, counted in: after a band that ends at 3, a rank of 10 covers
    /// places 4 to 10.
    /// </summary>
    [Col(2)] public int rank { get; set; }
    [Col(3)] public string reward { get; set; } = "";

    /// <summary>
    /// Parsed on the first call and then shared, so callers should not change the list.
    /// </summary>
    public List<ThingBase> GetThings() => _thing_list ??= ThingFactory.ParseList(reward);
}

public sealed class NewServerActRankConfigManager() : ConfigTable<int, NewServerActRankConfig, NewServerActRankConfigManager>("NewServer/cfg_new_server_act_rank")
{
    /// <summary>
    /// Empty until OnConfigAllLoaded replaces it as a whole, so before that GetRewardList gives
    /// null for every event.
    /// </summary>
    Dictionary<int, List<NewServerActRankConfig>> _act_rank_map = [];

    /// <summary>The best first; null when the event has none.</summary>
    public List<NewServerActRankConfig>? GetRewardList(int act_id) => _act_rank_map.GetValueOrDefault(act_id);

    /// <summary>
    /// Takes the first band that reaches the place, or the last band for places beyond them all.
    /// With bands 1, 3 and 10, place 5 and place 11 both get band 10. The result is the raw text,
    /// and "" when the event has no bands.
    /// </summary>
    [Spare] public string GetRewardByRank(int act_id, int rank) => GetRewardList(act_id) is { } bands ? (bands.Find(x => x.rank >= rank) ?? bands[^1]).reward : "";

    /// <summary>
    /// Sorting comes before grouping because GroupBy keeps the order of its source, which leaves
    /// each list ascending by rank. GetRewardByRank depends on that order for its first match.
    /// </summary>
    protected override void OnConfigAllLoaded() => _act_rank_map = ConfigMap.Values.OrderBy(x => x.rank).GroupBy(x => x.act_id).ToDictionary(x => x.Key, x => x.ToList());
}

public sealed class NewServerActTaskConfig : ConfigRow<int, NewServerActTaskConfig, NewServerActTaskConfigManager>, IActTaskConfig
{
    List<ThingBase>? _thing_list;

    [Col(0)] public int id { get; set; }
    [Col(1)] public int act_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(3)] public int is_check_state { get; set; }
    [Col(4)] public int check_type { get; set; }
    [Col(5)] public string param { get; set; } = "";
    [Col(6)] public int navigaiton_id { get; set; }
    [Col(7)] public string des { get => Localised(ref field, 7); set; } = "";

    /// <summary>
    /// Stays empty until Init has run; des holds the pattern it is made from.
    /// </summary>
    public string Desc { get; private set; } = "";

    /// <summary>
    /// Lets windows that know only IActTaskConfig get the same kept list as GetThings.
    /// </summary>
    List<ThingBase> IActTaskConfig.Rewards => GetThings();

    public List<ThingBase> GetThings() => _thing_list ??= ThingFactory.ParseList(rewards);

    /// <summary>
    /// Reads check_type as a CheckSingleConditionType, not as the CheckConditionType that other
    /// tables use, so the same number may not be carried over between them.
    /// </summary>
    public void Init() => Desc = ConditionCheckConfigManager.GetConditonDes((CheckSingleConditionType)check_type, des, ConditionCheckConfigManager.ReadParams(param));
}

public sealed class NewServerActTaskConfigManager() : ConfigTable<int, NewServerActTaskConfig, NewServerActTaskConfigManager>("NewServer/cfg_new_server_act_task")
{
    Dictionary<int, List<NewServerActTaskConfig>> _act_task_map = [];

    /// <summary>By id; null when the event has none.</summary>
    public List<NewServerActTaskConfig>? GetTaskList(int act_id) => _act_task_map.GetValueOrDefault(act_id);

    /// <summary>
    /// Words each task as it arrives. The grouping has to wait for the hook below, which runs over
    /// the whole table.
    /// </summary>
    protected override void OnConfigLoaded(int key, NewServerActTaskConfig row) => row.Init();

    /// <summary>
    /// Sorted by id first, and GroupBy keeps that order within each event.
    /// </summary>
    protected override void OnConfigAllLoaded() => _act_task_map = ConfigMap.Values.OrderBy(x => x.id).GroupBy(x => x.act_id).ToDictionary(x => x.Key, x => x.ToList());
}

public sealed class PartnerAdventureTaskConfig : ConfigRow<int, PartnerAdventureTaskConfig, PartnerAdventureTaskConfigManager>, IActTaskConfig
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string rewards { get; set; } = "";
    [Col(2)] public int check_type { get; set; }
    [Col(3)] public string param { get; set; } = "";
    [Col(4)] public int navigaiton_id { get; set; }
    [Col(5)] public string des { get => Localised(ref field, 5); set; } = "";

    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
    public string Desc { get; private set; } = "";

    /// <summary>
    /// Must run before Desc is read. It can be repeated, since it starts from des again and
    /// replaces the old text.
    /// </summary>
    public void Init() => Desc = ConditionCheckConfigManager.GetConditonDes((CheckSingleConditionType)check_type, des, ConditionCheckConfigManager.ReadParams(param));
}

public sealed class PartnerAdventureTaskConfigManager()
    : ConfigTable<int, PartnerAdventureTaskConfig, PartnerAdventureTaskConfigManager>("PartnerAdventure/cfg_partner_adventure_task")
{
    /// <summary>
    /// Without this call the tasks would load with an empty Desc.
    /// </summary>
    protected override void OnConfigLoaded(int key, PartnerAdventureTaskConfig row) => row.Init();
}

public sealed class PartnerAdventureMonsterConfig : ConfigRow<int, PartnerAdventureMonsterConfig, PartnerAdventureMonsterConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int min_base_score { get; set; }
    [Col(2)] public int max_base_score { get; set; }
    /// <summary>How many partners can go.</summary>
    [Col(3)] public int pos_count { get; set; }
    [Col(4)] public string rewards { get; set; } = "";
    [Col(5)] public string icon { get; set; } = "";
    [Col(6)] public string name { get; set; } = "";

    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
}

public sealed class PartnerAdventureMonsterConfigManager()
    : ConfigTable<int, PartnerAdventureMonsterConfig, PartnerAdventureMonsterConfigManager>("PartnerAdventure/cfg_partner_adventure_monster");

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

    /// <summary>
    /// Pools come first, because the limits below are checked against the rewards gathered from
    /// them. It may run only once for a row: both collections are filled with Add, which throws on
    /// an id already there.
    /// </summary>
    public void Init()
    {
        // A pool without rows adds nothing. A reward id that turns up twice, for example because a
        // pool is listed twice, makes Add throw.
        foreach (var reward in Utils.SplitInt(reward_pools, '|').SelectMany(x => RewardPoolItemConfig.Manager.GetPoolRewardsCofigs(x) ?? []))
            Pool_Reward_Cfgs.Add(reward.id, reward);
        // An entry counts only if it has an id and a limit above 0 and its reward is in the pools.
        // If 101, 102 and 103 are, "101#2|102#0|103" leaves only 101 with limit 2: the second
        // limit is 0 and the third is missing.
        foreach (var entry in limit_count_items.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, > 0 and var limit, ..] && Pool_Reward_Cfgs.ContainsKey(id)) Limit_Count_Items_Dic.Add(id, limit);
    }

    /// <summary>
    /// Tells whether the reward has a limit, not whether it is used up. CheckPoolCanRewardCfgs
    /// compares the wins: with limit 2 a reward stays at 1 win and drops out at 2. Rewards without
    /// a limit stay, and a missing record counts as no wins.
    /// </summary>
    public bool IsLimitReward(int reward_id) => Limit_Count_Items_Dic.ContainsKey(reward_id);

    /// <summary>What can still be won.</summary>
    /// <param name="record">How often each reward has been won.</param>
    [Spare] public HashSet<RewardPoolItemConfig> CheckPoolCanRewardCfgs(IReadOnlyDictionary<int, int>? record) =>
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
    /// <summary>
    /// Higher comes first in the lists of GetPoolRewardsCofigs, and the summon rows take over that
    /// order within each pool.
    /// </summary>
    [Col(4)] public int sort_weight { get; set; }
    [Col(5)] public int bubble_quality { get; set; }

    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(things);
}

public sealed class RewardPoolItemConfigManager() : ConfigTable<int, RewardPoolItemConfig, RewardPoolItemConfigManager>("NewServer/CommonSummonActivity/cfg_reward_pool_item")
{
    /// <summary>
    /// Stays empty until the whole table has loaded; a summon row that ran Init before then would
    /// find no rewards and drop its limits too.
    /// </summary>
    Dictionary<int, List<RewardPoolItemConfig>> _pool_2_reward_items = [];

    /// <summary>In the order in which they are shown; null for a pool without rows.</summary>
    public List<RewardPoolItemConfig>? GetPoolRewardsCofigs(int pool_id) => _pool_2_reward_items.GetValueOrDefault(pool_id);

    /// <summary>
    /// Sorted before grouping, so each pool's list keeps the descending order. The sort is stable:
    /// rows of equal weight stay in the order in which ConfigMap lists them.
    /// </summary>
    protected override void OnConfigAllLoaded() =>
        _pool_2_reward_items = ConfigMap.Values.OrderByDescending(x => x.sort_weight).GroupBy(x => x.pool_id).ToDictionary(x => x.Key, x => x.ToList());
}
