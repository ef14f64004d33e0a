/*
 * Numbers the groups, states and rankings of arena and heroboard play. The state enums count
 * upwards from NONE at 0, whereas several type enums start at 1 and leave 0 unnamed.
 */
namespace ServerCommon;

public enum ArenaDivideGroupType { ALL_SERVER = 0, BY_SERVER = 1, BY_ENTRY = 2 }

public enum ArenaGroupType { NORMAL = 1, NEWBIE = 2, REVIVE = 3 }

public enum ArenaNpcEvent { FIGHT_USER = 1 }

public enum ArenaState { NONE = 0, GROUPING = 1, WAIT_START = 2, UNDERWAY = 3, SUMMARY = 4 }

public enum HeroboardSection { NONE = 0, IRON = 1, COPPER = 2, SILVER = 3, GOLD = 4, PLATINA = 5, JEWEL = 6 }

/// <summary>
/// Shares names with ArenaState but not numbers: UNDERWAY is 2 here and 3 there, so casting between
/// the two changes the meaning.
/// </summary>
public enum HeroboardState { NONE = 0, WAIT_START = 1, UNDERWAY = 2, SUMMARY = 3 }

public enum NpcType { NONE = 0, ARENA_NPC = 1, HEROBOARD_NPC = 2 }

public enum RankEntryType { ADVENTURE = 1, CHEST_LEVEL = 2, ROLE_LEVEL = 3, FIGHT_POWER = 4 }

public enum RankListType { WEEK_RANK = 1, DAILY_RANK = 2 }

public enum RankType { Tower = 1, Adventure = 2 }
