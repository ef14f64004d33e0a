/*
 * Ties titles to red dots: the reward dot needs titles unlocked and a met condition with an
 * unclaimed reward.
 */
using ServerCommon;

public sealed class RedDotTitleNew : RedDotAuto
{
    public override RedDotType Type => RedDotType.TITLE_REWARD;
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.TITLE) && UserTitleNewManager.Instance.ShowConditionRewardReddot();
}

[Spare]
public sealed class RedDotTitle : RedDotAuto { public override RedDotType Type => RedDotType.NEW_TITLE_CAN_GET; }
