/*
 * Searches the shipped language tables for task texts that end in a colon and a number, and fails
 * on the first kind of line that looks so.
 */
using System.IO;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Protocol.Tests;

public partial class TaskTextTests
{
    /// <summary>"Open 300 chests", not "Open chests: 300".</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void Tasks_are_sentences_with_their_number_inside(string language) =>
        Assert.DoesNotContain(File.ReadLines(Path.Combine(Here(), $"../../assets/lang/cfg_lang_{language}.csv")), x => Table().IsMatch(x));

    static string Here([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;

    /// <summary>
    /// Matches a task key, the comma and a text with ": {" before any further comma.
    /// </summary>
    [GeneratedRegex(@"^(MAIN_|GUILD_|TALE_|FISH_)?(TASK|Condition|GAIN_FISH|FISH_POOL_NEED|FISH_SPOT_NEEDS)_\w+,[^,]*: \{")]
    private static partial Regex Table();
}
