/*
 * Converts JSON into whatever type a member takes and writes it there by reflection. Read chooses
 * by the kind of JSON first and by the wanted type second; lists, tuples, dictionaries and nested
 * objects come back to Read for their parts, with the same holder. Set finds the member through
 * MemberOf, reads a value of its type and stores it, and FromObject uses Set again for nested
 * members. Unfit input throws, and TreeReader turns the common kinds into warnings for that one
 * value.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>Makes values of any member type from JSON. Texts name colours, enumeration values, assets, and objects of the same tree.</summary>
static class ValueReader
{
    const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Keeps null as well, so a name that cannot be set is searched for only once per type.
    /// </summary>
    static readonly Dictionary<(Type, string), MemberInfo?> Members = [];

    /// <param name="json">The value.</param>
    /// <param name="type">What the member takes.</param>
    /// <param name="holder">Where references to other objects start.</param>
    internal static object? Read(JsonElement json, Type type, GameObject? holder)
    {
        // Reflection takes a plain boxed value for a nullable member, so only the inner type
        // matters; null itself is answered below.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // ChangeType cannot make an enumeration value, so its number is read as int. A fraction
        // for a whole type is rounded, half to even: 2.5 gives 2.
        return json.ValueKind switch
        {
            JsonValueKind.Null => null,
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            JsonValueKind.Number => Convert.ChangeType(json.GetDouble(), type.IsEnum ? typeof(int) : type),
            JsonValueKind.String => FromText(json.GetString()!, type, holder),
            JsonValueKind.Array => FromArray(json, type, holder),
            _ => FromObject(json, type, holder),
        };
    }

    static object? FromText(string text, Type type, GameObject? holder)
    {
        if (type == typeof(string) || type == typeof(object)) return text;
        if (type == typeof(Color)) return Color.TryParse(text, out var color) ? color : throw new FormatException($"{text} is no colour");
        if (type.IsEnum) return Enum.Parse(type, text);
        // A sprite that Find does not give is replaced by Sprite.Missing, while other assets stay
        // null.
        if (type == typeof(Sprite)) return Assets.Find(text, type) ?? Sprite.Missing(text);
        if (typeof(Asset).IsAssignableFrom(type)) return Assets.Find(text, type);
        // An object of the tree wins over an asset of that name. Without a holder only the assets
        // are asked.
        if (typeof(EngineObject).IsAssignableFrom(type)) return (holder is null ? null : Referred(text, type, holder)) ?? Assets.Find(text, type);
        throw new FormatException($"\"{text}\" is no {type.Name}");
    }

    /// <summary>"a/b:Type", "../x:Type" or ":Type", counted from the holder. Without a type it is the object itself.</summary>
    static EngineObject? Referred(string text, Type type, GameObject holder)
    {
        var colon = text.LastIndexOf(':');
        var place = holder.Transform;
        // For ":Type" there is no step to take, so the place stays the holder. "../x:Type" goes to
        // the parent, then to its child x.
        foreach (var step in (colon < 0 ? text : text[..colon]).Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            place = step == ".." ? place.Parent : place.Find(step);
            // One step that leads nowhere ends the search, and FromText goes on with the assets.
            if (place is null) return null;
        }
        if (type == typeof(GameObject)) return place.GameObject;
        // Without a colon, or with an unknown class name after it, the member's own type says
        // which component is wanted: "a/b" for an AudioSource member finds the AudioSource of a/b.
        return place.GameObject.Get(colon < 0 ? type : TreeReader.ComponentType(text[(colon + 1)..]) ?? type);
    }

    static object FromArray(JsonElement json, Type type, GameObject? holder)
    {
        if (type == typeof(Vector2)) return new Vector2(json[0].GetSingle(), json[1].GetSingle());
        // Two numbers are enough: [1, 2] gives (1, 2, 0).
        if (type == typeof(Vector3)) return new Vector3(json[0].GetSingle(), json[1].GetSingle(), json.GetArrayLength() > 2 ? json[2].GetSingle() : 0);
        if (type == typeof(Vector4)) return new Vector4(json[0].GetSingle(), json[1].GetSingle(), json[2].GetSingle(), json[3].GetSingle());
        if (type.IsGenericType && type.FullName!.StartsWith("System.ValueTuple`", StringComparison.Ordinal))
            return Activator.CreateInstance(type, [.. type.GetGenericArguments().Select((part, i) => Read(json[i], part, holder))])!;
        // The item type is that of the array, or else the first type argument, as in List<T>. A
        // type with neither is refused.
        var item = type.IsArray ? type.GetElementType()! : type.GetGenericArguments().FirstOrDefault() ?? throw new FormatException($"a list is no {type.Name}");
        var items = Array.CreateInstance(item, json.GetArrayLength());
        for (var i = 0; i < items.Length; i++) items.SetValue(Read(json[i], item, holder), i);
        // The array itself serves for T[] and for interfaces such as IReadOnlyList<T>; a class
        // such as List<T> is made empty and filled from it.
        if (type.IsAssignableFrom(items.GetType())) return items;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in items) list.Add(value);
        return list;
    }

    static object FromObject(JsonElement json, Type type, GameObject? holder)
    {
        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            var (keys, values) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
            // Keys are read without a holder, so they cannot refer to objects of the tree. Of two
            // equal keys the later one wins.
            foreach (var entry in json.EnumerateObject()) map[FromText(entry.Name, keys, null)!] = Read(entry.Value, values, holder);
            return map;
        }
        // Held as object, so a struct stays in one box and Set changes that box, not a copy.
        var made = Make(json, type, holder);
        // Sets what a constructor already took once more, if it is settable. An unknown name
        // passes in silence here, as the result of Set is not used.
        foreach (var member in json.EnumerateObject()) Set(made, member.Name, member.Value, holder);
        return made;
    }

    /// <summary>Records are made through their constructor, everything else empty.</summary>
    static object Make(JsonElement json, Type type, GameObject? holder)
    {
        // A struct needs no declared constructor, and a private empty one of a class will do.
        if (type.IsValueType || type.GetConstructor(Anywhere, Type.EmptyTypes) is not null) return Activator.CreateInstance(type, nonPublic: true)!;
        // Only public constructors are looked at, which leaves out the copy constructor of a
        // record.
        var widest = type.GetConstructors().MaxBy(x => x.GetParameters().Length) ?? throw new FormatException($"{type.Name} cannot be made");
        // For each parameter: the JSON property of exactly its name, else its default, else zero
        // or null.
        return widest.Invoke([.. widest.GetParameters().Select(x =>
            json.TryGetProperty(x.Name!, out var value) ? Read(value, x.ParameterType, holder)
            : x.HasDefaultValue ? x.DefaultValue : x.ParameterType.IsValueType ? Activator.CreateInstance(x.ParameterType) : null)]);
    }

    /// <summary>Sets a public settable value or a stored member. False when there is none of that name.</summary>
    internal static bool Set(object target, string name, JsonElement json, GameObject? holder)
    {
        switch (MemberOf(target.GetType(), name))
        {
            case PropertyInfo property:
                property.SetValue(target, Read(json, property.PropertyType, holder));
                return true;
            case FieldInfo field:
                field.SetValue(target, Read(json, field.FieldType, holder));
                return true;
            // MemberOf gave null: there is no such member, or it may not be set.
            default:
                return false;
        }
    }

    static MemberInfo? MemberOf(Type type, string name)
    {
        if (Members.TryGetValue((type, name), out var known)) return known;
        MemberInfo? found = null;
        // Goes up class by class, since a search from the derived type does not show private
        // members of its bases. The nearest declaration wins, even if it turns out not to be
        // settable.
        for (var at = type; at is not null && found is null; at = at.BaseType)
            found = (MemberInfo?)at.GetProperty(name, Anywhere | BindingFlags.DeclaredOnly) ?? at.GetField(name, Anywhere | BindingFlags.DeclaredOnly);
        // A property with a private setter, or a field that is private or readonly, passes only
        // with StoredAttribute. A property without a setter never does.
        var settable = found switch
        {
            PropertyInfo { SetMethod: { } set } => set.IsPublic || found.IsDefined(typeof(StoredAttribute)),
            FieldInfo field => field.IsPublic && !field.IsInitOnly || found.IsDefined(typeof(StoredAttribute)),
            _ => false,
        };
        return Members[(type, name)] = settable ? found : null;
    }
}
