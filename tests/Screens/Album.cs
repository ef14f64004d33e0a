/*
 * Copies what the renderer captures into a bitmap, and writes bitmaps as one PNG to the folder,
 * replacing a file of the same name. Picture hands its bitmap to the caller; Save puts a list into
 * a grid whose cells all take their size from the first picture.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Engine.Platform;
using SkiaSharp;

namespace Screens;

/// <summary>Takes pictures of the game and saves them in one folder.</summary>
sealed class Album(IPlatform machine, string folder)
{
    internal SKBitmap Picture()
    {
        var (width, height) = machine.Window.Pixels;
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        machine.Renderer.Capture()?.CopyTo(picture.GetPixelSpan());
        return picture;
    }

    /// <summary>Several stand side by side, at most six in a row, and smaller.</summary>
    internal void Save(string name, List<SKBitmap> pictures)
    {
        // Pictures of 720 x 1440 shrink by 4/9 to cells of 320 x 640, while narrower ones keep
        // their size. An empty list throws here.
        var scale = pictures.Count == 1 ? 1 : Math.Min(1, 320f / pictures[0].Width);
        var (width, height) = ((int)(pictures[0].Width * scale), (int)(pictures[0].Height * scale));
        var columns = Math.Min(6, pictures.Count);
        // Rows are rounded up: 7 pictures stand in 6 columns and 12 / 6 = 2 rows.
        using var sheet = new SKBitmap(columns * width, (pictures.Count + columns - 1) / columns * height);
        using (var canvas = new SKCanvas(sheet))
        {
            for (var i = 0; i < pictures.Count; i++)
            {
                using var image = SKImage.FromBitmap(pictures[i]);
                canvas.DrawImage(image, SKRect.Create(i % columns * width, i / columns * height, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        }
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), sheet.Encode(SKEncodedImageFormat.Png, 90).ToArray());
    }
}
