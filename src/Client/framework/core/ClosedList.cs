using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Corvel;

/// <summary>Fixed lists name classes in their order, and the classes are looked up here.</summary>
public static class ClosedList
{
    static readonly Assembly client = typeof(ClosedList).Assembly;

    public static Type? Find(string full_name) => client.GetType(full_name);

    public static IEnumerable<Type> Classes(IEnumerable<string> full_names) => full_names.Select(x => client.GetType(x, true)!);
}
