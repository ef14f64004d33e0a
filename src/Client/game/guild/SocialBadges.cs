// AWAITS(social): when it lights
public sealed class RedDotSocial : RedDotAuto { public override RedDotType Type => RedDotType.SOCIAL; }
