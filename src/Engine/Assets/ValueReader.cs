using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Engine;

/// <summary>Turns JSON into the values of members. Assets are given by their paths, components by "path:Class".</summary>
/// <param name="component">Finds a component of the tree that is being read.</param>
sealed class ValueReader(Func<string, Type, object?>? component)
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<(Type, string), MemberInfo?> Known = [];

    /// <summary>A wrong value costs only itself.</summary>
    internal void Fill(object owner, JsonElement values, string place)
    {
        foreach (var value in values.EnumerateObject())
        {
            try
            {
                if (MemberOf(owner.GetType(), value.Name) is { } member) Put(owner, member, value.Value);
                else Log.Once(LogKind.Warning, $"{place}: {owner.GetType().Name} has no value {value.Name}");
            }
            catch (Exception e) when (e is FormatException or InvalidOperationException or ArgumentException or TargetInvocationException or InvalidCastException)
            {
                Log.Once(LogKind.Warning, $"{place}: {owner.GetType().Name}.{value.Name} cannot be {value.Value}");
            }
        }
    }

    internal object? Read(JsonElement json, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(bool)) return json.GetBoolean();
        if (type.IsEnum) return json.ValueKind == JsonValueKind.Number ? Enum.ToObject(type, json.GetInt32()) : Enum.Parse(type, json.GetString()!);
        if (type.IsPrimitive) return Convert.ChangeType(json.GetDouble(), type);
        if (type == typeof(Color)) return Color.TryParse(json.GetString()!, out var color) ? color : throw new FormatException();
        if (type == typeof(Vector2)) return new Vector2(Number(json, 0), Number(json, 1));
        if (type == typeof(Vector3)) return new Vector3(Number(json, 0), Number(json, 1), Number(json, 2));
        if (type == typeof(Vector4)) return new Vector4(Number(json, 0), Number(json, 1), Number(json, 2), Number(json, 3));
        if (typeof(Component).IsAssignableFrom(type) || type == typeof(GameObject) && json.GetString()!.Contains(':')) return component?.Invoke(json.GetString()!, type);
        if (typeof(EngineObject).IsAssignableFrom(type)) return Assets.Find(json.GetString()!, type);
        if (typeof(ITuple).IsAssignableFrom(type)) return Activator.CreateInstance(type, [.. type.GetGenericArguments().Select((x, i) => Read(json[i], x))]);
        if (type.IsArray) return ReadArray(json, type.GetElementType()!);
        var made = Activator.CreateInstance(type)!;
        if (json.ValueKind == JsonValueKind.Object && made is not IDictionary) Fill(made, json, type.Name);
        else Refill(made, json);
        return made;
    }

    /// <summary>Members with [Stored] of game components, settable properties of everything else.</summary>
    static MemberInfo? MemberOf(Type owner, string name)
    {
        if (Known.TryGetValue((owner, name), out var known)) return known;
        MemberInfo? found = null;
        for (var type = owner; type is not null && found is null; type = type.BaseType)
            found = type.GetMember(name, MemberTypes.Field | MemberTypes.Property, Members).FirstOrDefault(x => MayBeSet(type, x));
        return Known[(owner, name)] = found;
    }

    static bool MayBeSet(Type type, MemberInfo member)
    {
        if (member.IsDefined(typeof(StoredAttribute))) return true;
        if (typeof(Component).IsAssignableFrom(type) && type.Assembly != typeof(Component).Assembly) return false;
        return member is FieldInfo { IsPublic: true } || member is PropertyInfo { GetMethod.IsPublic: true };
    }

    void Put(object owner, MemberInfo member, JsonElement json)
    {
        if (member is FieldInfo field) field.SetValue(owner, Read(json, field.FieldType));
        else if (member is PropertyInfo { CanWrite: true } property) property.SetValue(owner, Read(json, property.PropertyType));
        else Refill(((PropertyInfo)member).GetValue(owner)!, json);
    }

    void Refill(object into, JsonElement json)
    {
        var types = into.GetType().GetInterfaces().First(x => x.IsGenericType && x.GetGenericTypeDefinition() == (into is IDictionary ? typeof(IDictionary<,>) : typeof(ICollection<>))).GetGenericArguments();
        if (into is IDictionary map)
        {
            map.Clear();
            foreach (var pair in json.EnumerateObject()) map.Add(KeyOf(pair.Name, types[0]), Read(pair.Value, types[1]));
            return;
        }
        var list = (IList)into;
        list.Clear();
        foreach (var item in json.EnumerateArray()) list.Add(Read(item, types[0]));
    }

    Array ReadArray(JsonElement json, Type item)
    {
        var array = Array.CreateInstance(item, json.GetArrayLength());
        for (var i = 0; i < array.Length; i++) array.SetValue(Read(json[i], item), i);
        return array;
    }

    static object KeyOf(string text, Type type) => type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>One number stands for all.</summary>
    static float Number(JsonElement json, int index) =>
        json.ValueKind == JsonValueKind.Number ? json.GetSingle() : index < json.GetArrayLength() ? json[index].GetSingle() : 0;
}
