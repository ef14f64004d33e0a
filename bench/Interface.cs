/*
 * Builds two user-interface scenes for timing, both through one Builder that nests layout panels,
 * icons and labels. Page lays out its cards once in the constructor; its Step then does nothing or
 * edits one label and one row. Dialog fills a template once, then clones and destroys it by turns
 * and takes its own times over each pair of steps. The builder takes cells and texts from running
 * counters, so the order of the build calls decides what an element shows.
 */
using System;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Builds panels, icons and labels in layout groups, and numbers them.</summary>
sealed class Builder(Cells cells, Font font, float fontSize, Func<int, string> text)
{
    /// <summary>
    /// Counts from zero for each Builder; the number is used first and raised after, so the first
    /// label gets text(0).
    /// </summary>
    int icons, labels;

    /// <summary>A nine-slice with a group of its own.</summary>
    internal T Panel<T>(Transform parent, int kind, float padding, float gap, bool wide = false) where T : LineLayout
    {
        var image = new GameObject("panel", parent, ui: true).Add<Image>();
        (image.Sprite, image.Mode) = (cells.Panel(kind), ImageMode.Sliced);
        if (wide) Share(image, width: 1);
        return Group<T>(image.GameObject, padding, gap);
    }

    /// <summary>
    /// Returns the group so that a caller can still change it, as Dialog does with Align.
    /// </summary>
    internal static T Group<T>(GameObject on, float padding, float gap) where T : LineLayout
    {
        var group = on.Add<T>();
        (group.Padding, group.Spacing, group.Align) = (new Vector4(padding), gap, Align.Left);
        group.SetsWidth = group.SetsHeight = true;
        return group;
    }

    internal void Icon(Transform parent, float size)
    {
        var image = new GameObject("icon", parent, ui: true).Add<Image>();
        image.Sprite = cells.Icon(icons++);
        var item = image.GameObject.Add<LayoutItem>();
        // Minimum and preferred size are equal, so the icon asks for the same square by either
        // measure.
        item.MinWidth = item.MinHeight = item.PreferredWidth = item.PreferredHeight = size;
    }

    internal Label Label(Transform parent, bool wide = false)
    {
        var label = new GameObject("label", parent, ui: true).Add<Label>();
        (label.Font, label.FontSize, label.Wrap, label.Text) = (font, fontSize, false, text(labels++));
        if (wide) Share(label, width: 1);
        return label;
    }

    /// <summary>
    /// Sets all three values in each call, so an argument left out puts -1 back. GetOrAdd keeps one
    /// LayoutItem per object, and its minimum sizes stay as they are.
    /// </summary>
    internal static void Share(Component on, float width, float height = -1, float preferred = -1)
    {
        var item = on.GameObject.GetOrAdd<LayoutItem>();
        (item.ShareWidth, item.ShareHeight, item.PreferredWidth) = (width, height, preferred);
    }

    /// <summary>By its upper left corner from that of the parent.</summary>
    internal static void Place(Component element, float x, float y, float width, float height)
    {
        var rect = element.RectTransform;
        // Both anchors lie on one point, so ExtraSize is the whole size. Y grows upwards here,
        // hence the minus: a y of 36 ends up 36 below the parent's top.
        rect.AnchorLow = rect.AnchorHigh = rect.Pivot = new Vector2(0, 1);
        (rect.AnchoredPosition, rect.ExtraSize) = (new Vector2(x, -y), new Vector2(width, height));
    }
}

/// <summary>A page of 2,000 elements in 40 rows. It rests, or one label and one row change in every frame.</summary>
sealed class Page : Scene
{
    readonly bool changes;
    readonly LineLayout[] rows = new LineLayout[40];
    /// <summary>
    /// Set in the constructor, at row 10 and card 3, which the loops are sure to reach.
    /// </summary>
    readonly Label changing = null!;

    internal Page(Cells cells, Font font, bool changes)
    {
        this.changes = changes;
        // Label 27 reads "B027". There are 40 * 7 * 3 = 840 labels, so three digits are enough.
        var build = new Builder(cells, font, 8, k => $"{(char)('A' + k % 26)}{k:000}");
        var page = new GameObject("page", ui: true);
        page.Add<Canvas>();
        // A card with all in it is 7 objects, so a row is 1 + 7 * 7 = 50, and 40 rows make the
        // 2,000.
        for (var r = 0; r < rows.Length; r++)
        {
            var row = rows[r] = build.Panel<HorizontalLayout>(page.Transform, 0, 2, 2);
            Builder.Place(row, 0, 36 * r, Width, 36);
            for (var c = 0; c < 7; c++)
            {
                var card = build.Panel<HorizontalLayout>(row.Transform, 1, 3, 1);
                // With a preferred width of 0 and equal shares, the seven cards divide the row
                // evenly, whatever their texts need.
                Builder.Share(card, width: 1, height: 1, preferred: 0);
                build.Icon(card.Transform, 8);
                var first = build.Label(card.Transform);
                if (r == 10 && c == 3) changing = first;
                var inner = build.Panel<HorizontalLayout>(card.Transform, 2, 2, 1);
                Builder.Share(inner, width: 1, height: 1);
                build.Icon(inner.Transform, 8);
                build.Label(inner.Transform, wide: true);
                build.Label(inner.Transform);
            }
        }
    }

