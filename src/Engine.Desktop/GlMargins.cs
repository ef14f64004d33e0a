/*
 * Fills the strips of the window around the game's picture. Paint compares the window's size and
 * the game's place with what it prepared last; only when they differ does Prepare have Draw
 * compose the whole landscape in memory and load it into the stored canvas. After that the free
 * strips are copied from there. The scissor test has to be off, since it would cut the copies too.
 */
using System;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>
/// What the game's picture leaves free of the window: a landscape on which the picture casts a shadow. It is painted once for each
/// size of the window, and from then on only copied.
/// </summary>
sealed unsafe class GlMargins(GL gl, byte[]? landscape)
{
    static readonly SKColor Night = new(22, 10, 38);

    readonly Lazy<SKImage?> picture = new(() => landscape is null ? null : SKImage.FromEncodedData(landscape)?.ToRasterImage(true));
    (SKSizeI Window, SKRectI Game) painted;
    readonly GlCanvas stored = new(gl);

    /// <summary>The game's place counts from the lower left.</summary>
    internal void Paint((int Width, int Height) window, int x, int y, int width, int height)
    {
        if (width >= window.Width && height >= window.Height) return;
        var wanted = (new SKSizeI(window.Width, window.Height), SKRectI.Create(x, window.Height - y - height, width, height));
        if (painted != wanted) Prepare(painted = wanted);
        // Left and right take the full height, below and above only the game's width. A game of
        // 1440 by 1080 at x 240 in a window of 1920 by 1080 leaves two strips 240 wide; CopyTo
        // skips the empty ones.
        Copy(0, 0, x, window.Height);
        Copy(x + width, 0, window.Width, window.Height);
        Copy(x, 0, x + width, y);
        Copy(x, y + height, x + width, window.Height);

        void Copy(int left, int bottom, int right, int top) => stored.CopyTo(0, 0, new SKRectI(left, bottom, right, top));
    }

    void Prepare((SKSizeI Window, SKRectI Game) places)
    {
        var (width, height) = (places.Window.Width, places.Window.Height);
        using var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels)) Draw(canvas, places.Window, places.Game);
        stored.Fill(places.Window, pixels.GetPixels());
    }

    void Draw(SKCanvas canvas, SKSizeI window, SKRectI game)
    {
        canvas.Clear(Night);
        if (picture.Value is not { } image) return;
        // The larger factor covers the window and lets the rest hang over: 1000 by 500 in a window
        // of 1000 by 1000 doubles and loses 500 at each side.
        var scale = Math.Max(window.Width / (float)image.Width, window.Height / (float)image.Height);
        var (width, height) = (image.Width * scale, image.Height * scale);
        canvas.DrawImage(image, SKRect.Create((window.Width - width) / 2, (window.Height - height) / 2, width, height), new SKSamplingOptions(SKFilterMode.Linear));
        if (game.IsEmpty) return;
        var reach = game.Width / 30f;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, reach);
        using var shadow = new SKPaint { Color = Night, MaskFilter = blur };
        canvas.DrawRect(SKRect.Inflate(game, reach / 2, reach * 2), shadow);
    }
}
