// AWAITS(guild): when it lights
public sealed class RedDotGuild : RedDotAuto { public override RedDotType Type => RedDotType.GUILD; }
