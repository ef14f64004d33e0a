/*
 * Shows the gem red dot while gems are unlocked and UserGemManager wants it.
 */
using ServerCommon;

public sealed class RedDotGem : RedDotAuto
{
    public override RedDotType Type => RedDotType.Gem;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.GEM) && UserGemManager.Instance.ShowToggleReddot();
}
