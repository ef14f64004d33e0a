/*
 * Holds the server's latest word on the packs of each gift stall and handles both ways of getting
 * one. Free packs are asked for directly through the stall's entry in _gifts, while priced ones
 * are bought elsewhere and report back through OnBuyStart, OnBuyFail and OnBuySucc. The purchase
 * guard is taken at the start and released by either outcome.
 */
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
    /// <summary>
    /// The badge counts free packs, those with Iap_Id 0, that still have stock; a priced pack does
    /// not light it.
    /// </summary>
    readonly Stalls<MsgUserFestivityGift> _gifts =
        new(ServerApi.SERVER_API_GET_FESTIVITY_GIFT_DATA, ClientEventDef.FESTIVITY_GIFT_UPDATE_VIEW, x => x.festivity_gifts.Exists(gift => gift.Iap_Id == 0 && IsInStock(gift)));
    readonly PurchaseGuard _guard = new();

    public bool Can_Buy_Gift => !_guard.IsBusy();

    /// <summary>
    /// With a limit of 3, two bought leaves the pack in stock and three does not. A limit of 0 is
    /// sold out from the start.
    /// </summary>
    public static bool IsInStock(MsgFestivityGift gift) => gift.Buy_Num < gift.Buy_Limit_Num;

    public MsgUserFestivityGift? GetMsgUserFestivityGift(int sub_festivity_id) => _gifts[sub_festivity_id].Latest;

    public bool GetRedDot(int sub_festivity_id) => _gifts.IsLit(sub_festivity_id);

    public void PulData(int sub_festivity_id, Action? action) => _gifts[sub_festivity_id].Pull(action);

    public void BuyFreeFestivityGift(int sub_festivity_id, int gift_id, Action? action = null) =>
        _gifts[sub_festivity_id].Ask(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT, new() { ["gift_id"] = gift_id }, action);

    /// <summary>
    /// The dialog opens from the callback of the pull, so it can draw from the reply at once.
    /// </summary>
    public void OpenDialog(int sub_festivity_id) =>
        PulData(sub_festivity_id, () => PopUpManager.Instance.LeadTo(FestivityGiftUIDialog.Instance, new FestivityParam(sub_festivity_id)));

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    /// <summary>The confirmation names the stall, not the pack.</summary>
    public void OnBuySucc(MsgBuyResult result)
    {
        _guard.End();
        // Pulling again brings the new purchase counts; a param that is no number leaves the data
        // as it is.
        if (int.TryParse(result.param, out var sub_festivity_id)) PulData(sub_festivity_id, null);
    }

    public void Clear()
    {
        _guard.Clear();
        _gifts.Clear();
    }

    void IFestivalStall.PullData(int sub_festivity_id, Action? action) => PulData(sub_festivity_id, action);

    void IFestivalStall.OpenDialog(int sub_festivity_id, FestivityParentType parent_type) => OpenDialog(sub_festivity_id);
}
