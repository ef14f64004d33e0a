using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One side's sprites at a land, under their count, bar and time.</summary>
public sealed class MainFarmSpriteUITpl : MainFarmSpriteUITplGen
{
    /// <summary>The leader tugs and the other sulks, on any screen.</summary>
    public static void Pose(Transform place, bool leads)
    {
        var clip = leads ? "tug" : "sulk";
        if (place.GameObject.GetBelow<Animator>() is { } figure && !figure.IsIn(clip)) figure.Play(clip);
    }

    /// <summary>A side without sprites is not there.</summary>
    public void Show(FarmLandCollect.Side side, string name, bool leads)
    {
        GameObject.SetActiveIfNeeded(side.Sprites >= 1);
        if (side.Sprites < 1) return;
        c_text_name.Text = name;
        c_text_number.Text = $"{side.Sprites}";
        c_image_progress_bar.FillAmount = leads ? side.Progress_Now : side.Progress;
        c_text_time.GameObject.SetActiveIfNeeded(leads);
        if (leads) c_text_time.Text = TimeUtil.FormatLeftTime(side.Left, true);
        Pose(Transform, leads);
    }
}
