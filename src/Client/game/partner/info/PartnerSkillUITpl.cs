/*
 * Draws a skill's icon, level and lock, and plays one effect for a level that changes and another
 * for a skill that opens. The caller decides on the second; the first follows from _old_level,
 * which lives from one UpdateView to the next. ResetOldLevel has to run before another partner's
 * skill is drawn.
 */
using System.Numerics;
using Corvel;
using UIBinderGenerator;

/// <summary>A skill's medallion on a partner's page. It celebrates the levels that it sees come.</summary>
public sealed class PartnerSkillUITpl : PartnerSkillUITplGen
{
    /// <summary>
    /// The old level is -1 until an open skill has been drawn, so that first drawing plays no level
    /// effect.
    /// </summary>
    int _partner_id, _old_level = -1;
    PartnerSkillConfig? _skill_config;

    public void ResetOldLevel() => _old_level = -1;

    /// <param name="config">Null while it is locked.</param>
    public void UpdateView(int skill_id, PartnerSkillLevelConfig? config, int partner_id, bool is_select, bool play_unlock_effect)
    {
        (_partner_id, _skill_config) = (partner_id, PartnerSkillConfig.Get(skill_id));
        if (config is not null && _old_level != -1 && config.level != _old_level)
            ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.PartnerSkill, Transform, Vector3.Zero);
        // A locked skill leaves it as it was; after a reset it stays -1, and opening plays the
        // caller's effect alone.
        _old_level = config?.level ?? _old_level;
        c_text_level.Text = NumberText.Of(config?.level ?? 1);
        c_image_locked.GameObject.SetActiveIfNeeded(config is null);
        c_image_selected.GameObject.SetActiveIfNeeded(is_select);
        c_image_skill_icon.SetImage(IconManager.Instance.GetSkillIcon(_skill_config?.icon ?? ""));
        if (config is null) UIGray.SetUIGray(c_image_skill_icon);
        else UIGray.Recovery(c_image_skill_icon);
        c_fx_ui_partnerskill.GameObject.SetActiveIfNeeded(false);
        c_fx_ui_partnerskill.GameObject.SetActiveIfNeeded(play_unlock_effect);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Otherwise it would still be on when the medallion is next enabled.
        c_fx_ui_partnerskill.GameObject.SetActiveIfNeeded(false);
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        if (_skill_config is not null) PopUpManager.Instance.AddPopUp(PartnerSkillInfoUIDialog.Instance, new PartnerSkillParam(_partner_id, _skill_config));
    }
}
