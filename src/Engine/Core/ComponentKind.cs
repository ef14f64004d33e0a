using System;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// <summary>Which hooks a class really has: what it does not override is never called.</summary>
[Flags]
enum Hooks { None = 0, Woken = 1, Enabled = 2, Started = 4, EachFrame = 8, LateFrame = 16, Disabled = 32, Destroyed = 64, Switched = 128, Activity = 256 }

/// <summary>What the layer knows about one class of components, found out once.</summary>
sealed class ComponentKind
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<Type, ComponentKind> Known = [];

    StoredMember[]? stored;

    ComponentKind(Type type)
    {
        Type = type;
        WakeOrder = type.GetCustomAttribute<WakeOrderAttribute>()?.Order ?? 0;
        Hooks = If("WhenWoken", Hooks.Woken) | If("WhenEnabled", Hooks.Enabled) | If("WhenStarted", Hooks.Started)
            | If("EachFrame", Hooks.EachFrame) | If("LateFrame", Hooks.LateFrame) | If("WhenDisabled", Hooks.Disabled)
            | If("WhenDestroyed", Hooks.Destroyed) | If("Switched", Hooks.Switched, typeof(bool))
            | If("ActivityChanged", Hooks.Activity, typeof(bool));
    }

    internal Type Type { get; }
    internal int WakeOrder { get; }
    internal Hooks Hooks { get; }

    /// <summary>The [Stored] members of the class and all it derives from.</summary>
    internal StoredMember[] Stored => stored ??= FindStored();

    internal static ComponentKind Of(Type type)
    {
        if (!Known.TryGetValue(type, out var kind)) Known[type] = kind = new ComponentKind(type);
        return kind;
    }

    internal Component Create() => (Component)Activator.CreateInstance(Type, nonPublic: true)!;

    Hooks If(string method, Hooks hook, params Type[] parameters)
    {
        for (var type = Type; type != typeof(Component) && type is not null; type = type.BaseType)
            if (type.GetMethod(method, Members | BindingFlags.DeclaredOnly, parameters) is { IsVirtual: true }) return hook;
        return Hooks.None;
    }

    StoredMember[] FindStored()
    {
        var found = new List<StoredMember>();
        for (var type = Type; type != typeof(Component) && type is not null; type = type.BaseType)
            foreach (var member in type.GetMembers(Members | BindingFlags.DeclaredOnly))
                if (member.IsDefined(typeof(StoredAttribute), false)) found.Add(new StoredMember(member));
        return [.. found];
    }
}

/// <summary>One [Stored] field or property.</summary>
sealed class StoredMember(MemberInfo member)
{
    readonly FieldInfo? asField = member as FieldInfo;
    readonly PropertyInfo? asProperty = member as PropertyInfo;

    internal string Name => member.Name;
    internal Type Type => asField?.FieldType ?? asProperty!.PropertyType;
    internal bool CanSet => asField is not null || asProperty!.CanWrite;

    internal object? Get(Component from) => asField is not null ? asField.GetValue(from) : asProperty!.GetValue(from);

    internal void Set(Component to, object? value)
    {
        if (asField is not null) asField.SetValue(to, value);
        else asProperty!.SetValue(to, value);
    }
}
