using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Packer.Art;

/// <summary>
/// Makes a fighter's controller. States and triggers are the same for all. Clips are shared by figures of any build: they name
/// poses, which each rig strikes in its own way, and parts, which a rig may lack.
/// </summary>
/// <param name="sources">All of assets/.</param>
/// <param name="rigName">The folder of the drawing.</param>
/// <param name="rig">Its parts.</param>
/// <param name="files">In art/moves. Clips and poses of a later one take the place of earlier ones.</param>
sealed class Moves(Sources sources, string rigName, Rig rig, string[] files)
{
    const string Folder = Folders.Art + "moves/";

    /// <summary>From so much of a pose on, its other pictures show.</summary>
    const double SwapWeight = 0.3;

    /// <summary>A pose gives each part [turn, x, y, width, height] as in its drawing: clockwise, in pixels, y down.</summary>
    const int Turn = 0, X = 1, Y = 2, Width = 3, Height = 4;

    static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip };

    sealed record Key(double Time, JsonNode? Pose, double Weight, string Ease)
    {
        public double Of(RigPart part, int value)
        {
            double rest = value >= Width ? 1 : 0;
            return Pose?["parts"]?[part.Name] is JsonArray given && value < given.Count ? rest + ((double)given[value]! - rest) * Weight : rest;
        }

        public string? PictureOf(RigPart part) => Weight >= SwapWeight ? (string?)Pose?["swap"]?[part.Name] : null;
    }

    readonly Dictionary<string, JsonNode?> _poses = [];

    public string Controller()
    {
        var clips = new Dictionary<string, JsonNode?>();
        foreach (var file in files.Select(x => $"{Folder}{x}.json").Prepend($"{Folders.Art}{rigName}/rig.json").Select(Read))
        {
            foreach (var (name, pose) in Entries(file["poses"])) _poses[name] = pose;
            foreach (var (name, clip) in Entries(file["clips"])) clips[name] = clip;
        }
        var controller = Read(Folder + "states.json");
        controller["clips"] = new JsonObject(clips.Select(x => KeyValuePair.Create(x.Key, (JsonNode?)Clip(x.Value!))));
        foreach (var (name, state) in Entries(controller["states"]))
        {
            // a state names the clip that stands in for its own
            if (clips.ContainsKey(name)) state!.AsObject().Remove("clip");
            else if (!clips.ContainsKey((string?)state!["clip"] ?? name)) throw Wrong($"has no clip '{name}'");
        }
        return controller.ToJsonString();
    }

    JsonObject Clip(JsonNode written)
    {
        var tracks = new JsonObject { [":scale"] = new JsonArray(new JsonArray(0, 1)) }; // also a body that was packed smaller fights at full size
        List<Key> keys = [.. (written["poses"]?.AsArray() ?? []).Select(x => ReadKey(x!.AsArray()))];
        foreach (var part in rig.Parts)
        {
            AddPosed(tracks, part, part.Parent is null ? keys : Late(keys, (double?)written["lag"] ?? 0));
            AddSwaps(tracks, part, keys);
        }
        foreach (var (name, track) in Entries(written["tracks"]))
            foreach (string path in PathsOf(name)) tracks[path] = track!.DeepClone();
        return new() { ["length"] = written["length"]?.DeepClone(), ["events"] = written["events"]?.DeepClone() ?? new JsonArray(), ["tracks"] = tracks };
    }

    /// <summary>[time] is at rest, else [time, pose, weight, ease].</summary>
    Key ReadKey(JsonArray key)
    {
        string ease = key.Count > 3 ? (string)key[3]! : "InOutSine";
        if (key.Count == 1) return new((double)key[0]!, null, 0, ease);
        return new((double)key[0]!, _poses.GetValueOrDefault((string)key[1]!) ?? throw Wrong($"has no pose '{key[1]}'"), (double)key[2]!, ease);
    }

    /// <summary>What is carried swings after what carries it, and still begins and ends with the clip.</summary>
    static List<Key> Late(List<Key> keys, double lag) =>
        [.. keys.Select((x, i) => i == 0 ? x : x with { Time = Math.Min(x.Time + lag, keys[^1].Time) })];

    void AddPosed(JsonObject tracks, RigPart part, List<Key> keys)
    {
        Add("angle", x => x.Of(part, Turn) != 0, x => Round(-x.Of(part, Turn)));
        Add("x", x => x.Of(part, X) != 0, x => Round(x.Of(part, X) / 100));
        Add("y", x => x.Of(part, Y) != 0, x => Round(-x.Of(part, Y) / 100));
        Add("scale", x => x.Of(part, Width) != 1 || x.Of(part, Height) != 1, x => new JsonArray(Round(x.Of(part, Width)), Round(x.Of(part, Height))));

        void Add(string name, Predicate<Key> moves, Func<Key, JsonNode> value)
        {
            if (keys.Exists(moves)) tracks[$"{rig.PathOf(part)}:{name}"] = new JsonArray([.. keys.Select(x => new JsonArray(Round(x.Time), value(x), x.Ease))]);
        }
    }

    /// <summary>Pictures change halfway between two keys.</summary>
    void AddSwaps(JsonObject tracks, RigPart part, List<Key> keys)
    {
        if (keys.TrueForAll(x => x.PictureOf(part) is null)) return;
        foreach (string? picture in keys.Select(x => x.PictureOf(part)).Append(null).Distinct())
        {
            var shown = keys.Select((x, i) => new JsonArray(Round(i == 0 ? 0 : (keys[i - 1].Time + x.Time) / 2), x.PictureOf(part) == picture));
            tracks[$"{rig.PathOf(part)}/{picture ?? part.Rest}:active"] = new JsonArray([.. shown]);
        }
    }

    /// <summary>"foot-near|leg-near:y" moves those of the parts that the rig has, ":y" the whole figure.</summary>
    IEnumerable<string> PathsOf(string track) => track.Split(':') is [not "" and var names, var value]
        ? rig.Parts.Where(x => names.Split('|').Contains(x.Name)).Select(x => $"{rig.PathOf(x)}:{value}")
        : [track];

    JsonNode Read(string file)
    {
        try
        {
            return JsonNode.Parse(sources.Text(file) ?? throw Wrong($"needs {file}"), documentOptions: WithComments)!;
        }
        catch (JsonException fault)
        {
            throw new FaultException(sources.Shown(file), (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    static JsonObject Entries(JsonNode? node) => node?.AsObject() ?? [];

    static JsonNode Round(double value) => Math.Round(value, 4);

    FaultException Wrong(string text) => new(sources.Shown(Figures.List), 0, $"{rigName} {text}");
}
