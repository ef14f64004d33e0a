/*
 * Draws one level of a skill from its config, with the level's numbers set into the translated
 * text.
 */
using System;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>One level of a skill: what it does, and the star that it needs.</summary>
public sealed class PartnerSkillInfoUITpl : PartnerSkillInfoUITplGen
{
    public void UpdateView(PartnerSkillLevelConfig level, bool is_reached)
    {
        c_test_skill_level.Text = NumberText.Of(level.level);
        // The parameters are split at '#' and counted from 1: "10#25" puts 10 for {param1} and 25
        // for {param2}. A placeholder without a parameter stays in the text.
        c_text_skill_desc.Text = level.skill_desc_param1.Split('#').Index()
            .Aggregate(Lang.Get($"SKILL_DESC_{level.skill_id}"), (text, x) => text.Replace($"{{param{x.Index + 1}}}", x.Item, StringComparison.Ordinal));
        c_test_skill_condition.Text = level.need_star == 0
            ? Lang.Get("UI_PARTNER_FROM_THE_START") : Lang.Get("PARTNER_SKILL_CONDITION_DESC", "{star}", level.need_star);
        c_image_reached.GameObject.SetActiveIfNeeded(is_reached);
    }
}

public sealed class PartnerSkillInfoUITplPool : CellPool<PartnerSkillInfoUITpl, PartnerSkillInfoUITplPool>;
