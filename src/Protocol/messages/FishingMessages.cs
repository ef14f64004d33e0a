/*
 * Carries fishing state between the two ends of the connection as protobuf-net messages, with no
 * logic of its own. MsgUserFishMain nests the whole state (player values, hook, aquarium, tasks,
 * weather, match), and the smaller answers embed the same nested types, so a change to one nested
 * type reaches all messages that hold it. The number in ProtoMember is the key on the wire, so
 * properties can be renamed or reordered but not renumbered without breaking the peer. Match play
 * has its own hook and power types beside those of normal fishing, with partly different numbers.
 */
using System.Collections.Generic;
using Corvel;
using ProtoBuf;
using ServerCommon;

namespace ProtobufLibrary;

/// <summary>The whole fishing state.</summary>
[ProtoContract]
public partial class MsgUserFishMain : IMessage
{
    /// <summary>
    /// Null means that the sender left the message out, which differs from a present message whose
    /// numbers are all zero. This holds for the nested messages below too, so test for null before
    /// reading into one.
    /// </summary>
    [ProtoMember(1)] public MsgUserFishInfo? fish_info { get; set; }
    [ProtoMember(2)] public MsgUserFishHook? hook_info { get; set; }
    /// <summary>
    /// Holds the wrapper, not the bare aquarium: its level is reached through
    /// fish_tank.fish_tank.level, and both steps can be null.
    /// </summary>
    [ProtoMember(3)] public MsgUserFishTankResult? fish_tank { get; set; }
    [ProtoMember(4)] public MsgUserFishTask? fish_task { get; set; }
    /// <summary>
    /// Separate from msg_match.match_weather, which has the same type but belongs to the match.
    /// </summary>
    [ProtoMember(5)] public MsgUserFishWeather? fish_weather { get; set; }
    [ProtoMember(6)] public MsgUserFishRecord? fish_record { get; set; }
    /// <summary>Badge flag of the fishing entry.</summary>
    [ProtoMember(7)] public int fish_reddot { get; set; }
    /// <summary>The fishing match state.</summary>
    [ProtoMember(8)] public MsgFishMatchData? msg_match { get; set; }
    /// <summary>The fish month card.</summary>
    [ProtoMember(9)] public MsgUserCardCommon? fish_card { get; set; }
    /// <summary>
    /// Starts empty because an empty list puts nothing on the wire and would otherwise read back as
    /// null. protobuf-net appends to a list that already has items, so reading into a used instance
    /// would mix old and new entries.
    /// </summary>
    [ProtoMember(10)] public List<MsgUserFishOpr> fish_opr_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserFishInfo : IMessage
{
    /// <summary>
    /// Names the bait without its amount; amounts travel in MsgUserFishBait.
    /// </summary>
    [ProtoMember(1)] public int bait_id { get; set; }
    /// <summary>
    /// The three power values have numbers 2 to 4 here but 1 to 3 in MsgUserFishPower. All are
    /// integers, so reading one message as the other raises no error: a power of 50 sent here under
    /// 2 would land in power_recover_time there.
    /// </summary>
    [ProtoMember(2)] public int power { get; set; }
    [ProtoMember(3)] public int power_recover_time { get; set; }
    [ProtoMember(4)] public int power_refresh_day { get; set; }
    /// <summary>
    /// MsgUserFishPower does not repeat this limit, so whoever applies a power update must keep the
    /// limit from here.
    /// </summary>
    [ProtoMember(5)] public int max_power_limit { get; set; }
    /// <summary>
    /// The type does not tie this id to pool_list; whoever sets one must keep the two in step.
    /// </summary>
    [ProtoMember(6)] public int pool_id { get; set; }
    /// <summary>Id list text joined by "#": unlocked pool ids.</summary>
    [ProtoMember(7)] public string pool_list { get; set; } = "";
    /// <summary>Integers joined by "#": the replace setting, then the stop setting (either may be missing).</summary>
    [ProtoMember(8)] public string setting_record { get; set; } = "";
}

[ProtoContract]
public partial class MsgUserFishPower : IMessage
{
    /// <summary>
    /// Updates power without resending the pool and setting texts of MsgUserFishInfo. Copy the
    /// three values into the stored info one by one, since replacing the whole object would lose
    /// the rest.
    /// </summary>
    [ProtoMember(1)] public int power { get; set; }
    [ProtoMember(2)] public int power_recover_time { get; set; }
    [ProtoMember(3)] public int power_refresh_day { get; set; }
}

[ProtoContract]
public partial class MsgUserFishCurBait : IMessage
{
    /// <summary>
    /// A zero id and an unset id both read back as 0, so the receiver cannot tell them apart.
    /// </summary>
    [ProtoMember(1)] public int bait_id { get; set; }
}

/// <summary>Unlocked pools.</summary>
[ProtoContract]
public partial class MsgUserFishPoolList : IMessage
{
    /// <summary>Id list text joined by "#": unlocked pool ids.</summary>
    [ProtoMember(1)] public string pool_list { get; set; } = "";
    /// <summary>The pool now current.</summary>
    [ProtoMember(2)] public int pool_id { get; set; }
}

/// <summary>One bait kind held.</summary>
[ProtoContract]
public partial class MsgUserFishBait : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int count { get; set; }
}

