using System;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// Reads what a feature has stored of a player. Members that are new begin with their first value, and those that are gone are
/// passed over. What can't be read locks nobody out: the row is kept aside, and the newest copy that has it sound fills the gap.
/// </summary>
static class StoredStates
{
    [Stores("damaged states")]
    const string TABLE = "CREATE TABLE damaged_states (uid INTEGER NOT NULL, feature TEXT NOT NULL, json TEXT NOT NULL, found INTEGER NOT NULL) STRICT;";

    const string FIND = "SELECT json FROM states WHERE uid = ?1 AND feature = ?2";

    static readonly JsonSerializerOptions _strict = new() { RespectNullableAnnotations = true };

    /// <summary>The state, and its text as it stands in the database.</summary>
    public static (T State, string Json) Read<T>(Running running, long uid) where T : class, new()
    {
        if (running.Data.First(FIND, x => x.GetString(0), uid, typeof(T).Name) is not { } json) return (new(), "");
        return (Parse<T>(json) ?? Mend<T>(running, uid, json), json);
    }

    static T Mend<T>(Running running, long uid, string json) where T : class, new()
    {
        var (keeper, name) = (running.Server.Keeper, typeof(T).Name);
        running.Data.Run("INSERT INTO damaged_states VALUES (?1, ?2, ?3, ?4)", uid, name, json, running.Time);
        var (copy, older) = keeper.Copies.All().Select(x => (x, Json: Database.TextIn(x.File, FIND, uid, name))).FirstOrDefault(x => Parse<T>(x.Json) != null);
        running.Server.LogOnce($"The {name} of {uid} is damaged and was put into damaged_states. It is mended from {copy?.File ?? "nothing"}.");
        keeper.Tell(copy == null ? new("SAVE_PART_LOST") : new("SAVE_PART_RESTORED", "{time}", keeper.TimeOf(copy)));
        return Parse<T>(Merge<T>(json, older)) ?? new();
    }

    /// <summary>Each member of the row that still fits, over those of the copy.</summary>
    static string Merge<T>(string json, string? older) where T : class
    {
        var merged = Parse<JsonObject>(older) ?? [];
        foreach (var (name, value) in Parse<JsonObject>(json) ?? [])
            if (Parse<T>(new JsonObject { [name] = value?.DeepClone() }.ToJsonString()) != null) merged[name] = value?.DeepClone();
        return merged.ToJsonString();
    }

    static T? Parse<T>(string? json) where T : class
    {
        try
        {
            var value = json == null ? null : JsonSerializer.Deserialize<T>(json, _strict);
            _ = (value as JsonObject)?.Count; // finds a name that stands twice
            return value;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            return null;
        }
    }
}
