/*
 * Checks what cameras and canvases bring to the screen: the drawing order, places and sizes, and
 * which objects a touch meets. Tests set up pages, cameras and sprites, step the app, and read
 * names or corners from the picture. Changes to the scene show only after the next step, so one
 * comes before each new look at the picture. The screen is 720 by 1440 unless a test sets another
 * size.
 */
using System;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.World;

public sealed class CameraTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly Texture paper = Stage.Paper();

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Makes a sprite in the world, at the origin unless told otherwise. It shows only through a
    /// camera whose layers include its own.
    /// </summary>
    SpriteRenderer Thing(string name, Vector3 at = default, int order = 0, int layer = 0)
    {
        var thing = new GameObject(name) { Layer = layer }.Add<SpriteRenderer>();
        (thing.Sprite, thing.Order) = (Stage.Piece(paper), order);
        thing.Transform.Position = at;
        return thing;
    }

    [Fact]
    public void Fields_and_dialogs_share_one_order_and_touches_go_backwards()
    {
        // The pages are not made in the order of their depths, so the order of creation cannot
        // pass for the right result.
        foreach (var (depth, name) in ((float, string)[])[(2, "second dialog"), (1.1f, "mask"), (1, "first dialog")]) Stage.Put<Image>(Stage.Page(depth), name);
        Thing("fighter", new Vector3(1000, 0, 0), layer: 1);
        Thing("chosen", new Vector3(1000, 0, 0), layer: 2);
        // Both fighters stand on one spot and only the layer bits tell them apart. Depth 2.1 lies
        // above the second dialog, 1.9 between it and the mask.
        Stage.Eye(2.1f, new Vector3(1000, 0, -10), layers: 1 << 2);
        Stage.Eye(1.9f, new Vector3(1000, 0, -10), layers: 1 << 1);
        app.Step();
        Assert.Equal("first dialog, mask, fighter, second dialog, chosen", app.Names());
        // Hits at the screen's centre come topmost first; the sprites are not among them.
        Assert.Equal("second dialog, mask, first dialog", Stage.HitNames(360, 720));
    }

    [Fact]
    public void A_canvas_stands_on_its_camera_in_the_screens_size()
    {
        var page = Stage.Page(1);
        page.Camera!.Transform.Position = new Vector3(100, 0, 0);
        app.Step();
        Assert.Equal((720, 1440, Vector3.One), (page.RectTransform.Width, page.RectTransform.Height, page.Transform.WorldScale));
        // One unit is one pixel here. The left edge is at 100 - 360 = -260, and a quarter of 720
        // further is -80; in y, -720 + 360 gives -360.
        Assert.Equal(new Vector3(-80, -360, 0), page.Camera.ViewportToWorld(new Vector3(0.25f, 0.25f, 0)));
        Assert.Equal(new Vector2(180, 360), page.Camera.WorldToScreen(new Vector3(-80, -360, 0)));
        // Match 1 goes by the height: 1280 pixels stay 1280 units, so the width stays 960.
        page.GameObject.Add<CanvasScaler>().Match = 1;
        Device.SetScreen(960, 1280);
        app.Step();
        Assert.Equal((960, 1280), (page.RectTransform.Width, page.RectTransform.Height));
        // Match 0 goes by the width: 960 pixels become 720 units, so 1280 pixels become 960.
        page.Get<CanvasScaler>()!.Match = 0;
        app.Step();
        Assert.Equal((720, 960), (page.RectTransform.Width, page.RectTransform.Height));
    }

    [Fact]
    public void A_canvas_without_camera_lies_above_all_and_meets_touches_at_every_scale()
    {
        Device.SetScreen(960, 1280);
        var free = new GameObject("free", ui: true).Add<Canvas>();
        free.GameObject.Add<CanvasScaler>();
        var taps = 0;
        Stage.Put<Image>(Stage.Page(9), "page");
        Stage.Put<Image>(free, "button", 600, 900, 100, 50).GameObject.Add<Button>().Clicked += () => taps++;
        app.Step();
        Assert.Equal("page, button", app.Names());
        app.Tap(free.Transform.Child(0).GameObject);
        Assert.Equal(1, taps);
        // The canvas is scaled by 960 / 720, so the button's corner at 600, 900 lies at pixel 800,
        // 1200, which must be its local zero.
        Assert.True(((RectTransform)free.Transform.Child(0)).ToLocal(new Vector2(800, 1200), null, out var corner));
        Assert.True(corner.Length() < 0.01f, $"{corner}");
    }

    [Fact]
    public void A_page_with_its_camera_can_be_moved_aside_unseen()
    {
        var layer = new GameObject("layer");
        var page = Stage.Page(1);
        page.Transform.SetParent(layer.Transform);
        page.Camera!.Transform.SetParent(layer.Transform);
        Stage.Put<Image>(page, "image", 10, 20, 30, 40);
        app.Step();
        var before = app.Corners();
        layer.Transform.Position = new Vector3(5000, 0, 0);
        app.Step();
        Assert.Equal(before, app.Corners());
        // The canvas takes its place from the camera and is now also the camera's parent, so a
        // move of the layer must not feed back into the picture.
        page.Camera.Transform.SetParent(page.Transform);
        layer.Transform.Position = new Vector3(100, 0, 0);
        app.Step();
        Assert.Equal(before, app.Corners());
    }

    [Fact]
    public void World_renderers_stand_by_order_then_depth_then_tree()
    {
        Stage.Eye(0);
        Thing("near", new Vector3(0, 0, -1));
        var far = Thing("far", new Vector3(0, 0, 3));
        Thing("twin", new Vector3(0, 0, 3));
        var raised = Thing("raised", new Vector3(0, 0, 9), order: 1);
        // Stands outside the view, so its name must be missing from the order.
        Thing("aside", new Vector3(100, 0, 0));
        app.Step();
        Assert.Equal("far, twin, near, raised", app.Names());
        far.Transform.Position = new Vector3(0, 0, -2);
        app.Step();
        Assert.Equal("twin, near, far, raised", app.Names());
        raised.Order = -1;
        app.Step();
        Assert.Equal("raised, twin, near, far", app.Names());
        far.Transform.Position = new Vector3(50, 0, 0);
        app.Step();
        // Back in view but switched off in the same frame, it must not show. Switched on again, it
        // takes its place by its new depth 0, between 3 and -1.
        far.Transform.Position = new Vector3(1, 0, 0);
        far.GameObject.Active = false;
        app.Step();
        Assert.Equal("raised, twin, near", app.Names());
        far.GameObject.Active = true;
        app.Step();
        Assert.Equal("raised, twin, far, near", app.Names());
    }

    [Fact]
    public void What_comes_into_view_is_drawn()
    {
        var camera = Stage.Eye(0);
        var thing = Thing("thing", new Vector3(50, 0, 0));
        app.Step();
        Assert.Equal("", app.Names());
        thing.Transform.Position = Vector3.Zero;
        app.Step();
        Assert.Equal("thing", app.Names());
        // 32 pixels are 0.32 units, and 10 units are 1440 pixels high.
        Assert.Equal(new Vector2(360 - 0.16f * 144, 720 - 0.16f * 144), app.Corners()[0]);
        camera.Transform.Position = new Vector3(50, 0, 0);
        app.Step();
        Assert.Equal("", app.Names());
        // The camera looks at the thing again, so that only its being disabled can empty the
        // picture.
        camera.Transform.Position = Vector3.Zero;
        camera.Enabled = false;
        app.Step();
        Assert.Empty(app.Picture().Items);
    }

    [Fact]
    public void A_shake_moves_the_picture_and_ends_where_it_began()
    {
        var camera = Stage.Eye(0);
        Thing("thing");
        var shake = camera.GameObject.Add<CameraShake>();
        // Rest is measured with the shake attached but not yet kicked.
        app.Step();
        var rest = app.Corners();
        shake.Kick(new Vector3(0.1f, 0, 0));
        app.Step();
        Assert.NotEqual(rest, app.Corners());
        // The kick shifts only what is drawn; whoever reads the camera's position sees no change.
        Assert.Equal(Vector3.Zero, camera.Transform.Position);
        app.Run(0.4f);
        // Compared without tolerance: nothing of the shake may remain.
        Assert.Equal(rest, app.Corners());
    }
}
