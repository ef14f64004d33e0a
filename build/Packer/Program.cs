using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Packer.Art;

var all = Directory.GetFiles(args[0], "*.svg", SearchOption.AllDirectories);
var w = Stopwatch.StartNew();
long px = 0;
Parallel.ForEach(all, f => { try { var p = Drawing.Draw(f, File.ReadAllBytes(f), f.Contains("landscape") || f.Contains("scene") ? 1.4f : 2); System.Threading.Interlocked.Add(ref px, p.Width * p.Height); } catch (Packer.FaultException e) { Console.WriteLine(e.Message); } });
Console.WriteLine($"{w.Elapsed} {px/1e6} Mpx cpu {Process.GetCurrentProcess().TotalProcessorTime}");
