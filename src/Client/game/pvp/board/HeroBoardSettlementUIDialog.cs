/*
 * Pays out a finished season step by step. UpdateView picks the mode, which decides the caption,
 * the prizes listed and what the get button claims. Claiming the league prizes runs UpdateView
 * again, which moves the dialog on to the rank prize. Claiming that one makes HeroboardManager
 * remove the dialog.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>A season is over: first the league prizes that the player has left, then the prize of his place.</summary>
public sealed partial class HeroBoardSettlementUIDialog : HeroBoardSettlementUIDialogGen
{
    public enum Mode { None, Section, Rank }

    readonly List<CommonItemUITpl> _common_items = [];
    Mode mode;

    static HeroboardManager Board => HeroboardManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (Board.Heroboard_Reward?.Rank is not { } rank) return;
        t_place_medal.Drop(rank);
        UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_items);
    }

    protected override void _OnClickButton_get()
    {
        PlayClick();
        if (mode == Mode.Rank) Board.GetRankReward();
        else if (mode == Mode.Section) Board.Heroboard_Season?.GetAllSectionReward(UpdateView);
    }

    protected override void _OnClickButton_view_rank()
    {
        PlayClick();
        Board.ShowRank();
    }

    void UpdateView()
    {
        var season = Board.Heroboard_Season;
        // Without a season, null == false is false, so the league step is skipped. With one league
        // prize unclaimed, IsSectionRewarded gives false and the mode is Section.
        mode = season?.IsSectionRewarded(Board.My_Score) == false ? Mode.Section : Board.Heroboard_Reward is null ? Mode.None : Mode.Rank;
        c_text_section_award.GameObject.SetActiveIfNeeded(mode == Mode.Section);
        c_text_rank_award.GameObject.SetActiveIfNeeded(mode == Mode.Rank);
        if (mode == Mode.None) return;
        AwardGrid.Fill(c_panel_reward, _common_items,
            mode == Mode.Section ? season!.GetAllSectionUnRewarded(Board.My_Score) : HeroboardRankRewardConfig.Manager.GetRewardByRank(Board.Shown_Rank));
    }
}
