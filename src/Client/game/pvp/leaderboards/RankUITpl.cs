using Corvel;
using UIBinderGenerator;

/// <summary>One leaderboard: the podium, the list, and the player's own row.</summary>
public sealed class RankUITpl : RankUITplGen
{
    /// <summary>Without a board the page is not shown.</summary>
    public void UpdateView(RankBase? rank)
    {
        c_scroll_rank.Clear();
        GameObject.SetActiveIfNeeded(rank is not null);
        if (rank is null) return;
        c_scroll_rank.Show(rank.Rank_User_List);
        t_commontopthreeuitpl.UpdateView(rank.Top_Third_User);
        t_my_rank_tpl.UpdateView(rank.My_Rank, true);
    }
}
