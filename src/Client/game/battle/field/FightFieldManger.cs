/*
 * Sets up, ends and clears the replay of one battle report, and answers questions about its units,
 * waves and rounds. Play empties the field, loads the scene, builds the groups and units of both
 * sides and has the first wave's figures preloaded. OnPreloadComplete then lets the frames run and
 * asks for the first wave, and EachFrame moves the fight on until End stops it and hands over the
 * result. Groups and units stay after End, until Clear is called by Exit or by the next Play.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The field on which reports are replayed. There is one; between fights it is empty and hidden.</summary>
public sealed partial class FightFieldManger : Component, IFightField, IField, IOnScreenChange
{
    public const string FIGHT_FIELD_PATH = "Assets/Res/BundleRes/Prefabs/Fight/FightField.prefab";

    /// <summary>
    /// Set when the component wakes. Instance loads the prefab when OrNull finds nothing here.
    /// </summary>
    static FightFieldManger? _instance;

    readonly Dictionary<int, FightUnitGroup> _fight_unit_groups = [];
    readonly OrderedDictionary<int, FightUnit> _fight_units = [];
    readonly FightPreloader _preloader = new();
    FightParam? _param;
    bool _is_playing;

    static FightFieldManger() => FreshStart.Join(() => _instance = null);

    /// <summary>Loads the field on first use; null when that fails.</summary>
    public static FightFieldManger? Instance => _instance.OrNull() ?? PrefabLoadManager.Instance.LoadSync(FIGHT_FIELD_PATH, null)?.GetOrAdd<FightFieldManger>();

    /// <summary>Null between fights.</summary>
    public FightParam? Param => _param;

    /// <summary>From 1; 0 before the first.</summary>
    public int Wave_Id { get; private set; }
    /// <summary>
    /// Starts from 0 in each wave and stands one past the last round when the wave is used up.
    /// GetTotalRoundId adds the earlier waves: round 2 of the second wave, after a first wave of 3
    /// rounds, gives 5.
    /// </summary>
    public int Round_Id { get; private set; }
    public int Action_Id { get; set; }
    public FightUnitGroup? Attacker_Group { get; private set; }
    public FightUnitGroup? Defender_Group { get; private set; }

    public void Play(FightParam param, int time_scale)
    {
        // Comes first, since it sets the speed back to 1 and drops _param.
        Clear();
        (_param, Time_Scale) = (param, time_scale);
        // Clear has taken the listener away. Until the first move back there is no manager, and
        // its constructor registers by itself.
        _position_manager?.RegisterEvent();
        GameObject.Active = true;
        var report = param.Report;
        // Needs _param: a scrolling background asks for the number of waves, and the sceneries
        // take the chapter's look.
        LoadScene(param.Scene_Id > 0 ? param.Scene_Id : (int)report.module_type);
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_FIGHT_FIELD);
        InitUnitWave(report.attacker_wave, true);
        InitUnitWave(report.defender_wave, false);
        _skill_actions.AddRange(report.skill_actions.Select(x => new SkillActionExtra(x)));
        // Event actions are hung on units by id, so both sides must be unpacked by now.
        InitEventActions(report.event_actions);
        if (report.wave_list is [var first, ..]) PreloadAssets(first);
        else End(FightResultParam.NO_WAVES);
    }

    /// <summary>Nothing more is played; the result is the report's own.</summary>
    public void Skip() => End(FightResultParam.SKIPPED);

    public void SetPause(bool pause) => _is_playing = !pause;

    public void Finish() { }

    public void Exit()
    {
        Clear();
        _has_send_stuck = false;
        GameObject.Active = false;
        ClientEventManager.Instance.Update(ClientEventDef.EXIT_FIGHT_FIELD);
    }

    public void Clear()
    {
        (Time_Scale, Wave_Id, Round_Id, Action_Id) = (1, 0, 0, 0);
        (_param, _is_playing, Attacker_Group, Defender_Group) = (null, false, null, null);
        _preloader.Clear();
        // Running skills get their OnExit here, while GetFightUnit can still find the units.
        ClearActions();
        foreach (var unit in _fight_units.Values) unit.ClearStunEffect(); // its pool outlives the field
        _fight_unit_groups.Clear();
        _fight_units.Clear();
        _fight_relics.Clear();
        _relic_actions.Clear();
        BulletManager.Instance.Clear();
        FightEffectManager.Instance.Clear();
        Dynamic_Root.DestroyChildren();
    }

    public int GetWaveCount() => _param?.Report.wave_list.Count ?? 0;

    public int GetRoundId() => Round_Id;

    /// <summary>With the rounds of earlier waves.</summary>
    public int GetTotalRoundId() => Round_Id + (_param?.Report.wave_list.Take(Wave_Id - 1).Sum(x => x.round_list.Count) ?? 0);

    /// <summary>
    /// Shows 1 before the first round has begun. The second number is the game's fixed limit, not
    /// the length of the report.
    /// </summary>
    public string GetRoundText() => $"{NumberText.Of(Math.Max(Round_Id, 1))}/{NumberText.Of(GameConst.FIGHT_MAX_ROUND)}";

    public FightUnit? GetFightUnit(int unit_id) => _fight_units.TryGetValue(unit_id, out var unit) ? unit : null;

    public FightUnitGroup? GetGroup(int group_id) => _fight_unit_groups.GetValueOrDefault(group_id);

    public IReadOnlyDictionary<int, FightUnit> GetAllUnits() => _fight_units;

    public FightUnit? GetAttackTarget(FightUnit unit) => GroupOf(!unit.Is_Attacker)?.GetHeadAliveUnit();

    public ThingBase? GetReward(int index) => _param?.Reward?.ElementAtOrDefault(index);

    FightUnitGroup? GroupOf(bool is_attacker) => is_attacker ? Attacker_Group : Defender_Group;

    void InitUnitWave(MsgFightUnitWave? side, bool is_attacker)
    {
        if (side is null) return;
        var groups = side.unit_groups.ConvertAll(x => new FightUnitGroup(x, is_attacker));
        // Both sides share the two maps, so ids must differ across them: an equal id replaces the
        // earlier entry.
        foreach (var group in groups) _fight_unit_groups[group.Group_Id] = group;
        foreach (var unit in groups.SelectMany(x => x.All_Units)) _fight_units[unit.Unit_Id] = unit;
        if (side.fight_relic is null) return;
        var relic = new FightRelic(is_attacker);
        relic.Unpack(side.fight_relic);
        // A relic takes the speed of the last hero among its side's fighters, or 0 without one. It
        // must be set before OnEntranceExit sorts the relics.
        relic.SetSpeed(groups.SelectMany(x => x.Fight_Units.Values).LastOrDefault(x => x.Unit_Type == FightUnitType.HERO)?.GetSpeed() ?? 0);
        _fight_relics.Add(relic);
    }

    void InitEventActions(List<MsgFightEventAction> messages)
    {
        if (messages.Count == 0) return;
        foreach (var message in messages)
        {
            if (EventActionFactory.Create(message.action_type) is not { } action) continue;
            action.Unpack(message);
            GetFightUnit(action.Unit_Id)?.AddEventAction(action);
        }
        // The appended 1 is the lowest result and keeps Max from failing on an empty list: levels
        // 3 and 7 give 7, no such unit gives 1.
        var level = _fight_units.Values.OfType<FightUnitSpaceRift>().Select(x => x.GetBossFinalLevel()).Append(1).Max();
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_SPACE_RIFT_BOSS_LEVEL, level);
    }

    void PreloadAssets(MsgFightWave first)
    {
        // With a group missing nothing is preloaded; DoPlayWave looks the groups up again and ends
        // the fight.
        if (GetGroup(first.attacker_group_id) is { } attackers && GetGroup(first.defender_group_id) is { } defenders)
            _preloader.Preload(attackers, defenders, OnPreloadComplete);
        else OnPreloadComplete();
    }

    /// <summary>
    /// Can run while Play is still on the stack, when there is nothing left to load.
    /// </summary>
    void OnPreloadComplete()
    {
        _is_playing = true;
        PlayNextWave();
    }

    /// <summary>
    /// The number tells how the fight ended, as NO_WAVES, PLAYED or SKIPPED; it is not a yes or no.
    /// </summary>
    void End(int is_skip)
    {
        _is_playing = false;
        _preloader.Clear(); // else it would start a fight that is over
        if (_param is not null) PopUpManager.Instance.AddPopUp(FightResultUIDialog.Instance, new FightResultParam(_param, is_skip));
    }
}
