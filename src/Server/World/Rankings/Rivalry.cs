using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The day's tries in the arena or on the hero board. Midnight fills them up to ten, bought or not.</summary>
public sealed class Chances
{
    const int FREE = GameConst.HEROBOARD_DAY_FREE_CHANCE, FOR_SALE = GameConst.HEROBOARD_DAY_BUY_CHANCE_LIMIT;

    public int Free { get; set; }
    public int Bought { get; set; }
    public int Bought_Today { get; set; }
    public int Refreshed { get; set; }

    public Chances Today()
    {
        if (Refreshed < Period.Today.Start) (Free, Bought, Bought_Today, Refreshed) = (int.Max(FREE, Free + Bought), 0, 0, Clock.Now);
        return this;
    }

    /// <summary>Free ones go first. False when there is none.</summary>
    public bool Use()
    {
        if (Today().Free + Bought == 0) return false;
        if (Free > 0) Free--;
        else Bought--;
        return true;
    }

    public void Buy(Player player, Form form, int price, ResultCode sold_out)
    {
        var count = form.Int("buy_times", 1, FOR_SALE);
        if ((Today().Bought_Today += count) > FOR_SALE) throw new ResultCodeException(sold_out);
        player.Spend(MoneyType.Diamond, count * price);
        Bought += count;
    }
}

/// <summary>What the townsfolk owe a player: after every third win of his, one of them strikes back.</summary>
public sealed class Grudge
{
    const int EVERY = 3, A_DAY = 3, SOONEST = 600, LATEST = 3600;

    public int Wins { get; set; }
    public int Owed { get; set; }
    public int Day { get; set; }
    public int Strikes { get; set; }

    public void NoteWin(Player player, string wake)
    {
        if (++Wins % EVERY == 0 && ++Owed == 1) Wait(player, wake);
    }

    /// <summary>For the wake: whether somebody strikes now.</summary>
    public bool IsDue(Player player, string wake)
    {
        if (Owed == 0) return false;
        if (--Owed > 0) Wait(player, wake);
        if (Day < Clock.Today) (Day, Strikes) = (Clock.Today, 0);
        return ++Strikes <= A_DAY;
    }

    static void Wait(Player player, string wake) => player.WakeAt(wake, Clock.Now + Dice.Roll(SOONEST, LATEST));
}

/// <summary>What else the arena and the hero board have in common.</summary>
static class Rivalry
{
    const int LOG_LENGTH = 30;

    /// <summary>The newest stands first.</summary>
    public static void Note<T>(List<T> log, T fight)
    {
        log.Insert(0, fight);
        if (log.Count > LOG_LENGTH) log.RemoveAt(LOG_LENGTH);
    }

    /// <summary>The letter with the prize of a day, if he has done this on that day.</summary>
    public static void PayDay(Place place, Period day, Deed fight, [TextKey] string title_key, [TextKey] string text_key, string prize)
    {
        var deeds = place.Player.Deeds;
        if (deeds.Since(day, fight) == deeds.Since(day.Next, fight)) return;
        var date = DateOnly.FromDateTime(DateTime.UnixEpoch).AddDays(day.First_Day);
        Mail.Send(place.Player, title_key, text_key, [place.Rank, date.ToString("O", CultureInfo.InvariantCulture)], prize);
    }
}
