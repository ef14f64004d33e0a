/*
 * Joins a fish's path, model and habits. The path decides where the fish is, the view copies that
 * to the model, and the habits call back to change lane or speed. FishSceneTank constructs it and
 * calls OnUpdate.
 */
using Corvel;
using Engine;

/// <summary>One fish that swims in the aquarium.</summary>
public sealed class TankFish
{
    readonly FishSwimBaseComponent _new_lane, _speed_timer;

    public TankFish(int fish_id, FishSceneTank tank_scene)
    {
        Fish_Root = tank_scene.Fish_Root;
        Fish_Path = new(this);
        (_new_lane, _speed_timer) = (TankSwimFactory.Create(FishSwimType.RAND_PATH, this), TankSwimFactory.Create(FishSwimType.SPEED_TIMER, this));
        // Comes last because the view needs the finished path. Without a model the fish still
        // moves along its path, unseen.
        if (FishConfig.Get(fish_id) is { model_prefab: not "" } row) LoadModel(row.model_prefab, tank_scene.Zoom);
    }

    public Transform Fish_Root { get; }
    public TankFishPath Fish_Path { get; }
    /// <summary>Null for a kind without a model.</summary>
    public TankFishView? Fish_View { get; private set; }

    /// <summary>
    /// Finds only the lane habit; the speed timer is run directly by OnUpdate.
    /// </summary>
    public FishSwimBaseComponent? GetSwimComponent(FishSwimType swim_type) => swim_type == _new_lane.Swim_Type ? _new_lane : null;

    /// <summary>
    /// A draw of 120 makes a fish with a first speed of 0.2 swim at 0.24.
    /// </summary>
    public void RandSpeed() => Fish_Path.SetPace(MathUtil.Random(80, 150) / 100f);

    public void OnUpdate(float delta_time)
    {
        // The path moves first so that the view shows this step's position. A new speed from the
        // timer counts from the next one.
        Fish_Path.OnUpdate(delta_time);
        Fish_View?.OnUpdate();
        _speed_timer.OnUpdate(delta_time);
    }

    void LoadModel(string model, float zoom)
    {
        Fish_View = PrefabLoadManager.Instance.LoadSync(PathUtils.GetFishPrefabPath(model), Fish_Root)?.AddComponentIfNeeded<TankFishView>();
        Fish_View?.InitData(Fish_Path, zoom);
    }
}
