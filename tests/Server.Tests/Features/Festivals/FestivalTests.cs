/*
 * Checks how two festivals alternate, how challenges pay petals, and how the exchange takes them
 * and what becomes of the leftovers. A test grows a guest with Visitor, records deeds or hands out
 * coins directly on the player, then claims or buys through the same requests a client would send.
 * The clock is moved in steps of the fourteen-day festival or the twenty-eight-day round. Refusals
 * are checked by result code, payments by the petals that remain.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>The calendar, the challenges and the exchange.</summary>
public sealed class FestivalTests
{
    /// <summary>
    /// FAIR and NIGHTS are the challenge stalls of festivals 2 and 1, and the contracts are what
    /// the exchange sells for each of them.
    /// </summary>
    const int DAY = 86400, FAIR = 21, NIGHTS = 11, CHESTS = 2111, MORE_CHESTS = 2112, PETAL = 2, FAIR_CONTRACT = 8203, NIGHTS_CONTRACT = 8104;

    static async Task<Guest> Visitor(Town town)
    {
        var me = await town.Enter();
        await me.Act(x => Growing.To(x, Age.Of(25), FunctionType.Festivity_Open));
        return me;
    }

    static Task<MsgActivityChallenge> Challenges(Guest me, int stall) => me.Ask<MsgActivityChallenge>(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_DATA, ("sub_festivity_id", stall));

    static Task<ResultCode> Claim(Guest me, int stall, int task) => me.Do(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD, ("sub_festivity_id", stall), ("task_id", task));

    static Task<ResultCode> Buy(Guest me, int product, int amount) => me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", product), ("amount", amount));

    /// <summary>
    /// Single makes the test fail if the petal entry is missing from the reply, so a balance of
    /// nothing must still be listed with count 0.
    /// </summary>
    static async Task<long> Petals(Guest me) => (await me.Ask<List<MsgUserFestivityCoin>>(ServerApi.SERVER_API_GET_FESTIVITY_COIN_DATA)).Single(x => x.id == PETAL).count;

    [Fact]
    public async Task The_festivals_take_turns_and_reads_never_refuse_a_beginner()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The guest stays ungrown on purpose. The calendar answers him in each turn, while his
        // challenge list is empty and his claim is refused even when the fair is on.
        foreach (var (id, stalls) in new[] { (2, "21 22 23 25"), (1, "11 12 13"), (2, "21 22 23 25") })
        {
            var data = await me.Ask<MsgFestivityData>(ServerApi.SERVER_API_GET_FESTIVITY);
            var festival = Assert.Single(data.festivity_list);
            // One festival's finish is the next one's start, so there is no gap between them.
            Assert.Equal((id, stalls, data.recent_start_time), (festival.id, string.Join(' ', festival.sub_activity_list.Select(x => x.id)), festival.finish_time));
            Assert.All(festival.sub_activity_list, x => Assert.Equal(festival.finish_time, x.finish_time));
            Assert.Empty((await Challenges(me, FAIR)).task_info);
            Assert.Equal(ResultCode.SubFestivityNotIntime, await Claim(me, FAIR, CHESTS));
            town.Clock.Advance(14 * DAY);
        }
    }

    [Fact]
    public async Task A_challenge_pays_once_and_forged_claims_are_refused()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        await me.Act(x => x.Did(Deed.OpenChest, 2000));
        // The four refusals differ: a task not yet done, a task of the other festival, a stall
        // that is closed, and a stall that holds no challenges.
        Assert.Equal(ResultCode.ActivityChallengeTaskNotCompelete, await Claim(me, FAIR, MORE_CHESTS));
        Assert.Equal(ResultCode.ActivityChallengeTaskNotExist, await Claim(me, FAIR, 1111));
        Assert.Equal(ResultCode.SubFestivityNotIntime, await Claim(me, NIGHTS, 1111));
        Assert.Equal(ResultCode.InvalidParam, await Claim(me, 22, CHESTS));
        await Claim(me, FAIR, CHESTS);
        // The answer to the repeat is not checked; the 10 petals below are what prove a single
        // payment.
        await Claim(me, FAIR, CHESTS);
        Assert.Equal(10, await Petals(me));
    }

    [Fact]
    public async Task The_exchange_sells_its_own_festivals_stock_anew_in_each_round()
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        for (var round = 0; round < 2; round++)
        {
            // In the second round this also proves that the 30 petals left over from the first are
            // gone, as a contract costs 25.
            Assert.Equal(ResultCode.FestivityCoinNotEnough, await Buy(me, FAIR_CONTRACT, 1));
            await me.Act(x => x.GiveSilently("23#2#230"));
            Assert.Equal(ResultCode.SubFestivityNotIntime, await Buy(me, NIGHTS_CONTRACT, 1));
            // Eight contracts take 200 of the 230 petals. The 30 left would pay for a ninth, so
            // its rejection comes from the stock limit and not from the price.
            await Buy(me, FAIR_CONTRACT, 8);
            Assert.Equal(ResultCode.Reject, await Buy(me, FAIR_CONTRACT, 1));
            Assert.Equal(30, await Petals(me));
            town.Clock.Advance(28 * DAY);
        }
    }

    /// <summary>
    /// The three absences end in the other festival, in the next fair, and in the other festival
    /// again after a whole fair was missed. The outcome must be the same in each.
    /// </summary>
    [Theory, InlineData(14), InlineData(28), InlineData(45)]
    public async Task Coins_and_unclaimed_challenges_come_as_chests_in_one_letter(int days_away)
    {
        await using var town = await Town.Open();
        var me = await Visitor(town);
        await me.Act(x =>
        {
            x.Did(Deed.OpenChest, 6000);
            x.GiveSilently("23#2#65");
        });
        // This adds 10 petals to the 65 given, and leaves further finished challenges unclaimed.
        await Claim(me, FAIR, CHESTS);
        town.Clock.Advance(days_away * DAY);
        Assert.Equal(0, await Petals(me));
        var letter = Assert.Single((await me.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list, x => x.title == "#MAIL_FESTIVAL_TITLE");
        Assert.DoesNotContain(Thing.ParseList(letter.reward), x => x.Type == ThingType.FESTIVITY_COIN);
        Assert.Contains(Thing.ParseList(letter.reward), x => x.Id == (int)MoneyType.Box && x.Count % 10 == 0 && x.Count >= 10);
        // After 28 days the fair is running again, so the 6,000 chests opened in the last one must
        // not count towards it.
        Assert.All((await Challenges(me, FAIR)).task_info, x => Assert.Equal(0, x.progress));
    }
}
