using Engine;

/// <summary>What stood on the screen until now, laid over what has come, which it uncovers as it fades.</summary>
public static class Afterimage
{
    /// <summary>It covers all that stands before it in this place.</summary>
    public static ScreenStill Over(Transform place)
    {
        var still = new GameObject("afterimage", place, ui: true).Add<ScreenStill>();
        still.RectTransform.Stretch();
        return still;
    }

    public static void Leave(this ScreenStill still, float seconds) => Tween.Fade(still, 0, seconds).Then(still.GameObject.Destroy);
}
