/*
 * Tests relics from the first pull to a grown hero: summoning shards, restoring and raising relics
 * with them, and placing relics for fights. Keeper lifts a guest to the level that opens relics
 * and hands him the things a test needs. The opening gift, three shards of relic 1 and 10 holy
 * water, is part of the sums that follow. Small helpers build the request fields, and the state is
 * read from answers, from Pull or from the player himself.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ResultCode;

namespace Server.Tests;

public sealed class RelicTests
{
    const string SUMMON = ServerApi.SERVER_API_RELIC_SUMMON, RAISE = ServerApi.SERVER_API_RELIC_LEVEL_UP;
    const string PLACE = ServerApi.SERVER_API_RELIC_EQUIP, TAKE = ServerApi.SERVER_API_RELIC_DEACTIVE;

    /// <summary>
    /// The level's cost and the things go in one request. With no things the text ends in a bar,
    /// which is accepted.
    /// </summary>
    static async Task<Guest> Keeper(Town town, string things = "")
    {
        var me = await town.Enter();
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", $"{await me.Act(player => LevelCost.UpTo(player, 28))}|{things}"), ("reason", ReasonId.GM));
        return me;
    }

    static Task<MsgUserRelic> Pull(Guest me) => me.Ask<MsgUserRelic>(ServerApi.SERVER_API_RELIC_PULL_INFO);

    /// <summary>
    /// Without a flag a summon is paid in diamonds.
    /// </summary>
    static (string, object)[] Call(int count, bool water = false, bool advert = false) => [("count", count), ("cost_holy_water", water), ("is_advertise", advert)];

    static (string, object)[] Step(int relic, bool wonder = false) => [("relic_id", relic), ("use_universal_fragment", wonder)];

    static (string, object)[] At(int pos, int relic) => [("pos", pos), ("relic_id", relic)];

    [Fact]
    public async Task Before_the_opening_only_the_pull_answers_and_the_gift_comes_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(("0|0|0|0", ""), ((await Pull(me)).equipped_relic_id, (await Pull(me)).relic_level));
        // Sent without fields, so the lock must answer first.
        foreach (var path in new[] { SUMMON, RAISE, PLACE, TAKE }) Assert.Equal(FuncLock, await me.Do(path));
        // This opening brings the gift. The restart and new entry after it must not add to it.
        await Keeper(town);
        await town.Restart();
        me = await town.Enter();
        Assert.Equal(("1#3", 10), ((await Pull(me)).relic_fragment, await me.Money(MoneyType.RelicHolyWater)));
    }

    [Fact]
    public async Task Summons_are_paid_and_every_thirtieth_brings_wonder_shards()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, "1#2#2100");
        var diamonds = await me.Money(MoneyType.Diamond);
        // Only 1 or 10 can be summoned, an advert pays for a single one, and it cannot be joined
        // with water.
        foreach (var wrong in new[] { Call(0), Call(2), Call(-10), Call(10, advert: true), Call(1, water: true, advert: true) })
            Assert.Equal(InvalidParam, await me.Do(SUMMON, wrong));
        // The gift's water pays the first ten and diamonds the other eleven. These 21 stay below
        // thirty, so none is a guarantee.
        foreach (var call in new[] { Call(10, water: true), Call(10), Call(1) }) Assert.False((await me.Ask<MsgUserRelicSummon>(SUMMON, call)).is_guarantee);
        Assert.Equal(MoneyNotEnough, await me.Do(SUMMON, Call(1, water: true)));
        // From 21 to 31: the thirtieth falls within this call and the count goes on from 1.
        // Today's count stays 0, as it counts only summons by advert.
        var last = await me.Ask<MsgUserRelicSummon>(SUMMON, Call(10));
        Assert.Equal((true, 10, 1, 0), (last.is_guarantee, last.summon_result.Count, last.user_info!.summon_count, last.user_info.today_summon_count));
        // The three shards of the gift and one from each of 31 summons. Wonder shards are kept
        // apart as money.
        Assert.Equal(3 + 31, last.user_info.relic_fragment.Split('|').Sum(x => int.Parse(x.Split('#')[1])));
        // 21 summons were paid in diamonds at 100 each.
        Assert.Equal((diamonds - 2100, 3), (await me.Money(MoneyType.Diamond), await me.Money(MoneyType.RelicUniversalFragment)));
        Assert.Equal(31, await me.Act(player => player.Deeds.Total(Deed.SummonRelic)));
    }

    [Fact]
    public async Task Two_summons_a_day_are_free()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town);
        for (var i = 1; i <= 2; i++) Assert.Equal(i, (await me.Ask<MsgUserRelicSummon>(SUMMON, Call(1, advert: true))).user_info!.today_summon_count);
        Assert.Equal(AdvertisementInCooldown, await me.Do(SUMMON, Call(1, advert: true)));
        town.Clock.Advance(24 * 3600);
        // A day later the free summons are back, while the count towards the guarantee keeps its
        // 2.
        Assert.Equal((0, 2), ((await Pull(me)).today_summon_count, (await Pull(me)).summon_count));
    }

    [Fact]
    public async Task Wonder_shards_fill_only_the_gap_of_a_restored_relic_and_only_when_asked()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, "18#1#1|18#2#2|1#16#53");
        // Relic 2 has two of the three shards it needs. Wonder shards may not fill that gap,
        // because it is not restored yet.
        Assert.Equal((Reject, InvalidParam), (await me.Do(RAISE, Step(2, wonder: true)), await me.Do(RAISE, Step(99))));
        // Relic 1 had 3 + 1 shards. Restoring takes three of them and no wonder shard, although
        // they were allowed.
        Assert.Equal("1#1|2#2", (await me.Ask<MsgUserRelic>(RAISE, Step(1, wonder: true))).relic_fragment);
        // One shard is too few for level 2, and without the flag the wonder shards stay untouched.
        Assert.Equal(Reject, await me.Do(RAISE, Step(1)));
        // Its own last shard and the 53 wonder shards pay these nine levels exactly, so 0 are
        // left.
        for (var level = 2; level <= 10; level++) Assert.Equal($"1#{level}", (await me.Ask<MsgUserRelic>(RAISE, Step(1, wonder: true))).relic_level);
        Assert.Equal((Reject, 0), (await me.Do(RAISE, Step(1, wonder: true)), await me.Money(MoneyType.RelicUniversalFragment)));
        Assert.Equal(24 * 7, await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.Relic)[GameProperty.ATTACK]));
    }

    [Fact]
    public async Task Places_open_with_the_collection_and_what_stands_there_goes_into_fights()
    {
        await using var town = await Town.Open();
        var me = await Keeper(town, "18#2#3|18#3#3|18#4#3");
        // Relic 1 has its shards but is not restored, so it cannot be placed.
        Assert.Equal(Reject, await me.Do(PLACE, At(0, 1)));
        foreach (var id in new[] { 1, 2, 3 }) await me.Do(RAISE, Step(id));
        // Three restored relics leave place 1 closed, and it is refused just like a place that
        // does not exist. The fourth opens it.
        Assert.Equal((InvalidParam, InvalidParam), (await me.Do(PLACE, At(1, 1)), await me.Do(PLACE, At(-1, 1))));
        Assert.Equal(2, (await me.Ask<MsgUserRelic>(RAISE, Step(4))).pos_unlock_count);
        Assert.Null(await me.Act(player => Fighting.SideOf(player).Relics));
        // Relic 2 takes the place of relic 1, and placing it there again is accepted.
        foreach (var (pos, id) in new[] { (1, 1), (1, 2), (1, 2), (0, 3) }) await me.Ask<MsgUserRelic>(PLACE, At(pos, id));
        // Relic 2 stands in place 1: it cannot stand in a second place, nor be taken from one that
        // holds relic 3.
        Assert.Equal((Reject, Reject), (await me.Do(PLACE, At(0, 2)), await me.Do(TAKE, At(0, 2))));
        var side = await me.Act(Fighting.SideOf);
        // For fights only the filled places are listed, while the pull below keeps a 0 for each
        // empty one.
        Assert.Equal(("3|2", 2, 420), (side.Relics!.equip_relic_ids, side.Fighters.Sum(x => x.Charms.Count), (int)side.Relics.game_propertys[0].value));
        Assert.Equal("0|2|0|0", (await me.Ask<MsgUserRelic>(TAKE, At(0, 3))).equipped_relic_id);
    }

    [Theory]
    [InlineData(7, 700, 1700)]
    [InlineData(90, 6500, 7900)]
    public async Task An_ordinary_player_has_the_book_of_his_age(int days, int least, int most)
    {
        await using var town = await Town.Open(grown: days);
        var me = await town.Enter();
        Assert.InRange(await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.Relic)[GameProperty.ATTACK]), least, most);
        var relics = await Pull(me);
        // As many relics are placed as places are open, so none is left empty.
        Assert.Equal(relics.pos_unlock_count, relics.equipped_relic_id.Split('|').Count(x => x != "0"));
    }
}
