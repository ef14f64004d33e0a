/*
 * Offers two ways to the same speed-up of the chest. Both end in
 * UserChestManager.AdvertisementAccelerateUpdate, without an argument after a video and with
 * ADVERTISE_USE_DIAMOND after a payment. Whether the video is ready is asked once, at showing.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The chest grows faster for a video or for diamonds. Drawn once a showing.</summary>
public sealed partial class ChestAdvertisementUIDialog : CommonAdvertisementUIDialogGen
{
    Price Price => field ??= Price.On(c_button_use_diamond, c_text_diamond_amount, too_dear: CommonColor.COLOR_NOT_ENOUGH);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_content.Text = Lang.Get("CHEST_ADVERTISEMENT_CONTENT");
        Price.Show(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);
        SetReady(UserChestManager.Instance.CanAdvertisementAccelerate());
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        // The speed-up waits for the ad's callback, but the dialog closes at once.
        AdManager.Instance.ShowAd("chest_acc", () => UserChestManager.Instance.AdvertisementAccelerateUpdate(), null);
        CloseDialog();
    }

    protected override void _OnClickButton_use_diamond()
    {
        PlayClick();
        // Here speed-up and closing both wait for the payment's callback, so until it runs the
        // dialog stays open.
        Price.Pay(() =>
        {
            UserChestManager.Instance.AdvertisementAccelerateUpdate(GameConst.ADVERTISE_USE_DIAMOND);
            CloseDialog();
        }, shows_way: true);
    }

    /// <summary>Diamonds are taken also while the video rests.</summary>
    void SetReady(bool ready)
    {
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!ready);
        if (!ready) t_time_ad_cooldown.InitView(UserChestManager.Instance.GetAdvertisementCooldown(), true, null);
        c_button_advertisement.Interactable = ready;
        // Both buttons turn grey during the cooldown, though only the video's stops reacting. The
        // grey has to be taken off again when ready, as it may remain from an earlier showing.
        foreach (var button in new[] { c_button_advertisement, c_button_use_diamond })
            if (ready) UIGray.RecoveryAll(button.Transform);
            else UIGray.SetUIGrayAll(button.Transform);
    }
}
