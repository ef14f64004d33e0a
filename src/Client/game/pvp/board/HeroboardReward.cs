using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The player's place in a past season, whose prize he has not claimed yet. Its list is asked for once.</summary>
public sealed class HeroboardReward
{
    public int Season_Id { get; private set; }
    public int Rank { get; private set; }
    public int Score { get; private set; }
    public List<HeroboardRankUser>? Rank_List { get; private set; }

    public void Unpack(MsgUserHeroboardReward msg) => (Season_Id, Rank, Score) = (msg.season_id, msg.rank, msg.score);

    public void ViewRank()
    {
        if (Rank_List is not null) ShowRank();
        else GameService.PostOnce<MsgHeroboardRank>(ServerApi.SERVER_API_HEROBOARD_VIEW_RANK, null, msg =>
        {
            Rank_List = HeroboardRankUser.Unpack(msg.rank_list);
            ShowRank();
        });
    }

    public void ShowRank() => Ladder.ShowFinal(Rank_List?.Count ?? 0, HeroBoardRankUIDialog.Instance);
}
