/*
 * Shows one of three pages at a time and redraws it when the partners change. OnAwake ties the
 * tabs to OnSelectToggle, and OnShowDialog clicks one of them, which leads through UpdateView to
 * the page. Pages are made when their tab is first shown and kept in fields from then on.
 * _current_toggle_type remembers the open tab, so that an event can redraw it without knowing
 * which it is.
 */
using System;
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>
/// The numbers travel through the toggles as int and are cast back in OnSelectToggle.
/// </summary>
public enum PartnerToggleType { Fight = 1, Book = 2, Summon = 3 }

/// <summary>Team, book and letterboxes, each behind its tab. Opens with a <see cref="PartnerToggleType"/>.</summary>
public sealed partial class PartnerUIDialog : PartnerUIDialogGen
{
    readonly Dictionary<PartnerToggleType, CommonToggleUITpl> _toggle_dic = [];
    /// <summary>
    /// Each page is null until its tab is first shown, hence the null checks when hiding.
    /// </summary>
    PartnerFightUITpl? _fight_ui_tpl;
    PartnerBookUITpl? _book_ui_tpl;
    PartnerSummonUITpl? _summon_ui_tpl;
    PartnerToggleType _current_toggle_type = PartnerToggleType.Fight;

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var (tab, place) in new[]
        {
            (PartnerToggleType.Fight, t_partnertoggle_fight), (PartnerToggleType.Book, t_partnertoggle_book), (PartnerToggleType.Summon, t_partnertoggle_summon),
        }) (_toggle_dic[tab] = place).UpdateView((int)tab, OnSelectToggle, true);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.PARTNER_COMBINE, Redraw);
        ListenWhileShown(ClientEventDef.PARTNER_UP_STAR, Redraw);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, ShowLetters);
        // A parameter of another type, or none, opens the team page.
        _toggle_dic[param as PartnerToggleType? ?? PartnerToggleType.Fight].ClickToggle();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _fight_ui_tpl?.SetVisible(false);
        _book_ui_tpl?.SetVisible(false);
        _summon_ui_tpl?.UnRegisterEvent();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerHelpInfoUIDialog.Instance);
    }

    void OnSelectToggle(int tab)
    {
        foreach (var toggle in _toggle_dic.Values) toggle.SetSelected(toggle.Toggle_Type == tab);
        UpdateView((PartnerToggleType)tab);
    }

    void Redraw(object? _) => UpdateView(_current_toggle_type);

    /// <summary>
    /// Sets the dot on the summon tab whichever page is open, so it has its own listener for money
    /// and needs no full redraw.
    /// </summary>
    void ShowLetters(object? _) => _toggle_dic[PartnerToggleType.Summon].SetRedDot(PartnerManager.HasLetters);

    /// <summary>The page that stays is not switched off in between: its effects would end.</summary>
    void UpdateView(PartnerToggleType tab)
    {
        c_root_fight.GameObject.SetActiveIfNeeded(tab == PartnerToggleType.Fight);
        c_root_book.GameObject.SetActiveIfNeeded(tab == PartnerToggleType.Book);
        c_root_summon.GameObject.SetActiveIfNeeded(tab == PartnerToggleType.Summon);
        // Runs for each tab, the summon tab included: a redraw of that page passes UnRegisterEvent
        // before it comes to OnShowToggle again.
        _summon_ui_tpl?.UnRegisterEvent();
        ShowLetters(null);
        // The tab is stored before its page is drawn, and Redraw relies on it from here on.
        switch (_current_toggle_type = tab)
        {
            case PartnerToggleType.Fight:
                Show(ref _fight_ui_tpl, c_root_fight).UpdateView();
                break;
            case PartnerToggleType.Book:
                Show(ref _book_ui_tpl, c_root_book).UpdateView();
                break;
            case PartnerToggleType.Summon:
                Show(ref _summon_ui_tpl, c_root_summon).OnShowToggle();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(tab));
        }
    }

    static T Show<T>(ref T? page, UIBinder root) where T : UITemplate, new()
    {
        (page ??= root.GameObject.AddComponentIfNeeded<T>()).SetVisible(true);
        // The ref has put the new page into the caller's field, so the next call reuses it and
        // adds no component.
        return page;
    }
}
