/*
 * Ties each path, a compile-time string, to the type its answer is read as. The string carries no
 * type itself: code that needs it has to find the constant's field by reflection and read the
 * ReplyAttribute there. Three outcomes are possible: no attribute, a bare Reply whose Type is
 * void, or a Reply with a message, list, number or flag type. A const value is copied into the
 * assemblies that use it, so changing a path means rebuilding them as well. Constant names and
 * paths don't follow one scheme, so neither can be worked out from the other.
 */
using System.Collections.Generic;
using ProtobufLibrary;

namespace ServerCommon;

/// <summary>
/// The path of every game server operation, by feature. <c>Reply</c> says what a path answers; those without it are
/// operations of the server's own tools, which the game never posts. Projects name this class <c>ServerApi</c>.
/// </summary>
public static class ServerCommon
{
    /// <summary>
    /// Has no Reply, so looking up the attribute on this field gives null. That is a different case
    /// from a bare Reply, which is found and reports typeof(void); code that treats the two alike
    /// loses the line between a path without a declared answer and one declared empty.
    /// </summary>
    public const string SERVER_API_U8_SIGN_IN = "/api/ui_sign_in";
    /// <summary>
    /// ReplyAttribute&lt;T&gt; derives from ReplyAttribute, so a lookup by the base type finds this
    /// one as well, and the overridden Type gives typeof(MsgVersionInfo). The attribute can't be
    /// repeated on a field, which holds every path to one answer type.
    /// </summary>
    [Reply<MsgVersionInfo>] public const string SERVER_API_GET_VERSION_INFO = "/api/get_version_info";
    [Reply<MsgVersionMain>] public const string SERVER_API_GET_GAME_SETTING = "/api/get_game_setting";
    [Reply<MsgPassportSignInResult>] public const string SERVER_API_PASSPORT_SIGN_IN = "/api/passport_sign_in";
    public const string SERVER_API_DEV = "/api/dev";
    [Reply<MsgTimeResult>] public const string SERVER_API_GET_SERVER_TIME = "/api/get_server_time";
    /// <summary>
    /// Answers with the same message type as the passport sign-in, so a change to
    /// MsgPassportSignInResult, or to the code that takes it in, affects both paths.
    /// </summary>
    [Reply<MsgPassportSignInResult>] public const string SERVER_API_GET_SERVER_LIST = "/api/get_server_list";
    /// <summary>
    /// Type is typeof(int) here, not a message type. Whoever decodes answers by Type has to branch
    /// on plain numbers first, because an int has no message parser to look up. What the number
    /// means isn't declared.
    /// </summary>
    [Reply<int>] public const string SERVER_API_SWITCH_SERVER = "/api/switch_server";
    /// <summary>
    /// Loading, listing and the batch operation share MsgUserMailResult, while getting, reading and
    /// claiming a single mail answer one MsgUserMail. A caller that keeps a list therefore has to
    /// put the single mail back into it after those three.
    /// </summary>
    [Reply<MsgUserMailResult>] public const string SERVER_API_MAIL_LOAD = "/api/mail_load";
    [Reply<MsgUserMailResult>] public const string SERVER_API_MAIL_GET_LIST = "/api/mail_get_list";
    [Reply<MsgUserMail>] public const string SERVER_API_MAIL_GET = "/api/mail_get";
    [Reply<MsgUserMail>] public const string SERVER_API_MAIL_READ = "/api/mail_read";
    [Reply<MsgUserMail>] public const string SERVER_API_MAIL_RECEIVE_REWARD = "/api/mail_receive_reward";
    [Reply<MsgUserMailResult>] public const string SERVER_API_MAIL_BATCH_OPERATE = "/api/mail_batch_operate";
    /// <summary>
    /// A bare Reply: Type stays typeof(void) and the result code is the whole answer. Whatever an
    /// accepted code brings isn't part of this reply, so a caller that shows it has to get it some
    /// other way.
    /// </summary>
    [Reply] public const string SERVER_API_GIFT_CODE_EXCHANGE = "/api/gift_code_exchange";
    public const string SERVER_API_RANK_GET = "/api/rank_get";
    /// <summary>
    /// Shares MsgUserArenaInfo with the login variant further down, so both can feed the same
    /// handler. Buying a fight chance answers MsgUserArenaSeason instead, a different type that
    /// can't be assigned in its place.
    /// </summary>
    [Reply<MsgUserArenaInfo>] public const string SERVER_API_ARENA_GET_INFO = "/api/arena_get_info";
    [Reply<MsgArenaFight>] public const string SERVER_API_ARENA_FIGHT_USER = "/api/arena_fight_user";
    [Reply<MsgUserArenaSeason>] public const string SERVER_API_ARENA_BUY_FIGHT_CHANCE = "/api/arena_buy_fight_chance";
    [Reply<MsgUserArenaInfo>] public const string SERVER_API_ARENA_GET_LOGIN_INFO = "/api/arena_get_login_info";
    /// <summary>
    /// Declares a number where the matching heroboard path declares MsgUserHeroboardInfo. Code
    /// written for one of the two reward paths therefore can't be reused for the other by swapping
    /// the constant.
    /// </summary>
    [Reply<int>] public const string SERVER_API_ARENA_GET_RANK_REWARD = "/api/arena_get_rank_reward";
    /// <summary>
    /// Type is the closed generic typeof(List&lt;MsgArenaGroupUser&gt;), so comparing it with
    /// message types finds nothing. A reader has to recognise the list first and take
    /// MsgArenaGroupUser from its generic argument to decode the entries.
    /// </summary>
    [Reply<List<MsgArenaGroupUser>>] public const string SERVER_API_ARENA_VIEW_RANK = "/api/arena_view_rank";
    [Reply<MsgArenaRankLogsWithGroup>] public const string SERVER_API_ARENA_VIEW_RANK_LOG = "/api/arena_view_rank_log";
    /// <summary>
    /// The heroboard paths run parallel to the arena ones but use message types of their own. Rank
    /// viewing shows the difference in shape too: the arena answers a bare list of users, the
    /// heroboard one MsgHeroboardRank message.
    /// </summary>
    [Reply<MsgUserHeroboardInfo>] public const string SERVER_API_HEROBOARD_GET_INFO = "/api/heroboard_get_info";
    [Reply<MsgHeroboardFight>] public const string SERVER_API_HEROBOARD_FIGHT_USER = "/api/heroboard_fight_user";
    [Reply<MsgUserHeroboardSeason>] public const string SERVER_API_HEROBOARD_BUY_FIGHT_CHANGE = "/api/heroboard_buy_fight_change";
    [Reply<MsgUserHeroboardInfo>] public const string SERVER_API_HEROBOARD_GET_LOGIN_INFO = "/api/heroboard_get_login_info";
    [Reply<MsgUserHeroboardInfo>] public const string SERVER_API_HEROBOARD_GET_RANK_REWARD = "/api/heroboard_get_rank_reward";
    /// <summary>
    /// Has no Reply although the reward paths around it do. Code that walks the heroboard paths and
    /// expects a declared type for each has to cope with a missing attribute here.
    /// </summary>
    public const string SERVER_API_HEROBOARD_GET_DAY_REWARD = "/api/heroboard_get_day_reward";
    /// <summary>
    /// Claiming one section and claiming all of them answer the same MsgUserHeroboardSeason, so the
    /// two calls differ for the caller in the path and not in how the answer is handled.
    /// </summary>
    [Reply<MsgUserHeroboardSeason>] public const string SERVER_API_HEROBOARD_GET_SECTION_REWARD = "/api/heroboard_get_section_reward";
    [Reply<MsgUserHeroboardSeason>] public const string SERVER_API_HEROBOARD_GET_ALL_SECTION_REWARD = "/api/heroboard_get_all_section_reward";
    [Reply<MsgHeroboardRank>] public const string SERVER_API_HEROBOARD_VIEW_RANK = "/api/heroboard_view_rank";
    [Reply<MsgHeroboardRankLogs>] public const string SERVER_API_HEROBOARD_VIEW_RANK_LOG = "/api/heroboard_view_rank_log";
    [Reply<MsgRefreshRivals>] public const string SERVER_API_HEROBOARD_REFRESH_RIVALS = "/api/heroboard_refresh_rivals";
    public const string SERVER_API_NOTICE_GET = "/api/notice_get";
    /// <summary>
    /// Declares a Reply in spite of the word test in its name, so the name is no guide to whether
    /// an answer type exists. Check for the attribute instead; here it gives the same
    /// MsgPartnerResult as the partner list.
    /// </summary>
    [Reply<MsgPartnerResult>] public const string SERVER_API_TEST_ADD_PARTNER = "/api/test_add_partner";
    [Reply<MsgPartnerResult>] public const string SERVER_API_PARTNER_GET_LIST = "/api/partner_get_list";
    /// <summary>
    /// Combining and raising a star answer a MsgPartner, but raising a level answers
    /// MsgPartnerInfo. The three look alike by name, yet the level path needs its own handling.
    /// </summary>
    [Reply<MsgPartner>] public const string SERVER_API_PARTNER_COMBINE = "/api/partner_combine";
    [Reply<MsgPartner>] public const string SERVER_API_PARTNER_UP_STAR = "/api/partner_up_star";
    [Reply<MsgPartnerInfo>] public const string SERVER_API_PARTNER_UP_LEVEL = "/api/partner_up_level";
    /// <summary>
    /// The seven battle paths from here to the exchange of positions, for main and slave places
    /// alike, answer MsgPartnerBattlePos. One handler can take them in, and a new field in that
    /// message reaches all seven.
    /// </summary>
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_MAIN_BATTLE_UP = "/api/partner_main_battle_up";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_MAIN_BATTLE_DOWN = "/api/partner_main_battle_down";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_MAIN_BATTLE_REPLACE = "/api/partner_main_battle_replace";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_SLAVE_BATTLE_UP = "/api/partner_slave_battle_up";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_SLAVE_BATTLE_DOWN = "/api/partner_slave_battle_down";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN = "/api/partner_slave_bantch_up_down";
    [Reply<MsgPartnerBattlePos>] public const string SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS = "/api/partner_slave_battle_exchange_pos";
    /// <summary>
    /// Answers MsgPartnerResult, the type of the partner list, and not the single MsgPartner that
    /// combining gives.
    /// </summary>
    [Reply<MsgPartnerResult>] public const string SERVER_API_PARTNER_RECYCLE_FRAGMENT = "/api/partner_recycle_fragment";
    /// <summary>
    /// MsgFightReport is also what the goddess chapter fight answers. Code that plays back a report
    /// can serve both, but it can't tell from the type which fight the report came from.
    /// </summary>
    [Reply<MsgFightReport>] public const string SERVER_API_PK_FIGHT = "/api/pk_fight_user";

