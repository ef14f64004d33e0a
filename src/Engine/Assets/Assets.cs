using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Numerics;
using System.Text.Json;
using SkiaSharp;

namespace Engine;

public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";
}

/// <summary>All open packs as one.</summary>
static class Assets
{
    /// <summary>Also read by background loads.</summary>
    static readonly ConcurrentDictionary<string, AssetPack> Places = [];
    static readonly List<AssetPack> Open = [];

    internal static void Reset()
    {
        foreach (var pack in Open.ToArray()) pack.Close(withAssets: false);
    }

    /// <summary>By full path, in all open packs.</summary>
    internal static EngineObject? Find(string path, Type type) => PackOf(path)?.Load(path, type);

    internal static AssetPack? PackOf(string path)
    {
        var part = path.IndexOf('#');
        return Places.GetValueOrDefault((part < 0 ? path : path[..part]).ToLowerInvariant());
    }

    internal static void Enter(AssetPack pack)
    {
        Open.Add(pack);
        foreach (var name in pack.Names) Places[name] = pack;
    }

    internal static void Leave(AssetPack pack)
    {
        Open.Remove(pack);
        foreach (var name in pack.Names) Places.TryRemove(new(name, pack));
    }

    internal static void Discard(EngineObject asset)
    {
        asset.Gone = true;
        if (asset is Texture texture) texture.Forget();
        if (asset is AudioClip clip) clip.Forget(App.Platform.Audio);
        if (asset is not Atlas atlas) return;
        foreach (var sprite in atlas.Sprites)
        {
            sprite.Gone = true;
            if (!sprite.Texture.Gone) Discard(sprite.Texture);
        }
    }
}

/// <summary>A picture. The pixels of packed ones are decoded when they are first drawn, or in the background before.</summary>
public sealed class Texture : Asset
{
    readonly Func<byte[]>? file;
    byte[]? pixels;
    int handle;

    internal Texture(int width, int height, byte[] premultiplied) => (Width, Height, pixels) = (width, height, premultiplied);

    internal Texture(string name, int width, int height, Func<byte[]> file) => (Name, Width, Height, this.file) = (name, width, height, file);

    public int Width { get; }
    public int Height { get; }

    /// <summary>The renderer's number, given when first drawn.</summary>
    internal int Handle => handle != 0 ? handle : handle = Upload();

    /// <summary>Null when the bytes are no picture.</summary>
    public static Texture? FromPng(ReadOnlySpan<byte> file) => Pictures.Decode(file) is { } picture ? new Texture(picture.Width, picture.Height, picture.Pixels) : null;

    public unsafe byte[] ToPng()
    {
        if (file is not null) return file();
        fixed (byte* first = pixels)
        {
            using var image = SKImage.FromPixels(Pictures.Info(Width, Height), (nint)first);
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            return png.ToArray();
        }
    }

    internal void Forget()
    {
        if (handle != 0) App.Platform.Renderer.DropTexture(handle);
        handle = 0;
    }

    int Upload()
    {
        var shown = pixels ?? Pictures.Take(Name) ?? Pictures.Decode(file!())?.Pixels ?? new byte[Width * Height * 4];
        return App.Platform.Renderer.AddTexture(Width, Height, shown);
    }
}

/// <summary>Turns picture files into pixels with premultiplied alpha.</summary>
static class Pictures
{
    static readonly ConcurrentDictionary<string, byte[]> Ready = [];

    internal static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    internal static (int Width, int Height, byte[] Pixels)? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null) return null;
        var info = Info(codec.Info.Width, codec.Info.Height);
        return codec.GetPixels(info, out var pixels) is SKCodecResult.Success or SKCodecResult.IncompleteInput ? (info.Width, info.Height, pixels) : null;
    }

    /// <summary>Width and height stand in the first bytes of a PNG.</summary>
    internal static Texture? Read(AssetPack pack, string name)
    {
        var file = pack.Bytes(name);
        if (file.Length < 24 || !file.AsSpan(1, 3).SequenceEqual("PNG"u8)) return null;
        return new Texture(name, System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16)),
            System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20)), () => file);
    }

    internal static void Prepare(AssetPack pack, string name)
    {
        if (!pack.IsLoaded(name) && !Ready.ContainsKey(name) && Decode(pack.Bytes(name)) is { } picture) Ready[name] = picture.Pixels;
    }

    internal static byte[]? Take(string name) => Ready.TryRemove(name, out var pixels) ? pixels : null;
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
    readonly Dictionary<string, Sprite> byName = [];
    readonly List<Sprite> sprites = [];

    internal Atlas(string name) => Name = name;

    /// <summary>Reads an .atlas.json; the caller looks up its pages.</summary>
    internal Atlas(string name, string json, Func<string, Texture?> page) : this(name)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        var scale = root.GetProperty("scale").GetSingle();
        var pages = new List<Texture?>();
        foreach (var file in root.GetProperty("pages").EnumerateArray()) pages.Add(page(file.GetString()!));
        foreach (var sprite in root.GetProperty("sprites").EnumerateObject())
        {
            float At(int i) => sprite.Value[i].GetSingle();
            if (pages[sprite.Value[0].GetInt32()] is not { } texture) continue;
            var border = sprite.Value.GetArrayLength() > 7 ? new Vector4(At(7), At(8), At(9), At(10)) : default;
            Add(new Sprite(sprite.Name, texture, new Rect(At(1), At(2), At(3), At(4)), new Vector2(At(5), At(6)), border, scale));
        }
        sprites.Sort((a, b) => NaturalOrder(a.Name, b.Name));
    }

    public IReadOnlyList<Sprite> Sprites => sprites;

    public Sprite? Find(string? name) => name is null ? null : byName.GetValueOrDefault(name);

    void Add(Sprite sprite)
    {
        byName[sprite.Name] = sprite;
        sprites.Add(sprite);
    }

    static int NaturalOrder(string a, string b)
    {
        int i = 0, j = 0;
        while (i < a.Length && j < b.Length)
        {
            if (char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[j]))
            {
                var (x, y) = (Number(a, ref i), Number(b, ref j));
                if (x != y) return x.CompareTo(y);
            }
            else if (a[i] != b[j]) return a[i].CompareTo(b[j]);
            else (i, j) = (i + 1, j + 1);
        }
        return (a.Length - i).CompareTo(b.Length - j);
    }

    static decimal Number(string text, ref int at)
    {
        decimal value = 0;
        for (; at < text.Length && char.IsAsciiDigit(text[at]); at++) value = value < 1e20m ? value * 10 + text[at] - '0' : value;
        return value;
    }
}

public sealed class TextAsset : Asset
{
    internal TextAsset(string name, string text) => (Name, Text) = (name, text);

    public string Text { get; }
}

/// <summary>Values in a .config.json, its keys being the members' names.</summary>
public abstract class ConfigAsset : Asset;
