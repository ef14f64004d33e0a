/*
 * Measures the processor time of a frame on chosen pages, with partial and with whole painting.
 * Each stop is opened and left to settle, then timed in alternating rounds through the switch
 * PaintsWhole. The medians and their ratio are printed beside the largest difference between the
 * two pictures, which shows whether partial painting gives the same result.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using Engine;
using Screens;
using SDL;

namespace Bench;

/// <summary>What pages of a grown hero cost where the processor draws: painting only what changed, in turn with painting all.</summary>
static class Painting
{
    /// <summary>
    /// Odd, so that the median is a real middle value: the third of five.
    /// </summary>
    const int ROUNDS = 5;
    const float SECONDS = 0.5f;

    internal static unsafe void Compare(string[] names)
    {
        SDL3.SDL_setenv_unsafe("GALLIUM_NOOP", "0", 1);
        Layer.DrawNothing();
        using var folder = new TempFolder();
        using var game = new Sitting(Layer.Sources, folder.Path, "en", Scene.Width, Scene.Height, TimeSpan.FromDays(30), paints: true);
        // Needs the GL context that the sitting has made; with 0 a swap does not wait for the
        // display.
        SDL3.SDL_GL_SetSwapInterval(0);
        var finish = (delegate* unmanaged<void>)SDL3.SDL_GL_GetProcAddress("glFinish"); // else some frames would never be painted
        game.Frame = x =>
        {
            App.Step(x);
            finish();
        };
        var tour = new Tour(game.Hand, game.Run, game.Sleep);
        tour.Begin();
        Console.WriteLine($"{"processor time a frame, ms",-44} {"changes",8} {"all",8} {"ratio",6} {"differs",8}");
        foreach (var stop in Tour.Stops.Where(x => x.Age == 30 && (names.Length == 0 || names.Contains(x.Name))))
        {
            tour.Go(stop);
            game.Run(3);
            var times = new List<(double Changes, double All)>();
            // Taken in turn, so that a slow drift of the machine weighs on both alike.
            for (var i = 0; i < ROUNDS; i++) times.Add((Time(whole: false), Time(whole: true)));
            var (changes, all) = (Median(times.Select(x => x.Changes)), Median(times.Select(x => x.All)));
            Console.WriteLine($"{stop.Name,-44} {changes,8:0.0} {all,8:0.0} {changes / all,6:0.00} {Difference(),8}");
        }

        static double Median(IEnumerable<double> of) => of.Order().ElementAt(ROUNDS / 2);

        // the largest between two pixels, of 255
        int Difference()
        {
            var pictures = new List<byte[]>();
            foreach (var whole in new[] { false, true })
            {
                game.Machine.PaintsWhole = whole;
                // The game runs only before the first picture. If time passed between the two,
                // moving parts would count as differences.
                if (!whole) game.Run(0.5f);
                pictures.Add(game.Renderer.Capture()!);
            }
            game.Machine.PaintsWhole = false;
            return pictures[0].Zip(pictures[1], (a, b) => Math.Abs(a - b)).Max();
        }

        // The first 0.1 seconds after the switch stay unmeasured. The time is that of all threads
        // in the process, spread over 0.5 * 60 = 30 frames: 240 ms make 8 ms a frame.
        double Time(bool whole)
        {
            game.Machine.PaintsWhole = whole;
            game.Run(0.1f);
            using var me = Process.GetCurrentProcess();
            var before = me.TotalProcessorTime;
            game.Run(SECONDS);
            me.Refresh();
            return (me.TotalProcessorTime - before).TotalMilliseconds / (SECONDS * 60);
        }
    }
}
