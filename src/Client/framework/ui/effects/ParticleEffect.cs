using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>One playing effect. It counts its life down, calls back once, and goes home by itself.</summary>
public sealed class ParticleEffect : Component
{
    /// <summary>Those that keep touches off the screen now.</summary>
    static readonly List<ParticleEffect> _stopping = [];

    float _left_time, _left_trigger_time;
    EffectParamConfig? _config;
    GameObjectPool<ParticleEffect>? _pool;
    Action? _callback;
    ParticleEffectMask? _effect_mask;

    static ParticleEffect() => FreshStart.Join(() => _stopping.Clear());

    public void Init(EffectParamConfig cfg, GameObjectPool<ParticleEffect> pool, Action? callback)
    {
        (_config, _pool, _callback) = (cfg, pool, callback);
        (_left_time, _left_trigger_time) = (cfg.duration, cfg.triggertime);
    }

    public void SetMask(ParticleEffectMask effect_mask) => _effect_mask = effect_mask;

    public void StartPlay(Transform parent, Vector3 position, Vector3 scale)
    {
        Transform.SetParent(parent, keepWorld: true);
        Transform.LocalScale = scale;
        Transform.LocalPosition = position;
        GameObject.SetActiveIfNeeded(true);
    }

    /// <summary>At the end, or earlier when its dialog hides. Who still waits for the callback gets it.</summary>
    public void DespawnSelf()
    {
        if (_config is null || _pool is null) return;
        RecycleMask();
        try
        {
            TriggerCallBack();
        }
        finally
        {
            OnDespawn(null);
        }
    }

    /// <summary>Without a callback.</summary>
    public void StopPlay(Transform? despawn_parent)
    {
        if (_config is null || _pool is null) return;
        RecycleMask();
        OnDespawn(despawn_parent);
    }

    public void TriggerCallBack()
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    public void RecycleMask()
    {
        GiveTouchesBack();
        ParticleEffectMaskManager.Instance.Push(_effect_mask);
        _effect_mask = null;
    }

    public void OnDespawn(Transform? despawn_parent)
    {
        var pool = _pool;
        (_pool, _config, _callback) = (null, null, null);
        pool?.Despawn(this, despawn_parent);
    }

    /// <summary>Touches wait from now on. Only what is seen may stop them, else nobody would give them back.</summary>
    internal void StopTouches()
    {
        if (!IsOn) return;
        if (_config is { need_mask: 1, need_close_mask: 1 }) _stopping.Add(this);
        EventStopLayerManager.Instance.SwitchState(true);
    }

    internal static void GiveAllTouchesBack()
    {
        while (_stopping.Count > 0) _stopping[^1].GiveTouchesBack();
    }

    protected override void EachFrame()
    {
        if (_left_time <= 0) return;
        if (_left_trigger_time > 0 && (_left_trigger_time -= Clock.Delta) <= 0) TriggerCallBack();
        if ((_left_time -= Clock.Delta) <= 0) DespawnSelf();
    }

    protected override void WhenDisabled() => GiveTouchesBack();

    /// <summary>The last one lets them through again.</summary>
    void GiveTouchesBack()
    {
        if (_stopping.Remove(this) && _stopping.Count == 0) EventStopLayerManager.Instance.SwitchState(false);
    }
}
