using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Corvel;
using Engine;

/// <summary>Reads what stands in assets/guides: lists of steps or of records.</summary>
static class GuideFiles
{
    static readonly JsonSerializerOptions _options = new()
    {
        IncludeFields = true,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    /// <summary>Null, and one line in the log, when it is missing or damaged.</summary>
    public static List<T>? Load<T>(string path)
    {
        if (AssetManager.Instance?.loadSync<TextAsset>(path)?.Text is not { } text) return null;
        AssetManager.Instance.UnloadAsset(path);
        return Read<T>(path, text);
    }

    public static List<T>? Read<T>(string path, string text)
    {
        try
        {
            return JsonSerializer.Deserialize<List<T>>(text, _options)?.FindAll(x => x is not null);
        }
        catch (Exception e) when (e is JsonException or NotSupportedException)
        {
            Log.Write(LogKind.Error, $"{path} cannot be read: {e.Message}");
            return null;
        }
    }
}
