/*
 * Kills a unit by an effect instead of a strike. The state runs from PLAY_EFFECT through
 * TAKE_EFFECT to COMPLETE, moved on by the animator events of the defender, to whom the action
 * subscribes. Once COMPLETE is reached, OnUpdate counts down a last delay, and IsComplete holds
 * the skill until that has run out.
 */
using Corvel;

/// <summary>"attacker#effect#shown damage": the unit falls when the effect reports its blow.</summary>
public sealed class ExtraActionKill : ExtraAction, IUpdateAction, IAnimatorEventListener
{
    int _attacker_id, _damage;
    FightEffectConfig? _effect_config;
    KillState _kill_state;
    float _delay_time;
    FightUnit _attacker = null!, _defender = null!;

    enum KillState { NONE = 0, PLAY_EFFECT = 1, TAKE_EFFECT = 2, COMPLETE = 3 }

    protected override void UnpackParam(string text)
    {
        if (Utils.SplitInt(text, '#') is [var attacker, var effect, var damage, ..] && FightEffectConfig.Get(effect) is { } row)
            (_attacker_id, _effect_config, _damage) = (attacker, row, damage);
    }

    public override void DoAction(ISkillAction skill)
    {
        // Set before the units are looked up, so the delay passes even when one of them is
        // missing.
        _delay_time = FightConst.DELAY_TIME;
        if (FightManager.FindUnit(_attacker_id) is not { } attacker || Unit is not { } defender)
        {
            _kill_state = KillState.COMPLETE;
            return;
        }
        (_attacker, _defender, _kill_state) = (attacker, defender, KillState.PLAY_EFFECT);
        defender.Subscribe(this);
        // Without an effect no blow will be reported, so it falls at once.
        if (defender.PlayEffect(_effect_config, skill.Cast_Unit, !attacker.Is_Attacker) is null) TakeEffect();
    }

    public void OnTriggerEvent(AnimatorEventType type)
    {
        if (_kill_state == KillState.PLAY_EFFECT && type == AnimatorEventType.ATTACK_HURT) TakeEffect();
        else if (_kill_state == KillState.TAKE_EFFECT && type.EndsHurt()) Complete();
    }

    public void OnUpdate(float delta_time)
    {
        if (_kill_state == KillState.COMPLETE) _delay_time -= delta_time;
    }

    public override bool IsComplete() => _kill_state == KillState.COMPLETE && _delay_time <= 0;

    void TakeEffect()
    {
        // The damage is just a number to show; the fall itself comes from OnKill.
        new FightEventCauseDamage().Dispatch(_attacker, _defender, _damage);
        // Has to come before OnKill: OnTriggerEvent takes an end of hurt only in this state.
        _kill_state = KillState.TAKE_EFFECT;
        _defender.OnKill(_attacker);
        if (!_defender.Is_Shown || _defender is FightAssistUnit) Complete(); // no fall to wait for
    }

    void Complete()
    {
        _defender.UnSubscribe(this);
        _kill_state = KillState.COMPLETE;
    }
}
