/// <summary>Somebody on a leaderboard, as rows and podiums see him.</summary>
public interface IRankUser : IAvatarProvider
{
    string GetUid();

    /// <summary>1 for the first.</summary>
    int GetRank();

    int GetLevel();

    string GetName();

    /// <summary>The line under him, such as a score.</summary>
    string GetRankInfo();

    /// <summary>One of the arena's own fighters, not a character.</summary>
    bool IsArena();

    AvatarResManager GetAvatarResManager();

    /// <summary>A picture of the main atlas, or empty.</summary>
    string GetProgressIcon();
}
