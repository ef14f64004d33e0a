/*
 * Plays the adventure in a test town: guests gain experience by a developer request, fight stages,
 * claim chapter prizes and fill a timed basket while the tests move town.Clock. Progress and
 * Amount turn answers into values that fit one assertion, and AfterFirstStage is the common start
 * of the basket tests. Stage ids are the chapter times 100 plus the number, so 110 belongs to
 * chapter 1 and 3010 to chapter 30. Many asserted tuples hold several awaits; C# evaluates them
 * from left to right, so their order is part of the test.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class AdventureTests
{
    const string INFO = ServerApi.SERVER_API_ADVENTURE_INFO_GET, FIGHT = ServerApi.SERVER_API_ADVENTURE_FIGHT, PRIZE = ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET;
    const string LOOK = ServerApi.SERVER_API_AFK_REWARD_REFRESH, TAKE = ServerApi.SERVER_API_AFK_REWARD_GET, BOOST = ServerApi.SERVER_API_AFK_REWARD_ADVERTISEMENT;
    const int HOUR = 3600;

    static (int Next, int Last, int Chapter) Progress(MsgAdventure? x) => (x!.cur_adventure, x.last_adventure, x.reward_chapter);

    /// <summary>
    /// The basket is text such as 1#30|2#0|3#27.5, with a money type and an amount in each part;
    /// for Box this gives 27.5. The invariant culture reads the point as a decimal sign on any
    /// machine. Single throws when the type is missing or stands there twice.
    /// </summary>
    static double Amount(MsgAfkReward basket, MoneyType type) =>
        double.Parse(basket.reward_already_get.Split('|').Select(x => x.Split('#')).Single(x => x[0] == $"{(int)type}")[1], CultureInfo.InvariantCulture);

    static async Task<double> Chests(Guest me) => Amount(await me.Ask<MsgAfkReward>(LOOK), MoneyType.Box);

    static Task<ResultCode> Learn(Guest me, int exp) =>
        me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", $"{(int)ThingType.EXP}#0#{exp}"), ("reason", ReasonId.GM));

    /// <summary>Strong enough for the first stages without a single piece.</summary>
    static async Task<Guest> AfterFirstStage(Town town)
    {
        var me = await town.Enter();
        await Learn(me, 2_000_000);
        // The win is asserted because the basket tests rest on it: a lost stage starts no basket,
        // and their sums begin at 110 chests, the 100 he has at first and 10 for this stage.
        Assert.Equal(FightResult.WIN, (await me.Ask<MsgAdventureFightResult>(FIGHT)).msg_fight_report!.result);
        return me;
    }

    [Fact]
    public async Task A_stage_is_closed_then_lost_then_won_and_paid_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal((101, 0, 1), Progress(me.Hero.adventure!.msg_adventure));
        Assert.Equal(ResultCode.Reject, await me.Do(FIGHT));

        // Twenty experience open the fight but do not win it. Progress and the 100 chests stay as
        // they were, and last_pick_reward_time stays 0, so no basket has begun.
        await Learn(me, 20);
        var lost = await me.Ask<MsgAdventureFightResult>(FIGHT);
        Assert.Equal((FightResult.FAIL, (101, 0, 1)), (lost.msg_fight_report!.result, Progress(lost.msg_adventure!.msg_adventure)));
        Assert.Equal((100, 0), (await me.Money(MoneyType.Box), (await me.Ask<MsgAfkReward>(LOOK)).last_pick_reward_time));
        Assert.Contains(town.Log, x => x.Contains("against 1-1, seed "));

        await Learn(me, 2_000_000);
        var won = await me.Ask<MsgAdventureFightResult>(FIGHT);
        Assert.Equal((102, 101, 1), Progress(won.msg_adventure!.msg_adventure));
        Assert.Equal(102, won.msg_adventure.msg_monster!.monster_avatar);
        // After the restart the progress and the 10 chests must come from storage, not from
        // memory. The chapter prize is still refused, as one won stage does not finish chapter 1.
        await town.Restart();
        me = await town.Enter();
        Assert.Equal(((102, 101, 1), 110), (Progress(me.Hero.adventure!.msg_adventure), await me.Money(MoneyType.Box)));
        Assert.Equal(ResultCode.AdventureChapterRewardNotPass, await me.Do(PRIZE));
    }

    [Fact]
    public async Task Those_fight_who_were_shown()
    {
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        var shown = (await me.Ask<MsgAdventureMain>(INFO)).msg_monster!;
        var report = (await me.Ask<MsgAdventureFightResult>(FIGHT)).msg_fight_report!;
        var hero = report.attacker_wave!.unit_groups[0].fight_units.Single(x => x.unit_type == FightUnitType.HERO);
        var monster = report.defender_wave!.unit_groups[0].fight_units[0];

        // Compares by position: the values must stand in the order of the unit's property list, so
        // a property added or moved there breaks this line.
        Assert.Equal([shown.speed, shown.hp, shown.attack, shown.defense, shown.double_hit, shown.dodge, shown.crit], monster.properties.Select(x => x.value));
        Assert.Equal((FightUnitType.MONSTER, shown.monster_avatar), (monster.unit_type, monster.template_id));
        Assert.Equal(me.Hero.equip_result!.equip_list.Select(x => (x.equip_type, x.icon)), hero.equipments.Select(x => (x.equip_type, x.icon_id)));
        // Reckons the power again from the reported unit, with each property divided by its scale
        // and a missing one taken as 0. The narrow range below leaves room for float rounding.
        var power = FightPower.Of(hero, (unit, property) => (unit.properties.Find(x => x.property == property)?.value ?? 0) / (float)GameConst.GetScale(property));
        Assert.InRange(power / me.Hero.fight_power, 0.9999, 1.0001);
    }

    [Fact]
    public async Task What_is_said_of_a_fight_comes_true()
    {
        const int FIGHTS = 200;
        // A fixed seed draws the same row of fights on each run, so a failure can be repeated.
        var dice = new Random(2);
        await using var town = await Town.Open(grown: 7);
        var me = await town.Enter();
        var told = await me.Ask<MsgAdventureMain>(INFO);
        var (side, next) = (await me.Act(Fighting.SideOf), told.msg_adventure!.cur_adventure);
        // The chance he is told never falls below 1, even when the estimate is 0.
        Assert.Equal(told.win_chance, int.Max(1, Fighting.WinsOfHundred(ModuleType.FB, side, StageMonsterRow.Get(next).ToTeam())));
        // Starts one chapter back: with 203 as the next stage, the 20 rows begin at 103. This
        // relies on rows that are sorted by id.
        foreach (var stage in StageMonsterRow.All.SkipWhile(x => x.adventure_id < next - 100).Take(20).Select(x => x.ToTeam()))
        {
            // Integer division makes 151 wins of 200 count as 75. Near an even chance the sampling
            // error is about 3.5 points, so the margin of 12 leaves room for luck.
            var won = Enumerable.Range(0, FIGHTS).Count(_ => Battle.Fight(ModuleType.FB, side, [stage], dice.Next()).Report.result == FightResult.WIN) * 100 / FIGHTS;
            Assert.InRange(won - Fighting.WinsOfHundred(ModuleType.FB, side, stage), -12, 12);
        }
    }

    [Fact]
    public async Task After_the_last_stage_its_chapter_pays_once_and_nobody_is_left_to_fight()
    {
        await using var town = await Town.Open(grown: 240);
        var me = await town.Enter();
        // With no stage left, the next one stays equal to the last one won, and the fight is
        // refused.
        Assert.Equal((3010, 3010, 30), Progress(me.Hero.adventure!.msg_adventure));
        Assert.Equal(ResultCode.Reject, await me.Do(FIGHT));
        var diamonds = await me.Money(MoneyType.Diamond);
        // The claim moves the chapter on to 31, which he has not passed, so the second claim is
        // refused and the 105 diamonds come once.
        Assert.Equal((3010, 3010, 31), Progress((await me.Ask<MsgAdventureMain>(PRIZE)).msg_adventure));
        Assert.Equal((ResultCode.AdventureChapterRewardNotPass, diamonds + 105), (await me.Do(PRIZE), await me.Money(MoneyType.Diamond)));
    }

    [Fact]
    public async Task The_basket_pays_what_it_showed_keeps_the_rest_and_is_full_after_twelve_hours()
    {
        await using var town = await Town.Open();
        var me = await AfterFirstStage(town);
        var begun = await me.Ask<MsgAfkReward>(LOOK);
        town.Clock.Advance(5);
        // Taking an empty basket leaves its start time alone. The 5 seconds therefore still count,
        // and a quarter of an hour after the start the sums are exact: 30 of 120 coins an hour and
        // 27.5 of 110 chests.
        Assert.Equal(("1#0|2#0|3#0", begun.last_pick_reward_time), (begun.reward_already_get, (await me.Ask<MsgAfkReward>(TAKE)).last_pick_reward_time));

        town.Clock.Advance(HOUR / 4 - 5);
        Assert.Equal("1#30|2#0|3#27.5", (await me.Ask<MsgAfkReward>(LOOK)).reward_already_get);
        town.Clock.Advance(HOUR / 4);
        // A take pays the whole part of what was shown last, 27 of 27.5. Half an hour has earned
        // 55 by now, so 28 stay in the basket and appear in the answer.
        var taken = await me.Ask<MsgAfkReward>(TAKE);
        Assert.Equal((110 + 27, 28, begun.last_pick_reward_time + HOUR / 2), (await me.Money(MoneyType.Box), Amount(taken, MoneyType.Box), taken.last_pick_reward_time));

        town.Clock.Advance(40 * HOUR);
        // Two takes are needed: the first pays the 28 left over, the second what has come since,
        // cut from 40 hours to 12, which is 12 * 110 = 1320 chests.
        await me.Do(TAKE);
        await me.Do(TAKE);
        Assert.Equal(110 + 55 + 12 * 110, await me.Money(MoneyType.Box));
    }

    [Fact]
    public async Task A_better_rate_counts_from_its_stage_on_and_a_clock_set_back_changes_nothing()
    {
        await using var town = await Town.Open();
        var me = await AfterFirstStage(town);
        await Learn(me, 1_000_000_000);
        town.Clock.Advance(HOUR);
        for (var stage = 2; stage <= 10 && (await me.Ask<MsgAdventureMain>(INFO)).msg_adventure!.last_adventure < 110; stage++) await me.Do(FIGHT);
        town.Clock.Advance(HOUR);
        var basket = await me.Ask<MsgAfkReward>(LOOK);
        // The first hour keeps its rate of 120 coins and the second has the better one of 140. One
        // rate for both hours would give 240 or 280 instead of 260.
        Assert.Equal(20 * 6 + 20 * 7, Amount(basket, MoneyType.Coin));

        town.Clock.Set(-5 * HOUR);
        // Two hours at 110 chests survive the clock being set back, and once they are taken the
        // second Set brings no new ones.
        Assert.Equal(220, await Chests(me));
        await me.Do(TAKE);
        town.Clock.Set(5 * HOUR);
        Assert.Equal(0, await Chests(me));
    }

    [Fact]
    public async Task A_booster_doubles_two_hours_twice_a_day()
    {
        await using var town = await Town.Open();
        Assert.Equal(ResultCode.InvalidParam, await Boost(await town.Enter(), 0)); // nothing to double yet
        var me = await AfterFirstStage(town);
        Assert.Equal(ResultCode.InvalidParam, await Boost(me, 2));
        // The price is his whole purse but 9 diamonds. One booster of type 1 then leaves 4, which
        // is too little for another.
        await me.Do(ServerApi.SERVER_API_DEV_TEST_SET_MONEY, ("price", $"1#2#{await me.Money(MoneyType.Diamond) - 9}"));
        town.Clock.Advance(HOUR);
        Assert.Equal((ResultCode.Success, ResultCode.AdvertisementInCooldown), (await Boost(me, 1), await Boost(me, 0)));
        town.Clock.Advance(3 * HOUR);
        // Four hours have passed and two of them count double, so the basket holds six hours of
        // 110 chests.
        Assert.Equal((6 * 110, 4), (await Chests(me), await me.Money(MoneyType.Diamond)));

        Assert.Equal((ResultCode.MoneyNotEnough, ResultCode.Success), (await Boost(me, 1), await Boost(me, 0)));
        town.Clock.Advance(3 * HOUR);
        // The paid and the free booster share one daily count, so a third is refused although the
        // cooldown is over. Twelve hours later a new day has begun and the count starts again at
        // 1.
        Assert.Equal(ResultCode.InvalidParam, await Boost(me, 0));
        town.Clock.Advance(12 * HOUR);
        Assert.Equal(1, (await me.Ask<MsgAfkReward>(BOOST, ("accelerate_type", 0))).today_advertisement_count);

        static Task<ResultCode> Boost(Guest me, int type) => me.Do(BOOST, ("accelerate_type", type));
    }

    [Fact]
    public async Task A_stuck_replay_is_examined_and_logged_whatever_it_sends()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        var report = (await me.Ask<MsgAdventureFightResult>(FIGHT)).msg_fight_report!;
        // Encoded before the report is spoilt below, so this text remains a sound replay.
        var sound = ProtobufHelper.ToBase64String(report);
        report.wave_list[0].defender_group_id = 9;
        town.Expect("is stuck");
        // The answer is Success for each of them, so the log has to tell them apart. A cut at 40
        // characters, a multiple of 4, still decodes as base64 but breaks off the message inside.
        foreach (var (sent, logged) in new[] { (sound, "is sound"), (ProtobufHelper.ToBase64String(report), "a group is unknown"), ("?", "cannot be read"), (sound[..40], "cannot be read") })
        {
            Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_USER_SAVE_STUCK_FIGHT, ("report", sent)));
            Assert.Contains(logged, town.Log.Last());
        }
    }
}
