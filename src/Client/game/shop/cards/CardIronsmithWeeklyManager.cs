/*
 * Holds the smith's weekly card as the server last reported it, and guards its purchase. Records
 * enter by a pull on scene entry, by the sync handler or after a purchase, and the state queries
 * read the latest one. Without a record they answer no card, no reward and zero days.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The smith's weekly card: the automatic opening takes more chests at once and may put pieces on.</summary>
[Buys(PayType.CARD_IRON_SMITH_WEEKLY)]
public sealed class CardIronsmithWeeklyManager : GameSingleton<CardIronsmithWeeklyManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    readonly PurchaseGuard _guard = new();

    Mirror<MsgUserCardIronsmithWeekly> Card => field ??= new(ServerApi.SERVER_API_IRONSMITH_PULL_DATA, ClientEventDef.CARD_IRONSMITH_INFO_CHANGE);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.CHEST_DELEGATE, 3, 0);

    public void SceneAction() => PullData(null);

    public bool IsReady() => Card.Is_Known;

    /// <summary>
    /// Without a record the comparison with null is false; at finish_time itself the card has
    /// already ended.
    /// </summary>
    public bool IsIronsmithCard() => TimeUtil.Now < Card.Latest?.finish_time;

    public int LeftDay() => Card.Latest?.left_day ?? 0;

    public bool CanGetReward() => Card.Latest is { can_get_reward: not 0 };

    /// <summary>
    /// The dialog is opened from the pull's callback, so it draws from a fresh record.
    /// </summary>
    public void OpenUIDialog() => PullData(() => PopUpManager.Instance.LeadTo(BlackSmithCardUIDialog.Instance));

    public void PullData(Action? success_callback) => Card.Pull(success_callback);

    public void GetEverydayReward() => Card.Ask(ServerApi.SERVER_API_IRONSMITH_GET_EVERYDAY_REWARD);

    public void UnpackData(MsgUserCardIronsmithWeekly msg) => Card.Take(msg);

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        PullData(null);
        _guard.End();
    }

    public void Clear()
    {
        Card.Forget();
        _guard.Clear();
    }
}
