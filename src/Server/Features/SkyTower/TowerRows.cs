/*
 * Reads the tower's tables: floors, their guardians, rune kinds, the weights of rune levels, and
 * prizes by rank for the week and the day. FloorRow.ToTeam turns a floor into a team to fight by
 * joining its monster ids with the guardian row fetched by the same floor number. The rune tables
 * feed the draws of TowerState, which also reads flat_runes from the guardian row of the floor
 * just passed.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;

namespace Server;

[Table("cfg_sky_tower")]
public sealed class FloorRow : Row<FloorRow>
{
    [Col(0)] public int id { get; set; }
    /// <summary>Rows of cfg_avatar.</summary>
    [Col(3)] public int[] monster_ids { get; set; } = [];
    [Col(4)] public string pass_rewards { get; set; } = "";

    /// <summary>
    /// Get runs once, before the Select, so all monsters of a floor share one guardian row and
    /// differ in their avatar alone: monster_ids [7, 8] on floor 3 give two fighters with the same
    /// numbers.
    /// </summary>
    public Team ToTeam() => new($"floor {id}", [.. monster_ids.Select(GuardianRow.Get(id).ToFighter)]);
}

/// <summary>What each guardian of a floor can do.</summary>
[Table("server/tower_guardian")]
sealed class GuardianRow : Row<GuardianRow>
{
    [Col(0)] public int floor { get; set; }
    [Col(1)] public int hp { get; set; }
    [Col(2)] public int attack { get; set; }
    [Col(3)] public int defense { get; set; }
    [Col(4)] public int speed { get; set; }
    [Col(5)] public GameProperty rate { get; set; }
    [Col(6)] public int rate_value { get; set; }
    /// <summary>In hundredths of a blow; 0 for all but bosses.</summary>
    [Col(7)] public int stomp { get; set; }
    /// <summary>How many levels count as one for a rune found here that adds a whole amount.</summary>
    [Col(8)] public int flat_runes { get; set; }

    /// <summary>
    /// The rate is written last and by indexer, so if it named one of the four basic properties it
    /// would replace that number, not add to it.
    /// </summary>
    public Fighter ToFighter(int avatar) => new(FightUnitType.MONSTER, avatar, new Dictionary<GameProperty, int>
    {
        [GameProperty.HP] = hp,
        [GameProperty.ATTACK] = attack,
        [GameProperty.DEFENSE] = defense,
        [GameProperty.SPEED] = speed,
        [rate] = rate_value,
    })
    { Skills = stomp > 0 ? [new Stomp(stomp)] : [] };
}

[Table("cfg_sky_tower_runes")]
sealed class RuneRow : Row<RuneRow>
{
    [Col(1)] public GameProperty property_id { get; set; }
    /// <summary>For each level.</summary>
    [Col(2)] public int value { get; set; }
}

[Table("cfg_sky_tower_runes_weight")]
sealed class RuneLevelRow : Row<RuneLevelRow>
{
    [Col(0)] public int level { get; set; }
    /// <summary>
    /// Handed to Draws.One as the weight of this level when a choice of runes is drawn. The single
    /// rune of an ordinary floor is found at level 1 without this table.
    /// </summary>
    [Col(2)] public int weight { get; set; }
}

[Table("cfg_sky_tower_rank_reward")]
sealed class TowerWeekPrizeRow : Row<TowerWeekPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

[Table("DailyRank/cfg_sky_tower_daily_rank_reward")]
sealed class TowerDayPrizeRow : Row<TowerDayPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}
