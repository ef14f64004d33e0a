/*
 * Picks, loads and switches the water effects that go with the rod's states. Play stops whatever
 * runs, turns the state into an effect and asks the pool's config for its prefab name. For the
 * throw it merely loads, and PlayFishShuaiGanEffect starts the effect when the clip gives its cue.
 * Each loaded prefab carries a FishEffectStateView, which switches the object and its line.
 */
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>What the water does around the float: one effect at a time, each loaded once.</summary>
public sealed class FishEffectHook : Component
{
    const string FOLDER = "Assets/Res/BundleRes/Prefabs/EffectPrefabs/";

    /// <summary>
    /// Keyed by prefab name, so pools that name the same effect share one object. A failed load is
    /// kept as null and not tried again.
    /// </summary>
    readonly Dictionary<string, FishEffectStateView?> _effect_map = [];

    /// <summary>That of the throw waits for its cue.</summary>
    public void Play(FishAnimState anim_state, int pool_id, bool play_line)
    {
        HideAllEffect();
        // Loads for the throw too, so that the object is ready when the cue comes.
        var effect = Load(pool_id, EffectOf(anim_state));
        if (anim_state != FishAnimState.SHUAI_GAN) effect?.Play(play_line);
    }

    public void PlayFishShuaiGanEffect(int pool_id)
    {
        HideAllEffect();
        Load(pool_id, FishEffectState.SHUAI_GAN)?.Play(true);
    }

    public void HideAllEffect()
    {
        foreach (var (_, effect) in _effect_map) effect?.Stop();
    }

    static FishEffectState EffectOf(FishAnimState state) => state switch
    {
        FishAnimState.KAN_GOU_IDLE_1 => FishEffectState.IDLE_1,
        FishAnimState.KAN_GOU_IDLE_2 => FishEffectState.IDLE_2,
        FishAnimState.SHUAI_GAN => FishEffectState.SHUAI_GAN,
        FishAnimState.LA_GOU => FishEffectState.LA_GOU,
        FishAnimState.LIU_YU_1 or FishAnimState.LIU_YU_2 => FishEffectState.LIU_YU,
        FishAnimState.ZHENG_TUO => FishEffectState.ZHENG_TUO,
        _ => FishEffectState.NONE,
    };

    FishEffectStateView? Load(int pool_id, FishEffectState state)
    {
        // A state without effect, a pool without row and an empty name all give null, and the
        // water stays still.
        if (state == FishEffectState.NONE || FishPoolEffectConfig.Get(pool_id)?.GetEffectName(state) is not { Length: > 0 } name) return null;
        if (_effect_map.TryGetValue(name, out var known)) return known;
        var loaded = PrefabLoadManager.Instance.LoadSync(FOLDER + name + ".prefab", Transform);
        loaded?.Name = name;
        loaded?.Active = false;
        return _effect_map[name] = loaded?.GetOrAdd<FishEffectStateView>();
    }
}

public sealed class FishEffectStateView : Component
{
    Transform? _tf_line;
    /// <summary>
    /// Kept apart from _tf_line, because null there can also mean that the prefab has no line; the
    /// search then still runs just once.
    /// </summary>
    bool _is_init;

    public void Play(bool play_line)
    {
        if (!_is_init) (_tf_line, _is_init) = (Transform.FindDeep("line"), true);
        _tf_line?.GameObject.Active = play_line;
        GameObject.Active = true;
    }

    public void Stop() => GameObject.Active = false;
}
