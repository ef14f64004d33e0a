using System;
using System.Collections.Generic;
using System.Text;

namespace Corvel;

/// <summary>
/// The one reader of the game's CSV files: the first line names the columns, a cell is trimmed of spaces, tabs outside quotes
/// vanish, and a double quote can never be in a cell.
/// </summary>
public static class CsvText
{
    const string LINE_ENDS = "\r \t";

    /// <param name="name">Stands in the error when a cell is no number.</param>
    public static DataTable Read(string text, string name = "")
    {
        var table = new DataTable(text.AsSpan().Count('\n')) { Name = name };
        var columns = 0;
        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan(range);
            if (line.IsEmpty) continue;
            var cells = SplitLine(line.Trim(LINE_ENDS), columns);
            if (columns > 0)
            {
                table.insertRow(new DataRow(cells));
                continue;
            }
            table.setFileds(cells);
            columns = Math.Max(cells.Count, 1);
        }
        return table;
    }

    public static List<string> SplitLine(ReadOnlySpan<char> line, int expected = 0)
    {
        var cells = new List<string>(expected);
        if (line.IsEmpty) return cells;
        if (line.ContainsAny('"', '\t')) return SplitQuoted(line, cells);
        var start = 0;
        for (var i = 0; i <= line.Length; i++)
        {
            if (i < line.Length && line[i] != ',') continue;
            cells.Add(line[start..i].Trim(' ').ToString());
            start = i + 1;
        }
        return cells;
    }

    static List<string> SplitQuoted(ReadOnlySpan<char> line, List<string> cells)
    {
        var cell = new StringBuilder();
        var quoted = false;
        foreach (var letter in line)
        {
            if (letter == '"') quoted = !quoted;
            else if (quoted) cell.Append(letter);
            else if (letter == ',') EndCell();
            else if (letter != '\t') cell.Append(letter);
        }
        EndCell();
        return cells;

        void EndCell()
        {
            cells.Add(cell.ToString().Trim(' '));
            cell.Clear();
        }
    }
}
