/*
 * Fills the parts of the result dialog that belong to one mode. OnShowDialog ends with
 * ShowModePanel, which sets both panels on or off for whatever mode was fought, so a dialog shown
 * again does not keep the panel of the last fight. For the hero board, the recent fight's values
 * before and after go to ShowPromotion and ShowChange. A promotion starts the medal's animation,
 * which hands over to EndPromotion, while the stars run on animators of their own.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>What only two modes show: the damage done in the space rift, and the way up or down the hero board.</summary>
public sealed partial class FightResultUIDialog
{
    const string UPGRADE_ANIMATION = "fx_UI_duanwei", STAR_ANIMATION = "new_star";
    const float FADE_SECONDS = 0.3f;

    void ShowModePanel(ModuleType mode)
    {
        c_panel_heroboard.GameObject.Active = mode == ModuleType.HEROBOARD;
        c_panel_spacerift.GameObject.Active = mode == ModuleType.SPACE_RIFT;
        if (mode == ModuleType.SPACE_RIFT) c_text_spacerift.Text = Lang.Get("SPACE_RIFT_THIS_TIME_DAMAGE", "{param}", SpaceRiftManager.Instance.This_Time_Damage);
        if (mode != ModuleType.HEROBOARD || HeroboardManager.Instance.Recent_Fight is not { } fight) return;
        ShowPromotion(fight.Before_Section, fight.Section);
        ShowChange(fight.Score - fight.Before_Score, c_image_score_up, c_image_score_down, c_text_score_value);
        ShowChange(fight.Before_Rank - fight.Rank, c_image_rank_up, c_image_rank_down, c_text_rank_value); // the smaller rank is the better
    }

    /// <summary>
    /// Only a higher section opens the panel. Alpha is set back to 1 because EndPromotion leaves it
    /// faded to 0.
    /// </summary>
    void ShowPromotion(int before_section, int now_section)
    {
        c_panel_upgrade.GameObject.Active = now_section > before_section;
        if (now_section <= before_section) return;
        if (HeroboardSectionConfig.Get(before_section) is not { } before || HeroboardSectionConfig.Get(now_section) is not { } now) return;
        (c_text_league.Text, c_panel_upgrade.Get<CanvasGroup>()!.Alpha) = (now.Des, 1);
        ShowStars(now.star_num);
        c_anim_upgrade.Child(0).Get<Image>()?.Sprite = IconManager.Instance.GetHeroboardIcon(before.icon);
        c_anim_upgrade.Child(1).Get<Image>()?.Sprite = IconManager.Instance.GetHeroboardIcon(now.icon);
        if (c_anim_upgrade.Get<Animator>() is not { } animator) return;
        animator.Enabled = true;
        animator.Restart();
        SoundManager.Instance.PlaySound("promotion.opus", false, 1, 0);
        // Sections that share an icon differ here only in their stars, so the medal does not
        // change into another.
        animator.Play(before.icon == now.icon ? STAR_ANIMATION : UPGRADE_ANIMATION, EndPromotion, 0);
    }

    /// <summary>It has stood before the victory, which shows now.</summary>
    void EndPromotion() => Tween.Fade(c_panel_upgrade.Get<CanvasGroup>()!, 0, FADE_SECONDS).Then(() => c_panel_upgrade.GameObject.Active = false);

    /// <summary>The newest one strikes when the medal has settled.</summary>
    void ShowStars(int count)
    {
        Image[] stars = [c_chest_star_0, c_chest_star_1, c_chest_star_2, c_chest_star_3, c_chest_star_4];
        for (var i = 0; i < stars.Length; i++) stars[i].GameObject.Active = i < count;
        c_panel_upgrade.RectTransform.RebuildNow();
        // With 3 stars the newest is index 2; the clamp keeps a count of 0 or above 5 inside the
        // array.
        var newest = stars[Math.Clamp(count - 1, 0, stars.Length - 1)];
        foreach (var star in stars) star.Get<Animator>()?.Restart();
        newest.Get<Animator>().Play("strike", () =>
        {
            c_fx_ui_star.Position = newest.Transform.Position;
            c_fx_ui_star.GameObject.GetBelow<ParticleSystem>()?.Play();
            SoundManager.Instance.PlaySound("star_up.opus", false, 1, 0);
        }, 0);
    }

    /// <summary>
    /// The sign picks the arrow and the text holds only the size: rank 12 to 9 arrives as 3 and
    /// shows the up arrow. At 0 both arrows are off and the text keeps its colour.
    /// </summary>
    static void ShowChange(int gain, Image up, Image down, TextGraphic text)
    {
        (up.GameObject.Active, down.GameObject.Active) = (gain > 0, gain < 0);
        text.Text = NumberText.Of(Math.Abs(gain));
        if (gain != 0) text.Color = gain > 0 ? CommonColor.COLOR_COMPLETE : CommonColor.COLOR_UNCOMPLETE;
    }
}
