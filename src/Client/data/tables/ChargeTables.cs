using System.Collections.Generic;
using Corvel;
using Vantrel;

/// <summary>One turn of the bonus for days with a purchase.</summary>
public sealed class ChargeAdditionGroupConfig : ConfigRow<int, ChargeAdditionGroupConfig, ChargeAdditionGroupConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int next { get; set; }
    [Col(2)] public int days { get; set; }
    [Col(3)] public string items { get; set; } = "";
    /// <summary>Free, once a day.</summary>
    [Col(4)] public string reward { get; set; } = "";
    /// <summary>Where Go leads.</summary>
    [Col(5)] public int navigaiton_id { get; set; }

    public ThingBase? Reward => field ??= ThingFactory.Parse(reward);
}

public sealed class ChargeAdditionGroupConfigManager()
    : ConfigTable<int, ChargeAdditionGroupConfig, ChargeAdditionGroupConfigManager>("ChargeAddition/cfg_charge_addition_group");

public sealed class ChargeAdditionItemConfig : ConfigRow<int, ChargeAdditionItemConfig, ChargeAdditionItemConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int unlock_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";

    public List<ThingBase> Reward => field ??= ThingFactory.ParseList(rewards);
}

public sealed class ChargeAdditionItemConfigManager()
    : ConfigTable<int, ChargeAdditionItemConfig, ChargeAdditionItemConfigManager>("ChargeAddition/cfg_charge_addition_item");

public sealed class ChargeAdditionUnlockConfig : ConfigRow<int, ChargeAdditionUnlockConfig, ChargeAdditionUnlockConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="CheckConditionType"/>.</summary>
    [Col(1)] public int check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public string des { get => Localised(ref field, 3); set; } = "";

    public string Desc { get; private set; } = "";

    public void Load() => Desc = ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, ConditionCheckConfigManager.ReadParams(param));
}

public sealed class ChargeAdditionUnlockConfigManager()
    : ConfigTable<int, ChargeAdditionUnlockConfig, ChargeAdditionUnlockConfigManager>("ChargeAddition/cfg_charge_addition_unlock")
{
    protected override void OnConfigLoaded(int key, ChargeAdditionUnlockConfig row) => row.Load();
}

public sealed class ChargeNumConfig : ConfigRow<int, ChargeNumConfig, ChargeNumConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int navigaiton_id { get; set; }
}

public sealed class ChargeNumConfigManager() : ConfigTable<int, ChargeNumConfig, ChargeNumConfigManager>("ChargeNum/cfg_charge_num")
{
    /// <summary>Where Go leads: the first row says it.</summary>
    public int Navigaiton_Id => ConfigMap.GetAt(0).Value.navigaiton_id;
}

/// <summary>A prize for so many points.</summary>
public sealed class ChargeNumRewardConfig : ConfigRow<int, ChargeNumRewardConfig, ChargeNumRewardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int vip_score { get; set; }
    [Col(2)] public string rewards { get; set; } = "";

    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(rewards);
}

public sealed class ChargeNumRewardConfigManager() : ConfigTable<int, ChargeNumRewardConfig, ChargeNumRewardConfigManager>("ChargeNum/cfg_charge_num_reward");
