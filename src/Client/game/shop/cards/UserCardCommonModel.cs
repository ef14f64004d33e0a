/*
 * Holds one common card: the times from its last record and the guard of its purchase. Unpack
 * stores the times, and validity, daily gift and days left are worked out from them against
 * TimeUtil when asked. Purchase steps first change the guard and then raise their event.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A card whose days and daily gift the client works out from its times.</summary>
public sealed class UserCardCommonModel(UserCardType card_type)
{
    readonly PurchaseGuard _guard = new();

    public Mirror<MsgUserCardCommon> Record => field ??=
        new(ServerApi.SERVER_API_COMMON_CARD_PULL_DATA, ClientEventDef.COMMON_CARD_UPDATE, Unpack, () => new() { ["card_type"] = card_type.ToString() });

    public UserCardType Card_Type => card_type;
    public int Card_Id => (int)card_type;
    public int Charge_Time { get; private set; }
    public int End_Time { get; private set; }
    public int Reward_Time { get; private set; }
    public string Extra_Data { get; private set; } = "";
    public bool Can_Buy => !_guard.IsBusy();

    /// <summary>
    /// Before a record the times are 0, so the card counts as ended.
    /// </summary>
    public bool IsValid() => End_Time >= TimeUtil.Now;

    public bool CanGetDailyReward() => IsValid() && Reward_Time < TimeUtil.GetTimeOfToday();

    /// <summary>
    /// Whole days, the rest cut off: an End_Time two and a half days past GetTimeOfToday gives 2.
    /// </summary>
    public int GetLeftDay() => (End_Time - TimeUtil.GetTimeOfToday()) / TimeUtil.DAY_SECOND;

    public string GetPriceText() => IapProductConfig.Get(CardCommonConfig.Get(Card_Id)?.iap_id ?? 0)?.GetPriceText() ?? "";

    public bool OnBuyStart()
    {
        if (!_guard.TryStart()) return false;
        // The guard is taken before this, so listeners that redraw already find Can_Buy false.
        ClientEventManager.Instance.Update(ClientEventDef.BUY_COMMON_CARD_START, card_type);
        return true;
    }

    /// <summary>The new record comes by a push.</summary>
    public void OnBuySucc() => EndPurchase(ClientEventDef.BUY_COMMON_CARD_SUCC);

    public void OnBuyFail() => EndPurchase(ClientEventDef.BUY_COMMON_CARD_FAIL);

    void EndPurchase(string event_key)
    {
        _guard.End();
        ClientEventManager.Instance.Update(event_key, card_type);
    }

    void Unpack(MsgUserCardCommon msg) => (Charge_Time, End_Time, Reward_Time, Extra_Data) = (msg.charge_time, msg.end_time, msg.reward_time, msg.extra_data);
}
