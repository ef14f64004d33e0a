/*
 * Reflects over a component class once and caches what the engine needs to run it: the hooks it
 * overrides, its wake order and its stored members. Component's constructor calls Of for its
 * run-time type, which builds the kinds of the base classes first. A kind takes over the hooks of
 * the one above and adds its own. Component tests these bits before it calls most hooks, and
 * CopyFrom walks Stored.
 */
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
    /// <summary>
    /// DeclaredOnly keeps a kind to its own level of the class chain; the rest comes through above.
    /// This also reaches private stored members of base classes, which reflection on the derived
    /// type would leave out.
    /// </summary>
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, ComponentKind> Known = [];

    readonly ComponentKind? above;
    StoredMember[]? stored;

    ComponentKind(Type type)
    {
        Type = type;
        // The chain ends here with no hooks. Component's own empty virtual methods would otherwise
        // count, and every class would seem to have them all.
        if (type == typeof(Component)) return;
        above = Of(type.BaseType!);
        // Attribute lookup follows inheritance, so a class without its own order takes that of its
        // base class.
        WakeOrder = type.GetCustomAttribute<WakeOrderAttribute>()?.Order ?? 0;
        Hooks = above.Hooks;
        foreach (var method in type.GetMethods(Members))
            if (method.IsVirtual) Hooks |= HookOf(method.Name);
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

    /// <summary>
    /// Matches by name alone: a hook renamed in Component must be renamed here, or its bit stays
    /// unset.
    /// </summary>
    static Hooks HookOf(string method) => method switch
    {
        "WhenWoken" => Hooks.Woken,
        "WhenEnabled" => Hooks.Enabled,
        "WhenStarted" => Hooks.Started,
        "EachFrame" => Hooks.EachFrame,
        "LateFrame" => Hooks.LateFrame,
        "WhenDisabled" => Hooks.Disabled,
        "WhenDestroyed" => Hooks.Destroyed,
        "Switched" => Hooks.Switched,
        "ActivityChanged" => Hooks.Activity,
        _ => Hooks.None,
    };

    StoredMember[] FindStored()
    {
        if (above is null) return [];
        var own = new List<StoredMember>();
        foreach (var member in Type.GetMembers(Members))
            if (member.IsDefined(typeof(StoredAttribute), false)) own.Add(new StoredMember(member));
        // Base members come first. Without own members the array of the class above is shared, so
        // it must not be written to.
        return own.Count == 0 ? above.Stored : [.. above.Stored, .. own];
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
