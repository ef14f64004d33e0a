/*
 * Makes two pictures of the same tree on a coarse grid of samples and compares them number by
 * number. Change alters the tree at random, the app takes a step, then Drawn reads the app's draw
 * list while Wanted walks the tree itself. Both end in Paint, whose result depends on colour, area
 * and order, so a stale vertex, clip or sort order shows as a different number. Only the tree is
 * shared between them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Ui;

/// <summary>
/// Whatever happened before, the picture is the one that the tree describes now: random changes, and after each step a
/// comparison with a plain painter that knows nothing of kept vertices and joined items.
/// </summary>
public sealed class AnyOrderTests : IDisposable
{
    /// <summary>
    /// Divides 720 and 1440 evenly, giving 30 x 60 = 1800 samples.
    /// </summary>
    const int Step = 24; // one sample in so many pixels

    readonly HeadlessApp app = new();
    /// <summary>
    /// Alike in looks but each on its own texture, so a swap alters how items can be joined and not
    /// what Paint expects.
    /// </summary>
    readonly Sprite[] sprites = [Stage.Piece(Stage.Paper()), Stage.Piece(Stage.Paper()), Stage.Piece(Stage.Paper())];

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Kept_parts_of_the_picture_never_lag_behind(int seed)
    {
        // A fixed seed repeats the same changes, so a failing round can be run again.
        var random = new Random(seed);
        var pages = new List<Canvas> { Stage.Page(1, "low"), Stage.Page(2, "high") };
        var all = new List<GameObject>();
        for (int round = 0; round < 400; round++)
        {
            // Counts down to 0 inclusive, which makes one to four changes.
            for (int i = random.Next(4); i >= 0; i--) Change(random, pages, all);
            // Asks for hits after the changes and before the step, so a query on a half-updated
            // tree must not spoil the next picture.
            if (random.Next(8) == 0) Stage.HitNames(random.Next(720), random.Next(1440));
            app.Step();
            var (wanted, drawn) = (Wanted(pages), Drawn());
            // Sample 95, for example, is column 5 of row 3 and is reported at 120, 72.
            for (int i = 0; i < wanted.Length; i++)
                Assert.True(wanted[i] == drawn[i], $"round {round}, at {i % (720 / Step) * Step}, {i / (720 / Step) * Step}: {wanted[i]:X8} wanted, {drawn[i]:X8} drawn");
        }
    }

    void Change(Random random, List<Canvas> pages, List<GameObject> all)
    {
        var parent = all.Count == 0 || random.Next(3) == 0 ? pages[random.Next(2)].GameObject : all[random.Next(all.Count)];
        // Always adds below 20 elements; beyond that the chance is 8 in the count, so at 40 it is
        // one in five and the tree does not grow without bound.
        if (all.Count < 20 || random.Next(all.Count) < 8)
        {
            var image = Stage.Put<Image>(parent.Transform, "image", random.Next(300), random.Next(600), 50 + random.Next(400), 50 + random.Next(500));
            (image.Sprite, image.Color) = (sprites[random.Next(3)], Unique(random));
            all.Add(image.GameObject);
            return;
        }
        var one = all[random.Next(all.Count)];
        var place = (RectTransform)one.Transform;
        switch (random.Next(14))
        {
            case 0: place.AnchoredPosition = new Vector2(random.Next(500), random.Next(900)); break;
            case 1: place.ExtraSize = new Vector2(random.Next(500), random.Next(900)); break;
            case 2: one.Get<Image>()!.Color = Unique(random); break;
            case 3: one.Get<Image>()!.Sprite = sprites[random.Next(3)]; break;
            case 4: one.Get<Image>()!.Enabled ^= true; break;
            case 5 or 6: one.Active ^= true; break;
            case 7: place.Index = random.Next(5); break;
            // An element must not move below itself or its own descendants. If the guard fails, no
            // other case matches and the tree stays as it is.
            case 8 when !parent.Transform.IsBelow(place) && parent != one: place.SetParent(parent.Transform); break;
            case 9: one.GetOrAdd<CanvasGroup>().Alpha = random.Next(3) / 2f; break;
            case 10: one.GetOrAdd<RectClip>().Enabled = random.Next(2) == 0; break;
            case 11:
                var inner = one.GetOrAdd<Canvas>();
                (inner.OwnOrder, inner.Order, inner.Enabled) = (random.Next(2) == 0, random.Next(-2, 3), random.Next(4) > 0);
                break;
            // Swapping cameras swaps their depths, so the other page now lies on top.
            case 12: (pages[0].Camera, pages[1].Camera) = (pages[1].Camera, pages[0].Camera); break;
            case 13:
                one.Destroy();
                // Whatever was destroyed along with the element must leave the list too, or a
                // later change would pick a dead object.
                all.RemoveAll(x => !x.IsAlive());
                break;
        }
    }

    static Color Unique(Random random) => new(random.Next(256) / 255f, random.Next(256) / 255f, random.Next(256) / 255f);

    /// <summary>The picture that the draw list gives. Only boxes occur.</summary>
    uint[] Drawn()
    {
        var picture = app.Picture();
        var screen = new uint[720 / Step * (1440 / Step)];
        foreach (var item in picture.Items)
        {
            // Six indices make one box of two triangles; the first and the third name opposite
            // corners.
            for (int i = item.FirstIndex; i < item.FirstIndex + item.IndexCount; i += 6)
            {
                var (low, high) = (picture.Vertices[picture.Indices[i]], picture.Vertices[picture.Indices[i + 2]]);
                Paint(screen, new Rect(low.Position.X, low.Position.Y, high.Position.X - low.Position.X, high.Position.Y - low.Position.Y).Common(item.Clip), low.Rgba);
            }
        }
        return screen;
    }

    static uint[] Wanted(List<Canvas> pages)
    {
        var screen = new uint[720 / Step * (1440 / Step)];
        foreach (var page in pages.OrderBy(x => x.Camera!.Depth))
        {
            var layers = new List<(int Order, Action Draw)>();
            Layer(page, 1, new Rect(0, 0, 720, 1440), layers, screen);
            // OrderBy is stable, so layers of equal order stay as the walk found them.
            foreach (var layer in layers.OrderBy(x => x.Order)) layer.Draw();
        }
        return screen;
    }

    static void Layer(Canvas canvas, float alpha, Rect clip, List<(int, Action)> layers, uint[] screen)
    {
        var boxes = new List<(Rect, uint)>();
        // Added before the walk, so that this layer comes ahead of nested ones with equal order.
        // The boxes are filled in by Visit and read only when the layer is drawn.
        layers.Add((canvas.Order, () => boxes.ForEach(x => Paint(screen, x.Item1, x.Item2))));
        Visit(canvas.Transform, canvas, alpha, clip, layers, boxes, screen);
    }

    /// <summary>
    /// Walks depth first, parent before children. Alpha and clip are passed by value, so a change
    /// reaches an element and its descendants but not its siblings.
    /// </summary>
    static void Visit(Transform at, Canvas of, float alpha, Rect clip, List<(int, Action)> layers, List<(Rect, uint)> boxes, uint[] screen)
    {
        var one = at.GameObject;
        if (!one.Active) return;
        // The walk of a layer starts at its own canvas, which must be passed over here or Layer
        // and Visit would call each other endlessly.
        if (one.Get<Canvas>() is { } inner && inner != of)
        {
            if (!inner.Enabled) return;
            if (inner.OwnOrder)
            {
                // A canvas with its own order leaves the current layer but keeps the alpha and
                // clip inherited so far. Without its own order, its elements go on in the same
                // list of boxes.
                Layer(inner, alpha, clip, layers, screen);
                return;
            }
        }
        var rect = ((RectTransform)at).Rect;
        // World positions count from the centre of the page; adding 360 and 720 moves the origin
        // to the lower left corner.
        var box = new Rect(at.Position.X + rect.X + 360, at.Position.Y + rect.Y + 720, rect.Width, rect.Height);
        if (one.Get<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        if (one.Get<RectClip>() is { Enabled: true }) clip = clip.Common(box);
        if (one.Get<Image>() is { Enabled: true } image) boxes.Add((box.Common(clip), (image.Color with { A = alpha }).Packed));
        foreach (var child in at.Children) Visit(child, of, alpha, clip, layers, boxes, screen);
    }

    /// <summary>Half transparent colours mix so that every order gives another one.</summary>
    static void Paint(uint[] screen, Rect box, uint rgba)
    {
        // The top byte of the packed colour is alpha, and a box with none leaves no trace.
        if (rgba >> 24 == 0) return;
        for (int y = 0; y < 1440 / Step; y++)
        {
            for (int x = 0; x < 720 / Step; x++)
            {
                // Half a pixel keeps samples off edges that lie at whole numbers.
                if (!box.Contains(new Vector2(x * Step + 0.5f, y * Step + 0.5f))) continue;
                ref var at = ref screen[y * (720 / Step) + x];
                // An opaque colour replaces what was there. Otherwise the old value turns by 5
                // bits before the new one is mixed in: for the low bits alone, 1 then 2 gives 34,
                // and 2 then 1 gives 65.
                at = rgba >> 24 == 255 ? rgba : (at << 5 | at >> 27) ^ rgba;
            }
        }
    }
}
