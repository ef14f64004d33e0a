/*
 * Scales PNG screens into grids of eight by three and encodes each grid as a PNG page. Pages cuts
 * the list into groups of 24 and draws a page only when the caller asks for the next one; the last
 * page may have fewer rows, but keeps its full width.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using SkiaSharp;

namespace Screens;

/// <summary>Many screens on few pages, each under its name.</summary>
static class ContactSheet
{
    const int Columns = 8, Rows = 3, Width = 240, Height = 480, Title = 24;

    internal static IEnumerable<byte[]> Pages(List<(string Name, byte[] Png)> screens)
    {
        foreach (var page in screens.Chunk(Columns * Rows)) yield return Page(page);
    }

    static byte[] Page((string Name, byte[] Png)[] screens)
    {
        var rows = (screens.Length + Columns - 1) / Columns;
        using var bitmap = new SKBitmap(Columns * (Width + 8), rows * (Height + Title + 8));
        using var canvas = new SKCanvas(bitmap);
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts/bold.ttf")), 13);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Clear(new SKColor(40, 40, 48));
        for (var i = 0; i < screens.Length; i++)
        {
            int x = i % Columns * (Width + 8), y = i / Columns * (Height + Title + 8);
            using var picture = SKBitmap.Decode(screens[i].Png);
            using var image = SKImage.FromBitmap(picture);
            // Each screen is stretched to 240 x 480, so only one twice as high as wide keeps its
            // shape.
            canvas.DrawImage(image, new SKRect(x, y + Title, x + Width, y + Title + Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            // Without a slash LastIndexOf gives -1, and the whole name is written.
            canvas.DrawText(screens[i].Name[(screens[i].Name.LastIndexOf('/') + 1)..], x + 4, y + 17, SKTextAlign.Left, font, ink);
        }
        return bitmap.Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }
}