    /// <summary>
    /// From here on paths have a feature segment of their own, as in /api/user/login, where the
    /// ones above join feature and action with an underscore, as in /api/mail_get. Matching on a
    /// prefix such as /api/user/ works for this style alone.
    /// </summary>
    [Reply<MsgUserGetResult>] public const string SERVER_API_USER_LOGIN = "/api/user/login";
    public const string SERVER_API_USER_UPDATE_FIGHT_VALUE = "/api/user/update_fight_value";
    [Reply<MsgUserReName>] public const string SERVER_API_USER_CHANGE_NAME = "/api/user/change_name";
    public const string SERVER_API_USER_TUTORIAL_GET = "/api/user/tutorial/get";
    public const string SERVER_API_USER_TUTORIAL_SAVE = "/api/user/tutorial/save";
    public const string SERVER_API_USER_SETTING_SET = "/api/user/setting/set";
    public const string SERVER_API_USER_SETTING_GET = "/api/user/setting/get";
    public const string SERVER_API_USER_CHANGE_FACE_ID = "/api/user/change/face_id";
    /// <summary>
    /// The report is answered by a result code and no data. The path says fight/stuck_report where
    /// the constant says SAVE_STUCK_FIGHT, so searching a request log for the constant's words
    /// won't find it.
    /// </summary>
    [Reply] public const string SERVER_API_USER_SAVE_STUCK_FIGHT = "/api/user/fight/stuck_report";
    public const string SERVER_API_USER_GET_DETAIL_INFORMATION = "/api/user/get/detail/information";
    /// <summary>
    /// Lies under /api/user/ though its name has no USER in it. It answers no data, unlike the
    /// advertisement paths of features such as the farm, chest and treasure exploration, which
    /// answer a message of their feature.
    /// </summary>
    [Reply] public const string SERVER_API_AD_WATCH = "/api/user/watch_ad";
    public const string SERVER_API_USER_TEST_CLEAR_DAY = "/api/user/test_clear_day";
    [Reply] public const string SERVER_API_USER_UPDATE_ADJUST_ID = "/api/user/update_adjust_id";

    /// <summary>
    /// None of the paths from here to the end of the /api/dev/ block has a Reply. The return kinds
    /// in the next names, such as int or message, are thus known by name alone; a reader driven by
    /// the attribute has no type to decode them with.
    /// </summary>
    public const string SERVER_API_DEV_RETURN_VOID = "/api/dev/return_void";
    public const string SERVER_API_DEV_RETURN_INT = "/api/dev/return_int";
    public const string SERVER_API_DEV_RETURN_LONG = "/api/dev/return_long";
    public const string SERVER_API_DEV_RETURN_FLOAT = "/api/dev/return_float";
    public const string SERVER_API_DEV_RETURN_DOUBLE = "/api/dev/return_double";
    public const string SERVER_API_DEV_RETURN_STRING = "/api/dev/return_string";
    public const string SERVER_API_DEV_RETURN_MESSAGE = "/api/dev/return_message";
    public const string SERVER_API_DEV_THROW_EXCEPTION = "/api/dev/throw_exception";
    public const string SERVER_API_DEV_THROW_RESULT_CODE = "/api/dev/throw_result_code";
    public const string SERVER_API_DEV_TIMEOUT = "/api/dev/timeout";
    public const string SERVER_API_DEV_PROTO = "/api/dev/proto";
    public const string SERVER_API_DEV_TEST_DELAY = "/api/dev/test_delay";
    public const string SERVER_API_DEV_TEST_DISPATCH = "/api/dev/test_dispatch";
    public const string SERVER_API_DEV_TEST_FIGHT = "/api/dev/test_fight";
    public const string SERVER_API_DEV_TEST_ADD_THING = "/api/dev/test_add_thing";
    public const string SERVER_API_DEV_TEST_DIAMOND = "/api/dev/test_diamond";
    public const string SERVER_API_DEV_TEST_GOLD = "/api/dev/test_gold";
    public const string SERVER_API_DEV_TEST_SPEED = "/api/dev/test_speed";
    public const string SERVER_API_DEV_TEST_CHEST = "/api/dev/test_chest";
    public const string SERVER_API_DEV_TEST_ADVENTURE = "/api/dev/test_adventure";
    public const string SERVER_API_DEV_TEST_CHEST_LEVEL = "/api/dev/test_chest_level";
    public const string SERVER_API_DEV_TEST_CHARACTER_LEVEL = "/api/dev/test_character_level";
    public const string SERVER_API_DEV_TEST_FISH_SHELL = "/api/dev/test_add_fish_shell";
    public const string SERVER_API_DEV_TEST_SET_FISH_PEARL = "/api/dev/test_add_fish_pearl";
    public const string SERVER_API_DEV_TEST_SET_MONEY = "/api/dev/test_set_money";
    public const string SERVER_API_DEV_TEST_TASK_ID = "/api/dev/test_task_id";
    public const string SERVER_API_DEV_TEST_EXP = "/api/dev/test_exp";
    public const string SERVER_API_DEV_TEST_AFK = "/api/dev/test_afk";
    public const string SERVER_API_DEV_TEST_MAIL = "/api/dev/test_mail";
    public const string SERVER_API_DEV_TEST_FEATURE = "/api/dev/test_feature";
    public const string SERVER_API_DEV_TEST_DUST = "/api/dev/test_dust";
    public const string SERVER_API_DEV_TEST_BUY_ARENA_FIGHT_CHANCE = "/api/dev/test_buy_arena_fight_chance";
    public const string SERVER_API_DEV_TEST_RESET_ARENA = "/api/dev/test_reset_arena";
    public const string SERVER_API_DEV_TEST_RESET_SPACE_RIFT_CHALLENGE = "/api/dev/test_reset_space_rift_challenge";
    public const string SERVER_API_DEV_TEST_SPACE_RIFT_BATCH_CHALLENGE = "/api/dev/test_space_rift_batch_challenge";
    public const string SERVER_API_DEV_TEST_RESET_SPACE_RIFT = "/api/dev/test_reset_space_rift";
    public const string SERVER_API_DEV_TEST_NEW_SERVER_ACTIVE_USERS = "/api/dev/test_new_server_active_users";
    public const string SERVER_API_DEV_TEST_SUMMARY_SPACE_RIFT = "/api/dev/test_summary_space_rift";
    public const string SERVER_API_DEV_TEST_SUMMARY_DAILY_RANK = "/api/dev/test_summary_daily_rank";
    public const string SERVER_API_DEV_TEST_HORN = "/api/dev/test_horn";
    public const string SERVER_API_DEV_WORLD_ADVENTURE = "/api/dev/world_adventure";
    /// <summary>
    /// Several paths from here drop the test_ that their constants carry: this one ends in
    /// partner_normal_contract. A filter on test_ in the path would miss them, while the prefix
    /// /api/dev/ matches this whole block.
    /// </summary>
    public const string SERVER_API_DEV_TEST_PARTNER_NORMAL_CONTRACT = "/api/dev/partner_normal_contract";
    public const string SERVER_API_DEV_TEST_PARTNER_ADVANCE_CONTRACT = "/api/dev/partner_advance_contract";
    public const string SERVER_API_DEV_TEST_PARTNER_SUMMON_DUST = "/api/dev/partner_summon_dust";
    public const string SERVER_API_DEV_TEST_SPECIAL_EQUIPMENT = "/api/dev/special_equipment";
    public const string SERVER_API_DEV_TEST_COMPLETE_ALL_SEVEN_DAY_TASK = "/api/dev/seven_day_task_all_complete";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_RUNE = "/api/dev/sky_tower_rune";
    public const string SERVER_API_DEV_TEST_WINGS_STAGE_AND_LEVEL = "/api/dev/wings_stage_level";
    public const string SERVER_API_DEV_TEST_GET_TITLE = "/api/dev/test_get_title";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_CHALLENGE_TIMES = "/api/dev/sky_tower_challenge_times";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_RESET_ALL = "/api/dev/sky_tower_reset_all";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_JUMP = "/api/dev/sky_tower_jump";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_SUMMARY = "/api/dev/sky_tower_summary";
    /// <summary>
    /// Keeps test_ in its path, unlike the sky tower entries just above, so even related entries
    /// can't be derived from one another.
    /// </summary>
    public const string SERVER_API_DEV_TEST_SKY_TOWER_BATCH_CHALLENGE = "/api/dev/test_sky_tower_batch_challenge";
    public const string SERVER_API_DEV_TEST_SKY_TOWER_CLEAR = "/api/dev/test_sky_tower_clear";
    public const string SERVER_API_DEV_TEST_MOUNT_LEVEL = "/api/dev/mount_level";
    public const string SERVER_API_DEV_TEST_RELIC_CLEAR_LEVEL = "/api/dev/relic_clear_level";
    public const string SERVER_API_DEV_TEST_RELIC_CLEAR_FRAGMENT = "/api/dev/relic_clear_fragment";
    public const string SERVER_API_DEV_TEST_RELIC_ADD_FRAGMENT = "/api/dev/relic_add_fragment";
    public const string SERVER_API_DEV_TEST_RELIC_ADD_UNIVERSE = "/api/dev/relic_add_universe";
    public const string SERVER_API_DEV_TEST_RELIC_ADD_ALL_FRAGMENT = "/api/dev/relic_add_all_fragment";
    public const string SERVER_API_DEV_TEST_TREASURE_EXPLORATION_ADD_STAMINA = "/api/dev/treasure_exploration_add_stamina";
    public const string SERVER_API_DEV_TEST_FARM_CHANGE_POWER = "/api/dev/farm_change_power";
    public const string SERVER_API_DEV_TEST_FASHION_ATTIRE_UNLOCK_ALL = "/api/dev/fashion_attire_unlock_all";
    public const string SERVER_API_DEV_TEST_FASHION_SCENE_UNLOCK_ALL = "/api/dev/fashion_scene_unlock_all";
    public const string SERVER_API_DEV_TEST_HEROBOARD_RESET_CHANGE = "/api/dev/heroboard_reset_chance";
    public const string SERVER_API_DEV_TEST_HEROBOARD_CLEAR = "/api/dev/heroboard_clear";
    public const string SERVER_API_DEV_TEST_WEEKLY_TASK_ACTIVATION = "/api/dev/weekly_task_activation";
    public const string SERVER_API_DEV_TEST_SET_FISH_POWER = "/api/dev/test_set_fish_power";
    public const string SERVER_API_DEV_TEST_RESET_FISH_POWER = "/api/dev/test_reset_fish_power";
    /// <summary>
    /// Its name lacks the DEV of its neighbours, but the path is still under /api/dev/. To pick out
    /// this block, go by the path prefix and not by the start of the constant's name.
    /// </summary>
    public const string SERVER_API_TEST_FISH_MATCH_SET_POWER = "/api/dev/test_set_fish_match_power";
    public const string SERVER_API_DEV_TEST_RESET_FISH_MATCH = "/api/dev/test_reset_fish_match";

    public const string SERVER_API_REDDOT_LOAD = "/api/reddot/load";
    public const string SERVER_API_REDDOT_REMOVE = "/api/reddot/get";

