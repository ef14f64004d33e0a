// AWAITS(arena): answers constants
/// <summary>The arena, where players fight each other's heroes.</summary>
public sealed class ArenaManager : Vantrel.GameSingleton<ArenaManager>, Vantrel.IGameSingleton
{
    public int GetArenaTicket() => 0;

    /// <summary>Tickets that come back by themselves stop here.</summary>
    public int GetMaxTicketCount() => 4;

    public void Clear() { }
}
