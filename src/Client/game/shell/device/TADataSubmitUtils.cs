/*
 * Turns what happens in the game into named events with text properties and passes them to
 * PlatformHelper. A feature's event as a rule goes through Send, which makes its values text, and
 * then SendTAEvent, which adds _base; login steps skip both and carry no properties. What is said
 * about the player goes through SetUser, which adds _snapshot instead. Both tables hold functions,
 * not values, and are read afresh for each report, so call these methods after the managers have
 * taken in the change. The class itself remembers nothing between calls.
 */
using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>
/// Reports to the makers of the game how it is played. Features call one of these when something has succeeded and hear nothing
/// back. Without a listener nothing is put together.
/// </summary>
public static class TADataSubmitUtils
{
    /// <summary>Goes with every event.</summary>
    static readonly (string Name, Func<object?> Value)[] _base =
    [
        ("base_open_id", () => User.Instance.Pid),
        ("base_channel_id", PlatformHelper.GetRealU8Channel),
        ("base_sub_channel_id", PlatformHelper.GetRealU8Channel),
        ("base_server_id", () => User.Instance.Entry_Id),
        ("base_role_name", () => User.Instance.Name),
        ("base_role_level", () => User.Instance.Level),
        ("base_role_attack", () => Hero?.GetAttack() ?? 0),
        ("base_role_defense", () => Hero?.GetDefense() ?? 0),
        ("base_role_life", () => Hero?.GetHp() ?? 0),
        ("base_role_speed", () => Hero?.GetSpeed() ?? 0),
        ("base_role_crit", () => Hero?.GetCrit() ?? 0),
        ("base_role_dodge", () => Hero?.GetDodge() ?? 0),
        ("base_role_combo", () => Hero?.GetContinuesHit() ?? 0),
        ("base_role_stun", () => Hero?.GetStun() ?? 0),
        ("base_role_cntr", () => Hero?.GetHitBack() ?? 0),
        ("base_role_steallife", () => Hero?.GetSuckBlood() ?? 0),
        ("base_role_crit_re", () => Hero?.GetIgnoreCrit() ?? 0),
        ("base_role_dodge_re", () => Hero?.GetIgnoreDodge() ?? 0),
        ("base_role_combo_re", () => Hero?.GetIgnoreContinuesHit() ?? 0),
        ("base_role_stun_re", () => Hero?.GetIgnoreStun() ?? 0),
        ("base_role_cntr_re", () => Hero?.GetIgnoreHitBack() ?? 0),
        ("base_role_steallife_re", () => Hero?.GetIgnoreSuckBlood() ?? 0),
        ("base_maintask_id", () => MainTaskManager.Instance.Task_Id),
        ("base_stage_id", () => AdventureManager.Instance.Cur_Adventure),
        ("base_chest", () => Money(MoneyType.Box)),
        ("base_diamond", () => Money(MoneyType.Diamond)),
        ("base_coin", () => Money(MoneyType.Coin)),
        ("base_chest_level", () => UserChestManager.Instance.GetChestLevel()),
        ("base_passport", () => User.Instance.Passport),
        ("base_recharge", () => BuyManager.Instance.Total_Purchase),
    ];

    /// <summary>Goes with everything that is said about the player.</summary>
    static readonly (string Name, Func<object?> Value)[] _snapshot =
    [
        ("role_level_latest", () => User.Instance.Level),
        ("chest_level_latest", () => UserChestManager.Instance.GetChestLevel()),
        ("coin_latest", () => Money(MoneyType.Coin)),
        ("chest_latest", () => Money(MoneyType.Box)),
        ("diamond_latest", () => Money(MoneyType.Diamond)),
        ("maintask_latest", () => MainTaskManager.Instance.Task_Id),
        ("title_latest", () => UserTitleNewManager.Instance.Title_Model?.Current_Title ?? 0),
        ("farm_level_latest", () => UserBaseFarmInfoManager.Instance.Farm_Level),
        ("arena_rank_latest", () => ArenaManager.Instance.Arena_Rank?.My_Rank ?? 0),
        ("newbie_level", () => NewbieGiftManager.Instance.Gift_Id),
        ("month_card_active", () => CardPrivilegeManager.Instance.IsMonthCard()),
        ("year_card_activeyear_card_active", () => CardPrivilegeManager.Instance.IsYearCard()),
        ("battlepass_silver_active", () => BattlePassManager.Instance.Silver_Unlocked),
        ("battlepass_gold_active", () => BattlePassManager.Instance.Gold_Unlocked),
        ("guild_id", () => GuildManager.Instance.User_Guild?.Guild_Id ?? ""),
        ("guild_position", () => GuildManager.Instance.Role),
        ("skytower_level_latest", () => SkyTowerManager.Instance.Current_Level),
        ("skytower_rank_latest", () => SkyTowerManager.Instance.GetUserRank()),
        ("spacerift_damage_latest", () => SpaceRiftManager.Instance.Highest_Damage),
        ("spacerift_rank_latest", () => SpaceRiftManager.Instance.GetWeekRank()),
        ("wing_level_latest", () => UserWingsManager.Instance.Level),
        ("wing_stage_latest", () => UserWingsManager.Instance.Stage),
        ("wing_id_latest", () => UserWingsManager.Instance.GetWinAdvanceConfig()?.id ?? 0),
        ("mount_level_latest", () => UserMountManager.Instance.Level),
        ("partner_level_latest", () => PartnerManager.Instance.Partner_Info_Level),
        ("gem_resonance_level_latest", () => UserGemManager.Instance.Gem_Interact_Level),
    ];

