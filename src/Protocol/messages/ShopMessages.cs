using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>The player's purchase totals, as sent at login.</summary>
[ProtoContract]
public partial class MsgPurchase : IMessage
{
    /// <summary>Number of purchases.</summary>
    [ProtoMember(1)] public int purchase_cnt { get; set; }
    /// <summary>Total spent.</summary>
    [ProtoMember(2)] public double purchase_price { get; set; }
}

/// <summary>One store product.</summary>
[ProtoContract]
public partial class MsgIapConfig : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int product_type { get; set; }
    [ProtoMember(3)] public int base_part { get; set; }
    [ProtoMember(4)] public int bonus_part { get; set; }
    [ProtoMember(5)] public string currency { get; set; } = "";
    [ProtoMember(6)] public float price { get; set; }
    [ProtoMember(7)] public string price_text { get; set; } = "";
    [ProtoMember(8)] public string product_id_appstore { get; set; } = "";
    [ProtoMember(9)] public string product_id_googleplay { get; set; } = "";
    [ProtoMember(10)] public string product_name { get; set; } = "";
}

/// <summary>Delivery of a store purchase confirmed by the server.</summary>
[ProtoContract]
public partial class MsgBuyResult : IMessage
{
    /// <summary>The store product (row of the product table); decides which feature is told.</summary>
    [ProtoMember(1)] public int iap_id { get; set; }
    /// <summary>
    /// Feature-specific parameter of the purchase as text (a number for most features); handed to the feature that owns the product.
    /// </summary>
    [ProtoMember(2)] public string param { get; set; } = "";
}

[ProtoContract]
public partial class MsgOrder : IMessage
{
    [ProtoMember(1)] public int purchase_cnt { get; set; }
    [ProtoMember(2)] public int purchase_diamond_num { get; set; }
}

