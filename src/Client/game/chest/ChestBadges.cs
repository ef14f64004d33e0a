/// <summary>
/// Lights the chest's dot while a level or star can be gained, or speed-up items can finish the
/// upgrade.
/// </summary>
public sealed class RedDotChest : RedDotAuto
{
    public override RedDotType Type => RedDotType.CHEST;
    public override bool IsLogicActive() => UserChestManager.Instance.IsLevelOrStarUpAble() || UserChestManager.Instance.CanFinishUpgradeByAccelerateItem();
}

[Spare]
public sealed class RedDotChestLevel : RedDot { public override RedDotType Type => RedDotType.CHEST_LEVEL; }
