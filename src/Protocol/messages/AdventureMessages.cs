using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>Adventure state with idle rewards, as sent at login.</summary>
[ProtoContract]
public partial class MsgAdventureAndAfkReward : IMessage
{
    [ProtoMember(1)] public MsgAdventure? msg_adventure { get; set; }
    [ProtoMember(2)] public MsgAfkReward? msg_afk_reward { get; set; }
}

/// <summary>Adventure state with the current stage's monster.</summary>
[ProtoContract]
public partial class MsgAdventureMain : IMessage
{
    [ProtoMember(1)] public MsgAdventure? msg_adventure { get; set; }
    [ProtoMember(2)] public MsgMonsterPropertys? msg_monster { get; set; }
    /// <summary>Of a hundred fights against it, how many the player would win; at least 1. 0: the server does not say.</summary>
    [ProtoMember(3)] public int win_chance { get; set; }
}

/// <summary>Progress of the main-stage adventure.</summary>
[ProtoContract]
public partial class MsgAdventure : IMessage
{
    [ProtoMember(1)] public int cur_adventure { get; set; }
    [ProtoMember(2)] public int reward_chapter { get; set; }
    [ProtoMember(3)] public int last_adventure { get; set; }
}

/// <summary>Idle (offline) reward state.</summary>
[ProtoContract]
public partial class MsgAfkReward : IMessage
{
    [ProtoMember(1)] public int last_pick_reward_time { get; set; }
    [ProtoMember(2)] public int last_check_reward_time { get; set; }
    /// <summary>
    /// Pair list text: Vantrel.MoneyType number # amount as a decimal number with a fraction (float); an empty text means Box 0 and Coin 0;
    /// a pair that does not split in two ends the reading of the whole record.
    /// </summary>
    [ProtoMember(3)] public string reward_already_get { get; set; } = "";
    [ProtoMember(4)] public int double_time_start { get; set; }
    [ProtoMember(5)] public int double_time_end { get; set; }
    [ProtoMember(6)] public int last_advertisement_time { get; set; }
    [ProtoMember(7)] public int today_advertisement_count { get; set; }
}

/// <summary>A stage fight.</summary>
[ProtoContract]
public partial class MsgAdventureFightResult : IMessage
{
    [ProtoMember(1)] public MsgAdventureMain? msg_adventure { get; set; }
    [ProtoMember(2)] public MsgFightReport? msg_fight_report { get; set; }
}

/// <summary>Attributes of one monster (also used by goddess chapters).</summary>
[ProtoContract]
public partial class MsgMonsterPropertys : IMessage
{
    [ProtoMember(1)] public int monster_id { get; set; }
    [ProtoMember(2)] public int monster_avatar { get; set; }
    [ProtoMember(3)] public int hp { get; set; }
    [ProtoMember(4)] public int attack { get; set; }
    [ProtoMember(5)] public int defense { get; set; }
    [ProtoMember(6)] public int speed { get; set; }
    [ProtoMember(7)] public int crit { get; set; }
    [ProtoMember(8)] public int dodge { get; set; }
    [ProtoMember(9)] public int double_hit { get; set; }
    [ProtoMember(10)] public int hit_back { get; set; }
    [ProtoMember(11)] public int stun { get; set; }
    [ProtoMember(12)] public int suck_blood { get; set; }
    [ProtoMember(13)] public int ignore_crit { get; set; }
    [ProtoMember(14)] public int ignore_dodge { get; set; }
    [ProtoMember(15)] public int ignore_double_hit { get; set; }
    [ProtoMember(16)] public int ignore_hit_back { get; set; }
    [ProtoMember(17)] public int ignore_stun { get; set; }
    [ProtoMember(18)] public int ignore_suck_blood { get; set; }
    [ProtoMember(19)] public int immune_kill { get; set; }
}

/// <summary>World adventure progress.</summary>
[ProtoContract]
public partial class MsgWorldAdventure : IMessage
{
    [ProtoMember(1)] public int current_id { get; set; }
    [ProtoMember(2)] public int sweep_count { get; set; }
    [ProtoMember(3)] public int history_progress { get; set; }
}

