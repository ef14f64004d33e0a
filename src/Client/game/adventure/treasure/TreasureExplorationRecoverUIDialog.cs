/*
 * Offers stamina for a watched video. OnSecond sets the button and its text once on opening and
 * then every second, from the manager's daily count and a watch time saved on the device. A
 * finished video starts the pause, reports to the manager and closes the dialog.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Bread for a video, a few times a day and with a pause between two.</summary>
public sealed partial class TreasureExplorationRecoverUIDialog : TreasureExplorationRecoverUIDialogGen
{
    const int AD_COOL_DOWN = 120;
    /// <summary>
    /// The user id in the key gives each account on a device its own pause.
    /// </summary>
    static string Watched_Key => "AD_TREASURE_EXPLORATION_TIME_" + User.Instance.Uid;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        OnSecond();
        TickWhileShown(OnSecond);
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        GameAdManager.Instance.ShowAd(GameConst.AD_TREASURE_EXPLORATION, AdvertisementSuccess, null);
    }

    static void SetCoolDown() => EncryptLocalSave.SetInt(Watched_Key, TimeUtil.Now);

    void AdvertisementSuccess()
    {
        SetCoolDown();
        UserTreasureExplorationManager.Instance.WatchAdvertisement();
        CloseDialog();
    }

    void OnSecond()
    {
        var videos = int.Max(0, UserTreasureExplorationManager.Instance.GetAdvertisementLeftCount());
        // Watched 30 seconds ago, the pause is 90. With no videos left it is 0, so the text shows
        // the count and not a wait that would lead to nothing.
        var pause = videos > 0 ? EncryptLocalSave.GetInt(Watched_Key, 0) + AD_COOL_DOWN - TimeUtil.Now : 0;
        UIGray.SetUsable(c_button_advertisement, videos > 0 && pause < 1);
        c_text_cooldown.Text = pause < 1
            ? Lang.Get("ADVERTISEMENT_LEFT_COUNT", "{count}", videos)
            : Lang.Get("ADVERTISEMENT_LEFT_COOL_DOWN", "{time}", TimeUtil.FormatLeftTime(pause));
    }
}
