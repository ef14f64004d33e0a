using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>"Bench balance": whoever changes a formula sees here what it does to the first days of a <see cref="SensiblePlayer"/>.</summary>
static class Balance
{
    internal static async Task Play()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var player = new SensiblePlayer(town, me);
        Console.WriteLine($"{"after",-8}{"opened",8}{"given",8}{"hero",6}{"chest",7}{"attack",9}{"power",12}{"if grown",12}{"stages",8}{"lost",6}{"tasks",7}{"title",7}  worth wearing");
        foreach (var mark in SensiblePlayer.Marks)
        {
            var (opened, better) = (player.Opened, player.Better);
            await player.PlayUntil(mark);
            await me.Login(4);
            var (hero, attack) = (me.Hero, await me.Act(x => Strength.Of(x).ShareOf(PropertyAddSystem.Equip)[GameProperty.ATTACK]));
            await using var grown = await Town.Open(SensiblePlayer.Days(mark.Played));
            Console.Write($"{mark.Name,-8}{player.Opened,8}{player.Given,8}{hero.user!.level,6}{hero.chest_info!.chest_level,7}{attack,9:N0}{hero.fight_power,12:N0}");
            Console.Write($"{(await grown.Enter()).Hero.fight_power,12:N0}{player.Won.Count,8}{player.Lost,6}{player.Claimed.Count,7}{player.HeldBack.Count + 1,7}");
            Console.WriteLine($"  1 in {(double)(player.Opened - opened) / Math.Max(1, player.Better - better):0.#}");
        }
        Console.WriteLine($"seconds at the limit of each title: {string.Join(' ', player.HeldBack)}");
        Console.WriteLine($"left of the trail each evening: {string.Join(" | ", player.TrailLeft.Select(x => string.Join(' ', x)))}; prize: {player.HasTrailPrize}");
    }

    [Measured("server: ten chests opened and sold at once, against one", Ratio = 3)]
    static (Action, Action) TenChests()
    {
        var me = Rich().Result;
        return (() => OpenAndSell(me, 10).Wait(), () => OpenAndSell(me, 1).Wait());
    }

    internal static async Task OpenAndSell(Guest me, int count)
    {
        try
        {
            var pieces = (await me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", count), ("auto_change", false))).extract_equipment_result;
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", string.Join('|', pieces.Select(x => x.candidate_id))));
        }
        catch (ResultCodeException) // a chest held a special piece
        {
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL);
        }
    }

    /// <summary>With a chest that opens ten at once.</summary>
    internal static async Task<Guest> Rich()
    {
        var me = await (await Town.Open(grown: 14)).Enter();
        await me.Act(x => x.TopUp(MoneyType.Box, 2e9));
        return me;
    }
}
