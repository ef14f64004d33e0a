/*
 * Shows one leaderboard page at a time, picked by tab. Opening the dialog clicks a tab in code, so
 * the first page takes the same path as a press by the player. OnTab asks RankManager for the
 * board and swaps pages only in the callback. _current_rank_type is the board on show, and the lit
 * tab follows it.
 */
using System.Collections.Generic;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The leaderboards, one at a time behind four tabs.</summary>
public sealed partial class RankMainUIDialog : RankMainUIDialogGen
{
    readonly Dictionary<RankEntryType, RankUITpl> _rank_ui_tpls = [];
    readonly Dictionary<RankEntryType, CommonToggleUITpl> _toggle_dic = [];
    RankEntryType _current_rank_type;

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var (type, tab, page) in new[]
        {
            (RankEntryType.ADVENTURE, t_toggle_adventure, t_adventure_tpl), (RankEntryType.CHEST_LEVEL, t_toggle_chestlevel, t_chest_level_tpl),
            (RankEntryType.ROLE_LEVEL, t_toggle_rolelevel, t_role_level_tpl), (RankEntryType.FIGHT_POWER, t_toggle_fightpower, t_fight_power_tpl),
        })
        {
            (_toggle_dic[type] = tab).UpdateView((int)type, OnTab, false);
            _rank_ui_tpls[type] = page;
        }
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Anything but a RankEntryType, null included, opens the fight power board.
        _current_rank_type = param as RankEntryType? ?? RankEntryType.FIGHT_POWER;
        _toggle_dic[_current_rank_type].ClickToggle();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        foreach (var page in _rank_ui_tpls.Values) page.UpdateView(null);
    }

    /// <summary>The tab of the page that shows stays lit until the other board is there.</summary>
    void OnTab(int type)
    {
        // Puts the light back on the current tab, as the pressed one has not loaded yet.
        LightTab();
        RankManager.Instance.PullRank((RankEntryType)type, () =>
        {
            // The reply may come after the dialog was closed, and must not fill a hidden page.
            if (!IsShow()) return;
            _current_rank_type = (RankEntryType)type;
            LightTab();
            // Null hides a page, so clearing all of them first leaves just the chosen one.
            foreach (var page in _rank_ui_tpls.Values) page.UpdateView(null);
            _rank_ui_tpls[_current_rank_type].UpdateView(RankManager.Instance.GetRank(_current_rank_type));
        });
    }

    void LightTab()
    {
        foreach (var (type, tab) in _toggle_dic) tab.SetSelected(type == _current_rank_type);
    }
}
