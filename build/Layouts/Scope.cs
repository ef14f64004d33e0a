using System;
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>One binder of a tree: its names, its labels, and the sample contents meant for its elements.</summary>
sealed class Scope
{
    readonly Dictionary<string, string> _samples;

    public Scope(TreeNode owner, Dictionary<string, string> samples)
    {
        _samples = samples;
        Binder = owner.Component("UIBinder");
        Binder["item_map"] = Names;
    }

    public JsonObject Binder { get; }
    public JsonObject Names { get; } = new();
    public Dictionary<string, (TreeNode Node, Element Element)> Elements { get; } = [];

    public List<object?> List(string member)
    {
        if (Binder[member] is List<object?> known) return known;
        var added = new List<object?>();
        Binder[member] = added;
        return added;
    }

    public Reference? Find(string element, string? component) =>
        Elements.TryGetValue(element, out var found) ? new Reference(found.Node, component ?? found.Element.Type) : null;

    public string? SampleOf(Element e) => e.Name is { } name && _samples.TryGetValue(name, out var given) ? given : e.Word.Name is "use" or "piece" ? null : e["sample"];

    /// <summary>For the elements of a nested piece: "Text_level: 37; row.Text_name: Attack". What its owner is told goes before.</summary>
    public Dictionary<string, string> SamplesOf(Element piece)
    {
        var samples = new Dictionary<string, string>();
        foreach (var pair in (piece["sample"] ?? "").Split([';'], StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = pair.IndexOf(':');
            if (colon > 0) samples[pair.Substring(0, colon).Trim()] = pair.Substring(colon + 1).Trim();
        }
        foreach (var pair in _samples.Where(x => x.Key.StartsWith(piece.Name + ".", StringComparison.Ordinal))) samples[pair.Key.Substring(piece.Name!.Length + 1)] = pair.Value;
        return samples;
    }
}
