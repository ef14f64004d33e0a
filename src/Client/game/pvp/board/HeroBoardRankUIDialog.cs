/*
 * Fills the ranking list from one of two sources: the final list of a past season while its prize
 * is unclaimed, else the list of the running season. HeroboardManager supplies rows, rank and
 * score, and Ladder.Show puts them in the scroll view, which is cleared on hide. The award button
 * opens the award dialog on its rank page.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The season's list, opened at the player's own row. While a prize waits it is the final list of that season.</summary>
public sealed partial class HeroBoardRankUIDialog : HeroBoardRankUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var board = HeroboardManager.Instance;
        var (rank, score) = (board.Shown_Rank, board.Heroboard_Reward?.Score ?? board.My_Score);
        var rows = (board.Heroboard_Reward is { } past ? past.Rank_List : board.Heroboard_Rank?.Rank_List) ?? [];
        // At one place past HEROBOARD_RANK_LIMIT and with no own row, the player gets a row at the
        // end. A rank within the limit, or 0, adds nothing.
        if (rank > GameConst.HEROBOARD_RANK_LIMIT && !rows.Exists(x => x.IsOwn)) rows = [.. rows, HeroboardRankUser.GenerateSelf(score, rank)];
        (c_text_rank.Text, c_text_credit.Text) = (HeroboardUtils.GetMyRankText(), Lang.Get("HEROBOARD_MY_SCORE", "{score}", score));
        Ladder.Show(c_scrollview_rank, HeroBoardRankUITplPrefabSource.Instance, rows, rank);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_rank.Clear();
    }

    protected override void _OnClickButton_award()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(HeroBoardAwardUIDialog.Instance, HeroboardPageType.Rank);
    }
}
