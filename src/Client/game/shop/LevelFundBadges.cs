// AWAITS(funds): when these light
public sealed class RedDotLevelFundBox : RedDotAuto { public override RedDotType Type => RedDotType.LevelFundBox; }
/// <summary>
/// Told apart from RedDotLevelFundBox by its type alone.
/// </summary>
public sealed class RedDotLevelFundRole : RedDotAuto { public override RedDotType Type => RedDotType.LevelFundRole; }
