/*
 * Plays one hit of a hunter from a server message that already holds damage, flags and chained
 * hits, so nothing is rolled here. Play starts the swing, OnAttackHurt applies the result, and
 * ChangeStateAfterAttack either ends the action or starts the chained hit. In the second case the
 * state is SPECIAL, and OnUpdateSpecial steps the chained hit until it is complete.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>A hunter's hit on the boss, and the hits that follow it.</summary>
public sealed class BountyAttackAction : BountyStrike
{
    readonly BountyAttackAction? _continuation;

    public BountyAttackAction(MsgFightAction message, DamageNumberType damage_type) : base(message, damage_type)
    {
        // A chained message may hold a further one, so this constructor nests until a message has
        // none.
        if (message.continues_hit is { } chained) _continuation = new(chained, DamageNumberType.CONTINUES_HIT);
        if (damage_type == DamageNumberType.NORMAL) _delay_time = FightConst.DELAY_TIME;
        var hit = message.attack_action!;
        (Victim, Damage, Suck_Blood) = (FightManager.FindUnit(hit.victim_id)!, hit.damage, hit.suck_blood);
        (Is_Crit, Is_Dodge, Is_Stun) = (Has(FightActionFlag.CRIT), Has(FightActionFlag.DODGE), Has(FightActionFlag.STUN));

        // One action_flag can carry several results at once, for example a crit that also stuns.
        bool Has(FightActionFlag flag) => (hit.action_flag & flag) != 0;
    }

    public FightUnit Victim { get; }

    public override void Play()
    {
        ((BountyFightUnit)Attacker).OnBountyPlayerAttack(this);
        DoAttack();
    }

    public override void OnAttackHurt()
    {
        base.OnAttackHurt();
        FightEventPool.Pop<FightEventCauseDamage>().Dispatch(this);
        if (Is_Crit) FightEvent.Raise<FightEventCrit>(Attacker.Unit_Id);
        Attacker.OnSuckBlood(Suck_Blood);
        // A dodged hit never reaches Victim.OnHurt, so the closing step is called directly.
        if (!Is_Dodge)
        {
            Victim.OnHurt(Attacker, Damage, this, false);
            return;
        }
        FightEvent.Raise<FightEventDodge>(Victim.Unit_Id);
        OnHurtEnd();
    }

    public override void OnExit()
    {
        // The state tells whether the chained hit was started, so it is read before COMPLETE
        // overwrites it.
        if (_fight_state == FightState.SPECIAL) _continuation?.OnExit();
        _fight_state = FightState.COMPLETE;
        Victim.UnSubscribe(this);
        base.OnExit();
    }

    protected override void OnHurtEnd()
    {
        if (Is_Stun) Victim.SetStun(Attacker, 1);
        base.OnHurtEnd();
    }

    protected override void ChangeStateAfterAttack()
    {
        // With a chained hit this runs twice: first to start it, then, in SPECIAL, to finish the
        // whole action.
        if (_continuation is null || _fight_state == FightState.SPECIAL)
        {
            base.ChangeStateAfterAttack();
            return;
        }
        _continuation.Play();
        _fight_state = FightState.SPECIAL;
    }

    protected override void OnUpdateSpecial(float delta_time)
    {
        _continuation!.OnUpdate(delta_time);
        if (_continuation.IsComplete()) ChangeStateAfterAttack();
    }
}
