/*
 * Keeps the state of both level funds and runs their pulls, claims, purchases and red dots.
 * Records arrive by pull, claim reply or sync, and UnpackLevelFundData stores them, reports a
 * newly bought track and updates the dot. Level events recheck the dots without a pull. The guard
 * is taken in OnBuyStart and, after a successful purchase, held until a pull has ended.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The two funds: prizes for levels of the hero and of the chest, each on a free and a bought track.</summary>
[Buys(PayType.LEVEL_FUND)]
public sealed class LevelFundManager : GameSingleton<LevelFundManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    /// <summary>What is picked is the id of the last step that is paid.</summary>
    public sealed record LevelFundData(LevelFundType Type, bool Is_Unlock_Advance, int Free_Picked, int Advance_Picked);

    static readonly (LevelFundType Type, FunctionType Function)[] _funds =
        [(LevelFundType.Role_Level, FunctionType.ROLE_LEVEL_FUND), (LevelFundType.Box_Level, FunctionType.BOX_LEVEL_FUND)];

    readonly Dictionary<LevelFundType, LevelFundData> _type_2_data_dic = [];
    /// <summary>
    /// _ready holds the funds whose first pull has ended or was not needed; _lit holds those with a
    /// reward to claim.
    /// </summary>
    readonly HashSet<LevelFundType> _ready = [], _lit = [];
    readonly PurchaseGuard _guard = new();

    /// <summary>The fund whose dialog is shown.</summary>
    public LevelFundType Current_Type { get; private set; }

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.FUNC_UNLOCK, OnFunctionUnlock);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_LEVEL, OnLevel);
        ClientEventManager.Instance.Attach(ClientEventDef.CHEST_LEVEL_UP, OnLevel);
    }

    public void Clear()
    {
        _type_2_data_dic.Clear();
        _ready.Clear();
        _lit.Clear();
        _guard.Clear();
        // Attached in Initialize; without this a cleared manager would go on reacting to the
        // events.
        ClientEventManager.Instance.Detach(ClientEventDef.FUNC_UNLOCK, OnFunctionUnlock);
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_LEVEL, OnLevel);
        ClientEventManager.Instance.Detach(ClientEventDef.CHEST_LEVEL_UP, OnLevel);
    }

    public void SceneAction()
    {
        // A fund that is still closed is not pulled but counts as ready, or IsReady would stay
        // false until it opened.
        foreach (var (type, function) in _funds)
            if (FuncUnlockManager.Instance.IsOpen(function)) PullData(type, null);
            else _ready.Add(type);
    }

    public bool IsReady() => _ready.Contains(LevelFundType.Role_Level) && _ready.Contains(LevelFundType.Box_Level);

    public LevelFundData? GetLevelFundData(LevelFundType type) => _type_2_data_dic.GetValueOrDefault(type);

    public bool IsUnlockAdvance(LevelFundType type) => GetLevelFundData(type) is { Is_Unlock_Advance: true };

    public bool IfShowReddot(LevelFundType type) => _lit.Contains(type);

    public void SetCurrentType(LevelFundType type) => Current_Type = type;

    public void PullData(LevelFundType type, Action? success_callback) =>
        GameService.ServerPost<MsgLevelFund?>(ServerApi.SERVER_API_LEVEL_FUND_PULL, new() { ["type"] = type }, reply =>
        {
            _ready.Add(type);
            UnpackLevelFundData(reply);
            success_callback?.Invoke();
            _guard.End();
        }, OnFailure.Tell(() =>
        {
            // Failure marks the fund ready too, so IsReady does not hang on one lost pull.
            _ready.Add(type);
            _guard.End();
        }));

    /// <summary>An answer without items follows a lost one: the steps are paid all the same.</summary>
    public void OneKeyGetLevelFundAward(LevelFundType type) =>
        GameService.PostOnce<MsgLevelFundPickAward?>(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD, new() { ["type"] = type }, reply =>
        {
            // The reply carries the new record, which is stored before the popup and the event, so
            // listeners read the new state.
            UnpackLevelFundData(reply?.fund_pick_info);
            if (reply?.pick_thing_res is { Length: > 0 } items) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, ThingFactory.ParseList(items));
            TellPicked();
        }, OnFailure.CatchUp(() => PullData(type, TellPicked),
            type == LevelFundType.Role_Level ? ReasonId.GET_ROLE_LEVEL_FUND_AWARD : ReasonId.GET_BOX_LEVEL_FUND_AWARD));

    public void UnpackLevelFundData(MsgLevelFund? msg)
    {
        if (msg is null) return;
        var type = (LevelFundType)msg.type;
        var was_bought = IsUnlockAdvance(type);
        _type_2_data_dic[type] = new(type, msg.is_unlock_advance != 0, msg.free_picked, msg.advance_picked);
        // Raised after the record is stored, so listeners see the bought state. No record counts
        // as not bought, so a first record that is already bought raises it too.
        if (!was_bought && IsUnlockAdvance(type)) ClientEventManager.Instance.Update(ClientEventDef.LEVEL_FUND_UNLOCK_ADVANCE, type);
        _SetRedDot(type);
    }

    public void OpenDialog(LevelFundType type, bool pull_data)
    {
        if (pull_data) PullData(type, () => _OpenUIDialog(type));
        else _OpenUIDialog(type);
    }

    public void UnlockAdvance(LevelFundType type)
    {
        // Without a pay row there is nothing to sell. This opens the confirmation; the track
        // itself opens when a later record says so.
        if (LevelFundPayConfig.Get((int)type) is not { } pay) return;
        var title = Lang.Get("BUY_LEVEL_FUND_TITLE_" + type.ToString().ToUpperInvariant());
        CommonFundConfirmUIDialog.Show(title, ThingFactory.ParseList(pay.buy_reward), LevelFundConfig.Manager.GetConditionRewards(type), pay.iap_id, false, pay.type);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        // The pull ends the guard in both outcomes, so it is ended here just when no pull is
        // started.
        if (int.TryParse(result.param, out var type)) PullData((LevelFundType)type, null);
        else _guard.End();
    }

    static void TellPicked() => ClientEventManager.Instance.Update(ClientEventDef.LEVEL_FUND_PICKED_AWARD, null);

    static void _OpenUIDialog(LevelFundType type)
    {
        if (type == LevelFundType.Role_Level) PopUpManager.Instance.LeadTo(FundRoleLevelUIDialog.Instance);
        else if (type == LevelFundType.Box_Level) PopUpManager.Instance.LeadTo(FundChestLevelUIDialog.Instance);
    }

    void OnFunctionUnlock(object? opened)
    {
        // The event's argument is compared as an object, so null or another type matches no fund.
        foreach (var (type, function) in _funds)
            if (function.Equals(opened)) PullData(type, null);
    }

    void OnLevel(object? _)
    {
        foreach (var (type, _) in _funds) _SetRedDot(type);
    }

    void _SetRedDot(LevelFundType type)
    {
        // With no step reached or no record, the dot stays as it was.
        if (LevelFundConfig.Manager.GetMaxCanRewardCfg(type) is not { } reached || GetLevelFundData(type) is not { } fund) return;
        // With step 5 reached, Free_Picked 5 and Advance_Picked 2, the dot lights if the track is
        // bought and goes out if not.
        if (fund.Free_Picked < reached.id || fund.Is_Unlock_Advance && fund.Advance_Picked < reached.id) _lit.Add(type);
        else _lit.Remove(type);
    }
}
