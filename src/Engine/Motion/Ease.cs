/*
 * Turns the elapsed share of a motion into the share of the way covered, with one formula for each
 * curve, for tweens and animator tracks alike.
 */
using System;

namespace Engine;

public enum Ease { Linear, InQuad, OutQuad, InOutQuad, InOutSine, OutCubic, OutCirc, OutBack, InOutBack }

static class Easing
{
    /// <summary>
    /// With 1.70158, OutBack peaks near 1.1, a tenth past the goal, before it settles at 1.
    /// </summary>
    const float Back = 1.70158f, BothBack = Back * 1.525f;

    /// <summary>Both run from 0 to 1; the back ones shoot over on their way.</summary>
    internal static float Apply(Ease ease, float t) => ease switch
    {
        Ease.InQuad => t * t,
        Ease.OutQuad => t * (2 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InOutSine => (1 - MathF.Cos(MathF.PI * t)) / 2,
        Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.OutCirc => MathF.Sqrt(t * (2 - t)),
        Ease.OutBack => 1 + (t - 1) * (t - 1) * ((Back + 1) * (t - 1) + Back),
        Ease.InOutBack when t < 0.5f => 2 * t * t * ((BothBack + 1) * 2 * t - BothBack),
        Ease.InOutBack => 1 + 2 * (t - 1) * (t - 1) * ((BothBack + 1) * 2 * (t - 1) + BothBack),
        _ => t,
    };
}
