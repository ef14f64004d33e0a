/*
 * Adds up the hero's attributes from level, equipment, wings, partners and other features. Sources
 * builds the ordered list; Kept gives a feature a table that Reader refills when its dirty flag is
 * set, while the remaining entries ask their manager at each read. Settle stores the sums of the
 * entries before the year card in two arrays, and GetBaseProperty and GetExtraProperty add the
 * later entries on top. Base attributes are then multiplied by the percentages of partners and
 * fishing technology. Tables are refilled during a read, not when a feature reports its change.
 */
using System;
using ServerCommon;

/// <summary>Who gives the hero attributes, and the sums.</summary>
public sealed partial class UserPropertyManager
{
    /// <summary>One feature's share: whole amounts for base attributes, fractions for rates.</summary>
    sealed record Source(PropertyAddSystem System, Func<GameProperty, int> Base, Func<GameProperty, float> Extra);

    /// <summary>Features whose shares stay unbuilt while they are closed.</summary>
    static readonly (FunctionType Function, PropertyDirtyType Dirty)[] _gates =
    [
        (FunctionType.WINGS, PropertyDirtyType.WINGS_BASE), (FunctionType.FARM, PropertyDirtyType.FARM_BASE),
        (FunctionType.MOUNT, PropertyDirtyType.MOUNT), (FunctionType.PARTNER, PropertyDirtyType.PARTNER),
    ];

    /// <summary>
    /// The order matters: entries before the year card are summed once and kept, those from it on
    /// are read each time.
    /// </summary>
    readonly Source[] _sources;
    /// <summary>Sums of the first sources, up to the one that is asked anew at every read.</summary>
    readonly int[] _settled_base = new int[(int)GameProperty.GAME_PROPERTY_MAX + 1];
    readonly float[] _settled_extra = new float[(int)GameProperty.GAME_PROPERTY_MAX + 1];
    /// <summary>
    /// Index of the first source that is not in the settled sums; the getters go on adding from
    /// here.
    /// </summary>
    int _settled_count;
    /// <summary>
    /// While this is false, the next read sums the first sources again.
    /// </summary>
    bool _is_settled;
    /// <summary>
    /// Filled as a side effect of AddPartners, in the same units as the percentage of fishing
    /// technology. It is no source of its own, since it multiplies the sum instead of adding to it.
    /// </summary>
    readonly PropertyTable _partner_base_percent_properties = new();
    /// <summary>
    /// The last title whose row was found. It lives outside the table, which is cleared before each
    /// refill.
    /// </summary>
    TitleConfig? _title_config;

    /// <summary>In the order in which they are summed up.</summary>
    Source[] Sources() =>
    [
        Kept(PropertyAddSystem.Equip, (PropertyDirtyType.EQUIP_BASE, AddEquipmentBase), (PropertyDirtyType.EQUIP_EXTRA, AddEquipmentExtra)),
        Kept(PropertyAddSystem.Title, (PropertyDirtyType.TITLE, AddTitle)),
        Kept(PropertyAddSystem.Wing, (PropertyDirtyType.WINGS_BASE, AddWingsBase), (PropertyDirtyType.WINGS_EXTRA, AddWingsExtra), FunctionType.WINGS),
        Kept(PropertyAddSystem.Farm, (PropertyDirtyType.FARM_BASE, AddFarmBase), (PropertyDirtyType.FARM_EXTRA, AddFarmExtra), FunctionType.FARM),
        Kept(PropertyAddSystem.Mount, (PropertyDirtyType.MOUNT, AddMount)),
        Kept(PropertyAddSystem.Gem, (PropertyDirtyType.GEM, AddGems)),
        Kept(PropertyAddSystem.Partner, (PropertyDirtyType.PARTNER, AddPartners), gate: FunctionType.PARTNER),
        new(PropertyAddSystem.YearCard, YearCard, x => Scaled(x, YearCard(x))),
        new(PropertyAddSystem.Relic, x => RelicManager.Instance.GetProperty(x), _ => 0),
        new(PropertyAddSystem.Fish, x => FishManager.Instance.GetFishBaseProperty(x), x => FishManager.Instance.GetFishExtraProperty(x)),
        new(PropertyAddSystem.FishTech, _ => 0, x => FishManager.Instance.GetFishTechExtraProperty(x)),
        Kept(PropertyAddSystem.FashionAttire, (PropertyDirtyType.FASHION_ATTIRE, AddAttires)),
        Kept(PropertyAddSystem.FashionScene, (PropertyDirtyType.FASHION_SCENE, AddScenes)),
        Kept(PropertyAddSystem.Goddess, (PropertyDirtyType.GODDESS, AddGoddess)),
    ];

