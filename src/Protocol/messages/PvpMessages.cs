/*
 * Carries arena, hero board, leaderboard and bounty state as protobuf-net contracts: classes of
 * plain properties with no logic, holding just what the serializer or the filling code put there.
 * On the wire a property is known by its ProtoMember number, not its name, so a changed number or
 * wire type breaks the exchange with an end that still uses the old one. Larger messages nest
 * smaller ones, and the same season and row types recur in the state, fight and refresh messages.
 * Nested messages are nullable and stay null when absent, while lists start empty.
 */
using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

[ProtoContract]
public partial class MsgUserArenaInfo : IMessage
{
    /// <summary>
    /// Null when the sender leaves it out, so test it before reading rank or season_id.
    /// </summary>
    [ProtoMember(1)] public MsgUserArenaReward? arena_reward { get; set; }
    [ProtoMember(2)] public MsgUserArenaSeason? user_season { get; set; }
    /// <summary>
    /// Starts as an empty list, so it can be looped over without a null check. Protobuf writes
    /// nothing for an empty list, so "no members" and "not sent" look the same. Decoding into an
    /// existing instance appends by default: 5 new rows on top of 5 old ones give 10, so a
    /// replacement needs a new instance.
    /// </summary>
    [ProtoMember(3)] public List<MsgArenaGroupUser> arena_group { get; set; } = [];
    /// <summary>
    /// A 32-bit value with a maximum of 2,147,483,647; a current Unix time in milliseconds does not
    /// fit.
    /// </summary>
    [ProtoMember(4)] public int end_time { get; set; }
    [ProtoMember(5)] public int arena_ticket { get; set; }
}

[ProtoContract]
public partial class MsgUserArenaSeason : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int season_id { get; set; }
    [ProtoMember(3)] public int group_id { get; set; }
    /// <summary>
    /// protobuf-net leaves out a plain int that is 0, and the receiver's property keeps the value
    /// it had. A new instance therefore reads 0 correctly, but merging into a reused one after a
    /// drop from 1 to 0 leaves 1.
    /// </summary>
    [ProtoMember(4)] public int free_win_chance { get; set; }
    [ProtoMember(5)] public int buy_win_chance { get; set; }
    [ProtoMember(6)] public int today_buy_times { get; set; }
    [ProtoMember(7)] public int last_refresh_time { get; set; }
}

[ProtoContract]
public partial class MsgUserArenaReward : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int season_id { get; set; }
    [ProtoMember(3)] public int group_id { get; set; }
    /// <summary>
    /// Members 1 to 3 match MsgUserArenaSeason, but number 4 is rank here and free_win_chance
    /// there. Both are ints, so decoding with the wrong type raises no error: rank 3 would read as
    /// 3 chances.
    /// </summary>
    [ProtoMember(4)] public int rank { get; set; }
}

[ProtoContract]
public partial class MsgUserArenaRewardInfo : IMessage
{
    [ProtoMember(1)] public MsgUserArenaReward? rank_reward { get; set; }
    /// <summary>
    /// Number 2 here but number 4 in MsgUserArenaInfo, so the two messages cannot be decoded as
    /// each other even though both start with a MsgUserArenaReward.
    /// </summary>
    [ProtoMember(2)] public int end_time { get; set; }
}

/// <summary>One member of the player's arena group.</summary>
[ProtoContract]
public partial class MsgArenaGroupUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int rank { get; set; }
    [ProtoMember(3)] public string name { get; set; } = "";
    [ProtoMember(4)] public int level { get; set; }
    /// <summary>
    /// A long, so values beyond the int range survive the transfer; narrowing it to int in calling
    /// code could overflow.
    /// </summary>
    [ProtoMember(5)] public long fight_power { get; set; }
}

[ProtoContract]
public partial class MsgArenaFight
{
    /// <summary>Rank of the defender; the fight reward is looked up by it.</summary>
    [ProtoMember(1)] public int defender_rank { get; set; }
    [ProtoMember(2)] public MsgFightReport? fight_report { get; set; }
    /// <summary>
    /// Null means no season was sent, which differs from a season whose counters are all 0.
    /// </summary>
    [ProtoMember(3)] public MsgUserArenaSeason? user_season { get; set; }
    /// <summary>The group ranking after the fight.</summary>
    [ProtoMember(4)] public List<MsgArenaGroupUser> arena_group { get; set; } = [];
}

