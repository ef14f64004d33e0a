public static partial class ClientEventDef
{
    /// <summary>
    /// The text lacks the name's SUCCESS, so refer to the constant.
    /// </summary>
    public const string CARD_PRIVILEGE_CHARGE_SUCCESS = "CARD_PRIVILEGE_CHARGE";
    public const string YEAR_CARD_CHARGE = "YEAR_CARD_CHARGE";
}
