using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>New crops for an advert or for diamonds. It closes on any choice.</summary>
public sealed partial class FarmSowUIDialog : FarmSowUIDialogGen
{
    const int Max_Advertise_Saw_Time = FarmManager.REFRESH_TIME_LIMIT, ADVERT_RESTS = 120;

    static FarmManager Farm => FarmManager.Instance;
    static int Free_Left => int.Max(0, Max_Advertise_Saw_Time - Farm.Custom_Refresh_Times);

    static long Price =>
        (FarmCropSuperRefreshCostConfig.Get(Farm.Super_Refresh_Times + 1) ?? FarmCropSuperRefreshCostConfigManager.Instance.Max_Config)?.Cost_Thing?.Count ?? 0;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_common_sow_number.Text = $"{Free_Left}";
        c_text_diamond_amount.Text = $"{Price}";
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
        if (UserMoneyManager.Instance.IsEnough(MoneyType.Diamond, Price)) Farm.RefreshCrops(false, false);
        else ThingUtils.ShowGetWay(MoneyType.Diamond);
        CloseDialog();
    }

    static void _AdSuccess() => Farm.RefreshCrops(true, false);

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
