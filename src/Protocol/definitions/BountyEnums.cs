/*
 * Numbers the results, refreshes, states and locks of bounties from 1, leaving zero without a
 * name.
 */
namespace Vantrel;

public enum BountyBossFinishState { Win = 1, Lose = 2, Error = 3 }

public enum BountyBossRefreshType { Diamond = 1, Accelerated = 2 }

public enum BountyBossState { ALIVE = 1, DEAD = 2, FIGHT = 3 }

public enum BountyUnlockType { BOUNTY_LOCK = 1, BOUNTY_CAN_UNLOCK = 2, BOUNTY_UNLOCK = 3 }
