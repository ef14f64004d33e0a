/*
 * Decides when the gift badges light up. The special gift needs any one of its daily, weekly or
 * monthly flags; the newbie gift needs its function open, packs left to buy and its badge not yet
 * marked as showed.
 */
using ServerCommon;

public sealed class RedDotSpecialGift : RedDotAuto
{
    public override RedDotType Type => RedDotType.SPECIAL_DAILY_FREE_GIFT;

    public override bool IsLogicActive() =>
        UserSpecialGiftManager.Instance is { Show_Daily_Reddot: true } or { Show_Weekly_Reddot: true } or { Show_Monthly_Reddot: true };
}

public class RedDotNewbieGift : RedDotAuto
{
    public override RedDotType Type => RedDotType.NEW_BIE_GIFT;

    public override bool IsLogicActive() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.NEWBIE_GIFT) && NewbieGiftManager.Instance is { Is_Reddot_Showed: false, Niewbie_Gift_Buy_Over: false };
}

public sealed class RedDotNewbieGiftWelfare : RedDotNewbieGift
{
    public override RedDotType Type => RedDotType.NEW_BIE_GIFT_WELFARE;

    /// <summary>
    /// Outside the limited days only, matching the time when NewbieWelfareMenu shows its button.
    /// </summary>
    public override bool IsLogicActive() => base.IsLogicActive() && !NewbieGiftManager.Instance.IsInLimitTime();
}
