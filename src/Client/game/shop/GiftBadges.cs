// AWAITS(gift-packs): when these light
public sealed class RedDotChargeAddition : RedDotAuto { public override RedDotType Type => RedDotType.Charge_Addition; }
