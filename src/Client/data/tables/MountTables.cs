/*
 * Keeps the mount tables: the mounts themselves, their shared ranks and levels, the conditions for
 * buying one and the outcomes of training. A mount row also serves as an IThingRow, so cells can
 * show it like any other possession. Costs and condition texts are computed by properties that
 * keep their result, and the loading hooks read those properties once so that the work is done
 * before a window needs it. The level table also tracks its highest level.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

public sealed class MountConfig : ConfigRow<int, MountConfig, MountConfigManager>, IThingRow
{
    /// <summary>
    /// Built by the first call of GetAttrDictionary and handed out as it is afterwards. Callers
    /// share this one instance, so they must copy it before adding up several mounts.
    /// </summary>
    Dictionary<GameProperty, int>? _attr_dictionary;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    /// <summary>Not 0: comes from somewhere else than the book.</summary>
    [Col(2)] public int cant_request_unlock { get; set; }
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string icon_big { get; set; } = "";
    [Col(5)] public int quality { get; set; }
    [Col(6)] public int unlock_id { get; set; }
    [Col(7)] public string unlock_cost_thing { get; set; } = "";
    /// <summary>
    /// This and the next five columns are the rates that GetAttrDictionary collects. A rate of 0 is
    /// left out there, so a mount with only crit 50 and stun 20 yields two entries. A new rate
    /// needs a column here and a pair in that method.
    /// </summary>
    [Col(8)] public int crit { get; set; }
    [Col(9)] public int dodge { get; set; }
    [Col(10)] public int continues_hit { get; set; }
    [Col(11)] public int hit_back { get; set; }
    [Col(12)] public int stun { get; set; }
    [Col(13)] public int suck_blood { get; set; }

    public bool Cant_Request_Unlock => cant_request_unlock != 0;
    /// <summary>
    /// Null when Parse finds no cost; in that case nothing is kept and the next read parses again.
    /// </summary>
    public ThingBase? Unlock_Cost_Thing => field ??= ThingFactory.Parse(unlock_cost_thing);

    /// <summary>
    /// Mounts have no column for an intro, so the name stands in. It is visible only through
    /// IThingRow.
    /// </summary>
    string IThingRow.intro => name;

    /// <summary>What it adds to the hero's rates as soon as it is owned.</summary>
    public Dictionary<GameProperty, int> GetAttrDictionary() => _attr_dictionary ??= new[]
    {
        (GameProperty.CRIT, crit), (GameProperty.DODGE, dodge), (GameProperty.CONTINUES_HIT, continues_hit),
        (GameProperty.HIT_BACK, hit_back), (GameProperty.STUN, stun), (GameProperty.SUCK_BLOOD, suck_blood),
    }.Where(x => x.Item2 != 0).ToDictionary();
}

public sealed class MountConfigManager() : ConfigTable<int, MountConfig, MountConfigManager>("Mount/cfg_mount")
{
    /// <summary>
    /// Reads the cost only for its side effect, so that it is parsed while the table loads.
    /// </summary>
    protected override void OnConfigLoaded(int key, MountConfig row) => _ = row.Unlock_Cost_Thing;
}

/// <summary>A rank of the mounts.</summary>
public sealed class MountAdvanceConfig : ConfigRow<int, MountAdvanceConfig, MountAdvanceConfigManager>
{
    [Col(0)] public int stage { get; set; }
    [Col(1)] public int speed { get; set; }
    /// <summary>Of the next rank.</summary>
    [Col(2)] public string cost_thing { get; set; } = "";
    [Col(3)] public int limit_level { get; set; }

    /// <summary>
    /// Belongs to the step up from this stage, so the price of reaching stage 4 is in the row of
    /// stage 3.
    /// </summary>
    public ThingBase? Cost_Thing => field ??= ThingFactory.Parse(cost_thing);
}

public sealed class MountAdvanceConfigManager() : ConfigTable<int, MountAdvanceConfig, MountAdvanceConfigManager>("Mount/cfg_mount_advance")
{
    protected override void OnConfigLoaded(int key, MountAdvanceConfig row) => _ = row.Cost_Thing;
}

/// <summary>A level of the mounts.</summary>
public sealed class MountUpgradeConfig : ConfigRow<int, MountUpgradeConfig, MountUpgradeConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int hp { get; set; }
    [Col(2)] public int attack { get; set; }
    [Col(3)] public int defense { get; set; }
    /// <summary>Of one training.</summary>
    [Col(4)] public string cost_thing { get; set; } = "";

    public ThingBase? Cost_Thing => field ??= ThingFactory.Parse(cost_thing);
}

public sealed class MountUpgradeConfigManager() : ConfigTable<int, MountUpgradeConfig, MountUpgradeConfigManager>("Mount/cfg_mount_upgrade")
{
    /// <summary>
    /// The highest level loaded so far, whatever the order of the rows, and 0 before the first.
    /// </summary>
    public int Max_Level { get; private set; }

    protected override void OnConfigLoaded(int key, MountUpgradeConfig row)
    {
        Max_Level = Math.Max(Max_Level, row.level);
        // Parses the training cost now, so the first read by a window finds it ready.
        _ = row.Cost_Thing;
    }
}

/// <summary>What a mount asks for before it can be bought.</summary>
public sealed class MountUnlockConfig : ConfigRow<int, MountUnlockConfig, MountUnlockConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public string des { get => Localised(ref field, 3); set; } = "";

    /// <summary>
    /// Differs from des only in case: des is the pattern, this the text with the numbers from param
    /// worded in. It is made once, so a later change to des or param has no effect.
    /// </summary>
    public string desc => field ??= ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, ConditionCheckConfigManager.ReadParams(param));
}

public sealed class MountUnlockConfigManager() : ConfigTable<int, MountUnlockConfig, MountUnlockConfigManager>("Mount/cfg_mount_unlock")
{
    /// <summary>
    /// Words the condition during loading. The result is kept in the row, so the value itself can
    /// be dropped here.
    /// </summary>
    protected override void OnConfigLoaded(int key, MountUnlockConfig row) => _ = row.desc;
}

/// <summary>How well one training can go. The server draws it.</summary>
[Spare]
public sealed class MountTrainInsightConfig : ConfigRow<int, MountTrainInsightConfig, MountTrainInsightConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int add_progress { get; set; }
    [Col(2)] public int sound { get; set; }
}

[Spare]
public sealed class MountTrainInsightConfigManager() : ConfigTable<int, MountTrainInsightConfig, MountTrainInsightConfigManager>("Mount/cfg_mount_train_insight");
