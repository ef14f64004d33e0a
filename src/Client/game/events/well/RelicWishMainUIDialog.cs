/*
 * Joins the three pages of the relic wish event under one dialog with a tab for each. OnAwake
 * pairs each tab with its page under the same key, and _OnSelectToggle then shows one page and
 * hides the others. The red dots are read from the event's manager when a tab is chosen, on
 * events, on resume and on each tick. The task and pack pages below also draw from that manager
 * and send their claims back to it. The pack page has to hand its pooled cells back when it hides.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Well = CommonSummonActivityRelicWishManager;

/// <summary>The wishing well with its tasks and packs.</summary>
public sealed partial class RelicWishMainUIDialog : RelicWishMainUIDialogGen
{
    /// <summary>
    /// The numbers are handed to the tabs as ids and come back to _OnSelectToggle as int.
    /// </summary>
    public enum RelicWishToggleType { Wish = 1, Task = 2, Gift = 3 }

    readonly Dictionary<RelicWishToggleType, CommonToggleUITpl> _toggle_dic = [];
    readonly Dictionary<RelicWishToggleType, UITemplate> _type_2_page_dic = [];
    RelicWishToggleType _current_page_type;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.NIGHT);
        ListenWhileShown(ClientEventDef.COMMON_SUMMON_ACTIVITYE_GOT_TASK_REAWRD, _UpdateRedDotView);
        ListenWhileShown(ClientEventDef.COMMON_SUMMON_ACTIVITYE_GIFT_UPDATE_DATA, _UpdateRedDotView);
        // Each opening begins at the wish page, whichever tab was chosen last.
        _OnSelectToggle((int)RelicWishToggleType.Wish);
        TickWhileShown(() => _UpdateRedDotView(null)); // midnight takes yesterday's
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        // The pack page stops its clock and returns its cells when hidden, so closing the dialog
        // hides the pages as well.
        foreach (var page in _type_2_page_dic.Values) page.SetVisible(false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Add<RelicWishUITpl>(RelicWishToggleType.Wish, c_toggle_wish, c_relicwishuitpl);
        Add<RelicWishTaskUITpl>(RelicWishToggleType.Task, c_toggle_task, c_relicwishtaskuitpl);
        Add<RelicWishGiftUITpl>(RelicWishToggleType.Gift, c_toggle_gift, c_relicwishgiftuitpl);

        // Fills both dictionaries under one key; choosing a tab relies on each type having both.
        void Add<TPage>(RelicWishToggleType type, Component tab, Component page) where TPage : UITemplate, new()
        {
            (_toggle_dic[type] = tab.GameObject.AddComponentIfNeeded<CommonToggleUITpl>()).UpdateView((int)type, _OnSelectToggle, true);
            _type_2_page_dic[type] = page.GameObject.AddComponentIfNeeded<TPage>();
        }
    }

    protected override void _OnResume()
    {
        // Tasks may have moved on while the dialog was covered, but they are pulled only if their
        // page is the one in view.
        if (_current_page_type == RelicWishToggleType.Task) Well.Instance.PullTaskData(null);
        _UpdateRedDotView(null);
    }

    void _OnSelectToggle(int type)
    {
        // Set first, because the loops and the red dots below all compare with it.
        _current_page_type = (RelicWishToggleType)type;
        foreach (var (own, tab) in _toggle_dic) tab.SetSelected(own == _current_page_type);
        foreach (var (own, page) in _type_2_page_dic) page.SetVisible(own == _current_page_type);
        _UpdateRedDotView(null);
    }

    /// <summary>
    /// The open tab never shows a dot, since the player is already looking at its page.
    /// </summary>
    void _UpdateRedDotView(object? _)
    {
        foreach (var (type, tab) in _toggle_dic)
            tab.SetRedDot(type != _current_page_type && type switch
            {
                RelicWishToggleType.Wish => Well.Instance.Show_Summon_Reddot,
                RelicWishToggleType.Task => Well.Instance.Show_Task_Reddot,
                _ => Well.Instance.Show_Gift_Reddot,
            });
    }
}

/// <summary>
/// The base class does the drawing and listens to the given event; this class supplies the tasks,
/// the refresh time and the pull.
/// </summary>
public sealed class RelicWishTaskUITpl() : ActTaskPageUITpl(Well.ACT, "RELIC_WISH_TASK", ClientEventDef.COMMON_SUMMON_ACTIVITYE_TASK_UPDATE_DATA, nameof(RelicWishTaskListUITpl))
{
    protected override IList Tasks => Well.Instance.GetSortTaskData();
    protected override int Refresh_Time => Well.Instance.Task_Refresh_Time;

    protected override void Pull(Action then) => Well.Instance.PullTaskData(then);
}

public sealed class RelicWishTaskListUITpl() : ActTaskUITpl(nameof(RelicWishTaskListUITpl));

public sealed class RelicWishGiftUITpl : ActGiftPageUITplGen
{
    const string TIMER = "RELIC_WISH_GIFT_UI_UPDATE_TIME";

    readonly List<RelicWishGiftItemUITpl> _all_gift = [];

    protected override void OnShow()
    {
        // The daily change may renew the packs, so they are pulled and then drawn from the
        // callback.
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => Well.Instance.PullGiftData(Draw));
        Draw();
        // Besides the event's remaining time, the clock updates the time left until tomorrow's
        // reset.
        ActClock.Start(TIMER, Well.ACT, c_text_left_time, () => c_text_times.Text = Countdown.UntilReset(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now));
    }

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        RelicWishGiftItemUITplPool.Instance.Despawn(_all_gift);
    }

    void Draw()
    {
        // A pull may answer after the page was hidden. Without this check the answer would take
        // cells from the pool again after OnHide had returned them.
        if (!IsShow()) return;
        // With no packs configured the list is empty and not null.
        var gifts = CommonSummonActivityGiftConfig.Manager.GetCommonSummonActivityGiftConfigs(Well.ACT) ?? [];
        RelicWishGiftItemUITplPool.Instance.Fill(_all_gift, c_gift_content.Transform, gifts, (cell, row) => cell.UpdateView(row));
    }
}

public sealed class RelicWishGiftItemUITpl() : ActGiftUITpl(ClientEventDef.COMMON_SUMMON_ACTIVITYE_GIFT_UPDATE_DATA)
{
    protected override bool CanBuy(int gift_id) => Well.Instance.CanBuyGift(gift_id);

    protected override void TakeFree(int gift_id) => Well.Instance.BuyFreeGift(gift_id);
}

public sealed class RelicWishGiftItemUITplPool : CellPool<RelicWishGiftItemUITpl, RelicWishGiftItemUITplPool>;
