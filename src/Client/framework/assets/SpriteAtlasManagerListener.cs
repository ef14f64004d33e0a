using System;
using Corvel;
using Engine;

/// <summary>Finds the atlas that a sprite names. Packed sprites come with theirs, so nothing asks on its own.</summary>
public sealed class SpriteAtlasManagerListener : Component
{
    public void OnAtlasRequested(string atlasName, Action<Atlas?>? callback)
    {
        var atlas = AssetManager.Instance?.loadSync<Atlas>(GetPathWithAtlasName(atlasName));
        callback?.Invoke(atlas);
    }

    /// <summary>"atlas_Quality_Item" stands in "Quality/Item/".</summary>
    public static string GetPathWithAtlasName(string atlasName)
    {
        var pieces = atlasName.Split('_');
        if (pieces.Length < 2 || pieces[0] != "atlas") throw new ArgumentException("[SpriteAtlasManagerListener] Illegal SpriteAtlas Name.");
        return PathUtils.GetAtlasPath($"{string.Join('/', pieces[1..])}/{atlasName}").Replace("//", "/");
    }
}
