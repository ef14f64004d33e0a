using System;
using System.Numerics;

namespace Engine;

public enum Ease { Linear, InQuad, OutQuad, InOutQuad, InOutSine, OutCubic, OutCirc, OutBack, InOutBack }

/// <summary>A value on its way. Ends silently with its target.</summary>
public class Tween : Pending
{
    internal Tween() { }

    public static Tween Move(Transform target, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween MoveX(Transform target, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveY(Transform target, float to, float seconds) => throw new NotImplementedException();
    public static Tween MoveAnchored(RectTransform target, Vector2 to, float seconds) => throw new NotImplementedException();
    public static Tween Scale(Transform target, Vector3 to, float seconds) => throw new NotImplementedException();
    /// <summary>A graphic, renderer or canvas group.</summary>
    public static Tween Fade(Component target, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween Fill(Image target, float to, float seconds) => throw new NotImplementedException();
    public static Tween Value(float from, float to, float seconds, Action<float> step) => throw new NotImplementedException();
    public static TweenChain Chain() => throw new NotImplementedException();
    /// <summary>By target or id; gives the number of tweens ended.</summary>
    public static int Kill(object targetOrId) => throw new NotImplementedException();

    public Tween With(Ease ease) => throw new NotImplementedException();
    public Tween WithId(object id) => throw new NotImplementedException();
    public Tween Then(Action call) => throw new NotImplementedException();
    public void Kill() => throw new NotImplementedException();
    public void Finish(bool calls = false) => throw new NotImplementedException();
}

public sealed class TweenChain : Tween
{
    internal TweenChain() { }

    public TweenChain Add(Tween next) => throw new NotImplementedException();
    /// <summary>Begins together with the one added last.</summary>
    public TweenChain Beside(Tween withLast) => throw new NotImplementedException();
    public TweenChain Pause(float seconds) => throw new NotImplementedException();
    public TweenChain Call(Action call) => throw new NotImplementedException();
}

static class Tweens
{
    internal static void Reset() { }

    internal static void Step() { }
}
