/*
 * Tests the cache that several source trees share. Workshops with the same Shared folder pack in
 * turn, and Aged lists the cache entries between the steps, so a new, missing or rewritten entry
 * shows. The last test uses two Cache objects directly to check that they wait for each other.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using Xunit;

namespace Packer.Tests;

public sealed class SharedCacheTests : IDisposable
{
    readonly string _shared = Directory.CreateTempSubdirectory("packer-cache").FullName;

    public void Dispose() => Directory.Delete(_shared, true);

    [Fact]
    public void A_second_tree_makes_nothing_again_and_drops_only_what_no_tree_uses()
    {
        using var second = new Workshop { Shared = _shared };
        string[] both;
        using (var first = new Workshop { Shared = _shared })
        {
            first.Pack();
            var made = Aged();
            second.Pack();
            Assert.Equal(made, Aged());

            // The second tree now needs one new entry, while the old one stays because the first
            // tree still uses it.
            second.Put("art/sign/leaf.svg", Workshop.Leaf.Replace("7FC544", "102030"));
            second.Pack();
            both = Aged();
            Assert.Equal(made.Length + 1, both.Length);
            first.Pack();
            Assert.Equal(both, Aged());
        }
        // The first workshop and its folder are gone after the block, so the entry for the old
        // leaf has no user left and is dropped.
        second.Pack();
        Assert.Equal(both.Length - 1, Aged().Length);
    }

    [Fact]
    public void What_was_drawn_ahead_is_found_by_the_packing()
    {
        using var tree = new Workshop { Shared = _shared };
        tree.Prepare();
        string[] made = Aged();
        tree.Pack();
        Assert.Equal(3, made.Length);
        // An entry made again would carry the present time instead of yesterday's.
        Assert.All(made, x => Assert.True(File.GetLastWriteTimeUtc(x) < DateTime.UtcNow.AddHours(-1)));
    }

    [Fact]
    public async Task The_second_of_two_cold_packers_waits_and_finds_the_work_done()
    {
        using Cache first = new(_shared, "first"), second = new(_shared, "second");
        // Making an entry gives the first cache the turn, which it holds until it is disposed.
        first.GetInTurn("a", () => []);
        var waiting = Task.Run(() => second.GetInTurn("b", () => [new("by the second", [])]));
        // Gives the second cache time to reach its wait. Without waiting it would make "b" itself
        // and return its own entry.
        await Task.Delay(200, TestContext.Current.CancellationToken);
        first.GetInTurn("b", () => [new("by the first", [])]);
        first.Dispose();
        Assert.Equal("by the first", Assert.Single(await waiting).Name);
    }

    /// <summary>The entries, which from now on look as if they were made yesterday.</summary>
    string[] Aged()
    {
        string[] files = Directory.GetFiles(_shared);
        foreach (var file in files) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-1));
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }
}
