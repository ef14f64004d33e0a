/*
 * Lights the red dot of each fund when its function is open and LevelFundManager has marked it.
 */
using ServerCommon;

public sealed class RedDotLevelFundBox : RedDotAuto
{
    public override RedDotType Type => RedDotType.LevelFundBox;
    /// <summary>
    /// The mark is kept up to date by the manager; no steps are compared here.
    /// </summary>
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.BOX_LEVEL_FUND) && LevelFundManager.Instance.IfShowReddot(LevelFundType.Box_Level);
}

public sealed class RedDotLevelFundRole : RedDotAuto
{
    public override RedDotType Type => RedDotType.LevelFundRole;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.ROLE_LEVEL_FUND) && LevelFundManager.Instance.IfShowReddot(LevelFundType.Role_Level);
}
