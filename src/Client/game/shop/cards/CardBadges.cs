/*
 * Works out the red dots for the cards afresh from their managers at each query, storing nothing.
 */
using ServerCommon;

public sealed class RedDotCardPrivilege : RedDotAuto
{
    public override RedDotType Type => RedDotType.CARD_PRIVILEGE;

    public override bool IsLogicActive()
    {
        var cards = CardPrivilegeManager.Instance;
        // Without a card, the dot also lights as an invitation until OpenDialog sets the flag.
        var is_unseen = !cards.IsMonthCard() && !cards.IsYearCard() && !cards.Once_Showed_Tips_Reddot;
        return FuncUnlockManager.Instance.IsOpen(FunctionType.MONTH_CARD) && (is_unseen || cards.CanClaimMonthEverydayReward() || cards.CanClaimYearEverydayReward());
    }
}

public sealed class RedDotIronsmithCard : RedDotAuto
{
    public override RedDotType Type => RedDotType.IRONSMITH_CARD;
    public override bool IsLogicActive() => CardIronsmithWeeklyManager.Instance.CanGetReward();
}
