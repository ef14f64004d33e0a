/*
 * Counts free and bought tries and guards their purchase. The counters are brought up to date
 * lazily: the methods that read them call CheckRefreshTimes first, so code that reads the
 * properties directly must do so too. Subclasses fill the counters and send the purchase.
 */
using System;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>The day's tries of a season, free and bought. The arena and the hero board count them alike.</summary>
public abstract class FightChances
{
    public const int FREE = GameConst.HEROBOARD_DAY_FREE_CHANCE, FOR_SALE = GameConst.HEROBOARD_DAY_BUY_CHANCE_LIMIT, PRICE = GameConst.HEROBOARD_FIGHT_CHANCE_PRICE;

    public int Free_Chance { get; protected set; }
    public int Buy_Chance { get; protected set; }
    public int Today_Buy_Times { get; protected set; }
    public int Last_Refresh_Time { get; protected set; }

    /// <summary>The day's turn, as the server will make it.</summary>
    public void CheckRefreshTimes()
    {
        // Runs once a day, as the new time ends the next call here. Unspent tries carry over as
        // free ones: 2 free and 4 bought become 6, or FREE if that is more.
        if (Last_Refresh_Time >= TimeUtil.GetTimeOfToday()) return;
        (Free_Chance, Buy_Chance, Today_Buy_Times, Last_Refresh_Time) = (Math.Max(FREE, Free_Chance + Buy_Chance), 0, 0, TimeUtil.Now);
    }

    public int GetAllChance()
    {
        CheckRefreshTimes();
        return Free_Chance + Buy_Chance;
    }

    public int GetBuyChanceLimit()
    {
        CheckRefreshTimes();
        // Never below 0, which the buying dialog needs as the upper bound of its clamp.
        return Math.Max(0, FOR_SALE - Today_Buy_Times);
    }

    public void BuyFightChance(int buy_times)
    {
        // Rejects 0 and counts above today's limit without a message; only missing diamonds are
        // told.
        if (buy_times < 1 || buy_times > GetBuyChanceLimit()) return;
        if (UserMoneyManager.Instance.IsEnough(MoneyType.Diamond, buy_times * PRICE)) PostPurchase(buy_times);
        else Prompt.AutoAlert(Lang.Get("MONEY_DIAMOND_NOT_ENOUGH"));
    }

    protected abstract void PostPurchase(int buy_times);
}
