using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Makes objects from templates, by the template's path.</summary>
public sealed class PrefabLoadManager
{
    readonly Dictionary<string, GameObject?> _loaded_list = [];

    static PrefabLoadManager() => FreshStart.Join(() => Instance = new());

    public static PrefabLoadManager Instance { get; private set; } = new();

    /// <summary>Null when there is no such template; then it is not looked for again.</summary>
    public GameObject? LoadSync(string path, Transform? parent)
    {
        if (!_loaded_list.TryGetValue(path, out var template)) _loaded_list[path] = template = AssetManager.Instance?.loadSync<GameObject>(path);
        return template?.Clone(parent);
    }
}
