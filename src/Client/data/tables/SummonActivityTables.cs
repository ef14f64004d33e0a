/*
 * Holds the tables of the summon events: rewards for a number of summons, tasks and gift packs.
 * Rows belong to an event through act_id, and each table groups its rows by event once all of them
 * are loaded, so that callers can ask by NewServerActId. An event without rows gives null instead
 * of an empty list. Task rows build their description as they load, while gift rows can still be
 * changed later by a server message.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A reward for so many summons of an event.</summary>
public sealed class SummonAccumulateRewardConfig : ConfigRow<int, SummonAccumulateRewardConfig, SummonAccumulateRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int act_id { get; set; }
    [Col(2)] public int progress { get; set; }
    [Col(3)] public string rewards { get; set; } = "";

    /// <summary>
    /// A plain cast without a check: a number that the enum does not define still becomes a value
    /// and forms its own group.
    /// </summary>
    public NewServerActId Activity_Type => (NewServerActId)act_id;
    /// <summary>
    /// Parsed on the first read and kept, so setting rewards afterwards has no effect on it.
    /// </summary>
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
}

public sealed class SummonAccumulateRewardConfigManager()
    : ConfigTable<int, SummonAccumulateRewardConfig, SummonAccumulateRewardConfigManager>("NewServer/CommonSummonActivity/cfg_summon_accumulate_reward")
{
    /// <summary>
    /// Empty until OnConfigAllLoaded replaces it as a whole; until then each lookup gives null.
    /// </summary>
    Dictionary<NewServerActId, List<SummonAccumulateRewardConfig>> _act_2_progress_cfgs_dic = [];

    /// <summary>
    /// Reads the last entry, which is the highest because the lists are sorted by progress. Steps
    /// of 10, 30 and 50 give 50; an event without rows gives 0. GroupBy makes no empty groups, so a
    /// list that was found has a last entry.
    /// </summary>
    [Spare] public int GetMaxProgress(NewServerActId act) => int.Max(0, GetActProgressCfgs(act)?[^1].progress ?? 0);

    /// <summary>The nearest first; null when the event has none.</summary>
    public List<SummonAccumulateRewardConfig>? GetActProgressCfgs(NewServerActId act) => _act_2_progress_cfgs_dic.GetValueOrDefault(act);

    /// <summary>
    /// The sort must come before the grouping. GroupBy keeps the order of its source within each
    /// group, so every list comes out ascending, which GetMaxProgress depends on.
    /// </summary>
    protected override void OnConfigAllLoaded() =>
        _act_2_progress_cfgs_dic = ConfigMap.Values.OrderBy(x => x.progress).GroupBy(x => x.Activity_Type).ToDictionary(x => x.Key, x => x.ToList());
}

public sealed class CommonSummonActivityTaskConfig : ConfigRow<int, CommonSummonActivityTaskConfig, CommonSummonActivityTaskConfigManager>, IActTaskConfig
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int act_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(3)] public int is_check_state { get; set; }
    [Col(4)] public int check_type { get; set; }
    /// <summary>Joined by "#".</summary>
    [Col(5)] public string param { get; set; } = "";
    [Col(6)] public int navigaiton_id { get; set; }
    /// <summary>
    /// The number given to Localised equals the Col number, here as in the other localised columns,
    /// so the two have to be changed together.
    /// </summary>
    [Col(7)] public string des { get => Localised(ref field, 7); set; } = "";

    /// <summary>It asks for a state, not for a count.</summary>
    public bool Is_Check_State => is_check_state != 0;
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
    public string Desc { get; private set; } = "";

    /// <summary>
    /// Needs the columns to be filled first, so the table calls it from OnConfigLoaded. Desc is a
    /// stored result: setting des or param later does not reach it until Init runs again.
    /// </summary>
    public void Init()
    {
        var numbers = ConditionCheckConfigManager.ReadParams(param);
        // The check_type number is read against one of two enums, and is_check_state picks which.
        // The same 5 is a CheckConditionType when the flag is 1 and a CheckSingleConditionType
        // when it is 0, so neither column can be read alone.
        Desc = Is_Check_State
            ? ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, numbers)
            : ConditionCheckConfigManager.GetConditonDes((CheckSingleConditionType)check_type, des, numbers);
    }
}

public sealed class CommonSummonActivityTaskConfigManager()
    : ConfigTable<int, CommonSummonActivityTaskConfig, CommonSummonActivityTaskConfigManager>("NewServer/CommonSummonActivity/cfg_common_summon_activity_task")
{
    /// <summary>
    /// Keyed by the raw act_id rather than the enum, which is why the lookup casts its argument to
    /// int.
    /// </summary>
    Dictionary<int, List<CommonSummonActivityTaskConfig>> _act_2_task_cfgs_dic = [];

    [Spare] public List<CommonSummonActivityTaskConfig>? GetActTaskConfigs(NewServerActId act_id) => _act_2_task_cfgs_dic.GetValueOrDefault((int)act_id);

    protected override void OnConfigLoaded(int key, CommonSummonActivityTaskConfig row) => row.Init();

    protected override void OnConfigAllLoaded() => _act_2_task_cfgs_dic = ConfigMap.Values.GroupBy(x => x.act_id).ToDictionary(x => x.Key, x => x.ToList());
}

/// <summary>A pack of an event. The server may name another product and other contents.</summary>
public sealed class CommonSummonActivityGiftConfig : ConfigRow<int, CommonSummonActivityGiftConfig, CommonSummonActivityGiftConfigManager>, IActGiftConfig
{
    [Col(0)] public int id { get; set; }
    /// <summary>Below 1 for a free pack.</summary>
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public int act_id { get; set; }
    [Col(3)] public string reward { get; set; } = "";
    [Col(4)] public string name { get => Localised(ref field, 4); set; } = "";

    /// <summary>
    /// Parses the table's text on first read, unless Unpack has already put the server's list here.
    /// </summary>
    public List<ThingBase> Rewards { get => field ??= ThingFactory.ParseList(reward); private set; }

    /// <summary>
    /// Null leaves the row as it is. Otherwise product and contents are replaced together, even if
    /// Rewards was read before; callers that kept the former list still hold the former contents.
    /// </summary>
    public void Unpack(MsgCommonSummonActivityGiftConfig? data)
    {
        if (data is not null) (iap_id, Rewards) = (data.iap_id, ThingFactory.ParseList(data.rewards));
    }
}

public sealed class CommonSummonActivityGiftConfigManager()
    : ConfigTable<int, CommonSummonActivityGiftConfig, CommonSummonActivityGiftConfigManager>("Pay/cfg_common_summon_activity_gift")
{
    /// <summary>
    /// Filled while rows load, from the iap_id that the table gives. It holds one pack per event.
    /// </summary>
    readonly Dictionary<int, int> _act_2_free_gift_id_dic = [];
    Dictionary<int, List<CommonSummonActivityGiftConfig>> _act_2_gift_cfgs_dic = [];

    public List<CommonSummonActivityGiftConfig>? GetCommonSummonActivityGiftConfigs(NewServerActId act_id) => _act_2_gift_cfgs_dic.GetValueOrDefault((int)act_id);

    /// <summary>-1 when the event has none.</summary>
    public int GetFreeGiftConfigId(NewServerActId act_id) => _act_2_free_gift_id_dic.GetValueOrDefault((int)act_id, -1);

    protected override void OnConfigLoaded(int key, CommonSummonActivityGiftConfig row)
    {
        // TryAdd keeps the first free pack and ignores later ones: if packs 11 and 14 of one event
        // are both free and load in that order, 11 stays.
        if (row.iap_id < 1) _act_2_free_gift_id_dic.TryAdd(row.act_id, row.id);
    }

    protected override void OnConfigAllLoaded() => _act_2_gift_cfgs_dic = ConfigMap.Values.GroupBy(x => x.act_id).ToDictionary(x => x.Key, x => x.ToList());
}
