/*
 * Opens a resizable window with an OpenGL 3.3 core context and answers for its size, its
 * visibility and the place of the picture in it. SdlInput sets Focused, Exposed and CloseAsked
 * from events, calls NotePlace when the window changes and uses ToScreen for pointer and fingers.
 * The constructor reads the place saved by an earlier run, NotePlace keeps it up to date and
 * Dispose writes it back. If the options give a size, no place is read or saved.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Engine.Platform;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The window. The game's portrait picture stands in its middle, as large as it fits.</summary>
sealed unsafe class SdlWindow : IWindow, IDisposable
{
    /// <summary>So many points of a screen's height are left to the desktop's panel and the window's title: Wayland tells nobody what they take.</summary>
    internal const int PanelAndTitle = 80;

    internal readonly SDL_Window* Handle;
    readonly SDL_GLContextState* context;
    readonly Dictionary<PointerShape, nint> pointers = [];
    readonly bool unseen;
    readonly string? memory;
    /// <summary>
    /// Its rectangle is that of the window when not maximised; maximising changes only the flag.
    /// </summary>
    WindowPlace place;
    bool full;

    internal SdlWindow(DesktopOptions options)
    {
        // SDL uses these when it makes the window and the context, so they must be set before
        // both.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        unseen = options.Unseen;
        memory = options.Size is null ? Path.Combine(options.DataFolder, "window") : null;
        var before = memory is null ? null : WindowPlace.Read(memory)?.OnAScreen();
        var (width, height) = before is { } known ? (known.Width, known.Height) : options.Size ?? Fitting();
        // Made hidden, so that Open can move it before anybody sees it.
        Handle = SDL_CreateWindow(options.Title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (Handle is null) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        context = SDL_GL_CreateContext(Handle);
        if (context is null) throw new InvalidOperationException($"The graphics driver offers no OpenGL 3.3: {SDL_GetError()}");
        SDL_SetWindowMinimumSize(Handle, 240, 320);
        if (options.Icon is { } icon) SetIcon(icon);
        Open(before);
        SDL_StartTextInput(Handle);
    }

    /// <summary>
    /// Real pixels, not window coordinates: at a pixel density of 2, a window 720 wide gives 1440.
    /// </summary>
    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return (width, height);
        }
    }

    /// <summary>
    /// Only a wish: setting it closes nothing here.
    /// </summary>
    public bool CloseAsked { get; internal set; }

    internal bool Focused { get; set; } = true;

    /// <summary>Nobody can see it: nothing is painted.</summary>
    internal bool Hidden => unseen || Is(SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>Something covered or resized the picture: it must be drawn again though nothing in it changed.</summary>
    internal bool Exposed { get; set; } = true;

    public void KeepAwake(bool on)
    {
        if (on) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    public void ShowPointer(PointerShape shape)
    {
        var system = shape switch
        {
            PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
            PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
            _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
        };
        // A shape's cursor is made at its first use and kept, or each call would make another.
        if (!pointers.TryGetValue(shape, out var pointer)) pointers[shape] = pointer = (nint)SDL_CreateSystemCursor(system);
        SDL_SetCursor((SDL_Cursor*)pointer);
    }

    /// <summary>It was moved, resized, maximised or restored.</summary>
    internal void NotePlace()
    {
        // The measures of a full-screen or minimised window are not worth restoring, so the last
        // place stands.
        if (Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        int x, y, width, height;
        SDL_GetWindowPosition(Handle, &x, &y);
        SDL_GetWindowSize(Handle, &width, &height);
        // A window of 720 x 1440 at 100, 50 keeps these numbers when maximised, so the next run
        // can open it there before it maximises it again.
        place = Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? place with { Maximized = true } : new(x, y, width, height, false);
    }

    /// <summary>The picture's place in the window, in window pixels from the lower left, and its scale.</summary>
    internal (int X, int Y, int Width, int Height, float Scale) Place()
    {
        var (width, height) = Pixels;
        // The smaller ratio lets both sides fit. What is left over in the other direction becomes
        // two margins.
        var scale = MathF.Min(width / (float)Device.ScreenWidth, height / (float)Device.ScreenHeight);
        int w = (int)MathF.Round(Device.ScreenWidth * scale), h = (int)MathF.Round(Device.ScreenHeight * scale);
        return ((width - w) / 2, (height - h) / 2, w, h, scale);
    }

    /// <summary>From window coordinates, y down, to pixels of the virtual screen, y up.</summary>
    internal Vector2 ToScreen(float x, float y)
    {
        // At density 2 in a window 800 pixels high, a y of 100 lies 200 pixels down, so 600 from
        // the bottom. Nothing is clamped: points in the margins give values below 0 or beyond the
        // virtual screen.
        var density = SDL_GetWindowPixelDensity(Handle);
        var picture = Place();
        var fromBottom = Pixels.Height - y * density;
        return new Vector2((x * density - picture.X) / picture.Scale, (fromBottom - picture.Y) / picture.Scale);
    }

    internal void ToggleFullScreen()
    {
        full = !full;
        SDL_SetWindowFullscreen(Handle, full);
    }

    /// <summary>
    /// True if at least one of the flags is set.
    /// </summary>
    bool Is(SDL_WindowFlags any) => (SDL_GetWindowFlags(Handle) & any) != 0;

    void Open(WindowPlace? before)
    {
        if (before is { } known) SDL_SetWindowPosition(Handle, known.X, known.Y);
        SDL_ShowWindow(Handle);
        NotePlace();
        if (before is not { Maximized: true }) return;
        // Put back before maximising: NotePlace then finds the saved rectangle to keep, not the
        // one it noted a moment ago.
        place = before.Value;
        SDL_MaximizeWindow(Handle);
        SDL_SyncWindow(Handle);
    }

    /// <summary>Systems stretch an icon that is not square.</summary>
    void SetIcon(byte[] png)
    {
        using var picture = SKBitmap.Decode(png);
        if (picture is null) return;
        var side = Math.Max(picture.Width, picture.Height);
        using var square = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // ReadPixels leaves alone what lies outside the picture, so the square must be transparent
        // first. For 64 x 32 pixels the side is 64 and the vertical offset -16: the picture starts
        // at row 16 of the square.
        square.Erase(SKColors.Empty);
        using (var from = picture.PeekPixels())
            from.ReadPixels(square.Info, square.GetPixels(), square.RowBytes, (picture.Width - side) / 2, (picture.Height - side) / 2);
        // The surface only borrows the bitmap's memory, so it must be destroyed before the bitmap
        // is.
        var surface = SDL_CreateSurfaceFrom(side, side, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, square.GetPixels(), square.RowBytes);
        SDL_SetWindowIcon(Handle, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>720 x 1440, or as much of it as the desktop has room for.</summary>
    static (int Width, int Height) Fitting()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) || room.h < 400) return (720, 1440);
        // With 1040 points of room the window gets 960 in height and 480 in width; from 1520 on it
        // has its full size.
        var height = Math.Min(1440, room.h - PanelAndTitle);
        return (height / 2, height);
    }

    public void Dispose()
    {
        if (memory is not null) place.Write(memory);
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
    }
}
