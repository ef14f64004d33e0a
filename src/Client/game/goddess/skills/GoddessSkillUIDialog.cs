/*
 * Shows a skill with the buttons that suit its state, and sends the wish to wear it or take it off
 * to GoddessManager. Wearing and levelling up close the dialog, while taking off leaves it open
 * and the change event redraws it. Money events refresh only the red dot.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>One of her skills, to wear or to take off. Takes its id.</summary>
public sealed partial class GoddessSkillUIDialog : GoddessSkillUIDialogGen
{
    int _skill_id;

    static GoddessManager Goddess => GoddessManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _skill_id = param as int? ?? 0;
        ListenWhileShown(ClientEventDef.GODDESS_CHANGE_USE_SKILL, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _OnUpdateMoney());
        _UpdateView();
    }

    protected override void _OnClickbtn_use()
    {
        PlayClick();
        // The flag tells the two requests apart: false wears the skill, true takes it off.
        Goddess.GoddessChangeSkill(_skill_id, false);
        CloseDialog();
    }

    protected override void _OnClickbtn_unwear()
    {
        PlayClick();
        Goddess.GoddessChangeSkill(_skill_id, true);
    }

    protected override void _OnClickbtn_levelup()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessSkillLevelupUIDialog.Instance, _skill_id);
        CloseDialog();
    }

    protected override void _OnClickbtn_max()
    {
        PlayClick();
        Prompt.AutoAlert(Lang.Get("GODDESS_SKILL_MAX_LEVEL"));
    }

    void _UpdateView()
    {
        // These three answers decide the buttons. Free, not worn and below the top gives use and
        // level-up; free, worn and at the top gives unwear and max. A locked skill gets none of
        // use, unwear and level-up, and the text names the star that frees it.
        var (is_free, is_worn, is_at_top) = (Goddess.IfUnsealSkill(_skill_id), Goddess.IsWearSkill(_skill_id), Goddess.IsSkillAtTop(_skill_id));
        t_obj_skillinfo.UpdateView(_skill_id, null);
        c_obj_iswear.GameObject.Active = is_worn;
        (c_btn_use.GameObject.Active, c_btn_unwear.GameObject.Active) = (is_free && !is_worn, is_free && is_worn);
        (c_btn_max.GameObject.Active, c_btn_levelup.GameObject.Active) = (is_at_top, is_free && !is_at_top);
        c_txt_skillget.Text = is_free ? "" : Lang.Get("GODDESS_SKILL_GET_TIPS", "{star}", GoddessUnsealConfig.Manager.GetSkillUnsealStar(_skill_id));
        _OnUpdateMoney();
    }

    void _OnUpdateMoney() => c_reddot_levelup.GameObject.Active = Goddess.IfSkillCanUpgrade(_skill_id);
}
