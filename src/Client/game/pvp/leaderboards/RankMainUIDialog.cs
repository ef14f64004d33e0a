using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The leaderboards, one at a time behind four tabs.</summary>
public sealed class RankMainUIDialog : RankMainUIDialogGen
{
    readonly Dictionary<RankEntryType, RankUITpl> _rank_ui_tpls = [];
    readonly Dictionary<RankEntryType, CommonToggleUITpl> _toggle_dic = [];
    RankEntryType _current_rank_type;

    public static RankMainUIDialog? Instance => Single<RankMainUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var (type, tab, page) in new[]
        {
            (RankEntryType.ADVENTURE, c_toggle_adventure, c_adventure_tpl), (RankEntryType.CHEST_LEVEL, c_toggle_chestlevel, c_chest_level_tpl),
            (RankEntryType.ROLE_LEVEL, c_toggle_rolelevel, c_role_level_tpl), (RankEntryType.FIGHT_POWER, c_toggle_fightpower, c_fight_power_tpl),
        })
        {
            (_toggle_dic[type] = tab.GameObject.AddComponentIfNeeded<CommonToggleUITpl>()).UpdateView((int)type, OnTab, false);
            _rank_ui_tpls[type] = page.GameObject.AddComponentIfNeeded<RankUITpl>();
        }
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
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
        LightTab();
        RankManager.Instance.PullRank((RankEntryType)type, () =>
        {
            if (!IsShow()) return;
            _current_rank_type = (RankEntryType)type;
            LightTab();
            foreach (var page in _rank_ui_tpls.Values) page.UpdateView(null);
            _rank_ui_tpls[_current_rank_type].UpdateView(RankManager.Instance.GetRank(_current_rank_type));
        });
    }

    void LightTab()
    {
        foreach (var (type, tab) in _toggle_dic) tab.SetSelected(type == _current_rank_type);
    }
}
