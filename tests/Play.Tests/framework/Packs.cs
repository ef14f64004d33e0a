/*
 * Opens every pack of the build and loads each name in it except those ending in .config.json.
 * Names that load as null and texts that reach the log go into two lists, and both must stay
 * empty. Other tests use Folder to find the same packs.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

/// <summary>Everything that the build packs can be loaded, without one line in the log.</summary>
public class Packs
{
    /// <summary>The packs of this build, found upwards from the program.</summary>
    public static string Folder()
    {
        // The nearest folder upwards that holds artifacts/packs wins; the walk ends when the root
        // has no parent.
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "artifacts/packs"))) return Path.Combine(at.FullName, "artifacts/packs");
        throw new DirectoryNotFoundException("artifacts/packs");
    }

    [Fact]
    public void Load_whole()
    {
        using var app = new HeadlessApp(game: [typeof(Corvel.UIBinder).Assembly]);
        var faults = new List<string>();
        Log.Written = (text, _, _) => faults.Add(text);
        var packs = Directory.GetFiles(Folder(), "*.ab").Order().Select(x => AssetPack.Open(x)!).ToList();
        var empty = new List<string>();
        foreach (var pack in packs)
            foreach (var name in pack.Names.Where(x => !x.EndsWith(".config.json", StringComparison.Ordinal)))
                if (pack.Load(name) is null) empty.Add(name);
        // One frame more, so that what is logged in it counts too.
        app.Step();
        Assert.Empty(empty.Take(20));
        Assert.Empty(faults.Distinct().Take(20));
    }
}
