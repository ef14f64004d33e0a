using System.Collections.Generic;
using System.Numerics;
using Corvel;

/// <summary>The effects that play on a unit. They go on when its figure is hidden.</summary>
public partial class FightUnit
{
    const int HEAL_EFFECT_ID = 3;

    protected readonly List<FightEffect> _playing_effects = [];
    protected readonly Queue<FightEffect> _recycling_effects = [];

    /// <summary>On all whom the effect's row selects, seen from this unit. What comes from a defender is mirrored.</summary>
    public void PlayEffect(int effect_id, FightUnit? from_unit)
    {
        if (FightEffectConfig.Get(effect_id) is not { } row) return;
        TargetSelector.ForeachTargets(row.Target_Type, this, target => target.PlayEffect(row, from_unit, from_unit is { Is_Attacker: false }));
    }

    /// <summary>On this unit alone. Null when nothing plays.</summary>
    public FightEffect? PlayEffect(FightEffectConfig? row, FightUnit? from_unit, bool flip_x)
    {
        if (row is null || Fight_View is not { } view || FightEffectManager.Instance.CreateEffect(this, row) is not { } effect) return null;
        var place = effect.Transform;
        effect.GameObject.Reset(row.Bind_Type == BindType.UNIT ? view.GetBindPoint(row.Bind_Point) : Field?.GetDynamicRoot());
        if (row.Bind_Type == BindType.WORLD) place.Position = GetPosition(row.Bind_Point);
        place.Rotation = Quaternion.Identity; // the unit is turned sideways, and effects are flat
        place.LocalPosition += row.GetOffset();
        place.LocalScale = new Vector3(flip_x ? -1 : 1, 1, 1);
        effect.GameObject.SetLayer((from_unit?.Fight_View ?? view).GameObject.Layer);
        _playing_effects.Add(effect);
        return effect;
    }

    public void PlayHealEffect() => PlayEffect(FightEffectConfig.Get(HEAL_EFFECT_ID), this, !Is_Attacker);

    /// <summary>Ends those without a lifetime, in its next step.</summary>
    public void ReleaseEffects()
    {
        foreach (var effect in _playing_effects)
            if (effect.Recyclable()) _recycling_effects.Enqueue(effect);
    }

    void UpdateEffects(float dt)
    {
        // what their events start comes behind them and is first stepped in the next frame
        for (int i = 0, count = _playing_effects.Count; i < count; i++)
            if (_playing_effects[i].OnUpdate(dt)) _recycling_effects.Enqueue(_playing_effects[i]);
        // one may have been released twice
        while (_recycling_effects.TryDequeue(out var effect))
            if (_playing_effects.Remove(effect)) FightEffectManager.Instance.RecycleEffect(effect);
    }
}
