/*
 * Checks by reflection that cloning a GameObject carries over the values a component's public
 * properties can be given. Kinds lists the exported concrete component types, and the theory runs
 * once for each. It puts one on an object, lets IsStored and Change pick and alter properties,
 * clones the object and compares both sides with Same. A component added to the engine is thus
 * tested without touching this code, as long as Other knows a second value for its property types.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

/// <summary>Whoever gives an engine component a new value must also copy it.</summary>
public sealed class CopyingTests : IDisposable
{
    readonly HeadlessApp app = new();

    public void Dispose() => app.Dispose();

    public static IEnumerable<TheoryDataRow<Type>> Kinds => typeof(Component).Assembly.GetExportedTypes()
        .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract).Select(type => new TheoryDataRow<Type>(type));

    [Theory, MemberData(nameof(Kinds))]
    public void Every_settable_value_reaches_the_copy(Type type)
    {
        // A Transform comes with its object and can't be added, so it is taken from there; only
        // the plain Transform needs an object without ui.
        var original = new GameObject("original", ui: type != typeof(Transform)) { Active = false };
        var component = type.IsAssignableTo(typeof(Transform)) ? original.Transform : original.Add(type);
        // The filter itself writes the new values, so ToList must run it once, before Clone. Left
        // lazy, it would run only after the clone was made.
        var changed = type.GetProperties().Where(property => IsStored(property) && Change(property, component)).ToList();
        var copy = original.Clone().Get(type)!;
        Assert.Empty(changed.Where(property => !Same(property.GetValue(component), property.GetValue(copy))).Select(property => property.Name));
    }

    /// <summary>Baked light is left behind on purpose: a component of the template gives it back.</summary>
    static bool IsStored(PropertyInfo property) =>
        property is { CanRead: true, SetMethod.IsPublic: true } && !property.SetMethod.IsStatic && !property.PropertyType.IsAssignableTo(typeof(Delegate))
        && property.Name is not ("Index" or "Position" or "Angles" or "Rotation" or "LightmapIndex" or "LightmapScaleOffset");

    /// <summary>
    /// False when no other value is known or the setter left the old one in place; such a property
    /// is then not compared.
    /// </summary>
    static bool Change(PropertyInfo property, Component target)
    {
        var old = property.GetValue(target);
        if (Other(property.PropertyType, old) is not { } value) return false;
        property.SetValue(target, value);
        return !Same(old, property.GetValue(target));
    }

    /// <summary>
    /// Null old values match none of the value patterns and are decided by the declared type.
    /// Floats stay between 0 and 1: 0.25 becomes 0.5, anything else 0.25. An asset is made without
    /// running its constructor, as only its identity is compared.
    /// </summary>
    static object? Other(Type type, object? old) => old switch
    {
        bool flag => !flag,
        int number => number + 1,
        uint bits => bits ^ 6,
        float number => number == 0.25f ? 0.5f : 0.25f,
        double number => number + 1,
        string text => text + "7",
        Vector2 => new Vector2(0.25f, 0.75f),
        Vector3 => new Vector3(3, 4, 5),
        Vector4 => new Vector4(3, 4, 5, 6),
        Quaternion => Turn.FromAngles(new Vector3(10, 20, 30)),
        Color => new Color(0.1f, 0.2f, 0.3f, 0.4f),
        Enum => Enum.GetValues(type).Cast<object>().First(value => !value.Equals(old)),
        _ when type.IsAssignableTo(typeof(Asset)) && !type.IsAbstract => RuntimeHelpers.GetUninitializedObject(type),
        _ when type.IsAssignableTo(typeof(Component)) => typeof(Component).Assembly.GetExportedTypes()
            .Where(kind => kind.IsAssignableTo(type) && !kind.IsAbstract).Select(kind => new GameObject("other", ui: true).GetOrAdd(kind)).First(),
        _ => null,
    };

    /// <summary>
    /// A clone may hold its own list, which Equals would call different, so lists are compared
    /// element by element.
    /// </summary>
    static bool Same(object? a, object? b) => a is IList left && b is IList right ? left.Cast<object?>().SequenceEqual(right.Cast<object?>()) : Equals(a, b);
}

static class Adding
{
    public static Component GetOrAdd(this GameObject owner, Type type) => owner.Get(type) ?? owner.Add(type);
}
