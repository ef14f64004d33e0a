using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text.Json;
using System.Threading.Tasks;
using SkiaSharp;

namespace Packer.Art;

/// <summary>A sprite's picture with all that is known about it: borders in design pixels, a turning point on its canvas. Neighbours in a group are seen together.</summary>
public sealed record Drawn(string Name, string File, byte[] Svg, int Group, Vector4 Border, Vector2? Pivot);

/// <summary>Draws the pictures of one atlas and lays them out on pages.</summary>
public static class AtlasMaker
{
    /// <summary>Pages are loaded when something on them is first seen, so they are small: sixteen icons. A large picture has a page for itself.</summary>
    const int Page = 1040, Largest = 2048, Rim = 2;

    /// <summary>A page that holds only pictures with more pixels than this is packed as photographs are: a quarter of the bytes, and no eye finds the difference.</summary>
    const int Large = 400_000;

    static readonly string Way = Cache.CodeOf("Art");

    /// <summary>One drawing and its place. The key covers all that it is made of.</summary>
    sealed record Piece(Drawn[] Sprites, string Key, SKRectI Area, Vector2 Canvas)
    {
        public Pixels? Pixels;
        public int Sheet, X, Y;
        public int Width => Area.Width + 2 * Rim;
        public int Height => Area.Height + 2 * Rim;
    }

    /// <param name="before">The same atlas as it was made last, or null. Pages that have stayed the same are not drawn again.</param>
    /// <returns>The atlas, its pages, and <see cref="AtlasMemory"/>.</returns>
    public static IReadOnlyList<Entry> Make(string path, float scale, bool cut, IReadOnlyList<Drawn> sprites, IReadOnlyList<Entry>? before = null)
    {
        var memory = AtlasMemory.Read(before);
        // Sprites that show the same file share one place.
        var files = sprites.GroupBy(x => x.File).Select(x => x.ToArray()).ToList();
        var pieces = new Piece[files.Count];
        Parallel.For(0, files.Count, Hands.Few, i => pieces[i] = Measure(files[i], scale, cut, memory));
        var pages = Arrange(path, pieces);
        var images = new byte[pages.Count][];
        var keys = pages.Select((page, i) => Cache.Key([page.Width, page.Height, .. pieces.Where(x => x.Sheet == i).SelectMany(x => new object[] { x.Key, x.X, x.Y })])).ToArray();
        var large = pages.Select((_, page) => pieces.Where(x => x.Sheet == page).All(x => x.Width * x.Height > Large)).ToArray();
        Parallel.For(0, pages.Count, Hands.Few, i => images[i] = memory.Pages.GetValueOrDefault(keys[i]) ?? Paint(pages[i], scale, pieces.Where(x => x.Sheet == i), large[i]));
        string name = path.ToLowerInvariant();
        string[] names = [.. large.Select((one, page) => $"{name}-{page + 1}.{(one ? "webp" : "png")}")];
        return [new(name + ".atlas.json", Describe(scale, pieces, names)), .. images.Select((x, i) => new Entry(names[i], x)),
            AtlasMemory.Write(pieces.Select(x => (x.Key, x.Area, x.Canvas)), keys)];
    }

    static Piece Measure(Drawn[] sprites, float scale, bool cut, AtlasMemory memory)
    {
        string key = Cache.Key(Way, sprites[0].Svg, scale, cut);
        if (memory.Drawings.TryGetValue(key, out var known)) return new(sprites, key, known.Area, known.Canvas);
        var pixels = Draw(sprites, scale);
        return new(sprites, key, cut ? pixels.Drawn() : new(0, 0, pixels.Width, pixels.Height), new(pixels.Width, pixels.Height)) { Pixels = pixels };
    }

    static Pixels Draw(Drawn[] sprites, float scale) => Drawing.Draw(sprites[0].File, sprites[0].Svg, scale);

