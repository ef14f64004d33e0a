/*
 * Maps the arena's three prize tables, for won fights, for weeks and for days, which WeekRace
 * reads by place.
 */
using Corvel;

namespace Server;

/// <summary>
/// Looked up with the place of the beaten side, not the winner's.
/// </summary>
[Table("cfg_arena_fight_reward")]
sealed class ArenaWinPrizeRow : Row<ArenaWinPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

[Table("cfg_arena_rank_reward")]
sealed class ArenaWeekPrizeRow : Row<ArenaWeekPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

[Table("DailyRank/cfg_arena_daily_rank_reward")]
sealed class ArenaDayPrizeRow : Row<ArenaDayPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}
