/*
 * Boils a LayoutFile down to plain values: the binding code, the names it mentions with their
 * places, and its faults. The constructor takes everything out of the element tree at once and
 * joins it into one string, which alone decides equality and hash. A build step can so compare two
 * readings of a layout and skip work when they are equal. Mention ties a name to its place, so
 * that later checks can still report a fault there.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>A name that a layout file mentions, and where.</summary>
public sealed class Mention(string name, string file, Place place) : IEquatable<Mention>
{
    public string Name { get; } = name;
    public string File { get; } = file;
    public Fault Say(string text) => new(File, place.Line, place.Column, text);

    /// <summary>
    /// Compares name, file, line and column by way of the faults they would make.
    /// </summary>
    public bool Equals(Mention? other) => other is not null && Say(Name).Equals(other.Say(other.Name));
    public override bool Equals(object? obj) => Equals(obj as Mention);
    /// <summary>
    /// The name alone is enough for a hash: equal mentions have equal names, and Equals tells the
    /// rest apart.
    /// </summary>
    public override int GetHashCode() => Name.GetHashCode();
}

/// <summary>What the compiler has to know about one layout. Compared by value, so that an edit elsewhere makes nothing anew.</summary>
public sealed class LayoutFacts : IEquatable<LayoutFacts>
{
    LayoutFacts(LayoutFile layout)
    {
        Name = layout.Name;
        Here = new Mention(layout.Name, layout.File, layout.Root.Place);
        Like = layout.Like;
        Preload = layout.Root.Says("preload");
        Classes = layout.Classes;
        Faults = layout.Faults;
        // Bound holds no name twice, so no key can clash here.
        Contract = layout.Bound.ToDictionary(x => x.Name!, x => x.Type);
        // The whole tree, root included, with and without names; Bound would miss what lies inside
        // nested pieces.
        var all = Below(layout.Root).ToList();
        Uses = [.. all.Where(x => x["layout"] is not null).Select(x => new Mention(x["layout"]!, layout.File, x.Place))];
        // Taken from Bound, so only named elements of this layout's own binder count. One with
        // "as" is left out, because it already binds another component. Names are in lower case,
        // as the generated members need them.
        Pieces = [.. layout.Bound.Where(x => x["layout"] is not null && x["as"] is null).Select(x => (x.Name!.ToLowerInvariant(), x["layout"]!))];
        Cells = [.. all.Where(x => x.Word.Name == "list" && x["cell"] is not null).Select(x => new Mention(x["cell"]!, layout.File, x.Place))];
        Components = [.. all.SelectMany(x => x.Adds).Select(x => new Mention(x.Component, layout.File, x.Place)), .. all.Where(x => x["as"] is not null).Select(x => new Mention(x["as"]!, layout.File, x.Place))];
        // A layout that is like another shares that one's binding class, and the empty text tells
        // House so.
        Code = layout.Like is null ? BindingClass.Write(layout) : "";
        // Has to come last, since it reads the properties set above. A property added later must
        // go in here too, or layouts that differ only in it would count as equal.
        _value = string.Join("\n", [
            layout.File, Code, Like, Preload.ToString(), $"{layout.Root.Place.Line}", .. Classes, .. Contract.Select(x => x.Key + " " + x.Value), .. Pieces.Select(x => x.ToString()), .. Faults.Select(x => x.ToString()),
            .. Uses.Concat(Cells).Concat(Components).Select(x => x.Say(x.Name).ToString())]);
    }

    readonly string _value;

    public string Name { get; }
    public string ShortName => Name.Substring(Name.LastIndexOf('/') + 1);
    public Mention Here { get; }
    public string? Like { get; }
    public bool Preload { get; }
    public string[] Classes { get; }
    public string Code { get; }
    public IReadOnlyList<Fault> Faults { get; }
    public IReadOnlyDictionary<string, string> Contract { get; }
    public Mention[] Uses { get; }
    /// <summary>The nested layouts with a name.</summary>
    public (string Name, string Layout)[] Pieces { get; }
    public Mention[] Cells { get; }
    public Mention[] Components { get; }

    public static LayoutFacts Of(LayoutFile layout) => new(layout);

    /// <summary>
    /// Yields an element before what is below it.
    /// </summary>
    static IEnumerable<Element> Below(Element e) => e.Children.SelectMany(Below).Prepend(e);

    public bool Equals(LayoutFacts? other) => other is not null && _value == other._value;
    public override bool Equals(object? obj) => Equals(obj as LayoutFacts);
    public override int GetHashCode() => _value.GetHashCode();
}
