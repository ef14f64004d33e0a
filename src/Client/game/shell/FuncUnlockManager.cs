/// <summary>Which features are open to the player, and which opening is still to be celebrated.</summary>
public sealed class FuncUnlockManager : Vantrel.GameSingleton<FuncUnlockManager>, Vantrel.IGameSingleton
{
    /// <summary>An icon is on its way to its place.</summary>
    public bool ShowEndAnim { get; private set; }

    public void SetShowEndAnimState(bool is_show) => ShowEndAnim = is_show;

    public void ShowFuncIfHasNoShowed() { }

    public void Clear() => ShowEndAnim = false;
}
