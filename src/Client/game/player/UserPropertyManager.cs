/*
 * Keeps watch over the hero's attribute totals and shows the player what changed. The constructor
 * attaches a listener for each event name in the table; a listener marks the row's shares dirty,
 * announces the fight power, compares the totals with those cached last and ends with
 * USER_PROPERTY_CHANGE. Nothing is compared or shown until CheckIfInitialize has found the awaited
 * features ready and cached a first set of totals. The dirty flags, the cached totals and the last
 * fight power are shared by all these steps, and each comparison ends by caching anew, so a change
 * is shown once.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>
/// The attributes of the hero, summed up from all that gives some. Each feature's share is built when it is first read after a
/// change. The server sums up the same, in the same order and in single precision: another order changes the last digit.
/// </summary>
public sealed partial class UserPropertyManager : IPropertyProvider
{
    const float ROLL_SECONDS = 1;
    const int ROLL_STEPS = 30;

    /// <summary>
    /// Each value is an index into _dirty_map, whose length is the count of names here, so the
    /// values must run from 0 without gaps or repeats.
    /// </summary>
    public enum PropertyDirtyType
    {
        PARTNER = 0, EQUIP_BASE = 1, EQUIP_EXTRA = 2, TITLE = 3, WINGS_BASE = 4, WINGS_EXTRA = 5, MOUNT = 6, FARM_BASE = 7, FARM_EXTRA = 8,
        GEM = 9, FASHION_ATTIRE = 10, FASHION_SCENE = 11, GODDESS = 12,
    }

    /// <summary>
    /// Base shows changes of the four base totals only; All also looks through the extra ones.
    /// </summary>
    enum Check { Base, All }

    /// <summary>What changes when a feature says so: the shares to be built anew, and the look for changes.</summary>
    static readonly (string[] Events, PropertyDirtyType[] Dirty, Check Check)[] _changes =
    [
        ([ClientEventDef.UPDATE_USER_LEVEL], [], Check.Base),
        ([ClientEventDef.PARTNER_COMBINE, ClientEventDef.PARTNER_UP_STAR], [PropertyDirtyType.PARTNER], Check.Base),
        ([ClientEventDef.EQUIPMENT_CHANGE, ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT], [PropertyDirtyType.EQUIP_BASE, PropertyDirtyType.EQUIP_EXTRA], Check.Base),
        ([ClientEventDef.WINGS_ATTRIBUTE_UPDATE, ClientEventDef.FUNC_UNLOCK], [PropertyDirtyType.WINGS_BASE, PropertyDirtyType.WINGS_EXTRA], Check.Base),
        ([ClientEventDef.WINGS_TYPE_CHANGE, ClientEventDef.WINGS_UNLOCK], [PropertyDirtyType.WINGS_EXTRA], Check.Base),
        ([ClientEventDef.MOUNT_ATTR_CHANGE], [PropertyDirtyType.MOUNT], Check.Base),
        ([ClientEventDef.FARM_BASE_INFO_UPDATE], [PropertyDirtyType.FARM_BASE, PropertyDirtyType.FARM_EXTRA], Check.Base),
        ([ClientEventDef.CHANGE_TITLE_NEW], [PropertyDirtyType.TITLE], Check.Base),
        ([ClientEventDef.GEM_CHANGE_SUCCESS, ClientEventDef.GEM_INTERACT_LEVEL_UP, ClientEventDef.GEM_WORN_CORRECTED], [PropertyDirtyType.GEM], Check.Base),
        ([ClientEventDef.YEAR_CARD_CHARGE], [], Check.Base),
        ([ClientEventDef.RELIC_LEVEL_UP, ClientEventDef.RELIC_BOOK_CORRECTED], [], Check.Base),
        ([ClientEventDef.FISH_BOOK_UPDATE_SHOW_EFFECT], [], Check.All),
        ([ClientEventDef.FASHION_ATTIRE_GET_NEW, ClientEventDef.FASHION_ATTIRE_UNLOCK, ClientEventDef.FASHION_ATTIRE_LEVEL_UP], [PropertyDirtyType.FASHION_ATTIRE], Check.All),
        ([ClientEventDef.FASHION_SCENE_GET_NEW, ClientEventDef.FASHION_SCENE_UNLOCK, ClientEventDef.FASHION_SCENE_LEVEL_UP], [PropertyDirtyType.FASHION_SCENE], Check.All),
        ([ClientEventDef.GODDESS_PROPERTY_CHANGE], [PropertyDirtyType.GODDESS], Check.Base),
    ];

    /// <summary>Whom the first sum waits for; NONE: whether the feature is open or not.</summary>
    static readonly (FunctionType Gate, Func<bool> IsReady)[] _awaited =
    [
        (FunctionType.PARTNER, () => PartnerManager.Instance.IsReady()),
        (FunctionType.NONE, () => UserEquipmentManager.Instance.Is_Initialized),
        (FunctionType.TITLE, () => UserTitleNewManager.Instance.IsReady()),
        (FunctionType.NONE, () => UserWingsManager.Instance.Is_Initialized),
        (FunctionType.MOUNT, () => UserMountManager.Instance.IsReady()),
        (FunctionType.FARM, () => FarmManager.Instance.IsReady()),
        (FunctionType.GEM, () => UserGemManager.Instance.IsReady()),
        (FunctionType.RELICS, () => RelicManager.Instance.IsReady()),
        (FunctionType.MONTH_CARD, () => CardPrivilegeManager.Instance.IsReady()),
        (FunctionType.NONE, () => FashionAttireManager.Instance.IsReady()),
        (FunctionType.FISH, () => FishManager.Instance.IsReady()),
        (FunctionType.GODDESS, () => GoddessManager.Instance.IsReady()),
    ];

    readonly User _user;
    readonly bool[] _dirty_map = new bool[Enum.GetValues<PropertyDirtyType>().Length];

    /// <summary>The totals that the player has seen last, in the order in which changes float up.</summary>
    readonly OrderedDictionary<GameProperty, int> _last_base_property = new()
    {
        [GameProperty.ATTACK] = 0,
        [GameProperty.DEFENSE] = 0,
        [GameProperty.SPEED] = 0,
        [GameProperty.HP] = 0,
    };
    /// <summary>
    /// Slot i belongs to SUCK_BLOOD + i. Both ends are included, hence the + 1, and the properties
    /// between them must have consecutive values.
    /// </summary>
    readonly float[] _last_extra_properties = new float[GameProperty.IGNORE_STUN - GameProperty.SUCK_BLOOD + 1];

    UserLevelConfig? _level_config;
    /// <summary>
    /// Where the next roll of the number starts.
    /// </summary>
    long _last_fight_power;
    bool _initialized;

    public UserPropertyManager(User user)
    {
        _user = user;
        _sources = Sources();
        // Clear leaves these listeners attached, so they serve the next sign-in as well.
        foreach (var change in _changes)
            foreach (var name in change.Events)
                ClientEventManager.Instance.Attach(name, data =>
                {
                    if (Concerns(name, data)) OnChange(change.Dirty, change.Check);
                });
        // All shares start dirty, so none counts as built before its first read.
        Array.Fill(_dirty_map, true);
    }

    /// <summary>All features have told their share. Until then the fight power is the one that the server sent at the sign-in.</summary>
    public bool Is_Initialized => _initialized;

    /// <summary>A stored amount as players read it: "120", "15%".</summary>
    public static string GetPropertyValueString(GameProperty property, int value) =>
        GameConst.GetScale(property) == 1 ? NumberText.Of(value) : NumberText.Of(value / (float)GameConst.PROPERTY_SCALE * 100) + "%";

    /// <summary>
    /// Gives up at the first awaited feature that is not ready and is tried again on the next
    /// change. A feature behind a gate counts only while the gate is open: a locked MOUNT holds
    /// nothing up. The totals are cached here without being shown, so what the hero already had
    /// does not float up as a gain.
    /// </summary>
    public void CheckIfInitialize()
    {
        if (_initialized) return;
        foreach (var (gate, is_ready) in _awaited)
            if ((gate == FunctionType.NONE || FuncUnlockManager.Instance.IsOpen(gate)) && !is_ready()) return;
        CacheLastProperty();
        _initialized = true;
        _last_fight_power = FightPowerUtil.CalcFightPower(this);
    }

    /// <summary>
    /// The cached totals and the last fight power may stay as they are: the next successful
    /// CheckIfInitialize overwrites them before anything is compared with them.
    /// </summary>
    public void Clear()
    {
        (_level_config, _title_config, _initialized, _is_settled) = (null, null, false, false);
        Array.Fill(_dirty_map, true);
    }

    /// <summary>
    /// Announces the fight power for each type that is marked, so a row with two types, such as
    /// EQUIPMENT_CHANGE, announces it twice.
    /// </summary>
    public void AddDirty(PropertyDirtyType type)
    {
        _dirty_map[(int)type] = true;
        _is_settled = false;
        UpdateFightPower();
    }

    /// <summary>
    /// Takes back the flag alone: nothing is announced, and _is_settled stays as it is.
    /// </summary>
    public void RemoveDirty(PropertyDirtyType type) => _dirty_map[(int)type] = false;

    public bool IsDirty(PropertyDirtyType type) => _dirty_map[(int)type];

    /// <summary>
    /// Marks nothing dirty. It only tells listeners to look again, and keeps silent until the first
    /// sum is complete.
    /// </summary>
    public void UpdateFightPower()
    {
        CheckIfInitialize();
        if (_initialized) ClientEventManager.Instance.Update(ClientEventDef.FIGHT_POWER_UPDATE);
    }

    /// <summary>
    /// Sorts out events that change no share here. EQUIPMENT_CHANGE counts only if its "type" is an
    /// EquipType other than NONE, and FUNC_UNLOCK only for WINGS, so opening MOUNT ends here.
    /// </summary>
    static bool Concerns(string name, object? data) => name switch
    {
        ClientEventDef.EQUIPMENT_CHANGE => Utils.GetObjectValue(data, "type") is EquipType and not EquipType.NONE,
        ClientEventDef.FUNC_UNLOCK => data is FunctionType.WINGS, // all others are built on their first read after opening
        _ => true,
    };

    void OnChange(PropertyDirtyType[] dirty, Check check)
    {
        foreach (var type in dirty) AddDirty(type);
        // AddDirty has announced the fight power already; a row without types, such as
        // UPDATE_USER_LEVEL, must do it here.
        if (dirty.Length == 0) UpdateFightPower();
        if (check == Check.All) _CheckIfChangeAllProperty();
        else _CheckIfChangeBaseProperty();
        // Comes after the comparison, and is sent even if no total moved or the first sum still
        // waits.
        ClientEventManager.Instance.Update(ClientEventDef.USER_PROPERTY_CHANGE);
    }

    /// <summary>
    /// Floats up the differences of the base totals: ATTACK going from 100 to 120 gives 20.
    /// CacheLastProperty then takes over the extra totals too, so a change in those passes without
    /// being shown.
    /// </summary>
    void _CheckIfChangeBaseProperty()
    {
        CheckIfInitialize();
        if (!_initialized) return;
        PopupFightPower();
        var change = new PropertyDamageNumberData();
        foreach (var (property, last) in _last_base_property) change.SetPropertyChangeNumber(property, GetBaseProperty(property) - last);
        if (change.HadChange()) DamageNumberManager.Instance.PopPropertyNumbers(change, FightPowerNumberManager.Instance.GetAttributePlace());
        CacheLastProperty();
    }

    /// <summary>
    /// Collects base changes first and extra ones after them, each as the new total less the old,
    /// and pops them up as one list.
    /// </summary>
    void _CheckIfChangeAllProperty()
    {
        CheckIfInitialize();
        if (!_initialized) return;
        PopupFightPower();
        var changes = new List<PropertyUpdateModel>();
        foreach (var (property, last) in _last_base_property)
            if (GetBaseProperty(property) is var now && now != last) changes.Add(new PropertyUpdateModel(property, now - last));
        for (var i = 0; i < _last_extra_properties.Length; i++)
        {
            var (property, last) = (GameProperty.SUCK_BLOOD + i, _last_extra_properties[i]);
            // Extra totals are floats, so MathUtil.CompareTo decides whether they differ; 0 means
            // no change.
            if (GetExtraProperty(property) is var now && MathUtil.CompareTo(now, last) != 0) changes.Add(new PropertyUpdateModel(property, now - last));
        }
        if (changes.Count > 0) DamageNumberManager.Instance.PopPropertyNumbers(changes, FightPowerNumberManager.Instance.GetAttributePlace(), Vector2.Zero);
        CacheLastProperty();
    }

    /// <summary>
    /// Rolls from the last shown power to the present one, then remembers the present one: after
    /// 1000 to 1050, a second call at 1050 rolls nothing.
    /// </summary>
    void PopupFightPower()
    {
        var now = FightPowerUtil.CalcFightPower(this);
        if (now != _last_fight_power) FightPowerNumberManager.Instance.ScrollNumber(_last_fight_power, now, ROLL_SECONDS, ROLL_STEPS, false, Vector3.Zero);
        _last_fight_power = now;
    }

    /// <summary>
    /// Must run after the comparison, which needs the old totals. Writing by index keeps the keys
    /// and their order.
    /// </summary>
    void CacheLastProperty()
    {
        for (var i = 0; i < _last_base_property.Count; i++) _last_base_property.SetAt(i, GetBaseProperty(_last_base_property.GetAt(i).Key));
        for (var i = 0; i < _last_extra_properties.Length; i++) _last_extra_properties[i] = GetExtraProperty(GameProperty.SUCK_BLOOD + i);
    }
}