[ProtoContract]
public partial class MsgWorldAdventureFightResult : IMessage
{
    [ProtoMember(1)] public MsgWorldAdventure? msg_world_adventure { get; set; }
    [ProtoMember(2)] public MsgFightReport? msg_fight_report { get; set; }
}

/// <summary>State of one day-adventure type.</summary>
[ProtoContract]
public partial class MsgDayAdventure : IMessage
{
    [ProtoMember(1)] public int current_id { get; set; }
    [ProtoMember(2)] public int adventured_times { get; set; }
    [ProtoMember(3)] public int ad_add_times { get; set; }
    [ProtoMember(4)] public int adventure_type { get; set; }
}

[ProtoContract]
public partial class MsgDayAdventureFightResult : IMessage
{
    [ProtoMember(1)] public MsgDayAdventure? msg_adventure { get; set; }
    [ProtoMember(2)] public MsgFightReport? msg_fight_report { get; set; }
}

[ProtoContract]
public partial class MsgSkyTowerInfo : IMessage
{
    [ProtoMember(1)] public MsgSkyTowerUser? user_info { get; set; }
    [ProtoMember(2)] public MsgSkyTowerReward? week_reward { get; set; }
    [ProtoMember(3)] public MsgSkyTowerSeason? season { get; set; }
}

/// <summary>The player's tower progress and runes.</summary>
[ProtoContract]
public partial class MsgSkyTowerUser : IMessage
{
    [ProtoMember(1)] public int last_challenge_time { get; set; }
    [ProtoMember(2)] public int last_progress { get; set; }
    [ProtoMember(3)] public int current_level_id { get; set; }
    [ProtoMember(4)] public int passed_level_id { get; set; }
    [ProtoMember(5)] public int challenge_count { get; set; }
    /// <summary>Pair list text: ServerCommon.GameProperty number # rune level; entries that are not two integers are skipped.</summary>
    [ProtoMember(6)] public string rune_level { get; set; } = "";
    /// <summary>Pair list text: ServerCommon.GameProperty number # value, the runes offered for choice, in order.</summary>
    [ProtoMember(7)] public string candidate_runes { get; set; } = "";
    [ProtoMember(8)] public string uid { get; set; } = "";
    [ProtoMember(9)] public int season_time { get; set; }
    [ProtoMember(10)] public int jump_pick_count { get; set; }
}

[ProtoContract]
public partial class MsgSkyTowerRune : IMessage
{
    [ProtoMember(1)] public GameProperty property_type { get; set; }
    [ProtoMember(2)] public int level { get; set; }
}

/// <summary>The tower's weekly reward state.</summary>
[ProtoContract]
public partial class MsgSkyTowerReward : IMessage
{
    [ProtoMember(1)] public int rank { get; set; }
    [ProtoMember(2)] public int season_id { get; set; }
}

[ProtoContract]
public partial class MsgSkyTowerFightResult : IMessage
{
    [ProtoMember(1)] public MsgFightReport? msg_fight_report { get; set; }
    [ProtoMember(2)] public MsgSkyTowerUser? user_info { get; set; }
    /// <summary>The player's weekly rank after the fight.</summary>
    [ProtoMember(3)] public int rank { get; set; }
}

/// <summary>One row of the tower ranking.</summary>
[ProtoContract]
public partial class MsgSkyTowerUserRank : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int progress { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public string name { get; set; } = "";
}

[ProtoContract]
public partial class MsgSkyTowerSeasonRank
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public List<MsgSkyTowerUserRank> rank_list { get; set; } = [];
}

/// <summary>The tower season and the player's weekly rank.</summary>
[ProtoContract]
public partial class MsgSkyTowerSeason
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public int week_rank { get; set; }
    [ProtoMember(3)] public int end_time { get; set; }
    [ProtoMember(4)] public int last_fight_time { get; set; }
    [ProtoMember(5)] public int start_time { get; set; }
}

/// <summary>The answer to skipping tower levels.</summary>
[ProtoContract]
public partial class MsgSkyTowerJumpLevel : IMessage
{
    [ProtoMember(1)] public MsgSkyTowerUser? user_info { get; set; }
    [ProtoMember(2)] public MsgSkyTowerSeason? season { get; set; }
}

