using System.Collections.Generic;

namespace Corvel;

/// <summary>Raw tables by name, with their rows by number.</summary>
public sealed class ConfigManager
{
    static ConfigManager? _instance;

    readonly Dictionary<string, DataTable> _data_table_map = [];
    readonly Dictionary<string, Dictionary<int, int>> _key_row_maps = [];

    static ConfigManager() => FreshStart.Join(() => _instance = null);

    public static ConfigManager getInstance() => _instance ??= new ConfigManager();

    public DataTable getConfigTable(string config_name, bool reload = false)
    {
        if (!reload && _data_table_map.TryGetValue(config_name, out var known)) return known;
        _key_row_maps.Remove(config_name);
        return _data_table_map[config_name] = CSVService.getInstance().FetchRows(config_name, "config");
    }

    /// <summary>The first row of each number in the first cell.</summary>
    public Dictionary<int, int> getKeyRowMap(DataTable table, string config_name)
    {
        if (_key_row_maps.TryGetValue(config_name, out var known)) return known;
        var rows = new Dictionary<int, int>();
        for (var i = 0; i < table.getRowCount(); i++) rows.TryAdd(table.getDataRow(i).getInt32(0), i);
        return _key_row_maps[config_name] = rows;
    }

    /// <summary>-1 for an unknown key.</summary>
    public int findLineByKey(DataTable table, string config_name, int key) => getKeyRowMap(table, config_name).GetValueOrDefault(key, -1);

    public DataRow? getDataRow(string config_name, int key)
    {
        var table = getConfigTable(config_name);
        var line = findLineByKey(table, config_name, key);
        return line < 0 ? null : table.getDataRow(line);
    }

    /// <summary>Empty for an unknown key.</summary>
    public string getValue(string config_name, string field, int key) => getDataRow(config_name, key)?.getString(field) ?? "";
}
