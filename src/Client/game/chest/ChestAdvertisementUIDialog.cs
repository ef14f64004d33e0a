using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The chest grows faster for a video or for diamonds. Drawn once a showing.</summary>
public sealed partial class ChestAdvertisementUIDialog : CommonAdvertisementUIDialogGen
{

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_content.Text = Lang.Get("CHEST_ADVERTISEMENT_CONTENT");
        c_text_diamond_amount.Text = $"{GameConst.IGNORE_ADVERTISE_CONSUME}";
        c_text_diamond_amount.Color = CanPay ? CommonColor.COLOR_ENOUGH : CommonColor.COLOR_NOT_ENOUGH;
        SetReady(UserChestManager.Instance.CanAdvertisementAccelerate());
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        AdManager.Instance.ShowAd("chest_acc", () => UserChestManager.Instance.AdvertisementAccelerateUpdate(), null);
        CloseDialog();
    }

    protected override void _OnClickButton_use_diamond()
    {
        PlayClick();
        if (!CanPay)
        {
            ThingUtils.ShowGetWay(MoneyType.Diamond);
            return;
        }
        UserChestManager.Instance.AdvertisementAccelerateUpdate(GameConst.ADVERTISE_USE_DIAMOND);
        CloseDialog();
    }

    static bool CanPay => UserMoneyManager.Instance.IsEnough(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);

    /// <summary>Diamonds are taken also while the video rests.</summary>
    void SetReady(bool ready)
    {
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!ready);
        if (!ready) t_time_ad_cooldown.InitView(UserChestManager.Instance.GetAdvertisementCooldown(), true, null);
        c_button_advertisement.Interactable = ready;
        foreach (var button in new[] { c_button_advertisement, c_button_use_diamond })
            if (ready) UIGray.RecoveryAll(button.Transform);
            else UIGray.SetUIGrayAll(button.Transform);
    }
}