    /// <summary>
    /// Goes out as {}. It can be shared because it is frozen; SendTAEvent and SetUser need a
    /// Dictionary they can write to instead.
    /// </summary>
    static readonly FrozenDictionary<string, string?> _no_data = FrozenDictionary<string, string?>.Empty;

    /// <summary>
    /// Null while the player has no property manager; the entries of _base that use it then report
    /// 0 instead of failing.
    /// </summary>
    static IPropertyProvider? Hero => User.Instance.Property_Manager;

    /// <summary>
    /// Gives an object because the functions in the tables have results of different types; Text
    /// makes digits of it later.
    /// </summary>
    static object Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    // The ways to report

    public static void SendTAEvent(string event_name, Dictionary<string, string?> eventData)
    {
        // Stands before Add, which calls each function in _base and so needs the managers behind
        // them to be there.
        if (PlatformHelper.Listener is null) return;
        // Writes into the caller's own dictionary, so hand over one that nobody else uses. Names
        // in _base win: a caller's own "base_coin" would be overwritten.
        Add(eventData, _base);
        PlatformHelper.SendTAEvent(TAEventType.TYPE_TA_EVENT, event_name, eventData);
    }

    /// <summary>
    /// With no properties given, the event still carries the whole of _base.
    /// </summary>
    public static void SendTAEventNoParam(string event_name) => Send(event_name);

    /// <summary>One step on the way into the game.</summary>
    public static void SendLoginProgress(string event_name) => PlatformHelper.SendTAEvent(TAEventType.TYPE_TA_EVENT, event_name, _no_data);

    /// <summary>
    /// Carries nothing about the player, as it goes the way of the login steps.
    /// PlatformHelper.OnSwitchAccount sends it before reading the new account, so it goes out even
    /// when that account turns out to be unreadable.
    /// </summary>
    public static void SendLogout_role() => SendLoginProgress("logout_role");

    /// <summary>
    /// This and the next two send an empty event name; only the type tells the receiver whether to
    /// set, set once or add.
    /// </summary>
    public static void SetTAUserData(Dictionary<string, string?> eventData) => SetUser(TAEventType.TYPE_TA_USER_SET, "", eventData);
    public static void SetTAUserOnceData(Dictionary<string, string?> eventData) => SetUser(TAEventType.TYPE_TA_USER_SETONCE, "", eventData);
    public static void SetTAUserAddData(Dictionary<string, string?> eventData) => SetUser(TAEventType.TYPE_TA_USER_ADD, "", eventData);

    /// <summary>
    /// The one way through SetUser that has an event name. Although it is an event, it therefore
    /// carries _snapshot and not _base.
    /// </summary>
    public static void SendTAUpdateEvent(string event_name, Dictionary<string, string?> eventData, string update_event_id) =>
        SetUser(TAEventType.TYPE_TA_UPDATE_EVENT, event_name, eventData);