    internal override void Step(int frame)
    {
        if (!changes) return;
        // The remainder keeps the text at four characters, as many as the labels had at first:
        // frame 10,003 gives "0003".
        changing.Text = (frame % 10_000).ToString("0000", CultureInfo.InvariantCulture);
        // The two widths alternate, so consecutive frames each bring a real change. Row 20 is not
        // the row of the changing label, so two separate places need work.
        rows[20].RectTransform.Width = frame % 2 == 1 ? 713 : 720;
    }
}

/// <summary>A dialog of 300 elements, opened and removed again.</summary>
sealed class Dialog : Scene
{
    readonly GameObject template;
    readonly Transform page;
    /// <summary>
    /// Null until the first Open, which therefore has to come before Close.
    /// </summary>
    GameObject? open;
    /// <summary>
    /// Carries the time of an even step over to the odd one after it, where both become one entry
    /// in Times.
    /// </summary>
    double opening;

    internal Dialog(Cells cells, Font font)
    {
        page = new GameObject("page", ui: true).Add<Canvas>().Transform;
        // Marked as a template before Build adds any component or child; only its clones are put
        // under the page.
        template = new GameObject("dialog", null, ui: true) { IsTemplate = true };
        Build(new Builder(cells, font, 12, k => $"D{k:000}"), cells);
    }

    /// <summary>
    /// Step calls App.Step and fills Times by itself.
    /// </summary>
    internal override bool StepsItself => true;

    /// <summary>
    /// Children are laid out in the order they are made: header, sections, footer. That is 308
    /// objects: the dialog itself, 4 in the header, 8 sections of 37 and 7 in the footer.
    /// </summary>
    void Build(Builder build, Cells cells)
    {
        var image = template.Add<Image>();
        (image.Sprite, image.Mode) = (cells.Panel(0), ImageMode.Sliced);
        Builder.Place(image, 40, 40, 640, 1360);
        Builder.Group<VerticalLayout>(template, 8, 4).Align = Align.TopLeft;

        var header = build.Panel<HorizontalLayout>(template.Transform, 1, 6, 4, wide: true).Transform;
        build.Icon(header, 24);
        build.Label(header, wide: true);
        build.Icon(header, 24);
        for (var s = 0; s < 8; s++) AddSection(build);
        var footer = build.Panel<HorizontalLayout>(template.Transform, 1, 6, 4, wide: true).Transform;
        for (var b = 0; b < 3; b++)
        {
            var button = build.Panel<HorizontalLayout>(footer, 2, 6, 4);
            Builder.Share(button, width: 1, preferred: 0);
            build.Label(button.Transform, wide: true);
        }
    }

    void AddSection(Builder build)
    {
        var section = build.Panel<VerticalLayout>(template.Transform, 1, 6, 4, wide: true).Transform;
        var bar = build.Panel<HorizontalLayout>(section, 2, 4, 4, wide: true).Transform;
        build.Icon(bar, 16);
        build.Label(bar, wide: true);
        // Four cells of 150 and three gaps of 4 are 612 wide, just what is left of the dialog: 640
        // less 2 * 8 of its padding and 2 * 6 of the section's. Eight items fill two rows.
        var grid = new GameObject("grid", section, ui: true).Add<GridLayout>();
        (grid.Columns, grid.Spacing, grid.Cell) = (4, new Vector2(4), new Vector2(150, 24));
        for (var c = 0; c < 8; c++)
        {
            var item = build.Panel<HorizontalLayout>(grid.Transform, 2, 4, 4).Transform;
            build.Icon(item, 16);
            build.Label(item, wide: true);
            build.Label(item);
        }
    }

    /// <summary>Even frames open it, odd ones remove it.</summary>
    internal override void Step(int frame)
    {
        var from = Stopwatch.GetTimestamp();
        if (frame % 2 == 0)
        {
            Open();
            // This frame counts towards opening. The one after Close does not, as it runs when the
            // time has been added already.
            App.Step(1 / 60f);
            opening = Stopwatch.GetElapsedTime(from).TotalMilliseconds;
            return;
        }
        Close();
        Times.Add(opening + Stopwatch.GetElapsedTime(from).TotalMilliseconds);
        App.Step(1 / 60f);
    }

    internal GameObject Open() => open = template.Clone(page);

    internal void Close() => open!.DestroyNow();
}
