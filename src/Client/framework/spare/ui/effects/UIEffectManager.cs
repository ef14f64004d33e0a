/*
 * Keeps one EffectPool per effect name and one time scale for the whole game. Play gets an effect
 * through CreateFx, which loads the prefab on the first use of a name, and then places it and sets
 * its layer and lifetime. ScaleTime changes the clock at once, and EachFrame puts it back to 1
 * when the duration is over.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Plays the effects of assets/ui-effects by name, and slows or hurries the whole game for a moment.</summary>
public sealed class UIEffectManager : SingletonBehaviour<UIEffectManager>
{
    const string FOLDER = "Assets/Res/BundleRes/EffPrefabs/UIEffect@/";
    const int UI_LAYER = 5;

    readonly Dictionary<string, EffectPool> nameFxPools = [];
    /// <summary>The real time at which the game has its own pace again.</summary>
    double timeScaleDuration;
    bool isTimeScale;
    float curTimeScale;

    public void ScaleTime(float scale, float duration)
    {
        if (scale < 0 || duration < 0) return;
        isTimeScale = true;
        Clock.Scale = curTimeScale = scale;
        // Measured in real time, so that even a scale of 0 comes to an end. A later call replaces
        // both the scale and the end time.
        timeScaleDuration = Clock.Real + duration;
    }

    /// <summary>
    /// An end time of 0 has already passed, so the next EachFrame restores the pace.
    /// </summary>
    public void ResumeTimeScale() => timeScaleDuration = 0;

    public float GetScaleTime() => curTimeScale;

    public EffectController? CreateFx(string file_name, bool ignoreTimeScale, float beginTime, float life)
    {
        if (!nameFxPools.TryGetValue(file_name, out var pool))
        {
            // A failed load stores no pool, so the next call with this name tries again.
            if (PrefabLoadManager.Instance.LoadSync($"{FOLDER}{file_name}.prefab", null) is not { } template) return null;
            nameFxPools[file_name] = pool = new EffectPool(Transform, template);
        }
        return pool.Spawn(ignoreTimeScale, beginTime, life);
    }

    public EffectController? Play(string file_name, Transform parent, bool attachedToParent, bool autoDestroy, float beginTime, float lifeTime)
    {
        // The effect is already playing when it comes back. The settings below are still in time,
        // because the controller reads them only in its late step.
        if (CreateFx(file_name, false, beginTime, lifeTime) is not { } effect) return null;
        effect.autoDestroy = autoDestroy;
        if (attachedToParent)
        {
            effect.Root.SetParent(parent);
            effect.Root.ResetLocal();
        }
        else (effect.Root.Position, effect.Root.Rotation) = (parent.Position, parent.Rotation);
        if (effect.GameObject.Layer != UI_LAYER) effect.GameObject.SetLayerBelow(UI_LAYER);
        // A looping effect does not finish by itself, so autoDestroy would not come into play.
        if (autoDestroy) effect.loop = false;
        effect.life = lifeTime;
        return effect;
    }

    public void Despawn(EffectController effect) => effect.DestroyFX();

    public void FreePooledFx()
    {
        // Pools and templates stay, so the next effect of a known name needs no loading.
        foreach (var pool in nameFxPools.Values) pool.FreePooledFx();
    }

    public void Destory() => ReleaseAllFxPool();

    public void ReleaseAllFxPool()
    {
        foreach (var pool in nameFxPools.Values) pool.Release();
        nameFxPools.Clear();
    }

    protected override void WhenWoken()
    {
        base.WhenWoken();
        // Makes GetScaleTime right even before the first ScaleTime.
        curTimeScale = Clock.Scale;
    }

    protected override void EachFrame()
    {
        if (!isTimeScale || Clock.Real <= timeScaleDuration) return;
        Clock.Scale = curTimeScale = 1;
        isTimeScale = false;
    }
}