[ProtoContract]
public partial class MsgUserFishRecord : IMessage
{
    /// <summary>
    /// Comes with the full state and again in the sale answer, MsgUserFishSellHook.
    /// </summary>
    [ProtoMember(1)] public int sell_fish_gain_shell { get; set; }
}

/// <summary>Per-pool operation counters.</summary>
[ProtoContract]
public partial class MsgUserFishOpr : IMessage
{
    /// <summary>
    /// Numbering starts at 2 and must stay so. Shifted down by one, the opr_record text would
    /// arrive under 3, where a peer with these numbers expects the level integer.
    /// </summary>
    [ProtoMember(2)] public int pool_id { get; set; }
    [ProtoMember(3)] public int level { get; set; }
    /// <summary>Pair list text of integers.</summary>
    [ProtoMember(4)] public string opr_record { get; set; } = "";
}

/// <summary>The answer to starting an attempt.</summary>
[ProtoContract]
public partial class MsgUserFishStartResult : IMessage
{
    /// <summary>SUCC (0) starts the attempt; the other values name why it did not start.</summary>
    [ProtoMember(1)] public FishStartState state { get; set; }
    /// <summary>
    /// Look at state first: because SUCC is 0, a state that was never set also reads as success, so
    /// a null hook is still possible and needs its own check.
    /// </summary>
    [ProtoMember(2)] public MsgUserFishHook? fish_hook { get; set; }
    /// <summary>
    /// The complete info, including pool_list and setting_record. A sender that fills in just the
    /// power would deliver empty texts, and a receiver that replaces its copy would then lose both.
    /// </summary>
    [ProtoMember(3)] public MsgUserFishInfo? fish_info { get; set; }
    [ProtoMember(4)] public MsgUserFishBait? bait_info { get; set; }
}

/// <summary>The fish on the hook.</summary>
[ProtoContract]
public partial class MsgUserFishHook : IMessage
{
    [ProtoMember(1)] public int pool_id { get; set; }
    [ProtoMember(2)] public int bait_id { get; set; }
    [ProtoMember(3)] public int fish_time { get; set; }
    [ProtoMember(4)] public int fish_id { get; set; }
    /// <summary>Weight of the hooked fish; a weight above the book's record becomes the new record.</summary>
    [ProtoMember(5)] public float weight { get; set; }
    [ProtoMember(6)] public FishHookState state { get; set; }
    /// <summary>
    /// This member shifts the rest: price is 8 and percent 9 here, but 7 and 8 in
    /// MsgUserFishMatchHook, which has no such flag. Convert between the two hook types property by
    /// property, never through their bytes.
    /// </summary>
    [ProtoMember(7)] public bool task_commit { get; set; }
    [ProtoMember(8)] public int price { get; set; }
    /// <summary>Stored with a new record.</summary>
    [ProtoMember(9)] public float percent { get; set; }
}

