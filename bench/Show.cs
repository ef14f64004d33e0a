/*
 * Runs one scene in a desktop window as fast as it can and prints a line of results. Run builds
 * the platform, starts the app and only then makes the scene, which needs both. Scene F ends after
 * its first frame; the others go through Measure, and a picture is saved afterwards if one is
 * asked for. Paths and frame counts come from environment variables.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Engine;
using Engine.Desktop;
using SDL;
using SkiaSharp;

namespace Bench;

/// <summary>Shows one scene in a window, frame after frame without a pause, and prints its times.</summary>
static class Show
{
    internal static void Run(char name)
    {
        var data = Path.Combine(Path.GetTempPath(), "sprigchest-bench");
        using var platform = new DesktopPlatform(new DesktopOptions("Bench", data, AppContext.BaseDirectory, "1", "bench") { Size = (720, 1440) });
        SDL3.SDL_GL_SetSwapInterval(0);
        platform.PaintsAlways = true;
        App.Start(platform);
        var picture = Path.Combine(Variable("ANCHOR_DIR"), "atlas.png");
        var scene = Scene.Make(name, picture, Variable("ANCHOR_FONT"));
        if (name == 'F')
        {
            App.Step(1 / 60f);
            // Prints the wall clock, not a duration, so that whoever started the process can
            // subtract its own starting time.
            Console.WriteLine($"R first {(DateTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds:0.000}");
            return;
        }
        Measure(scene, int.Parse(Variable("ANCHOR_WARM")), int.Parse(Variable("ANCHOR_FRAMES")));
        if (Environment.GetEnvironmentVariable("ANCHOR_SHOT") is { Length: > 0 } shot) SavePicture(platform.Renderer.Capture()!, shot);
    }

    static unsafe void SavePicture(byte[] rgba, string file)
    {
        // The array must stay pinned until the PNG is encoded, because the image reads the pixels
        // through a bare pointer.
        fixed (byte* pixels = rgba)
        {
            using var picture = SKImage.FromPixels(new SKImageInfo(Scene.Width, Scene.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)pixels);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(file, png.ToArray());
        }
    }

    static void Measure(Scene scene, int warm, int frames)
    {
        // Sized in advance, so that growing the list does not count among the allocated bytes.
        var whole = new List<double>(frames);
        long last = 0, bytes = 0;
        for (var n = 0; ; n++)
        {
            var now = Stopwatch.GetTimestamp();
            // Adds the frame before this one. With warm 10 and frames 3, turns 11 to 13 add frames
            // 10 to 12, and turn 13 stops before a further step.
            if (n > warm) whole.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
            if (n == warm)
            {
                scene.Times.Clear();
                bytes = GC.GetAllocatedBytesForCurrentThread();
            }
            if (n == warm + frames) break;
            last = now;
            scene.Step(n);
            if (!scene.StepsItself) App.Step(1 / 60f);
        }
        // A scene that steps itself may run several app steps a turn, so its own times count.
        var times = scene.StepsItself ? scene.Times : whole;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        times.Sort();
        Console.WriteLine($"R {At(times, 0.5):0.000} {At(times, 0.99):0.000} p10={At(times, 0.1):0.000} allocs={(double)bytes / times.Count:0}bytes");
    }

    /// <summary>
    /// Needs a sorted list with at least one value. Of 100 values, 0.5 gives index 50 and 0.99
    /// index 99; the bound keeps a part of 1 inside.
    /// </summary>
    static double At(List<double> sorted, double part) => sorted[Math.Min(sorted.Count - 1, (int)(sorted.Count * part))];

    static string Variable(string name) => Environment.GetEnvironmentVariable(name) ?? throw new InvalidOperationException($"{name} is not set");
}
