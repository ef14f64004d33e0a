using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// Makes objects from templates. A template stays loaded as long as one of its objects lives; copies that others make of such
/// an object count too.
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
        if (!_loaded_list.TryGetValue(asset_name, out var template))
            _loaded_list[asset_name] = template = new(AssetManager.Instance?.loadSync(asset_name) as GameObject);
        template.ref_count++;
        if (template.asset is null) return null;
        var made = template.asset.Clone(parent);
        made.Active = true;
        // The path comes after the marker woke: this object is counted already, only its copies count themselves.
        made.Add<PrefabAutoDestory>().asset_name = asset_name;
        return made;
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

    /// <summary>Tells when a copy of its object comes and when the object goes.</summary>
    public sealed class PrefabAutoDestory : Component
    {
        [Stored] public string asset_name = "";

        protected override void WhenWoken()
        {
            if (asset_name.Length > 0) Instance.OnPrefabClone(asset_name);
        }

        protected override void WhenDestroyed()
        {
            if (asset_name.Length > 0) Instance.OnPrefabDestory(asset_name);
        }
    }
}
