using System.Collections.Generic;
using Corvel;

public sealed class CardPrivilegeConfig : ConfigRow<int, CardPrivilegeConfig, CardPrivilegeConfigManager>
{
    /// <summary>A <see cref="ServerCommon.CardPrivilegeType"/>.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public int discount_iap_id { get; set; }
    [Col(3)] public string purcharse_reward { get; set; } = "";
    [Col(4)] public string everyday_reward { get; set; } = "";
    [Col(5)] public int attack { get; set; }
    [Col(6)] public int speed { get; set; }
    [Col(7)] public string name { get => Localised(ref field, 7); set; } = "";

    public List<ThingBase> Purchase_Rewards => field ??= ThingFactory.ParseList(purcharse_reward);
    public List<ThingBase> Everyday_Rewards => field ??= ThingFactory.ParseList(everyday_reward);
}

public sealed class CardPrivilegeConfigManager() : ConfigTable<int, CardPrivilegeConfig, CardPrivilegeConfigManager>("cfg_card_privilege");

public sealed class CardCommonConfig : ConfigRow<int, CardCommonConfig, CardCommonConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public int discount_iap_id { get; set; }
    [Col(3)] public int duration_day { get; set; }
    [Col(4)] public string effect_param { get; set; } = "";
    [Col(5)] public string purcharse_reward { get; set; } = "";
    [Col(6)] public string daily_reward { get; set; } = "";
    [Col(7)] public string name { get => Localised(ref field, 7); set; } = "";
    [Col(8)] public string icon { get; set; } = "";
    [Col(9)] public string mail_title { get => Localised(ref field, 9); set; } = "";
    [Col(10)] public string mail_content { get => Localised(ref field, 10); set; } = "";
}

public sealed class CardCommonConfigManager() : ConfigTable<int, CardCommonConfig, CardCommonConfigManager>("cfg_card_common");

public sealed class CardIronsmithWeeklyConfig : ConfigRow<int, CardIronsmithWeeklyConfig, CardIronsmithWeeklyConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string purcharse_reward { get; set; } = "";
    [Col(3)] public string everyday_reward { get; set; } = "";
    [Col(4)] public string name { get => Localised(ref field, 4); set; } = "";
}

public sealed class CardIronsmithWeeklyConfigManager() : ConfigTable<int, CardIronsmithWeeklyConfig, CardIronsmithWeeklyConfigManager>("cfg_card_ironsmith_weekly");
