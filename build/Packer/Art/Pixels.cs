using System;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Packer.Art;

/// <summary>A drawn picture: premultiplied RGBA, rows from the top. The collector never sees its memory: it would stop all hands for it, again and again.</summary>
public sealed class Pixels(int width, int height) : IDisposable
{
    readonly SKBitmap _bitmap = new(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    public int Width => width;
    public int Height => height;

    public Span<uint> Row(int y) => MemoryMarshal.Cast<byte, uint>(_bitmap.GetPixelSpan()).Slice(y * width, width);

    public SKCanvas Canvas() => new(_bitmap);

    /// <summary>PNG, or WebP of a quality at which nothing is seen of it.</summary>
    public byte[] ToFile(bool small)
    {
        using var map = _bitmap.PeekPixels();
        using var data = (small ? map.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 92)) : map.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6))) ?? throw new InvalidOperationException("no memory for a picture");
        return data.ToArray();
    }

    public void Dispose() => _bitmap.Dispose();

    /// <summary>The smallest area outside of which nothing is drawn; one empty line stays on each side, so that turned edges are smooth.</summary>
    public SKRectI Drawn()
    {
        int left = width, top = height, right = 0, bottom = 0;
        for (int y = 0; y < height; y++)
        {
            var row = Row(y);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? new(0, 0, 1, 1) : new(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(width, right + 1), Math.Min(height, bottom + 1));
    }

    /// <summary>Puts a part of another picture here and repeats its rim, so that smooth scaling finds no foreign colour beside it.</summary>
    public void Put(Pixels from, SKRectI area, int x, int y, int rim)
    {
        for (int row = -rim; row < area.Height + rim; row++)
        {
            var source = from.Row(area.Top + Math.Clamp(row, 0, area.Height - 1)).Slice(area.Left, area.Width);
            var target = Row(y + row);
            source.CopyTo(target[x..]);
            target.Slice(x - rim, rim).Fill(source[0]);
            target.Slice(x + area.Width, rim).Fill(source[^1]);
        }
    }
}
