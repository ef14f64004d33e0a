using System;
using System.Collections.Generic;
using System.Reflection;

namespace Corvel;

/// <summary>
/// Fixed lists name classes in their order, and the classes are looked up here. A name without a class is passed over: it
/// belongs to a feature that is not written yet.
/// </summary>
public static class ClosedList
{
    static readonly Assembly client = typeof(ClosedList).Assembly;

    public static Type? Find(string full_name) => client.GetType(full_name);

    public static IEnumerable<Type> Classes(IEnumerable<string> full_names)
    {
        foreach (var name in full_names)
            if (Find(name) is { } type) yield return type;
    }
}
