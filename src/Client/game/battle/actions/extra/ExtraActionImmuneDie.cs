/*
 * Saves a unit from falling: its hit points are locked while an effect plays, and ImmuneDie gives
 * it the new value when the effect reports. An unknown effect or a missing unit completes the
 * action at once.
 */
using Corvel;

/// <summary>"hit points#effect": the unit stays on its feet, and has these hit points when the effect reports.</summary>
public sealed class ExtraActionImmuneDie : ExtraAction, IAnimatorEventListener
{
    FightEffectConfig? _effect_config;
    int _recover_hp;
    FightUnit _fight_unit = null!;

    protected override void UnpackParam(string text)
    {
        if (Utils.SplitInt(text, '#') is [var hp, var effect, ..] && FightEffectConfig.Get(effect) is { } row) (_recover_hp, _effect_config) = (hp, row);
    }

    public override void DoAction(ISkillAction skill)
    {
        if (_effect_config is null || Unit is not { } unit)
        {
            base.DoAction(skill);
            return;
        }
        (_fight_unit, _action_state) = (unit, ExtraActionState.PLAYING);
        // Listening and the PLAYING state come before the effect, so that a report made while it
        // starts is not lost.
        unit.Subscribe(this);
        var effect = unit.PlayEffect(_effect_config, skill.Cast_Unit, !unit.Is_Attacker);
        unit.LockHp();
        // No effect means no report, so the action reports to itself, after the lock.
        if (effect is null) OnTriggerEvent(AnimatorEventType.SKILL_EFFECT);
    }

    public void OnTriggerEvent(AnimatorEventType type)
    {
        if (type != AnimatorEventType.SKILL_EFFECT || _action_state != ExtraActionState.PLAYING) return;
        _action_state = ExtraActionState.COMPLETE;
        _fight_unit.UnSubscribe(this);
        _fight_unit.ImmuneDie(_recover_hp);
    }
}
