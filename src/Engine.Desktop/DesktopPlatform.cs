using System;
using System.IO;
using System.Runtime;
using Engine.Platform;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>What the program decides before there is a window.</summary>
public sealed record DesktopOptions(string Title, string DataFolder, string ShippedFolder, string Version, string PackageId)
{
    /// <summary>Size in pixels; null: size and place of the last time, at first as tall as the desktop allows.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Without a display and silent. Only the pictures that are captured are painted.</summary>
    public bool Unseen { get; init; }

    /// <summary>A PNG file.</summary>
    public byte[]? Icon { get; init; }

    /// <summary>A PNG file for what the game's picture leaves free of the window.</summary>
    public byte[]? Margins { get; init; }
}

/// <summary>The machine under the game: one window, its picture, the sound device, real input and real time.</summary>
public sealed unsafe class DesktopPlatform : IPlatform, IDisposable
{
    /// <summary>
    /// People leave this game open all day and all night. Frames a second beside the window that has the focus and where nobody
    /// has touched anything for a while, the same where the processor has to draw, and wakes a second out of sight.
    /// </summary>
    const int RestingRate = 30, SoftwareRate = 10, HiddenRate = 2;

    /// <summary>Nanoseconds without a move of the mouse, a touch or a key.</summary>
    const ulong Patience = 150_000_000_000;

    /// <summary>Out of sight only one frame of so many is put together, so that the list of what changed stays short.</summary>
    const int HiddenDraws = 100;

    /// <summary>Seconds. What takes longer is a stall, which the game does not make up for.</summary>
    const float LongestStep = 0.1f;

    readonly SdlWindow window;
    readonly GlRenderer renderer;
    readonly SdlInput input;
    readonly SdlAudio audio;

    public DesktopPlatform(DesktopOptions options)
    {
        if (options.Unseen)
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        }
        LargeBlocks.GiveBack();
        SDL_SetAppMetadata(options.Title, options.Version, options.PackageId);
        // Window managers that look at each click first (Xfce, Openbox) hand it on, and by this way SDL hears many of them twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_EVENTS))
            throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // what shows a hand takes the first click
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        window = new SdlWindow(options);
        renderer = new GlRenderer(window, options.Margins);
        input = new SdlInput(window);
        audio = new SdlAudio();
        DataFolder = options.DataFolder.TrimEnd('/', '\\');
        ShippedFolder = options.ShippedFolder.TrimEnd('/', '\\');
        Facts = new DeviceFacts(options.Version, options.PackageId, System.Globalization.CultureInfo.InstalledUICulture.Name,
            Environment.OSVersion.Platform.ToString(), (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20), false);
        Directory.CreateDirectory(DataFolder);
    }

    public IWindow Window => window;
    public IRenderer Renderer => renderer;
    public IAudioDevice Audio => audio;
    public IInputSource Input => input;
    public TimeProvider Time => TimeProvider.System;
    public DeviceFacts Facts { get; }
    public string DataFolder { get; }
    public string ShippedFolder { get; }

    /// <summary>Pictures are painted though nothing in them changed.</summary>
    internal bool PaintsAlways { set => renderer.PaintsAlways = value; }

    internal bool PaintsWhole { set => renderer.PaintsWhole = value; }

    internal bool Focused { set => window.Focused = value; }

    internal bool Hidden { set => _ = value ? SDL_HideWindow(window.Handle) : SDL_ShowWindow(window.Handle); }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public void OpenAddress(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    /// <summary>Runs frames until the window is closed.</summary>
    public void Run(Func<bool>? goOn = null)
    {
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        var last = SDL_GetTicksNS();
        while (!window.CloseAsked && goOn?.Invoke() != false)
        {
            var now = SDL_GetTicksNS();
            var seconds = (now - last) / 1e9f;
            last = now;
            if (window.Hidden) CatchUp(Math.Min(seconds, 2f / HiddenRate));
            else App.Step(Math.Min(seconds, LongestStep));
            Pace(now);
        }
    }

    /// <summary>Saves what the window shows as a PNG file; false before the first frame.</summary>
    public bool SavePicture(string file)
    {
        if (renderer.Capture() is not { } pixels) return false;
        var (width, height) = window.Pixels;
        fixed (byte* first = pixels)
        {
            using var picture = SKImage.FromPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)first);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, png.ToArray());
        }
        return true;
    }

    /// <summary>Waking costs more than a frame: out of sight it wakes seldom, and makes several.</summary>
    static void CatchUp(float seconds)
    {
        var steps = Math.Max(1, (int)MathF.Round(seconds / LongestStep));
        for (var i = 0; i < steps; i++) App.Step(seconds / steps, draws: Clock.Frame % HiddenDraws == 0);
    }

    /// <summary>Sleeps until the next frame is due. Where the picture was swapped in step with the display, that did it already.</summary>
    void Pace(ulong begun)
    {
        var wished = Device.FrameRate > 0 ? Device.FrameRate : 60;
        var isPlayed = window.Focused && begun < input.LastHeard + Patience;
        var rate = window.Hidden ? HiddenRate : isPlayed ? wished : Math.Min(wished, renderer.IsSoftware ? SoftwareRate : RestingRate);
        var due = begun + 1_000_000_000UL / (ulong)rate;
        var now = SDL_GetTicksNS();
        if (now < due) SDL_DelayNS(due - now);
    }

    public void Dispose()
    {
        audio.Dispose();
        renderer.Dispose();
        window.Dispose();
        SDL_Quit();
    }
}
