using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>The place that the player has reached in a past week, and its prize. The mode's manager closes it when that is claimed.</summary>
public abstract class WeekRewardUIDialog : WeekRewardUIDialogGen
{
    readonly List<CommonItemUITpl> _common_items = [];

    /// <summary>The picture of its mode, out of the main atlas.</summary>
    protected abstract string Picture { get; }

    protected abstract IPastPlace? Reward { get; }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_image_place.SetImage(IconManager.Instance.GetMainIcon(Picture));
        if (Reward?.Rank is not { } rank) return;
        t_place_medal.Drop(rank);
        AwardGrid.Fill(c_panel_reward, _common_items, GetPrize(rank) ?? []);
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
}
