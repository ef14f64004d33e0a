using ServerCommon;

// AWAITS(goddess): answers constants
/// <summary>How far the hero has come on the goddess's way.</summary>
public sealed class GoddessManager : Vantrel.GameSingleton<GoddessManager>, Vantrel.IGameSingleton
{
    public GoddessGodhoodType Godhood { get; internal set; }
    public int GodPower { get; internal set; }

    public bool IsReady() => true;

    public void Clear() => (Godhood, GodPower) = (GoddessGodhoodType.GODHOODTYPE_NONE, 0);
}
