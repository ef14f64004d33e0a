using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What each place of a weekly ranking wins, at the week's end and at every midnight, and how long it is until then.</summary>
public abstract class WeekRankAwardUIDialog : WeekRankAwardUIDialogGen
{
    const float GAP = 4, WIDEST_GAP = 30;

    readonly List<RankAwardUITpl> _award_items = [];
    Countdown? _countdown;

    /// <summary>The picture of its mode, out of the main atlas.</summary>
    protected abstract string Picture { get; }

    protected virtual string Daily_Note => Lang.Get("UI_DAY_PRIZE_INFO");
    protected abstract IReadOnlyList<IRankReward> Week_Bands { get; }
    protected abstract IReadOnlyList<IRankReward> Daily_Bands { get; }
    protected abstract int Week_Left_Time { get; }
    protected abstract int Daily_Left_Time { get; }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_image_place.SetImage(IconManager.Instance.GetMainIcon(Picture));
        c_text_daily_note.Text = Daily_Note;
        c_dailyrankbuttonuitpl.GameObject.AddComponentIfNeeded<DailyRankButtonUITpl>()
            .UpdateView(RankListType.WEEK_RANK, () => ShowTab(RankListType.WEEK_RANK), () => ShowTab(RankListType.DAILY_RANK));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _countdown?.Stop();
        RankAwardUITplPool.Instance.Despawn(_award_items);
    }

    static string WordWeek(int seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        return Lang.Get("RANK_AWARD_TIME", "{day}", left.Days, "{hour}", left.Hours, "{minute}", left.Minutes);
    }

    static string WordDay(int seconds) => Lang.Get("REWARD_LEFT_TIME", "{time}", TimeUtil.FormatLeftTime(seconds, forceSecond: true));

    void ShowTab(RankListType type)
    {
        var is_week = type == RankListType.WEEK_RANK;
        c_text_week_note.GameObject.SetActiveIfNeeded(is_week);
        c_text_daily_note.GameObject.SetActiveIfNeeded(!is_week);
        RankAwardUITpl.Fill(c_scrollview_award.Content, _award_items, is_week ? Week_Bands : Daily_Bands);
        Spread();
        _countdown = new(GetType().Name, c_text_time, is_week ? WordWeek : WordDay);
        if (is_week) _countdown.Start(TimeUtil.Now + Week_Left_Time);
        else CountDay();
    }

    /// <summary>Few rows stand wider apart, so that the sheet is full.</summary>
    void Spread()
    {
        if (_award_items is not [var row, _, ..]) return;
        var free = c_scrollview_award.RectTransform.Height - _award_items.Count * ((RectTransform)row.Transform).Height;
        c_scrollview_award.Content.Get<VerticalLayout>()!.Spacing = Math.Clamp(free / (_award_items.Count - 1), GAP, WIDEST_GAP);
    }

    /// <summary>After each midnight to the next.</summary>
    void CountDay()
    {
        var left = Daily_Left_Time;
        _countdown!.Start(TimeUtil.Now + left, left > 0 ? CountDay : null);
    }
}
