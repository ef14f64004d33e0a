/*
 * Numbers the channels and contents of chat, the roles, powers and welfare of guilds, and the
 * handling of mail. Only GuildPower is a set of bits.
 */
using System;

namespace ServerCommon;

public enum ChatChannelType { None = 0, World = 1, Language = 2, MulitUser = 3, P2P = 4 }

public enum ChatContentType { NONE = 0, NORMAL = 1, FACE = 2, SYSTEM_MESSAGE = 3 }

public enum GuildAccelerateType { NONE = 0, BOX_UPGRADE = 1, FARM_UPGRADE = 2, FISH_TANK_UPGRADE = 3, FISH_TECH_UPGRADE = 4 }

public enum GuildJoinStrategy { NONE = 0, NEED_APPLY = 1, FORBID_JOIN = 2 }

/// <summary>
/// One number can hold several powers: RENAME with CHANGE_ROLE is 1 + 32 = 33.
/// </summary>
[Flags]
public enum GuildPower
{
    NONE = 0,
    RENAME = 1,
    MODIFY_ANNOUNCE = 2,
    MODIFY_JOIN_STRATEGY = 4,
    HANDLE_APPLY = 8,
    GUILE_RECOMMEND = 16,
    CHANGE_ROLE = 32,
    TRANSATION_CHAIRMAN = 64,
    DISMISS_MEMBER = 128,
}

/// <summary>
/// The roles themselves run from 1 to 5; COUNT is one past the last.
/// </summary>
public enum GuildRole { NONE = 0, CHAIRMAN = 1, SECOND_MAN = 2, ELDER = 3, ELITE = 4, MEMBER = 5, COUNT = 6 }

public enum GuildWelfareType
{
    NONE = 0,
    CONSUME_DIAMOND = 1,
    CHARGE_TIMES = 2,
    CHARGE_DIAMOND = 3,
    BOX_UPGRADE_FINSH = 4,
    NORMAL_ADVENTURE_WIN = 5,
    WORLD_ADVENTURE_WIN = 6,
    CHALLENGE_SPACE_RIFT = 7,
    ARENA_WIN_FIRST = 8,
    FARM_UPGRADE_FINSH = 9,
    DISLODGE_MAGIC_WORM_SUCCESS = 10,
    UNLOCK_NEW_TITLE = 11,
    WING_CLASS_SUCC = 12,
    MOUNT_CHANGE_SUCC = 13,
    PARTNER_STAR_UP = 14,
    POLISH_GEM_LEVEL = 15,
    GOD_THING_MERGE_SUCC = 16,
}

public enum MailNewType { None = 0, Normal = 1, Delay = 2 }

/// <summary>
/// One operation at a time: 3 is Delete, not Read together with ReceiveReward.
/// </summary>
public enum MailOperate { Read = 1, ReceiveReward = 2, Delete = 3 }
