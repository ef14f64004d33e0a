public static partial class ClientEventDef
{
    /// <summary>
    /// The text differs from the constant's name here and in the next two, so use the constants and
    /// never retype a key.
    /// </summary>
    public const string ADSDK_LOAD_AD_FAIL = "ADSDK_LOAD_FAIL";
    public const string ADSDK_AD_COMPLETE = "ADSDK_VIDEO_COMPLETE";
    public const string WATCH_ADS = "watch_ads_count";
    public const string ADSDK_PULL_SUCCEED = "ADSDK_PULL_SUCCEED";
    public const string ADSDK_VIDEO_SKIPPED = "ADSDK_VIDEO_SKIPPED";
    public const string ADSDK_VIDEO_CLOSE = "ADSDK_VIDEO_CLOSE";
}
