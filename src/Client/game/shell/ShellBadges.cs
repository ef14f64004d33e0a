/// <summary>
/// Ties four red dots to their types; the function preview also reads from FuncUnlockManager
/// whether it is lit, while the others leave that to RedDotAuto.
/// </summary>
public sealed class RedDotFuncPreview : RedDotAuto
{
    public override RedDotType Type => RedDotType.Func_Preview;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.FuncPreviewReddot;
}

public sealed class RedDotActivity : RedDotAuto { public override RedDotType Type => RedDotType.ACTIVITY; }
public sealed class RedDotSystem : RedDotAuto { public override RedDotType Type => RedDotType.SYSTEM; }
public sealed class RedDotWelfare : RedDotAuto { public override RedDotType Type => RedDotType.WELFARE; }
