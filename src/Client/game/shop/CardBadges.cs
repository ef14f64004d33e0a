// AWAITS(cards): when these light
public sealed class RedDotCardPrivilege : RedDotAuto { public override RedDotType Type => RedDotType.CARD_PRIVILEGE; }
/// <summary>
/// Differs from RedDotCardPrivilege only in its type; RedDotAuto supplies the rest.
/// </summary>
public sealed class RedDotIronsmithCard : RedDotAuto { public override RedDotType Type => RedDotType.IRONSMITH_CARD; }
