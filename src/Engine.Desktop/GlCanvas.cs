using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>
/// A picture beside the window, from which it is copied there. Rows from the top and blue before red: only so does a driver without a
/// graphics card copy plain memory, twenty times as fast as pixel by pixel.
/// </summary>
sealed unsafe class GlCanvas(GL gl)
{
    uint texture, buffer;

    internal SKSizeI Size { get; private set; }

    internal void Fill(SKSizeI size, nint pixels = 0)
    {
        Size = size;
        if (texture == 0) (texture, buffer) = (gl.GenTexture(), gl.GenFramebuffer());
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)size.Width, (uint)size.Height, 0, PixelFormat.Bgra, PixelType.UnsignedByte, (void*)pixels);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.FramebufferTexture2D(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
    }

    /// <summary>What is painted until <see cref="End"/> is painted here.</summary>
    internal void Begin() => gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, buffer);

    internal void End() => gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);

    /// <summary>Copies a part to the window, where its lower left corner stands at the same place beside this one. All counts from below.</summary>
    internal void CopyTo(int originX, int originY, SKRectI part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.BlitFramebuffer(part.Left, Size.Height - part.Top, part.Right, Size.Height - part.Bottom,
            originX + part.Left, originY + part.Top, originX + part.Right, originY + part.Bottom, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
    }
}