[ProtoContract]
public partial class MsgArenaRankLogsWithGroup : IMessage
{
    [ProtoMember(1)] public List<MsgArenaRankLog> log_list { get; set; } = [];
    /// <summary>
    /// Uses the same row type as arena_group. Log entries carry their own names and ranks, so they
    /// can be shown without finding their uids in this list.
    /// </summary>
    [ProtoMember(2)] public List<MsgArenaGroupUser> rank_list { get; set; } = [];
}

/// <summary>One arena log entry.</summary>
[ProtoContract]
public partial class MsgArenaRankLog : IMessage
{
    [ProtoMember(1)] public string attacker_uid { get; set; } = "";
    [ProtoMember(2)] public string attacker_name { get; set; } = "";
    [ProtoMember(3)] public int attacker_rank { get; set; }
    [ProtoMember(4)] public string defender_uid { get; set; } = "";
    [ProtoMember(5)] public string defender_name { get; set; } = "";
    [ProtoMember(6)] public int defender_rank { get; set; }
    /// <summary>
    /// The entry ends here with no outcome flag, unlike MsgHeroboardRankLog, which has win.
    /// </summary>
    [ProtoMember(7)] public int time { get; set; }
}

[ProtoContract]
public partial class MsgUserHeroboardInfo : IMessage
{
    [ProtoMember(1)] public MsgUserHeroboardReward? user_reward { get; set; }
    [ProtoMember(2)] public MsgUserHeroboardSeason? user_season { get; set; }
    [ProtoMember(3)] public List<MsgHeroboardRankUser> user_rivals { get; set; } = [];
    /// <summary>
    /// Being a nullable wrapper, it can tell "no ranking sent" (null) from "ranking sent but empty"
    /// (an object with an empty rank_list), which a bare list could not.
    /// </summary>
    [ProtoMember(4)] public MsgHeroboardRank? all_rank { get; set; }
    /// <summary>Season start.</summary>
    [ProtoMember(5)] public int sesson_start_time { get; set; }
    /// <summary>Season end.</summary>
    [ProtoMember(6)] public int sesson_end_time { get; set; }
    /// <summary>
    /// Score, section and rank are numbers 7, 8 and 9 here but 5, 6 and 7 in MsgHeroboardFight. All
    /// are ints, so a mix-up decodes silently: a score of 1200 sent as number 7 would read there as
    /// user_rank 1200.
    /// </summary>
    [ProtoMember(7)] public int user_score { get; set; }
    [ProtoMember(8)] public int user_section { get; set; }
    [ProtoMember(9)] public int user_rank { get; set; }
}

[ProtoContract]
public partial class MsgUserHeroboardSeason : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int free_chance { get; set; }
    [ProtoMember(3)] public int buy_chance { get; set; }
    [ProtoMember(4)] public int today_buy_times { get; set; }
    [ProtoMember(5)] public int last_refresh_time { get; set; }
    [ProtoMember(6)] public int next_day_reward_time { get; set; }
    /// <summary>Id list text of the sections whose rise reward has been taken; empty entries are skipped.</summary>
    [ProtoMember(7)] public string rewarded_section_str { get; set; } = "";
    /// <summary>
    /// An unset value reads as 0, so a difference taken against it equals the whole current time,
    /// not a short interval.
    /// </summary>
    [ProtoMember(8)] public int last_rival_time { get; set; }
}

[ProtoContract]
public partial class MsgUserHeroboardReward : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int season_id { get; set; }
    [ProtoMember(3)] public int rank { get; set; }
    [ProtoMember(4)] public int score { get; set; }
}

/// <summary>One hero board player (rival or ranking row).</summary>
[ProtoContract]
public partial class MsgHeroboardRankUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string face { get; set; } = "";
    [ProtoMember(3)] public string name { get; set; } = "";
    [ProtoMember(4)] public int level { get; set; }
    [ProtoMember(5)] public int section { get; set; }
    /// <summary>
    /// An int here, while MsgRankEntryUser.score is a long; copying from that type to this one
    /// needs a narrowing cast.
    /// </summary>
    [ProtoMember(6)] public int score { get; set; }
    [ProtoMember(7)] public int rank { get; set; }
    [ProtoMember(8)] public long fight_power { get; set; }
}

