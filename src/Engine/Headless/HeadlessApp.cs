using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Numerics;
using System.Reflection;
using System.Threading;

namespace Engine.Headless;

/// <summary>The game without a window: tests step its frames, tap, type, and look at what is drawn and heard.</summary>
public sealed class HeadlessApp : IDisposable
{
    readonly List<GameObject> drawn = [];

    public HeadlessApp(int width = 720, int height = 1440, string? assets = null, params Assembly[] game)
        : this(new HeadlessPlatform(width, height, assets), game) => Device.SetScreen(width, height);

    public HeadlessApp(HeadlessPlatform platform, params Assembly[] game)
    {
        Platform = platform;
        App.Start(platform, game);
    }

    public HeadlessPlatform Platform { get; }

    /// <summary>A further reason to let real time pass, such as a socket that waits for an answer.</summary>
    public Func<bool>? Busy { get; set; }

    /// <summary>A web call or a load is open.</summary>
    public bool IsWaiting => Web.OpenCalls > 0 || Assets.Reading > 0 || PicturesAhead.IsBusy;

    /// <summary>Objects in last frame's picture, in draw order.</summary>
    public IReadOnlyList<GameObject> Drawn
    {
        get
        {
            drawn.Clear();
            Drawing.ListDrawn(drawn);
            return drawn;
        }
    }

    /// <summary>Names of the clips that began to play since the start.</summary>
    public IReadOnlyList<string> SoundsStarted => Sounds.Started;

    public void Step(float seconds = 1 / 60f) => App.Step(seconds);

    public void Run(float seconds)
    {
        for (var left = seconds; left > 0.0005f; left -= 1 / 60f) Step(Math.Min(left, 1 / 60f));
    }

    /// <summary>
    /// Steps until the test holds; false when game time runs out. Lets real time pass while answers are on their way; while a web
    /// call or a load is open, game time is no faster than real time, or a busy machine would look like a slow server.
    /// </summary>
    public bool RunUntil(Func<bool> test, float limit = 10)
    {
        var step = 1 / 60f;
        for (var left = limit; left > 0; left -= step)
        {
            if (test()) return true;
            var begun = Stopwatch.GetTimestamp();
            var open = IsWaiting;
            if (open) Thread.Sleep(1);
            else if (Busy?.Invoke() == true) Thread.Sleep(5);
            step = open ? Math.Min(1 / 60f, (float)Stopwatch.GetElapsedTime(begun).TotalSeconds) : 1 / 60f;
            Step(step);
        }
        return test();
    }

    public void Press(Vector2 at) => (Platform.Next.Pointer, Platform.Next.Left) = (at, true);

    public void Move(Vector2 to) => Platform.Next.Pointer = to;

    public void Release() => Platform.Next.Left = false;

    public void Type(string text) => Platform.Next.Typed += text;

    public void Press(Key key) => Platform.Next.Keys.Add(key);

    /// <summary>Presses and releases the middle of an element, through hit testing; fails when it is covered.</summary>
    public void Tap(GameObject target)
    {
        Press(PlaceToTouch(target));
        Step();
        Release();
        Step();
    }

    /// <summary>The middle of an element on the screen.</summary>
    public static Vector2 MiddleOf(GameObject target)
    {
        var rect = (RectTransform)target.Transform;
        var middle = rect.ToWorld(new Vector3(rect.Rect.Center, 0));
        return Canvas.Of(rect)?.Root.Camera is { } camera ? camera.WorldToScreen(middle) : new Vector2(middle.X, middle.Y) * Canvas.ScaleAt(rect);
    }

    /// <summary>Its middle; fails when a touch there would go to something else.</summary>
    public static Vector2 PlaceToTouch(GameObject target)
    {
        var at = MiddleOf(target);
        var hits = new List<Graphic>();
        UiTouch.Hits(at, hits);
        if (hits.Count == 0) throw new InvalidOperationException($"Nothing takes a touch at {target.Path} ({at})");
        if (hits[0].GameObject != target && !hits[0].Transform.IsBelow(target.Transform))
            throw new InvalidOperationException($"{target.Path} is covered by {hits[0].GameObject.Path}");
        return at;
    }

    public void Dispose()
    {
        App.Quit();
        Platform.CleanUp();
    }
}
