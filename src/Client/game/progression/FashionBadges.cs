// AWAITS(fashion): when it lights
public sealed class RedDotFashion : RedDotAuto { public override RedDotType Type => RedDotType.FASHION; }
