/*
 * Builds a fight report step by step for replays. The static methods make units and actions
 * without numbers; the chained methods put them into one report and number them from counters
 * shared by the whole script. Attackers comes first, then a Wave, then its Rounds, and Won or Lost
 * sets the result and hands out the report. Damage is written down as given and not taken from
 * anybody's hit points, so the caller has to choose numbers that add up.
 */
using ProtobufLibrary;
using ServerCommon;

namespace Testing;

/// <summary>Writes a report by hand, in the order of play. Units are numbered as they are named, from 1; so are actions.</summary>
sealed class FightScript(ModuleType mode = ModuleType.FB)
{
    readonly MsgFightReport _report = new() { module_type = mode, attacker_wave = new(), defender_wave = new() };
    /// <summary>
    /// The last number given out, 0 before the first. Units count on across both sides and all
    /// waves.
    /// </summary>
    int _unit_id, _group_id, _action_id;

    public static MsgFightUnit Hero(int hp = 1000, int attire = 0)
    {
        var hero = Unit(FightUnitType.HERO, attire, hp);
        hero.equipments = [new() { equip_type = EquipType.MAIN_WEAPON, icon_id = 103 }, new() { equip_type = EquipType.VICE_WEAPON, icon_id = 202 }];
        return hero;
    }

    public static MsgFightUnit Monster(int avatar, int hp = 1000) => Unit(FightUnitType.MONSTER, avatar, hp);

    /// <summary>
    /// The look goes into template_id whatever the kind: the attire for a hero, the avatar for a
    /// monster.
    /// </summary>
    public static MsgFightUnit Unit(FightUnitType kind, int look, int hp = 1000) =>
        new() { unit_type = kind, template_id = look, properties = [new() { property = GameProperty.HP, value = hp }] };

    /// <summary>
    /// A blow struck back and a further blow hang on this action instead of standing in the round's
    /// list; Number reaches them from here.
    /// </summary>
    public static MsgFightAction Strike(int attacker, int victim, int damage, FightActionFlag flags = default, int drain = 0,
        MsgFightAction? back = null, MsgFightAction? then = null) => new()
        {
            action_type = FightActionType.ATTACK,
            attacker_id = attacker,
            defender_id = victim,
            attack_action = new() { victim_id = victim, damage = damage, suck_blood = drain, action_flag = flags },
            hit_back = back,
            continues_hit = then,
        };

    public static MsgFightAction Cast(int caster, int target, int skill, params MsgFightActionExtra[] extras) => new()
    {
        action_type = FightActionType.SKILL,
        attacker_id = caster,
        defender_id = target,
        skill_action = new() { skill_id = skill, caster_id = caster, extra_actions = [.. extras] },
    };

    public static MsgFightAction LostTurn(int unit) => new() { action_type = FightActionType.NONE, attacker_id = unit };

    /// <summary>
    /// The text is passed on as it is, and its form depends on the type.
    /// </summary>
    public static MsgFightActionExtra Extra(ExtraActionType type, int unit, string text) => new() { action_type = type, unit_id = unit, extra_param = text };

    public FightScript Attackers(params MsgFightUnit[] units)
    {
        AddGroup(_report.attacker_wave!, units);
        return this;
    }

    /// <summary>
    /// Refers to the attackers as group 1, which holds only if Attackers was called once and before
    /// any wave.
    /// </summary>
    public FightScript Wave(params MsgFightUnit[] defenders)
    {
        AddGroup(_report.defender_wave!, defenders);
        _report.wave_list.Add(new() { attacker_group_id = 1, defender_group_id = _group_id });
        return this;
    }

    /// <summary>
    /// Adds to the latest wave, so it fails if there is none yet.
    /// </summary>
    public FightScript Round(params MsgFightAction[] actions)
    {
        foreach (var action in actions) Number(action);
        _report.wave_list[^1].round_list.Add(new() { action_list = [.. actions] });
        return this;
    }

    /// <summary>A skill that waits for its event from here on.</summary>
    public FightScript Trigger(int caster, int skill, int event_unit, params MsgFightActionExtra[] extras)
    {
        // Ties the skill to the last action numbered so far, or to 0 before any round. Its place
        // in the chain therefore decides when it can go off.
        _report.skill_actions.Add(new() { action_id = _action_id, skill_id = skill, caster_id = caster, event_unit = event_unit, extra_actions = [.. extras] });
        return this;
    }

    public FightScript Relics(string attackers, string defenders)
    {
        (_report.attacker_wave!.fight_relic, _report.defender_wave!.fight_relic) = (new() { equip_relic_ids = attackers }, new() { equip_relic_ids = defenders });
        return this;
    }

    /// <summary>With the last action the boss has reached this level.</summary>
    public FightScript Level(int boss, int level)
    {
        _report.event_actions.Add(new() { action_type = EventActionType.LEVEL_UP, action_id = _action_id, unit_id = boss, extra_param = $"{level}" });
        return this;
    }

    public MsgFightReport Won() => End(FightResult.WIN);

    public MsgFightReport Lost() => End(FightResult.FAIL);

    MsgFightReport End(FightResult result)
    {
        _report.result = result;
        return _report;
    }

    /// <summary>
    /// Writes the numbers into the units passed in, so each place needs an object of its own.
    /// Positions are read before the unit is added and start at 0, separately for fighters and
    /// assists.
    /// </summary>
    void AddGroup(MsgFightUnitWave side, MsgFightUnit[] units)
    {
        var group = new MsgFightUnitGroup { group_id = ++_group_id };
        foreach (var unit in units)
        {
            (unit.unit_id, unit.group_id, unit.position, unit.assist_pos) = (++_unit_id, _group_id, group.fight_units.Count, group.fight_assist_units.Count);
            (unit.unit_type == FightUnitType.PARTNER_ASSIST ? group.fight_assist_units : group.fight_units).Add(unit);
        }
        side.unit_groups.Add(group);
    }

    /// <summary>
    /// Numbers an action, then the blow struck back, then the further one, each with all that hangs
    /// on it. A strike with both gets 1, the answer 2 and the further strike 3.
    /// </summary>
    void Number(MsgFightAction? action)
    {
        if (action is null) return;
        action.action_id = ++_action_id;
        Number(action.hit_back);
        Number(action.continues_hit);
    }
}
