/*
 * Prepares measurements of the engine's own work and holds the start-up helpers they use. Each
 * prepares its scene on a platform from StartHeadless or StartWindow, then returns what is to be
 * timed; the window is made once and shared by later calls. Straight is the yardstick for moving
 * sprites: it works out quads from movers without scene objects and gives them to the renderer
 * itself.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Engine.Headless;
using Engine.Platform;
using SDL;

namespace Bench;

/// <summary>What the engine layer costs the main thread.</summary>
static class Layer
{
    const float Frame = 1 / 60f;

    [Measured("resting page of 2,000 elements, one frame", Most = 0.5, Bytes = 0)]
    static Action RestingPage()
    {
        StartHeadless();
        _ = new Page(new Cells(), AnyFont(), changes: false);
        return () => App.Step(Frame);
    }

    [Measured("2,000 resting objects, one moves : nothing moves", Ratio = 1.2, Bytes = 0)]
    static (Action, Action) OneMoves()
    {
        StartWindow();
        var sprites = new Sprites(new Cells(), 2_000);
        var one = sprites.Places[1_000];
        var x = 0;
        return (() =>
        {
            // The remainder runs through 1 to 6 and 0, so two runs in a row never set the same
            // position.
            one.LocalPosition = new Vector3(++x % 7, -5, 0);
            App.Step(Frame);
        }, () => App.Step(Frame));
    }

    [Measured("10,000 moving sprites : their quads straight to the batcher", Ratio = 1.5, Bytes = 0)]
    static (Action, Action) MovingSprites()
    {
        var platform = StartWindow();
        var cells = new Cells();
        var sprites = new Sprites(cells);
        // Takes the same renderer and cells as the sprites, so that the two sides differ in the
        // path and not in the pictures.
        var straight = new Straight(platform.Renderer, cells);
        return (() =>
        {
            sprites.Step(0);
            App.Step(Frame);
        }, straight.Draw);
    }

    [Measured("cloning a dialog of 300 objects, settling and removing it", Most = 5)]
    static Action CloningDialog()
    {
        StartHeadless();
        var dialog = new Dialog(new Cells(), AnyFont());
        // RebuildNow settles the layout at once, so a run needs no frame and times only cloning,
        // layout and removal.
        return () =>
        {
            ((RectTransform)dialog.Open().Transform).RebuildNow();
            dialog.Close();
        };
    }

    [Measured("resting page in an unfocused window, percent of a core", Most = 3)]
    static Func<double> RestingWindow()
    {
        var platform = StartWindow();
        // StartWindow has just turned this on; a window that always paints would not show what
        // resting costs.
        platform.PaintsAlways = false;
        _ = new Page(new Cells(), AnyFont(), changes: false);
        return () => Unfocused(platform);
    }

    /// <summary>Runs the window in the background for a while; gives the processor time in percent of one core.</summary>
    internal static double Unfocused(DesktopPlatform platform)
    {
        Run(2); // lets the compiler finish
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        Run(10);
        // 0.3 seconds of processor time in 10 seconds are 3 percent. The time covers all threads,
        // so it can pass 100. The process is fetched anew because a Process object keeps the
        // values it has read.
        return (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / 10 * 100;

        void Run(double seconds)
        {
            platform.Focused = false;
            var from = Stopwatch.GetTimestamp();
            platform.Run(() => Stopwatch.GetElapsedTime(from).TotalSeconds < seconds);
        }
    }

    static void StartHeadless() => App.Start(new HeadlessPlatform(Scene.Width, Scene.Height, data: Folder));

    internal static string Folder => Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "sprigchest-bench")).FullName;

    /// <summary>Windows that open from now on are seen by nobody, and their driver does nothing, unless the environment says otherwise: only our own work is left.</summary>
    internal static void DrawNothing()
    {
        // The last argument, 0, leaves variables alone that are set already. SDL reads its drivers
        // when it starts, so this has to run before the window is made.
        foreach (var (name, value) in new[] { ("SDL_VIDEODRIVER", "offscreen"), ("SDL_AUDIODRIVER", "dummy"), ("GALLIUM_NOOP", "1"), ("GALLIUM_THREAD", "0") })
            SDL3.SDL_setenv_unsafe(name, value, 0);
    }

    /// <summary>
    /// Assets count only in the call that makes the window; later calls get the same window,
    /// whatever they pass.
    /// </summary>
    internal static DesktopPlatform StartWindow(string? assets = null)
    {
        DrawNothing();
        window ??= new DesktopPlatform(new DesktopOptions("Bench", Folder, assets ?? AppContext.BaseDirectory, "1", "bench") { Size = (Scene.Width, Scene.Height) });
        // Without this a frame could wait for the display, and the wait would be timed. It acts on
        // the current GL context, so the window must exist.
        SDL3.SDL_GL_SetSwapInterval(0);
        (window.PaintsAlways, window.Hidden) = (true, false);
        App.Start(window);
        return window;
    }

    /// <summary>The work tree, with the packs of a build.</summary>
    internal static string Sources
    {
        get
        {
            // Climbs from the program's folder to the nearest one that holds artifacts/packs;
            // above the root Parent is null, which ends the search.
            for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
                if (Directory.Exists(Path.Combine(at.FullName, "artifacts", "packs"))) return at.FullName;
            throw new DirectoryNotFoundException("There are no packs: build the game first");
        }
    }

    static DesktopPlatform? window;

    /// <summary>
    /// Takes the first font found, and a folder without any is passed over. Which font it is
    /// depends on the machine, and so may the figures with text.
    /// </summary>
    static Font AnyFont()
    {
        foreach (var folder in new[] { "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "C:/Windows/Fonts" })
            if (Directory.Exists(folder) && Directory.GetFiles(folder, "*.ttf", SearchOption.AllDirectories) is [var first, ..]) return Scene.ReadFont(first);
        throw new FileNotFoundException("This needs any .ttf font of the system");
    }
}

/// <summary>The moving sprites without objects: one list of quads, filled anew in every frame.</summary>
sealed class Straight
{
    readonly IRenderer renderer;
    readonly Mover[] movers = new Mover[Sprites.Count];
    readonly Sprite[] sprites = new Sprite[Sprites.Count];
    /// <summary>
    /// Kept and refilled in each draw, so its buffers are reused.
    /// </summary>
    readonly DrawList list = new() { Screen = new Vector2(Scene.Width, Scene.Height) };

    internal Straight(IRenderer renderer, Cells cells)
    {
        this.renderer = renderer;
        for (var i = 0; i < movers.Length; i++) (movers[i], sprites[i]) = (new Mover(i), cells.Icon(i));
    }

    internal void Draw()
    {
        // Four corners and six indices per quad. SetCount does not clear what it adds, so Add has
        // to write every slot; it also has to come first, as Add slices these lengths.
        CollectionsMarshal.SetCount(list.Vertices, movers.Length * 4);
        CollectionsMarshal.SetCount(list.Indices, movers.Length * 6);
        list.Items.Clear();
        for (var i = 0; i < movers.Length; i++)
        {
            movers[i].Move();
            Add(i, sprites[i], movers[i]);
        }
        // Raised after the quads are written and before drawing, because the content is new while
        // the list object is the same.
        list.Version++;
        renderer.Draw(list);
    }

    void Add(int number, Sprite sprite, in Mover mover)
    {
        // The angle changes sign together with the mirrored Y below, since mirroring one axis
        // reverses the direction of a turn.
        var (sin, cos) = MathF.SinCos(-mover.Angle);
        var right = new Vector2(cos, sin) * (sprite.Size.X / 2 * mover.Size);
        // The same length as right, at a right angle to it, so the quad is a square by the
        // sprite's width. At angle 0, size 1 and width 32 they are (16, 0) and (0, 16).
        var up = new Vector2(-right.Y, right.X);
        var middle = mover.Place with { Y = Scene.Height - mover.Place.Y };
        Vector2 low = sprite.UvTopLeft, high = sprite.UvBottomRight;
        var corners = CollectionsMarshal.AsSpan(list.Vertices).Slice(number * 4, 4);
        corners[0] = new Vertex(middle - right - up, new Vector2(low.X, high.Y), uint.MaxValue);
        corners[1] = new Vertex(middle - right + up, low, uint.MaxValue);
        corners[2] = new Vertex(middle + right + up, new Vector2(high.X, low.Y), uint.MaxValue);
        corners[3] = new Vertex(middle + right - up, high, uint.MaxValue);

        var indices = CollectionsMarshal.AsSpan(list.Indices).Slice(number * 6, 6);
        // Two triangles share the diagonal from corner 0 to corner 2: quad 2 starts at vertex 8
        // and gives 8, 9, 10 and 8, 10, 11.
        var first = number * 4;
        (indices[0], indices[1], indices[2], indices[3], indices[4], indices[5]) = (first, first + 1, first + 2, first, first + 2, first + 3);

        var texture = sprite.Texture.Handle;
        // A new item starts only where the texture changes, so neighbours with one texture are
        // drawn together. It begins at this quad's first index with a count of 0.
        if (list.Items.Count == 0 || list.Items[^1].Texture != texture)
            list.Items.Add(new DrawItem(texture, DrawEffect.Plain, false, default, new Rect(0, 0, Scene.Width, Scene.Height), number * 6, 0, 0));
        // The span reaches the item inside the list, so the count grows in place: three quads of
        // one texture give 18.
        CollectionsMarshal.AsSpan(list.Items)[^1].IndexCount += 6;
    }
}
