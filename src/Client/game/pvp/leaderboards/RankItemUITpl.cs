/*
 * Fills one leaderboard row from a RankUser, both for the scrolling list and, through UpdateView
 * with is_own_row set, for the player's own row.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A row of a leaderboard.</summary>
public sealed class RankItemUITpl : RankItemUITplGen, ICell<RankUser>
{
    public void ScrollCellContent(RankUser user)
    {
        GameObject.Name = "NsAdventureRankUITpl_" + user.Uid;
        UpdateView(user, false);
    }

    public void UpdateView(RankUser user, bool is_own_row)
    {
        t_rank_base.UpdateView(user.Uid, user.Rank, 3, is_own_row);
        var head = t_player_head;
        head.UpdateView(user.Uid, user.Level);
        head.ShowFace(user.Name);
        (c_text_name.Text, c_text_progress.Text) = (user.Name, user.GetRankInfo());
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(user.Fight_Power, 2, false);
        // Without a config row or an icon name the image is set to null, so a reused row does not
        // keep its former icon.
        c_image_progress.SetImage(user.Config?.progress_icon is { Length: > 0 } icon ? IconManager.Instance.GetMainIcon(icon) : null);
    }
}
