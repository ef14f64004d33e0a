/*
 * Loads the game's CSV tables by name on first request and holds them for the life of the process,
 * so an edit on disk shows only after a restart. Read hands out the whole table, while Find goes
 * through an index on the first column.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using Corvel;

namespace Server;

/// <summary>The game's CSV files, which the build lays beside the program.</summary>
public static class Table
{
    static readonly ConcurrentDictionary<string, (DataTable Table, Dictionary<string, DataRow> Rows)> _tables = new(StringComparer.Ordinal);

    public static DataTable Read(string name) => _tables.GetOrAdd(name, Load).Table;

    /// <summary>The row whose first cell is the key.</summary>
    public static DataRow? Find(string name, string key) => _tables.GetOrAdd(name, Load).Rows.GetValueOrDefault(key);

    public static DataRow? Find(string name, int key) => Find(name, Thing.Text(key));

    static (DataTable, Dictionary<string, DataRow>) Load(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "config", name + ".csv");
        // A missing file becomes an empty table that is cached too: it is logged, and later
        // lookups find nothing.
        var table = File.Exists(file) ? CsvText.Read(File.ReadAllText(file), name) : new DataTable { Name = name };
        if (table.getRowCount() == 0) Running.Now.Server.Log($"The table \"{name}\" is missing or empty.");
        var rows = new Dictionary<string, DataRow>(StringComparer.Ordinal);
        // Where two rows share a key, the later one wins.
        for (var i = 0; i < table.getRowCount(); i++) rows[table.getDataRow(i).getString(0)] = table.getDataRow(i);
        return (table, rows);
    }
}
