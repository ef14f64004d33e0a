using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Client.Tests.data.tables;

/// <summary>The tables and texts of the game, or tables that a test writes itself.</summary>
static class Shipped
{
    const string CONFIG = "Assets/Res/BundleRes/Config/";

    /// <summary>Names of all tables that the client reads, as their classes write them.</summary>
    public static readonly string[] Tables =
        [.. Files("config").Select(x => x.Name).Where(x => !x.StartsWith("server/") && !x.StartsWith("DirtyWord/")).Order(StringComparer.Ordinal)];

    public static (string Path, string Text)[] All() => [.. Contents(), .. Files("lang").Select(x => (CONFIG + "lang/" + x.Name + ".csv", File.ReadAllText(x.File)))];

    /// <summary>Without the texts.</summary>
    public static IEnumerable<(string Path, string Text)> Contents() => Files("config").Select(x => (CONFIG + x.Name + ".csv", File.ReadAllText(x.File)));

    /// <summary>A table in the game's own words: the first line holds the column names.</summary>
    public static (string Path, string Text) Table(string name, params string[] rows) => (CONFIG + name + ".csv", "columns\n" + string.Join('\n', rows));

    public static string[] Header(string name) => File.ReadLines(Path.Combine(Folder("config"), name + ".csv")).First().Split(',');

    static IEnumerable<(string Name, string File)> Files(string folder) =>
        Directory.GetFiles(Folder(folder), "*.csv", SearchOption.AllDirectories)
            .Select(x => (Path.ChangeExtension(Path.GetRelativePath(Folder(folder), x), null).Replace('\\', '/'), x));

    static string Folder(string name)
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Sprigchest.slnx"))) root = root.Parent ?? throw new DirectoryNotFoundException("The repository is missing");
        return Path.Combine(root.FullName, "assets", name);
    }
}
