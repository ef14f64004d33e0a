/*
 * Runs a game for eight hours of its own time and prints memory, stage objects and remaining goods
 * every hour, so that growth shows. Play starts the game in a temporary folder, sends the goods
 * and opens the fishing dialog; then each minute KeepAtWork restarts what has stopped, before the
 * minute is stepped through.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using Corvel;
using Engine;
using Screens;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>A grown hero whose chests and rod work by themselves for eight hours, in fast time. Nothing may pile up meanwhile.</summary>
static class LongDay
{
    const int HOURS = 8, BEYOND_ALL_QUALITIES = 99;

    internal static void Play()
    {
        Layer.DrawNothing();
        using var folder = new TempFolder();
        using var game = new Sitting(Layer.Sources, folder.Path, "en", Scene.Width, Scene.Height, TimeSpan.FromDays(30));
        new Tour(game.Hand, game.Run, game.Sleep).Begin();
        Gifts.Send($"1#{(int)MoneyType.Box}#10000000|{(int)ThingType.FISH_POWER}#0#1000000|{(int)ThingType.CARD_COMMON}#{(int)UserCardType.FISH_MONTHLY}#1");
        game.Run(2);
        PopUpManager.Instance.AddPopUp(FishingMainUIDialog.Instance);
        // The bound is included, so Tell prints nine lines, for hours 0 to 8.
        for (var minute = 0; minute <= HOURS * 60; minute++)
        {
            if (minute % 60 == 0) Tell(minute / 60);
            KeepAtWork();
            // Ten steps of 0.1 second make each of the 60 seconds.
            for (var second = 0; second < 60; second++)
                for (var i = 0; i < 10; i++) game.Step(0.1f);
        }
    }

    /// <summary>Both stop for what a player should see.</summary>
    static void KeepAtWork()
    {
        var (chest, rod) = (UserChestManager.Instance, FishOprManager.Instance.GetOprController(FishSceneType.FishMain)!);
        if (!rod.Setting_Auto) rod.SetSettingAuto();
        if (chest.Is_Auto_Openning) return;
        // Found equipment is sold before the chests start again.
        if (UserEquipmentManager.Instance.HaveCandidateEquipment()) UserEquipmentManager.Instance.SellAllCandidateEquipment();
        chest.StartDelegate(BEYOND_ALL_QUALITIES, false, false, false, false, false, 0, 0, false, false, 1, false);
    }

    static void Tell(int hour)
    {
        var below = new List<Transform>();
        // Adds to one list across all roots, hidden objects included, so that objects kept out of
        // sight count too.
        foreach (var root in Life.Roots.All) root.GameObject.GetAllBelow(below, inactive: true);
        // Collects first, so that only objects still in use are counted.
        var managed = GC.GetTotalMemory(forceFullCollection: true) / 1048576.0;
        using var me = Process.GetCurrentProcess();
        Console.WriteLine($"after {hour} h: {me.WorkingSet64 >> 20} MB, {managed:0.0} of them objects; {below.Count} on the stage; chests left {UserMoneyManager.Instance.GetMoney(MoneyType.Box)}, power {FishManager.Instance.Fish_Info.Power}");
    }
}
