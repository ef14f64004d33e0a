using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>One battle.</summary>
[ProtoContract]
public partial class MsgFightReport : IMessage
{
    [ProtoMember(1)] public int version { get; set; }
    /// <summary>The game mode that produced the fight.</summary>
    [ProtoMember(2)] public ModuleType module_type { get; set; }
    /// <summary>The attacking side.</summary>
    [ProtoMember(3)] public MsgFightUnitWave? attacker_wave { get; set; }
    /// <summary>The defending side.</summary>
    [ProtoMember(4)] public MsgFightUnitWave? defender_wave { get; set; }
    [ProtoMember(5)] public FightResult result { get; set; }
    /// <summary>Waves in play order.</summary>
    [ProtoMember(6)] public List<MsgFightWave> wave_list { get; set; } = [];
    /// <summary>Skill actions of the report, each with its own action_id.</summary>
    [ProtoMember(7)] public List<MsgSkillAction> skill_actions { get; set; } = [];
    [ProtoMember(8)] public List<MsgFightEventAction> event_actions { get; set; } = [];
}

/// <summary>One side of the battle.</summary>
[ProtoContract]
public partial class MsgFightUnitWave
{
    /// <summary>The side's groups.</summary>
    [ProtoMember(1)] public List<MsgFightUnitGroup> unit_groups { get; set; } = [];
    /// <summary>The side's relics; may be absent.</summary>
    [ProtoMember(2)] public MsgFightRelic? fight_relic { get; set; }
}

/// <summary>One group of units of a side.</summary>
[ProtoContract]
public partial class MsgFightUnitGroup : IMessage
{
    /// <summary>Key that waves use.</summary>
    [ProtoMember(1)] public int group_id { get; set; }
    /// <summary>Shown name of the group.</summary>
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public List<MsgFightUnit> fight_units { get; set; } = [];
    /// <summary>Assisting units, placed by assist_pos.</summary>
    [ProtoMember(4)] public List<MsgFightUnit> fight_assist_units { get; set; } = [];
}

[ProtoContract]
public partial class MsgFightUnit : IMessage
{
    /// <summary>The unit's id within the report.</summary>
    [ProtoMember(1)] public int unit_id { get; set; }
    /// <summary>Decides which kind of unit the replay creates.</summary>
    [ProtoMember(2)] public FightUnitType unit_type { get; set; }
    [ProtoMember(3)] public int group_id { get; set; }
    /// <summary>Look of the unit (avatar or monster look).</summary>
    [ProtoMember(4)] public int template_id { get; set; }
    /// <summary>Slot in the formation.</summary>
    [ProtoMember(5)] public int position { get; set; }
    /// <summary>The unit's attributes.</summary>
    [ProtoMember(6)] public List<MsgGameProperty> properties { get; set; } = [];
    [ProtoMember(7)] public List<MsgFightEquipment> equipments { get; set; } = [];
    [ProtoMember(8)] public GameProperty wings_type { get; set; }
    /// <summary>Slot of an assisting unit.</summary>
    [ProtoMember(9)] public int assist_pos { get; set; }
}

/// <summary>One worn equipment look of a unit.</summary>
[ProtoContract]
public partial class MsgFightEquipment
{
    [ProtoMember(1)] public EquipType equip_type { get; set; }
    [ProtoMember(2)] public int icon_id { get; set; }
}

/// <summary>The relics of one side.</summary>
[ProtoContract]
public partial class MsgFightRelic
{
    /// <summary>Id list text of equipped relic ids.</summary>
    [ProtoMember(1)] public string equip_relic_ids { get; set; } = "";
    /// <summary>Attribute values that the relics give.</summary>
    [ProtoMember(2)] public List<MsgPropertyKeyValue> game_propertys { get; set; } = [];
}

