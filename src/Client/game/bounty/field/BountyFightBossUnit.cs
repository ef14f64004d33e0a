/*
 * Drives the boss on the field: he walks in, then uses one skill at a time until he is down. Each
 * update lets the cooldowns run, gives way to a move in progress, and then either begins a ready
 * skill or carries on the current one. A finished skill is replaced by a clone with a newly picked
 * target at the end of the list. The list's order therefore matters, as it settles ties between
 * equal priorities.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

/// <summary>Walks the boss in, and chooses his next skill and whom it is for.</summary>
public sealed class BountyFightBossUnit(BountyBossFightUnit fight_unit, int boss_id) : BountyFightUnitBase(fight_unit)
{
    const float ENTER_SPEED = 10;
    const int MOST_PICKS = 5;

    /// <summary>A skill that was used goes to the end, so those of one priority take turns.</summary>
    readonly List<IBountyBossAttack> _bounty_boss_attacks = [];
    IBountyBossAttack? _attack_action;
    /// <summary>He stays with one hunter for some picks.</summary>
    int _attack_unit_id, _random_num;

    public override void Init()
    {
        base.Init();
        _actions.Enqueue(new MoveToPosAction(Unit_id, Field.GetBirthPos(false), Field.GetFightPosition(0, false), ENTER_SPEED));
        Place.LocalAngles = BountyFightUtils.BOSS_FORWARD;
        if (BountyBossConfig.Get(boss_id) is { } row) Place.LocalScale = new Vector3(row.Scale);
    }

    public override void OnUpdate(float delta_time)
    {
        // Not done in Init, because the field enters the boss before the hunters, and each skill
        // needs a target from among them.
        if (_bounty_boss_attacks.Count == 0) LearnSkills();
        Fight_Unit.OnUpdate(delta_time);
        if (fight_unit.Is_Down) return;
        // Cooldowns run on while he walks or strikes, but not once he is down.
        foreach (var skill in _bounty_boss_attacks) skill.UpdateCdTime(delta_time);
        if (ProcessMove(delta_time)) return;
        if (_attack_action is null) BeginSkill();
        else StepSkill(_attack_action, delta_time);
    }

    void LearnSkills()
    {
        foreach (var id in BountyBossConfig.Get(boss_id)?.Skill_List ?? [])
        {
            if (BountyBossSkillConfig.Get(id) is not { } row) continue;
            if (row.SkillType == BossSkillType.ATTACK) _bounty_boss_attacks.Add(BountyBossAttackAction.At(Unit_id, PickTarget(), row));
            else if (row.SkillType == BossSkillType.REPEL) _bounty_boss_attacks.Add(new RepelAction(Unit_id, PickTarget(), row));
        }
    }

    void BeginSkill()
    {
        // The lowest number wins, and among equals the first in the list. With ready skills of 2,
        // 1 and 1 the first 1 is used; its clone goes to the end, so the other 1 is ahead of it
        // next time. If all are in cooldown nothing is played, and the next update tries again.
        foreach (var skill in _bounty_boss_attacks)
            if (!skill.InCd && (_attack_action is null || skill.Priority < _attack_action.Priority)) _attack_action = skill;
        _attack_action?.PlayAttack();
    }

    void StepSkill(IBountyBossAttack skill, float delta_time)
    {
        skill.UpdateAttackTime(delta_time);
        if (!skill.IsComplete()) return;
        _bounty_boss_attacks.Remove(skill);
        _bounty_boss_attacks.Add(skill.Clone(PickTarget()));
        _attack_action = null;
        skill.OnExit();
    }

    /// <summary>With nobody on his feet it is the boss himself, against whom a skill does nothing.</summary>
    int PickTarget()
    {
        // The roll counts this pick too: a 3 serves this one and the next two, and the one after
        // rolls anew.
        if (--_random_num > 0) return _attack_unit_id;
        // The upper bound of Next is exclusive, so the + 1 makes MOST_PICKS itself possible.
        _random_num = Rng.Dice.Next(1, MOST_PICKS + 1);
        var standing = Field.Players.Where(x => x.Bounty_Fight_Player_State != BountyFightPlayerState.Dead).ToList();
        return standing.Count == 0 ? Unit_id : _attack_unit_id = standing[Rng.Dice.Next(standing.Count)].Unit_id;
    }
}
