using System;
using System.Collections.Generic;

// AWAITS(fashion): answers constants
public sealed class FashionAttireManager : Vantrel.GameSingleton<FashionAttireManager>, Vantrel.IGameSingleton
{
    /// <summary>0: none.</summary>
    public int _equipped_id { get; internal set; }

    /// <summary>Null until the server has told it.</summary>
    public Dictionary<int, int>? _unlocked_id_2_level_dic { get; internal set; }

    public bool IsReady() => true;

    public int GetEquippedID() => _equipped_id;

    public void PullInfo(Action? action) => action?.Invoke();

    public void Clear() => (_equipped_id, _unlocked_id_2_level_dic) = (0, null);
}
