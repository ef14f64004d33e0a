/*
 * Ties the casts of the base class to FishManager for the main fishing scene. The base runs the
 * states and decides when to ask; the overrides here answer from Fish_Info and Hook_Info or pass a
 * request on with the base's callbacks. Nothing is stored here, so each answer is as fresh as the
 * manager's data: the hook must already hold the result when the callback of RequestOver runs,
 * because the base then reads _IsNotHook.
 */
using System;
using Corvel;
using ServerCommon;

/// <summary>The casts at the ordinary pools.</summary>
public sealed class FishOprStateController() : FishingOprStateController(FishSceneType.FishMain)
{
    protected override bool Has_Power => Fishing.Fish_Info.CheckFishPower();

    static FishManager Fishing => FishManager.Instance;

    public override int GetPoolId() => Fishing.Fish_Info.Pool_Id;

    public override int _GetHookFishId() => Fishing.Hook_Info.Fish_ID;

    public override bool _IsNotHook() => Fishing.Hook_Info.IsNotHook();

    public override bool _IsShakeOff() => Fishing.Hook_Info.IsShakeOff();

    /// <summary>
    /// Asked when the state with the dangling fish is entered. A manual cast gives false at once,
    /// since there is nothing to pause.
    /// </summary>
    public override bool _CheckPauseAuto() => Is_Auto && (Fishing.NeedNewBookStop() || Fishing.NeedNewRecordStop() || Fishing.NeedTaskStop());

    protected override FishHookState _GetHookState() => Fishing.Hook_Info.State;

    protected override void _AfterSwitchState() => ClientEventManager.Instance.Update(ClientEventDef.FISH_AFTER_SWITCH_STATE);

    protected override void RequestStart(Action<bool> succ, Action fail) => Fishing.FishingStart(GetPoolId(), succ, fail);

    protected override void RequestOver(int cursor_id, Action<FishOverState> succ, Action fail) => Fishing.FishingOver(cursor_id, succ, fail);

    protected override void RequestAuto(Action<bool> succ, Action<ResultCode> fail) => Fishing.AutoFishing(GetPoolId(), succ, fail);

    /// <summary>
    /// No failure callback: while the base is cut off, it fetches again after three seconds without
    /// an answer.
    /// </summary>
    protected override void RequestData(Action succ) => Fishing.FetchFishData(succ, null);

    protected override void RequestDisposal(Action succ, Action fail)
    {
        // The order is the priority, and the first match wins, so one fish leads to one request.
        // Selling is what remains when no other choice applies.
        if (Fishing.NeedAutoReplace()) Fishing.ReplaceFish(succ, fail);
        else if (Fishing.CanBreekInAutoReplace()) Fishing.BreedHookFish(succ, fail);
        else if (Fishing.NeedAutoCommitTask()) Fishing.CommitHookFish(succ, fail);
        else Fishing.SellHookFish(succ, fail);
    }
}
