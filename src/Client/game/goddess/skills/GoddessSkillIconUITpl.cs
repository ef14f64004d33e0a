/*
 * Draws a skill's picture, level, lock, worn mark and red dot, and opens GoddessSkillUIDialog on a
 * tap. UpdateView stores the id and paints everything. While the icon is shown, events repaint
 * only what they touch: the worn mark, the red dot, or all of it after a level-up.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One of the five skills below her: chained, free or worn.</summary>
public sealed class GoddessSkillIconUITpl : GoddessSkillIconUITplGen
{
    public int Skill_Id { get; private set; }

    /// <summary>The middle of its picture, below the level and the marks.</summary>
    public Transform Halo_Place => c_obj_halo;

    static GoddessManager Goddess => GoddessManager.Instance;

    public void UpdateView(int skill_id)
    {
        SetVisible(true);
        Skill_Id = skill_id;
        // An id without a row keeps the picture set before, though its level and marks are still
        // drawn.
        if (GoddessSkillConfig.Get(skill_id) is { } skill) c_skill_icon.SetImage(IconManager.Instance.GetSkillIcon(skill.icon));
        c_txt_level.Text = $"Lv.{Goddess.GetSkillLevel(skill_id)}";
        var is_free = Goddess.IfUnsealSkill(skill_id);
        (c_ige_lockflag.GameObject.Active, c_obj_level_area.GameObject.Active) = (!is_free, is_free);
        if (is_free) UIGray.RecoveryAll(c_obj_root);
        else UIGray.SetUIGrayAll(c_obj_root);
        // Both helpers ignore the event data and ask GoddessManager about Skill_Id, so null will
        // do, but the id must be stored first.
        _SetSkillUseState(null);
        UpdateBadge(null);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.GODDESS_CHANGE_USE_SKILL, _SetSkillUseState);
        ListenWhileShown(ClientEventDef.GODDESS_SKILL_LEVEL_UP, _ => UpdateView(Skill_Id));
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, UpdateBadge);
    }

    protected override void _OnClickbtn_bg()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessSkillUIDialog.Instance, Skill_Id);
    }

    void _SetSkillUseState(object? _) => c_ige_useflag.GameObject.Active = Goddess.IsWearSkill(Skill_Id);

    void UpdateBadge(object? _) => c_ui_reddot.GameObject.Active = Goddess.IfSkillCanUpgrade(Skill_Id);
}
