using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Something visible in the world, or between the images of a canvas. 100 design pixels are one unit.</summary>
public abstract class WorldRenderer : Drawable
{
    internal const float PixelsPerUnit = 100;

    int order;
    Color color = Color.White;
    Material? material;
    Sprite? icon;

    public int Order
    {
        get => order;
        set => Change(ref order, value, DrawnBy is null ? Stale.Place : Stale.Mesh);
    }

    public Color Color
    {
        get => color;
        set => Change(ref color, value, Skins is null ? Stale.Tint : Stale.Mesh);
    }

    public Material? Material
    {
        get => material;
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            Drawing.SurfaceChanged(this);
        }
    }

    /// <summary>Any sprite to show on an effect, such as an item's picture.</summary>
    public Sprite? Icon { get => icon; set => Change(ref icon, value); }

    /// <summary>Its share of a baked light map, or -1. Copies begin without one; flat pictures are drawn unlit either way.</summary>
    public int LightmapIndex { get; set; } = -1;
    public Vector4 LightmapScaleOffset { get; set; }

    internal override int OrderInWorld => order;

    internal override uint Tint => color.Packed;

    internal override Material? Surface => material;

    /// <summary>A sprite in units round its pivot.</summary>
    internal static void AddSprite(MeshBuilder mesh, Sprite sprite, Vector2 at, uint rgba, Material? surface = null)
    {
        var size = sprite.Size / PixelsPerUnit;
        var low = at - size * sprite.Pivot;
        mesh.Use(sprite.Texture, surface);
        mesh.Box(low.X, low.Y, low.X + size.X, low.Y + size.Y, sprite.UvTopLeft, sprite.UvBottomRight, rgba);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (WorldRenderer)source;
        (Order, Color, Material, Icon) = (from.Order, from.Color, from.Material, from.Icon);
    }
}

/// <summary>One sprite; the icon, when there is one, takes its place.</summary>
public sealed class SpriteRenderer : WorldRenderer
{
    Sprite? sprite;

    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }

    internal override void NamePictures(ICollection<Texture> into)
    {
        if ((Icon ?? sprite).OrNull() is { } shown) into.Add(shown.Texture);
    }

    internal override void Draw(MeshBuilder mesh)
    {
        if ((Icon ?? sprite).OrNull() is { } shown) AddSprite(mesh, shown, default, uint.MaxValue);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Sprite = ((SpriteRenderer)source).Sprite;
    }
}
