using System;
using Engine;

namespace Corvel;

/// <summary>Passes on the events named "OnAnimationEvent" that stand in the clips of its object.</summary>
public sealed class AnimationEventListener : Component, IClipEvents
{
    public event Action<string>? onAnimationEvent;

    public void OnClipEvent(string name, string text, int number)
    {
        if (name == nameof(OnAnimationEvent)) OnAnimationEvent(text);
    }

    public void OnAnimationEvent(string eventName) => onAnimationEvent?.Invoke(eventName);
}
