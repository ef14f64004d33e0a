/*
 * Queues each text and gives it one timed call of ShowNext, which takes a label from the pool and
 * scales it up. After its stay, DriftAway moves the label off, returns it to the pool and runs the
 * callback. The stages are linked by tweens and by timers made in Later.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

public sealed record HUDTextItem(string content, Color color, Action? call_back);

/// <summary>Short texts that pop up, stay and drift away. A burst of them is spread in time and stacked in height.</summary>
public sealed class HUDText : Component
{
    [Stored] public Label? tpl;
    [Stored] public float startAnimDuringTime = 0.2f, stayDuringTime = 0.5f, endAnimDuringTime = 0.2f, showFontTimeSpacing = 0.1f;
    [Stored] public float endAnimMoveDistance = 5, overlapPositionSpacing = 30;
    [Stored] public bool useEndFadeAnim = true;

    readonly Queue<HUDTextItem> _queue = [];
    GameObjectPool<Label>? _pool;
    int _cur_overlap_idx, _timers;
    /// <summary>
    /// Lets the first text appear without waiting.
    /// </summary>
    double _last_handle_time = double.NegativeInfinity;

    public void append(string text, Color color, Action? finish_call_back = null)
    {
        // On an inactive object the text is dropped, but the callback still runs, at once, so a
        // caller waiting for it can go on.
        if (!GameObject.ActiveInTree)
        {
            finish_call_back?.Invoke();
            return;
        }
        _queue.Enqueue(new(text, color, finish_call_back));
        if (Clock.Time - _last_handle_time > showFontTimeSpacing)
        {
            _last_handle_time = Clock.Time;
            ShowNext();
            return;
        }
        // Reserves the next free moment, which may lie ahead of now. With a spacing of 0.1, three
        // texts at time 10 appear at 10, 10.1 and 10.2.
        _last_handle_time += showFontTimeSpacing;
        Later("HUDText_AppendText", (float)(_last_handle_time - Clock.Time), ShowNext);
    }

    protected override void WhenWoken() => tpl?.GameObject.Active = false;

    void ShowNext()
    {
        if (tpl is not null) _pool ??= new GameObjectPool<Label>(tpl.GameObject);
        if (!_queue.TryDequeue(out var item) || _pool?.Spawn(Transform) is not { } label) return;
        // The place is kept for this text's whole life: place 2 with a spacing of 30 stands at
        // height 60.
        var place = _cur_overlap_idx++;
        (label.Text, label.Color) = (item.content, item.color);
        label.Transform.ToLast();
        label.Transform.LocalPosition = new Vector3(0, place * overlapPositionSpacing, 0);
        label.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(label.Transform, Vector3.One, startAnimDuringTime).With(Ease.OutBack)
            .Then(() => Later("HUDText_AppendTextComplete", stayDuringTime, () => DriftAway(label, place, item)));
    }

    void DriftAway(Label label, int place, HUDTextItem item)
    {
        // Leaves the label transparent; ShowNext sets the colour anew when the pool hands it out
        // again.
        if (useEndFadeAnim) Tween.Fade(label, 0, endAnimDuringTime);
        Tween.MoveY(label.Transform, place * overlapPositionSpacing + endAnimMoveDistance, endAnimDuringTime).Then(() =>
        {
            _pool!.Despawn(label, Transform);
            // The lowest text has gone, so the next one starts a new stack at the bottom.
            if (place == 0) _cur_overlap_idx = 0;
            item.call_back?.Invoke();
        });
    }

    /// <summary>Each timer has a name of its own, or it would replace the one before.</summary>
    void Later(string name, float seconds, Action step) => Scheduler.Instance?.CreateScheduler($"{name}_{Id}_{_timers++}", () =>
    {
        // The object may be destroyed while the timer is still waiting.
        if (this.IsAlive()) step();
    }, seconds, 1, 0);
}
