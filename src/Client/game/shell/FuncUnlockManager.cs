using System.Collections.Generic;
using ServerCommon;

/// <summary>Which features are open to the player, and which opening is still to be celebrated.</summary>
public sealed class FuncUnlockManager : Vantrel.GameSingleton<FuncUnlockManager>, Vantrel.IGameSingleton
{
    readonly OrderedDictionary<FunctionType, FuncOpenState> _function_open_dic = [];

    /// <summary>An icon is on its way to its place.</summary>
    public bool ShowEndAnim { get; private set; }

    /// <summary>What the server never named is closed, and so is what has not been announced yet.</summary>
    public bool IsOpen(FunctionType type) => _function_open_dic.TryGetValue(type, out var state) && state == FuncOpenState.UnlockAndShow;

    internal void SetState(FunctionType type, FuncOpenState state) => _function_open_dic[type] = state;

    public void SetShowEndAnimState(bool is_show) => ShowEndAnim = is_show;

    public void ShowFuncIfHasNoShowed() { }

    public void Clear()
    {
        _function_open_dic.Clear();
        ShowEndAnim = false;
    }
}
