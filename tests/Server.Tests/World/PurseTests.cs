/*
 * Checks that what a player owns changes completely or not at all, through payments, gifts,
 * failing handlers and name changes. Requests go through a guest's Do, which yields the result
 * code, or Ask, which yields the answer; Act reaches the player's state directly, and a Channel
 * shows what is pushed to him. A player here starts with 100 coins and 200 diamonds, and the
 * expected sums rest on that. Things are written type#id#count, joined by a bar.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public class PurseTests
{
    const string PAY = ServerApi.SERVER_API_DEV_TEST_SET_MONEY, GIVE = ServerApi.SERVER_API_DEV_TEST_ADD_THING;

    [Fact]
    public async Task The_last_coin_is_spent_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Do(PAY, ("price", "1#1#99"));
        // The payments are started together and compete for one coin. One success and 99 refusals
        // add up to all 100, which leaves no room for another result.
        var codes = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => me.Do(PAY, ("price", "1#1#1"))));
        Assert.Single(codes, ResultCode.Success);
        Assert.Equal(99, codes.Count(x => x == ResultCode.MoneyNotEnough));
        Assert.Equal(0, await me.Money(MoneyType.Coin));
    }

    /// <summary>
    /// Entries for the same money are added up before they are compared: 60 + 60 is more than 100
    /// coins, though each alone could be paid. A later entry that cannot be paid also undoes the
    /// ones before it.
    /// </summary>
    [Theory]
    [InlineData("1#1#100|1#2#200", ResultCode.Success, 0, 0)]
    [InlineData("1#1#100|1#2#201", ResultCode.MoneyNotEnough, 100, 200)]
    [InlineData("1#1#60|1#1#60", ResultCode.MoneyNotEnough, 100, 200)]
    [InlineData("1#1#60|6#1#1", ResultCode.MoneyNotEnough, 100, 200)]
    [InlineData("1#1#-5", ResultCode.ServerError, 100, 200)]
    public async Task A_price_is_paid_whole_or_not_at_all(string price, ResultCode code, int coins, int diamonds)
    {
        await using var town = await Town.Open();
        town.Expect("has a negative count");
        var me = await town.Enter();
        Assert.Equal(code, await me.Do(PAY, ("price", price)));
        Assert.Equal((coins, diamonds), (await me.Money(MoneyType.Coin), await me.Money(MoneyType.Diamond)));
    }

    /// <summary>Keeps a kind of item that the game never gives.</summary>
    static class Keeper
    {
        public sealed class Shelf
        {
            public long Count { get; set; }
        }

        [Takes(ThingType.GOODS)]
        static void Take(Player player, int id, long count) => player.State<Shelf>().Count += count;

        /// <summary>
        /// Subtracts first and answers afterwards, so a refusal leaves Count below zero here and
        /// relies on the caller to discard the change. The test sees this: 5 - 3 = 2, and after a
        /// second price of 3 is refused Count is 2, not -1.
        /// </summary>
        [Spends(ThingType.GOODS)]
        static bool Spend(Player player, int id, long count) => (player.State<Shelf>().Count -= count) >= 0;
    }

    [Fact]
    public async Task A_new_feature_gets_what_was_kept_for_it_and_pays_with_it()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // A second server works on the same folder and clock, and is disposed before the player
        // enters the town again, so that what it gave is found in the save.
        await using (var older = await LocalServer.Start(new(town.Folder) { Clock = town.Clock, Log = _ => { } }))
            await older.Act(me.Uid, x =>
            {
                x.GiveSilently("3#1#5");
                return true;
            });
        // Entering twice shows that the kept things are handed over once: with 10 instead of 5 the
        // second payment would succeed too.
        await town.Enter();
        me = await town.Enter();
        Assert.Equal(ResultCode.Success, await me.Do(PAY, ("price", "3#1#3")));
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(PAY, ("price", "3#1#3")));
        Assert.Equal(2, await me.Act(x => x.State<Keeper.Shelf>().Count));
    }

    [Fact]
    public async Task A_handler_that_fails_leaves_nothing_behind()
    {
        await using var town = await Town.Open();
        town.Expect("the probe fails");
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        await channel.Next(); // the totals that every channel begins with
        Assert.Equal(1, await me.Ask<int>(ServerApi.SERVER_API_DEV_TEST_FEATURE));
        Assert.Equal(ResultCode.ServerError, await me.Do(ServerApi.SERVER_API_DEV_TEST_DISPATCH));
        // The log has to name the error and the request, but must not show the player's token.
        Assert.Contains(town.Log, x => x.Contains("the probe fails") && x.Contains(ServerApi.SERVER_API_DEV_TEST_DISPATCH) && !x.Contains(me.Token));
        Assert.Equal((100, 200), (await me.Money(MoneyType.Coin), await me.Money(MoneyType.Diamond)));
        // The answer goes from 1 to 2, so the failed request in between has not moved this count.
        Assert.Equal(2, await me.Ask<int>(ServerApi.SERVER_API_DEV_TEST_FEATURE));

        await me.Do(GIVE, ("things", "1#1#7"), ("reason", ReasonId.MAIL));
        // This must be the very next message, so anything the failed handler had pushed would turn
        // up here instead. Cast throws on a record of another kind.
        Assert.Equal([new MsgUserMoney { type = MoneyType.Coin, count = 107 }.count], (await channel.Next()).Records.Cast<MsgUserMoney>().Select(x => x.count));
    }

    [Fact]
    public async Task A_grant_is_counted_before_it_is_shown()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        await channel.Next();
        // 20 lead to level 2 and 60 more to level 3
        await me.Do(GIVE, ("things", "1#2#30|2#0#85|16#1#2|1#2#3"), ("reason", ReasonId.GIFT_CODE));
        var totals = (await channel.Next()).Records;
        // Both diamond entries are in one total: 200 + 30 + 3 = 233. The experience gives 85 - 20
        // - 60 = 5 left over at level 3. The totals come before the grant, which still lists the
        // entries singly and in their order.
        Assert.Equal((MoneyType.Diamond, 233), (totals.OfType<MsgUserMoney>().Single().type, totals.OfType<MsgUserMoney>().Single().count));
        Assert.Equal((3, 5, 1), (totals.OfType<MsgUserExp>().Single().level, totals.OfType<MsgUserExp>().Single().exp, totals.OfType<MsgUserExp>().Single().old_level));
        var grant = (await channel.Next()).Read<MsgThingArrayResult>();
        Assert.Equal((ReasonId.GIFT_CODE, "1#2#30 2#0#85 16#1#2 1#2#3"), (grant.reason_id, string.Join(' ', grant.thing_param_list)));
        Assert.Equal(ResultCode.Success, await me.Do(PAY, ("price", "16#1#2")));
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(PAY, ("price", "16#1#1")));

        // More experience than the levels can take stops at the last row.
        await me.Do(GIVE, ("things", "2#0#99999999"), ("reason", ReasonId.GM));
        Assert.Equal(LevelRow.All[^1].level, (await town.Enter()).Hero.user!.level);
    }

    [Fact]
    public async Task Names_are_checked_and_later_ones_cost()
    {
        await using var town = await Town.Open();
        await Rename(await town.Enter("rival"), "Rose");
        var me = await town.Enter();
        // The order matters, since each row meets the name left by those before it. Upper and
        // lower case and the invisible character do not make a taken name new, yet a player may
        // change the case of his own. Eight wide characters are too long while ten narrow ones
        // pass, so width counts. The name is compared along with the code so that a failure shows
        // its row.
        foreach (var (name, code) in new (string, ResultCode)[]
        {
            ("  ", ResultCode.NameNoInput),
            ("fifteen letters", ResultCode.NameLengthLawless),
            ("八つの広い文字だ", ResultCode.NameLengthLawless),
            ("Ro\u200Bse", ResultCode.NameExisted),
            ("rOSE", ResultCode.NameExisted),
            (me.Hero.user!.name, ResultCode.NameUnChanged),
            ("  <b>Ivy</b> ", ResultCode.Success),
            ("<B>IVY</B>", ResultCode.Success),
        })
            Assert.Equal((name, code), (name, await Rename(me, name)));
        // Both successful changes together cost 100 of the 200 diamonds; the 100 left do not cover
        // a third.
        Assert.Equal(100, await me.Money(MoneyType.Diamond));
        Assert.Equal("<B>IVY</B>", (await town.Enter()).Hero.user!.name);

        me = await town.Enter();
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(ServerApi.SERVER_API_USER_CHANGE_NAME, ("name", "Fern")));
        Assert.Equal(ResultCode.Success, await Rename(await town.Enter(entry: 1), "Rose")); // names are unique per server
    }

    /// <summary>
    /// Refusals of a name come inside the answer, in msg_error. A lack of money is the result of
    /// the request itself, which is why that case uses Do.
    /// </summary>
    static async Task<ResultCode> Rename(Guest guest, string name) =>
        (ResultCode)(await guest.Ask<MsgUserReName>(ServerApi.SERVER_API_USER_CHANGE_NAME, ("name", name))).msg_error;
}