/// <summary>The answer to committing a hooked fish.</summary>
[ProtoContract]
public partial class MsgUserFishCommit : IMessage
{
    [ProtoMember(1)] public MsgUserFishHook? hook_info { get; set; }
    /// <summary>
    /// Carries the task message as a whole, with its records as text, so there is no per-task
    /// change to merge.
    /// </summary>
    [ProtoMember(2)] public MsgUserFishTask? fish_task { get; set; }
}

[ProtoContract]
public partial class MsgUserFishSellHook : IMessage
{
    [ProtoMember(1)] public MsgUserFishHook? fish_hook { get; set; }
    [ProtoMember(2)] public MsgUserFishRecord? fish_record { get; set; }
}

/// <summary>The end of an attempt.</summary>
[ProtoContract]
public partial class MsgUserFishOverResult : IMessage
{
    [ProtoMember(1)] public bool is_new_fish { get; set; }
    /// <summary>
    /// Decided by the sender, so the receiver need not compare weights. A comparison made after
    /// storing fish_book would fail: with an old record of 3.5 and a hooked weight of 4.2, the book
    /// already holds 4.2, and 4.2 is not above itself.
    /// </summary>
    [ProtoMember(2)] public bool is_new_weight_record { get; set; }
    [ProtoMember(3)] public MsgUserFishHook? fish_hook { get; set; }
    /// <summary>How the attempt ended.</summary>
    [ProtoMember(4)] public FishResultState result_state { get; set; }
    /// <summary>SUCC (0) or the error that ended the attempt.</summary>
    [ProtoMember(5)] public FishOverState state { get; set; }
    /// <summary>
    /// A single book entry, not the whole book; match it to the stored one by id.
    /// </summary>
    [ProtoMember(6)] public MsgUserFishBook? fish_book { get; set; }
    [ProtoMember(7)] public MsgUserFishOpr? fish_opr { get; set; }
}

/// <summary>An automatic fishing attempt.</summary>
[ProtoContract]
public partial class MsgUserAutoFishResult : IMessage
{
    /// <summary>
    /// Joins start and end of an attempt in one answer. Members 1 to 4 repeat
    /// MsgUserFishStartResult, and the result members follow under other numbers than in
    /// MsgUserFishOverResult. There is no FishOverState here, so this start state is the one error
    /// code available.
    /// </summary>
    [ProtoMember(1)] public FishStartState state { get; set; }
    [ProtoMember(2)] public MsgUserFishHook? fish_hook { get; set; }
    [ProtoMember(3)] public MsgUserFishInfo? fish_info { get; set; }
    [ProtoMember(4)] public MsgUserFishBait? bait_info { get; set; }
    [ProtoMember(5)] public bool is_new_fish { get; set; }
    [ProtoMember(6)] public bool is_new_weight_record { get; set; }
    /// <summary>
    /// Meaningful once state is SUCC; after a failed start, an unset value still reads as the
    /// enum's zero value.
    /// </summary>
    [ProtoMember(7)] public FishResultState result_state { get; set; }
    [ProtoMember(8)] public MsgUserFishBook? fish_book { get; set; }
    [ProtoMember(9)] public MsgUserFishOpr? fish_opr { get; set; }
}

[ProtoContract]
public partial class MsgUserFishBox : IMessage
{
    [ProtoMember(1)] public int fish_num { get; set; }
    /// <summary>
    /// Reads as 0 when unset, so check it before dividing fish_num by it to show progress.
    /// </summary>
    [ProtoMember(2)] public int need_fish_num { get; set; }
    [ProtoMember(3)] public int box_num { get; set; }
    [ProtoMember(4)] public int refresh_time { get; set; }
    [ProtoMember(5)] public string rewards { get; set; } = "";
}

