using System.Collections.Generic;
using Corvel;
using Engine;
using Vantrel;

/// <summary>The templates of all figures, each loaded once.</summary>
public sealed class AvatarResObjManager : GameSingleton<AvatarResObjManager>, IGameSingleton
{
    readonly Dictionary<string, GameObject> _avatar_res_pool = [];

    /// <summary>What cannot be loaded is tried again next time.</summary>
    public GameObject? GetAvatar(string path)
    {
        if (_avatar_res_pool.GetValueOrDefault(path).OrNull() is { } known) return known;
        if (path == "" || AssetManager.Instance?.loadSync<GameObject>(path) is not { } loaded) return null;
        return _avatar_res_pool[path] = loaded;
    }

    public void Clear() => _avatar_res_pool.Clear();
}
