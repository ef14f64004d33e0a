using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>
/// A row of the table that its <see cref="TableAttribute"/> names. It declares the columns that the server needs, each with its
/// place and under its name. The key is the first cell.
/// </summary>
public abstract class Row<TSelf> where TSelf : Row<TSelf>, new()
{
    static readonly Lazy<(List<TSelf> Rows, Dictionary<string, TSelf> Keyed)> _table = new(Load);

    /// <summary>In the order of the file.</summary>
    public static IReadOnlyList<TSelf> All => _table.Value.Rows;

    /// <summary>The one row of a table of settings.</summary>
    public static TSelf Only => All.Single();

    public static TSelf? Find(string key) => _table.Value.Keyed.GetValueOrDefault(key);

    public static TSelf? Find(int key) => Find(Thing.Text(key));

    /// <summary>An unknown key refuses the request: for ids that a client names.</summary>
    public static TSelf Get(int key) => Find(key) ?? throw new ResultCodeException(ResultCode.InvalidParam);

    static (List<TSelf>, Dictionary<string, TSelf>) Load()
    {
        var table = typeof(TSelf).GetCustomAttribute<TableAttribute>()!.Read();
        var (rows, keyed) = (new List<TSelf>(), new Dictionary<string, TSelf>(StringComparer.Ordinal));
        for (var i = 0; i < table.getRowCount(); i++)
        {
            var row = new TSelf();
            Columns<TSelf>.Fill(row, table.getDataRow(i));
            rows.Add(keyed[table.getDataRow(i).getString(0)] = row);
        }
        return (rows, keyed);
    }
}
