using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.RegularExpressions;
using Layouts;
using Packer.Packs;

namespace Packer;

/// <summary>Finds packed assets by the short names that authors use: "panel/dialog", "bold", "Effect/rays".</summary>
public sealed partial class Library
{
    static readonly Dictionary<string, string[]> Endings = new()
    {
        ["AnimatorController"] = [".anim.json"],
        ["AudioClip"] = [".opus"],
        ["Font"] = [".font.json", ".ttf"],
        ["Material"] = [".mat.json"],
        ["Texture"] = [".png"],
        ["TextAsset"] = [".csv", ".txt", ".json"],
        ["TextLook"] = [".look.json"],
    };

    readonly Dictionary<string, PackedAsset> _pictures = [];
    readonly Dictionary<string, PackedAsset> _others = [];

    /// <summary>The first atlas that holds a picture counts.</summary>
    public void AddPicture(string name, PackedAsset sprite) => _pictures.TryAdd(name, sprite);

    /// <param name="source">The file's name in its source folder, with the ending.</param>
    /// <param name="asset">What became of it.</param>
    public void Add(string source, Asset asset) => _others.TryAdd(source, new(asset.Name));

    /// <summary>All that layouts can learn here, line by line.</summary>
    public IEnumerable<string> Facts => _pictures.Concat(_others).Select(x => FormattableString.Invariant($"{x.Key} {x.Value.Path} {x.Value.Width} {x.Value.Height} {x.Value.Sliced}")).Order(StringComparer.Ordinal);

    public PackedAsset? Find(string type, string name) =>
        type == "Sprite" ? _pictures.GetValueOrDefault(name) : Endings.GetValueOrDefault(type, [".config.json"]).Select(x => _others.GetValueOrDefault(name + x)).FirstOrDefault(x => x is not null);

    /// <summary>Puts the full references into a JSON file in place of "picture:panel/dialog", and collects the assets that it needs.</summary>
    public string Resolve(string file, string json, ICollection<string> uses)
    {
        try
        {
            using var whole = JsonDocument.Parse(json);
        }
        catch (JsonException fault)
        {
            throw new FaultException(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
        var faults = new List<Fault>();
        string full = Short().Replace(json, match =>
        {
            if (Find("Sprite", match.Groups[1].Value) is { } found) return $"\"{found.Path}\"";
            faults.Add(new(file, json.AsSpan(0, match.Index).Count('\n') + 1, $"no picture '{match.Groups[1].Value}'"));
            return match.Value;
        });
        if (faults.Count > 0) throw new FaultException([.. faults]);
        foreach (Match match in Long().Matches(full)) uses.Add(match.Groups[1].Value.ToLowerInvariant());
        return full;
    }

    [GeneratedRegex("\"picture:([^\"]+)\"")]
    private static partial Regex Short();

    [GeneratedRegex("\"(assets/res/[^\"#]+)(#[^\"]*)?\"", RegexOptions.IgnoreCase)]
    private static partial Regex Long();
}
