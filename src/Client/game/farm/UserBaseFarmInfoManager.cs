// AWAITS(farm): answers constants
/// <summary>The level of the farm and of its lands.</summary>
public sealed class UserBaseFarmInfoManager : Vantrel.GameSingleton<UserBaseFarmInfoManager>, Vantrel.IGameSingleton
{
    public int Farm_Level { get; internal set; }

    /// <summary>0 for a land that has not been improved.</summary>
    public int GetFarmLandLevel(int index) => 0;

    public void Clear() => Farm_Level = 0;
}
