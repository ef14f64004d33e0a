// AWAITS(challenges): when it lights
public sealed class RedDotProvingGround : RedDotAuto { public override RedDotType Type => RedDotType.PROVING_GROUND; }
