using Vantrel;

// AWAITS(farm): answers constants
/// <summary>What the farm is built and fed with.</summary>
public sealed class UserFarmResourceManager : GameSingleton<UserFarmResourceManager>, IGameSingleton
{
    public int GetFarmResource(FarmResourceType type) => 0;

    public void Clear() { }
}
