/*
 * Holds the tables of the hero board and finds the row for a score or a place. Both lookups go
 * through the rows in order, so the tables must be sorted upwards.
 */
using System.Linq;
using Corvel;

namespace Server;

/// <summary>One star of a league, from the lowest up.</summary>
[Table("Heroboard/cfg_heroboard_section")]
public sealed class LeagueRow : Row<LeagueRow>
{
    [Col(0)] public int id { get; set; }
    [Col(4)] public string _rise_reward { get; set; } = "";
    [Col(6)] public int upgrade_score { get; set; }
    [Col(7)] public int win_score { get; set; }
    /// <summary>
    /// Added when the beaten one stands in a higher row than the winner, taken off when in a lower
    /// one, however many rows lie between. With win_score 20 and correct 5 a win brings 25, 20 or
    /// 15.
    /// </summary>
    [Col(8)] public int correct { get; set; }

    /// <summary>
    /// The highest row whose upgrade_score is reached. With rows at 1000, 1100 and 1200 a score of
    /// 1150 gives the second; a score below all of them gives the first.
    /// </summary>
    public static LeagueRow Of(long score)
    {
        var row = All.Count - 1;
        while (row > 0 && All[row].upgrade_score > score) row--;
        return All[row];
    }

    /// <summary>What it brings to beat somebody of this row.</summary>
    public int WorthTo(LeagueRow winner) => win_score + int.Sign(id - winner.id) * correct;
}

[Table("Heroboard/cfg_heroboard_fight_reward")]
sealed class BoardWinPrizeRow : Row<BoardWinPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string _reward { get; set; } = "";

    string IPrizeBand.reward => _reward;
}

/// <summary>
/// _reward is paid when the season is claimed, daily_rank_reward at the end of each day.
/// </summary>
[Table("Heroboard/cfg_heroboard_rank_reward")]
public sealed class BoardPrizeRow : Row<BoardPrizeRow>
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string _reward { get; set; } = "";
    [Col(2)] public string daily_rank_reward { get; set; } = "";

    /// <summary>
    /// Here rank is the last place of a band. With bands ending at 1, 3 and 10, place 2 gets the
    /// second row and place 50 the last.
    /// </summary>
    public static BoardPrizeRow Of(int place) => All.FirstOrDefault(x => x.rank >= place) ?? All[^1];
}
