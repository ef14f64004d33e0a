using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

[Table("Fish/cfg_fish_technology_unit")]
sealed class LoreUnitRow : Row<LoreUnitRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int tech_id { get; set; }
    [Col(2)] public int upgrade_count { get; set; }
    [Col(7)] public string unlock_condition { get; set; } = "";

    /// <summary>Each a unit and its steps.</summary>
    public List<int[]> Needs => field ??= Cells.Entries(unlock_condition);
}

[Table("Fish/cfg_fish_technology_level")]
sealed class LoreLevelRow : Row<LoreLevelRow>
{
    static readonly Lazy<Dictionary<(int, int), LoreLevelRow>> _levels = new(() => All.ToDictionary(x => (x.tech_id, x.level)));

    [Col(1)] public int tech_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public string upgrade_cost { get; set; } = "";
    [Col(4)] public int upgrade_time { get; set; }
    [Col(5)] public string effect { get; set; } = "";

    /// <summary>The totals at this level.</summary>
    public List<(LoreEffectRow Effect, int Value)> Effects => field ??= Cells.Entries(effect).ConvertAll(x => (LoreEffectRow.Get(x[0]), x[1]));

    public static LoreLevelRow? Of(int tech, int level) => _levels.Value.GetValueOrDefault((tech, level));
}

[Table("Fish/cfg_fish_technology_effect")]
sealed class LoreEffectRow : Row<LoreEffectRow>
{
    [Col(1)] public FishTechEffectType type { get; set; }
    [Col(2)] public int sub_id { get; set; }
}

sealed class LoreState
{
    /// <summary>By unit.</summary>
    public Dictionary<int, int> Steps { get; set; } = [];
    /// <summary>By technology: the steps of all its units.</summary>
    public Dictionary<int, int> Levels { get; set; } = [];

    /// <summary>What the unit's next step brings; null while it is closed, and when it is finished.</summary>
    public LoreLevelRow? Next(LoreUnitRow unit) =>
        Steps.GetValueOrDefault(unit.id) < unit.upgrade_count && unit.Needs.TrueForAll(x => Steps.GetValueOrDefault(x[0]) >= x[1])
            ? LoreLevelRow.Of(unit.tech_id, Levels.GetValueOrDefault(unit.tech_id) + 1) : null;

    public void Learn(LoreUnitRow unit)
    {
        Steps[unit.id] = Steps.GetValueOrDefault(unit.id) + 1;
        Levels[unit.tech_id] = Levels.GetValueOrDefault(unit.tech_id) + 1;
    }
}

// AWAITS(lore): the running step and its paths
/// <summary>What anglers learn for shells.</summary>
static class Lore
{
    public static int Effect(Player player, FishTechEffectType type) => Effects(player).Where(x => x.Effect.type == type).Sum(x => x.Value);

    /// <summary>An effect in ten-thousandths as a fraction.</summary>
    public static double Rate(Player player, FishTechEffectType type) => Effect(player, type) / (double)GameConst.PROPERTY_SCALE;

    public static bool CanLearn(Player player) => false;

    public static List<MsgUserFishTech> DescribeLevels(Player player) =>
        [.. player.State<LoreState>().Levels.Select(x => new MsgUserFishTech { tech_id = x.Key, level = x.Value })];

    [Strengthens(PropertyAddSystem.FishTech)]
    static void Strengthen(Player player, Share share)
    {
        foreach (var (effect, value) in Effects(player))
            if (effect.type == FishTechEffectType.ADD_PROPERTY_PERCENT) share.AddPercent((GameProperty)effect.sub_id, value);
    }

    static IEnumerable<(LoreEffectRow Effect, int Value)> Effects(Player player) =>
        player.State<LoreState>().Levels.SelectMany(x => LoreLevelRow.Of(x.Key, x.Value)?.Effects ?? []);
}
