/*
 * Draws one cell for a pack and lets the player claim or buy it. The three UpdateView overloads
 * turn their messages into one Pack that carries the claim call of its kind, so that Draw and the
 * button need not tell the kinds apart. An Iap_Id of 0 means that the pack is free and is claimed
 * from the server; any other goes to BuyManager. Cells are pooled, so Draw has to overwrite what
 * the last pack left behind.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>One pack of the day, the week or the month.</summary>
public sealed class SpecialGiftUITpl : SpecialGiftUITplGen
{
    /// <summary>What the three kinds of packs have in common.</summary>
    sealed record Pack(SpecialGiftToggleType Tab, int Id, bool Is_Buy, string Award_Thing, int Iap_Id, int Limit, Action<int, Action?> Claim);

    readonly List<CommonItemUITpl> _reward_cells = [];

    Pack? _pack;
    QuickSymbol? _paid_mark;

    static UserSpecialGiftManager Gifts => UserSpecialGiftManager.Instance;

    /// <summary>
    /// The limit of a daily pack is fixed at 1. A missing table row gives an empty name and not
    /// null, so the pack is still drawn, unlike those of the week and the month.
    /// </summary>
    public void UpdateView(MsgUserSpecialDailyGift x) => Draw(
        new(SpecialGiftToggleType.Daily, x.Id, x.Is_Buy, x.Award_Thing, x.Iap_Id, 1, Gifts.BuyFreeDailySpecialGift), DailySpecialGiftConfig.Get(x.Id)?.name ?? "");

    public void UpdateView(MsgUserSpecialWeeklyGift x) => Draw(
        new(SpecialGiftToggleType.Weekly, x.Id, x.Is_Buy, x.Award_Thing, x.Iap_Id, x.Limit_Buy_Num, Gifts.BuyFreeWeeklySpecialGift), WeeklySpecialGiftConfig.Get(x.Id)?.name);

    public void UpdateView(MsgUserSpecialMonthlyGift x) => Draw(
        new(SpecialGiftToggleType.Monthly, x.Id, x.Is_Buy, x.Award_Thing, x.Iap_Id, x.Limit_Buy_Num, Gifts.BuyFreeMonthlySpecialGift), MonthlySpecialGiftConfig.Get(x.Id)?.name);

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_gift.Transform.DestroyChildren();
        // The search includes inactive objects, since the mark may be switched off when the cell
        // awakes.
        _paid_mark = c_button_special.GameObject.GetBelow<QuickSymbol>(inactive: true);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // The reward cells come from a pool of their own and go back as soon as this cell is
        // switched off, so that others can use them.
        CommonItemUITplPool.Instance.Despawn(_reward_cells);
    }

    protected override void _OnClickButton_Special()
    {
        PlayClick();
        if (_pack is not { Is_Buy: false } pack) return;
        // The redraw is handed over as a callback and runs once the manager has taken in the
        // server's data; called right here, it would draw the pack as still unclaimed.
        if (pack.Iap_Id == 0) pack.Claim(pack.Id, () => UserSpecialGiftManager.Redraw(pack.Tab));
        else BuyManager.Instance.buy(pack.Iap_Id, false, pack.Id);
    }

    /// <param name="name">Null: the tables do not know the pack, and nothing is drawn.</param>
    void Draw(Pack pack, string? name)
    {
        _pack = pack;
        var is_free = pack.Iap_Id == 0;
        // Set before the early return, so that a reused cell whose pack has no name does not keep
        // the dot of the pack before.
        c_ui_reddot.GameObject.SetActiveIfNeeded(name is not null && is_free && !pack.Is_Buy);
        if (name is null) return;
        GiftView.ShowItems(c_content_gift.Transform, _reward_cells, ThingFactory.ParseList(pack.Award_Thing));
        _paid_mark?.SetActiveState(!is_free);
        c_button_special.Get<ButtonWeight>()?.Show(is_free ? ButtonWeight.Kind.Primary : ButtonWeight.Kind.Secondary);
        c_text_desc.Text = is_free ? Lang.Get("FREE") : GiftView.Price(pack.Iap_Id);
        c_gift_name.Text = name;
        c_buy_times.Text = Lang.Format("SPECIAL_BUY_LIMIT_NUM", pack.Limit);
        c_button_special.GameObject.SetActiveIfNeeded(!pack.Is_Buy);
        c_buy_times.GameObject.SetActiveIfNeeded(!pack.Is_Buy);
        c_text_sellout.GameObject.SetActiveIfNeeded(pack.Is_Buy);
    }
}

public sealed class SpecialGiftUITplPool : CellPool<SpecialGiftUITpl, SpecialGiftUITplPool>;
