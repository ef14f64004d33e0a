/*
 * Carries the sign-in as a chain of requests, each started by the answer to the one before:
 * version, game setting, account, then the character after notice and ban. The answers leave
 * address, Pid, Token and entry in User and GameGlobal, where the later requests read them.
 * OnLoggedIn hands the last answer to the features in a fixed order, whose final step ends the
 * login stage of the loading bar. WaitForData then polls until loading is over and calls the
 * callback given to SignInPassport. From then on a watch looks for midnight and pulls the data of
 * the new day.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;
using Vantrel;

/// <summary>
/// Signs the player in: version, state of the game, account, character. Then every feature takes its part of the answer. A step
/// that fails is tried again three times; then the player is asked to start the program anew.
/// </summary>
public sealed class LoginManager : Singleton<LoginManager>
{
    /// <summary>
    /// Names the watch for midnight; registering and removing must use the same key.
    /// </summary>
    public const string NEXT_DAY_SCHEDULE = "NEXT_DAY_SCHEDULE";
    const string CLOCK_SCHEDULE = "CLOCK_SCHEDULE";
    /// <summary>
    /// The first try counts, so 4 means one try and three more, 5 seconds apart.
    /// </summary>
    const int MAX_TRY_TIMES = 4, RETRY_SECONDS = 5;

    /// <summary>What every feature does with the answer, in order of its number.</summary>
    static readonly (int Number, string Class, Action<MsgUserGetResult> Take)[] _steps =
    [
        (1, nameof(User), x => User.Instance.Initialize(x.user, x.new_create_user, x.fight_power, x.entry_open_time)),
        (2, nameof(PlatformHelper), _ => PlatformHelper.sendGameEvent(DataTypeDef.TYPE_LOGIN)),
        (3, nameof(UserMoneyManager), x => UserMoneyManager.Instance.Initialize(x.money)),
        (4, nameof(AdventureManager), x => AdventureManager.Instance.Initialize(x.adventure)),
        (5, nameof(MainTaskManager), x => MainTaskManager.Instance.Initialize(x.main_task_info)),
        (6, nameof(UserEquipmentManager), x => UserEquipmentManager.Instance.Initialize(x.equip_result)),
        (7, nameof(UserChestManager), x => UserChestManager.Instance.Initialize(x.chest_info)),
        (8, nameof(UserWingsManager), x => UserWingsManager.Instance.Initialize(x.wings_info)),
        (9, nameof(UserBaseFarmInfoManager), x => UserBaseFarmInfoManager.Instance.Initialize(x.farm_base_info)),
        (10, nameof(UserFarmResourceManager), x => UserFarmResourceManager.Instance.Initialize(x.farm_resource)),
        (11, nameof(BuyManager), x => BuyManager.Instance.Initialize(x.purchase_info)),
        (12, nameof(IapProductManager), _ => IapProductManager.Instance.Initialize()),
        (13, nameof(NewbieGiftManager), x => NewbieGiftManager.Instance.Initialize(x.newbie_gift)),
        (14, nameof(FarmManager), _ => FarmManager.Instance.Initialize()),
        (15, nameof(UserMailManager), _ => UserMailManager.Instance.Load()),
        (16, nameof(UserMountManager), _ => UserMountManager.Instance.Initialize()),
        (17, nameof(UserSpecialGiftManager), _ => UserSpecialGiftManager.Instance.Initialize()),
        (18, nameof(SevenDayTaskManager), _ => SevenDayTaskManager.Instance.Initialize()),
        (19, nameof(GuideConfigAssetManager), _ => GuideConfigAssetManager.Instance?.Init()),
        (20, nameof(GuideManager), _ => GuideManager.Instance.Initialize()),
        (21, nameof(GameGlobal), x => GameGlobal.UnpackSetting(x.game_global_list)),
        (22, nameof(FuncUnlockManager), _ => FuncUnlockManager.Instance.Initialize()),
        (23, nameof(ArenaManager), _ => ArenaManager.Instance.Initialize()),
        (24, nameof(SpaceRiftManager), _ => SpaceRiftManager.Instance.Initialize()),
        (25, nameof(UserTitleNewManager), _ => UserTitleNewManager.Instance.Initialize()),
        (26, nameof(NewServerActManager), _ => NewServerActManager.Instance.Initialize()),
        (27, nameof(AdManager), _ => AdManager.Instance.Initialize()),
        (28, nameof(UserGemManager), _ => UserGemManager.Instance.Initialize()),
        (29, nameof(AdventureManager), _ => AdventureManager.Instance.WorldAdventureInfoInitialize()),
        (30, nameof(SevenDaysGiftManager), _ => SevenDaysGiftManager.Instance.Initialize()),
        (31, nameof(PartnerManager), _ => PartnerManager.Instance.Initialize()),
        (32, nameof(CardPrivilegeManager), _ => CardPrivilegeManager.Instance.Initialize()),
        (33, nameof(BattlePassManager), _ => BattlePassManager.Instance.Initialize()),
        (34, nameof(UserOnlineTimeManager), x => UserOnlineTimeManager.Instance.Initialize(x.statistic_online_time)),
        (35, nameof(GuildManager), _ => GuildManager.Instance.Initialize()),
        (36, nameof(WeeklyTaskManager), _ => WeeklyTaskManager.Instance.Initialize()),
        (37, nameof(DailyTaskManager), _ => DailyTaskManager.Instance.Initialize()),
        (38, nameof(SkyTowerManager), _ => SkyTowerManager.Instance.Initialize()),
        (39, nameof(RelicManager), _ => RelicManager.Instance.Initialize()),
        (40, nameof(UserTreasureExplorationManager), _ => UserTreasureExplorationManager.Instance.Initialize()),
        (41, nameof(FishManager), _ => FishManager.Instance.Initialize()),
        (42, nameof(CustomGiftManager), _ => CustomGiftManager.Instance.Initialize()),
        (43, nameof(LevelFundManager), _ => LevelFundManager.Instance.Initialize()),
        (44, nameof(FiveStarManager), _ => FiveStarManager.Instance.Initialize()),
        (45, nameof(FashionAttireManager), _ => FashionAttireManager.Instance.Initialize()),
        (46, nameof(FashionSceneManager), _ => FashionSceneManager.Instance.Initialize()),
        (47, nameof(HeroboardManager), _ => HeroboardManager.Instance.Initialize()),
        (48, nameof(FestivityManager), _ => FestivityManager.Instance.Initialize()),
        (49, nameof(GoddessManager), _ => GoddessManager.Instance.Initialize()),
        (50, nameof(GoddessChapterManager), _ => GoddessChapterManager.Instance.Initialize()),
        (51, nameof(FestivityCoinManager), _ => FestivityCoinManager.Instance.Initialize()),
        (52, nameof(ChargeAdditionManager), _ => ChargeAdditionManager.Instance.Initialize()),
        (53, nameof(ShopManager), _ => ShopManager.Instance.Initialize()),
        (54, nameof(CardIronsmithWeeklyManager), _ => CardIronsmithWeeklyManager.Instance.Initialize()),
        (55, nameof(PartnerAdventureManager), _ => PartnerAdventureManager.Instance.Initialize()),
        (56, nameof(BagManager), _ => BagManager.Instance.Initialize()),
        (57, nameof(CommonSummonActivityRelicWishManager), _ => CommonSummonActivityRelicWishManager.Instance.Initialize()),
        (58, nameof(DayAdventureManager), _ => DayAdventureManager.Instance.Initialize()),
        (59, nameof(SocialManager), x => SocialManager.Instance.Initialize(x.msg_social)),
        (60, nameof(OnceSpecialGiftManager), _ => OnceSpecialGiftManager.Instance.Initialize()),
        (61, nameof(NotifyService), _ => ConnectPushes()),
        (63, nameof(SoundManager), _ => SoundManager.Instance.Init()), // now with the player's own settings
        (64, nameof(UserEnterSceneDataManager), _ => UserEnterSceneDataManager.Instance.Initialize()),
        (65, nameof(LoadingDataManager), _ => Report(LoadingUpdateState.Loading_Get_User_Info_Req)),
    ];

    /// <summary>
    /// Held from SignInPassport until WaitForData calls it, once.
    /// </summary>
    Action? completeDelegate;
    /// <summary>Failures since the program began. Only a successful sign-in of the account resets its own.</summary>
    int _try_get_version_times, _try_sign_in_times, _try_login_times;

    /// <summary>This sign-in has created the character.</summary>
    public bool Is_New_User { get; private set; }

    /// <param name="completeCallback">Called once everything is loaded that the main scene needs.</param>
    public void SignInPassport(Action completeCallback)
    {
        TADataSubmitUtils.SendLoginProgress("login_sign_passport_10");
        completeDelegate = completeCallback;
        // Each sign-in begins at the request address again, because an earlier one may have moved
        // to the login_url of its version answer.
        UseServer(GameGlobal.Request_Url);
        GetVersionInfo();
    }

    /// <summary>
    /// Both must agree: the requests by HttpPost go to the host set in GameService, while LogIn
    /// builds its full address from Server_Url.
    /// </summary>
    static void UseServer(string address)
    {
        GameService.SetHostAddress(address);
        GameGlobal.Server_Url = address;
    }

    /// <summary>
    /// Shares its failure count with GetGameSetting, and nothing sets it back. Two failures here
    /// and two there make four, and the player is asked to restart.
    /// </summary>
    void GetVersionInfo() => GameService.HttpPost<MsgVersionInfo>(ServerApi.SERVER_API_GET_VERSION_INFO, new()
    {
        ["login_type"] = 0,
        ["passport"] = User.Instance.Passport,
        ["app_channel"] = PlatformHelper.GetRealU8Channel(),
        ["client_version"] = VersionConfig.Instance.version,
    }, OnVersionInfo, (_, _) => Fail(ref _try_get_version_times, "SCHEDUER_KEY_RESIGNIN_GET_VERSION_INFO", GetVersionInfo));

    void OnVersionInfo(MsgVersionInfo version)
    {
        GameGlobal.Msg_Version_Info = version;
        // An empty login_url keeps the present server. The change comes before GetGameSetting, so
        // the state of the game is already asked of the new one.
        if (version.login_url.Length > 0 && version.login_url != GameGlobal.Request_Url) UseServer(version.login_url);
        GetGameSetting();
    }

    void GetGameSetting() => GameService.HttpPost<MsgVersionMain>(ServerApi.SERVER_API_GET_GAME_SETTING, new() { ["passport"] = User.Instance.Passport }, OnGameSetting,
        (_, _) => Fail(ref _try_get_version_times, "SCHEDUER_KEY_RESIGNIN_GET_GAME_SETTING", GetGameSetting));

    void OnGameSetting(MsgVersionMain answer)
    {
        // If closed, the chain ends here; IsClosed has shown the dialog already.
        if (!IsClosed(answer.game_setting, answer.in_white_list)) SignIn();
    }

    /// <summary>Tells the player, too. There is no way on.</summary>
    static bool IsClosed(MsgGameSetting? setting, bool in_white_list)
    {
        // No setting counts as open, and players on the white list pass even when the game is
        // closed.
        if (setting is not { close: true } || in_white_list) return false;
        CommonMaintainUIDialog.Show(setting.tips, () => Prompt.AutoAlert(Lang.Get("ServerStop")));
        return true;
    }

    void SignIn() => GameService.HttpPost<MsgPassportSignInResult>(ServerApi.SERVER_API_PASSPORT_SIGN_IN, new()
    {
        ["login_type"] = 0,
        ["passport"] = User.Instance.Passport,
        ["distinct_id"] = PlatformHelper.GetTADistinctID(),
        ["app_channel"] = PlatformHelper.GetRealU8Channel(),
        ["client_version"] = VersionConfig.Instance.version,
        ["lang"] = (int)Lang.getLangType(),
    }, OnSignedIn, (_, _) => Fail(ref _try_sign_in_times, "SCHEDUER_KEY_RESIGNIN_PASSPORT", SignIn));

    void OnSignedIn(MsgPassportSignInResult result)
    {
        result.InitData();
        _try_sign_in_times = 0;
        // First of the two reports that the login stage waits for; it lifts the bar from 70 to 80.
        // The second is the last entry of _steps.
        Report(LoadingUpdateState.Loading_Login_Req);
        // The switch is complete. If the flag stayed up, OnPermissions would skip the account
        // login the next time the scene is shown.
        GameGlobal.Is_Switching_Account = false;
        // Must come before LogIn, which sends the Pid and Token taken here.
        TakeAccount(result);
        // Only sets up the service and its nodes; the connection waits until ConnectPushes, when
        // the character is known.
        NotifyService.Instance.Initialize();
        NotifyService.Instance.UnpackNotdes(result.notify_node_list);
        if (result.time is { } time) TimeUtil.SetServerTime(time);
        ChooseEntry(result);
        // Asked a second time, now with the white list entry of this account. Without a
        // game_manager the account counts as not listed.
        if (IsClosed(result.game_setting, result.game_manager?.in_white_list == true)) return;
        PlatformHelper.sendGameEvent(DataTypeDef.TYPE_SELECT_SERVER);
        var ban = result.game_manager?.Passport_Stop;
        // A blank notice is skipped. Otherwise the sign-in rests until the dialog calls back, and
        // the ban is checked only then.
        if (string.IsNullOrWhiteSpace(result.notice_text))
        {
            CheckBan(ban);
            return;
        }
        GameGlobal.Annc_Text = result.notice_text;
        CommonAnncUIDialog.Show(result.notice_text, () => CheckBan(ban));
    }

    static void TakeAccount(MsgPassportSignInResult result)
    {
        var player = User.Instance;
        // An answer without a passport leaves the values of User as they were.
        if (result.passport is { } passport) (player.Pid, player.Token, player.Passport_Create_Time) = (passport.pid, passport.token, passport.create_time);
    }

    /// <summary>After the server's clock is known, which decides what is open.</summary>
    static void ChooseEntry(MsgPassportSignInResult result)
    {
        var player = User.Instance;
        // The id is set first because name and server are looked up by it in the next statement.
        player.Entry_Id = player.Last_Entry_Id = result.GetLastEntryId();
        (player.Entry_Name, player.Server_Id) = (result.GetEntryName(player.Entry_Id), result.GetEntryServerId(player.Entry_Id));
    }

    void CheckBan(MsgPassportStop? ban)
    {
        // No ban entry means no ban. For a banned account the chain ends with the popup: LogIn is
        // not called and the bar stays at 80.
        if (ban?.IfStop() == true) PopUpManager.Instance.AddPopUp(CommonBanUIDialog.Instance, ban);
        else LogIn();
    }

    void LogIn()
    {
        TADataSubmitUtils.SendLoginProgress("login_pull_user_data_11");
        // Reads everything from User and GameGlobal at the time of the call, so a repeated try
        // sends what is current then. OnSignedIn must have filled Pid, Token and Entry_Id before.
        GameService.HttpPostFullUrl<MsgUserGetResult>(GameGlobal.Server_Url + ServerApi.SERVER_API_USER_LOGIN, new()
        {
            ["pid"] = User.Instance.Pid,
            ["token"] = User.Instance.Token,
            ["entry_id"] = User.Instance.Entry_Id,
            ["client_version"] = VersionConfig.Instance.version,
            ["lang"] = (int)Lang.getLangType(),
            ["thinkdata_presets_fields"] = PlatformHelper.GetPresetProperties(),
            ["appsflyer_id"] = PlatformHelper.GetAppFlyerID(),
            ["gaid"] = PlatformHelper.GetGaid(),
            ["adid"] = PlatformHelper.GetAdid(),
            ["android_id"] = PlatformHelper.GetAndroidId(),
        }, OnLoggedIn, (_, _) => Fail(ref _try_login_times, "SCHEDUER_KEY_RELOGIN_USER", LogIn));
    }

    void OnLoggedIn(MsgUserGetResult result)
    {
        // Set before the steps run, so features can already rely on it.
        Is_New_User = result.new_create_user;
        // The order matters. The last step reports to the login stage, which ends it and starts
        // InitBeforeEnterSceneData within this loop; by then all features have had their turn, and
        // UserEnterSceneDataManager was initialized one step earlier.
        foreach (var (_, name, take) in _steps) Try(name, () => take(result));
        CoroutineRunner.Instance?.StartRoutine(WaitForData());
        // Read once, so that the events and the count below speak of the same moment and day.
        var (now, today) = (TimeUtil.Now, TimeUtil.GetTimeOfToday());
        if (Is_New_User)
        {
            PlatformHelper.sendGameEvent(DataTypeDef.TYPE_CREATE_ROLE, new Dictionary<string, string?> { ["role_id"] = User.Instance.Uid });
            TADataSubmitUtils.SetUserOnceFirstLoginTime(now);
        }
        PlatformHelper.SendAfEvent("login_complete", new Dictionary<string, string?> { ["server_id"] = Text(User.Instance.Entry_Id) }, DataTypeDef.TYPE_OTHER_EVENT);
        CountLogin(now, today);
        WaitForNextDay();
        // the server may go over to winter time while the game stands open, and midnight comes an hour later
        Scheduler.Instance?.CreateScheduler(CLOCK_SCHEDULE, LocalTimeUtils.SyncServerTime, TimeUtil.HOUR_SECOND, 0, TimeUtil.HOUR_SECOND);
    }

    /// <summary>A feature that fails takes no other with it.</summary>
    static void Try(string name, Action step)
    {
        // The name serves only the log. Only what the step throws while it runs is caught, not
        // what fails later in a request it has sent.
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Write(LogKind.Error, $"{name} could not take the sign-in");
            Log.Write(e);
        }
    }

    static void ConnectPushes()
    {
        var pushes = NotifyService.Instance;
        // Handed over as functions, not values, so the service gets the Pid, Uid and Token of the
        // moment when it asks, even after another sign-in.
        pushes.GetPid = () => User.Instance.Pid;
        pushes.GetUid = () => User.Instance.Uid;
        pushes.GetToken = () => User.Instance.Token;
        // Set before Connect, like the functions above, so that the connection finds them in
        // place.
        pushes.Returned = () => GameService.Insist(CatchUp);
        pushes.Connect();
        TADataSubmitUtils.SendLoginProgress("login_tcp_connect_12");
    }

    /// <summary>Totals come with the channel, and windows ask when they open. These only ever hear of news.</summary>
    static void CatchUp()
    {
        MainTaskManager.Instance.GetMainTaskInfo();
        FuncUnlockManager.Instance.LookAgain();
        GuildManager.Instance.CatchUp();
    }

    IEnumerator WaitForData()
    {
        // Gives the features two frames before loading is looked at for the first time.
        yield return null;
        yield return null;
        while (!LoadingDataManager.Instance.Is_Loading_Over) yield return null;
        // Taken out and cleared before the call: if the callback began a new sign-in, clearing
        // afterwards would wipe out the new callback.
        var complete = completeDelegate;
        completeDelegate = null;
        complete?.Invoke();
        // Online time counts from the entry into the game, not from the login.
        UserOnlineTimeManager.Instance.StartCount();
    }

    /// <summary>Logins and days on this device.</summary>
    static void CountLogin(int now, int today)
    {
        // The uid is part of each key, so characters on one device are counted apart.
        var uid = User.Instance.Uid;
        var days = EncryptLocalSave.GetInt(uid + "_activedays", 0);
        // Any day other than the stored one counts, and the default 0 makes the first login day 1.
        // Two logins today and one tomorrow give 3 logins and 2 days.
        if (EncryptLocalSave.GetInt(uid + "_login_day", 0) != today)
        {
            EncryptLocalSave.SetInt(uid + "_login_day", today);
            // Raised before it is stored, so the report below carries the new number too.
            EncryptLocalSave.SetInt(uid + "_activedays", ++days);
        }
        var logins = EncryptLocalSave.GetInt(uid + "_total_login_num", 0) + 1;
        EncryptLocalSave.SetInt(uid + "_total_login_num", logins);
        TADataSubmitUtils.SetUserLoginInfo(new() { ["last_login_time"] = TimeUtil.GetStrYMMDDHHMMSS(now), ["total_login_num"] = Text(logins), ["activedays"] = Text(days) });
    }

    /// <summary>Where summer time begins midnight comes an hour sooner than it seemed, so the date is watched.</summary>
    static void WaitForNextDay()
    {
        // The date on which this watch begins; it fires once the clock shows a later one.
        var day = TimeUtil.NowDateTime().Date;
        Scheduler.Instance?.RegisterSecond(NEXT_DAY_SCHEDULE, () =>
        {
            // One second is taken off, so at 00:00:00 it is still the old day and the change is
            // seen from 00:00:01 on. A clock that is set back does not fire it.
            if (TimeUtil.timestampToDateTime(TimeUtil.Now - 1).Date <= day) return;
            // Removed before BeginDay, which registers the next watch under the same key; the
            // other way round the new watch would be lost.
            Scheduler.Instance?.Remove(NEXT_DAY_SCHEDULE);
            GameService.Insist(BeginDay);
        });
    }

    static void BeginDay()
    {
        // The watch for the following midnight is set first, so it stands even if one of the pulls
        // below throws.
        WaitForNextDay();
        AdventureManager.Instance.PullWorldAdventureInfo();
        SevenDaysGiftManager.Instance.PullSignInSevenDaysInfo(null);
        ClientEventManager.Instance.Update(ClientEventDef.NEXT_DAY);
    }

    /// <summary>Leaves the refusal to the usual toast.</summary>
    static bool Fail(ref int times, string timer, Action again)
    {
        // Counts first, then compares: failures 1 to 3 set a timer for another try, the fourth
        // shows the dialog, whose button restarts the program. Each step hands in its own timer
        // name, so their timers stay apart.
        if (++times < MAX_TRY_TIMES) Scheduler.Instance?.RegisterOnce(timer, again, RETRY_SECONDS);
        else CommonAlertUIDialog.ShowAlert(Lang.Get("NET_ERROR"), Lang.Get("GAME_RESTART"), PlatformHelper.RestartApplication);
        return false;
    }

    /// <summary>
    /// The share is 0 because the login stage goes by the number of reports, not by their progress.
    /// </summary>
    static void Report(LoadingUpdateState step) => LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Login_Req, step, 0);

    /// <summary>
    /// Free of the device's culture, so the figures sent look the same everywhere.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
