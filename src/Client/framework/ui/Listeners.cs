using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// What one piece of the interface has attached to the event bus, and until when. A component of its own beside the piece, so
/// that listening ends whatever hooks the piece overrides.
/// </summary>
sealed class Listeners : Component
{
    internal enum Until { Hidden, Disabled, Destroyed }

    readonly List<(string Key, Action<object?> Handler, Until End)> _attached = [];

    internal void Attach(string key, Action<object?> handler, Until end)
    {
        ClientEventManager.Instance.Attach(key, handler);
        if (!_attached.Contains((key, handler, end))) _attached.Add((key, handler, end));
    }

    internal void Detach(Until end)
    {
        for (var i = _attached.Count - 1; i >= 0; i--)
        {
            if (_attached[i].End != end && end != Until.Destroyed) continue;
            ClientEventManager.Instance.Detach(_attached[i].Key, _attached[i].Handler);
            _attached.RemoveAt(i);
        }
    }

    protected override void WhenDisabled() => Detach(Until.Disabled);

    protected override void WhenDestroyed() => Detach(Until.Destroyed);
}
