using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Layouts;

/// <summary>One element of a layout, its style already applied.</summary>
public sealed class Element(Word word, Place place, Dictionary<string, string> attributes)
{
    public Word Word { get; } = word;
    public Place Place { get; } = place;
    public Dictionary<string, string> Attributes => attributes;
    public List<Element> Children { get; } = [];
    public List<Adding> Adds { get; } = [];
    /// <summary>Which of the siblings made by a range, from 0.</summary>
    public int Copy { get; set; }

    public string? this[string attribute] => attributes.TryGetValue(attribute, out var value) ? value : null;
    public string? Name => this["name"];
    /// <summary>The component that its name binds.</summary>
    public string Type => this["as"] ?? Word.Type;
    public bool Says(string attribute, bool otherwise = false) => this[attribute] is { } value ? value == "yes" : otherwise;
    public double Number(string attribute, double otherwise = 0) => this[attribute] is { } value ? Vocabulary.Number(value) ?? otherwise : otherwise;
    public double[]? Numbers(string attribute) => this[attribute] is { } value ? [.. Vocabulary.Parts(value).Select(x => Vocabulary.Number(x) ?? 0)] : null;
}

/// <summary>A component that an element carries besides its own, with values, records and references.</summary>
public sealed class Adding(string component, Place place)
{
    public string Component { get; } = component;
    public Place Place { get; } = place;
    /// <summary>The element that gets it, when that is one inside: of a nested layout, mostly.</summary>
    public string? To { get; private set; }
    /// <summary>Texts, and lists of texts or records.</summary>
    public List<(string Member, object Value, Place Place)> Values { get; } = [];

    public static Adding Read(XElement x, Func<string, string>? fill)
    {
        fill ??= text => text;
        var adding = new Adding((string?)x.Attribute("component") ?? "", Place.Of(x)) { To = x.Attribute("to") is { } to ? fill(to.Value) : null };
        foreach (var a in x.Attributes().Where(a => a.Name.LocalName is not ("component" or "to"))) adding.Values.Add((a.Name.LocalName, fill(a.Value), Place.Of(a)));
        foreach (var list in x.Elements()) adding.Values.Add((list.Name.LocalName, list.Elements().Select(item => Item(item, fill)).ToList(), Place.Of(list)));
        return adding;
    }

    static object Item(XElement x, Func<string, string> fill) =>
        x.HasAttributes ? x.Attributes().Select(a => new KeyValuePair<string, string>(a.Name.LocalName, fill(a.Value))).ToList() : fill(x.Value);
}
