/*
 * Shows the rank for which a prize waits, with its rewards, and lets the player claim them. The
 * rank is read from Match_Reward when the dialog is shown.
 */
using System.Collections.Generic;
using UIBinderGenerator;

/// <summary>The player's place in a past match, and its prize.</summary>
public sealed partial class FishMatchRewardUIDialog : FishMatchRewardUIDialogGen
{
    readonly List<CommonItemUITpl> _common_items = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var rank = FishMatchManager.Instance.Match_Reward.Rank;
        t_place_medal.Drop(rank);
        // A rank without rewards gives an empty grid.
        AwardGrid.Fill(c_panel_reward, _common_items, FishMatchRankRewardConfigManager.Instance.GetRewardsByRank(rank) ?? []);
    }

    public override void OnHideDialog()
    {
        AwardGrid.Clear(_common_items);
        base.OnHideDialog();
    }

    protected override void _OnClickButton_view_rank()
    {
        PlayClick();
        FishMatchManager.Instance.OpenRankUIDialog();
    }

    protected override void _OnClickButton_get()
    {
        PlayClick();
        // Closes only when the claim has succeeded, or when a later fetch shows the prize gone.
        FishMatchManager.Instance.GiveMatchReward(CloseDialog, null);
    }
}
