using System;
using Corvel;

/// <summary>What features ask for a video. Who holds a month or year card is rewarded without one.</summary>
public sealed class GameAdManager : Singleton<GameAdManager>
{
    static bool HasCard => CardPrivilegeManager.Instance.IsMonthCard() || CardPrivilegeManager.Instance.IsYearCard();

    public void ShowAd(string ad_name, Action? success_callback, Action? fail_callback)
    {
        if (HasCard) RewardAtOnce(success_callback);
        else AdManager.Instance.ShowAd(ad_name, success_callback, fail_callback);
    }

    /// <summary>Lets the player choose between a video and diamonds.</summary>
    /// <param name="success_callback">For holders of a card only: they see no dialog.</param>
    /// <param name="ad_callback">Shows the video.</param>
    /// <param name="ignore_ad_callback">Pays.</param>
    /// <param name="fail_callback">Is never called.</param>
    /// <param name="ad_cool_down_time">Seconds between two videos of this kind.</param>
    public void ShowAdUseDialog(FuncAdType func_ad_type, string title_content, Action? success_callback, Action? ad_callback, Action? ignore_ad_callback, Action? fail_callback, int ad_cool_down_time)
    {
        if (HasCard) RewardAtOnce(success_callback);
        else CommonAdvertisementUIDialog.Show(func_ad_type, title_content, ad_callback, ignore_ad_callback, ad_cool_down_time);
    }

    static void RewardAtOnce(Action? success_callback)
    {
        success_callback?.Invoke();
        AdManager.Instance.ServerStaisticCount();
    }
}
