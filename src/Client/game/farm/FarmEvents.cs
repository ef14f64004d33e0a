public static partial class ClientEventDef
{
    public const string FARM_BASE_INFO_UPDATE = "FARM_BASE_INFO_UPDATE";
    /// <summary>
    /// Raised after each upgrade record, even when the level is the same.
    /// </summary>
    public const string FARM_LEVEL_UPDATE = "FARM_LEVEL_UPDATE";
    public const string UPDATE_USER_FARM_RESOURCE = "UPDATE_USER_FARM_RESOURCE";
    /// <summary>With the id of the offer, as text.</summary>
    public const string FARM_BUY_RESOURCE_SUCCESS = "FARM_BUY_RESOURCE_SUCCESS";
    /// <summary>
    /// FarmManager.LookAgain raises it too, when the sum of both refresh counters has grown.
    /// </summary>
    public const string FARM_REFRESH_CROPS = "FARM_REFRESH_CROPS";
    public const string FARM_SPRITE_RECRUIT = "FARM_SPRITE_RECRUIT";
    /// <summary>
    /// The text differs from the name, so a literal "FARM_SPRITE_COLLECT_OVER" would reach no
    /// listener of this constant.
    /// </summary>
    public const string FARM_SPRITE_COLLECT_OVER = "FARM_SPRITE_CANCEL";
    public const string FARM_VISIT_NEIGHBOR = "FARM_VISIT_NEIGHBOR";
    public const string FARM_BACK_HOME = "FARM_BACK_HOME";
    public const string FARM_COLLECT_NEIGHBOR_CROP_SUCCESS = "FARM_COLLECT_NEIGHBOR_CROP_SUCCESS";

    // with the index of the land
    public const string FARM_SINGLE_LAND_UPDATE = "FARM_SINGLE_LAND_UPDATE";
    public const string FARM_UNLOCK_LAND = "FARM_UNLOCK_LAND";
    public const string FARM_NEW_CROP = "FARM_NEW_CROP";
    /// <summary>
    /// GetCollectReward sends the land index, but LookAgain raises it without data, so a listener
    /// must accept null.
    /// </summary>
    public const string FARM_COLLECT_CROP_SUCCESS = "FARM_COLLECT_CROP_SUCCESS";

    // with the contest
    public const string FARM_START_COLLECT_CROP = "FARM_START_COLLECT_CROP";
    public const string FARM_START_COLLECT_NEIGHBOR_CROP = "FARM_START_COLLECT_NEIGHBOR_CROP";
}
