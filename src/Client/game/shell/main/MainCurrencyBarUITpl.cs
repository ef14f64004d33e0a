/*
 * Shows the amount of one currency or farm resource, and leads from it to the shop or to the ways
 * of getting more. UpdateView comes first: it reads the amount once and stores the kind, from
 * which the click handlers later choose what to open.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>How much the player has of a currency. Whoever shows it tells it when that changes.</summary>
public sealed class MainCurrencyBarUITpl : MainCurrencyBarUITplGen
{
    MoneyType _money_type;
    FarmResourceType _farm_resource_type;
    bool _click_show_dialog;

    /// <param name="click_show_dialog">Whether a tap on the picture tells where to get more.</param>
    public void UpdateView(MoneyType money_type, bool click_show_dialog)
    {
        (_money_type, _click_show_dialog) = (money_type, click_show_dialog);
        c_text_count.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(money_type));
        // For other currencies the add button is left as it stands. The shop is asked about at
        // each update, so an opening shows here with the next one.
        if (money_type is MoneyType.Coin or MoneyType.Diamond) c_button_add.GameObject.Active = FuncUnlockManager.Instance.IsOpen(FunctionType.SHOP);
    }

    public void UpdateView(FarmResourceType farm_resource_type, bool click_show_dialog)
    {
        (_farm_resource_type, _click_show_dialog) = (farm_resource_type, click_show_dialog);
        c_text_count.Text = NumberText.Of(UserFarmResourceManager.Instance.GetFarmResource(farm_resource_type));
    }

    protected override void _OnClickButton_add()
    {
        PlayClick();
        if (_money_type is not (MoneyType.Coin or MoneyType.Diamond)) return;
        // The test above lets only coins and diamonds through, so what is not coin is diamond.
        PopUpManager.Instance.AddPopUp(ShopMainUIDialog.Instance, _money_type == MoneyType.Coin ? ShopProductType.COIN : ShopProductType.DIAMOND);
    }

    protected override void _OnClickButton_icon()
    {
        if (!_click_show_dialog) return;
        PlayClick();
        // The currency goes first; the farm resource is looked at only while the currency is None.
        if (_money_type != MoneyType.None) ThingUtils.ShowGetWay(_money_type);
        else if (_farm_resource_type != FarmResourceType.NONE) ThingUtils.ShowGetWay(_farm_resource_type);
    }
}
