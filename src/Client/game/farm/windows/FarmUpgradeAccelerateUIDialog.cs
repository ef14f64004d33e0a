/*
 * Offers an advert, accelerate items or guild help to shorten the farm's upgrade. OnShowDialog
 * sets the item and guild buttons once, while DrawTimes repeats with the tick for the time left
 * and the advert's cooldown. Choosing the advert or spending items closes the dialog; a guild
 * request leaves it open, and its success event greys the button.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The three ways to shorten the farm's level-up. It closes when that is over.</summary>
public sealed partial class FarmUpgradeAccelerateUIDialog : FarmUpgradeAccelerateUIDialogGen
{
    const GuildAccelerateType HELP = GuildAccelerateType.FARM_UPGRADE;

    static FarmManager Farm => FarmManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_REQUEST_ACCELERATE_SUCCESS, _ => UIGray.SetUsable(c_button_guild_accelerate, false));
        var held = UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated);
        c_text_accelerate.Text = $"{held}";
        UIGray.SetUsable(c_button_use_accelerate, held >= 1);
        UIGray.SetUsable(c_button_guild_accelerate, GuildManager.Instance.IfUserHasGuild() && !GuildManager.Instance.IfUserTodayHadAccelerateType(HELP));
        DrawTimes();
        TickWhileShown(OnSecond);
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        GameAdManager.Instance.ShowAd(GameConst.AD_FARM_UPGRADE, Farm.AdvertisementAccelerateUpdate, null);
        // Closing does not hang on the advert's outcome: the callback is FarmManager's own method
        // and needs nothing from this dialog.
        CloseDialog();
    }

    protected override void _OnClickButton_use_accelerate()
    {
        PlayClick();
        CommonAccelerateUIDialog.OnShow(_UseAccelerate, Farm.GetUpgradeLeftTime());
    }

    protected override void _OnClickButton_Guild_Accelerate()
    {
        PlayClick();
        GuildManager.Instance.RequestAccelerateEachother(HELP);
    }

    void _UseAccelerate(int count)
    {
        Farm.AccelerateUpgrade(count);
        CloseDialog();
    }

    void OnSecond()
    {
        // The time left is asked for again on each tick, so an upgrade that ends by any route
        // closes the dialog on the next one.
        if (Farm.GetUpgradeLeftTime() > 0) DrawTimes();
        else CloseDialog();
    }

    void DrawTimes()
    {
        var is_ready = Farm.CanAdvertisementAccelerate();
        c_text_total_time.Text = TimeUtil.FormatLeftTime(Farm.GetUpgradeLeftTime(), true);
        UIGray.SetUsable(c_button_advertisement, is_ready);
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!is_ready);
        if (!is_ready) c_text_ad_cd.Text = TimeUtil.FormatLeftTime(Farm.GetAdvertisementCooldown(), true);
    }
}
