using System.Collections;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A page comes in from the side on which its tab lies.</summary>
static class PageSlide
{
    const float SECONDS = 0.18f, DISTANCE = 24;

    static Routine? _step;

    static PageSlide() => FreshStart.Join(() => _step = null);

    public static void Play(UITemplate page, bool from_right)
    {
        var (rect, group) = (page.Rect_Transform, page.GameObject.GetOrAdd<CanvasGroup>());
        Tween.Kill(rect);
        Tween.Kill(group);
        rect.AnchoredPosition = new(from_right ? DISTANCE : -DISTANCE, 0);
        group.Alpha = 0;
        _step?.Stop();
        var pictures = PicturesAhead.Prepare(page.GameObject);
        if (pictures.Done) Begin();
        else _step = CoroutineRunner.Instance?.StartRoutine(BeginLater());

        void Begin()
        {
            Tween.MoveAnchored(rect, Vector2.Zero, SECONDS).With(Ease.OutCubic);
            Tween.Fade(group, 1, SECONDS).With(Ease.OutQuad);
        }

        IEnumerator BeginLater()
        {
            yield return pictures;
            if (page.IsAlive()) Begin();
        }
    }
}
