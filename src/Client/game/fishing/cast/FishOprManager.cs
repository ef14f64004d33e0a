using System.Collections.Generic;
using Corvel;
using Vantrel;

/// <summary>Owns the controller of each water, and steps them ten times a second.</summary>
public sealed class FishOprManager : GameSingleton<FishOprManager>, IGameSingleton
{
    const float UPDATE_DURATION = 0.1f;

    readonly OrderedDictionary<FishSceneType, FishingOprStateController> _opr_state_controller_map = [];
    float _update_time;

    /// <summary>The lengths of the rod's clips, measured once: automatic fishing needs them without a rod.</summary>
    public Dictionary<FishAnimState, float> Animation_Times { get; } = [];

    /// <summary>Every frame. Between two steps the rod runs ahead, so that it never stands.</summary>
    public void Update()
    {
        _update_time += TimeUtil.frameDeltaTime;
        var is_due = MathUtil.CompareTo(_update_time, UPDATE_DURATION) >= 0;
        for (var i = 0; i < _opr_state_controller_map.Count; i++)
        {
            var controller = _opr_state_controller_map.GetAt(i).Value;
            if (is_due) controller.Update(_update_time);
            else controller.RunAhead(TimeUtil.frameDeltaTime);
        }
        if (is_due) _update_time = 0;
    }

    /// <summary>None before its scene was first opened.</summary>
    public FishingOprStateController? GetOprController(FishSceneType type) => _opr_state_controller_map.TryGetValue(type, out var controller) ? controller : null;

    public void Open(FishSceneType type) => GetOrCreate(type)?.Open();

    public void Stop(FishSceneType type) => GetOprController(type)?.Stop();

    public void AttachView(FishSceneType type, FishViewHook? view) => GetOrCreate(type)?.Rod = view;

    public void AttachView(FishSceneType type, FishEffectHook? effects) => GetOrCreate(type)?.Effects = effects;

    public void DetchView(FishSceneType type)
    {
        if (GetOprController(type) is { } controller) (controller.Rod, controller.Effects) = (null, null);
    }

    public float GetAnimationTime(FishAnimState state) => Animation_Times.GetValueOrDefault(state);

    public void UpdateAnimationTime(FishAnimState state, float length) => Animation_Times[state] = length;

    public void Clear()
    {
        foreach (var controller in _opr_state_controller_map.Values) controller.Clear();
        _opr_state_controller_map.Clear();
        _update_time = 0;
    }

    FishingOprStateController? GetOrCreate(FishSceneType type) => GetOprController(type) ?? type switch
    {
        FishSceneType.FishMain => _opr_state_controller_map[type] = new FishOprStateController(),
        FishSceneType.FishMatch => _opr_state_controller_map[type] = new FishMatchOprStateController(),
        _ => null,
    };
}
