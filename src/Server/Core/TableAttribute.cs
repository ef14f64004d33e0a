using System;
using System.IO;
using System.Linq;
using System.Reflection;
using Corvel;

namespace Server;

/// <summary>
/// The file below <c>assets/config</c> that holds the rows of this class. One with the two columns "name" and "value" is a table of
/// settings: a single row that is written downwards.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name) : Attribute
{
    const string SETTINGS = "name,value";

    string FileName => Path.Combine(AppContext.BaseDirectory, "config", name + ".csv");

    internal DataTable Read()
    {
        var table = CsvText.Read(File.ReadAllText(FileName), name);
        return string.Join(',', table.Fields) == SETTINGS ? Turned(table) : table;
    }

    /// <summary>By the first line alone: rows are read when somebody asks for them.</summary>
    internal void Check(Type row)
    {
        if (!File.Exists(FileName)) throw new ServerStartException($"The table \"{name}\" is missing.");
        var head = File.ReadLines(FileName).FirstOrDefault()?.Trim();
        var names = head == SETTINGS ? Read().Fields : CsvText.SplitLine(head);
        foreach (var property in row.GetProperties())
            if (property.GetCustomAttribute<ColAttribute>() is { } column
                && (column.Index + column.Count > names.Count || (column.Count == 1 && names[column.Index] != property.Name)))
                throw new ServerStartException($"The table \"{name}\" has no column \"{property.Name}\" at place {column.Index}.");
    }

    DataTable Turned(DataTable table)
    {
        var lines = Enumerable.Range(0, table.getRowCount()).Select(table.getDataRow).ToList();
        var turned = new DataTable { Name = name };
        turned.setFileds(lines.ConvertAll(x => x.getString(0)));
        turned.insertRow(new(lines.ConvertAll(x => x.getString(1))));
        return turned;
    }
}