/// <summary>The fish book as pulled at the first visit.</summary>
[ProtoContract]
public partial class MsgUserFishBookLogin : IMessage
{
    /// <summary>
    /// Aquarium fish, unlike fish_book_list below. Both element types have an id and a weight, but
    /// a fish holds its own weight and a book entry the record.
    /// </summary>
    [ProtoMember(1)] public List<MsgUserFish> fish_list { get; set; } = [];
    /// <summary>Badge flag of the fishing entry.</summary>
    [ProtoMember(2)] public int fish_reddot { get; set; }
    /// <summary>
    /// Technology levels alone; the node progress and upgrade times come with MsgUserFishTechData.
    /// </summary>
    [ProtoMember(3)] public List<MsgUserFishTech> tech_list { get; set; } = [];
    [ProtoMember(4)] public List<MsgUserFishBook> fish_book_list { get; set; } = [];
    [ProtoMember(5)] public MsgUserFishInfo? fish_info { get; set; }
}

/// <summary>One fish book entry.</summary>
[ProtoContract]
public partial class MsgUserFishBook : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public float record_max_weight { get; set; }
    [ProtoMember(3)] public int gain_num { get; set; }
    /// <summary>
    /// An integer used like a flag. Turning it into bool would keep 0 and 1 readable but lose the
    /// difference between other values.
    /// </summary>
    [ProtoMember(4)] public int is_unlock_rewarded { get; set; }
    /// <summary>
    /// Belongs to the same catch as record_max_weight, so write both together from the hook's
    /// weight and percent; updating one alone leaves a pair that no fish had.
    /// </summary>
    [ProtoMember(5)] public float record_max_weight_percent { get; set; }
}

/// <summary>One fish in the aquarium.</summary>
[ProtoContract]
public partial class MsgUserFish : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public float percent { get; set; }
    [ProtoMember(3)] public float weight { get; set; }
    /// <summary>
    /// Counts for this fish; MsgUserFishTank has a feed_num of its own for the aquarium.
    /// </summary>
    [ProtoMember(4)] public int feed_num { get; set; }
}

/// <summary>A fish fed with bait.</summary>
[ProtoContract]
public partial class MsgUserFishEatBait : IMessage
{
    [ProtoMember(1)] public MsgUserFish? msg_fish { get; set; }
    /// <summary>
    /// Sent along because feeding changes a fish's weight, which the book also tracks. It can be
    /// null, so keep the stored entry in that case.
    /// </summary>
    [ProtoMember(2)] public MsgUserFishBook? msg_fish_book { get; set; }
    /// <summary>Weight the fish gained.</summary>
    [ProtoMember(3)] public float add_weight { get; set; }
}

/// <summary>The aquarium with its fish.</summary>
[ProtoContract]
public partial class MsgUserFishTankResult : IMessage
{
    [ProtoMember(1)] public MsgUserFishTank? fish_tank { get; set; }
    [ProtoMember(2)] public List<MsgUserFish> fish_list { get; set; } = [];
}

/// <summary>The aquarium.</summary>
[ProtoContract]
public partial class MsgUserFishTank : IMessage
{
    [ProtoMember(1)] public int level { get; set; }
    [ProtoMember(2)] public int upgrade_finish_time { get; set; }
    [ProtoMember(3)] public int upgrade_ad_time { get; set; }
    [ProtoMember(4)] public int hangup_reward_time { get; set; }
    [ProtoMember(5)] public int hangup_give_time { get; set; }
    /// <summary>
    /// Despite its name this is one string, not a repeated member, so the receiver has to split it.
    /// </summary>
    [ProtoMember(6)] public string hangup_reward_list { get; set; } = "";
    [ProtoMember(7)] public int feed_num { get; set; }
    [ProtoMember(8)] public int feed_time { get; set; }
    [ProtoMember(9)] public float hangup_reward_rate { get; set; }
    [ProtoMember(10)] public int add_capacity { get; set; }
}