    /// <summary>
    /// The base getters return the final amount, percentages included and rounded down. The getters
    /// for rates return plain fractions, so 0.12 stands for 12 %.
    /// </summary>
    public int GetSpeed() => GetBaseProperty(GameProperty.SPEED);
    public int GetHp() => GetBaseProperty(GameProperty.HP);
    public int GetAttack() => GetBaseProperty(GameProperty.ATTACK);
    public int GetDefense() => GetBaseProperty(GameProperty.DEFENSE);
    public float GetSuckBlood() => GetExtraProperty(GameProperty.SUCK_BLOOD);
    public float GetHitBack() => GetExtraProperty(GameProperty.HIT_BACK);
    public float GetContinuesHit() => GetExtraProperty(GameProperty.CONTINUES_HIT);
    public float GetDodge() => GetExtraProperty(GameProperty.DODGE);
    public float GetCrit() => GetExtraProperty(GameProperty.CRIT);
    public float GetStun() => GetExtraProperty(GameProperty.STUN);
    public float GetIgnoreSuckBlood() => GetExtraProperty(GameProperty.IGNORE_SUCK_BLOOD);
    public float GetIgnoreHitBack() => GetExtraProperty(GameProperty.IGNORE_HIT_BACK);
    public float GetIgnoreContinuesHit() => GetExtraProperty(GameProperty.IGNORE_CONTINUES_HIT);
    public float GetIgnoreDodge() => GetExtraProperty(GameProperty.IGNORE_DODGE);
    public float GetIgnoreCrit() => GetExtraProperty(GameProperty.IGNORE_CRIT);
    public float GetIgnoreStun() => GetExtraProperty(GameProperty.IGNORE_STUN);
    public float GetAttackEnhance() => GetExtraProperty(GameProperty.ATTACK_ENHANCE);
    public float GetAttackReduce() => GetExtraProperty(GameProperty.ATTACK_REDUCE);
    public float GetCritEnhance() => GetExtraProperty(GameProperty.CRIT_ENHANCE);
    public float GetCritReduce() => GetExtraProperty(GameProperty.CRIT_REDUCE);
    public float GetPartnerAttackEnhance() => GetExtraProperty(GameProperty.PARTNER_ATTACK_ENHANCE);
    public float GetPartnerAttackReduce() => GetExtraProperty(GameProperty.PARTNER_ATTACK_REDUCE);

    /// <summary>0 for all but the four base attributes.</summary>
    public int GetBaseProperty(GameProperty property)
    {
        if (!IsBase(property)) return 0;
        Settle();
        // The level is not among the sources and is added here, so a new level counts without
        // settling again.
        var sum = OfLevel(property) + _settled_base[(int)property];
        for (var i = _settled_count; i < _sources.Length; i++) sum += _sources[i].Base(property);
        // The percentage applies to the whole sum, level included. A sum of 1001 with 5 % on top
        // gives 1051.05, and so 1051.
        return (int)MathF.Floor(GetBasePropertyPercent(property) * sum);
    }

    /// <summary>As a fraction. Level and percentages take no part.</summary>
    public float GetExtraProperty(GameProperty property)
    {
        // As unsigned numbers negative values become very large, so one comparison refuses both
        // ends of the range.
        if ((uint)property >= (uint)_settled_extra.Length) return 0;
        Settle();
        var sum = _settled_extra[(int)property];
        for (var i = _settled_count; i < _sources.Length; i++) sum += _sources[i].Extra(property);
        return sum;
    }

