using System;
using Engine;

namespace Corvel;

/// <summary>
/// Plays a state and calls back once it has run past its end. Such a state holds its last pose: one that leads on to another
/// never gets past it. The callback is dropped when the animator is hidden meanwhile.
/// </summary>
public static class AnimatorExtension
{
    /// <summary>The trigger leads to a state of its own name.</summary>
    public static void SetTrigger(this Animator? animator, string name, Action? action, int scene_index)
    {
        if (!animator.IsAlive()) return;
        animator.Trigger(name);
        animator.OnOver(true, name, action, scene_index);
    }

    /// <summary>Controllers know triggers only: a flag that is raised leads to the state of its name.</summary>
    public static void SetBool(this Animator? animator, string name, bool value, Action? action, int scene_index)
    {
        if (!animator.IsAlive()) return;
        if (value) animator.Trigger(name);
        animator.OnOver(true, name, action, scene_index);
    }

    public static void Play(this Animator? animator, string name, Action? action, int scene_index)
    {
        if (!animator.IsAlive()) return;
        Play(animator, name, 0f, scene_index);
        animator.OnOver(true, name, action, scene_index);
    }

    /// <param name="animator">Goes at its own pace again.</param>
    /// <param name="name">The state.</param>
    /// <param name="start_time">As progress.</param>
    /// <param name="scene_index">Changes nothing here.</param>
    public static void Play(this Animator? animator, string name, float start_time, int scene_index)
    {
        if (!animator.IsAlive()) return;
        animator.Speed = 1;
        animator.Play(name, start_time);
    }

    public static void PlayAgain(this Animator? animator, string name, Action? action, float speed, int scene_index)
    {
        if (!animator.IsAlive()) return;
        animator.Speed = speed;
        animator.Play(name);
        animator.OnOver(true, name, action, scene_index);
    }

    /// <summary>From one moment to another, both as progress; the state itself goes on.</summary>
    public static void PlayInterval(this Animator? animator, string name, float startTime, float endTime, Action? action, int scene_index)
    {
        if (!animator.IsAlive()) return;
        Play(animator, name, startTime, scene_index);
        AnimatorPlayCall.I.OnIsPlayOver(animator, endTime, true, name, action, scene_index);
    }

    public static void OnOver(this Animator? animater, bool isCurrent, string name, Action? action, int scene_index)
    {
        if (animater.IsAlive()) AnimatorPlayCall.I.OnIsPlayOver(animater, isCurrent, name, action, scene_index);
    }

    public static void RemoveCallBackByAnimationName(this Animator? animater, string name, int scene_index)
    {
        if (animater.IsAlive()) AnimatorPlayCall.I.RemoveCallBackByAnimationNamePublic(animater, name, scene_index);
    }

    /// <summary>Seconds; 0 for an unknown clip.</summary>
    public static float GetClipLength(this Animator? animater, string? name) =>
        string.IsNullOrEmpty(name) ? 0 : animater.OrNull()?.Controller?.LengthOf(name) ?? 0;
}
