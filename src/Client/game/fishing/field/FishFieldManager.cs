/*
 * Keeps the fishing scenes in one object under a shared camera and decides which of them is seen.
 * Open creates or reuses a scene, opens it and moves it to the middle, while BringToFront lines
 * the others up at its side. Close either returns to an open main scene or switches the whole
 * field off. Each scene remembers the camera depth it was opened with, so the main scene can get
 * its own back. WhenWoken finds the camera and the roots, on which all the rest builds.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>The names are also those of the scenes' objects.</summary>
public enum FishSceneType { FishMain = 0, FishTank = 1, FishMatch = 2 }

/// <summary>The world behind the fishing screens: one camera, and its scenes side by side. The one in use stands before it.</summary>
public sealed class FishFieldManager : Component, IOnScreenChange
{
    public const string FISHING_FIELD_PATH = "Assets/Res/BundleRes/Prefabs/Fish/FishField.prefab";
    /// <summary>As a depth: the camera keeps its own.</summary>
    public const float KEEP_DEPTH = 100000;
    /// <summary>
    /// Scenes stand 100 apart. The camera lies 0.1 below its dialog, so a dialog camera at depth 5
    /// gives 4.9; without a dialog camera the result is null and KEEP_DEPTH steps in.
    /// </summary>
    const float SCENE_MOVE_X = 100, BEHIND_DIALOG = 0.1f;

    static FishFieldManager? _instance;

    /// <summary>
    /// Keeps the order in which scenes were first added, which decides their places at the side.
    /// </summary>
    readonly OrderedDictionary<FishSceneType, FishScene> _fish_scene_map = [];
    CameraShake? _impulse_source;
    FishShakeConfig? _shake_config;
    float _orthographic_size, _impulse_definition;

    static FishFieldManager() => FreshStart.Join(() => _instance = null);

    /// <summary>
    /// Loads the prefab if no field stands; _instance itself is set in WhenWoken. Null if the load
    /// fails.
    /// </summary>
    public static FishFieldManager? Instance => Standing ?? PrefabLoadManager.Instance.LoadSync(FISHING_FIELD_PATH, null)?.GetOrAdd<FishFieldManager>();

    /// <summary>Never builds one.</summary>
    public static FishFieldManager? Standing => _instance.OrNull();

    public Camera? Camera { get; private set; }
    public Transform Scene_Root { get; private set; } = null!;
    public Transform Dynamic_Root { get; private set; } = null!;
    public FishSceneType Scene_Type { get; private set; }
    public FishSceneMain? Fish_Scene_Main => SceneOf(FishSceneType.FishMain) as FishSceneMain;

    /// <summary>For the show hook of a dialog: the scene lies right beneath it.</summary>
    public static void OpenBehind(UIDialog dialog, FishSceneType type) =>
        Instance?.Open(type, PopUpManager.Instance.GetCamera(dialog)?.Depth - BEHIND_DIALOG ?? KEEP_DEPTH);

    /// <summary>The jetty stands ready, but out of sight.</summary>
    public static void BuildAhead()
    {
        // Standing must be asked first, because Instance would build the field and the check would
        // then tell nothing.
        if (Standing is not null || Instance is not { } field) return;
        (field._fish_scene_map[FishSceneType.FishMain] = field.Create(FishSceneType.FishMain))._LoadScene();
        // Closing the main scene also switches camera and field off; Open turns both on again.
        field.Close(FishSceneType.FishMain);
    }

    public void Open(FishSceneType type, float camera_depth)
    {
        // An exact comparison holds here, because KEEP_DEPTH is handed through without any
        // arithmetic.
        if (camera_depth != KEEP_DEPTH) Camera?.Depth = camera_depth;
        Camera?.Enabled = true;
        GameObject.Active = true;
        var scene = _fish_scene_map[type] = SceneOf(type) ?? Create(type);
        scene.Open(camera_depth);
        // Comes after the scene's Open, which loads its object; SetPosition does nothing without
        // one.
        BringToFront(type);
    }

    /// <summary>The main scene takes the whole field with it; any other gives way to the main scene.</summary>
    public void Close(FishSceneType type)
    {
        // A scene that was never created changes nothing, and the field stays as it is.
        if (SceneOf(type) is not { } scene) return;
        scene.Close();
        if (type != FishSceneType.FishMain && Fish_Scene_Main is { Is_Open: true } main)
        {
            // If the main scene was itself opened with KEEP_DEPTH, there is no depth to give back.
            if (main.Camera_Depth != KEEP_DEPTH) Camera?.Depth = main.Camera_Depth;
            BringToFront(FishSceneType.FishMain);
            return;
        }
        // The scene closed above is among these and gets a second Close, so an override must bear
        // being called twice.
        foreach (var other in _fish_scene_map.Values) other.Close();
        Camera?.Enabled = false;
        GameObject.Active = false;
    }

    public void Stop(FishSceneType type) => SceneOf(type)?.Stop();

    public bool IsSceneOpen(FishSceneType type) => SceneOf(type)?.Is_Open ?? false;

    public void SwitchPoolScene()
    {
        // A closed main scene can wait, since its Open loads the pool anyway.
        if (Fish_Scene_Main is { Is_Open: true } main) main.LoadPool();
    }

    public void Shake(FishShakeType type)
    {
        StopShake();
        var shake = _shake_config?.GetFishShakeConfig(type);
        // Without an entry for this type, the duration goes back to the one read at waking, as an
        // earlier shake may have left its own behind.
        _impulse_source?.Duration = shake?.duration ?? _impulse_definition;
        _impulse_source?.Kick(shake?.velocity);
    }

    public static void StopShake() => CameraShake.StopAll();

    public void OnScreenChange() => DeviceUtils.SetFightCamera(Camera, _orthographic_size, _orthographic_size);

    protected override void WhenWoken()
    {
        _instance = this;
        Transform.LocalPosition = Transform.LocalPosition with { X = (int)FieldTypePosX.FISH };
        GameObject.Name = "FishField";
        Camera = GameObject.GetBelow<Camera>();
        (Scene_Root, Dynamic_Root) = (Transform.Find("SceneRoot")!, Transform.Find("DynamicRoot")!);
        (_impulse_source, _shake_config) = (Camera?.Get<CameraShake>(), Camera?.Get<FishShakeConfig>());
        (_impulse_definition, _orthographic_size) = (_impulse_source?.Duration ?? 0, Camera?.Size ?? 0);
        // Must follow the reading of the camera's size, which it passes on.
        OnScreenChange();
        this.RegisterScreenChange();
    }

    protected override void EachFrame()
    {
        foreach (var (_, scene) in _fish_scene_map) scene.OnUpdate(TimeUtil.frameDeltaTime);
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    FishScene? SceneOf(FishSceneType type) => _fish_scene_map.TryGetValue(type, out var scene) ? scene : null;

    FishScene Create(FishSceneType type) => type switch
    {
        FishSceneType.FishTank => new FishSceneTank(Scene_Root),
        FishSceneType.FishMatch => new FishSceneMatch(Scene_Root),
        _ => new FishSceneMain(Scene_Root),
    };

    void BringToFront(FishSceneType type)
    {
        Scene_Type = type;
        Camera?.AwaitPictures();
        var waiting = 0;
        // The counter rises for waiting scenes alone. With main, tank and match added in that
        // order and the tank in front, main stands at 100, the tank at 0 and the match at 200.
        foreach (var (other, scene) in _fish_scene_map) scene.SetPosition(other == type ? 0 : ++waiting * SCENE_MOVE_X, 0, 0);
    }
}
