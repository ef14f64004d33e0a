/*
 * Holds the patrol's rank, award, task and gift pages with their cells. The main dialog fetches
 * the data before it shows a page, so the pages mostly draw from the manager, the race and the
 * configs when shown. The rank page is the exception: its list waits for a call to UpdateView
 * after it is visible. The rank, award and gift pages start a clock when shown, and stop it and
 * release their list when hidden.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;
using static PartnerAdventureManager;

public sealed class PartnerAdventureRankUITpl : PartnerAdventureRankUITplGen
{
    const string TIMER = "PARTNER_ADVENTURE_RANK_UI_UPDATE_TIME";

    public void UpdateView(NewServerActRank? act)
    {
        // Without a race, or on a hidden page, nothing is drawn, so a late call cannot refill the
        // list that OnHide has cleared.
        if (act is null || !IsShow()) return;
        c_scroll_rank.Show(act.Rank_List, ScrollCellSourcePool.Get(nameof(PartnerAdventureRankPlayerListUITpl), c_scroll_rank.PoolSize));
        // The player's own row uses the same cell type as the list; the component is added on the
        // first call and found again later.
        c_my_rank_tpl.GameObject.AddComponentIfNeeded<PartnerAdventureRankPlayerListUITpl>().UpdateView(act.My_Rank_User);
        t_commontopthreeuitpl.UpdateView(act.Top_Third_User);
    }

    protected override void OnShow() => ActClock.Start(TIMER, ACT, c_text_left_time);

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        c_scroll_rank.Clear();
    }
}

public sealed class PartnerAdventureRankPlayerListUITpl : ActRankUITpl
{
    protected override bool Marks_Self => false;
}

public sealed class PartnerAdventureAwardUITpl : PartnerAdventureAwardUITplGen
{
    const string TIMER = "PARTNER_ADVENTURE_AWARD_UI_UPDATE_TIME";

    /// <summary>
    /// The cells now on the page, remembered so that OnHide can give them back to the pool.
    /// </summary>
    readonly List<RankAwardUITpl> _rank_awards = [];

    protected override void OnShow()
    {
        ActClock.Start(TIMER, ACT, c_text_left_time);
        RankAwardUITpl.Fill(c_scroll_award, _rank_awards, NewServerActRankConfig.Manager.GetRewardList((int)ACT) ?? []);
        c_scroll_award.Position = new(0, 1);
        // Without a race the podium is drawn from an empty list, while the prizes above still come
        // from the config.
        t_commontopthreeuitpl.UpdateView(NewServerActManager.Instance.GetRace(ACT)?.Top_Third_User ?? []);
    }

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        RankAwardUITplPool.Instance.Despawn(_rank_awards);
    }
}

/// <summary>
/// Supplies only what differs for the patrol: act, names, event, tasks and the pull. The rest is
/// left to the shared task page.
/// </summary>
public sealed class PartnerAdventureTaskUITpl()
    : ActTaskPageUITpl(ACT, "PARTNER_ADVENTURE_TASK", ClientEventDef.PARTNER_ADVENTURE_TASK_UPDATE_DATA, nameof(PartnerAdventureTaskListUITpl))
{
    protected override IList Tasks => Instance.GetSortTaskData();
    protected override int Refresh_Time => Instance.Task_Refresh_Time;

    /// <summary>
    /// The static import brings in ACT, which the manager declares itself, but not Instance, which
    /// it inherits; hence this shortcut.
    /// </summary>
    static PartnerAdventureManager Instance => PartnerAdventureManager.Instance;

    protected override void Pull(Action then) => Instance.PullTaskData(then);
}

public sealed class PartnerAdventureTaskListUITpl() : ActTaskUITpl(nameof(PartnerAdventureTaskListUITpl));

public sealed class PartnerAdventureGiftUITpl : ActGiftPageUITplGen
{
    const string TIMER = "PARTNER_ADVENTURE_GIFT_UI_UPDATE_TIME";

    readonly List<PartnerAdventureGiftItemUITpl> _all_gift = [];

    protected override void OnShow()
    {
        // One cell for each configured pack, bought or not; the cells go into _all_gift so that
        // OnHide can return them.
        PartnerAdventureGiftItemUITplPool.Instance.Fill(_all_gift, c_gift_content.Transform, PartnerAdventureGiftConfig.ConfigMap.Values, (cell, row) => cell.UpdateView(row));
        c_text_times.Text = Lang.Get("UI_PATROL_PACKS_NOTE");
        ActClock.Start(TIMER, ACT, c_text_left_time);
    }

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        PartnerAdventureGiftItemUITplPool.Instance.Despawn(_all_gift);
    }
}

public sealed class PartnerAdventureGiftItemUITpl() : ActGiftUITpl(ClientEventDef.PARTNER_ADVENTURE_GIFT_UPDATE_DATA)
{
    protected override bool CanBuy(int gift_id) => PartnerAdventureManager.Instance.CanBuyGift(gift_id);

    /// <summary>
    /// The reply updates the records and then tells of this gift, so the cell does not change the
    /// state itself.
    /// </summary>
    protected override void TakeFree(int gift_id) => PartnerAdventureManager.Instance.BufFreeGift(gift_id);
}

public sealed class PartnerAdventureGiftItemUITplPool : CellPool<PartnerAdventureGiftItemUITpl, PartnerAdventureGiftItemUITplPool>;
