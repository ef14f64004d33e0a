/*
 * Drives scroll strips, a turning circle and delayed list rows through a running ClientApp, with a
 * simulated finger and frames stepped by hand. A test builds its objects on the SCENE layer, sends
 * input through _app.Screen, lets time pass with Step or Run, then reads positions, angles or
 * alphas. Strip builds the strip that two tests share and writes its callbacks to _told, so that
 * one list shows their order. Input takes effect only when a frame runs, so a step must stand
 * between a touch and the check of its result.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class ScrollTests : IDisposable
{
    readonly ClientApp _app = new();
    readonly List<string> _told = [];

    static Transform Page => LayerManager.Instance.GetLayer(LayerType.SCENE)!;

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_strip_comes_to_rest_with_an_item_in_the_middle()
    {
        var strip = Strip(Page);
        // Five items stand 185 apart around 0, so item 2 is in the middle; the outermost are drawn
        // at 0.8 of their size.
        Assert.Equal([-370, -185, 0, 185, 370], Places(strip));
        Assert.Equal(0.8f, strip.Items[4].Transform.LocalScale.X);
        _app.Step();
        Assert.Equal(2, strip.CurIndex);

        Drag(-125);
        // The finger went 125 to the left and the item 100. Item 3 now stands at 185 - 100 = 85,
        // nearer to the middle than item 2 at -100, so the next step makes it the current one.
        Assert.Equal((true, -100f), (strip.is_draging, Places(strip)[2]));
        _app.Step();
        Assert.Equal(3, strip.CurIndex);
        _app.Screen.Release();
        _app.Screen.Run(0.5f);
        Assert.Equal([-555, -370, -185, 0, 185], Places(strip));
        Assert.False(strip.is_draging);
        // The item in the middle has become the last child of the strip, so the order of the
        // children differs from that of Items.
        Assert.Equal(strip.Items[3].Transform, Page.Find("strip")!.Children.ToList()[^1]);

        _app.Screen.Tap(strip.Items[3].GameObject);
        // The index callback may name the same index twice: index 3 is told once before the end of
        // the drag and again after it.
        Assert.Equal(["index 2", "index 3", "end 3", "index 3", "tap 3"], _told);
    }

    [Fact]
    public void A_circle_turns_with_its_strip()
    {
        // Nothing here hands the strip to the circle; box is the ancestor they have in common. The
        // circle component is added once its four children exist, and the template goes under its
        // holder before the strip is made.
        var box = new GameObject("box", Page, ui: true).Transform;
        var holder = new GameObject("holder", box, ui: true).Transform;
        var template = new GameObject("circle", ui: true).Transform;
        for (var i = 0; i < 4; i++) _ = new GameObject($"{i}", template, ui: true);
        var circle = template.GameObject.Add<CircleScrollView>();
        template.SetParent(holder);
        Strip(box);
        _app.Step();
        Assert.Equal([40, 20, 0, 340], Angles(circle));

        Drag(-25);
        // One place further to the left is a turn of -20 degrees, and 0 wraps round to 340. The
        // release adds no further turn.
        Assert.Equal([20, 0, 340, 320], Angles(circle));
        _app.Screen.Release();
        _app.Screen.Run(1);
        Assert.Equal([20, 0, 340, 320], Angles(circle));
    }

    [Fact]
    public void Rows_appear_one_after_the_other()
    {
        var cells = Enumerable.Range(0, 3).Select(x => new GameObject($"{x}", Page, ui: true).Add<ScrollCellDisplay>()).ToList();
        for (var i = 0; i < 3; i++) cells[i].Display(5 + i, true, 5);
        // The alphas are joined without a separator, so a half-faded row would show up as a longer
        // text and fail the comparison.
        Assert.Equal("000", Seen());
        _app.Step(0.01f);
        Assert.Equal("100", Seen());
        _app.Step(0.03f);
        Assert.Equal("110", Seen());
        _app.Step(0.03f);
        Assert.Equal("111", Seen());

        cells[0].Display(8, false, 5);
        cells[1].Display(9, false, 5);
        // Asking twice for the same cell counts once: three calls leave an Index of 2. Cells 0 and
        // 1 are hidden again until their turn comes.
        cells[1].Display(9, false, 5);
        Assert.Equal((2, "001"), (ScrollCellDisplayManager.Instance.Index, Seen()));
        _app.Screen.Run(0.1f);
        Assert.Equal((0, "111"), (ScrollCellDisplayManager.Instance.Index, Seen()));

        // With Drag_Show off, Display leaves the cell visible at once and starts no wait.
        cells[0].Drag_Show = false;
        cells[0].Display(10, false, 5);
        Assert.Equal("111", Seen());

        string Seen() => string.Concat(cells.Select(x => x.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void A_list_with_an_entrance_brings_its_rows_in_one_by_one()
    {
        var view = new GameObject("list", Page, ui: true);
        (((RectTransform)view.Transform).Width, ((RectTransform)view.Transform).Height) = (300, 300);
        var list = view.Add<RecyclingList>();
        view.Add<ScrollEntrance>();
        var content = new GameObject("content", view.Transform, ui: true);
        content.Add<VerticalLayout>();
        (list.Viewport, list.Content) = ((RectTransform)view.Transform, (RectTransform)content.Transform);
        list.Source = CellPools.Named("rows", new GameObject("row", ui: true), 4);
        list.Count = 20;
        list.Refill(10);
        _app.Step(0.01f);
        _app.Step(0.03f);

        // The two steps are those that bring in the first two cells in the test above, so the
        // third row is still hidden.
        Assert.Equal([1, 1, 0], content.Transform.Children.ToList().Select(x => x.Get<CanvasGroup>()!.Alpha));
    }

    DynamicScrollView Strip(Transform parent)
    {
        var strip = new GameObject("strip", parent, ui: true).Add<DynamicScrollView>();
        strip.goItem = new GameObject("item", strip.Transform, ui: true);
        strip.goItem.Add<Image>().TakesTouches = true;
        strip.goItem.Add<Button>();
        strip.OnIndexChange = x => _told.Add($"index {x}");
        strip.OnEndDragCallback += x => _told.Add($"end {x}");
        strip.OnClickItemCallback += x => _told.Add($"tap {x}");
        strip.Init(5);
        return strip;
    }

    /// <summary>
    /// Leaves the finger down, so that the caller can look at the strip in mid-drag and release it
    /// himself. Press and move each get a frame of their own, of zero length, so no time passes for
    /// animations.
    /// </summary>
    void Drag(float way)
    {
        _app.Screen.Press(new Vector2(360, 720));
        _app.Step(0);
        _app.Screen.Move(new Vector2(360 + way, 720));
        _app.Step(0);
    }

    static float[] Places(DynamicScrollView strip) => [.. strip.Items.Select(x => x.RectTransform.AnchoredPosition.X)];

    /// <summary>
    /// Rounding comes before the remainder: 359.9 becomes 360 and then 0, not 360.
    /// </summary>
    static float[] Angles(CircleScrollView circle) => [.. circle.Transform.Children.ToList().Select(x => MathF.Round(x.LocalAngles.Y) % 360)];
}

file static class Walks
{
    /// <summary>
    /// Copies the walk into a list, which the tests can index from the end or pass to Select.
    /// </summary>
    public static List<Transform> ToList(this ChildWalk walk)
    {
        var all = new List<Transform>();
        foreach (var child in walk) all.Add(child);
        return all;
    }
}
