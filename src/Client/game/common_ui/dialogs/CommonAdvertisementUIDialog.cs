using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The kinds of rewarded videos that rest after each showing, each for itself.</summary>
public enum FuncAdType { NONE = 0, AD_GEM = 1, AD_FARM_SOW = 2, AD_FISH_TANK_UPGRADE = 3, AD_FISH_TECH_UPGRADE = 4 }

/// <summary>A small help for a video or for diamonds. It neither shows the one nor takes the other: its caller does.</summary>
public sealed partial class CommonAdvertisementUIDialog : CommonAdvertisementUIDialogGen
{
    Action? _ad_btn_action, _diamond_btn_action;

    Price Price => field ??= Price.On(c_button_use_diamond, c_text_diamond_amount);

    /// <param name="title_content">An empty text leaves the last one.</param>
    /// <param name="ad_cool_down_time">Seconds.</param>
    public static void Show(FuncAdType ad_type, string title_content, Action? ad_btn_action, Action? diamond_btn_action, int ad_cool_down_time) =>
        Instance?.Offer(ad_type, title_content, ad_btn_action, diamond_btn_action, ad_cool_down_time);

    /// <summary>A video of this kind has been watched.</summary>
    public static void SetCoolDown(FuncAdType ad_type) => EncryptLocalSave.SetInt(KeyOf(ad_type), TimeUtil.Now);

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        _ad_btn_action?.Invoke();
        CloseDialog();
    }

    protected override void _OnClickButton_use_diamond()
    {
        PlayClick();
        Price.Pay(() =>
        {
            _diamond_btn_action?.Invoke();
            CloseDialog();
        }, shows_way: true);
    }

    static string KeyOf(FuncAdType ad_type) => $"{ad_type}_TIME_{User.Instance.Uid}";

    void Offer(FuncAdType ad_type, string title_content, Action? ad_btn_action, Action? diamond_btn_action, int ad_cool_down_time)
    {
        PopUpManager.Instance.AddPopUp(this);
        (_ad_btn_action, _diamond_btn_action) = (ad_btn_action, diamond_btn_action);
        Price.Show(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);
        if (title_content.Length > 0) c_text_content.Text = title_content;
        var left = EncryptLocalSave.GetInt(KeyOf(ad_type), 0) + ad_cool_down_time - TimeUtil.Now;
        SetReady(left < 1);
        if (left >= 1) t_time_ad_cooldown.InitView(left, true, _CountDownOver);
    }

    void _CountDownOver() => SetReady(true);

    void SetReady(bool ready)
    {
        c_time_ad_cooldown.GameObject.SetActiveIfNeeded(!ready);
        c_button_advertisement.Enabled = ready;
        if (ready) UIGray.RecoveryAll(c_button_advertisement.Transform);
        else UIGray.SetUIGrayAll(c_button_advertisement.Transform);
    }
}
