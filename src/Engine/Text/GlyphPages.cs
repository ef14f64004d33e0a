/*
 * Draws glyphs into shared textures and remembers where each one lies. A caller gets the GlyphSet
 * of its pen from GlyphPages.SetOf and asks it for glyphs; on the first request the set calls
 * Draw, which paints into a scratch bitmap between Begin and End, and End copies the pixels to a
 * spot that a GlyphPage hands out. Scratch bitmap, canvas and upload buffer are shared, so two
 * letters cannot be drawn at once. Room on a page is not given back letter by letter: Reset and
 * Drop forget sets and pages together.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>How letters are drawn: sizes in window pixels.</summary>
readonly record struct GlyphPen(FontFace Face, float Size, float Stroke, float Blur, bool Bold, bool Italic);

/// <summary>A drawn letter: its place beside the pen in window pixels, y up, and on its page.</summary>
readonly record struct GlyphPicture(Texture? Page, float Left, float Bottom, float Right, float Top, Vector2 UvTopLeft, Vector2 UvBottomRight);

/// <summary>Letters drawn with one pen.</summary>
sealed class GlyphSet(GlyphPen pen)
{
    readonly Dictionary<int, GlyphPicture> pictures = [];

    /// <summary>Small letters exist at four places within a pixel, so that their spacing stays even.</summary>
    internal int Steps { get; } = pen.Size < 40 ? 4 : 1;

    /// <summary>
    /// The step must lie below Steps: of four steps, step 2 shifts the letter by 0.5 pixel. The
    /// reference points into the dictionary, so use it before asking this set for another glyph,
    /// which may move the entries.
    /// </summary>
    internal ref readonly GlyphPicture Get(ushort glyph, int step)
    {
        // The low two bits hold the step: glyph 5 at step 2 has the key 22. Blank glyphs are kept
        // too, as pictures without a page, so they are not tried again.
        ref var picture = ref CollectionsMarshal.GetValueRefOrAddDefault(pictures, glyph << 2 | step, out var known);
        if (!known) picture = GlyphPages.Draw(pen, glyph, step / (float)Steps);
        return ref picture;
    }
}

/// <summary>The textures that hold all drawn letters.</summary>
static class GlyphPages
{
    /// <summary>
    /// Place goes on adding pages beyond Most; Overfull then turns true and stays so until the
    /// pages are cleared.
    /// </summary>
    const int FirstSize = 1024, Size = 2048, Most = 4;

    static readonly Dictionary<GlyphPen, GlyphSet> Sets = [];
    static readonly List<GlyphPage> Pages = [];
    static SKBitmap scratch = new(new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
    static SKCanvas canvas = new(scratch);
    static byte[] upload = [];

    /// <summary>More letters than pages should hold: all of them are to be drawn anew.</summary>
    internal static bool Overfull => Pages.Count > Most;

    internal static GlyphSet SetOf(in GlyphPen pen)
    {
        ref var set = ref CollectionsMarshal.GetValueRefOrAddDefault(Sets, pen, out _);
        return set ??= new GlyphSet(pen);
    }

    /// <summary>A spot of plain white on a page, for lines under and through a text.</summary>
    internal static (Texture Page, Vector2 Spot) White(Texture? near)
    {
        if (Pages.Count == 0) Pages.Add(new GlyphPage(FirstSize));
        var page = near ?? Pages[0].Texture;
        // The middle of the white block of 4 by 4 pixels in the page's corner, so that blending
        // with neighbouring pixels still gives white.
        return (page, new Vector2(2f / page.Width, 2f / page.Height));
    }

    internal static void Reset()
    {
        // Both go together, because the pictures in a set point at places on these pages. A
        // GlyphSet kept from before still leads to the old pages, so get it again from SetOf.
        Sets.Clear();
        Pages.Clear();
    }

    /// <summary>Gives the textures back as well.</summary>
    internal static void Drop()
    {
        foreach (var page in Pages)
        {
            page.Texture.Gone = true;
            App.Platform.Renderer.DropTexture(page.Texture.Handle);
        }
        Reset();
    }

    internal static GlyphPicture Draw(in GlyphPen pen, ushort glyph, float shift)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (pen.Face.HasColors) return DrawColored(pen, glyph, shift, paint);
        // Glyph 0 stands for a missing character and must stay visible, so it gets a box if the
        // font has no outline for it.
        using var path = pen.Face.PathOf(glyph) ?? (glyph == 0 ? Box(pen.Face.Unit) : null);
        if (path is null) return default;
        var scale = pen.Size / pen.Face.Unit;
        // From font units to pixels. As y points down, the negative slant moves what is above the
        // baseline to the right: a point 10 pixels up moves by 2.
        path.Transform(new SKMatrix(scale, pen.Italic ? -0.2f * scale : 0, shift, 0, scale, 0, 0, 0, 1));
        var stroke = pen.Stroke + (pen.Bold ? pen.Size * 0.04f : 0);
        if (stroke > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = stroke;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        if (pen.Blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, pen.Blur / 2);
        var bounds = path.Bounds;
        // Half the stroke lies outside the outline, and the blur, with a sigma of Blur / 2, needs
        // three sigmas to fade. Stroke 2 and blur 4 make 1 + 6 = 7 pixels; with less the edge
        // would be cut.
        var margin = stroke / 2 + pen.Blur * 1.5f;
        bounds.Inflate(margin, margin);
        var area = Begin(bounds);
        canvas.DrawPath(path, paint);
        return End(area);
    }

    /// <summary>Pictures in colour, such as faces, have no outline.</summary>
    static GlyphPicture DrawColored(in GlyphPen pen, ushort glyph, float shift, SKPaint paint)
    {
        if (pen.Stroke > 0 || pen.Blur > 0) return default;
        using var font = new SKFont(pen.Face.Typeface, pen.Size) { Subpixel = true };
        Span<ushort> one = [glyph];
        var bounds = new SKRect[1];
        font.GetGlyphWidths(one, [], bounds, paint);
        if (bounds[0].IsEmpty) return default;
        // The bounds were measured without the shift that the run is drawn with.
        bounds[0].Offset(shift, 0);
        using var builder = new SKTextBlobBuilder();
        builder.AddRun(one, font, new SKPoint(shift, 0));
        using var blob = builder.Build();
        var area = Begin(bounds[0]);
        canvas.DrawText(blob, 0, 0, paint);
        return End(area);
    }

    /// <summary>Stands for a character that no font has.</summary>
    static SKPath Box(float size)
    {
        // Under the even-odd rule the inner rectangle becomes a hole, which leaves a frame.
        using var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        builder.AddRect(new SKRect(size * 0.06f, size * -0.7f, size * 0.48f, 0));
        builder.AddRect(new SKRect(size * 0.12f, size * -0.64f, size * 0.42f, size * -0.06f));
        return builder.Detach();
    }

    /// <summary>Clears a piece of the scratch picture, with one empty pixel all around.</summary>
    static SKRectI Begin(SKRect bounds)
    {
        var area = new SKRectI((int)MathF.Floor(bounds.Left) - 1, (int)MathF.Floor(bounds.Top) - 1,
            (int)MathF.Ceiling(bounds.Right) + 1, (int)MathF.Ceiling(bounds.Bottom) + 1);
        // Larger letters are cut off at 2040 pixels. Below the 4 pixels kept at its top, an empty
        // page of 2048 still has room for that, and Place relies on it when it opens a page.
        area.Right = Math.Min(area.Right, area.Left + Size - 8);
        area.Bottom = Math.Min(area.Bottom, area.Top + Size - 8);
        if (area.Width > scratch.Width || area.Height > scratch.Height)
        {
            canvas.Dispose();
            scratch.Dispose();
            scratch = new SKBitmap(new SKImageInfo(Math.Max(area.Width, scratch.Width), Math.Max(area.Height, scratch.Height), SKColorType.Rgba8888, SKAlphaType.Premul));
            canvas = new SKCanvas(scratch);
        }
        canvas.Save();
        // Clear keeps to the clip, so just this piece is wiped. The clip comes before the move,
        // while the origin is still the bitmap's corner; Restore in End undoes both.
        canvas.ClipRect(new SKRect(0, 0, area.Width, area.Height));
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-area.Left, -area.Top);
        return area;
    }

    static GlyphPicture End(SKRectI area)
    {
        canvas.Restore();
        int width = area.Width, height = area.Height, row = width * 4;
        if (upload.Length < row * height) upload = new byte[Math.Max(row * height, 64 * 1024)];
        var from = scratch.GetPixelSpan();
        // The scratch bitmap may be wider than the letter, so its rows are copied one by one to
        // lie without gaps.
        for (var y = 0; y < height; y++) from.Slice(y * scratch.RowBytes, row).CopyTo(upload.AsSpan(y * row));

        var (page, x, y0) = Place(width, height);
        App.Platform.Renderer.ChangeTexture(page.Handle, x, y0, width, height, upload.AsSpan(0, row * height));
        // The area counts y downward and the picture upward, hence the changed signs. Pages are
        // square, so the width divides both coordinates.
        return new GlyphPicture(page, area.Left, -area.Bottom, area.Right, -area.Top,
            new Vector2(x, y0) / page.Width, new Vector2(x + width, y0 + height) / page.Width);
    }

    static (Texture, int X, int Y) Place(int width, int height)
    {
        foreach (var page in Pages)
            if (page.Take(width, height, out var x, out var y)) return (page.Texture, x, y);
        var added = new GlyphPage(Pages.Count == 0 && Math.Max(width, height) < FirstSize / 2 ? FirstSize : Size);
        Pages.Add(added);
        added.Take(width, height, out var left, out var top);
        return (added.Texture, left, top);
    }
}

/// <summary>One texture, filled in rows of letters of about the same height.</summary>
sealed class GlyphPage
{
    readonly List<(int Y, int Height, int Used)> rows = [];
    int bottom = 4;

    internal GlyphPage(int size)
    {
        var pixels = new byte[size * size * 4];
        // Four white pixels in each of the first four lines, for White. The rows of letters start
        // below them, at bottom = 4.
        for (var y = 0; y < 4; y++) pixels.AsSpan(y * size * 4, 16).Fill(255);
        Texture = new Texture(size, size, pixels) { Name = "letters" };
        Texture.GiveAway();
    }

    internal Texture Texture { get; }

    internal bool Take(int width, int height, out int x, out int y)
    {
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            // A row also takes letters somewhat lower than itself, but not much, to waste little:
            // a letter 20 high goes into rows of 20 to 29.
            if (row.Height < height || row.Height > height + 4 + height / 4 || row.Used + width > Texture.Width) continue;
            (x, y) = (row.Used, row.Y);
            rows[i] = row with { Used = row.Used + width };
            return true;
        }
        // Rounded up to a multiple of 4, so that similar heights can share the row: 21 opens a row
        // of 24. At the end of the page the row gets what is left, if the letter fits.
        var tall = Math.Min((height + 3) / 4 * 4, Texture.Height - bottom);
        (x, y) = (0, bottom);
        if (tall < height || width > Texture.Width) return false;
        rows.Add((bottom, tall, width));
        bottom += tall;
        return true;
    }
}
