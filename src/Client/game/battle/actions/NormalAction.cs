/*
 * Runs a strike or skill as a state machine that OnUpdate steps. Play starts a walk to the
 * defender or calls DoAttack at once, which enters ATTACK; animator events and the bullet then set
 * _attack_stage and _is_attack_hurt, which OnUpdateAttack reads. Once IsAttackComplete holds,
 * ChangeStateAfterAttack plays the queued actions one after another in SPECIAL, then sends the
 * attacker home or completes. Subclasses supply the swing, the effect of the blow and the moment
 * at which the hurt ends.
 */
using System.Collections.Generic;
using ProtobufLibrary;

/// <summary>
/// The course of a strike or a skill: walk up, swing, land at the clip's event, wait for both figures, play what is chained, walk
/// home. What a figure reports in one frame is acted upon in the next.
/// </summary>
public abstract class NormalAction : IAttackAction, IUpdateViewAction, IAnimatorEventListener
{
    protected readonly int _action_id, _continue_attack_layer;
    protected readonly Queue<FightAction> _special_actions = [];
    /// <summary>Waited at the very end.</summary>
    protected float _delay_time;
    /// <summary>
    /// While this is set, OnUpdate steps nothing else. The walk's exit carries the course on, by
    /// DoAttack on the way out and OnActionComplete on the way home.
    /// </summary>
    protected IUpdateAction? _move_action;
    protected FightState _fight_state;
    protected FightAttackStage _attack_stage;
    protected BulletView? _bullet_view;
    /// <summary>The blow has come and lands in the next update.</summary>
    protected bool _is_attack_hurt;
    protected FightAction? _special_action;

    protected NormalAction(MsgFightAction message, DamageNumberType damage_type, int base_continue_attack_layer)
    {
        (_action_id, Damage_Type) = (message.action_id, damage_type);
        (Attacker, Defender) = (FightManager.FindUnit(message.attacker_id)!, FightManager.FindUnit(message.defender_id)!);
        (Has_Continue_Hit_Action, Has_Hit_Back_Action) = (message.continues_hit is not null, message.hit_back is not null);
        // Numbers the hits of a chain: the strike that opens it has layer 1, the one chained to it
        // receives 1 as its base and has 2, the next 3. Without a chain it is 0. It has to be set
        // before InitSpecial, which passes it on.
        _continue_attack_layer = base_continue_attack_layer >= 1 ? base_continue_attack_layer + 1 : Has_Continue_Hit_Action ? 1 : 0;
        InitSpecial(message);
    }

    public FightUnit Attacker { get; protected set; }
    public FightUnit Defender { get; protected set; }
    public DamageNumberType Damage_Type { get; }
    public bool Has_Continue_Hit_Action { get; }
    public bool Has_Hit_Back_Action { get; }

    /// <summary>All that the report names is there. Nothing else may be used before this holds.</summary>
    public virtual bool Can_Play => Attacker is { Is_Shown: true } && Defender is not null;

    public void OnBulletHurt() => (_bullet_view, _is_attack_hurt) = (null, true);

    /// <summary>
    /// Reached through the walk home, or directly by a hit back, a chained hit or an attacker
    /// without health.
    /// </summary>
    public void OnActionComplete()
    {
        _fight_state = FightState.COMPLETE;
        Attacker.ReleaseEffects();
        Defender.ReleaseEffects();
        FightManager.Instance.Dispatch(new FightEventActionComplete { Action_Id = _action_id });
    }

    public void OnUpdate(float delta_time)
    {
        if (_move_action is not null) MoveAction.Advance(ref _move_action, delta_time);
        else if (_fight_state == FightState.ATTACK) OnUpdateAttack(delta_time);
        else if (_fight_state == FightState.SPECIAL) OnUpdateSpecial(delta_time);
        else if (_fight_state == FightState.COMPLETE) OnUpdateDelay(delta_time);
    }

    public void OnTriggerEvent(AnimatorEventType type)
    {
        if (_fight_state != FightState.ATTACK) return;
        CheckAnimatorEvent(type);
        // a swing that was cut short lands all the same
        if (type is AnimatorEventType.ATTACK_HURT or AnimatorEventType.ATTACK_END) OnAttackTakeEffect();
        if (type == AnimatorEventType.ATTACK_END) OnAttackEnd();
    }

    /// <summary>
    /// Runs inside the constructor, so an override executes before its own class's constructor
    /// body. Each FightAction builds its own followers in turn, so the whole chain exists, with its
    /// units looked up, before anything plays. The hit back is queued ahead of the chained hit.
    /// </summary>
    protected virtual void InitSpecial(MsgFightAction message)
    {
        _special_actions.Clear();
        if (message.hit_back is { } hit_back) _special_actions.Enqueue(new(hit_back, DamageNumberType.HIT_BACK, 0));
        if (message.continues_hit is { } chained) _special_actions.Enqueue(new(chained, DamageNumberType.CONTINUES_HIT, _continue_attack_layer));
    }

    public virtual void Play()
    {
        _is_attack_hurt = false;
        // Hits back and chained hits start from where the figure stands; only a turn of its own
        // walks up.
        if (Damage_Type == DamageNumberType.NORMAL && !IsRemoteAttack()) _move_action = new FightMoveToAction(this);
        else DoAttack();
    }

