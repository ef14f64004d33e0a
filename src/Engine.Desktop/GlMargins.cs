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
    uint texture, buffer;

    /// <summary>The game's place counts from the lower left.</summary>
    internal void Paint((int Width, int Height) window, int x, int y, int width, int height)
    {
        if (width >= window.Width && height >= window.Height) return;
        var wanted = (new SKSizeI(window.Width, window.Height), SKRectI.Create(x, y, width, height));
        if (painted != wanted) Prepare(painted = wanted);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        Copy(0, 0, x, window.Height);
        Copy(x + width, 0, window.Width, window.Height);
        Copy(x, 0, x + width, y);
        Copy(x, y + height, x + width, window.Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
    }

    void Copy(int left, int bottom, int right, int top)
    {
        if (right > left && top > bottom) gl.BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    void Prepare((SKSizeI Window, SKRectI Game) places)
    {
        var (width, height) = (places.Window.Width, places.Window.Height);
        using var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels)) Draw(canvas, places.Window, places.Game);
        if (texture == 0) (texture, buffer) = (gl.GenTexture(), gl.GenFramebuffer());
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)pixels.GetPixels());
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.FramebufferTexture2D(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
    }

    /// <summary>The lowest row comes first, as the window wants it.</summary>
    void Draw(SKCanvas canvas, SKSizeI window, SKRectI game)
    {
        canvas.Clear(Night);
        if (picture.Value is not { } image) return;
        var scale = Math.Max(window.Width / (float)image.Width, window.Height / (float)image.Height);
        canvas.Save();
        canvas.Translate(window.Width / 2f, window.Height / 2f);
        canvas.Scale(scale, -scale);
        canvas.DrawImage(image, -image.Width / 2f, -image.Height / 2f, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
        if (game.IsEmpty) return;
        var reach = game.Width / 30f;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, reach);
        using var shadow = new SKPaint { Color = Night, MaskFilter = blur };
        canvas.DrawRect(SKRect.Inflate(game, reach / 2, reach * 2), shadow);
    }
}
