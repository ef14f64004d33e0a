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
    /// <summary>No work takes so long, however busy the machine is.</summary>
    static readonly TimeSpan Hang = TimeSpan.FromMinutes(3);

    readonly List<GameObject> drawn = [];
    readonly Func<bool> isOnItsWay;

    public HeadlessApp(int width = 720, int height = 1440, string? assets = null, params Assembly[] game)
        : this(new HeadlessPlatform(width, height, assets), game) => Device.SetScreen(width, height);

    public HeadlessApp(HeadlessPlatform platform, params Assembly[] game)
    {
        Platform = platform;
        App.Start(platform, game);
        isOnItsWay = () => Assets.Reading > 0 || Web.IsEnding || Web.Underway != (Held?.Invoke() ?? 0) || Busy?.Invoke() == true;
        Background.Begun = Settle;
    }

    public HeadlessPlatform Platform { get; }

    /// <summary>Something else is on its way that each frame waits for, such as a packet.</summary>
    public Func<bool>? Busy { get; set; }

    /// <summary>How many answers are held back on purpose. The game goes on without them.</summary>
    public Func<int>? Held { get; set; }

    /// <summary>Before each frame, with its length: clocks go on.</summary>
    public Action<float>? Passing { get; set; }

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

    /// <summary>What is on its way arrives before the frame, and what the frame asks is answered before the next.</summary>
    /// <param name="draws">False leaves what changed in the picture to a later frame.</param>
    public void Step(float seconds = 1 / 60f, bool draws = true)
    {
        Passing?.Invoke(seconds);
        Settle();
        App.Step(seconds, draws);
        Settle();
    }

    public void Run(float seconds)
    {
        for (var left = seconds; left > 0.0005f; left -= 1 / 60f) Step(Math.Min(left, 1 / 60f));
    }

    /// <summary>Steps until the test holds; false when game time runs out.</summary>
    public bool RunUntil(Func<bool> test, float limit = 10)
    {
        for (var left = limit; left > 0; left -= 1 / 60f)
        {
            if (test()) return true;
            Step();
        }
        return test();
    }

    /// <summary>Frames without length until the test holds: for what only real time brings. False for a hang.</summary>
    public bool Await(Func<bool> test)
    {
        for (var begun = Stopwatch.GetTimestamp(); !test(); Thread.Sleep(1))
        {
            if (Stopwatch.GetElapsedTime(begun) > Hang) return false;
            Step(0);
        }
        return true;
    }

    /// <summary>Lets real time pass until nothing is on its way any more.</summary>
    public void Settle() => WaitWhile(isOnItsWay);

    /// <summary>Real time passes as long as this holds. Only a hang ends it with an error.</summary>
    public static void WaitWhile(Func<bool> isOnItsWay)
    {
        if (!isOnItsWay()) return;
        var begun = Stopwatch.GetTimestamp();
        for (var waiting = new SpinWait(); isOnItsWay(); waiting.SpinOnce())
            if (Stopwatch.GetElapsedTime(begun) > Hang) throw new TimeoutException($"{Assets.Reading} loads and {Web.Underway} calls are still on their way, or a packet");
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
        Background.Begun = null;
        Platform.CleanUp();
    }
}
