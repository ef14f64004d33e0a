// AWAITS(relics): when it lights
public sealed class RedDotRelic : RedDotAuto { public override RedDotType Type => RedDotType.Relic; }
