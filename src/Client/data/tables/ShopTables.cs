/*
 * Holds the tables of what players can buy: two kinds of cards, season passes and level funds. The
 * managers only name their table and add no index or loading step, so rows are found by their int
 * key alone. Rewards stay plain text here, and the code that hands them out has to parse them.
 * Passes and funds are also IThingRow, so code that works with that interface can take them like
 * other things.
 */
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
    /// <summary>
    /// The 7 is the column number once more and has to follow the Col above it.
    /// </summary>
    [Col(7)] public string name { get => Localised(ref field, 7); set; } = "";
}

public sealed class CardPrivilegeConfigManager() : ConfigTable<int, CardPrivilegeConfig, CardPrivilegeConfigManager>("cfg_card_privilege");

/// <summary>
/// Unlike the privilege cards, these carry a duration in days, an effect as text, and the title and
/// content of a mail.
/// </summary>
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

/// <summary>A season pass that one can buy. Name and description are text keys.</summary>
public sealed class BattlePassThingDetailConfig : ConfigRow<int, BattlePassThingDetailConfig, BattlePassThingDetailConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string buy_rewards { get; set; } = "";
    [Col(2)] public string name { get; set; } = "";
    [Col(3)] public int quality { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public string description { get; set; } = "";

    /// <summary>
    /// The row has two names: read directly, name is the text key, and only through IThingRow does
    /// it become the text in the player's language. The look-up runs on each read.
    /// </summary>
    string IThingRow.name => Lang.Get(name);
    string IThingRow.intro => Lang.Get(description);
}

public sealed class BattlePassThingDetailConfigManager() : ConfigTable<int, BattlePassThingDetailConfig, BattlePassThingDetailConfigManager>("cfg_battle_pass_thing_detail");

/// <summary>
/// Its name and intro are localised by their own getters, so they serve IThingRow directly, without
/// the explicit members that the season pass needs.
/// </summary>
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
