using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Threading.Tasks;
using Packer.Art;
using Packer.Packs;
using Packer.Sound;
using Packer.Synth;

namespace Packer;

/// <summary>One run: from the sources in assets/ to the packs that the game reads.</summary>
/// <param name="assets">The folder of sources.</param>
/// <param name="packs">Where the packs go.</param>
/// <param name="work">A folder for what may be used again.</param>
/// <param name="fonts">The folder of font files, or null for none.</param>
public sealed class Packing(string assets, string packs, string work, string? fonts = null)
{
    readonly Report _report = new();
    readonly Cache _cache = new(Path.Combine(work, "made"));
    readonly SortedDictionary<string, byte[]> _sources = new(StringComparer.Ordinal);
    readonly ConcurrentBag<Asset> _made = [];
    References _references = new(new Dictionary<string, string>());

    /// <summary>How many packs had to be written.</summary>
    public int Written { get; private set; }

    public Report Run()
    {
        var folder = new PackFolder(packs, Path.Combine(work, "packs.txt"), _report);
        Read(assets, "");
        if (fonts is not null) Read(fonts, "fonts/");
        _report.Try(AddAtlases);
        // Without the atlases every reference to a picture would be one more fault.
        if (_report.Faults.Count > 0) return _report;
        _report.Try(AddSounds);
        Parallel.ForEach(_sources.Keys.Where(x => !x.StartsWith(Folders.Art, StringComparison.Ordinal) && !x.StartsWith(Folders.Sound, StringComparison.Ordinal) && x.Contains('/')), source => _report.Try(() => AddFile(source)));
        var all = _made.ToList();
        CheckUses(all);
        if (_report.Faults.Count > 0) return _report;
        Written = folder.Write(all, Version());
        if (_report.Faults.Count == 0) _cache.DropUnused();
        return _report;
    }

    void Read(string folder, string prefix)
    {
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        var read = files.AsParallel().AsOrdered().Select(x => (Name: prefix + Path.GetRelativePath(folder, x).Replace('\\', '/'), Bytes: File.ReadAllBytes(x)));
        foreach (var (name, bytes) in read.ToList()) _sources[name] = bytes;
    }

    string Version() => _sources.TryGetValue("version.txt", out var text) ? Encoding.UTF8.GetString(text).Trim() : "1.0.0";

    void AddAtlases()
    {
        const string list = Folders.Art + "atlases.txt";
        if (!_sources.TryGetValue(list, out var text)) return;
        var pictures = _sources.Keys.Where(x => x.StartsWith(Folders.Art, StringComparison.Ordinal) && x.EndsWith(".svg", StringComparison.Ordinal)).Select(x => x[Folders.Art.Length..^4]).ToList();
        var atlases = new AtlasList(Shown(list), Encoding.UTF8.GetString(text), pictures, Table).Atlases;
        var borders = _sources.TryGetValue(Folders.Art + "slices.json", out var slices) ? JsonSerializer.Deserialize<Dictionary<string, float[]>>(slices)! : [];
        var found = new Dictionary<string, string>();
        string code = Cache.CodeOf("Art");
        foreach (var atlas in atlases)
        {
            string asset = atlas.Path + ".atlas.json";
            foreach (var sprite in atlas.Sprites.Where(x => x.Picture is not null)) found.TryAdd(sprite.Picture!, $"{asset.ToLowerInvariant()}#{sprite.Name}");
            var drawn = atlas.Sprites.Select(x => Drawn(x, atlas, borders)).ToList();
            string key = Cache.Key([code, atlas.Path, atlas.Scale, atlas.Cut, .. drawn.SelectMany(x => new object[] { x.Name, x.File, x.Group, x.Border, $"{x.Pivot}", x.Svg })]);
            Add(asset, key, () => AtlasMaker.Make(atlas.Path, atlas.Scale, atlas.Cut, drawn));
        }
        _references = new(found);
    }

