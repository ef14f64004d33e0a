using System;
using System.Collections.Generic;
using System.Diagnostics;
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
        return Median(fighting) / (Median(booking) - Median(asking));

        void Give(string things) => hero.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", things), ("reason", ReasonId.ADVENTURE_REWARD)).Wait();
    };

    static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
