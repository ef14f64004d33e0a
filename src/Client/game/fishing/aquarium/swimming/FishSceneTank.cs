/*
 * Fills the aquarium with one TankFish for each kept fish and steps them every update. OnAwake
 * must run before the fish are made: it finds their root and gives the lanes' bounds to
 * TankPathManager, and a fish picks a lane as soon as it is constructed. Open then builds the fish
 * and hands the scene to FishSwimManager, which answers the interface and calls RemoveFish after a
 * sale. Close undoes both.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>The aquarium behind its dialog. It reads the kept fish when it opens: a new one swims from the next opening.</summary>
public sealed class FishSceneTank(Transform scene_root) : FishScene(scene_root, FishSceneType.FishTank, "SceneFishTank")
{
    /// <summary>A few fish are shown larger, or they would be lost in all the water.</summary>
    const float FEW = 4, SHOAL = 16, ZOOM_OF_FEW = 1.35f;

    /// <summary>
    /// Local x of the two markers, compared directly with the local x of a fish's view.
    /// </summary>
    float _eat_left, _eat_right;

    public Transform Fish_Root { get; private set; } = null!;
    public Dictionary<int, TankFish> Tank_Fish_Map { get; } = [];
    public float Zoom { get; private set; } = 1;

    public override void Open(float camera_depth)
    {
        base.Open(camera_depth);
        InitFishMap();
        FishSwimManager.Instance.Open(this);
        FishFieldManager.StopShake();
    }

    public override void Close()
    {
        base.Close();
        RemoveAllFish();
        FishSwimManager.Instance.Close();
    }

    public override void OnUpdate(float delta_time)
    {
        foreach (var fish in Tank_Fish_Map.Values) fish.OnUpdate(delta_time);
    }

    public TankFish? GetTankFish(int fish_id) => Tank_Fish_Map.GetValueOrDefault(fish_id);

    public void RemoveFish(int fish_id)
    {
        if (Tank_Fish_Map.Remove(fish_id, out var fish)) fish.Fish_View?.GameObject.Destroy();
    }

    /// <summary>
    /// Both edges count as inside. An unknown fish, or one without a model, is never inside.
    /// </summary>
    public bool InEatArea(int fish_id) =>
        GetTankFish(fish_id)?.Fish_View is { Pos_X: var x } && MathUtil.CompareTo(_eat_left, x) <= 0 && MathUtil.CompareTo(x, _eat_right) <= 0;

    public Vector2 GetScreenPostion(int fish_id) => GetTankFish(fish_id)?.Fish_View?.ConvertFishPositionToScreenPostion() ?? default;

    protected override void OnAwake() => InitFishRoot();

    /// <summary>
    /// Rounds up to whole hundredths: 1.234 units become 124.
    /// </summary>
    static int Hundredths(float units) => MathUtil.Ceil(units * TankPosition.PER_UNIT);

    void InitFishRoot()
    {
        Fish_Root = Find("Fish_Root");
        var (left, right, top, bottom) = (Marker("Fish_Left").X, Marker("Fish_Right").X, Marker("Fish_Top").Y, Marker("Fish_Bottom").Y);
        // Only the first call lays the lanes; later ones return early, as the map is already
        // filled. The eating bounds are read anew each time.
        TankPathManager.Instance.InitTankPathMap(Hundredths(left), Hundredths(right), Hundredths(top), Hundredths(bottom));
        (_eat_left, _eat_right) = (Marker("Eat_Left").X, Marker("Eat_Right").X);
    }

    Transform Find(string name) => Scene_Go!.Transform.FindDeep(name)!;

    Vector3 Marker(string name) => Find(name).LocalPosition;

    void InitFishMap()
    {
        // Clearing first keeps a second opening from doubling the models under the root.
        RemoveAllFish();
        var kept = FishManager.Instance.Fish_Map.Keys;
        // Up to 4 fish give 1.35 and 16 or more give 1. With 10 fish the share is (10 - 4) / 12 =
        // 0.5, so the zoom is 1.175. It must be set before the loop, since each new fish reads it.
        Zoom = float.Lerp(ZOOM_OF_FEW, 1, float.Clamp((kept.Count - FEW) / (SHOAL - FEW), 0, 1));
        foreach (var id in kept) Tank_Fish_Map[id] = new(id, this);
    }

    void RemoveAllFish()
    {
        Fish_Root.DestroyChildren();
        Tank_Fish_Map.Clear();
    }
}
