/*
 * Checks the list of draw items that the interface gives for a page: corners, colours, clips,
 * order and how pictures are joined, along with which elements a touch finds. A test builds images
 * on a page, steps the app so that the picture is brought up to date, and then reads
 * app.Picture(), app.Names() or Stage.HitNames. Changes after the first step check that an
 * existing picture is mended correctly. Fresh app, textures and page are made for each test case.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Engine.Platform;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class PictureTests : IDisposable
{
    readonly HeadlessApp app = new();
    /// <summary>
    /// Two separate textures: pictures of one can share a draw item, while pictures of different
    /// ones cannot.
    /// </summary>
    readonly Texture paper = Stage.Paper(), ink = Stage.Paper();
    readonly Canvas page = Stage.Page(1);

    public void Dispose() => app.Dispose();

    Image Picture(string name, float x, float y, float width, float height, Texture? of = null, Component? parent = null)
    {
        var image = Stage.Put<Image>(parent ?? page, name, x, y, width, height);
        // Without a texture the image has no sprite and is drawn as a plain area.
        image.Sprite = of is null ? null : Stage.Piece(of);
        return image;
    }

    /// <summary>
    /// The smallest upright box that holds the corners, so a shape of any number of points can be
    /// compared with a rectangle.
    /// </summary>
    static Rect Around(Vector2[] corners)
    {
        float x = corners.Min(c => c.X), y = corners.Min(c => c.Y);
        return new Rect(x, y, corners.Max(c => c.X) - x, corners.Max(c => c.Y) - y);
    }

    /// <summary>
    /// The border is 8 on the left and upper sides and 16 on the right and lower ones, 24 across
    /// each way. A width of 12 halves all four sides, upper and lower included, and a height of 6
    /// brings them to a quarter: 2 and 4.
    /// </summary>
    [Theory]
    [InlineData(100, 60, 8, 84, 16, 52)]
    [InlineData(12, 60, 4, 4, 8, 56)] // half as wide as its border: all of that at half its size
    [InlineData(100, 6, 2, 96, 4, 4)]
    public void A_border_keeps_its_size_or_shrinks_evenly(float width, float height, float left, float right, float low, float high)
    {
        var panel = Picture("panel", 10, 20, width, height);
        panel.Mode = ImageMode.Sliced;
        panel.Sprite = Stage.Piece(paper, 32, border: new Vector4(8, 8, 16, 16));
        app.Step();
        var corners = app.Picture().Vertices.Select(v => v.Position - new Vector2(10, 20)).ToArray();
        // Sorted without repeats, the second and the last but one are the inner edges. Where the
        // middle has no width they are one and the same value, and both indexes still find it.
        var xs = corners.Select(c => c.X).Distinct().Order().ToArray();
        var ys = corners.Select(c => c.Y).Distinct().Order().ToArray();
        Assert.Equal([0, left, right, width], new float[] { 0, xs[1], xs[^2], xs[^1] });
        Assert.Equal([0, low, high, height], new float[] { 0, ys[1], ys[^2], ys[^1] });
    }

    /// <summary>
    /// Radial filling starts at the top and goes clockwise, so a quarter is the upper right part;
    /// reversed, a half is the left side. An amount of 7 counts as full.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, false, 0.25f, 0, 0, 25, 40)]
    [InlineData(FillKind.Horizontal, true, 0.25f, 75, 0, 25, 40)]
    [InlineData(FillKind.Vertical, false, 0.5f, 0, 0, 100, 20)]
    [InlineData(FillKind.Vertical, true, 0.5f, 0, 20, 100, 20)]
    [InlineData(FillKind.Radial, false, 0.25f, 50, 20, 50, 20)]
    [InlineData(FillKind.Radial, true, 0.5f, 0, 0, 50, 40)]
    [InlineData(FillKind.Radial, false, 7f, 0, 0, 100, 40)]
    public void A_filled_image_shows_its_part(FillKind kind, bool reversed, float amount, float x, float y, float width, float height)
    {
        var image = Picture("bar", 0, 0, 100, 40, paper);
        (image.Mode, image.Fill, image.FillReversed, image.FillAmount) = (ImageMode.Filled, kind, reversed, amount);
        app.Step();
        var box = Around(app.Corners());
        Assert.True(Vector4.Distance(new Vector4(x, y, width, height), new Vector4(box.X, box.Y, box.Width, box.Height)) < 0.001f, $"{box}");
        // Not a number draws nothing at all, with no broken corners.
        image.FillAmount = float.NaN;
        app.Step();
        Assert.Empty(app.Picture().Items);
    }

    [Fact]
    public void Texts_and_pictures_that_do_not_touch_take_one_item_each()
    {
        for (int i = 0; i < 10; i++)
        {
            Picture($"row {i}", 0, i * 50, 700, 48, paper);
            // Lies on its own row but touches no other, so all rows can be drawn first and all
            // texts after them in two items, though the tree has them in turns.
            Picture($"text {i}", 10, i * 50 + 5, 300, 20, ink);
        }
        app.Step();
        Assert.Equal(2, app.Picture().Items.Count);

        // Covers a part of text 0, so it must be drawn after the texts and cannot join the rows of
        // its own texture.
        var lid = Picture("lid", 0, 0, 50, 10, paper);
        app.Step();
        Assert.Equal(3, app.Picture().Items.Count);
        lid.RectTransform.AnchoredPosition = new Vector2(20, 10);
        app.Step();
        // A plain picture has 6 indices. At its new place the lid still touches text 0 and stays
        // in an item of its own.
        Assert.Equal([6 * 10, 6 * 10, 6], app.Picture().Items.Select(x => x.IndexCount));
        // With the texture of the texts it can join their item, which is the one before it.
        lid.Sprite = Stage.Piece(ink);
        app.Step();
        Assert.Equal(2, app.Picture().Items.Count);
    }

    [Fact]
    public void Clips_nest_for_pictures_and_touches()
    {
        var outer = Stage.Put<RectClip>(page, "outer", 100, 100, 200, 200);
        // Reaches from 200 to 400 across, while the outer clip ends at 300. What both let through
        // is 200 to 300, which is the clip of the item.
        var inner = Stage.Put<RectClip>(outer, "inner", 100, 0, 200, 200);
        Picture("cut", 0, 0, 200, 200, parent: inner);
        // Starts at 320, inside the inner clip but past the end of the outer one, so no item is
        // made for it.
        Picture("outside", 120, 0, 50, 50, parent: inner);
        app.Step();
        Assert.Equal("cut", app.Names());
        Assert.Equal(new Rect(200, 100, 100, 200), Assert.Single(app.Picture().Items).Clip);
        Assert.Equal("cut", Stage.HitNames(250, 150));
        // The point is within both images, but the outer clip cuts touches off as well.
        Assert.Equal("", Stage.HitNames(330, 110));
        outer.RectTransform.AnchoredPosition = new Vector2(110, 100);
        app.Step();
        Assert.Equal(new Rect(210, 100, 100, 200), Assert.Single(app.Picture().Items).Clip);
        // The inner clip alone reaches to 400 and lets both images through.
        outer.Enabled = false;
        app.Step();
        Assert.Equal("cut, outside", app.Names());
    }

    [Fact]
    public void Groups_fade_and_refuse_touches_for_all_below()
    {
        var outer = Stage.Put<CanvasGroup>(page, "outer");
        var inner = Stage.Put<CanvasGroup>(outer, "inner");
        Picture("image", 0, 0, 50, 50, parent: inner).Color = new Color(1, 0, 0, 0.8f);
        (outer.Alpha, inner.Alpha) = (0.5f, 0.5f);
        app.Step();
        // 0.8 * 0.5 * 0.5 = 0.2, and 0.2 * 255 = 51 = 0x33 in the highest byte. Red is in the
        // lowest.
        Assert.Equal(0x330000FFu, app.Picture().Vertices[0].Rgba);
        Assert.Equal("image", Stage.HitNames(10, 10));
        outer.Alpha = 0;
        app.Step();
        Assert.Empty(app.Picture().Items);
        // Fading to nothing does not stop touches; that is left to BlocksTouches.
        Assert.Equal("image", Stage.HitNames(10, 10));
        outer.Alpha = 1;
        outer.BlocksTouches = false;
        app.Step();
        // Now 0.8 * 1 * 0.5 = 0.4, which is 102 = 0x66.
        Assert.Equal(0x660000FFu, app.Picture().Vertices[0].Rgba);
        Assert.Equal("", Stage.HitNames(10, 10));
    }

    /// <summary>
    /// Takes touches right of 25 alone, so the same element is passed over at 10 and found at 30.
    /// </summary>
    sealed class Refuses : Component, IHitFilter
    {
        public bool Accepts(Vector2 screen, Camera? camera) => screen.X > 25;
    }

    [Fact]
    public void Canvases_draw_at_their_place_or_by_their_own_order()
    {
        Picture("low", 0, 0, 50, 50);
        var inner = Stage.Put<Canvas>(page, "inner");
        Picture("inside", 0, 0, 50, 50, parent: inner);
        Picture("high", 0, 0, 50, 50).GameObject.Add<Refuses>();
        var free = new GameObject("free", ui: true).Add<Canvas>();
        Picture("waiting", 0, 0, 50, 50, parent: free);
        app.Step();
        // Without an order of its own the inner canvas is drawn at its place in the tree, between
        // its neighbours.
        Assert.Equal("low, inside, high, waiting", app.Names());
        // Hits are named from the top down. At 10 "high" refuses the touch, and what lies beneath
        // it is still found.
        Assert.Equal("waiting, inside, low", Stage.HitNames(10, 10));
        (inner.OwnOrder, inner.Order) = (true, 1);
        free.Enabled = false;
        app.Step();
        Assert.Equal("low, high, inside", app.Names());
        // A lower order puts the inner canvas under the rest of the page. It is still drawn,
        // though it no longer takes touches.
        inner.Order = -1;
        inner.TakesTouches = false;
        app.Step();
        Assert.Equal("inside, low, high", app.Names());
        Assert.Equal("high, low", Stage.HitNames(30, 10));
        inner.Enabled = false;
        // With its camera off the page is neither drawn nor hit.
        page.Camera!.Enabled = false;
        app.Step();
        Assert.Equal("", app.Names());
        Assert.Equal("", Stage.HitNames(30, 10));
    }

    [Fact]
    public void Grey_and_holes_are_materials()
    {
        var image = Picture("image", 0, 0, 720, 1440);
        image.Material = Material.Grey;
        app.Step();
        Assert.True(Assert.Single(app.Picture().Items).Grey);
        // Checks grey with a sprite too, as the image was a plain area until now.
        image.Sprite = Stage.Piece(paper);
        app.Step();
        Assert.True(Assert.Single(app.Picture().Items).Grey);
        image.Material = null;
        app.Step();
        Assert.False(Assert.Single(app.Picture().Items).Grey);
        // The camera greys the image although it has no material of its own.
        page.Camera!.Grey = true;
        app.Step();
        Assert.True(Assert.Single(app.Picture().Items).Grey);

        var hole = new Material(new Shader("hole-rect"));
        image.Material = hole;
        app.Step();
        // Set after the material was first drawn, so a change to a material in use must reach the
        // picture.
        hole.Set("_Center", new Vector4(100, -50, 0, 0));
        hole.Set("_SliderX", 30);
        hole.Set("_SliderY", 20);
        app.Step();
        var item = Assert.Single(app.Picture().Items);
        // The centre is counted from the middle of the image, 360 and 720, so 100 and -50 give 460
        // and 670. The two sliders follow unchanged.
        Assert.Equal((DrawEffect.HoleRect, new Vector4(460, 670, 30, 20)), (item.Effect, item.Values));
    }

    [Fact]
    public void Elements_changed_while_hidden_are_right_when_shown()
    {
        var box = Stage.Put<CanvasGroup>(page, "box");
        var image = Picture("image", 10, 0, 50, 50, parent: box);
        app.Step();
        box.GameObject.Active = false;
        app.Step();
        Assert.Equal("", app.Names());
        // Two changes with a step between them while the box is off: neither may be lost or drawn
        // too early.
        image.RectTransform.AnchoredPosition = new Vector2(20, 0);
        app.Step();
        image.RectTransform.ExtraSize = new Vector2(30, 30);
        Picture("new", 200, 0, 50, 50, parent: box);
        box.GameObject.Active = true;
        app.Step();
        Assert.Equal("image, new", app.Names());
        // Corner 2 is the upper right one: 20 + 30 = 50 across and 30 up.
        Assert.Equal(new Vector2(50, 30), app.Corners()[2]);
        page.GameObject.Active = false;
        app.Step();
        // The same again with the whole page off instead of one box.
        Picture("newer", 300, 0, 50, 50, parent: box);
        page.GameObject.Active = true;
        app.Step();
        Assert.Equal("image, new, newer", app.Names());
    }

    [Fact]
    public void A_missing_picture_leaves_no_box()
    {
        // The sprite's path leads to nothing. An image without a sprite would be drawn as a plain
        // area, but one whose sprite was not found must not be.
        TreeReader.Read("""{ "name": "lost", "rect": { "size": [50, 50] }, "components": { "Image": { "Sprite": "no/such.atlas#leaf" } } }"""u8.ToArray()).Clone(page.Transform);
        app.Step();
        Assert.Equal("", app.Names());
    }

    [Fact]
    public void A_page_at_rest_costs_nothing_and_keeps_its_picture()
    {
        // Forty to a line, 18 apart across and 28 up. At 16 by 24 no two touch.
        for (int i = 0; i < 2000; i++) Picture("element", i % 40 * 18, i / 40 * 28, 16, 24, i % 2 == 0 ? paper : ink);
        // Lets the page settle before allocations are counted.
        for (int i = 0; i < 5; i++) app.Step();
        var version = app.Picture().Version;
        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < 600; i++) app.Step();
        }));
        // The same version after 600 steps means the picture was kept and not built again.
        Assert.Equal(version, app.Picture().Version);
    }
}
