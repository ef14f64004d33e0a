using System;

namespace Engine;

/// <summary>Small values by key in one file, written only by <see cref="Save"/> and at normal exit, replaced as a whole.</summary>
public static class KeyStore
{
    public static T Get<T>(string key, T fallback) => throw new NotImplementedException();

    public static void Set<T>(string key, T value) => throw new NotImplementedException();

    public static bool Has(string key) => throw new NotImplementedException();

    public static void Delete(string key) => throw new NotImplementedException();

    public static void DeleteAll() => throw new NotImplementedException();

    public static void Save() { }

    internal static void Reset() { }
}
