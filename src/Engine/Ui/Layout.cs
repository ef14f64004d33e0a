/*
 * Arranges UI elements in rows, columns and grids and sizes them to their content. Each part
 * registers itself in its element's LayoutNode when it wakes; changed properties only mark that
 * node in LayoutQueue. When the queue solves, the node calls Measure to add up the children's
 * cached sizes and then Place, which hands each child a start and size through Give; the node
 * writes the rects afterwards. Widths are finished before heights, because the lines of a grid and
 * the height of a wrapped text depend on the width.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>A component that has a say in the layout of its element.</summary>
public abstract class LayoutPart : Component
{
    /// <summary>
    /// The last state of Enabled that was acted on. It tells a switch of this component from a mere
    /// change in the activity of its object.
    /// </summary>
    bool seenEnabled;

    private protected LayoutPart() { }

    internal LayoutNode? Node { get; private set; }

    /// <summary>One of its values changed.</summary>
    private protected void Touched()
    {
        // Before waking there is no node, so setters then only store their values; WhenWoken marks
        // the node for all of them.
        if (Node is not null) Mark(Node);
    }

    private protected abstract void Join(LayoutNode node);

    private protected abstract void Leave(LayoutNode node);

    /// <summary>
    /// Each kind of part chooses the flags that its values can affect.
    /// </summary>
    private protected abstract void Mark(LayoutNode node);

    protected override void WhenWoken()
    {
        // The parts of one element share one node, which is created by whichever asks first. It
        // has to be there before Join and Mark use it.
        Node = LayoutNode.Of(RectTransform);
        seenEnabled = Enabled;
        Join(Node);
        Mark(Node);
    }

    /// <summary>
    /// The queue drops nodes in a hidden tree but leaves their flags set. Showing therefore has to
    /// queue the node again, and None adds no further work to what is waiting.
    /// </summary>
    protected override void WhenEnabled()
    {
        WhenSwitched();
        // Changes of hidden elements have waited for the show.
        if (Node is { Waits: true }) LayoutQueue.Mark(Node, LayoutFlags.None);
    }

    protected override void WhenDisabled() => WhenSwitched();

    protected override void WhenDestroyed()
    {
        // A part that never woke has joined nothing. When the whole object goes, no layout of it
        // is left to renew; when only the part goes, the element is measured without it.
        if (Node is null) return;
        Leave(Node);
        if (GameObject.IsAlive()) Mark(Node);
    }

    // The object's own activity reaches the group above by itself.
    void WhenSwitched()
    {
        if (Enabled == seenEnabled) return;
        seenEnabled = Enabled;
        Touched();
    }
}

/// <summary>Places its children when it is dirty. They hang on its upper left corner from then on.</summary>
public abstract class LayoutGroup : LayoutPart
{
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set { if (field != value) { field = value; Touched(); } } }
    /// <summary>
    /// AlignOf needs the values to count line by line, three to a line: 5 gives 5 % 3 = 2, so 1 or
    /// right, and 5 / 3 = 1, so 0.5 or middle.
    /// </summary>
    public Align Align { get; set { if (field != value) { field = value; Touched(); } } }

    /// <summary>While a recycling list does the placing.</summary>
    internal bool Suspended { get; set { if (field != value) { field = value; Touched(); } } }

    /// <summary>Places the children again by the last measure and marks nothing dirty.</summary>
    public void Arrange()
    {
        if (Node is not { Arranges: true } node) return;
        // The cached list of children is out of date, so placing from it would miss or misplace
        // some; a full solve gathers them anew. This also covers a node that was never solved, as
        // new nodes start with this flag.
        if ((node.Flags & LayoutFlags.Kids) != 0)
        {
            LayoutQueue.Solve(node);
            return;
        }
        // Both axes come first, because Write puts start and size of both at once.
        Place(0, node);
        Place(1, node);
        node.Write();
    }

    /// <summary>
    /// The results include the padding. The children are measured for this axis already, and for
    /// axis 1 the node's width is known.
    /// </summary>
    internal abstract void Measure(int axis, LayoutNode node, out float min, out float preferred);

    /// <summary>
    /// Only calls Give on the children; their rects change in LayoutNode.Write.
    /// </summary>
    internal abstract void Place(int axis, LayoutNode node);

    internal float PaddingOf(int axis) => axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W;

    internal float PaddingBefore(int axis) => axis == 0 ? Padding.X : Padding.Y;

    /// <summary>0, 0.5 or 1 from the left or the top.</summary>
    internal float AlignOf(int axis) => (axis == 0 ? (int)Align % 3 : (int)Align / 3) * 0.5f;

    private protected override void Join(LayoutNode node) => node.Group = this;

    private protected override void Leave(LayoutNode node)
    {
        // Another group may have taken the place since, and that one must stay.
        if (node.Group == this) node.Group = null;
    }

    private protected override void Mark(LayoutNode node) => LayoutQueue.Mark(node, LayoutFlags.Dirty | LayoutFlags.Stale);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (LayoutGroup)source;
        (Padding, Align) = (other.Padding, other.Align);
    }
}

/// <summary>
/// A row or a column. Along the line the sizes of the children add up; across it the largest one
/// counts.
/// </summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set { if (field != value) { field = value; Touched(); } } }
    /// <summary>Children get their preferred width.</summary>
    public bool SetsWidth { get; set { if (field != value) { field = value; Touched(); } } }
    public bool SetsHeight { get; set { if (field != value) { field = value; Touched(); } } }
    /// <summary>Children share what is left over.</summary>
    public bool SharesWidth { get; set { if (field != value) { field = value; Touched(); } } }
    public bool SharesHeight { get; set { if (field != value) { field = value; Touched(); } } }

    private protected abstract int Along { get; }

    internal bool Sets(int axis) => axis == 0 ? SetsWidth : SetsHeight;

    /// <summary>
    /// The larger claim wins: with SharesWidth set, a child whose item asks for 3 gets three times
    /// the part of a child without an item.
    /// </summary>
    internal float ShareOf(LayoutNode kid, int axis) => Math.Max(kid.Share(axis), (axis == 0 ? SharesWidth : SharesHeight) ? 1 : 0);

    internal override void Measure(int axis, LayoutNode node, out float min, out float preferred)
    {
        var kids = node.Kids;
        var sets = Sets(axis);
        min = preferred = 0;
        foreach (var kid in kids)
        {
            // A child whose size the group does not set cannot be made smaller, so its free size
            // is also its least.
            var wanted = sets ? kid.Preferred[axis] : kid.Free[axis];
            var least = sets ? kid.Min[axis] : wanted;
            if (axis == Along) (min, preferred) = (min + least, preferred + wanted);
            else (min, preferred) = (Math.Max(min, least), Math.Max(preferred, wanted));
        }
        // Children of 50 and 80 with a spacing of 10 and a padding of 5 on each side want 130 + 10
        // + 10 = 150 along and 80 + 10 = 90 across. Without children there is no gap, rather than
        // a negative one.
        var around = PaddingOf(axis) + (axis == Along ? Spacing * Math.Max(0, kids.Length - 1) : 0);
        (min, preferred) = (min + around, preferred + around);
    }

    internal override void Place(int axis, LayoutNode node)
    {
        if (axis == Along) PlaceAlong(axis, node);
        else PlaceAcross(axis, node);
    }

    void PlaceAcross(int axis, LayoutNode node)
    {
        var room = node.Size[axis] - PaddingOf(axis);
        foreach (var kid in node.Kids)
        {
            var size = kid.Free[axis];
            // A sharing child takes all the room, another its preferred size up to the room, but
            // neither less than its minimum. With room for 100 and a minimum of 120 the child gets
            // 120 and, centred, starts 10 before the padding's edge.
            if (Sets(axis)) size = Math.Max(kid.Min[axis], ShareOf(kid, axis) > 0 ? room : Math.Min(kid.Preferred[axis], room));
            kid.Give(axis, PaddingBefore(axis) + (room - size) * AlignOf(axis), size);
        }
    }

    void PlaceAlong(int axis, LayoutNode node)
    {
        var kids = node.Kids;
        var sets = Sets(axis);
        float least = 0, wanted = 0, shares = 0;
        foreach (var kid in kids)
        {
            wanted += sets ? kid.Preferred[axis] : kid.Free[axis];
            least += kid.Min[axis];
            shares += ShareOf(kid, axis);
        }
        // What remains after padding, gaps and wishes; below zero there is too little room.
        var left = node.Size[axis] - PaddingOf(axis) - Spacing * Math.Max(0, kids.Length - 1) - wanted;
        // Alignment matters only when nobody takes the rest. Children that do not fit start at the
        // padding and run over at the end.
        var at = PaddingBefore(axis) + (left > 0 && shares == 0 ? left * AlignOf(axis) : 0);
        var extra = left > 0 && shares > 0 ? left / shares : 0;
        // Too little room: all give way alike, down to their least sizes.
        var squeeze = left < 0 && sets && wanted > least ? Math.Min(1, -left / (wanted - least)) : 0;
        foreach (var kid in kids)
        {
            // Wishes of 100 and 60 with minimums of 40 and 60 in room for 130 lack 30 of the 60
            // that can be given up. The squeeze is 0.5, and the sizes become 70 and 60.
            var size = sets ? kid.Preferred[axis] - squeeze * (kid.Preferred[axis] - kid.Min[axis]) : kid.Free[axis];
            // Where the group sets no sizes, the share becomes free space around the child: 20
            // more at centre alignment moves it by 10.
            var more = extra > 0 ? extra * ShareOf(kid, axis) : 0;
            if (sets) kid.Give(axis, at, size + more);
            else kid.Give(axis, at + more * AlignOf(axis), size);
            // The whole slot counts, including space that the child does not fill.
            at += size + more + Spacing;
        }
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (LineLayout)source;
        (Spacing, SetsWidth, SetsHeight, SharesWidth, SharesHeight) = (other.Spacing, other.SetsWidth, other.SetsHeight, other.SharesWidth, other.SharesHeight);
    }
}

public sealed class HorizontalLayout : LineLayout
{
    private protected override int Along => 0;
}

public sealed class VerticalLayout : LineLayout
{
    private protected override int Along => 1;
}

/// <summary>Cells of one size, line by line. Without a number of columns as many as there is room for.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set { if (field != value) { field = value; Touched(); } } } = new(100);
    public Vector2 Spacing { get; set { if (field != value) { field = value; Touched(); } } }
    public int Columns { get; set { if (field != value) { field = value; Touched(); } } }

    /// <summary>
    /// One spacing is added because n cells have only n - 1 gaps: a width of 320 with cells of 100
    /// and gaps of 10 gives 330 / 110 = 3. The 0.01 keeps an exact fit from losing a column to
    /// rounding. At least 1 comes out, so the divisions by the number of columns hold.
    /// </summary>
    internal int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - PaddingOf(0) + Spacing.X + 0.01f) / Math.Max(1, Cell.X + Spacing.X)));

    float Length(int axis, int cells) => PaddingOf(axis) + cells * Cell[axis] + Math.Max(0, cells - 1) * Spacing[axis];

    internal override void Measure(int axis, LayoutNode node, out float min, out float preferred)
    {
        var count = node.Kids.Length;
        if (axis == 0)
        {
            // Without fixed columns the grid would like all cells in one line but can do with a
            // single column. Fixed columns leave no such choice, and columns without a child take
            // no width.
            preferred = Length(0, Columns > 0 ? Math.Min(Columns, count) : count);
            min = Columns > 0 ? preferred : Length(0, Math.Min(1, count));
            return;
        }
        // Needs the width handed out in the first pass.
        var columns = ColumnsIn(node.Size.X);
        // Rounds up to whole lines: 7 cells in 3 columns give (7 + 2) / 3 = 3.
        min = preferred = Length(1, (count + columns - 1) / columns);
    }

    internal override void Place(int axis, LayoutNode node)
    {
        var kids = node.Kids;
        // The width decides for both axes, so that places and measured height agree on the number
        // of lines.
        var columns = ColumnsIn(node.Size.X);
        var used = Length(axis, axis == 0 ? Math.Min(columns, kids.Length) : (kids.Length + columns - 1) / columns);
        // The block of cells is aligned as a whole; a last line that is not full still starts at
        // its left.
        var at = PaddingBefore(axis) + (node.Size[axis] - used) * AlignOf(axis);
        for (var i = 0; i < kids.Length; i++)
            kids[i].Give(axis, at + (axis == 0 ? i % columns : i / columns) * (Cell[axis] + Spacing[axis]), Cell[axis]);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (GridLayout)source;
        (Cell, Spacing, Columns) = (other.Cell, other.Spacing, other.Columns);
    }
}

/// <summary>Sizes its object to the content.</summary>
public sealed class SizeFitter : LayoutPart
{
    /// <summary>
    /// Makes the preferred width the free width too, which a group above uses where it sets none.
    /// The topmost element of a solve gets it written to its rect. A suspended group on the same
    /// element switches this off.
    /// </summary>
    public bool FitsWidth { get; set { if (field != value) { field = value; Touched(); } } }
    public bool FitsHeight { get; set { if (field != value) { field = value; Touched(); } } }

    private protected override void Join(LayoutNode node) => node.Fitter = this;

    private protected override void Leave(LayoutNode node)
    {
        if (node.Fitter == this) node.Fitter = null;
    }

    /// <summary>
    /// Needs no Dirty: if the size comes out different, the node notices that and places its
    /// children again.
    /// </summary>
    private protected override void Mark(LayoutNode node) => LayoutQueue.Mark(node, LayoutFlags.Stale);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (SizeFitter)source;
        (FitsWidth, FitsHeight) = (other.FitsWidth, other.FitsHeight);
    }
}

/// <summary>Overrides what a child tells its group; -1 where nothing is set.</summary>
public sealed class LayoutItem : LayoutPart
{
    /// <summary>
    /// Zero is a real value here and overrides the measured one; only negative numbers leave it
    /// alone. A minimum above the preferred size raises the latter.
    /// </summary>
    public float MinWidth { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    public float MinHeight { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    public float PreferredWidth { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    public float PreferredHeight { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    /// <summary>
    /// A negative share counts as 0, so the group's own sharing still applies.
    /// </summary>
    public float ShareWidth { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    public float ShareHeight { get; set { if (field != value) { field = value; Touched(); } } } = -1;
    /// <summary>
    /// The group leaves the element out of its children, so it neither measures nor places it.
    /// </summary>
    public bool Ignored { get; set { if (field != value) { field = value; Touched(); } } }

    private protected override void Join(LayoutNode node) => node.Item = this;

    private protected override void Leave(LayoutNode node)
    {
        if (node.Item == this) node.Item = null;
    }

    // Shares and absence show in no measure, so the group above is told itself.
    private protected override void Mark(LayoutNode node)
    {
        // An ignored element has no group above it as far as the queue's climb is concerned, so
        // marking this node alone would not reach the group that has to close the gap.
        LayoutQueue.Mark(node, LayoutFlags.Stale);
        if (node.Rect.Parent is { } parent) LayoutQueue.ChildrenChanged(parent);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (LayoutItem)source;
        (MinWidth, MinHeight, PreferredWidth, PreferredHeight) = (other.MinWidth, other.MinHeight, other.PreferredWidth, other.PreferredHeight);
        (ShareWidth, ShareHeight, Ignored) = (other.ShareWidth, other.ShareHeight, other.Ignored);
    }
}
