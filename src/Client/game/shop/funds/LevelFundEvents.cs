public static partial class ClientEventDef
{
    /// <summary>With the type of the fund that has been bought.</summary>
    public const string LEVEL_FUND_UNLOCK_ADVANCE = "LEVEL_FUND_UNLOCK_ADVANCE";
    public const string LEVEL_FUND_PICKED_AWARD = "LEVEL_FUND_PICKED_AWARD";
}
