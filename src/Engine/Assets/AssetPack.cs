using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;

namespace Engine;

/// <summary>One zip file of assets, named by their lower-case full paths.</summary>
public sealed class AssetPack : EngineObject
{
    /// <summary>Hundreds of packs are open, and each keeps its buffer.</summary>
    const int BufferSize = 512;

    readonly ZipArchive file;
    readonly Dictionary<string, ZipArchiveEntry> entries = [];
    readonly Dictionary<string, EngineObject> loaded = [];

    AssetPack(string path, ZipArchive file)
    {
        (Path, this.file) = (path, file);
        foreach (var entry in file.Entries) entries[entry.FullName] = entry;
    }

    /// <summary>The game's own file endings, each with one of ours.</summary>
    public static Dictionary<string, string> Endings { get; } = [];

    internal string Path { get; }
    internal IEnumerable<string> Names => entries.Keys;

    /// <summary>Null for a missing or damaged file.</summary>
    public static AssetPack? Open(string file)
    {
        var pack = Read(file, out var fault);
        if (pack is null) Log.Once(LogKind.Error, $"The asset pack {file} cannot be read: {fault}");
        else Assets.Opened(pack);
        return pack;
    }

    public static PendingAsset<AssetPack> OpenLater(string file)
    {
        AssetPack? pack = null;
        string fault = "";
        return new PendingAsset<AssetPack>(() => pack = Read(file, out fault), () =>
        {
            if (pack is null) Log.Once(LogKind.Error, $"The asset pack {file} cannot be read: {fault}");
            else Assets.Opened(pack);
            return pack;
        });
    }

    static AssetPack? Read(string file, out string fault)
    {
        fault = "";
        FileStream? stream = null;
        try
        {
            stream = new(file, FileMode.Open, FileAccess.Read, FileShare.Read, BufferSize);
            return new AssetPack(file, new ZipArchive(stream));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or NotSupportedException)
        {
            stream?.Dispose();
            fault = e.Message;
            return null;
        }
    }

    /// <summary>The same asset each time. Null when it is not here, is damaged, or is of another type.</summary>
    public EngineObject? Load(string path, Type? type = null)
    {
        var name = Assets.NameOf(path);
        if (Gone || !entries.ContainsKey(name)) return null;
        if (!loaded.TryGetValue(name, out var asset))
        {
            asset = AssetReader.Read(this, name, type);
            if (asset is null) return null;
            loaded[name] = asset;
        }
        if (type is null || type.IsInstanceOfType(asset)) return asset;
        return type == typeof(Sprite) && asset is Texture picture ? SpriteOf(name, picture) : null;
    }

    public T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;

    public PendingAsset<EngineObject> LoadLater(string path, Type? type = null)
    {
        // The file's bytes are what takes time; they wait here until the main thread makes the asset.
        var name = Assets.NameOf(path);
        var known = loaded.ContainsKey(name) || !entries.ContainsKey(name);
        return new PendingAsset<EngineObject>(() =>
        {
            if (!known) ReadAhead(name);
        }, () => Load(path, type));
    }

    EngineObject SpriteOf(string name, Texture picture)
    {
        if (!loaded.TryGetValue(name + "#", out var sprite)) loaded[name + "#"] = sprite = new Sprite(picture);
        return sprite;
    }

    readonly Dictionary<string, byte[]> ahead = [];

    void ReadAhead(string name)
    {
        var bytes = Read(name);
        lock (ahead) ahead[name] = bytes;
    }

    /// <summary>The bytes of an entry, from any thread.</summary>
    internal byte[] Read(string name)
    {
        lock (ahead)
            if (ahead.Remove(name, out var ready)) return ready;
        lock (file)
        {
            var entry = entries[name];
            var bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    /// <summary>The first bytes of an entry.</summary>
    internal byte[] Head(string name, int count)
    {
        lock (file)
        {
            var entry = entries[name];
            var bytes = new byte[Math.Min(count, entry.Length)];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    internal bool Has(string name) => entries.ContainsKey(name);

    /// <summary>With its assets: what still shows them draws nothing from now on. Without: they live on, and so does the open file.</summary>
    public void Close(bool withAssets)
    {
        if (Gone) return;
        Gone = true;
        Assets.Closed(this);
        if (!withAssets) return;
        foreach (var asset in loaded.Values) Drop(asset);
        loaded.Clear();
        lock (file) file.Dispose();
        Drawing.TexturesGone();
    }

    static void Drop(EngineObject asset)
    {
        if (asset is GameObject template)
        {
            template.DestroyNow();
            return;
        }
        asset.Gone = true;
        (asset as Asset)?.Unload();
    }
}
