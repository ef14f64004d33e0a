// AWAITS(partners): when these light
public sealed class ReddotPartnerBook : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_BOOK; }
public sealed class ReddotPartnerFight : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_UP_LEVEL; }
public sealed class RedDotPartnerMainUI : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_MAIN_UI; }
