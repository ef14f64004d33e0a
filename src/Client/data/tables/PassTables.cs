/*
 * Describes the battle pass: its steps with their free, silver and gold rewards, the passes on
 * offer, and a table that leads to store products. Reward texts become items on first use and are
 * then kept. The manager turns a stage into the furthest step within reach and adds up what a
 * whole track pays.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;

/// <summary>A step of the pass. Steps are numbered from 1 in the order of their stages.</summary>
public sealed class BattlePassConfig : ConfigRow<int, BattlePassConfig, BattlePassConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// With steps 1, 2 and 3 at stages 5, 10 and 15, stage 12 gives step 2. GetMaxIdCanPick takes
    /// the last match in table order, so rows must stand by rising stage.
    /// </summary>
    [Col(1)] public int unlock_adventure_id { get; set; }
    [Col(2)] public string free_award { get; set; } = "";
    [Col(3)] public string silver_award { get; set; } = "";
    [Col(4)] public string gold_award { get; set; } = "";

    public ThingBase? Free_Award => field ??= ThingFactory.Parse(free_award);
    public ThingBase? Silver_Award_1 => Silver_Pair?[0];
    public ThingBase? Silver_Award_2 => Silver_Pair?[1];
    public ThingBase? Gold_Award_1 => Gold_Pair?[0];
    public ThingBase? Gold_Award_2 => Gold_Pair?[1];

    /// <summary>
    /// The check on gold_award comes first, so this can be null although silver_award names two
    /// items.
    /// </summary>
    List<ThingBase>? Silver_Pair => field ??= gold_award == "" ? null : Pair(silver_award);
    /// <summary>
    /// Depends on the silver pair: without it the gold items are null too.
    /// </summary>
    List<ThingBase>? Gold_Pair => field ??= Silver_Pair is null ? null : Pair(gold_award);

    /// <summary>
    /// Exactly two items or nothing: a list of one or three gives null.
    /// </summary>
    static List<ThingBase>? Pair(string items) => ThingFactory.ParseList(items) is { Count: 2 } pair ? pair : null;
}

public sealed class BattlePassConfigManager() : ConfigTable<int, BattlePassConfig, BattlePassConfigManager>("cfg_battle_pass")
{
    List<int>? _id_list;

    /// <summary>All that the track pays.</summary>
    public List<ThingBase> Silver_Condition_Rewards => field ??= Sum(x => x.silver_award);
    public List<ThingBase> Gold_Condition_Rewards => field ??= Sum(x => x.gold_award);

    /// <summary>
    /// Each caller gets the same list, so it must not be changed.
    /// </summary>
    public List<int> GetIdList() => _id_list ??= [.. ConfigMap.Keys];

    /// <summary>The last step that this stage reaches; 0 for none.</summary>
    public int GetMaxIdCanPick(int adventure_id) => ConfigMap.Values.LastOrDefault(x => x.unlock_adventure_id <= adventure_id)?.id ?? 0;

    /// <summary>
    /// Reads the raw texts and not the pairs, so lists of any length count.
    /// </summary>
    List<ThingBase> Sum(Func<BattlePassConfig, string> track) => ThingUtils.Merge([.. ConfigMap.Values.SelectMany(x => ThingFactory.ParseList(track(x)))]);
}

/// <summary>A pass that one can buy. Name and description are text keys.</summary>
public sealed class BattlePassThingDetailConfig : ConfigRow<int, BattlePassThingDetailConfig, BattlePassThingDetailConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string buy_rewards { get; set; } = "";
    [Col(2)] public string name { get; set; } = "";
    [Col(3)] public int quality { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public string description { get; set; } = "";

    public List<ThingBase> Buy_Rewards => field ??= ThingFactory.ParseList(buy_rewards);

    /// <summary>
    /// The public name stays a key; the text is looked up on each read through the interface.
    /// </summary>
    string IThingRow.name => Lang.Get(name);
    string IThingRow.intro => Lang.Get(description);
}

public sealed class BattlePassThingDetailConfigManager() : ConfigTable<int, BattlePassThingDetailConfig, BattlePassThingDetailConfigManager>("cfg_battle_pass_thing_detail");

public sealed class IapBattlePassConfig : ConfigRow<int, IapBattlePassConfig, IapBattlePassConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
}

public sealed class IapBattlePassConfigManager() : ConfigTable<int, IapBattlePassConfig, IapBattlePassConfigManager>("Pay/cfg_iap_battle_pass");
