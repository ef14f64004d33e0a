/*
 * Lights the relic badge when the function is open and there is a summon or a level-up to do.
 */
using ServerCommon;

public sealed class RedDotRelic : RedDotAuto
{
    public override RedDotType Type => RedDotType.Relic;

    public override bool IsLogicActive() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.RELICS) && (RelicManager.Instance.SummonRedDot() || RelicManager.Instance.BookToggleRedDot());
}
