/// <summary>
/// Lights the adventure badges by asking the managers afresh, with no state of its own. The
/// adventure badge needs any one of five reasons; the proving ground badge looks only at the
/// chapter prize.
/// </summary>
public sealed class RedDotAdventure : RedDotAuto
{
    public override RedDotType Type => RedDotType.ADVENTURE;

    public override bool IsLogicActive() => AdventureManager.Instance.CanGetAdventureChapterReward()
        || SpaceRiftManager.Instance.HasRedDot() || SkyTowerManager.Instance.ShowReddot()
        || UserTreasureExplorationManager.Instance.CheckRedDot() || AdventureManager.Instance.ShowWorldAdventureReddot();
}

public sealed class RedDotProvingGround : RedDotAuto
{
    public override RedDotType Type => RedDotType.PROVING_GROUND;

    public override bool IsLogicActive() => AdventureManager.Instance.CanGetAdventureChapterReward();
}

[Spare]
public sealed class RedDotAdventureReward : RedDot { public override RedDotType Type => RedDotType.ADVENTURE_REWARD; }
