/*
 * Holds the tables of the layout language and the checks that read them. Words maps each element
 * name to its component, its style element, its wiring and its own attributes; Word.Allows adds
 * those that every element shares. FaultOf judges a single value by Choices first and Counts
 * second, using Parts and Number to take it apart. Hint serves the messages about unknown names by
 * finding the nearest known one. The tables are filled once, when the class is first used, and the
 * checks keep no state of their own.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Layouts;

/// <summary>What the binding class wires for an element.</summary>
public enum Wiring { None, Button, Toggle, Scroll, Input }

/// <summary>One kind of element of a layout file.</summary>
public sealed class Word(string name, string type, string styles, string attributes, Wiring wiring = Wiring.None)
{
    public string Name { get; } = name;
    /// <summary>The component that its name binds.</summary>
    public string Type { get; } = type;
    /// <summary>The element of the style sheet that gives its styles.</summary>
    public string Styles { get; } = styles;
    public Wiring Wiring { get; } = wiring;
    /// <summary>
    /// Goes by the style element, not the name, so "text", "rich" and "links" all count as text.
    /// </summary>
    public bool IsText => Styles == "text";
    readonly HashSet<string> _attributes = [.. attributes.Split([' '], StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>
    /// Only tells whether the attribute may stand on this element; its value is checked by FaultOf.
    /// Names are compared with their case.
    /// </summary>
    public bool Allows(string attribute) => Vocabulary.Everywhere.Contains(attribute) || _attributes.Contains(attribute);
}

/// <summary>All that a layout file can say.</summary>
public static class Vocabulary
{
    /// <summary>
    /// These three end in a space because more names are appended to them and Word splits the
    /// result at spaces. Without it, Picture + "on" would yield the single name "amounton".
    /// </summary>
    const string Picture = "sprite slice from amount ";
    const string Line = Picture + "padding spacing align sets shares ";
    const string Scrolling = Picture + "direction elastic ";

    /// <summary>Place, look and behaviour that any element may have.</summary>
    public static readonly HashSet<string> Everywhere =
    [
        "name", "id", "style", "at", "move", "size", "fill", "pivot", "scale", "turn", "step", "hidden", "touch", "alpha", "clip", "as", "fit",
        "min", "prefer", "share", "free", "sample",
    ];

    /// <summary>
    /// The names must differ: ToDictionary throws on a second equal one, and as this runs in the
    /// static initializer, the whole class would then be unusable.
    /// </summary>
    public static readonly Dictionary<string, Word> Words = new Word[]
    {
        new("node", "Transform", "panel", ""),
        new("panel", "RectTransform", "panel", Picture),
        new("image", "Image", "panel", Picture),
        new("picture", "RawImage", "panel", "texture"),
        new("text", "Label", "text", "key raw markup align wrap"),
        new("rich", "RichLabel", "text", "key raw markup align wrap"),
        new("links", "HyperlinkText", "text", "key raw markup align wrap"),
        new("button", "Button", "button", Picture, Wiring.Button),
        new("toggle", "Toggle", "toggle", Picture + "on", Wiring.Toggle),
        new("toggles", "ToggleGroup", "panel", Picture + "none"),
        new("input", "TextInput", "input", Picture + "limit lines digits hint", Wiring.Input),
        new("choice", "DropDown", "choice", Picture),
        new("slider", "Slider", "slider", Picture + "value padding"),
        new("scrollbar", "ScrollBar", "scrollbar", Picture + "value"),
        new("row", "HorizontalLayout", "panel", Line),
        new("column", "VerticalLayout", "panel", Line),
        new("grid", "GridLayout", "panel", Picture + "padding spacing align cell columns"),
        new("scroll", "ScrollView", "panel", Scrolling, Wiring.Scroll),
        new("list", "RecyclingList", "panel", Scrolling + "cell pool entrance"),
        new("use", "UIBinder", "panel", "layout set"),
        new("piece", "UIBinder", "panel", Picture),
        new("effect", "ParticleSystem", "panel", ""),
        new("figure", "Figure", "panel", ""),
    }.ToDictionary(x => x.Name);

    /// <summary>What only the style sheet may say: layouts hold no colours and no font sizes.</summary>
    public static readonly HashSet<string> SheetOnly =
    [
        "color", "pressed", "font", "font-size", "look", "gradient", "shrink", "mark", "bar", "handle", "text", "hint-text",
    ];

    public static readonly HashSet<string> Header =
    [
        "for", "is", "anim", "like", "preload", "translate", "mask-close", "mask-delay", "close-dies",
        "size", "fill", "at", "move", "pivot", "style", "clip", "alpha", "sprite", "fit", "padding", "spacing", "align",
    ];

    /// <summary>
    /// Points, YesNo, Axes and Ways must stay above Choices. Static fields are set in the order
    /// they are written, so Choices would otherwise store null arrays.
    /// </summary>
    public static readonly string[] Points = ["center", "top", "bottom", "left", "right", "top-left", "top-right", "bottom-left", "bottom-right"];
    static readonly string[] YesNo = ["yes", "no"];
    /// <summary>
    /// "width height" is one choice, compared as a whole, so "height width" is refused.
    /// </summary>
    static readonly string[] Axes = ["width", "height", "width height"];
    static readonly string[] Ways = ["vertical", "horizontal", "both"];

    /// <summary>The values an attribute takes: words of a list, or so many numbers. What is not here is free text.</summary>
    static readonly Dictionary<string, string[]> Choices = new()
    {
        ["at"] = Points,
        ["align"] = Points,
        ["hidden"] = YesNo,
        ["touch"] = YesNo,
        ["clip"] = YesNo,
        ["markup"] = YesNo,
        ["wrap"] = YesNo,
        ["slice"] = YesNo,
        ["on"] = YesNo,
        ["none"] = YesNo,
        ["digits"] = YesNo,
        ["entrance"] = YesNo,
        ["elastic"] = YesNo,
        ["free"] = YesNo,
        ["preload"] = YesNo,
        ["translate"] = YesNo,
        ["mask-close"] = YesNo,
        ["close-dies"] = YesNo,
        ["fit"] = Axes,
        ["sets"] = Axes,
        ["shares"] = Axes,
        ["direction"] = Ways,
        ["from"] = ["left", "right", "top", "bottom", "around"],
        ["is"] = ["dialog", "template", "scene"],
    };

    /// <summary>
    /// Least and Most are both included: "spacing" takes one number or two, "padding" exactly four.
    /// </summary>
    static readonly Dictionary<string, (int Least, int Most)> Counts = new()
    {
        ["move"] = (2, 2),
        ["size"] = (2, 2),
        ["fill"] = (4, 4),
        ["pivot"] = (2, 2),
        ["scale"] = (1, 2),
        ["turn"] = (1, 1),
        ["step"] = (2, 2),
        ["alpha"] = (1, 1),
        ["min"] = (2, 2),
        ["prefer"] = (2, 2),
        ["share"] = (2, 2),
        ["padding"] = (4, 4),
        ["spacing"] = (1, 2),
        ["cell"] = (2, 2),
        ["columns"] = (1, 1),
        ["amount"] = (1, 1),
        ["value"] = (1, 1),
        ["limit"] = (1, 1),
        ["lines"] = (1, 1),
        ["pool"] = (1, 1),
        ["mask-delay"] = (1, 1),
        ["font-size"] = (1, 1),
        ["shrink"] = (1, 1),
    };

    /// <summary>What is wrong with a value, or null.</summary>
    public static string? FaultOf(string word, string attribute, string value)
    {
        // A list's "cell" is free text, while a grid's "cell" must be two numbers. This has to
        // come before the lookup in Counts, which knows only the attribute and not the element.
        if (word == "list" && attribute == "cell") return null;
        if (Choices.TryGetValue(attribute, out var choices))
            return choices.Contains(value) ? null : $"\"{attribute}\" is one of {string.Join(", ", choices)}, not \"{value}\"";
        // An attribute found in neither table passes with any value. Whether the element may have
        // it at all is not asked here, but in Word.Allows.
        if (!Counts.TryGetValue(attribute, out var count)) return null;
        var parts = Parts(value);
        // Only "size" may have a star in place of a number: "* 40" is right for "size" but wrong
        // for "move".
        bool right = parts.Length >= count.Least && parts.Length <= count.Most && parts.All(x => attribute == "size" && x == "*" || Number(x) is not null);
        return right ? null : $"\"{attribute}\" takes {(count.Most == 1 ? "one number" : count.Most + " numbers")}, not \"{value}\"";
    }

    /// <summary>
    /// Runs of spaces count as one, and an empty text gives an empty array, which FaultOf refuses
    /// for every attribute in Counts since each needs at least one part.
    /// </summary>
    public static string[] Parts(string value) => value.Split([' '], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The invariant culture makes the result the same on every machine. "-0.5" is a number; "1,5",
    /// "1e3" and " 2" are not, as the styles allow no thousands, exponent or outer spaces.
    /// </summary>
    public static double? Number(string text) =>
        double.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>The known name that a misspelt one most likely means, as the end of a sentence.</summary>
    public static string Hint(string wrong, IEnumerable<string> known)
    {
        // Case is ignored for the distance, but the hint shows the name as it is known. Of equally
        // near names the first in the given order wins, as OrderBy is stable; with no names at
        // all, Name is null and the hint is empty.
        var best = known.Select(x => (Name: x, Far: Distance(wrong.ToLowerInvariant(), x.ToLowerInvariant()))).OrderBy(x => x.Far).FirstOrDefault();
        // A third of the letters may differ, but at least one: "colunm" has six letters, so two
        // changes are allowed and "column" is offered. "rwo" allows one, and "row" is two away, so
        // nothing is offered.
        return best.Name is not null && best.Far <= Math.Max(1, wrong.Length / 3) ? $"; did you mean \"{best.Name}\"?" : "";
    }

    /// <summary>
    /// Levenshtein distance: the fewest letters to insert, remove or replace. A single row is kept
    /// instead of the full table. Before any letter of a is read, row[j] is j, the cost of
    /// inserting the first j letters of b.
    /// </summary>
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int change = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                // The old row[j] must be saved before it is overwritten, as it is the diagonal for
                // the next j. In the line below, row[j] still belongs to the previous letter of a
                // (a removal), while row[j - 1] is already new (an insertion).
                diagonal = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
