using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Packer;

/// <summary>A file on its way into a pack, under its name there.</summary>
public sealed record Entry(string Name, byte[] Bytes);

/// <summary>
/// Keeps what took long to make, under a key that covers everything it was made of. Several work trees may share the folder:
/// each leaves a list of what it uses, and only what is on nobody's list is dropped.
/// </summary>
/// <param name="user">The work folder of this tree. Its list counts as long as that folder exists.</param>
public sealed class Cache(string folder, string user) : IDisposable
{
    /// <summary>So long an entry stays without being listed: its maker may still be at work.</summary>
    static readonly TimeSpan Grace = TimeSpan.FromMinutes(20);

    readonly ConcurrentDictionary<string, bool> _used = [];
    readonly Lazy<FileStream> _turn = new(() => Turn.Take(Path.Combine(folder, "users", "making")));
    readonly string _list = Path.Combine(folder, "users", Key(user) + ".txt");

    public static string Key(params IEnumerable<object> of)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in of)
        {
            byte[] bytes = part as byte[] ?? Encoding.UTF8.GetBytes(FormattableString.Invariant($"{part}"));
            hash.AppendData(BitConverter.GetBytes(bytes.Length));
            hash.AppendData(bytes);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..40];
    }

    /// <summary>Stands for the packer's own code in one folder.</summary>
    public static string CodeOf(string folder)
    {
        var assembly = typeof(Cache).Assembly;
        return Key(assembly.GetManifestResourceNames().Where(x => x.StartsWith(folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(x =>
        {
            using var code = new StreamReader(assembly.GetManifestResourceStream(x)!);
            return code.ReadToEnd();
        }));
    }

    /// <summary>Says that the work of a key is still wanted, although nobody asked for it in this run.</summary>
    public void Keep(string key) => _used[key] = true;

    public IReadOnlyList<Entry> Get(string key, Func<IReadOnlyList<Entry>> make)
    {
        Keep(key);
        string file = Path.Combine(folder, key);
        if (Read(file) is { } kept) return kept;
        var made = make();
        Write(file, made);
        return made;
    }

    /// <summary>For work that takes all cores and much memory: one packer at a time does it, and the next may find it done.</summary>
    public IReadOnlyList<Entry> GetInTurn(string key, Func<IReadOnlyList<Entry>> make)
    {
        if (!File.Exists(Path.Combine(folder, key))) _ = _turn.Value;
        return Get(key, make);
    }

    /// <summary>What was made under a key that begins with the same name, as in "name-key": this tree's last, or else the newest.</summary>
    public IReadOnlyList<Entry>? Before(string key)
    {
        string[] own = Lines(_list);
        return new DirectoryInfo(folder).EnumerateFiles(key[..(key.IndexOf('-') + 1)] + "*").Where(x => x.Extension != ".new")
            .MaxBy(x => (own.Contains(x.Name), x.LastWriteTimeUtc)) is { } file ? Read(file.FullName) : null;
    }

    public void DropUnused()
    {
        Whole.WriteChanged(_list, Encoding.UTF8.GetBytes(string.Join('\n', _used.Keys.Order(StringComparer.Ordinal).Prepend(user))));
        var wanted = new HashSet<string>();
        foreach (var list in Directory.GetFiles(Path.GetDirectoryName(_list)!, "*.txt"))
        {
            if (Lines(list) is [var tree, .. var keys] && Directory.Exists(tree)) wanted.UnionWith(keys);
            else File.Delete(list);
        }
        foreach (var file in new DirectoryInfo(folder).GetFiles())
            if (!wanted.Contains(file.Name) && DateTime.UtcNow - file.LastWriteTimeUtc > Grace) file.Delete();
    }

    public void Dispose()
    {
        if (_turn.IsValueCreated) _turn.Value.Dispose();
    }

    /// <summary>Another packer may delete a list at any moment.</summary>
    static string[] Lines(string list)
    {
        try
        {
            return File.ReadAllLines(list);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return [];
        }
    }

    /// <summary>A damaged file is as good as none: its contents are made again.</summary>
    static List<Entry>? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(file));
            var entries = new List<Entry>();
            for (int count = reader.ReadInt32(); count > 0; count--)
            {
                string name = reader.ReadString();
                int length = reader.ReadInt32();
                if (length < 0 || length > reader.BaseStream.Length) return null;
                byte[] bytes = reader.ReadBytes(length);
                if (bytes.Length != length) return null;
                entries.Add(new(name, bytes));
            }
            return entries;
        }
        catch (IOException)
        {
            return null;
        }
    }

    static void Write(string file, IReadOnlyList<Entry> entries)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(entries.Count);
        foreach (var entry in entries)
        {
            writer.Write(entry.Name);
            writer.Write(entry.Bytes.Length);
            writer.Write(entry.Bytes);
        }
        Whole.Write(file, memory.GetBuffer().AsSpan(0, (int)memory.Length));
    }
}

/// <summary>Files appear finished or not at all: readers may run beside the packer.</summary>
static class Whole
{
    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string fresh = $"{file}.{Environment.ProcessId}.new";
        File.WriteAllBytes(fresh, bytes);
        File.Move(fresh, file, true);
    }

    /// <summary>Leaves a file alone that says the same already: nobody has to read it again.</summary>
    public static void WriteChanged(string file, ReadOnlySpan<byte> bytes)
    {
        if (!File.Exists(file) || !bytes.SequenceEqual(File.ReadAllBytes(file))) Write(file, bytes);
    }
}
