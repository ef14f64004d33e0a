/*
 * Builds a small but complete game in a temporary folder and runs the real packer on it. The
 * constructor writes the sources under assets, and tests change them with Put before they call
 * Pack, Prepare, Publish or Faults. Read then looks into a finished pack, and Dispose removes the
 * whole folder.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;

namespace Packer.Tests;

/// <summary>A small game of three pictures, one sound, one table and one setting that shows a picture.</summary>
sealed class Workshop : IDisposable
{
    /// <summary>
    /// The paint covers 12 x 6 from 4, 2, leaving an empty margin. Tests rely on these numbers and
    /// replace the colour or the width as text.
    /// </summary>
    public const string Leaf = """
        <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" viewBox="0 0 20 10">
        <path d="M4 2H16V8H4Z" fill="#7FC544"/>
        </svg>
        """;

    readonly string _folder = Directory.CreateTempSubdirectory("packer").FullName;

    public Workshop()
    {
        Put("art/sign/leaf.svg", Leaf);
        Put("art/sign/star.svg", Leaf.Replace("7FC544", "FFC83A"));
        Put("art/figure/arm.svg", Leaf);
        Put("art/figure/rig.json", """{ "origin": [0, 0], "drawOrder": [{ "part": "arm", "pivot": [16, 2] }] }""");
        Put("art/slices.json", """{ "sign/leaf": [1, 2, 3, 4] }""");
        Put("art/atlases.txt", "UI/Sign/atlas_Sign\n  sign/*\nFigure/atlas_Figure scale=1 cut\n  figure/*\n");
        Put("version.txt", "1.0.0\n");
        Put("sound/taps.txt", "instrument stick\n  tone ring=.05\nsound tap\n  0 stick A4\n");
        // No picture exists for oak_plank. That is no fault until an atlas asks for the icons of
        // this table.
        Put("config/cfg_thing.csv", "id,icon,quality\n1,sign/leaf,1\n2,oak_plank,3\n");
        Put("settings/Look.config.json", "{\n  \"Icon\": \"picture:sign/leaf\"\n}");
    }

    public string Packs => Path.Combine(_folder, "packs");

    /// <summary>
    /// Must be the same folder for workshops that are to share a cache. It lies outside the
    /// workshop, so Dispose leaves it alone.
    /// </summary>
    public string? Shared { get; init; }

    public void Put(string file, string text)
    {
        string path = Path.Combine(_folder, "assets", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// Every call creates a new Packing, so whatever is reused comes from disk and not from memory.
    /// </summary>
    public (Report Report, int Written) Pack(string? packs = null)
    {
        var packing = Packing(packs);
        // Run has to come first, as Written is read after it; a tuple is evaluated from left to
        // right.
        return (packing.Run(), packing.Written);
    }

    public void Prepare() => Packing().Prepare();

    Packing Packing(string? packs = null) => new(Path.Combine(_folder, "assets"), packs ?? Packs, Path.Combine(_folder, "work"), shared: Shared);

    public string Updates => Path.Combine(_folder, "updates");

    /// <param name="work">Another name is a clean build.</param>
    public Report Publish(string version, string? code = null, string work = "work") =>
        new Publishing(new Packing(Path.Combine(_folder, "assets"), Packs, Path.Combine(_folder, work)), Updates).Run(version, code);

    /// <summary>All faults, with file names from assets/ on.</summary>
    public IEnumerable<string> Faults() => Pack().Report.Faults.Select(x => x.ToString().Replace(Path.Combine(_folder, "assets") + Path.DirectorySeparatorChar, ""));

    public string Read(string pack, string entry)
    {
        // Needs an earlier packing, and a wrong entry name ends in an exception.
        using var zip = ZipFile.OpenRead(Path.Combine(Packs, pack));
        using var reader = new StreamReader(zip.GetEntry(entry)!.Open());
        return reader.ReadToEnd();
    }

    public void Dispose() => Directory.Delete(_folder, true);
}
