/*
 * Runs the packer from the command line: the number of arguments chooses between preparing,
 * packing and publishing an update. Faults go to the error stream, and the exit code is 0 for
 * success, 1 for faults and 2 for wrong usage.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Packer;

if (args is not ([_] or [_, _] or [_, _, "--update", _, _] or [_, _, "--update", _, _, "--code", _]))
{
    Console.Error.WriteLine("Packer ROOT          draws and plays all that takes long: packing will find it done");
    Console.Error.WriteLine("Packer ROOT CLIENT   packs ROOT/assets into ROOT/artifacts/packs; CLIENT is the assembly with the game's components");
    Console.Error.WriteLine("Packer ROOT CLIENT --update VERSION FOLDER [--code FILE]   publishes them as an update instead");
    return 2;
}

string root = Path.GetFullPath(args[0]);
// Held until the program ends, and taken before the clock starts, so waiting is not counted in the
// seconds shown.
using var turn = Turn.Take(Path.Combine(root, "artifacts", "packing")); // several builds may run in one tree
var watch = Stopwatch.StartNew();
var told = TimeSpan.Zero;
var packing = Packing.Of(root, args.ElementAtOrDefault(1), Tell);
var report = args switch
{
    [_] => packing.Prepare(),
    [_, _] => packing.Run(),
    _ => new Publishing(packing, Path.GetFullPath(args[4])).Run(args[3], args.ElementAtOrDefault(6)),
};
foreach (var fault in report.Faults) Console.Error.WriteLine(fault);
if (packing.Written > 0) Console.WriteLine($"{packing.Written} packs written in {watch.Elapsed.TotalSeconds:F1} s");
return report.Faults.Count > 0 ? 1 : 0;

// Somebody may wait for the game.
void Tell(int done, int all)
{
    // Calls come from several threads. Since told starts at zero, the first two seconds stay
    // silent.
    lock (watch)
    {
        if (watch.Elapsed - told < TimeSpan.FromSeconds(2)) return;
        told = watch.Elapsed;
        Console.WriteLine($"  {done} of {all}");
    }
}
