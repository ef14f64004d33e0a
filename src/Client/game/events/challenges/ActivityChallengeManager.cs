/*
 * Answers for each stall, by its sub festivity id, what its challenges are and which dots are lit.
 * The challenge data and its dot live in Stalls; the exchange dots are worked out here from the
 * shop's products and the purse. Reading them does not renew them, so CheckExchangeReddot has to
 * run after stock or balance has changed.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A festival's challenges, and whether its coins buy something. The server counts.</summary>
public sealed class ActivityChallengeManager : GameSingleton<ActivityChallengeManager>, IGameSingleton, IFestivalStall
{
    readonly Stalls<MsgActivityChallenge> _challenges = new(
        ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_DATA, ClientEventDef.ACTIVITY_CHALLENGE_VIEW, x => x.task_info.Exists(task => task.state == ActivityChallengeTaskState.COMPLETE));
    /// <summary>
    /// Holds the ids of stalls, not of products, so several products within reach light one dot.
    /// </summary>
    readonly HashSet<int> _exchange_reddots = [];

    /// <summary>Purchases that are left of an exchange's product.</summary>
    public static int Remaining(ShopProductDetail product) => int.Max(0, product.limit_count - ShopManager.Instance.GetLimitedCurrentCount(product.product_id));

    public static bool CanExchange(ShopProductDetail product) =>
        product.cost is { } cost && Remaining(product) > 0 && FestivityCoinManager.Instance.CheckEnough(cost.Id, cost.Count, false);

    public void PullData(int sub_festivity_id, Action? action) => _challenges[sub_festivity_id].Pull(action);

    public void GetReward(int sub_festivity_id, int task_id, Action? action = null) =>
        _challenges[sub_festivity_id].Ask(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD, new() { ["task_id"] = task_id }, action);

    /// <summary>
    /// The dialog opens from the pull's callback, because ActivityChallengeUIDialog draws nothing
    /// when the stall's data is missing. A parent type without a dialog opens nothing.
    /// </summary>
    public void OpenDialog(int sub_festivity_id, FestivityParentType parent_type) => PullData(sub_festivity_id, () =>
    {
        if (FestivityUIFactory.Instance.GetActivityChallengeDialog(parent_type) is { } dialog) PopUpManager.Instance.LeadTo(dialog, new FestivityParam(sub_festivity_id));
    });

    public MsgActivityChallenge? GetMsgActivityChallenge(int sub_festivity_id) => _challenges[sub_festivity_id].Latest;

    public bool GetRedDot(int sub_festivity_id) => _challenges.IsLit(sub_festivity_id);

    public bool GetExchangeRedDot(int sub_festivity_id) => _exchange_reddots.Contains(sub_festivity_id);

    /// <summary>
    /// Callers that go through the interface get both dots joined. The class's own GetRedDot tells
    /// of the challenges alone.
    /// </summary>
    bool IFestivalStall.GetRedDot(int sub_festivity_id) => GetRedDot(sub_festivity_id) || GetExchangeRedDot(sub_festivity_id);

    public void AddReddot(int sub_festivity_id) => _challenges.Light(sub_festivity_id);

    public void CheckExchangeReddot()
    {
        // The set is built anew, so a stall whose last product within reach is gone loses its dot.
        _exchange_reddots.Clear();
        if (ShopManager.Instance.GetProductSortList(ShopProductType.FESTIVITY_SHOP) is not { } products) return;
        // CanExchange is true only with a cost, so the cost can be read here. The coin's row names
        // the stall to light.
        foreach (var product in products)
            if (CanExchange(product)) _exchange_reddots.Add(FestivityCoinConfig.Get(product.cost!.Id)!.sub_festivity_id);
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_ACTIVITY_CHALLENGE_REDDOT_VIEW);
    }

    public void Clear()
    {
        _challenges.Clear();
        _exchange_reddots.Clear();
    }
}
