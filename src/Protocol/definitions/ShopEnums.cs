/*
 * Numbered kinds and limits for shop, card, fund and gift data.
 */
namespace ServerCommon;

public enum BattlePassType { FREE = 0, SILVER = 1, GOLD = 2 }

public enum CardPrivilegeType { MONTH_CARD = 1, YEAR_CARD = 2 }

public enum LevelFundType { None = 0, Role_Level = 1, Box_Level = 2, Count = 3 }

public enum OnceSpecialGiftType { NONE = 0, WINGS_GIFT = 1 }

/// <summary>
/// Starts at 1, so an unset 0 is not NO_LIMIT.
/// </summary>
public enum ShopLimitType { NO_LIMIT = 1, DAY_LIMIT = 2, WEEK_LIMIT = 3, TOTAL_LIMIT = 4 }

public enum ShopProductType
{
    NONE = 0,
    ITEM = 1,
    COIN = 2,
    PARTNER = 3,
    DIAMOND = 4,
    SKY_TOWER = 5,
    IOS_REVIEW_IAP = 6,
    FISH = 7,
    FESTIVITY_SHOP = 8,
    /// <summary>
    /// One past FESTIVITY_SHOP = 8; a product added at 9 moves this to 10.
    /// </summary>
    COUNT = 9,
}

public enum SpecialGiftType { Daily = 0, Weekly = 1, All_Daily = 2, Monthly = 3 }

public enum UserCardType { NONE = 0, FISH_MONTHLY = 1001 }
