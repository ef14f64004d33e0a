namespace ServerCommon;

/// <summary>The booster of the idle rewards, as the client offers it and the server grants it.</summary>
public static class IdleRules
{
    /// <summary>So long it doubles the rate, and so long the next one waits.</summary>
    public const int BOOSTER_SECONDS = 7200;
    public const int BOOSTERS_A_DAY = 2, BOOSTER_DIAMONDS = 5;
}