    /// <summary>Fight power reads all attributes, often several times a change: what features keep until they report is summed up once.</summary>
    void Settle()
    {
        // A settled sum is also stale when a closed feature has opened since, as its share was
        // left out.
        if (_is_settled && !HasOpened()) return;
        // The year card marks the border. A source placed before it must report its changes
        // through a dirty flag, or its old share stays in the sums. Without a year card entry the
        // index would be -1, and the getters would read before the start of the array.
        _settled_count = Array.FindIndex(_sources, x => x.System == PropertyAddSystem.YearCard);
        for (var property = GameProperty.NONE; property <= GameProperty.GAME_PROPERTY_MAX; property++)
        {
            var (whole, rate) = (0, 0f);
            // The first read of a dirty source fills its table; the reads for the other attributes
            // then only look values up.
            for (var i = 0; i < _settled_count; i++)
            {
                whole += _sources[i].Base(property);
                rate += _sources[i].Extra(property);
            }
            (_settled_base[(int)property], _settled_extra[(int)property]) = (whole, rate);
        }
        _is_settled = true;
    }

    bool HasOpened()
    {
        var functions = FuncUnlockManager.Instance;
        // A closed feature keeps its dirty flag, because Reader does not fill its table. Dirty and
        // open together therefore mean that a share is waiting to be built. Once it is built the
        // flag is gone and this answers false again.
        foreach (var (function, dirty) in _gates)
            if (IsDirty(dirty) && functions.IsOpen(function)) return true;
        return false;
    }

    /// <summary>What partners and fishing technology add to a base attribute: 0.05 for 5 %.</summary>
    public float GetBasePropertyAddPercent(GameProperty property) => IsBase(property) ? PercentOf(property) / (float)GameConst.PROPERTY_SCALE : 0;

    /// <summary>
    /// The factor itself: 1.05 for 5 % more, and 1 where nothing is added.
    /// </summary>
    public float GetBasePropertyPercent(GameProperty property) => GetBasePropertyAddPercent(property) + 1;

    /// <summary>One source's share. Fishing technology answers for base attributes with its percentage in ten-thousandths.</summary>
    public float GetAddSystemProperty(PropertyAddSystem system, GameProperty property)
    {
        // The scale decides the kind: 1 means a whole amount, anything else a rate that is given
        // as a fraction.
        var is_rate = GameConst.GetScale(property) != 1;
        if (system == PropertyAddSystem.User) return OfLevel(property);
        if (system == PropertyAddSystem.Relic) return RelicManager.Instance.GetProperty(property);
        // Must come before the search, since the fishing technology entry in the list gives 0 for
        // base attributes.
        if (system == PropertyAddSystem.FishTech && !is_rate) return FishManager.Instance.GetFishTechBasePercentProperty(property);
        foreach (var source in _sources)
            if (source.System == system) return is_rate ? source.Extra(property) : source.Base(property);
        return 0;
    }

    /// <summary>
    /// Relies on the four base attributes standing next to each other in the enum, from SPEED to
    /// DEFENSE. AddPartners loops over the same range.
    /// </summary>
    static bool IsBase(GameProperty property) => property is >= GameProperty.SPEED and <= GameProperty.DEFENSE;

    /// <summary>
    /// Turns a stored whole number into a fraction: with a scale of 10000, 250 becomes 0.025.
    /// </summary>
    static float Scaled(GameProperty property, int value) => value == 0 ? 0 : value / (float)GameConst.GetScale(property);

    int PercentOf(GameProperty property)
    {
        Settle(); // fills both tables of the partners
        // Both parts are added before the division: 300 from partners and 200 from fishing
        // technology make 500, which is 0.05.
        return _partner_base_percent_properties[property] + FishManager.Instance.GetFishTechBasePercentProperty(property);
    }

    int OfLevel(GameProperty property)
    {
        // The row is kept until the level changes. A level without a row gives 0 for all
        // attributes and is looked up again at the next read.
        if (_level_config?.level != _user.Level) _level_config = UserLevelConfig.Get(_user.Level);
        return property switch
        {
            _ when _level_config is null => 0,
            GameProperty.SPEED => _level_config.speed,
            GameProperty.HP => _level_config.hp,
            GameProperty.ATTACK => _level_config.attack,
            GameProperty.DEFENSE => _level_config.defense,
            _ => 0,
        };
    }

    /// <summary>
    /// Only attack and speed gain from the card, and only while it is active and has a row.
    /// </summary>
    static int YearCard(GameProperty property) => property is not (GameProperty.ATTACK or GameProperty.SPEED) || !CardPrivilegeManager.Instance.IsYearCard() ? 0
        : CardPrivilegeConfig.Get((int)CardPrivilegeType.YEAR_CARD) is not { } card ? 0
        : property == GameProperty.ATTACK ? card.attack : card.speed;

