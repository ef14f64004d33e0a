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

/// <summary>Keeps what took long to make, under a key that covers everything it was made of.</summary>
public sealed class Cache(string folder)
{
    readonly ConcurrentDictionary<string, bool> _used = [];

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

    /// <summary>What was made last under a key that begins with the same name, as in "name-key".</summary>
    public IReadOnlyList<Entry>? Before(string key) =>
        Directory.Exists(folder) && Directory.GetFiles(folder, key[..(key.IndexOf('-') + 1)] + "*").FirstOrDefault(x => !x.EndsWith(".new", StringComparison.Ordinal)) is { } file ? Read(file) : null;

    public void DropUnused()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder).Where(x => !_used.ContainsKey(Path.GetFileName(x)))) File.Delete(file);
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