[ProtoContract]
public partial class MsgFightWave
{
    /// <summary>MsgFightUnitGroup.group_id of the attacking group.</summary>
    [ProtoMember(1)] public int attacker_group_id { get; set; }
    /// <summary>MsgFightUnitGroup.group_id of the defending group.</summary>
    [ProtoMember(2)] public int defender_group_id { get; set; }
    /// <summary>Rounds in play order.</summary>
    [ProtoMember(3)] public List<MsgFightRound> round_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgFightRound
{
    /// <summary>Actions in play order.</summary>
    [ProtoMember(1)] public List<MsgFightAction> action_list { get; set; } = [];
}

/// <summary>One action in a round.</summary>
[ProtoContract]
public partial class MsgFightAction : IMessage
{
    /// <summary>Id of the action within the report.</summary>
    [ProtoMember(1)] public int action_id { get; set; }
    /// <summary>ATTACK (0) uses attack_action, SKILL (1) uses skill_action.</summary>
    [ProtoMember(2)] public FightActionType action_type { get; set; }
    /// <summary>Unit id.</summary>
    [ProtoMember(3)] public int attacker_id { get; set; }
    /// <summary>Unit id.</summary>
    [ProtoMember(4)] public int defender_id { get; set; }
    [ProtoMember(6)] public MsgAttackAction? attack_action { get; set; }
    [ProtoMember(7)] public MsgSkillAction? skill_action { get; set; }
    /// <summary>A follow-up hit of the same attacker.</summary>
    [ProtoMember(8)] public MsgFightAction? continues_hit { get; set; }
    /// <summary>The defender's counter-attack.</summary>
    [ProtoMember(9)] public MsgFightAction? hit_back { get; set; }
}

/// <summary>The hit of a normal attack.</summary>
[ProtoContract]
public partial class MsgAttackAction
{
    /// <summary>Unit id of the unit hit.</summary>
    [ProtoMember(1)] public int victim_id { get; set; }
    [ProtoMember(2)] public int damage { get; set; }
    /// <summary>Health the attacker drains.</summary>
    [ProtoMember(3)] public int suck_blood { get; set; }
    [ProtoMember(4)] public FightActionFlag action_flag { get; set; }
}

/// <summary>A skill cast.</summary>
[ProtoContract]
public partial class MsgSkillAction : IMessage
{
    [ProtoMember(1)] public int action_id { get; set; }
    /// <summary>Row of the fight skill table.</summary>
    [ProtoMember(2)] public int skill_id { get; set; }
    /// <summary>Unit id.</summary>
    [ProtoMember(3)] public int caster_id { get; set; }
    /// <summary>The skill's effects in order.</summary>
    [ProtoMember(4)] public List<MsgFightActionExtra> extra_actions { get; set; } = [];
    /// <summary>Unit ids that dodged the skill.</summary>
    [ProtoMember(5, IsPacked = false)] public List<int> dodge_units { get; set; } = [];
    [ProtoMember(6)] public int event_unit { get; set; }
}

/// <summary>One effect of a skill.</summary>
[ProtoContract]
public partial class MsgFightActionExtra
{
    [ProtoMember(1)] public ExtraActionType action_type { get; set; }
    /// <summary>Skill result id.</summary>
    [ProtoMember(2)] public int result_id { get; set; }
    /// <summary>Unit id of the unit affected.</summary>
    [ProtoMember(3)] public int unit_id { get; set; }
    /// <summary>Parameters of the effect; their format depends on action_type and is read by the battle replay.</summary>
    [ProtoMember(4)] public string extra_param { get; set; } = "";
}

[ProtoContract]
public partial class MsgFightEventAction
{
    [ProtoMember(1)] public EventActionType action_type { get; set; }
    [ProtoMember(2)] public int action_id { get; set; }
    [ProtoMember(3)] public int unit_id { get; set; }
    /// <summary>Parameters of the event; format per action_type, read by the battle replay.</summary>
    [ProtoMember(4)] public string extra_param { get; set; } = "";
}
