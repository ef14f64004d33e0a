using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public static partial class ClientEventDef
{
    public const string FESTIVITY_GIFT_UPDATE_VIEW = "FESTIVITY_GIFT_UPDATE_VIEW";
}

/// <summary>The packs of a festival, free and priced.</summary>
[Buys(PayType.PAY_TYPE_FESTIVITY_GIFT)]
public sealed class FestivityGiftManager : GameSingleton<FestivityGiftManager>, IGameSingleton, IBuyManager, IFestivalStall
{
    readonly StallRecords<MsgUserFestivityGift> _gifts = new();
    readonly PurchaseGuard _guard = new();

    public bool Can_Buy_Gift => !_guard.IsBusy();

    public static bool IsInStock(MsgFestivityGift gift) => gift.Buy_Num < gift.Buy_Limit_Num;

    public static void Redraw() => ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_GIFT_UPDATE_VIEW);

    public MsgUserFestivityGift? GetMsgUserFestivityGift(int sub_festivity_id) => _gifts.Get(sub_festivity_id);

    public bool GetRedDot(int sub_festivity_id) => _gifts.IsLit(sub_festivity_id);

    public void PulData(int sub_festivity_id, Action? action) =>
        GameService.ServerPost(ServerApi.SERVER_API_GET_FESTIVITY_GIFT_DATA, new() { ["sub_festivity_id"] = sub_festivity_id }, Unpack(action));

    public void BuyFreeFestivityGift(int sub_festivity_id, int gift_id, Action? action) =>
        GameService.PostOnce(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT, new() { ["sub_festivity_id"] = sub_festivity_id, ["gift_id"] = gift_id }, Unpack(action),
            OnFailure.CatchUp(() => PulData(sub_festivity_id, action)));

    public void OpenDialog(int sub_festivity_id) =>
        PulData(sub_festivity_id, () => PopUpManager.Instance.AddPopUp(FestivityGiftUIDialog.Instance, new FestivityParam(sub_festivity_id)));

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    /// <summary>The confirmation names the stall, not the pack.</summary>
    public void OnBuySucc(MsgBuyResult result)
    {
        _guard.End();
        if (int.TryParse(result.param, out var sub_festivity_id)) PulData(sub_festivity_id, Redraw);
    }

    public void Clear()
    {
        _guard.Clear();
        _gifts.Clear();
    }

    void IFestivalStall.PullData(int sub_festivity_id, Action? action) => PulData(sub_festivity_id, action);

    void IFestivalStall.OpenDialog(int sub_festivity_id, FestivityParentType parent_type) => OpenDialog(sub_festivity_id);

    Action<MsgUserFestivityGift> Unpack(Action? then) => reply =>
    {
        if (reply is not null) _gifts.Store(reply.sub_festivity_id, reply, reply.festivity_gifts.Exists(x => x.Iap_Id == 0 && IsInStock(x)));
        then?.Invoke();
    };
}