/// <summary>Shop products and limits.</summary>
[ProtoContract]
public partial class MsgUserShop : IMessage
{
    [ProtoMember(1)] public List<MsgUserShopLimitProduct> limit_products_list { get; set; } = [];
    [ProtoMember(2)] public List<MsgUserShopProductDetail> products_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserShopProductDetail : IMessage
{
    [ProtoMember(1)] public int product_id { get; set; }
    /// <summary>ServerCommon.ShopProductType number; DIAMOND (4) products are bought with a store product.</summary>
    [ProtoMember(2)] public int product_type { get; set; }
    /// <summary>Display order (ascending).</summary>
    [ProtoMember(3)] public int sort_weight { get; set; }
    /// <summary>Item text.</summary>
    [ProtoMember(4)] public string product { get; set; } = "";
    /// <summary>Item text; for DIAMOND (4) products the store product id as a number.</summary>
    [ProtoMember(5)] public string cost { get; set; } = "";
    [ProtoMember(6)] public int on_sale_original_cost { get; set; }
    [ProtoMember(7)] public int limit_type { get; set; }
    [ProtoMember(8)] public int limit_count { get; set; }
}

/// <summary>Purchases so far of one limited product.</summary>
[ProtoContract]
public partial class MsgUserShopLimitProduct : IMessage
{
    [ProtoMember(1)] public int product_id { get; set; }
    /// <summary>Purchases made.</summary>
    [ProtoMember(2)] public int count { get; set; }
}

[ProtoContract]
public partial class MsgUserSpecialGift : IMessage
{
    [ProtoMember(1)] public int daily_refresh_time { get; set; }
    [ProtoMember(2)] public int weekly_refresh_time { get; set; }
    [ProtoMember(3)] public int monthly_refresh_time { get; set; }
    [ProtoMember(4)] public List<MsgUserSpecialDailyGift> daily_special_gift_list { get; set; } = [];
    [ProtoMember(5)] public List<MsgUserSpecialWeeklyGift> weekly_special_gift_list { get; set; } = [];
    [ProtoMember(6)] public List<MsgUserSpecialMonthlyGift> monthly_special_gift_list { get; set; } = [];
    [ProtoMember(7)] public List<MsgUserBuyAllSpecialDailyGift> buy_all_daily_special_gift_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserSpecialDailyGift : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public bool Is_Buy { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string Award_Thing { get; set; } = "";
    /// <summary>Store product.</summary>
    [ProtoMember(4)] public int Iap_Id { get; set; }
}

[ProtoContract]
public partial class MsgUserSpecialWeeklyGift : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public bool Is_Buy { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string Award_Thing { get; set; } = "";
    /// <summary>Store product.</summary>
    [ProtoMember(4)] public int Iap_Id { get; set; }
    [ProtoMember(5)] public int Type { get; set; }
    [ProtoMember(6)] public int Type_Id { get; set; }
    [ProtoMember(7)] public int Limit_Buy_Num { get; set; }
}

[ProtoContract]
public partial class MsgUserSpecialMonthlyGift : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public bool Is_Buy { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string Award_Thing { get; set; } = "";
    /// <summary>Store product.</summary>
    [ProtoMember(4)] public int Iap_Id { get; set; }
    [ProtoMember(5)] public int Type { get; set; }
    [ProtoMember(6)] public int Type_Id { get; set; }
    [ProtoMember(7)] public int Limit_Buy_Num { get; set; }
}

/// <summary>The buy-all offer of the daily special gifts.</summary>
[ProtoContract]
public partial class MsgUserBuyAllSpecialDailyGift : IMessage
{
    [ProtoMember(1)] public int Id { get; set; }
    /// <summary>The daily gifts the offer covers; matched as an ordered list.</summary>
    [ProtoMember(2, IsPacked = false)] public List<int> Daily_Gift_Id_List { get; set; } = [];
    /// <summary>Store product.</summary>
    [ProtoMember(3)] public int Iap_Id { get; set; }
}

[ProtoContract]
public partial class MsgCustomGifts : IMessage
{
    [ProtoMember(1)] public List<MsgCustomGift> custom_gifts { get; set; } = [];
}

[ProtoContract]
public partial class MsgCustomGift : IMessage
{
    [ProtoMember(1)] public long gift_id { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(2)] public string gift_content { get; set; } = "";
    [ProtoMember(3)] public int iap_id { get; set; }
    [ProtoMember(4)] public int end_time { get; set; }
    [ProtoMember(5)] public int gift_value { get; set; }
    /// <summary>Shown discount text.</summary>
    [ProtoMember(6)] public string discount { get; set; } = "";
    [ProtoMember(7)] public int bg_id { get; set; }
    [ProtoMember(8)] public string gift_name { get; set; } = "";
}

/// <summary>The answer to checking a custom gift before buying.</summary>
[ProtoContract]
public partial class MsgCustomGiftBuyCheck
{
    /// <summary>false: the purchase does not go ahead; config holds the current gifts.</summary>
    [ProtoMember(1)] public bool can_buy { get; set; }
    [ProtoMember(2)] public MsgCustomGifts? config { get; set; }
}

/// <summary>A custom gift was triggered.</summary>
[ProtoContract]
public partial class MsgCustomGiftTrigger : IMessage
{
    [ProtoMember(1)] public long trigger_id { get; set; }
    [ProtoMember(2)] public MsgCustomGifts? config { get; set; }
}

/// <summary>The newbie gift state, as sent at login.</summary>
[ProtoContract]
public partial class MsgNewbieGiftLogin : IMessage
{
    [ProtoMember(1)] public MsgNewbieGift? gift_info { get; set; }
    [ProtoMember(2)] public int Min_Gift_Id { get; set; }
    [ProtoMember(3)] public int Max_Gift_Id { get; set; }
}

/// <summary>The newbie gift state with its configuration.</summary>
[ProtoContract]
public partial class MsgNewbieGiftResult : IMessage
{
    [ProtoMember(1)] public MsgNewbieGift? gift_info { get; set; }
    [ProtoMember(2)] public List<MsgNewbieGiftConfig> config_list { get; set; } = [];
}

/// <summary>The newbie gift progress.</summary>
[ProtoContract]
public partial class MsgNewbieGift : IMessage
{
    [ProtoMember(1)] public int gift_id { get; set; }
}

[ProtoContract]
public partial class MsgNewbieGiftConfig : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int iap_id { get; set; }
    /// <summary>Item list text.</summary>
    [ProtoMember(3)] public string rewards { get; set; } = "";
}

/// <summary>Once-only gifts bought.</summary>
[ProtoContract]
public partial class MsgOnceSpecialGift : IMessage
{
    /// <summary>Id list text of ServerCommon.OnceSpecialGiftType numbers bought.</summary>
    [ProtoMember(1)] public string buy_record { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserGiftOnline : IMessage
{
    [ProtoMember(1)] public int Current_Gift { get; set; }
}

/// <summary>The answer to taking an online gift.</summary>
[ProtoContract]
public partial class MsgUserRewardGiftOnline : IMessage
{
    /// <summary>Non-zero: the answer is ignored.</summary>
    [ProtoMember(1)] public int ResultCode { get; set; }
}

/// <summary>The seven-day sign-in gift.</summary>
[ProtoContract]
public partial class MsgUserSevenDaysGift : IMessage
{
    [ProtoMember(1)] public int total_count { get; set; }
    /// <summary>Id list text of the days taken.</summary>
    [ProtoMember(2)] public string already_picked { get; set; } = "";
}

[ProtoContract]
public partial class MsgBattlePass : IMessage
{
    /// <summary>1 means unlocked.</summary>
    [ProtoMember(1)] public int silver_unlock { get; set; }
    /// <summary>1 means unlocked.</summary>
    [ProtoMember(2)] public int gold_unlock { get; set; }
    [ProtoMember(3)] public int free_picked { get; set; }
    [ProtoMember(4)] public int silver_picked { get; set; }
    [ProtoMember(5)] public int gold_picked { get; set; }
}

/// <summary>The answer to taking battle pass rewards.</summary>
[ProtoContract]
public partial class MsgBattlePickAward : IMessage
{
    [ProtoMember(1)] public MsgBattlePass? battle_pick_info { get; set; }
    /// <summary>Item list text of the rewards.</summary>
    [ProtoMember(2)] public string pick_thing_res { get; set; } = "";
}

[ProtoContract]
public partial class MsgLevelFund : IMessage
{
    /// <summary>ServerCommon.LevelFundType number.</summary>
    [ProtoMember(1)] public int type { get; set; }
    /// <summary>Non-zero: the paid track is unlocked.</summary>
    [ProtoMember(2)] public int is_unlock_advance { get; set; }
    [ProtoMember(3)] public int free_picked { get; set; }
    [ProtoMember(4)] public int advance_picked { get; set; }
}

/// <summary>The answer to taking level fund rewards.</summary>
[ProtoContract]
public partial class MsgLevelFundPickAward : IMessage
{
    [ProtoMember(1)] public MsgLevelFund? fund_pick_info { get; set; }
    /// <summary>Item list text of the rewards.</summary>
    [ProtoMember(2)] public string pick_thing_res { get; set; } = "";
}

/// <summary>A common card (for example the fish month card).</summary>
[ProtoContract]
public partial class MsgUserCardCommon : IMessage
{
    [ProtoMember(1)] public UserCardType card_type { get; set; }
    [ProtoMember(2)] public int charge_time { get; set; }
    [ProtoMember(3)] public int end_time { get; set; }
    [ProtoMember(4)] public int reward_time { get; set; }
    /// <summary>Card-specific text.</summary>
    [ProtoMember(5)] public string extra_data { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserCardIronsmithWeekly : IMessage
{
    [ProtoMember(1)] public int finish_time { get; set; }
    /// <summary>Non-zero: today's reward can be taken.</summary>
    [ProtoMember(2)] public int can_get_reward { get; set; }
    [ProtoMember(3)] public int left_day { get; set; }
}

[ProtoContract]
public partial class MsgUserCardPrivilegeInfo : IMessage
{
    [ProtoMember(1)] public int last_charge_month_card_time { get; set; }
    [ProtoMember(2)] public int last_charge_year_card_time { get; set; }
    [ProtoMember(3)] public int last_get_month_reward_time { get; set; }
    [ProtoMember(4)] public int last_get_year_reward_time { get; set; }
    [ProtoMember(5)] public int month_card_overdate_time { get; set; }
    [ProtoMember(6)] public int year_card_overdate_time { get; set; }
}

[ProtoContract]
public partial class MsgUserCardPrivilegeInfoV104 : IMessage
{
    [ProtoMember(1)] public int year_card_remain_day { get; set; }
    [ProtoMember(2)] public int month_card_remain_day { get; set; }
    /// <summary>Non-zero: the month card's reward can be taken.</summary>
    [ProtoMember(3)] public int can_get_month_card_reward { get; set; }
    /// <summary>Non-zero: the year card's reward can be taken.</summary>
    [ProtoMember(4)] public int can_get_year_card_reward { get; set; }
}

/// <summary>Recharge bonus and recharge count.</summary>
[ProtoContract]
public partial class MsgUserChargeAdditionPull : IMessage
{
    [ProtoMember(1)] public MsgUserChargeAddition? charge_addition { get; set; }
    [ProtoMember(2)] public MsgUserChargeNum? charge_num { get; set; }
}

/// <summary>The recharge bonus state.</summary>
[ProtoContract]
public partial class MsgUserChargeAddition : IMessage
{
    [ProtoMember(1)] public MsgUserChargeAdditionBase? base_data { get; set; }
    [ProtoMember(2)] public MsgUserChargeAdditionInfoList? info_list { get; set; }
}

/// <summary>Recharge bonus group and turn.</summary>
[ProtoContract]
public partial class MsgUserChargeAdditionBase : IMessage
{
    [ProtoMember(1)] public int group { get; set; }
    /// <summary>Round of the bonus.</summary>
    [ProtoMember(2)] public int turn { get; set; }
    [ProtoMember(3)] public int last_reward_time { get; set; }
    [ProtoMember(4)] public int activity_start_time { get; set; }
}

/// <summary>The answer to taking one recharge bonus.</summary>
[ProtoContract]
public partial class MsgUserChargeAdditionItem : IMessage
{
    [ProtoMember(1)] public MsgUserChargeAdditionBase? base_data { get; set; }
    [ProtoMember(2)] public MsgUserChargeAdditionInfo? item_info { get; set; }
}

/// <summary>Recharge bonus items.</summary>
[ProtoContract]
public partial class MsgUserChargeAdditionInfoList : IMessage
{
    [ProtoMember(1)] public List<MsgUserChargeAdditionInfo> info_list { get; set; } = [];
}

/// <summary>One recharge bonus item.</summary>
[ProtoContract]
public partial class MsgUserChargeAdditionInfo : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public bool rewarded { get; set; }
    [ProtoMember(3)] public bool unlocked { get; set; }
    [ProtoMember(4)] public long progress { get; set; }
    [ProtoMember(5)] public long target { get; set; }
}

/// <summary>The recharge count rewards.</summary>
[ProtoContract]
public partial class MsgUserChargeNum : IMessage
{
    [ProtoMember(1)] public int start_time { get; set; }
    [ProtoMember(2)] public int end_time { get; set; }
    /// <summary>Id list text of the count rewards taken; empty entries are skipped.</summary>
    [ProtoMember(3)] public string rewarded_str { get; set; } = "";
    [ProtoMember(4)] public int vip_score { get; set; }
}
