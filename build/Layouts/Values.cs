/*
 * Converts the texts, lists and records given for a component's members, guided by each member's
 * type as reflection finds it. Of looks up the type and hands it to Convert, which calls itself
 * for list items and goes back through Of for the members of a record. What does not fit is
 * reported through say and no exception is thrown for it, so one run can tell several mistakes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Layouts;

/// <summary>Turns the texts of an added component into values of its members' types.</summary>
sealed class Values(TreeContext context, Func<string, string?, Reference?> element, Action<string> say)
{
    public object? Of(Type owner, string member, object value)
    {
        if (TypeOf(owner, member) is { } type) return Convert(type, value);
        say($"{owner.Name} has no \"{member}\"{Vocabulary.Hint(member, MembersOf(owner))}");
        return null;
    }

    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Own asks for declared members only, so the walk up the base types is what finds inherited
    /// ones. It also reaches private members of a base, which reflection does not give for a
    /// derived type. The nearest declaration wins.
    /// </summary>
    static Type? TypeOf(Type? owner, string member)
    {
        for (; owner is not null; owner = owner.BaseType)
        {
            if (owner.GetField(member, Own) is { } field) return field.FieldType;
            if (owner.GetProperty(member, Own) is { } property) return property.PropertyType;
        }
        return null;
    }

    static IEnumerable<string> MembersOf(Type owner) => owner.GetMembers().Where(x => x is FieldInfo or PropertyInfo).Select(x => x.Name);

    object? Convert(Type type, object value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Text for a list is split at spaces: "1 2" for a list of int becomes two numbers. An item
        // that fails stays in the list as null, so the others keep their places.
        if (ItemOf(type) is { } item) return ((value as List<object>) ?? [.. Vocabulary.Parts((string)value)]).Select(x => Convert(item, x)).ToList();
        if (value is List<KeyValuePair<string, string>> record) return Record(type, record);
        if (value is not string text) return Wrong(type, "a list");
        if (type == typeof(string)) return text;
        // Wrong returns null, so an unknown word is reported and then counts as false, not null.
        // This test must precede IsPrimitive, which is true for bool too.
        if (type == typeof(bool)) return text is "yes" or "true" or "1" || (text is "no" or "false" or "0" ? false : Wrong(type, text) is not null);
        if (type.IsEnum) return Vocabulary.Parts(text).All(x => Enum.IsDefined(type, x)) ? string.Join(", ", Vocabulary.Parts(text)) : Wrong(type, text + Vocabulary.Hint(text, Enum.GetNames(type)));
        if (type.IsPrimitive) return Vocabulary.Number(text) ?? Wrong(type, text);
        if (type.Name.StartsWith("Vector", StringComparison.Ordinal)) return Vocabulary.Parts(text).Select(x => Vocabulary.Number(x) ?? Wrong(type, text)).ToList();
        if (Is(type, "Component") || type.Name == "GameObject") return Element(type, text);
        if (Is(type, "Asset")) return context.FindAsset(type.Name, text)?.Path ?? Wrong(type, text);
        return text;
    }

    /// <summary>"Text_name", or "Text_name:Label" when the object has several that fit.</summary>
    object? Element(Type type, string text)
    {
        var parts = text.Split(':');
        // For an abstract type or Transform the type's name selects no component, so element gets
        // null. A Label member with "Text_name" asks for "Label".
        var component = parts.Length > 1 ? parts[1] : type.IsAbstract || type.Name == "Transform" ? null : type.Name;
        return element(parts[0], component) ?? Wrong(type, text);
    }

    JsonObject Record(Type type, List<KeyValuePair<string, string>> record)
    {
        var json = new JsonObject();
        foreach (var member in record) json[member.Key] = Of(type, member.Key, member.Value);
        return json;
    }

    static Type? ItemOf(Type type) => type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    static bool Is(Type? type, string name)
    {
        for (; type is not null; type = type.BaseType) if (type.Name == name) return true;
        return false;
    }

    object? Wrong(Type type, string text)
    {
        say($"no {type.Name} \"{text}\"");
        return null;
    }
}
