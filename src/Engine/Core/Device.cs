using System;
using Engine.Platform;

namespace Engine;

/// <summary>The virtual phone that the game sees, whatever the window.</summary>
public static class Device
{
    public static int ScreenWidth { get; private set; } = 720;
    public static int ScreenHeight { get; private set; } = 1440;
    public static Action? ScreenChanged { get; set; }
    public static DeviceFacts Facts => App.Platform.Facts;
    public static string DataFolder => App.Platform.DataFolder;
    public static string ShippedFolder => App.Platform.ShippedFolder;
    public static string Clipboard { get => App.Platform.Clipboard; set => App.Platform.Clipboard = value; }
    public static int FrameRate { get; set; } = 60;
    public static int Quality { get; set; }

    /// <summary>The display does not go dark.</summary>
    public static bool KeepAwake
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            App.Platform.Window.KeepAwake(value);
        }
    }

    /// <summary>Window pixels for one pixel of the virtual screen. Text is rendered for it.</summary>
    internal static float PixelScale { get; private set; } = 1;

    public static void SetScreen(int width, int height)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A screen of {width} x {height} cannot be");
        if (width == ScreenWidth && height == ScreenHeight) return;
        (ScreenWidth, ScreenHeight) = (width, height);
        Measure();
        foreach (var root in Life.Roots.All) root.ScreenResized();
        Listeners.Call(ScreenChanged);
    }

    /// <summary>Only absolute http and https addresses; false for the rest.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps) return false;
        try { App.Platform.OpenAddress(uri); }
        catch (Exception e)
        {
            Log.Write(e);
            return false;
        }
        return true;
    }

    /// <summary>A part of the last picture, counted in window pixels from the lower left. Null where nothing is drawn.</summary>
    public static Texture? Capture(Rect part)
    {
        if (App.Platform.Renderer.Capture() is not { } pixels) return null;
        var (width, height) = App.Platform.Window.Pixels;
        var cut = part.Common(new Rect(0, 0, width, height));
        int left = (int)cut.X, top = height - (int)cut.Top, columns = (int)cut.Width, rows = (int)cut.Height;
        if (columns == 0 || rows == 0) return null;
        var result = new byte[columns * rows * 4];
        for (var y = 0; y < rows; y++) pixels.AsSpan(((top + y) * width + left) * 4, columns * 4).CopyTo(result.AsSpan(y * columns * 4));
        return new Texture(columns, rows, result);
    }

    /// <summary>The window may have another size.</summary>
    internal static void Measure()
    {
        var (width, height) = App.Platform.Window.Pixels;
        if (width > 0 && height > 0) PixelScale = Math.Min((float)width / ScreenWidth, (float)height / ScreenHeight);
    }

    internal static void Reset()
    {
        (ScreenWidth, ScreenHeight, ScreenChanged) = (720, 1440, null);
        (FrameRate, Quality, KeepAwake) = (60, 0, false);
        Measure();
    }
}
