/*
 * Shows the prize table of a weekly ranking under two tabs, each with its own countdown.
 * Subclasses supply the picture, the prize bands and the seconds left. OnShowDialog hands two
 * callbacks to the tab row, which selects the week at once and so leads to ShowTab; that refills
 * the rows and starts a countdown. OnHideDialog stops the countdown and gives the rows back to
 * their pool.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What each place of a weekly ranking wins, at the week's end and at every midnight, and how long it is until then.</summary>
public abstract class WeekRankAwardUIDialog : WeekRankAwardUIDialogGen
{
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
        t_dailyrankbuttonuitpl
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
        // These are parts, not totals: 90000 seconds give 1 day, 1 hour and 0 minutes.
        return Lang.Get("RANK_AWARD_TIME", "{day}", left.Days, "{hour}", left.Hours, "{minute}", left.Minutes);
    }

    static string WordDay(int seconds) => Lang.Get("REWARD_LEFT_TIME", "{time}", TimeUtil.FormatLeftTime(seconds, forceSecond: true));

    void ShowTab(RankListType type)
    {
        var is_week = type == RankListType.WEEK_RANK;
        c_text_week_note.GameObject.SetActiveIfNeeded(is_week);
        c_text_daily_note.GameObject.SetActiveIfNeeded(!is_week);
        RankAwardUITpl.Fill(c_scrollview_award, _award_items, is_week ? Week_Bands : Daily_Bands);
        // The wording is fixed when a countdown is made, so each change of tab makes a new one.
        // Both tabs use the name of the concrete dialog type.
        _countdown = new(GetType().Name, c_text_time, is_week ? WordWeek : WordDay);
        if (is_week) _countdown.Start(TimeUtil.Now + Week_Left_Time);
        else CountDay();
    }

    /// <summary>After each midnight to the next.</summary>
    void CountDay()
    {
        var left = Daily_Left_Time;
        // Start takes a point in time, hence the sum. CountDay passes itself on to begin the next
        // day when this one ends; with 0 or less left it passes null, since it could otherwise
        // call itself again and again with no time in between.
        _countdown!.Start(TimeUtil.Now + left, left > 0 ? CountDay : null);
    }
}
