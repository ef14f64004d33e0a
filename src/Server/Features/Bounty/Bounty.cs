/*
 * Answers the client's requests about the bounty bosses and keeps the two records behind them: a
 * lasting BountyState of unlocked and announced bosses, and a BountyDay for today's counts. LockOf
 * decides a boss's lock from the set of unlocked ones and from the player's deeds, and Poster,
 * Base, Unlock and TellUnlockable all rely on it. Whether a boss fights, sleeps or is free is not
 * kept here but read from his newest Hunt. Handlers that change something do so first and then
 * build their reply from the changed state.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The wanted board: its hours, a player's challenges, and which bosses he may hunt.</summary>
static partial class Bounty
{
    /// <summary>It rests so long on either side of midnight, so that no hunt runs into the next day.</summary>
    const int REST_SECONDS = 300;

    /// <summary>
    /// Fetched without a period, unlike BountyDay, so an unlocked boss stays unlocked when the day
    /// changes.
    /// </summary>
    sealed class BountyState
    {
        public HashSet<int> Unlocked { get; init; } = [];
        /// <summary>Bosses of whom he has heard that they can be unlocked.</summary>
        public HashSet<int> Told { get; init; } = [];
    }

    sealed class BountyDay : PeriodState
    {
        public int Won { get; set; }
        public int Bought { get; set; }
    }

    /// <summary>Today's, or tomorrow's when today's are over.</summary>
    static (int Start, int Finish) Hours
    {
        get
        {
            // The switch comes when today's hours end, not at midnight: at 23:54 this gives
            // today's 00:05 to 23:55, from 23:55 on tomorrow's. In the first five minutes of a day
            // the start still lies ahead.
            var day = Clock.Now < Period.Today.End - REST_SECONDS ? Period.Today : Period.Today.Next;
            return (day.Start + REST_SECONDS, day.End - REST_SECONDS);
        }
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_DATA, Needs = FunctionType.BOUNTY)]
    static MsgUserBounty Pull(Player player)
    {
        var (running, result) = Present(player);
        return new()
        {
            finish_data = result,
            user_info = Counts(player, running),
            extar_damage = running?.Find(player)?.Is_Doubled == true,
            start_time = Hours.Start,
            finish_time = Hours.Finish,
            bounty_boss_info_list = [.. BountyBossRow.All.Select(x => Poster(player, x))],
            bounty_boss_list = [.. BountyBossRow.All.Select(x => StateOf(player, x))],
        };
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_BASE_DATA, Needs = FunctionType.BOUNTY)]
    static MsgBountyBaseInfo Base(Player player)
    {
        var hunt = Hunt.Unsettled(player);
        // True only when the last unsettled hunt is over and won and he took part in it. A hunt
        // that is still running leaves it false.
        var prize_waits = hunt?.Pays(hunt.Find(player)!) == true;
        return new()
        {
            user_bounty_info = Counts(player, hunt),
            can_get_reward = prize_waits,
            reduce_challenge_time = prize_waits && hunt!.Began_Today,
            start_time = Hours.Start,
            finish_time = Hours.Finish,
            have_unlock = Unlockable(player).Any(),
        };
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_GET_BOSS_DATA, Needs = FunctionType.BOUNTY)]
    static MsgBountyBossData Look(Player player, Form form) => StateOf(player, BountyBossRow.Named(form));

    [Answers(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS, Needs = FunctionType.BOUNTY)]
    static MsgBountyBossInfo Unlock(Player player, Form form)
    {
        var boss = BountyBossRow.Named(form);
        // Only a boss with unmet goals is refused. One already unlocked passes, and adding him to
        // the set again changes nothing.
        if (LockOf(player, boss) == BountyUnlockType.BOUNTY_LOCK) throw new ResultCodeException(ResultCode.BountyBossInfoCanNotUnlock);
        player.State<BountyState>().Unlocked.Add(boss.id);
        return Poster(player, boss);
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_BUY_CHALLENGE_NUM, Needs = FunctionType.BOUNTY)]
    static MsgUserBountyInfo Buy(Player player, Form form)
    {
        var (count, day, prices) = (form.Int("buy_num", min: 1), Today(player), BountyChallengeCostRow.All);
        // The price list is also the daily limit, since each purchase uses the row after the last
        // one used. With 5 rows and 3 bought, 2 more cost the rows at index 3 and 4, while a
        // request for 3 is refused before anything is spent.
        if (count > prices.Count - day.Bought) throw new ResultCodeException(ResultCode.BountyNoBuyChallengeNum);
        while (count-- > 0) player.Spend(prices[day.Bought++].cost_thing, poor: ResultCode.BountyChallengeNumCostNotEnough);
        return Counts(player, Hunt.Unsettled(player));
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_REFRESH_BOSS, Needs = FunctionType.BOUNTY)]
    static MsgBountyBossData Wake(Player player, Form form)
    {
        var boss = BountyBossRow.Named(form);
        // Only a won hunt whose sleep has not yet run out can be cut short, so the time left, on
        // which both prices depend, is above zero.
        if (Hunt.For(player, boss.id) is not { Boss_Sleeps: true } hunt) throw new ResultCodeException(ResultCode.BountyBossNotInDead);
        var left = hunt.Sleep_End - Clock.Now;
        player.Spend((BountyBossRefreshType)form.Int("refresh_type") switch
        {
            BountyBossRefreshType.Diamond => Thing.Of(MoneyType.Diamond, BountyRules.WakingDiamonds(left)),
            BountyBossRefreshType.Accelerated => Thing.Of(MoneyType.Accelerated, BountyRules.WakingItems(left)),
            _ => throw new ResultCodeException(ResultCode.BountyRefreshCostTypeInvaild),
        }, ResultCode.BountyRefreshBossCostNotEnough);
        hunt.Is_Woken = true;
        // Must come before the reply, because StateOf reads the hunt from the database again and
        // would otherwise still find the boss asleep.
        hunt.Store(player);
        return StateOf(player, boss);
    }

    /// <summary>Also before the hunt opens: the hall's poster must be right in the moment in which it does.</summary>
    [AtGuildPull]
    static void FillGuildPage(Player player, MsgUserGuildBaseInfo page) => page.bounty_info = Base(player);

    [AtOpening(FunctionType.BOUNTY)]
    static void Open(Player player) => TellUnlockable(player);

    /// <summary>
    /// Runs after deeds that can meet a goal, and once when the function opens, for goals met
    /// before that. Told.Add is true only the first time, so each boss is announced to a player
    /// once, even if he leaves him locked for long.
    /// </summary>
    [AtDeed(Deed.HeroLevel, Deed.BeatBoss)]
    static void TellUnlockable(Player player)
    {
        if (player.IsTownsfolk || !player.Has(FunctionType.BOUNTY)) return;
        foreach (var boss in Unlockable(player))
            if (player.State<BountyState>().Told.Add(boss.id)) player.Push(ProcDefination.Bounty_Boss_Unlock, Poster(player, boss));
    }

    /// <summary>He has beaten each boss until the next one opened, and not yet looked at one of the last hours.</summary>
    [Grows(FunctionType.BOUNTY, Order = 200)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        var all_wins = 0;
        foreach (var boss in BountyBossRow.All)
        {
            // The days in which this boss was the newest one open: those since his level less
            // those since the next boss's level. Reached 10 and 4 days ago, they leave 6. It
            // relies on consecutive ids; the last boss has no successor and keeps all his days.
            var days = age.DaysSince(boss.level) - (BountyBossRow.Find(boss.id + 1) is { } next ? age.DaysSince(next.level) : 0);
            var wins = (int)(days * GameConst.BOUNTY_FREE_CHALLENGE_NUM);
            if (wins == 0) break;
            player.State<BountyState>().Unlocked.Add(boss.id);
            all_wins += wins;
            foreach (var deed in (Deed[])[Deed.HuntBoss, Deed.BeatBoss])
            {
                // Wins are recalled for this boss alone and then as the running total over all
                // bosses so far. With 6 wins on the first and 4 on the second, the second round
                // passes 4 and then 10.
                player.Deeds.Recall(deed, wins, boss.id);
                player.Deeds.Recall(deed, all_wins);
            }
        }
    }

    static BountyDay Today(Player player) => player.State<BountyDay>(Period.Today);

    /// <summary>
    /// Wins use up challenges and purchases add to them. The floor of zero keeps the client from
    /// seeing a negative count.
    /// </summary>
    static int ChallengesOf(Player player) => int.Max(0, GameConst.BOUNTY_FREE_CHALLENGE_NUM + Today(player).Bought - Today(player).Won);

    /// <summary>
    /// The boss is named only while the hunt runs and the player himself is still fighting in it.
    /// If he has stopped, or there is no hunt, it is -1, though the counts are filled in all the
    /// same.
    /// </summary>
    static MsgUserBountyInfo Counts(Player player, Hunt? his) => new()
    {
        boss_id = his is { Is_Over: false } && his.Find(player)?.Is_Fighting == true ? his.Boss : -1,
        challenge_num = ChallengesOf(player),
        buy_challenge_num = Today(player).Bought,
        refresh_time = Period.Today.End,
    };

    static IEnumerable<BountyBossRow> Unlockable(Player player) => BountyBossRow.All.Where(x => LockOf(player, x) == BountyUnlockType.BOUNTY_CAN_UNLOCK);

    /// <summary>
    /// The stored unlock is asked first, so it outranks the goals. A boss without goals can be
    /// unlocked at once, since TrueForAll holds for an empty list.
    /// </summary>
    static BountyUnlockType LockOf(Player player, BountyBossRow boss) =>
        player.State<BountyState>().Unlocked.Contains(boss.id) ? BountyUnlockType.BOUNTY_UNLOCK
        : boss.Goals.TrueForAll(x => player.Deeds.Total(x.Deed, x.Of) >= x.Target) ? BountyUnlockType.BOUNTY_CAN_UNLOCK : BountyUnlockType.BOUNTY_LOCK;

    static MsgBountyBossInfo Poster(Player player, BountyBossRow boss)
    {
        return new() { boss_id = boss.id, unlock_state = (int)LockOf(player, boss), unlock_condition = string.Join('|', boss.Goals.Select(Progress)) };

        // Gives id#done#now#target, with progress capped at the target. For goal 7 with target 10,
        // a total of 4 gives 7#0#4#10 and a total of 12 gives 7#1#10#10. Poster joins the goals
        // with a bar.
        string Progress(Goal goal)
        {
            var now = long.Min(goal.Target, player.Deeds.Total(goal.Deed, goal.Of));
            return string.Join('#', new[] { goal.Id, now == goal.Target ? 1 : 0, now, goal.Target }.Select(Thing.Text));
        }
    }

    static MsgBountyBossData StateOf(Player player, BountyBossRow boss)
    {
        var hunt = Hunt.For(player, boss.id);
        // Sleep is tested first and needs a won hunt. A boss never hunted, one whose hunt was
        // lost, and one woken or rested all fall through to ALIVE.
        var state = hunt switch { { Boss_Sleeps: true } => BountyBossState.DEAD, { Is_Over: false } => BountyBossState.FIGHT, _ => BountyBossState.ALIVE };
        return new()
        {
            msg_bounty_boss = new() { server_id = player.Entry_Id, boss_id = boss.id, boss_state = (int)state, refresh_time = state == BountyBossState.DEAD ? hunt!.Sleep_End : 0 },
            guild_fight_num = hunt?.Fighting(Guild.Of(player)?.Id ?? 0) ?? 0,
        };
    }
}