[ProtoContract]
public partial class MsgUserFishTankFeedResult : IMessage
{
    [ProtoMember(1)] public MsgUserFishTank? msg_tank { get; set; }
    [ProtoMember(2)] public MsgUserFishEatBait? msg_fish_eat_bait { get; set; }
    [ProtoMember(3)] public MsgUserFishBait? msg_fish_bait { get; set; }
    /// <summary>
    /// Names the fish directly, so it can be identified even when msg_fish_eat_bait or the fish
    /// inside it is null.
    /// </summary>
    [ProtoMember(4)] public int fish_id { get; set; }
}

/// <summary>Fishing gear and bait.</summary>
[ProtoContract]
public partial class MsgUserFishEquipResult : IMessage
{
    [ProtoMember(1)] public List<MsgUserFishEquip> equip_list { get; set; } = [];
    [ProtoMember(2)] public MsgUserFishBait? fish_bait { get; set; }
}

/// <summary>One piece of fishing gear.</summary>
[ProtoContract]
public partial class MsgUserFishEquip : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int level { get; set; }
}

/// <summary>The technology tree.</summary>
[ProtoContract]
public partial class MsgUserFishTechData : IMessage
{
    /// <summary>
    /// Keyed by tech_id, while tech_tree is keyed by unit_id. Neither element type refers to the
    /// other, so the link between technology and node is not in this message.
    /// </summary>
    [ProtoMember(1)] public List<MsgUserFishTech> tech_list { get; set; } = [];
    [ProtoMember(2)] public List<MsgUserFishTechUnit> tech_tree { get; set; } = [];
    /// <summary>
    /// Not the same value as fish_tank.upgrade_ad_time, although both can arrive in this message.
    /// </summary>
    [ProtoMember(3)] public int upgrade_ad_time { get; set; }
    /// <summary>
    /// The bare aquarium without its fish; when storing it, keep the fish list already held.
    /// </summary>
    [ProtoMember(4)] public MsgUserFishTank? fish_tank { get; set; }
}

[ProtoContract]
public partial class MsgUserFishTech : IMessage
{
    [ProtoMember(1)] public int tech_id { get; set; }
    [ProtoMember(2)] public int level { get; set; }
}

/// <summary>One node of the technology tree.</summary>
[ProtoContract]
public partial class MsgUserFishTechUnit : IMessage
{
    [ProtoMember(1)] public int unit_id { get; set; }
    [ProtoMember(2)] public int progress { get; set; }
    [ProtoMember(3)] public int upgrade_finish_time { get; set; }
}

/// <summary>One upgraded technology.</summary>
[ProtoContract]
public partial class MsgUserFishTechSingle : IMessage
{
    /// <summary>
    /// Holds one technology and one node where MsgUserFishTechData has lists under the same
    /// numbers. Merge them into the stored lists by tech_id and unit_id instead of replacing those
    /// lists.
    /// </summary>
    [ProtoMember(1)] public MsgUserFishTech? tech_data { get; set; }
    [ProtoMember(2)] public MsgUserFishTechUnit? tech_unit { get; set; }
    [ProtoMember(3)] public int upgrade_ad_time { get; set; }
    [ProtoMember(4)] public MsgUserFishTank? fish_tank { get; set; }
}

[ProtoContract]
public partial class MsgUserFishTask : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    /// <summary>Task records joined by "|", each integers joined by "#" (read by the fishing tasks).</summary>
    [ProtoMember(2)] public string task_list { get; set; } = "";
    [ProtoMember(3)] public int rewarded_num { get; set; }
    [ProtoMember(4)] public int refresh_time { get; set; }
}

[ProtoContract]
public partial class MsgUserFishWeather : IMessage
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public int refresh_num { get; set; }
    [ProtoMember(3)] public int refresh_time { get; set; }
    /// <summary>
    /// JSON text: an object whose property names are integers and whose values are objects with the integer members "Fish_Type" and
    /// "Weight".
    /// </summary>
    [ProtoMember(4)] public string fish_weight_add_list { get; set; } = "";
}

