using Corvel;

public enum FishingState
{
    NONE = 0,
    FISHING_START = 1,
    FISHING_LOOK_HOOK = 2,
    FISHING_BREAK_HOOK = 3,
    FISHING_ESCAPE = 4,
    FISHING_SHAKE_OFF = 5,
    FISHING_OVER = 6,
    FISHING_GAIN = 7,
}

/// <summary>A stage of a cast: it plays a clip of the rod and ends with it. Until something switches, it ends again at every step.</summary>
public abstract class FishingOprState(FishingOprStateController controller, FishingState state_type, FishAnimState anim_state)
{
    public FishingState State_Type => state_type;

    protected FishingOprStateController Controller => controller;
    /// <summary>Seconds spent in it.</summary>
    protected float Start_Time { get; set; }
    protected virtual float Length => LengthOf(anim_state);
    /// <summary>Whether its effect shows the part named "line".</summary>
    protected virtual bool Plays_Line => true;

    public virtual void OnEnter()
    {
        Start_Time = 0;
        _PlayAnimation(anim_state);
    }

    public virtual void OnExit() { }

    /// <param name="scaled_time">Faster with the fishing card.</param>
    /// <param name="plain_time">As the game's clock has it.</param>
    public virtual void Update(float scaled_time, float plain_time)
    {
        controller.Rod?.UpdateView(state_type == FishingState.NONE ? plain_time : scaled_time);
        Start_Time += scaled_time;
        _CheckTimeOver();
    }

    protected static float LengthOf(FishAnimState clip) => FishOprManager.Instance.GetAnimationTime(clip);

    protected static bool HasReached(float time, float end) => MathUtil.CompareTo(time, end) >= 0;

    protected virtual void _PlayAnimation(FishAnimState clip) => controller.PlayAnimation(clip, Plays_Line);

    protected virtual void _CheckTimeOver()
    {
        if (HasReached(Start_Time, Length)) _OnStateFinish();
    }

    protected abstract void _OnStateFinish();
}

/// <summary>Waits for the button, or lets the next automatic cast begin.</summary>
public sealed class FishingOprNone(FishingOprStateController controller) : FishingOprState(controller, FishingState.NONE, FishAnimState.IDLE_SKY)
{
    public override void OnEnter()
    {
        base.OnEnter();
        Controller.FollowSettingAuto();
        Controller.OnFishStartShowView();
        Controller.Rod?.RemoveFishView();
    }

    public override void OnExit() => Controller.OnFishStartHideView();

    /// <summary>The switch comes first, so that a rod that was switched off casts no more.</summary>
    public override void Update(float scaled_time, float plain_time)
    {
        if (Controller.FollowSettingAuto())
        {
            if (Controller.Is_Auto) Controller.OnFishStartHideView();
            else Controller.OnFishStartShowView();
        }
        base.Update(scaled_time, plain_time);
    }

    protected override void _OnStateFinish()
    {
        if (Controller.Is_Auto) Controller.OnClickAutoFishing();
    }
}

/// <summary>The throw. Its clip runs on into the next state.</summary>
public sealed class FishingOprStart(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_START, FishAnimState.SHUAI_GAN)
{
    protected override float Length => 1;

    public override void OnEnter()
    {
        base.OnEnter();
        Controller.Next_State_Anim_Delay_Time = base.Length - Length;
    }

    protected override void _OnStateFinish() => Controller.SwitchState(FishingState.FISHING_LOOK_HOOK);
}

/// <summary>Nothing has bitten.</summary>
public sealed class FishingOprBreakHook(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_BREAK_HOOK, FishAnimState.LA_GOU)
{
    public override void OnEnter()
    {
        base.OnEnter();
        Controller.Shake(FishShakeType.Break_Out);
    }

    public override void OnExit() => Controller.Tell(Lang.Get("FISH_BREAK_OUT_TIP"));

    protected override void _OnStateFinish() => Controller.SwitchState(FishingState.NONE);
}

/// <summary>The fish has won.</summary>
public sealed class FishingOprShakeOff(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_SHAKE_OFF, FishAnimState.ZHENG_TUO)
{
    protected override bool Plays_Line => false;

    public override void OnExit() => Controller.Tell(Lang.Get("FISH_SHAKE_OFF_TIP"));

    protected override void _OnStateFinish() => Controller.SwitchState(FishingState.NONE);
}

/// <summary>The fish comes out of the water.</summary>
public sealed class FishingOprGain(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_GAIN, FishAnimState.LA_GOU)
{
    public override void OnEnter()
    {
        base.OnEnter();
        Controller.Rod?.AddFishView(Controller._GetHookFishId());
    }

    protected override void _OnStateFinish() => Controller.SwitchState(FishingState.FISHING_OVER);
}

/// <summary>The fish dangles until it is sold, kept or handed in.</summary>
public sealed class FishingOprOver(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_OVER, FishAnimState.IDLE_SKY)
{
    const float SHOW_FISH_TIME = 0.5f;

    protected override float Length => SHOW_FISH_TIME;

    /// <summary>The rod may still hold an earlier fish, hidden, when this one was never seen coming out.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        Controller.Rod?.AddFishView(Controller._GetHookFishId());
        Controller.Rod?.PlayFishIdleInSky();
        if (Controller._CheckPauseAuto())
        {
            Prompt.AutoAlert(Lang.Get("AUTO_FISH_STOP"));
            Controller.PauseAuto();
        }
        if (!Controller.Is_Auto) Controller.OnFishAwardShowView();
    }

    protected override void _OnStateFinish() => Controller.OnAutoHandleFish();
}
