public static partial class ClientEventDef
{
    /// <summary>The month or the year card may have come, paid or gone.</summary>
    public const string YEAR_CARD_CHARGE = "YEAR_CARD_CHARGE";

    /// <summary>With whether it is the month card.</summary>
    public const string CARD_PRIVILEGE_CHARGE = "CARD_PRIVILEGE_CHARGE";
    public const string CARD_PRIVILEGE_GET_REWARD = "CARD_PRIVILEGE_GET_REWARD";

    public const string CARD_IRONSMITH_INFO_CHANGE = "CARD_IRONSMITH_INFO_CHANGE";
    public const string COMMON_CARD_UPDATE = "COMMON_CARD_UPDATE";
    public const string BUY_COMMON_CARD_START = "BUY_COMMON_CARD_START";
    public const string BUY_COMMON_CARD_SUCC = "BUY_COMMON_CARD_SUCC";
    public const string BUY_COMMON_CARD_FAIL = "BUY_COMMON_CARD_FAIL";
}
