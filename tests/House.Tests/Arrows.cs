/*
 * Reads the project files under src and compares their ProjectReference entries with a table of
 * permitted targets. The set of projects is checked first, then each reference, and forbidden ones
 * are gathered so that one failure shows them all.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Xml.Linq;
using Xunit;

namespace House.Tests;

/// <summary>References between projects point one way only, as docs/architecture.md draws them.</summary>
public class Arrows
{
    static readonly Dictionary<string, string[]> Allowed = new()
    {
        ["Engine"] = [],
        ["Engine.Desktop"] = ["Engine"],
        ["Protocol"] = [],
        ["Client"] = ["Engine", "Protocol", "Layouts"],
        ["Server"] = ["Protocol", "Layouts"],
        ["Game"] = ["Client", "Engine", "Engine.Desktop", "Protocol", "Server", "Layouts", "Packs"],
    };

    /// <summary>
    /// The compiler fills in this source's own path, so the root is found whatever the working
    /// directory is.
    /// </summary>
    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));

    [Fact]
    public void Point_one_way()
    {
        var wrong = new List<string>();
        var projects = Directory.GetFiles(Path.Combine(Root(), "src"), "*.csproj", SearchOption.AllDirectories);
        // A new project needs a row in the table; this also guarantees that the lookup by name
        // below finds its key.
        Assert.Equal(Allowed.Keys.Order(), projects.Select(x => Path.GetFileNameWithoutExtension(x)).Order());
        foreach (var project in projects)
        {
            var from = Path.GetFileNameWithoutExtension(project);
            foreach (var reference in XDocument.Load(project).Descendants("ProjectReference"))
            {
                // Backslashes are no separators outside Windows, where the whole path would
                // otherwise count as the name.
                var to = Path.GetFileNameWithoutExtension(((string?)reference.Attribute("Include") ?? "").Replace('\\', '/'));
                if (!Allowed[from].Contains(to, StringComparer.Ordinal)) wrong.Add($"{from} -> {to}");
            }
        }
        Assert.Empty(wrong);
    }
}
