/*
 * Fixes the arithmetic that ties a rect's anchors, pivot, offsets and size to its parent's rect,
 * with numbers that can be checked by hand. The tests set some of these values and read the others
 * back directly, without stepping a frame, so derived values have to be current on each read.
 * Later cases cover the screen size, a change of parent and the turn of a rect.
 */
using System;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

public sealed class RectTests : IDisposable
{
    readonly HeadlessApp app = new();

    public void Dispose() => app.Dispose();

    /// <summary>
    /// The cast holds because an object made with ui has a RectTransform as its transform.
    /// </summary>
    static RectTransform New(string name, Transform? parent = null) => (RectTransform)new GameObject(name, parent, ui: true).Transform;

    [Fact]
    public void Size_and_corners_follow_from_anchors()
    {
        var parent = New("parent");
        (parent.Width, parent.Height) = (720, 1440);
        var child = New("child", parent);
        (child.AnchorLow, child.AnchorHigh) = (Vector2.Zero, Vector2.One);
        // Stretched anchors give the parent's size plus this: 720 - 40 = 680 and 1440 - 100 =
        // 1340. With the pivot in the middle, half of it falls on each side, so the low corner is
        // (0 + 20, 10 + 50) and the high one (0 - 20, 10 - 50).
        child.ExtraSize = new Vector2(-40, -100);
        child.AnchoredPosition = new Vector2(0, 10);
        Assert.Equal((680, 1340), (child.Width, child.Height));
        Assert.Equal((new Vector2(20, 60), new Vector2(-20, -40)), (child.CornerLow, child.CornerHigh));
        Assert.Equal(new Vector3(0, 10, 0), child.LocalPosition);

        parent.Width = 500;
        Assert.Equal(460, child.Width);
        // Moving one corner leaves the other in place: the 20 and 60 given up here go into the
        // size, 460 + 20 and 1340 + 60.
        child.CornerLow = Vector2.Zero;
        Assert.Equal((480, 1400), (child.Width, child.Height));
        Assert.Equal(new Vector2(-20, -40), child.CornerHigh);
        // Setting the width is stored as a difference from the anchored span: 100 - 500 = -400.
        child.Width = 100;
        Assert.Equal(new Vector2(-400, -40), child.ExtraSize);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 10, 20, -350, -700)]
    [InlineData(1, 1, 0.5f, 0.5f, 0, 0, 360, 720)]
    [InlineData(0.5f, 0, 1, 1, 5, 5, 5, -715)]
    public void Positions_count_from_the_parents_pivot(float anchorX, float anchorY, float pivotX, float pivotY, float x, float y, float localX, float localY)
    {
        var parent = New("parent");
        (parent.Width, parent.Height) = (720, 1440);
        var child = New("child", parent);
        // The local position is (anchor - parent's pivot) * parent's size + anchored position. In
        // the first row that is -0.5 * 720 + 10 = -350 and -0.5 * 1440 + 20 = -700. The child's
        // own pivot has no part in it.
        child.AnchorLow = child.AnchorHigh = new Vector2(anchorX, anchorY);
        child.Pivot = new Vector2(pivotX, pivotY);
        child.AnchoredPosition = new Vector2(x, y);
        Assert.Equal(new Vector3(localX, localY, 0), child.LocalPosition);
        child.LocalPosition = new Vector3(7, 8, 9);
        Assert.Equal(new Vector2(x + 7 - localX, y + 8 - localY), child.AnchoredPosition);
        Assert.Equal(new Vector3(7, 8, 9), child.Position);
        // The anchored position stays, but the local one counts from the parent's pivot, which
        // moved by half its size: 360 and 720.
        parent.Pivot = Vector2.Zero;
        Assert.Equal(new Vector3(7 + 360, 8 + 720, 9), child.LocalPosition);
    }

    [Fact]
    public void A_stretched_dialog_has_its_size_when_it_wakes_and_follows_the_screen()
    {
        var hidden = new GameObject("hidden") { Active = false };
        var template = new GameObject("dialog", ui: true) { IsTemplate = true };
        ((RectTransform)template.Transform).Stretch();
        var inner = New("inner", template.Transform);
        inner.Stretch();
        inner.CornerLow = new Vector2(10);
        // The expected size fits a layout 720 wide: 1280 * 720 / 960 = 960, less the 10 of the low
        // corner gives 710 by 950. The copy has it although its parent is off and no frame has
        // passed.
        Device.SetScreen(960, 1280);
        var copy = template.Clone(hidden.Transform);
        var copied = (RectTransform)copy.Transform.Child(0);
        Assert.Equal((710, 950), (copied.Width, copied.Height));
        Device.SetScreen(720, 1800);
        Assert.Equal((710, 1790), (copied.Width, copied.Height));
    }

    [Fact]
    public void Moved_to_another_parent_it_may_keep_its_box_in_the_world()
    {
        RectTransform from = New("from"), to = New("to"), child = New("child", from);
        (from.Width, from.Height, to.Width, to.Height) = (200, 300, 50, 60);
        to.Pivot = Vector2.Zero;
        to.LocalPosition = new Vector3(30, -20, 0);
        to.LocalScale = new Vector3(2);
        child.Stretch();
        child.CornerLow = new Vector2(15, 25);
        Vector3[] before = new Vector3[4], after = new Vector3[4];
        child.WorldCorners(before);
        // The new parent differs in size, pivot, place and scale, so keeping the corners means
        // converting the offsets. The anchors must survive, or the child would no longer stretch.
        child.SetParent(to, keepWorld: true);
        child.WorldCorners(after);
        for (var i = 0; i < 4; i++) Assert.True(Vector3.Distance(before[i], after[i]) < 0.001f, $"{before[i]} became {after[i]}");
        Assert.Equal((Vector2.Zero, Vector2.One), (child.AnchorLow, child.AnchorHigh));
    }

    [Fact]
    public void Points_cross_from_the_screen_into_a_turned_rect_and_back()
    {
        var rect = New("rect");
        rect.LocalAngles = new Vector3(0, 0, 90);
        rect.LocalPosition = new Vector3(100, 200, 0);
        (rect.Width, rect.Height) = (40, 20);
        Span<Vector3> corners = stackalloc Vector3[4];
        // Corner 0 is the low left one, (-20, -10) before the turn. A quarter turn makes it (10,
        // -20), and adding the position gives (110, 180). Corner 1 is the upper left.
        rect.WorldCorners(corners);
        Assert.True(Vector3.Distance(new Vector3(110, 180, 0), corners[0]) < 0.001f);
        Assert.True(Vector3.Distance(new Vector3(90, 180, 0), corners[1]) < 0.001f);
        // Turned, the rect covers x from 90 to 110 and y from 180 to 220, so 109 is inside and 111
        // outside.
        Assert.True(rect.Contains(new Vector2(109, 219), null));
        Assert.False(rect.Contains(new Vector2(111, 200), null));
    }
}
