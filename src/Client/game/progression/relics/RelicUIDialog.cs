/*
 * Switches between the book page and the summon page by two toggles. Opening the window and
 * tapping a toggle both lead to _UpdateView, which hides both pages, shows and fills the chosen
 * one, and then sets the badges. Closing the window hides both pages as well.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>The relics' window: the ring with the shelf, and the spring. <see cref="RelicManager.PopUpUI"/> opens it.</summary>
public sealed partial class RelicUIDialog : RelicUIDialogGen
{
    /// <summary>
    /// The toggles carry these values as plain ints, and _OnSelectToggle casts them back.
    /// </summary>
    public enum RelicToggleType { Book = 1, Summon = 2 }

    readonly Dictionary<RelicToggleType, CommonToggleUITpl> _toggle_dic = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        _toggle_dic[RelicToggleType.Book] = t_toggle_book;
        _toggle_dic[RelicToggleType.Summon] = t_toggle_summon;
        foreach (var (type, toggle) in _toggle_dic) toggle.UpdateView((int)type, _OnSelectToggle, true);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // New shards may let a relic be raised, so the book's badge is checked again while the
        // summon page is open.
        ListenWhileShown(ClientEventDef.RELIC_SUMMON_SUCCESS, _ => UpdateRedDots());
        // Only Nav_Relic_Bless leads to the summon page; any other value opens the book.
        _UpdateView(Utils.GetObjectValue(param, "NavigationType") is UINavigationType.Nav_Relic_Bless ? RelicToggleType.Summon : RelicToggleType.Book);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        HidePages();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicHelpInfoUIDialog.Instance);
    }

    void _OnSelectToggle(int type) => _UpdateView((RelicToggleType)type);

    void _UpdateView(RelicToggleType toggle_type)
    {
        // Runs even when the shown tab is chosen again, so the page is shown and filled anew.
        HidePages();
        foreach (var (type, toggle) in _toggle_dic) toggle.SetSelected(type == toggle_type);
        if (toggle_type == RelicToggleType.Summon)
        {
            t_page_summon.SetVisible(true);
            t_page_summon.InitView();
        }
        else
        {
            t_page_book.SetVisible(true);
            t_page_book.InitView(null);
        }
        // Must come after the switch, because UpdateRedDots asks which page is shown.
        UpdateRedDots();
    }

    void HidePages()
    {
        t_page_book.SetVisible(false);
        t_page_summon.SetVisible(false);
    }

    /// <summary>Only the tab that is not shown has one.</summary>
    void UpdateRedDots()
    {
        _toggle_dic[RelicToggleType.Book].SetRedDot(t_page_summon.IsShow() && RelicManager.Instance.BookToggleRedDot());
        _toggle_dic[RelicToggleType.Summon].SetRedDot(t_page_book.IsShow() && RelicManager.Instance.SummonRedDot());
    }
}
