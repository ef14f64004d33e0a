public static partial class ClientEventDef
{
    /// <summary>The posters have changed.</summary>
    public const string REFRESH_BOSS_VIEW = "REFRESH_BOSS_VIEW";
    /// <summary>The number of challenges has changed.</summary>
    public const string REFRESH_BOUNTY_INFO_VIEW = "REFRESH_BOUNTY_INFO_VIEW";
    /// <summary>Both have.</summary>
    public const string REFRESH_BOSS_MAIN_VIEW = "REFRESH_BOSS_MAIN_VIEW";
    /// <summary>With what is left of the boss, from 0 to 1.</summary>
    public const string REFRESH_BOUNTY_BOSS_HP = "REFRESH_BOUNTY_BOSS_HP";
}
