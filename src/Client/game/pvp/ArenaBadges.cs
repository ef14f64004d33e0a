// AWAITS(arena): when these light
public sealed class RedDotArena : RedDotAuto { public override RedDotType Type => RedDotType.ARENA; }
/// <summary>
/// Supplies only its RedDotType; the rest comes from RedDotAuto.
/// </summary>
public sealed class RedDotPk : RedDotAuto { public override RedDotType Type => RedDotType.PK; }