[ProtoContract]
public partial class MsgUserSpaceRift
{
    [ProtoMember(1)] public MsgSpaceRiftReward? week_reward { get; set; }
    [ProtoMember(2)] public MsgSpaceRiftUserSeason? week_season { get; set; }
    [ProtoMember(3)] public long highest_damage { get; set; }
    [ProtoMember(4)] public int challenge_count { get; set; }
    [ProtoMember(5)] public int max_free_challenge_count { get; set; }
    [ProtoMember(6)] public MsgUserSpaceRiftAdInfo? ad_info { get; set; }
}

/// <summary>A space rift fight.</summary>
[ProtoContract]
public partial class MsgSpaceRiftChallenge
{
    [ProtoMember(1)] public MsgFightReport? fight_report { get; set; }
    [ProtoMember(2)] public long highest_damage { get; set; }
    /// <summary>The player's weekly rank after the fight.</summary>
    [ProtoMember(3)] public int rank { get; set; }
    [ProtoMember(4)] public int boss_level { get; set; }
    /// <summary>Item list text: rewards of the fight.</summary>
    [ProtoMember(5)] public string thing_list { get; set; } = "";
    [ProtoMember(6)] public int challenge_time { get; set; }
    [ProtoMember(7)] public long this_time_damage { get; set; }
    [ProtoMember(8)] public MsgUserSpaceRiftAdInfo? ad_info { get; set; }
}

[ProtoContract]
public partial class MsgSpaceRiftRank
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public List<MsgSpaceRiftRankUser> rank_list { get; set; } = [];
}

/// <summary>One row of the space rift ranking.</summary>
[ProtoContract]
public partial class MsgSpaceRiftRankUser
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public long highest_damage { get; set; }
}

/// <summary>The space rift weekly reward state.</summary>
[ProtoContract]
public partial class MsgSpaceRiftReward : IMessage
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public int rank { get; set; }
}

[ProtoContract]
public partial class MsgSpaceRiftUserSeason
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public int week_rank { get; set; }
    [ProtoMember(3)] public int end_time { get; set; }
    [ProtoMember(4)] public int last_fight_time { get; set; }
}

/// <summary>Advert-granted attempts of the space rift.</summary>
[ProtoContract]
public partial class MsgUserSpaceRiftAdInfo
{
    [ProtoMember(2)] public int max_ad_challenge_count { get; set; }
    [ProtoMember(3)] public int last_ad_time { get; set; }
}

/// <summary>The treasure exploration board state.</summary>
[ProtoContract]
public partial class MsgUserTreasureExploration : IMessage
{
    /// <summary>Board position of the player.</summary>
    [ProtoMember(1)] public int current_location { get; set; }
    /// <summary>
    /// One record per board slot, records joined by "|", each three integers joined by "#"; a text whose record count differs from the
    /// board's slot count is ignored.
    /// </summary>
    [ProtoMember(2)] public string item_list { get; set; } = "";
    [ProtoMember(3)] public int stamina { get; set; }
    [ProtoMember(4)] public int last_recover_time { get; set; }
    /// <summary>1 means true; any other value false.</summary>
    [ProtoMember(5)] public int nest_qualification { get; set; }
    [ProtoMember(6)] public int advertisement_refresh_time { get; set; }
    [ProtoMember(7)] public int advertisement_count { get; set; }
}

[ProtoContract]
public partial class MsgTreasureExplorationRollDiceResult : IMessage
{
    [ProtoMember(1)] public MsgUserTreasureExploration? user_msg { get; set; }
    /// <summary>Reward ids of the roll.</summary>
    [ProtoMember(2, IsPacked = false)] public List<int> reward_list { get; set; } = [];
}

/// <summary>A monster-nest fight of the board.</summary>
[ProtoContract]
public partial class MsgTreasureExplorationMonsterNestResult : IMessage
{
    [ProtoMember(1)] public MsgUserTreasureExploration? user_msg { get; set; }
    [ProtoMember(2, IsPacked = false)] public List<int> reward_list { get; set; } = [];
    [ProtoMember(3)] public MsgFightReport? msg_fight_report { get; set; }
}
