using Corvel;
using UIBinderGenerator;

/// <summary>One star of a partner's row.</summary>
public sealed class PartnerStarUITpl : PartnerStarUITplGen
{
    public void UpdateView(bool is_gray, float pos_x, string gray_name, string star_name)
    {
        c_image_gray.GameObject.SetActiveIfNeeded(is_gray);
        c_image_star.GameObject.SetActiveIfNeeded(!is_gray);
        Transform.LocalPosition = Transform.LocalPosition with { X = pos_x };
        if (gray_name != "") c_image_gray.SetImage(IconManager.Instance.GetStar(gray_name));
        if (star_name != "") c_image_star.SetImage(IconManager.Instance.GetStar(star_name));
    }
}

public sealed class PartnerStarUITplPool : CellPool<PartnerStarUITpl, PartnerStarUITplPool>;
