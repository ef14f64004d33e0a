/*
 * Weighs bosses against heroes and measures hunts on the server and in the client. Crowd fills a
 * hunt in a town of the server, Hunters takes the fighters' data from a poll of it, and Show hands
 * that data to the client's fight dialog, which Run then steps at 60 frames a second. Replays.Open
 * comes before Show; Falls relies on Weigh to have called it.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>What a hunt costs, and "Bench hunts": how each boss fits the hero who has just reached him.</summary>
static class Hunts
{
    const int HEROES = 48, BEAR = 1;

    internal static async Task Weigh()
    {
        Replays.Open();
        foreach (var boss in BountyBossRow.All)
        {
            var hunts = await Huntsman.FirstHunts(boss, HEROES);
            // Sorted, so that places 12, 24 and 36 of the 48 mark the lower quartile, the middle
            // and the upper quartile.
            var rates = hunts.Select(x => x.Rate).Order().ToList();
            // DefaultIfEmpty prints 0 seconds for a boss whom nobody beats, where Average alone
            // would throw on an empty sequence.
            Console.WriteLine($"{boss.name,-16} rate {rates[HEROES / 4]:0.00} {rates[HEROES / 2]:0.00} {rates[HEROES * 3 / 4]:0.00}   wins {hunts.Average(x => x.Won ? 1 : 0):P0}"
                + $" in {hunts.Where(x => x.Won).Select(x => x.Seconds).DefaultIfEmpty().Average():0} s   first {hunts.Average(x => x.Rank == 1 ? 1 : 0):P0}   falls {Falls(boss):0.0}");
        }
    }

    [Measured("server: a poll of a hunt with 20 hunters, against the time of day", Ratio = 3)]
    static (Action, Action) Poll()
    {
        var me = Crowd(7, BEAR, 20);
        return (() => me.Do(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA).Wait(), () => me.Do(ServerApi.SERVER_API_GET_SERVER_TIME).Wait());
    }

    [Measured("hunt: a frame of five hunters, in frames of three against three", Most = 1.5)]
    static Func<double> Frame() => () =>
    {
        Replays.Open();
        var five = Hunters(7, BEAR, 5);
        // Each hunt is set against a replay timed right after it, and the middle of nine such
        // ratios is returned.
        return Enumerable.Range(0, 9).Select(_ => HuntFrame() / Replays.FightingFrameTime()).Order().ElementAt(4);

        double HuntFrame()
        {
            Show(five, BEAR);
            var clock = Stopwatch.StartNew();
            Run(1000);
            return clock.Elapsed.TotalSeconds / 1000;
        }
    };

    [Measured("hunt: bytes of a usual frame in which no blow begins or lands", Most = 0)]
    static Func<double> QuietFrame() => () =>
    {
        Replays.Open();
        Show(Hunters(7, BEAR, 5), BEAR);
        Run(1000);
        var (is_quiet, quiet) = (true, new List<long>(1000));
        // The listeners mark a frame as busy while Run is inside it; the last part of the loop's
        // header clears the mark for the next frame.
        foreach (var type in (FightEventType[])[FightEventType.ATTACK, FightEventType.CONTINUES_HIT, FightEventType.CAUSE_DAMAGE, FightEventType.ATTACK_END, FightEventType.ACTION_COMPLETE])
            FightManager.Instance.AddListener(type, _ => is_quiet = false);
        for (var i = 0; i < 1000; i++, is_quiet = true)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Run(1);
            if (is_quiet) quiet.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        // polls, the clock's label and the end of a walk come in fewer than a tenth of them
        return quiet.Order().ElementAt(quiet.Count * 9 / 10);
    };

    /// <summary>Of one among four such heroes, in a hunt of 50 seconds.</summary>
    static double Falls(BountyBossRow boss)
    {
        const int HUNTERS = 4, HUNTS = 10;
        // The heroes are just past the age that belongs to the boss's level. Spread over 4 hunters
        // and 10 hunts, 20 falls would give 0.5.
        var (hunters, falls) = (Hunters(Age.Of(boss.level).Days + 0.001, boss.id, HUNTERS), 0.0);
        for (var i = 0; i < HUNTS; i++)
        {
            Show(hunters, boss.id);
            FightManager.Instance.AddListener(FightEventType.BOUNTY_DEAD, _ => falls++);
            Run(50 * 60);
        }
        return falls / HUNTERS / HUNTS;
    }

    /// <summary>
    /// For five hunters the hunt is filled up to 14, and the first five in the poll are taken; a
    /// shorter list would throw.
    /// </summary>
    static List<MsgFightPlayerData> Hunters(double grown, int boss, int count) => Crowd(grown, boss, 10 + count - 1).Poll().Result.fight_player_list[..count];

    /// <summary>The last of those who have filled a hunt.</summary>
    static Guest Crowd(double grown, int boss, int hunters)
    {
        var town = Town.Open(grown).Result;
        for (var i = 0; ; i++)
        {
            var me = town.Enter($"hunter {i}").Result;
            // A newcomer without a guild is seated in the first one before he unlocks the boss and
            // joins the hunt.
            me.Act(x => Guild.Of(x) ?? Seat(x, Guild.All(x)[0])).Wait();
            me.Unlock(boss).Wait();
            me.Hunt(boss).Wait();
            if (me.Act(x => Hunt.Watched(x)!.Hunters.Count).Result < hunters) continue;
            town.Clock.Advance(16);
            return me;
        }

        static Guild Seat(Player player, Guild guild)
        {
            guild.Seat(player, GuildRole.MEMBER);
            return guild;
        }
    }

    static void Show(List<MsgFightPlayerData> hunters, int boss)
    {
        PopUpManager.Instance.RemoveAllPopUp();
        Run(10);
        // Queued before the dialog is added, so the fighters are there when it opens. The ten
        // frames above let the former dialog go.
        BountyManager.Instance.Fight_Data_Queue.Enqueue(new() { boss_hp_percent = 1, fight_player_list = hunters });
        PopUpManager.Instance.AddPopUp(BountyFightUIDialog.Instance, boss);
    }

    static void Run(int frames)
    {
        for (var i = 0; i < frames; i++) App.Step(1 / 60f);
    }
}