[ProtoContract]
public partial class MsgHeroboardRank
{
    /// <summary>
    /// The season is held once for the whole ranking. Rows have no season member, so a row taken
    /// out of rank_list loses that link.
    /// </summary>
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public List<MsgHeroboardRankUser> rank_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgHeroboardFight
{
    [ProtoMember(1)] public MsgFightReport? fight_report { get; set; }
    [ProtoMember(2)] public MsgUserHeroboardSeason? user_season { get; set; }
    [ProtoMember(3)] public List<MsgHeroboardRankUser> user_rivals { get; set; } = [];
    [ProtoMember(4)] public MsgHeroboardRank? all_rank { get; set; }
    [ProtoMember(5)] public int user_score { get; set; }
    [ProtoMember(6)] public int user_section { get; set; }
    /// <summary>The player's rank after the fight.</summary>
    [ProtoMember(7)] public int user_rank { get; set; }
    [ProtoMember(8)] public int defender_rank { get; set; }
    /// <summary>Rewards of the fight.</summary>
    [ProtoMember(9)] public MsgThingArrayResult? thing_array { get; set; }
}

/// <summary>New rivals.</summary>
[ProtoContract]
public partial class MsgRefreshRivals : IMessage
{
    /// <summary>
    /// Travels with the new rivals, so the chance counters and last_rival_time can be updated
    /// together with the list.
    /// </summary>
    [ProtoMember(1)] public MsgUserHeroboardSeason? user_season { get; set; }
    [ProtoMember(2)] public List<MsgHeroboardRankUser> user_rivals { get; set; } = [];
}

[ProtoContract]
public partial class MsgHeroboardRankLogs : IMessage
{
    [ProtoMember(1)] public List<MsgHeroboardRankLog> log_list { get; set; } = [];
}

/// <summary>One hero board log entry.</summary>
[ProtoContract]
public partial class MsgHeroboardRankLog : IMessage
{
    /// <summary>
    /// Numbers 1 to 7 match MsgArenaRankLog in name and type, so both logs can be mapped alike; 8
    /// to 10 exist only here.
    /// </summary>
    [ProtoMember(1)] public string attacker_uid { get; set; } = "";
    [ProtoMember(2)] public string attacker_name { get; set; } = "";
    [ProtoMember(3)] public int attacker_rank { get; set; }
    [ProtoMember(4)] public string defender_uid { get; set; } = "";
    [ProtoMember(5)] public string defender_name { get; set; } = "";
    [ProtoMember(6)] public int defender_rank { get; set; }
    [ProtoMember(7)] public int time { get; set; }
    /// <summary>
    /// A false value is not written, so a loss and an unset flag look the same.
    /// </summary>
    [ProtoMember(8)] public bool win { get; set; }
    [ProtoMember(9)] public int add_score { get; set; }
    [ProtoMember(10)] public int reduce_score { get; set; }
}

/// <summary>All leaderboards.</summary>
[ProtoContract]
public partial class MsgRankEntryAllList : IMessage
{
    [ProtoMember(1)] public List<MsgRankEntryRankList> rank_list { get; set; } = [];
}

/// <summary>One leaderboard.</summary>
[ProtoContract]
public partial class MsgRankEntryRankList : IMessage
{
    /// <summary>Which leaderboard.</summary>
    [ProtoMember(1)] public RankEntryType rank_type { get; set; }
    /// <summary>
    /// Rows have no rank member, so apart from score their position is the only ordering this
    /// message gives; filtering or re-sorting loses it.
    /// </summary>
    [ProtoMember(2)] public List<MsgRankEntryUser> user_list { get; set; } = [];
    [ProtoMember(3)] public int my_rank { get; set; }
    /// <summary>Views of the top three players.</summary>
    [ProtoMember(4)] public List<MsgProvideRankData> provide_data { get; set; } = [];
}

/// <summary>One leaderboard row.</summary>
[ProtoContract]
public partial class MsgRankEntryUser : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public int level { get; set; }
    [ProtoMember(4)] public long score { get; set; }
    [ProtoMember(5)] public long fight_power { get; set; }
}

/// <summary>A leaderboard row model.</summary>
[ProtoContract]
public partial class MsgRankEntryUserModel : IMessage
{
    [ProtoMember(1)] public int entry_id { get; set; }
    /// <summary>
    /// A plain int, whereas MsgRankEntryRankList uses RankEntryType. Protobuf writes an enum as its
    /// number, so the wire form is alike, but C# code needs a cast to compare them.
    /// </summary>
    [ProtoMember(2)] public int rank_type { get; set; }
    [ProtoMember(3)] public string uid { get; set; } = "";
    [ProtoMember(4)] public long score { get; set; }
    [ProtoMember(5)] public int last_refresh_time { get; set; }
}

