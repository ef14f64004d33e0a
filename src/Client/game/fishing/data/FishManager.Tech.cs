/*
 * Builds the tree of tech units from the config, keeps the levels that the server tells, and sums
 * their effects for other code. _LoadFishTechMap lays the tree out in rows and columns after the
 * maps are cleared; replies then fill the same unit objects in place. A request about one unit
 * goes through AskAboutUnit, which compares the unit's progress before and after and raises the
 * news. A rise marks the sums dirty, and the next GetTechEffect counts them anew.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Fish;
using ProtobufLibrary;
using ServerCommon;

// The tree of lore, and the sums of what has been learned.
public sealed partial class FishManager
{
    /// <summary>
    /// Sums by type and id, to be trusted only while _is_tech_effect_dirty is false. The values are
    /// objects of its own, so adding to a sum does not touch a model's effects.
    /// </summary>
    readonly Dictionary<(FishTechEffectType Type, int Id), FishTechEffect> _tech_effect_map = [];
    FishTechUnit? _upgrading_unit;
    /// <summary>
    /// _is_tree_known stays false until a reply with the whole tree is unpacked; until then
    /// _CheckTechReddot asks the server instead of judging the units.
    /// </summary>
    bool _is_tech_effect_dirty, _is_tree_known;

    public OrderedDictionary<int, FishTechUnit> Fish_Unit_Map { get; } = [];
    public FishTechUnit? Tech_Unit_Root { get; private set; }
    /// <summary>The root is in row 1.</summary>
    public SortedDictionary<int, List<FishTechUnit>> Fish_Row_Map { get; } = [];
    public Dictionary<int, FishTechModel> Fish_Tech_Map { get; } = [];
    public int Upgrade_Ad_Time { get; private set; }
    public FishTechUnit? Select_Fish_Unit { get; private set; }

    public FishTechUnit? Upgrading_Unit => _upgrading_unit;
    public int Upgrade_Ad_Cutdown => Upgrade_Ad_Time + FishTankConst.ADVERTISE_ACCELERATE_COOL_DOWN - TimeUtil.Now;
    public bool IsInTechAdCd => Upgrade_Ad_Cutdown > 0;
    /// <summary>A step can begin, or one is over: that counts only when the tree is opened.</summary>
    public bool Has_Lore_News => IsReddotShow(FishReddotType.TECH) || _upgrading_unit?.GetUpgradeLeftTime() < 1;

    public void OpenFishTechUIDialog() => FetchTechData(() => PopUpManager.Instance.LeadTo(FishTechnologyUIDialog.Instance));

    public void FetchTechData(Action? callback) => GameService.PostOnce<MsgUserFishTechData>(ServerApi.SERVER_API_FISH_TECH_FETCH_DATA, null, reply =>
    {
        _UnpackFishTechData(reply);
        callback?.Invoke();
    });

    /// <summary>Ends a step whose time is over.</summary>
    public void FetchSignleTech(int unit_id, Action? callback) => AskAboutUnit(ServerApi.SERVER_API_FISH_TECH_PACK_SINGLE, unit_id, [], false, callback);

    public void UpgradeTech(int unit_id, Action? callback) => AskAboutUnit(ServerApi.SERVER_API_FISH_TECH_UPGRADE, unit_id, [], true, callback);

    public void AccUpgradeTechByItem(int unit_id, int count, Action? callback) =>
        AskAboutUnit(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM, unit_id, new() { ["count"] = count }, true, callback);

    /// <param name="is_skip">Diamonds are paid in place of the advert.</param>
    public void AccUpgradeTechByAD(int unit_id, bool is_skip, Action? callback) =>
        AskAboutUnit(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_AD, unit_id, new() { ["is_skip"] = is_skip }, true, callback);

    public FishTechUnit? GetFishTechUnit(int id) => Fish_Unit_Map.GetValueOrDefault(id);

    public FishTechModel? GetFishTechModel(int tech_id) => Fish_Tech_Map.GetValueOrDefault(tech_id);

    public FishTechUnit? GetFishUnitByRowCol(int row, int col) => Fish_Row_Map.GetValueOrDefault(row)?.Find(x => x.Col == col);

    /// <summary>The badge may call for this one while the farthest is still too dear.</summary>
    public FishTechUnit? GetMaxPayableUnit() => Fish_Row_Map.Values.Reverse().SelectMany(x => x).FirstOrDefault(x => x.CanUpgrade());

    /// <summary>The farthest open unit that has a step left; without one, the farthest open one.</summary>
    public FishTechUnit? GetMaxUnlockRowUnit()
    {
        // Rows are sorted upwards, so reversing them puts the farthest first. If row 3 is open but
        // finished, an open unit in row 2 with a step left is chosen before it.
        var open = Fish_Row_Map.Values.Reverse().SelectMany(x => x).Where(x => x.IsUnlock()).ToList();
        return open.Find(x => !x.IsFinished()) ?? open.FirstOrDefault() ?? Tech_Unit_Root;
    }

    public void SetSelectFishUnit(int unit_id)
    {
        Select_Fish_Unit = GetFishTechUnit(unit_id);
        Raise(ClientEventDef.FISH_TECH_UNIT_UPDATE_SELECT);
    }

    public void UpdateUpgradingUnit(FishTechUnit? unit)
    {
        // A running unit takes the place, and null empties it. An idle unit empties it only when
        // the stored one has stopped too: if unit 5 runs and unit 7 is handed in idle, 5 stays.
        if (unit is null or { Is_Upgrading: true }) _upgrading_unit = unit;
        else if (_upgrading_unit is { Is_Upgrading: false }) _upgrading_unit = null;
    }

    public int GetTechEffect(FishTechEffectType effect_type, int id)
    {
        // Several changes in a row cost one sum, made here for the first reader. A key that no
        // tech gives yields 0.
        if (_is_tech_effect_dirty) _CalcTechAdd();
        return _tech_effect_map.GetValueOrDefault((effect_type, id))?.GetValue() ?? 0;
    }

    public void AddTechAddDirty()
    {
        _is_tech_effect_dirty = true;
        _ResetRefreshFishTime();
    }

    /// <summary>In ten-thousandths.</summary>
    public int GetFishTechBasePercentProperty(GameProperty property) => GetTechEffect(FishTechEffectType.ADD_PROPERTY_PERCENT, (int)property);

    /// <summary>A fraction.</summary>
    public float GetFishTechExtraProperty(GameProperty property) => GetFishTechBasePercentProperty(property) / (float)GameConst.GetScale(property);

    internal void _UnpackFishTechModel(List<MsgUserFishTech> list)
    {
        // An empty list leaves the known levels as they are; any other list replaces them all.
        if (list.Count == 0) return;
        Fish_Tech_Map.Clear();
        foreach (var tech in list) Fish_Tech_Map[tech.tech_id] = new(tech);
    }

    void ClearTech()
    {
        // The loader only adds to the rows, so they must be empty before the tree is built again,
        // or old units would stay in them.
        Fish_Unit_Map.Clear();
        Fish_Row_Map.Clear();
        Fish_Tech_Map.Clear();
        (Tech_Unit_Root, Select_Fish_Unit, _upgrading_unit, Upgrade_Ad_Time) = (null, null, null, 0);
        _is_tree_known = false;
        AddTechAddDirty();
    }

    void _LoadFishTechMap()
    {
        foreach (var (id, row) in FishTechnologyUnitConfig.ConfigMap) Fish_Unit_Map[id] = new(row);
        // A second pass, because a unit may name one that comes later in the config. Links to
        // earlier units are turned round here, as the walk goes from the root outwards; ids
        // without a unit are skipped.
        foreach (var unit in Fish_Unit_Map.Values)
        {
            if (unit.IsRoot) Tech_Unit_Root = unit;
            foreach (var id in unit.Pre_Unit_List) GetFishTechUnit(id)?.AddNext(unit.Id);
        }
        if (Tech_Unit_Root is not null) _UpdateTechUnitRow(Tech_Unit_Root);
        _UpdateTechUnitCol();
    }

    void _UpdateTechUnitRow(FishTechUnit unit)
    {
        // Two branches may meet in one unit. If its row already lists it, the walk ends here, so
        // that neither it nor what follows is filed there again.
        if (_CheckInRowList(unit)) return;
        _AddRowList(unit);
        foreach (var next in unit.Next_Unit_List.Select(x => Fish_Unit_Map[x]))
        {
            // The row is set before the recursion, which files the unit under it.
            next.UpdateRow(unit);
            _UpdateTechUnitRow(next);
        }
    }

    bool _CheckInRowList(FishTechUnit unit) => Fish_Row_Map.TryGetValue(unit.Row, out var row) && row.Contains(unit);

    void _AddRowList(FishTechUnit unit)
    {
        if (!Fish_Row_Map.TryAdd(unit.Row, [unit])) Fish_Row_Map[unit.Row].Add(unit);
    }

    void _UpdateTechUnitCol()
    {
        foreach (var row in Fish_Row_Map.Values)
            foreach (var (index, unit) in row.Index()) unit.UpdateCol(row.Count, index);
    }

    void AskAboutUnit(string path, int unit_id, Dictionary<string, object?> form, bool always_tell, Action? callback)
    {
        // The progress is noted before the request, and the reply unpacks into this same unit
        // object, so comparing the two shows a rise. For an unknown id nothing is sent and no
        // callback runs.
        if (GetFishTechUnit(unit_id) is not { Progress: var before } unit) return;
        form["unit_id"] = unit_id;
        GameService.PostOnce<MsgUserFishTechSingle>(path, form, reply =>
        {
            _UnpackFishTechSingle(reply);
            if (always_tell || unit.Progress > before) _NotifyTechUnitUpgrade(unit_id, unit.Progress > before);
            callback?.Invoke();
        }, OnFailure.CatchUp(() => FetchTechData(() => _NotifyTechUnitUpgrade(unit_id, unit.Progress > before))));
    }

    /// <summary>A step may have ended with this very request: then the hero is summed anew.</summary>
    void _UnpackFishTechData(MsgUserFishTechData msg)
    {
        // Compared before the models are replaced, or no difference would be left. A tech without
        // a model has a null level and counts as risen, so after a clear all of them do.
        var risen = msg.tech_list.FindAll(x => x.level != GetFishTechModel(x.tech_id)?.Level);
        (_upgrading_unit, _is_tree_known) = (null, true);
        _UnpackFishTechModel(msg.tech_list);
        msg.tech_tree.ForEach(_UpdateFishTechUnit);
        // Needs _is_tree_known, set above: otherwise it would fetch the tree again, and the reply
        // would lead back here without end.
        _CheckTechReddot();
        Upgrade_Ad_Time = msg.upgrade_ad_time;
        _UnpackFishTank(msg.fish_tank);
        if (risen.Exists(x => _HavePropertyEffect(x.tech_id))) Raise(ClientEventDef.FISH_BOOK_UPDATE_SHOW_EFFECT);
    }

    void _UnpackFishTechSingle(MsgUserFishTechSingle msg)
    {
        // Either part may be missing, and then what is known of it stays.
        if (msg.tech_data is { } tech) _GetOrCreateTechModel(tech.tech_id).Unpack(tech);
        if (msg.tech_unit is { } unit) _UpdateFishTechUnit(unit);
        Upgrade_Ad_Time = msg.upgrade_ad_time;
        _UnpackFishTank(msg.fish_tank);
    }

    void _UpdateFishTechUnit(MsgUserFishTechUnit msg) => GetFishTechUnit(msg.unit_id)?.Unpack(msg);

    FishTechModel _GetOrCreateTechModel(int tech_id) => Fish_Tech_Map[tech_id] = GetFishTechModel(tech_id) ?? new(tech_id);

    void _NotifyTechUnitUpgrade(int unit_id, bool is_upgrade)
    {
        if (is_upgrade)
        {
            // Comes before the events, so that a listener who asks for an effect gets the new sum.
            AddTechAddDirty();
            if (_HavePropertyEffect(Fish_Unit_Map[unit_id].Config.tech_id)) Raise(ClientEventDef.FISH_BOOK_UPDATE_SHOW_EFFECT);
        }
        Raise(ClientEventDef.FISH_TECH_UNIT_UPGRADE, new FishTechUnitNews(unit_id, is_upgrade));
        _CheckTechReddot();
    }

    bool _HavePropertyEffect(int tech_id) => GetFishTechModel(tech_id)?.Effects.Exists(x => x.Effect_Type == FishTechEffectType.ADD_PROPERTY_PERCENT) == true;

    void _CalcTechAdd()
    {
        _tech_effect_map.Clear();
        foreach (var effect in Fish_Tech_Map.Values.SelectMany(x => x.Effects)) _AddTechEffectMap(effect);
        _is_tech_effect_dirty = false;
    }

    void _AddTechEffectMap(FishTechEffect effect)
    {
        // The first effect of a key opens the sum and later ones are added: 300 and 200 for the
        // same property give 500.
        if (!_tech_effect_map.TryAdd(effect.Effect_Key, new(effect))) _tech_effect_map[effect.Effect_Key].AddValue(effect.GetValue());
    }

    void _CheckTechReddot()
    {
        // The reply unpacks the tree, which sets the flag and calls this again. A failed fetch
        // leaves the flag false, so the next check asks anew.
        if (_is_tree_known) _UpdateShowReddot(FishReddotType.TECH, Fish_Unit_Map.Values.Any(x => x.CanUpgrade()));
        else GameService.ServerPost<MsgUserFishTechData>(ServerApi.SERVER_API_FISH_TECH_FETCH_DATA, null, _UnpackFishTechData, OnFailure.Quietly());
    }
}
