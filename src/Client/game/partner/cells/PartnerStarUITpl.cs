/*
 * Shows one star as lit or grey at the place its row gives it, and lets a newly won one drop in.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One star of a partner's row.</summary>
public sealed class PartnerStarUITpl : PartnerStarUITplGen
{
    public void UpdateView(bool is_gray, float pos_x, string gray_name, string star_name)
    {
        c_image_gray.GameObject.SetActiveIfNeeded(is_gray);
        c_image_star.GameObject.SetActiveIfNeeded(!is_gray);
        // Y and Z stay as they are. In a centred row of five, X runs from -56 to 56 in steps of
        // 28.
        Transform.LocalPosition = Transform.LocalPosition with { X = pos_x };
        if (gray_name != "") c_image_gray.SetImage(IconManager.Instance.GetStar(gray_name));
        if (star_name != "") c_image_star.SetImage(IconManager.Instance.GetStar(star_name));
    }

    /// <summary>A new star falls into its place.</summary>
    public void Drop(Action landed)
    {
        const float SECONDS = 0.3f;
        var star = c_image_star.Transform;
        // A fall still under way would go on moving the star after the reset below.
        Tween.Kill(star);
        (star.LocalPosition, star.LocalScale) = (new(0, 110, 0), new Vector3(3));
        // The callback hangs on the move alone; the scaling takes the same time.
        Tween.MoveY(star, 0, SECONDS).With(Ease.InQuad).Then(landed);
        Tween.Scale(star, Vector3.One, SECONDS).With(Ease.InQuad);
    }
}

[Spare]
public sealed class PartnerStarUITplPool : CellPool<PartnerStarUITpl, PartnerStarUITplPool>;
