/*
 * Numbers how functions are unlocked, previewed and shown, and which buttons are clicked, with
 * zero for none in each enum.
 */
namespace ServerCommon;

public enum FuncOpenState { None = 0, UnlockWithoutShow = 1, UnlockAndShow = 2 }

/// <summary>
/// Not bits: Fly_And_Effect is 1, while joining Fly and Effect would give 3, which is Effect alone.
/// </summary>
public enum FuncUnlockIconShowAction { None = 0, Fly_And_Effect = 1, Fly = 2, Effect = 3 }

public enum FunctionOpenType
{
    NONE = 0,
    USER_LEVEL = 1,
    MAIN_TASK = 2,
    USER_LEVEL_AND_ENTRY_TIME = 3,
    MAIN_TASK_AND_ENTRY_TIME = 4,
    LOCK_SOMETIME = 99,
}

public enum FunctionPreviewType { NONE = 0, UNCOMPLETE = 1, CAN_GET_REWARD = 2, GOT_REWARD = 3 }

public enum TAButtonClickType
{
    NONE = 0,
    HOME = 1,
    ADVEN = 2,
    HERO = 3,
    PK = 4,
    GUILD = 5,
    goddess = 6,
    title = 7,
    wing = 8,
    mount = 9,
    partner = 10,
    gem = 11,
    relic = 12,
}
