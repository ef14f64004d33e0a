using ServerCommon;

// AWAITS(relics): answers constants
public sealed class RelicManager : Vantrel.GameSingleton<RelicManager>, Vantrel.IGameSingleton
{
    /// <summary>The next look at the relics fetches them anew.</summary>
    public void SetDataDirty() { }

    /// <summary>Of SPEED, HP, ATTACK and DEFENSE.</summary>
    public int GetProperty(GameProperty property) => 0;

    public void Clear() { }
}
