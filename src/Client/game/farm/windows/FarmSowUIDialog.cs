/*
 * Offers new crops for an advert, as long as free refreshes are left, or for diamonds. Opening the
 * window draws the free count and the price of the next paid refresh. Both ways end in
 * FarmManager.RefreshCrops, with flags that differ by the way taken.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>New crops for an advert or for diamonds. It closes on any choice.</summary>
public sealed partial class FarmSowUIDialog : FarmSowUIDialogGen
{
    const int Max_Advertise_Saw_Time = FarmManager.REFRESH_TIME_LIMIT, ADVERT_RESTS = 120;

    static FarmManager Farm => FarmManager.Instance;
    /// <summary>
    /// Held at 0 if more refreshes are counted than the limit allows.
    /// </summary>
    static int Free_Left => int.Max(0, Max_Advertise_Saw_Time - Farm.Custom_Refresh_Times);

    /// <summary>
    /// Priced by the number of the coming refresh: after 2 paid ones, row 3 is read. Where that row
    /// is missing Max_Config holds, and without a cost the price is 0.
    /// </summary>
    static long Diamonds =>
        (FarmCropSuperRefreshCostConfig.Get(Farm.Super_Refresh_Times + 1) ?? FarmCropSuperRefreshCostConfigManager.Instance.Max_Config)?.Cost_Thing?.Count ?? 0;

    Price Price => field ??= Price.On(c_button_diamond, c_text_diamond_amount);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_common_sow_number.Text = $"{Free_Left}";
        Price.Show(MoneyType.Diamond, Diamonds);
        UIGray.SetUsable(c_button_normal, Free_Left > 0);
    }

    protected override void _OnClickButton_normal()
    {
        if (Free_Left < 1) return;
        PlayClick();
        GameAdManager.Instance.ShowAdUseDialog(FuncAdType.AD_FARM_SOW, Lang.Get("SOW_AD_CONTENT"), _AdSuccess, _AdSow, _IgnoreAdSow, null, ADVERT_RESTS);
        CloseDialog();
    }

    protected override void _OnClickButton_diamond()
    {
        PlayClick();
        Price.Pay(() => Farm.RefreshCrops(false, false), shows_way: true);
        CloseDialog();
    }

    static void _AdSuccess() => Farm.RefreshCrops(true, false);

    /// <summary>
    /// The refresh and the cooldown both wait for the advert's callback, so opening the advert
    /// alone starts neither.
    /// </summary>
    static void _AdSow() => AdManager.Instance.ShowAd(GameConst.AD_FARM_SOW, () =>
    {
        _AdSuccess();
        CommonAdvertisementUIDialog.SetCoolDown(FuncAdType.AD_FARM_SOW);
    }, null);

    static void _IgnoreAdSow()
    {
        Farm.RefreshCrops(true, true);
        AdManager.Instance.ServerStaisticCount();
    }
}
