/*
 * Fills typed row objects from table rows by column number, as the attributes on the row type's
 * properties say. The first use of a row type finds its properties by reflection and turns their
 * setters into delegates; Fill then only runs these, numbers first, then texts, then all other
 * types. A property type without a reader fails at that first use, before a row is filled.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using ServerCommon;

namespace Corvel;

/// <summary>The cell, or the run of neighbouring cells, that fills a property.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ColAttribute(int index, int count = 1) : Attribute
{
    public int Index => index;
    public int Count => count;
}

/// <summary>How a row type is filled: one setter a column, made once.</summary>
public static class Columns<TRow>
{
    /// <summary>
    /// Stands above the three lists below because static fields are set in written order and each
    /// of the three reads it.
    /// </summary>
    static readonly (PropertyInfo Property, int Index, int Count)[] All =
        [.. from p in typeof(TRow).GetProperties()
            let c = p.GetCustomAttribute<ColAttribute>()
            where c != null
            orderby c.Index
            select (p, c.Index, c.Count)];

    // nearly all columns are numbers or texts, so these take no second step
    static readonly (int Index, Action<TRow, int> Set)[] Numbers = [.. Of<int>()];
    static readonly (int Index, Action<TRow, string> Set)[] Texts = [.. Of<string>()];
    static readonly Action<TRow, DataRow>[] Others =
        [.. from c in All where c.Property.PropertyType != typeof(int) && c.Property.PropertyType != typeof(string) select Setter(c.Property, c.Index, c.Count)];

    /// <summary>
    /// A cell that can't be read throws and leaves the row half filled.
    /// </summary>
    public static void Fill(TRow row, DataRow data)
    {
        foreach (var (index, set) in Numbers) set(row, data.getInt32(index));
        foreach (var (index, set) in Texts) set(row, data.getString(index));
        foreach (var set in Others) set(row, data);
    }

    /// <summary>
    /// Switches on the type code, which for an enumeration is that of its underlying number. An
    /// int[] with a count of 3 at index 5 takes the cells 5, 6 and 7; with a count of 1 it splits
    /// the one cell, so "4|9" gives 4 and 9.
    /// </summary>
    static Action<TRow, DataRow> Setter(PropertyInfo p, int i, int count) => Type.GetTypeCode(p.PropertyType) switch
    {
        TypeCode.Int32 => Bind(p, d => d.getInt32(i)), // enumerations, by their numbers
        TypeCode.Int64 => Bind(p, d => d.getInt64(i)),
        TypeCode.Single => Bind(p, d => d.getFloat32(i)),
        TypeCode.Boolean => Bind(p, d => d.getBool(i)),
        _ when p.PropertyType == typeof(int[]) && count > 1 => Bind(p, d => Run(d, i, count)),
        _ when p.PropertyType == typeof(int[]) => Bind(p, d => d.getInt32Array(i, "|")),
        _ when p.PropertyType == typeof(Dictionary<GameProperty, int>) => Bind(p, d => Attributes(d, i, count)),
        _ when p.PropertyType == typeof(float[]) => Bind(p, d => d.getFloat32Array(i, "|")),
        _ when p.PropertyType == typeof(string[]) => Bind(p, d => d.getStringArray(i, "|")),
        _ => throw new InvalidOperationException($"{typeof(TRow).Name}.{p.Name}: no reader for {p.PropertyType.Name}"),
    };

    /// <summary>
    /// Only the index is taken over: a count has no effect on a single number or text.
    /// </summary>
    static IEnumerable<(int, Action<TRow, V>)> Of<V>() =>
        from c in All where c.Property.PropertyType == typeof(V) select (c.Index, c.Property.SetMethod!.CreateDelegate<Action<TRow, V>>());

    static int[] Run(DataRow data, int from, int count)
    {
        var run = new int[count];
        for (var i = 0; i < count; i++) run[i] = data.getInt32(from + i);
        return run;
    }

    /// <summary>Cells whose columns are called like attributes: "hp", "hp_percent".</summary>
    static Dictionary<GameProperty, int> Attributes(DataRow data, int from, int count) => Enumerable.Range(from, count)
        .ToDictionary(i => Enum.Parse<GameProperty>(data.ColumnName(i).Replace("_percent", "").Replace("double_hit", "continues_hit"), ignoreCase: true), data.getInt32);

    static Action<TRow, DataRow> Bind<V>(PropertyInfo p, Func<DataRow, V> read)
    {
        // Made once, outside the returned lambda, so no row pays for reflection. The delegate's
        // first argument is the row that the setter runs on.
        var set = p.SetMethod!.CreateDelegate<Action<TRow, V>>();
        return (row, data) => set(row, read(data));
    }
}
