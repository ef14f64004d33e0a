using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>A monster with its look and what it can do. Rates are ten-thousandths.</summary>
public abstract class MonsterRow<T> : Row<T> where T : MonsterRow<T>, new()
{
    [Col(1)] public int avatar_id { get; set; }
    [Col(2)] public int hp { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int speed { get; set; }
    [Col(6)] public int crit { get; set; }
    [Col(7)] public int dodge { get; set; }
    [Col(8)] public int double_hit { get; set; }
    [Col(9)] public int hit_back { get; set; }
    [Col(10)] public int stun { get; set; }

    public virtual Fighter ToFighter() => new(FightUnitType.MONSTER, avatar_id, new Dictionary<GameProperty, int>
    {
        [GameProperty.HP] = hp,
        [GameProperty.ATTACK] = attack,
        [GameProperty.DEFENSE] = defense,
        [GameProperty.SPEED] = speed,
        [GameProperty.CRIT] = crit,
        [GameProperty.DODGE] = dodge,
        [GameProperty.CONTINUES_HIT] = double_hit,
        [GameProperty.HIT_BACK] = hit_back,
        [GameProperty.STUN] = stun,
    });
}

/// <summary>Those of the world trip and of the burrows.</summary>
[Table("server/wave_monster")]
public sealed class WaveMonsterRow : MonsterRow<WaveMonsterRow>
{
    /// <summary>In hundredths of a blow; 0 for all but bosses.</summary>
    [Col(11)] public int stomp { get; set; }

    /// <param name="name">What the log calls them.</param>
    /// <param name="monster_ids">Waves joined by "|", the monsters of one by "#".</param>
    public static List<Team> Waves(string name, string monster_ids) =>
        [.. monster_ids.Split('|').Select(wave => new Team(name, [.. wave.Split('#').Select(x => Get(int.Parse(x, CultureInfo.InvariantCulture)).ToFighter())]))];

    public override Fighter ToFighter() => base.ToFighter() with { Skills = stomp > 0 ? [new Stomp(stomp)] : [] };
}

/// <summary>One for each level of the hero.</summary>
[Table("cfg_treasure_exploration_monster")]
public sealed class NestMonsterRow : MonsterRow<NestMonsterRow>;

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
