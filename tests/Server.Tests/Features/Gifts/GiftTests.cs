/*
 * Exercises the gift shops of a running server from the player's side: a test opens a town of its
 * own, enters as a guest, sends claims or purchases, and compares result codes, balances and
 * pushed packets. Cycles and expiries are reached by advancing the town's clock, so the steps of a
 * test build on the time spent by the steps before. Packets come from a channel in order of
 * arrival, and reading past one loses it. Two tests put a state in place by writing to the town's
 * database through Edit before the next request.
 */
using System.Linq;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;

namespace Server.Tests;

public sealed class GiftTests
{
    const int DAY = GameConst.DAY_SECONDS;
    const string DAILY = ServerApi.SERVER_API_BUY_DAILY_SPECIAL_GIFT, WEEKLY = ServerApi.SERVER_API_BUY_WEEKLY_SPECIAL_GIFT;
    const string MONTHLY = ServerApi.SERVER_API_BUY_MONTHLY_SPECIAL_GIFT;

    /// <summary>
    /// Asks the player what is still missing up to the level and grants just that through the
    /// developer request, so repeated calls with rising levels build on each other.
    /// </summary>
    static async Task Reach(Guest me, int level) =>
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", await me.Act(player => LevelCost.UpTo(player, level))), ("reason", ReasonId.GM));

    static Task<MsgCustomGiftTrigger> Offers(Guest me) => me.Ask<MsgCustomGiftTrigger>(ServerApi.SERVER_API_CUSTOM_GIFT_LOGIN_CHECK);

    static async Task<bool> CanBuy(Guest me, long id) => (await me.Ask<MsgCustomGiftBuyCheck>(ServerApi.SERVER_API_CUSTOM_GIFT_BUY_CHECK, ("gift_id", id))).can_buy;

    /// <summary>
    /// Drops packets of other kinds until the wanted one comes, so calls must follow the order in
    /// which the server sends. Asking first for a later packet would throw the earlier one away.
    /// </summary>
    static async Task<T> Next<T>(Channel channel, ProcDefination process)
    {
        while (true)
            if (await channel.Next() is var packet && packet.Process == (int)process) return packet.Read<T>();
    }

    [Fact]
    public async Task A_free_pack_is_had_once_in_its_cycle_and_a_priced_one_never_for_nothing()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(4, (await me.Ask<MsgUserSpecialGift>(ServerApi.SERVER_API_SPECIAL_GIFT)).daily_special_gift_list.Count);
        // Below the needed level both the free claim and the paid order answer FuncLock; the same
        // pack 1 is granted once level 27 is reached.
        Assert.Equal((FuncLock, FuncLock), (await me.Do(DAILY, ("gift_id", 1)), await me.Buy(501, 2)));
        await Reach(me, 27);

        (string Path, int Id, ResultCode Code)[] claims =
        [
            (DAILY, 2, SpecialGiftNotExist), (DAILY, 5, SpecialGiftNotExist), (DAILY, 11, SpecialGiftNotExist), (WEEKLY, 99, SpecialGiftNotExist),
            (DAILY, 1, Success), (DAILY, 1, SpecialGiftBuyMax), (WEEKLY, 11, Success), (WEEKLY, 11, SpecialGiftBuyMax), (MONTHLY, 21, Success),
        ];
        // Path and id stand on both sides so that a failed comparison names the claim it belongs
        // to.
        foreach (var (path, id, code) in claims) Assert.Equal((path, id, code), (path, id, await me.Do(path, ("gift_id", id))));

