/// <summary>Keys of the event bus. The text travels; most equal their constant's name, the first ones here do not.</summary>
public static class ClientEventDef
{
    public const string ADSDK_LOAD_AD_FAIL = "ADSDK_LOAD_FAIL";
    public const string ADSDK_AD_COMPLETE = "ADSDK_VIDEO_COMPLETE";
    public const string WATCH_ADS = "watch_ads_count";
    public const string EQUIPMENT_CHANGE_VIEW = "EQUIPMENT_NEW_ICON";
    public const string FARM_SPRITE_COLLECT_OVER = "FARM_SPRITE_CANCEL";
    public const string CARD_PRIVILEGE_CHARGE_SUCCESS = "CARD_PRIVILEGE_CHARGE";
    public const string USER_GUILD_REFRESH_RECOMMEND = "USER_GUILD_RECOMMEND";
    public const string FISH_UPDATE_TANK_DATA = "FISH_FETCH_TANK_DATA";
    public const string HEROBOARD_UPDATE_LOGIN_INFO = "HEROBOARD_UPDATE_REWARD";
    public const string FESTIVITY_MAIN_PAGE_UPDATE = "FESTIVITY_UPDATE";

    public const string NEXT_DAY = "NEXT_DAY";
    public const string ADD_POP_UP_DIALOG = "ADD_POP_UP_DIALOG";
    public const string REMOVE_POP_UP_DIALOG = "REMOVE_POP_UP_DIALOG";
    public const string END_GUIDE = "END_GUIDE";
    public const string MOUNT_ATTR_CHANGE = "MOUNT_ATTR_CHANGE";
    public const string FASHION_ATTIRE_GET_NEW = "FASHION_ATTIRE_GET_NEW";
    public const string FASHION_SCENE_GET_NEW = "FASHION_SCENE_GET_NEW";
    public const string ACCOUNT_LOGIN_SUCCESS = "ACCOUNT_LOGIN_SUCCESS";
    public const string REQUEST_PERMISSIONS_RESULT = "REQUEST_PERMISSIONS_RESULT";
    public const string ALLOW_TO_ENTER_GAME = "ALLOW_TO_ENTER_GAME";
    public const string APP_RESUME = "APP_RESUME";
    public const string APP_UPDATE_PROGRESS = "APP_UPDATE_PROGRESS";
    public const string APP_LOADING_UPDATE_PROGRESS = "APP_LOADING_UPDATE_PROGRESS";
    public const string ENTER_SCENE = "ENTER_SCENE";
    public const string FUNC_UNLOCK = "FUNC_UNLOCK";
    public const string SWITCH_SERVER_GROUP = "SWITCH_SERVER_GROUP";
    public const string UPDATE_SOCIAL = "UPDATE_SOCIAL";
    public const string UPDATE_USER_LEVEL = "UPDATE_USER_LEVEL";
    public const string UPDATE_USER_EXP = "UPDATE_USER_EXP";
    public const string UPDATE_USER_MONEY = "UPDATE_USER_MONEY";
    public const string GET_PRODUCTS_INFO_SUCCESS = "GET_PRODUCTS_INFO_SUCCESS";
    public const string GET_ADJUST_ID_SUCCESS = "GET_ADJUST_ID_SUCCESS";
    public const string GET_FCM_INFO = "GET_FCM_INFO";
    public const string REFRESH_USER_SURVEY_STATE = "REFRESH_USER_SURVEY_STATE";
    public const string FACEBOOK_SHARE = "FACEBOOK_SHARE";
    public const string ADSDK_PULL_SUCCEED = "ADSDK_PULL_SUCCEED";
    public const string ADSDK_VIDEO_SKIPPED = "ADSDK_VIDEO_SKIPPED";
    public const string ADSDK_VIDEO_CLOSE = "ADSDK_VIDEO_CLOSE";
}