    /// <summary>
    /// Pulling every ranking and pulling one use different messages, MsgRankEntryAllList and
    /// MsgRankEntryRankList, so a refresh of one ranking has to be merged by the caller into what
    /// the first call gave.
    /// </summary>
    [Reply<MsgRankEntryAllList>] public const string SERVER_API_RANK_ENTRY_PULL_ALL = "/api/rank_entry/pull_all_rank";
    [Reply<MsgRankEntryRankList>] public const string SERVER_API_RANK_ENTRY_PULL_RANK = "/api/rank_entry/pull_rank";

    /// <summary>
    /// Getting the info and claiming a chapter reward both answer MsgAdventureMain, so a claim can
    /// update the same state as a fresh pull. A fight answers a result type of its own.
    /// </summary>
    [Reply<MsgAdventureMain>] public const string SERVER_API_ADVENTURE_INFO_GET = "/api/adventure/get_info";
    [Reply<MsgAdventureFightResult>] public const string SERVER_API_ADVENTURE_FIGHT = "/api/adventure/fight";
    [Reply<MsgAdventureMain>] public const string SERVER_API_ADVENTURE_CHAPTER_REWARD_GET = "/api/adventure/get_chapter_reward";
    /// <summary>
    /// The world adventure, sky tower and day adventure paths below are all under /api/adventure/,
    /// told apart by the start of the last segment. A rule on that prefix therefore covers four
    /// features, not one.
    /// </summary>
    [Reply<MsgWorldAdventure>] public const string SERVER_API_WORLD_ADVENTURE_INFO_GET = "/api/adventure/world_adventure_get_info";
    [Reply<MsgWorldAdventure>] public const string SERVER_API_WORLD_ADVENTURE_SWEEP = "/api/adventure/world_adventure_sweep";
    [Reply<MsgWorldAdventureFightResult>] public const string SERVER_API_WORLD_ADVENTURE_FIGHT = "/api/adventure/world_adventure_fight";
    /// <summary>
    /// The opening pull answers MsgSkyTowerInfo, while picking a rune, picking all runes and
    /// picking the week reward answer MsgSkyTowerUser. Those three can share a handler, but it
    /// can't be the one for the pull.
    /// </summary>
    [Reply<MsgSkyTowerInfo>] public const string SERVER_API_SKY_TOWER_INFO_GET = "/api/adventure/sky_tower_info_get";
    [Reply<MsgSkyTowerFightResult>] public const string SERVER_API_SKY_TOWER_FIGHT = "/api/adventure/sky_tower_fight";
    [Reply<MsgSkyTowerUser>] public const string SERVER_API_SKY_TOWER_PICK_RUNE = "/api/adventure/sky_tower_pick_rune";
    [Reply<MsgSkyTowerUser>] public const string SERVER_API_SKY_TOWER_PICK_ALL_RUNE = "/api/adventure/sky_tower_pick_all_rune";
    [Reply<MsgSkyTowerSeasonRank>] public const string SERVER_API_SKY_TOWER_PULL_RANK_LIST = "/api/adventure/sky_tower_pull_rank_list";
    [Reply<MsgSkyTowerUser>] public const string SERVER_API_SKY_TOWER_PICK_WEEK_REWARD = "/api/adventure/sky_tower_pick_week_reward";
    [Reply<MsgSkyTowerJumpLevel>] public const string SERVER_API_SKY_TOWER_JUMP_LEVEL = "/api/adventure/sky_tower_jump_level";
    /// <summary>
    /// The pull answers a list of MsgDayAdventure, but the sweep and the extra times for an ad
    /// answer one MsgDayAdventure each. The caller has to find the matching entry in its list and
    /// replace it; storing the answer as the whole state would not even fit the type.
    /// </summary>
    [Reply<List<MsgDayAdventure>>] public const string SERVER_API_DAY_ADVENTURE_PULL_DATA = "/api/adventure/day_adventure_pull_data";
    [Reply<MsgDayAdventureFightResult>] public const string SERVER_API_DAY_ADVENTURE_FIGHT = "/api/adventure/day_adventure_fight";
    [Reply<MsgDayAdventure>] public const string SERVER_API_DAY_ADVENTURE_SWEEP = "/api/adventure/day_adventure_sweep";
    [Reply<MsgDayAdventure>] public const string SERVER_API_DAY_ADVENTURE_AD_ADD_TIMES = "/api/adventure/day_adventure_ad_add_times";

    [Reply<MsgUserAllEquipment>] public const string SERVER_API_EQUIPMENT_PULL_ALL = "/api/equipment/equipment_pull_all";
    /// <summary>
    /// Candidate and special equipment have separate paths and separate answer types for changing
    /// and for selling. A special sale answers MsgUserSpecialEquipment, a candidate sale
    /// MsgUserSellEquipmentSuccess, so the two sales need different follow-up.
    /// </summary>
    [Reply<MsgUserCandidateEquipmentChange>] public const string SERVER_API_EQUIPMENT_CANDIDATE_CHANGE = "/api/equipment/equip_candidate_change";
    [Reply<MsgUserSpecialEquipmentChange>] public const string SERVER_API_EQUIPMENT_SPECIAL_CHANGE = "/api/equipment/equip_special_change";
    [Reply<MsgUserSellEquipmentSuccess>] public const string SERVER_API_EQUIPMENT_CANDIDATE_SELL = "/api/equipment/equip_candidate_sell";
    [Reply<MsgUserSpecialEquipment>] public const string SERVER_API_EQUIPMENT_SPECIAL_SELL = "/api/equipment/equip_special_sell";
    [Reply<MsgUserEquipmentTrans>] public const string SERVER_API_EQUIPMENT_GET_SPECIFIC_TRANS_INFO = "/api/equipment/get_specific_trans_info";
    /// <summary>
    /// Answers MsgUserEquipment and not the MsgUserEquipmentTrans of the query before it, so the
    /// changed item has to be taken from this answer by its own type.
    /// </summary>
    [Reply<MsgUserEquipment>] public const string SERVER_API_EQUIPMENT_CHANGE_TRANS = "/api/equipment/change_trans";

    [Reply<MsgUserShop>] public const string SERVER_API_SHOP_PULL_ALL_PRODUCTS = "/api/shop/pull_all_products";
    /// <summary>
    /// Answers MsgUserShopLimitProduct, the same type as the limit query below. That helps when the
    /// result code is one for which IsLost is true: the purchase may have counted, and pulling the
    /// limit shows the state before anyone buys again.
    /// </summary>
    [Reply<MsgUserShopLimitProduct>] public const string SERVER_API_SHOP_BUY_PRODUCT = "/api/shop/buy_product";
    [Reply<MsgUserShopLimitProduct>] public const string SERVER_API_SHOP_PULL_SPECIFIC_PRODUCT_LIMIT = "/api/shop/pull_specific_product_limit";
    /// <summary>
    /// Pulling one shop type answers the same MsgUserShop as pulling all products. The type doesn't
    /// show how much of the shop it covers, so the caller has to remember which request it sent
    /// before replacing what it holds.
    /// </summary>
    [Reply<MsgUserShop>] public const string SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO = "/api/shop/pull_specific_products";

    [Reply<MsgUserSevenDaysGift>] public const string SERVER_API_SEVEN_DAYS_GIFT_PULL_INFO = "/api/seven_days_gift/pull_info";
    [Reply<MsgUserSevenDaysGift>] public const string SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD = "/api/seven_days_gift/get_award";

    /// <summary>
    /// Pulling and picking use different messages here, unlike the seven days gift above, where
    /// both paths share one. The answer to a pick can't stand in for a pull.
    /// </summary>
    [Reply<MsgBattlePass>] public const string SERVER_API_BATTLE_PASS_PULL_INFO = "/api/battle_pass/pull_info";
    [Reply<MsgBattlePickAward>] public const string SERVER_API_BATTLE_PASS_PICK_AWARD = "/api/battle_pass/pick_award";

    [Reply<MsgUserRelic>] public const string SERVER_API_RELIC_PULL_INFO = "/api/relic/pull_info";
    /// <summary>
    /// Summoning has a result type of its own, while level up, equip and deactive answer the
    /// MsgUserRelic of the pull and can go through the same update.
    /// </summary>
    [Reply<MsgUserRelicSummon>] public const string SERVER_API_RELIC_SUMMON = "/api/relic/summon";
    [Reply<MsgUserRelic>] public const string SERVER_API_RELIC_LEVEL_UP = "/api/relic/level_up";
    [Reply<MsgUserRelic>] public const string SERVER_API_RELIC_EQUIP = "/api/relic/equip";
    [Reply<MsgUserRelic>] public const string SERVER_API_RELIC_DEACTIVE = "/api/relic/deactive";

    /// <summary>
    /// The info and the advertisement path answer MsgUserTreasureExploration; rolling the dice and
    /// the monster nest each answer a separate result message, which has to be unpacked before any
    /// shared state can be updated.
    /// </summary>
    [Reply<MsgUserTreasureExploration>] public const string SERVER_API_TREASURE_EXPLORATION_GET_INFO = "/api/treasure_exploration/get_info";
    [Reply<MsgTreasureExplorationRollDiceResult>] public const string SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE = "/api/treasure_exploration/roll_the_dice";
    [Reply<MsgTreasureExplorationMonsterNestResult>] public const string SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST = "/api/treasure_exploration/monster_nest";
    [Reply<MsgUserTreasureExploration>] public const string SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT = "/api/treasure_exploration/watch_advertisement";

    /// <summary>
    /// The path writes maintask as one word, whereas the daily and weekly tasks use daily_task and
    /// weekly_task. A path put together from a feature name by one rule would miss this group.
    /// </summary>
    [Reply<MsgMainTask>] public const string SERVER_API_MAIN_TASK_INFO_GET = "/api/maintask/get_info";
    [Reply<MsgMainTask>] public const string SERVER_API_MAIN_TASK_REWARD_GET = "/api/maintask/get_reward";
    /// <summary>
    /// Visiting a neighbour answers no data, so a caller can't read the task's progress from it;
    /// MsgMainTask comes with the two paths above.
    /// </summary>
    [Reply] public const string SERVER_API_MAIN_TASK_VISIT_NEIGHBOR = "/api/maintask/visit_neighbor";

    [Reply<MsgUserChest>] public const string SERVER_API_CHEST_LEVEL_UP = "/api/chest/chest_level_up";
    [Reply<MsgUserChest>] public const string SERVER_API_CHEST_STAR_UP = "/api/chest/chest_star_up";
    [Reply<MsgUserChest>] public const string SERVER_API_CHEST_CHECK_UPDATING = "/api/chest/chest_check_updating";
    /// <summary>
    /// The one chest path of the six that doesn't answer MsgUserChest. The others can share a
    /// handler for the chest's state, but extracting answers a result about equipment, so nothing
    /// in its declared type is a chest to store directly.
    /// </summary>
    [Reply<MsgUserExtractEquipmentsResult>] public const string SERVER_API_CHEST_EXTRACT_EQUIPMENT = "/api/chest/chest_extract_equpment";
    [Reply<MsgUserChest>] public const string SERVER_API_CHEST_ACCELERATE = "/api/chest/chest_accelerate";
    [Reply<MsgUserChest>] public const string SERVER_API_CHEST_ADVERTISEMENT_ACCELERATE = "/api/chest/chest_advertisement_accelerate";

