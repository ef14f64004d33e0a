using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>
/// One who fights. Actions tell it what the report says; it applies exactly that, shows it and announces it. It never decides
/// anything.
/// </summary>
public partial class FightUnit(FightUnitType unit_type) : IPropertyProvider, IAnimatorEventListener, IAvatarProvider
{
    /// <summary>Takes the place of a figure that is missing: a unit without one would hold up the fight.</summary>
    const int STAND_IN_AVATAR_ID = 99;
    const string HERO_PREFAB = "Hero/Fight_Base", BOSS_PREFABS = "Boss/";

    /// <summary>How much larger a monster is drawn that has its side for itself.</summary>
    const float ALONE = 1.2f;

    readonly Dictionary<EquipType, int> _equipment_icons = [];
    /// <summary>For heroes an attire, else a row of the avatar table.</summary>
    int _avatar_id;
    GameProperty _wings_type;
    string _face = "", _side = "";

    public FightUnitType Unit_Type { get; } = unit_type;
    public int Unit_Id { get; set; }
    public int Group_Id { get; set; }
    /// <summary>Its place on its side: 0 is the front row, 1 the back row.</summary>
    public int Position { get; set; }
    public bool Is_Attacker { get; set; }
    /// <summary>Never clamped: it may fall below 0 and rise above the maximum.</summary>
    public int Current_Hp { get; set; }
    /// <summary>Null until its group enters the field.</summary>
    public FightViewBase? Fight_View { get; set; }
    public AvatarConfig Config { get; set; } = null!;
    public AvatarResManager? Res_Manager { get; set; }
    public virtual int Level => 1;

    /// <summary>To a fight the bosses of main stages are monsters like all others: only their figures tell.</summary>
    public bool Is_Boss => Config.prefab.StartsWith(BOSS_PREFABS, StringComparison.Ordinal);

    /// <summary>In a duel the hero's, for the rest that of its kind.</summary>
    public string Name => Unit_Type == FightUnitType.HERO ? _side : Lang.Get(Config.name);

    /// <summary>On the field and not hidden by death: its animations play and report.</summary>
    public bool Is_Shown => Fight_View is { Can_Play: true };

    /// <summary>What a bar shows, from 0 to 1.</summary>
    public float Hp_Share => GetHp() > 0 ? float.Clamp(Current_Hp / (float)GetHp(), 0, 1) : 0;

    internal static string Hero_Prefab_Path => PathUtils.GetPrefabPath(HERO_PREFAB);

    protected static IFightField? Field => FightManager.Instance.FightField;

    bool Has_Hero_Look => Unit_Type is FightUnitType.HERO or FightUnitType.BOUNTY_FIGHT_PLAYER;

    /// <param name="side">The name of the hero who leads it. Some are known by their face.</param>
    public void Init(MsgFightUnit record, bool is_attacker, string side = "")
    {
        (_side, _face) = (side, TownsfolkConfig.Manager.GetFace(side));
        (Unit_Id, Group_Id, Position, Is_Attacker) = (record.unit_id, record.group_id, record.position, is_attacker);
        (_avatar_id, _wings_type) = (record.template_id, record.wings_type);
        UnpackProperties(record.properties);
        UnpackEquipments(record.equipments);
        Current_Hp = GetHp();
        LoadConfig();
    }

    public void UnpackEquipments(List<MsgFightEquipment>? equipments)
    {
        _equipment_icons.Clear();
        foreach (var piece in equipments ?? []) _equipment_icons[piece.equip_type] = piece.icon_id;
    }

    public void LoadConfig() => Config = AvatarConfig.Get(Has_Hero_Look ? GetAvatarId() : _avatar_id) ?? AvatarConfig.Get(STAND_IN_AVATAR_ID) ?? new();

    public int GetAvatarId() => _avatar_id == 0 ? 0 : FashionAttireConfig.Get(_avatar_id)?.avatar_id ?? 0;

    public virtual string GetEquipAvatarPath(EquipType equip_type) =>
        (_equipment_icons.TryGetValue(equip_type, out var icon) ? EquipmentIconConfig.Get(icon)?.avatar_path : null)
        ?? EquipmentAvatarConfigManager.Instance.GetConfig(equip_type, QualityType.NONE)?.avatar_path ?? "";

    public virtual GameProperty GetWingsType() => _wings_type;

    public virtual int GetFashionAttireId() => _avatar_id;

    public string GetFace() => _face;

    /// <summary>Puts its figure where its side comes in.</summary>
    public virtual void LoadModel()
    {
        if (Field is not { } field) return;
        var root = field.GetDynamicRoot();
        Fight_View.OrNull()?.GameObject.Destroy(); // its group has been on the field before
        Fight_View = (Has_Hero_Look ? LoadHero(root) : LoadPet(Config, root)) ?? LoadPet(AvatarConfig.Get(STAND_IN_AVATAR_ID), root);
        if (Fight_View is null) return;
        Fight_View.Transform.Position = field.GetBirthPos(Is_Attacker);
        if (Unit_Type is FightUnitType.MONSTER or FightUnitType.BOSS && field.GetGroup(Group_Id) is { Fight_Units.Count: 1 }) Fight_View.Transform.LocalScale *= ALONE;
        Fight_View.Init(this);
        Fight_View.SetFightLayer(FightManager.FIGHT_NORMAL_LAYER);
    }

    public virtual Vector3 GetFightPosition() => Field?.GetFightPosition(Position, Is_Attacker) ?? default;

    public virtual Vector3 GetPosition(BindPointType type) => Fight_View?.GetPosition(type) ?? default;

    public Transform? GetBindPoint(BindPointType type) => Fight_View?.GetBindPoint(type);

    /// <summary>The foremost survivor of the other side.</summary>
    public FightUnit? GetAttackTarget() => Field?.GetAttackTarget(this);

    public virtual void AddEventAction(EventAction event_action) { }

    public void Subscribe(IAnimatorEventListener listener) => Fight_View?.Subscribe(listener);

    public void UnSubscribe(IAnimatorEventListener listener) => Fight_View?.UnSubscribe(listener);

    public void Publish(AnimatorEventType type) => Fight_View?.Publish(type);

    /// <summary>As an event about this unit.</summary>
    public void Dispatch(FightEvent e)
    {
        e.Unit_Id = Unit_Id;
        FightManager.Instance.Dispatch(e);
    }

    public void OnUpdate(float dt)
    {
        if (Fight_View is { GameObject.Active: true } view) view.UpdateView(dt);
        UpdateEffects(dt);
    }

    FightViewBase? LoadHero(Transform root)
    {
        Res_Manager ??= new(this, Unit_Type == FightUnitType.HERO ? AvatarType.FIGHT : AvatarType.BOUNTY_HUNTER);
        if (Res_Manager.Base_Avatar is null || PrefabLoadManager.Instance.LoadSync(Hero_Prefab_Path, root) is not { } model) return null;
        model.Transform.LocalScale = new Vector3(FashionAttireConfigManager.Instance.GetFightScale(_avatar_id));
        return model.GetOrAdd<FightViewHero>();
    }

    static FightViewBase? LoadPet(AvatarConfig? avatar, Transform root) =>
        avatar is { prefab: not "" } ? PrefabLoadManager.Instance.LoadSync(PathUtils.GetPrefabPath(avatar.prefab), root)?.GetOrAdd<FightViewPet>() : null;
}
