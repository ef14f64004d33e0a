using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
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
/// <param name="client">The assembly with the game's components, or null for none.</param>
/// <param name="shared">A cache that other work trees use too, or null for one in <paramref name="work"/>.</param>
public sealed class Packing(string assets, string packs, string work, string? fonts = null, string? client = null, string? shared = null)
{
    readonly Report _report = new();
    readonly Library _library = new();
    readonly Cache _cache = new(shared ?? Path.Combine(work, "made"), work);
    readonly Sources _sources = new(assets);
    readonly ConcurrentBag<Asset> _made = [];

    /// <summary>How many packs had to be written.</summary>
    public int Written { get; private set; }

    /// <summary>Hears how many assets are made, and of how many. Called from any thread.</summary>
    public Action<int, int>? Progress { get; init; }

    /// <summary>The packing of a work tree, with the fonts beside this program.</summary>
    public static Packing Of(string root, string? client, Action<int, int>? progress = null) =>
        new(Path.Combine(root, "assets"), Path.Combine(root, "artifacts", "packs"), Path.Combine(root, "artifacts", "packer"),
            Path.Combine(AppContext.BaseDirectory, "fonts"), client, Repository.CacheOf(root))
        { Progress = progress };

    /// <summary>Of the sources, and so of the program that ships their packs.</summary>
    public string Version => Path.Combine(assets, "version.txt") is var file && File.Exists(file) ? File.ReadAllText(file).Trim() : "0";

    public Report Run() => Pack(packs, Path.Combine(work, "packs.txt"), Version);

    /// <summary>All packs anew, into another folder and under another version.</summary>
    public Report Run(string into, string version)
    {
        string memory = Path.Combine(work, "update.txt");
        if (File.Exists(memory)) File.Delete(memory);
        return Pack(into, memory, version);
    }

    /// <summary>Makes what takes long, for the packing to find it done. That will also say what is wrong.</summary>
    public Report Prepare()
    {
        using var cache = _cache;
        ReadSources();
        _report.Try(AddAtlases);
        _report.Try(AddSounds);
        new PackFolder(packs, "", _report) { Progress = Progress }.Make([.. _made]);
        return new();
    }

    Report Pack(string into, string memory, string version)
    {
        using var cache = _cache;
        var folder = new PackFolder(into, memory, _report) { Progress = Progress };
        ReadSources();
        _report.Try(AddAtlases);
        // Without the atlases every reference to a picture would be one more fault.
        if (_report.Faults.Count > 0) return _report;
        _report.Try(AddFigures);
        _report.Try(AddSounds);
        foreach (var source in _sources.Names) _report.Try(() => AddFile(source));
        new LanguageCheck(_sources, _report).Run();
        _report.Try(new LessonCheck(_sources, _report).Run);
        _report.Try(AddScreens);
        if (_report.Faults.Count > 0) return _report;
        var all = _made.ToList();
        CheckUses(all);
        if (_report.Faults.Count > 0) return _report;
        Written = folder.Write(all, version);
        if (_report.Faults.Count == 0) _cache.DropUnused();
        return _report;
    }

    /// <summary>Every screen with its sample contents, for contact sheets: asset path and template. Nothing is packed.</summary>
    /// <param name="more">A folder of further layouts, which stand in "Samples".</param>
    public List<(string Path, string Json)> Samples(string? more = null)
    {
        ReadSources();
        if (more is not null) _sources.Read(more, Screens.Folder + "Samples/");
        _report.Try(AddAtlases);
        foreach (var source in _sources.Names) _report.Try(() => AddFile(source));
        var screens = new Screens(_sources, _library, client);
        foreach (var (name, look) in screens.Looks)
            _library.Add(name + ".look.json", AddJson(Screens.Styles, $"{Folders.AssetOf("fonts/")}{name}.look.json", look));
        var context = screens.Context();
        context.Samples = true;
        return [.. from source in _sources.Below(Screens.Folder, ".xml")
                   where source != Screens.Styles
                   select (source[Screens.Folder.Length..^4], screens.Write(source, context))];
    }

    void ReadSources()
    {
        _sources.Read(assets);
        if (fonts is not null) _sources.Read(fonts, "fonts/");
    }

    void AddAtlases()
    {
        foreach (var (asset, contents, make) in new Pictures(_sources, _library, _cache).Atlases().Concat(new Words(_sources).Atlases()))
        {
            string key = $"{Cache.Key(asset)[..12]}-{contents}";
            AddMade(asset, key, () => make(_cache.Before(key)));
        }
    }

    void AddFigures()
    {
        foreach (var (path, json) in new Figures(_sources).Assets()) AddJson(Figures.List, path, json);
        foreach (var (path, json) in new FightScenes(_sources).Assets()) AddJson(FightScenes.List, path, json);
    }

    void AddSounds()
    {
        string code = Cache.CodeOf("Synth") + Cache.CodeOf("Sound");
        var recipes = new Recipes(_sources.Below(Folders.Sound, ".txt").Select(x => (_sources.Shown(x), _sources.Text(x)!)));
        foreach (var name in recipes.Names)
        {
            bool tune = recipes.IsTune(name);
            string asset = (tune ? Folders.Tunes : Folders.Effects) + name + ".opus";
            string key = Cache.Key(code, recipes.Written(name));
            IReadOnlyList<Entry> Render() => [new(asset.ToLowerInvariant(), OpusWriter.Write(recipes.Render(name), tune))];
            _library.Add(name + ".opus", tune ? AddTune(asset, name, key, Render) : AddMade(asset, key, Render));
        }
    }

