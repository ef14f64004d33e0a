/*
 * Times the generation and checking of fight reports and returns ratios instead of milliseconds,
 * so that the speed of the machine largely cancels out. Both measurements collect samples with
 * Time, seed by seed and with the compared works in turn, and reduce them with Median, which keeps
 * a few slow outliers from counting.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using ProtobufLibrary;
using Server;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

static class Fights
{
    [Measured("server: a boss fight generated and checked, against booking its result", Most = 1)]
    static Func<double> AgainstBooking() => () =>
    {
        const int RUNS = 2000;
        var town = Town.Open(grown: 7).Result;
        var hero = town.Enter().Result;
        var boss = StageMonsterRow.Get(910).ToTeam();
        var (fighting, booking, asking) = (new List<double>(), new List<double>(), new List<double>());
        for (var seed = 0; seed < RUNS; seed++)
        {
            fighting.Add(Time(() => ReportChecker.Check(Battle.Fight(ModuleType.FB, boss, [boss], seed).Report, FightTables.Shipped)));
            // a stage's prize through a whole request, less a request that books nothing
            booking.Add(Time(() => Give("1#3#10|1#1#60")));
            asking.Add(Time(() => Give("")));
        }
        town.DisposeAsync().AsTask().Wait();
        // The plain request's time is taken off first: with medians of 0.2, 0.9 and 0.5 ms the
        // result is 0.2 / 0.4 = 0.5.
        return Median(fighting) / (Median(booking) - Median(asking));

        void Give(string things) => hero.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", things), ("reason", ReasonId.ADVENTURE_REWARD)).Wait();
    };

    [Measured("server: an action of two full teams generated and checked, against one of two lone heroes", Most = 2)]
    static Func<double> FullTeams() => () =>
    {
        var hero = Teams.Hero(10_000);
        var (one, other) = (hero.WithPartners(15, [11, 13, 9, 12], _ => 4), hero.WithPartners(16, [10, 6, 14, 5], _ => 4));
        var runs = Enumerable.Range(0, 20_000).Select(seed => (Full: PerAction(one, other, seed), Lone: PerAction(hero, hero, seed))).ToList();
        return Median([.. runs.Select(x => x.Full)]) / Median([.. runs.Select(x => x.Lone)]);

        static double PerAction(Team attackers, Team defenders, int seed)
        {
            MsgFightReport? report = null;
            var time = Time(() => ReportChecker.Check(report = Battle.Fight(ModuleType.FB, attackers, [defenders], seed).Report, FightTables.Shipped));
            // Fights differ in length, so the time is spread over the actions of the one wave
            // passed in. The report is set by then, as Time runs the work before it returns.
            return time / report!.wave_list[0].round_list.Sum(x => x.action_list.Count);
        }
    };

    static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// Sorts the caller's list in place and takes the upper middle for an even count: index 1000 of
    /// 2000. An empty list throws.
    /// </summary>
    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
