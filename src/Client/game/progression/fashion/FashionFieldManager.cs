/*
 * Owns the stage on which the wardrobe shows the hero in a scene. Instance loads and clones the
 * prefab when there is none yet; WhenWoken then registers the clone and finds its camera and
 * roots. Show places the hero and the equipped scene, the two change methods swap parts while it
 * is up, and Hide destroys both but keeps the stage itself for the next showing.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>The stage below the wardrobe. It holds a scene and a hero only while it is shown.</summary>
public sealed class FashionFieldManager : Component, IField, IOnScreenChange
{
    public const string FASHION_FIELD_PATH = "Assets/Res/BundleRes/Prefabs/FashionScene/FashionField.prefab";

    static FashionFieldManager? _instance;

    GameObject? _scene;
    RoleBase? _role_base;
    float _size;
    Vector3 _position;

    /// <summary>
    /// Drops the reference on a fresh start, so that the next use loads the stage anew.
    /// </summary>
    static FashionFieldManager() => FreshStart.Join(() => _instance = null);

    /// <summary>Loads the stage on first use; null when that fails.</summary>
    public static FashionFieldManager? Instance =>
        _instance.OrNull() ?? AssetManager.Instance?.loadSync<GameObject>(FASHION_FIELD_PATH)?.Clone().GetOrAdd<FashionFieldManager>();

    public Camera Camera { get; private set; } = null!;
    public Transform Scene_Root { get; private set; } = null!;
    public Transform Avatar_Root { get; private set; } = null!;

    public RoleBase? GetRoleBase() => _role_base;

    public void SetFieldPosition() => Transform.LocalPosition = Transform.LocalPosition with { X = (int)FieldTypePosX.FASHION_ATTIRE };

    public void OnScreenChange() => AvatarFieldManager.FitResolution(Camera, _size, _position);

    public void Show(AvatarResManager res_manager)
    {
        GameObject.SetActiveIfNeeded(true);
        (_role_base ??= AvatarFieldManager.PlaceRole(Avatar_Root))?.Initialize(res_manager);
        // Each showing begins with the equipped scene; one that was only tried on before is not
        // kept.
        OnFashionSceneChange(FashionSceneManager.Instance.GetEquippedID());
    }

    public void Hide()
    {
        GameObject.SetActiveIfNeeded(false);
        _scene?.DestroyNow();
        _role_base?.GameObject.DestroyNow();
        (_scene, _role_base) = (null, null);
    }

    public void OnFashionAttireChange(GameObject? body) => _role_base?.ChangeFashionAttire(body);

    public void OnFashionSceneChange(int scene_id)
    {
        // An unknown id leaves the present scene standing, since the old one is destroyed only
        // after the new row is found.
        if (FashionSceneConfig.Get(scene_id) is not { } row) return;
        _scene?.DestroyNow();
        _scene = AvatarFieldManager.Place(row.GetScenePrefab(), Scene_Root);
    }

    protected override void WhenWoken()
    {
        _instance = this;
        SetFieldPosition();
        GameObject.Name = "FashionField";
        (Camera, Scene_Root, Avatar_Root) = (GameObject.GetBelow<Camera>(inactive: true)!, Transform.Find("SceneRoot")!, Transform.Find("AvatarRoot")!);
        (_size, _position) = (Camera.Size, Camera.Transform.LocalPosition);
        // Needs the size and position taken just above. They are read before the first fit, so
        // later fits start from the prefab's own values and not from a camera already fitted.
        OnScreenChange();
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();
}
