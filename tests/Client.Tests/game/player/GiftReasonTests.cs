/*
 * Collects the names written as ReasonId.X in the server's sources and requires each to be a key
 * of ThingGiveHandler.Presentations, so a new reason fails here until it has a presentation.
 */
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Vantrel;
using Xunit;

namespace Client.Tests;

/// <summary>A reward shows once: whoever invents a reason says where.</summary>
public partial class GiftReasonTests
{
    /// <summary>
    /// Climbs four folders from this source file's compile-time path, so moving the file breaks it.
    /// </summary>
    static string Server([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../../src/Server");

    [GeneratedRegex(@"ReasonId\.(\w+)")]
    private static partial Regex Reason();

    [Fact]
    public void Each_reason_of_the_server_has_its_place()
    {
        var chosen = ThingGiveHandler.Presentations.Keys.Select(x => $"{x}").ToHashSet();
        var given = Directory.EnumerateFiles(Server(), "*.cs", SearchOption.AllDirectories).SelectMany(x => Reason().Matches(File.ReadAllText(x)).Select(y => y.Groups[1].Value)).ToHashSet();
        // Without a match the next check would pass on nothing.
        Assert.NotEmpty(given);
        Assert.Equal([], given.Except(chosen));
    }
}
