/// <summary>
/// Ties each red dot type of the board to the HeroboardManager check that decides it, keeping no
/// answer here, so each IsLogicActive call asks the manager anew.
/// </summary>
public sealed class RedDotHeroboard : RedDotAuto
{
    public override RedDotType Type => RedDotType.Heroboard;

    public override bool IsLogicActive() => HeroboardManager.Instance.HasRedDot();
}

public sealed class RedDotHeroboardSectionReward : RedDotAuto
{
    public override RedDotType Type => RedDotType.Heroboard_Section_Reward;

    public override bool IsLogicActive() => HeroboardManager.Instance.HasSectionRewardRedDot();
}

[Spare]
public sealed class RedDotHeroboardDayReward : RedDotAuto
{
    public override RedDotType Type => RedDotType.Heroboard_Day_Reward;

    public override bool IsLogicActive() => HeroboardManager.Instance.HasDayRewardRedDot();
}
