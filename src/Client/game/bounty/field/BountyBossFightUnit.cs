using ServerCommon;

/// <summary>The boss of a hunt. No blow moves him, and the health that he loses here is never shown: the server says when he falls.</summary>
public sealed class BountyBossFightUnit() : FightUnit(FightUnitType.BOUNTY_BOSS)
{
    public bool Is_Down { get; private set; }

    public void Fall()
    {
        if (Is_Down) return;
        (Is_Down, Current_Hp) = (true, 0);
        Fight_View?.Play(AnimationState.DIE);
    }

    public override void OnHurt(FightUnit attacker, int damage, IAnimatorEventListener listener, bool will_hit_back)
    {
        Subscribe(listener);
        Dispatch(new FightEventAttackHurt { Attacker_Id = attacker.Unit_Id });
        ShowHit(attacker, attacker.Config.hit_effect);
        ReduceHp(damage);
    }

    public void BountyReleaseEffects()
    {
        foreach (var effect in _playing_effects)
            if (effect.BountyRecyclable()) _recycling_effects.Enqueue(effect);
    }
}
