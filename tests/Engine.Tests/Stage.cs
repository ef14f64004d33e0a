using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Engine.Platform;

namespace Engine.Tests;

/// <summary>Short ways to put things before a camera and to look at what was drawn.</summary>
static class Stage
{
    /// <summary>The game's own, so that texts measure the same on every system.</summary>
    internal static readonly byte[] File800 = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts/OpenSans_SemiCondensed-ExtraBold.ttf"));

    internal static Texture Paper(int width = 64, int height = 64) => new(width, height, new byte[width * height * 4]);

    internal static Sprite Piece(Texture of, int size = 32, Vector4 border = default, Vector2? pivot = null) =>
        new("piece", of, new Rect(0, 0, size, size), pivot ?? new Vector2(0.5f), border, 1);

    internal static Camera Eye(float depth, Vector3 at = default, float size = 5, uint layers = uint.MaxValue)
    {
        var camera = new GameObject($"camera {depth}").Add<Camera>();
        (camera.Depth, camera.Size, camera.Layers) = (depth, size, layers);
        camera.Transform.Position = at;
        return camera;
    }

    /// <summary>A canvas with a camera of its own that draws no world.</summary>
    internal static Canvas Page(float depth, string name = "page")
    {
        var canvas = new GameObject(name, ui: true).Add<Canvas>();
        canvas.Camera = Eye(depth, layers: 0);
        return canvas;
    }

    /// <summary>An element by its lower left corner on a page 720 x 1440.</summary>
    internal static T Put<T>(Component parent, string name, float x = 0, float y = 0, float width = 720, float height = 1440) where T : Component
    {
        var made = new GameObject(name, parent.Transform, ui: true);
        var place = (RectTransform)made.Transform;
        place.AnchorLow = place.AnchorHigh = place.Pivot = Vector2.Zero;
        place.AnchoredPosition = new Vector2(x, y);
        place.ExtraSize = new Vector2(width, height);
        var part = made.Add<T>();
        if (part is TextGraphic text) text.Font = new Font("extrabold", File800);
        return part;
    }

    internal static string Names(this HeadlessApp app) => string.Join(", ", app.Drawn.Select(x => x.Name));

    internal static string HitNames(float x, float y)
    {
        var hits = new List<Graphic>();
        Drawing.Hits(new Vector2(x, y), hits);
        return string.Join(", ", hits.Select(x => x.GameObject.Name));
    }

    /// <summary>Corners in the order in which they are drawn.</summary>
    internal static Vector2[] Corners(this HeadlessApp app)
    {
        var picture = app.Platform.Picture!;
        return [.. picture.Indices.Distinct().Select(x => picture.Vertices[x].Position)];
    }

    internal static DrawList Picture(this HeadlessApp app) => app.Platform.Picture!;
}
