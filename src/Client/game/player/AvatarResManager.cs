using System.Collections.Generic;
using System.Linq;
using Engine;
using ServerCommon;

/// <summary>What somebody's figure is made of at present: a body, a part for each slot that shows, wings, and how it moves.</summary>
public sealed class AvatarResManager
{
    public const string AVATAR_RES_PATH = "Assets/Res/BundleRes/Prefabs/Avatar/";
    const string PREFAB_PATH = "Assets/Res/BundleRes/Prefabs/";

    /// <summary>Slots that show on the figure, in the order in which they are put on.</summary>
    public static readonly IReadOnlyList<EquipType> Has_Avatar_Set = [EquipType.MAIN_WEAPON, EquipType.VICE_WEAPON, EquipType.CLOTHES, EquipType.GLOVES, EquipType.SHOES];

    readonly IAvatarProvider _avatar_provider;

    /// <param name="avatar_provider">Null: the player.</param>
    /// <param name="type">Decides about the animations.</param>
    public AvatarResManager(IAvatarProvider? avatar_provider, AvatarType type)
    {
        _avatar_provider = avatar_provider ?? User.Instance;
        Avatar_Type = type;
        if (_avatar_provider.GetFace() is { Length: > 0 } face)
            Face = AvatarResObjManager.Instance.GetAvatar(GetFacePrefabPath(face))?.GetBelow<FigureSkin>(inactive: true);
        ChangeFashionAttire(GetCurrentFashionId());
        if (GetCurrentFashionId() == 0)
            foreach (var slot in Has_Avatar_Set) ChangeEquipAvatar(slot);
        ChangeWings();
    }

    public GameObject? Base_Avatar { get; private set; }
    public Dictionary<EquipType, GameObject> Equip_Res_Dic { get; } = [];
    public Dictionary<EquipType, string> Equip_Res_Name_Dic { get; } = [];
    public AvatarType Avatar_Type { get; }
    public AnimatorController? Anim_Controller { get; private set; }
    public GameObject? Wings { get; private set; }
    /// <summary>Head, hands and feet of somebody who does not look like the hero.</summary>
    public FigureSkin? Face { get; }

    public static string GetAvatarPrefabPath(string avatar_path) => AVATAR_RES_PATH + avatar_path + ".prefab";

    public static string GetFacePrefabPath(string face) => $"{PREFAB_PATH}Folk/{face}/face.prefab";

    public int GetCurrentFashionId() => _avatar_provider.GetFashionAttireId();

    public GameObject? GetAvatarRes(EquipType slot) => Equip_Res_Dic.GetValueOrDefault(slot);

    /// <summary>True when the slot looks different now.</summary>
    public bool ChangeEquipAvatar(EquipType slot)
    {
        if (!Has_Avatar_Set.Contains(slot)) return false;
        var path = GetAvatarPrefabPath(_avatar_provider.GetEquipAvatarPath(slot));
        if (Equip_Res_Name_Dic.GetValueOrDefault(slot) == path || AvatarResObjManager.Instance.GetAvatar(path) is not { } part) return false;
        Equip_Res_Dic[slot] = part;
        Equip_Res_Name_Dic[slot] = path;
        ClientEventManager.Instance.Update(ClientEventDef.AVATAR_UPDATE_PART, slot);
        return true;
    }

    /// <summary>True when the whole figure has to be built anew: an attire was put on, or taken off with all five parts at hand.</summary>
    public bool ChangeFashionAttire(int fashion_id)
    {
        if (FashionAttireConfig.Get(fashion_id) is not { } attire) return false;
        Anim_Controller = attire.GetAnimatorController(Avatar_Type);
        if (AvatarConfig.Get(attire.avatar_id) is not { Prefab: not "" } avatar) return false;
        Base_Avatar = AvatarResObjManager.Instance.GetAvatar(PREFAB_PATH + avatar.Prefab + ".prefab");
        if (fashion_id == 0) return Has_Avatar_Set.Count(ChangeEquipAvatar) == Has_Avatar_Set.Count;
        Equip_Res_Name_Dic.Clear();
        return true;
    }

    /// <summary>True when the wings look different now.</summary>
    public bool ChangeWings()
    {
        var type = _avatar_provider.GetWingsType();
        if (type == GameProperty.NONE)
        {
            Wings = null;
            return true;
        }
        if (WingsTypeConfigManager.Instance.GetWingsTypeConfig(type) is not { } row || Wings?.Name == row.name) return false;
        if (AvatarResObjManager.Instance.GetAvatar(GetAvatarPrefabPath(row.avatar_path)) is not { } wings) return false;
        Wings = wings;
        return true;
    }
}
