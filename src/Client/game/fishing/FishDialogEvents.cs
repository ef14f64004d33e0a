public static partial class ClientEventDef
{
    /// <summary>
    /// FishFeedUIDialog takes the data as an int bait id and ignores data of another type.
    /// </summary>
    public const string FISH_CLICK_BAIT_ITEM = "FISH_CLICK_BAIT_ITEM";
    public const string FISH_SWITCH_POOL = "FISH_SWITCH_POOL";
    public const string FISH_UNLOCK_POOL = "FISH_UNLOCK_POOL";
    public const string FISH_SETTING_UPDATE_COMMIT = "FISH_SETTING_UPDATE_COMMIT";
    public const string FISH_SETTING_UPDATE_TASK = "FISH_SETTING_UPDATE_TASK";
}
