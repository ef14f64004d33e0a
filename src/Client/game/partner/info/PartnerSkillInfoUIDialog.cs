/*
 * Lists the levels of one skill and marks those that the partner's stars reach, with pooled rows
 * that go back when the dialog hides.
 */
using System.Collections.Generic;
using UIBinderGenerator;

public sealed record PartnerSkillParam(int partner_id, PartnerSkillConfig skill_config);

/// <summary>All levels of a skill. Five fit without scrolling, and no skill has more.</summary>
public sealed partial class PartnerSkillInfoUIDialog : PartnerSkillInfoUIDialogGen
{
    readonly List<PartnerSkillInfoUITpl> _skill_ui_tpl_list = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not PartnerSkillParam(var partner_id, var skill)) return;
        c_text_skill_name.Text = skill.name;
        // A skill without a list shows its name and no rows.
        foreach (var level in PartnerSkillLevelConfig.Manager.GetSkillLevelConfigList(skill.skill_id) ?? [])
        {
            if (PartnerSkillInfoUITplPool.Instance.Spawn(c_content_skill.Transform) is not { } row) continue;
            row.GameObject.Name = $"PartnerSkillInfoUITpl-{_skill_ui_tpl_list.Count}";
            // 3 stars reach the levels that need 0 to 3.
            row.UpdateView(level, PartnerManager.Instance.GetPartnerStar(partner_id) >= level.need_star);
            _skill_ui_tpl_list.Add(row);
        }
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Showing only adds rows, so they have to leave here, or the next skill's would join them.
        PartnerSkillInfoUITplPool.Instance.Despawn(_skill_ui_tpl_list);
    }
}
