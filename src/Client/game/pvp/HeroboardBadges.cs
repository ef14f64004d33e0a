// AWAITS(hero-board): when these light
public sealed class RedDotHeroboard : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard; }
/// <summary>
/// Has a type of its own, apart from the general Heroboard badge.
/// </summary>
public sealed class RedDotHeroboardDayReward : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard_Day_Reward; }
/// <summary>
/// The section reward is told apart from the daily one by this type.
/// </summary>
public sealed class RedDotHeroboardSectionReward : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard_Section_Reward; }