    /// <summary>
    /// The empty dictionary is a new one on each call, because SetUser fills it. What goes out is
    /// _snapshot alone.
    /// </summary>
    public static void UpdateUserInfo() => SetTAUserData([]);
    /// <summary>
    /// While somebody listens, the dictionary handed in is filled up with _snapshot, so the caller
    /// should not use it again for something else.
    /// </summary>
    public static void SetUserLoginInfo(Dictionary<string, string?> eventData) => SetTAUserData(eventData);
    /// <summary>
    /// Sent as set once, unlike the values around it, which are set anew each time. The time goes
    /// as formatted text, not as a number.
    /// </summary>
    public static void SetUserOnceFirstLoginTime(int first_login_time) => SetTAUserOnceData(new() { ["first_login_time"] = TimeUtil.GetStrYMMDDHHMMSS(first_login_time) });
    /// <summary>
    /// The stage is not in _snapshot, so UpdateUserInfo does not renew it. It reaches the player's
    /// data only when this is called or a caller adds it by hand.
    /// </summary>
    public static void SetUserStageIdInfo() => SetTAUserData(new() { ["stage_id_latest"] = Text(AdventureManager.Instance.Cur_Adventure) });
    /// <summary>
    /// Fish_Info must already be loaded: it is read without a null check while the argument is
    /// built, which happens before SetUser asks for a listener.
    /// </summary>
    public static void SetUserFishPoolId() => SetTAUserData(new() { ["fishpool_id_latest"] = $"{FishManager.Instance.Fish_Info.Pool_Id}" });

    public static void SendUserOnLineTime(int day, int time)
    {
        // A time of 0 or less sends nothing; 1 is the least that is reported. The day goes out as
        // the plain number it came in as.
        if (time >= 1) Send("kx_log_online_time", ("kx_day", day), ("kx_time", time));
    }

    public static void SendUserOnLineTimeCumulative(int day, int cumulative_time)
    {
        // The same lower limit as in SendUserOnLineTime, but the day goes through GetStrYMMDD
        // first, and the total is sent as an update event, so it comes with _snapshot.
        if (cumulative_time >= 1) SendTAUpdateEvent("wz_online_time", new() { ["wz_online_date"] = TimeUtil.GetStrYMMDD(day), ["wz_online_value"] = Text(cumulative_time) }, "");
    }

    // Player, chest and tasks

    public static void SendChestOpen(int quality_type, int equip_level) => Send("chest_open", ("equip_quality", quality_type), ("equip_level", equip_level));
    /// <summary>
    /// Has no properties of its own; what the receiver learns of the chest stands in _base.
    /// </summary>
    public static void SendChestStarUp() => Send("chest_star_up");
    /// <summary>
    /// The new level is no argument and goes out only as base_chest_level. UserChestManager must
    /// therefore hold the new level before this is called, or the old one is reported.
    /// </summary>
    public static void SendChestLevelUp() => Send("chest_level_up");
    public static void SendStartDelegateChest(string delegate_config) => Send("start_delegate_chest", ("delegate_config", delegate_config));

    public static void SendTaskReward(int task_id)
    {
        // A task that has no entry in MainTaskConfig is not reported at all, because its sequence
        // number, count_id, comes from that entry.
        if (MainTaskConfig.Get(task_id) is { } task) Send("task_get_reward", ("task_id", task_id), ("task_sequence_id", task.count_id));
    }

    /// <summary>
    /// Reads the level at the moment of the call, so User must have been raised first. The same
    /// number goes out a second time as base_role_level.
    /// </summary>
    public static void SendUserLevel() => Send("hero_level_up", ("hero_level_after", User.Instance.Level));
    public static void SendTitleGet(int title_id) => Send("get_new_title", ("title_id", title_id));
    /// <summary>
    /// Nothing here remembers the former title, so the caller has to keep its id before making the
    /// change.
    /// </summary>
    public static void SendTitleChange(int old_title_id, int title_id) => Send("change_title", ("old_title_id", old_title_id), ("new_title_id", title_id));
    public static void SendAdView(string ad_type) => Send("game_ad_view", ("ad_type", ad_type));
    /// <summary>
    /// The click type is handed on as an enum value, and Text writes the name of its member: "HOME"
    /// for HOME but "wing" for wing. Renaming a member, even only its case, changes what is
    /// reported.
    /// </summary>
    public static void SendButtonClick(TAButtonClickType click_type) => Send("button_click", ("button_type", click_type));
    /// <summary>
    /// The price is written with a decimal point whatever the language of the device, so 4.99 goes
    /// out as "4.99" and not "4,99".
    /// </summary>
    public static void SendChargeClick(string product_id, int product_type, float price, string gift_id) =>
        Send("charge_click", ("product_id", product_id), ("product_type", product_type), ("price", price), ("gift_id", gift_id));
    public static void SendShowFiveStarDialog(int task_id) => Send("five_star_popup", ("task_id", task_id));
    public static void SendClickFiveStarDialog() => Send("five_star_click");
    public static void SendCloseFiveStarDialog() => Send("five_star_cancel");

