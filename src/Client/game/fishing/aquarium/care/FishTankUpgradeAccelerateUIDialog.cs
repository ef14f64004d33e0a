/*
 * Shortens a running tank upgrade by speed-up items, an advert or guild help. Opening reads the
 * item count and sets the buttons; from then on each tick redraws the times, and closes the dialog
 * once the tank is no longer upgrading. Items and adverts go through FishManager and close the
 * dialog themselves, while a guild request leaves it open.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Three ways to hurry the aquarium's next level. Closes when that is reached.</summary>
[Spare]
public sealed partial class FishTankUpgradeAccelerateUIDialog : FishTankUpgradeAccelerateUIDialogGen
{
    const GuildAccelerateType HELP = GuildAccelerateType.FISH_TANK_UPGRADE;

    static FishTank Tank => FishManager.Instance.Fish_Tank;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        TickWhileShown(OnSecond);
        // The guild button goes grey on the success event, not on the click, so a request that
        // does not succeed leaves it usable.
        ListenWhileShown(ClientEventDef.USER_GUILD_REQUEST_ACCELERATE_SUCCESS, _ => UIGray.SetUsable(c_button_guild_accelerate, false));
        var speed_ups = UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated);
        c_text_accelerate.Text = $"{speed_ups}";
        UIGray.SetUsable(c_button_use_accelerate, speed_ups >= 1);
        UIGray.SetUsable(c_button_guild_accelerate, FishHurry.GuildWouldHelp(HELP));
        DrawTimes(Tank.CanAdvertisementAccelerate());
    }

    protected override void _OnClickButton_use_accelerate()
    {
        PlayClick();
        // The request is sent only from this callback, with the count it is given; the dialog then
        // closes at once, without waiting for an answer.
        CommonAccelerateUIDialog.OnShow(count =>
        {
            FishManager.Instance.AccelerateUpgradeTank(count, null, null);
            CloseDialog();
        }, Tank.UpgradeLeftTime());
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        FishHurry.OfferAdvert(FuncAdType.AD_FISH_TANK_UPGRADE, GameConst.AD_FISH_TANK_UPGRADE_ACCELERATE, pays =>
        {
            // The result is passed on even when it is false; only the statistic depends on it, and
            // the dialog closes either way.
            FishManager.Instance.AccelerateUpgradeTankByAd(pays, null, null);
            if (pays) AdManager.Instance.ServerStaisticCount();
            CloseDialog();
        });
    }

    protected override void _OnClickButton_Guild_Accelerate()
    {
        PlayClick();
        GuildManager.Instance.RequestAccelerateEachother(HELP);
    }

    void OnSecond()
    {
        if (Tank.IsUpgrading()) DrawTimes(Tank.GetAdvertisementCooldown() <= 0);
        else CloseDialog();
    }

    /// <summary>
    /// The flag works both ways: while it is false the cooldown is shown and the button is grey,
    /// and when true the reverse.
    /// </summary>
    void DrawTimes(bool advert_is_ready)
    {
        c_text_total_time.Text = TimeUtil.FormatLeftTime(Tank.UpgradeLeftTime(), true);
        c_text_ad_cd.Text = TimeUtil.FormatLeftTime(Tank.GetAdvertisementCooldown(), true);
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!advert_is_ready);
        UIGray.SetUsable(c_button_advertisement, advert_is_ready);
    }
}
