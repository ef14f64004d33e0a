/*
 * Previews a purchase in two reward lists and starts it when the player agrees. Open stores the
 * ids and fills both lists; the purchase button later passes those ids to BuyManager and closes
 * the dialog. The outcome of the purchase is not awaited here.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>What a fund or pass gives, at once and later, before the player buys it.</summary>
public sealed partial class CommonFundConfirmUIDialog : CommonFundConfirmUIDialogGen
{
    readonly List<CommonItemUITpl> _common_rewards = [], _condition_rewards = [];
    int _iap_id, _gift_id;
    bool _is_subcrib;

    public static void Show(string name, List<ThingBase>? base_rewards, List<ThingBase>? condition_rewards, int iap_id, bool is_subcrib, int gift_id) =>
        Instance?.Open(name, base_rewards, condition_rewards, iap_id, is_subcrib, gift_id);

    /// <summary>How it ends, the store tells whoever sells the fund.</summary>
    protected override void _OnClickPurchase_Button()
    {
        PlayClick();
        BuyManager.Instance.buy(_iap_id, _is_subcrib, _gift_id);
        CloseDialog();
    }

    void Open(string name, List<ThingBase>? base_rewards, List<ThingBase>? condition_rewards, int iap_id, bool is_subcrib, int gift_id)
    {
        PopUpManager.Instance.AddPopUp(this);
        (_iap_id, _is_subcrib, _gift_id) = (iap_id, is_subcrib, gift_id);
        c_text_description.Text = name;
        // An id without a product row leaves the price blank.
        c_text_price.Text = IapProductConfig.Get(iap_id)?.GetPriceText() ?? "";
        Fill(c_scrool_reward, _common_rewards, base_rewards, Vector2.Zero);
        Fill(c_scroll_condition_reward, _condition_rewards, condition_rewards, Vector2.One);
    }

    /// <summary>
    /// Refills one list with pooled cells. Null rewards leave it without new cells, and a failed
    /// spawn ends the filling early; the cells spawned until then are in the list and go back with
    /// the next Fill.
    /// </summary>
    static void Fill(ScrollView scroll, List<CommonItemUITpl> cells, List<ThingBase>? rewards, Vector2 start)
    {
        CommonItemUITplPool.Instance.Despawn(cells);
        if (rewards is null) return;
        foreach (var reward in rewards)
        {
            if (CommonItemUITplPool.Instance.Spawn(scroll.Content) is not { } cell) return;
            cell.Transform.ToLast();
            cell.UpdateView(reward);
            cells.Add(cell);
        }
        // The layout is rebuilt before the scroll position is set, so that the position applies to
        // the new content and not to the size of the old one.
        scroll.Content.RebuildNow();
        scroll.Position = start;
    }
}
