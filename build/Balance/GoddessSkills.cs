using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>The five skills of the goddess, one for each chain.</summary>
static class GoddessSkills
{
    const int FIRST_FIGHT_SKILL = 4000;

    /// <param name="Grows">The number of its description at the first level, in percent.</param>
    /// <param name="Fixed">A part of that number that stays as it is.</param>
    /// <param name="Pauses">It has a second row in cfg_fight_skill, which stops the fight for its banner.</param>
    sealed record Skill(int Id, string Name, string Icon, int Grows, int Fixed = 0, bool Pauses = true);

    static readonly Skill[] All =
    [
        new(1, "MORNING_DEW", "heal", 5),
        new(2, "SUNBEAM", "sunbeam", 30, Fixed: 100),
        new(3, "LULLABY", "lullaby", 8),
        new(4, "FULL_BLOOM", "bloom", 10),
        new(5, "SECOND_SPRING", "moonlight", 12, Pauses: false),
    ];

    public static IEnumerable<Sheet> Sheets()
    {
        var skills = new Sheet("Goddess/cfg_goddess_skill", "skill_id,name,icon");
        var levels = new Sheet("Goddess/cfg_goddess_skill_level", "id,fight_skill_ids,skill_id,level,skill_desc,skill_desc_param,skill_effect");
        foreach (var skill in All)
        {
            skills.Add(skill.Id, $"SKILL_{skill.Name}", $"skill/{skill.Icon}");
            var plain = FIRST_FIGHT_SKILL + 10 * skill.Id;
            foreach (var level in Enumerable.Range(1, Relics.TOP_LEVEL))
                levels.Add(100 * skill.Id + level, skill.Pauses ? $"{plain}|{plain + 1}" : plain, skill.Id, level, $"GODDESS_SKILL_DESC_{skill.Id}",
                    skill.Fixed + Relics.Grown(skill.Grows, level), $"fx_UI_halo_{skill.Id}");
        }
        return [skills, levels];
    }
}
