/*
 * Shows a picture with an amount, or with what the player has against the price, coloured by
 * whether it is enough. The overloads for currencies go through ShowMoney, which sets picture and
 * price, and then, if wanted, through ShowOwn, which replaces the text. The thing kept along the
 * way is what a tap on the picture acts on: it opens the ways to get more or the tips, as the
 * flags allow.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A price: what, and how much, perhaps beside what the player has of it.</summary>
public class CommonItemCostUITpl : CommonItemCostUITplGen
{
    ThingBase? _thing;
    int _amount;
    string _amount_string = "";
    bool _click_show_dialog, _click_show_tips;
    Action? _add_callback;

    /// <summary>The last amount shown, cut to 32 bits.</summary>
    public int GetCost() => _amount;

    /// <param name="click_show_dialog">A tap on the picture tells where to get more.</param>
    public void InitView(MoneyType money_type, long count, bool click_show_dialog, bool show_own_num)
    {
        _click_show_dialog = click_show_dialog;
        // For an unknown currency the picture, text and colour stay as they were.
        if (!ShowMoney(money_type, count) || !show_own_num) return;
        ShowOwn(UserMoneyManager.Instance.GetMoney(money_type), count);
    }

    public void InitView(MoneyType money_type, long count, long own_count)
    {
        if (ShowMoney(money_type, count)) ShowOwn(own_count, count);
    }

    public void InitView(ThingBase thing, bool click_show_tips, Action? add_callback)
    {
        _add_callback = add_callback;
        SetVisible(true);
        (_thing, _click_show_tips) = (thing, click_show_tips);
        InitView(thing.Count);
        ShowIcon(thing.GetIcon());
    }

    public void InitView(Sprite? icon, long count)
    {
        SetVisible(true);
        InitView(count);
        ShowIcon(icon);
    }

    /// <summary>
    /// The cast picks the long overload; without it this method would call itself without end.
    /// </summary>
    public void InitView(int amount) => InitView((long)amount);

    public void InitView(long amount)
    {
        c_text_amount.Text = NumberText.Of(amount);
        // The text keeps the full number, but the stored one wraps: 3000000000 becomes
        // -1294967296.
        _amount = unchecked((int)amount);
    }

    public void InitView(string amount_string) => c_text_amount.Text = _amount_string = amount_string;

    public void InitColor(Color color) => c_text_amount.Color = color;

    public void SetCostEnoughColor(bool is_cost_enough) => SetCostEnoughColor(is_cost_enough, CommonColor.COLOR_ENOUGH, Price.Red);

    public void SetCostEnoughColor(bool is_cost_enough, Color enough_color, Color not_enough_color) => InitColor(is_cost_enough ? enough_color : not_enough_color);

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Tips must be asked for anew after the cell was disabled, so a later use does not inherit
        // them.
        _click_show_tips = false;
    }

    protected override void _OnClickbtn_cost_thing()
    {
        // The ways to get more go first when both flags are set. A thing of another kind falls
        // through to the tips.
        if (_click_show_dialog && _thing is { Type: ThingType.MONEY or ThingType.FARM_RESOURCE })
        {
            ThingUtils.ShowGetWay(_thing);
            PlayClick();
        }
        else if (_click_show_tips && _thing is not null)
        {
            PlayClick();
            // Without an anchor the bubble lies beside the button just tapped, and it stays until
            // a touch elsewhere.
            CommonItemInfoUITpl.Instance?.ShowInfoTips(_thing, null, true);
        }
    }

    protected override void _OnClickbtn_add()
    {
        PlayClick();
        _add_callback?.Invoke();
    }

    /// <summary>False for an unknown currency.</summary>
    bool ShowMoney(MoneyType money_type, long count)
    {
        // Set before the row is looked up, so it changes even when the result is false. Its count
        // is 0 because it serves the tap and not the price.
        _thing = new ThingMoney(money_type, 0);
        if (MoneyConfig.Get((int)money_type) is not { } row) return false;
        InitView(IconManager.Instance.GetItemIcon(row.icon), count);
        return true;
    }

    void ShowOwn(long own_count, long count)
    {
        // Must follow ShowMoney, which writes the price alone. Having 5 of 20 shows both numbers
        // in red; 20 of 20 is enough. GetCost still gives the price.
        c_text_amount.Text = $"{NumberText.Of(own_count)}/{NumberText.Of(count)}";
        SetCostEnoughColor(own_count >= count);
    }

    void ShowIcon(Sprite? icon) => c_btn_cost_thing.Get<Image>().SetImage(icon);
}
