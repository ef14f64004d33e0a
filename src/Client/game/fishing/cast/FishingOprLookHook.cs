/*
 * Times the needle and keeps the rod moving meanwhile. Each step the base first calls
 * _CheckTimeOver; only if the state is still current are the clocks moved on and a new idle clip
 * chosen. A manual end asks the server, while an automatic one shows the result that came with the
 * start.
 */
using System;
using Engine;

/// <summary>The float bobs and the needle runs, until the player stops it or four seconds are over.</summary>
public sealed class FishingOprLookHook(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_LOOK_HOOK, FishAnimState.KAN_GOU_IDLE_1)
{
    const float OPR_TIME = 4;

    float _opr_time, _clip_left;
    bool _is_over;

    /// <summary>Starts no clip: that of the throw is not over yet.</summary>
    public override void OnEnter()
    {
        (_opr_time, _is_over, _clip_left) = (0, false, Controller.Next_State_Anim_Delay_Time);
        // Clears the colour of the last cast; otherwise a manual cast would end at its first
        // check.
        Controller._Cursor_Id = 0;
        if (!Controller.Is_Auto) Controller.OnFishCursorShowView();
    }

    public override void Update(float scaled_time, float plain_time)
    {
        base.Update(scaled_time, plain_time);
        // The base call may have switched states, and an idle clip started now would replace that
        // of the next state.
        if (Controller.Operate_State != State_Type) return;
        // Scaled time: with the card's factor of 1.5, the four seconds pass in about 2.7.
        _opr_time += scaled_time;
        if (!HasReached(0, _clip_left -= scaled_time)) return;
        var clip = Rng.Dice.Next(2) == 0 ? FishAnimState.KAN_GOU_IDLE_1 : FishAnimState.KAN_GOU_IDLE_2;
        _clip_left = LengthOf(clip);
        _PlayAnimation(clip);
    }

    protected override void _CheckTimeOver()
    {
        // Once over, it goes on to the finish at each step, which repeats an unanswered request;
        // the cursor is hidden only the first time.
        if (!_is_over && Controller.GetCursorId() < 1 && !HasReached(_opr_time, OPR_TIME)) return;
        if (!_is_over && !Controller.Is_Auto) Controller.OnFishCursorHideView();
        _is_over = true;
        _OnStateFinish();
    }

    protected override void _OnStateFinish()
    {
        if (Controller.Is_Auto) Controller.ShowResult();
        else Controller._OnManualLookHookFinish();
    }
}
