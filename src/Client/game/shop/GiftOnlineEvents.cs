public static partial class ClientEventDef
{
    /// <summary>
    /// Names must stay unique across all parts of this partial class.
    /// </summary>
    public const string SHOW_GIFT_ONLINE = "SHOW_GIFT_ONLINE";
    public const string GIFT_ONLINE_REWARDED = "GIFT_ONLINE_REWARDED";
}
