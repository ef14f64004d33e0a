/*
 * Shows the rewards of the waiting online gift and lets the player claim them through an ad. The
 * claim itself runs in GiftOnlineManager, whose event closes this dialog again.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What the flying parcel holds. A video earns it.</summary>
public sealed partial class GiftOnlineUIDialog : GiftOnlineUIDialogGen
{
    readonly List<CommonItemUITpl> _reward_item_list = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        c_group_reward.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // The manager raises this for a refused claim too, so the dialog closes either way.
        ListenWhileShown(ClientEventDef.GIFT_ONLINE_REWARDED, _ => CloseDialog());
        c_effect_item.GameObject.SetActiveIfNeeded(true);
        // With no gift waiting there is nothing to claim, so it closes at once.
        if (GiftOnlineManager.Instance.Waiting is { } gift) AwardGrid.Fill(c_group_reward.Get<GridLayout>()!, _reward_item_list, gift.Rewards_List);
        else CloseDialog();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_reward_item_list);
        c_effect_item.GameObject.SetActiveIfNeeded(false);
    }

    protected override void _OnClickbtn_Claim()
    {
        PlayClick();
        // The claim is handed over as a callback of the ad, not sent from here.
        GameAdManager.Instance.ShowAd(GameConst.AD_GIFT_ONLINE, GiftOnlineManager.Instance.GetOnlineGift, null);
    }
}
