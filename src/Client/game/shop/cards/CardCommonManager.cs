using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The common cards by their type; so far the fishing card alone. Gift id and confirmation name the type.</summary>
[Buys(PayType.PAY_TYPE_FISH_MONTHLY_CARD)]
public sealed class CardCommonManager : GameSingleton<CardCommonManager>, IGameSingleton, IBuyManager
{
    readonly Dictionary<UserCardType, UserCardCommonModel> _card_map = [];

    public UserCardCommonModel GetOrCreateCard(UserCardType card_type) => _card_map.TryGetValue(card_type, out var card) ? card : _card_map[card_type] = new(card_type);

    public void PullCardData(UserCardType card_type, Action? success_callback) =>
        GameService.ServerPost(ServerApi.SERVER_API_COMMON_CARD_PULL_DATA, Naming(card_type), UnpackThen(success_callback));

    public void GetdailyReward(UserCardType card_type, Action? success_callback) =>
        GameService.PostOnce(ServerApi.SERVER_API_COMMON_CARD_GET_DAILY_REWARD, Naming(card_type), UnpackThen(success_callback), OnFailure.CatchUp(() => PullCardData(card_type, null)));

    public void Unpack(MsgUserCardCommon? msg)
    {
        if (msg is null || msg.card_type == UserCardType.NONE) return;
        var card = GetOrCreateCard(msg.card_type);
        card.Unpack(msg);
        ClientEventManager.Instance.Update(ClientEventDef.COMMON_CARD_UPDATE, card);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => Numbered(gift_id)?.OnBuyStart() ?? false;

    public void OnBuySucc(MsgBuyResult result) => Numbered(result.param)?.OnBuySucc();

    public void OnBuyFail(IapProductConfig config, string gift_id) => Numbered(gift_id)?.OnBuyFail();

    public void Clear() => _card_map.Clear();

    static Dictionary<string, object?> Naming(UserCardType card_type) => new() { ["card_type"] = card_type.ToString() };

    Action<MsgUserCardCommon?> UnpackThen(Action? callback) => reply =>
    {
        Unpack(reply);
        callback?.Invoke();
    };

    UserCardCommonModel? Numbered(string text) => int.TryParse(text, out var type) ? GetOrCreateCard((UserCardType)type) : null;
}
