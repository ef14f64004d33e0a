using System;
using Corvel;
using ServerCommon;

// One request at a time. After four without an answer it starts over from what the server says.
public abstract partial class FishingOprStateController
{
    const int MAX_REQUEST_NUM = 3;
    const float REFETCH_SECONDS = 3;

    int _request_num;
    bool _in_request, _is_cut_off;
    float _cut_off_time;

    protected abstract bool Has_Power { get; }

    /// <summary>Whether a cast may start.</summary>
    public virtual bool CheckClickFishingStart(bool show_tip)
    {
        if (Has_Power && _GetHookState() == FishHookState.NONE) return true;
        if (show_tip) Prompt.AutoAlert(Has_Power ? Lang.Get("FISH_STATE_ERROR") : Lang.Get("FISH_POWER_NOT_ENOUGH"));
        return false;
    }

    public void OnClickFishingStart()
    {
        if (!Is_Auto && Operate_State == FishingState.NONE && MayAsk()) RequestStart(OnStartAnswered, Unanswered);
    }

    public virtual void OnClickAutoFishing()
    {
        if (Operate_State != FishingState.NONE || !MayAsk()) return;
        if (Has_Power)
        {
            RequestAuto(OnStartAnswered, OnAutoFailed);
            return;
        }
        ResetGuard();
        Prompt.AutoAlert(Lang.Get("FISH_POWER_NOT_ENOUGH"));
        StopAuto();
    }

    public void _OnManualLookHookFinish()
    {
        if (MayAsk()) RequestOver(GetCursorId(), OnOverAnswered, Unanswered);
    }

    /// <summary>The state moves on when the manager announces that the fish is gone.</summary>
    public void OnAutoHandleFish()
    {
        if (Is_Auto && MayAsk()) RequestDisposal(ResetGuard, Unanswered);
    }

    public void ShowResult() => SwitchState(_IsNotHook() ? FishingState.FISHING_BREAK_HOOK : FishingState.FISHING_ESCAPE);

    protected abstract void RequestStart(Action<bool> succ, Action fail);

    protected abstract void RequestOver(int cursor_id, Action<FishOverState> succ, Action fail);

    protected abstract void RequestAuto(Action<bool> succ, Action<ResultCode> fail);

    /// <summary>What automatic fishing does with its fish.</summary>
    protected abstract void RequestDisposal(Action succ, Action fail);

    protected abstract void RequestData(Action succ);

    /// <summary>Counts the request that follows a yes.</summary>
    bool MayAsk()
    {
        if (_in_request) return false;
        if (_request_num > MAX_REQUEST_NUM)
        {
            StartOver();
            return false;
        }
        _request_num++;
        return _in_request = true;
    }

    void ResetGuard() => (_request_num, _in_request) = (0, false);

    void Unanswered() => _in_request = false;

    void StartOver()
    {
        (_is_open, _is_cut_off, _cut_off_time) = (false, true, 0);
        RequestData(() =>
        {
            if (_is_cut_off) Open();
        });
    }

    /// <summary>A player who has no button left must not depend on a single fetch.</summary>
    void WaitForServer(float delta_time)
    {
        if (_is_cut_off && (_cut_off_time += delta_time) >= REFETCH_SECONDS) StartOver();
    }

    /// <summary>A refusal may tell of a fish whose answer was lost.</summary>
    void OnStartAnswered(bool has_started)
    {
        if (has_started) SwitchState(FishingState.FISHING_START);
        else InitController();
    }

    void OnOverAnswered(FishOverState state)
    {
        if (state == FishOverState.SUCC) ShowResult();
        else InitController();
    }

    void OnAutoFailed(ResultCode code)
    {
        Unanswered();
        if (code != ResultCode.FishCanNotAutoFishing) return;
        StopAuto();
        InitController();
        ClientEventManager.Instance.Update(_notices.Cannot_Auto);
    }
}
