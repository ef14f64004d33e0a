using System.Collections.Generic;
using ServerCommon;

// AWAITS(fishing): answers constants
/// <summary>The player's fish, and what their book and the fishing technology add to the hero.</summary>
public sealed class FishManager : Vantrel.GameSingleton<FishManager>, Vantrel.IGameSingleton
{
    /// <summary>What the technology adds to attributes, in ten-thousandths.</summary>
    internal Dictionary<GameProperty, int> _tech_property_percent { get; } = [];

    public bool IsReady() => true;

    public int GetFishBaseProperty(GameProperty property) => 0;

    /// <summary>A fraction.</summary>
    public float GetFishExtraProperty(GameProperty property) => 0;

    /// <summary>In ten-thousandths.</summary>
    public int GetFishTechBasePercentProperty(GameProperty property) => _tech_property_percent.GetValueOrDefault(property);

    /// <summary>A fraction.</summary>
    public float GetFishTechExtraProperty(GameProperty property) => 0;

    public void Clear() => _tech_property_percent.Clear();
}
