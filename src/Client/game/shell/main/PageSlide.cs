using System.Collections;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>The old page leaves to the side, as a still on the new one. It waits until that can be drawn.</summary>
static class PageSlide
{
    const float SECONDS = 0.18f, DISTANCE = 24;

    static ScreenStill? _old;

    static PageSlide() => FreshStart.Join(() => _old = null);

    public static void Play(GameObject page, bool to_left)
    {
        _old.OrNull()?.GameObject.Destroy();
        var still = _old = new GameObject("old page", page.Transform.Parent, ui: true).Add<ScreenStill>();
        still.RectTransform.Stretch();
        CoroutineRunner.Instance?.StartRoutine(Leave(still, PicturesAhead.Prepare(page), to_left ? -DISTANCE : DISTANCE));
    }

    static IEnumerator Leave(ScreenStill still, PicturesAhead pictures, float distance)
    {
        if (!pictures.Done) yield return pictures;
        if (!still.IsAlive()) yield break;
        Tween.MoveAnchored(still.RectTransform, new Vector2(distance, 0), SECONDS).With(Ease.InQuad);
        Tween.Fade(still, 0, SECONDS).Then(still.GameObject.Destroy);
    }
}
