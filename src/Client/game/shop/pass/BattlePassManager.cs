using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The Wayfarer's Pass: which tracks are bought, and up to which step each is paid.</summary>
[Buys(PayType.PAY_TYPE_BATTLE_PASS)]
public sealed class BattlePassManager : GameSingleton<BattlePassManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    readonly PurchaseGuard _guard = new();
    bool _max_id_dirty = true, _data_dirty = true, _data_inited;
    int _max_award_id;
    BattlePassType _buy_type;

    public bool Silver_Unlocked { get; private set; }
    public bool Gold_Unlocked { get; private set; }
    public int Free_Picked { get; private set; }
    public int Silver_Picked { get; private set; }
    public int Gold_Picked { get; private set; }

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.BATTLE_PASS, 3, 0);

    public void SceneAction() => PullInfo(false);

    public bool IsReady() => !_data_dirty;

    public void PullInfo(bool force)
    {
        if (!_data_dirty && !force) Announce();
        else GameService.ServerPost<MsgBattlePass?>(ServerApi.SERVER_API_BATTLE_PASS_PULL_INFO, null, reply =>
        {
            _UnpackMsgBattlePass(reply ?? new());
            Announce();
        });
    }

    /// <summary>All that is due, on every track that is held. An answer without items follows a lost one, and is as true.</summary>
    public void PickAward() => GameService.PostOnce<MsgBattlePickAward?>(ServerApi.SERVER_API_BATTLE_PASS_PICK_AWARD, null, reply =>
    {
        if (reply?.battle_pick_info is null) return;
        _UnpackMsgBattlePass(reply.battle_pick_info);
        ClientEventManager.Instance.Update(ClientEventDef.BATTLE_PASS_GET_REWARD, reply.pick_thing_res);
    }, OnFailure.CatchUp(() => PullInfo(true), ReasonId.GET_BATTLE_PASS_AWARD));

    public void SetMaxIdDirty()
    {
        _max_id_dirty = true;
        Announce();
    }

    /// <summary>The last step that the won stages reach; 0 for none.</summary>
    public int GetMaxId()
    {
        if (_max_id_dirty) (_max_award_id, _max_id_dirty) = (BattlePassConfig.Manager.GetMaxIdCanPick(AdventureManager.Instance.Last_Adventure), false);
        return _max_award_id;
    }

    /// <summary>The first step with a prize that waits, else the last one that is reached; 1 on a new road.</summary>
    public int GetDueId()
    {
        var paid = int.Min(Free_Picked, int.Min(Silver_Unlocked ? Silver_Picked : int.MaxValue, Gold_Unlocked ? Gold_Picked : int.MaxValue));
        return int.Clamp(paid + 1, 1, int.Max(1, GetMaxId()));
    }

    public bool ShowRedDot() => _data_inited && (Free_Picked < GetMaxId() || Silver_Unlocked && Silver_Picked < GetMaxId() || Gold_Unlocked && Gold_Picked < GetMaxId());

    public void UnlockSilver() => Offer(BattlePassType.SILVER, Lang.Get("BUY_BATTLE_PASS_TITLE_SILVER"), BattlePassConfig.Manager.Silver_Condition_Rewards);

    public void UnlockGold() => Offer(BattlePassType.GOLD, Lang.Get("BUY_BATTLE_PASS_TITLE_GOLD"), BattlePassConfig.Manager.Gold_Condition_Rewards);

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    /// <summary>The confirmation names the track: the offer that was opened last may be another, or none after a new start.</summary>
    public void OnBuySucc(MsgBuyResult result)
    {
        _data_dirty = true;
        PullInfo(false);
        _guard.End();
        PopUpManager.Instance.AddPopUp(BattlePassUnlockUIDialog.Instance, int.TryParse(result.param, out var track) ? (BattlePassType)track : _buy_type);
    }

    public void Clear()
    {
        _UnpackMsgBattlePass(new());
        (_max_id_dirty, _data_dirty, _data_inited) = (true, true, false);
        _guard.Clear();
    }

    static void Announce() => ClientEventManager.Instance.Update(ClientEventDef.BATTLE_PASS_PULL_INFO_SUCCESS, null);

    void Offer(BattlePassType track, string title, List<ThingBase> later)
    {
        if (IapBattlePassConfig.Get((int)track) is not { } product) return;
        _buy_type = track;
        CommonFundConfirmUIDialog.Show(title, BattlePassThingDetailConfig.Get((int)track)?.Buy_Rewards, later, product.iap_id, false, (int)track);
    }

    void _UnpackMsgBattlePass(MsgBattlePass msg)
    {
        (Silver_Unlocked, Gold_Unlocked) = (msg.silver_unlock == 1, msg.gold_unlock == 1);
        (Free_Picked, Silver_Picked, Gold_Picked) = (msg.free_picked, msg.silver_picked, msg.gold_picked);
        (_data_inited, _data_dirty) = (true, false);
    }
}
