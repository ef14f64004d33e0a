/*
 * Offers the booster by video or by diamonds; both ways end in AdvertisementUpdate and close the
 * dialog. Readiness is read once in OnShowDialog, and during a cooldown the countdown shows and
 * both buttons are grey.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The basket fills twice as fast for a video or for diamonds. Drawn once a showing.</summary>
public sealed partial class AdventureAdvertisementUIDialog : CommonAdvertisementUIDialogGen
{
    static AdventureManager Adventure => AdventureManager.Instance;

    Price Price => field ??= Price.On(c_button_use_diamond, c_text_diamond_amount, too_dear: CommonColor.COLOR_NOT_ENOUGH);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var is_ready = Adventure.CanAdvertisement();
        c_text_content.Text = Lang.Get("ADVENTURE_ADVERTISEMENT_CONTENT");
        Price.Show(MoneyType.Diamond, IdleRules.BOOSTER_DIAMONDS);
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!is_ready);
        if (!is_ready) t_time_ad_cooldown.InitView(Adventure.GetAdvertisementCooldown(), true, null);
        UIGray.SetUsable(c_button_advertisement, is_ready);
        UIGray.SetUsable(c_button_use_diamond, is_ready);
        // Must follow SetUsable and can only narrow its result: a ready booster that costs too
        // much is not clickable, and one on cooldown stays so however many diamonds there are.
        c_button_use_diamond.Interactable &= Price.Is_Affordable;
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        // The dialog closes at once, while the booster is asked for in the callback given to
        // ShowAd.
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
