/*
 * Collects the animations of the active children in Play and starts them in groups from EachFrame.
 * Every _update_frame frames the next play_count_once of them begin, in child order.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Starts the <see cref="Animation"/>s of its children one after the other.</summary>
public class AnimLayoutGroupBase : UITemplate
{
    const int FRAMES_A_SECOND = 60;

    [Stored] public int play_count_once = 1;
    [Stored] public float anim_next_second;
    /// <summary>At every step that finds nothing left to start.</summary>
    public Action? completeAction;

    readonly List<Animation> _lst_anims = [];
    int _index, _update_frame, _frame_now;

    public void Play()
    {
        _clearData();
        foreach (var child in Transform.Children)
            if (child.GameObject.Active) _addAnimationChild(child);
        // Gaps are counted in frames, so 0.5 s becomes 30 frames and lasts that long only at 60
        // frames a second. Anything under one frame becomes 0, which starts all at once.
        _update_frame = (int)(anim_next_second * FRAMES_A_SECOND);
    }

    protected virtual void _clearData()
    {
        _index = 0;
        _lst_anims.Clear();
    }

    protected virtual void _addAnimationChild(Transform child)
    {
        if (child.Get<Animation>() is not { } animation) return;
        // Stopped so that it waits for its turn.
        animation.Stop();
        _lst_anims.Add(animation);
    }

    protected virtual void _complete() => completeAction?.Invoke();

    protected override void EachFrame()
    {
        if (++_frame_now < _update_frame) return;
        _frame_now = 0;
        var end = _update_frame == 0 ? _lst_anims.Count : Math.Min(_index + play_count_once, _lst_anims.Count);
        if (_index >= _lst_anims.Count) _complete();
        else
            while (_index < end) _lst_anims[_index++].OrNull()?.Play();
    }
}
