// AWAITS(goddess): when these light
public sealed class RedDotGoddess : RedDotAuto { public override RedDotType Type => RedDotType.Goddess; }
/// <summary>
/// Has a type of its own, apart from the Goddess badge above.
/// </summary>
public sealed class RedDotGoddessChapter : RedDotAuto { public override RedDotType Type => RedDotType.Goddess_Chapter; }
