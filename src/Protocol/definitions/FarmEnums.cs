/*
 * Numbers the states, crops, logs and menus of the farm, with zero kept for none throughout.
 */
namespace ServerCommon;

/// <summary>
/// An unset value is NONE, which is not the same as CROP_STATE_EMPTY; code that looks for an empty
/// plot must compare with 1.
/// </summary>
public enum CropState { NONE = 0, CROP_STATE_EMPTY = 1, CROP_STATE_NORMAL = 2 }

public enum CropType
{
    NONE = 0,
    CROP_TYPE_COIN = 1,
    CROP_TYPE_DIAMOND = 2,
    CROP_TYPE_BOX = 3,
    CROP_TYPE_WOOD = 4,
    CROP_TYPE_MANURE = 5,
    CROP_TYPE_NECTAR = 6,
    CROP_TYPE_ACCELERATED = 7,
    CROP_TYPE_FEATHER = 8,
    CROP_TYPE_HORN = 9,
    CROP_TYPE_CONTRACT = 10,
    CROP_TYPE_SMALL_STONE = 11,
}

public enum FarmLogType { NONE = 0, FARM_LOG_TYPE_COLLECT_OTHERS = 1, FARM_LOG_TYPE_BE_COLLECTED = 2 }

public enum FarmMenuType { NONE = 0, UPGRADE = 1, SPRITE = 2, SEED = 3, VISIT = 4, Log = 5, Shop = 6, Home = 7 }

public enum FarmUpgradeState { NONE = 0, UPGRADING = 1, UPGRAD_FINISH = 2 }
