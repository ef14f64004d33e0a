/*
 * Keeps the states that run down: buffs lose a round at the end of each round, the stun after each
 * turn of the unit's own. Buff_Map has one entry for an id, and adding or removing entries here
 * ends in OnBuffChange. SetStun starts the stun's animation and mark, and ReduceStunRound ends
 * them when the count reaches 0.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>What lasts for some rounds: buffs and the stun.</summary>
public partial class FightUnit
{
    const float STUN_EFFECT_OFFSET_Y = 1;

    int _stun_rounds;
    ParticleEffect? _stun_effect;

    /// <summary>By their ids, the oldest first.</summary>
    public OrderedDictionary<int, FightBuff> Buff_Map { get; } = [];

    public virtual void SetStun(FightUnit attacker, int rounds)
    {
        // A stun would otherwise replace the animation of the fall.
        if (!IsAlive()) return;
        FightEvent.Raise<FightEventStun>(attacker.Unit_Id);
        FightEvent.Raise<FightEventStun>(Unit_Id);
        // The longer stun wins and they do not add up: with 2 rounds left, 1 or 2 changes nothing
        // and 3 makes it 3. Both events have gone out by then.
        if (_stun_rounds >= rounds) return;
        _stun_rounds = rounds;
        Fight_View?.Play(AnimationState.STUN);
        PlayStunEffect();
    }

    public virtual void OnEveryRoundEnd() => ReduceBuffRound();

    /// <summary>After each turn of its own, also a lost one.</summary>
    public virtual void OnEveryActionEnd() => ReduceStunRound();

    public void ReduceStunRound()
    {
        // From 2, the first call leaves 1 and returns, and the second reaches 0 and wakes the
        // unit.
        if (_stun_rounds < 1 || --_stun_rounds > 0) return;
        Fight_View?.Play(AnimationState.IDLE);
        ClearStunEffect();
    }

    public void PlayStunEffect()
    {
        // A mark that still plays is kept, so a longer stun does not add a second one.
        if (_stun_effect.IsAlive() || Fight_View is not { } view) return;
        _stun_effect = ParticleEffectManager.Instance.GetEffectObject(ParticleEffectName.Effect_Fight_Stun);
        if (_stun_effect?.Transform is not { } mark) return;
        mark.SetParent(view.Transform);
        mark.Rotation = Quaternion.Identity; // the unit is turned sideways, and the mark is flat
        mark.Position = view.GetPosition(BindPointType.HEAD) + Vector3.UnitY * STUN_EFFECT_OFFSET_Y;
        // Cancels the figure's scale: under one of 1.2 the mark gets about 0.83 and keeps its own
        // size.
        mark.LocalScale = Vector3.One / view.Transform.WorldScale;
        mark.GameObject.SetLayerBelow(view.GameObject.Layer);
    }

    public void ClearStunEffect()
    {
        _stun_effect.OrNull()?.DespawnSelf();
        _stun_effect = null;
    }

    public FightBuff? GetBuff(int buff_id) => Buff_Map.TryGetValue(buff_id, out var buff) ? buff : null;

    public void TriggerBuff(int buff_id)
    {
        if (FightBuffConfig.Get(buff_id) is { } row) AddBuff(row);
    }

    /// <summary>Buffs do not stack: one that is there begins anew.</summary>
    public void AddBuff(FightBuffConfig row)
    {
        // A buff that is there keeps its object and its place in the order.
        var buff = GetBuff(row.id) ?? new(row);
        buff.Update(row);
        AddBuff(buff);
    }

    public void AddBuff(FightBuff buff)
    {
        Buff_Map[buff.Config.id] = buff;
        OnBuffChange();
    }

    public void RemoveBuff(int buff_id)
    {
        Buff_Map.Remove(buff_id);
        OnBuffChange();
    }

    public void ClearBuff()
    {
        Buff_Map.Clear();
        OnBuffChange();
    }

    public void ReduceBuffRound()
    {
        var before = Buff_Map.Count;
        // Backwards, because RemoveAt moves the later entries down and a forward loop would skip
        // one.
        for (var i = before - 1; i >= 0; i--)
            if (Buff_Map.GetAt(i).Value.ReduceRound()) Buff_Map.RemoveAt(i);
        // Rounds that merely count down are not announced.
        if (Buff_Map.Count < before) OnBuffChange();
    }

    public void OnBuffChange() => FightEvent.Raise<FightEventBuffChange>(Unit_Id);
}
