using System.Collections.Generic;
using System.Globalization;
using Corvel;

/// <summary>Reported by an effect after some time, as if the figure of its unit had.</summary>
public sealed class FightEffectEvent(float trigger_time, AnimatorEventType event_type)
{
    float _trigger_time = trigger_time;

    /// <summary>"0.3#ATTACK_HURT|0.5#SKILL_EFFECT". What cannot be read is left out.</summary>
    public static List<FightEffectEvent> ParseEvents(int effect_id, string text)
    {
        var events = new List<FightEffectEvent>();
        foreach (var entry in text.Split('|'))
            if (ParseEvent(effect_id, entry) is { } parsed) events.Add(parsed);
        return events;
    }

    public static FightEffectEvent? ParseEvent(int effect_id, string entry) =>
        entry.Split('#') is [var time, var name, ..]
        && float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)
        && EnumUtils.TryGetEnum<AnimatorEventType>(name, out var type) ? new(seconds, type) : null;

    public void OnUpdate(FightUnit unit, float dt)
    {
        if (_trigger_time > 0 && (_trigger_time -= dt) <= 0) unit.Publish(event_type);
    }
}
