/*
 * Holds the packs of the day, the week and the month with their renewal times and badges, and
 * claims the free ones. Entering a scene, opening the dialog, a purchase, a claim and the renewal
 * timers all ask the server, and Unpack replaces the state with the reply. An action passed along
 * runs only after that; it is mostly Redraw, which tells the dialog by an event to draw again.
 * Priced packs go through BuyManager, which reports back to the OnBuy methods, while _guard tracks
 * the purchase under way.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>
/// The dialog uses these numbers as the ids of its toggles and casts them back, so they must stay
/// distinct. They are separate from SpecialGiftType, which OnBuySucc translates case by case.
/// </summary>
public enum SpecialGiftToggleType { Daily = 0, Weekly = 1, Monthly = 2 }

/// <summary>The packs of the day, the week and the month. Every reply replaces all of them.</summary>
[Buys(PayType.PAY_TYPE_SPECIAL_DAILY_GIFT, PayType.PAY_TYPE_SPECIAL_ALL_DAILY_GIFT, PayType.PAY_TYPE_SPECIAL_WEEKLY_GIFT, PayType.PAY_TYPE_SPECIAL_MONTHLY_GIFT)]
public sealed class UserSpecialGiftManager : GameSingleton<UserSpecialGiftManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    public const string SPECIAL_DAILY_REFRESH_TIME = "SPECIAL_DAILY_REFRESH_TIME";
    public const string SPECIAL_WEEKLY_REFRESH_TIME = "SPECIAL_WEEKLY_REFRESH_TIME";
    public const string SPECIAL_MONTHLY_REFRESH_TIME = "SPECIAL_MONTHLY_REFRESH_TIME";

    readonly PurchaseGuard _guard = new();
    bool _is_initialized;

    /// <summary>
    /// A point in time on the clock of TimeUtil.Now, in seconds, and not a duration; the dialog
    /// subtracts the current time from it.
    /// </summary>
    public int Daily_Refresh_Time { get; set; }
    public int Weekly_Refresh_Time { get; set; }
    public int Monthly_Refresh_Time { get; set; }

    /// <summary>
    /// Unpack puts the reply's own list here, so a reference kept from before a reply goes on
    /// showing the old packs. Read the property anew at each use.
    /// </summary>
    public List<MsgUserSpecialDailyGift> Daily_Special_Gift_List { get; set; } = [];
    public List<MsgUserSpecialWeeklyGift> Weekly_Special_Gift_List { get; set; } = [];
    public List<MsgUserSpecialMonthlyGift> Monthly_Special_Gift_List { get; set; } = [];
    public OrderedDictionary<int, MsgUserBuyAllSpecialDailyGift> Buy_All_Daily_Special_Gift_Dic { get; set; } = [];

    public bool Show_Daily_Reddot { get; set; }
    public bool Show_Weekly_Reddot { get; set; }
    /// <summary>Never set: the month has no tab that a badge could lead to.</summary>
    public bool Show_Monthly_Reddot { get; set; }

    public bool Can_Buy_Gift => !_guard.IsBusy();

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.SPECIAL_GIFT, 2, 0);
        _guard.Clear();
    }

    public void SceneAction() => PulData(null);

    public bool IsReady() => _is_initialized;

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuySucc(MsgBuyResult result)
    {
        // Opened before the pull and not in its callback, so that a pull without a reply cannot
        // keep further purchases shut out.
        _guard.End();
        // The param carries a SpecialGiftType as a number, and the bundle of all daily packs leads
        // to the daily tab. Text that is no number, or a number without a case, gives null: the
        // data is still pulled, but no redraw is announced.
        SpecialGiftToggleType? tab = !int.TryParse(result.param, out var type) ? null : (SpecialGiftType)type switch
        {
            SpecialGiftType.Daily or SpecialGiftType.All_Daily => SpecialGiftToggleType.Daily,
            SpecialGiftType.Weekly => SpecialGiftToggleType.Weekly,
            SpecialGiftType.Monthly => SpecialGiftToggleType.Monthly,
            _ => null,
        };
        PulData(tab is { } bought ? () => Redraw(bought) : null);
    }

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void Clear()
    {
        Daily_Refresh_Time = Weekly_Refresh_Time = int.MaxValue;
        Daily_Special_Gift_List.Clear();
        Weekly_Special_Gift_List.Clear();
        Monthly_Special_Gift_List.Clear();
        Buy_All_Daily_Special_Gift_Dic.Clear();
        _is_initialized = Show_Daily_Reddot = Show_Weekly_Reddot = false;
        _guard.Clear();
    }

    public void PulData(Action? action) => GameService.ServerPost<MsgUserSpecialGift>(ServerApi.SERVER_API_SPECIAL_GIFT, null, reply =>
    {
        // Without a reply the old state stays and the action does not run. If this was the first
        // pull, IsReady remains false.
        if (reply is null) return;
        Unpack(reply);
        _is_initialized = true;
        action?.Invoke();
    });

    /// <summary>
    /// The dialog opens from the callback, so that it draws from the lists just received; without a
    /// reply it does not open.
    /// </summary>
    public void OpenDialog(SpecialGiftToggleType type) => PulData(() => PopUpManager.Instance.LeadTo(SpecialGiftUIDialog.Instance, type));

    public void BuyFreeDailySpecialGift(int gift_id, Action? action) => Claim(ServerApi.SERVER_API_BUY_DAILY_SPECIAL_GIFT, gift_id, action);

    public void BuyFreeWeeklySpecialGift(int gift_id, Action? action) => Claim(ServerApi.SERVER_API_BUY_WEEKLY_SPECIAL_GIFT, gift_id, action);

    public void BuyFreeMonthlySpecialGift(int gift_id, Action? action) => Claim(ServerApi.SERVER_API_BUY_MONTHLY_SPECIAL_GIFT, gift_id, action);

    /// <summary>The bundle of exactly those priced packs of the day that are still to be had.</summary>
    public MsgUserBuyAllSpecialDailyGift? GetBuyAllConfig()
    {
        var left = Daily_Special_Gift_List.Where(x => !x.Is_Buy && x.Iap_Id != 0).Select(x => x.Id);
        // SequenceEqual also compares the order. If packs 3 and 5 are left, a bundle of 3, 5 fits,
        // but 5, 3 or 3, 5, 7 does not. The daily list must therefore keep the order of the reply
        // and not be sorted in place as the other two are.
        return Buy_All_Daily_Special_Gift_Dic.Values.FirstOrDefault(x => x.Daily_Gift_Id_List.SequenceEqual(left));
    }

    internal static void Redraw(SpecialGiftToggleType tab) => ClientEventManager.Instance.Update(ClientEventDef.SPECIAL_GIFT_UPDATE_VIEW, tab);

    /// <summary>
    /// The same action goes to the catch-up pull, so a view that waits for it is also redrawn when
    /// the claim itself fails and the state has to be fetched instead.
    /// </summary>
    void Claim(string path, int gift_id, Action? action) => GameService.PostOnce<MsgUserSpecialGift>(path, new() { ["gift_id"] = gift_id }, reply =>
    {
        if (reply is null) return;
        Unpack(reply);
        action?.Invoke();
    }, OnFailure.CatchUp(() => PulData(action)));

    void Unpack(MsgUserSpecialGift reply)
    {
        (Daily_Refresh_Time, Weekly_Refresh_Time, Monthly_Refresh_Time) = (reply.daily_refresh_time, reply.weekly_refresh_time, reply.monthly_refresh_time);
        Daily_Special_Gift_List = reply.daily_special_gift_list;
        Weekly_Special_Gift_List = reply.weekly_special_gift_list;
        Monthly_Special_Gift_List = reply.monthly_special_gift_list;
        // Only a free pack that has not been taken lights the badge; priced packs do not count.
        Show_Daily_Reddot = Daily_Special_Gift_List.Exists(x => !x.Is_Buy && x.Iap_Id == 0);
        Show_Weekly_Reddot = Weekly_Special_Gift_List.Exists(x => !x.Is_Buy && x.Iap_Id == 0);
        Show_Monthly_Reddot = false;
        Buy_All_Daily_Special_Gift_Dic.Clear();
        // Of two bundles with the same id the first is kept, where Add would throw. The dictionary
        // keeps the order of the reply, so GetBuyAllConfig returns the earliest bundle that fits.
        foreach (var bundle in reply.buy_all_daily_special_gift_list) Buy_All_Daily_Special_Gift_Dic.TryAdd(bundle.Id, bundle);
        RefreshAt(SPECIAL_DAILY_REFRESH_TIME, Daily_Refresh_Time, SpecialGiftToggleType.Daily);
        RefreshAt(SPECIAL_WEEKLY_REFRESH_TIME, Weekly_Refresh_Time, SpecialGiftToggleType.Weekly);
        RefreshAt(SPECIAL_MONTHLY_REFRESH_TIME, Monthly_Refresh_Time, SpecialGiftToggleType.Monthly);
    }

    /// <summary>
    /// The pull made at that time ends in Unpack, which sets the timers again from the new reply;
    /// this is how one renewal leads to the next.
    /// </summary>
    void RefreshAt(string timer, int time, SpecialGiftToggleType tab) => GameService.InsistAt(timer, time, () => PulData(() => Redraw(tab)));
}
