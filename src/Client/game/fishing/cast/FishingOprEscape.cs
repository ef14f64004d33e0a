/// <summary>The fight: one dive, then one run, or two and three of the rarest fish.</summary>
public sealed class FishingOprEscape(FishingOprStateController controller) : FishingOprState(controller, FishingState.FISHING_ESCAPE, FishAnimState.LIU_YU_1)
{
    float _clip_left;
    /// <summary>
    /// Clips of LIU_YU_2 still to be started; the opening dive is not counted.
    /// </summary>
    int _runs_left;

    /// <summary>Golden spray betrays the rarest.</summary>
    protected override bool Plays_Line => Controller.Hooked_Fish?.IsMaxQuality() ?? false;

    public override void OnEnter()
    {
        base.OnEnter();
        // Quality 6 gives one dive and three runs, 5 gives two runs, and an unknown fish gets one.
        _runs_left = Controller.Hooked_Fish?.quality switch { 6 => 3, 5 => 2, _ => 1 };
    }

    public override void Update(float scaled_time, float plain_time)
    {
        // Must come before the base call, which checks the remaining time in the same step.
        _clip_left -= scaled_time;
        base.Update(scaled_time, plain_time);
    }

    protected override void _PlayAnimation(FishAnimState clip)
    {
        base._PlayAnimation(clip);
        _clip_left = LengthOf(clip);
        Controller.Shake(clip == FishAnimState.LIU_YU_1 ? FishShakeType.Escape_Start : FishShakeType.Escape_Loop);
    }

    protected override void _CheckTimeOver()
    {
        if (!HasReached(0, _clip_left)) return;
        // The test sees the number before it is lowered: with 1, the end of the dive starts a run,
        // and the end of that run finds 0 and finishes.
        if (_runs_left-- > 0) _PlayAnimation(FishAnimState.LIU_YU_2);
        else _OnStateFinish();
    }

    protected override void _OnStateFinish() => Controller.SwitchState(Controller._IsShakeOff() ? FishingState.FISHING_SHAKE_OFF : FishingState.FISHING_GAIN);
}