[ProtoContract]
public partial class MsgRankResult : IMessage
{
    /// <summary>
    /// RankType is a separate enum from RankEntryType; equal numbers in the two need not mean the
    /// same ranking.
    /// </summary>
    [ProtoMember(1)] public RankType rank_type { get; set; }
    [ProtoMember(2)] public List<MsgRankAll> rank_list { get; set; } = [];
    [ProtoMember(3)] public MsgRankAll? rank_self { get; set; }
}

/// <summary>One row of a combined ranking.</summary>
[ProtoContract]
public partial class MsgRankAll : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public MsgUserBasicInfo? user { get; set; }
    /// <summary>
    /// The rank sits inside this nullable part, not on the row itself, so sorting rows by rank
    /// needs a null check first.
    /// </summary>
    [ProtoMember(3)] public MsgRankAdventure? adventure { get; set; }
}

/// <summary>One row of the adventure ranking.</summary>
[ProtoContract]
public partial class MsgRankAdventure : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int server_id { get; set; }
    [ProtoMember(3)] public int rank { get; set; }
    [ProtoMember(4)] public int layer { get; set; }
    [ProtoMember(5)] public int pass_time { get; set; }
}

/// <summary>One row of the tower ranking.</summary>
[ProtoContract]
public partial class MsgRankTower : IMessage
{
    /// <summary>
    /// Has the same numbers and types as MsgRankAdventure, so data of one decodes as the other
    /// without an error; the receiver has to know which ranking it asked for.
    /// </summary>
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public int server_id { get; set; }
    [ProtoMember(3)] public int rank { get; set; }
    [ProtoMember(4)] public int layer { get; set; }
    [ProtoMember(5)] public int pass_time { get; set; }
}

/// <summary>The bounty hunt state.</summary>
[ProtoContract]
public partial class MsgUserBounty : IMessage
{
    [ProtoMember(1)] public MsgUserBountyInfo? user_info { get; set; }
    [ProtoMember(2)] public List<MsgBountyBossInfo> bounty_boss_info_list { get; set; } = [];
    /// <summary>
    /// Entries relate to bounty_boss_info_list through boss_id, which here lies inside the nullable
    /// msg_bounty_boss. Match by that id, since nothing ties the two lists by position.
    /// </summary>
    [ProtoMember(3)] public List<MsgBountyBossData> bounty_boss_list { get; set; } = [];
    [ProtoMember(4)] public MsgBountyFightFinishData? finish_data { get; set; }
    /// <summary>
    /// The finish comes before the start here (5, then 6), while MsgBountyBaseInfo has the start
    /// first (3, then 4). Both are ints, so swapped numbers would go unnoticed until the times
    /// looked wrong.
    /// </summary>
    [ProtoMember(5)] public int finish_time { get; set; }
    [ProtoMember(6)] public int start_time { get; set; }
    /// <summary>Extra damage is active.</summary>
    [ProtoMember(7)] public bool extar_damage { get; set; }
}

/// <summary>The player's bounty counters.</summary>
[ProtoContract]
public partial class MsgUserBountyInfo : IMessage
{
    [ProtoMember(1)] public int boss_id { get; set; }
    /// <summary>
    /// An int, separate from the bool extar_damage on MsgUserBounty.
    /// </summary>
    [ProtoMember(2)] public int extra_damage { get; set; }
    [ProtoMember(3)] public int challenge_num { get; set; }
    [ProtoMember(4)] public int refresh_time { get; set; }
    [ProtoMember(5)] public int buy_challenge_num { get; set; }
}

/// <summary>The guild's bounty state.</summary>
[ProtoContract]
public partial class MsgBountyBaseInfo : IMessage
{
    [ProtoMember(1)] public MsgUserBountyInfo? user_bounty_info { get; set; }
    /// <summary>
    /// A bool here but an int in MsgBountyFightFinishData, where 1 means yes, so the two need
    /// different tests.
    /// </summary>
    [ProtoMember(2)] public bool can_get_reward { get; set; }
    [ProtoMember(3)] public int start_time { get; set; }
    [ProtoMember(4)] public int finish_time { get; set; }
    [ProtoMember(5)] public bool reduce_challenge_time { get; set; }
    [ProtoMember(6)] public bool have_unlock { get; set; }
}

/// <summary>Unlock state of one bounty boss.</summary>
[ProtoContract]
public partial class MsgBountyBossInfo : IMessage
{
    [ProtoMember(1)] public int boss_id { get; set; }
    /// <summary>3: unlocked; 2: can be unlocked (the boss card shows a badge).</summary>
    [ProtoMember(2)] public int unlock_state { get; set; }
    /// <summary>Conditions joined by "|".</summary>
    [ProtoMember(3)] public string unlock_condition { get; set; } = "";
}

