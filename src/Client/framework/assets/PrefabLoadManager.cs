using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// Makes objects from templates. A template stays loaded as long as one of its objects lives, whoever made it: each counts
/// itself.
/// </summary>
public sealed class PrefabLoadManager
{
    readonly Dictionary<string, PrefabObject> _loaded_list = [];

    static PrefabLoadManager() => FreshStart.Join(() => Instance = new());

    PrefabLoadManager() { }

    public static PrefabLoadManager Instance { get; private set; } = new();

    /// <summary>Null when there is no such template; it is not looked for again.</summary>
    public GameObject? LoadSync(string asset_name, Transform? parent)
    {
        if (!_loaded_list.TryGetValue(asset_name, out var template)) _loaded_list[asset_name] = template = Load(asset_name);
        return _InstanceAsset(template, parent);
    }

    static GameObject? _InstanceAsset(PrefabObject template, Transform? parent)
    {
        var made = template.asset?.Clone(parent);
        if (made is not null) made.Active = true;
        return made;
    }

    static PrefabObject Load(string asset_name)
    {
        var template = AssetManager.Instance?.loadSync(asset_name) as GameObject;
        if (template is null) AssetManager.Instance?.UnloadAsset(asset_name);
        else template.GetOrAdd<PrefabAutoDestory>().asset_name = asset_name;
        return new(template);
    }

    void OnPrefabClone(string asset_name)
    {
        if (_loaded_list.TryGetValue(asset_name, out var template)) template.ref_count++;
    }

    void OnPrefabDestory(string asset_name)
    {
        if (!_loaded_list.TryGetValue(asset_name, out var template) || --template.ref_count > 0) return;
        _loaded_list.Remove(asset_name);
        AssetManager.Instance?.UnloadAsset(asset_name);
    }

    sealed class PrefabObject(GameObject? asset)
    {
        public readonly GameObject? asset = asset;
        /// <summary>Living objects made from it.</summary>
        public int ref_count;
    }

    /// <summary>Stands on the template and thereby on every object made from it. It wakes in those alone.</summary>
    public sealed class PrefabAutoDestory : Component
    {
        [Stored] public string asset_name = "";

        protected override void WhenWoken() => Instance.OnPrefabClone(asset_name);

        protected override void WhenDestroyed() => Instance.OnPrefabDestory(asset_name);
    }
}
