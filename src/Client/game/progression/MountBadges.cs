// AWAITS(mounts): when these light
public sealed class RedDotMountBook : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_BOOK; }
/// <summary>
/// Only the type is set here, so when it lights is left to what RedDotAuto does by itself.
/// </summary>
public sealed class RedDotMountMainUI : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_MAIN_UI; }
public sealed class RedDotMountTrainAndAdvance : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_TRAIN_ADVANCE; }
