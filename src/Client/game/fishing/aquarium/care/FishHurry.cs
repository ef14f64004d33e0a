using System;
using Corvel;
using ServerCommon;

/// <summary>What the aquarium and the lore share when a wait is shortened.</summary>
public static class FishHurry
{
    public static bool GuildWouldHelp(GuildAccelerateType kind) => GuildManager.Instance.IfUserHasGuild() && !GuildManager.Instance.IfUserTodayHadAccelerateType(kind);

    /// <param name="send">Hears whether diamonds are paid in place of the advert.</param>
    public static void OfferAdvert(FuncAdType type, string advert, Action<bool> send)
    {
        var offer = Lang.Get("FISH_HURRY_OFFER");
        GameAdManager.Instance.ShowAdUseDialog(type, offer, () => send(false), Watch, () => send(true), null, FishTankConst.ADVERTISE_ACCELERATE_COOL_DOWN);

        void Watch() => AdManager.Instance.ShowAd(advert, () =>
        {
            CommonAdvertisementUIDialog.SetCoolDown(type);
            send(false);
        }, null);
    }
}