    /// <summary>
    /// The first four title paths have no Reply and the four after them do. Of those four, the
    /// upgrade alone answers something other than MsgUserTitleNewMain.
    /// </summary>
    public const string SERVER_API_TITLE_PULL_DATA = "/api/title/title_pull_data";
    public const string SERVER_API_TITLE_PULL_TITLE_PROGRESS = "/api/title/title_pull_title_progress";
    public const string SERVER_API_TITLE_CHANGE_TITLE = "/api/title/change_title";
    public const string SERVER_API_TITLE_GET_REWARDS = "/api/title/get_rewards";
    [Reply<MsgUserTitleNewMain>] public const string SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS = "/api/title/get_all_condition_rewards";
    [Reply<MsgUserTitleNewMain>] public const string SERVER_API_TITLE_GET_CONDITION_REWARDS = "/api/title/get_condition_rewards";
    [Reply<MsgUserTitleUpgrade>] public const string SERVER_API_TITLE_UPGRADE = "/api/title/title_upgrade";
    /// <summary>
    /// Its MsgUserTitleNewMain is also the answer of the two condition reward paths, so a claim and
    /// a pull can update the same state. The older-looking title_pull_data path above declares no
    /// type and can't replace it.
    /// </summary>
    [Reply<MsgUserTitleNewMain>] public const string SERVER_API_TITLE_PULL_NEW = "/api/title/title_pull_new";

    [Reply<MsgNewServerActMain>] public const string SERVER_API_NEW_SERVER_ACT_MAIN = "/api/new_server/new_server_act_main";
    [Reply<MsgNewServerActRankData>] public const string SERVER_API_NEW_SERVER_ACT_GET_RANK_LIST = "/api/new_server/new_server_act_get_rank_list";
    [Reply<MsgNewServerActUserTask>] public const string SERVER_API_NEW_SERVER_ACT_GET_TASK_DATA = "/api/new_server/new_server_act_get_task_data";
    [Reply<MsgNewServerActUserTask>] public const string SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD = "/api/new_server/new_server_act_get_task_reward";

    /// <summary>
    /// The three AFK paths are under /api/dungeon/, a word that appears in no constant's name, so
    /// look here when that prefix turns up in a log. Refresh, claim and advertisement all answer
    /// MsgAfkReward.
    /// </summary>
    [Reply<MsgAfkReward>] public const string SERVER_API_AFK_REWARD_REFRESH = "/api/dungeon/afk_reward_refresh";
    [Reply<MsgAfkReward>] public const string SERVER_API_AFK_REWARD_GET = "/api/dungeon/afk_reward_get";
    [Reply<MsgAfkReward>] public const string SERVER_API_AFK_REWARD_ADVERTISEMENT = "/api/dungeon/afk_reward_advertisement";

    [Reply<MsgUserExtractResult>] public const string SERVER_API_EXTRACT = "/api/extract/extract";
    [Reply<MsgUserExtracts>] public const string SERVER_API_PULL_EXTRACT_INFO = "/api/extract/pull_info";

    public const string SERVER_API_SYNC_LAND_TO_CENTER = "/api/farm/sync_land_to_center";
    /// <summary>
    /// A flag is all that comes back: the refreshed crops aren't in the answer. A caller that has
    /// to show them needs a path with a crop message, such as the farm info or the crop refresh
    /// below.
    /// </summary>
    [Reply<bool>] public const string SERVER_API_AUTO_REFRESH_CROP = "/api/farm/auto_refresh_crop";
    [Reply<MsgUserFarmAllInfo>] public const string SERVER_API_GET_FARM_INFO = "/api/farm/get_farm_info";
    /// <summary>
    /// Many farm constants leave FARM out of their names, this one included, though the paths are
    /// under /api/farm/. Its answer type is shared with the collect reward path further down, so
    /// both can be handled alike.
    /// </summary>
    [Reply<MsgUserFarmCropCollectResult>] public const string SERVER_API_COLLECT_CROP = "/api/farm/collect_crop";
    /// <summary>
    /// Upgrading, checking the upgrade, gaining an elf and both ways of speeding up the upgrade
    /// answer MsgUserFarmInfo. These five can end in one update of the farm, which a change to the
    /// message then affects as a whole.
    /// </summary>
    [Reply<MsgUserFarmInfo>] public const string SERVER_API_UPGRADE_FARM = "/api/farm/upgrade_farm";
    [Reply<MsgUserFarmInfo>] public const string SERVER_API_CHECK_UPGRADE_FARM = "/api/farm/check_upgrade_farm";
    /// <summary>
    /// Unlocking a land answers MsgUserFarmLandWithCrop, upgrading one answers MsgUserFarmLand.
    /// Since the second type names no crop, an upgrade should update the land and leave the crop
    /// the caller already holds.
    /// </summary>
    [Reply<MsgUserFarmLandWithCrop>] public const string SERVER_API_UNLOCK_FARM_LAND = "/api/farm/unlock_farm_land";
    [Reply<MsgUserFarmLand>] public const string SERVER_API_UPGRADE_FARM_LAND = "/api/farm/upgrade_farm_land";
    public const string SERVER_API_GET_ALL_FARM_LAND_INFO = "/api/farm/get_all_farm_land_info";
    [Reply<MsgUserFarmInfo>] public const string SERVER_API_RECURIT_ELF = "/api/farm/recurit_elf";
    [Reply<MsgUserFarmLogList>] public const string SERVER_API_GET_FARM_LOG = "/api/farm/get_farm_log";
    [Reply<MsgUserSow>] public const string SERVER_API_REFRESH_CROP = "/api/farm/refresh_crop";
    [Reply<MsgUserFarmElfTargetResult>] public const string SERVER_API_GET_ELF_TARGET_INFO = "/api/farm/get_elf_target_info";
    [Reply<MsgUserFarmCropCollectResult>] public const string SERVER_API_GET_FARM_CROP_COLLECT_REWARD = "/api/farm/get_farm_crop_collect_reward";
    [Reply<MsgUserFarmInfo>] public const string SERVER_API_FARM_UPGRADE_ADVERTISEMENT = "/api/farm/level_up_advertisement";
    [Reply<MsgUserFarmInfo>] public const string SERVER_API_FARM_UPGRADE_ACCELERATE = "/api/farm/level_up_accelerate";
    [Reply<MsgUserFarmLoginInfo>] public const string SERVER_API_FARM_GET_LOGIN_INFO = "/api/farm/get_login_info";
    [Reply<MsgUserFarmCollectRewardInfo>] public const string SERVER_API_GET_NEAREST_COLLECT = "/api/farm/get_nearest_collect";
    /// <summary>
    /// Answers MsgUserFarmAllInfo, the same type as the player's own farm info. Nothing in the type
    /// tells the two apart, so the caller has to keep track of which request an answer belongs to,
    /// or a visited farm could overwrite the player's own.
    /// </summary>
    [Reply<MsgUserFarmAllInfo>] public const string SERVER_API_VISIT_OTHER_FARM = "/api/farm/visitor_ohter_farm";
    /// <summary>
    /// Getting the neighbours and refreshing them look like a pair, but the first answers
    /// MsgFarmCenterNeighborResult and the second MsgFarmCenterNeighborList, so each needs its own
    /// decoding.
    /// </summary>
    [Reply<MsgFarmCenterNeighborResult>] public const string SERVER_API_FARM_GET_NEIGHBOR_LIST = "/api/farm/get_farm_neighbor_list";
    [Reply<MsgFarmCenterNeighborList>] public const string SERVER_API_FARM_REFRESH_NEIGHBOR_LIST = "/api/farm/refresh_farm_neighbor_list";
    [Reply<MsgUserFarmCropAndCollect>] public const string SERVER_API_FARM_REFRESH_NEIGHBOR_COLLECT = "/api/farm/refresh_farm_neighbor_collect";

