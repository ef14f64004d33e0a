public static partial class ClientEventDef
{
    public const string SHOW_GIFT_ONLINE = "SHOW_GIFT_ONLINE";
    public const string GIFT_ONLINE_REWARDED = "GIFT_ONLINE_REWARDED";

    /// <summary>With the <see cref="SpecialGiftToggleType"/> to draw.</summary>
    public const string SPECIAL_GIFT_UPDATE_VIEW = "SPECIAL_GIFT_UPDATE_VIEW";
    public const string BUY_ONCE_SPECIAL_GIFT_SUCCESS = "BUY_ONCE_SPECIAL_GIFT_SUCCESS";

    public const string BUY_NEWBIE_START = "BUY_NEWBIE_START";
    public const string BUY_NEWBIE_SUCC = "BUY_NEWBIE_SUCC";
    public const string BUY_NEWBIE_FAIL = "BUY_NEWBIE_FAIL";

    public const string CUSTOM_GIFT_UPDATE = "CUSTOM_GIFT_UPDATE";
    /// <summary>With the id of the offer whose purchase has begun or failed.</summary>
    public const string CUSTOM_GIFT_BUY_STATE_CHANGE = "CUSTOM_GIFT_BUY_STATE_CHANGE";
}
