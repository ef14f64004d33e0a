public static partial class ClientEventDef
{
    /// <summary>Both come with the answer, while the replay is still on the screen.</summary>
    public const string ARENA_WIN_USER = "ARENA_WIN_USER", ARENA_FAIL_USER = "ARENA_FAIL_USER";

    public const string ARENA_USER_SEASON_UPDATE = "ARENA_USER_SEASON_UPDATE";
    public const string ARENA_RANK_UPDATE = "ARENA_RANK_UPDATE";
}
