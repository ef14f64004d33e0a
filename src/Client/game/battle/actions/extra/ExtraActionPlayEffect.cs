/*
 * Plays an effect on the unit after a delay and, if asked, stays open until that effect has ended.
 * DoAction merely remembers the units; the countdown and the start happen in OnUpdate. The state
 * NONE means that the countdown is running, PLAYING that the end is awaited.
 */
using System.Globalization;
using ServerCommon;

/// <summary>"effect#seconds until it starts#wait for its end". In a round's skill those seconds count from the beginning of the cast.</summary>
public sealed class ExtraActionPlayEffect : ExtraAction, IUpdateAction
{
    FightEffectConfig? _effect_config;
    float _start_time;
    bool _wait_complete;
    FightUnit? _fight_unit, _from_unit;

    protected override void UnpackParam(string text)
    {
        var parts = text.Split('#');
        _effect_config = FightEffectConfig.Get(Number(parts[0]));
        if (_effect_config is null) return;
        // Seconds that are missing or unreadable leave 0, which starts the effect at the first
        // update.
        if (parts.Length > 1 && float.TryParse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)) _start_time = seconds;
        _wait_complete = parts.Length > 2 && Number(parts[2]) > 0;
    }

    public override void DoAction(ISkillAction skill)
    {
        (_fight_unit, _from_unit) = (Unit, skill.Cast_Unit);
        _action_state = _fight_unit is null ? ExtraActionState.COMPLETE : ExtraActionState.NONE;
    }

    public void OnUpdate(float delta_time)
    {
        // The time is reduced only in the state NONE. With 0.5 seconds and steps of 0.2, the third
        // update starts the effect.
        if (_action_state != ExtraActionState.NONE || (_start_time -= delta_time) > 0 || _fight_unit is null) return;
        var waits = _fight_unit.PlayEffect(_effect_config, _from_unit, !_fight_unit.Is_Attacker) is not null && _wait_complete;
        if (waits) FightManager.Instance.AddListener(FightEventType.EFFECT_COMPLETE, OnEffectComplete);
        _action_state = waits ? ExtraActionState.PLAYING : ExtraActionState.COMPLETE;
    }

    /// <summary>
    /// The listener is taken off here and not when the effect ends, so OnExit has to be called.
    /// </summary>
    public override void OnExit() => FightManager.Instance.RemoveListener(FightEventType.EFFECT_COMPLETE, OnEffectComplete);

    void OnEffectComplete(FightEvent e)
    {
        if (((FightEventEffectComplete)e).Effect_Id == _effect_config?.id) _action_state = ExtraActionState.COMPLETE;
    }
}
