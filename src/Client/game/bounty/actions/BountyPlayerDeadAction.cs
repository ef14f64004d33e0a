/*
 * Plays a hunter's death and, when the time is up, raises FightEventBountyPlayerApproach for him.
 * The constructor opens the countdown for the player's own unit, and the last step of OnUpdate
 * closes it.
 */
using Corvel;

/// <summary>A hunter falls and stays away for a moment. The player's own is counted back in.</summary>
public sealed class BountyPlayerDeadAction : IUpdateAction
{
    const float DEAD_TIME = 3;

    readonly FightUnit? _unit;
    readonly bool _is_user;
    float _dead_time = DEAD_TIME;
    bool _set_ani;

    public BountyPlayerDeadAction(int unit)
    {
        _unit = FightManager.FindUnit(unit);
        _is_user = _unit is not null && unit == BountyFightFieldManger.Current?.User_Fight_Unit_Id;
        if (_is_user) BountyRebirthUIDialog.Show(DEAD_TIME);
    }

    public void OnUpdate(float delta_time)
    {
        if (IsComplete()) return;
        if (!_set_ani) _unit!.Fight_View?.Play(AnimationState.DIE);
        _set_ani = true;
        // Only a time below zero ends it: steps of one second give 2, 1, 0 and then -1. The check
        // at the top keeps the event from being raised twice.
        if ((_dead_time -= delta_time) >= 0) return;
        FightEvent.Raise<FightEventBountyPlayerApproach>(_unit!.Unit_Id);
        if (_is_user) PopUpManager.Instance.RemovePopUp(typeof(BountyRebirthUIDialog));
    }

    public bool IsComplete() => _unit is null || _dead_time < 0;

    public void OnExit() { }
}
