// AWAITS(festivals): when these light
public sealed class RedDotNewServerAdventure : RedDotAuto { public override RedDotType Type => RedDotType.NS_ACT_ADVENTURE; }
/// <summary>
/// Gives only its type and leaves IsLogicActive to RedDotAuto.
/// </summary>
public sealed class RedDotPartnerAdventure : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_ADVENTURE; }
/// <summary>
/// Here too the base class decides, by its own IsLogicActive.
/// </summary>
public sealed class RedDotRelicWish : RedDotAuto { public override RedDotType Type => RedDotType.RELIC_WISH; }
