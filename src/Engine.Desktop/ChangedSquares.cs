using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Platform;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A texture has another number after each change.</summary>
readonly record struct TextureState(uint Number, Opacity? Opacity);

/// <summary>A box of the picture, and the items that are painted there. Where it is covered nothing is seen of the background.</summary>
readonly record struct Patch(SKRectI Box, int FirstItem, int ItemCount, bool IsCovered);

/// <summary>
/// Where the processor draws, only those squares are painted that look different from the last time. Each square has a sum of all
/// that is to be seen in it: what comes, goes, moves or changes its order gives another one, and what is hidden counts for nothing.
/// </summary>
sealed class ChangedSquares(Dictionary<int, TextureState> textures)
{
    /// <summary>A triangle or a box, and the squares that it touches.</summary>
    readonly record struct Piece(int Item, int FirstIndex, int IndexCount, SKRectI Squares);

    const int Side = 32;

    /// <summary>
    /// Nobody sees sixty steps a second of a slow motion. Of four frames the first paints all that has changed, the third what has by
    /// more than this, the others what has by more than twice as much: so slow things are painted seldom, and together.
    /// </summary>
    const float Pixels = 0.25f;
    const int Shades = 2, Beat = 4;

    /// <summary>Seconds. Longer frames paint all that has changed.</summary>
    const float LongFrame = 1 / 40f;

    /// <summary>One patch more costs as much as so many squares.</summary>
    const int PatchCost = 4;

    /// <summary>Where so much is new in some frames running, painting the whole picture costs less. After a while it is looked at again.</summary>
    const float Most = 0.8f;
    const int Patience = 3, Rest = 60;

    readonly List<Piece> pieces = [];
    readonly List<SKRectI> boxes = [];
    Vertex[] corners = [];
    int cornerCount;
    /// <summary>For each square its sum, that of what was last painted, its highest cover, and how many pieces are seen there.</summary>
    ulong[] sums = [], painted = [];
    int[] covers = [], depths = [];
    int columns, rows, touched, beat, busy, rest;
    SKSizeI size;
    float scale;

    internal List<Patch> Patches { get; } = [];

    /// <summary>Their indices are those of <see cref="Indices"/>.</summary>
    internal List<DrawItem> Items { get; } = [];
    internal List<int> Indices { get; } = [];
    internal Span<Vertex> Corners => corners.AsSpan(0, cornerCount);

    /// <summary>Something has changed by too little to be painted yet.</summary>
    internal bool Lags { get; private set; }

    /// <summary>Lists what must be painted over the last picture. False when the whole picture had better be painted.</summary>
    internal bool Find(DrawList frame, SKSizeI size, float scale, bool exact)
    {
        Patches.Clear();
        Items.Clear();
        Indices.Clear();
        if (rest > 0 && !exact)
        {
            rest--;
            Lags = false;
            return false;
        }
        if (this.size != size || this.scale != scale) Resize(size, scale);
        Follow(CollectionsMarshal.AsSpan(frame.Vertices), exact);
        Read(frame);
        var seen = ListBoxes();
        foreach (var box in boxes) Fill(box, frame);
        busy = seen > Most * touched ? busy + 1 : 0;
        if (busy >= Patience) (busy, rest) = (0, Rest);
        return true;
    }

    /// <summary>The last picture is lost.</summary>
    internal void Forget() => painted.AsSpan().Clear();

    void Resize(SKSizeI size, float scale)
    {
        (this.size, this.scale) = (size, scale);
        (columns, rows) = ((size.Width + Side - 1) / Side, (size.Height + Side - 1) / Side);
        (sums, painted, covers, depths) = (new ulong[columns * rows], new ulong[columns * rows], new int[columns * rows], new int[columns * rows]);
    }

