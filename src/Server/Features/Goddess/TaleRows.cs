/*
 * Describes the tale's chapters, their tasks and the foes of their fights, as read from config. A
 * chapter names its tasks by id, and each task becomes a Goal that Tale takes into the player's
 * book, checks and reports. The foes' fighting values come from a server table, while their looks
 * come from the client's monster table under the same id.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Vantrel;

namespace Server;

[Table("Goddess/cfg_goddess_chapter")]
sealed class TaleRow : Row<TaleRow>
{
    [Col(0)] public int id { get; set; }
    [Col(6)] public int[] chapter_tasks { get; set; } = [];
    [Col(7)] public int monster_ids { get; set; }
    [Col(8)] public string pass_rewards { get; set; } = "";
    [Col(9)] public string pass_fight_extra_rewards { get; set; } = "";

    public List<Goal> Goals => field ??= [.. chapter_tasks.Select(x => TaleTaskRow.Get(x).Goal)];

    /// <summary>Of the hero that it is made for.</summary>
    public long Level => Goals.Find(x => x.Deed == Deed.HeroLevel)?.Target ?? 0;
}

[Table("Goddess/cfg_goddess_chapter_task")]
sealed class TaleTaskRow : Row<TaleTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int check_type { get; set; }
    /// <summary>Else it counts from the chapter's beginning.</summary>
    [Col(2)] public bool is_check_state { get; set; }
    /// <summary>
    /// Stays text because its form depends on is_check_state: a counted task needs a plain whole
    /// number here, and anything else throws when its Goal is read.
    /// </summary>
    [Col(3)] public string param { get; set; } = "";
    [Col(5)] public string rewards { get; set; } = "";

    /// <summary>
    /// The same check_type number is read as one of two enums, so its meaning changes with
    /// is_check_state.
    /// </summary>
    public Goal Goal => is_check_state
        ? Conditions.GoalOf(id, (CheckConditionType)check_type, param)
        : Conditions.GoalOf(id, (CheckSingleConditionType)check_type, long.Parse(param, CultureInfo.InvariantCulture));
}

[Table("Goddess/cfg_goddess_monster")]
sealed class TaleLookRow : Row<TaleLookRow>
{
    [Col(2)] public int monster_avatar { get; set; }
}

[Table("server/goddess_monster")]
public sealed class TaleMonsterRow : MonsterRow<TaleMonsterRow>
{
    [Col(0)] public int monster_id { get; set; }

    protected override int Id => monster_id;
    protected override int Avatar => TaleLookRow.Get(monster_id).monster_avatar;
    protected override string Name => Thing.Text(monster_id);
}
