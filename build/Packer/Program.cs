using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using Packer;

if (args.Length is not (1 or 2))
{
    Console.Error.WriteLine("Packer ROOT [CLIENT]   packs ROOT/assets into ROOT/artifacts/packs; CLIENT is the assembly with the game's components");
    return 2;
}

string root = Path.GetFullPath(args[0]), artifacts = Path.Combine(root, "artifacts");
Directory.CreateDirectory(artifacts);
using var turn = Wait(Path.Combine(artifacts, "packing"));
var watch = Stopwatch.StartNew();
var packing = new Packing(Path.Combine(root, "assets"), Path.Combine(artifacts, "packs"), Path.Combine(artifacts, "packer"), Path.Combine(AppContext.BaseDirectory, "fonts"), args.ElementAtOrDefault(1));
var report = packing.Run();
foreach (var note in report.Notes) Console.WriteLine(note);
foreach (var fault in report.Faults) Console.Error.WriteLine(fault);
if (packing.Written > 0) Console.WriteLine($"{packing.Written} packs written in {watch.Elapsed.TotalSeconds:F1} s");
return report.Faults.Count > 0 ? 1 : 0;

// Several builds may run side by side; only one packs at a time.
static FileStream Wait(string file)
{
    while (true)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            Thread.Sleep(50);
        }
    }
}