/// <summary>One bounty boss with the guild's fighter count.</summary>
[ProtoContract]
public partial class MsgBountyBossData : IMessage
{
    [ProtoMember(1)] public MsgBountyBoss? msg_bounty_boss { get; set; }
    /// <summary>Guild members fighting the boss; above 0 it is shown with the text key "BOUNTY_GUILD_FIGHT_MEMBER".</summary>
    [ProtoMember(2)] public int guild_fight_num { get; set; }
}

[ProtoContract]
public partial class MsgBountyBoss : IMessage
{
    [ProtoMember(1)] public int server_id { get; set; }
    [ProtoMember(2)] public int boss_id { get; set; }
    [ProtoMember(3)] public int refresh_time { get; set; }
    /// <summary>
    /// A separate member from MsgBountyBossInfo.unlock_state; do not assume that the values
    /// described there hold here.
    /// </summary>
    [ProtoMember(4)] public int boss_state { get; set; }
}

/// <summary>The live state of a bounty fight, polled while it runs.</summary>
[ProtoContract]
public partial class MsgBountyBossFightData : IMessage
{
    /// <summary>
    /// Also reads 0 when absent, so 0 alone does not prove the fight has ended; finish tells that.
    /// </summary>
    [ProtoMember(1)] public float boss_hp_percent { get; set; }
    [ProtoMember(2)] public int fight_end_time { get; set; }
    /// <summary>1 when the fight is over.</summary>
    [ProtoMember(3)] public int finish { get; set; }
    [ProtoMember(4)] public List<MsgBountyGuildDamage> guild_damage_list { get; set; } = [];
    /// <summary>
    /// Carries no guild id, so it cannot be matched to a row of guild_damage_list by its own
    /// content.
    /// </summary>
    [ProtoMember(5)] public MsgBountyGuildData? bounty_guild_data { get; set; }
    [ProtoMember(6)] public List<MsgFightPlayerData> fight_player_list { get; set; } = [];
}

/// <summary>One player in a bounty fight.</summary>
[ProtoContract]
public partial class MsgFightPlayerData : IMessage
{
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public string guild_id { get; set; } = "";
    /// <summary>The player's unit in the live fight.</summary>
    [ProtoMember(4)] public MsgFightUnit? fight_unit { get; set; }
}

/// <summary>One guild's share of the damage.</summary>
[ProtoContract]
public partial class MsgBountyGuildDamage : IMessage
{
    [ProtoMember(1)] public string guild_id { get; set; } = "";
    [ProtoMember(2)] public string guild_name { get; set; } = "";
    /// <summary>Share of the damage; rows are shown in descending order of it.</summary>
    [ProtoMember(3)] public float damage_percent { get; set; }
    /// <summary>
    /// A float although it holds a number of players. Floats travel as four fixed bytes and ints as
    /// varints, so changing the type would break decoding of existing data.
    /// </summary>
    [ProtoMember(4)] public float guild_fight_player_num { get; set; }
}

/// <summary>The player's guild in the bounty ranking.</summary>
[ProtoContract]
public partial class MsgBountyGuildData : IMessage
{
    [ProtoMember(1)] public int guild_rank { get; set; }
    /// <summary>Share of the damage as a fraction; shown multiplied by 100.</summary>
    [ProtoMember(2)] public float damage_percent { get; set; }
}

[ProtoContract]
public partial class MsgBountyFightFinishData : IMessage
{
    [ProtoMember(1)] public int boss_id { get; set; }
    [ProtoMember(2)] public int finish_state { get; set; }
    /// <summary>1 when the reward can be taken.</summary>
    [ProtoMember(3)] public int can_get_reward { get; set; }
    [ProtoMember(4)] public int finish_time { get; set; }
    /// <summary>The record is used only when both finish and have_record are true.</summary>
    [ProtoMember(5)] public bool finish { get; set; }
    [ProtoMember(6)] public bool have_record { get; set; }
    /// <summary>The player's rank; the reward is looked up by it.</summary>
    [ProtoMember(7)] public int rank { get; set; }
    /// <summary>
    /// Nullable independently of finish and have_record, so it needs its own null check even when
    /// both are true.
    /// </summary>
    [ProtoMember(8)] public MsgBountyBossFightData? msg_bounty_boss_fight_data { get; set; }
}