    /// <summary>A share that is kept until its feature reports a change. Most have one table for both kinds of attributes.</summary>
    Source Kept(PropertyAddSystem system, (PropertyDirtyType Dirty, Func<PropertyTable, bool> Fill) values,
        (PropertyDirtyType Dirty, Func<PropertyTable, bool> Fill)? extra = null, FunctionType gate = FunctionType.NONE)
    {
        var read = Reader(values.Dirty, gate, values.Fill);
        // Without a separate extra part both kinds share one reader and one table. Two readers on
        // the same flag would not work: the first to fill would remove the flag, and the second
        // would keep its old values.
        var read_extra = extra is { } other ? Reader(other.Dirty, gate, other.Fill) : read;
        return new(system, read, x => Scaled(x, read_extra(x)));
    }

    /// <param name="dirty">The table is filled again when this flag is set and the feature is open.</param>
    /// <param name="gate">The feature's function.</param>
    /// <param name="fill">Answers false while there is nothing to build from yet.</param>
    Func<GameProperty, int> Reader(PropertyDirtyType dirty, FunctionType gate, Func<PropertyTable, bool> fill)
    {
        // Each reader owns its table, which the returned function holds on to between reads.
        var table = new PropertyTable();
        return property =>
        {
            // While the gate is closed the table stays as it is and the flag stays set, so the
            // refill happens at the first read after opening.
            if (IsDirty(dirty) && (gate == FunctionType.NONE || FuncUnlockManager.Instance.IsOpen(gate)))
            {
                // The fill methods add to what is there, so without clearing, each refill would
                // count the old shares again.
                table.Clear();
                // When the fill answers false the flag stays, and a later read tries again.
                if (fill(table)) RemoveDirty(dirty);
            }
            return table[property];
        };
    }

    static bool AddEquipmentBase(PropertyTable table)
    {
        foreach (var equipment in UserEquipmentManager.Instance._equipment_map.Values) table.Add(equipment.Basic_Dictionary);
        return true;
    }

    static bool AddEquipmentExtra(PropertyTable table)
    {
        foreach (var equipment in UserEquipmentManager.Instance._equipment_map.Values) table.Add(equipment.Extra_Dictionary);
        return true;
    }

    /// <summary>A title that is lost keeps counting until there is a new one.</summary>
    bool AddTitle(PropertyTable table)
    {
        // A title id without a row also leaves the earlier one in force.
        if (UserTitleNewManager.Instance.Title_Model is { Current_Title: > 0 and var title }) _title_config = TitleConfig.Get(title) ?? _title_config;
        table.Add(_title_config?.Title_Addition);
        return true;
    }

    static bool AddWingsBase(PropertyTable table)
    {
        // No wings is a finished answer, not a missing one: true removes the flag and leaves the
        // share at 0.
        if (UserWingsManager.Instance.GetCurrentWingsConfig() is not { } wings) return true;
        table.Add(GameProperty.HP, wings.health);
        table.Add(GameProperty.ATTACK, wings.attack);
        table.Add(GameProperty.DEFENSE, wings.defense);
        return true;
    }

    static bool AddWingsExtra(PropertyTable table)
    {
        if (UserWingsManager.Instance.GetCurrentWingsConfig() is not { } wings) return true;
        table.AddEach(GameConst.Ignore_Property_Map, wings.overall);
        // The worn type gets its specific value in addition to the overall value that goes to each
        // entry of the ignore map.
        if (UserWingsManager.Instance.Now_Equipped is not GameProperty.NONE and var type) table.Add(type, wings.specific);
        return true;
    }

    static bool AddMount(PropertyTable table)
    {
        // Checked here instead of through a gate. The table has been cleared by then, so a closed
        // mount feature gives 0 and stays dirty.
        if (!FuncUnlockManager.Instance.IsOpen(FunctionType.MOUNT)) return false;
        table.Add(UserMountManager.Instance.GetAllAttr());
        return true;
    }

    static bool AddFarmBase(PropertyTable table)
    {
        if (FarmLevelConfig.Get(UserBaseFarmInfoManager.Instance.Farm_Level) is not { } farm) return true;
        table.Add(GameProperty.HP, farm.hp);
        table.Add(GameProperty.ATTACK, farm.attack);
        table.Add(GameProperty.DEFENSE, farm.defense);
        table.Add(GameProperty.SPEED, farm.speed);
        return true;
    }

