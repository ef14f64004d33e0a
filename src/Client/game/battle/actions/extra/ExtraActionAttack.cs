/*
 * Plays one strike inside a skill: the walk up to the unit, left out for a long-handed attacker,
 * then the blow and the way back. DoAction starts it; after that OnUpdate advances either the walk
 * or the attack, never both in one call. Animator events and the bullet set flags, and
 * OnUpdateAttack acts on them at the next update. The way back begins once the attacker's
 * animation and the hurt have both ended, and OnActionComplete marks the whole as complete.
 */
using Corvel;

/// <summary>"attacker#damage#drain#critical": somebody strikes the unit as part of the skill.</summary>
public sealed class ExtraActionAttack : ExtraAction, IAttackAction, IAnimatorEventListener, IUpdateViewAction
{
    int _attacker_id, _damage, _suck_blood;
    bool _is_crit, _is_attack_hurt, _has_landed;
    IUpdateAction? _move_action;
    FightState _fight_state;
    FightAttackStage _attack_stage;
    BulletView? _bullet_view;

    public FightUnit Attacker { get; private set; } = null!;
    public FightUnit Defender { get; private set; } = null!;

    protected override void UnpackParam(string text)
    {
        if (Utils.SplitInt(text, '#') is [var attacker, var damage, var drain, var crit, ..])
            (_attacker_id, _damage, _suck_blood, _is_crit) = (attacker, damage, drain, crit > 0);
    }

    public override void DoAction(ISkillAction skill)
    {
        if (FightManager.FindUnit(_attacker_id) is not { Is_Shown: true } attacker || Unit is not { } defender)
        {
            _fight_state = FightState.COMPLETE;
            return;
        }
        (Attacker, Defender, _is_attack_hurt, _has_landed) = (attacker, defender, false, false);
        if (attacker.Config.Is_Long_Hand) DoAttack();
        else _move_action = new FightMoveToAction(this);
    }

    public override bool IsComplete() => _fight_state == FightState.COMPLETE;

    public override AnimationType GetAnimationType() => AnimationType.ATTACK;

    /// <summary>The figure first: when the caster himself strikes, it reports the end of his cast.</summary>
    public void DoAttack()
    {
        Attacker.OnAttack(this, false, 0, false);
        (_fight_state, _attack_stage) = (FightState.ATTACK, FightAttackStage.NONE);
    }

    public void OnAttackHurt()
    {
        (_is_attack_hurt, _has_landed) = (false, true);
        Attacker.OnSuckBlood(_suck_blood);
        // With no damage or a dead defender there is no recoil to wait for, so the hurt ends here.
        // "5#0#30#0" gives the attacker his 30 and shows neither number nor recoil.
        if (!Defender.IsAlive() || _damage < 1)
        {
            OnHurtEnd();
            return;
        }
        new FightEventCauseDamage { Is_Crit = _is_crit }.Dispatch(Attacker, Defender, _damage);
        Defender.OnHurt(Attacker, _damage, this, false);
    }

    public void OnBulletHurt() => (_bullet_view, _is_attack_hurt) = (null, true);

    public void OnActionComplete()
    {
        _fight_state = FightState.COMPLETE;
        Attacker.ReleaseEffects();
        Defender.ReleaseEffects();
    }

    public void OnTriggerEvent(AnimatorEventType type)
    {
        if (_fight_state != FightState.ATTACK) return;
        // Both figures are given this same listener, so an end of hurt counts only after the blow
        // has landed.
        if (_has_landed && type.EndsHurt()) OnHurtEnd();
        // An animation that ends without reporting its blow still strikes; the flag in TakeEffect
        // keeps a normal one from striking twice.
        if (type is AnimatorEventType.ATTACK_HURT or AnimatorEventType.ATTACK_END) TakeEffect();
        if (type != AnimatorEventType.ATTACK_END) return;
        Attacker.UnSubscribe(this);
        _attack_stage |= FightAttackStage.ANIMATION_COMPLETE;
    }

    public void OnUpdateView(float delta_time) => _bullet_view?.UpdateView(delta_time);

    public void OnUpdate(float delta_time)
    {
        if (_move_action is not null) MoveAction.Advance(ref _move_action, delta_time);
        else if (_fight_state == FightState.ATTACK) OnUpdateAttack();
    }

    void OnUpdateAttack()
    {
        if (_is_attack_hurt) OnAttackHurt();
        // HasFlag with two flags asks for both, so whichever ends first waits for the other.
        if (!_attack_stage.HasFlag(FightAttackStage.HURT_COMPLETE | FightAttackStage.ANIMATION_COMPLETE)) return;
        _attack_stage = FightAttackStage.NONE;
        _move_action = new FightMoveBackAction(this, 0);
    }

    void TakeEffect()
    {
        if (_attack_stage.HasFlag(FightAttackStage.ATTACK_TAKE_EFFECT)) return;
        _attack_stage |= FightAttackStage.ATTACK_TAKE_EFFECT;
        if (Attacker.Config.Is_Long_Hand) _bullet_view = BulletManager.Instance.Launch(this, Attacker.Config.Bullet_Config);
        // Without a bullet the blow lands at the next update; with one, OnBulletHurt sets this
        // flag later.
        _is_attack_hurt = _bullet_view is null;
    }

    void OnHurtEnd()
    {
        Defender.UnSubscribe(this);
        _attack_stage |= FightAttackStage.HURT_COMPLETE;
    }
}
