using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>A visitor links his account, and then takes a gift for it.</summary>
public sealed class AccountBindUITpl : AccountBindUITplGen
{
    readonly List<CommonItemUITpl> _award_items = [];

    public void UpdateView()
    {
        var (is_taken, is_visitor) = (SocialManager.Instance.Bind_Time >= 1, User.Instance.Is_Visitor);
        var gifts = SocialConfig.Manager.GetFbConfig()?.Bind_Reward_List ?? [];
        CommonItemUITplPool.Instance.Fill(_award_items, c_group_reward.Transform, gifts, (cell, thing) => cell.UpdateView(thing));
        c_button_bind.GameObject.SetActiveIfNeeded(!is_taken && is_visitor);
        c_button_claim.GameObject.SetActiveIfNeeded(!is_taken && !is_visitor);
        c_button_claimed.GameObject.SetActiveIfNeeded(is_taken);
        c_ui_reddot.GameObject.SetActiveIfNeeded(SocialManager.Instance.ShowBindReddot());
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_award_items);
    }

    protected override void _OnClickbutton_bind()
    {
        PlayClick();
        PlatformHelper.BindAccount();
    }

    protected override void _OnClickbutton_claim()
    {
        PlayClick();
        SocialManager.Instance.GetBindReward(null);
    }
}
