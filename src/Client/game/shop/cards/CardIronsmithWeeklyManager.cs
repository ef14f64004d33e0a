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
    int _finish_time, _left_day;
    bool _can_get_reward, _initialized;

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.CHEST_DELEGATE, 3, 0);

    public void SceneAction() => PullData(null);

    public bool IsReady() => _initialized;

    public bool IsIronsmithCard() => TimeUtil.Now < _finish_time;

    public int LeftDay() => _left_day;

    public bool CanGetReward() => _can_get_reward;

    public void OpenUIDialog() => PullData(() => PopUpManager.Instance.AddPopUp(BlackSmithCardUIDialog.Instance));

    public void PullData(Action? success_callback) => GameService.ServerPost<MsgUserCardIronsmithWeekly?>(ServerApi.SERVER_API_IRONSMITH_PULL_DATA, null, reply =>
    {
        _initialized = true;
        UnpackData(reply);
        success_callback?.Invoke();
    });

    public void GetEverydayReward() =>
        GameService.PostOnce<MsgUserCardIronsmithWeekly?>(ServerApi.SERVER_API_IRONSMITH_GET_EVERYDAY_REWARD, null, UnpackData, OnFailure.CatchUp(SceneAction));

    public void UnpackData(MsgUserCardIronsmithWeekly? msg)
    {
        if (msg is null) return;
        (_finish_time, _can_get_reward, _left_day) = (msg.finish_time, msg.can_get_reward != 0, msg.left_day);
        ClientEventManager.Instance.Update(ClientEventDef.CARD_IRONSMITH_INFO_CHANGE, null);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        PullData(null);
        _guard.End();
    }

    public void Clear()
    {
        (_finish_time, _left_day, _can_get_reward, _initialized) = (0, 0, false, false);
        _guard.Clear();
    }
}
