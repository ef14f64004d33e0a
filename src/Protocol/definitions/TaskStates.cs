/*
 * Three task enums with equal numbering from 1; an unset 0 matches no state.
 */
namespace Vantrel;

public enum ActivityChallengeTaskState { UNCOMPLETE = 1, COMPLETE = 2, REWARDED = 3 }

public enum DailyTaskState { UNCOMPLETE = 1, COMPLETE = 2, REWARDED = 3 }

public enum SevenDayTaskState { UNCOMPLETE = 1, COMPLETE = 2, REWARDED = 3 }
