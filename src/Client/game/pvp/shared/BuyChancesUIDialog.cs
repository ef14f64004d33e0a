/*
 * Lets the player choose how many tries to buy and shows the price. The subclass supplies the
 * season, which is read once on opening, and the wording of the limit. Each change of the count
 * goes through UpdateBuyTimes, which clamps it and redraws; confirming hands the count to the
 * season, which checks it again.
 */
using System;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Buys tries for diamonds. The season closes it when they are bought.</summary>
public abstract class BuyChancesUIDialog : BuyChancesUIDialogGen
{
    FightChances? _season;
    int _buy_times = 1;

    protected abstract FightChances? Season { get; }

    /// <summary>
    /// Built at first use and then kept.
    /// </summary>
    Price Price => field ??= Price.On(c_button_confirm, c_text_price);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _season = Season;
        UpdateBuyTimes(1);
    }

    /// <summary>How many are still for sale today, in words.</summary>
    protected abstract string GetLimitText(int left);

    protected override void _OnClickButton_plus()
    {
        PlayClick();
        UpdateBuyTimes(_buy_times + 1);
    }

    protected override void _OnClickButton_sub()
    {
        PlayClick();
        // The minus button stops at 1; 0 comes only from the clamp, when nothing is left to buy.
        if (_buy_times > 1) UpdateBuyTimes(_buy_times - 1);
    }

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        _season?.BuyFightChance(_buy_times);
    }

    static string RedUnless(bool is_fine, int number) => is_fine ? $"{number}" : $"<color=red>{number}</color>";

    void UpdateBuyTimes(int count)
    {
        if (_season?.GetBuyChanceLimit() is not { } left) return;
        // With 3 left, 4 becomes 3; with none left the count is 0 and shown in red.
        _buy_times = Math.Clamp(count, 0, left);
        var price = _buy_times * FightChances.PRICE;
        c_text_count.Text = RedUnless(_buy_times > 0, _buy_times);
        c_text_buy_times.Text = GetLimitText(left);
        Price.Show(MoneyType.Diamond, price, RedUnless(UserMoneyManager.Instance.IsEnough(MoneyType.Diamond, price), price));
    }
}
