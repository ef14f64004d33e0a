using Vantrel;

// AWAITS(online-time): answers constants
/// <summary>Counts how long the player stays.</summary>
public sealed class UserOnlineTimeManager : GameSingleton<UserOnlineTimeManager>, IGameSingleton
{
    public void StartCount() { }

    /// <summary>Every frame.</summary>
    public void Update() { }

    public void Clear() { }
}
