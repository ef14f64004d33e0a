using Vantrel;

// AWAITS(fishing): answers constants
/// <summary>Steps whatever moves while somebody fishes.</summary>
public sealed class FishOprManager : GameSingleton<FishOprManager>, IGameSingleton
{
    /// <summary>Every frame.</summary>
    public void Update() { }

    public void Clear() { }
}
