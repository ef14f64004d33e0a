using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A skill at one level: picture, name, and what it does.</summary>
public sealed class GoddessSkillUITpl : GoddessSkillUITplGen
{
    readonly GoddessHalo _halo = new();

    public Transform GetSkillEffectParentTransform() => c_ige_skill_icon.Transform;

    /// <param name="skill_id">Of the skill.</param>
    /// <param name="skill_level_cfg">Null: the level that she has.</param>
    public void UpdateView(int skill_id, GoddessSkillLevelConfig? skill_level_cfg)
    {
        _halo.Hide();
        if (GoddessSkillConfig.Get(skill_id) is { } skill)
        {
            c_ige_skill_icon.SetImage(IconManager.Instance.GetSkillIcon(skill.icon));
            c_txt_skillname.Text = skill.name;
        }
        if ((skill_level_cfg ?? GoddessManager.Instance.GetSkillRow(skill_id)) is { } row)
        {
            (c_txt_skillinfo.Text, c_txt_level.Text) = (row.skill_desc, $"Lv.{row.level}");
            if (c_txt_level.GameObject.Active && GoddessManager.Instance.IsWearSkill(skill_id)) _halo.Show(row, c_obj_halo, default);
        }
        c_scrollview_info.Position = new(0, 1);
    }
}
