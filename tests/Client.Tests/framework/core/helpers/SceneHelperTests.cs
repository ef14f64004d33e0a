/*
 * Checks the scene-graph helpers, the layers and the frame counter against a real ClientApp. xUnit
 * builds a new instance per test, so the app is started before a test and disposed after it. The
 * tests set up objects, let the app run a frame where layout, taps or drawing matter, and then
 * read the result.
 */
using System;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.core.helpers;

public sealed class SceneHelperTests : IDisposable
{
    readonly ClientApp _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Elements_are_found_by_name_or_path()
    {
        var root = new GameObject("root").Transform;
        var a = new GameObject("a", root).Transform;
        var first = new GameObject("b", a).Transform;
        // A second "b" under another parent makes the two lookups differ: the bare name finds the
        // one under "a", the path "c/b" the other.
        var second = new GameObject("b", new GameObject("c", root).Transform).Transform;
        Assert.Same(first, GlobalFunctionEx.FindChild(root, "b"));
        Assert.Same(second, root.FindRecursive("c/b"));
        Assert.Null(GlobalFunctionEx.FindChild(null, "b"));
        Assert.Equal("root/a/b", GameObjectEx.GetFullname(first.GameObject));

        Utils.ClearAllChild(root);
        Assert.Equal(0, root.ChildCount);
    }

    [Fact]
    public void Every_picture_below_answers_until_it_no_longer_does()
    {
        var layer = LayerManager.Instance.GetLayer(LayerType.TIPS)!;
        // The listener goes on the layer but the tap on the picture, so the tap counts only if
        // AddListener reaches the pictures below. The picture needs a size and one frame before it
        // can be hit.
        var image = new GameObject("picture", layer, ui: true).Add<Image>();
        (image.RectTransform.Width, image.RectTransform.Height) = (100, 100);
        var taps = 0;
        layer.AddListener(() => taps++);
        _app.Step();
        _app.Screen.Tap(image.GameObject);
        Assert.Equal(1, taps);
        layer.RemoveListener();
        Assert.Null(image.Get<UIElementClickEvent>());
    }

    [Fact]
    public void Places_pass_from_one_camera_to_another()
    {
        _app.Step();
        var page = LayerManager.Instance.GetLayer(LayerType.SCENE)!;
        var there = new GameObject("there", page, ui: true).Transform;
        // The expected pair fits a page of 720 by 1440 with its origin in the middle: 0.5 - 180 /
        // 720 = 0.25 and 0.5 + 360 / 1440 = 0.75.
        there.LocalPosition = new Vector3(-180, 360, 0);
        var viewport = Utils.GetViewportPoint(there);
        Assert.Equal((0.25f, 0.75f), (viewport.X, viewport.Y));
        Assert.Equal(-180, Utils.GetPositionWithViewportPoint(LayerType.TIPS, viewport).X);
        Assert.Equal(Vector3.Zero, Utils.GetViewportPoint(new GameObject("elsewhere").Transform));
    }

    [Fact]
    public void Layers_above_all_dialogs_stand_in_their_order()
    {
        var above = LayerManager.Instance.GetLayer(LayerType.TIPS)!.Parent!;
        Assert.Equal(["LAYER_TIPS", "LAYER_EFFECT", "LAYER_STOP_EVENTS", "LAYER_GUIDE"], Enumerable.Range(0, above.ChildCount).Select(i => above.Child(i).GameObject.Name));
        Assert.Null(LayerManager.Instance.GetLayer((LayerType)6));
    }

    [Fact]
    public void The_frame_counter_stands_at_the_foot()
    {
        var counter = new GameObject("statics").Add<Statics>();
        // Sixty steps of 1/60 s, added up as floats, may stop just short of a second; the 61st
        // carries the counter over it.
        for (var i = 0; i < 61; i++) _app.Step(1 / 60f);
        var label = counter.GameObject.GetBelow<Label>()!;
        Assert.Equal("FPS:60", label.Text);
        Assert.Contains(label.GameObject, _app.Screen.Drawn);
    }
}
