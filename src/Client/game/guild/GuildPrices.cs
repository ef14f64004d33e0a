using System;
using Corvel;
using Engine;
using Vantrel;

/// <summary>What the guild's notice board and its stall have in common: a purse of contribution.</summary>
static class GuildPrices
{
    public static void ShowContribution(CommonItemCostUITpl cell) =>
        cell.InitView(ThingFactory.Create(ThingType.MONEY, (int)MoneyType.GuildCtr, UserMoneyManager.Instance.GetMoney(MoneyType.GuildCtr))!, true, null);

    /// <summary>Tells the player when he has too little.</summary>
    public static bool CanPay(MoneyType type, long count)
    {
        if (UserMoneyManager.Instance.GetMoney(type) >= count) return true;
        UserMoneyManager.Instance.NotEnoughAlert(type);
        return false;
    }
}
