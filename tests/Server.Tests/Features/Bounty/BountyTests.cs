/*
 * Checks the bounty hunts from entering a fight to the payment of its prize, with the challenges,
 * purchases and unlocking around them. A test enters guests in a town, starts a hunt, moves the
 * town's clock and asks again, for a hunt's course is a matter of elapsed seconds. Poll and Result
 * look at a hunt without settling it, while Board hands over the result and pays for it, so the
 * order of these calls matters. Pushes are read from a channel that must be open before the events
 * that a test wants to hear.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>After a week a hero is more than a match for the first boss, and none for the last.</summary>
public sealed class BountyTests
{
    /// <summary>
    /// WEEK is the town's age in days, and the next three are boss ids as the requests take them.
    /// UNTIL_MIDNIGHT is in seconds and rests on the town's clock starting thirteen hours before
    /// midnight.
    /// </summary>
    const int WEEK = 7, BEAR = 1, TOAD = 2, MOSSBACK = 5, UNTIL_MIDNIGHT = 13 * 3600;
    const string ENTER = ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, POLL = ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA, DOUBLE = ServerApi.SERVER_API_BOUNTY_EXTRA_DAMAGE;
    const string BUY = ServerApi.SERVER_API_BOUNTY_BUY_CHALLENGE_NUM, WAKE = ServerApi.SERVER_API_BOUNTY_REFRESH_BOSS, UNLOCK = ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS;

    static Task<ResultCode> At(Guest me, string path, int boss) => me.Do(path, ("boss_id", boss));

    static Task<MsgBountyBaseInfo> Base(Guest me) => me.Ask<MsgBountyBaseInfo>(ServerApi.SERVER_API_BOUNTY_BASE_DATA);

    static Task<MsgBountyFightFinishData> Result(Guest me) => me.Ask<MsgBountyFightFinishData>(ServerApi.SERVER_API_BOUNTY_FINISH_FIGHT);

    /// <summary>
    /// The level is reached by giving the hero what LevelCost says he still lacks, so his present
    /// level is read first, on the server.
    /// </summary>
    static async Task Raise(Guest me, int level) =>
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", await me.Act(x => LevelCost.UpTo(x, level))), ("reason", ReasonId.GM));

    /// <summary>Into a guild of his own, which sends no townsfolk.</summary>
    static Task Found(Guest me) => me.Act(x =>
    {
        Guild.Of(x)?.Release(x, "GUILD_MSG_LEFT");
        Guild.Found(x.Entry_Id, x.Name, 0, "").Seat(x, GuildRole.CHAIRMAN);
    });

    /// <summary>The hero of a week is lifted to the last boss's level, with the pieces that he has.</summary>
    static async Task Outmatch(Guest me)
    {
        await Raise(me, 125);
        await me.Unlock(MOSSBACK);
    }

    /// <summary>The bounty's pushes up to now.</summary>
    static async Task<List<ProcDefination>> Heard(Channel channel, Guest me)
    {
        // The mail push is a marker: it is queued behind whatever the bounty has sent, so the loop
        // below ends without waiting for a push that may not come. What is read is used up, and a
        // second call hears just the later pushes.
        await me.Act(x => x.Push(ProcDefination.MailNew, new MsgMailNew()));
        var heard = new List<ProcDefination>();
        while ((ProcDefination)(await channel.Next()).Process is var process && process != ProcDefination.MailNew) heard.Add(process);
        return heard.FindAll(x => x.ToString().StartsWith("Bounty", System.StringComparison.Ordinal));
    }

    [Fact]
    public async Task A_hunt_follows_from_the_clock_and_pays_once()
    {
        await using var town = await Town.Open(WEEK);
        var me = await town.Enter();
        var before = await me.Money(MoneyType.GuildCtr);
        Assert.Equal(ResultCode.BountyPlayerNotInFight, await me.Do(POLL));
        var first = await me.Hunt(BEAR);
        Assert.Equal((1f, me.Uid), (first.boss_hp_percent, Assert.Single(first.fight_player_list).uid));

        // The restart in the middle of the fight shows that the hunt survives it. The poll after
        // it comes before the log is measured, so that anything written on its account is not
        // counted.
        town.Clock.Advance(17);
        await town.Restart();
        await me.Poll();
        town.Clock.Advance(1);
        var log = Directory.GetFiles(town.Folder, "*-wal").Single();
        var written = new FileInfo(log).Length;
        // Looking at a running hunt must write nothing: the database's write-ahead log keeps its
        // length although a second has passed.
        var seen = await me.Poll();
        Assert.Equal(written, new FileInfo(log).Length);
        // What is left of the boss and what the guilds have taken from him make up the whole,
        // within a thousandth.
        Assert.Equal(1, seen.boss_hp_percent + seen.guild_damage_list.Sum(x => x.damage_percent), 0.001);
        Assert.Equal((4, 4), (seen.guild_damage_list.Count, seen.fight_player_list.Count));
        Assert.Equal(seen.fight_player_list[0].guild_id, seen.fight_player_list[1].guild_id);
        Assert.Equal(BEAR, (await me.Board()).user_info!.boss_id);

        // Counts the polls, one a second, that show a dead boss in a hunt not yet finished. The
        // end is thus announced three seconds after the first of them.
        var empty = 0;
        for (; (seen = await me.Poll()).finish == 0; town.Clock.Advance(1)) empty += seen.boss_hp_percent == 0 ? 1 : 0;
        Assert.Equal(3, empty);
        var result = await Result(me);
        Assert.Equal(((int)BountyBossFinishState.Win, before), (result.finish_state, await me.Money(MoneyType.GuildCtr)));
        // The hunt is won but not settled: the prize waits, the guild money is unchanged and the
        // challenge is still to be taken off.
        Assert.True(await Base(me) is { can_get_reward: true, reduce_challenge_time: true, user_bounty_info: { challenge_num: 3, boss_id: -1 } });

        // The first Board pays the prize and takes the challenge, 3 to 2. The second has no result
        // left and takes nothing more.
        Assert.True(await me.Board() is { finish_data.can_get_reward: 1, user_info.challenge_num: 2 });
        Assert.True(await me.Board() is { finish_data: null, user_info.challenge_num: 2 });
        // The prize goes by rank, so second place brings 10. Reading the result again afterwards
        // still works.
        Assert.Equal(before + new[] { 15, 10, 8, 6 }[result.rank - 1], await me.Money(MoneyType.GuildCtr));
        Assert.Equal(result.rank, (await Result(me)).rank);
        Assert.Contains(await me.Act(x => Guild.Of(x)!.Lines(20)), x => x.content.StartsWith("3GUILD_MSG_BEATEN_BOSS_SNOOZEBEAR#", System.StringComparison.Ordinal));
    }

    [Fact]
    public async Task Two_players_share_one_hunt_and_each_keeps_his_result_when_the_next_has_begun()
    {
        await using var town = await Town.Open(WEEK);
        var (a, b) = (await town.Enter("a"), await town.Enter("b"));
        using var channel = await Channel.Open(town, b);
        await a.Hunt(BEAR);
        town.Clock.Advance(5);
        // The one who asks stands first in his own list, although he joined five seconds after the
        // other.
        Assert.Equal([b.Uid, a.Uid], (await b.Hunt(BEAR)).fight_player_list.Take(2).Select(x => x.uid));
        town.Clock.Advance(10);
        Assert.Equal((await a.Poll()).boss_hp_percent, (await b.Poll()).boss_hp_percent);

        // Leaving clears the boss from his board but does not free him: until this hunt ends he
        // cannot enter one against another boss.
        var left = await b.Ask<MsgUserBounty>(ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT, ("boss_id", BEAR));
        Assert.True(left is { finish_data: null, user_info.boss_id: -1 });
        Assert.Equal(ResultCode.BountyPlayerAlreadyInFight, await At(b, ENTER, TOAD));
        town.Clock.Advance(20);
        // Reads on until the prize is announced to b, who has left the fight but still gets his
        // share.
        while ((await channel.Next()).Process != (int)ProcDefination.Bounty_Boss_Can_Get_Reward) { }

        Assert.Equal(ResultCode.BountyBossDead, await At(a, ENTER, BEAR));
        // The boss sleeps for less than ten minutes more, and a new hunt starts with his full
        // strength. a has by now been charged for the first hunt and not yet for the second.
        town.Clock.Advance(600);
        Assert.Equal(1, (await a.Hunt(BEAR)).boss_hp_percent);
        Assert.Equal(2, (await a.Board()).user_info!.challenge_num);
        // The new hunt against the same boss must not overwrite the result that b has not
        // collected.
        Assert.Equal(1, (await b.Poll()).finish);
        Assert.Equal(1, (await b.Board()).finish_data!.can_get_reward);
    }

    [Fact]
    public async Task Who_looks_in_and_leaves_gets_no_prize_and_pays_nothing()
    {
        await using var town = await Town.Open(WEEK);
        var (a, b) = (await town.Enter("a"), await town.Enter("b"));
        var diamonds = await b.Money(MoneyType.Diamond);
        await a.Hunt(BEAR);
        await b.Hunt(BEAR);
        await At(b, DOUBLE, BEAR);
        town.Clock.Advance(9);
        await At(b, ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT, BEAR);
        town.Clock.Advance(50);
        // Nine seconds of hunting are too few for a prize, even with double damage asked for. b
        // sees a finished hunt, keeps his three challenges and ends with the diamonds he started
        // with, while a, who stayed, is paid.
        Assert.False((await Base(b)).can_get_reward);
        Assert.True(await b.Board() is { finish_data: { finish: true, can_get_reward: 0 }, user_info.challenge_num: 3 });
        Assert.Equal(diamonds, await b.Money(MoneyType.Diamond));
        Assert.Equal(1, (await a.Board()).finish_data!.can_get_reward);
    }

    [Fact]
    public async Task Damage_stops_while_he_is_away_and_doubles_when_it_is_bought()
    {
        await using var town = await Town.Open(WEEK);
        var me = await town.Enter();
        await Outmatch(me);
        // A guild without townsfolk makes its damage his alone, which the exact figure below
        // depends on.
        await Found(me);
        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal(ResultCode.BountyPlayerNotInFight, await At(me, DOUBLE, MOSSBACK));
        await me.Hunt(MOSSBACK);
        town.Clock.Advance(10);
        await At(me, ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT, MOSSBACK);
        town.Clock.Advance(20);
        await me.Hunt(MOSSBACK);
        town.Clock.Advance(10);
        // Asking twice succeeds twice, yet the two calls together cost 20 diamonds and the damage
        // is doubled, not quadrupled.
        Assert.True((await At(me, DOUBLE, MOSSBACK)).IsSuccess() && (await At(me, DOUBLE, MOSSBACK)).IsSuccess() && (await me.Board()).extar_damage);
        Assert.Equal(diamonds - 20, await me.Money(MoneyType.Diamond));
        town.Clock.Advance(20);

        // half the ordinary rate, which is a 360th of the boss, for 10 + 10 + 2 x 20 seconds
        Assert.Equal(30 / 360.0, (await me.Poll()).bounty_guild_data!.damage_percent, 0.0001);
        // The minute is over and the boss still stands, so the hunt is lost. It costs no challenge
        // and the 20 diamonds come back; as the boss is not dead, he can be entered again at once.
        Assert.True(await me.Board() is { finish_data: { finish_state: (int)BountyBossFinishState.Lose, can_get_reward: 0 }, user_info.challenge_num: 3, extar_damage: false });
        await me.Board();
        Assert.Equal(diamonds, await me.Money(MoneyType.Diamond));
        Assert.True((await At(me, ENTER, MOSSBACK)).IsSuccess());
    }

    [Fact]
    public async Task Challenges_run_out_are_bought_and_come_back_at_midnight()
    {
        await using var town = await Town.Open(WEEK);
        var me = await town.Enter();
        for (var i = 0; i < 3; i++)
        {
            await me.Hunt(BEAR);
            town.Clock.Advance(700);
        }
        // The third hunt has not been collected through Board here, yet it already counts against
        // the challenges.
        Assert.Equal(ResultCode.BountyNoChallengeNum, await At(me, ENTER, BEAR));
        await me.Board();
        // 139 diamonds lie between two prices: two challenges cost 60 and leave 79, while three
        // cost more than 139, so the third is dearer than the first two. Five are refused for
        // their number before the money is looked at.
        await me.Act(x => x.Spend(MoneyType.Diamond, x.Money(MoneyType.Diamond) - 139));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(BUY, ("buy_num", -1)));
        Assert.Equal(ResultCode.BountyNoBuyChallengeNum, await me.Do(BUY, ("buy_num", 5)));
        Assert.Equal(ResultCode.BountyChallengeNumCostNotEnough, await me.Do(BUY, ("buy_num", 3)));
        Assert.Equal(2, (await me.Ask<MsgUserBountyInfo>(BUY, ("buy_num", 2))).challenge_num);
        Assert.Equal(79, await me.Money(MoneyType.Diamond));

        // The three hunts took 2100 seconds, so this stops 301 seconds before midnight, just early
        // enough to begin a hunt. At 181 seconds before it no other can be entered, and the next
        // opening is ten minutes after the closing time.
        town.Clock.Advance(UNTIL_MIDNIGHT - 2100 - 301);
        var closing = (await me.Board()).finish_time;
        await me.Hunt(BEAR);
        town.Clock.Advance(120);
        Assert.Equal(ResultCode.BountyOutFightTime, await At(me, ENTER, TOAD));
        Assert.Equal(closing + 600, (await Base(me)).start_time);
        // Now it is 59 seconds past midnight. The hunt from the day before still pays its prize
        // but takes nothing from the three new challenges.
        town.Clock.Advance(240);
        Assert.True(await Base(me) is { can_get_reward: true, reduce_challenge_time: false });
        Assert.True(await me.Board() is { finish_data.can_get_reward: 1, user_info: { challenge_num: 3, buy_challenge_num: 0 } });
    }

    /// <summary>
    /// At 300 seconds for 12 diamonds, one buys 25 seconds; 59 seconds would come to 2.36 and cost
    /// 2. A speed-up covers 300 seconds, so 299 still need a whole one.
    /// </summary>
    [Theory]
    [InlineData(BountyBossRefreshType.Diamond, MoneyType.Diamond, 300, 12)]
    [InlineData(BountyBossRefreshType.Diamond, MoneyType.Diamond, 59, 2)]
    [InlineData(BountyBossRefreshType.Accelerated, MoneyType.Accelerated, 299, 1)]
    public async Task Waking_a_boss_costs_what_is_left_of_his_sleep(BountyBossRefreshType way, MoneyType currency, int left, int price)
    {
        await using var town = await Town.Open(WEEK);
        var me = await town.Enter();
        await me.Hunt(BEAR);
        town.Clock.Advance(60);
        // The first minute ends the hunt; this step leaves exactly the wanted number of seconds
        // before the boss wakes. With 540 to go and 300 wanted, the clock moves by 240.
        town.Clock.Advance((await me.Board()).bounty_boss_list[0].msg_bounty_boss!.refresh_time - await me.Act(_ => Clock.Now) - left);
        // The purse is emptied and then filled to exactly 100, so that the balance shows the
        // price. The second waking is refused and must not be charged: 100 - 12 leaves 88.
        await me.Act(x => x.Spend(currency, x.Money(currency)));
        Assert.Equal(ResultCode.BountyRefreshCostTypeInvaild, await me.Do(WAKE, ("boss_id", BEAR), ("refresh_type", 3)));
        Assert.Equal(ResultCode.BountyRefreshBossCostNotEnough, await Wake());
        await me.Act(x => x.TopUp(currency, 100));
        Assert.True((await Wake()).IsSuccess());
        Assert.Equal((ResultCode.BountyBossNotInDead, 100 - price), (await Wake(), await me.Money(currency)));
        Assert.Equal(1, (await me.Hunt(BEAR)).boss_hp_percent);

        Task<ResultCode> Wake() => me.Do(WAKE, ("boss_id", BEAR), ("refresh_type", (int)way));
    }

    [Fact]
    public async Task A_boss_asks_for_his_level_and_a_win_over_the_one_before()
    {
        await using var town = await Town.Open(Age.Of(33).Days + 0.001);
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        Assert.False((await me.Do(ServerApi.SERVER_API_BOUNTY_DATA)).IsSuccess());
        // Passing the first boss's level is announced once; the further level to 46 must not
        // repeat it.
        await Raise(me, 45);
        await Raise(me, 46);
        Assert.Equal([ProcDefination.Bounty_Boss_Unlock], await Heard(channel, me));
        Assert.Equal("21#1#45#45|22#0#0#1", (await me.Board()).bounty_boss_info_list[1].unlock_condition);
        Assert.Equal(ResultCode.BountyBossInvaild, await At(me, UNLOCK, 6));
        // TOAD still lacks the win over BEAR. BEAR himself may be unlocked but not yet entered,
        // and unlocking him twice does no harm.
        Assert.Equal(ResultCode.BountyBossInfoCanNotUnlock, await At(me, UNLOCK, TOAD));
        Assert.Equal(ResultCode.BountyBossInfoNotUnlock, await At(me, ENTER, BEAR));
        Assert.True((await At(me, UNLOCK, BEAR)).IsSuccess() && (await At(me, UNLOCK, BEAR)).IsSuccess());

        // Records the win directly, without a hunt. The states then read 3 for the unlocked boss,
        // 2 for the one who can be unlocked now and 1 for the rest.
        await me.Act(x => x.Did(Deed.BeatBoss, of: BEAR));
        Assert.Equal([ProcDefination.Bounty_Boss_Unlock], await Heard(channel, me));
        Assert.Equal([3, 2, 1, 1, 1], (await me.Board()).bounty_boss_info_list.Select(x => x.unlock_state));
    }

    [Fact]
    public async Task Who_loses_his_guild_is_out_at_no_cost_and_the_others_hunt_on()
    {
        await using var town = await Town.Open(WEEK);
        var (a, b) = (await town.Enter("a"), await town.Enter("b"));
        using var channel = await Channel.Open(town, a);
        var diamonds = await a.Money(MoneyType.Diamond);
        await a.Hunt(BEAR);
        await b.Hunt(BEAR);
        await At(a, DOUBLE, BEAR);
        // Leaving the guild takes him out of the hunt at once: he has no fight to poll and his
        // name is gone from b's list. Later he has no result, no lost challenge and his diamonds
        // back, and has heard of nothing but his leaving.
        await a.Do(ServerApi.SERVER_API_GUILD_EXIT_GUILD);
        Assert.Equal((ResultCode.BountyPlayerNotInFight, ResultCode.BountyPlayerNoGuild), (await a.Do(POLL), await At(a, ENTER, BEAR)));
        Assert.DoesNotContain((await b.Poll()).fight_player_list, x => x.uid == a.Uid);

        town.Clock.Advance(60);
        Assert.Equal(1, (await b.Board()).finish_data!.can_get_reward);
        Assert.True(await a.Board() is { finish_data: null, user_info.challenge_num: 3 });
        Assert.Equal(diamonds, await a.Money(MoneyType.Diamond));
        Assert.Equal([ProcDefination.Bounty_Boss_Quit_Fight], await Heard(channel, a));
    }

    [Fact]
    public async Task A_hunt_takes_twenty()
    {
        await using var town = await Town.Open(WEEK);
        var first = await town.Enter();
        await first.Hunt(BEAR);
        town.Clock.Advance(16);
        // Starts from the number already hunting after 16 seconds and adds one guest at a time,
        // each in a guild of his own that brings no others. With 19 present the next gets in; with
        // 20 he is refused.
        for (var hunters = (await first.Poll()).guild_damage_list.Sum(x => x.guild_fight_player_num); hunters <= 20; hunters++)
        {
            var next = await town.Enter($"hunter {hunters}");
            await Found(next);
            Assert.Equal(hunters < 20 ? ResultCode.Success : ResultCode.BountyFightNumMax, await At(next, ENTER, BEAR));
        }
        // A hunter who already belongs to the full hunt is let in again, since he takes no new
        // place.
        Assert.Equal(ResultCode.Success, await At(first, ENTER, BEAR));
    }

    [Fact]
    public async Task The_ordinary_hero_mostly_beats_a_new_boss_and_is_first_now_and_then()
    {
        // Sixteen first hunts against each boss are put together, and just the averages are
        // checked. The wide ranges leave room for chance; a change to bosses or heroes that moves
        // a share out of them fails here.
        var hunts = new List<(double Rate, bool Won, int Rank, int Seconds)>();
        foreach (var boss in BountyBossRow.All) hunts.AddRange(await Huntsman.FirstHunts(boss, 16));
        Assert.InRange(hunts.Average(x => x.Won ? 1 : 0), 0.55, 0.95);
        Assert.InRange(hunts.Average(x => x.Rank == 1 ? 1 : 0), 0.05, 0.35);
    }
}
