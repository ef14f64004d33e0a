/*
 * Holds the player's place in a week whose prize is unclaimed, and opens that week's list and log.
 * ViewRank and ViewRankLog each store the server's answer and then call themselves again to show
 * it. ArenaManager fills this object from an info answer and lets go of it after the claim.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The player's place in a past week, whose prize he has not claimed yet. Its list and its log are asked for once.</summary>
public sealed class ArenaReward : IPastPlace
{
    List<ArenaRankLog>? _rank_logs;

    public int Season_Id { get; private set; }
    public int Group_Id { get; private set; }
    public int Rank { get; private set; }
    /// <summary>
    /// Null until ViewRank has its answer.
    /// </summary>
    public List<ArenaRankUser>? Rank_List { get; private set; }

    public void Unpack(MsgUserArenaReward msg) => (Season_Id, Group_Id, Rank) = (msg.season_id, msg.group_id, msg.rank);

    void IPastPlace.ShowRank() => ViewRank();

    public void ViewRank()
    {
        if (Rank_List is not null) Ladder.ShowFinal(Rank_List.Count, ArenaUIDialog.Instance);
        else GameService.PostOnce<List<MsgArenaGroupUser>>(ServerApi.SERVER_API_ARENA_VIEW_RANK, null, group =>
        {
            Rank_List = ArenaRankUser.Unpack(group);
            // Now the list is set, so this call takes the first branch. Even an empty list is not
            // null, and so is not asked for twice.
            ViewRank();
        });
    }

    public void ViewRankLog()
    {
        if (_rank_logs is not null) PopUpManager.Instance.LeadTo(ArenaRankLogUIDialog.Instance, _rank_logs);
        else GameService.PostOnce<MsgArenaRankLogsWithGroup>(ServerApi.SERVER_API_ARENA_VIEW_RANK_LOG, new() { ["has_reward"] = true }, msg =>
        {
            _rank_logs = ArenaRankLog.Unpack(msg.log_list);
            ViewRankLog();
        });
    }
}
