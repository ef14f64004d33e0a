using System.Collections.Generic;

// AWAITS(farm): answers constants
/// <summary>The player's farm.</summary>
public sealed class FarmManager : Vantrel.GameSingleton<FarmManager>, Vantrel.IGameSingleton
{
    List<ThingBase> _ripe_rewards = [];

    public bool IsReady() => true;

    /// <summary>A harvest is shown when the farm is next seen.</summary>
    public void AddRipeRewards(List<ThingBase> rewards) => ThingUtils.Merge(_ripe_rewards, rewards);

    public void Clear() => _ripe_rewards = [];
}
