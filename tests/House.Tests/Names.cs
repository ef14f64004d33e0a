/*
 * Checks the table in docs/names.md against the folders on disk. Rows are cut into cells, and each
 * cell into its backquoted words, which are then looked up under the client and server roots.
 */
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace House.Tests;

/// <summary>docs/names.md tells what each feature is called on which side.</summary>
public partial class Names
{
    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();

    [Fact]
    public void Lead_to_folders_and_classes_that_exist()
    {
        string client = Path.Combine(Root(), "src/Client/game"), server = Path.Combine(Root(), "src/Server/Features");
        // A row starts with a bar, so cell 0 is empty. Cell 2 holds client folders, cell 3 class
        // name prefixes and cell 4 server folders.
        var rows = File.ReadLines(Path.Combine(Root(), "docs/names.md")).Where(x => x.StartsWith("| ") && x.Contains('`'))
            .Select(x => x.Split('|').Select(cell => Quoted().Matches(cell).Select(y => y.Groups[1].Value).ToArray()).ToArray()).ToList();

        Assert.Equal([], rows.SelectMany(x => x[2]).Where(x => !Directory.Exists(Path.Combine(client, x))));
        // A prefix is found if one of its own row's folders has a matching source at any depth.
        Assert.Equal([], rows.SelectMany(x => x[3].Where(prefix => !x[2].Any(folder =>
            Directory.Exists(Path.Combine(client, folder)) && Directory.EnumerateFiles(Path.Combine(client, folder), prefix + "*.cs", SearchOption.AllDirectories).Any()))));
        // Equality works both ways: a server folder without a row fails too.
        Assert.Equal(Directory.GetDirectories(server).Select(Path.GetFileName).Order(), rows.SelectMany(x => x[4]).Distinct().Order());
    }
}
