using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

/// <summary>
/// The field of a hunt. All that happens on it is rolled here and only for the eye: the server keeps the boss's health and the
/// ranking. There is one; between hunts it is empty and hidden.
/// </summary>
public sealed partial class BountyFightFieldManger : Component, IFightField, IField, IOnScreenChange
{
    public const string FIGHT_FIELD_PATH = "Assets/Res/BundleRes/Prefabs/Fight/BountyFightField.prefab";

    static BountyFightFieldManger? _instance;

    readonly OrderedDictionary<int, BountyFightUnitBase> _fight_units_base = [];
    readonly List<BountyFightPlayerUnit> _players = [];
    BountyBossFightUnit? _boss_unit;
    bool _is_playing;
    int _unit_id, _pos_index;

    static BountyFightFieldManger() => FreshStart.Join(() => _instance = null);

    /// <summary>Loads the field on first use; null when that fails.</summary>
    public static BountyFightFieldManger? Instance =>
        _instance.OrNull() ?? PrefabLoadManager.Instance.LoadSync(FIGHT_FIELD_PATH, null)?.GetOrAdd<BountyFightFieldManger>();

    /// <summary>Null unless a hunt is shown.</summary>
    public static BountyFightFieldManger? Current => FightManager.Instance.FightField as BountyFightFieldManger;

    /// <summary>Seconds of the field in a real one.</summary>
    public float Time_Scale => 2;
    public int Boss_Id { get; private set; } = -1;
    public int User_Fight_Unit_Id { get; private set; } = -1;
    public int Action_Id { get; set; }
    public FightEventDispatcher Event_Dispatcher { get; } = new();

    /// <summary>In the order of their coming.</summary>
    public IReadOnlyList<BountyFightPlayerUnit> Players => _players;

    /// <summary>A boss without his rows leaves the field empty.</summary>
    public void Play(MsgBountyBossFightData msg_bounty_boss_fight_data, int boss_id)
    {
        Clear();
        Boss_Id = boss_id;
        GameObject.Active = true;
        if (BountyBossConfig.Get(boss_id) is not { } row || BountyBossAttrConfig.Get(boss_id) is not { } attributes) return;
        LoadScene(row);
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_FIGHT_FIELD);
        _boss_unit = (BountyBossFightUnit)FightUnitFactory.Create(FightUnitType.BOUNTY_BOSS);
        _boss_unit.Init(new() { unit_id = BountyFightUtils.BOUNTY_BOSS_ID, properties = attributes.Property_List, template_id = attributes.monster_avatar }, false);
        Enter(new BountyFightBossUnit(_boss_unit, boss_id));
        AddNewFightPlayer(msg_bounty_boss_fight_data.fight_player_list);
        _is_playing = true;
    }

    /// <summary>Those who stand here already are passed over. With more hunters than places, they share them in turn.</summary>
    public void AddNewFightPlayer(List<MsgFightPlayerData> players)
    {
        if (_boss_unit is null) return;
        foreach (var player in players)
        {
            if (player.fight_unit is not { } record || _players.Exists(x => x.Uid == player.uid)) continue;
            record.unit_id = _unit_id++;
            if (player.uid == User.Instance.Uid) User_Fight_Unit_Id = record.unit_id;
            var unit = FightUnitFactory.Create(FightUnitType.BOUNTY_FIGHT_PLAYER);
            unit.Init(record, true, player.name);
            _players.Add(new(player.uid, unit, _boss_unit, _fight_positions[_pos_index]));
            _pos_index = (_pos_index + 1) % _fight_positions.Count;
            Enter(_players[^1]);
        }
    }

    public List<BountyFightUnitBase> GetAllFightUnitBaseList() => [.. _fight_units_base.Values];

    public BountyFightUnitBase? GetBountyFightUnitBase(int unit_id) => _fight_units_base.TryGetValue(unit_id, out var driver) ? driver : null;

    public FightUnit? GetFightUnit(int unit_id) => GetBountyFightUnitBase(unit_id)?.Fight_Unit;

    public IReadOnlyDictionary<int, FightUnit> GetAllUnits() => _fight_units_base.ToDictionary(x => x.Key, x => x.Value.Fight_Unit);

    public FightUnit? GetAttackTarget(FightUnit unit) => _fight_units_base.Values.Select(x => x.Fight_Unit).FirstOrDefault(x => x.Is_Attacker != unit.Is_Attacker);

    public void SetActionId(MsgFightAction action)
    {
        Action_Id = action.action_id;
        Event_Dispatcher.Dispatch(new FightEventAction { Unit_Id = action.attacker_id });
    }

    public void SetPause(bool pause) => _is_playing = !pause;

    /// <summary>His health is gone. Blows that are on their way still land.</summary>
    public void FellBoss() => _boss_unit?.Fall();

    /// <summary>Everybody freezes where he stands.</summary>
    public void Finish() => _is_playing = false;

    public void Exit()
    {
        Clear();
        GameObject.Active = false;
        ClientEventManager.Instance.Update(ClientEventDef.EXIT_FIGHT_FIELD);
    }

    // A hunt has no waves, rounds, groups, relics or skills.
    public int GetWaveCount() => 0;
    public int GetRoundId() => 0;
    public FightUnitGroup? GetGroup(int group_id) => null;
    public void OnWaveTransition() { }
    public void OnEntranceExit() { }
    public void PlayRelicAction() { }
    public void RegisterMoveBack(int unit_id) { }
    public void TriggerSkill(SkillActionExtra skill) { }

    protected override void EachFrame()
    {
        for (var i = 0; _is_playing && i < _fight_units_base.Count; i++) _fight_units_base.GetAt(i).Value.OnUpdate(TimeUtil.frameDeltaTime * Time_Scale);
    }

    void Enter(BountyFightUnitBase driver)
    {
        _fight_units_base.Add(driver.Unit_id, driver);
        driver.Init();
    }

    void Clear()
    {
        (Action_Id, _is_playing, _unit_id, _pos_index, User_Fight_Unit_Id) = (0, false, 0, 0, -1);
        Event_Dispatcher.Clear();
        BulletManager.Instance.Clear();
        FightEffectManager.Instance.Clear();
        foreach (var driver in _fight_units_base.Values) driver.Clear();
        _fight_units_base.Clear();
        _boss_unit = null;
        _players.Clear();
        Dynamic_Root.DestroyChildren();
    }
}
