/*
 * Decides when the arena and PK badges light, by asking the managers at each call.
 */
using ServerCommon;

public sealed class RedDotArena : RedDotAuto
{
    public override RedDotType Type => RedDotType.ARENA;

    public override bool IsLogicActive() => ArenaManager.Instance.HasRedDot();
}

public sealed class RedDotPk : RedDotAuto
{
    public override RedDotType Type => RedDotType.PK;

    /// <summary>
    /// Either ladder lights it, but only while PK itself is open.
    /// </summary>
    public override bool IsLogicActive() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.PK) && (ArenaManager.Instance.HasRedDot() || HeroboardManager.Instance.HasRedDot());
}
