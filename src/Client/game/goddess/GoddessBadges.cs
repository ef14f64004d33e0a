/*
 * Lights the red dots of the goddess and of her chapters: each needs its function to be unlocked
 * first, then asks its own manager whether something waits.
 */
using ServerCommon;

public sealed class RedDotGoddess : RedDotAuto
{
    public override RedDotType Type => RedDotType.Goddess;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.GODDESS) && GoddessManager.Instance.ShowRedDot();
}

public sealed class RedDotGoddessChapter : RedDotAuto
{
    public override RedDotType Type => RedDotType.Goddess_Chapter;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.GODDESS_CHAPTER) && GoddessChapterManager.Instance.ShowRedDot();
}
