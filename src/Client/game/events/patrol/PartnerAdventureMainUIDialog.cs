/*
 * Runs the patrol's main dialog with its five tabs. Choosing a tab asks the race or
 * PartnerAdventureManager for data, and the success callback calls _ShowPage, which marks the tab,
 * shows the page and redraws the red dots. Opening is the exception: it goes straight to the award
 * page. Tabs and pages are registered by type in OnAwake, and the tabs read their dots from flags
 * that the manager keeps.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

public enum PartnerAdventurePageType { Rank = 0, Award = 1, Gift = 2, Task = 3, Event = 4 }

/// <summary>The partner patrol. Each tab fetches what its page shows, and only then turns to it.</summary>
public sealed partial class PartnerAdventureMainUIDialog : PartnerAdventureMainUIDialogGen
{
    readonly Dictionary<PartnerAdventurePageType, PartnerAdventureActivityToggleUITpl> _type_2_toggle_dic = [];
    readonly Dictionary<PartnerAdventurePageType, UITemplate> _type_2_page_dic = [];
    /// <summary>
    /// Changes only in _ShowPage, so during a fetch it still names the page on view, not the tab
    /// just clicked.
    /// </summary>
    PartnerAdventurePageType _current_page;

    static PartnerAdventureManager Manager => PartnerAdventureManager.Instance;

    static NewServerActRank? Race => NewServerActManager.Instance.GetRace(PartnerAdventureManager.ACT);

    /// <summary>The list has been fetched for the opening, so the prizes show at once.</summary>
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.TRAIL);
        c_toggle_group.Choose(c_toggle_award);
        _ShowPage(PartnerAdventurePageType.Award);
        TickWhileShown(DrawBadges); // midnight takes yesterday's
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        foreach (var page in _type_2_page_dic.Values) page.SetVisible(false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Add<PartnerAdventureRankUITpl>(PartnerAdventurePageType.Rank, c_toggle_rank, c_partneradventurerankuitpl);
        Add<PartnerAdventureAwardUITpl>(PartnerAdventurePageType.Award, c_toggle_award, c_partneradventureawarduitpl);
        Add<PartnerAdventureGiftUITpl>(PartnerAdventurePageType.Gift, c_toggle_gift, c_partneradventuregiftuitpl);
        Add<PartnerAdventureTaskUITpl>(PartnerAdventurePageType.Task, c_toggle_task, c_partneradventuretaskuitpl);
        Add<PartnerAdventureEventUITpl>(PartnerAdventurePageType.Event, c_toggle_event, c_partneradventureeventuitpl);

        void Add<TPage>(PartnerAdventurePageType type, Toggle tab, Component page) where TPage : UITemplate, new()
        {
            // Init gives the tab its type before a badge is drawn. Without it the type would stay
            // 0, which is Rank, and the dot would never light.
            _type_2_toggle_dic[type] = tab.GameObject.GetBelow<UIBinder>()!.GameObject.AddComponentIfNeeded<PartnerAdventureActivityToggleUITpl>().Init(type);
            _type_2_page_dic[type] = page.GameObject.AddComponentIfNeeded<TPage>();
        }
    }

    protected override void _OnResume()
    {
        // The pull needs no DrawBadges of its own: unpacking the tasks raises the task update
        // event, to which the tabs listen.
        if (_current_page == PartnerAdventurePageType.Task) Manager.PullTaskData(null);
        else DrawBadges();
    }

    protected override void _OnClickToggle_Rank(bool state)
    {
        // Without a race no request is sent and the current page stays.
        if (Turns(state)) Race?.GetRankList(GameConst.NEW_SERVER_ACT_RANK_SHOW_LIMIT, () =>
        {
            // The page must be visible first, because the rank page's UpdateView returns at once
            // when it is not shown.
            _ShowPage(PartnerAdventurePageType.Rank);
            ((PartnerAdventureRankUITpl)_type_2_page_dic[PartnerAdventurePageType.Rank]).UpdateView(Race);
        });
    }

    protected override void _OnClickToggle_Award(bool state)
    {
        // Asks for no more than the medal places, as the award page takes only the top three from
        // the race; the prizes come from the config.
        if (Turns(state)) Race?.GetRankList(RankAwardUITpl.MEDALS, () => _ShowPage(PartnerAdventurePageType.Award));
    }

    protected override void _OnClickToggle_Gift(bool state)
    {
        if (Turns(state)) Manager.PullGiftData(() => _ShowPage(PartnerAdventurePageType.Gift));
    }

    protected override void _OnClickToggle_Task(bool state)
    {
        if (Turns(state)) Manager.PullTaskData(() => _ShowPage(PartnerAdventurePageType.Task));
    }

    protected override void _OnClickToggle_Event(bool state)
    {
        if (Turns(state)) Manager.PullAdventureData(() => _ShowPage(PartnerAdventurePageType.Event));
    }

    /// <summary>
    /// Lets only the tab being switched on go further; the one being switched off neither clicks
    /// nor fetches.
    /// </summary>
    static bool Turns(bool state)
    {
        if (state) PlayClick();
        return state;
    }

    void _ShowPage(PartnerAdventurePageType type)
    {
        // The reply may arrive after the dialog was closed, and must not bring a page back then.
        if (!IsShow()) return;
        // Tab and page are set from the same type in one go, so they agree whichever reply comes
        // last.
        foreach (var (own, tab) in _type_2_toggle_dic) tab.SetSelectState(own == type);
        foreach (var (own, page) in _type_2_page_dic) page.SetVisible(own == type);
        _current_page = type;
        DrawBadges();
    }

    void DrawBadges()
    {
        foreach (var tab in _type_2_toggle_dic.Values) tab.SetRedDotState(null);
    }
}

public sealed class PartnerAdventureActivityToggleUITpl : PartnerAdventureActivityToggleUITplGen
{
    PartnerAdventurePageType _page_type;

    public PartnerAdventureActivityToggleUITpl Init(PartnerAdventurePageType page_type)
    {
        _page_type = page_type;
        return this;
    }

    public void SetSelectState(bool is_select)
    {
        c_pane_lselected.GameObject.SetActiveIfNeeded(is_select);
        c_panel_unselected.GameObject.SetActiveIfNeeded(!is_select);
    }

    /// <summary>
    /// The argument is ignored; it is there so that the method can serve as an event listener as
    /// well as a direct call. Rank and Award have no flag and stay dark.
    /// </summary>
    public void SetRedDotState(object? data) => c_ui_reddot.GameObject.SetActiveIfNeeded(_page_type switch
    {
        PartnerAdventurePageType.Gift => PartnerAdventureManager.Instance.Show_Gift_Red_Dot,
        PartnerAdventurePageType.Task => PartnerAdventureManager.Instance.Show_Task_Red_Dot,
        PartnerAdventurePageType.Event => PartnerAdventureManager.Instance.Show_Adventure_Red_Dot,
        _ => false,
    });

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Money matters here because the event tab's flag depends on holding at least one patrol
        // token.
        ListenWhileEnabled(ClientEventDef.UPDATE_USER_MONEY, SetRedDotState);
        ListenWhileEnabled(ClientEventDef.PARTNER_ADVENTURE_TASK_UPDATE_DATA, SetRedDotState);
        ListenWhileEnabled(ClientEventDef.PARTNER_ADVENTURE_GIFT_UPDATE_DATA, SetRedDotState);
        ListenWhileEnabled(ClientEventDef.PARTNER_ADVENTURE_DISPEL_MONSTER, SetRedDotState);
    }
}
