/*
 * Reads each language table into rows by name, then compares the tables with each other and their
 * placeholders with the English ones. Run first has Read take in all tables, because a missing
 * name shows only against the full set. Fault judges the form of a single line, CheckPlaceholders
 * the text of a sound one. Findings go to the report instead of being thrown, so one run names
 * them all.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>
/// Holds the language tables against each other: each text stands in all of them, once, with the placeholders that the code fills.
/// Which ones these are, the third column of the English table says.
/// </summary>
sealed partial class LanguageCheck(Sources sources, Report report)
{
    const string Tables = "lang/cfg_lang_", English = Tables + "en.csv", Header = "name,value";
    const string NeedsQuotes = "a text with a comma needs quotes around it";

    sealed record Row(int Line, string Text, string[] Holds);

    public void Run()
    {
        var tables = sources.Below(Tables, ".csv").ToDictionary(x => x, Read);
        // Without an English table the placeholder check falls away; the search for missing names
        // goes on.
        var english = tables.GetValueOrDefault(English, []);
        foreach (var (table, rows) in tables)
            foreach (var (name, row) in rows)
            {
                // The fault stands at the row that exists. A name that two tables have and a third
                // lacks is reported twice, once in each of the two.
                foreach (var other in tables.Where(x => !x.Value.ContainsKey(name))) Say(table, row.Line, $"{name} is missing in {Path.GetFileName(other.Key)}");
                if (english.TryGetValue(name, out var origin)) CheckPlaceholders(table, name, row, origin.Holds);
            }
    }

    Dictionary<string, Row> Read(string table)
    {
        var rows = new Dictionary<string, Row>();
        string[] lines = sources.Text(table)!.Split('\n');
        if (!lines[0].StartsWith(Header, StringComparison.Ordinal)) Say(table, 1, $"the first line is not \"{Header}\"");
        for (int i = 1; i < lines.Length; i++)
        {
            // Carriage returns are reported for all tables alike.
            string line = lines[i].TrimEnd('\r');
            if (line.Length == 0) continue;
            if (Fault(line, table == English) is { } fault)
            {
                // Lines are counted from 1 in reports, i from 0.
                Say(table, i + 1, fault);
                // The text is there, if broken: nobody should look for it in the other tables.
                rows.TryAdd(line.Split(',')[0], new(i + 1, "", []));
                continue;
            }
            var cells = Cells(line);
            var row = new Row(i + 1, cells[1], cells.Length > 2 ? cells[2].Split(' ') : []);
            // The first row of a name stays; later ones are only reported.
            if (!rows.TryAdd(cells[0], row)) Say(table, row.Line, $"{cells[0]} stands in line {rows[cells[0]].Line} already");
        }
        return rows;
    }

    static string? Fault(string line, bool has_holds)
    {
        if (line.Contains('\t')) return "a tab can't be in a text";
        // This has to come before Cells, which just collects matches and would skip over a stray
        // quote without a word.
        if (!WholeLine().IsMatch(line)) return "quotes only stand around a whole text; inside it they are typographic, and a new line is \\n";
        var cells = Cells(line);
        if (cells.Length < 2) return "a name without a text";
        // "greet,Hello, you" splits into three cells. That is one too many for a translation, and
        // in the English table " you" is no list of placeholders. An empty third cell fails too,
        // so a row without placeholders ends after its text.
        if (cells.Length > (has_holds ? 3 : 2) || cells.Length > 2 && !Holds().IsMatch(cells[2])) return NeedsQuotes;
        if (cells.Any(x => x != x.Trim(' '))) return "spaces at the ends are cut off; a no-break space stays";
        return null;
    }

    void CheckPlaceholders(string table, string name, Row row, string[] holds)
    {
        // Broken rows were stored with an empty text and have been reported already.
        if (row.Text.Length == 0) return;
        // As a set, so neither the order nor the repetition of placeholders matters.
        var found = Placeholder().Matches(row.Text).Select(x => x.Value).ToHashSet();
        foreach (var lost in holds.Except(found)) Say(table, row.Line, $"{name} lacks {lost}, which the code fills in");
        foreach (var unknown in found.Except(holds)) Say(table, row.Line, $"{name} has {unknown}, which the code does not fill in");
        // Once whole placeholders are taken out, a brace that remains is a stray: "{coins} of
        // {max" leaves " of {max".
        if (Placeholder().Replace(row.Text, "").AsSpan().ContainsAny('{', '}')) Say(table, row.Line, $"{name} has a brace without its partner");
    }

    /// <summary>
    /// Expects a line that WholeLine accepts. Words reads its texts through this as well, so a
    /// change here also changes pictures.
    /// </summary>
    internal static string[] Cells(string line) => [.. Cell().Matches(line).Select(x => x.Groups[1].Value.Trim('"'))];

    void Say(string table, int line, string text) => report.Add(new(sources.Shown(table), line, text));

    [GeneratedRegex("""^("[^"]*"|[^",]*)(,("[^"]*"|[^",]*))*$""")]
    private static partial Regex WholeLine();

    [GeneratedRegex("""(?:^|,)("[^"]*"|[^",]*)""")]
    private static partial Regex Cell();

    [GeneratedRegex(@"^\{\w+\}( \{\w+\})*$")]
    private static partial Regex Holds();

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
