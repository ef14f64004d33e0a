/*
 * Measures the typed configuration tables: building them all against merely splitting their text
 * into cells, and finding one row against a plain dictionary lookup. All collects the table types
 * by reflection and compiles a constructor call for each, so that reflection is not part of the
 * timing. Row copies the rows into a dictionary beforehand for the same reason.
 */
using System;
using System.Linq;
using System.Linq.Expressions;
using System.Reflection;
using Client.Tests.data.tables;
using Corvel;

namespace Bench;

/// <summary>What design data costs: once at its first use, then at every look.</summary>
static class Tables
{
    [Measured("tables: all into typed rows, beside splitting them into cells", Ratio = 2)]
    static (Action, Action) All()
    {
        _ = Core.App;
        var load = (from type in typeof(IGameConfig).Assembly.GetTypes()
                    where !type.IsAbstract && PathField(type) is not null
                    let make = Expression.Lambda<Func<object>>(Expression.New(type)).Compile()
                    where Shipped.Tables.Contains(PathField(type)!.GetValue(make()))
                    select make).ToList();
        return (() => load.ForEach(x => x()), () =>
        {
            foreach (var name in Shipped.Tables) CSVService.getInstance().FetchRows(name);
        }
        );
    }

    [Measured("tables: a row by its key, beside a dictionary", Ratio = 1.5, Bytes = 0)]
    static (Action, Action) Row()
    {
        _ = Core.App;
        var rows = GemConfig.ConfigMap.ToDictionary();
        return (() => GemConfig.Get(305), () => rows.TryGetValue(305, out _));
    }

    /// <summary>
    /// GetField does not return private fields of a base class, so the search climbs the chain
    /// itself and gives null at its end.
    /// </summary>
    static FieldInfo? PathField(Type? type) =>
        type is null ? null : type.GetField("_cfg_path", BindingFlags.Instance | BindingFlags.NonPublic) ?? PathField(type.BaseType);
}
