/*
 * Measures what running events add to opening chests on the server, and what they cost the client
 * on the resting hero page and on a rank page. The server side compares two guests in towns of
 * their own. The client side brings up the hero page first and then lets Announce put the acts in.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>What festivals and weekly events cost.</summary>
static class Events
{
    [Measured("events: ten chests with a festival and two acts running, against none", Ratio = 1.1)]
    static (Action, Action) Chests()
    {
        var (with, without) = (InTheFirstWeek(), InTheFirstWeek());
        // Silencing these listeners makes this guest the one without events. The limit lets them
        // add a tenth to the cost.
        without.Act(_ => TasksAndTitles.Deafen(nameof(Challenges), nameof(Races), nameof(Patrol), nameof(WishingWell))).Wait();
        return (() => Balance.OpenAndSell(with, 10).Wait(), () => Balance.OpenAndSell(without, 10).Wait());
    }

    [Measured("events: a second of the resting hero page with their timer and badges", Bytes = 0)]
    static Action Resting()
    {
        HeroPage.Frame();
        Announce();
        NewServerActManager.Instance.Initialize();
        return () =>
        {
            for (var i = 0; i < 60; i++) App.Step(1 / 60f);
        };
    }

    [Measured("events: showing a rank page of 300, against one of 10", Ratio = 1.3)]
    static (Action, Action) Ranks()
    {
        HeroPage.Frame();
        Announce();
        var (many, few) = (Race(300), Race(10));
        PopUpManager.Instance.AddPopUp(PartnerAdventureMainUIDialog.Instance);
        // Inactive objects are searched too, so the page is found even if the dialog opens with it
        // hidden.
        var page = PartnerAdventureMainUIDialog.Instance!.GameObject.GetBelow<PartnerAdventureRankUITpl>(inactive: true)!;
        return (() => Show(many), () => Show(few));

        void Show(NewServerActRank race)
        {
            // Showing and hiding are both part of a run, so each run starts from a hidden page.
            // The frame in between includes the work the new list causes.
            page.SetVisible(true);
            page.UpdateView(race);
            App.Step(1 / 60f);
            page.SetVisible(false);
        }
    }

    static Guest InTheFirstWeek()
    {
        var me = Town.Open(grown: 3).Result.Enter().Result;
        me.Act(x => x.TopUp(MoneyType.Box, 2e9)).Wait();
        return me;
    }

    static void Announce()
    {
        // The gates are opened before the acts arrive, and the refresh is raised last, when both
        // are in place. An end time of int.MaxValue keeps the acts from running out while
        // measuring.
        foreach (var gate in new[] { FunctionType.NEW_SERVER_ADVENTURE, FunctionType.RELICS }) FuncUnlockManager.Instance.SetState(gate, FuncOpenState.UnlockAndShow);
        NewServerActManager.Instance.Unpack(new() { act_list = [.. Enumerable.Range(1, 3).Select(x => new MsgNewServerAct { act_id = x, end_time = int.MaxValue, is_open = true })] });
        ClientEventManager.Instance.Update(ClientEventDef.NEW_SERVER_ACT_REFRESH);
    }

    static NewServerActRank Race(int players)
    {
        var race = (NewServerActRank)NewServerFactory.Create(new() { act_id = (int)PartnerAdventureManager.ACT })!;
        // Scores fall as the place number grows, from 8999 for the first to 8700 for the 300th, so
        // the list is filled in its final order.
        race.Rank_List.AddRange(Enumerable.Range(1, players).Select(x => NewServerFactory.CreateRankUser(race.Act_ID, new() { uid = $"{x}", name = "Tansy", level = 40, score = 9000 - x }, x)));
        return race;
    }
}
