/*
 * Lists the prizes by band of places, for the day page and the season page alike. The abstract
 * base fills the cells, renews the time text while shown and returns the cells to their pool on
 * hide. Its subclasses supply just the list type and the time text. HeroboardAwardRankInfo makes a
 * config row fit IRankReward, and the list type chooses between the row's two rewards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A band of places with its prize for a day, or for the season.</summary>
public sealed record HeroboardAwardRankInfo(HeroboardRankRewardConfig RewardConfig, RankListType Rank_List_Type) : IRankReward
{
    public int rank => RewardConfig.rank;

    /// <summary>
    /// WEEK_RANK stands for the season's prize here; any other type gets the daily one.
    /// </summary>
    public List<ThingBase> GetThings() => Rank_List_Type == RankListType.WEEK_RANK ? RewardConfig.Reward : RewardConfig.Daily_Reward;
}

/// <summary>What each place wins, and how long it is until then.</summary>
public abstract class HeroBoardPageAwardBandsUITpl : HeroBoardPageAwardBandsUITplGen
{
    readonly List<RankAwardUITpl> _cells = [];

    protected abstract RankListType List_Type { get; }
    /// <summary>
    /// Read again at every tick, so it must work out the remaining time anew and not return a
    /// stored text.
    /// </summary>
    protected abstract string Time_Text { get; }

    protected override void OnShow()
    {
        base.OnShow();
        RankAwardUITpl.Fill(c_scrollview_rank, _cells, [.. HeroboardRankRewardConfig.ConfigMap.Values.Select(x => new HeroboardAwardRankInfo(x, List_Type))]);
        UpdateTime();
        TickWhileShown(UpdateTime);
    }

    protected override void OnHide()
    {
        RankAwardUITplPool.Instance.Despawn(_cells);
        base.OnHide();
    }

    void UpdateTime() => c_text_time.Text = Time_Text;
}

public sealed class HeroBoardPageAwardDayUITpl : HeroBoardPageAwardBandsUITpl
{
    protected override RankListType List_Type => RankListType.DAILY_RANK;

    protected override string Time_Text =>
        Lang.Get("REWARD_LEFT_TIME", "{time}", TimeUtil.FormatLeftTime(HeroboardManager.Instance.GetDailyRankLeftTime(), forceSecond: true));
}

public sealed class HeroBoardPageAwardRankUITpl : HeroBoardPageAwardBandsUITpl
{
    protected override RankListType List_Type => RankListType.WEEK_RANK;

    protected override string Time_Text
    {
        get
        {
            // An end already past counts as 0. Days, Hours and Minutes are parts, not totals:
            // 93780 seconds give 1, 2 and 3.
            var left = TimeSpan.FromSeconds(Math.Max(0, HeroboardManager.Instance.Season_End_Time - TimeUtil.Now));
            return Lang.Get("RANK_AWARD_TIME", "{day}", left.Days, "{hour}", left.Hours, "{minute}", left.Minutes);
        }
    }
}
