/*
 * Measures costs that the server's features have in common: listening to deeds, townsfolk at a
 * sign-in, their renewal, and rankings. Most comparisons set up two guests, on a busy and on a
 * quiet server, and return the same work for both. Listen is a hook that belongs to these
 * benchmarks; it stays idle unless a player's Chores say otherwise.
 */
using System;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using Server;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>What all features of the server share.</summary>
static class World
{
    /// <summary>
    /// The flag is false at first, so the hook does nothing for players of the other benchmarks.
    /// </summary>
    sealed class Chores : TaskBook
    {
        public bool Listens { get; set; }
    }

    /// <summary>The tasks of a busy day: most wait for other deeds, six count along with every chest.</summary>
    static readonly Goal[] _goals =
        [.. Enum.GetValues<Deed>().Select((deed, id) => new Goal(id, deed, long.MaxValue)), new(100, Deed.OpenChest, long.MaxValue) { In_Total = true }];

    [AtDeed]
    static void Listen(Player player)
    {
        if (player.State<Chores>(Period.Ever) is { Listens: true } chores) chores.NewlyFinished(player, _goals);
    }

    [Measured("server: ten chests with tasks listening, against none", Ratio = 1.2)]
    static (Action, Action) Listening()
    {
        var (busy, idle) = (Rich(listens: true).Result, Rich(listens: false).Result);
        return (() => Balance.OpenAndSell(busy, 10).Wait(), () => Balance.OpenAndSell(idle, 10).Wait());

        static async Task<Guest> Rich(bool listens)
        {
            var me = await Balance.Rich();
            // Set for both guests, so that both have a Chores state and differ in the flag alone.
            await me.Act(x => x.State<Chores>(Period.Ever).Listens = listens);
            return me;
        }
    }

    [Measured("server: a newcomer's sign-in among townsfolk, against none", Ratio = 1.1)]
    static (Action, Action) FirstSignIn()
    {
        // One counter serves both towns and rises with each sign-in, so no name comes twice and
        // everybody who enters is new.
        var (lively, empty, newcomer) = (Town.Open().Result, Town.Open().Result, 0);
        // Asks for the townsfolk once before timing, so that the lively town has them when the
        // first newcomer arrives.
        lively.Enter().Result.Act(People.Around).Wait();
        return (() => lively.Enter($"{newcomer++}").Wait(), () => empty.Enter($"{newcomer++}").Wait());
    }

    [Measured("server: the townsfolk are renewed, ms")]
    static Func<double> Renewal() => () =>
    {
        var town = Town.Open().Result;
        var me = town.Enter().Result;
        return Enumerable.Range(0, 20).Min(_ =>
        {
            // An hour passes on the town's clock before the stopwatch starts, so that each of the
            // 20 rounds finds townsfolk due for renewal. The fastest round counts.
            town.Clock.Advance(GameConst.HOUR_SECONDS);
            var time = Stopwatch.StartNew();
            me.Act(People.Around).Wait();
            return time.Elapsed.TotalMilliseconds;
        });
    };

    [Measured("server: top 100 and own rank of 100,000, against 1,000", Ratio = 3)]
    static (Action, Action) Ranks()
    {
        var (many, few) = (Ranked(100_000).Result, Ranked(1000).Result);
        return (() => many.Act(Look).Wait(), () => few.Act(Look).Wait());

        static int Look(Player me)
        {
            var list = Ranking.Present(me, "bench", Period.Week);
            // Both results go into the sum, so that both lookups are really used. The place exists
            // because Ranked enters a score for this player.
            return list.Top(100).Count + list.PlaceOf(me)!.Rank;
        }
    }

    /// <summary>Somebody in the middle of so many.</summary>
    static async Task<Guest> Ranked(int count)
    {
        const int BEST = 1_000_000;
        var town = await Town.Open();
        var me = await town.Enter();
        // Writes the crowd straight into the database, as signing in 100,000 players would take
        // far longer. Without pooling, disposing of the connection really closes it before the
        // server goes on.
        using (var database = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False"))
        {
            database.Open();
            using var crowd = database.CreateCommand();
            // The recursive query counts from 1 to $count and makes an account for each number.
            // The creation time 0 marks them, so the second insert gives characters to the crowd
            // and not to the player who entered normally.
            crowd.CommandText = """
                WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < $count)
                INSERT INTO accounts (passport, token, created) SELECT randomblob(16), x'00', 0 FROM n;
                INSERT INTO characters (pid, entry, name, name_key, created) SELECT pid, 4, pid, pid, 0 FROM accounts WHERE created = 0;
                """;
            crowd.Parameters.AddWithValue("$count", count);
            crowd.ExecuteNonQuery();
        }
        await me.Act(player =>
        {
            var list = Ranking.Present(player, "bench", Period.Week);
            foreach (var other in People.Around(player)) list.Set(other, Dice.Roll(1, BEST));
            // Half of the best score puts him near the middle of evenly spread rolls from 1 to
            // 1,000,000. It is set after the loop, so it stands even if the loop has given him a
            // roll.
            list.Set(player, BEST / 2);
        });
        return me;
    }
}
