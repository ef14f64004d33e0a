// AWAITS(gems): when it lights
public sealed class RedDotGem : RedDotAuto { public override RedDotType Type => RedDotType.Gem; }
