/*
 * Follows the goddess feature from its locked state to its end: chapters that are fought and paid,
 * chains that unseal over time, and stars, ranks and skills bought with stones and splinters.
 * Tests pick the stage they need by opening the town at an age, mostly taken from DaysTo, and then
 * send requests as a guest. Act reaches into the player directly for giving, spending and
 * measuring. Pushed notices are gathered by Heard, which relies on a marker award to know where to
 * stop.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class GoddessTests
{
    const string PULL = ServerApi.SERVER_API_GODDESS_PULL_DATA, UNSEAL = ServerApi.SERVER_API_GODDESS_UNSEAL, WAKE = ServerApi.SERVER_API_GODDESS_AWAKING_GODDESSHOOD,
        STAR = ServerApi.SERVER_API_GODDESS_ACTIVE_GODPOWER, CONDITIONS = ServerApi.SERVER_API_GODDESS_PULL_GODPOWER_TASK_DATA,
        RAISE = ServerApi.SERVER_API_GODDESS_SKILL_UPGRADE, WEAR = ServerApi.SERVER_API_GODDESS_CHANGE_SKILL,
        TASK = ServerApi.SERVER_API_GODDESS_CHAPTER_GET_TASK_REWARD, FIGHT = ServerApi.SERVER_API_GODDESS_CHAPTER_FIGHT,
        PRIZE = ServerApi.SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD;
    const MoneyType STONES = MoneyType.GoddessFlyStone, SPLINTERS = MoneyType.GoddessGodhoodFragment;

    /// <summary>
    /// The extra 0.001 day, about 86 seconds, puts the town just past the age for the level instead
    /// of exactly on it.
    /// </summary>
    static double DaysTo(int level) => Age.Of(level).Days + 0.001;

    /// <summary>
    /// With foes at 1 the answer carries the monster table as well; with 0 that list stays empty.
    /// </summary>
    static Task<MsgGoddessChapter> Chapter(Guest me, int foes = 0) => me.Ask<MsgGoddessChapter>(ServerApi.SERVER_API_GODDESS_CHAPTER_PULL_DATA, ("pull_cfg", foes));

    static Task Give(Guest me, string things) => me.Act(player => player.GiveSilently(things));

    /// <summary>
    /// Spends exactly the present balance, so that later sums start from a known zero.
    /// </summary>
    static Task Empty(Guest me, MoneyType money) => me.Act(player => player.Spend(money, player.Money(money)));

    static async Task Win(Guest me)
    {
        // A fight can be lost, so it is repeated until won. The range check runs after each loss
        // and fails at the 42nd, which keeps a hopeless fight from looping forever.
        for (var tries = 0; (await me.Ask<MsgFightReport>(FIGHT)).result != FightResult.WIN; tries++) Assert.InRange(tries, 0, 40);
    }

    /// <summary>All that has come by now.</summary>
    static async Task<List<Channel.Packet>> Heard(Guest me, Channel channel)
    {
        // The award with reason GM serves as an end mark: what was sent before it is collected,
        // and the mark itself is left out. A test must not cause another GM award between opening
        // the channel and calling this, or the list ends too early.
        await me.Act(player => player.Give("1#1#1", ReasonId.GM));
        List<Channel.Packet> packets = [];
        while (await channel.Next() is var next && !(next.Process == (int)ProcDefination.ThingGive && next.Read<MsgThingArrayResult>().reason_id == ReasonId.GM))
            packets.Add(next);
        return packets;
    }

    [Fact]
    public async Task Before_the_opening_only_the_pulls_answer()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal((0, 1), ((await me.Ask<MsgGoddess>(PULL)).unseal_progress, (await Chapter(me)).current_chapter));
        Assert.Equal((20, 0), ((await Chapter(me, foes: 1)).monsters.Count, (await Chapter(me)).monsters.Count));
        Assert.Equal("", (await me.Ask<MsgGoddessGodpowerTask>(CONDITIONS)).datas);
        // The requests carry no parameters, so the lock must be answered before a missing one is
        // noticed.
        foreach (var path in new[] { UNSEAL, WAKE, STAR, RAISE, WEAR, TASK, FIGHT, PRIZE }) Assert.Equal(ResultCode.FuncLock, await me.Do(path));
    }

    [Fact]
    public async Task A_chapter_pays_everything_once_and_the_next_counts_from_its_beginning()
    {
        await using var town = await Town.Open(DaysTo(50));
        var me = await town.Enter();
        Assert.Equal((ResultCode.Reject, ResultCode.Reject), (await me.Do(PRIZE), await me.Do(UNSEAL)));
        // Task 201 belongs to the second chapter and 7 to none; both are invalid while the first
        // chapter runs.
        Assert.Equal((ResultCode.InvalidParam, ResultCode.InvalidParam), (await me.Do(TASK, ("task_id", 201)), await me.Do(TASK, ("task_id", 7))));
        // Claimed twice with the answers ignored. Both calls come before the chests are counted,
        // so the 32 below come from the win alone.
        await me.Do(TASK, ("task_id", 101));
        await me.Do(TASK, ("task_id", 101));
        var chests = await me.Money(MoneyType.Box);
        await Win(me);
        Assert.Equal((1L, chests + 32, ResultCode.Reject), (await me.Money(STONES), await me.Money(MoneyType.Box), await me.Do(FIGHT)));

        var next = await me.Ask<MsgGoddessChapter>(PRIZE);
        Assert.Equal((2, 1, 10L, 2L), (next.current_chapter, next.chapter_state, await me.Money(STONES), await me.Money(SPLINTERS)));
        // Task 204 stands at 0 of 200: what was done during the first chapter does not count for
        // it.
        Assert.EndsWith("204#1#0#200", next.chapter_task_datas);
        Assert.Equal((ResultCode.Reject, ResultCode.Reject, ResultCode.Reject), (await me.Do(PRIZE), await me.Do(FIGHT), await me.Do(TASK, ("task_id", 204))));

        using var channel = await Channel.Open(town, me);
        // Three times 100 chests pass the goal of 200 in the second step; the third must not bring
        // another notice.
        for (var i = 0; i < 3; i++) await me.Act(player => player.Did(Deed.OpenChest, 100));
        var finished = (await Heard(me, channel)).Where(x => x.Process == (int)ProcDefination.GoddessChapterTaskFinish);
        Assert.Equal([204], finished.Select(x => x.Read<MsgGoddessChapterTaskFinish>().id));
    }

    [Fact]
    public async Task A_chain_takes_its_time_counts_while_he_is_away_and_bursts_in_one_answer()
    {
        await using var town = await Town.Open(DaysTo(50));
        var me = await town.Enter();
        await Win(me);
        await me.Do(PRIZE);
        // Emptying the purse first makes the price visible: of the 100 stones given next, 90 are
        // left, so the chain costs 10.
        await Empty(me, STONES);
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(UNSEAL));
        await Give(me, "1#20#100");
        // Number of charms the hero fights with before the chain is broken, used below to see the
        // skill arrive and leave again.
        var plain = await me.Act(Skills);
        Assert.NotEqual(0, (await me.Ask<MsgGoddess>(UNSEAL)).unseal_finish_time);
        // One second before the end the chain still holds and the stones are already paid.
        town.Clock.Advance(59);
        Assert.Equal((ResultCode.Reject, 90L, 0), (await me.Do(UNSEAL), await me.Money(STONES), (await me.Ask<MsgGoddess>(PULL)).unseal_progress));
        town.Clock.Advance(1);
        // Measured before any pull, so the skill must come from the passing of time and not from
        // the player looking at it.
        Assert.True(await me.Act(Skills) > plain);
        await town.Restart();
        // The finish is reported by the first pull only, and this has to survive the restart just
        // before.
        var (first, second) = (await me.Ask<MsgGoddess>(PULL), await me.Ask<MsgGoddess>(PULL));
        Assert.Equal((1, 0, 1, "1#1", 1, 0), (first.unseal_progress, first.unseal_finish_time, first.is_unseal_finish, first.god_skills_data, first.current_use_skill, second.is_unseal_finish));

        Assert.Equal((ResultCode.Reject, ResultCode.Reject, ResultCode.Reject), (await me.Do(UNSEAL), await me.Do(WAKE), await me.Do(STAR)));
        // Skill 2 exists but is not his yet, hence Reject; 9 is no valid skill at all.
        Assert.Equal((ResultCode.Reject, ResultCode.InvalidParam), (await me.Do(WEAR, ("skill_id", 2), ("unwear", 0)), await me.Do(WEAR, ("skill_id", 9), ("unwear", 0))));
        await me.Do(WEAR, ("skill_id", 1), ("unwear", 1));
        Assert.Equal(plain, await me.Act(Skills));

        static int Skills(Player player) => Fighting.SideOf(player).Fighters.Single(x => x.Kind == FightUnitType.HERO).Charms.Count;
    }

    [Fact]
    public async Task Stars_ranks_and_skill_levels_follow_each_other_to_the_top()
    {
        await using var town = await Town.Open(DaysTo(57));
        var me = await town.Enter();
        await Give(me, "1#20#5000|1#21#500");
        var (stones, splinters, diamonds) = (await me.Money(STONES), await me.Money(SPLINTERS), await me.Money(MoneyType.Diamond));
        var start = await me.Ask<MsgGoddess>(PULL);
        Assert.Equal((1, 1, ResultCode.Reject), (start.is_unsealed, start.godhood, await me.Do(WAKE)));
        // Tries a star first and a rank only when no star can be had, until both are refused.
        while (await Step(me)) { }
        var stuck = await me.Ask<MsgGoddess>(PULL);
        Assert.Equal((0, ResultCode.Reject), (stuck.can_upgrade_power, await me.Do(STAR)));
        Assert.Contains("#1#", (await me.Ask<MsgGoddessGodpowerTask>(CONDITIONS)).datas);
        while (await me.Do(RAISE, ("skill_id", 3)) == ResultCode.Success) { }
        // Expected level is twice the rank, plus one from the third star on: rank 2 with 3 stars
        // gives 5. The closing bar keeps 3#5 from matching 3#50.
        Assert.Contains($"3#{2 * stuck.godhood + (stuck.god_power >= 3 ? 1 : 0)}|", (await me.Ask<MsgGoddess>(PULL)).god_skills_data);
        Assert.True(await me.Money(STONES) < stones && await me.Money(SPLINTERS) < splinters);
        // Each rank reached pays 50 diamonds times its number. Rank 3 gives (2 + 3) * 50 = 250; at
        // rank 1 the range is empty and the sum 0.
        Assert.Equal(diamonds + Enumerable.Range(2, stuck.godhood - 1).Sum() * 50, await me.Money(MoneyType.Diamond));

        static async Task<bool> Step(Guest me) => await me.Do(STAR) == ResultCode.Success || await me.Do(WAKE) == ResultCode.Success;
    }

    [Fact]
    public async Task The_next_star_is_told_once_when_its_last_condition_holds()
    {
        await using var town = await Town.Open(DaysTo(57));
        var me = await town.Enter();
        await Give(me, "1#20#5000|1#21#500|1#5#99999|1#6#9999|1#23#99999|1#7#9999");
        // Most of these calls may be refused, so their answers are ignored. Ninety rounds push
        // wings, mount and stars on until what the next star still lacks is a matter of level.
        for (var i = 0; i < 90; i++)
            foreach (var path in new[] { ServerApi.SERVER_API_WINGS_LEVEL_UP, ServerApi.SERVER_API_WINGS_STAGE_UP, ServerApi.SERVER_API_MOUNT_ONE_KEY_TRAIN, ServerApi.SERVER_API_MOUNT_ADVANCE, STAR, WAKE })
                await me.Do(path);
        using var channel = await Channel.Open(town, me);
        // Clears what the channel holds so far, so that only notices caused by the two levels are
        // counted.
        await Heard(me, channel);
        // The reason is MAIL because a GM award would be taken by Heard for its end mark. Level 81
        // follows to show that the notice is not repeated.
        foreach (var level in new[] { 80, 81 }) await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", await me.Act(x => LevelCost.UpTo(x, level))), ("reason", ReasonId.MAIL));
        Assert.Single(await Heard(me, channel), x => x.Process == (int)ProcDefination.GoddessGodpowerTaskFinish);
        Assert.Equal(ResultCode.Success, await me.Do(STAR));
    }

    [Fact]
    public async Task At_the_end_there_is_nothing_left_to_buy()
    {
        await using var town = await Town.Open(240);
        var me = await town.Enter();
        var (goddess, tale) = (await me.Ask<MsgGoddess>(PULL), await Chapter(me));
        Assert.Equal((5, 5, 0, 21, ""), (goddess.godhood, goddess.god_power, goddess.can_upgrade_power, tale.current_chapter, tale.chapter_task_datas));
        // Valid looking ids are sent along, so the refusal cannot be blamed on a missing
        // parameter.
        foreach (var path in new[] { UNSEAL, WAKE, STAR, RAISE, TASK, FIGHT, PRIZE })
            Assert.Equal(ResultCode.Reject, await me.Do(path, ("skill_id", goddess.current_use_skill), ("task_id", 2001)));
    }

    [Fact]
    public async Task The_hero_of_a_chapter_has_what_it_asks_for_and_wins_about_two_fights_of_three()
    {
        const int HEROES = 4, FIGHTS = 10;
        List<int> wins = [];
        foreach (var (chapter, level) in new[] { (1, 50), (3, 51), (6, 61), (10, 93), (13, 125), (17, 178), (20, 225) })
        {
            await using var town = await Town.Open(DaysTo(level));
            var foe = TaleMonsterRow.Get(chapter).ToTeam();
            for (var i = 0; i < HEROES; i++)
            {
                var me = await town.Enter($"hero{i}");
                var tale = await Chapter(me);
                Assert.Equal(chapter, tale.current_chapter);
                // The second field is the state of a task; 2 means fulfilled, as a hero of this
                // age should have it.
                Assert.All(tale.chapter_task_datas.Split('|').Take(3), x => Assert.Equal("2", x.Split('#')[1]));
                var side = await me.Act(Fighting.SideOf);
                // Seeds differ between heroes, 0 to 9 for the first and 30 to 39 for the fourth,
                // and are the same in each run.
                wins.Add(Enumerable.Range(FIGHTS * i, FIGHTS).Count(seed => Fights.Battle.Fight(ModuleType.GODDESS_CHAPTER, side, [foe], seed).Report.result == FightResult.WIN));
            }
        }
        // Averages over 7 chapters, 4 heroes and 10 fights: of 280 fights, 112 to 260 may be won.
        Assert.InRange(wins.Average() / FIGHTS, 0.4, 0.93);
    }
}
