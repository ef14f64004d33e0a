/*
 * Measures a full pull of the shop's catalogue, the delivery of a purchase and the poll of the
 * shop's badges. The two server measurements open towns and write prepared rows straight into
 * their databases through Write. The returned actions then hold only the requests or questions to
 * be measured.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>The catalogue and the till.</summary>
static class Shop
{
    const int DIAMONDS = 4001, DIAMONDS_AT_TILL = 801;

    [Measured("server: a full pull of 200 products, 50 bought, against an empty request", Ratio = 3)]
    static (Action, Action) Pull()
    {
        // the catalogue of a game with all its shops, in place of today's
        var rows = (List<ShopRow>)ShopRow.All;
        // A copy, so that the rows added below do not join it. The list they go into is the shared
        // catalogue itself and stays changed for the rest of the process.
        var real = rows.Where(x => x.type == ShopProductType.ITEM).ToList();
        // Goods are borrowed in rotation: with 30 real items, id 100,000 takes number 10.
        for (var id = 100_000; rows.Count < 230; id++)
            rows.Add(new() { id = id, type = ShopProductType.FISH, order = id, goods = real[id % real.Count].goods, cost = "1#2#50", limit_type = ShopLimitType.DAY_LIMIT, limit_count = 3 });
        var town = Town.Open(grown: 14).Result;
        var me = town.Enter().Result;
        // Cuts the tail until the server lists 200. With 230 rows of which 215 are listed, the 15
        // from index 215 on go. This needs at least 200 listed, as a negative count throws, and a
        // tail of listed rows.
        rows.RemoveRange(200 + rows.Count - Listed(), Listed() - 200);
        var bought = string.Join(',', rows.TakeLast(50).Select(x => $"\"{x.id}\":{{\"Day\":0,\"Count\":1}}"));
        // Three dollar signs make only triple braces insert a value, so the braces of the JSON
        // stay as they are.
        Write(town, $$$"""REPLACE INTO states VALUES ({{{me.Uid}}}, 'ShopPurchases', '{"Products":{ {{{bought}}} }}')""");
        return (() => me.Do(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS).Wait(), () => me.Do(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC).Wait());

        int Listed() => me.Ask<ProtobufLibrary.MsgUserShop>(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS).Result.products_list.Count;
    }

    /// <summary>The purchases of the week are forgotten before each, in both towns.</summary>
    [Measured("server: a delivery with 10,000 stored orders, against none", Ratio = 1.2)]
    static (Action, Action) Delivery()
    {
        return (Buyer(10_000).Result, Buyer(0).Result);

        // Each buyer has a town of his own, so the stored orders of one cannot slow the other.
        static async Task<Action> Buyer(int orders)
        {
            var town = await Town.Open(grown: 14);
            var me = await town.Enter();
            // The recursion yields its first row even for 0 orders; the last WHERE drops it, so
            // that buyer really starts with none. The trigger deletes the purchases as soon as
            // they are stored, so repeated buying never meets a limit kept there.
            Write(town, $"""
                WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {orders})
                INSERT INTO orders SELECT {me.Uid}, '{me.Uid}|old' || i, {DIAMONDS_AT_TILL}, {DIAMONDS}, 1, 0, '' FROM n WHERE i <= {orders};
                CREATE TRIGGER forget AFTER INSERT ON states WHEN new.feature = 'ShopPurchases' BEGIN DELETE FROM states WHERE feature = new.feature; END;
                """);
            // Throws on a failed purchase, since a quick refusal would otherwise pass for a fast
            // delivery.
            return () =>
            {
                if (!me.Buy(DIAMONDS_AT_TILL, DIAMONDS).Result.IsSuccess()) throw new InvalidOperationException("Nothing was delivered");
            };
        }
    }

    [Measured("the nine badges of gifts and cards, asked once", Bytes = 0)]
    static Action Badges()
    {
        HeroPage.Frame();
        FunctionType[] functions = Enum.GetValues<FunctionType>();
        // Opens every function, so that no badge can answer early because its function is locked.
        FuncUnlockManager.Instance.Unpack(new() { open_funcs = string.Join('|', functions.Select(x => $"{(int)x}#{(int)FuncOpenState.UnlockAndShow}")) }, false);
        ChargeAdditionManager.Instance.Take(new()
        {
            charge_addition = new() { base_data = new() { last_reward_time = TimeUtil.Now }, info_list = new() { info_list = [new() { id = 101 }] } },
        });
        var place = new Engine.GameObject("badges") { Active = false };
        RedDotAuto[] badges =
        [
            place.Add<RedDotChargeAddition>(), place.Add<RedDotNewbieGift>(), place.Add<RedDotNewbieGiftWelfare>(), place.Add<RedDotSpecialGift>(),
            place.Add<RedDotCardPrivilege>(), place.Add<RedDotIronsmithCard>(), place.Add<RedDotBattlePass>(), place.Add<RedDotLevelFundRole>(),
            place.Add<RedDotLevelFundBox>(),
        ];
        return () => Array.ForEach(badges, static x => x.IsLogicActive());
    }

    /// <summary>
    /// Works on a connection of its own beside the server's. Without pooling the file is really
    /// closed on return.
    /// </summary>
    static void Write(Town town, string sql)
    {
        using var database = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        command.ExecuteNonQuery();
    }
}
