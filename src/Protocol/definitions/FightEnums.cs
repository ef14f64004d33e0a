/*
 * Numbers what a fight is made of: units, stances, targets, skills, buffs, actions, events and
 * results. Most are single choices where zero means none; FightActionFlag alone is a set of bits,
 * and a few enums give zero a real meaning or no name.
 */
using System;

namespace ServerCommon;

public enum AvatarType { IDLE = 0, FIGHT = 1, BOUNTY_HUNTER = 2 }

public enum EventActionType { NONE = 0, LEVEL_UP = 1 }

public enum ExtraActionType
{
    NONE = 0,
    DAMAGE = 1,
    TRIGGER_BUFF = 2,
    REMOVE_BUFF = 3,
    SWAP_BUFF = 4,
    ADD_STATE = 5,
    REMOVE_STATE = 6,
    REPLACE_ATTACK = 7,
    TRIGGER_STUN = 8,
    REVIVE = 9,
    HEAL = 10,
    SUCK_BLOOD = 11,
    STEAL_HP = 12,
    ATTACK = 13,
    SWAP_POSITION = 14,
    KILL = 15,
    IMMUNE_DIE = 16,
    PLAY_EFFECT = 17,
}

/// <summary>
/// The positions lie 100 apart.
/// </summary>
public enum FieldTypePosX { FIGHT = 1000, AVATAR = 1100, FISH = 1200, FASHION_ATTIRE = 1300, BOUNTY = 1400 }

/// <summary>
/// Bits that may be joined: a critical hit that also stuns is 1 + 4 = 5. A new flag would need 8.
/// </summary>
[Flags]
public enum FightActionFlag { NONE = 0, CRIT = 1, DODGE = 2, STUN = 4 }

/// <summary>
/// Zero is ATTACK here, so a value left unset reads as an attack; none has to be set explicitly as
/// -1.
/// </summary>
public enum FightActionType { NONE = -1, ATTACK = 0, SKILL = 1 }

public enum FightBuffType
{
    NONE = 0,
    CHANGE_PROPERTY = 1,
    CHANGE_CAUSE_DAMAGE = 2,
    CHANGE_SUFFER_DAMAGE = 3,
    CHANGE_CAUSE_CRIT_DAMAGE = 4,
    CHANGE_SUFFER_CRIT_DAMAGE = 5,
    CHANGE_HEAL = 6,
}

/// <summary>
/// The numbers have wide gaps, from 11 to 102 and from 209 to 900 for example, so they do not suit
/// an array index or a counting loop.
/// </summary>
public enum FightEventType
{
    NONE = 0,
    ACTION = 1,
    ATTACK = 2,
    HIT = 3,
    CONTINUES_HIT = 4,
    CRIT = 5,
    DODGE = 6,
    HIT_BACK = 7,
    STUN = 8,
    DIE = 9,
    ROUND_START = 10,
    HP_CHANGE = 11,
    ACTION_COMPLETE = 102,
    PRE_ATTACK = 200,
    ATTACK_HURT = 202,
    CAUSE_DAMAGE = 203,
    HURT_COMPLETE = 204,
    ATTACK_END = 205,
    REPEL = 206,
    BOUNTY_DEAD = 207,
    BOUNTY_APPROACH = 208,
    BOUNTY_CAMERA_GRAY = 209,
    PRE_DIE = 900,
    DEAD = 902,
    BUFF_CHANGE = 1201,
    SUCK_BLOOD = 1301,
    REVIVE = 1401,
    PLAY_SKILL = 1501,
    LEVEL_UP = 1601,
    EFFECT_COMPLETE = 1701,
    START_FIGHT = 1801,
}

public enum FightResult { NONE = 0, WIN = 1, FAIL = 2 }

/// <summary>
/// Zero has no name, so an unset source equals no member.
/// </summary>
public enum FightSkillSource { GODDESS = 2 }

public enum FightSkillType { NONE = 0, ACTIVE_SKILL = 1, STATE_SKILL = 2 }

public enum FightStanceType { NONE = 0, FRONT = 1, BACK = 2 }

public enum FightTargetType
{
    NONE = 0,
    SELF = 1,
    FRIEND = 2,
    GROUP_SELF = 3,
    TARGET = 4,
    GROUP_ENEMY = 5,
    ENEMY_ANY_ONE = 6,
    GROUP_SELF_FRONT = 7,
    GROUP_SELF_BACK = 8,
    GROUP_ENEMY_FRONT = 9,
    GROUP_ENEMY_BACK = 10,
    ALL = 11,
    EXCLUDE_SELF = 12,
    ALL_FRONT = 13,
    ALL_BACK = 14,
    EVENT_UNIT = 15,
    EVENT_TARGET = 16,
}

/// <summary>
/// An unset value reads as HERO, since there is no member for none.
/// </summary>
public enum FightUnitType { HERO = 0, MONSTER = 1, PARTNER = 2, BOSS = 3, BOUNTY_FIGHT_PLAYER = 4, BOUNTY_BOSS = 5, PARTNER_ASSIST = 6 }

/// <summary>
/// BOUNTY (5) and Bounty (7) are two different values that differ only in the case of their names;
/// check which one is meant before comparing.
/// </summary>
public enum ModuleType
{
    FB = 0,
    ARENA = 1,
    WORLD_ADVENTURE = 2,
    SPACE_RIFT = 3,
    SKY_TOWER = 4,
    BOUNTY = 5,
    TREASURE_EXPLORATION = 6,
    Bounty = 7,
    HEROBOARD = 8,
    GODDESS_CHAPTER = 9,
    PK_FIGHT = 10,
    DAY_ADVENTURE = 11,
}
