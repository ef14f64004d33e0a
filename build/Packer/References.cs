using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>
/// What the JSON files refer to. Authors write "picture:panel/dialog"; the pack holds the full path of the atlas and the sprite's name there.
/// </summary>
public sealed partial class References(IReadOnlyDictionary<string, string> pictures)
{
    /// <summary>The full reference of a drawn picture ("assets/.../atlas_common.atlas.json#panel/dialog"), or null.</summary>
    public string? Picture(string name) => pictures.GetValueOrDefault(name);

    /// <summary>Puts full references in and collects the assets that the text needs.</summary>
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
            if (Picture(match.Groups[1].Value) is { } found) return $"\"{found}\"";
            faults.Add(new(file, LineOf(json, match.Index), $"no picture '{match.Groups[1].Value}'"));
            return match.Value;
        });
        if (faults.Count > 0) throw new FaultException([.. faults]);
        foreach (Match match in Long().Matches(full)) uses.Add(match.Groups[1].Value.ToLowerInvariant());
        return full;
    }

    static int LineOf(string text, int place) => text.AsSpan(0, place).Count('\n') + 1;

    [GeneratedRegex("\"picture:([^\"]+)\"")]
    private static partial Regex Short();

    [GeneratedRegex("\"(assets/res/[^\"#]+)(#[^\"]*)?\"", RegexOptions.IgnoreCase)]
    private static partial Regex Long();
}
