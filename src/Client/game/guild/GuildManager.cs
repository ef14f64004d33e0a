using ServerCommon;

// AWAITS(guild): answers constants
/// <summary>The player's guild.</summary>
public sealed class GuildManager : Vantrel.GameSingleton<GuildManager>, Vantrel.IGameSingleton
{
    public bool IfUserHasGuild() => false;

    /// <summary>Each kind of help can be asked for once a day.</summary>
    public bool IfUserTodayHadAccelerateType(GuildAccelerateType type) => false;

    public void RequestAccelerateEachother(GuildAccelerateType type) { }

    public void Clear() { }
}
