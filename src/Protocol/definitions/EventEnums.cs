/*
 * Numbers the kinds and states of events, tasks and passes; some enums name zero and others start
 * at 1, so a default value is not valid everywhere.
 */
namespace ServerCommon;

public enum FestivityParentType { NONE = 0, HALLOWEN = 1, NEWBIE_SEVEN_DAY = 2 }

public enum FestivityType { ActivityChallenge = 1, Hoard = 2, Gift = 3, SuperWorthShop = 4, NewActivityChallenge = 5 }

public enum GameTaskState { NONE = 0, TASK_NORMAL = 1, TASK_FINISH = 2, TASK_REWARDED = 3 }

public enum HoardPassType { FREE = 0, SILVER = 1, GOLD = 2 }

public enum MainTaskState { NONE = 0, TASK_NORMAL = 1, TASK_FINISH = 2, TASK_REWARDED = 3 }

/// <summary>
/// COUNT is one past the last id, so the ids run from 1 to 3.
/// </summary>
public enum NewServerActId { NONE = 0, ADVENTURE = 1, PARTNER_ADVENTURE_RANK = 2, RELIC_WISH = 3, COUNT = 4 }

public enum NewServerActType { RANK = 1, NORMAL = 2 }

public enum WeeklyTaskState { UNCOMPLETE = 1, COMPLETE = 2, REWARDED = 3 }

public enum WeeklyTaskType { NONE = 0, FISHING = 1, ARENA = 2, FARM = 3 }