/// <summary>The fishing match with the player's rank.</summary>
[ProtoContract]
public partial class MsgFishMatchMain : IMessage
{
    [ProtoMember(1)] public MsgFishMatchData? match_data { get; set; }
    /// <summary>The player's match rank.</summary>
    [ProtoMember(2)] public int rank { get; set; }
}

[ProtoContract]
public partial class MsgFishMatchData : IMessage
{
    [ProtoMember(1)] public MsgUserFishMatchSeason? match_season { get; set; }
    /// <summary>
    /// Gives a season and a rank but no items, so the rewards themselves must be looked up from
    /// these two.
    /// </summary>
    [ProtoMember(2)] public MsgFishMatchReward? match_reward { get; set; }
    [ProtoMember(3)] public MsgUserFishMatch? match_model { get; set; }
    [ProtoMember(4)] public MsgUserFishWeather? match_weather { get; set; }
    [ProtoMember(5)] public MsgUserFishMatchHook? match_hook { get; set; }
    /// <summary>The match is running.</summary>
    [ProtoMember(6)] public bool is_match_open { get; set; }
    /// <summary>
    /// Counters of the match, kept apart from MsgUserFishMain.fish_opr_list, which has the same
    /// element type.
    /// </summary>
    [ProtoMember(7)] public List<MsgUserFishOpr> fish_opr_list { get; set; } = [];
}

[ProtoContract]
public partial class MsgUserFishMatchSeason : IMessage
{
    [ProtoMember(1)] public int season_id { get; set; }
    /// <summary>
    /// Number 2 is skipped here, while MsgFishMatchSeason uses it for season_state.
    /// </summary>
    [ProtoMember(3)] public int project_id { get; set; }
    [ProtoMember(4)] public string project_param { get; set; } = "";
    /// <summary>
    /// From number 5 on, the two season types differ: 5 is start_time here but weather_id in
    /// MsgFishMatchSeason, whose times are 6 to 8. Read as that type, a start time would pass
    /// without error as a weather id.
    /// </summary>
    [ProtoMember(5)] public int start_time { get; set; }
    [ProtoMember(6)] public int end_time { get; set; }
    [ProtoMember(7)] public int calc_time { get; set; }
}

[ProtoContract]
public partial class MsgFishMatchSeason : IMessage
{
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public FishMatchStateType season_state { get; set; }
    [ProtoMember(3)] public int project_id { get; set; }
    [ProtoMember(4)] public string project_param { get; set; } = "";
    [ProtoMember(5)] public int weather_id { get; set; }
    [ProtoMember(6)] public int start_time { get; set; }
    [ProtoMember(7)] public int end_time { get; set; }
    [ProtoMember(8)] public int calc_time { get; set; }
}

[ProtoContract]
public partial class MsgUserFishMatch : IMessage
{
    /// <summary>
    /// Match power, separate from MsgUserFishInfo.power. The type has no upper limit for it.
    /// </summary>
    [ProtoMember(1)] public int power { get; set; }
    [ProtoMember(2)] public int power_recover_time { get; set; }
    [ProtoMember(3)] public int power_refresh_day { get; set; }
    /// <summary>
    /// 64-bit, like the score in MsgFishMatchRankUser; narrowing either one would cut off large
    /// scores.
    /// </summary>
    [ProtoMember(4)] public long score { get; set; }
    [ProtoMember(5)] public int last_fish_time { get; set; }
}

[ProtoContract]
public partial class MsgFishMatchReward : IMessage
{
    /// <summary>
    /// Tells which season the rank belongs to, so compare it with the current season before
    /// treating the rank as current.
    /// </summary>
    [ProtoMember(1)] public int season_id { get; set; }
    [ProtoMember(2)] public int rank { get; set; }
}

