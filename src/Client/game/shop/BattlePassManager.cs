// AWAITS(battle-pass): answers constants
public sealed class BattlePassManager : Vantrel.GameSingleton<BattlePassManager>, Vantrel.IGameSingleton
{
    public void PullInfo(bool force) { }

    public void SetMaxIdDirty() { }

    /// <summary>
    /// Nothing to reset, as this class keeps no state of its own.
    /// </summary>
    public void Clear() { }
}
