/*
 * Keeps the set of one-time packs that the player has bought, so that callers can ask IfCanBuy
 * whether one is still to be had. PullData replaces the set with the server's record when a scene
 * is entered, and OnBuySucc adds to it after a purchase; both read the pack's number through
 * Record. Until the first reply IsReady is false and the set holds nothing from the server, so an
 * answer from IfCanBuy means little before then.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The packs that a player can buy once in his life, and which of them he has.</summary>
[Buys(PayType.PAY_TYPE_ONCE_SPECIFAL_GIFT)]
public sealed class OnceSpecialGiftManager : GameSingleton<OnceSpecialGiftManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    readonly HashSet<OnceSpecialGiftType> _buy_record = [];
    readonly PurchaseGuard _guard = new();
    bool _initialize;

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.NONE, 3, 1);

    public void Clear()
    {
        _initialize = false;
        _buy_record.Clear();
        _guard.Clear();
    }

    public void SceneAction() => PullData();

    public bool IsReady() => _initialize;

    public bool IfCanBuy(OnceSpecialGiftType type) => !_buy_record.Contains(type);

    public void PullData() => GameService.ServerPost<MsgOnceSpecialGift>(ServerApi.SERVER_API_ONCE_SPECIAL_GIFT_PULL_DATA, null, reply =>
    {
        if (reply is null) return;
        _initialize = true;
        _buy_record.Clear();
        // A record of "2|5" adds the types 2 and 5. An empty record splits into one empty part,
        // which Record refuses, so the set stays empty.
        foreach (var part in reply.buy_record.Split('|')) Record(part);
    });

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    /// <summary>After a purchase the guard stays shut until the next start.</summary>
    public void OnBuySucc(MsgBuyResult result)
    {
        if (Record(result.param)) ClientEventManager.Instance.Update(ClientEventDef.BUY_ONCE_SPECIAL_GIFT_SUCCESS);
        else _guard.End();
    }

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    bool Record(string text)
    {
        if (!int.TryParse(text, out var type)) return false;
        _buy_record.Add((OnceSpecialGiftType)type);
        return true;
    }
}
