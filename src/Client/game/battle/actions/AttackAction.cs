/*
 * Turns a weapon blow of the report into damage, dodge, stun and drained health on top of the
 * course that NormalAction runs. The constructor reads the outcome, which is already decided;
 * DoAttack starts the swing, OnAttackHurt applies the blow, and OnHurtEnd lets the strike finish.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>A strike with the weapon.</summary>
public sealed class AttackAction : NormalAction
{
    bool _has_landed;

    public AttackAction(MsgFightAction message, DamageNumberType damage_type, int base_continue_attack_layer)
        : base(message, damage_type, base_continue_attack_layer)
    {
        if (damage_type == DamageNumberType.NORMAL) _delay_time = FightConst.DELAY_TIME;
        // Without blow data Victim stays null, Can_Play is false, and FightAction drops the
        // strike.
        if (message.attack_action is not { } blow) return;
        (Victim, Damage, Suck_Blood) = (FightManager.FindUnit(blow.victim_id)!, blow.damage, blow.suck_blood);
        Is_Crit = blow.action_flag.HasFlag(FightActionFlag.CRIT);
        Is_Dodge = blow.action_flag.HasFlag(FightActionFlag.DODGE);
        Is_Stun = blow.action_flag.HasFlag(FightActionFlag.STUN);
    }

    public FightUnit Victim { get; } = null!;
    public int Damage { get; }
    public int Suck_Blood { get; }
    public bool Is_Crit { get; }
    public bool Is_Dodge { get; }
    public bool Is_Stun { get; }

    public override bool Can_Play => base.Can_Play && Victim is not null;

    public override void DoAttack()
    {
        // The swing starts before base.DoAttack enters ATTACK, and animator events count only in
        // that state.
        Attacker.OnAttack(this, Damage_Type == DamageNumberType.HIT_BACK, _continue_attack_layer, Is_Crit);
        base.DoAttack();
    }

    public override void OnAttackHurt()
    {
        base.OnAttackHurt();
        _has_landed = true;
        FightEventPool.Pop<FightEventCauseDamage>().Dispatch(this);
        if (Is_Crit) FightEvent.Raise<FightEventCrit>(Attacker.Unit_Id);
        Attacker.OnSuckBlood(Suck_Blood);
        // A dodge hands no damage to the victim and has no hurt clip to wait for, so the hurt ends
        // here.
        if (Is_Dodge)
        {
            FightEvent.Raise<FightEventDodge>(Victim.Unit_Id);
            Victim.Fight_View?.StepAside();
            OnHurtEnd();
        }
        else Victim.OnHurt(Attacker, Damage, this, Has_Hit_Back_Action);
    }

    public override void OnExit()
    {
        // The base class unsubscribes from Attacker and Defender only, and the victim may be
        // neither.
        Victim.UnSubscribe(this);
        base.OnExit();
    }

    protected override bool IsRemoteAttack() => Attacker.Config.Is_Long_Hand;

    protected override void OnHurtEnd()
    {
        // The stun waits until the victim's reaction is over.
        if (Is_Stun) Victim.SetStun(Attacker, 1);
        base.OnHurtEnd();
    }

    /// <summary>A recoil before the blow has landed is the attacker's own, from some skill.</summary>
    protected override void CheckAnimatorEvent(AnimatorEventType type)
    {
        if (_has_landed && type.EndsHurt()) OnHurtEnd();
    }
}
