using Corvel;
using Engine;

/// <summary>One of the field's scenes. Its object is loaded on the first opening, and then only switched.</summary>
/// <param name="scene_root">Where its object hangs.</param>
/// <param name="scene_type">Names its object.</param>
/// <param name="template">Its name in <see cref="FOLDER"/>.</param>
public abstract class FishScene(Transform scene_root, FishSceneType scene_type, string template)
{
    protected const string FOLDER = "Assets/Res/BundleRes/Prefabs/Fish/Scene/";

    public string SCENE_PATH => FOLDER + template + ".prefab";
    public Transform Scene_Root => scene_root;
    public FishSceneType Scene_Type => scene_type;
    public GameObject? Scene_Go { get; private set; }
    public bool Is_Open { get; private set; }
    public float Camera_Depth { get; private set; }

    public virtual void Open(float camera_depth)
    {
        _LoadScene();
        Scene_Go?.Active = true;
        (Is_Open, Camera_Depth) = (true, camera_depth);
    }

    public virtual void Close()
    {
        Scene_Go?.Active = false;
        Is_Open = false;
    }

    public virtual void Stop() { }

    /// <summary>Every frame while the field is open, also for a closed scene.</summary>
    public virtual void OnUpdate(float delta_time) { }

    public void SetPosition(float x, float y, float z) => Scene_Go?.Transform.LocalPosition = new(x, y, z);

    internal void _LoadScene()
    {
        if (Scene_Go is not null || PrefabLoadManager.Instance.LoadSync(SCENE_PATH, scene_root) is not { } loaded) return;
        (Scene_Go, loaded.Name) = (loaded, scene_type.ToString());
        OnAwake();
    }

    /// <summary>Once, when its object is there.</summary>
    protected virtual void OnAwake() { }
}
