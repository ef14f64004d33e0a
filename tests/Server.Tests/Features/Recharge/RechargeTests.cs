/*
 * Follows the recharge rewards through the turns of a moved clock. Purchases fill two counts, days
 * with a purchase and points, and each has rewards that are claimed by id. When a turn ends both
 * begin anew and what was earned but not claimed goes out by mail. The second test covers the free
 * daily gift, which needs an open function but no purchase.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class RechargeTests
{
    /// <summary>The first day of a turn.</summary>
    const int GROWN = 14;

    static Task<MsgUserChargeAdditionPull> Pull(Guest me) => me.Ask<MsgUserChargeAdditionPull>(ServerApi.SERVER_API_CHARGE_ADDITION_PULL_DATA);

    static Task<ResultCode> Item(Guest me, int id) => me.Do(ServerApi.SERVER_API_CHARGE_ADDITION_GET_ITEM_REWARD, ("item_id", id));

    static Task<ResultCode> Prize(Guest me, int id) => me.Do(ServerApi.SERVER_API_CHARGE_NUM_GET_REWARD, ("reward_id", id));

    [Fact]
    public async Task Days_and_points_pay_once_and_what_is_left_comes_in_one_letter()
    {
        await using var town = await Town.Open(GROWN);
        var me = await town.Enter();
        // Before any purchase both claims are refused, each with its own code.
        Assert.Equal((ResultCode.ChargeAdditionCondition, ResultCode.ChargeNumNotReachChargePrice), (await Item(me, 201), await Prize(me, 1)));
        await me.Buy(801, 4001);
        // A second purchase on the same day adds points but no day.
        await me.Buy(802, 4002);
        town.Clock.Advance(Clock.DAY);
        await me.Buy(806, 4006);

        var turn = await Pull(me);
        // Three purchases on two days make 2, not 3. The first item needs one day and stops at 1,
        // so only the first two are unlocked.
        Assert.Equal([(1, true), (2, true), (2, false), (2, false), (2, false)], turn.charge_addition!.info_list!.info_list.Select(x => ((int)x.progress, x.unlocked)));
        Assert.Equal(150, turn.charge_num!.vip_score);
        // Item 202 and prize 1 stay unclaimed on purpose.
        Assert.True((await Item(me, 201)).IsSuccess() && (await Prize(me, 2)).IsSuccess());
        Assert.Equal((ResultCode.ChargeAdditionItemRewarded, ResultCode.ChargeNumRewarded), (await Item(me, 201), await Prize(me, 2)));

        town.Clock.Advance(14 * Clock.DAY);
        var diamonds = await me.Money(MoneyType.Diamond);
        // Asked after its turn has ended, item 202 is no longer paid. The answer carries the new
        // turn and no item, and the diamonds stay the same.
        var late = await me.Ask<MsgUserChargeAdditionItem>(ServerApi.SERVER_API_CHARGE_ADDITION_GET_ITEM_REWARD, ("item_id", 202));
        Assert.Equal((turn.charge_addition.base_data!.turn + 1, null, diamonds), (late.base_data!.turn, late.item_info, await me.Money(MoneyType.Diamond)));
        Assert.Equal((0, ""), ((await Pull(me)).charge_num!.vip_score, (await Pull(me)).charge_num!.rewarded_str));
        // A whole turn without a purchase passes, and the pull gives the server the chance to send
        // a second letter. Single below proves that it does not.
        town.Clock.Advance(14 * Clock.DAY);
        await Pull(me);
        var letters = (await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list;
        Assert.Equal("1#2#30|1#24#4|1#4#5", Assert.Single(letters, x => x.title == "#MAIL_CHARGE_TITLE").reward);
    }

    [Fact]
    public async Task The_free_gift_comes_once_a_day_and_only_when_the_function_is_open()
    {
        await using var town = await Town.Open(GROWN);
        var me = await town.Enter();
        var chests = await me.Money(MoneyType.Box);
        // The requests fall at hours 0, 1, 24 and 25, on two days. All succeed, but the 40 chests
        // are the gift of two days and not of four requests.
        foreach (var hours in new[] { 0, 1, 23, 1 })
        {
            town.Clock.Advance(hours * GameConst.HOUR_SECONDS);
            Assert.True((await me.Do(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD)).IsSuccess());
        }
        Assert.Equal(chests + 40, await me.Money(MoneyType.Box));

        // A new hero may look at the recharge page, but the gift is still locked for him.
        await using var young = await Town.Open();
        var newcomer = await young.Enter();
        Assert.True(await Pull(newcomer) is { charge_addition.base_data: not null, charge_num: not null });
        Assert.Equal(ResultCode.FuncLock, await newcomer.Do(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD));
    }
}
