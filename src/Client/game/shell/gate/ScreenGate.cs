using System;
using System.Collections;
using System.Collections.Generic;
using Engine;
using ServerCommon;
using Vantrel;

namespace Corvel;

/// <summary>
/// Knows whether something may show itself, and lets in what comes by itself: one after the other, and over nothing that the player
/// sees or reads. What he has tapped for opens at once and asks nobody.
/// </summary>
public sealed class ScreenGate : GameSingleton<ScreenGate>, IGameSingleton
{
    readonly List<Action> _queue = [];
    bool _greets_later;
    double _held_until;
    Routine? _waiting;

    /// <summary>Nothing has the screen, and nobody waits for it.</summary>
    public bool IsFree => _queue.Count == 0 && !IsTaken;

    /// <summary>Something plays on the page itself, which a dialog would hide.</summary>
    public bool IsHeld => Clock.Time < _held_until;

    /// <summary>By a dialog, a page that fades, a lesson, the icon of a new function on its way, or a celebration on the page.</summary>
    bool IsTaken => IsHeld || !PopUpManager.Instance.IsClear || Afterimage.IsFading || GuideManager.Instance.IsGuiding || FuncUnlockManager.Instance.ShowEndAnim
        || UITemplate.Standing<MainUIScene>()?.GetPage<MainPageHeroUITpl>(FunctionType.HERO)?.Is_Celebrating == true;

    /// <summary>Shows it at once, or in its turn. What waits already does not wait twice.</summary>
    public void Await(Action show)
    {
        if (IsFree) show();
        else if (!_queue.Contains(show))
        {
            _queue.Add(show);
            Wait();
        }
    }

    /// <summary>For whatever the player shall see on the page: nothing shows itself before its end.</summary>
    public void Hold(float seconds) => _held_until = Math.Max(_held_until, Clock.Time + seconds);

    /// <summary>The player has seen it in another way.</summary>
    public void Forget(Action show) => _queue.Remove(show);

    public void Clear()
    {
        _waiting?.Stop();
        (_waiting, _greets_later, _held_until) = (null, false, 0);
        _queue.Clear();
    }

    /// <summary>Greetings come when nothing else waits.</summary>
    internal void GreetLater()
    {
        if (IsFree) return; // they wait for another page
        _greets_later = true;
        Wait();
    }

    /// <summary>Also when a fault in what was let in has ended it.</summary>
    void Wait()
    {
        if (_waiting is not { Done: false }) _waiting = CoroutineRunner.Instance?.StartRoutine(LetIn());
    }

    IEnumerator LetIn()
    {
        while (_queue.Count > 0 || _greets_later)
        {
            yield return null;
            if (IsTaken) continue;
            if (_queue.Count > 0)
            {
                var show = _queue[0];
                _queue.RemoveAt(0);
                show();
            }
            else
            {
                _greets_later = false;
                AutoPopUpManager.Instance.CheckPopNode();
            }
        }
    }
}
