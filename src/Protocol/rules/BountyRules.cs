namespace ServerCommon;

/// <summary>What client and server work out alike about a hunt.</summary>
public static class BountyRules
{
    public const int HUNT_SECONDS = 60;

    /// <summary>Speed-ups that wake a boss who would sleep so many seconds more: one for each five minutes begun.</summary>
    public static int WakingItems(int seconds) => seconds / GameConst.ACCELERATE_ITEM_REDUCE_TIME + 1;

    public static int WakingDiamonds(int seconds) => (seconds / 60 + 1) * GameConst.BOUNTY_REFRESH_COST_DIAMOND_PER_MINUTE;
}
