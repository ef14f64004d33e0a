using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>The place that the player has reached in a past week, and its prize. The mode's manager closes it when that is claimed.</summary>
public abstract class WeekRewardUIDialog : WeekRewardUIDialogGen
{
    readonly List<CommonItemUITpl> _common_items = [];

    /// <summary>The picture of its mode, out of the main atlas.</summary>
    protected abstract string Picture { get; }

    protected abstract WeekReward? Reward { get; }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_image_place.SetImage(IconManager.Instance.GetMainIcon(Picture));
        if (Reward?.Rank is not { } rank) return;
        var has_medal = rank <= RankAwardUITpl.MEDALS;
        c_panel_image_rank.GameObject.SetActiveIfNeeded(has_medal);
        c_panel_number.GameObject.SetActiveIfNeeded(!has_medal);
        (c_image_rank_1.Enabled, c_image_rank_2.Enabled, c_image_rank_3.Enabled) = (rank == 1, rank == 2, rank == 3);
        c_text_rank.Text = RankRow.GetRankText(rank);
        AwardGrid.Fill(c_panel_reward, _common_items, GetPrize(rank) ?? []);
        c_panel_medal.Restart();
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.FUNC_UNLOCK_DIALOG, false, 1, 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_items);
    }

    protected abstract List<ThingBase>? GetPrize(int rank);

    protected abstract void Claim();

    protected override void _OnClickButton_get()
    {
        PlayClick();
        Claim();
    }

    protected override void _OnClickButton_view_rank()
    {
        PlayClick();
        Reward?.ShowRank();
    }

    protected override void _OnClickButton_close() => CloseDialog();
}
