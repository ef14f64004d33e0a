using System.Collections;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>What stood on the screen until now, laid over what has come. It fades when that can be drawn.</summary>
public static class Afterimage
{
    const float SECONDS = 0.2f, PATIENCE = 3;

    static ScreenStill? _last;

    static Afterimage() => FreshStart.Join(() => _last = null);

    public static bool IsFading => _last.IsAlive();

    /// <param name="place">It covers all that stands in it.</param>
    /// <param name="coming">What may need pictures that are not decoded yet.</param>
    /// <param name="way">Where it goes as it fades.</param>
    public static void Lay(Transform place, GameObject? coming = null, Vector2 way = default)
    {
        var still = new GameObject("afterimage", place, ui: true).Add<ScreenStill>();
        still.RectTransform.Stretch();
        _last = still;
        CoroutineRunner.Instance?.StartRoutine(Leave(still, coming, way));
    }

    static IEnumerator Leave(ScreenStill still, GameObject? coming, Vector2 way)
    {
        yield return coming is null ? null : PicturesAhead.Prepare(coming); // a frame at least: only what has been drawn asks for its pictures
        for (var waited = 0f; PicturesAhead.IsBusy && waited < PATIENCE; waited += Clock.Delta) yield return null;
        if (!still.IsAlive()) yield break;
        Tween.MoveAnchored(still.RectTransform, way, SECONDS).With(Ease.InQuad);
        Tween.Fade(still, 0, SECONDS).Then(still.GameObject.Destroy);
    }
}