    // Fights

    public static void SendBattleStart(int stage_id, string battle_type) => Send("battle_start", ("stage_id", stage_id), ("battle_type", battle_type));
    /// <summary>
    /// The cast makes the result a number. Without it, Text would write the name of the enum
    /// member.
    /// </summary>
    public static void SendBattleFinish(int stage_id, FightResult result, int round, string battle_type) =>
        Send("battle_finish", ("stage_id", stage_id), ("result", (int)result), ("round", round), ("battle_type", battle_type));
    /// <summary>
    /// The result is not cast here, so it goes out as a name, while battle_finish sends a number
    /// under the same property. Whoever compares the two events has to translate one of them.
    /// </summary>
    public static void SendBattleResult(int is_skip, FightResult result, string battle_type) =>
        Send("battle_result", ("result", result), ("battle_type", battle_type), ("is_skip", is_skip));
    public static void SendSkyTowerFinish(int stage_id, FightResult result, int rank) =>
        Send("tower_battle_finish", ("stage_id", stage_id), ("result", (int)result), ("rank", rank));
    public static void SendSpaceRiftFinish(int boss_level, FightResult result, int round) =>
        Send("spacerift_battle_finish", ("boss_level", boss_level), ("result", (int)result), ("round", round));
    public static void SendArenaResult(FightResult result, string enemy_uid) => Send("arena_fight", ("result", (int)result), ("enemy_uid", enemy_uid));
    public static void SendHeroboardFightResult(FightResult fight_result, string enemy_uid, int score, int rank) =>
        Send("heroboard_fight", ("result", (int)fight_result), ("enemy_uid", enemy_uid), ("score", score), ("rank", rank));
    public static void SendBountyBattleStart(int boss_id) => Send("bounty_battle_start", ("boss_id", boss_id));
    /// <summary>
    /// The result is an int already, so the caller decides which number stands for which outcome.
    /// </summary>
    public static void SendBountyBattleFinish(int boss_id, int result, int rank, int left_times) =>
        Send("bounty_battle_finsh", ("boss_id", boss_id), ("result", result), ("rank", rank), ("left_times", left_times));
    public static void SendBountyBossUnlock(int boss_id) => Send("bounty_boss_unlock", ("boss_id", boss_id));
    /// <summary>
    /// Result and reward go out exactly as the caller wrote them, since Text leaves strings
    /// unchanged.
    /// </summary>
    public static void SendTreasureExploreStart(string explore_result, string explore_reward, int left_energy) =>
        Send("treasure_explore_start", ("explore_result", explore_result), ("explore_reward", explore_reward), ("left_energy", left_energy));

    // Growth

    public static void SendBuyWings(int wings_id) => Send("buy_wings", ("wings_id", wings_id));
    /// <summary>
    /// Nothing about wings is in _base, so the level passed in is the only one this event carries.
    /// The player's own wing_level_latest changes only with the next report through SetUser.
    /// </summary>
    public static void SendWingsLevelUp(int wings_level_after) => Send("wings_level_up", ("wings_level_after", wings_level_after));
    public static void SendWingsRankUp(int wings_rank_after) => Send("wings_rank_up", ("wings_rank_after", wings_rank_after));
    /// <summary>
    /// Stage, level and progress are sent together because _base says nothing about the mount.
    /// </summary>
    public static void SendMountTrain(int mount_stage, int mount_level, int progress) =>
        Send("mount_train", ("mount_stage", mount_stage), ("mount_level", mount_level), ("progress", progress));
    public static void SendMountLevelUp(int mount_level_after) => Send("mount_level_up", ("mount_level_after", mount_level_after));
    public static void SendMountRankUp(int mount_rank_after) => Send("mount_rank_up", ("mount_rank_after", mount_rank_after));
    public static void SendMountBookUnlock(int mount_id) => Send("mount_book_unlock", ("mount_id", mount_id));
    public static void SendGemPolish(GemStoneType stone_type, string polish_type, string gem_reward) =>
        Send("gem_polish", ("stone_type", stone_type), ("polish_type", polish_type), ("gem_reward", gem_reward));
    public static void SendGemCompound(int gem_id) => Send("gem_compound", ("gem_id", gem_id));
    /// <summary>
    /// A property is a single text, so a caller with several results must join them itself.
    /// SendPartnerSummon does that with a bar: "12" and "7" become "12|7".
    /// </summary>
    public static void SendRelicSummon(int summon_num, string summon_result) => Send("relic_summon", ("summon_num", summon_num), ("summon_result", summon_result));
    public static void SendRelicLevelUp(int relic_id, int relic_level_after) => Send("relic_level_up", ("relic_id", relic_id), ("relic_level_after", relic_level_after));
    public static void SendGoddessChapterFight(int result, string enemy_id) => Send("goddess_chapter_fight", ("result", result), ("enemy_id", enemy_id));
    public static void SendGoddessUnseal(int goddess_unseal_id) => Send("goddess_unseal", ("goddess_unseal_id", goddess_unseal_id));
    public static void SendGoddessAwake(int goddess_godhood_id) => Send("goddess_awake", ("goddess_godhood_id", goddess_godhood_id));
    public static void SendGoddessActive(int goddess_active_id) => Send("goddess_active", ("goddess_active_id", goddess_active_id));
    public static void SendGoddessSkillLevelUp(int goddess_skill_id, int goddess_skill_after) =>
        Send("goddess_skill_levelup", ("goddess_skill_id", goddess_skill_id), ("goddess_skill_after", goddess_skill_after));