    [Reply<MsgUserFishMain>] public const string SERVER_API_FISH_FETCH_DATA = "/api/fish/fetch_fish_data";
    /// <summary>
    /// Starting and finishing a catch are two requests with two result types, and automatic fishing
    /// is a third request with another. The fish match has the same three steps further down, again
    /// with types of its own.
    /// </summary>
    [Reply<MsgUserFishStartResult>] public const string SERVER_API_FISH_START = "/api/fish/fish_start";
    [Reply<MsgUserFishOverResult>] public const string SERVER_API_FISH_OVER = "/api/fish/fish_over";
    [Reply<MsgUserAutoFishResult>] public const string SERVER_API_AUTO_FISH = "/api/fish/auto_fish";
    /// <summary>
    /// A bare list of MsgUserFishBook entries, while the login variant below wraps its data in
    /// MsgUserFishBookLogin. The two can't be swapped without changing how the answer is read.
    /// </summary>
    [Reply<List<MsgUserFishBook>>] public const string SERVER_API_FISH_FETCH_FISH_BOOK_LIST = "/api/fish/fetch_fish_book_list";
    [Reply<MsgUserFishBookLogin>] public const string SERVER_API_FISH_FETCH_FISH_BOOK_LIST_LOGIN = "/api/fish/fetch_fish_book_list_login";
    public const string SERVER_API_FISH_FETCH_FISH_LIST = "/api/fish/fetch_fish_list";
    [Reply<MsgUserFishRecord>] public const string SERVER_API_FISH_SELL = "/api/fish/fish_sell";
    /// <summary>
    /// Committing, selling and breeding a hooked fish each answer a different type. Breeding shares
    /// MsgUserFish with the replace path below it, so those two can update the same record.
    /// </summary>
    [Reply<MsgUserFishCommit>] public const string SERVER_API_FISH_COMMIT_HOOK_FISH = "/api/fish/commit_hook_fish";
    [Reply<MsgUserFishSellHook>] public const string SERVER_API_FISH_SELL_HOOK_FISH = "/api/fish/sell_hook_fish";
    [Reply<MsgUserFish>] public const string SERVER_API_FISH_BREED_HOOK_FISH = "/api/fish/breed_hook_fish";
    [Reply<MsgUserFish>] public const string SERVER_API_FISH_REPLACE_FISH = "/api/fish/replace_fish";
    [Reply<MsgUserFishEquipResult>] public const string SERVER_API_FISH_FETCH_EQUIP_DATA = "/api/fish/fetch_fish_equip_data";
    [Reply<MsgUserFishEquip>] public const string SERVER_API_FISH_UPGRADE_EQUIP = "/api/fish/upgrade_fish_equip";
    [Reply<List<MsgUserFishBait>>] public const string SERVER_API_FISH_FETCH_BAIT_DATA = "/api/fish/fetch_fish_bait_data";
    /// <summary>
    /// The path ends in fetch_fish_change_bait although the constant says CHANGE_BAIT. It answers
    /// MsgUserFishCurBait, not the bait list of the path above, so the list itself needs no
    /// replacing from this answer.
    /// </summary>
    [Reply<MsgUserFishCurBait>] public const string SERVER_API_FISH_CHANGE_BAIT = "/api/fish/fetch_fish_change_bait";
    /// <summary>
    /// The pull answers MsgUserFishTankResult, while the next five paths, from the upgrade to the
    /// hangup reward, answer MsgUserFishTank. Feeding has a third type, so the tank paths need
    /// three ways of taking in an answer.
    /// </summary>
    [Reply<MsgUserFishTankResult>] public const string SERVER_API_FISH_FETCH_TANK_DATA = "/api/fish/fetch_tank_data";
    [Reply<MsgUserFishTank>] public const string SERVER_API_FISH_UPGRADE_TANK = "/api/fish/upgrade_tank";
    [Reply<MsgUserFishTank>] public const string SERVER_API_FISH_GET_TANK_FIX_LEVEL = "/api/fish/fix_tank_level";
    [Reply<MsgUserFishTank>] public const string SERVER_API_FISH_UPGRADE_TANK_ACC_BY_ITEM = "/api/fish/upgrade_tank_acc_by_item";
    [Reply<MsgUserFishTank>] public const string SERVER_API_FISH_UPGRADE_TANK_ACC_BY_AD = "/api/fish/upgrade_tank_acc_by_ad";
    [Reply<MsgUserFishTank>] public const string SERVER_API_FISH_GET_TANK_HANGUP_REWARD = "/api/fish/get_tank_hangup_reward";
    [Reply<MsgUserFishTankFeedResult>] public const string SERVER_API_FISH_FEED_FISH = "/api/fish/feed_fish";
    [Reply<MsgUserFishPoolList>] public const string SERVER_API_FISH_UNLOCK_POOL = "/api/fish/unlock_fish_pool";
    /// <summary>
    /// Unlocking a pool answers the pool list, but switching answers nothing beyond the result
    /// code. The caller has to remember which pool it asked for and adopt it once IsSuccess is
    /// true.
    /// </summary>
    [Reply] public const string SERVER_API_FISH_SWITCH_POOL = "/api/fish/switch_fish_pool";
    [Reply<MsgUserFishBook>] public const string SERVER_API_FISH_GET_UNLOCK_FISH_REWARD = "/api/fish/get_unlock_fish_reward";
    [Reply<MsgUserFishOpr>] public const string SERVER_API_FISH_UPGRADE_FISH_OPR = "/api/fish/upgrade_fish_opr";
    [Reply<MsgUserFishWeather>] public const string SERVER_API_FISH_FETCH_WEATHER = "/api/fish/fetch_fish_weather";
    [Reply<MsgUserFishWeather>] public const string SERVER_API_FISH_REFRESH_WEATHER = "/api/fish/refresh_fish_weather";
    [Reply] public const string SERVER_API_FISH_REFRESH_SETTING = "/api/fish/refresh_fish_setting";
    /// <summary>
    /// Resetting, claiming, pulling and refreshing one task all answer MsgUserFishTask. Even the
    /// path for one task shares the type, so the four can go through the same handler.
    /// </summary>
    [Reply<MsgUserFishTask>] public const string SERVER_API_FISH_RESET_TASK = "/api/fish/reset_task";
    [Reply<MsgUserFishTask>] public const string SERVER_API_FISH_GET_TASK_REWARD = "/api/fish/get_task_reward";
    [Reply<MsgUserFishTask>] public const string SERVER_API_FISH_PULL_TASK_DATA = "/api/fish/pull_task_data";
    [Reply<MsgUserFishTask>] public const string SERVER_API_FISH_REFRESH_ONE_TASK = "/api/fish/refresh_one_task";
    /// <summary>
    /// The fetch answers MsgUserFishTechData, while packing, upgrading and both speed-ups answer
    /// MsgUserFishTechSingle. After any of those four the caller has to merge one entry into the
    /// data it fetched.
    /// </summary>
    [Reply<MsgUserFishTechData>] public const string SERVER_API_FISH_TECH_FETCH_DATA = "/api/fish/fetch_tech_data";
    [Reply<MsgUserFishTechSingle>] public const string SERVER_API_FISH_TECH_PACK_SINGLE = "/api/fish/tech_pack_single";
    [Reply<MsgUserFishTechSingle>] public const string SERVER_API_FISH_TECH_UPGRADE = "/api/fish/tech_upgrade";
    [Reply<MsgUserFishTechSingle>] public const string SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM = "/api/fish/tech_upgrade_acc_by_item";
    [Reply<MsgUserFishTechSingle>] public const string SERVER_API_FISH_TECH_UPGRADE_ACC_BY_AD = "/api/fish/tech_upgrade_acc_by_ad";
    /// <summary>
    /// The match weather is under /api/fish/ and not /api/fish_match/, and it shares
    /// MsgUserFishWeather with ordinary fishing. Neither the prefix nor the type separates the two
    /// kinds of weather; the full path does.
    /// </summary>
    [Reply<MsgUserFishWeather>] public const string SERVER_API_FISH_MATCH_FETCH_WEATHER = "/api/fish/fetch_fish_match_weather";
    [Reply<MsgUserFishWeather>] public const string SERVER_API_FISH_MATCH_REFRESH_WEATHER = "/api/fish/refresh_fish_match_weather";
    /// <summary>
    /// From here to the end of the group the paths are test operations without a Reply, mixed into
    /// /api/fish/ with the game's own. Code that wants to leave test paths out can't rely on
    /// /api/dev/ alone.
    /// </summary>
    public const string SERVER_API_DEV_TEST_ADD_FISH_BAIT = "/api/fish/test_add_fish_bait";
    public const string SERVER_API_DEV_TEST_ADD_FISH = "/api/fish/test_add_fish";
    public const string SERVER_API_DEV_TEST_SET_FISH_EQUIP_LEVEL = "/api/fish/test_set_equip_level";
    public const string SERVER_API_TEST_RESET_FISH_HOOK = "/api/fish/test_reset_fish_hook";
    public const string SERVER_API_TEST_RESET_FISH_TANK = "/api/fish/test_reset_fish_tank";
    public const string SERVER_API_TEST_SET_FISH_TANK = "/api/fish/test_set_fish_tank";
    public const string SERVER_API_TEST_SET_FISH_WEATHER = "/api/fish/test_set_fish_weather";
    public const string SERVER_API_TEST_UNLOCK_POOL = "/api/fish/test_unlock_fish_pool";
    public const string SERVER_API_TEST_RESET_FISH_TASK = "/api/fish/test_reset_fish_task";
    public const string SERVER_API_TEST_COMPLETE_FISH_TASK = "/api/fish/test_complete_fish_task";
    public const string SERVER_API_TEST_FISH_MATCH_ADD_MATCH_USER = "/api/fish/test_fish_match_add_match_user";

    /// <summary>
    /// Constants for this prefix start with either FISH_MATCH or MATCH_FISH, so a search by one of
    /// them misses part of the group; /api/fish_match/ finds the whole of it.
    /// </summary>
    [Reply<MsgFishMatchMain>] public const string SERVER_API_FISH_MATCH_FETCH_DATA = "/api/fish_match/match_fetch_data";
    [Reply<MsgUserFishMatchStartResult>] public const string SERVER_API_FISH_MATCH_FISH_START = "/api/fish_match/match_fish_start";
    [Reply<MsgUserFishMatchOverResult>] public const string SERVER_API_FISH_MATCH_FISH_OVER = "/api/fish_match/match_fish_over";
    [Reply<MsgUserMatchAutoFishResult>] public const string SERVER_API_MATCH_FISH_AUTO_FISH = "/api/fish_match/match_auto_fish";
    [Reply<MsgUserMatchCommit>] public const string SERVER_API_MATCH_FISH_COMMIT = "/api/fish_match/match_commit";
    [Reply<MsgFishMatchRank>] public const string SERVER_API_MATCH_FISH_GET_RANK = "/api/fish_match/match_get_rank";
    /// <summary>
    /// Answers MsgFishMatchData, while fetching the match answers MsgFishMatchMain, so the reward
    /// can't simply replace the fetched state.
    /// </summary>
    [Reply<MsgFishMatchData>] public const string SERVER_API_FISH_MATCH_GIVE_REWARD = "/api/fish_match/match_give_reward";

    public const string SERVER_API_TEST_ADD_CHALLENGE_NUM = "/api/bounty/test_add_challenge_num";
    public const string SERVER_API_TEST_UNLOCK_ALL_BOSS = "/api/bounty/test_unlock_all_boss";
    public const string SERVER_API_TEST_ADD_FIGHT_PLAYER = "/api/bounty/test_add_fight_player";
    public const string SERVER_API_TEST_FINISH_FIGHT = "/api/bounty/test_add_finish_fight";
    /// <summary>
    /// Leaving a fight answers the same MsgUserBounty as this pull, so a caller is back at the full
    /// type of the bounty screen without a second request.
    /// </summary>
    [Reply<MsgUserBounty>] public const string SERVER_API_BOUNTY_DATA = "/api/bounty/pull_data";
    [Reply<MsgBountyBaseInfo>] public const string SERVER_API_BOUNTY_BASE_DATA = "/api/bounty/pull_base_data";
    [Reply<MsgBountyBossInfo>] public const string SERVER_API_BOUNTY_UNLOCK_BOSS = "/api/bounty/unlock_boss";
    /// <summary>
    /// Entering a fight and asking for its data answer the same MsgBountyBossFightData. A caller
    /// can thus use one handler for the first view of a fight and for later updates to it.
    /// </summary>
    [Reply<MsgBountyBossFightData>] public const string SERVER_API_BOUNTY_ENTER_FIGHT = "/api/bounty/enter_fight";
    [Reply<MsgUserBounty>] public const string SERVER_API_BOUNTY_EXIT_FIGHT = "/api/bounty/exit_fight";
    [Reply<MsgBountyFightFinishData>] public const string SERVER_API_BOUNTY_FINISH_FIGHT = "/api/bounty/finish_fight";
    [Reply<MsgBountyBossFightData>] public const string SERVER_API_BOUNTY_GET_FIGHT_DATA = "/api/bounty/get_fight_data";
    [Reply<MsgBountyBossData>] public const string SERVER_API_BOUNTY_REFRESH_BOSS = "/api/bounty/refresh_boss";
    /// <summary>
    /// Reports back by result code alone. A caller that wants the fight's state afterwards has to
    /// ask for the fight data, whose path is just above.
    /// </summary>
    [Reply] public const string SERVER_API_BOUNTY_EXTRA_DAMAGE = "/api/bounty/extra_damage";
    [Reply<MsgUserBountyInfo>] public const string SERVER_API_BOUNTY_BUY_CHALLENGE_NUM = "/api/bounty/buy_challenge_num";
    [Reply<MsgBountyBossData>] public const string SERVER_API_BOUNTY_GET_BOSS_DATA = "/api/bounty/get_boss_data";

