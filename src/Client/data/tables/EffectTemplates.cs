using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Effects of the interface by name, each loaded once. A missing one is looked for once, too.</summary>
sealed class EffectTemplates
{
    public const string PATH = "Assets/Res/BundleRes/Prefabs/UIEffect/";

    readonly Dictionary<string, GameObject?> _loaded = [];

    public GameObject? Get(string name)
    {
        if (!_loaded.TryGetValue(name, out var template)) _loaded[name] = template = AssetManager.Instance?.loadSync<GameObject>(PATH + name + ".prefab");
        return template;
    }
}