    /// <summary>Takes over the corners that have changed enough.</summary>
    void Follow(ReadOnlySpan<Vertex> wanted, bool exact)
    {
        Lags = false;
        beat = exact || Clock.RealDelta > LongFrame ? 0 : (beat + 1) % Beat;
        if (beat == 0 || wanted.Length != cornerCount)
        {
            if (corners.Length < wanted.Length) corners = new Vertex[wanted.Length * 5 / 4];
            cornerCount = wanted.Length;
            wanted.CopyTo(corners);
            return;
        }
        var steps = beat == Beat / 2 ? 1 : 2;
        var all = Corners;
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i] == wanted[i]) continue;
            if (IsNear(in all[i], in wanted[i], steps)) Lags = true;
            else all[i] = wanted[i];
        }
    }

    bool IsNear(in Vertex a, in Vertex b, int steps)
    {
        if (a.Uv != b.Uv) return false;
        var way = Vector2.Abs(a.Position - b.Position) * scale;
        if (Math.Max(way.X, way.Y) > Pixels * steps) return false;
        for (var shift = 0; a.Rgba != b.Rgba && shift < 32; shift += 8)
            if (Math.Abs((int)(a.Rgba >> shift & 255) - (int)(b.Rgba >> shift & 255)) > Shades * steps) return false;
        return true;
    }

    // ---- what is to be seen in each square

    void Read(DrawList frame)
    {
        sums.AsSpan().Fill(Mix(Bits(new Vector2(frame.Background.R, frame.Background.G)), Bits(new Vector2(frame.Background.B))));
        covers.AsSpan().Fill(-1);
        depths.AsSpan().Clear();
        pieces.Clear();
        touched = 0;
        ReadOnlySpan<int> indices = CollectionsMarshal.AsSpan(frame.Indices);
        for (var number = 0; number < frame.Items.Count; number++)
        {
            var item = frame.Items[number];
            var texture = textures.GetValueOrDefault(item.Texture);
            var clip = SKRectI.Intersect(ToPixels(item.Clip, scale), new SKRectI(0, 0, size.Width, size.Height));
            var look = Mix(Mix(texture.Number, (uint)item.Effect << 1 | (item.Grey ? 1u : 0)), Mix((ulong)clip.Left << 32 | (uint)clip.Top, (ulong)clip.Right << 32 | (uint)clip.Bottom));
            if (item.Effect >= DrawEffect.HoleCircle) look = Mix(look, Mix(Bits(new Vector2(item.Values.X, item.Values.Y)), Bits(new Vector2(item.Values.Z, item.Values.W))));
            var opacity = item.Effect is DrawEffect.Plain or DrawEffect.Bright ? texture.Opacity : null;
            for (int at = item.FirstIndex, end = at + item.IndexCount; at < end;)
            {
                var of = indices[at..end];
                var isBox = of.Length >= 6 && of[0] == of[3] && of[2] == of[4];
                var count = isBox ? 6 : 3;
                var piece = new Piece(number, at, count, default);
                Add(piece, look, clip, isBox ? opacity : null, in corners[of[0]], in corners[of[1]], in corners[of[2]], in corners[of[isBox ? 5 : 0]]);
                at += count;
            }
        }
    }

    void Add(Piece piece, ulong look, SKRectI clip, Opacity? opacity, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if ((a.Rgba | b.Rgba | c.Rgba | d.Rgba) >> 24 == 0) return;
        var low = Vector2.Min(Vector2.Min(a.Position, b.Position), Vector2.Min(c.Position, d.Position)) * scale;
        var high = Vector2.Max(Vector2.Max(a.Position, b.Position), Vector2.Max(c.Position, d.Position)) * scale;
        low = Vector2.Max(low, new Vector2(clip.Left, clip.Top));
        high = Vector2.Min(high, new Vector2(clip.Right, clip.Bottom));
        if (!(low.X < high.X && low.Y < high.Y)) return;
        var squares = new SKRectI((int)low.X / Side, (int)low.Y / Side, ((int)MathF.Ceiling(high.X) + Side - 1) / Side, ((int)MathF.Ceiling(high.Y) + Side - 1) / Side);
        look ^= Mix(Sum(in a) ^ BitOperations.RotateLeft(Sum(in b), 13), Sum(in c) ^ BitOperations.RotateLeft(Sum(in d), 29));
        var whole = opacity is not null && (a.Rgba & b.Rgba & c.Rgba & d.Rgba) >> 24 == 255 ? Whole(in a, in b, in c, in d, low, high) : SKRectI.Empty;
        for (var row = squares.Top; row < squares.Bottom; row++)
        {
            for (var column = squares.Left; column < squares.Right; column++)
            {
                var at = row * columns + column;
                if (whole.Contains(column, row) && Hides(opacity!, in a, in c, column, row)) (sums[at], covers[at], depths[at]) = (look, pieces.Count, 1);
                else (sums[at], depths[at]) = ((sums[at] ^ look) * 0x9E3779B97F4A7C15, depths[at] + 1);
            }
        }
        touched += squares.Width * squares.Height;
        pieces.Add(piece with { Squares = squares });
    }

    /// <summary>The squares that an upright box fills.</summary>
    SKRectI Whole(in Vertex a, in Vertex b, in Vertex c, in Vertex d, Vector2 low, Vector2 high)
    {
        const float Almost = 0.45f; // what counts is the middle of a pixel
        if (a.Position.X != b.Position.X || c.Position.X != d.Position.X || a.Position.Y != d.Position.Y || b.Position.Y != c.Position.Y) return SKRectI.Empty;
        if (a.Uv.X != b.Uv.X || c.Uv.X != d.Uv.X || a.Uv.Y != d.Uv.Y || b.Uv.Y != c.Uv.Y) return SKRectI.Empty;
        return new SKRectI((int)MathF.Ceiling((low.X - Almost) / Side), (int)MathF.Ceiling((low.Y - Almost) / Side),
            high.X + Almost >= size.Width ? columns : (int)(high.X + Almost) / Side, high.Y + Almost >= size.Height ? rows : (int)(high.Y + Almost) / Side);
    }

    /// <summary>Whether nothing shines through an upright box in one square. Its two corners are opposite ones.</summary>
    bool Hides(Opacity opacity, in Vertex a, in Vertex c, int column, int row)
    {
        var square = new Vector2(Side);
        var each = (c.Uv - a.Uv) / ((c.Position - a.Position) * scale);
        var from = a.Uv + (new Vector2(column, row) * Side - a.Position * scale) * each;
        var to = from + square * each;
        return opacity.Hides(Vector2.Min(from, to), Vector2.Max(from, to), square);
    }

    static ulong Sum(in Vertex vertex) => Mix(Bits(vertex.Position) + vertex.Rgba * 0xD6E8FEB86659FD93, Bits(vertex.Uv));

    static ulong Bits(Vector2 pair) => Unsafe.BitCast<Vector2, ulong>(pair);

    static ulong Mix(ulong a, ulong b)
    {
        var high = Math.BigMul(a ^ 0xA0761D6478BD642F, b ^ 0xE7037ED1A0B428DB, out var low);
        return high ^ low;
    }

    /// <summary>From the virtual screen to the picture.</summary>
    internal static SKRectI ToPixels(Rect box, float scale) =>
        new((int)MathF.Round(box.X * scale), (int)MathF.Round(box.Y * scale), (int)MathF.Round(box.Right * scale), (int)MathF.Round(box.Top * scale));

    // ---- what is painted

    /// <summary>Joins the squares that differ to a few boxes; gives the number of pieces to be seen in them.</summary>
    int ListBoxes()
    {
        boxes.Clear();
        var seen = 0;
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                if (!Differs(column, row)) continue;
                var box = new SKRectI(column, row, column + 1, row + 1);
                while (box.Right < columns && Differs(box.Right, row)) box.Right++;
                while (box.Bottom < rows && AllDiffer(box.Left, box.Right, box.Bottom)) box.Bottom++;
                seen += Take(box);
                Join(box);
            }
        }
        return seen;
    }

    bool Differs(int column, int row) => sums[row * columns + column] != painted[row * columns + column];

    bool AllDiffer(int left, int right, int row)
    {
        while (left < right && Differs(left, row)) left++;
        return left == right;
    }

    int Take(SKRectI box)
    {
        var seen = 0;
        for (var row = box.Top; row < box.Bottom; row++)
        {
            var from = row * columns + box.Left;
            sums.AsSpan(from, box.Width).CopyTo(painted.AsSpan(from));
            foreach (var depth in depths.AsSpan(from, box.Width)) seen += depth;
        }
        return seen;
    }

    void Join(SKRectI box)
    {
        for (var i = boxes.Count - 1; i >= 0; i--)
        {
            var both = SKRectI.Union(box, boxes[i]);
            if (Area(both) > Area(box) + Area(boxes[i]) + PatchCost) continue;
            box = both;
            boxes.RemoveAt(i);
            i = boxes.Count;
        }
        boxes.Add(box);

        static int Area(SKRectI of) => of.Width * of.Height;
    }

    /// <summary>Makes a patch of some squares, with all that is to be seen there. Each item is clipped to where it is.</summary>
    void Fill(SKRectI box, DrawList frame)
    {
        var lowest = int.MaxValue;
        for (var row = box.Top; row < box.Bottom; row++)
            foreach (var cover in covers.AsSpan(row * columns + box.Left, box.Width)) lowest = Math.Min(lowest, cover);
        var first = Items.Count;
        var (last, seen) = (-1, SKRectI.Empty);
        for (var i = Math.Max(0, lowest); i < pieces.Count; i++)
        {
            var piece = pieces[i];
            var here = Uncovered(i, SKRectI.Intersect(piece.Squares, box));
            if (here.IsEmpty) continue;
            var of = frame.Items[piece.Item];
            if (piece.Item == last) seen.Union(here);
            else
            {
                (last, seen) = (piece.Item, here);
                Items.Add(of with { FirstIndex = Indices.Count, IndexCount = 0 });
            }
            ref var item = ref CollectionsMarshal.AsSpan(Items)[^1];
            item.IndexCount += piece.IndexCount;
            item.Clip = of.Clip.Common(new Rect(seen.Left * Side / scale, seen.Top * Side / scale, seen.Width * Side / scale, seen.Height * Side / scale));
            Indices.AddRange(CollectionsMarshal.AsSpan(frame.Indices).Slice(piece.FirstIndex, piece.IndexCount));
        }
        var area = new SKRectI(box.Left * Side, box.Top * Side, Math.Min(size.Width, box.Right * Side), Math.Min(size.Height, box.Bottom * Side));
        Patches.Add(new Patch(area, first, Items.Count - first, lowest >= 0));
    }

    /// <summary>The box around those of some squares in which a piece is not covered.</summary>
    SKRectI Uncovered(int piece, SKRectI squares)
    {
        var found = SKRectI.Empty;
        for (var row = squares.Top; row < squares.Bottom; row++)
        {
            var (left, right) = (squares.Left, squares.Right);
            while (left < right && covers[row * columns + left] > piece) left++;
            while (left < right && covers[row * columns + right - 1] > piece) right--;
            if (left >= right) continue;
            var here = new SKRectI(left, row, right, row + 1);
            if (found.IsEmpty) found = here;
            else found.Union(here);
        }
        return found;
    }
}
