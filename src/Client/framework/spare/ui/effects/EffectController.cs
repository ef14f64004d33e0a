/*
 * Plays a set of particle, animation and trail parts as one effect and tells callers when it ends.
 * PlayFX enters PLAYING, and each LateFrame then adds to playingTime and hands it to the parts.
 * Once that time exceeds life, the effect begins another pass or goes to STOPPING. The next late
 * step sets STOPPED, runs the finish callbacks and, with autoDestroy, calls DestroyFX, which gives
 * the effect back to fxPool or destroys Root. Init has to come before PlayFX if the parts are to
 * be searched for in the hierarchy, since PlayFX uses only the arrays it finds filled.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>Runs the particles, animations and trails of an effect as one, on one timeline.</summary>
public sealed partial class EffectController : Component
{
    public enum _STAGE { STOPPED, PLAYING, STOPPING }

    public delegate void OnFXFinishDelegate(object? userData);

    readonly record struct DelegateData(OnFXFinishDelegate del, object? userData);

    [Stored] public ParticleSystemData[]? particleSystemDataArray;
    [Stored] public AnimationData[]? animationDataArray;
    [Stored] public TrailRendererData[]? trailRendererDataArray;
    [Stored] public bool loop = true, autoDestroy = true, ignoreTimeScale;
    /// <summary>
    /// Set by the pool that made the copy; while it is null, DestroyFX destroys the effect for
    /// good.
    /// </summary>
    public EffectPool? fxPool;

    List<DelegateData>? onFXFinishDels;
    Transform? root;
    FXData[]? _parts;

    /// <summary>Seconds of one pass.</summary>
    [Stored] public float life { get; set; }
    public float playingTime { get; private set; }
    public float lastFreeToPoolTime { get; private set; }
    public _STAGE playingStage { get; private set; }

    /// <summary>What is placed, parked and destroyed.</summary>
    public Transform Root => root ?? Transform;

    /// <summary>
    /// Joined once and kept, so a change to the three arrays takes effect only after Init or
    /// ResetArray has dropped the joined list.
    /// </summary>
    FXData[] Parts => _parts ??= [.. particleSystemDataArray ?? [], .. animationDataArray ?? [], .. trailRendererDataArray ?? []];

    /// <summary>
    /// With a parent of its own the effect can be placed through Root while its own offset below
    /// stays as it was. A second call does nothing.
    /// </summary>
    public void CreateRoot()
    {
        if (root is not null) return;
        root = new GameObject(GameObject.Name + "parent", ui: Transform is RectTransform).Transform;
        Transform.SetParent(root, keepWorld: true);
    }

    /// <summary>Parts that the template lists are taken as they are.</summary>
    public void Init()
    {
        _parts = null;
        if (Parts.Length == 0) ResetArray();
    }

    public void ResetArray()
    {
        particleSystemDataArray = [.. Below<ParticleSystem>().Select(x => new ParticleSystemData(x))];
        animationDataArray = [.. Below<Animation>().Select(x => new AnimationData { animation = x })];
        trailRendererDataArray = [.. Below<TrailRenderer>().Select(x => new TrailRendererData { renderer = x })];
        _parts = null;
    }

    /// <param name="beginTimeGlobal">When the parts start in each pass.</param>
    /// <param name="endTimeGlobal">When they stop; below 0: never.</param>
    public void PlayFX(float beginTimeGlobal = 0, float endTimeGlobal = -1)
    {
        if (playingStage == _STAGE.PLAYING) return;
        (playingStage, playingTime) = (_STAGE.PLAYING, 0);
        foreach (var part in Parts)
        {
            part.Reset(true);
            (part.beginTime, part.endTime, part.ignoreTimeScale) = (beginTimeGlobal, endTimeGlobal, ignoreTimeScale);
            // With any other begin time nothing plays yet; the parts learn the running time from
            // Update.
            if (beginTimeGlobal == 0) part.Play(ignoreTimeScale);
        }
    }

    /// <summary>The callbacks follow in the next late step.</summary>
    public void StopFX()
    {
        if (playingStage != _STAGE.PLAYING) return;
        playingStage = _STAGE.STOPPING;
        foreach (var part in Parts) part.Stop();
    }

    public void DisableAutoPlay()
    {
        foreach (var part in Parts) part.Reset(true);
    }

    /// <summary>
    /// Callbacks stay on the list after they have run, so a replay calls them again until
    /// ClearFinishCallback, which the pool calls in Despawn.
    /// </summary>
    public void AddFinishCallback(OnFXFinishDelegate finishFun, object? userData = null) => (onFXFinishDels ??= []).Add(new(finishFun, userData));

    public void ClearFinishCallback() => onFXFinishDels?.Clear();

    public void FadeOut(float remainTime)
    {
        foreach (var part in Parts) part.FadeOut(remainTime);
    }

    /// <summary>
    /// An effect without parts counts as dead.
    /// </summary>
    public bool IsDead() => Array.TrueForAll(Parts, x => x.IsDead);

    /// <summary>Until its trails have faded it is not used again.</summary>
    public float GetDelayPoolTime() => trailRendererDataArray is [_, ..] trails ? trails.Max(x => x.renderer.Time) : 0;

    public float GetNextPoolTime() => lastFreeToPoolTime + GetDelayPoolTime();

    public void SetFreeToLastPoolTime(float time) => lastFreeToPoolTime = time;

    public void DestroyFX()
    {
        // Taken away in the middle of a pass, it must start anew the next time.
        StopFX();
        // Overwrites the STOPPING that StopFX leaves, so an effect ended in mid-pass does not
        // reach Finish and its callbacks are not called.
        playingStage = _STAGE.STOPPED;
        if (fxPool is not null) fxPool.Despawn(this);
        else Root.GameObject.Destroy();
    }

    protected override void LateFrame()
    {
        if (playingStage == _STAGE.STOPPING) Finish();
        else if (playingStage == _STAGE.PLAYING) Advance();
    }

    protected override void WhenDestroyed() => fxPool?.OnDestroy(this);

    void Advance()
    {
        playingTime += Clock.Delta;
        foreach (var part in Parts) part.Update(playingTime);
        if (playingTime <= life) return;
        // StopFX leaves the callbacks to the next late step. A loop whose life is 0 or less has no
        // passes to repeat and simply runs on.
        if (!loop) StopFX();
        else if (life > 0) BeginNextPass();
    }

    void BeginNextPass()
    {
        foreach (var part in Parts)
        {
            part.Stop();
            part.Reset(false);
        }
        // The overshoot is carried over so that passes do not drift: with life 2, a pass that ends
        // at 2.03 starts the next one at 0.03.
        playingTime -= life;
    }

    void Finish()
    {
        (playingStage, playingTime) = (_STAGE.STOPPED, 0);
        // The stage is already STOPPED here, so a callback may call PlayFX, though autoDestroy
        // still ends the effect afterwards. The array copy lets callbacks add or clear entries
        // during the loop.
        foreach (var (call, userData) in onFXFinishDels?.ToArray() ?? []) call(userData);
        if (autoDestroy) DestroyFX();
    }

    List<T> Below<T>() where T : class
    {
        var found = new List<T>();
        GameObject.GetAllBelow(found);
        return found;
    }
}
