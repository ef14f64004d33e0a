using System;
using Engine;
using ServerCommon;

/// <summary>A hero in a hunt. He does not recoil, and comes back by himself when he has fallen.</summary>
public sealed class BountyFightUnit() : FightUnit(FightUnitType.BOUNTY_FIGHT_PLAYER)
{
    /// <summary>Five have to stand where a replay has room for two.</summary>
    const float SIZE = 0.48f;

    public override void LoadModel()
    {
        base.LoadModel();
        Fight_View?.Transform.LocalScale *= SIZE;
    }

    public override void OnHurt(FightUnit attacker, int damage, IAnimatorEventListener listener, bool will_hit_back)
    {
        _OnHurt(attacker, damage, listener);
        ShowHit(attacker, attacker.Config.hit_effect);
    }

    public void OnSkillHurt(FightUnit attacker, int skill_id, int damage, IAnimatorEventListener listener)
    {
        _OnHurt(attacker, damage, listener);
        if (BountyBossSkillConfig.Get(skill_id) is not { } skill) return;
        PlaySound(skill.hit_sound);
        PlayEffect(skill.hit_effect, attacker);
    }

    public void OnBountyPlayerAttack(IAnimatorEventListener listener) =>
        OnCastSkill(Rng.Dice.Next(2) == 0 ? AnimationState.SKILL : AnimationState.ATTACK, listener);

    public override void Revive(int hp)
    {
        Current_Hp = hp;
        OnHpChange(hp);
    }

    /// <summary>The end of his fall must not switch the figure off: nothing would switch it on again.</summary>
    public override void OnTriggerEvent(AnimatorEventType type)
    {
        if (type != AnimatorEventType.DIE_END) base.OnTriggerEvent(type);
    }

    void _OnHurt(FightUnit attacker, int damage, IAnimatorEventListener listener)
    {
        Subscribe(listener);
        Dispatch(new FightEventAttackHurt { Attacker_Id = attacker.Unit_Id });
        ReduceHp(damage);
        if (!IsAlive()) FightEvent.Raise<FightEventBountyPlayerDead>(Unit_Id);
    }
}
