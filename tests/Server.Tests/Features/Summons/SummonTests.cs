/*
 * Checks the drawing of partners through the requests of a guest: what a call costs, when the sure
 * draw comes and what is refused. Each test opens a grown town, lets Caller open the partner
 * feature and uses Own to set exact balances, so that the expected numbers don't depend on what a
 * guest starts with. Replies are then compared with the balances, deeds and counters read back
 * afterwards.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class SummonTests
{
    const string CALL = ServerApi.SERVER_API_EXTRACT;
    /// <summary>
    /// Dividing an id by this gives its group, so an id from 2000 to 2999 belongs to group 2.
    /// </summary>
    const int IDS_OF_A_GROUP = 1000;

    static async Task<Guest> Caller(Town town)
    {
        var me = await town.Enter();
        await me.Act(x => x.Open(FunctionType.PARTNER));
        return me;
    }

    /// <summary>
    /// Spends the whole balance before giving, so the guest ends with exactly this count whatever
    /// was there before.
    /// </summary>
    static Task Own(Guest me, MoneyType money, long count) => me.Act(x =>
    {
        x.Spend(money, x.Money(money));
        x.GiveSilently([Thing.Of(money, count)]);
    });

    /// <summary>
    /// One counter for each pool, in the order of the pools.
    /// </summary>
    static async Task<int[]> Counters(Guest me) =>
        [.. (await me.Ask<MsgUserExtracts>(ServerApi.SERVER_API_PULL_EXTRACT_INFO, ("extract_type", 1))).extract_list.Select(x => x.count)];

    /// <summary>
    /// Letters pay only if they cover the whole call. Nine letters for ten draws stay untouched,
    /// and the call costs 1000 diamonds in pool 1 or 3000 in pool 2.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 10, 0, 3000)]
    [InlineData(1, 10, 9, 9, 2000)]
    [InlineData(1, 1, 9, 8, 3000)]
    [InlineData(2, 1, 0, 0, 2700)]
    [InlineData(2, 10, 9, 9, 0)]
    public async Task A_call_is_paid_in_letters_or_in_diamonds_and_never_in_both(int pool, int count, int letters, int letters_left, int diamonds_left)
    {
        await using var town = await Town.Open(grown: 7);
        var me = await Caller(town);
        var letter = pool == 1 ? MoneyType.NormalPartnerContract : MoneyType.AdvancePartnerContract;
        await Own(me, letter, letters);
        await Own(me, MoneyType.Diamond, 3000);
        await Own(me, MoneyType.PartnerSummonDust, 0);
        // Read before the call, because the deed may already have a total; only the growth by
        // count is checked.
        var calls = await me.Act(x => x.Deeds.Total(Deed.SummonPartner));

        var result = await me.Ask<MsgUserExtractResult>(CALL, ("extract_id", pool), ("count", count));

        Assert.Equal((count, calls + count), (result.extract_things.Count, await me.Act(x => x.Deeds.Total(Deed.SummonPartner))));
        Assert.Equal((letters_left, diamonds_left, 10 * count), (await me.Money(letter), await me.Money(MoneyType.Diamond), await me.Money(MoneyType.PartnerSummonDust)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task Every_tenth_draw_is_a_sure_one_however_the_calls_are_cut(int pool)
    {
        await using var town = await Town.Open(grown: 7);
        var me = await Caller(town);
        await Own(me, MoneyType.Diamond, 100_000);
        // Pool 1 draws from group 1 and its sure draw from group 2; for pool 2 these are groups 3
        // and 4.
        var (drawn, sure_group) = (0, 2 * pool);
        // The calls add up to 40 draws. The first call of ten covers draws 4 to 13, so the sure
        // one falls inside it; draw 30 is a single call, and draw 40 ends a call of ten.
        foreach (var count in new[] { 1, 1, 1, 10, 10, 1, 1, 1, 1, 1, 1, 1, 10 })
        {
            var result = await me.Ask<MsgUserExtractResult>(CALL, ("extract_id", pool), ("count", count));
            foreach (var id in result.extract_things)
                Assert.Equal(++drawn % 10 == 0 ? sure_group : sure_group - 1, id / IDS_OF_A_GROUP);
            // Only the counter of the pool in use moves, and it starts again from 0 at the sure
            // draw.
            int[] counters = pool == 1 ? [drawn % 10, 0] : [0, drawn % 10];
            Assert.Equal(drawn % 10, result.extract_info!.count);
            Assert.Equal(counters, await Counters(me));
        }
    }

    [Fact]
    public async Task Forged_poor_and_early_calls_change_nothing()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await Caller(town);
        await Own(me, MoneyType.NormalPartnerContract, 9);
        // One diamond and one letter short of a call of ten, so neither way of paying is enough.
        await Own(me, MoneyType.Diamond, 999);
        foreach (var (pool, count, refusal) in new[]
        {
            (3, 1, ResultCode.InvalidParam), (1, 0, ResultCode.InvalidParam), (1, 2, ResultCode.InvalidParam), (1, -1, ResultCode.InvalidParam),
            (1, 10, ResultCode.MoneyNotEnough),
        })
            Assert.Equal((pool, count, refusal), (pool, count, await me.Do(CALL, ("extract_id", pool), ("count", count))));
        Assert.Equal((9, 999, 0), (await me.Money(MoneyType.NormalPartnerContract), await me.Money(MoneyType.Diamond), (await Counters(me)).Sum()));

        // This guest skips Caller, so the feature is still closed and even a well-formed call is
        // refused.
        await using var new_town = await Town.Open();
        Assert.Equal(ResultCode.FuncLock, await (await new_town.Enter()).Do(CALL, ("extract_id", 1), ("count", 1)));
    }
}
