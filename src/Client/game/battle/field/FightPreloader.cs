using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>
/// Loads the figures of the first wave in the background, so that they walk in without a hitch. It holds them until a fight needs
/// others: the next one mostly has the same hero.
/// </summary>
public sealed class FightPreloader : IAssetLoaderReceiver
{
    /// <summary>After that the fight begins anyway, and loads what is missing by itself.</summary>
    static readonly Wait _limit = Wait.RealSeconds(5);

    readonly HashSet<string> _wanted = [], _held = [];
    /// <summary>A new list for each preload: arrivals name theirs.</summary>
    List<AssetLoadInfo> _preload_list = [];
    int _finish_count;
    Action? _finish_action;
    Routine? _timeout;

    /// <summary>Calls back once; at once when all is there already.</summary>
    public void Preload(FightUnitGroup attacker_group, FightUnitGroup defender_group, Action callback)
    {
        Clear();
        _wanted.Clear();
        foreach (var unit in attacker_group.Fight_Units.Values.Concat(defender_group.Fight_Units.Values)) PreloadFightUnit(unit);
        _finish_action = callback;
        if (_preload_list.Count == 0 || AssetManager.Instance is not { } assets)
        {
            Finish();
            return;
        }
        assets.loadAsync(_preload_list);
        _timeout = CoroutineRunner.Instance?.StartRoutine(GiveUp());
    }

    /// <summary>Abandons the running preload.</summary>
    public void Clear()
    {
        _timeout?.Stop();
        (_preload_list, _finish_count, _finish_action, _timeout) = ([], 0, null, null);
    }

    public void PreloadFightUnit(FightUnit unit)
    {
        if (unit.Unit_Type == FightUnitType.HERO) PreloadHero(unit);
        else if (unit.Config.prefab != "") Add(PathUtils.GetPrefabPath(unit.Config.prefab));
    }

    public void PreloadHero(IAvatarProvider hero)
    {
        Add(FightUnit.Hero_Prefab_Path);
        if (FashionAttireConfig.Get(hero.GetFashionAttireId()) is not { } attire || AvatarConfig.Get(attire.avatar_id) is not { prefab: not "" } body) return;
        Add(PathUtils.GetPrefabPath(body.prefab));
        if (hero.GetFace() != "") Add(AvatarResManager.GetFacePrefabPath(hero.GetFace()));
        if (hero.GetFashionAttireId() == 0)
            foreach (var slot in AvatarResManager.Has_Avatar_Set) Add(AvatarResManager.GetAvatarPrefabPath(hero.GetEquipAvatarPath(slot)));
        if (hero.GetWingsType() != GameProperty.NONE && WingsTypeConfigManager.Instance.GetWingsTypeConfig(hero.GetWingsType()) is { } wings)
            Add(AvatarResManager.GetAvatarPrefabPath(wings.avatar_path));
    }

    public void Add(string path)
    {
        if (_wanted.Add(path) && !_held.Contains(path)) _preload_list.Add(new(path, _preload_list, this, AssetLoadType.COMMON, null));
    }

    /// <summary>What could not be loaded counts too.</summary>
    public void OnAssetLoadReceive(string url, EngineObject? asset_data, object? info)
    {
        if (asset_data is null || !_held.Add(url)) AssetManager.Instance?.UnloadAsset(url);
        OnAssetLoadError(url, info);
    }

    public void OnAssetLoadError(string url, object? info)
    {
        if (info == _preload_list && ++_finish_count >= _preload_list.Count) Finish();
    }

    IEnumerator GiveUp()
    {
        yield return _limit;
        Finish();
    }

    void Finish()
    {
        var callback = _finish_action;
        Clear();
        foreach (var path in _held.Except(_wanted)) AssetManager.Instance?.UnloadAsset(path);
        _held.IntersectWith(_wanted);
        callback?.Invoke();
    }
}