    protected virtual bool IsRemoteAttack() => false;

    protected virtual void OnUpdateAttack(float delta_time)
    {
        // Landing comes before the check, so a blow whose hurt ends at once can complete the
        // strike in this same update if the swing is over.
        if (_is_attack_hurt) OnAttackHurt();
        CheckAttackComplete();
    }

    public virtual bool IsComplete() => _fight_state == FightState.COMPLETE && _delay_time <= 0;

    public virtual void DoAttack()
    {
        (_fight_state, _attack_stage) = (FightState.ATTACK, FightAttackStage.NONE);
        _CheckAttackTypeEvent();
    }

    /// <summary>Chained actions are never exited.</summary>
    public virtual void OnExit()
    {
        StopListening();
        FightEvent.Raise<FightEventAttackEnd>(Attacker.Unit_Id);
    }

    public virtual void OnUpdateView(float delta_time)
    {
        if (_fight_state == FightState.SPECIAL) _special_action?.OnUpdateView(delta_time);
        else if (_fight_state == FightState.ATTACK && !HasAttackStage(FightAttackStage.HURT_COMPLETE)) _bullet_view?.UpdateView(delta_time);
    }

    protected virtual BulletConfig? GetBulletConfig() => Attacker.Config.Bullet_Config;

    /// <summary>
    /// Overrides must call this: while _is_attack_hurt stays true, each further update lands the
    /// blow again.
    /// </summary>
    public virtual void OnAttackHurt() => (_bullet_view, _is_attack_hurt) = (null, false);

    protected virtual void OnHurtEnd() => SetAttackStage(FightAttackStage.HURT_COMPLETE);

    /// <summary>
    /// HasFlag asks for both flags here, whereas HasAttackStage is content with any one of those
    /// given.
    /// </summary>
    protected virtual bool IsAttackComplete() => _attack_stage.HasFlag(FightAttackStage.HURT_COMPLETE | FightAttackStage.ANIMATION_COMPLETE);

    /// <summary>
    /// Called when the strike itself is over and again after each queued action, until the queue is
    /// empty. Only a turn of its own with a living attacker then walks home.
    /// </summary>
    protected virtual void ChangeStateAfterAttack()
    {
        _attack_stage = FightAttackStage.NONE;
        if (_special_actions.TryDequeue(out _special_action))
        {
            _special_action.Play();
            _fight_state = FightState.SPECIAL;
        }
        else if (Damage_Type != DamageNumberType.NORMAL || Attacker.Current_Hp < 1) OnActionComplete();
        else _move_action = new FightMoveBackAction(this, FightConst.DELAY_TIME);
    }

    protected virtual void OnUpdateSpecial(float delta_time)
    {
        _special_action!.OnUpdate(delta_time);
        // A queued action that could not be played counts as complete, so it is passed over in the
        // next update.
        if (_special_action.IsComplete()) ChangeStateAfterAttack();
    }

    protected virtual void CheckAnimatorEvent(AnimatorEventType type) { }

    protected void CheckAttackComplete()
    {
        if (!IsAttackComplete()) return;
        // From here on the figures move for the queued actions or the walk home, and their events
        // must not reach this strike.
        StopListening();
        ChangeStateAfterAttack();
    }

    protected void _CheckAttackTypeEvent()
    {
        if (Damage_Type == DamageNumberType.HIT_BACK) FightEvent.Raise<FightEventHitBack>(Attacker.Unit_Id);
        else if (Damage_Type == DamageNumberType.CONTINUES_HIT) FightEvent.Raise<FightEventContinuesHit>(Attacker.Unit_Id);
        else FightEvent.Raise<FightEventAttack>(Attacker.Unit_Id);
    }

    /// <summary>Who hits back at somebody far away throws something.</summary>
    protected void OnAttackTakeEffect()
    {
        // ATTACK_HURT and ATTACK_END both lead here, and the flag makes sure that only the first
        // of them launches or lands the blow.
        if (!SetAttackStage(FightAttackStage.ATTACK_TAKE_EFFECT)) return;
        if (IsRemoteAttack() || (Damage_Type == DamageNumberType.HIT_BACK && Defender.Config.Is_Long_Hand)) CreateBullet();
        // With a bullet under way the blow waits for OnBulletHurt; without one it lands in the
        // next update.
        _is_attack_hurt = _bullet_view is null;
    }

    protected void CreateBullet() => _bullet_view = BulletManager.Instance.Launch(this, GetBulletConfig());

    /// <summary>
    /// Counts only in COMPLETE, after the walk home: a delay of 0.1 with steps of 0.06 lasts two
    /// updates.
    /// </summary>
    protected void OnUpdateDelay(float delta_time)
    {
        if (_delay_time > 0) _delay_time -= delta_time;
    }

    protected bool HasAttackStage(FightAttackStage any) => (_attack_stage & any) != 0;

    /// <summary>False when it was reached before.</summary>
    protected bool SetAttackStage(FightAttackStage stage)
    {
        var is_new = !HasAttackStage(stage);
        _attack_stage |= stage;
        return is_new;
    }

    protected void OnAttackEnd() => SetAttackStage(FightAttackStage.ANIMATION_COMPLETE);

    void StopListening()
    {
        Attacker.UnSubscribe(this);
        Defender.UnSubscribe(this);
    }
}
