/*
 * Lists the prizes for the places of a match, with the length of the match above. The rows come
 * from a pool when the dialog is shown and go back to it when it is hidden.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What each place in a match wins.</summary>
public sealed partial class FishMatchRankAwardUIDialog : FishMatchRankAwardUIDialogGen
{
    readonly List<RankAwardUITpl> _bands = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var season = FishMatchManager.Instance.Match_Season;
        RankAwardUITpl.Fill(c_scrollview_rank, _bands, FishMatchRankRewardConfigManager.Instance.Bands);
        // The span from start to ranking, so it does not run down while the dialog is open.
        c_text_time.Text = Lang.Get("RANK_AWARD_LEFT_TIME", "{time}", Countdown.WholeDaysOrClock(int.Max(0, season.Calc_Time - season.Start_Time)));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        RankAwardUITplPool.Instance.Despawn(_bands);
    }
}
