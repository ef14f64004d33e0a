/*
 * Builds and keeps the stage of the hero page: a back and a fore layer, each with its own camera,
 * and a root for the role. Instance clones the prefab when none stands; WhenWoken then finds the
 * nodes and fits the cameras. Initialize attaches the event handlers and loads scenery and figure.
 * After that events drive the changes: the handlers for equipment, attire and wings ask
 * Res_Manager whether the looks differ, and only then pass the new parts to Role_Base.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A stage somewhere in the world, beside the others.</summary>
public interface IField
{
    void SetFieldPosition();
}

/// <summary>The stage on which the player's own hero stands, seen through the hero page: a place behind him, some grass before his feet.</summary>
public sealed class AvatarFieldManager : Component, IField, IOnScreenChange
{
    public const string FORE_SCENE_PATH = "Assets/Res/BundleRes/Prefabs/Main/ForeScene.prefab", AVATAR_FIELD_PATH = "Assets/Res/BundleRes/Prefabs/Avatar/AvatarField.prefab";
    public const string ROLE_PATH = "Assets/Res/BundleRes/Prefabs/Hero/Fashion_Base.prefab";

    /// <summary>Fields stand apart: battle 1000, fishing 1200, fashion 1300, bounty 1400.</summary>
    const float FIELD_X = 1100;
    const float ROLE_SCALE = 0.75f;
    /// <summary>How far the cameras rise for each part that a screen is lower than the stage was made for.</summary>
    const float LIFT = 2.25f;

    /// <summary>
    /// Set in WhenWoken, not by Instance, and emptied again by the FreshStart callback.
    /// </summary>
    static AvatarFieldManager? _instance;

    Transform _back_root = null!, _fore_root = null!, _role_root = null!;
    Camera? _back_camera, _fore_camera;
    /// <summary>
    /// Size and position as the prefab has them, recorded once in WhenWoken. FitResolution starts
    /// from these, so repeated screen changes do not add up.
    /// </summary>
    float _back_orthographic_size, _fore_orthographic_size;
    Vector3 _back_pos, _fore_pos;
    GameObject? _back_scene, _fore_scene;
    Animator? _animator;

    static AvatarFieldManager() => FreshStart.Join(() => _instance = null);

    /// <summary>Loads the stage on first use; null when that fails.</summary>
    public static AvatarFieldManager? Instance => Standing ?? AssetManager.Instance?.loadSync<GameObject>(AVATAR_FIELD_PATH)?.Clone().GetOrAdd<AvatarFieldManager>();

    /// <summary>Never builds one.</summary>
    public static AvatarFieldManager? Standing => _instance.OrNull();

    public static AvatarResManager Res_Manager => User.Instance.Res_Manager;

    public RoleBase? Role_Base { get; private set; }

    /// <summary>Sets the stage for whoever has signed in. Runs again after each sign-in.</summary>
    public void Initialize()
    {
        var events = ClientEventManager.Instance;
        events.Attach(ClientEventDef.EQUIPMENT_CHANGE, OnEquipChange);
        events.Attach(ClientEventDef.EQUIPMENT_CHANGE_TRANS_SUCCESS, OnEquipTransChange);
        events.Attach(ClientEventDef.EQUIPMENT_CHANGE_VIEW, OnEquipTransChange);
        events.Attach(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT, OnEquipRefresh);
        events.Attach(ClientEventDef.FASHION_ATTIRE_CHANGE_SUCCESS, OnFashionAttireChange);
        events.Attach(ClientEventDef.FASHION_SCENE_CHANGE_SUCCESS, OnFashionSceneChange);
        // While wings are locked only the unlock is listened for; OnUnlockFunction then swaps that
        // handler for the two wing handlers.
        if (FuncUnlockManager.Instance.IsOpen(FunctionType.WINGS)) ListenToWings();
        else events.Attach(ClientEventDef.FUNC_UNLOCK, OnUnlockFunction);
        LoadScene();
        LoadAvatar();
    }

    /// <summary>Goes on when the figure is in that state already.</summary>
    public void Play(string state_name)
    {
        if (!IsPlaying(state_name)) _animator.OrNull()?.Play(state_name);
    }

    /// <summary>
    /// False without an animator, because a missing answer is not equal to true.
    /// </summary>
    public bool IsPlaying(string state_name) => _animator.OrNull()?.IsIn(state_name) == true;

    public void RotateAvatar(float delta) => Role_Base?.RotateAvatar(delta);

    /// <summary>
    /// Seen through the back camera. Without a role or that camera the result is (0, 0), which
    /// looks like an ordinary point to the caller.
    /// </summary>
    public Vector2 GetAvatarScreenPoint() => Role_Base is { } role && _back_camera is { } camera ? camera.WorldToScreen(role.Transform.Position) : default;

    public void SetRoleRootActive(bool active) => _role_root.GameObject.SetActiveIfNeeded(active);

    public void SetFieldPosition() => Transform.LocalPosition = Transform.LocalPosition with { X = FIELD_X };

    public void OnScreenChange()
    {
        FitResolution(_back_camera, _back_orthographic_size, _back_pos);
        FitResolution(_fore_camera, _fore_orthographic_size, _fore_pos);
    }

    protected override void WhenWoken()
    {
        _instance = this;
        SetFieldPosition();
        GameObject.Name = "AvatarField";
        (_back_root, _back_camera, _back_orthographic_size, _back_pos) = Layer("BackRoot");
        (_fore_root, _fore_camera, _fore_orthographic_size, _fore_pos) = Layer("ForeRoot");
        _role_root = Node("RoleRoot");
        // Has to follow both Layer calls, which record the cameras with their sizes and positions.
        // This fits the stage once; the registration below covers later changes.
        OnScreenChange();
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    (Transform Root, Camera? Camera, float Size, Vector3 Position) Layer(string name)
    {
        var root = Node(name);
        // Finds a camera that is switched off, too. Without one the size is 0 and the position the
        // origin, but FitResolution returns before using them.
        var camera = root.GameObject.GetBelow<Camera>(inactive: true);
        return (root, camera, camera?.Size ?? 0, camera?.Transform.LocalPosition ?? default);
    }

    /// <summary>
    /// Adds an empty node where the prefab has none, so the three roots can be used without a check
    /// after waking.
    /// </summary>
    Transform Node(string name) => Transform.Find(name) ?? new GameObject(name, Transform).Transform;

    internal static void FitResolution(Camera? camera, float size, Vector3 position)
    {
        if (camera is null) return;
        var ratio = DeviceUtils.SetAvatarCamera(camera, size);
        // Measured from the recorded height, not the present one: a ratio of 0.8 lifts the camera
        // by 0.2 * 2.25 = 0.45.
        if (ratio < 1) camera.Transform.LocalPosition = position with { Y = position.Y + (1 - ratio) * LIFT };
    }

    void LoadScene()
    {
        OnFashionSceneChange(null);
        // The fore scene does not depend on the player's choice, so one that still stands is kept
        // when Initialize runs again.
        _fore_scene = _fore_scene.OrNull() ?? Place(AssetManager.Instance?.loadSync<GameObject>(FORE_SCENE_PATH), _fore_root);
    }

    void LoadAvatar()
    {
        // A figure that still stands is kept after another sign-in and only initialised again with
        // the present user's Res_Manager.
        if ((Role_Base = Role_Base.OrNull() ?? PlaceRole(_role_root)) is null) return;
        Role_Base.Initialize(Res_Manager);
        _animator = Role_Base.Animator;
    }

    void OnFashionSceneChange(object? _)
    {
        // Checked before anything is destroyed: an equipped id without a row leaves the present
        // scenery standing.
        if (FashionSceneConfig.Get(FashionSceneManager.Instance._equipped_id) is not { } scene) return;
        // Goes at once, before its successor is placed, so that two sceneries do not stand under
        // the same root.
        _back_scene?.DestroyNow();
        _back_scene = Place(scene.GetScenePrefab(), _back_root);
    }

    void OnEquipChange(object? data)
    {
        // This event wraps the slot in a field called "type", whereas OnEquipTransChange gets the
        // slot itself. Other data is ignored.
        if (Utils.GetObjectValue(data, "type") is EquipType slot) ChangeEquipment(slot);
    }

    void OnEquipTransChange(object? data)
    {
        if (data is EquipType slot) ChangeEquipment(slot);
    }

    void OnEquipRefresh(object? _)
    {
        foreach (var slot in UserEquipmentManager.Instance.Has_Avatar_Set_Equipment) ChangeEquipment(slot);
    }

    /// <summary>An attire hides what is worn.</summary>
    void ChangeEquipment(EquipType slot)
    {
        // The attire is checked first because ChangeEquipAvatar also records the new part. Under
        // an attire nothing is recorded; taking it off runs ChangeFashionAttire with 0, which goes
        // through all the slots itself.
        if (User.Instance.GetFashionAttireId() == 0 && Res_Manager.ChangeEquipAvatar(slot)) Role_Base?.ChangeEquipment(slot, Res_Manager.GetAvatarRes(slot));
    }

    void OnFashionAttireChange(object? _)
    {
        if (!Res_Manager.ChangeFashionAttire(User.Instance.GetFashionAttireId())) return;
        Role_Base?.ChangeFashionAttire(Res_Manager.Base_Avatar);
        // Play and IsPlaying use the stored animator, so it is read again once the figure has been
        // rebuilt.
        _animator = Role_Base?.Animator;
    }

    void OnChangeWings(object? _)
    {
        if (Res_Manager.ChangeWings()) Role_Base?.ChangeWings(Res_Manager.Wings);
    }

    void OnUnlockFunction(object? data)
    {
        // The event tells of other functions, too; those are passed over and the handler stays
        // attached.
        if (data is not FunctionType.WINGS) return;
        OnChangeWings(null);
        // Otherwise a second message about wings would attach the wing handlers again.
        ClientEventManager.Instance.Detach(ClientEventDef.FUNC_UNLOCK, OnUnlockFunction);
        ListenToWings();
    }

    void ListenToWings()
    {
        ClientEventManager.Instance.Attach(ClientEventDef.WINGS_TYPE_CHANGE, OnChangeWings);
        ClientEventManager.Instance.Attach(ClientEventDef.WINGS_UNLOCK, OnChangeWings);
    }

    internal static RoleBase? PlaceRole(Transform parent)
    {
        if (Place(AssetManager.Instance?.loadSync<GameObject>(ROLE_PATH), parent) is not { } role) return null;
        // Scale and angles are set after Place, which resets the local transform of the clone.
        role.Transform.LocalScale = new Vector3(ROLE_SCALE);
        role.Transform.LocalAngles = new Vector3(0, 180, 0);
        return role.GetOrAdd<RoleBase>();
    }

    internal static GameObject? Place(GameObject? template, Transform parent)
    {
        // A template that failed to load passes through as null, so callers need to check only the
        // result.
        var made = template?.Clone(parent);
        made?.Transform.ResetLocal();
        return made;
    }
}
