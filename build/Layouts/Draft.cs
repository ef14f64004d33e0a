/*
 * Builds a new element tree from the flat children of a layout's root. A template becomes a row
 * panel whose height is reckoned beforehand; any other kind becomes a framed paper with a scroll,
 * a title ribbon and perhaps a close button. Both put their elements through Body, which stacks
 * what Groups yields. Elements are changed only through With, which copies them, so the parsed
 * layout keeps its own attributes and child lists. HeightOf repeats the sizes used in Groups and
 * Grid, and the two have to be changed together.
 */
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>Arranges a file that only lists its elements: title and close button, lists, labels in columns, buttons at the foot. Usable, not beautiful.</summary>
sealed class Draft
{
    /// <summary>
    /// Inner width of everything: the paper's 688 less 40 at either side. A change here needs one
    /// in Paper too.
    /// </summary>
    const int Width = 608;

    readonly StyleSheet _styles;

    Draft(StyleSheet styles) => _styles = styles;

    public static Element Arrange(LayoutFile layout, StyleSheet styles) => new Draft(styles).Arrange(layout);

    Element Arrange(LayoutFile layout)
    {
        var all = layout.Root.Children;
        // The computed size and sprite replace any the template's root already has.
        var placed = new Element(layout.Root.Word, layout.Root.Place, Extend(layout.Root, layout.Kind == "template" ? [("size", $"{Width} {HeightOf(all)}"), ("sprite", "panel/row")] : []));
        placed.Adds.AddRange(layout.Root.Adds);
        if (layout.Kind == "template") placed.Children.Add(Body(all, "16 12 16 12"));
        else placed.Children.Add(Paper(layout, all));
        return placed;
    }

    Element Paper(LayoutFile layout, List<Element> all)
    {
        // Only the first button with "close" in its name moves to the corner; further ones stay in
        // the body with the other buttons. Without one the paper has no close button.
        var close = all.FirstOrDefault(x => x.Word.Name == "button" && x.Name!.ToLowerInvariant().Contains("close"));
        var paper = Make("panel", ("at", "center"), ("size", "688 1240"), ("sprite", "panel/dialog"));
        var scroll = Make("scroll", ("fill", "40 84 40 44"));
        scroll.Children.Add(Body([.. all.Where(x => x != close)], null));
        paper.Children.Add(scroll);
        var ribbon = Make("panel", ("at", "top"), ("move", "0 -46"), ("size", "528 119"), ("sprite", "panel/title-ribbon"), ("slice", "no"));
        ribbon.Children.Add(Styled("sign", ("fill", "60 20 60 44"), ("raw", layout.ShortName)));
        paper.Children.Add(ribbon);
        if (close is not null) paper.Children.Add(With(close, ("at", "top-right"), ("move", "-12 -30"), ("size", "76 76"), ("sprite", "button/close")));
        return paper;
    }

    /// <summary>One column of groups, each group a grid of equal cells, so that nothing covers anything.</summary>
    Element Body(IReadOnlyCollection<Element> all, string? fill)
    {
        var body = Make("column", ("spacing", "10"), ("align", "top"));
        if (fill is not null) body = Make("column", ("fill", fill), ("spacing", "10"), ("align", "top"));
        foreach (var group in Groups(all)) body.Children.Add(group);
        return body;
    }

    /// <summary>
    /// The order of the yields is the order from top to bottom. Each kind of element must be
    /// claimed by just one group and be excluded from the rest, or it would show twice or vanish.
    /// </summary>
    IEnumerable<Element> Groups(IReadOnlyCollection<Element> all)
    {
        foreach (var list in all.Where(x => x.Word.Name is "list" or "scroll")) yield return With(list, ("size", $"{Width} 240"), ("sprite", "panel/inner"));
        foreach (var nested in all.Where(x => x.Word.Name == "use")) yield return nested;
        if (Grid(all.Where(x => x.Word.IsText).Select(x => Text(x)), 2, 34) is { } texts) yield return texts;
        if (Grid(all.Where(IsPicture).Select(x => With(x, ("sprite", IsDot(x) ? "mark/red-dot" : "panel/inner"))), 10, 52) is { } pictures) yield return pictures;
        if (Grid(all.Where(x => x.Word.Name is "toggle" or "input" or "choice" or "slider" or "scrollbar"), 2, 64) is { } controls) yield return controls;
        if (Grid(all.Where(x => x.Word.Name == "button").Select(Button), 3, 70) is { } buttons) yield return buttons;
        // Elements that no group knows stay in the tree inside a panel without size, so they are
        // kept yet take no room, and HeightOf leaves them out.
        var rest = Make("panel", ("size", "0 0"));
        rest.Children.AddRange(all.Where(x => x.Word.Name is not ("list" or "scroll" or "use" or "toggle" or "input" or "choice" or "slider" or "scrollbar" or "button") && !x.Word.IsText && !IsPicture(x)));
        if (rest.Children.Count > 0) yield return rest;
    }

