using System.Collections;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Stands in for a video: a card of the meadow's own covers the window for a moment. The cross ends it early.</summary>
public sealed class AdvertCurtain : AdvertCurtainGen
{
    const float SECONDS = 3;
    /// <summary>Over the game, under the waiting sprig.</summary>
    const int ORDER = 1900;

    /// <summary>False when there is nothing to show.</summary>
    internal static bool Open()
    {
        if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath("Common/AdvertCurtain"), null) is not { } root) return false;
        var canvas = root.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, ORDER);
        root.GetOrAdd<CanvasScaler>();
        root.GetOrAdd<PadCanvas>();
        var curtain = root.AddComponentIfNeeded<AdvertCurtain>();
        curtain.StartRoutine(curtain.Play());
        return true;
    }

    protected override void _OnClickButton_close() => End();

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
