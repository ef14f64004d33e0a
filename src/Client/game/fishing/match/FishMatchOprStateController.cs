/*
 * Connects the shared casting controller to the match. The base class runs the cast, while the
 * overrides give it the state from Match_Hook and Match_Model and send its requests through
 * FishMatchManager. Starting by hand or automatically also needs an open season and power left,
 * which is checked here before the base class goes on.
 */
using System;
using ServerCommon;

/// <summary>The casts in the match.</summary>
public sealed class FishMatchOprStateController() : FishingOprStateController(FishSceneType.FishMatch)
{
    protected override bool Has_Power => Match.Match_Model.CheckPower();

    static FishMatchManager Match => FishMatchManager.Instance;

    public override int GetPoolId() => Match.Pool_Id;

    public override int _GetHookFishId() => Match.Match_Hook.Fish_ID;

    public override bool _IsNotHook() => Match.Match_Hook.IsNotHook();

    public override bool _IsShakeOff() => Match.Match_Hook.IsShakeOff();

    /// <summary>The end of the match is told first: no soup helps then.</summary>
    public override bool CheckClickFishingStart(bool show_tip)
    {
        if (Match.Match_Season.Is_Sesason_Open && Has_Power) return base.CheckClickFishingStart(show_tip);
        // With show_tip false the refusal is silent, and the caller learns of it only by the
        // result.
        if (show_tip) Prompt.AutoAlert(Match.Why_No_Cast);
        return false;
    }

    public override void OnClickAutoFishing()
    {
        if (Match.Match_Season.Is_Sesason_Open && Has_Power)
        {
            base.OnClickAutoFishing();
            return;
        }
        Prompt.AutoAlert(Match.Why_No_Cast);
        // Without this, auto fishing would stay on although no cast can follow.
        StopAuto();
        InitController();
    }

    protected override FishHookState _GetHookState() => Match.Match_Hook.State;

    protected override void RequestStart(Action<bool> succ, Action fail) => Match.FishingStart(succ, fail);

    protected override void RequestOver(int cursor_id, Action<FishOverState> succ, Action fail) => Match.FishingOver(cursor_id, succ, fail);

    protected override void RequestAuto(Action<bool> succ, Action<ResultCode> fail) => Match.AutoFishing(succ, fail);

    protected override void RequestData(Action succ) => Match.FetchMatchData(succ, null);

    /// <summary>
    /// A catch in the match can only be handed in, so disposal means commit. The result code is
    /// dropped, as fail takes none.
    /// </summary>
    protected override void RequestDisposal(Action succ, Action fail) => Match.FishMatchCommit(succ, _ => fail());
}
