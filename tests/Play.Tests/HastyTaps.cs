/*
 * Visits each stop meant for a hero of thirty days and taps quickly on whatever drawn button
 * carries a price and can be reached. The diamonds are read after each tap, and a fall counts as
 * one payment. Faults are gathered over the whole tour and reported together at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Whoever taps on and on spends no diamonds that he did not mean to.</summary>
public sealed class HastyTaps : IDisposable
{
    const int TAPS = 60, DIAMONDS = 1_000_000;

    readonly Game _game = new(grown: 30);

    public void Dispose() => _game.Dispose();

    /// <summary>Fifteen seconds of taps on every button with a price, by a player whose tickets last for three.</summary>
    [Fact]
    public void No_button_takes_diamonds_twice_or_after_tickets()
    {
        var tour = _game.Enter().BeginTour(drawn: 4);
        var (tried, faults) = (new HashSet<string>(), new List<string>());
        foreach (var stop in Tour.Stops.Where(x => x.Age == 30))
            for (var more = true; more;)
            {
                // Only one button is tried per round, since its taps may have changed the screen.
                // The stop is then filled up and opened again, until a round finds no new button.
                more = false;
                Fill();
                if (tour.Inspect(stop).Exists(x => x.StartsWith(stop.Name + ": "))) break;
                foreach (var thing in _game.Screen.Drawn)
                {
                    if (thing.Get<Price>() is not { } price || !UiTouch.Reaches(thing)) continue;
                    var name = $"{Game.Dialogs.GetTopPopDialogName()}/{thing.Name}";
                    // Names are kept across stops, so a button that several stops lead to is tried
                    // once.
                    if (!tried.Add(name)) continue;
                    var was_free = price.Diamonds < 1;
                    var payments = Hurry(thing);
                    // A button that was free at first may take nothing, even when its tickets run
                    // out; one with a price may take it once.
                    if (payments.Count > (was_free ? 0 : 1)) faults.Add($"{name}: {string.Join(' ', payments)}");
                    more = true;
                    break;
                }
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Keeps the test from passing because hardly a button was found.
        Assert.InRange(tried.Count, 25, 100);
    }

    void Fill() => _game.OnServer(player =>
    {
        foreach (var (money, count) in new[]
        {
            (MoneyType.Diamond, DIAMONDS), (MoneyType.NormalPartnerContract, 30), (MoneyType.AdvancePartnerContract, 30), (MoneyType.RelicHolyWater, 30),
        }) player.TopUp(money, count);
    });

    /// <summary>The diamonds of each payment.</summary>
    List<long> Hurry(GameObject button)
    {
        var (payments, at, held) = (new List<long>(), HeadlessApp.MiddleOf(button), UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));
        for (var i = 0; i < TAPS; i++)
        {
            _game.Screen.Press(at);
            _game.Screen.Step(0.05f);
            _game.Screen.Release();
            for (var frame = 0; frame < 4; frame++) _game.Screen.Step(0.05f);
            // Only a fall is a payment: 1000, 700, 700, 900 gives just 300. The held amount
            // follows gains too, so they hide no later payment.
            if (UserMoneyManager.Instance.GetMoney(MoneyType.Diamond) is var now && now < held) payments.Add(held - now);
            held = UserMoneyManager.Instance.GetMoney(MoneyType.Diamond);
        }
        return payments;
    }
}
