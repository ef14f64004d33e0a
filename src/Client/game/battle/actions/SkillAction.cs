/*
 * Adds a caster and a list of extra actions to the course that NormalAction runs. The skill's
 * configured animator event decides when PlayActions starts that list, either as the blow lands or
 * straight from the event. The turn ends only when the swing, the hurt and the extra actions are
 * all done.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>A skill that takes a unit's turn. All that it does is in its extra actions.</summary>
public class SkillAction : NormalAction, ISkillAction
{
    readonly ExtraActionList _extra_actions;

    public SkillAction(MsgFightAction message, DamageNumberType damage_type) : base(message, damage_type, 0)
    {
        var skill = message.skill_action;
        // The list exists even without skill data; such a skill has no caster, so Can_Play rejects
        // it.
        _extra_actions = new(skill ?? new());
        if (skill is null) return;
        (Cast_Unit, Skill_Config) = (FightManager.FindUnit(skill.caster_id)!, FightSkillConfig.Get(skill.skill_id)!);
        if (damage_type == DamageNumberType.NORMAL) _delay_time = Skill_Config?.delay_time ?? 0;
    }

    public FightUnit Cast_Unit { get; } = null!;
    public FightSkillConfig Skill_Config { get; } = null!;
    public FightActionType Action_Type { get; } = FightActionType.SKILL;

    public override bool Can_Play => base.Can_Play && Cast_Unit is { Is_Shown: true } && Skill_Config is not null;

    public override void Play()
    {
        Cast_Unit.Dispatch(new FightEventPlaySkill { Skill_Config = Skill_Config });
        base.Play();
    }

    public override void DoAttack()
    {
        // It is the caster who plays the clip, and he need not be the attacker.
        Cast_Unit.OnCastSkill(Skill_Config.Animation_State, this);
        base.DoAttack();
    }

    public override void OnExit()
    {
        // The base class does not unsubscribe from the caster, who may be neither attacker nor
        // defender.
        Cast_Unit.UnSubscribe(this);
        base.OnExit();
        _extra_actions.OnExit();
    }

    public override void OnUpdateView(float delta_time)
    {
        base.OnUpdateView(delta_time);
        _extra_actions.OnUpdateView(delta_time);
    }

    public override void OnAttackHurt()
    {
        base.OnAttackHurt();
        // A skill tied to ATTACK_HURT takes effect with the blow, hence after its bullet if it has
        // one. CheckAnimatorEvent serves the other events without waiting for a bullet.
        if (Skill_Config.Animator_Event == AnimatorEventType.ATTACK_HURT) PlayActions();
    }

    protected override bool IsRemoteAttack() => Skill_Config.Is_Long_Hand;

    protected override BulletConfig? GetBulletConfig() => Skill_Config.Bullet_Config;

    protected override void OnUpdateAttack(float delta_time)
    {
        base.OnUpdateAttack(delta_time);
        // Runs after the base has checked for completion, so the end of the extra actions is
        // noticed one update later.
        if (!HasAttackStage(FightAttackStage.EXTRA_ACTION_COMPLETE) && _extra_actions.OnUpdate(delta_time))
            SetAttackStage(FightAttackStage.EXTRA_ACTION_COMPLETE);
    }

    protected override bool IsAttackComplete() => base.IsAttackComplete() && HasAttackStage(FightAttackStage.EXTRA_ACTION_COMPLETE);

    protected override void CheckAnimatorEvent(AnimatorEventType type)
    {
        if (type != AnimatorEventType.ATTACK_HURT && type == Skill_Config.Animator_Event) PlayActions();
    }

    /// <summary>Marked first: an extra action that moves the caster's own figure makes it report again.</summary>
    void PlayActions()
    {
        // HURT_COMPLETE doubles as the mark that the extra actions have started. For a skill it is
        // set only here, so the clip must report the configured event or the skill never
        // completes.
        if (HasAttackStage(FightAttackStage.HURT_COMPLETE)) return;
        OnHurtEnd();
        _extra_actions.DoActions(this);
    }
}
