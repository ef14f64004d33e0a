// AWAITS(mail): when it lights
public sealed class RedDotMail : RedDotAuto { public override RedDotType Type => RedDotType.MAIL; }
