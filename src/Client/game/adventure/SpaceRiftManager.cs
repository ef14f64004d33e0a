// AWAITS(rift): answers constants
/// <summary>The week's fight against the boss who cannot be felled.</summary>
public sealed class SpaceRiftManager : Vantrel.GameSingleton<SpaceRiftManager>, Vantrel.IGameSingleton
{
    /// <summary>Of the last challenge.</summary>
    public long This_Time_Damage { get; set; }

    public void Clear() => This_Time_Damage = 0;
}
