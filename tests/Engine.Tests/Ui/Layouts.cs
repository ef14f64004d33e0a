/*
 * Checks how rows, columns and grids place and size their children, and when they do so. Each test
 * builds a small tree with Group and Child, lets the layout settle, and compares the children's
 * boxes as text. Settling comes from a step of the app, or at once from RebuildNow, Arrange or
 * LayoutQueue.Settle. A change marks a group as due, and several tests depend on a group that is
 * not due being left alone. The app and the page are made anew for each test case.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly Canvas page = Stage.Page(1);

    public void Dispose() => app.Dispose();

    T Group<T>(float width, float height, Component? parent = null) where T : LayoutGroup => Stage.Put<T>(parent ?? page, typeof(T).Name, 0, 0, width, height);

    /// <summary>
    /// A negative share adds no LayoutItem, so the child takes part with its size alone; a share of
    /// zero or more adds one.
    /// </summary>
    static RectTransform Child(Component parent, float width, float height, float share = -1)
    {
        var child = Stage.Put<Image>(parent, "child", 0, 0, width, height).RectTransform;
        if (share >= 0) child.GameObject.Add<LayoutItem>().ShareWidth = share;
        return child;
    }

    /// <summary>Left, top, width and height as the group sees them.</summary>
    static string Box(RectTransform child)
    {
        var above = (RectTransform)child.Parent!;
        var place = child.LocalPosition;
        // LocalPosition is where the pivot stands, so adding Rect.X or Rect.Top gives the child's
        // edge whatever its pivot. The top is counted downwards from the parent's upper edge, so a
        // child 70 below it reads 70.
        return FormattableString.Invariant($"{place.X + child.Rect.X - above.Rect.X:0.#} {above.Rect.Top - place.Y - child.Rect.Top:0.#} {child.Width:0.#} {child.Height:0.#}");
    }

    /// <summary>
    /// Goes through the children in tree order, switched off ones included.
    /// </summary>
    static string Boxes(Component group) => string.Join(", ", Enumerable.Range(0, group.Transform.ChildCount).Select(i => Box((RectTransform)group.Transform.Child(i))));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_row_is_as_wide_as_its_visible_children(bool shown)
    {
        var row = Group<HorizontalLayout>(1, 50);
        (row.Padding, row.Spacing) = (new Vector4(10), 5);
        // When shown is false the row itself is off, and RebuildNow still has to work out its
        // size.
        row.GameObject.Active = shown;
        row.GameObject.Add<SizeFitter>().FitsWidth = true;
        Child(row, 100, 10);
        Child(row, 50, 10).GameObject.Active = false;
        Child(row, 60, 10);
        row.RectTransform.RebuildNow();
        // 10 + 100 + 5 + 60 + 10 = 185. The hidden child of 50 takes neither its width nor a
        // spacing, so the third child starts at 10 + 100 + 5 = 115.
        Assert.Equal(185, row.RectTransform.Width);
        Assert.Equal("10 10 100 10", Box((RectTransform)row.Transform.Child(0)));
        Assert.Equal("115 10 60 10", Box((RectTransform)row.Transform.Child(2)));
    }

    [Fact]
    public void A_child_of_a_clean_group_stays_where_code_puts_it()
    {
        var column = Group<VerticalLayout>(100, 300);
        var child = Child(column, 100, 40);
        app.Step();
        // Moving a child does not make its group due, so ten steps leave it where it was put.
        child.AnchoredPosition += new Vector2(30, -70);
        for (var i = 0; i < 10; i++) app.Step();
        Assert.Equal("30 70 100 40", Box(child));
        // A new child does make the group due, and the moved one is put back with it.
        Child(column, 100, 40);
        app.Step();
        Assert.Equal("0 0 100 40, 0 40 100 40", Boxes(column));
        child.AnchoredPosition += new Vector2(30, -70);
        // Arrange places the children at once, without waiting for a step and although nothing has
        // made the group due.
        column.Arrange();
        Assert.Equal("0 0 100 40, 0 40 100 40", Boxes(column));
    }

    /// <summary>
    /// At 300 the children want 50 each and the spacing 10, which leaves 190, shared 100 to 90. At
    /// 70 there are 60 units for two children that want 100 and need at least 20 and 0: each keeps
    /// its least size plus half of the rest it wanted, so 20 + 15 = 35 and 0 + 25 = 25.
    /// </summary>
    [Theory]
    [InlineData(300, "0 0 150 20, 160 0 140 20")] // what is left over goes by the shares
    [InlineData(110, "0 0 50 20, 60 0 50 20")]
    [InlineData(70, "0 0 35 20, 45 0 25 20")] // all give way, down to their least sizes
    public void A_row_shares_its_width(float width, string expected)
    {
        var row = Group<HorizontalLayout>(width, 20);
        (row.Spacing, row.SetsWidth, row.SetsHeight, row.SharesHeight) = (10, true, true, true);
        Child(row, 50, 5, share: 100);
        Child(row, 50, 5, share: 90);
        row.Transform.Child(0).Get<LayoutItem>()!.MinWidth = 20;
        app.Step();
        Assert.Equal(expected, Boxes(row));
    }

    /// <summary>
    /// Four cells of 50 with three gaps of 10 fill 230 exactly, so with 0 columns the fifth cell
    /// goes to a new line at 30 + 10 = 40. With 2 columns the lines break after two, however much
    /// width is left.
    /// </summary>
    [Theory]
    [InlineData(0, 230, "0 0 50 30, 60 0 50 30, 120 0 50 30, 180 0 50 30, 0 40 50 30")]
    [InlineData(2, 230, "0 0 50 30, 60 0 50 30, 0 40 50 30, 60 40 50 30, 0 80 50 30")]
    public void A_grid_breaks_its_lines(int columns, float width, string expected)
    {
        var grid = Group<GridLayout>(width, 200);
        (grid.Cell, grid.Spacing, grid.Columns) = (new Vector2(50, 30), new Vector2(10), columns);
        // The children's own 7 by 7 gives way to the size of the cell.
        for (var i = 0; i < 5; i++) Child(grid, 7, 7);
        app.Step();
        Assert.Equal(expected, Boxes(grid));
    }

    [Fact]
    public void Heights_follow_from_widths_through_nested_groups()
    {
        // Its height of 10 is too small on purpose: the right one can be known only after the text
        // has got its width and broken into lines.
        var outer = Group<VerticalLayout>(200, 10);
        (outer.SetsWidth, outer.SetsHeight, outer.SharesWidth) = (true, true, true);
        outer.GameObject.Add<SizeFitter>().FitsHeight = true;
        var inner = Group<HorizontalLayout>(10, 10, outer);
        (inner.SetsWidth, inner.SetsHeight, inner.Padding) = (true, true, new Vector4(20, 3, 20, 3));
        var text = Stage.Put<Label>(inner, "text", 0, 0, 10, 10);
        text.Text = "many words that need more than one line in so small a room";
        app.Step();
        // 200 less a padding of 20 on both sides leaves 160. The height goes the other way, from
        // the text up through 3 + 3 of padding to the outer group, all within one step.
        Assert.Equal(160, text.RectTransform.Width, 0.1f);
        Assert.True(text.LineCount > 2);
        Assert.Equal(text.PreferredHeight, text.RectTransform.Height, 0.1f);
        Assert.Equal(text.PreferredHeight + 6, outer.RectTransform.Height, 0.1f);

        // A shorter text must make its group and the outer one due again, so the height shrinks
        // too.
        text.Text = "one";
        app.Step();
        Assert.Equal(text.PreferredHeight + 6, outer.RectTransform.Height, 0.1f);
    }

    [Fact]
    public void Ignored_and_switched_children_take_no_room()
    {
        var row = Group<HorizontalLayout>(500, 20);
        var (a, b, c) = (Child(row, 10, 20), Child(row, 20, 20), Child(row, 30, 20));
        app.Step();
        // The item is added after the row has settled, so it must make the row due by itself; B
        // then moves to the start.
        a.GameObject.Add<LayoutItem>().Ignored = true;
        app.Step();
        Assert.Equal("0 0 20 20", Box(b));
        b.GameObject.Active = false;
        app.Step();
        Assert.Equal("0 0 30 20", Box(c));
        b.GameObject.Active = true;
        // With its item switched off, A counts again. The order is now C, A, B, so the places are
        // 0, 30 and 30 + 10 = 40.
        a.Get<LayoutItem>()!.Enabled = false;
        c.ToFirst();
        b.Width = 25;
        app.Step();
        Assert.Equal("0 0 30 20, 30 0 10 20, 40 0 25 20", Boxes(row));
    }

    [Fact]
    public void Sizes_given_by_a_group_do_not_come_back_as_wishes()
    {
        var row = Group<HorizontalLayout>(300, 20);
        (row.SetsWidth, row.SharesWidth) = (true, true);
        Child(row, 100, 20);
        Child(row, 50, 20);
        app.Step();
        // The children want 100 and 50, and the 150 left over goes half to each: 175 and 125.
        Assert.Equal("0 0 175 20, 175 0 125 20", Boxes(row));
        // At 200 the children get 125 and 75. If a given width were taken as the new wish, the way
        // back to 300 would not end at 175 and 125 again.
        row.RectTransform.Width = 200;
        app.Step();
        row.RectTransform.Width = 300;
        app.Step();
        Assert.Equal("0 0 175 20, 175 0 125 20", Boxes(row));
    }

    [Fact]
    public void What_changed_while_hidden_stands_right_at_the_show()
    {
        var dialog = Stage.Put<Image>(page, "dialog");
        dialog.GameObject.Active = false;
        var column = Group<VerticalLayout>(100, 300, dialog);
        var row = Group<HorizontalLayout>(10, 10, column);
        // The row starts 10 high and must grow to its tallest child, 40 and later 60. The place of
        // the next child in the column shows whether that height arrived.
        row.GameObject.Add<SizeFitter>().FitsHeight = true;
        Child(row, 10, 40);
        Child(column, 100, 10);
        app.Step();
        dialog.GameObject.Active = true;
        app.Step();
        Assert.Equal("0 40 100 10", Box((RectTransform)column.Transform.Child(1)));
        dialog.GameObject.Active = false;
        // Added while the dialog is off, with a step in between that must not use up the pending
        // change.
        Child(row, 10, 60);
        app.Step();
        dialog.GameObject.Active = true;
        app.Step();
        Assert.Equal("0 60 100 10", Box((RectTransform)column.Transform.Child(1)));
    }

    [Fact]
    public void A_group_moved_before_it_was_settled_is_settled_at_its_new_place()
    {
        var column = Group<VerticalLayout>(100, 300);
        var row = Group<HorizontalLayout>(100, 20, column);
        app.Step();
        // Tuple parts are made from left to right, so Item2 is the second child in the row.
        var second = (Child(row, 10, 10), Child(row, 10, 10)).Item2;
        // The row is due when it leaves the column, and it must still be settled under the page.
        row.Transform.SetParent(page.Transform);
        app.Step();
        Assert.Equal("10 0 10 10", Box(second));
    }

    [Fact]
    public void A_changing_page_allocates_nothing_and_a_resting_one_is_not_solved()
    {
        var rows = new List<HorizontalLayout>();
        for (var i = 0; i < 20; i++)
        {
            var row = Stage.Put<HorizontalLayout>(page, "row", 0, i * 30, 720, 30);
            (row.SetsWidth, row.SharesWidth) = (true, true);
            for (var n = 0; n < 20; n++) Child(row, 10, 10);
            rows.Add(row);
        }
        // Runs a few changes first, so that what is set up once is not counted later. The last
        // one, with i = 5, leaves the row at 720.
        for (var i = 0; i < 6; i++) Change(i);
        var solved = LayoutQueue.Solved;
        LayoutQueue.Settle();
        // Settling with nothing due solves nothing.
        Assert.Equal(solved, LayoutQueue.Solved);
        for (var i = 0; i < 100; i++) Change(i);
        // One solve for each change: the other 19 rows are not touched.
        Assert.Equal(solved + 100, LayoutQueue.Solved);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 100; i++) Change(i);
        }));

        void Change(int i)
        {
            // Even numbers give 713 and odd ones 720. Each run starts at 0 from a width of 720, so
            // every call is a real change.
            rows[3].RectTransform.Width = i % 2 == 0 ? 713 : 720;
            LayoutQueue.Settle();
        }
    }
}
