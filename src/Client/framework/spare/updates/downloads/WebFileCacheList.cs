using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>A picture, and how many use it.</summary>
public sealed class RetainObject
{
    public Texture? texture;
    public int retainCount;
}

/// <summary>Fetched pictures by the hash of their address. Those that nobody uses go when memory is short.</summary>
public sealed class WebFileCacheList
{
    readonly Dictionary<string, RetainObject> list = [];

    /// <summary>A guess: two bytes a pixel.</summary>
    public long usedMemory { get; private set; }
    public long maxMemory { get; set; } = 102_400_000;

    public void AddTextureToCache(string hashURL, Texture texture)
    {
        list.Add(hashURL, new() { texture = texture });
        usedMemory += MemoryOf(texture);
        if (usedMemory >= maxMemory) GCUnused();
    }

    /// <summary>Counts one more user, whatever <paramref name="isRetain"/> says.</summary>
    public Texture? GetTexture(string hashUrl, bool isRetain = true)
    {
        if (!list.TryGetValue(hashUrl, out var entry)) return null;
        entry.retainCount++;
        return entry.texture;
    }

    public void Release(string hashUrl, bool gc)
    {
        if (!list.TryGetValue(hashUrl, out var entry)) return;
        if (entry.retainCount > 0) entry.retainCount--;
        if (entry.retainCount < 1 && gc) GC(hashUrl);
    }

    public void GC(string hashUrl)
    {
        if (!list.Remove(hashUrl, out var entry)) return;
        usedMemory -= MemoryOf(entry.texture!);
        (entry.texture, entry.retainCount) = (null, 0);
    }

    public void Remove(string url) => GC(url);

    public void GCUnused()
    {
        foreach (var (key, _) in list.Where(x => x.Value.retainCount == 0).ToList()) GC(key);
    }

    static long MemoryOf(Texture texture) => 2L * texture.Width * texture.Height;
}
