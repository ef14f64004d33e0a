public static partial class ClientEventDef
{
    /// <summary>
    /// Raised by PartnerSummonManager when the counters are known, freshly pulled or already held.
    /// </summary>
    public const string PARTNER_GET_EXTRACT_INFO_SUCCESS = "PARTNER_GET_EXTRACT_INFO_SUCCESS";
}
