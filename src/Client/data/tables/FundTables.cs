/*
 * Reads the level funds: steps with a free and a bought reward, and the rows that describe the
 * purchase. LevelFundConfigManager groups the steps by type at the first lookup and keeps the
 * groups. The player's level or chest level then picks the last step reached, and the position is
 * counted within the same group.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>A step of a fund. Ids rise with the level.</summary>
public sealed class LevelFundConfig : ConfigRow<int, LevelFundConfig, LevelFundConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int type { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public string free_reward { get; set; } = "";
    [Col(4)] public string advance_reward { get; set; } = "";

    public LevelFundType LevelFundType => (LevelFundType)type;
    public List<ThingBase> Free_Things_Reward => field ??= ThingFactory.ParseList(free_reward);
    public List<ThingBase> Advance_Thing_Reward => field ??= ThingFactory.ParseList(advance_reward);
}

public sealed class LevelFundConfigManager() : ConfigTable<int, LevelFundConfig, LevelFundConfigManager>("cfg_level_fund")
{
    /// <summary>
    /// Built at the first read and not again, so that read must come after the table is loaded.
    /// FindLast and the positions depend on the order by id.
    /// </summary>
    Dictionary<LevelFundType, List<LevelFundConfig>> By_Type =>
        field ??= ConfigMap.Values.GroupBy(x => x.LevelFundType).ToDictionary(x => x.Key, x => x.OrderBy(step => step.id).ToList());

    public List<LevelFundConfig>? GetCfgsByType(LevelFundType type) => By_Type.GetValueOrDefault(type);

    /// <summary>All that the bought track pays.</summary>
    public List<ThingBase>? GetConditionRewards(LevelFundType type) => !By_Type.ContainsKey(type) ? null
        : ThingUtils.Merge([.. ConfigMap.Values.Where(x => x.LevelFundType == type).SelectMany(x => ThingFactory.ParseList(x.advance_reward))]);

    /// <summary>The last step that the player has reached.</summary>
    public LevelFundConfig? GetMaxCanRewardCfg(LevelFundType type)
    {
        // Only Role_Level goes by the player's level; a fund of another type is measured by the
        // chest level.
        var level = type == LevelFundType.Role_Level ? User.Instance.Level : UserChestManager.Instance.GetChestLevel();
        // With steps at 10, 20 and 30, level 25 gives the step at 20 and level 9 gives null.
        return GetCfgsByType(type)?.FindLast(x => x.level <= level);
    }

    /// <summary>
    /// 0 means either the first step or none at all; GetMaxCanRewardCfg tells them apart.
    /// </summary>
    public int GetMaxCanRewardPos(LevelFundType type) => GetMaxCanRewardCfg(type) is { } step ? By_Type[type].IndexOf(step) : 0;
}

public sealed class LevelFundPayConfig : ConfigRow<int, LevelFundPayConfig, LevelFundPayConfigManager>, IThingRow
{
    [Col(0)] public int type { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string buy_reward { get; set; } = "";
    [Col(3)] public string name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public int quality { get; set; }
    [Col(6)] public string intro { get => Localised(ref field, 6); set; } = "";
}

public sealed class LevelFundPayConfigManager() : ConfigTable<int, LevelFundPayConfig, LevelFundPayConfigManager>("Pay/cfg_level_fund_pay");