    static bool AddFarmExtra(PropertyTable table)
    {
        // Each land adds its level times its value: level 3 with a value of 20 gives 60. A level
        // below 0 counts as 0, so it never takes anything away.
        foreach (var land in FarmLandLevelPropConfig.ConfigMap.Values)
            table.Add((GameProperty)land.prop_type, Math.Max(0, UserBaseFarmInfoManager.Instance.GetFarmLandLevel(land.farm_land_index)) * land.prop_value);
        return true;
    }

    static bool AddGems(PropertyTable table)
    {
        // A worn gem without a row adds 0.
        foreach (var (property, gem) in UserGemManager.Instance.Wear_Property_2_Gem_Dic) table.Add(property, GemConfig.Get(gem)?.addition_num ?? 0);
        // The shared bonus comes on top of the single gems; when its level has no row, the gems
        // alone count.
        if (GemInteractConfig.Get(UserGemManager.Instance.Gem_Interact_Level) is not { } together) return true;
        table.Add(GameProperty.ATTACK, together.attack);
        table.Add(GameProperty.DEFENSE, together.defense);
        table.Add(GameProperty.HP, together.hp);
        table.AddEach(GameConst.Ignore_Property_Map, together.all_ignore);
        return true;
    }

    bool AddPartners(PropertyTable table)
    {
        var partners = PartnerManager.Instance;
        // Reader clears only its own table, so this second one must be emptied here before it is
        // filled anew.
        _partner_base_percent_properties.Clear();
        for (var property = GameProperty.SPEED; property <= GameProperty.DEFENSE; property++)
        {
            table.Add(property, partners.GetBookAdd(property));
            _partner_base_percent_properties.Add(property, partners.GetPassiveSkillPercentAdd(property));
            // Speed gets its percentage from passive skills alone; the other three also gain from
            // partner levels and the book.
            if (property != GameProperty.SPEED) _partner_base_percent_properties.Add(property, partners.GetPartnerLevelPercentAdd(property) + partners.GetBookPercentAdd(property));
        }
        // Runs over all attributes, so a base attribute gets the skills' flat amount in addition
        // to the book's: 30 and 20 make 50.
        for (var property = GameProperty.NONE; property <= GameProperty.GAME_PROPERTY_MAX; property++) table.Add(property, partners.GetPassiveSkillAdd(property));
        return true;
    }

    /// <summary>
    /// Until the manager is ready nothing is filled and the flag stays. This source comes after the
    /// year card, so each read of an attribute tries again.
    /// </summary>
    static bool AddAttires(PropertyTable table) => FashionAttireManager.Instance.IsReady() && AddFashion(table, FashionAttireManager.Instance);

    static bool AddScenes(PropertyTable table) => FashionSceneManager.Instance.IsReady() && AddFashion(table, FashionSceneManager.Instance);

    static bool AddFashion(PropertyTable table, IFashionManager half)
    {
        // Everything unlocked counts at its own level, whether it is worn or not.
        foreach (var (id, level) in half.GetUnlockedDic()) table.Add(half.GetLevelRow(id, level)?.GetPropertyDictionary());
        return true;
    }

    static bool AddGoddess(PropertyTable table)
    {
        var goddess = GoddessManager.Instance;
        // Without a godhood, or without a row for its power, the share is a settled 0 until the
        // next report.
        if (goddess.Godhood == GoddessGodhoodType.GODHOODTYPE_NONE) return true;
        if (GoddessActivePowerConfigManager.Instance.GetActiveConfigByGoodhoodAndPower(goddess.Godhood, goddess.GodPower) is not { } power) return true;
        table.Add(GameProperty.ATTACK, power.add_attack);
        table.Add(GameProperty.DEFENSE, power.add_defend);
        table.Add(GameProperty.HP, power.add_hp);
        table.Add(GameProperty.SPEED, power.add_speed);
        // The one chance value goes to each attribute in the extra map, and the ignore value
        // likewise to its own map.
        table.AddEach(GameConst.Extra_Property_Map, power.add_prob);
        table.AddEach(GameConst.Ignore_Property_Map, power.add_ignore);
        return true;
    }
}
