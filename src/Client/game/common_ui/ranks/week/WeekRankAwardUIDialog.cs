using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What each place of a weekly ranking wins, at the week's end and at every midnight, and how long it is until then.</summary>
public abstract class WeekRankAwardUIDialog : WeekRankAwardUIDialogGen
{
    readonly List<RankAwardUITpl> _award_items = [];
    RankListType _rank_list_type = RankListType.WEEK_RANK;

    /// <summary>The picture of its mode, out of the main atlas.</summary>
    protected abstract string Picture { get; }

    protected abstract IReadOnlyList<IRankReward> Week_Bands { get; }
    protected abstract IReadOnlyList<IRankReward> Daily_Bands { get; }
    protected abstract int Week_Left_Time { get; }
    protected abstract int Daily_Left_Time { get; }

    string Timer => GetType().Name;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_image_place.SetImage(IconManager.Instance.GetMainIcon(Picture));
        c_dailyrankbuttonuitpl.GameObject.AddComponentIfNeeded<DailyRankButtonUITpl>()
            .UpdateView(RankListType.WEEK_RANK, () => ShowTab(RankListType.WEEK_RANK), () => ShowTab(RankListType.DAILY_RANK));
        Scheduler.Instance?.RegisterSecond(Timer, UpdateLeftTime);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        Scheduler.Instance?.Remove(Timer);
        RankAwardUITplPool.Instance.Despawn(_award_items);
    }

    protected override void _OnClickButton_close() => CloseDialog();

    void ShowTab(RankListType type)
    {
        _rank_list_type = type;
        c_text_daily_note.GameObject.SetActiveIfNeeded(type == RankListType.DAILY_RANK);
        c_text_week_note.GameObject.SetActiveIfNeeded(type == RankListType.WEEK_RANK);
        RankAwardUITpl.Fill(c_scrollview_award.Content, _award_items, type == RankListType.WEEK_RANK ? Week_Bands : Daily_Bands);
        UpdateLeftTime();
    }

    void UpdateLeftTime()
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, Week_Left_Time));
        c_text_time.Text = _rank_list_type == RankListType.WEEK_RANK
            ? Lang.Get("RANK_AWARD_TIME", "{day}", left.Days, "{hour}", left.Hours, "{minute}", left.Minutes)
            : Lang.Get("REWARD_LEFT_TIME", "{time}", TimeUtil.FormatLeftTime(Daily_Left_Time, forceSecond: true));
    }
}
