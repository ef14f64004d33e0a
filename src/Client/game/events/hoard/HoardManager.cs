/*
 * Works out which daily prizes of a hoard are taken, due, locked or still to come, and handles
 * claims and pass purchases. The server sends, per column, whether it is unlocked and the last day
 * picked; GetStates combines these with today's number for the rows and for the badge. Replies are
 * kept per stall in _hoards, and HOARD_VIEW_UPDATE tells the dialog to redraw. A pass purchase
 * holds _guard from OnBuyStart until it fails or succeeds.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public static partial class ClientEventDef
{
    public const string HOARD_VIEW_UPDATE = "HOARD_VIEW_UPDATE";
}

public enum HoardState { Lock = 0, Got = 1, CanNotGet = 2, CanGet = 3 }

/// <summary>A festival's prize for each of its days, and two more for those who hold a pass.</summary>
[Buys(PayType.PAY_TYPE_HOARD_PASS)]
public sealed class HoardManager : GameSingleton<HoardManager>, IGameSingleton, IBuyManager, IFestivalStall
{
    readonly Stalls<MsgHoard> _hoards = new(ServerApi.SERVER_API_GET_HOARD_DATA, ClientEventDef.HOARD_VIEW_UPDATE, HasDue);
    readonly PurchaseGuard _guard = new();

    public bool Can_Buy_Gift => !_guard.IsBusy();

    /// <summary>From 1, by the server's midnights.</summary>
    public static int GetDay(int start_time) => (int)Math.Floor((TimeUtil.Now - TimeUtil.GetTimeOfDay(start_time)) / (double)TimeUtil.DAY_SECOND) + 1;

    /// <summary>Null when its festival is not on.</summary>
    public static int? GetToday(int sub_festivity_id) => FestivityManager.Instance.GetMsgSubActivity(sub_festivity_id) is { } stall ? GetDay(stall.start_time) : null;

    /// <summary>
    /// With a column unlocked, picked at 2 and today 4, day 2 is Got, days 3 and 4 are CanGet and
    /// day 5 is CanNotGet. Picked is thus a high-water mark and not a count of single days.
    /// </summary>
    public static (HoardState Free, HoardState Silver, HoardState Gold) GetStates(MsgHoard hoard, int day, int today)
    {
        // The free column has no pass, so it is passed as unlocked.
        return (Of(1, hoard.free_picked), Of(hoard.silver_unlock, hoard.silver_picked), Of(hoard.gold_unlock, hoard.gold_picked));

        // The order matters: a locked column stays Lock whatever the day, and a picked day stays
        // Got even when today is given as 0 for a festival that is over.
        HoardState Of(int unlock, int picked) => unlock == 0 ? HoardState.Lock : picked >= day ? HoardState.Got : day <= today ? HoardState.CanGet : HoardState.CanNotGet;
    }

    public MsgHoard? GetMsgHoard(int sub_festivity_id) => _hoards[sub_festivity_id].Latest;

    public bool GetRedDot(int sub_festivity_id) => _hoards.IsLit(sub_festivity_id);

    public void PullData(int sub_festivity_id, Action? action)
    {
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
        _hoards[sub_festivity_id].Pull(action);
    }

    public void GetReward(int sub_festivity_id, Action? action = null) => _hoards[sub_festivity_id].Ask(ServerApi.SERVER_API_GET_HOARD_REWARD, then: action);

    public void OpenDialog(int sub_festivity_id, FestivityParentType parent_type) => PullData(sub_festivity_id, () =>
    {
        // A festival type without a hoard dialog opens nothing, though the data has been pulled.
        if (FestivityUIFactory.Instance.GetHoardUIDialog(parent_type) is { } dialog) PopUpManager.Instance.LeadTo(dialog, new FestivityParam(sub_festivity_id));
    });

    public void UnlockPass(int sub_festivity_id, HoardPassType type)
    {
        if (IapHoardConfig.Manager.GetIapHoardConfig(sub_festivity_id, type) is not { } pass) return;
        // Outside the festival's time the player gets a message and no purchase is begun.
        if (GetToday(sub_festivity_id) is null) GameService.Toast(ResultCode.SubFestivityNotIntime, "");
        else BuyManager.Instance.buy(pass.iap_id, false, pass.id);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        _guard.End();
        // The result carries the id of the pass, not of the stall, so the stall is looked up in
        // the pass's row.
        if (int.TryParse(result.param, out var id) && IapHoardConfig.Get(id) is { } pass) PullData(pass.sub_festivity_id, null);
    }

    public void Clear()
    {
        _guard.Clear();
        _hoards.Clear();
    }

    /// <summary>Another prize is due, without a word from the server.</summary>
    void OnNextDay(object? _)
    {
        // Judging comes first, so that listeners to the event ask for the badge after it.
        _hoards.Judge();
        ClientEventManager.Instance.Update(ClientEventDef.HOARD_VIEW_UPDATE);
    }

    /// <summary>
    /// One due prize in any column is enough. A festival that is not on, or a hoard without rows,
    /// has none.
    /// </summary>
    static bool HasDue(MsgHoard hoard) => GetToday(hoard.sub_festivity_id) is { } today
        && HoardConfig.Manager.GetHoardConfigList(hoard.sub_festivity_id) is { } rows
        && rows.Exists(x => GetStates(hoard, x.day, today) is (HoardState.CanGet, _, _) or (_, HoardState.CanGet, _) or (_, _, HoardState.CanGet));
}
