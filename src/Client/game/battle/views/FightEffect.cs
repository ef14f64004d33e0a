using System.Collections.Generic;
using Engine;

/// <summary>One effect that plays on a unit, in the time of the fight.</summary>
public sealed class FightEffect : Component
{
    FightUnit _fight_unit = null!;
    FightEffectConfig _config = null!;
    SteppedMotion _motion = null!;
    List<FightEffectEvent> _effect_events = [];
    float _life_time;

    internal string Key => _config.prefab_path;

    public void Init(FightUnit unit, FightEffectConfig config)
    {
        (_fight_unit, _config, _life_time) = (unit, config, config.recycle_time);
        _effect_events = FightEffectEvent.ParseEvents(config.id, config.trigger_events);
        GameObject.Name = config.prefab_path;
    }

    /// <summary>True when its life is over.</summary>
    public bool OnUpdate(float dt)
    {
        if (_life_time > 0 && (_life_time -= dt) <= 0) return true;
        _motion.Advance(dt);
        OnUpdateEvents(dt);
        return false;
    }

    public void OnUpdateEvents(float dt)
    {
        foreach (var timed in _effect_events) timed.OnUpdate(_fight_unit, dt);
    }

    /// <summary>One without a lifetime ends with the next action of its unit.</summary>
    public bool Recyclable() => _life_time <= 0;

    /// <summary>In the bounty hunt one without a lifetime stays.</summary>
    public bool BountyRecyclable() => _life_time < 0;

    /// <summary>In a hunt a dozen end in each second, so their event is given back.</summary>
    public void OnRecycle()
    {
        var ended = FightEventPool.Pop<FightEventEffectComplete>();
        ended.Effect_Id = _config.id;
        _fight_unit.Dispatch(ended);
        FightEventPool.Push(ended);
    }

    protected override void WhenWoken() => _motion = new(GameObject);
}
