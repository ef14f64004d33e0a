/*
 * Runs the boss's area skill in two phases, both inside OnUpdate. First it looks for a fighting
 * hunter in range at short intervals; once one is found, _can_repel stays set and the swing
 * begins, with its animation, timed effects and a single hit. The hit itself only shakes the field
 * and dispatches FightEventRepel; what happens to the hunters is up to those who receive it.
 */
using System.Collections.Generic;

/// <summary>The boss's stomp. It waits until somebody is near, and then flings everybody off the field.</summary>
public sealed class RepelAction(int unit, int defender_unit_id, BountyBossSkillConfig boss_skill_config) : IBountyBossAttack
{
    const float ATTACK_TIME = 2.5f, REPEL_RANGE = 8, REPEL_CHECK_TIME = 0.2f;
    const int REPEL_CHECK_NUM = 40;

    readonly FightUnit _boss = FightManager.FindUnit(unit)!;
    readonly List<BountyPlayAttackSkill> _bounty_play_attack_skills = boss_skill_config.GetBountyPlayAttackSkillList() ?? [];
    readonly TurningAction? _rotate_action = boss_skill_config.DirectionType switch
    {
        BossSkillDirectionType.PLAYER => new RotateAction(unit, defender_unit_id),
        BossSkillDirectionType.FORWARD => new RotateDirectionAction(unit, BountyFightUtils.BOSS_FORWARD),
        _ => null,
    };
    bool _complete, _attack, _play_hit_effect, _can_repel;
    float _time, _check_repel_time;
    int _check_repel_num;

    public float Cd { get; set; } = boss_skill_config.cd;
    public int Priority => boss_skill_config.priority;

    /// <summary>It keeps its target, who only tells it where to look.</summary>
    public IBountyBossAttack Clone(int target_unit_id) => new RepelAction(unit, defender_unit_id, boss_skill_config);

    /// <summary>
    /// Nothing to start here, because the swing has to wait for a hunter and OnUpdate begins it.
    /// </summary>
    public void PlayAttack() { }

    public void OnUpdate(float delta_time)
    {
        // The timer starts at 0, so the first step already looks; after that it is every 0.2
        // seconds.
        if ((_check_repel_time -= delta_time) < 0 && !_can_repel) LookAround();
        if (!_can_repel) return;
        _rotate_action?.OnUpdate(delta_time);
        if (!_attack) _boss.Fight_View?.Play(boss_skill_config.GetAnimationState());
        _attack = true;
        (_boss as BountyBossFightUnit)?.BountyReleaseEffects();
        // Counts from the step in which a hunter was found, not from the start of the wait.
        _time += delta_time;
        foreach (var part in _bounty_play_attack_skills) part.UpdateSkill(_boss, delta_time);
        // A DelayHitEffectTime above ATTACK_TIME would let the action complete before its hit.
        if (_time > boss_skill_config.DelayHitEffectTime && !_play_hit_effect) Hit();
        _complete |= _time > ATTACK_TIME;
    }

    public bool IsComplete() => _complete;

    public void OnExit() { }

    /// <summary>
    /// Counts the looks as well: the fortieth, after roughly 8 seconds, completes the action, so
    /// the boss does not wait for ever.
    /// </summary>
    void LookAround()
    {
        (_check_repel_time, _complete) = (REPEL_CHECK_TIME, ++_check_repel_num >= REPEL_CHECK_NUM);
        var hunters = BountyFightFieldManger.Current!.Players;
        for (var i = 0; i < hunters.Count; i++)
            _can_repel |= hunters[i].Bounty_Fight_Player_State == BountyFightPlayerState.Fight
                && BountyFightUtils.Gap(_boss, hunters[i]) <= REPEL_RANGE;
    }

    void Hit()
    {
        _play_hit_effect = true;
        BountyFightFieldManger.Current?.Shake();
        _boss.Dispatch(new FightEventRepel { Boss_Skill_Id = boss_skill_config.id });
    }
}
