/*
 * Compares a skill at its present level with the next one and sells the step between them. The
 * upgrade row for the next level gives both the required rank and the fragment price; a click
 * checks the rank before Price is asked to pay. After a level-up the button is disabled while an
 * effect plays, and the end of the effect either redraws the dialog or closes it at the top level.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A skill now and one level on. Takes its id.</summary>
public sealed partial class GoddessSkillLevelupUIDialog : GoddessSkillLevelupUIDialogGen
{
    GoddessSkillUITpl _current_skill = null!;
    int _skill_id;

    static GoddessManager Goddess => GoddessManager.Instance;

    Price Price => field ??= Price.On(c_btn_levelup, t_obj_itemcost, Price.Red, tells_more: true);

    /// <summary>
    /// Rows are found by the level to be reached: at level 3 this reads row 4. It is worked out at
    /// each read, so it moves on by itself after a level-up; null means no such row, and then
    /// neither condition nor price is written.
    /// </summary>
    GoddessSkillUpgradeConfig? Upgrade => GoddessSkillUpgradeConfig.Get(Goddess.GetSkillLevel(_skill_id) + 1);

    public Transform GetSkillEffectParentTransform() => t_obj_nextskillinfo.GetSkillEffectParentTransform();

    protected override void OnAwake()
    {
        base.OnAwake();
        _current_skill = t_obj_skillinfo;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Anything but an int becomes id 0.
        _skill_id = param as int? ?? 0;
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _OnUserMoneyChange());
        ListenWhileShown(ClientEventDef.GODDESS_SKILL_LEVEL_UP, _ => _OnSkillLevelUp());
        _UpdateView();
    }

    protected override void _OnClickbtn_Levelup()
    {
        PlayClick();
        if (Goddess.IsSkillAtTop(_skill_id)) Prompt.AutoAlert(Lang.Get("GODDESS_SKILL_MAX_LEVEL"));
        if (Upgrade is not { } upgrade) return;
        // The rank comes first, so nothing is paid for a level that she may not take yet.
        if (Goddess.HasRankFor(upgrade)) Price.Pay(() => Goddess.GoddessSkillUpgrade(_skill_id), shows_way: true);
        else Prompt.AutoAlert(Requirement("GODDESS_SKILL_LEVEL_UP_REQUIRE_CONDITION", upgrade));
    }

    static string Requirement([TextKey] string key, GoddessSkillUpgradeConfig upgrade) =>
        Lang.Get(key, "{godhood}", GoddessDialogs.NameOf((GoddessGodhoodType)upgrade.require_godhood), "{godpower}", upgrade.require_godhood_power);

    void _UpdateView()
    {
        // Undoes the lock set in _OnSkillLevelUp; without it the button would stay dead after the
        // first level-up.
        c_btn_levelup.Enabled = true;
        _current_skill.UpdateView(_skill_id, null);
        // GoddessSkillUITpl reads a null row as the level she has. At level 3 the first panel gets
        // null and shows 3, while this one gets the row for level 4.
        t_obj_nextskillinfo.UpdateView(_skill_id, GoddessSkillLevelConfig.Manager.GetSkillLevelConfig(_skill_id, Goddess.GetSkillLevel(_skill_id) + 1));
        if (Upgrade is { } upgrade) c_txt_condition.Text = Requirement("GODDESS_SKILL_LEVEL_UP_CONDITION", upgrade);
        _OnUserMoneyChange();
    }

    void _OnUserMoneyChange()
    {
        if (Upgrade is { } upgrade) Price.Show(MoneyType.GoddessGodhoodFragment, upgrade.consume_fragment_count);
        c_ui_reddot.GameObject.Active = Goddess.IfSkillCanUpgrade(_skill_id);
    }

    /// <summary>The button rests until the new level is shown.</summary>
    void _OnSkillLevelUp()
    {
        c_btn_levelup.Enabled = false;
        c_ui_reddot.GameObject.Active = Goddess.IfSkillCanUpgrade(_skill_id);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.COMMON_LEVEL_UP, false, 1, 0);
        // The redraw waits for the callback, so the old figures stay in view and the button stays
        // disabled until the effect ends.
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.PartnerSkill, GetSkillEffectParentTransform(), Vector3.Zero, () =>
        {
            if (Goddess.IsSkillAtTop(_skill_id)) CloseDialog();
            else _UpdateView();
        });
    }
}
