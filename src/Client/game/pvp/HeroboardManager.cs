// AWAITS(hero-board): answers constants
/// <summary>The ladder of sections and stars.</summary>
public sealed class HeroboardManager : Vantrel.GameSingleton<HeroboardManager>, Vantrel.IGameSingleton
{
    public HeroboardRecentFight? Recent_Fight { get; set; }

    public void Clear() => Recent_Fight = null;
}

/// <summary>Where the player stood before his last fight, and after it.</summary>
public sealed class HeroboardRecentFight
{
    public int Section, Before_Section, Score, Before_Score, Rank, Before_Rank;
}
