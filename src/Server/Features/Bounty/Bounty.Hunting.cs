/*
 * Leads a player through a boss hunt: joining or beginning one, watching it, leaving it, and
 * settling it when it is over. A hunt is shared by its hunters; methods change the hunter inside
 * it and then call Store to keep the change. Present is where a finished hunt turns into a prize
 * or a refund, and Enter goes through it first. Hunt.Unsettled leads to the hunt whose result a
 * player still has to collect.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

// A player in a hunt, from his entry to his prize. Only a win costs a challenge, and only when it is collected.
static partial class Bounty
{
    const int MOST_HUNTERS = 20;

    /// <summary>
    /// One price for both the payment and the refund, so the two stay equal.
    /// </summary>
    static readonly Thing _extra_damage_price = Thing.Of(MoneyType.Diamond, GameConst.BOUNTY_EXTRA_DAMAGE_COST_DIAMOND);

    [Answers(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, Needs = FunctionType.BOUNTY)]
    static MsgBountyBossFightData Enter(Player player, Form form)
    {
        var boss = BountyBossRow.Named(form);
        // Present settles a finished hunt and then gives null, so the old prize is paid before he
        // joins again. A hunt that still runs is taken up again instead of being joined twice.
        var hunt = Present(player).Hunt ?? Join(player, boss);
        // While one hunt runs, he cannot enter against another boss.
        Refuse(hunt.Boss != boss.id, ResultCode.BountyPlayerAlreadyInFight);
        var hunter = hunt.Find(player)!;
        hunter.Resume();
        hunt.Store(player);
        return hunt.Snapshot(hunter);
    }

    /// <summary>Who has a hunt has the function: it is not asked for, to keep a poll short.</summary>
    [Answers(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA)]
    static MsgBountyBossFightData Poll(Player player)
    {
        var (hunt, hunter) = Watched(player);
        return hunt.Snapshot(hunter);
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_FINISH_FIGHT, Needs = FunctionType.BOUNTY)]
    static MsgBountyFightFinishData Finish(Player player)
    {
        var (hunt, hunter) = Watched(player);
        return hunt.Result(hunter);
    }

    [Answers(ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT, Needs = FunctionType.BOUNTY)]
    static MsgUserBounty Exit(Player player)
    {
        // A hunt that is over is left as it is, so its result can still be collected.
        if (Hunt.Unsettled(player) is { Is_Over: false } hunt)
        {
            hunt.Find(player)!.Stop();
            hunt.Store(player);
        }
        return Pull(player);
    }

    /// <summary>A repeat costs nothing.</summary>
    [Answers(ServerApi.SERVER_API_BOUNTY_EXTRA_DAMAGE, Needs = FunctionType.BOUNTY)]
    static void DoubleDamage(Player player, Form form)
    {
        // The boss named by the client has to be the one of his hunt, and he has to be fighting at
        // the moment, not stopped.
        if (Hunt.Unsettled(player) is not { Is_Over: false } hunt || hunt.Boss != form.Int("boss_id") || hunt.Find(player) is not { Is_Fighting: true } hunter)
            throw new ResultCodeException(ResultCode.BountyPlayerNotInFight);
        if (hunter.Is_Doubled) return;
        // Payment comes before the doubling, so a player who cannot pay gets no double damage.
        player.Spend(_extra_damage_price, ResultCode.BountyExtraDamageCostNotEnough);
        hunter.Double();
        hunt.Store(player);
    }

    /// <summary>Winners hear of their prize and their guilds of the win. Nothing is paid here.</summary>
    [Wakes(Hunt.WAKE)]
    static void TellEnds(Player player)
    {
        foreach (var hunt in Hunt.TakeEnded(player).Where(x => x.Is_Won))
        {
            // Only winners whose unsettled hunt is still this one are told, so nobody hears of a
            // prize that he has already collected.
            foreach (var winner in hunt.Players.Where(hunt.Pays).Select(x => People.Known(x.Id)))
                if (Hunt.Unsettled(winner)?.Id == hunt.Id) winner.Push(ProcDefination.Bounty_Boss_Can_Get_Reward, new MsgEmpty());
            // One message for each guild, with the name of its first hunter in the list.
            foreach (var first in hunt.Players.DistinctBy(x => x.Guild))
                Guild.Find(first.Guild)?.Announce($"GUILD_MSG_BEATEN_{BountyBossRow.Get(hunt.Boss).name}", first.Name);
        }
    }

    /// <summary>A result that waits stays his.</summary>
    [AtGuildLeave]
    static void DropOut(Player player, Guild guild)
    {
        if (Hunt.Unsettled(player) is not { Is_Over: false } hunt) return;
        var hunter = hunt.Find(player)!;
        hunter.Stop();
        hunter.Is_Out = true;
        hunt.Store(player);
        Hunt.Forget(player);
        // Dropping out goes round Present, which otherwise gives the price back, so it is returned
        // here.
        Refund(player, hunter);
        player.Push(ProcDefination.Bounty_Boss_Quit_Fight, new MsgEmpty());
    }

    static Hunt Join(Player player, BountyBossRow boss)
    {
        var guild = Guild.Of(player) ?? throw new ResultCodeException(ResultCode.BountyPlayerNoGuild);
        // The checks that follow come before Hunt.Begin, so a refused player leaves no new hunt
        // behind.
        var last = Hunt.For(player, boss.id);
        Refuse(LockOf(player, boss) != BountyUnlockType.BOUNTY_UNLOCK, ResultCode.BountyBossInfoNotUnlock);
        Refuse(Clock.Now <= Hours.Start, ResultCode.BountyOutFightTime);
        Refuse(last is { Boss_Sleeps: true }, ResultCode.BountyBossDead);
        Refuse(ChallengesOf(player) == 0, ResultCode.BountyNoChallengeNum);

        var hunt = last is { Is_Over: false } ? last : Hunt.Begin(player, boss.id);
        // With 19 hunters there is room for one more; with 20 he is refused.
        Refuse(hunt.Hunters.Count >= MOST_HUNTERS, ResultCode.BountyFightNumMax);
        // This rate is taken from his hero and is also used for the party that Gather brings.
        var rate = BountyBossAttrRow.Get(boss.id).RateOf(Hunter.HeroOf(player));
        hunt.Add(Hunter.Of(player, guild, rate, Clock.Now));
        // Only a hunt begun just now gets a party; whoever joins a running one comes alone.
        // Neither is stored here, as Enter does that.
        if (hunt != last) hunt.Hunters.AddRange(HuntingParty.Gather(player, guild, rate));
        return hunt;
    }

    /// <summary>His hunt, or once the result of one that is over.</summary>
    static (Hunt? Hunt, MsgBountyFightFinishData? Result) Present(Player player)
    {
        var hunt = Hunt.Unsettled(player);
        // True both for no hunt and for one that still runs.
        if (hunt is not { Is_Over: true }) return (hunt, null);
        var hunter = hunt.Find(player)!;
        var result = hunt.Result(hunter);
        // Marked before anything is given, so that a second call finds nothing to pay.
        Hunt.MarkSettled(player);
        if (hunter.Has_Hunted) player.Did(Deed.HuntBoss, of: hunt.Boss);
        // Without a prize no challenge is counted, and a paid doubling goes back.
        if (!hunt.Pays(hunter))
        {
            Refund(player, hunter);
            return (null, result);
        }
        // A hunt begun yesterday and collected today takes none of today's challenges.
        if (hunt.Began_Today) Today(player).Won++;
        player.Give(BountyRewardRow.For(hunt.Boss, result.rank).reward, ReasonId.Bounty);
        player.Did(Deed.BeatBoss, of: hunt.Boss);
        return (null, result);
    }

    static void Refund(Player player, Hunter hunter)
    {
        if (hunter.Is_Doubled) player.Give([_extra_damage_price], ReasonId.BOUNTY_RETURN_EXTRA_DAMAGE_DIAMOND);
    }

    static (Hunt, Hunter) Watched(Player player) =>
        Hunt.Watched(player) is { } hunt ? (hunt, hunt.Find(player)!) : throw new ResultCodeException(ResultCode.BountyPlayerNotInFight);

    static void Refuse(bool must, ResultCode code)
    {
        if (must) throw new ResultCodeException(code);
    }
}
