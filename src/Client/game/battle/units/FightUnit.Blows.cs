/*
 * Takes a unit through strikes, hits, healing, death and revival. A hit subscribes the listener,
 * shows the effect, changes the hit points and only then picks the animation, because PlayHurt
 * asks IsAlive whether to recoil or fall. OnTriggerEvent turns the animation's reports into the
 * next step. A death thus has three stages: FightEventPreDie when the hit points are gone,
 * FightEventDie when the fall begins and FightEventDead when it is over and the figure is hidden.
 */
using Corvel;
using ServerCommon;

/// <summary>Striking and being struck, falling and rising again.</summary>
public partial class FightUnit
{
    /// <summary>This attire's figure has one strike and one recoil, like a monster.</summary>
    const int PLAIN_MOVES_ATTIRE_ID = 4;

    /// <summary>
    /// The type is tested too, because _avatar_id is an attire only for heroes; for a monster it is
    /// a row of another table.
    /// </summary>
    bool Has_Hero_Moves => Unit_Type == FightUnitType.HERO && _avatar_id != PLAIN_MOVES_ATTIRE_ID;

    public virtual void OnTriggerEvent(AnimatorEventType type)
    {
        switch (type)
        {
            case AnimatorEventType.HURT_END: OnHurtComplete(); break;
            case AnimatorEventType.BEGIN_DIE: OnBeginDie(); break;
            case AnimatorEventType.DIE_END: OnDead(); break;
        }
    }

    public virtual void OnAttack(IAnimatorEventListener listener, bool is_hitback, int continue_hit_layer, bool is_crit) =>
        OnCastSkill(AttackState(is_hitback, continue_hit_layer, is_crit), listener);

    public void OnCastSkill(AnimationState state, IAnimatorEventListener listener)
    {
        // Before the animation starts, so that the listener misses none of its reports.
        Subscribe(listener);
        Fight_View?.Play(state);
        PlaySound(Config.attack_sound);
    }

    /// <summary>Hit by a skill. The listener hears when the recoil or the fall is over.</summary>
    public virtual void OnDamage(int change, ISkillAction skill, IAnimatorEventListener listener)
    {
        Subscribe(listener);
        // skills that answer to something set off no further ones
        if (skill is SkillAction) Dispatch(new FightEventAttackHurt { Attacker_Id = skill.Cast_Unit.Unit_Id });
        ShowHit(skill.Cast_Unit, skill.Skill_Config.hit_effect);
        ReduceHp(change);
        PlayHurtFor(listener, false);
    }

    public virtual void ReduceHp(int change)
    {
        // Kept for the event, which carries both values: a change of 30 takes 20 to -10, and both
        // numbers go out.
        var old = Current_Hp;
        OnReduceHp(change);
        OnHpChange(old);
    }

    public virtual void OnReduceHp(int change) => Current_Hp -= change;

    public virtual void OnHeal(int heal)
    {
        // The new total comes first, then the number to show: 40 healed by 25 calls Gain(65, 25).
        Gain(Current_Hp + heal, heal);
        PlayHealEffect();
    }

    public virtual void ImmuneDie(int hp)
    {
        // Here hp is the new total, not an addition to what is left.
        Gain(hp, hp);
        PlayHealEffect();
    }

    public virtual void Revive(int hp)
    {
        // Read before Gain changes the hit points: a figure still shown with none left is in the
        // middle of its fall.
        var was_falling = Is_Shown && !IsAlive();
        if (!Is_Shown) Fight_View?.Transform.Position = GetFightPosition(); // a counter may have felled it in front of its foe
        Fight_View?.GameObject.Active = true;
        Fight_View?.Play(AnimationState.IDLE);
        Gain(hp, hp);
        FightEvent.Raise<FightEventRevive>(Unit_Id);
        if (was_falling) Publish(AnimatorEventType.DIE_END); // whoever felled it is still waiting for that
    }

    /// <summary>Hit by a strike. The listener hears when the recoil or the fall is over.</summary>
    public virtual void OnHurt(FightUnit attacker, int damage, IAnimatorEventListener listener, bool will_hit_back)
    {
        Subscribe(listener);
        Dispatch(new FightEventAttackHurt { Attacker_Id = attacker.Unit_Id });
        ShowHit(attacker, attacker.Config.hit_effect);
        ReduceHp(damage);
        PlayHurtFor(listener, will_hit_back);
    }

