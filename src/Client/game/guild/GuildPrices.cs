using Corvel;
using Vantrel;

/// <summary>What the guild's notice board and its stall have in common: a purse of contribution.</summary>
static class GuildPrices
{
    public static void ShowContribution(CommonItemCostUITpl cell) =>
        cell.InitView(new ThingMoney(MoneyType.GuildCtr, UserMoneyManager.Instance.GetMoney(MoneyType.GuildCtr)), true, null);
}
