using ServerCommon;

/// <summary>An event in which rewards are drawn.</summary>
public abstract class CommonSummonActivityManagerBase
{
    /// <summary>How often the player has won a limited reward.</summary>
    public abstract int GetLimitRewardGotCount(int id);
}

// AWAITS(festivals): answers constants
public static class CommonSummonActivityManagerFactory
{
    /// <summary>Null for what is no such event.</summary>
    public static CommonSummonActivityManagerBase? GetActivityManager(NewServerActId act_id) => null;
}
