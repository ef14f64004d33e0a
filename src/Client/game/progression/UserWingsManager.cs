using System.Collections.Generic;
using ServerCommon;

// AWAITS(wings): answers constants
/// <summary>The hero's wings.</summary>
public sealed class UserWingsManager : Vantrel.GameSingleton<UserWingsManager>, Vantrel.IGameSingleton
{
    public bool Is_Initialized => true;

    /// <summary>Wings are named by the resistance that they raise. NONE: without wings.</summary>
    public GameProperty Now_Equipped { get; internal set; }

    public List<GameProperty> Unlocked_Wings { get; } = [];

    public WingsAdvanceConfig? GetCurrentWingsConfig() => null;

    public void OpenSwitchWingUIDialog() => FuncUnlockManager.Instance.OnClickRoot(FunctionType.WINGS);

    public void Clear() => Now_Equipped = GameProperty.NONE;
}
