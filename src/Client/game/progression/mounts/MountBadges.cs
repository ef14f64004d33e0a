/// <summary>
/// Ties three red dots to checks that UserMountManager works out from its present data at each
/// call.
/// </summary>
public sealed class RedDotMountMainUI : RedDotAuto
{
    public override RedDotType Type => RedDotType.MOUNT_MAIN_UI;
    public override bool IsLogicActive() => UserMountManager.Instance.CheckReddot();
}

public sealed class RedDotMountBook : RedDotAuto
{
    public override RedDotType Type => RedDotType.MOUNT_BOOK;
    public override bool IsLogicActive() => UserMountManager.Instance.CheckBookRedDot();
}

/// <summary>
/// Asks about the next rank when the level has reached its limit, otherwise about the next
/// training.
/// </summary>
public sealed class RedDotMountTrainAndAdvance : RedDotAuto
{
    public override RedDotType Type => RedDotType.MOUNT_TRAIN_ADVANCE;
    public override bool IsLogicActive() => UserMountManager.Instance.CheckTrainAndAdvanceRedDot();
}
