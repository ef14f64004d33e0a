public static partial class ClientEventDef
{
    public const string UPDATE_USER_LEVEL = "UPDATE_USER_LEVEL";
    public const string UPDATE_USER_EXP = "UPDATE_USER_EXP";
    /// <summary>
    /// UserMoneyManager sends this once for each money record, with the currency's type as
    /// argument, so that a listener can pass over other currencies.
    /// </summary>
    public const string UPDATE_USER_MONEY = "UPDATE_USER_MONEY";
    public const string USER_RENAME = "USER_RENAME";
    public const string FIGHT_POWER_UPDATE = "FIGHT_POWER_UPDATE";
    public const string USER_PROPERTY_CHANGE = "USER_PROPERTY_CHANGE";
    public const string AVATAR_UPDATE_PART = "AVATAR_UPDATE_PART";
}
