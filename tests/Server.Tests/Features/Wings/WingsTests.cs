/*
 * Checks the wings from the closed feature through levels and ranks to the pairs that are bought
 * and worn. Winged prepares a guest with the feature open and known diamonds, and Step sends one
 * raise and returns the rank and level from the reply. The tests then look at balances, deeds, the
 * side in a fight and the view others get, since a change of wings has to reach them all. The
 * steps build on each other, so their number and order matter.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class WingsTests
{
    const string LEVEL = ServerApi.SERVER_API_WINGS_LEVEL_UP, RANK = ServerApi.SERVER_API_WINGS_STAGE_UP;
    const string BUY = ServerApi.SERVER_API_WINGS_BUY, CHANGE = ServerApi.SERVER_API_WINGS_CHANGE;
    const int SPROUT = 11, BEE = 12, DUSK = 16;

    /// <summary>
    /// Diamonds are emptied before the gift, so a gift of diamonds is the exact balance a test
    /// starts from.
    /// </summary>
    static async Task<Guest> Winged(Town town, string things = "")
    {
        var me = await town.Enter();
        await me.Act(player =>
        {
            player.Open(FunctionType.WINGS);
            player.Spend(MoneyType.Diamond, player.Money(MoneyType.Diamond));
            player.GiveSilently(things);
        });
        return me;
    }

    /// <summary>
    /// The var pattern matches whatever comes back and only gives the awaited reply a name; the
    /// default is never reached.
    /// </summary>
    static async Task<(int Rank, int Level)> Step(Guest me, string path) => await me.Ask<MsgUserWings>(path) is var wings ? (wings.stage, wings.level) : default;

    [Fact]
    public async Task Closed_wings_are_told_at_the_sign_in_and_count_nowhere()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.True(me.Hero.wings_info is { stage: 1, level: 1, now_equipped: SPROUT, unlocked_wings: "IGNORE_SUCK_BLOOD" });
        foreach (var path in new[] { LEVEL, RANK, BUY, CHANGE }) Assert.Equal(ResultCode.FuncLock, await me.Do(path, ("wings_type", SPROUT)));
        // While the feature is closed, the wings add no attack, take no part in a fight and are
        // missing from the view, although the sign-in already tells of them.
        Assert.Equal((0, GameProperty.NONE, true), await me.Act(player => (
            Strength.Of(player).ShareOf(PropertyAddSystem.Wing)[GameProperty.ATTACK], Fighting.SideOf(player).Fighters[0].Wings, People.View(player).wings_data is null)));
    }

    [Fact]
    public async Task The_wrong_kind_of_step_and_the_top_cost_nothing()
    {
        await using var town = await Town.Open();
        var me = await Winged(town);
        // Raising the rank at level 1 leaves the wings at (1, 1); the level step after it goes to
        // (1, 2).
        Assert.Equal(((1, 1), (1, 2), 49), (await Step(me, RANK), await Step(me, LEVEL), await me.Money(MoneyType.Feature)));
        for (var i = 0; i < 3; i++) await Step(me, LEVEL);
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(LEVEL));

        await me.Act(player => player.GiveSilently("1#5#200000"));
        // From level 5 five of these steps reach level 10. The other two, and the one in the next
        // line, are accepted but change nothing.
        for (var i = 0; i < 7; i++) await Step(me, LEVEL);
        Assert.Equal(((1, 10), ResultCode.MoneyNotEnough), (await Step(me, LEVEL), await me.Do(RANK)));

        await me.Act(player => player.GiveSilently("1#6#6046"));
        // Each turn raises the rank from level 10 to level 1 of the next and then climbs nine
        // levels. The thirtieth turn reaches the top at (31, 1), so its level steps and the whole
        // last turn have to leave the wings and the Dust alone.
        for (var rank = 1; rank <= 31; rank++)
        {
            await Step(me, RANK);
            for (var level = 1; level < 10; level++) await Step(me, LEVEL);
        }
        Assert.Equal(((31, 1), 1), (await Step(me, LEVEL), await me.Money(MoneyType.Dust)));
        // Thirty ranks of ten levels make 300, so the step to a new rank counts in both deeds.
        Assert.Equal((300, 30), await me.Act(player => (player.Deeds.Total(Deed.RaiseWings), player.Deeds.Total(Deed.RaiseWingsRank))));
    }

    [Theory]
    [InlineData(CheckConditionType.Condition_Wing_Classx, "2", true)]
    [InlineData(CheckConditionType.Condition_Wing_Classx, "3", false)]
    [InlineData(CheckConditionType.Condition_Wing_Classx_And_Level, "1#10", true)]
    [InlineData(CheckConditionType.Condition_Wing_Classx_And_Level, "2#3", true)]
    [InlineData(CheckConditionType.Condition_Wing_Classx_And_Level, "2#4", false)]
    [InlineData(CheckConditionType.Condition_Wing_Classx_And_Level, "3#1", false)]
    public async Task Conditions_see_rank_two_level_three(CheckConditionType type, string param, bool is_met)
    {
        await using var town = await Town.Open();
        var me = await Winged(town, "1#5#1000|1#6#15");
        // Nine levels lead to (1, 10), the rank step to (2, 1) and two more levels to (2, 3). A
        // lower rank with a higher level, such as 1#10, then counts as passed.
        foreach (var path in Enumerable.Repeat(LEVEL, 9).Concat([RANK, LEVEL, LEVEL])) await Step(me, path);
        var goal = Conditions.GoalOf(1, type, param);
        Assert.Equal(is_met, await me.Act(player => player.Deeds.Total(goal.Deed, goal.Of) >= goal.Target));
    }

    [Fact]
    public async Task A_pair_is_paid_once_worn_everywhere_and_paid_back_by_the_gift()
    {
        await using var town = await Town.Open();
        var me = await Winged(town, "1#2#700");
        // 3 and 17 are no pairs of wings, while BEE is one that has not been paid for yet.
        Assert.Equal(
            (ResultCode.InvalidParam, ResultCode.InvalidParam, ResultCode.Reject),
            (await me.Do(BUY, ("wings_type", 3)), await me.Do(CHANGE, ("wings_type", 17)), await me.Do(CHANGE, ("wings_type", BEE))));
        // Buying also puts the pair on. The second DUSK is already owned, so it is only worn
        // again: 700 diamonds less two pairs leave 100, not less.
        foreach (var pair in new[] { DUSK, BEE, DUSK }) Assert.Equal(pair, (await me.Ask<MsgUserWings>(BUY, ("wings_type", pair))).now_equipped);
        Assert.Equal((100, ResultCode.MoneyNotEnough), (await me.Money(MoneyType.Diamond), await me.Do(BUY, ("wings_type", 13))));
        Assert.Equal((GameProperty.IGNORE_STUN, DUSK), await me.Act(player => (Fighting.SideOf(player).Fighters[0].Wings, People.View(player).wings_data!.now_equipped)));

        Assert.Equal(ResultCode.Success, await me.Buy(2101, 1));
        // Entering again after the restart shows that diamonds, pairs and the worn pair were all
        // stored.
        await town.Restart();
        me = await town.Enter();
        // The purchase has brought the 600 diamonds back and raised the number of pairs to six,
        // without changing the one worn.
        Assert.Equal((700, 6, DUSK), (await me.Money(MoneyType.Diamond), me.Hero.wings_info!.unlocked_wings.Split('#').Length, me.Hero.wings_info.now_equipped));
    }
}
