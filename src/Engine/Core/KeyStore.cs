using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Small values by key in one file, written only by <see cref="Save"/> and at normal exit, replaced as a whole.</summary>
public static class KeyStore
{
    static KeyValues values = new([], [], []);

    static string File => Path.Combine(Device.DataFolder, "saved.json");

    /// <summary>An int, float or string; the fallback where it is missing or of another type.</summary>
    public static T Get<T>(string key, T fallback) => Of<T>().TryGetValue(key, out var value) ? value : fallback;

    public static void Set<T>(string key, T value)
    {
        var own = Of<T>();
        if (value is null)
        {
            Delete(key);
            return;
        }
        if (!own.ContainsKey(key)) Delete(key); // it may have had another type
        own[key] = value;
    }

    public static bool Has(string key) => values.Whole.ContainsKey(key) || values.Broken.ContainsKey(key) || values.Texts.ContainsKey(key);

    public static void Delete(string key)
    {
        values.Whole.Remove(key);
        values.Broken.Remove(key);
        values.Texts.Remove(key);
    }

    public static void DeleteAll() => values = new([], [], []);

    public static void Save()
    {
        try
        {
            Directory.CreateDirectory(Device.DataFolder);
            var beside = File + ".new";
            using (var stream = new FileStream(beside, FileMode.Create))
            {
                JsonSerializer.Serialize(stream, values, KeyStoreFormat.Default.KeyValues);
                stream.Flush(flushToDisk: true);
            }
            System.IO.File.Move(beside, File, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Write(e); }
    }

    internal static void Reset()
    {
        DeleteAll();
        if (!System.IO.File.Exists(File)) return;
        try
        {
            using var stream = System.IO.File.OpenRead(File);
            if (JsonSerializer.Deserialize(stream, KeyStoreFormat.Default.KeyValues) is { Whole: not null, Broken: not null, Texts: not null } read) values = read;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Write(e);
            if (e is JsonException) System.IO.File.Move(File, File + ".damaged", overwrite: true);
        }
    }

    static Dictionary<string, T> Of<T>() =>
        (values.Whole as Dictionary<string, T>) ?? (values.Broken as Dictionary<string, T>) ?? (values.Texts as Dictionary<string, T>)
        ?? throw new ArgumentException($"Only int, float and string are kept, not {typeof(T).Name}");
}

sealed record KeyValues(Dictionary<string, int> Whole, Dictionary<string, float> Broken, Dictionary<string, string> Texts);

/// <summary>Written by the compiler: finding out at run time how to read the file would cost a tenth of the start.</summary>
[JsonSourceGenerationOptions(WriteIndented = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
[JsonSerializable(typeof(KeyValues))]
sealed partial class KeyStoreFormat : JsonSerializerContext;