/// <summary>The fish on the hook in the match.</summary>
[ProtoContract]
public partial class MsgUserFishMatchHook : IMessage
{
    [ProtoMember(1)] public int pool_id { get; set; }
    [ProtoMember(2)] public int bait_id { get; set; }
    [ProtoMember(3)] public int fish_time { get; set; }
    [ProtoMember(4)] public int fish_id { get; set; }
    [ProtoMember(5)] public float weight { get; set; }
    [ProtoMember(6)] public FishHookState state { get; set; }
    [ProtoMember(7)] public int price { get; set; }
    [ProtoMember(8)] public float percent { get; set; }
}

/// <summary>The answer to starting a match attempt.</summary>
[ProtoContract]
public partial class MsgUserFishMatchStartResult : IMessage
{
    [ProtoMember(1)] public FishStartState state { get; set; }
    [ProtoMember(2)] public MsgUserFishMatchHook? match_hook { get; set; }
    /// <summary>
    /// Stands where the normal start answer has fish_info, so a match start updates the match power
    /// and score, not the normal power.
    /// </summary>
    [ProtoMember(3)] public MsgUserFishMatch? fish_match { get; set; }
    [ProtoMember(4)] public MsgUserFishBait? bait_info { get; set; }
}

/// <summary>The end of a match attempt.</summary>
[ProtoContract]
public partial class MsgUserFishMatchOverResult : IMessage
{
    [ProtoMember(1)] public MsgUserFishMatchHook? match_hook { get; set; }
    /// <summary>
    /// Numbered 2 here but 4 in MsgUserFishOverResult. The match answer also has no book entry and
    /// no new-record flags.
    /// </summary>
    [ProtoMember(2)] public FishResultState result_state { get; set; }
    [ProtoMember(3)] public FishOverState state { get; set; }
    [ProtoMember(4)] public MsgUserFishOpr? fish_opr { get; set; }
}

/// <summary>An automatic match attempt.</summary>
[ProtoContract]
public partial class MsgUserMatchAutoFishResult : IMessage
{
    [ProtoMember(1)] public FishStartState state { get; set; }
    [ProtoMember(2)] public MsgUserFishMatchHook? match_hook { get; set; }
    [ProtoMember(3)] public MsgUserFishMatch? fish_match { get; set; }
    [ProtoMember(4)] public MsgUserFishBait? bait_info { get; set; }
    /// <summary>
    /// As in normal automatic fishing, read it after state, since an attempt that did not start
    /// leaves it at the zero value.
    /// </summary>
    [ProtoMember(5)] public FishResultState result_state { get; set; }
    [ProtoMember(6)] public MsgUserFishOpr? fish_opr { get; set; }
}

/// <summary>The answer to committing a match fish.</summary>
[ProtoContract]
public partial class MsgUserMatchCommit : IMessage
{
    [ProtoMember(1)] public MsgUserFishMatchHook? match_hook { get; set; }
    /// <summary>
    /// Brings the match power and score along with the new rank, so the three can be updated
    /// together.
    /// </summary>
    [ProtoMember(2)] public MsgUserFishMatch? fish_match { get; set; }
    /// <summary>The player's match rank after the commit.</summary>
    [ProtoMember(3)] public int rank { get; set; }
}

[ProtoContract]
public partial class MsgFishMatchRank
{
    /// <summary>A ranking of another season than the current one is ignored.</summary>
    [ProtoMember(1)] public int season_id { get; set; }
    /// <summary>
    /// Rows carry no place number, so a row's place has to come from its position or its score;
    /// keep the order when copying the list.
    /// </summary>
    [ProtoMember(2)] public List<MsgFishMatchRankUser> rank_list { get; set; } = [];
}

/// <summary>One row of the match ranking.</summary>
[ProtoContract]
public partial class MsgFishMatchRankUser : IMessage
{
    /// <summary>
    /// Identifies the player; use it rather than name to find the player's own row, since nothing
    /// here makes names unique.
    /// </summary>
    [ProtoMember(1)] public string uid { get; set; } = "";
    [ProtoMember(2)] public string name { get; set; } = "";
    [ProtoMember(3)] public long score { get; set; }
    [ProtoMember(4)] public int level { get; set; }
}
