/*
 * Checks a scrolling list that has cells just for the rows in its window and takes them from, and
 * gives them back to, a source. Cells plays that source and counts what goes out and comes home;
 * Cell notes the row it was filled with and how often it was filled, enabled and returned. Tests
 * set Count, and Records where needed, before Refill or Refresh, then read the result through
 * Shown as row and distance from the window's top. Unless a test says otherwise, rows are 100 long
 * in a window of 300, so three fit.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ListTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly Canvas page = Stage.Page(1);
    readonly Cells cells = new();
    /// <summary>
    /// Set by the constructor, which runs after the initializers and so finds the page and the
    /// cells ready.
    /// </summary>
    RecyclingList list = null!;

    public ListTests() => list = Make<VerticalLayout>();

    public void Dispose() => app.Dispose();

    RecyclingList Make<T>() where T : LayoutGroup
    {
        var view = Stage.Put<Image>(page, "list", 0, 0, 400, 300);
        view.GameObject.Add<RectClip>();
        // With the pivot at its upper left corner and that corner at the window's top, the content
        // grows downwards as rows are added.
        var content = Stage.Put<T>(view, "content", 0, 0, 400, 300);
        (content.RectTransform.Pivot, content.RectTransform.AnchoredPosition) = (new Vector2(0, 1), new Vector2(0, 300));
        content.GameObject.Add<SizeFitter>().FitsHeight = true;
        var made = view.GameObject.Add<RecyclingList>();
        (made.Content, made.Viewport, made.Source) = (content.RectTransform, view.RectTransform, cells);
        return made;
    }

    /// <summary>The rows in view with the place of their upper edge below the window's.</summary>
    string Shown() => string.Join(" ", Enumerable.Range(0, list.Content.ChildCount).Select(i => (RectTransform)list.Content.Child(i))
        .Select(x => FormattableString.Invariant($"{x.Get<Cell>()!.Row}@{TopOf(x):0.#}")));

    /// <summary>
    /// Takes the cell's upper edge through world space into the window's own space, so scrolling is
    /// included. A negative result is an edge above the window. The pattern "is var y" matches
    /// every value and serves to give it a name.
    /// </summary>
    float TopOf(RectTransform cell) => list.Viewport.ToLocal(cell.ToWorld(new Vector3(0, cell.Rect.Top, 0))).Y is var y ? list.Viewport.Rect.Top - y : 0;

    [Fact]
    public void Rows_stand_at_the_start_or_end_at_the_far_edge()
    {
        list.Count = 20;
        // Position runs over the rows that can stand first: 20 - 3 = 17, so row 5 at the top is
        // 5/17.
        list.Refill(5);
        Assert.Equal("5@0 6@100 7@200", Shown());
        Assert.Equal(5 / 17f, list.Position.Y, 0.001f);
        Assert.Equal((5, 7), (list.FirstShown, list.LastShown));
        // Three rows are needed to fill the window, so row 19 ends at the far edge and row 17
        // stands first.
        list.Refill(19);
        Assert.Equal("17@0 18@100 19@200", Shown());
        Assert.Equal(1, list.Position.Y, 0.001f);
        list.Position = new Vector2(0, 4 / 17f);
        Assert.Equal("4@0 5@100 6@200", Shown());
        // The cells of the rows shown before have gone back, so three are out and not nine.
        Assert.Equal(3, cells.Out);
        Assert.Same(list.Content.Child(1).GameObject, list.CellOf(5));
        Assert.Null(list.CellOf(7));
        list.Count = 2;
        // Two rows do not fill the window, so the list starts at row 0 whatever row is asked for.
        list.Refill(1);
        Assert.Equal("0@0 1@100", Shown());
    }

    [Fact]
    public void Refresh_keeps_cells_and_offset_and_fills_free_room()
    {
        list.Count = 20;
        list.Refill(5);
        var (kept, times) = (list.CellOf(5), cells.Taken);
        list.Refresh();
        Assert.Equal((kept, times), (list.CellOf(5), cells.Taken));
        // Filled once by Refill and once by Refresh, in the same cell and without a new one being
        // taken.
        Assert.Equal(2, kept!.Get<Cell>()!.Fills);
        // Row 5 is now the last, so rows 3 and 4 come in above it to fill the window, while the
        // cell of row 5 is kept.
        list.Count = 6;
        list.Refresh();
        Assert.Equal("3@0 4@100 5@200", Shown());
        Assert.Same(kept, list.CellOf(5));
        list.Count = 2;
        list.Refresh();
        Assert.Equal("0@0 1@100", Shown());
        list.Count = 20;
        list.Refresh();
        Assert.Equal("0@0 1@100 2@200", Shown());
    }

    [Fact]
    public void Rows_of_unequal_length_hold_on_to_the_first_shown()
    {
        // Lengths go 40, 75, 110 and round again. The records are numbers and a cell measures by
        // its record, so a row keeps its length when others are put in before it.
        cells.LengthOf = row => 40 + row % 3 * 35;
        var rows = Enumerable.Range(0, 10).ToList();
        (list.Records, list.Count) = (rows, 10);
        list.RefillFromEnd();
        var last = (RectTransform)list.CellOf(9)!.Transform;
        Assert.Equal(300, TopOf(last) + last.Height, 0.1f);
        Assert.Equal(1, list.Position.Y, 0.001f);

        // Twenty new rows at the front turn the old row 0 into row 20, which Refill puts at the
        // top.
        rows.InsertRange(0, Enumerable.Range(100, 20));
        list.Count = 30;
        list.Refill(20);
        Assert.Equal(0, TopOf((RectTransform)list.CellOf(20)!.Transform), 0.1f);

        // Back to the start in small steps: no jumps, no gaps, no row twice.
        var before = TopOf((RectTransform)list.CellOf(20)!.Transform);
        // Ends when row 0 stands first at position 0; 400 turns are the limit should that not
        // happen.
        for (var i = 0; i < 400 && list.FirstShown + list.Position.Y > 0; i++)
        {
            var (mark, at) = (list.FirstShown, TopOf((RectTransform)list.CellOf(list.FirstShown)!.Transform));
            Wheel(0.25f);
            // A quarter turn moves the rows 20 down. The check is left out once the start is
            // reached, where the last move may be shorter.
            if (list.CellOf(mark) is { } still && list.Position.Y > 0) Assert.Equal(at + 20, TopOf((RectTransform)still.Transform), 0.1f);
            // As many cells as rows from first to last means no gap and no row twice.
            Assert.Equal(list.Content.ChildCount, list.LastShown - list.FirstShown + 1);
        }
        Assert.Equal(0, TopOf((RectTransform)list.CellOf(0)!.Transform), 0.1f);
    }

    [Fact]
    public void A_last_row_that_grows_stays_in_view()
    {
        var grown = 0f;
        cells.LengthOf = row => row == 9 ? 60 + grown : 60;
        list.Count = 10;
        list.RefillFromEnd();
        // The last row goes from 60 to 160. The list stood at its end and keeps to it: 160 + 3 *
        // 60 = 340, so row 6 begins 40 above the window.
        grown = 100;
        list.Refresh();
        Assert.Equal("6@-40 7@20 8@80 9@140", Shown());
        // Away from the end it is the first row that holds its place.
        list.Refill(2);
        list.Refresh();
        Assert.Equal(0, TopOf((RectTransform)list.CellOf(2)!.Transform));
    }

    void Wheel(float turns)
    {
        // The pointer must be over the window, here at its middle, for the wheel to reach the
        // list. A full turn moves it 80 units, and positive turns go back to the start.
        app.Platform.Next.Pointer = new Vector2(200, 150);
        app.Platform.Next.Wheel = turns;
        app.Step();
    }

    [Fact]
    public void Cells_measured_by_their_content_get_that_length()
    {
        // Must be set before cells are taken, since it decides how new ones are built.
        cells.Wraps = true;
        (list.Records, list.Count) = (new[] { "short", string.Join(' ', Enumerable.Repeat("long", 60)), "short" }, 3);
        // The cells get the full width of 400 from the group, so the long text breaks into lines,
        // and their height follows from that.
        var group = (VerticalLayout)list.Content.Layout!.Group!;
        (group.SetsWidth, group.SharesWidth) = (true, true);
        list.Refill();
        app.Step();
        var (first, second) = ((RectTransform)list.CellOf(0)!.Transform, (RectTransform)list.CellOf(1)!.Transform);
        Assert.Equal(400, second.Width);
        Assert.True(second.Height > 2 * first.Height);
        Assert.Equal(first.Height, TopOf(second), 0.1f);
        Assert.Equal(second.PreferredHeight, second.Height, 0.1f);
    }

    [Fact]
    public void A_grid_begins_with_whole_lines()
    {
        // Replaces the field, so that Shown, TopOf and the checks read the grid.
        list = Make<GridLayout>();
        var grid = (GridLayout)list.Content.Layout!.Group!;
        (grid.Cell, grid.Columns, grid.Spacing) = (new Vector2(90, 140), 4, new Vector2(10, 20));
        list.Count = 38;
        // Row 6 is in the line that begins with row 4. A line is 140 high with a gap of 20, so the
        // second starts at 160 and two fill the 300 exactly.
        list.Refill(6);
        Assert.Equal((4, 11), (list.FirstShown, list.LastShown));
        Assert.Equal("4@0 5@0 6@0 7@0 8@160 9@160 10@160 11@160", Shown());
        Assert.Equal(new Vector2(90, 140), new Vector2(((RectTransform)list.CellOf(5)!.Transform).Width, ((RectTransform)list.CellOf(5)!.Transform).Height));
        // 38 rows end with a line of two, 36 and 37; the line before it fills the rest of the
        // window.
        list.Refill(37);
        Assert.Equal("32@0 33@0 34@0 35@0 36@160 37@160", Shown());
        // The two new rows complete the last line, which was already in view.
        list.Count = 40;
        list.Refresh();
        Assert.Equal(39, list.LastShown);
        Wheel(2);
        Assert.Equal(0, list.FirstShown % 4);
        Assert.Equal(Enumerable.Range(list.FirstShown, list.Content.ChildCount), Enumerable.Range(0, list.Content.ChildCount).Select(i => list.Content.Child(i).Get<Cell>()!.Row));
    }

    [Fact]
    public void Own_children_are_left_alone()
    {
        // Put in by the test and not through the source, so the list must neither fill nor return
        // it.
        var own = Stage.Put<Image>(list.Content, "own", 0, 0, 400, 500);
        Stage.Put<Image>(list.Content, "own too", 0, 0, 400, 100);
        app.Step();
        Assert.Equal(600, list.Content.Height);
        list.Clear();
        app.Step();
        Assert.Equal((2, 600f), (list.Content.ChildCount, list.Content.Height));
        // With no rows the list still scrolls over its own children: 600 units in a window of 300.
        Wheel(-1);
        Assert.True(list.Position.Y is > 0 and < 1);
        own.GameObject.Active = false;
        list.Count = 5;
        list.Refill();
        list.Clear();
        app.Step();
        // The hidden child no longer counts, which leaves 100, and all the taken cells are home
        // again.
        Assert.Equal((2, 100f, 0), (list.Content.ChildCount, list.Content.Height, cells.Out));
        Assert.Equal((-1, -1, 0), (list.FirstShown, list.LastShown, list.Count));
    }

    [Fact]
    public void Cells_go_home_before_others_are_taken_and_wake_at_every_new_row()
    {
        list.Count = 50;
        list.Refill();
        // Starts the peak afresh from the three cells now out.
        cells.Most = cells.Out;
        // Each turn moves the list 104 units, so a new row comes in every time.
        for (var i = 0; i < 30; i++) Wheel(-1.3f);
        Assert.True(list.FirstShown > 20);
        // At most four rows touch the window at once. Taking a new cell before the old one is
        // returned would show as a higher peak.
        Assert.InRange(cells.Most, 3, 4);
        Assert.True(cells.Returned > 20);
        // A cell rests under a switched off parent, so it is enabled anew each time it comes back,
        // once for each fill.
        Assert.All(Enumerable.Range(list.FirstShown, 3), row => Assert.Equal(list.CellOf(row)!.Get<Cell>()!.Fills, list.CellOf(row)!.Get<Cell>()!.Shows));
    }

    [Theory]
    [InlineData("refill", "10@0 11@100 12@200")]
    [InlineData("refresh", "3@0 4@100 5@200")]
    [InlineData("clear", "")]
    public void What_a_fill_asks_of_the_list_wins(string what, string expected)
    {
        list.Count = 20;
        var done = false;
        cells.Filled = row =>
        {
            // Acts once, because a refill or refresh fills rows again and would otherwise call
            // itself without end.
            if (done || row != 4) return;
            done = true;
            if (what == "refill") list.Refill(10);
            else if (what == "refresh") list.Refresh();
            else list.Clear();
        };
        list.Refill(3);
        Assert.Equal(expected, Shown());
        // No cell may be lost when the outer fill is cut short: what is out must be what hangs in
        // the content.
        Assert.Equal(list.Content.ChildCount, cells.Out);
    }

    [Fact]
    public void A_fault_in_one_cell_stops_no_other()
    {
        list.Count = 3;
        // Thrown from inside Fill after the row is noted. The rows after it are still filled, and
        // the fault does not reach the caller of Refill.
        cells.Filled = row => { if (row == 1) throw new InvalidOperationException("row 1"); };
        list.Refill();
        Assert.Equal("0@0 1@100 2@200", Shown());
    }

    [Fact]
    public void Only_rows_added_at_the_far_end_enter()
    {
        list.Count = 20;
        list.Refill(5);
        Assert.Equal("5 True 5, 6 True 5, 7 True 5", string.Join(", ", cells.Entered));
        cells.Entered.Clear();
        // Goes 80 back, from 500 to 420. Row 4 comes in at the near end, and nothing is told of
        // it.
        Wheel(1);
        Assert.Empty(cells.Entered);
        // Goes 120 on, to 540, so row 8 comes in at the far end: not part of the first fill, with
        // the start of that fill still 5.
        Wheel(-1.5f);
        Assert.Equal("8 False 5", string.Join(", ", cells.Entered));
    }

    [Fact]
    public void It_can_be_filled_right_after_its_dialog_is_switched_on()
    {
        var dialog = Stage.Put<VerticalLayout>(page, "dialog", 0, 0, 400, 700);
        (dialog.SetsHeight, dialog.SharesHeight) = (true, true);
        dialog.GameObject.Active = false;
        Stage.Put<Image>(dialog, "title", 0, 0, 400, 100).GameObject.Add<LayoutItem>().PreferredHeight = 100;
        list.Transform.SetParent(dialog.Transform);
        // Title and list want 100 each of the 700, and the 500 left over is shared evenly, so the
        // list gets 350.
        list.GameObject.Add<LayoutItem>().PreferredHeight = 100;
        app.Step();
        list.Count = 20;
        dialog.GameObject.Active = true;
        // No step comes between the switch and the fill, so the list has to get its new height on
        // its own. 350 units show rows 0 to 3, the last one by half.
        list.Refill();
        Assert.Equal(350, list.Viewport.Height);
        Assert.Equal(3, list.LastShown);

        // A window that grows shows more.
        dialog.RectTransform.Height = 1100;
        app.Step();
        app.Step();
        // At 1100 the list gets 550, which reaches into row 5.
        Assert.Equal(5, list.LastShown);
    }

    [Fact]
    public void A_finger_scrolls_it_and_a_refill_ends_that()
    {
        list.Count = 50;
        list.Refill(10);
        var told = new List<float>();
        list.Changed += at => told.Add(at.Y);
        app.Press(new Vector2(200, 50));
        app.Step();
        for (var i = 1; i <= 5; i++)
        {
            // Five moves of 40 make 200, two rows, so the list goes from row 10 to row 12.
            app.Move(new Vector2(200, 50 + i * 40));
            app.Step();
        }
        Assert.Equal("12@0 13@100 14@200", Shown());
        Assert.Equal(12 / 47f, told[^1], 0.001f);
        app.Release();
        app.Step();
        app.Run(0.2f);
        // It glides on after the release, past the place where the finger left it.
        Assert.True(list.Position.Y > 12.2f / 47);
        // The refill must stop the glide, or the rows would have moved on after half a second.
        list.Refill(3);
        app.Run(0.5f);
        Assert.Equal("3@0 4@100 5@200", Shown());

        app.Press(new Vector2(200, 50));
        app.Step();
        app.Move(new Vector2(200, 90));
        app.Step();
        list.Refill(3);
        // The finger is still down from before the refill, but that drag has ended and the move
        // has no effect.
        app.Move(new Vector2(200, 190));
        app.Step();
        Assert.Equal("3@0 4@100 5@200", Shown());
    }

    [Fact]
    public void Shared_pools_grow_and_outlive_their_lists()
    {
        var template = new GameObject("cell", ui: true);
        template.Add<Cell>();
        template.Active = true;
        var pool = CellPools.Named("rows", template, 2);
        // The same name gives the same pool, so lists can share one.
        Assert.Same(pool, CellPools.Named("rows", template, 2));
        list.Source = pool;
        list.Count = 9;
        // The pool was asked for with 2 cells, and the window needs three.
        list.Refill();
        Assert.Equal("0@0 1@100 2@200", Shown());
        var cell = list.CellOf(0)!;
        list.Clear();
        Assert.Equal((1, false), (cell.Get<Cell>()!.Returns, cell.ActiveInTree));
        // The pool does not belong to the list and still gives living cells after it is gone;
        // DestroyPool ends that.
        list.GameObject.DestroyNow();
        Assert.True(pool.Take().IsAlive());
        pool.DestroyPool();
        Assert.Null(pool.Take());
    }

    /// <summary>
    /// Counts in plain fields what the list does with it. Owner stays null in cells copied from a
    /// template, which then keep their own height.
    /// </summary>
    sealed class Cell : Component, ICell, ICellEntrance
    {
        public Cells? Owner;
        public int Row = -1, Fills, Shows, Returns;

        protected override void WhenEnabled() => Shows++;

        void ICell.Fill(object? record, int index)
        {
            (Row, Fills) = (index, Fills + 1);
            // With a label the text goes in and the height is left to the SizeFitter. Otherwise
            // the height comes from the owner, by the record if that is a number and by the index
            // if not.
            if (Get<Label>() is { } label) label.Text = (string)record!;
            else if (Owner is not null) RectTransform.Height = Owner.LengthOf(record is int number ? number : index);
            // Comes last, so a listener that throws or calls the list finds the row, the count and
            // the height already set.
            Owner?.Filled?.Invoke(index);
        }

        void ICell.ScrollCellReturn() => Returns++;

        void ICellEntrance.Display(int index, bool firstFill, int fillStart) => Owner?.Entered.Add($"{index} {firstFill} {fillStart}");
    }

    /// <summary>
    /// A source that keeps returned cells under a switched off parent and hands out the last
    /// returned first. Out is the number now in use.
    /// </summary>
    sealed class Cells : ICellSource
    {
        readonly Stack<GameObject> free = [];
        GameObject? home;

        public Func<int, float> LengthOf = _ => 100;
        public Action<int>? Filled;
        public bool Wraps;
        public int Taken, Returned, Most;
        public readonly List<string> Entered = [];

        public int Out => Taken - Returned;

        public GameObject? Take()
        {
            // Counts reused cells too, and comes before Most is taken, so that the peak includes
            // this one.
            Taken++;
            Most = Math.Max(Most, Out);
            if (free.TryPop(out var cell)) return cell;
            home ??= new GameObject("home", ui: true) { Active = false };
            var made = Stage.Put<Cell>(home.Transform, "cell", 0, 0, 400, 100);
            made.Owner = this;
            if (!Wraps) return made.GameObject;
            made.GameObject.Add<Label>().Font = new Font("extrabold", Stage.File800);
            made.GameObject.Add<SizeFitter>().FitsHeight = true;
            return made.GameObject;
        }

        public void Return(GameObject cell)
        {
            Returned++;
            cell.Send<ICell>(x => x.ScrollCellReturn());
            // Moving it under the switched off home disables the cell, which makes its next use
            // count as a new show.
            cell.Transform.SetParent(home!.Transform);
            free.Push(cell);
        }

        public void DestroyPool() { }
    }
}
