using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";
}

static class Assets
{
    internal static void Reset() { }

    /// <summary>By full path, in all open packs.</summary>
    internal static EngineObject? Find(string path, Type type) => null;
}

public sealed class Texture : Asset
{
    internal Texture(int width, int height, byte[] premultiplied) => (Width, Height, Pixels) = (width, height, premultiplied);

    public int Width { get; }
    public int Height { get; }
    internal byte[] Pixels { get; private set; }

    /// <summary>The renderer's number, given when first drawn.</summary>
    internal int Handle => handle != 0 ? handle : handle = App.Platform.Renderer.AddTexture(Width, Height, Pixels);
    int handle;

    /// <summary>Null when the bytes are no picture.</summary>
    public static Texture? FromPng(ReadOnlySpan<byte> file) => throw new NotImplementedException();
    public byte[] ToPng() => throw new NotImplementedException();
}

/// <summary>A named area of a texture. Sizes count in design pixels.</summary>
public sealed class Sprite : Asset
{
    public Sprite(Texture whole) : this(whole.Name, whole, new Rect(0, 0, whole.Width, whole.Height), new Vector2(0.5f), default, 1) { }

    internal Sprite(string name, Texture texture, Rect area, Vector2 pivot, Vector4 border, float scale)
    {
        (Name, Texture, Area, Pivot, Border, Scale) = (name, texture, area, pivot, border, scale);
    }

    public Texture Texture { get; }
    /// <summary>In texture pixels, y from the top.</summary>
    public Rect Area { get; }
    /// <summary>From 0 to 1 across the area, from the lower left; may lie outside.</summary>
    public Vector2 Pivot { get; }
    /// <summary>Left, top, right, bottom in design pixels.</summary>
    public Vector4 Border { get; }
    /// <summary>Texture pixels for one design pixel.</summary>
    internal float Scale { get; }
    /// <summary>In design pixels.</summary>
    internal Vector2 Size => new(Area.Width / Scale, Area.Height / Scale);
    internal Vector2 UvTopLeft => new(Area.X / Texture.Width, Area.Y / Texture.Height);
    internal Vector2 UvBottomRight => new(Area.Right / Texture.Width, Area.Top / Texture.Height);
}

/// <summary>Sprites by name; numbers in names are ordered by value.</summary>
public sealed class Atlas : Asset
{
    internal Atlas(string name) => Name = name;

    public IReadOnlyList<Sprite> Sprites => throw new NotImplementedException();
    public Sprite? Find(string? name) => throw new NotImplementedException();
}

public sealed class TextAsset : Asset
{
    internal TextAsset(string name, string text) => (Name, Text) = (name, text);

    public string Text { get; }
}

/// <summary>Values in a .config.json, its keys being the members' names.</summary>
public abstract class ConfigAsset : Asset;
