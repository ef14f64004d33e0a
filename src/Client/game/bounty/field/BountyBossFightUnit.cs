using ServerCommon;

/// <summary>The boss of a hunt. No blow moves him, and the health that he loses here is never shown.</summary>
public sealed class BountyBossFightUnit() : FightUnit(FightUnitType.BOUNTY_BOSS)
{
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
