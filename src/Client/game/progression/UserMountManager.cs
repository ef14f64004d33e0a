using System.Collections.Generic;
using ServerCommon;

// AWAITS(mounts): answers constants
/// <summary>The mounts and their training.</summary>
public sealed class UserMountManager : Vantrel.GameSingleton<UserMountManager>, Vantrel.IGameSingleton
{
    public bool IsReady() => true;

    /// <summary>A new table at each call.</summary>
    public Dictionary<GameProperty, int> GetAllAttr() => [];

    public void Clear() { }
}
