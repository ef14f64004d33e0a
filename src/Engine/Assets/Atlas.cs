using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>A named area of a texture. Sizes count in design pixels.</summary>
public sealed class Sprite : Asset
{
    public Sprite(Texture whole) : this(whole.Name, whole, new Rect(0, 0, whole.Width, whole.Height), new Vector2(0.5f), default, 1) { }

    internal Sprite(string name, Texture texture, Rect area, Vector2 pivot, Vector4 border, float scale)
    {
        (Name, Texture, Area, Pivot, Border, Scale) = (name, texture, area, pivot, border, scale);
    }

    /// <summary>Stands for a picture that was not found. It shows nothing, as if its pack had closed; no sprite at all would be a plain box.</summary>
    internal static Sprite Missing(string name) => new(new Texture(1, 1, new byte[4]) { Name = name, Gone = true }) { Gone = true };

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
    public Vector2 UvTopLeft => new(Area.X / Texture.Width, Area.Y / Texture.Height);
    public Vector2 UvBottomRight => new(Area.Right / Texture.Width, Area.Top / Texture.Height);
}

/// <summary>Sprites by name; numbers in names are ordered by value.</summary>
public sealed class Atlas : Asset
{
    static readonly StringComparer ByNumber = StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering | CompareOptions.IgnoreCase);

    readonly Dictionary<string, Sprite> byName;
    readonly Texture[] pages;

    internal Atlas(string name, Texture[] pages, List<Sprite> sprites)
    {
        Name = name;
        this.pages = pages;
        sprites.Sort((a, b) => ByNumber.Compare(a.Name, b.Name));
        byName = new(sprites.Count);
        foreach (var sprite in sprites) byName[sprite.Name] = sprite;
        Sprites = sprites;
    }

    public IReadOnlyList<Sprite> Sprites { get; }

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>Null for no name, and with a line in the log for one that is not here.</summary>
    public Sprite? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (!byName.TryGetValue(name, out var sprite)) Log.Once(LogKind.Warning, $"No picture \"{name}\" in {Name}");
        return sprite;
    }

    internal static Atlas FromJson(string name, byte[] json, Func<string, Texture?> page)
    {
        using var file = JsonDocument.Parse(json);
        var root = file.RootElement;
        var scale = root.GetProperty("scale").GetSingle();
        var pages = new List<Texture?>();
        foreach (var picture in root.GetProperty("pages").EnumerateArray()) pages.Add(page(picture.GetString()!));
        var sprites = new List<Sprite>();
        Span<float> n = stackalloc float[11];
        foreach (var sprite in root.GetProperty("sprites").EnumerateObject())
        {
            n.Clear();
            var i = 0;
            foreach (var number in sprite.Value.EnumerateArray()) n[i++] = number.GetSingle();
            if (pages[(int)n[0]] is not { } texture) continue;
            sprites.Add(new Sprite(sprite.Name, texture, new Rect(n[1], n[2], n[3], n[4]), new Vector2(n[5], n[6]), new Vector4(n[7], n[8], n[9], n[10]), scale));
        }
        return new Atlas(name, [.. pages.FindAll(x => x is not null)!], sprites);
    }

    internal override void Unload()
    {
        foreach (var page in pages)
        {
            page.Gone = true;
            page.Unload();
        }
        foreach (var sprite in Sprites) sprite.Gone = true;
    }
}
