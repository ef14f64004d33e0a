using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>The monsters of the world trip, the burrows and the nest.</summary>
[Table("server/wave_monster")]
public sealed class WaveMonsterRow : MonsterRow<WaveMonsterRow>
{
    /// <summary>Behind it the nest has one for each level of the hero.</summary>
    public const int NESTS = 900000;

    [Col(0)] public int monster_id { get; set; }
    [Col(11)] public int avatar_id { get; set; }

    protected override int Id => monster_id;
    protected override int Avatar => avatar_id;
    protected override string Name => $"monster {monster_id}";

    public static Team InNest(int hero_level) => Get(NESTS + hero_level).ToTeam();

    /// <param name="name">What the log calls them.</param>
    /// <param name="monster_ids">Waves joined by "|", the monsters of one by "#".</param>
    public static List<Team> Waves(string name, string monster_ids) => [.. monster_ids.Split('|').Select(wave =>
        new Team(name, [.. wave.Split('#').SelectMany(x => Get(int.Parse(x, CultureInfo.InvariantCulture)).ToTeam().Fighters)]))];
}

/// <summary>The stages of the world trip, numbered from 1.</summary>
[Table("cfg_world_adventure")]
public sealed class TripRow : Row<TripRow>
{
    [Col(0)] public int id { get; set; }
    [Col(4)] public int open_level { get; set; }
    [Col(6)] public string monster_ids { get; set; } = "";
    [Col(7)] public string pass_rewards { get; set; } = "";
    [Col(8)] public string sweep_rewards { get; set; } = "";
    [Col(9)] public string sweep_cost { get; set; } = "";

    public List<Team> Waves => field ??= WaveMonsterRow.Waves($"trip {id}", monster_ids);
}

[Table("DayAdventure/cfg_day_adventure_type")]
public sealed class BurrowRow : Row<BurrowRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public FunctionType func_type { get; set; }

    public List<BurrowLevelRow> Levels => field ??= [.. BurrowLevelRow.All.Where(x => x.adventure_type == id)];
}

[Table("DayAdventure/cfg_day_adventure")]
public sealed class BurrowLevelRow : Row<BurrowLevelRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int adventure_type { get; set; }
    /// <summary>Of the last level: an id that has no row.</summary>
    [Col(6)] public int next_id { get; set; }
    [Col(7)] public string monster_ids { get; set; } = "";
    [Col(8)] public string pass_rewards { get; set; } = "";
    [Col(9)] public string sweep_rewards { get; set; } = "";

    public List<Team> Waves => field ??= WaveMonsterRow.Waves($"burrow {id}", monster_ids);
}

/// <summary>The level of the hero that a level of a burrow is made for.</summary>
[Table("server/burrow_level")]
public sealed class BurrowHeroRow : Row<BurrowHeroRow>
{
    [Col(1)] public int hero_level { get; set; }
}
