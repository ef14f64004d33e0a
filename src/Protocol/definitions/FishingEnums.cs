/*
 * Numbers the equipment, pools, matches, tasks, menus and results of fishing. FishReddotType and
 * FishStopSettingType are sets of bits, the others single choices.
 */
using System;

namespace ServerCommon;

public enum CursorColorType { Under_Green = 1, Green = 2, Blue = 3, Red = 4, Other = 5 }

public enum FishEquipType { ROD = 1, LINE = 2, PIAO = 3, HOOK = 4 }

public enum FishHookState { NONE = 0, FISH_START = 1, FISH_FINISH = 2 }

public enum FishMatchProjectType { TOTAL_NUM = 1, TOTAL_WEIGHT = 2, MAX_FISH_WEIGHT = 3, MAX_FISH_TYPE_NUM = 4, MAX_FISH_TYPE_WEIGHT = 5 }

public enum FishMatchStateType { CLOSE = 0, OPEN = 1, CALC_RANK = 2 }

public enum FishMenuType
{
    NONE = 0,
    EQUIP = 1,
    TANK = 2,
    BOOK = 3,
    POOL = 4,
    SETTING = 5,
    WEATHER = 6,
    SHOP = 7,
    MATCH_RANK = 8,
    FISH_CARD = 9,
    OPERATE = 10,
}

/// <summary>
/// Success is 0 here and in FishStartState but 3 in FishResultState, so the numbers must not be
/// carried from one to another.
/// </summary>
public enum FishOverState { SUCC = 0, POWER_HOOK_STATE_ERROR = 1 }

public enum FishPoolType { Fish = 1, Fish_Match = 2 }

public enum FishPoolUnlockType
{
    USER_LEVEL = 1,
    FISH_TANK_LEVEL = 2,
    FISH_GAIN_NUM = 3,
    SELL_FISH_GAIN_SHELL_NUM = 4,
    FISH_GAIN_FISH_TYPE_NUM = 5,
}

/// <summary>
/// Each member is one bit, so several can be set together: EQUIP with TASK is 5. Zero, with no
/// name, means that none is set.
/// </summary>
[Flags]
public enum FishReddotType { EQUIP = 1, TANK = 2, TASK = 4, POOL = 8, BOOK = 16, FISH_CARD = 32, TECH = 64 }

public enum FishReplaceSettingType { Replace = 1, Commit = 2 }

public enum FishResultState { NONE = 0, NOT_HOOK = 1, SHAKE_OFF = 2, SUCC = 3 }

public enum FishStartState { SUCC = 0, POWER_HOOK_STATE_ERROR = 1, POWER_NOT_ENOUGH = 2, POOL_NOT_UNLOCK = 3 }

/// <summary>
/// Joined in the same way: Book with Task is 5, and all three together are 7.
/// </summary>
[Flags]
public enum FishStopSettingType { Book = 1, New_Record = 2, Task = 4 }

public enum FishTankMenuType { NONE = 0, UPGRADE = 1, FEED = 2, HANGUP = 3, DETAIL = 4, FIX_LEVEL = 5 }

public enum FishTaskTargetType { FISH_TARGET_ID = 1, FISH_TARGET_TYPE = 2 }

public enum FishTechEffectType
{
    NONE = 0,
    ADD_PROPERTY_PERCENT = 1,
    ADD_SELL_FISH_PRICE = 2,
    ADD_UPGRADE_SPEED = 3,
    ADD_FISH_HANGUP_REWARD = 4,
    ADD_FISH_POWER_MAX_LIMIT = 5,
    ADD_FISH_POWER_RECOVER_SPEED = 6,
    ADD_FISH_TANK_CAPACITY = 7,
}
