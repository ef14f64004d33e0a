using System;
using System.Numerics;
using Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The window. The game's portrait picture stands in its middle, as large as it fits.</summary>
sealed unsafe class SdlWindow : IWindow, IDisposable
{
    internal readonly SDL_Window* Handle;
    readonly SDL_GLContextState* context;
    bool full;

    internal SdlWindow(string title, (int Width, int Height)? size)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var (width, height) = size ?? Fitting();
        Handle = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (Handle is null) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        context = SDL_GL_CreateContext(Handle);
        if (context is null) throw new InvalidOperationException($"The graphics driver offers no OpenGL 3.3: {SDL_GetError()}");
        SDL_SetWindowMinimumSize(Handle, 240, 320);
        SDL_StartTextInput(Handle);
    }

    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return (width, height);
        }
    }

    public bool CloseAsked { get; internal set; }

    internal bool Focused { get; set; } = true;

    /// <summary>Nobody can see it: nothing is painted.</summary>
    internal bool Hidden { get; set; }

    /// <summary>Something covered or resized the picture: it must be drawn again though nothing in it changed.</summary>
    internal bool Exposed { get; set; } = true;

    public void KeepAwake(bool on)
    {
        if (on) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>The picture's place in the window, in window pixels from the lower left, and its scale.</summary>
    internal (int X, int Y, int Width, int Height, float Scale) Place()
    {
        var (width, height) = Pixels;
        var scale = MathF.Min(width / (float)Device.ScreenWidth, height / (float)Device.ScreenHeight);
        int w = (int)MathF.Round(Device.ScreenWidth * scale), h = (int)MathF.Round(Device.ScreenHeight * scale);
        return ((width - w) / 2, (height - h) / 2, w, h, scale);
    }

    /// <summary>From window coordinates, y down, to pixels of the virtual screen, y up.</summary>
    internal Vector2 ToScreen(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(Handle);
        var place = Place();
        var fromBottom = Pixels.Height - y * density;
        return new Vector2((x * density - place.X) / place.Scale, (fromBottom - place.Y) / place.Scale);
    }

    internal void ToggleFullScreen()
    {
        full = !full;
        SDL_SetWindowFullscreen(Handle, full);
    }

    /// <summary>720 x 1440, or as much of it as the desktop has room for.</summary>
    static (int Width, int Height) Fitting()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) || room.h < 400) return (720, 1440);
        var height = Math.Min(1440, (int)(room.h * 0.94f));
        return (height / 2, height);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
    }
}
