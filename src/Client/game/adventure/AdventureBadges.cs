public sealed class RedDotAdventure : RedDotAuto
{
    public override RedDotType Type => RedDotType.ADVENTURE;

    // AWAITS(challenges): also lit by the world trip and the treasure hunt
    public override bool IsLogicActive() => AdventureManager.Instance.CanGetAdventureChapterReward()
        || SpaceRiftManager.Instance.HasRedDot() || SkyTowerManager.Instance.ShowReddot();
}

public sealed class RedDotProvingGround : RedDotAuto
{
    public override RedDotType Type => RedDotType.PROVING_GROUND;

    public override bool IsLogicActive() => AdventureManager.Instance.CanGetAdventureChapterReward();
}

public sealed class RedDotAdventureReward : RedDot { public override RedDotType Type => RedDotType.ADVENTURE_REWARD; }
