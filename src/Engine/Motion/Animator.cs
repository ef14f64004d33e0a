using System;
using System.Collections.Generic;

namespace Engine;

public sealed class AnimatorController : Asset
{
    internal AnimatorController(string name) => Name = name;

    public IReadOnlyList<string> Clips => throw new NotImplementedException();
    /// <summary>0 for unknown clips.</summary>
    public float LengthOf(string clip) => throw new NotImplementedException();
}

public record struct AnimatorState(string Name, string Tag, float Length, float Progress);

public interface IClipEvents
{
    void OnClipEvent(string name, string text, int number);
}

/// <summary>Named states that move the objects below. No blending.</summary>
public sealed class Animator : Component
{
    public AnimatorController? Controller { get; set; }
    public float Speed { get; set; } = 1;
    /// <summary>The state goes on while hidden.</summary>
    public bool KeepsState { get; set; }
    public AnimatorState State => throw new NotImplementedException();
    public float Progress => throw new NotImplementedException();
    public Action<AnimatorState>? Left { get; set; }
    public Action<AnimatorState>? Entered { get; set; }
    public Action<AnimatorState>? Stepped { get; set; }

    public bool Play(string state, float start = 0) => throw new NotImplementedException();
    public bool Trigger(string name) => throw new NotImplementedException();
    public bool Trigger(int id) => throw new NotImplementedException();
    public static int TriggerId(string name) => throw new NotImplementedException();
    public void Advance(float seconds) => throw new NotImplementedException();
    public void Restart() => throw new NotImplementedException();
    public bool IsIn(string state) => throw new NotImplementedException();
}

/// <summary>Phase 8: animators, particles, floating numbers, scrolling, shaking.</summary>
static class Motion
{
    internal static void Reset() { }

    internal static void Step() { }
}
