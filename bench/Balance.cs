using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>
/// "Bench balance": a sensible player on the real server, who opens something every three and a half seconds, three hours on the
/// first day and one and a half on each later one. Whoever changes a formula sees here what it does to his first days. He opens as
/// many chests as the whole game is meant to bring him; those that he lacks are given to him.
/// </summary>
static class Balance
{
    const int FIRST_DAY = 3 * 3600, LATER_DAY = 5400, DAY = 86400, GIFT = 50;

    static readonly (string Name, int Played, int Chests)[] _looks =
    [
        ("1 min", 60, 16), ("15 min", 900, 250), ("1 h", 3600, 2200), ("3 h", FIRST_DAY, 3100),
        ("3 days", FIRST_DAY + 2 * LATER_DAY, 8200), ("a week", FIRST_DAY + 6 * LATER_DAY, 19500),
        ("a month", FIRST_DAY + 29 * LATER_DAY, 88000),
    ];

    internal static async Task Play()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var worn = new Dictionary<EquipType, long>();
        var chests = CsvText.Read(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "config/cfg_chest.csv")));
        int opened = 0, given = 0, drops = 0, better = 0, at_once = 1, played = 0, step = 3;
        Console.WriteLine($"{"after",-8}{"opened",8}{"given",8}{"hero",6}{"chest",7}{"attack",9}{"power",12}{"if grown",12}  worth wearing");
        foreach (var (name, until, chests_until) in _looks)
        {
            var (begun, had) = (played, opened);
            for (drops = better = 0; played < until; played += step = 7 - step)
            {
                town.Clock.Advance(step);
                if (played >= FIRST_DAY && (played - FIRST_DAY) % LATER_DAY < step) town.Clock.Advance(DAY - LATER_DAY);
                if (opened >= had + (long)(chests_until - had) * (played - begun + step) / (until - begun)) continue;
                await Open();
                if (drops % 5 == 0) await Grow();
            }
            me = await town.Enter();
            var hero = me.Hero;
            var attack = await me.Act(x => Strength.Of(x).ShareOf(PropertyAddSystem.Equip)[GameProperty.ATTACK]);
            await using var grown = await Town.Open(until <= FIRST_DAY ? (double)until / DAY : 1 + (until - FIRST_DAY) / LATER_DAY);
            Console.Write($"{name,-8}{opened,8}{given,8}{hero.user!.level,6}{hero.chest_info!.chest_level,7}{attack,9:N0}{hero.fight_power,12:N0}");
            Console.WriteLine($"{(await grown.Enter()).Hero.fight_power,12:N0}  1 in {(double)drops / Math.Max(1, better):0.#}");
        }

        async Task Open()
        {
            if (await me.Money(MoneyType.Box) < at_once)
            {
                await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", $"1#{(int)MoneyType.Box}#{GIFT}"), ("reason", ReasonId.GM));
                given += GIFT;
            }
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL); // gifts would wait for ever
            var pieces = (await me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", at_once), ("auto_change", false))).extract_equipment_result;
            foreach (var piece in pieces)
            {
                var worth = Worth(piece.basic_attribute);
                if (worth <= worn.GetValueOrDefault(piece.equip_type)) continue;
                worn[piece.equip_type] = worth;
                better++;
                await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, ("candidate_id", piece.candidate_id));
            }
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", string.Join('|', pieces.Select(x => x.candidate_id))));
            (opened, drops) = (opened + pieces.Count, drops + pieces.Count);
        }

        // every star that he can pay, every clock that he has
        async Task Grow()
        {
            while (await me.Do(ServerApi.SERVER_API_CHEST_STAR_UP) == ResultCode.Success)
            {
            }
            await me.Do(ServerApi.SERVER_API_CHEST_LEVEL_UP);
            var chest = await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 99));
            at_once = chests.getDataRow(chest.chest_level - 1).getInt32("delegate_max_count");
        }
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

    static long Worth(string basic)
    {
        var value = basic.Split('|').Select(x => x.Split('#')).ToDictionary(x => int.Parse(x[0]), x => int.Parse(x[1]));
        return 16 * value[1] + (long)(0.6f * value[2]) + 4 * value[3] + 24 * value[4];
    }
}
