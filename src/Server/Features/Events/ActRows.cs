/*
 * Holds the rows of the new-server events and decides when each event runs. ActRow counts
 * seven-day weeks for a player and answers whether an event is on, which the patrol and the packs
 * ask before they pay. The other rows supply tasks, packs, prizes and monsters. Task tables become
 * one shared ActTasks each, built on first use, while the marks of a player stay in his own
 * TaskBook.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>An event of one week. Weeks count from the opening of the game server.</summary>
[Table("NewServer/cfg_new_server")]
sealed class ActRow : Row<ActRow>
{
    /// <summary>
    /// The id selects the rhythm in Runs: ADVENTURE has week 0 alone, PARTNER_ADVENTURE_RANK the
    /// odd weeks 1, 3, 5, and any other id the even weeks 0, 2, 4. That is why Round can name the
    /// next week for an event that pauses, except for ADVENTURE.
    /// </summary>
    [Col(0)] public NewServerActId id { get; set; }
    [Col(3)] public FunctionType function_unlock_type { get; set; }

    public static Period Week(Player player) => Period.Turn(player, 7);

    public static ActRow Of(NewServerActId id) => Get((int)id);

    /// <summary>The week that runs, or else the next; null when none will come.</summary>
    public Period? Round(Player player) => Runs(player) ? Week(player) : id == NewServerActId.ADVENTURE ? null : Week(player).Next;

    /// <summary>The balloons fly once; patrol and well take turns.</summary>
    public bool Runs(Player player) => Week(player).Number(player) is var week && id switch
    {
        NewServerActId.ADVENTURE => week == 0,
        NewServerActId.PARTNER_ADVENTURE_RANK => week % 2 == 1,
        _ => week % 2 == 0,
    };

    /// <summary>
    /// Answers quietly, for badges, deeds and descriptions, and is false for townsfolk.
    /// MustBeOpenTo throws instead and does not look at townsfolk.
    /// </summary>
    public bool IsOpenTo(Player player) => !player.IsTownsfolk && player.Has(function_unlock_type) && Runs(player);

    /// <summary>For whatever pays or charges.</summary>
    public void MustBeOpenTo(Player player)
    {
        // The function is checked first, so a player who lacks it gets that refusal whatever the
        // week.
        player.Needs(function_unlock_type);
        if (!Runs(player)) throw new ResultCodeException(ResultCode.SubFestivityNotIntime);
    }
}

[Table("NewServer/cfg_new_server_act_rank")]
sealed class RacePrizeRow : Row<RacePrizeRow>, IPrizeBand
{
    [Col(1)] public NewServerActId act_id { get; set; }
    [Col(2)] public int rank { get; set; }
    [Col(3)] public string reward { get; set; } = "";
}

/// <summary>All count a lifetime: stages passed, or other deeds.</summary>
[Table("NewServer/cfg_new_server_act_task")]
sealed class RaceTaskRow : Row<RaceTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    /// <summary>
    /// When set, the goal is to pass param stages in total and check_type is not read. Otherwise
    /// check_type and param together define the goal.
    /// </summary>
    [Col(3)] public bool is_check_state { get; set; }
    [Col(4)] public CheckSingleConditionType check_type { get; set; }
    [Col(5)] public int param { get; set; }

    public static ActTasks Tasks => field ??= new(All.Select(x =>
        (x.is_check_state ? new Goal(x.id, Deed.PassStage, x.param) { In_Total = true } : Conditions.GoalOf(x.id, x.check_type, x.param), x.rewards)));
}

[Table("PartnerAdventure/cfg_partner_adventure_task")]
sealed class PatrolTaskRow : Row<PatrolTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string rewards { get; set; } = "";
    [Col(2)] public CheckSingleConditionType check_type { get; set; }
    [Col(3)] public int param { get; set; }
    [Col(4)] public int navigaiton_id { get; set; }

    /// <summary>
    /// Tasks whose link never opens are left out, so they are neither shown nor claimable. The
    /// filter runs once, at first use.
    /// </summary>
    public static ActTasks Tasks => field ??= new(All.Where(x => LinkRow.EverOpens(x.navigaiton_id)).Select(x => (Conditions.GoalOf(x.id, x.check_type, x.param), x.rewards)));
}

[Table("PartnerAdventure/cfg_partner_adventure_monster")]
sealed class TroublemakerRow : Row<TroublemakerRow>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Both bounds are raised by the scores of the partners sent before Patrol rolls between them.
    /// </summary>
    [Col(1)] public int min_base_score { get; set; }
    [Col(2)] public int max_base_score { get; set; }
    /// <summary>
    /// The most partners that may be sent after this troublemaker; fewer will do, but not none.
    /// </summary>
    [Col(3)] public int pos_count { get; set; }
    [Col(4)] public string rewards { get; set; } = "";
    /// <summary>
    /// Relative chance of being drawn for a board, among those not yet on it.
    /// </summary>
    [Col(7)] public int weight { get; set; }
}

[Table("server/patrol_packs")]
sealed class PatrolPackRow : Row<PatrolPackRow>, IActPack
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// 0 makes the pack free: it is then taken by request through TakeFree, and otherwise sold by
    /// an order with this id.
    /// </summary>
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string reward { get; set; } = "";
}

[Table("NewServer/cfg_new_server_act_summon")]
sealed class WellRow : Row<WellRow>
{
    [Col(2)] public int protect_pools { get; set; }
    [Col(3)] public int once_consume { get; set; }
    /// <summary>
    /// Entries are parted by | and each is id#count, so 12#1|15#3 becomes 12 → 1 and 15 → 3 in
    /// Caps. A repeated id or an entry without a count throws when Caps is first read.
    /// </summary>
    [Col(4)] public string limit_count_items { get; set; } = "";

    /// <summary>How often a prize can be won in a round, by its id.</summary>
    public Dictionary<int, int> Caps => field ??= limit_count_items.Split('|').Select(x => x.Split('#')).ToDictionary(x => int.Parse(x[0]), x => int.Parse(x[1]));
}

[Table("NewServer/CommonSummonActivity/cfg_reward_pool_item")]
sealed class WishPrizeRow : Row<WishPrizeRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public string things { get; set; } = "";
    [Col(3)] public int weight { get; set; }
}

[Table("NewServer/CommonSummonActivity/cfg_summon_accumulate_reward")]
sealed class WishMilestoneRow : Row<WishMilestoneRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public int progress { get; set; }
    [Col(3)] public string rewards { get; set; } = "";
}

[Table("NewServer/CommonSummonActivity/cfg_common_summon_activity_task")]
sealed class WishTaskRow : Row<WishTaskRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(4)] public CheckSingleConditionType check_type { get; set; }
    [Col(5)] public int param { get; set; }
    [Col(6)] public int navigaiton_id { get; set; }

    /// <summary>
    /// Same rule as for the patrol: a task without a link that ever opens does not become a goal.
    /// </summary>
    public static ActTasks Tasks => field ??= new(All.Where(x => LinkRow.EverOpens(x.navigaiton_id)).Select(x => (Conditions.GoalOf(x.id, x.check_type, x.param), x.rewards)));
}

[Table("Pay/cfg_common_summon_activity_gift")]
sealed class WishPackRow : Row<WishPackRow>, IActPack
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Read by ActPacks, where 0 marks a free pack.
    /// </summary>
    [Col(1)] public int iap_id { get; set; }
    [Col(3)] public string reward { get; set; } = "";
}
