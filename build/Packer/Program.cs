using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Packer;

// Somebody waits for the game: he hears how far it is, and not what only its makers care for.
bool watched = args.FirstOrDefault() == "--progress";
if (watched) args = args[1..];
if (args is not ([_] or [_, _] or [_, _, "--update", _, _] or [_, _, "--update", _, _, "--code", _]))
{
    Console.Error.WriteLine("Packer [--progress] ROOT [CLIENT]   packs ROOT/assets into ROOT/artifacts/packs; CLIENT is the assembly with the game's components");
    Console.Error.WriteLine("Packer ROOT CLIENT --update VERSION FOLDER [--code FILE]   publishes them as an update instead");
    return 2;
}

string root = Path.GetFullPath(args[0]);
using var turn = Turn.Take(Path.Combine(root, "artifacts", "packing")); // several builds may run in one tree
var watch = Stopwatch.StartNew();
var told = TimeSpan.Zero;
var packing = Packing.Of(root, args.ElementAtOrDefault(1), watched ? Tell : null);
var report = args is [_, _, _, var version, var folder, ..] ? new Publishing(packing, Path.GetFullPath(folder)).Run(version, args.ElementAtOrDefault(6)) : packing.Run();
foreach (var fault in report.Faults) Console.Error.WriteLine(fault);
if (packing.Written > 0 && !watched) Console.WriteLine($"{packing.Written} packs written in {watch.Elapsed.TotalSeconds:F1} s");
return report.Faults.Count > 0 ? 1 : 0;

void Tell(int done, int all)
{
    lock (watch)
    {
        if (watch.Elapsed - told < TimeSpan.FromSeconds(2)) return;
        told = watch.Elapsed;
        Console.WriteLine($"  {done} of {all}");
    }
}
