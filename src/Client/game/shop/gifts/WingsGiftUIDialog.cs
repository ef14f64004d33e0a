/*
 * Shows and sells a single pack, the wings gift, along with the diamonds that it returns. Its
 * table row is looked up through Gift at each use; if the row is missing, nothing is drawn and the
 * button does nothing. OnShowDialog fills the pooled reward cells, and OnHideDialog gives them
 * back.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The pack for those who have wings. It also gives back the diamonds that their wings have cost.</summary>
public sealed partial class WingsGiftUIDialog : WingsGiftUIDialogGen
{
    readonly List<CommonItemUITpl> _rewards_list = [];

    static OnceSpecialGiftConfig? Gift => OnceSpecialGiftConfig.Get((int)OnceSpecialGiftType.WINGS_GIFT);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (Gift is not { } gift) return;
        GiftView.ShowItems(c_group_reward.Transform, _rewards_list, gift.Rewards);
        if (IapProductConfig.Get(gift.iap_id) is not { } product) return;
        c_text_price.Text = product.GetPriceText();
        var unlocked = UserWingsManager.Instance.GetUnlockedWingsList().Count;
        // Adds up the rows whose count is below the number of unlocked wings: with 3 unlocked, the
        // rows with counts 0, 1 and 2 are included and the row with count 3 is not.
        c_text_return_diamond.Text = NumberText.Of(WingsCostConfig.ConfigMap.Values.Where(x => x.count < unlocked).Sum(x => x.diamond_cost));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        CommonItemUITplPool.Instance.Despawn(_rewards_list);
    }

    protected override void _OnClickButton_buy()
    {
        if (Gift is not { } gift) return;
        PlayClick();
        BuyManager.Instance.buy(gift.iap_id, false, gift.type);
        CloseDialog();
    }
}
