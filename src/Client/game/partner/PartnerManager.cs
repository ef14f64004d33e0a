using System.Collections.Generic;
using ServerCommon;

// AWAITS(partners): answers constants
/// <summary>The player's partners and what they add to the hero.</summary>
public sealed class PartnerManager : Vantrel.GameSingleton<PartnerManager>, Vantrel.IGameSingleton
{
    /// <summary>What the skills of the helping partners add, in ten-thousandths.</summary>
    internal Dictionary<GameProperty, int> _passive_skill_percent { get; } = [];

    public bool IsReady() => true;

    /// <summary>Of ATTACK, DEFENSE, HP and SPEED.</summary>
    public int GetBookAdd(GameProperty property) => 0;

    /// <summary>Of ATTACK, DEFENSE and HP, in ten-thousandths.</summary>
    public int GetBookPercentAdd(GameProperty property) => 0;

    /// <inheritdoc cref="GetBookPercentAdd"/>
    public int GetPartnerLevelPercentAdd(GameProperty property) => 0;

    public int GetPassiveSkillAdd(GameProperty property) => 0;

    /// <summary>Of the four base attributes, in ten-thousandths.</summary>
    public int GetPassiveSkillPercentAdd(GameProperty property) => _passive_skill_percent.GetValueOrDefault(property);

    public void GetPartnerList() { }

    public void CheckReddot() { }

    public void Clear() => _passive_skill_percent.Clear();
}
