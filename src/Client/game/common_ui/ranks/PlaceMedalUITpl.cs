/*
 * Shows a final place as a medal or a number, then restarts the medal panel and plays a sound, all
 * in one call.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A final place, large: a medal for the first three, else its number.</summary>
public sealed class PlaceMedalUITpl : PlaceMedalUITplGen
{
    public void Drop(int rank)
    {
        var has_medal = rank <= RankAwardUITpl.MEDALS;
        c_panel_image_rank.GameObject.SetActiveIfNeeded(has_medal);
        c_panel_number.GameObject.SetActiveIfNeeded(!has_medal);
        (c_image_rank_1.Enabled, c_image_rank_2.Enabled, c_image_rank_3.Enabled) = (rank == 1, rank == 2, rank == 3);
        // Beyond RankRow.LIMIT this is the limit with a plus sign, not the exact place.
        c_text_rank.Text = RankRow.GetRankText(rank);
        c_panel_medal.Restart();
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.FUNC_UNLOCK_DIALOG, false, 1, 0);
    }
}
