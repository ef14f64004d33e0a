using System;
using System.Reflection;
using System.Threading.Tasks;
using Engine.Platform;

namespace Engine;

/// <summary>The layer's start, its frame and its end. The order of the phases is a promise to game code.</summary>
public static class App
{
    public static Action<bool>? FocusChanged { get; set; }
    public static Action? Quitting { get; set; }
    /// <summary>Nobody has played for some minutes: what is kept only for the next time may go.</summary>
    public static Action? Resting { get; set; }

    internal static IPlatform Platform { get; private set; } = null!;
    internal static Assembly[] Game { get; private set; } = [];

    /// <summary>Begins anew on this platform and resets every static of the layer.</summary>
    public static void Start(IPlatform platform, params Assembly[] game)
    {
        Platform = platform;
        Game = game;
        FocusChanged = null;
        Quitting = Resting = null;
        Clock.Reset(platform.Time);
        Log.Reset();
        MainThread.Reset();
        Rng.Seed(platform is Headless.HeadlessPlatform ? 7 : Environment.TickCount);
        Layers.Reset();
        Device.Reset();
        KeyStore.Reset();
        Input.Reset();
        UiTouch.Reset();
        Life.Reset();
        Routines.Reset();
        Scenes.Reset();
        Tweens.Reset();
        Motion.Reset();
        LayoutQueue.Reset();
        Assets.Reset();
        PicturesAhead.Reset();
        PicturesAtRest.Reset();
        Idleness.Reset();
        TextEngine.Reset();
        Drawing.Reset(platform.Renderer);
        Sounds.Reset(platform.Audio);
        Web.Reset();
    }

    /// <summary>Does in the background what the start would have to wait for, while a window opens.</summary>
    public static void GetReady(params Assembly[] game) => Task.Run(() =>
    {
        foreach (var assembly in game) TreeReader.ComponentsOf(assembly);
    });

    /// <summary>Runs one frame.</summary>
    /// <param name="draws">False leaves what changed in the picture to a later frame.</param>
    public static void Step(float seconds, bool draws = true)
    {
        Clock.Advance(seconds);
        Device.Measure();
        MainThread.RunPosted();
        Routines.GoOn();
        Input.Step();
        UiTouch.Step();
        Life.StartNew();
        Life.EachFrame();
        Routines.Step();
        Tweens.Step();
        Motion.Step();
        Routines.GoOn();
        Life.LateFrame();
        Drawing.SizeCanvases();
        TextEngine.FollowScale();
        LayoutQueue.Settle();
        PicturesAhead.Step();
        if (draws) Drawing.Frame();
        Sounds.Step();
        Routines.FrameEnd();
        Life.FinishDestruction();
        Idleness.Step();
    }

    /// <summary>Tells the game, destroys everything, and saves the key store.</summary>
    public static void Quit()
    {
        var quitting = Quitting;
        Quitting = null; // once only
        Listeners.Call(quitting);
        Life.DestroyAll();
        Web.Reset();
        Sounds.StopAll();
        KeyStore.Save();
    }

    public static Pending LoadScene(string path) => Scenes.Load(path);

    public static void UnloadScene(string path) => Scenes.Unload(path);
}
