/*
 * Turns the JSON text of a controller into a finished AnimatorController. Read goes through clips,
 * states and triggers in that order, since states look up clips and triggers look up states. While
 * tracks are read, the targets, paths and sprites they mention gather in lists on the reader;
 * tracks keep only indexes into these, and Read copies the lists into the controller at the end.
 * One reader therefore serves one read. The first broken rule ends the read with a FormatException
 * that holds the place, built by Fault.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>Reads a controller file and says where it is wrong.</summary>
sealed class ControllerReader(string file, Func<string, Sprite?>? findSprite)
{
    /// <summary>
    /// A position in this list is what tracks and PutBack store, so entries are only appended,
    /// never moved or removed.
    /// </summary>
    readonly List<TrackTarget> targets = [];
    readonly List<string> paths = [];
    readonly List<Sprite?> sprites = [];
    /// <summary>The key that is being read, or -1. There are thousands: none has a name made for it that only a fault needs.</summary>
    int keyNumber = -1;

    internal AnimatorController Read(string text)
    {
        // Entries and Items enumerate the document lazily, so everything is turned into arrays and
        // strings before it is disposed.
        using var document = Parse(text);
        var root = document.RootElement;
        // Comes before any lookup, because TryGetProperty throws an exception of its own, without
        // a place, on anything but an object.
        Members(root, "", "default", "clips", "states", "triggers");
        ClipData[] clips = [.. Entries(root, "clips").Select(x => ReadClip(x.Name, x.Value))];
        var entries = Entries(root, "states").ToList();
        if (entries.Count == 0) throw Fault("states", "a controller needs a state");
        // Gathered before any state is read, so that "next" can name a state further down.
        string[] names = [.. entries.Select(x => x.Name)];
        StateData[] states = [.. entries.Select(x => ReadState(x.Name, x.Value, clips, names))];
        // Needs all states, as each one's list depends on what the others move.
        PutBack(states);
        // Without "default" the first state in the file is taken; index 0 exists, since an empty
        // list was refused above.
        var first = root.TryGetProperty("default", out var named) ? StateIndex(named, "default", names) : 0;
        return new AnimatorController(file, clips, states, first, [.. targets], [.. paths], ReadTriggers(root, names), [.. sprites]);
    }

    JsonDocument Parse(string text)
    {
        try
        {
            return JsonDocument.Parse(text, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        }
        catch (JsonException fault)
        {
            // LineNumber counts from zero, editors from one.
            throw Fault($"line {fault.LineNumber + 1}", "this is no JSON", fault);
        }
    }

    ClipData ReadClip(string name, JsonElement clip)
    {
        var place = $"clips.{name}";
        Members(clip, place, "length", "events", "tracks");
        var length = clip.TryGetProperty("length", out var given) ? Number(given, place + ".length") : throw Fault(place, "a clip needs a length");
        if (length < 0) throw Fault(place + ".length", "less than nothing");
        var events = new List<ClipEvent>();
        if (clip.TryGetProperty("events", out var all))
        {
            // The count is taken before the event is added, so it is the index of the one being
            // read: the first is events[0].
            foreach (var one in Items(all, place + ".events")) events.Add(ReadEvent(one, $"{place}.events[{events.Count}]", length));
        }
        TrackData[] tracks = [.. Entries(clip, "tracks", place + ".").Select(x => ReadTrack(x.Name, x.Value, $"{place}.tracks.{x.Name}"))];
        // Animator tells events in the order of this array. The sort is stable: events of equal
        // time keep their order in the file.
        return new ClipData(name, length, [.. events.OrderBy(x => x.Time)], tracks);
    }

    /// <summary>[time, name, text, number], the last two or one of them left out at will.</summary>
    ClipEvent ReadEvent(JsonElement one, string place, double length)
    {
        var parts = Items(one, place).ToList();
        if (parts.Count is < 2 or > 4) throw Fault(place, "an event is [time, name, text, number]");
        var time = Number(parts[0], place);
        // Both ends are allowed, so an event may stand exactly at the clip's length.
        if (time < 0 || time > length) throw Fault(place, "the time lies outside the clip");
        var rest = parts.Skip(2).ToList();
        // The kind of the third part decides: [0.5, "step", 3] gives an empty text and 3, [0.5,
        // "step", "left"] gives "left" and 0.
        var text = rest.Count > 0 && rest[0].ValueKind == JsonValueKind.String ? rest[0].GetString()! : "";
        if (rest.Count > 0 && rest[0].ValueKind == JsonValueKind.String) rest.RemoveAt(0);
        // Whatever is left after the text can only be one number, so a number before a text ends
        // here.
        if (rest.Count > 1) throw Fault(place, "an event is [time, name, text, number]");
        return new ClipEvent(time, Text(parts[1], place), text, rest.Count == 0 ? 0 : (int)Number(rest[0], place));
    }

    TrackData ReadTrack(string name, JsonElement track, string place)
    {
        // The last colon splits, so a path may hold colons itself: "a:b:pos" is the value pos at
        // "a:b".
        var colon = name.LastIndexOf(':');
        // TryParse also takes numbers, and "door:3" would pass as Pos; the digit check refuses
        // that. No value name ends in a digit.
        if (colon < 0 || !Enum.TryParse<TrackValue>(name[(colon + 1)..], ignoreCase: true, out var value) || char.IsDigit(name[^1]))
            throw Fault(place, "a track is named \"path:value\", the value one of " + string.Join(", ", Enum.GetNames<TrackValue>()).ToLowerInvariant());
        var keys = new List<TrackKey>();
        foreach (var one in Items(track, place))
        {
            keyNumber = keys.Count;
            var key = ReadKey(one, value, place);
            // Equal times are allowed; only a step backwards is a fault.
            if (keys.Count > 0 && key.Time < keys[^1].Time) throw Fault(place, "keys stand in the order of their times");
            keys.Add(key);
        }
        // Reset so that later faults, beginning with the one below, don't carry the number of a
        // key.
        keyNumber = -1;
        if (keys.Count == 0) throw Fault(place, "a track needs a key");
        return new TrackData(TargetIndex(name[..colon], value), value, [.. keys]);
    }

    TrackKey ReadKey(JsonElement one, TrackValue value, string place)
    {
        var parts = Count(one, place);
        if (parts is not (2 or 3)) throw Fault(place, "a key is [time, value, ease]");
        var ease = Ease.Linear;
        // Here the case must match, unlike in value names. IsDefined catches numbers written as
        // text, which TryParse accepts even when no ease has them.
        if (parts == 3 && (!Enum.TryParse(Text(one[2], place), ignoreCase: false, out ease) || !Enum.IsDefined(ease)))
            throw Fault(place, $"no ease is named \"{one[2]}\"");
        return new TrackKey((float)Number(one[0], place), ease, ReadValue(one[1], value, place));
    }

    Vector4 ReadValue(JsonElement one, TrackValue value, string place)
    {
        switch (value)
        {
            case TrackValue.Color:
                return Color.TryParse(Text(one, place), out var color) ? new Vector4(color.R, color.G, color.B, color.A) : throw Fault(place, $"\"{one}\" is no colour");
            case TrackValue.Sprite:
                // Each key adds an entry, even for a sprite named before. Null in the file, a
                // missing lookup and a sprite that isn't found all become null without a fault.
                sprites.Add(one.ValueKind == JsonValueKind.Null ? null : findSprite?.Invoke(Text(one, place)));
                return new Vector4(sprites.Count - 1);
            case TrackValue.Active or TrackValue.Enabled:
                return one.ValueKind is JsonValueKind.True or JsonValueKind.False ? new Vector4(one.GetBoolean() ? 1 : 0) : throw Fault(place, "this is true or false");
            case TrackValue.Scale when one.ValueKind == JsonValueKind.Number:
                // One number fills all components: 2 scales by 2 on every axis. A list goes to the
                // next case.
                return new Vector4((float)Number(one, place));
            case TrackValue.Pos or TrackValue.Rot or TrackValue.Scale or TrackValue.Anchored or TrackValue.Size:
                var (parts, most) = (Count(one, place), value is TrackValue.Anchored or TrackValue.Size ? 2 : 3);
                if (parts < 2 || parts > most) throw Fault(place, $"this takes {(most == 2 ? "2" : "2 or 3")} numbers");
                // A third number left out is 1 for scale and 0 otherwise: [2, 3] becomes (2, 3, 1)
                // as scale and (2, 3, 0) as pos.
                return new Vector4((float)Number(one[0], place), (float)Number(one[1], place), parts > 2 ? (float)Number(one[2], place) : value == TrackValue.Scale ? 1 : 0, 0);
            default:
                return new Vector4((float)Number(one, place));
        }
    }

    /// <summary>
    /// Gives the same path and value the same index in all clips. PutBack compares these indexes,
    /// so a duplicate would make one state reset what it moves itself.
    /// </summary>
    int TargetIndex(string path, TrackValue value)
    {
        var place = paths.IndexOf(path);
        if (place < 0)
        {
            place = paths.Count;
            paths.Add(path);
        }
        var target = new TrackTarget(place, value);
        var index = targets.IndexOf(target);
        if (index >= 0) return index;
        targets.Add(target);
        return targets.Count - 1;
    }

    StateData ReadState(string name, JsonElement state, ClipData[] clips, string[] names)
    {
        var place = $"states.{name}";
        Members(state, place, "clip", "loop", "next", "tag");
        // Without "clip" the state plays the clip of its own name. If no clip has the name, Find
        // gives null and the state moves nothing, without a fault.
        var clip = state.TryGetProperty("clip", out var other) ? Text(other, place + ".clip") : name;
        var tag = state.TryGetProperty("tag", out var tagged) ? Text(tagged, place + ".tag") : "";
        var loops = state.TryGetProperty("loop", out var loop)
            && (loop.ValueKind is JsonValueKind.True or JsonValueKind.False ? loop.GetBoolean() : throw Fault(place + ".loop", "this is true or false"));
        var next = state.TryGetProperty("next", out var follows) ? StateIndex(follows, place + ".next", names) : -1;
        if (loops && next >= 0) throw Fault(place + ".next", "a loop has no next state");
        // The empty list is filled by PutBack once all states are read.
        return new StateData(name, tag, Array.Find(clips, x => x.Name == clip), loops, next, []);
    }

    /// <summary>Clips that no state plays do not count.</summary>
    static void PutBack(StateData[] states)
    {
        int[] moved = [.. states.SelectMany(Moved).Distinct()];
        // If state A moves targets 0 and 1 and B moves 1 and 2, A puts back 2 and B puts back 0.
        for (var i = 0; i < states.Length; i++) states[i] = states[i] with { PutBack = [.. moved.Except(Moved(states[i]))] };

        static IEnumerable<int> Moved(StateData state) => state.Clip?.Tracks.Select(x => x.Target) ?? [];
    }

    Dictionary<int, int> ReadTriggers(JsonElement root, string[] names)
    {
        var triggers = new Dictionary<int, int>();
        foreach (var one in Entries(root, "triggers"))
        {
            var place = $"triggers.{one.Name}";
            // Keyed by the hash that Animator.Trigger looks up, so two different names with the
            // same hash are refused as well.
            if (!triggers.TryAdd(Animator.TriggerId(one.Name), StateIndex(one.Value, place, names))) throw Fault(place, "another trigger has the same name or number");
        }
        return triggers;
    }

    int StateIndex(JsonElement name, string place, string[] names)
    {
        // Should two states share a name, the first one is found.
        var index = Array.IndexOf(names, Text(name, place));
        return index >= 0 ? index : throw Fault(place, $"no state is named \"{name}\"");
    }

    void Members(JsonElement one, string place, params ReadOnlySpan<string> known)
    {
        if (one.ValueKind != JsonValueKind.Object) throw Fault(place, "this is an object");
        foreach (var member in one.EnumerateObject())
        {
            if (!known.Contains(member.Name)) throw Fault(place == "" ? member.Name : $"{place}.{member.Name}", "this name means nothing here");
        }
    }

    /// <summary>
    /// A missing member counts as empty, which makes clips, tracks and triggers optional. The
    /// prefix only serves the fault and brings its own dot.
    /// </summary>
    IEnumerable<JsonProperty> Entries(JsonElement one, string name, string above = "")
    {
        if (!one.TryGetProperty(name, out var entries)) return [];
        return entries.ValueKind == JsonValueKind.Object ? entries.EnumerateObject() : throw Fault(above + name, "this is an object");
    }

    IEnumerable<JsonElement> Items(JsonElement one, string place) => one.ValueKind == JsonValueKind.Array ? one.EnumerateArray() : throw Fault(place, "this is a list");

    int Count(JsonElement one, string place) => one.ValueKind == JsonValueKind.Array ? one.GetArrayLength() : throw Fault(place, "this is a list");

    double Number(JsonElement one, string place) => one.ValueKind == JsonValueKind.Number ? one.GetDouble() : throw Fault(place, $"\"{one}\" is no number");

    string Text(JsonElement one, string place) => one.ValueKind == JsonValueKind.String ? one.GetString()! : throw Fault(place, $"{one} is no text");

    /// <summary>
    /// Returned, not thrown, so that callers can use it in throw expressions. Within a track the
    /// key is appended: its third key gives "clips.open.tracks.door:angle[2]".
    /// </summary>
    FormatException Fault(string place, string what, Exception? cause = null) => new($"{file}, {place}{(keyNumber < 0 ? "" : $"[{keyNumber}]")}: {what}", cause);
}
