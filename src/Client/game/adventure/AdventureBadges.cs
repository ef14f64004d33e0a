// AWAITS(adventure): when these light
public sealed class RedDotAdventure : RedDotAuto { public override RedDotType Type => RedDotType.ADVENTURE; }
public sealed class RedDotAdventureReward : RedDot { public override RedDotType Type => RedDotType.ADVENTURE_REWARD; }
