/*
 * Binds the tables of the fishing technologies: units, the levels they add up to, and the effects
 * of a level. LoreState counts steps by unit and levels by technology, then finds the LoreLevelRow
 * by technology and level; its Effects lead on to LoreEffectRow.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

[Table("Fish/cfg_fish_technology_unit")]
public sealed class LoreUnitRow : Row<LoreUnitRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int tech_id { get; set; }
    /// <summary>
    /// How many steps finish this unit. Units of one technology share its level: 5 steps in one and
    /// 3 in another make level 8.
    /// </summary>
    [Col(2)] public int upgrade_count { get; set; }
    [Col(7)] public string unlock_condition { get; set; } = "";

    /// <summary>Each a unit and its steps.</summary>
    public List<int[]> Needs => field ??= Cells.Entries(unlock_condition);
}

[Table("Fish/cfg_fish_technology_level")]
public sealed class LoreLevelRow : Row<LoreLevelRow>
{
    static readonly Lazy<Dictionary<(int, int), LoreLevelRow>> _levels = new(() => All.ToDictionary(x => (x.tech_id, x.level)));

    [Col(1)] public int tech_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public string upgrade_cost { get; set; } = "";
    [Col(4)] public int upgrade_time { get; set; }
    [Col(5)] public string effect { get; set; } = "";

    /// <summary>The totals at this level.</summary>
    public List<(LoreEffectRow Effect, int Value)> Effects => field ??= Cells.Entries(effect).ConvertAll(x => (LoreEffectRow.Get(x[0]), x[1]));

    /// <summary>
    /// The count alone, whatever the cost is paid in; Lore.CanLearn compares it with the player's
    /// shells.
    /// </summary>
    public long Shells => Thing.Parse(upgrade_cost).Count;

    /// <summary>
    /// Null past the last level, so a technology at its top has no next step.
    /// </summary>
    public static LoreLevelRow? Of(int tech, int level) => _levels.Value.GetValueOrDefault((tech, level));
}

[Table("Fish/cfg_fish_technology_effect")]
public sealed class LoreEffectRow : Row<LoreEffectRow>
{
    [Col(1)] public FishTechEffectType type { get; set; }
    [Col(2)] public int sub_id { get; set; }
}
