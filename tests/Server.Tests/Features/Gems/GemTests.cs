/*
 * Checks the gem feature: wearing gems, merging them, knocking them out of stones, and what each
 * of these adds to strength and goals. Jeweller lifts a player to level 22, which opens the
 * feature and brings a gift of gems and stones that the expected counts include. Requests go
 * through Do for a result code or Ask for the answer, with Wear and Knock building their fields.
 * Bag and Shelf read the stock back, so a refused request can be shown to have changed nothing.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class GemTests
{
    const string CHANGE = ServerApi.SERVER_API_GEM_CHANGE, MERGE = ServerApi.SERVER_API_GEM_COMPOUND, KNOCK = ServerApi.SERVER_API_GEM_POLISH;
    /// <summary>
    /// The values of polish_type in a knock.
    /// </summary>
    const int FREE = 1, PLAIN = 2, GOLDEN = 3;

    /// <summary>
    /// The level grant also triggers the opening gift of four 101 gems and one 301, so tests add
    /// their own things on top of these.
    /// </summary>
    static async Task<Guest> Jeweller(Town town, string things = "")
    {
        var me = await town.Enter();
        var levels = await me.Act(player => LevelCost.UpTo(player, 22));
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", $"{levels}|{things}"), ("reason", ReasonId.GM));
        return me;
    }

    /// <summary>
    /// Writes the gems as id x count in the server's order, for example 101x4 301x1. Worn gems are
    /// still counted.
    /// </summary>
    static async Task<string> Bag(Guest me) =>
        string.Join(' ', (await me.Ask<MsgUserGemInfo>(ServerApi.SERVER_API_GEM_PULL_GEM_DATA)).gems!.User_Gems.Select(x => $"{x.gem_id}x{x.count}"));

    static Task<MsgUserGemAllPolishInfo> Shelf(Guest me) => me.Ask<MsgUserGemAllPolishInfo>(ServerApi.SERVER_API_GEM_PULL_POLISH_DATA);

    /// <summary>
    /// With is_wear 0 the same fields take the gem off again.
    /// </summary>
    static (string, object)[] Wear(int gem, int pos, int is_wear = 1) => [("is_wear", is_wear), ("gem_id", gem), ("pos", pos)];

    static (string, object)[] Knock(int size, int type) => [("stone_type", size), ("polish_type", type)];

    /// <summary>
    /// Before the level is reached the two reads answer with empty stock, while the three actions
    /// are locked. After a restart the same player enters again, and four 101 gems instead of eight
    /// show that the gift was not repeated.
    /// </summary>
    [Fact]
    public async Task Before_the_opening_only_the_pulls_answer_and_the_gift_comes_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal(("", 4, 4), (await Bag(me), (await Shelf(me)).User_Gem_Stones.Count, (await Shelf(me)).User_Gem_Polishing_Stones.Count));
        foreach (var path in new[] { CHANGE, MERGE, KNOCK }) Assert.Equal(ResultCode.FuncLock, await me.Do(path));
        await Jeweller(town);
        await town.Restart();
        me = await town.Enter();
        Assert.Equal("101x4 301x1", await Bag(me));
        Assert.Equal([6, 1, 0, 0], (await Shelf(me)).User_Gem_Stones.Select(x => x.count));
    }

    /// <summary>
    /// Harmony depends on the gems worn at the moment, but the places it opens stay open: taking
    /// off 204 drops harmony from 2 to 0 and leaves three places.
    /// </summary>
    [Fact]
    public async Task Harmony_opens_places_for_good_and_wrong_changes_are_refused()
    {
        await using var town = await Town.Open();
        var me = await Jeweller(town, "6#204#1");
        await me.Do(CHANGE, Wear(101, 1));
        // Repeating a change and emptying an empty place both succeed. Place 3 is refused here
        // because harmony has not opened it yet, and none of the refusals may disturb the gem
        // already worn.
        foreach (var (fields, code) in new[]
        {
            (Wear(101, 1), ResultCode.Success), (Wear(301, 2, 0), ResultCode.Success), (Wear(101, 2), ResultCode.Reject), (Wear(301, 1), ResultCode.Reject),
            (Wear(301, 3), ResultCode.InvalidParam), (Wear(401, 2), ResultCode.InvalidParam), (Wear(7, 2), ResultCode.InvalidParam),
        }) Assert.Equal(code, await me.Do(CHANGE, fields));

        var worn = await me.Ask<MsgUserGemBaseInfo>(CHANGE, Wear(204, 2));
        // The worn gems are written as place#gem, with 0 for an empty place.
        Assert.Equal(("1#101|2#204|3#0|4#0|5#0|6#0", 2, 3), (worn.wear_gems, worn.gem_interact_level, worn.unlock_slot_num));
        Assert.Equal(26 + 20, await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.Gem)[GameProperty.ATTACK]));
        worn = await me.Ask<MsgUserGemBaseInfo>(CHANGE, Wear(204, 2, 0));
        Assert.Equal((0, 3), (worn.gem_interact_level, worn.unlock_slot_num));
    }

    /// <summary>
    /// A merge turns three gems into one of the next level. The gift and the grant make nine 101
    /// gems, of which one is worn: two merges use six and leave three, but a third would need the
    /// worn one. The huge count makes sure that its threefold, too large for a long, is refused
    /// instead of wrapping round. The default bag is the untouched one, as the refusals must leave
    /// it.
    /// </summary>
    [Theory]
    [InlineData(101, 2, ResultCode.Success, "101x3 102x2 110x3 209x3 301x1")]
    [InlineData(101, 3, ResultCode.Reject)] // the ninth is worn
    [InlineData(101, long.MaxValue, ResultCode.Reject)]
    [InlineData(101, 0, ResultCode.InvalidParam)]
    [InlineData(110, 1, ResultCode.Reject)]
    [InlineData(209, 1, ResultCode.MoneyNotEnough)]
    public async Task A_merge_takes_unworn_gems_and_coins_or_nothing(int gem, long merges, ResultCode code, string bag = "101x9 110x3 209x3 301x1")
    {
        await using var town = await Town.Open();
        var me = await Jeweller(town, "6#101#5|6#110#3|6#209#3|1#1#1000");
        await me.Do(CHANGE, Wear(101, 1));
        var coins = await me.Money(MoneyType.Coin);
        Assert.Equal(code, await me.Do(MERGE, ("gem_id", gem), ("compound_count", merges)));
        // Two merges cost 800 coins, and a refusal costs none.
        Assert.Equal((bag, code == ResultCode.Success ? 800 : 0), (await Bag(me), coins - await me.Money(MoneyType.Coin)));
    }

    /// <summary>
    /// Performs one merge, one change and one knock, then asks what the goals have counted so far.
    /// </summary>
    [Fact]
    public async Task Conditions_see_merges_gems_harmony_and_knocks()
    {
        await using var town = await Town.Open();
        var me = await Jeweller(town, "6#204#1|1#1#1000");
        await me.Do(MERGE, ("gem_id", 101), ("compound_count", 1));
        await me.Do(CHANGE, Wear(204, 1));
        await me.Do(KNOCK, Knock(1, FREE));
        Goal[] goals =
        [
            Conditions.GoalOf(1, CheckConditionType.Condition_Compose_Gem_Level, "2|9"),
            Conditions.GoalOf(2, CheckConditionType.Condition_Compose_Gem_Level, "3|9"),
            Conditions.GoalOf(3, CheckConditionType.Condition_Gem_Level_Num, "2#9"),
            Conditions.GoalOf(4, CheckConditionType.Condition_Gem_Interact_Level, "9"),
            Conditions.GoalOf(5, CheckSingleConditionType.Polish_Gem_Time, 9),
        ];
        // In order: one gem merged to level 2, none to level 3, two gems of level 2 or higher (102
        // and the worn 204), harmony 1, and one knock.
        Assert.Equal("1 0 2 1 1", await me.Act(player => string.Join(' ', goals.Select(x => player.Deeds.Total(x.Deed, x.Of)))));
    }

    /// <summary>
    /// Guards the balance between systems: for players of different ages the attack from gems, as a
    /// percentage of that from equipment, must lie within 1.5 points of the given value.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(7, 6)]
    [InlineData(30, 8)]
    [InlineData(90, 8)]
    public async Task Gems_add_their_share_to_the_attack_of_the_pieces(int days, double percent)
    {
        await using var town = await Town.Open(grown: days);
        var me = await town.Enter();
        var strength = await me.Act(Strength.Of);
        double AttackOf(PropertyAddSystem system) => strength.ShareOf(system)[GameProperty.ATTACK];
        Assert.InRange(100 * AttackOf(PropertyAddSystem.Gem) / AttackOf(PropertyAddSystem.Equip), percent - 1.5, percent + 1.5);
    }

    /// <summary>
    /// Two stones of size 4 are worked. The stock falls only when a stone is finished, not when it
    /// is begun.
    /// </summary>
    [Fact]
    public async Task A_stone_is_taken_at_its_last_knock_and_three_knocks_a_day_are_free()
    {
        await using var town = await Town.Open();
        var me = await Jeweller(town, "9#4#2");
        await me.Do(KNOCK, Knock(4, FREE));
        var second = await me.Ask<MsgUserGemPolishResult>(KNOCK, Knock(4, PLAIN));
        // After two knocks both stones are still counted and no gem has come out.
        Assert.Equal((2, 2, 0), (second.Polish_Stone!.count, second.Polishing_Item!.current_progress, second.Polish_Rewards.Count));
        var last = await me.Ask<MsgUserGemPolishResult>(KNOCK, Knock(4, FREE));
        // The third knock takes one stone and yields a gem of level 6, as the last two digits of a
        // gem id are its level. The answer still shows the stone being polished, while the shelf
        // read afterwards no longer does.
        Assert.Equal((1, 1, 6), (last.Polish_Stone!.count, last.Polishing_Item!.is_polishing, last.Polish_Rewards.Single().gem_id % 100));
        Assert.Equal((0, 6), ((await Shelf(me)).User_Gem_Polishing_Stones[3].is_polishing, await me.Money(MoneyType.GemHammer)));

        // Three knocks have been made today, one of them PLAIN, when another FREE one is refused.
        // The next request fails because the player has no stone of size 3.
        Assert.Equal(ResultCode.GemPolishNumUnenough, await me.Do(KNOCK, Knock(4, FREE)));
        Assert.Equal(ResultCode.Reject, await me.Do(KNOCK, Knock(3, PLAIN)));
        await me.Do(KNOCK, Knock(4, PLAIN));
        Assert.Equal(7, (await me.Ask<MsgUserGemPolishResult>(KNOCK, Knock(4, GOLDEN))).Polish_Rewards.Single().gem_id % 100);
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(KNOCK, Knock(1, GOLDEN)));

        town.Clock.Advance(86400);
        await me.Do(KNOCK, Knock(1, PLAIN));
        // Six knocks succeeded, five on the first day and one on the second; the three refused
        // ones are not counted.
        Assert.Equal((5, 6), (await me.Money(MoneyType.GemHammer), await me.Act(player => player.Deeds.Total(Deed.PolishStone))));
    }

    /// <summary>
    /// The total for a level includes higher gems, so 20 at level 4 and 0 at level 5 together show
    /// that all twenty are exactly level 4.
    /// </summary>
    [Fact]
    public async Task Pouches_open_into_gems_of_their_level()
    {
        await using var town = await Town.Open();
        var me = await Jeweller(town, "15#4#20");
        Assert.Equal((20, 0), await me.Act(player => (player.Deeds.Total(Deed.Gems, 4), player.Deeds.Total(Deed.Gems, 5))));
    }
}
