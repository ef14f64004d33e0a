/*
 * Draws a named row of stars with the first ones lit. The images are gathered once on awake, and
 * their order decides which count as first; GetNextStar uses the same order to give effects a
 * place.
 */
using System.Collections.Generic;
using Engine;
using UIBinderGenerator;

/// <summary>A row of stars with its name.</summary>
public sealed class GoddessStageUITpl : GoddessStageUITplGen
{
    readonly List<Image> _all_stars = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        c_obj_star_root.GameObject.GetAllBelow(_all_stars);
    }

    /// <summary>
    /// A count of 2 lights the images at 0 and 1; the name keeps its colour.
    /// </summary>
    public void UpdateView(int unseal_Progress, string name)
    {
        GoddessDialogs.LightStars(_all_stars, unseal_Progress);
        c_txt_name.Text = name;
    }

    public void UpdateView(int unseal_Progress, string name, int quality)
    {
        GoddessDialogs.LightStars(_all_stars, unseal_Progress);
        c_txt_name.ShowName(name, quality);
    }

    /// <param name="current_power">Counts from 1.</param>
    public Transform? GetNextStar(int current_power) => current_power >= 1 && current_power <= _all_stars.Count ? _all_stars[current_power - 1].Transform : null;
}
