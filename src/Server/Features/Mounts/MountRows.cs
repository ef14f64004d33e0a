/*
 * Holds the tables behind MountTraining and Stable. MountRow gives the rates of one mount and
 * finds its condition through MountConditionRow, while level and rank rows carry the costs and
 * attributes that all mounts share. TrainingRow takes its weight for the draw from a table of the
 * server's own.
 */
using Corvel;
using Vantrel;

namespace Server;

/// <summary>In the order of the stable. The first one is everybody's.</summary>
[Table("Mount/cfg_mount")]
sealed class MountRow : Row<MountRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public bool cant_request_unlock { get; set; }
    /// <summary>
    /// The key of a MountConditionRow. Without such a row the mount has no goal and cannot be
    /// unlocked by request.
    /// </summary>
    [Col(6)] public int unlock_id { get; set; }
    [Col(7)] public string unlock_cost_thing { get; set; } = "";
    /// <summary>
    /// This and the next five are added up over all owned mounts, ridden or not.
    /// </summary>
    [Col(8)] public int crit { get; set; }
    [Col(9)] public int dodge { get; set; }
    [Col(10)] public int continues_hit { get; set; }
    [Col(11)] public int hit_back { get; set; }
    [Col(12)] public int stun { get; set; }
    [Col(13)] public int suck_blood { get; set; }

    /// <summary>Null for one that comes only as a gift.</summary>
    public Goal? Goal => field ??= !cant_request_unlock && MountConditionRow.Find(unlock_id) is { } row ? Conditions.GoalOf(id, row.check_type, row.param) : null;
}

[Table("Mount/cfg_mount_unlock")]
sealed class MountConditionRow : Row<MountConditionRow>
{
    [Col(1)] public CheckConditionType check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
}

[Table("Mount/cfg_mount_upgrade")]
sealed class MountLevelRow : Row<MountLevelRow>
{
    [Col(1)] public int hp { get; set; }
    [Col(2)] public int attack { get; set; }
    [Col(3)] public int defense { get; set; }
    /// <summary>Of one training.</summary>
    [Col(4)] public string cost_thing { get; set; } = "";
}

[Table("Mount/cfg_mount_advance")]
sealed class MountRankRow : Row<MountRankRow>
{
    [Col(1)] public int speed { get; set; }
    /// <summary>Of the next rank.</summary>
    [Col(2)] public string cost_thing { get; set; } = "";
    /// <summary>
    /// Training stops at this level until the rank is raised.
    /// </summary>
    [Col(3)] public int limit_level { get; set; }
}

/// <summary>How well one training goes.</summary>
[Table("Mount/cfg_mount_train_insight")]
sealed class TrainingRow : Row<TrainingRow>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int add_progress { get; set; }

    /// <summary>
    /// A level that the odds leave out weighs 0 and adds nothing to the averages in
    /// MountTraining.Grow.
    /// </summary>
    public int Weight => TrainingOddsRow.Find(level)?.weight ?? 0;
}

[Table("server/mount_training_odds")]
sealed class TrainingOddsRow : Row<TrainingOddsRow>
{
    [Col(1)] public int weight { get; set; }
}
