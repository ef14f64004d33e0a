/*
 * Sorts assets into packs, writes each pack as a zip file and keeps a list of name, key, size and
 * MD5 for the next run. The constructor reads that list; Write compares it with fresh keys, has
 * Make produce the assets of stale packs alone, and then writes those packs, the manifest of
 * dependencies, the version info and the new list, in that order. Files that belong to none of
 * these are deleted last. Make can also be called alone, which writes nothing into the folder
 * itself.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace Packer.Packs;

/// <summary>The folder of finished packs with its two lists. Equal contents give equal bytes, so an update fetches only what changed.</summary>
public sealed class PackFolder(string folder, string memory, Report report)
{
    const string VersionInfo = "assets_version_info.txt";

    /// <summary>
    /// Goes into the key of each pack and of the manifest, so a new value here makes them all
    /// stale.
    /// </summary>
    static readonly string Way = Cache.CodeOf("Packs");

    /// <summary>
    /// Stamped on every zip entry; the real time would change the bytes, and so the MD5, of a pack
    /// with equal contents.
    /// </summary>
    static readonly DateTimeOffset Midnight = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    sealed record Pack(string Name, string Key, long Size, string Md5);

    /// <summary>
    /// Packing constructs this object before it reads the sources, so a source edited during the
    /// run is newer than this time.
    /// </summary>
    readonly DateTime _begin = DateTime.UtcNow;
    /// <summary>
    /// Read at construction, so Write can still compare with the old list after deleting its file.
    /// </summary>
    readonly Dictionary<string, Pack> _before = Remembered(memory);

    public Action<int, int>? Progress { get; init; }

    /// <summary>Writes what changed and returns how many packs that were. With faults nothing is listed, so the next run begins where this one stopped.</summary>
    public int Write(IReadOnlyList<Asset> assets, string version)
    {
        // Sorted because the assets come from a concurrent bag in no fixed order, and the key
        // below depends on the order.
        var packs = assets.GroupBy(x => x.Pack).ToDictionary(x => x.Key, x => x.OrderBy(asset => asset.Name, StringComparer.Ordinal).ToList());
        CheckNames(assets);
        // Names count as well as contents: adding, removing or renaming an asset makes its pack
        // stale.
        var keys = packs.ToDictionary(x => x.Key, x => Cache.Key([Way, .. x.Value.Select(asset => asset.Name + asset.Key)]));
        var made = packs.Keys.Select(x => UpToDate(x, keys[x])).OfType<Pack>().ToDictionary(x => x.Name);
        var stale = packs.Where(x => !made.ContainsKey(x.Key)).ToList();
        // Everything stale is made before the first pack is written, so a fault returns with the
        // old packs and their list untouched.
        var contents = Make([.. stale.SelectMany(x => x.Value)]);
        if (report.Faults.Count > 0) return 0;
        // Should this run be cut off, the next one must not trust the old list.
        if (stale.Count > 0 && File.Exists(memory)) File.Delete(memory);
        // Zipping runs in parallel, but this loop's body runs on one thread, so a plain dictionary
        // will do.
        foreach (var pack in stale.AsParallel().Select(x => Write(x.Key, keys[x.Key], x.Value.SelectMany(asset => contents[asset])))) made[pack.Name] = pack;
        var list = Dependencies(packs);
        string listKey = Cache.Key(Way, list);
        // The manifest has a key of its own, made from its text, and is not counted in the result.
        made[PackNames.Manifest] = UpToDate(PackNames.Manifest, listKey) ?? Write(PackNames.Manifest, listKey, [new("assetbundlemanifest.packs.json", list)]);
        var all = made.Values.OrderBy(x => x.Name, StringComparer.Ordinal).ToList();
        Whole.WriteChanged(Path.Combine(folder, VersionInfo), Info(all, version));
        // The build compares this file with the sources. What changed while we worked must look newer.
        File.SetLastWriteTimeUtc(Path.Combine(folder, VersionInfo), _begin);
        Whole.WriteChanged(memory, Encoding.UTF8.GetBytes(string.Join('\n', all.Select(x => FormattableString.Invariant($"{x.Name} {x.Key} {x.Size} {x.Md5}")))));
        DropStrangers(made);
        return stale.Count;
    }

    /// <summary>One large picture or tune takes as long as a hundred small ones: whoever is free takes the next asset.</summary>
    public ConcurrentDictionary<Asset, IReadOnlyList<Entry>> Make(List<Asset> assets)
    {
        var made = new ConcurrentDictionary<Asset, IReadOnlyList<Entry>>();
        int done = 0, slow = assets.Count(x => x.TakesLong);
        Parallel.ForEach(Partitioner.Create(assets, EnumerablePartitionerOptions.NoBuffering), Hands.Few, asset =>
        {
            // An asset whose Make throws gets no entry, so Write must look at the faults before it
            // indexes the result.
            report.Try(() => made[asset] = asset.Make());
            if (asset.TakesLong) Progress?.Invoke(Interlocked.Increment(ref done), slow);
        });
        return made;
    }

    void CheckNames(IEnumerable<Asset> assets)
    {
        // Distinct comes first, so many assets in one folder count once and only different folders
        // can clash.
        foreach (var twins in assets.Select(x => PackNames.FolderOf(x.Path)).Distinct().GroupBy(PackNames.InManifest).Where(x => x.Count() > 1))
            report.Add(new("assets", 0, $"two packs would be called {twins.Key}: {string.Join(", ", twins.Order(StringComparer.Ordinal))}"));
    }

    Pack? UpToDate(string name, string key)
    {
        var file = new FileInfo(Path.Combine(folder, name));
        // Key and length decide; the file itself is not read. Null means that the pack must be
        // written.
        return _before.TryGetValue(name, out var pack) && pack.Key == key && file.Exists && file.Length == pack.Size ? pack : null;
    }

    Pack Write(string name, string key, IEnumerable<Entry> entries)
    {
        using var stream = new MemoryStream();
        // Closing the archive writes the zip's directory, so the stream must stay open after it
        // and be read only then.
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, true))
        {
            foreach (var entry in entries.OrderBy(x => x.Name, StringComparer.Ordinal))
            {
                // These formats are compressed already, so they are stored as they are.
                bool small = Path.GetExtension(entry.Name) is ".png" or ".webp" or ".opus";
                var place = zip.CreateEntry(entry.Name, small ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                place.LastWriteTime = Midnight;
                using var into = place.Open();
                into.Write(entry.Bytes);
            }
        }
        // The buffer is usually longer than what was written, hence the cut to Length.
        var bytes = stream.GetBuffer().AsSpan(0, (int)stream.Length);
        Whole.Write(Path.Combine(folder, name), bytes);
        return new(name, key, bytes.Length, Convert.ToHexString(MD5.HashData(bytes)));
    }

    /// <summary>For each pack all that it needs, directly and indirectly.</summary>
    static byte[] Dependencies(Dictionary<string, List<Asset>> packs)
    {
        var home = packs.SelectMany(x => x.Value.Select(asset => (asset.Name, x.Key))).ToDictionary(x => x.Name, x => x.Key);
        // Throws if nobody makes a needed asset; Packing.CheckUses reports such cases before Write
        // is called.
        var direct = packs.ToDictionary(x => x.Key, x => x.Value.SelectMany(asset => asset.Uses).Select(use => home[use]).ToHashSet());
        using var memory = new MemoryStream();
        using (var json = new Utf8JsonWriter(memory, new() { Indented = true, NewLine = "\n" }))
        {
            json.WriteStartObject();
            foreach (var pack in packs.Keys.Order(StringComparer.Ordinal))
            {
                json.WriteStartArray(PackNames.InManifest(pack));
                foreach (var needed in Below(pack).Order(StringComparer.Ordinal)) json.WriteStringValue(PackNames.InManifest(needed));
                json.WriteEndArray();
            }
            json.WriteEndObject();
        }
        return memory.ToArray();

        // The found set also ends cycles. If A needs B, and B needs A and C, then A gives B and C:
        // A itself is skipped and nothing is pushed twice.
        HashSet<string> Below(string pack)
        {
            var found = new HashSet<string>();
            var open = new Stack<string>([pack]);
            while (open.TryPop(out var next))
                foreach (var use in direct[next].Where(x => x != pack && found.Add(x))) open.Push(use);
            return found;
        }
    }

    static byte[] Info(IEnumerable<Pack> packs, string version)
    {
        using var memory = new MemoryStream();
        using (var json = new Utf8JsonWriter(memory))
        {
            json.WriteStartObject();
            json.WriteString("version", version);
            json.WriteStartObject("assets");
            foreach (var pack in packs)
            {
                json.WriteStartObject(pack.Name);
                json.WriteNumber("size", pack.Size);
                json.WriteString("md5", pack.Md5);
                json.WriteEndObject();
            }
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return memory.ToArray();
    }

    void DropStrangers(IReadOnlyDictionary<string, Pack> known)
    {
        // Looks at the top level only. Publishing writes patch.bin after the packs are done;
        // written earlier, it would be deleted here.
        foreach (var file in Directory.GetFiles(folder).Where(x => Path.GetFileName(x) is var name && name != VersionInfo && !known.ContainsKey(name))) File.Delete(file);
    }

    static Dictionary<string, Pack> Remembered(string memory)
    {
        if (!File.Exists(memory)) return [];
        // Lines without exactly four fields are skipped, and their packs count as stale.
        return File.ReadLines(memory).Select(x => x.Split(' ')).Where(x => x.Length == 4)
            .ToDictionary(x => x[0], x => new Pack(x[0], x[1], long.Parse(x[2], CultureInfo.InvariantCulture), x[3]));
    }
}
