/*
 * Keeps callbacks that wait for animator states and checks them once a frame. New requests gather
 * in Pools_ft and most removals in Pools_remove_list, so both can be asked for while callbacks
 * run. EachFrame first calls back what is done, then applies the removals, then lets the new
 * requests into Pools. A request is therefore first checked in the pass after the one that took it
 * in, and a removal never hits a request that still waits in Pools_ft.
 */
using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;
using Engine;

namespace Corvel;

/// <summary>Watches animators for <see cref="AnimatorExtension"/> and calls back when a state has run past its end.</summary>
public sealed class AnimatorPlayCall : Component
{
    static AnimatorPlayCall? instance;

    readonly List<AnimatorPlayCallParam> Pools = [], Pools_ft = [], _done = [];
    readonly List<(Animator Animator, string Name, int Scene_Index)> Pools_remove_list = [];

    static AnimatorPlayCall() => FreshStart.Join(() => instance = null);

    /// <summary>
    /// Made on first use, and again when the earlier one is no longer alive.
    /// </summary>
    public static AnimatorPlayCall I => instance.OrNull() ?? (instance = Make());

    public void OnIsPlayOver(Animator animator, bool isCurrent, string name, Action? action, int scene_index) =>
        OnIsPlayOver(animator, 1, isCurrent, name, action, scene_index);

    /// <summary>Takes the place of what waits for the same state in the same scene.</summary>
    public void OnIsPlayOver(Animator animator, float endTime, bool isCurrent, string name, Action? action, int scene_index)
    {
        // A null action is ignored here, so it does not push out a callback that already waits for
        // the state.
        if (action is not null) Pools_ft.Add(new AnimatorPlayCallParam(animator, name, endTime, action, scene_index));
    }

    /// <summary>At the next frame.</summary>
    public void RemoveCallBackByAnimationNamePublic(Animator animator, string animationName, int scene_index) =>
        Pools_remove_list.Add((animator, animationName, scene_index));

    public void RemoveSceneAllCallBack(int scene_index)
    {
        // Only marks them: IsDone holds marked callbacks back until EachFrame takes them out.
        foreach (var one in Pools)
            if (one.Scene_Index == scene_index) Pools_remove_list.Add((one.Animator, one.AnimationName, scene_index));
    }

    public void RemoveAllCallBack() => Pools.Clear();

    public void PoolRemove(AnimatorPlayCallParam callParam)
    {
        var index = Pools.FindIndex(x => AnimatorPlayCallParamComparer.Default.Equals(x, callParam));
        if (index >= 0) Pools.RemoveAt(index);
    }

    public bool IsInRemoveList(Animator animator, string animationName)
    {
        foreach (var one in Pools_remove_list)
            if (one.Animator == animator && one.Name == animationName) return true;
        return false;
    }

    public void RemoveCallBackByAnimationName(Animator animator, string animationName, int scene_index)
    {
        // Backwards, so that RemoveAt doesn't shift entries still to be looked at.
        for (var i = Pools.Count - 1; i >= 0; i--)
            if (Pools[i].Animator == animator && Pools[i].AnimationName == animationName && Pools[i].Scene_Index == scene_index) Pools.RemoveAt(i);
    }

    protected override void EachFrame()
    {
        // Finished entries are gathered first and removed after the loop, since removing them here
        // would make the index skip the next one.
        for (var i = 0; i < Pools.Count; i++)
            if (IsDone(Pools[i])) _done.Add(Pools[i]);
        foreach (var one in _done) PoolRemove(one);
        _done.Clear();

        foreach (var (animator, name, scene) in Pools_remove_list) RemoveCallBackByAnimationName(animator, name, scene);
        Pools_remove_list.Clear();

        foreach (var one in Pools_ft)
        {
            // Leaves one callback for each animator, state and scene. If two requests for the same
            // three come in one frame, the first joins Pools and the second then takes its place.
            RemoveCallBackByAnimationName(one.Animator, one.AnimationName, one.Scene_Index);
            Pools.Add(one);
        }
        Pools_ft.Clear();
    }

    /// <summary>Calls back when the time has come.</summary>
    bool IsDone(AnimatorPlayCallParam one)
    {
        // Done without a call: an animator that is gone or not on loses its callback.
        if (one.Animator is not { IsOn: true }) return true;
        // Progress must be above the end, not at it: with an EndTime of 1, a progress of 1 still
        // waits and 1.02 calls back, provided the named state is the current one.
        if (one.Animator.Progress <= one.EndTime || !one.Animator.IsIn(one.AnimationName)) return false;
        // The scene is not compared here, so a mark for one scene also delays the same state's
        // callback of another scene; that one stays in Pools and is checked again next frame.
        if (IsInRemoveList(one.Animator, one.AnimationName)) return false;
        try
        {
            one.Action();
        }
        catch (Exception e)
        {
            Log.Write(e, one.Animator); // else it would be called again in every frame
        }
        return true;
    }

    static AnimatorPlayCall Make()
    {
        var made = new GameObject(nameof(AnimatorPlayCall));
        made.KeepForever();
        return made.Add<AnimatorPlayCall>();
    }

    /// <summary>One callback that waits.</summary>
    public sealed class AnimatorPlayCallParam(Animator animator, string animation_name, float end_time, Action action, int scene_index)
    {
        public Animator Animator => animator;
        /// <summary>The state that must be current.</summary>
        public string AnimationName => animation_name;
        /// <summary>The progress that it must exceed.</summary>
        public float EndTime => end_time;
        public Action Action => action;
        /// <summary>Groups what is removed together.</summary>
        public int Scene_Index => scene_index;
    }

    public sealed class AnimatorPlayCallParamComparer : IEqualityComparer<AnimatorPlayCallParam>
    {
        public static readonly AnimatorPlayCallParamComparer Default = new();

        /// <summary>
        /// Scene and end time don't count, and two nulls are equal.
        /// </summary>
        public bool Equals(AnimatorPlayCallParam? x, AnimatorPlayCallParam? y) =>
            x?.Animator == y?.Animator && x?.Action == y?.Action && x?.AnimationName == y?.AnimationName;

        public int GetHashCode(AnimatorPlayCallParam obj) => RuntimeHelpers.GetHashCode(obj);
    }
}
