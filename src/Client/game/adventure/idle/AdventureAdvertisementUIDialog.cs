using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The basket fills twice as fast for a video or for diamonds. Drawn once a showing.</summary>
public sealed partial class AdventureAdvertisementUIDialog : CommonAdvertisementUIDialogGen
{

    static AdventureManager Adventure => AdventureManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var (is_ready, can_pay) = (Adventure.CanAdvertisement(), UserMoneyManager.Instance.IsEnough(MoneyType.Diamond, IdleRules.BOOSTER_DIAMONDS));
        c_text_content.Text = Lang.Get("ADVENTURE_ADVERTISEMENT_CONTENT");
        c_text_diamond_amount.Text = $"{IdleRules.BOOSTER_DIAMONDS}";
        c_text_diamond_amount.Color = can_pay ? CommonColor.COLOR_ENOUGH : CommonColor.COLOR_NOT_ENOUGH;
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!is_ready);
        if (!is_ready) t_time_ad_cooldown.InitView(Adventure.GetAdvertisementCooldown(), true, null);
        UIGray.SetUsable(c_button_advertisement, is_ready);
        UIGray.SetUsable(c_button_use_diamond, is_ready);
        c_button_use_diamond.Interactable &= can_pay;
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        AdManager.Instance.ShowAd(GameConst.AD_AFK_REWARD, () => Adventure.AdvertisementUpdate(), null);
        CloseDialog();
    }

    protected override void _OnClickButton_use_diamond()
    {
        PlayClick();
        Adventure.AdvertisementUpdate(GameConst.ADVERTISE_USE_DIAMOND);
        CloseDialog();
    }
}
