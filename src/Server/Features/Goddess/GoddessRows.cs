/*
 * Gives typed access to the goddess's config tables, one class to a table, with each property
 * bound to a column by its index. The rows hold prices, thresholds and bonuses, and change no
 * player's state. A star's row turns its condition ids into goals through the condition table, and
 * the book in GoddessState can then track them.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Vantrel;

namespace Server;

[Table("Goddess/cfg_goddess_unseal")]
sealed class ChainRow : Row<ChainRow>
{
    [Col(0)] public int star { get; set; }
    [Col(1)] public int consume_stone_count { get; set; }
    [Col(2)] public int require_pass_chapter { get; set; }
    [Col(3)] public int unseal_time { get; set; }
    [Col(4)] public int get_skill { get; set; }
}

[Table("Goddess/cfg_goddess_godhood")]
sealed class GodhoodRow : Row<GodhoodRow>
{
    [Col(1)] public int consume_fragment_count { get; set; }
    [Col(2)] public string reward { get; set; } = "";
}

/// <summary>A star of a rank. Its attributes are all that she gives by then.</summary>
[Table("Goddess/cfg_goddess_active_power")]
sealed class GodPowerRow : Row<GodPowerRow>
{
    [Col(1)] public int godhood { get; set; }
    [Col(2)] public int star { get; set; }
    [Col(3)] public int consume_fly_stone { get; set; }
    [Col(4)] public int[] active_conditions { get; set; } = [];
    [Col(5)] public int add_attack { get; set; }
    [Col(6)] public int add_defend { get; set; }
    [Col(7)] public int add_hp { get; set; }
    [Col(8)] public int add_speed { get; set; }
    [Col(9)] public int add_prob { get; set; }
    [Col(10)] public int add_ignore { get; set; }

    /// <summary>
    /// Built at the first read and kept, so all readers of a row share one list and must not alter
    /// it.
    /// </summary>
    public List<Goal> Goals => field ??= [.. active_conditions.Select(x => GodPowerConditionRow.Get(x).Goal)];

    /// <summary>
    /// Scans the table for the pair. Null means that there is no such star, and NextStar passes
    /// that on as "nothing more to light".
    /// </summary>
    public static GodPowerRow? Of(int godhood, int star) => All.FirstOrDefault(x => x.godhood == godhood && x.star == star);
}

[Table("Goddess/cfg_goddess_godpower_condition_check")]
sealed class GodPowerConditionRow : Row<GodPowerConditionRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public CheckConditionType check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";

    public Goal Goal => Conditions.GoalOf(id, check_type, param);
}

[Table("Goddess/cfg_goddess_skill_upgrade")]
sealed class GoddessUpgradeRow : Row<GoddessUpgradeRow>
{
    [Col(0)] public int skill_level { get; set; }
    [Col(1)] public int consume_fragment_count { get; set; }
    [Col(2)] public int require_godhood { get; set; }
    [Col(3)] public int require_godhood_power { get; set; }

    /// <summary>
    /// Rank weighs before stars. If rank 2 with 3 stars is required, rank 2 with 2 stars is too
    /// little, rank 2 with 3 is enough, and so is rank 3 with none.
    /// </summary>
    public bool IsOpenAt(int godhood, int star) => godhood > require_godhood || (godhood == require_godhood && star >= require_godhood_power);
}
