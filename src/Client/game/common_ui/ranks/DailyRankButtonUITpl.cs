/*
 * Keeps one of two tabs selected and runs the callback that belongs to it. UpdateView stores both
 * callbacks and clicks the wanted toggle; the click leads to OnSelect, which unselects the other
 * tab and calls back. OnAwake enters the toggles in the dictionary, so it must have run before
 * UpdateView.
 */
using System;
using System.Collections.Generic;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Two tabs over the prizes of a ranking: the week's and the day's.</summary>
public sealed class DailyRankButtonUITpl : DailyRankButtonUITplGen
{
    readonly Dictionary<RankListType, CommonToggleUITpl> _toggle_dic = [];
    readonly Dictionary<RankListType, Action?> _call_back_dic = [];

    /// <summary>The chosen tab calls back at once.</summary>
    public void UpdateView(RankListType rank_list_type, Action? click_week_callback, Action? click_daily_callback)
    {
        (_call_back_dic[RankListType.WEEK_RANK], _call_back_dic[RankListType.DAILY_RANK]) = (click_week_callback, click_daily_callback);
        // Has to follow the storing of the callbacks, because the click already uses them.
        _toggle_dic[rank_list_type].ClickToggle();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _toggle_dic[RankListType.WEEK_RANK] = t_weekly_tpl;
        _toggle_dic[RankListType.DAILY_RANK] = t_daily_tpl;
        foreach (var (type, toggle) in _toggle_dic) toggle.UpdateView((int)type, x => OnSelect((RankListType)x), show_reddot: false);
    }

    void OnSelect(RankListType chosen)
    {
        foreach (var (type, toggle) in _toggle_dic)
            if (type != chosen) toggle.SetSelected(false);
        // A tab whose callback is null can still be selected; nothing more happens then.
        _call_back_dic.GetValueOrDefault(chosen)?.Invoke();
    }
}