    /// <summary>Playing all tunes takes all cores for half a minute, so each is recorded beside its recipe, under the key of what it was made of.</summary>
    Asset AddTune(string path, string name, string key, Func<IReadOnlyList<Entry>> render)
    {
        string recording = Folders.Recording(name, key);
        if (_sources.Has(recording)) return AddPlain(path, _sources.Bytes(recording), []);
        _cache.Keep(key);
        var tune = new Asset(path, key, [], () =>
        {
            var made = _cache.GetInTurn(key, render);
            foreach (string old in _sources.Below(Folders.Recording(name, ""), "")) File.Delete(Path.Combine(assets, old));
            Whole.Write(Path.Combine(assets, recording), made[0].Bytes);
            return [.. made];
        })
        { TakesLong = true };
        _made.Add(tune);
        return tune;
    }

    Asset AddMade(string path, string key, Func<IReadOnlyList<Entry>> make)
    {
        _cache.Keep(key);
        var asset = new Asset(path, key, [], () => [.. _cache.GetInTurn(key, make).Where(x => x.Name != AtlasMemory.Name)]) { TakesLong = true };
        _made.Add(asset);
        return asset;
    }

    /// <summary>Files that go into a pack as they are, or nearly so.</summary>
    void AddFile(string source)
    {
        if (Folders.IsWorkedUp(source)) return;
        string path = Folders.AssetOf(source) ?? throw new FaultException(_sources.Shown(source), 0, $"the game knows no such folder; it knows {string.Join(' ', Folders.Known)}");
        if (source.EndsWith(".csv", StringComparison.Ordinal)) CheckTable(source);
        var asset = source.EndsWith(".json", StringComparison.Ordinal) ? AddJson(source, path, _sources.Text(source)!) : AddPlain(path, _sources.Bytes(source), []);
        _library.Add(source[(source.IndexOf('/') + 1)..], asset);
    }

    Asset AddJson(string source, string path, string json)
    {
        var uses = new List<string>();
        json = _library.Resolve(_sources.Shown(source), json, uses);
        if (path.EndsWith(".anim.json", StringComparison.Ordinal)) CheckController(source, json);
        return AddPlain(path, Encoding.UTF8.GetBytes(json), uses);
    }

    Asset AddPlain(string path, byte[] bytes, IReadOnlyList<string> uses)
    {
        var asset = new Asset(path, Cache.Key(bytes), uses, () => [new(path.ToLowerInvariant(), bytes)]);
        _made.Add(asset);
        return asset;
    }

    /// <summary>Writing all screens takes long, and most changes leave them as they are.</summary>
    void AddScreens()
    {
        var screens = new Screens(_sources, _library, client);
        foreach (var (name, look) in screens.Looks)
            _library.Add(name + ".look.json", AddJson(Screens.Styles, $"{Folders.AssetOf("fonts/")}{name}.look.json", look));
        // The first line names the asset, the others what it needs.
        foreach (var (names, json) in _cache.Get(screens.Key, () => Write(screens)))
            if (names.Split('\n') is [var path, .. var uses]) AddPlain(path, json, uses);
    }

    IReadOnlyList<Entry> Write(Screens screens)
    {
        var written = new ConcurrentBag<Entry>();
        var report = new Report();
        Parallel.ForEach(_sources.Below(Screens.Folder, ".xml").Where(x => x != Screens.Styles), screens.Context, (source, _, context) =>
        {
            report.Try(() =>
            {
                var names = new List<string> { Folders.AssetOf(source)![..^4] + ".tree.json" };
                string json = _library.Resolve(_sources.Shown(source), screens.Write(source, context), names);
                written.Add(new(string.Join('\n', names), Encoding.UTF8.GetBytes(json)));
            });
            return context;
        }, _ => { });
        return report.Faults.Count == 0 ? [.. written] : throw new FaultException([.. report.Faults]);
    }

    /// <summary>With carriage returns a blank line would become an empty row, and the game would stumble over it.</summary>
    void CheckTable(string source)
    {
        string text = _sources.Text(source)!;
        int place = text.IndexOf('\r');
        if (place >= 0) throw new FaultException(_sources.Shown(source), text.AsSpan(0, place).Count('\n') + 1, "the line ends with a carriage return; tables have plain line feeds");
    }

    void CheckController(string source, string json)
    {
        try
        {
            new Engine.ControllerReader("", null).Read(json);
        }
        catch (FormatException fault)
        {
            throw new FaultException(_sources.Shown(source), 0, fault.Message.TrimStart(',', ' '));
        }
    }

    void CheckUses(List<Asset> all)
    {
        var known = new HashSet<string>();
        foreach (var asset in all)
            if (!known.Add(asset.Name)) _report.Add(new(assets, 0, $"two sources give {asset.Path}"));
        foreach (var asset in all)
            foreach (var use in asset.Uses.Where(x => !known.Contains(x))) _report.Add(new(assets, 0, $"{asset.Path} needs {use}, which nobody makes"));
    }
}
