/*
 * Reads the rift's tables: the boss level by level, his drops, and the prizes by rank for the week
 * and the day. The level rows are folded into one boss team that all fights share, while the drop
 * and prize rows are looked up by StarRift.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;
using static ServerCommon.GameProperty;

namespace Server;

/// <summary>The boss at one level. He has no rates.</summary>
[Table("cfg_space_rift_boss")]
public sealed class RiftLevelRow : Row<RiftLevelRow>
{
    [Col(1)] public int avatar_id { get; set; }
    [Col(2)] public int hp { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int speed { get; set; }

    /// <summary>
    /// Built at the first call and kept. The order of the rows is the order of the levels: row 0
    /// gives the avatar and the starting attributes, and Levels holds all rows, the first included.
    /// </summary>
    public static Team Boss => field ??=
        new("the rift", new Fighter(FightUnitType.BOSS, All[0].avatar_id, All[0].Attributes) { Levels = [.. All.Select(x => x.Attributes)] });

    /// <summary>
    /// Makes a new dictionary at each read, so the fighter's own attributes and the first entry of
    /// Levels are separate objects.
    /// </summary>
    Dictionary<GameProperty, int> Attributes => new() { [HP] = hp, [ATTACK] = attack, [DEFENSE] = defense, [SPEED] = speed };
}

/// <summary>What he drops when he leaves a level.</summary>
[Table("server/rift_drop")]
sealed class RiftDropRow : Row<RiftDropRow>
{
    [Col(1)] public string reward { get; set; } = "";
}

[Table("cfg_space_rift_reward")]
sealed class RiftWeekPrizeRow : Row<RiftWeekPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

[Table("DailyRank/cfg_space_rift_daily_rank_reward")]
sealed class RiftDayPrizeRow : Row<RiftDayPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}
