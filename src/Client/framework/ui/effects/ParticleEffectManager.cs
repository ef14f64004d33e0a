using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>Plays effects by their id, out of one pool for each.</summary>
public sealed class ParticleEffectManager : Singleton<ParticleEffectManager>
{
    const float MASK_ALPHA = 0.7f;

    readonly Dictionary<int, GameObjectPool<ParticleEffect>> _particle_pools = [];

    /// <summary>Under a parent. Touches wait when its row says so. Without a row or template nothing plays, and nobody is called.</summary>
    public ParticleEffect? PlayEffect(int effect_id, Transform? parent, Vector3 position, Action? callback = null)
    {
        if (Spawn(effect_id, parent, callback, renews: true) is not { } effect) return null;
        effect.Transform.LocalPosition = position;
        if (EffectParamConfig.Get(effect_id)!.need_mask > 0) effect.StopTouches();
        return effect;
    }

    public ParticleEffect? PlayEffect(ParticleEffectName effect_id, Transform? parent, Vector3 position, Action? callback = null) =>
        PlayEffect((int)effect_id, parent, position, callback);

    /// <summary>Above all dialogs, over a dark mask.</summary>
    /// <param name="effect_id">A <see cref="ParticleEffectName"/>.</param>
    /// <param name="viewport_point">From 0 to 1 across the screen.</param>
    /// <param name="callback">Runs at the trigger time, else at the end.</param>
    public void PlayOnEffectLayer(int effect_id, Vector2 viewport_point, Action? callback = null)
    {
        if (Spawn(effect_id, null, callback, renews: true) is not { } effect) return;
        ParticleEffectMaskManager.Instance.Pop(MASK_ALPHA).AddEffect(effect);
        if (LayerManager.Instance.GetCamera(LayerType.EFFECT) is { } camera) effect.Transform.Position = camera.ViewportToWorld(new Vector3(viewport_point, 0));
    }

    public void PlayOnEffectLayer(ParticleEffectName effect_id, Vector2 viewport_point, Action? callback = null) =>
        PlayOnEffectLayer((int)effect_id, viewport_point, callback);

    /// <summary>For the caller to place.</summary>
    public ParticleEffect? GetEffectObject(int effect_id, Action? callback = null) => Spawn(effect_id, null, callback, renews: false);

    public ParticleEffect? GetEffectObject(ParticleEffectName effect_id, Action? callback = null) => GetEffectObject((int)effect_id, callback);

    public void DestroyPool(int effect_id) => _particle_pools.GetValueOrDefault(effect_id)?.DestroyPool();

    /// <summary>At a restart, which destroys the objects themselves.</summary>
    public void DestroyAllPool()
    {
        ParticleEffect.GiveAllTouchesBack();
        _particle_pools.Clear();
    }

    /// <param name="effect_id">The key of a row.</param>
    /// <param name="parent">None: at the root of the scene.</param>
    /// <param name="callback">Runs once.</param>
    /// <param name="renews">A pool whose template is gone is made anew.</param>
    ParticleEffect? Spawn(int effect_id, Transform? parent, Action? callback, bool renews)
    {
        if (EffectParamConfig.Get(effect_id) is not { } config) return null;
        var pool = _particle_pools.GetValueOrDefault(effect_id);
        if (pool is null || (renews && !pool.GetTemplate().IsAlive())) pool = CreateEffectPool(config);
        if (pool?.Spawn(parent) is not { } effect) return null;
        effect.Init(config, pool, callback);
        return effect;
    }

    GameObjectPool<ParticleEffect>? CreateEffectPool(EffectParamConfig config)
    {
        _particle_pools.Remove(config.id);
        if (PrefabLoadManager.Instance.LoadSync(config.prefabUrl, null) is not { } template) return null;
        template.GetOrAdd<ParticleEffect>();
        if (LayerManager.Instance.GetLayer(LayerType.HIDE) is { } hidden) template.Transform.SetParent(hidden);
        return _particle_pools[config.id] = new GameObjectPool<ParticleEffect>(template);
    }
}