    static List<(int Width, int Height)> Arrange(string path, Piece[] pieces)
    {
        foreach (var piece in pieces.Where(x => Math.Max(x.Width, x.Height) > Largest))
            throw new FaultException(piece.Sprites[0].File, 1, $"{piece.Width} x {piece.Height} pixels in {path}: larger than a page of {Largest}");
        long area = pieces.Sum(x => (long)x.Width * x.Height);
        int width = Math.Min(Page, Math.Max(pieces.Max(x => x.Width), (int)Math.Sqrt(area * 1.1)));
        var shelves = new List<Shelf>();
        foreach (var piece in pieces.OrderBy(x => x.Sprites[0].Group).ThenByDescending(x => x.Height).ThenByDescending(x => x.Width).ThenBy(x => x.Sprites[0].Name, StringComparer.Ordinal))
        {
            for (piece.Sheet = 0; ; piece.Sheet++)
            {
                if (piece.Sheet == shelves.Count) shelves.Add(new(Math.Max(width, piece.Width), Math.Max(Page, piece.Height)));
                if (shelves[piece.Sheet].Place(piece.Width, piece.Height) is not { } place) continue;
                (piece.X, piece.Y) = (place.X + Rim, place.Y + Rim);
                break;
            }
        }
        return [.. shelves.Select(x => (x.Width, x.Height))];
    }

    static byte[] Paint((int Width, int Height) size, float scale, IEnumerable<Piece> pieces, bool large)
    {
        using var page = new Pixels(size.Width, size.Height);
        foreach (var piece in pieces)
        {
            using var pixels = piece.Pixels ?? Draw(piece.Sprites, scale);
            page.Put(pixels, piece.Area, piece.X, piece.Y, Rim);
        }
        return page.ToFile(large);
    }

    /// <summary>{"scale":2,"pages":["x-1.png"],"sprites":{"name":[page, x, y, width, height, pivot x, pivot y, left, top, right, bottom]}}; no border: seven numbers.</summary>
    static byte[] Describe(float scale, Piece[] pieces, string[] pages)
    {
        using var memory = new MemoryStream();
        using (var json = new Utf8JsonWriter(memory))
        {
            json.WriteStartObject();
            json.WriteNumber("scale", scale);
            json.WriteStartArray("pages");
            foreach (var page in pages) json.WriteStringValue(page[(page.LastIndexOf('/') + 1)..]);
            json.WriteEndArray();
            json.WriteStartObject("sprites");
            foreach (var (sprite, piece) in pieces.SelectMany(x => x.Sprites.Select(sprite => (sprite, x))).OrderBy(x => x.sprite.Name, NumberOrder.Comparer))
            {
                json.WriteStartArray(sprite.Name);
                foreach (int number in (int[])[piece.Sheet, piece.X, piece.Y, piece.Area.Width, piece.Area.Height]) json.WriteNumberValue(number);
                var pivot = (sprite.Pivot * scale ?? piece.Canvas / 2) - new Vector2(piece.Area.Left, piece.Area.Top);
                json.WriteNumberValue(MathF.Round(pivot.X / piece.Area.Width, 5));
                json.WriteNumberValue(MathF.Round(1 - pivot.Y / piece.Area.Height, 5));
                if (sprite.Border != default)
                    for (int side = 0; side < 4; side++) json.WriteNumberValue(sprite.Border[side]);
                json.WriteEndArray();
            }
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return memory.ToArray();
    }
}

/// <summary>"star-9" comes before "star-10".</summary>
static class NumberOrder
{
    public static readonly IComparer<string> Comparer = Comparer<string>.Create(Compare);

    static int Compare(string? a, string? b)
    {
        int i = 0, j = 0;
        while (i < a!.Length && j < b!.Length)
        {
            if (!char.IsAsciiDigit(a[i]) || !char.IsAsciiDigit(b[j]))
            {
                if (a[i] != b[j]) return a[i].CompareTo(b[j]);
                i++;
                j++;
                continue;
            }
            var (x, y) = (Number(a, ref i), Number(b, ref j));
            int order = x.Length != y.Length ? x.Length.CompareTo(y.Length) : string.CompareOrdinal(x, y);
            if (order != 0) return order;
        }
        int rest = (a.Length - i).CompareTo(b!.Length - j);
        return rest != 0 ? rest : string.CompareOrdinal(a, b);
    }

    static string Number(string text, ref int place)
    {
        int start = place;
        while (place < text.Length && char.IsAsciiDigit(text[place])) place++;
        return text[start..place].TrimStart('0');
    }
}
