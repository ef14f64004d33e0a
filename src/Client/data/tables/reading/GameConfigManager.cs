using System;
using System.Collections.Generic;

namespace Corvel;

/// <summary>
/// A table with one row a key, in the order of its file. It loads when it is made; its hooks see the rows read so far. What they
/// fill must stand in field initialisers: a constructor's body would run after the load and wipe it.
/// </summary>
public abstract class GameConfigManager<KType, VType> where KType : notnull where VType : class, IGameConfig, new()
{
    static readonly Func<DataRow, KType> KeyOf = Type.GetTypeCode(Nullable.GetUnderlyingType(typeof(KType)) ?? typeof(KType)) switch
    {
        TypeCode.Int32 => row => (KType)(object)row.getInt32(0),
        TypeCode.Int64 => row => (KType)(object)row.getInt64(0),
        TypeCode.String => row => (KType)(object)row.getString(0),
        _ => throw new InvalidOperationException($"{typeof(KType).Name} is no key of a table"),
    };

    readonly string _cfg_path;
    OrderedDictionary<KType, VType>? _config_map;

    protected GameConfigManager(string cfg_path)
    {
        _cfg_path = cfg_path;
        Load(false);
    }

    public OrderedDictionary<KType, VType> ConfigMap => _config_map!;

    public VType? GetConfig(KType key) => _config_map!.TryGetValue(key, out var row) ? row : null;

    /// <summary>A wrong cell or a repeated key ends the load with an error that names the place.</summary>
    public void Load(bool reload)
    {
        if (_config_map is not null && !reload) return;
        lock (Tables.Gate)
        {
            if (_config_map is not null && !reload) return;
            _config_map = [];
            WhileLoading(true);
            try
            {
                Read(CSVService.getInstance().FetchRows(_cfg_path), _config_map);
            }
            finally
            {
                WhileLoading(false);
            }
        }
    }

    void Read(DataTable table, OrderedDictionary<KType, VType> map)
    {
        map.EnsureCapacity(table.getRowCount());
        for (var i = 0; i < table.getRowCount(); i++)
        {
            var cells = table.getDataRow(i);
            var row = new VType();
            row.FromRow(cells);
            var key = KeyOf(cells);
            OnConfigPreLoad(ref key, row);
            if (!map.TryAdd(key, row)) throw new ArgumentException($"The key \"{key}\" stands twice in table \"{_cfg_path}\", again in row {i + 1}.");
            OnConfigLoaded(key, row);
        }
        OnConfigAllLoaded();
    }

    /// <summary>Before a row is entered; may give it another key.</summary>
    protected virtual void OnConfigPreLoad(ref KType key, VType row) { }

    protected virtual void OnConfigLoaded(KType key, VType row) { }

    protected virtual void OnConfigAllLoaded() { }

    private protected virtual void WhileLoading(bool on) { }
}
