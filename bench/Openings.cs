/*
 * Takes a hero of 30 days through the tour's stops and records, for each plain stop, its costliest
 * piece of work. Visit swaps in its own handlers for the game's frames and for background
 * settling. Frames and openings both run through the local function Time, which shares the
 * counters longest and frames with them. Memory is printed at the start, after the tour and after
 * an idle stretch at home.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Runtime;
using System.Runtime.InteropServices;
using System.Threading;
using Engine;
using Screens;

namespace Bench;

/// <summary>The tour through every dialog of a grown hero: what each costs when it opens for the first time, and what memory is left.</summary>
static partial class Openings
{
    /// <summary>
    /// On Linux, clock 3 of clock_gettime counts the processor time of the calling thread, so
    /// sleeping and waiting add nothing to it.
    /// </summary>
    const int MAIN_THREAD = 3, IDLE_SECONDS = 340;

    internal static void Visit(string[] features)
    {
        Layer.DrawNothing();
        using var folder = new TempFolder();
        using var game = new Sitting(Layer.Sources, folder.Path, "en", Scene.Width, Scene.Height, TimeSpan.FromDays(30));
        var found = new List<(string Dialog, Cost Cost)>();
        Cost longest = default, frames = default;
        game.Frame = x => Time(() => App.Step(x));
        var settle = Background.Begun!;
        Background.Begun = () => // the game itself waits for nothing
        {
            // Settling counts as already charged, so a Time around it subtracts it from its own
            // cost.
            var begun = Cost.Now;
            settle();
            frames += Cost.Now - begun;
        };
        var tour = new Tour(game.Hand, game.Run, game.Sleep);
        tour.Begin();
        Tell("on the hero page");
        foreach (var stop in Tour.Stops.Where(x => x.Age == 30 && (features.Length == 0 || features.Contains(x.Feature))))
        {
            // Reset for each stop, since Time only ever raises it and it is read once the
            // inspection has run through.
            longest = default;
            var open = stop.Open is null ? null : new Action(() => Time(stop.Open));
            foreach (var fault in tour.Inspect(stop with { Open = open }).Where(x => x.Contains("did not come"))) Console.WriteLine(fault);
            if (stop.IsPlain) found.Add((stop.Name, longest));
        }
        Console.WriteLine($"{"longest frame, ms of the main thread",-44} {"all",6} {"compiler",9} {"collector",9}");
        foreach (var (dialog, cost) in found.OrderByDescending(x => x.Cost.All)) Console.WriteLine($"{dialog,-44} {cost.All,6:0.0} {cost.Compiler,9:0.0} {cost.Collector,9:0.0}");
        Tell("after the tour");
        tour.GoHome();
        for (var tenths = 0; tenths < IDLE_SECONDS * 10; tenths++)
        {
            game.Step(0.1f);
            Thread.Sleep(1); // others have to keep up with the fast time
        }
        Tell("after five idle minutes");

        // Calls may nest, and each piece of work is charged once. If an opening takes 50 ms with a
        // frame of 20 inside, frames goes from 100 to 120, the opening costs 50 - 20 = 30, and
        // frames is then set to 150 for whoever called.
        void Time(Action work)
        {
            var (begun, before) = (Cost.Now, frames);
            work();
            var all = Cost.Now - begun;
            var cost = all - (frames - before); // opening a dialog may take frames of its own
            frames = before + all;
            if (cost.All > longest.All) longest = cost;
        }
    }

    static void Tell(string when)
    {
        using var me = Process.GetCurrentProcess();
        Console.WriteLine($"{me.WorkingSet64 >> 20} MB {when}, {GC.GetTotalMemory(false) >> 20} of them objects");
    }

    readonly record struct Cost(double All, double Compiler, double Collector)
    {
        internal static Cost Now
        {
            get
            {
                _ = GetTime(MAIN_THREAD, out var time);
                // Processor and compiler time belong to this thread, but collector pauses are
                // those of the whole process, so the parts need not add up to All.
                return new(time.Seconds * 1e3 + time.Nanoseconds / 1e6, JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds);
            }
        }

        public static Cost operator +(Cost a, Cost b) => new(a.All + b.All, a.Compiler + b.Compiler, a.Collector + b.Collector);

        public static Cost operator -(Cost a, Cost b) => new(a.All - b.All, a.Compiler - b.Compiler, a.Collector - b.Collector);
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Span time);

    /// <summary>
    /// Laid out as the C library's timespec on a 64-bit system, so the order and width of the two
    /// fields must stay.
    /// </summary>
    struct Span
    {
        internal long Seconds, Nanoseconds;
    }
}
