using Corvel;
using UIBinderGenerator;

/// <summary>The paper of a ranking's row with its medal or number. The player's own row is lit.</summary>
public sealed class CommonRankUITpl : CommonRankUITplGen
{
    public void UpdateView(string uid, int rank, int min_rank_with_image = 3, bool diff_self = true)
    {
        var own = diff_self && uid == User.Instance.Uid;
        c_image_bg_self.GameObject.SetActiveIfNeeded(own);
        c_image_bg_other.GameObject.SetActiveIfNeeded(!own);
        var medal = rank >= 1 && rank <= min_rank_with_image;
        c_panel_image_rank.GameObject.SetActiveIfNeeded(medal);
        c_panel_num_rank.GameObject.SetActiveIfNeeded(!medal);
        if (medal) (c_image_rank_1.Enabled, c_image_rank_2.Enabled, c_image_rank_3.Enabled) = (rank == 1, rank == 2, rank == 3);
        else c_text_rank.Text = rank == 0 ? Lang.Get("NOT_IN_RANK") : $"{rank}";
    }
}
