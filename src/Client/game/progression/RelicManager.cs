public sealed class RelicManager : Vantrel.GameSingleton<RelicManager>, Vantrel.IGameSingleton
{
    /// <summary>The next look at the relics fetches them anew.</summary>
    public void SetDataDirty() { }

    public void Clear() { }
}
