using Corvel;

/// <summary>One effect of the interface: its template, how long it lives, and whether touches wait for it.</summary>
public sealed class EffectParamConfig : ConfigRow<int, EffectParamConfig, EffectParamConfigManager>
{
    /// <summary>A <see cref="ParticleEffectName"/>.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public string prefabUrl { get; set; } = "";
    /// <summary>Seconds until it goes home.</summary>
    [Col(3)] public float duration { get; set; }
    /// <summary>Seconds until the caller hears of it; 0: at the end.</summary>
    [Col(4)] public float triggertime { get; set; }
    [Col(5)] public int need_mask { get; set; }
    [Col(6)] public int need_close_mask { get; set; }
}

public sealed class EffectParamConfigManager() : ConfigTable<int, EffectParamConfig, EffectParamConfigManager>("cfg_effect_param");
