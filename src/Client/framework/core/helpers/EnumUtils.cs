/*
 * Finds enumeration members by their text and gives the text of a member. GetEnum and both
 * TryGetEnum forms share one search, which compares against GetString and remembers its hits per
 * type. Parse and SafeParse bypass that cache and go by the member's name or number, not its
 * description.
 */
using System;
using System.Collections.Generic;
using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Corvel;

/// <summary>Members of enumerations by text. What was once found stays known, however it was compared.</summary>
public static class EnumUtils
{
    /// <summary>
    /// The inner keys are the texts callers asked with, so one member can stand under several
    /// spellings.
    /// </summary>
    static readonly Dictionary<Type, Dictionary<string, object>> sEnumCache = [];

    static EnumUtils() => FreshStart.Join(() => sEnumCache.Clear());

    public static T GetEnum<T>(string str, StringComparison comparisonType = StringComparison.Ordinal) where T : struct, Enum =>
        TryGetEnum<T>(str, comparisonType, out var value)
            ? value
            : throw new ArgumentException($"EnumUtils.GetEnum() - {str} has no matching value in enum {typeof(T)}");

    /// <summary>The member's description, else its name.</summary>
    public static string GetString<T>(T enumVal) where T : struct, Enum
    {
        var name = enumVal.ToString();
        // A value without a single named member has no field, so its ToString text is returned,
        // such as "7".
        return typeof(T).GetField(name)?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? name;
    }

    public static int Length<T>() where T : struct, Enum => Enum.GetNames<T>().Length;

    /// <summary>A member's name or a number. Several names in one text are refused.</summary>
    public static T Parse<T>(string str) where T : struct, Enum =>
        str.Contains(',') ? throw new ArgumentException($"\"{str}\" is no single {typeof(T).Name}") : Enum.Parse<T>(str);

    /// <summary>The zero value when the text is none.</summary>
    public static T SafeParse<T>(string? str) where T : struct, Enum =>
        str is not null && !str.Contains(',') && Enum.TryParse<T>(str, out var value) ? value : default;

    public static bool TryGetEnum<T>(string str, out T outVal) where T : struct, Enum => TryGetEnum(str, StringComparison.Ordinal, out outVal);

    public static bool TryGetEnum<T>(string? str, StringComparison comparisonType, out T outVal) where T : struct, Enum
    {
        outVal = default;
        if (str is null) return false;
        // Looked up before comparisonType matters: once "red" has found Red ignoring case, an
        // ordinal search for "red" succeeds too.
        if (sEnumCache.TryGetValue(typeof(T), out var known) && known.TryGetValue(str, out var found))
        {
            outVal = (T)found;
            return true;
        }
        foreach (var value in Enum.GetValues<T>())
        {
            // A member with a description matches by that alone, not by its name; the first match
            // in value order wins.
            if (!GetString(value).Equals(str, comparisonType)) continue;
            // Only hits are stored, so an unknown text walks all members again on each call.
            if (known is null) sEnumCache[typeof(T)] = known = [];
            known[str] = outVal = value;
            return true;
        }
        return false;
    }

    public static bool TryCast<T>(object? inVal, [MaybeNull] out T outVal)
    {
        outVal = inVal is T cast ? cast : default;
        // Null counts as a successful cast, even for value types: TryCast<int>(null) returns true
        // with 0.
        return inVal is null or T;
    }
}