    // Partners

    public static void SendPartnerSummon(string summon_type, int summon_num, int guarantees_num, IEnumerable<string> summon_result) => Send(
        "partner_summon", ("summon_type", summon_type), ("summon_num", summon_num), ("guarantees_num", guarantees_num), ("summon_result", string.Join('|', summon_result)));
    public static void SendPartnerLevelUp(int partner_level_after) => Send("partner_level_up", ("partner_level_after", partner_level_after));
    public static void SendPartnerBookUnlock(int partner_id) => Send("partner_book_unlock", ("partner_id", partner_id));

    /// <param name="recycle_dic">How many of each quality.</param>
    public static void SendPartnerRecycle(IReadOnlyDictionary<int, int> recycle_dic, long exp)
    {
        // Built by hand instead of through Send, because which properties there are depends on the
        // qualities recycled.
        var data = new Dictionary<string, string?>();
        // Only qualities 3 to 6 have a name; others are left out. With 10 of quality 3, 1 of
        // quality 6 and 5 of quality 2, blue_num is "10", red_num is "1", and neither the five nor
        // a zero for purple or orange is sent. The range test also keeps the last arm of the
        // switch to quality 6 alone.
        foreach (var (quality, count) in recycle_dic)
            if (quality is >= 3 and <= 6) data[quality switch { 3 => "blue_num", 4 => "purple_num", 5 => "orange_num", _ => "red_num" }] = Text(count);
        // Added whatever the loop found, so even an empty recycle_dic reports the experience.
        data["add_partner_exp"] = Text(exp);
        SendTAEvent("partner_recycle", data);
    }

    // Farm

    public static void SendRecuritElf(int elf_count) => Send("recurit_elf", ("elf_count", elf_count));
    public static void SendUnlockFarmLand(int farm_land_index, int unlock_farm_land_count) =>
        Send("unlock_farm_land", ("farm_land_index", farm_land_index), ("unlock_farm_land_count", unlock_farm_land_count));
    /// <summary>
    /// The count stays a long up to Text and is written out in full, with no cut to an int.
    /// </summary>
    public static void SendCollectFarmCrop(int thing_type, int thing_id, long thing_count) =>
        Send("collect_farm_crop", ("thing_type", thing_type), ("thing_id", thing_id), ("thing_count", thing_count));
    public static void SendUpgradeFarm(int farm_level) => Send("upgrade_farm", ("farm_level", farm_level));

    // Guild

    public static void SendCreateGuild(string guild_id) => Send("guild_create", ("guild_create_id", guild_id));
    public static void SendGetGuildTaskReward(int guild_task_id) => Send("guild_task_get_reward", ("guild_task_id", guild_task_id));
    public static void SendGetGuildWelfareReward(int guild_welfare_id) => Send("guild_welfare_get_reward", ("guild_welfare_id", guild_welfare_id));
    /// <summary>
    /// The guild is passed in by the caller, as _base holds no guild; guild_id otherwise belongs to
    /// _snapshot.
    /// </summary>
    public static void SendGuildImpeach(string guild_id, string president_id) => Send("guild_impeach", ("guild_id", guild_id), ("president_id", president_id));

    // Fishing

