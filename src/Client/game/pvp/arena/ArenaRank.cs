/*
 * Turns the server's group and log messages into rows for the arena dialogs. ArenaManager passes
 * the group to ArenaRank after an info answer or a won fight, and ViewRankLog renews it along with
 * the log. ArenaReward uses the same static Unpack methods for a past week.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

public sealed record ArenaRankUser(string Uid, int Rank, string Name, int Level, long Fight_Power)
{
    public bool IsOwn => Uid == User.Instance.Uid;

    /// <summary>By place. The player's own row is as he is now.</summary>
    public static List<ArenaRankUser> Unpack(List<MsgArenaGroupUser> group) =>
    [
        .. group.OrderBy(x => x.rank).Select(x => User.Instance is var me && x.uid == me.Uid
            ? new ArenaRankUser(x.uid, x.rank, me.Name, me.Level, me.Fight_Power) : new(x.uid, x.rank, x.name, x.level, x.fight_power)),
    ];
}

/// <summary>A won attack, with the places after it.</summary>
public sealed record ArenaRankLog(string Attacker_Uid, string Attacker_Name, int Attacker_Rank, string Defender_Uid, string Defender_Name, int Defender_Rank, int Time)
{
    /// <summary>
    /// Newest first, whatever order the server sends.
    /// </summary>
    public static List<ArenaRankLog> Unpack(List<MsgArenaRankLog> logs) =>
    [
        .. logs.OrderByDescending(x => x.time)
            .Select(x => new ArenaRankLog(x.attacker_uid, x.attacker_name, x.attacker_rank, x.defender_uid, x.defender_name, x.defender_rank, x.time)),
    ];
}

/// <summary>The player's group in the running week.</summary>
public sealed class ArenaRank
{
    public List<ArenaRankUser> Rank_List { get; private set; } = [];
    public int My_Rank { get; private set; }

    public void Unpack(List<MsgArenaGroupUser> group)
    {
        Rank_List = ArenaRankUser.Unpack(group);
        // If the player's own row is missing, the former rank is kept; before any row was found it
        // is 0.
        My_Rank = Rank_List.Find(x => x.IsOwn)?.Rank ?? My_Rank;
    }

    /// <summary>
    /// False asks for the running week's log; ArenaReward sends true for the unclaimed one.
    /// </summary>
    public void ViewRankLog() => GameService.PostOnce<MsgArenaRankLogsWithGroup>(ServerApi.SERVER_API_ARENA_VIEW_RANK_LOG, new() { ["has_reward"] = false }, msg =>
    {
        PopUpManager.Instance.LeadTo(ArenaRankLogUIDialog.Instance, ArenaRankLog.Unpack(msg.log_list));
        Unpack(msg.rank_list);
        // The answer also carries the group, so listeners can redraw the places behind the log.
        ClientEventManager.Instance.Update(ClientEventDef.ARENA_RANK_UPDATE);
    }, ArenaManager.OnArenaIsClosed);
}