    /// <summary>
    /// The five wings paths share MsgUserWings: buying, changing, levels and stages can be treated
    /// as a fresh pull. A change to how that message is read has to hold for all of them.
    /// </summary>
    [Reply<MsgUserWings>] public const string SERVER_API_WINGS_PULL_DATA = "/api/wings/wings_pull_data";
    [Reply<MsgUserWings>] public const string SERVER_API_WINGS_LEVEL_UP = "/api/wings/wings_level_up";
    [Reply<MsgUserWings>] public const string SERVER_API_WINGS_STAGE_UP = "/api/wings/wings_stage_up";
    [Reply<MsgUserWings>] public const string SERVER_API_WINGS_BUY = "/api/wings/wings_buy";
    [Reply<MsgUserWings>] public const string SERVER_API_WINGS_CHANGE = "/api/wings/wings_change";

    /// <summary>
    /// A bare number, so it is decoded like the server switch and the arena rank reward and not as
    /// a message.
    /// </summary>
    [Reply<int>] public const string SERVER_API_ONLINE_TIME_STATISTIC = "/api/online_time/statistic";

    [Reply<MsgUserRewardGiftOnline>] public const string SERVER_API_GIFT_ONLINE_REWARD = "/api/gift_online/reward";

    [Reply<MsgProvideData>] public const string SERVER_API_CHECK_USER_BASIC_INFO = "/api/check_user/basic_info";
    /// <summary>
    /// The gem info of a checked user has the type that changing one's own gems answers. As with a
    /// visited farm, the caller has to tell by the request whose data it holds.
    /// </summary>
    [Reply<MsgUserGemBaseInfo>] public const string SERVER_API_CHECK_USER_GEM_INFO = "/api/check_user/gem_info";
    /// <summary>
    /// Uses MsgCheckUserRelic, not the MsgUserRelic of the relic paths, so the player's own relic
    /// handler can't take this answer.
    /// </summary>
    [Reply<MsgCheckUserRelic>] public const string SERVER_API_CHECK_USER_RELIC_INFO = "/api/check_user/relic_info";

    /// <summary>
    /// Each reward path in this group answers the same MsgUserSocial as the fetch, so a claim needs
    /// no second request for a handler that takes that type.
    /// </summary>
    [Reply<MsgUserSocial>] public const string SERVER_API_SOCIAL_FETCH_DATA = "/api/social/fetch_social_data";
    [Reply<MsgUserSocial>] public const string SERVER_API_SOCIAL_GET_BIND_REWARD = "/api/social/get_bind_reward";
    [Reply<MsgUserSocial>] public const string SERVER_API_SOCIAL_GET_DAILY_SHARE_REWARD = "/api/social/get_daily_share_reward";
    [Reply<MsgUserSocial>] public const string SERVER_API_SOCIAL_GET_PRAISE_REWARD = "/api/social/get_praise_reward";

    [Reply<MsgMountAndInfo>] public const string SERVER_API_MOUNT_BASE_INFO = "/api/mount/base_info";
    /// <summary>
    /// Training once and training by one key have separate result types, MsgMountAndTrainResult and
    /// MsgMountAndOneKeyTrainResult. Advancing and riding share MsgMount; unlocking answers
    /// MsgMountInfos instead, and so can't join their handler.
    /// </summary>
    [Reply<MsgMountAndTrainResult>] public const string SERVER_API_MOUNT_TRAIN = "/api/mount/train_mount";
    [Reply<MsgMount>] public const string SERVER_API_MOUNT_ADVANCE = "/api/mount/advance_mount";
    [Reply<MsgMountInfos>] public const string SERVER_API_MOUNT_UNLOCK = "/api/mount/unlock_mount";
    [Reply<MsgMount>] public const string SERVER_API_MOUNT_RIDE = "/api/mount/ride_mount";
    [Reply<MsgMountAndOneKeyTrainResult>] public const string SERVER_API_MOUNT_ONE_KEY_TRAIN = "/api/mount/one_key_train_mount";

    [Reply<MsgUserGemInfo>] public const string SERVER_API_GEM_PULL_GEM_DATA = "/api/gem/pull_gem_data";
    /// <summary>
    /// Answers MsgUserGemBaseInfo where the pull answers MsgUserGemInfo. A change therefore updates
    /// part of what the caller keeps for gems and can't be stored in place of the pulled message.
    /// </summary>
    [Reply<MsgUserGemBaseInfo>] public const string SERVER_API_GEM_CHANGE = "/api/gem/change";
    [Reply<MsgUserGemCompound>] public const string SERVER_API_GEM_COMPOUND = "/api/gem/compound";
    [Reply<MsgUserGemAllPolishInfo>] public const string SERVER_API_GEM_PULL_POLISH_DATA = "/api/gem/pull_polish_data";
    [Reply<MsgUserGemPolishResult>] public const string SERVER_API_GEM_POLISH = "/api/gem/polish";
    public const string SERVER_API_TEST_GET_GEM = "/api/gem/test_get_gem";
    public const string SERVER_API_TEST_GET_ALL_GEMS = "/api/gem/test_get_all_gems";
    public const string SERVER_API_TEST_GET_ALL_GEM_STONES = "/api/gem/test_get_all_gem_stones";

    public const string SERVER_API_CARD_PRIVILEGE_PULL_DATA = "/api/card_privilege/pull_data";
    public const string SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD = "/api/card_privilege/get_everyday_reward";
    /// <summary>
    /// The two card privilege operations each exist twice, and the pair ending in v104 declares a
    /// Reply. Constant, path and message carry the same suffix, so switch all three together when
    /// moving a caller from one pair to the other.
    /// </summary>
    [Reply<MsgUserCardPrivilegeInfoV104>] public const string SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104 = "/api/card_privilege/pull_data_v104";
    [Reply<MsgUserCardPrivilegeInfoV104>] public const string SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD_V104 = "/api/card_privilege/get_everyday_reward_v104";

    public const string SERVER_API_BUY = "/api/buy/buy";
    /// <summary>
    /// Here the test path declares a flag and the buy path above it declares nothing, the reverse
    /// of what the names suggest. Go by the attribute, not the name, when deciding whether an
    /// answer can be decoded.
    /// </summary>
    [Reply<bool>] public const string SERVER_API_BUY_TEST = "/api/buy/test_buy";

    public const string SERVER_API_TEST_DEV_SEND_MESAGE = "/api/robot/test_send_message";

    [Reply<MsgNewbieGiftResult>] public const string SERVER_API_GIFT_GET_NEWBIE_INFO = "/api/gift/get_newbie_info";

    /// <summary>
    /// The pull and the daily, weekly and monthly purchases share MsgUserSpecialGift. The type
    /// doesn't tell which of the gifts was bought; the path does.
    /// </summary>
    [Reply<MsgUserSpecialGift>] public const string SERVER_API_SPECIAL_GIFT = "/api/special_gift/pull_data";
    [Reply<MsgUserSpecialGift>] public const string SERVER_API_BUY_DAILY_SPECIAL_GIFT = "/api/special_gift/buy_daily_gift";
    [Reply<MsgUserSpecialGift>] public const string SERVER_API_BUY_WEEKLY_SPECIAL_GIFT = "/api/special_gift/buy_weekly_gift";
    [Reply<MsgUserSpecialGift>] public const string SERVER_API_BUY_MONTHLY_SPECIAL_GIFT = "/api/special_gift/buy_monthly_gift";

    [Reply<MsgUserSpaceRift>] public const string SERVER_API_SPACE_RIFT_PULL_DATA = "/api/space_rift/pull_data";
    [Reply<MsgSpaceRiftChallenge>] public const string SERVER_API_SPACE_RIFT_CHALLENGE = "/api/space_rift/challenge";
    /// <summary>
    /// Answers a number while the other space rift paths answer messages, so the rift's state isn't
    /// in this reply. A caller that needs it after a claim has to pull the data again.
    /// </summary>
    [Reply<int>] public const string SERVER_API_SPACE_RIFT_GET_REWARD = "/api/space_rift/get_reward";
    [Reply<MsgSpaceRiftRank>] public const string SERVER_API_SPACE_RIFT_GET_RANK = "/api/space_rift/get_rank";

    [Reply<MsgCustomGiftTrigger>] public const string SERVER_API_CUSTOM_GIFT_LOGIN_CHECK = "/api/custom_gift/login_check";
    [Reply<MsgCustomGiftBuyCheck>] public const string SERVER_API_CUSTOM_GIFT_BUY_CHECK = "/api/custom_gift/buy_check";

    [Reply<MsgUserCompleteGuide>] public const string SERVER_API_GUIDE_PULL_DATA = "/api/guide/pull_data";
    /// <summary>
    /// Recording a finished guide answers no data. The caller has to add the guide to its own
    /// record after success, or pull MsgUserCompleteGuide again.
    /// </summary>
    [Reply] public const string SERVER_API_GUIDE_ADD_COMPLETED_GUIDE = "/api/guide/add_completed_guide";
    public const string SERVER_API_GUIDE_TEST_CLEAR_GUIDE_RECORD = "/api/guide/test_clear_guide_record";
    public const string SERVER_API_GUIDE_TEST_SKIP_ALL_GUIDE = "/api/guide/test_skil_all_guide";

    /// <summary>
    /// Both preview reward paths answer the same MsgUserFuncOpenInfo as this pull. Marking a
    /// function as shown answers nothing, so that change has to be kept by the caller itself.
    /// </summary>
    [Reply<MsgUserFuncOpenInfo>] public const string SERVER_API_FUNC_PULL_DATA = "/api/func/pull_func_data";
    [Reply] public const string SERVER_API_FUNC_ADD_SHOWED_FUNC = "/api/func/add_showed_func";
    [Reply<MsgUserFuncOpenInfo>] public const string SERVER_API_FUNC_PREVIEW_GET_REWARD = "/api/func/get_preview_reward";
    [Reply<MsgUserFuncOpenInfo>] public const string SERVER_API_FUNC_PREVIEW_GET_REWARD_SINGLE = "/api/func/get_preview_reward_single";

