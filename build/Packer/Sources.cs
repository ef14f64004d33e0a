using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;

namespace Packer;

/// <summary>All files of assets/, by their names from there on ("art/panel/dialog.svg").</summary>
public sealed class Sources(string folder)
{
    readonly SortedDictionary<string, byte[]> _files = new(StringComparer.Ordinal);

    public IEnumerable<string> Names => _files.Keys;

    public void Read(string from, string prefix = "")
    {
        var read = Directory.GetFiles(from, "*", SearchOption.AllDirectories).AsParallel().AsOrdered()
            .Select(x => (Name: prefix + Path.GetRelativePath(from, x).Replace('\\', '/'), Bytes: File.ReadAllBytes(x)));
        foreach (var (name, bytes) in read.ToList()) _files[name] = bytes;
    }

    /// <summary>A file that the packer made itself.</summary>
    public void Add(string name, byte[] bytes) => _files[name] = bytes;

    public bool Has(string name) => _files.ContainsKey(name);
    public byte[] Bytes(string name) => _files[name];
    public string? Text(string name) => _files.TryGetValue(name, out var bytes) ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    public IEnumerable<string> Below(string folder, string ending) =>
        _files.Keys.Where(x => x.StartsWith(folder, StringComparison.Ordinal) && x.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>How a fault calls a file, so that one can jump there.</summary>
    public string Shown(string name) => Path.Combine(folder, name);
}
