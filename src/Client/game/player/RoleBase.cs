using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A hero's figure: a body, and what is worn on it. Every part has pictures that name bones of the body.</summary>
public sealed class RoleBase : Component
{
    public const string BODY = "Base_Bone";
    const string PREFAB_PATH = "Assets/Res/BundleRes/Prefabs/";
    /// <summary>A flat figure seen from the side would be a line: it never gets narrower than a third.</summary>
    const float NARROWEST = 1 / 3f;

    static readonly (BindPointType Type, string Name)[] _bind_point_names = [(BindPointType.FEET, "Bip001 Footsteps")];

    /// <summary>An attire has its own hat. Without one, who wears a hat wears his scarf too.</summary>
    const string HAT = "hair-ornament", SCARF = "collar";

    /// <summary>Where people differ from the hero.</summary>
    static readonly string[] _own_bones = ["hair-back", "body", "head-rest", "head-fierce", "head-hurt", "hair", HAT, "hand-near", "hand-far", "foot-near", "foot-far"];

    readonly Dictionary<EquipType, GameObject> _equip_cache = [];
    readonly Dictionary<EquipType, List<GameObject>> _equip_effects = [];
    readonly Dictionary<string, Transform?> _bone_caches = [];
    readonly Dictionary<BindPointType, Transform> _bind_points = [];

    AvatarResManager _res_manager = null!;
    GameObject? _Base_Bone, _wings;
    bool _is_points_bind;

    public Animator? Animator { get; private set; }

    public void Initialize(AvatarResManager res_manager)
    {
        _res_manager = res_manager;
        if (res_manager.Base_Avatar is { } body) ChangeFashionAttire(body);
        else PutOn(); // on the body that is there
    }

    /// <summary>Builds the figure anew on another body. An attire is the whole look; without one the worn parts are put on.</summary>
    public void ChangeFashionAttire(GameObject? body)
    {
        if (body is null) return;
        _Base_Bone?.DestroyNow();
        _Base_Bone = Place(body, Transform, BODY);
        _bone_caches.Clear();
        _bind_points.Clear();
        _is_points_bind = false;
        TakeOff();
        Bind(_Base_Bone);
        PutOn();
        Animator = _Base_Bone.GetBelow<Animator>(inactive: true);
        if (Animator is not null)
        {
            Animator.Enabled = true;
            Animator.Controller = _res_manager.Anim_Controller;
        }
        ChangeWings(_res_manager.Wings);
    }

    public void ChangeEquipment(EquipType slot, GameObject? part)
    {
        if (part is null || _Base_Bone is null || _res_manager.GetCurrentFashionId() != 0) return;
        if (_equip_cache.Remove(slot, out var old)) old.DestroyNow();
        Bind(_equip_cache[slot] = Place(part, Transform, part.Name));
        ChangeOneEffect(slot, part.Name);
    }

    public void ChangeWings(GameObject? wings)
    {
        _wings?.DestroyNow();
        _wings = wings is null || _Base_Bone is null ? null : Place(wings, Transform, wings.Name);
        if (_wings is not null) Bind(_wings);
    }

    /// <summary>One degree for each pixel of a drag.</summary>
    public void RotateAvatar(float delta) => Transform.LocalAngles = new Vector3(0, Transform.LocalAngles.Y - delta, 0);

    public void RotateToForward() => Transform.LocalAngles = new Vector3(0, -180, 0);

    public bool TryGetBindPoint(BindPointType type, out Transform? point)
    {
        if (!_is_points_bind) TryBindPoints(Transform);
        _is_points_bind = true;
        return _bind_points.TryGetValue(type, out point);
    }

    protected override void WhenWoken() => GameObject.GetOrAdd<Figure>().Narrowest = NARROWEST;

    /// <summary>Another figure takes the stage from the player's own. Whoever leaves first gives it back.</summary>
    protected override void WhenEnabled() => ShowOwnHero(false);

    protected override void WhenDisabled() => ShowOwnHero(true);

    void ShowOwnHero(bool shown)
    {
        if (AvatarFieldManager.Standing is { } field && !Transform.IsBelow(field.Transform)) field.SetRoleRootActive(shown);
    }

    void PutOn()
    {
        foreach (var (slot, part) in _res_manager.Equip_Res_Dic) ChangeEquipment(slot, part);
    }

    void TakeOff()
    {
        foreach (var part in _equip_cache.Values) part.DestroyNow();
        foreach (var effects in _equip_effects.Values)
            foreach (var effect in effects) effect.DestroyNow();
        _equip_cache.Clear();
        _equip_effects.Clear();
    }

    /// <summary>What glows on the part. The rest is left out as soon as one finds no place.</summary>
    void ChangeOneEffect(EquipType slot, string part_name)
    {
        if (_equip_effects.TryGetValue(slot, out var effects))
        {
            foreach (var effect in effects) effect.DestroyNow();
            effects.Clear();
        }
        foreach (var row in EquipmentEffectConfigManager.Instance.GetEquipmentEffects(part_name) ?? [])
        {
            if (FindBaseBone(row.bone_name) is not { } bone) return;
            if (AssetManager.Instance?.loadSync<GameObject>(PREFAB_PATH + row.prefab_path + ".prefab") is not { } template) return;
            if (!_equip_effects.TryGetValue(slot, out effects)) _equip_effects[slot] = effects = [];
            effects.Add(Place(template, bone, template.Name));
        }
    }

    void Bind(GameObject part)
    {
        if (part.GetBelow<FigureSkin>(inactive: true) is not { } skin) return;
        if (_res_manager.Face is { } face) skin.Parts = [.. skin.Parts.SelectMany(x => _own_bones.Contains(x.Bone) ? InsteadOf(x, face) : [x])];
        var names = skin.BoneNames;
        var bones = new Transform?[names.Count];
        for (var i = 0; i < bones.Length; i++) bones[i] = FindBaseBone(names[i]);
        skin.Bones = bones;
    }

    static IEnumerable<SkinPart> InsteadOf(SkinPart part, FigureSkin face) => face.Parts.Where(x => x.Bone == part.Bone || (part.Bone == HAT && x.Bone == SCARF));

    Transform? FindBaseBone(string name)
    {
        if (!_bone_caches.TryGetValue(name, out var bone)) _bone_caches[name] = bone = _FindChildRecursion(_Base_Bone!.Transform, name);
        return bone;
    }

    static Transform? _FindChildRecursion(Transform node, string name)
    {
        foreach (var child in node.Children)
            if (child.GameObject.Name == name) return child;
            else if (_FindChildRecursion(child, name) is { } found) return found;
        return null;
    }

    void TryBindPoints(Transform node)
    {
        if (!node.GameObject.Active) return;
        foreach (var (type, name) in _bind_point_names)
            if (node.GameObject.Name.Contains(name)) _bind_points.TryAdd(type, node);
        foreach (var child in node.Children)
            if (_bind_points.Count < _bind_point_names.Length) TryBindPoints(child);
    }

    static GameObject Place(GameObject template, Transform parent, string name)
    {
        var made = template.Clone(parent);
        made.Name = name;
        made.Transform.ResetLocal();
        return made;
    }
}
