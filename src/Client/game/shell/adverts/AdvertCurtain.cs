using System.Collections;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Stands in for a video: a card of the meadow's own covers the window for a moment. The cross ends it early.</summary>
public sealed class AdvertCurtain : AdvertCurtainGen
{
    const float SECONDS = 3;

    /// <summary>False when there is nothing to show.</summary>
    internal static bool Open()
    {
        if (Curtain.Load("Common/AdvertCurtain")?.AddComponentIfNeeded<AdvertCurtain>() is not { } curtain) return false;
        curtain.StartRoutine(curtain.Play());
        return true;
    }

    protected override void _OnClickButton_close()
    {
        PlayClick();
        End();
    }

    IEnumerator Play()
    {
        c_bar_time.FillAmount = 0;
        Tween.Fill(c_bar_time, 1, SECONDS).With(Ease.Linear);
        yield return Wait.Seconds(SECONDS);
        PlatformHelper.Instance?.OnAdVideoComplete("");
        End();
    }

    void End()
    {
        GameObject.Destroy();
        PlatformHelper.Instance?.OnAdVideoClose("");
    }
}
