/*
 * Gathers what one binder needs while a tree is built: its component, its map of names, its
 * elements by name, and the contents handed in by its owner. The lists and the map are live parts
 * of the binder's JSON, so whatever is added to them later is packed too. ContentsOf makes the
 * contents for a nested piece, which a further Scope can then take, so values travel inwards one
 * level at a time.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>One binder of a tree: its names, its labels, and what its owner gives its elements to show.</summary>
sealed class Scope
{
    /// <summary>By element name: what is packed, and what only contact sheets show.</summary>
    public sealed class Contents
    {
        public Dictionary<string, string> Set { get; } = [];
        public Dictionary<string, string> Samples { get; } = [];
    }

    readonly Contents _contents;

    public Scope(TreeNode owner, Contents contents)
    {
        _contents = contents;
        Binder = owner.Component("UIBinder");
        // The same object, not a copy: names added to Names afterwards appear in the binder.
        Binder["item_map"] = Names;
    }

    public JsonObject Binder { get; }
    public JsonObject Names { get; } = new();
    public Dictionary<string, (TreeNode Node, Element Element)> Elements { get; } = [];

    public List<object?> List(string member)
    {
        // Made and stored at the first request, so a member that nobody asks for stays out of the
        // binder.
        if (Binder[member] is List<object?> known) return known;
        var added = new List<object?>();
        Binder[member] = added;
        return added;
    }

    /// <summary>
    /// Null when no element of that name is in Elements; without a component the element's own type
    /// is used.
    /// </summary>
    public Reference? Find(string element, string? component) =>
        Elements.TryGetValue(element, out var found) ? new Reference(found.Node, component ?? found.Element.Type) : null;

    public string? SetOf(Element e) => _contents.Set.TryGetValue(e.Name ?? e["id"] ?? "", out var given) ? given : null;

    /// <summary>
    /// The owner's sample comes first. A value that is really set hides the element's own sample.
    /// On a nested binder that attribute is a list for its insides, of which only a bare "show" or
    /// "hide" concerns the element itself.
    /// </summary>
    public string? SampleOf(Element e) =>
        _contents.Samples.TryGetValue(e.Name ?? e["id"] ?? "", out var given) ? given
        : SetOf(e) is not null ? null
        : e.Word.Type == "UIBinder" ? e["sample"]?.Split(';').Select(x => x.Trim()).FirstOrDefault(x => x is "show" or "hide")
        : e["sample"];

    public Contents ContentsOf(Element piece, bool samples)
    {
        var inside = new Contents();
        Take(inside.Set, piece["set"], _contents.Set, piece.Name);
        if (samples) Take(inside.Samples, piece["sample"], _contents.Samples, piece.Name);
        return inside;
    }

    /// <summary>"Text_level: 37; row.Text_name: Attack". What comes from further out goes before.</summary>
    static void Take(Dictionary<string, string> into, string? written, Dictionary<string, string> outer, string? name)
    {
        // Only the first colon parts name and value, so "Text_time: 12:30" gives "12:30". Entries
        // without a colon, such as a bare "hide", are skipped.
        foreach (var pair in (written ?? "").Split([';'], StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = pair.IndexOf(':');
            if (colon > 0) into[pair.Substring(0, colon).Trim()] = pair.Substring(colon + 1).Trim();
        }
        // Runs second so that the outer value overwrites the one written on the piece. For a piece
        // called row, "row.Text_name" becomes "Text_name", and "row.cell.Text_name" keeps "cell."
        // for the next level.
        foreach (var pair in outer.Where(x => x.Key.StartsWith(name + ".", StringComparison.Ordinal))) into[pair.Key.Substring(name!.Length + 1)] = pair.Value;
    }
}
