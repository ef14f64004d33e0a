/*
 * Runs the award dialog, in which each page type has a tab and a page. OnAwake fills _pages, which
 * the other methods depend on. Showing the dialog clicks the requested tab, whose callback leads
 * to SwitchPage. Only the section tab's red dot is updated, on opening and after reward or fight
 * events.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

public enum HeroboardPageType { Section, Day, Rank }

/// <summary>What leagues, days and the season pay, on three pages. Takes the page to open on.</summary>
public sealed partial class HeroBoardAwardUIDialog : HeroBoardAwardUIDialogGen
{
    readonly Dictionary<HeroboardPageType, (CommonToggleUITpl Tab, UITemplate Page)> _pages = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.HEROBOARD_UPDATE_REWARD, _ => UpdateRedDot());
        ListenWhileShown(ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO, _ => UpdateRedDot());
        // A param that is null or of another type falls back to Section. Clicking the tab, rather
        // than calling SwitchPage, lets the tab's own selection change as well.
        _pages[param as HeroboardPageType? ?? HeroboardPageType.Section].Tab.ClickToggle();
        UpdateRedDot();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        foreach (var (_, page) in _pages.Values) page.SetVisible(false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        AddPage<HeroBoardPageAwardSectionUITpl>(HeroboardPageType.Section, c_toggle_section, c_award_section);
        AddPage<HeroBoardPageAwardDayUITpl>(HeroboardPageType.Day, c_toggle_day, c_award_day);
        AddPage<HeroBoardPageAwardRankUITpl>(HeroboardPageType.Rank, c_toggle_rank, c_award_rank);
    }

    void AddPage<T>(HeroboardPageType type, UIBinder tab, UIBinder page) where T : UITemplate, new()
    {
        _pages[type] = (tab.GameObject.AddComponentIfNeeded<CommonToggleUITpl>(), page.GameObject.AddComponentIfNeeded<T>());
        // The page type travels through the toggle as an int and is cast back in the callback, so
        // the two casts must stay a pair.
        _pages[type].Tab.UpdateView((int)type, x => SwitchPage((HeroboardPageType)x), show_reddot: false);
    }

    void SwitchPage(HeroboardPageType chosen)
    {
        foreach (var (type, (tab, page)) in _pages)
        {
            if (type != chosen) tab.SetSelected(false);
            // The chosen page is hidden too and shown only after the loop, when no other page is
            // visible.
            page.SetVisible(false);
        }
        _pages[chosen].Page.SetVisible(true);
    }

    void UpdateRedDot() => _pages[HeroboardPageType.Section].Tab.SetRedDot(HeroboardManager.Instance.HasSectionRewardRedDot());
}
