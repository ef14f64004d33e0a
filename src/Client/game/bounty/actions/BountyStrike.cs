using ProtobufLibrary;

/// <summary>A strike in a hunt: from where one stands, and over with the swing, since nobody recoils.</summary>
public abstract class BountyStrike(MsgFightAction message, DamageNumberType damage_type) : NormalAction(message, damage_type, 0)
{
    public int Damage { get; protected init; }
    public int Suck_Blood { get; protected init; }
    public bool Is_Crit { get; protected init; }
    public bool Is_Dodge { get; protected init; }
    public bool Is_Stun { get; protected init; }

    /// <summary>Nobody would step what is still in the air.</summary>
    public override void OnExit()
    {
        BulletManager.Instance.Push(_bullet_view);
        _bullet_view = null;
        base.OnExit();
    }

    protected override void InitSpecial(MsgFightAction message) { }

    protected override bool IsRemoteAttack() => Attacker.Config.Is_Long_Hand;

    protected override void OnUpdateAttack(float delta_time)
    {
        _bullet_view?.UpdateView(delta_time);
        base.OnUpdateAttack(delta_time);
    }

    protected override bool IsAttackComplete() => HasAttackStage(FightAttackStage.ANIMATION_COMPLETE) && _bullet_view is null;

    protected override void CheckAnimatorEvent(AnimatorEventType type)
    {
        if (type.EndsHurt()) OnHurtEnd();
    }

    protected override void ChangeStateAfterAttack()
    {
        _attack_stage = FightAttackStage.NONE;
        OnActionComplete();
    }
}
