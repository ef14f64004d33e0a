using System.Collections.Generic;

namespace Corvel;

/// <summary>A row that is its columns: properties with <see cref="ColAttribute"/>.</summary>
public abstract class ConfigRow<K, TRow, TTable> : IGameConfig
    where K : notnull where TRow : ConfigRow<K, TRow, TTable>, new() where TTable : ConfigTable<K, TRow, TTable>, new()
{
    ulong _translated; // one bit a column

    public static TTable Manager => ConfigTable<K, TRow, TTable>.Instance;
    public static OrderedDictionary<K, TRow> ConfigMap => Manager.ConfigMap;
    public static TRow? Get(K key) => Manager.GetConfig(key);

    public virtual void FromRow(DataRow row) => Columns<TRow>.Fill((TRow)this, row);

    /// <summary>A column of text keys: translated on the first read.</summary>
    protected string Localised(ref string text, int column)
    {
        if ((_translated >> column & 1) == 0)
        {
            if (text != "") text = Lang.Get(text);
            _translated |= 1UL << column;
        }
        return text;
    }
}
