using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Where a texture hides all that lies below it, in cells of a few pixels.</summary>
sealed class Opacity
{
    const int Cell = 8;

    internal static readonly Opacity Everywhere = new(1, 1);

    readonly Vector2 size;
    readonly int columns, rows;
    /// <summary>For each corner between cells: how many above and left of it let something through.</summary>
    readonly int[] open;

    Opacity(int width, int height)
    {
        size = new Vector2(width, height);
        (columns, rows) = ((width + Cell - 1) / Cell, (height + Cell - 1) / Cell);
        open = new int[(columns + 1) * (rows + 1)];
    }

    /// <summary>Null for a texture that hides nothing anywhere.</summary>
    internal static Opacity? Of(int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (rgba.IsEmpty) return null;
        var made = new Opacity(width, height);
        return made.Measure(width, height, MemoryMarshal.Cast<byte, uint>(rgba)) < made.columns * made.rows ? made : null;
    }

    /// <summary>Gives the number of cells that let something through.</summary>
    int Measure(int width, int height, ReadOnlySpan<uint> pixels)
    {
        var common = new uint[width];
        for (var row = 0; row < rows; row++)
        {
            common.AsSpan().Fill(uint.MaxValue);
            for (var y = row * Cell; y < Math.Min(height, (row + 1) * Cell); y++) Meet(common, pixels.Slice(y * width, width));
            var before = 0;
            for (var column = 0; column < columns; column++)
            {
                var all = uint.MaxValue;
                foreach (var pixel in common.AsSpan(column * Cell, Math.Min(Cell, width - column * Cell))) all &= pixel;
                if (all >> 24 < 255) before++;
                open[Corner(column + 1, row + 1)] = open[Corner(column + 1, row)] + before;
            }
        }
        return open[^1];
    }

    static void Meet(Span<uint> common, ReadOnlySpan<uint> other)
    {
        var i = 0;
        for (; i <= common.Length - Vector<uint>.Count; i += Vector<uint>.Count) (new Vector<uint>(common[i..]) & new Vector<uint>(other[i..])).CopyTo(common[i..]);
        for (; i < common.Length; i++) common[i] &= other[i];
    }

    int Corner(int column, int row) => row * (columns + 1) + column;

    /// <summary>Whether nothing shines through a part that is drawn in so many pixels.</summary>
    internal bool Hides(Vector2 uvLow, Vector2 uvHigh, Vector2 drawn)
    {
        Vector2 low = uvLow * size, high = uvHigh * size;
        // Smaller copies of a texture mix more of its neighbours.
        var reach = Vector2.Max(Vector2.One, (high - low) / drawn) * 2;
        low = Vector2.Clamp(low - reach, Vector2.Zero, size - Vector2.One);
        high = Vector2.Clamp(high + reach, Vector2.Zero, size - Vector2.One);
        int left = (int)low.X / Cell, right = (int)high.X / Cell + 1, top = (int)low.Y / Cell, bottom = (int)high.Y / Cell + 1;
        return open[Corner(right, bottom)] - open[Corner(left, bottom)] - open[Corner(right, top)] + open[Corner(left, top)] == 0;
    }
}