    public virtual void OnKill(FightUnit attacker)
    {
        ShowHit(attacker, attacker.Config.hit_effect);
        var old = Current_Hp;
        // Whatever was left is gone at once, so PlayHurt chooses the fall. No listener is
        // subscribed here.
        Current_Hp = 0;
        OnHpChange(old);
        PlayHurt(false);
    }

    public virtual void OnSuckBlood(int amount)
    {
        if (amount > 0) OnHeal(amount);
    }

    public virtual bool IsAlive() => Current_Hp > 0;

    /// <summary>Keeps it on its feet, without a word to anybody.</summary>
    public void LockHp() => Current_Hp = 1;

    public void OnHpChange(int old_hp)
    {
        Dispatch(new FightEventHpChange { Max_Hp = GetHp(), Old_Hp = old_hp, New_Hp = Current_Hp });
        // Raised for each change that leaves no hit points, so another hit on a fallen unit raises
        // it again.
        if (!IsAlive()) FightEvent.Raise<FightEventPreDie>(Unit_Id);
    }

    /// <summary>
    /// Death goes before a counter: with no hit points left, will_hit_back no longer matters.
    /// </summary>
    public void PlayHurt(bool will_hit_back) =>
        Fight_View?.Play(!IsAlive() ? AnimationState.DIE : will_hit_back && Has_Hero_Moves ? AnimationState.HURT_CA : AnimationState.HURT);

    public void OnHurtComplete()
    {
        FightEvent.Raise<FightEventHurtComplete>(Unit_Id);
        // The recoil took the place of the stun animation, which has to start again while rounds
        // are left.
        if (IsAlive() && _stun_rounds > 0) Fight_View?.Play(AnimationState.STUN);
    }

    public void OnBeginDie()
    {
        PlaySound(Config.die_sound);
        // Cleared as the fall begins, so a unit that is revived later comes back without its old
        // buffs.
        ClearBuff();
        FightEvent.Raise<FightEventDie>(Unit_Id);
    }

    public void OnDead()
    {
        // Revive publishes DIE_END for an interrupted fall after giving the hit points back; the
        // unit must then stay on the field.
        if (IsAlive()) return;
        Fight_View?.GameObject.Active = false;
        FightEvent.Raise<FightEventDead>(Unit_Id);
    }

    /// <summary>The attacker's sound, and an effect that comes from his side.</summary>
    protected void ShowHit(FightUnit attacker, int effect_id)
    {
        PlaySound(attacker.Config.hit_sound);
        PlayEffect(effect_id, attacker);
    }

    AnimationState AttackState(bool is_hitback, int continue_hit_layer, bool is_crit)
    {
        if (!Has_Hero_Moves) return AnimationState.ATTACK;
        // Asked before the layer, so a counter has its own move whatever the other two arguments
        // say.
        if (is_hitback) return AnimationState.ATTACK_CA;
        // A critical strike has its own move only at layer 0 or below; from layer 3 on, the last
        // move is used again.
        return continue_hit_layer switch
        {
            < 1 => is_crit ? AnimationState.ATTACK_CRIT : AnimationState.ATTACK,
            1 => AnimationState.ATTACK_CONTINUE_1,
            2 => AnimationState.ATTACK_CONTINUE_2,
            _ => AnimationState.ATTACK_CONTINUE_3,
        };
    }

    void PlayHurtFor(IAnimatorEventListener listener, bool will_hit_back)
    {
        // A hidden figure plays nothing and would not report an end, so the listener is answered
        // at once.
        if (Is_Shown) PlayHurt(will_hit_back);
        else listener.OnTriggerEvent(AnimatorEventType.HURT_END);
    }

    void Gain(int new_hp, int shown)
    {
        var old = Current_Hp;
        // Set before both events, so whoever reads Current_Hp on hearing them finds the new value.
        // FightEventSuckBlood goes out for healing and revival as well.
        Current_Hp = new_hp;
        Dispatch(new FightEventSuckBlood { Suck_Blood = shown });
        OnHpChange(old);
    }

    protected static void PlaySound(string name)
    {
        if (name != "") SoundManager.Instance.PlaySound(name, false, 1, 0);
    }
}