    static int HeightOf(IReadOnlyCollection<Element> all)
    {
        // Rows are rounded up, each with the grid's spacing of 6, and 10 is added for the column's
        // spacing. Five texts in two columns make 3 rows: 3 * 40 + 10 = 130. An empty group takes
        // nothing, just as Grid yields none.
        int Lines(int count, int columns, int height) => count == 0 ? 0 : (count + columns - 1) / columns * (height + 6) + 10;
        return 40 + Lines(all.Count(x => x.Word.IsText), 2, 34) + Lines(all.Count(IsPicture), 10, 52) + Lines(all.Count(x => x.Word.Name == "button"), 3, 70)
            + Lines(all.Count(x => x.Word.Name is "toggle" or "input" or "choice" or "slider" or "scrollbar"), 2, 64)
            + 250 * all.Count(x => x.Word.Name is "list" or "scroll") + 110 * all.Count(x => x.Word.Name == "use");
    }

    static bool IsPicture(Element e) => e.Word.Name is "image" or "picture";

    /// <summary>
    /// Underscores are dropped before the search, so red_dot and RedDot both count.
    /// </summary>
    static bool IsDot(Element e) => e.Name!.ToLowerInvariant().Replace("_", "").Contains("reddot");

    static Element? Grid(IEnumerable<Element> elements, int columns, int height)
    {
        // The gaps are taken off before dividing, and the remainder is lost: two columns give 301,
        // three 198, ten 55.
        var grid = Make("grid", ("columns", $"{columns}"), ("cell", $"{(Width - 6 * (columns - 1)) / columns} {height}"), ("spacing", "6"), ("align", "top"), ("fit", "width height"));
        grid.Children.AddRange(elements);
        // The count is taken after filling because the elements come as a lazy query; null lets
        // Groups skip the empty group.
        return grid.Children.Count > 0 ? grid : null;
    }

    /// <summary>
    /// The element's own name is shown as its text, in place of any raw text it had.
    /// </summary>
    static Element Text(Element text) => With(text, ("raw", text.Name!), ("shrink", "0.5"), ("wrap", "no"));

    Element Button(Element button)
    {
        var shown = With(button, ("sprite", "button/small"));
        // A button with children keeps them as its face; only a bare one is labelled with its
        // name.
        if (shown.Children.Count == 0) shown.Children.Add(Styled("small", ("fill", "8 4 8 10"), ("raw", button.Name!)));
        return shown;
    }

    static Element Make(string word, params (string, string)[] attributes) => new(Vocabulary.Words[word], default, attributes.ToDictionary(x => x.Item1, x => x.Item2));

    /// <summary>
    /// The style's attributes are copied first and the given ones laid over them, so the given ones
    /// win. A style missing from the sheet leaves just those.
    /// </summary>
    Element Styled(string style, params (string, string)[] attributes) => With(new Element(Vocabulary.Words["text"], default, new Dictionary<string, string>((_styles.Find("text", style) ?? Style.None).Attributes)), attributes);

    /// <summary>
    /// The copy has lists of its own but shares the child elements, so adding a child to it leaves
    /// the source alone while changing a child would not.
    /// </summary>
    static Element With(Element e, params (string, string)[] attributes)
    {
        var changed = new Element(e.Word, e.Place, Extend(e, attributes)) { Copy = e.Copy };
        changed.Children.AddRange(e.Children);
        changed.Adds.AddRange(e.Adds);
        return changed;
    }

    static Dictionary<string, string> Extend(Element e, (string, string)[] attributes)
    {
        var all = new Dictionary<string, string>(e.Attributes);
        foreach (var (name, value) in attributes) all[name] = value;
        return all;
    }
}