    /// <summary>
    /// Creating a guild answers the same MsgUserGuildBaseInfo as this pull, but joining one, by
    /// choice or at random, answers MsgGuildJoin. The ways into a guild therefore need two
    /// different follow-ups.
    /// </summary>
    [Reply<MsgUserGuildBaseInfo>] public const string SERVER_API_GUILD_PULL_DATA = "/api/guild/pull_user_guild_data";
    [Reply<MsgGuildList>] public const string SERVER_API_GUILD_RECOMMEND = "/api/guild/recommend";
    [Reply<MsgGuildJoin>] public const string SERVER_API_GUILD_JOIN = "/api/guild/join";
    [Reply<MsgUserGuildBaseInfo>] public const string SERVER_API_GUILD_CREATE = "/api/guild/create";
    [Reply<MsgGuildList>] public const string SERVER_API_GUILD_SEARCH = "/api/guild/search";
    public const string SERVER_API_GET_ALL_GUILD = "/api/guild/get_all_guild";
    [Reply<MsgGuildUserList>] public const string SERVER_API_GUILD_GET_ALL_MEMBERS = "/api/guild/get_all_members";
    [Reply<MsgGuildRequestList>] public const string SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO = "/api/guild/get_all_be_requested_info";
    /// <summary>
    /// Most guild management paths in this stretch answer a result code alone. The member list or
    /// guild a caller has on screen is then out of date until it changes its copy or asks again.
    /// </summary>
    [Reply] public const string SERVER_API_GUILD_DISMISS_MEMBER = "/api/guild/dismiss_member";
    [Reply] public const string SERVER_API_GUILD_CHANGE_MEMBER_ROLE = "/api/guild/change_member_role";
    [Reply] public const string SERVER_API_GUILD_EXIT_GUILD = "/api/guild/exit_guild";
    /// <summary>
    /// Declares a flag among neighbours that answer nothing. A successful result code is thus not
    /// the whole answer here: the flag has to be read as well.
    /// </summary>
    [Reply<bool>] public const string SERVER_API_GUILD_HANDLE_APPLY = "/api/guild/handle_apply";
    [Reply] public const string SERVER_API_GUILD_CHANGE_CHAIRMAN = "/api/guild/change_chairman";
    [Reply] public const string SERVER_API_GUILD_MODIFY_JOIN_STRAGEGY = "/api/guild/modify_join_stragegy";
    [Reply] public const string SERVER_API_GUILD_MODIFY_ANNOUNCE = "/api/guild/modify_announce";
    [Reply] public const string SERVER_API_GUILD_RENAME = "/api/guild/rename";
    [Reply<MsgGuild>] public const string SERVER_API_GUILD_CHECK_GUILD_DATA = "/api/guild/check_guild_data";
    [Reply<MsgFetchBatchGuilds>] public const string SERVER_API_GUILD_FETCH_BATCH_GUILDS_INFO = "/api/guild/fetch_batch_guilds_info";
    [Reply] public const string SERVER_API_GUILD_BUY_SPREAD = "/api/guild/buy_spread";
    /// <summary>
    /// The query answers a list of MsgGuildAccelerateEachother, while requesting and handling one
    /// answer a single entry, which the caller has to add to its list or put in place of the old
    /// one.
    /// </summary>
    [Reply<List<MsgGuildAccelerateEachother>>] public const string SERVER_API_GUILD_GET_ACCELERATE_EACHOTHER_INFOS = "/api/guild/get_accelerate_eachother_infos";
    [Reply<MsgGuildAccelerateEachother>] public const string SERVER_API_GUILD_REQUEST_ACCELERATE_EACHOTHER = "/api/guild/request_accelerate_eachother";
    [Reply<MsgGuildAccelerateEachother>] public const string SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER = "/api/guild/handle_accelerate_eachother";
    [Reply<MsgGuildImpeach>] public const string SERVER_API_GUILD_IMPEACH_CHAIRMAN = "/api/guild/impeach_chairman";
    [Reply<MsgGuildJoin>] public const string SERVER_API_GUILD_RANDOM_JOIN = "/api/guild/random_join";
    /// <summary>
    /// Four shapes occur in the guild tasks: the pull gives MsgGuildTaskInfo, buying reward times
    /// MsgGuildTaskBaseInfo, a claimed reward one MsgGuildTask, and both refreshes a list of
    /// MsgGuildTask. Each updates a different share of the caller's state.
    /// </summary>
    [Reply<MsgGuildTaskInfo>] public const string SERVER_API_GUILD_PULL_TASK_DATA = "/api/guild/pull_task_data";
    [Reply<MsgGuildTaskBaseInfo>] public const string SERVER_API_GUILD_BUY_TASK_REWARD_TIMES = "/api/guild/buy_task_reward_times";
    [Reply<MsgGuildTask>] public const string SERVER_API_GUILD_GET_TASK_REWARD = "/api/guild/get_task_reward";
    [Reply<List<MsgGuildTask>>] public const string SERVER_API_GUILD_BUY_REFRESH_ALL_TASKS = "/api/guild/buy_refresh_all_tasks";
    [Reply<List<MsgGuildTask>>] public const string SERVER_API_GUILD_CHECK_REFRESH_REWARDED_TASKS = "/api/guild/check_refresh_rewarded_tasks";
    [Reply<MsgGuildShop>] public const string SERVER_API_GUILD_PULL_SHOP_DATA = "/api/guild/pull_shop_data";
    /// <summary>
    /// Refreshing, buying and checking the shop answer MsgGuildShopBaseInfo, not the MsgGuildShop
    /// of the pull, so they can share a handler among themselves but can't replace the pulled shop.
    /// </summary>
    [Reply<MsgGuildShopBaseInfo>] public const string SERVER_API_GUILD_BUY_REFRESH_SHOP = "/api/guild/buy_refresh_shop";
    [Reply<MsgGuildShopBaseInfo>] public const string SERVER_API_GUILD_BUY_SHOP_ITEM = "/api/guild/buy_shop_item";
    [Reply<MsgGuildShopBaseInfo>] public const string SERVER_API_GUILD_CHECK_REFRESH_SHOP = "/api/guild/check_refresh_shop";
    [Reply<List<MsgGuildWelfare>>] public const string SERVER_API_GUILD_PULL_WELFARE_DATA = "/api/guild/pull_welfare_data";
    /// <summary>
    /// Claiming one welfare reward answers nothing, while claiming them by one key answers the list
    /// again. After a single claim the caller has to mark the entry itself or pull the list.
    /// </summary>
    [Reply] public const string SERVER_API_GUILD_GET_WELFARE_REWARD = "/api/guild/get_welfare_reward";
    [Reply<List<MsgGuildWelfare>>] public const string SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD = "/api/guild/one_key_get_welfare_reward";

    /// <summary>
    /// Newer and old messages arrive in the same MsgChatChannelMessageList. The type doesn't say to
    /// which end of the history a batch belongs, so the caller has to decide that from the path it
    /// posted to.
    /// </summary>
    [Reply<MsgChatChannelMessageList>] public const string SERVER_API_CHAT_MESSAGE_GET = "/api/chat/message_get";
    [Reply<MsgChatChannelMessageList>] public const string SERVER_API_CHAT_MESSAGE_GET_OLD = "/api/chat/message_get_old";
    public const string SERVER_API_CHAT_CHANNEL_LANG_LIST = "/api/chat/channel_lang_list";
    public const string SERVER_API_CHAT_CHANNEL_LANG_SWITCH = "/api/chat/channel_lang_switch";
    public const string SERVER_API_CHAT_CHANNEL_RECORD_LIST = "/api/chat/channel_record_list";
    public const string SERVER_API_CHAT_CHANNEL_RECORD_DELETE_P2P = "/api/chat/channel_record_delete_p2p";
    public const string SERVER_API_CHAT_CHANNEL_GET = "/api/chat/channel_get";
    /// <summary>
    /// Sending answers a number, not the message as stored, so a caller that shows the sent text
    /// has to use its own copy or fetch the channel again.
    /// </summary>
    [Reply<int>] public const string SERVER_API_CHAT_MESSAGE_SEND = "/api/chat/message_send";
    [Reply<MsgTranslateTextResult>] public const string SERVER_API_CHAT_TRANSLATE_MESSAGE = "/api/chat/translate_message";

    /// <summary>
    /// Don't confuse this group with the seven days gift: the paths are /api/seven_day_task/ here
    /// and /api/seven_days_gift/ there. The final reward answers the whole MsgSevenDayTask, a task
    /// reward MsgSevenDayTaskInfo.
    /// </summary>
    [Reply<MsgSevenDayTask>] public const string SERVER_API_SEVEN_DAY_TASK_BASE_INFO = "/api/seven_day_task/base_info";
    [Reply<MsgSevenDayTaskInfo>] public const string SERVER_API_SEVEN_DAY_TASK_GET_REWARD = "/api/seven_day_task/get_task_reward";
    [Reply<MsgSevenDayTask>] public const string SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD = "/api/seven_day_task/get_final_reward";

    [Reply<MsgUserDailyTask>] public const string SERVER_API_DAILY_TASK_DATA = "/api/daily_task/pull_data";
    /// <summary>
    /// A task reward has its own message, while the activation reward answers the MsgUserDailyTask
    /// of the pull. The weekly task group below differs in this: its three paths share one type.
    /// </summary>
    [Reply<MsgUserDailyTaskReward>] public const string SERVER_API_GET_DAILY_TASK_REWARD = "/api/daily_task/get_task_reward";
    [Reply<MsgUserDailyTask>] public const string SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD = "/api/daily_task/get_activation_reward";

    [Reply<MsgUserWeeklyTask>] public const string SERVER_API_WEEKLY_TASK_PULL_INFO = "/api/weekly_task/pull_data";
    [Reply<MsgUserWeeklyTask>] public const string SERVER_API_WEEKLY_TASK_GET_COMPLETE_ACTIVATION = "/api/weekly_task/get_complete_activation";
    [Reply<MsgUserWeeklyTask>] public const string SERVER_API_WEEKLY_TASK_GET_ACTIVATION_REWARD = "/api/weekly_task/get_activation_reward";

    /// <summary>
    /// Attire and scenes offer the same four operations, but with separate messages. Within each
    /// group one handler is enough; between the groups neither the path nor the type can be shared.
    /// </summary>
    [Reply<MsgFashionAttire>] public const string SERVER_API_FASHION_ATTIRE_PULL_INFO = "/api/fashion_attire/pull_data";
    [Reply<MsgFashionAttire>] public const string SERVER_API_FASHION_ATTIRE_EQUIP = "/api/fashion_attire/equip";
    [Reply<MsgFashionAttire>] public const string SERVER_API_FASHION_ATTIRE_UNLOCK = "/api/fashion_attire/unlock";
    [Reply<MsgFashionAttire>] public const string SERVER_API_FASHION_ATTIRE_LEVLE_UP = "/api/fashion_attire/level_up";

    [Reply<MsgFashionScene>] public const string SERVER_API_FASHION_SCENE_PULL_INFO = "/api/fashion_scene/pull_data";
    [Reply<MsgFashionScene>] public const string SERVER_API_FASHION_SCENE_EQUIP = "/api/fashion_scene/equip";
    [Reply<MsgFashionScene>] public const string SERVER_API_FASHION_SCENE_UNLOCK = "/api/fashion_scene/unlock";
    [Reply<MsgFashionScene>] public const string SERVER_API_FASHION_SCENE_LEVLE_UP = "/api/fashion_scene/level_up";

