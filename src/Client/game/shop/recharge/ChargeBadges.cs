/*
 * Shows the bonus's red dot while the function is unlocked and its prizes or points call for it.
 */
using ServerCommon;

public sealed class RedDotChargeAddition : RedDotAuto
{
    public override RedDotType Type => RedDotType.Charge_Addition;
    public override bool IsLogicActive() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.CHARGE_ADDITION) && (ChargeAdditionManager.Instance.ShowRedDot() || ChargeNumManager.Instance.ShowRedDot());
}
