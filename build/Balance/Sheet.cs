/*
 * Collects a CSV table in memory, header first; a row whose commas differ in number from the
 * header's is refused, so no cell may add one.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Balance;

/// <summary>A table on its way into a CSV file.</summary>
sealed class Sheet(string name, string columns)
{
    readonly List<string> _lines = [columns];

    public void Add(params object[] cells)
    {
        // Invariant formatting keeps 2.5 from becoming 2,5.
        var line = string.Join(',', cells.Select(x => FormattableString.Invariant($"{x}")));
        if (line.Count(x => x == ',') != columns.Count(x => x == ',')) throw new InvalidOperationException($"{name}: {line} does not fit {columns}");
        _lines.Add(line);
    }

    public void Write(string folder) => File.WriteAllText(Path.Combine(folder, name + ".csv"), string.Join('\n', _lines) + "\n");
}
