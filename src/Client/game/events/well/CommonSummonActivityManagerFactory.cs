using ServerCommon;

/// <summary>An event in which rewards are drawn.</summary>
public interface ICommonSummonActivityManager
{
    /// <summary>How often the player has won a limited reward.</summary>
    int GetLimitRewardGotCount(int reward_cfg_id);
}

public static class CommonSummonActivityManagerFactory
{
    /// <summary>Null for what is no such event.</summary>
    public static ICommonSummonActivityManager? GetActivityManager(NewServerActId act_id) => act_id == NewServerActId.RELIC_WISH ? CommonSummonActivityRelicWishManager.Instance : null;
}
