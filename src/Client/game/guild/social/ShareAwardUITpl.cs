using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A gift a day for sharing the game, and one for praising it.</summary>
public sealed class ShareAwardUITpl : ShareAwardUITplGen
{
    readonly List<CommonItemUITpl> _share_award_items = [], _praise_award_items = [];

    static SocialManager Social => SocialManager.Instance;

    public void UpdateView()
    {
        var config = SocialConfig.Manager.GetFbConfig();
        Offer(TimeUtil.GetTimeOfToday() >= Social.Fb_Daily_Share_Time, config?.Daily_Share_Reward_List, _share_award_items, c_group_share_reward, c_button_share, c_button_share_rewarded);
        Offer(Social.ShowPraiseReddot(), config?.Praise_Reward_List, _praise_award_items, c_group_praise_reward, c_button_praise, c_button_praise_rewarded);
        c_share_reddot.GameObject.SetActiveIfNeeded(Social.ShowDailyShareReddot());
        c_praise_reddot.GameObject.SetActiveIfNeeded(Social.ShowPraiseReddot());
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FACEBOOK_SHARE, OnShared);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_share_award_items);
        CommonItemUITplPool.Instance.Despawn(_praise_award_items);
    }

    protected override void _OnClickbutton_share()
    {
        PlayClick();
        PlatformHelper.Share(Social.Share_Res_Url);
    }

    protected override void _OnClickbutton_praise()
    {
        PlayClick();
        if (Social.Praise_Url != "") Device.OpenAddress(Social.Praise_Url);
        Social.GetFbPraiseReward(null);
    }

    static void OnShared(object? result)
    {
        if (result is ShareResult { succ: true }) Social.GetFbDailyShareReward(null);
        else Prompt.AutoAlert(Lang.Get("FB_SHARE_FAIL"));
    }

    static void Offer(bool is_due, List<ThingBase>? gifts, List<CommonItemUITpl> cells, Component place, Button offer, Button taken)
    {
        CommonItemUITplPool.Instance.Fill(cells, place.Transform, gifts ?? [], (cell, thing) =>
        {
            cell.UpdateView(thing);
            cell.SetRewardedState(!is_due, true);
        });
        offer.GameObject.SetActiveIfNeeded(is_due);
        taken.GameObject.SetActiveIfNeeded(!is_due);
    }
}
