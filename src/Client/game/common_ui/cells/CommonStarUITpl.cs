/*
 * Sets one star to lit, grey or hidden and switches its effect on at request.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>One star: lit, grey or hidden.</summary>
[Spare]
public class CommonStarUITpl : CommonStarUITplGen
{
    /// <summary>Without a name the star keeps its picture.</summary>
    public void UpdateStar(bool is_gray, bool is_show, string? gray_name, string? star_name)
    {
        GameObject.SetActiveIfNeeded(is_show);
        // A hidden star keeps its former pictures and effect state until it is next shown.
        if (!is_show) return;
        c_image_star.GameObject.SetActiveIfNeeded(!is_gray);
        c_image_gray.GameObject.SetActiveIfNeeded(is_gray);
        // A shown update turns the effect off, so PalyStarEffect has to come after UpdateStar.
        c_fx_ui_star.GameObject.SetActiveIfNeeded(false);
        if (!string.IsNullOrEmpty(gray_name)) c_image_gray.SetImage(IconManager.Instance.GetStar(gray_name));
        if (!string.IsNullOrEmpty(star_name)) c_image_star.SetImage(IconManager.Instance.GetStar(star_name));
    }

    public void PalyStarEffect() => c_fx_ui_star.GameObject.SetActiveIfNeeded(true);
}

[Spare]
public sealed class CommonStarUITplPool : CellPool<CommonStarUITpl, CommonStarUITplPool>;
