using Engine;
using Vantrel;

/// <summary>Hands out the effects of a fight and takes them back. Units place and step them.</summary>
public sealed class FightEffectManager : GameSingleton<FightEffectManager>, IGameSingleton
{
    readonly FightObjectPool<string, FightEffect> _effect_pool = new();

    public FightEffect? CreateEffect(FightUnit unit, FightEffectConfig config)
    {
        var effect = GetFromCache(config.prefab_path) ?? _effect_pool.Make(config.prefab_path);
        effect?.Init(unit, config);
        return effect;
    }

    public FightEffect? GetFromCache(string key) => _effect_pool.Take(key);

    public GameObject? GetPrefab(string path) => _effect_pool.GetPrefab(path);

    public void RecycleEffect(FightEffect? effect)
    {
        if (effect is null) return;
        effect.OnRecycle(); // first: a listener that plays the same effect must not be given this one
        _effect_pool.Park(effect.Key, effect);
    }

    /// <summary>Those that play go with their field.</summary>
    public void Clear() => _effect_pool.Clear();
}
