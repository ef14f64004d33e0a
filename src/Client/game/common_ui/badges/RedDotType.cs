/// <summary>What a badge stands for. Layouts name these.</summary>
public enum RedDotType
{
    /// <summary>
    /// RedDotManager uses these values as keys twice, for the badges of a type and for those that
    /// observe it, so which badge lights which comes from a badge's observe_types and not from the
    /// order here. CHEST is 0, so a field of this type that is left unset reads as CHEST. The
    /// numbers run from 0 to 57 without a gap.
    /// </summary>
    CHEST = 0, CHEST_LEVEL = 1, ADVENTURE = 2, ADVENTURE_REWARD = 3, NEW_TITLE_CAN_GET = 4, WINGS_ADVANCE = 5, MAIL = 6, ARENA = 7,
    FARM_LEVEL_UP = 8, FARM_RECRUIT = 9, FARM_TOGGLE = 10, MOUNT_MAIN_UI = 11, MOUNT_BOOK = 12, MOUNT_TRAIN_ADVANCE = 13,
    PARTNER_MAIN_UI = 14, CARD_PRIVILEGE = 15, PARTNER_UP_LEVEL = 16, SPECIAL_DAILY_FREE_GIFT = 17, SEVEN_DAY_TASK_MAIN_UI = 18,
    NEW_BIE_GIFT = 19, NEW_BIE_GIFT_WELFARE = 20, DAILY_TASK = 21, GUILD = 22, SYSTEM = 23, WELFARE = 24, PROVING_GROUND = 25,
    BattlePass = 26, SevenDaysSignIn = 27, Gem = 28, Relic = 29, HomeLand = 30, LevelFundRole = 31, LevelFundBox = 32, FISH_TOGGLE = 33,
    FishTask = 34, PK = 35, Heroboard = 36, Heroboard_Section_Reward = 37, Heroboard_Day_Reward = 38, Weekly_Task = 39, Goddess = 40,
    Goddess_Chapter = 41, Festivity_1 = 42, Festivity_2 = 43, Festivity_3 = 44, Festivity_4 = 45, ACTIVITY = 46, Func_Preview = 47,
    Charge_Addition = 48, TITLE_REWARD = 49, PARTNER_ADVENTURE = 50, BAG = 51, IRONSMITH_CARD = 52, NS_ACT_ADVENTURE = 53, RELIC_WISH = 54,
    SOCIAL = 55, FASHION = 56, PARTNER_BOOK = 57,
}
