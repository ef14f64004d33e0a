/*
 * Plays a boss's single-target skill, whose result is worked out on the client. An instance is
 * made by At or Clone, counts its Cd down, and is then started by PlayAttack, which checks the
 * target again because it may have moved or died meanwhile. During the swing the boss turns to the
 * target, and OnAttackHurt deals the stored damage.
 */
using ProtobufLibrary;

/// <summary>The boss's blow at one hunter. Its damage is rolled long before, when its cooldown begins.</summary>
public sealed class BountyBossAttackAction : BountyStrike, IBountyBossAttack
{
    public const float ATTACK_RANGE = 8;

    readonly BountyBossSkillConfig _boss_skill_config;
    readonly RotateAction _rotate_action;

    public BountyBossAttackAction(MsgFightAction message, BountyBossSkillConfig boss_skill_config, DamageNumberType damage_type) : base(message, damage_type)
    {
        (_boss_skill_config, Cd, _fight_state) = (boss_skill_config, boss_skill_config.cd, FightState.ATTACK);
        _rotate_action = new(message.attacker_id, message.defender_id);
        // The cast cuts off fractions: a rate of 1.5 on 101 gives 151. A boss aimed at itself
        // keeps Damage at 0.
        if (Attacker != Defender) Damage = (int)(boss_skill_config.DamageRate * BountyFightUtils.CalculateDamage(Attacker, Defender, false));
    }

    public float Cd { get; set; }
    public int Priority => _boss_skill_config.priority;

    /// <summary>
    /// False without a running field, for a unit that is no hunter, and for a dead one; a gap of
    /// exactly 8 still counts.
    /// </summary>
    bool Reaches => BountyFightFieldManger.Current?.GetBountyFightUnitBase(Defender.Unit_Id) is BountyFightPlayerUnit hunter
        && hunter.Bounty_Fight_Player_State != BountyFightPlayerState.Dead
        && BountyFightUtils.Gap(Attacker, hunter) <= ATTACK_RANGE;

    public static BountyBossAttackAction At(int boss_unit_id, int target_unit_id, BountyBossSkillConfig skill) =>
        new(new() { attacker_id = boss_unit_id, defender_id = target_unit_id }, skill, DamageNumberType.NORMAL);

    /// <summary>
    /// Goes through the constructor again, so the next use has a full cooldown and damage worked
    /// out for the new target.
    /// </summary>
    public IBountyBossAttack Clone(int target_unit_id) => At(Attacker.Unit_Id, target_unit_id, _boss_skill_config);

    /// <summary>At somebody who is away or down it ends without a swing.</summary>
    public void PlayAttack()
    {
        if (!Reaches)
        {
            OnAttackEnd();
            return;
        }
        Attacker.OnAttack(this, false, 0, false);
        DoAttack();
    }

    public override void OnAttackHurt()
    {
        base.OnAttackHurt();
        FightEventPool.Pop<FightEventCauseDamage>().Dispatch(this);
        Defender.OnHurt(Attacker, Damage, this, false);
    }

    protected override void OnUpdateAttack(float delta_time)
    {
        // Can be called in every step, since the turn does nothing once it is complete.
        _rotate_action.OnUpdate(delta_time);
        base.OnUpdateAttack(delta_time);
    }
}
