/*
 * Turns the XML of one layout into a tree of Elements, with styles merged in and ranges written
 * out as siblings. Read parses the text, ReadRoot makes the root, and ReadChildren and ReadCopies
 * call each other down the tree, passing on a fill function that puts numbers into texts. Bind
 * then gathers the named elements, which needs the finished tree. What is wrong in the layout is
 * collected in Faults with its place, and reading goes on where it can. The style sheet has to be
 * read before.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Layouts;

/// <summary>A layout as written: header, elements with their styles, ranges written out. Read once for both the binding class and the packed tree.</summary>
public sealed class LayoutFile
{
    static readonly Word Sheet = new("layout", "RectTransform", "panel", "");
    /// <summary>
    /// Matches a range such as {01..12}, with the first and last number as groups.
    /// </summary>
    static readonly Regex Range = new(@"\{(\d+)\.\.(\d+)\}", RegexOptions.CultureInvariant);
    static readonly Regex Identifier = new(@"^[A-Za-z_]\w*$", RegexOptions.CultureInvariant);

    readonly StyleSheet _styles;

    LayoutFile(string file, StyleSheet styles) => (File, Name, _styles) = (file, NameOf(file), styles);

    public string File { get; }
    /// <summary>"Folder/Name", as the game asks for it.</summary>
    public string Name { get; }
    public string ShortName => Name.Substring(Name.LastIndexOf('/') + 1);
    public List<Fault> Faults { get; } = [];
    /// <summary>
    /// Stands in until ReadRoot sets the real one, so that Kind, Classes and Like also work on a
    /// file that could not be parsed.
    /// </summary>
    public Element Root { get; private set; } = new(Sheet, default, []);
    /// <summary>The elements with a name, those of nested pieces left out, in the order of their names.</summary>
    public List<Element> Bound { get; private set; } = [];

    public string Kind => Root["is"] ?? "template";
    /// <summary>The UI classes that are built from this file.</summary>
    public string[] Classes => Vocabulary.Parts(Root["for"] ?? "");
    /// <summary>The layout whose contract this one repeats.</summary>
    public string? Like => Root["like"];

    /// <summary>The file's place below the folder "layouts", without its ending.</summary>
    public static string NameOf(string file)
    {
        // "C:\game\layouts\Shop\Main.xml" becomes "Shop/Main". The last folder called layouts
        // counts, and a path without one keeps all its folders.
        var path = file.Replace('\\', '/');
        int from = path.LastIndexOf("/layouts/", StringComparison.Ordinal);
        path = from < 0 ? path : path.Substring(from + "/layouts/".Length);
        return path.EndsWith(".xml", StringComparison.Ordinal) ? path.Substring(0, path.Length - 4) : path;
    }

    public static LayoutFile Read(string file, string xml, StyleSheet styles)
    {
        // Comes back even when parsing fails or the root is wrong; the caller learns of it from
        // Faults.
        var layout = new LayoutFile(file, styles);
        try
        {
            var x = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
            if (x.Name.LocalName != "layout") layout.Say(Place.Of(x), $"a layout file begins with <layout>, not <{x.Name.LocalName}>");
            else layout.ReadRoot(x);
        }
        catch (XmlException e)
        {
            layout.Faults.Add(new Fault(file, e.LineNumber, e.LinePosition, e.Message));
        }
        return layout;
    }

    void ReadRoot(XElement x)
    {
        // Faulty header attributes are reported, yet Make still copies them to the root.
        foreach (var a in x.Attributes())
        {
            var key = a.Name.LocalName;
            if (!Vocabulary.Header.Contains(key)) Say(Place.Of(a), $"a layout has no \"{key}\"{Vocabulary.Hint(key, Vocabulary.Header)}");
            else if (Vocabulary.FaultOf("layout", key, a.Value) is { } wrong) Say(Place.Of(a), wrong);
        }
        // Nothing is numbered at the root, so both calls pass a fill that returns its text
        // unchanged.
        Root = Make(x, Sheet, text => text);
        ReadChildren(x, Root, text => text);
        // The underscore counts as a space, which sorts before digits and letters: "row_b" comes
        // before "row1", though plain ordinal order has it the other way round.
        Bound = [.. Bind(Root).OrderBy(e => e.Name!.ToLowerInvariant().Replace('_', ' '), StringComparer.Ordinal)];
    }

    void ReadChildren(XElement x, Element into, Func<string, string> fill)
    {
        foreach (var child in x.Elements())
        {
            var word = child.Name.LocalName;
            // An add belongs to the element around it and follows the components that its style
            // brought.
            if (word == "add") into.Adds.Add(ReadAdd(child, fill));
            else if (Vocabulary.Words.TryGetValue(word, out var known)) ReadCopies(child, known, into, fill);
            else Say(Place.Of(child), $"unknown element <{word}>{Vocabulary.Hint(word, Vocabulary.Words.Keys)}");
        }
    }

    /// <summary>One element, or a whole family of siblings when its name holds a range.</summary>
    void ReadCopies(XElement x, Word word, Element parent, Func<string, string> fill)
    {
        // Looks at the attributes as written, before any number is filled in, and once for all
        // siblings of a range.
        CheckAttributes(x, word);
        // An id can carry the range when there is no name. The outer fill runs first, so a number
        // from a range further out is already in the text.
        var names = x.Attribute("name") ?? x.Attribute("id");
        var range = names is null ? Match.Empty : Range.Match(fill(names.Value));
        if (!range.Success)
        {
            Take(Make(x, word, fill), fill);
            return;
        }
        // The first number sets the width: {01..12} gives 01, 02 up to 12, while {1..12} gives 1,
        // 2 up to 12.
        int first = int.Parse(range.Groups[1].Value), last = int.Parse(range.Groups[2].Value), digits = range.Groups[1].Length;
        // A range that runs backwards or spans more than 200 steps makes no element at all, so a
        // slip of the pen can't flood the tree.
        if (last < first || last - first > 200) Say(Place.Of(names!), $"the range {range.Value} cannot be counted through");
        else for (int i = first; i <= last; i++)
        {
            var number = i.ToString("D" + digits);
            // For the element's own attributes: both the range and {#} become the number.
            string Numbered(string text) => Range.Replace(fill(text), number).Replace("{#}", number);
            var element = Make(x, word, Numbered);
            element.Copy = i - first;
            // What is inside gets only {#} replaced, so that a range in a child's name still makes
            // its own siblings. With Row_{1..2} around it, a child Text_{#} becomes Text_1 and
            // then Text_2. In nested ranges {#} is the outer number, as the outer fill runs first.
            Take(element, text => fill(text).Replace("{#}", number));
        }

        void Take(Element element, Func<string, string> inside)
        {
            // The element joins its parent before its children are read, which keeps siblings in
            // written order.
            parent.Children.Add(element);
            if (word.Name == "use" && x.Elements().Any(y => y.Name != "add")) Say(Place.Of(x), "<use> holds no elements: they stand in its own file");
            ReadChildren(x, element, inside);
        }
    }

    Element Make(XElement x, Word word, Func<string, string> fill)
    {
        var name = (string?)x.Attribute("style");
        // Find returns null only for a name it doesn't know, so the style attribute surely exists
        // where the fault is placed.
        var style = _styles.Find(word.Styles, name);
        if (style is null) Say(Place.Of(x.Attribute("style")!), $"unknown {word.Styles} style \"{name}\"{Vocabulary.Hint(name!, _styles.NamesOf(word.Styles))}");
        // A copy, because the style's dictionary is shared by all elements that use it.
        var attributes = new Dictionary<string, string>((style ?? Style.None).Attributes);
        // Fill and size exclude each other between style and element. What the element writes
        // removes its rival from the style, and this has to happen before its own attributes are
        // laid over: a style with size and an element with fill leave only fill.
        if (x.Attribute("fill") is not null) attributes.Remove("size");
        if (x.Attribute("at") is not null || x.Attribute("size") is not null) attributes.Remove("fill");
        foreach (var a in x.Attributes()) attributes[a.Name.LocalName] = fill(a.Value);
        var element = new Element(word, Place.Of(x), attributes);
        element.Adds.AddRange((style ?? Style.None).Adds);
        return element;
    }

    Adding ReadAdd(XElement x, Func<string, string> fill)
    {
        var adding = Adding.Read(x, fill);
        if (adding.Component == "") Say(adding.Place, "<add> names a component");
        // TipUITpl is a plain component, in spite of its name
        if (adding.Component.EndsWith("UITpl", StringComparison.Ordinal) && adding.Component != "TipUITpl" || adding.Component.EndsWith("UIDialog", StringComparison.Ordinal) || adding.Component.EndsWith("UIScene", StringComparison.Ordinal))
            Say(adding.Place, $"{adding.Component} is added by the code that asks for it, never by a layout");
        return adding;
    }

    void CheckAttributes(XElement x, Word word)
    {
        foreach (var a in x.Attributes())
        {
            var key = a.Name.LocalName;
            // A value with {#} isn't finished yet and can't be judged, so only its key is checked.
            if (!word.Allows(key))
                Say(Place.Of(a), Vocabulary.SheetOnly.Contains(key) ? $"\"{key}\" belongs in the style sheet" : $"<{word.Name}> has no \"{key}\"{Vocabulary.Hint(key, Vocabulary.Everywhere)}");
            else if (!a.Value.Contains("{#}") && Vocabulary.FaultOf(word.Name, key, a.Value) is { } wrong) Say(Place.Of(a), wrong);
        }
        if (word.Name == "use" && x.Attribute("layout") is null) Say(Place.Of(x), "<use> names a layout");
        if (word.IsText && x.Attribute("key") is not null && x.Attribute("raw") is not null) Say(Place.Of(x), "a text has a key or stands as typed, not both");
    }

    /// <summary>The named elements below one binder; each nested piece is a binder of its own.</summary>
    List<Element> Bind(Element owner)
    {
        // Case is ignored because the binding code uses names in lower case: Text_A and text_a
        // would become one member.
        var names = new Dictionary<string, Element>(StringComparer.OrdinalIgnoreCase);
        Collect(owner);
        return [.. names.Values];

        void Collect(Element parent)
        {
            // Elements without a name are searched as well, since named ones may lie below them.
            foreach (var child in parent.Children)
            {
                if (child.Name is { } name) Add(name, child);
                // The piece's own name belongs to the outer binder, what is in it to a new one.
                // The list from this inner call is dropped, but its faults stay.
                if (child.Word.Name == "piece") Bind(child);
                else Collect(child);
            }
        }

        void Add(string name, Element element)
        {
            // A malformed or repeated name is left out of Bound, while its element stays in the
            // tree. Of two equal names the first is bound.
            if (!Identifier.IsMatch(name)) Say(element.Place, $"\"{name}\" is no name: letters, digits and _ only");
            else if (names.TryGetValue(name, out var first)) Say(element.Place, $"the name \"{name}\" is bound twice, first in line {first.Place.Line}");
            else names.Add(name, element);
        }
    }

    void Say(Place place, string text) => Faults.Add(new Fault(File, place.Line, place.Column, text));
}