        var ends = await me.Ask<MsgUserSpecialGift>(ServerApi.SERVER_API_SPECIAL_GIFT);
        // Sorted by end time because the clock only moves forward here. The ends are read once,
        // before any advance.
        foreach (var (path, id, end) in new[] { (DAILY, 1, ends.daily_refresh_time), (WEEKLY, 11, ends.weekly_refresh_time), (MONTHLY, 21, ends.monthly_refresh_time) }.OrderBy(x => x.Item3))
        {
            // When two cycles end at the same moment, the earlier round has already brought the
            // clock there; left is then 0, the waiting is skipped and the claim must succeed at
            // once.
            if (end - town.Clock.GetUtcNow().ToUnixTimeSeconds() is > 0 and var left)
            {
                // Stops one second short to show that the pack is still spent, then steps onto the
                // end itself, where it is free again.
                town.Clock.Advance(left - 1);
                Assert.Equal(SpecialGiftBuyMax, await me.Do(path, ("gift_id", id)));
                town.Clock.Advance(1);
            }
            Assert.Equal(Success, await me.Do(path, ("gift_id", id)));
        }
    }

    [Fact]
    public async Task The_bundle_is_the_three_baskets_in_one_award_and_confirmations_name_the_cycle()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await Reach(me, 27);
        using var channel = await Channel.Open(town, me);
        // The award for the levels is also a ThingGive. Unless it is read here, the next read
        // would take it for the bundle's award.
        await Next<MsgThingArrayResult>(channel, ProcDefination.ThingGive); // the levels
        // Product and pack must belong together: 501 is refused for packs 4 and 1 but accepted for
        // pack 2 at the end.
        Assert.Equal((PayFail, PayFail, PayFail), (await me.Buy(501, 4), await me.Buy(501, 1), await me.Buy(701, 23)));

        Assert.Equal(Success, await me.Buy(601, 5));
        Assert.Equal(["1#3#900", "1#4#12"], (await Next<MsgThingArrayResult>(channel, ProcDefination.ThingGive)).thing_param_list);
        Assert.Equal("2", (await Next<MsgBuyResult>(channel, ProcDefination.BuySucc)).param);
        // Buying the bundle, pack 5, has used up the single basket 3 for the day as well.
        Assert.Equal(SpecialGiftBuyMax, await me.Buy(502, 3));

        // The old channel is left behind by the restart, so the next day's confirmations are read
        // from a new one.
        await town.Restart();
        town.Clock.Advance(DAY);
        using var next_day = await Channel.Open(town, me);
        foreach (var (product, pack, cycle) in new[] { (503, 4, "0"), (702, 13, "1"), (1501, 22, "3") })
        {
            Assert.Equal(Success, await me.Buy(product, pack));
            Assert.Equal(cycle, (await Next<MsgBuyResult>(next_day, ProcDefination.BuySucc)).param);
        }
        // It works the other way round too: basket 4 was bought today, so the bundle is refused,
        // while basket 2 can still be had.
        Assert.Equal((SpecialGiftBuyAllNumNotEnough, Success), (await me.Buy(601, 5), await me.Buy(501, 2)));
    }

    [Fact]
    public async Task Welcome_packs_are_sold_in_their_order_from_the_first_level_on()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal((0, 1, 3), (me.Hero.newbie_gift!.gift_info!.gift_id, me.Hero.newbie_gift.Min_Gift_Id, me.Hero.newbie_gift.Max_Gift_Id));
        var diamonds = await me.Money(MoneyType.Diamond);
        (int Product, int Pack, ResultCode Code)[] orders =
            [(202, 2, Reject), (201, 3, PayFail), (201, 1, Success), (201, 1, Reject), (201, 2, PayFail), (202, 2, Success), (203, 3, Success), (203, 4, PayFail)];
        // Pack 2 before pack 1 and a second pack 1 are rejected, a product that does not match its
        // pack fails as a payment, and neither blocks the right order afterwards. Pack 4 lies
        // beyond the highest id, 3.
        foreach (var (product, pack, code) in orders) Assert.Equal((product, pack, code), (product, pack, await me.Buy(product, pack)));
        // The 600 diamonds are the sum over the three packs that went through.
        Assert.Equal(diamonds + 600, await me.Money(MoneyType.Diamond));
    }

    [Fact]
    public async Task The_weapon_of_a_welcome_pack_suits_whoever_buys_it_and_is_the_one_shown_to_him()
    {
        await using var town = await Town.Open(grown: 30);
        var me = await town.Enter();
        // he has seen the gift before, at a lower level
        var shown = (await me.Ask<MsgNewbieGiftResult>(ServerApi.SERVER_API_GIFT_GET_NEWBIE_INFO, ("need_config", false))).config_list[0].rewards.Split('|')[0];
        Assert.Equal(Success, await me.Buy(201, 1));
        var (weapon, level) = ((await me.Ask<MsgUserAllEquipment>(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL)).special_equip!, await me.Act(x => x.Level));
        Assert.Equal(EquipType.MAIN_WEAPON, weapon.equip_type);
        Assert.InRange(weapon.level, level, level + 19);
        Assert.Equal(SpecialPieceRow.Get(Thing.Parse(shown).Id).level, weapon.level);
    }

    [Fact]
    public async Task An_offer_comes_once_a_day_is_announced_once_and_outlives_its_end_only_at_the_till()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await Reach(me, 20);
        Assert.Empty((await Offers(me)).config!.custom_gifts);
        await Reach(me, 21);
        // Levels 21 and 41 are both passed on the same day, yet a single offer may appear.
        await Reach(me, 41);
        var news = await Offers(me);
        var first = Assert.Single(news.config!.custom_gifts);
        // The first check names the new offer in trigger_id, the second answers 0, so it is
        // announced once although it stays listed.
        Assert.Equal((first.gift_id, 0), (news.trigger_id, (await Offers(me)).trigger_id));

        town.Clock.Advance(DAY);
        await Reach(me, 42);
        Assert.Single((await Offers(me)).config!.custom_gifts);
        await Reach(me, 61);
        var second = (await Offers(me)).config!.custom_gifts[1];

        town.Clock.Advance(DAY - 1);
        Assert.True(await CanBuy(me, first.gift_id));
        // The offer is now 499 seconds past two days old. The check denies it, but a payment that
        // arrives late is still honoured, once; the wrong product 1301 does not use it up.
        town.Clock.Advance(500);
        Assert.False(await CanBuy(me, first.gift_id));
        Assert.Equal((PayFail, Success, SpecialGiftNotExist), (await me.Buy(1301, first.gift_id), await me.Buy(1303, first.gift_id), await me.Buy(1303, first.gift_id)));
        // The clock has moved two days and 499 seconds since the second offer was listed, and
        // paying for it finds nothing any more.
        town.Clock.Advance(DAY);
        Assert.Equal(SpecialGiftNotExist, await me.Buy(1303, second.gift_id));
    }

    [Fact]
    public async Task Only_the_first_defeat_by_a_chapters_boss_brings_an_offer_and_growing_brings_none()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        Assert.Empty((await Offers(me)).config!.custom_gifts);
        Edit(town, "UPDATE states SET json = json_set(json, '$.Last', 1908) WHERE feature = 'StageState'");
        await me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT);
        Assert.Empty((await Offers(me)).config!.custom_gifts);
        Edit(town, "UPDATE states SET json = json_set(json, '$.Last', 1909) WHERE feature = 'StageState'");
        await me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT);
        // Without a new day the limit of one offer a day could hide a second one, and the last
        // check would prove nothing about repeated defeats.
        town.Clock.Advance(DAY);
        await me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT);
        Assert.Equal("PACK_SECOND_WIND", Assert.Single((await Offers(me)).config!.custom_gifts).gift_name);
    }

    [Fact]
    public async Task Five_parcels_come_in_a_day_each_paid_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // Moves to noon UTC of the next day: at 20000 seconds into an 86400-second day it adds
        // 66400 + 43200. The six waits of 900 seconds then stay clear of midnight.
        town.Clock.Advance(DAY - town.Clock.GetUtcNow().ToUnixTimeSeconds() % DAY + DAY / 2);
        await Reach(me, 5);
        var chests = await me.Money(MoneyType.Box);
        for (var parcel = 1; parcel <= 6; parcel++)
        {
            using var channel = await After(900);
            // The packet must be read before taking, since it announces the waiting parcel. Taking
            // again is refused, and the next packet says 0. In round six nothing waits from the
            // start.
            if (parcel <= 5) Assert.Equal((parcel, 0), (await Waiting(channel), await Take()));
            Assert.Equal(((int)RewardOnlineGiftIllegal, 0), (await Take(), await Waiting(channel)));
        }
        Assert.Equal(chests + 100, await me.Money(MoneyType.Box));
        using var next_day = await After(DAY);
        Assert.Equal(1, await Waiting(next_day));

        // a channel does not outlive so long a silence
        async Task<Channel> After(int seconds)
        {
            await town.Restart();
            town.Clock.Advance(seconds);
            return await Channel.Open(town, me);
        }

        static async Task<int> Waiting(Channel channel) => (await Next<MsgUserGiftOnline>(channel, ProcDefination.GiftOnline)).Current_Gift;
        async Task<int> Take() => (await me.Ask<MsgUserRewardGiftOnline>(ServerApi.SERVER_API_GIFT_ONLINE_REWARD)).ResultCode;
    }

    [Fact]
    public async Task A_code_works_once_for_its_kind_however_it_is_typed()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var diamonds = await me.Money(MoneyType.Diamond);
        (string Code, ResultCode Result)[] tries = [("", Reject), ("mead ow", Reject), (" meadow ", Success), ("MEADOW", GiftCodeUsed), ("Wiese", GiftTypeExchanged), ("sprig", Success)];
        // Outer blanks and case do not matter, an inner blank does. Wiese is refused as the same
        // kind as meadow, while sprig is of another kind and passes.
        foreach (var (code, result) in tries) Assert.Equal((code, result), (code, await me.Do(ServerApi.SERVER_API_GIFT_CODE_EXCHANGE, ("code", code))));
        Assert.Equal(diamonds + 100, await me.Money(MoneyType.Diamond));
    }

    [Fact]
    public async Task The_wings_gift_needs_wings_and_is_sold_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(FuncLock, await me.Buy(2101, 1));
        // The path ending in [#] appends to the array, so the pair 7, 2 is added behind the states
        // already there.
        Edit(town, "UPDATE states SET json = json_insert(json, '$.States[#]', json_array(7, 2)) WHERE feature = 'FunctionState'");
        Assert.Equal((PayFail, Success, Reject), (await me.Buy(2101, 2), await me.Buy(2101, 1), await me.Buy(2101, 1)));
        Assert.Equal("1", (await me.Ask<MsgOnceSpecialGift>(ServerApi.SERVER_API_ONCE_SPECIAL_GIFT_PULL_DATA)).buy_record);
    }

    static void Edit(Town town, string sql)
    {
        // Without pooling the connection is really closed on leaving the method and keeps no
        // handle on the town's database file.
        using var file = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False");
        file.Open();
        using var command = new SqliteCommand(sql, file);
        command.ExecuteNonQuery();
    }
}
