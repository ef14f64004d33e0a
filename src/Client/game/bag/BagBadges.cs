// AWAITS(bag): when it lights
public sealed class RedDotBag : RedDotAuto { public override RedDotType Type => RedDotType.BAG; }
