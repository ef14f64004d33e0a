// AWAITS(gift-packs): when these light
public sealed class RedDotNewbieGift : RedDotAuto { public override RedDotType Type => RedDotType.NEW_BIE_GIFT; }
/// <summary>
/// Has a type apart from NEW_BIE_GIFT, so the two badges stay distinct.
/// </summary>
public sealed class RedDotNewbieGiftWelfare : RedDotAuto { public override RedDotType Type => RedDotType.NEW_BIE_GIFT_WELFARE; }
/// <summary>
/// The type is narrower than the class name: the daily free gift.
/// </summary>
public sealed class RedDotSpecialGift : RedDotAuto { public override RedDotType Type => RedDotType.SPECIAL_DAILY_FREE_GIFT; }
