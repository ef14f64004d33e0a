/*
 * Keeps one model per common card type and routes pulls, claims, server records and purchase
 * results to it. Models are made on first need, and Clear drops them together with their purchase
 * guards. Purchase callbacks carry the card type as text, which Numbered turns back into a model.
 */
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

    public void PullCardData(UserCardType card_type, Action? success_callback) => GetOrCreateCard(card_type).Record.Pull(success_callback);

    public void GetdailyReward(UserCardType card_type, Action? action = null) => GetOrCreateCard(card_type).Record.Ask(ServerApi.SERVER_API_COMMON_CARD_GET_DAILY_REWARD, then: action);

    public void Unpack(MsgUserCardCommon? msg)
    {
        // NONE is dropped here, since GetOrCreateCard would otherwise make a model for it.
        if (msg is not null && msg.card_type != UserCardType.NONE) GetOrCreateCard(msg.card_type).Record.Take(msg);
    }

    /// <summary>
    /// Text that is no number refuses the purchase, as there is no card to guard.
    /// </summary>
    public bool OnBuyStart(IapProductConfig config, string gift_id) => Numbered(gift_id)?.OnBuyStart() ?? false;

    public void OnBuySucc(MsgBuyResult result) => Numbered(result.param)?.OnBuySucc();

    public void OnBuyFail(IapProductConfig config, string gift_id) => Numbered(gift_id)?.OnBuyFail();

    public void Clear() => _card_map.Clear();

    UserCardCommonModel? Numbered(string text) => int.TryParse(text, out var type) ? GetOrCreateCard((UserCardType)type) : null;
}