    [Reply<MsgLevelFund>] public const string SERVER_API_LEVEL_FUND_PULL = "/api/level_fund/pull";
    /// <summary>
    /// Answers MsgLevelFundPickAward and not the MsgLevelFund of the pull, so the fund's state
    /// isn't replaced by claiming.
    /// </summary>
    [Reply<MsgLevelFundPickAward>] public const string SERVER_API_LEVEL_FUND_GET_AWARD = "/api/level_fund/get_award";

    [Reply<MsgGoddessChapter>] public const string SERVER_API_GODDESS_CHAPTER_PULL_DATA = "/api/goddess/chapter_pull_data";
    /// <summary>
    /// Claiming one task reward answers nothing, but claiming all of them answers
    /// MsgGoddessChapter. Only after the second does the caller hold a new chapter state without
    /// another pull.
    /// </summary>
    [Reply] public const string SERVER_API_GODDESS_CHAPTER_GET_TASK_REWARD = "/api/goddess/chapter_get_task_reward";
    [Reply<MsgGoddessChapter>] public const string SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD = "/api/goddess/chapter_get_all_reward";
    /// <summary>
    /// Answers a fight report without declaring any chapter state, so a caller that has to show
    /// progress after the fight needs the chapter pull as well.
    /// </summary>
    [Reply<MsgFightReport>] public const string SERVER_API_GODDESS_CHAPTER_FIGHT = "/api/goddess/chapter_fight";
    [Reply<MsgGoddess>] public const string SERVER_API_GODDESS_PULL_DATA = "/api/goddess/pull_data";
    [Reply<MsgGoddess>] public const string SERVER_API_GODDESS_UNSEAL = "/api/goddess/unseal";
    [Reply<MsgGoddessSkillUpgrade>] public const string SERVER_API_GODDESS_SKILL_UPGRADE = "/api/goddess/skill_upgrade";
    /// <summary>
    /// Nothing comes back but the result code, whereas unsealing, awaking and activating godpower
    /// answer the MsgGoddess of the pull. The chosen skill has to be kept by the caller.
    /// </summary>
    [Reply] public const string SERVER_API_GODDESS_CHANGE_SKILL = "/api/goddess/change_skill";
    [Reply<MsgGoddess>] public const string SERVER_API_GODDESS_AWAKING_GODDESSHOOD = "/api/goddess/awking_goddesshood";
    [Reply<MsgGoddess>] public const string SERVER_API_GODDESS_ACTIVE_GODPOWER = "/api/goddess/active_godpower";
    [Reply<MsgGoddessGodpowerTask>] public const string SERVER_API_GODDESS_PULL_GODPOWER_TASK_DATA = "/api/goddess/pull_godpower_task_data";

    /// <summary>
    /// These test paths begin with /api/test/goddess/, a third place for test operations beside
    /// /api/dev/ and the feature prefixes. A rule for /api/goddess/ doesn't cover them.
    /// </summary>
    public const string SERVER_API_TEST_GODDESS_CHANGE_CHAPTER = "/api/test/goddess/test_change_chapter";
    public const string SERVER_API_TEST_GODDESS_CHANGE_UNSEAL = "/api/test/goddess/test_change_unseal";
    public const string SERVER_API_TEST_GODDESS_CHANGE_GODHOOD = "/api/test/goddess/test_change_godhood";
    public const string SERVER_API_TEST_GODDESS_CHANGE_GODPOWER = "/api/test/goddess/test_change_godpower";

    [Reply<MsgFestivityData>] public const string SERVER_API_GET_FESTIVITY = "/api/festivity/get_festivity";
    [Reply<MsgHoard>] public const string SERVER_API_GET_HOARD_REWARD = "/api/festivity/get_hoard_reward";
    [Reply<MsgHoard>] public const string SERVER_API_GET_HOARD_DATA = "/api/festivity/get_hoard_data";
    [Reply<MsgActivityChallenge>] public const string SERVER_API_GET_ACTIVITY_CHALLENGE_DATA = "/api/festivity/get_activity_challenge_data";
    [Reply<MsgActivityChallenge>] public const string SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD = "/api/festivity/get_activity_challenge_reward";
    /// <summary>
    /// A list, unlike the rest of the festivity paths, which answer one message each; its element
    /// type has to be taken from the generic argument.
    /// </summary>
    [Reply<List<MsgUserFestivityCoin>>] public const string SERVER_API_GET_FESTIVITY_COIN_DATA = "/api/festivity/get_festivity_coin_data";
    [Reply<MsgUserFestivityGift>] public const string SERVER_API_GET_FESTIVITY_GIFT_DATA = "/api/festivity/get_festivity_gift_data";
    [Reply<MsgUserFestivityGift>] public const string SERVER_API_BUY_FESTIVITY_FREE_GIFT = "/api/festivity/buy_festivity_free_gift";
    [Reply<MsgUserFestivitySuperShop>] public const string SERVER_API_GET_FESTIVITY_SUPER_SHOP_DATA = "/api/festivity/get_festivity_super_shop_data";
    [Reply<MsgUserFestivitySuperShop>] public const string SERVER_API_BUY_FESTIVITY_SUPER_SHOP_ITEM = "/api/festivity/buy_festivity_super_shop_item";
    /// <summary>
    /// The new activity challenge uses NewMsgActivityChallenge, a type unrelated to
    /// MsgActivityChallenge as far as the attribute goes. The old and new pairs need separate
    /// handlers, and data and reward within a pair can share one.
    /// </summary>
    [Reply<NewMsgActivityChallenge>] public const string SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_DATA = "/api/festivity/get_new_activity_challenge_data";
    [Reply<NewMsgActivityChallenge>] public const string SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_REWARD = "/api/festivity/get_new_activity_challenge_reward";

    [Reply<MsgUserCardIronsmithWeekly>] public const string SERVER_API_IRONSMITH_PULL_DATA = "/api/ironsmith/pull_data";
    [Reply<MsgUserCardIronsmithWeekly>] public const string SERVER_API_IRONSMITH_GET_EVERYDAY_REWARD = "/api/ironsmith/get_everyday_reward";

    /// <summary>
    /// Pull, day reward and item reward each have a different message, so neither claim can be
    /// stored in place of the pull; the caller has to update the matching part.
    /// </summary>
    [Reply<MsgUserChargeAdditionPull>] public const string SERVER_API_CHARGE_ADDITION_PULL_DATA = "/api/charge_addition/pull_data";
    [Reply<MsgUserChargeAdditionBase>] public const string SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD = "/api/charge_addition/get_day_reward";
    [Reply<MsgUserChargeAdditionItem>] public const string SERVER_API_CHARGE_ADDITION_GET_ITEM_REWARD = "/api/charge_addition/get_item_reward";

    public const string SERVER_API_CHARGE_NUM_PULL_DATA = "/api/charge_num/pull_data";
    /// <summary>
    /// Declares MsgUserChargeNum while the pull above declares nothing, so the attribute gives this
    /// group's data type on the claim alone.
    /// </summary>
    [Reply<MsgUserChargeNum>] public const string SERVER_API_CHARGE_NUM_GET_REWARD = "/api/charge_num/get_reward";

    /// <summary>
    /// Three kinds of state share the /api/partner_adventure/ prefix: tasks, gifts and the
    /// adventure itself. Within each, the actions answer the type of its own pull, so three
    /// handlers cover them, and the red dot path adds a fourth type.
    /// </summary>
    [Reply<MsgPartnerAdventureTask>] public const string SERVER_API_PARTNER_ADVENTURE_TASK_PULL_DATA = "/api/partner_adventure/task_pull_data";
    [Reply<MsgPartnerAdventureTask>] public const string SERVER_API_PARTNER_ADVENTURE_TASK_GET_REWARD = "/api/partner_adventure/task_get_reward";
    [Reply<MsgPartnerAdventureGift>] public const string SERVER_API_PARTNER_ADVENTURE_GIFT_PULL_DATA = "/api/partner_adventure/gift_pull_data";
    [Reply<MsgPartnerAdventureGift>] public const string SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE = "/api/partner_adventure/gift_buy_free";
    [Reply<MsgPartnerAdventure>] public const string SERVER_API_PARTNER_ADVENTURE_PULL_DATA = "/api/partner_adventure/pull_data";
    [Reply<MsgPartnerAdventure>] public const string SERVER_API_PARTNER_ADVENTURE_DISPEL = "/api/partner_adventure/dispel";
    [Reply<MsgPartnerAdventure>] public const string SERVER_API_PARTNER_ADVENTURE_REFRESH_MONSTER = "/api/partner_adventure/refresh_monster";
    [Reply<MsgPartnerAdventureRedDot>] public const string SERVER_API_PARTNER_ADVENTURE_GET_REDDOT = "/api/partner_adventure/get_red_dot";

    [Reply<List<MsgBagItem>>] public const string SERVER_API_BAG_PULL_DATA = "/api/bag/pull_data";
    /// <summary>
    /// Using an item answers one MsgBagItem, while the pull gives the list. The caller has to find
    /// that entry in its bag and update it.
    /// </summary>
    [Reply<MsgBagItem>] public const string SERVER_API_BAG_USE_ITEM = "/api/bag/use_item";

    [Reply<MsgUserCardCommon>] public const string SERVER_API_COMMON_CARD_PULL_DATA = "/api/common_card/pull_data";
    [Reply<MsgUserCardCommon>] public const string SERVER_API_COMMON_CARD_GET_DAILY_REWARD = "/api/common_card/get_daily_reward";

    [Reply<MsgOnceSpecialGift>] public const string SERVER_API_ONCE_SPECIAL_GIFT_PULL_DATA = "/api/once_special_gift/pull_data";

    /// <summary>
    /// The pull answers MsgCommonSummonActivityDatas, but the progress reward answers a single
    /// MsgCommonSummonActivity, so it has to be merged into the pulled data and can't replace it.
    /// Tasks and gifts each keep one type for pull and claim.
    /// </summary>
    [Reply<MsgCommonSummonActivityDatas>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_DATA = "/api/common_summon_activity/pull_data";
    [Reply<MsgCommonSummonActivitySummonResult>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON = "/api/common_summon_activity/summon";
    [Reply<MsgCommonSummonActivity>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD = "/api/common_summon_activity/get_summon_progress_reward";
    /// <summary>
    /// Answers no data, so what the check finds can reach the caller through the result code alone.
    /// </summary>
    [Reply] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_CHECK_OVER = "/api/common_summon_activity/check_over";
    [Reply<MsgCommonSummonActivityTask>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_TASK_DATA = "/api/common_summon_activity/pull_task_data";
    [Reply<MsgCommonSummonActivityTask>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_GET_TASK_REWARD = "/api/common_summon_activity/get_task_reward";
    [Reply<MsgCommonSummonActivityGift>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_GIFT_DATA = "/api/common_summon_activity/pull_gift_data";
    [Reply<MsgCommonSummonActivityGift>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_BUY_FREE_GIFT = "/api/common_summon_activity/buy_free_gift";
    [Reply<MsgCommonSummonActivityRedDot>] public const string SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_REDDOT_DATA = "/api/common_summon_activity/pull_reddot_data";
}
