using System.Collections.Generic;

namespace Corvel;

/// <summary>A CSV file: column names and rows, both in file order.</summary>
public sealed class DataTable(int expected_rows = 0)
{
    readonly List<DataRow> _data_rows = new(expected_rows);
    List<string> _fileds = [];

    /// <summary>Names the table in errors.</summary>
    public string Name { get; init; } = "";

    public IReadOnlyList<string> Fields => _fileds;

    public int getRowCount() => _data_rows.Count;

    public DataRow getDataRow(int index) => _data_rows[index];

    public void insertRow(DataRow row)
    {
        row.setFields(_fileds);
        row._table = this;
        _data_rows.Add(row);
    }

    public void setFileds(List<string> fileds) => _fileds = fileds;

    internal string Place(DataRow row) => $"table \"{Name}\", row {_data_rows.IndexOf(row) + 1}";
}
