/*
 * Reads the letterboxes and the answers that can come out of them. A pool names two groups of
 * answers by number, the usual and the guaranteed one, and Groups finds the answers of either.
 */
using System.Linq;
using Corvel;

namespace Server;

/// <summary>A letterbox.</summary>
[Table("cfg_extract_base")]
sealed class SummonPoolRow : Row<SummonPoolRow>
{
    [Col(0)] public int extract_id { get; set; }
    [Col(4)] public int extract_type { get; set; }
    [Col(6)] public int contain_group { get; set; }
    /// <summary>
    /// Drawn from instead of contain_group once guarantee_need_count draws have been counted.
    /// </summary>
    [Col(7)] public int guarantee_group { get; set; }
    /// <summary>Comes with every draw.</summary>
    [Col(8)] public string fixed_reward { get; set; } = "";
    [Col(9)] public string perferred_cost { get; set; } = "";
    [Col(10)] public string alternative_cost { get; set; } = "";
    [Col(11)] public int guarantee_need_count { get; set; }
}

/// <summary>One answer to a letter.</summary>
[Table("cfg_extract_things_lib")]
sealed class SummonAnswerRow : Row<SummonAnswerRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int group_id { get; set; }
    [Col(2)] public string extract_thing { get; set; } = "";
    [Col(3)] public int weight { get; set; }

    /// <summary>
    /// Built at the first use and kept. A group number without rows gives an empty sequence, not an
    /// exception.
    /// </summary>
    public static ILookup<int, SummonAnswerRow> Groups => field ??= All.ToLookup(x => x.group_id);
}
