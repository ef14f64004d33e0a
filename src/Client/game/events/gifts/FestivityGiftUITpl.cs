/*
 * Draws one pack and acts on its button. UpdateView keeps the record it drew, and the click reads
 * that same record to choose between a free claim and a purchase. Cells are pooled, so each draw
 * must undo what an earlier pack left behind, and the reward icons go back to their own pool when
 * the cell is disabled.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>A pack of a festival.</summary>
public sealed class FestivityGiftUITpl : FestivityGiftUITplGen
{
    readonly List<CommonItemUITpl> _common_item_ui_tpls = [];
    MsgFestivityGift? _festivity_gift_info;
    int _sub_festivity_id;
    QuickSymbol? _discount_sym;

    public void UpdateView(int sub_festivity_id, MsgFestivityGift? festivity_gift)
    {
        if (festivity_gift is not { } gift) return;
        (_festivity_gift_info, _sub_festivity_id, GameObject.Name) = (gift, sub_festivity_id, $"Gift_{gift.Id}");
        var (row, in_stock) = (FestivityGiftConfig.Get(gift.Id), FestivityGiftManager.IsInStock(gift));
        c_ui_reddot.GameObject.SetActiveIfNeeded(row is not null && gift.Iap_Id == 0 && in_stock);
        // Runs before the check for a missing row, so that a reused cell does not keep another
        // pack's discount.
        ShowDiscount(row, gift);
        if (row is null) return;
        CommonItemUITplPool.Instance.Fill(_common_item_ui_tpls, c_content_gift.Transform, ThingFactory.ParseList(gift.Award_Thing) ?? [], (cell, thing) => cell.UpdateView(thing));
        _discount_sym?.SetActiveState(gift.Iap_Id != 0);
        c_gift_name.Text = row.name;
        // When a priced pack has no product row, the label keeps its present text.
        c_text_desc.Text = gift.Iap_Id == 0 ? Lang.Get("FREE") : IapProductConfig.Get(gift.Iap_Id)?.GetPriceText() ?? c_text_desc.Text;
        // Shows what is left: a limit of 5 with 2 bought gives 3.
        c_buy_times.Text = Lang.Format("SPECIAL_BUY_LIMIT_NUM", gift.Buy_Limit_Num - gift.Buy_Num);
        c_button_special.GameObject.SetActiveIfNeeded(in_stock);
        c_buy_times.GameObject.SetActiveIfNeeded(in_stock);
        c_text_sellout.GameObject.SetActiveIfNeeded(!in_stock);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // The search takes in inactive objects, as the symbol may be switched off when the cell
        // awakes.
        _discount_sym = c_button_special.GameObject.GetBelow<QuickSymbol>(inactive: true);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_common_item_ui_tpls);
    }

    protected override void _OnClickButton_Special()
    {
        PlayClick();
        // Stock is checked again here, against the record last drawn.
        if (_festivity_gift_info is not { } gift || !FestivityGiftManager.IsInStock(gift)) return;
        if (gift.Iap_Id == 0) FestivityGiftManager.Instance.BuyFreeFestivityGift(_sub_festivity_id, gift.Id);
        else BuyManager.Instance.buy(gift.Iap_Id, false, gift.Id);
    }

    void ShowDiscount(FestivityGiftConfig? row, MsgFestivityGift gift)
    {
        // The former price is shown until the first purchase: it needs a non-zero original_iap_id
        // and Buy_Num 0. After one purchase, or without a product row, it is hidden.
        var former = row is { original_iap_id: not 0 } && gift.Buy_Num < 1 ? IapProductConfig.Get(row.original_iap_id) : null;
        c_text_originprice.GameObject.SetActiveIfNeeded(former is not null);
        c_text_originprice.Text = $"<s color=#FF0000>{former?.GetPriceText()}</s>";
        // The rate is text, so it is compared with "0"; a missing row fails the pattern and hides
        // the mark too.
        c_img_offdi.GameObject.SetActiveIfNeeded(row is { on_sale_rate: not "0" });
        c_text_offvalue.Text = row?.on_sale_rate + "%";
    }
}

public sealed class FestivityGiftUITplPool : CellPool<FestivityGiftUITpl, FestivityGiftUITplPool>;
