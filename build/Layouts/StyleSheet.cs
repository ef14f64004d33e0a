/*
 * Reads the style sheet into named styles, colours and looks that layouts draw on. Read goes
 * through the elements from top to bottom and Take sorts them by kind, so a colour or parent style
 * must stand above whatever uses it. Styles are stored with inheritance and colour names already
 * resolved, which leaves Find a single lookup. Mistakes go to Faults, and the rest of the sheet is
 * still read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Layouts;

/// <summary>A named set of attributes and components.</summary>
public sealed class Style(Dictionary<string, string> attributes, List<Adding> adds)
{
    /// <summary>
    /// Shared by everyone who has no style, so its collections must not be changed; copy them
    /// first.
    /// </summary>
    public static readonly Style None = new([], []);
    public Dictionary<string, string> Attributes { get; } = attributes;
    public List<Adding> Adds { get; } = adds;
}

/// <summary>The looks of panels, buttons and texts by name. The only place for colours and font sizes.</summary>
public sealed class StyleSheet
{
    /// <summary>
    /// The key is the kind, a space and the name. What all of a kind share has no name and stands
    /// under the kind and the space alone.
    /// </summary>
    readonly Dictionary<string, Style> _styles = [];
    readonly Dictionary<string, string> _colors = [];

    /// <summary>Outline and shadow of texts: contents of a look file by name.</summary>
    public SortedDictionary<string, string> Looks { get; } = new(StringComparer.Ordinal);
    public List<Fault> Faults { get; } = [];

    public static StyleSheet Read(string file, string xml)
    {
        var sheet = new StyleSheet();
        try
        {
            // If the text is not well-formed, parsing throws before the first element is taken,
            // and the sheet holds one fault and no styles.
            foreach (var x in XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!.Elements()) sheet.Take(file, x);
        }
        catch (XmlException e)
        {
            sheet.Faults.Add(new Fault(file, e.LineNumber, e.LinePosition, e.Message));
        }
        return sheet;
    }

    /// <summary>The style, or null when nobody wrote it. Without a name: what all of this kind share.</summary>
    public Style? Find(string kind, string? name) => _styles.TryGetValue($"{kind} {name}", out var style) ? style : name is null ? Style.None : null;

    /// <summary>
    /// The space keeps one kind from matching a longer one that begins alike. The nameless style of
    /// a kind comes out as an empty name.
    /// </summary>
    public IEnumerable<string> NamesOf(string kind) => _styles.Keys.Where(x => x.StartsWith(kind + " ", StringComparison.Ordinal)).Select(x => x.Substring(kind.Length + 1));

    void Take(string file, XElement x)
    {
        var (kind, name) = (x.Name.LocalName, (string?)x.Attribute("name"));
        if (kind == "color") _colors[name ?? ""] = (string?)x.Attribute("value") ?? "";
        else if (kind == "look") Looks[name ?? ""] = LookFile(file, x);
        else if (Vocabulary.Words.Values.Any(w => w.Styles == kind)) TakeStyle(file, x, kind, name);
        else Say(file, x, $"a style sheet has no <{kind}>{Vocabulary.Hint(kind, Vocabulary.Words.Values.Select(w => w.Styles).Distinct())}");
    }

    void TakeStyle(string file, XElement x, string kind, string? name)
    {
        var parent = (string?)x.Attribute("style");
        // A named style without a parent starts from the nameless one of its kind, if that stands
        // above it. The nameless one itself starts from nothing. Null is left for a parent that is
        // named but unknown.
        var from = name is null ? Style.None : Find(kind, parent);
        if (from is null)
        {
            Say(file, x, $"no {kind} style \"{parent}\" stands above this one");
            // The style isn't stored, so a layout that asks for it gets a fault of its own.
            return;
        }
        // Copied, so that the attributes below override the parent's without changing them there.
        var attributes = new Dictionary<string, string>(from.Attributes);
        foreach (var a in x.Attributes())
        {
            var key = a.Name.LocalName;
            if (key is "name" or "style") continue;
            if (!Vocabulary.SheetOnly.Contains(key) && !Vocabulary.Words.Values.Any(w => w.Styles == kind && w.Allows(key))) Say(file, a, $"a {kind} style has no \"{key}\"");
            else if (Vocabulary.FaultOf(kind, key, a.Value) is { } wrong) Say(file, a, wrong);
            // Stored even after a fault. Colours are replaced by their values here, so layouts
            // never meet the names.
            attributes[key] = key is "color" or "pressed" or "gradient" ? Colors(file, a) : a.Value;
        }
        // The later style takes the place of the earlier one, but styles already derived from that
        // one keep what they copied.
        if (_styles.ContainsKey($"{kind} {name}")) Say(file, x, $"the {kind} style \"{name}\" stands twice");
        // The parent's components come first, then its own. Null for the fill leaves their texts
        // as written.
        _styles[$"{kind} {name}"] = new Style(attributes, [.. from.Adds, .. x.Elements("add").Select(a => Adding.Read(a, null))]);
    }

    /// <summary>
    /// Looks up each part by itself, because an attribute may list several colours.
    /// </summary>
    string Colors(string file, XAttribute a) => string.Join(" ", Vocabulary.Parts(a.Value).Select(c => ColorOf(file, a, c)));

    string ColorOf(string file, XObject at, string color)
    {
        // A value that begins with # is passed on unchecked.
        if (color.StartsWith("#", StringComparison.Ordinal)) return color;
        if (_colors.TryGetValue(color, out var value)) return value;
        Say(file, at, $"no colour \"{color}\"{Vocabulary.Hint(color, _colors.Keys)}");
        // A usable colour lets reading go on, so that one run can report further mistakes.
        return "#FF00FF";
    }

    /// <summary>Widths and offsets count in font sizes, so that one look serves all of them.</summary>
    string LookFile(string file, XElement x)
    {
        // Outline and shadow share this one colour.
        var color = ColorOf(file, x, (string?)x.Attribute("color") ?? "");
        var json = new JsonObject();
        // An attribute that gives no number leaves its member out. The drop is turned negative:
        // 0.05 is written as the offset [0,-0.05].
        if (Vocabulary.Number((string?)x.Attribute("outline") ?? "") is { } width) json["outline"] = new JsonObject { ["color"] = color, ["width"] = width };
        if (Vocabulary.Number((string?)x.Attribute("drop") ?? "") is { } drop) json["shadow"] = new JsonObject { ["color"] = color, ["offset"] = new object[] { 0d, -drop } };
        return json.ToString();
    }

    void Say(string file, XObject at, string text)
    {
        var place = Place.Of(at);
        Faults.Add(new Fault(file, place.Line, place.Column, text));
    }
}
