// AWAITS(wings): when it lights
public sealed class RedDotWings : RedDotAuto { public override RedDotType Type => RedDotType.WINGS_ADVANCE; }
