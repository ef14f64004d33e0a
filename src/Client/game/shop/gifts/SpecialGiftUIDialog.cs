/*
 * Draws one of three lists of packs at a time, with the player's diamonds and the time left until
 * that list is renewed. The data lives in UserSpecialGiftManager, whose update event makes the
 * open dialog draw its current tab again. Toggles, OnShowDialog and that event lead to Select,
 * which marks the tabs and calls Draw; Draw gives the old cells back to the pool and spawns new
 * ones. The cells in use are held in _special_gift_ui_tpls, which the three lists share.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>The packs of the day and of the week, a tab each. Those of the month are reached by links alone.</summary>
public sealed partial class SpecialGiftUIDialog : SpecialGiftUIDialogGen
{
    readonly List<SpecialGiftUITpl> _special_gift_ui_tpls = [];
    /// <summary>
    /// The monthly tab has no entry here, so a lookup must allow for a missing toggle.
    /// </summary>
    readonly Dictionary<SpecialGiftToggleType, CommonToggleUITpl> _toggle_dic = [];

    SpecialGiftToggleType _tab;
    /// <summary>
    /// The seconds last written to the cooldown text, null before the first time. DrawCooldown runs
    /// every frame and compares with this, so that the text is built only when the number changes.
    /// </summary>
    int? _shown_seconds;

    static UserSpecialGiftManager Gifts => UserSpecialGiftManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        ListenWhileAlive(ClientEventDef.UPDATE_USER_MONEY, _ => DrawDiamonds());
        ListenWhileAlive(ClientEventDef.SPECIAL_GIFT_UPDATE_VIEW, _ =>
        {
            if (IsShow()) Select(_tab); // whichever has changed: midnight does not turn the page
        });
        MakeToggle(SpecialGiftToggleType.Daily, c_toggledailyuitpl);
        MakeToggle(SpecialGiftToggleType.Weekly, c_toggleweeklyuitpl);
        // Has to happen before the first drawing: later on it would destroy cells that belong to
        // the pool.
        foreach (var content in new[] { c_content_daily_gift, c_content_weekly_gift, c_content_monthly_gift }) content.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var tab = param as SpecialGiftToggleType? ?? SpecialGiftToggleType.Daily;
        // A tab with a toggle is opened by clicking it, because Select only unmarks the other
        // toggles and never marks the chosen one. The month has no toggle and is selected
        // directly.
        if (_toggle_dic.TryGetValue(tab, out var toggle)) toggle.ClickToggle();
        else Select(tab);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        SpecialGiftUITplPool.Instance.Despawn(_special_gift_ui_tpls);
    }

    protected override void EachFrame()
    {
        if (IsShow()) DrawCooldown();
    }

    protected override void _OnClickButton_BuyAll()
    {
        PlayClick();
        // The bundle is looked up again at the tap, since the packs may have changed after the
        // drawing; if none fits any more, nothing is bought.
        if (Gifts.GetBuyAllConfig() is { } bundle) BuyManager.Instance.buy(bundle.Iap_Id, false, bundle.Id);
    }

    void MakeToggle(SpecialGiftToggleType tab, UIBinder place)
    {
        _toggle_dic[tab] = place.GameObject.AddComponentIfNeeded<CommonToggleUITpl>();
        _toggle_dic[tab].UpdateView((int)tab, x => Select((SpecialGiftToggleType)x), true);
    }

    void Select(SpecialGiftToggleType tab)
    {
        _tab = tab;
        foreach (var (type, toggle) in _toggle_dic)
        {
            if (type != tab) toggle.SetSelected(false);
            // The open tab carries no dot, as its packs are in view already. With the daily tab
            // open and free packs waiting in both, only the weekly toggle is dotted.
            toggle.SetRedDot(type != tab && (type == SpecialGiftToggleType.Daily ? Gifts.Show_Daily_Reddot : Gifts.Show_Weekly_Reddot));
        }
        Draw(tab);
    }

    void Draw(SpecialGiftToggleType tab)
    {
        DrawDiamonds();
        c_panel_daily.GameObject.SetActiveIfNeeded(tab == SpecialGiftToggleType.Daily);
        c_panel_weekly.GameObject.SetActiveIfNeeded(tab == SpecialGiftToggleType.Weekly);
        c_panel_monthly.GameObject.SetActiveIfNeeded(tab == SpecialGiftToggleType.Monthly);
        // The list still holds the cells of the last drawing, perhaps of another tab, so they go
        // back before new ones are added.
        SpecialGiftUITplPool.Instance.Despawn(_special_gift_ui_tpls);
        if (tab == SpecialGiftToggleType.Daily) DrawDaily();
        else if (tab == SpecialGiftToggleType.Weekly) DrawWeekly();
        else DrawMonthly();
        // Comes after the panels are switched, because DrawCooldown reads from them which of the
        // three times to show.
        DrawCooldown();
    }

    void DrawDaily()
    {
        foreach (var pack in Gifts.Daily_Special_Gift_List) AddCell(c_content_daily_gift)?.UpdateView(pack);
        var bundle = Gifts.GetBuyAllConfig();
        var product = bundle is null ? null : IapProductConfig.Get(bundle.Iap_Id);
        // The button needs both a bundle that matches the packs still left and a product to sell
        // it by; if either is missing, it is hidden.
        c_button_buyall.GameObject.SetActiveIfNeeded(product is not null);
        if (bundle is not null && BuyAllDailySpecialGiftConfig.Get(bundle.Id) is { } row) c_text_offvalue.Text = NumberText.Of(row.sale_rate) + "%";
        if (product is not null) c_text_desc.Text = product.GetPriceText() + Lang.Get("Special_Gift_Buy_All");
    }

    void DrawWeekly()
    {
        // This sorts the manager's own list in place. Each reply brings a new list in the server's
        // order, so the sorting is repeated at every drawing.
        Gifts.Weekly_Special_Gift_List.Sort((a, b) => Compare(WeeklySpecialGiftConfig.Get(a.Id)?.sort, WeeklySpecialGiftConfig.Get(b.Id)?.sort));
        foreach (var pack in Gifts.Weekly_Special_Gift_List) AddCell(c_content_weekly_gift)?.UpdateView(pack);
    }

    void DrawMonthly()
    {
        Gifts.Monthly_Special_Gift_List.Sort((a, b) => Compare(MonthlySpecialGiftConfig.Get(a.Id)?.sort, MonthlySpecialGiftConfig.Get(b.Id)?.sort));
        // A pack that the table does not know is dropped before a cell is spawned for it, so it
        // leaves no blank cell in the layout.
        foreach (var pack in Gifts.Monthly_Special_Gift_List.Where(x => MonthlySpecialGiftConfig.Get(x.Id) is not null))
            AddCell(c_content_monthly_gift)?.UpdateView(pack);
    }

    static int Compare(int? sort, int? other) => sort is null || other is null ? 0 : Nullable.Compare(sort, other);

    SpecialGiftUITpl? AddCell(VerticalLayout content)
    {
        if (SpecialGiftUITplPool.Instance.Spawn(content.Transform) is not { } cell) return null;
        // A cell from the pool may still have an earlier place among its siblings; moved to the
        // end, it follows the order of the list.
        cell.Transform.ToLast();
        cell.GameObject.Name = $"Pack{_special_gift_ui_tpls.Count}";
        _special_gift_ui_tpls.Add(cell);
        return cell;
    }

    void DrawDiamonds() => t_diamond_tpl.InitView(MoneyType.Diamond, UserMoneyManager.Instance.GetMoney(MoneyType.Diamond), false, false);

    void DrawCooldown()
    {
        var is_daily = c_panel_daily.GameObject.Active;
        // The refresh times are points in time, so the difference to now is what is left: a time
        // of 5000 at a Now of 4940 gives 60 seconds. The month is what remains when neither of the
        // other panels is active.
        var seconds = (is_daily ? Gifts.Daily_Refresh_Time : c_panel_weekly.GameObject.Active ? Gifts.Weekly_Refresh_Time : Gifts.Monthly_Refresh_Time) - TimeUtil.Now;
        if (seconds == _shown_seconds) return;
        _shown_seconds = seconds;
        c_text_cooldown.Text = Lang.Format("Special_Gift_Cool_Time", is_daily ? TimeUtil.GetTimeStrHHMMSS(seconds) : Countdown.WholeDaysOrClock(seconds));
    }
}