    Drawn Drawn(SpritePlan sprite, AtlasPlan atlas, Dictionary<string, float[]> borders)
    {
        if (sprite.Picture is not { } picture)
        {
            _report.Note($"painted by rule: {sprite.Name} in {atlas.Path[Folders.Atlases.Length..]}");
            return new(sprite.Name, $"{sprite.Name} (painted by rule)", StandIn.Svg(sprite.Name, sprite.Quality), sprite.Group, default, null);
        }
        string file = $"{Folders.Art}{picture}.svg", rig = Folders.Art + (atlas.Rig ?? picture[..Math.Max(0, picture.LastIndexOf('/'))]) + "/rig.json";
        var pivot = _sources.TryGetValue(rig, out var joints) ? Rig(rig, joints).Pivot(picture[(picture.LastIndexOf('/') + 1)..]) : null;
        return new(sprite.Name, Shown(file), _sources[file], sprite.Group, borders.TryGetValue(picture, out var sides) ? new Vector4(sides) : default, pivot);
    }

    readonly Dictionary<string, Rig> _rigs = [];

    Rig Rig(string file, byte[] joints) => _rigs.TryGetValue(file, out var rig) ? rig : _rigs[file] = new(Shown(file), joints);

    void AddSounds()
    {
        var recipes = new Recipes(_sources.Where(x => x.Key.StartsWith(Folders.Sound, StringComparison.Ordinal) && x.Key.EndsWith(".txt", StringComparison.Ordinal)).Select(x => (Shown(x.Key), Encoding.UTF8.GetString(x.Value))));
        string code = Cache.CodeOf("Synth") + Cache.CodeOf("Sound");
        foreach (var name in recipes.Names)
        {
            bool tune = recipes.IsTune(name);
            Add((tune ? Folders.Tunes : Folders.Effects) + name + ".opus", Cache.Key(code, recipes.Written(name)), () =>
                [new((tune ? Folders.Tunes : Folders.Effects).ToLowerInvariant() + name + ".opus", OpusWriter.Write(recipes.Render(name), tune))]);
        }
    }

    void Add(string asset, string key, Func<IReadOnlyList<Entry>> make)
    {
        _cache.Keep(key);
        _made.Add(new(asset, key, [], () => _cache.Get(key, make)));
    }

    /// <summary>Files that go into a pack as they are, or nearly so.</summary>
    void AddFile(string source)
    {
        string asset = Folders.AssetOf(source) ?? throw new FaultException(Shown(source), 0, $"the game knows no such folder; it knows {string.Join(' ', Folders.Known)}");
        var bytes = _sources[source];
        var uses = new List<string>();
        if (source.EndsWith(".xml", StringComparison.Ordinal))
        {
            asset = asset[..^4] + ".tree.json";
            bytes = Json(Screens.Write(Shown(source), Encoding.UTF8.GetString(bytes), _references));
        }
        else if (source.EndsWith(".json", StringComparison.Ordinal)) bytes = Json(Text());
        else if (source.EndsWith(".csv", StringComparison.Ordinal)) CheckTable(source, Text());
        string name = asset.ToLowerInvariant();
        _made.Add(new(asset, Cache.Key(bytes), uses, () => [new(name, bytes)]));

        string Text() => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        byte[] Json(string text) => Encoding.UTF8.GetBytes(_references.Resolve(Shown(source), text, uses));
    }

    /// <summary>With carriage returns a blank line would become an empty row, and the game would stumble over it.</summary>
    void CheckTable(string source, string text)
    {
        int place = text.IndexOf('\r');
        if (place >= 0) throw new FaultException(Shown(source), text.AsSpan(0, place).Count('\n') + 1, "the line ends with a carriage return; tables have plain line feeds");
    }

    IReadOnlyList<string[]>? Table(string name) =>
        _sources.TryGetValue($"config/{name}.csv", out var text) ? [.. Encoding.UTF8.GetString(text).Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split(',', StringSplitOptions.TrimEntries))] : null;

    void CheckUses(List<Asset> all)
    {
        var known = new HashSet<string>();
        foreach (var asset in all)
            if (!known.Add(asset.Name)) _report.Add(new("assets", 0, $"two sources give {asset.Path}"));
        foreach (var asset in all)
            foreach (var use in asset.Uses.Where(x => !known.Contains(x))) _report.Add(new("assets", 0, $"{asset.Path} needs {use}, which nobody makes"));
    }

    /// <summary>How a fault calls a source file.</summary>
    string Shown(string source) => Path.Combine(assets, source);
}
