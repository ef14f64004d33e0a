using System.Globalization;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>How much the player has of a currency. Whoever shows it tells it when that changes.</summary>
public sealed class MainCurrencyBarUITpl : MainCurrencyBarUITplGen
{
    public void UpdateView(MoneyType money_type, bool click_show_dialog)
    {
        c_text_count.Text = UserMoneyManager.Instance.GetMoney(money_type).ToString(CultureInfo.InvariantCulture);
        if (money_type is MoneyType.Coin or MoneyType.Diamond) c_button_add.GameObject.Active = FuncUnlockManager.Instance.IsOpen(FunctionType.SHOP);
    }
}
