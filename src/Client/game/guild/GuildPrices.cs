using System;
using Corvel;
using Engine;
using Vantrel;

/// <summary>What the guild's notice board and its stall have in common: a purse of contribution, and prices in diamonds.</summary>
static class GuildPrices
{
    static readonly Color _red = new(1, 0, 0, 1);

    public static void ShowContribution(CommonItemCostUITpl cell) =>
        cell.InitView(ThingFactory.Create(ThingType.MONEY, (int)MoneyType.GuildCtr, UserMoneyManager.Instance.GetMoney(MoneyType.GuildCtr))!, true, null);

    public static Color ColorOf(long diamonds) => UserMoneyManager.Instance.GetMoney(MoneyType.Diamond) >= diamonds ? Color.White : _red;

    public static void Show(TextGraphic label, int diamonds) => (label.Text, label.Color) = (NumberText.Of(diamonds), ColorOf(diamonds));

    /// <summary>Tells the player when he has too little.</summary>
    public static bool CanPay(MoneyType type, long count)
    {
        if (UserMoneyManager.Instance.GetMoney(type) >= count) return true;
        UserMoneyManager.Instance.NotEnoughAlert(type);
        return false;
    }

    public static void AskToPay(int diamonds, string question, Action pay)
    {
        if (CanPay(MoneyType.Diamond, diamonds)) CommonConfirmUIDialog.Show(Lang.Get("TIPS"), question, null, "", pay, "");
    }
}