    public static void SendFishMatchFinish(int fish_id) => Send("fishMatch_finish", ("fish_id", fish_id));
    public static void SendFishMatchCommit(int fish_id) => Send("fishMatch_deal_commit", ("fish_id", fish_id));
    /// <summary>
    /// The old weather goes under the plain name weather_id and the new one under weather_id_new,
    /// so the order of the arguments matters.
    /// </summary>
    public static void SendFishMatchRefreshWeather(int old_weather_id, int new_weather_id) =>
        Send("fishMatch_refreshWeather", ("weather_id", old_weather_id), ("weather_id_new", new_weather_id));
    public static void SendFishMatchReward(int rank) => Send("fishMatch_reward", ("rank", rank));
    public static void SendFishFinish(int fish_id) => Send("fish_finish", ("fish_id", fish_id));
    public static void SendFishDealSell(int fish_id) => Send("fish_deal_sell", ("fish_id", fish_id));
    public static void SendFishDealCommit(int fish_id) => Send("fish_deal_commit", ("fish_id", fish_id));
    public static void SendFishTankLevelUp(int tank_level) => Send("fishtank_levelup", ("tank_level", tank_level));
    public static void SendFishPoolUnlock(int fishpool_id) => Send("fishpool_unlock", ("fishpool_id", fishpool_id));
    /// <summary>
    /// Type and level are both plain ints, so swapping them in a call would compile and report
    /// wrong values.
    /// </summary>
    public static void SendFishEquipLevelUp(int fishequip_type, int fishequip_level) =>
        Send("fishequip_levelup", ("fishequip_type", fishequip_type), ("fishequip_level", fishequip_level));
    public static void SendFishBaiteChange(int fishbaite_id) => Send("fish_baite_change", ("fishbaite_id", fishbaite_id));
    /// <summary>
    /// The weight is a float and, like a price, gets a decimal point in each culture: 2.5 goes out
    /// as "2.5".
    /// </summary>
    public static void SendFishFeed(int fish_feed_baite, int fish_feed_number, int fish_feed_fish_id, float fish_feed_weight) => Send("fish_feed",
        ("fish_feed_baite", fish_feed_baite), ("fish_feed_number", fish_feed_number), ("fish_feed_fish_id", fish_feed_fish_id), ("fish_feed_weight", fish_feed_weight));
    public static void SendFishDrop(int fish_id, int fish_tank_slot, float fish_weight) =>
        Send("fish_drop", ("fish_id", fish_id), ("fish_tank_slot", fish_tank_slot), ("fish_weight", fish_weight));
    public static void SendFishTaskFinish(int fish_task_id) => Send("fish_task_finish", ("fish_task_id", fish_task_id));

    /// <summary>
    /// The common way for events with a fixed set of properties. Send("gem_compound", ("gem_id",
    /// 12)) makes a dictionary with gem_id "12", and SendTAEvent adds _base to it and sends it.
    /// </summary>
    static void Send(string event_name, params ReadOnlySpan<(string Name, object? Value)> properties)
    {
        // The arguments have been worked out by now, listener or not; what this saves is making
        // the texts and the dictionary.
        if (PlatformHelper.Listener is null) return;
        var data = new Dictionary<string, string?>();
        // If a name is given twice, the later value stays, and no error is raised.
        foreach (var (name, value) in properties) data[name] = Text(value);
        SendTAEvent(event_name, data);
    }

    /// <summary>
    /// The counterpart of SendTAEvent for the player's data. It fills the caller's dictionary in
    /// the same way, and names in _snapshot win over the caller's: a "coin_latest" handed in is
    /// replaced by the present amount.
    /// </summary>
    static void SetUser(TAEventType type, string event_name, Dictionary<string, string?> data)
    {
        if (PlatformHelper.Listener is null) return;
        Add(data, _snapshot);
        PlatformHelper.SendTAEvent(type, event_name, data);
    }

    static void Add(Dictionary<string, string?> data, (string Name, Func<object?> Value)[] properties)
    {
        // Calls each function now, so the values are those of this moment. Setting by index
        // replaces a name already there, where Dictionary.Add would throw. A function that throws
        // ends the report, and the exception reaches the feature that called.
        foreach (var (name, value) in properties) data[name] = Text(value());
    }

    /// <summary>
    /// Makes the one text form that all properties share. Flags become "1" or "0", because a bool
    /// is not IFormattable and would otherwise end up as "True" or "False". Numbers are written the
    /// same way in each culture, and enums, also IFormattable, give their member's name. Strings
    /// stay as they are, and null stays null, which becomes a JSON null.
    /// </summary>
    static string? Text(object? value) => value switch
    {
        bool flag => flag ? "1" : "0",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value?.ToString(),
    };
}
