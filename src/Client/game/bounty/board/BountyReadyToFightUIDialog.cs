/*
 * Holds two dialogs that take a boss's id as their parameter and read the same reward bands from
 * config. The first merges the bands into one list of possible drops and starts the fight; its
 * rank button opens the second, which lists the bands one by one in pooled cells.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>A last look at a boss and at what he may drop.</summary>
public sealed partial class BountyReadyToFightUIDialog : BountyReadyToFightUIDialogGen
{
    int _boss_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _boss_id = param as int? ?? 0;
        // Rewards and the boss's row are looked up apart, so a boss without bands still gets his
        // name and picture.
        if (BountyBossRewardConfigManager.Instance.GetBossAllReward(_boss_id) is { } bands)
        {
            var things = ThingUtils.Merge([.. bands.SelectMany(x => x.Reward_List)]);
            foreach (var thing in things) thing.Count = 0; // how many depends on the rank
            c_scrollview_reward.Show(things, CommonItemUITplPrefabSource.Instance);
        }
        if (BountyBossConfig.Get(_boss_id) is not { } row) return;
        c_text_bounty_title.Text = row.name;
        BossWindow.Show(c_boss_window.Transform, row);
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        // Asked again here, because the dialog may have been open for a while. CloseDialog is
        // handed to Enter as a callback and not called at once.
        if (BountyManager.Instance.CheckCanFight()) BountyFightUIDialog.Enter(_boss_id, CloseDialog);
    }

    protected override void _OnClickButton_rank()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BountyRankAwardUIDialog.Instance, _boss_id);
    }

    protected override void _OnClickbutton_help() => PlayClick();
}

/// <summary>What a boss drops for each rank of a guild.</summary>
public sealed partial class BountyRankAwardUIDialog : BountyRankAwardUIDialogGen
{
    readonly List<RankAwardUITpl> _bounty_rank_award_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A boss without bands gives an empty list.
        RankAwardUITpl.Fill(c_panel_award.Transform, _bounty_rank_award_ui_tpls, BountyBossRewardConfigManager.Instance.GetBossAllReward(param as int? ?? 0) ?? []);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        RankAwardUITplPool.Instance.Despawn(_bounty_rank_award_ui_tpls);
    }
}
