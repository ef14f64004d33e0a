/*
 * Holds the player's farm record and drives its opening, its upgrades and the showing of harvests.
 * PullData fetches a login summary, enough for the badges; ShowFarm pulls the whole farm unless
 * the last pull is still fresh, and Take spreads it over the record, the lands and the sprites.
 * Upgrade replies, pushed records and the scheduled check meet in OnCheckUpgradeSuccess.
 * UpdateFarmInfo writes the record for all these paths and schedules the check for a running
 * upgrade.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's farm as the server last told it: opening it, its level, and the harvest that waits to be shown.</summary>
public sealed partial class FarmManager : GameSingleton<FarmManager>, IGameSingleton, IEnterSceneAction, IFarmUser
{
    public const int REFRESH_TIME_LIMIT = Picking.FREE_SOWINGS, Max_Power = Picking.FULL_POWER;
    public const int ADVERTISE_COOLDOWN = GameConst.ADVERTISE_ACCELERATE_COOL_DOWN;
    public const string FARM_CROP_UI_DIALOG = "FARM_CROP_UI_DIALOG";
    const string FARM_MAIN_UI_LEVEL_UPDATE = "FARM_MAIN_UI_LEVEL_UPDATE";

    /// <summary>Seconds for which a pull is good.</summary>
    const int FRESH = 6;

    /// <summary>
    /// _last_refresh_time is the clock at the last Take, and 0 means that no farm was pulled yet;
    /// OnCropNews relies on that.
    /// </summary>
    int _last_refresh_time, _level, _finish_upgrade_time;
    FarmUpgradeState _upgrade_state;
    List<ThingBase> _ripe_rewards = [];

    public int Total_Sprites { get; private set; }

    /// <summary>At home or abroad.</summary>
    public int Working_Sprites { get; private set; }

    /// <summary>Free hammocks. Unknown until the farm was opened.</summary>
    public int Sprite_Slots { get; private set; }

    public int Power { get; private set; }
    public int Accumulate_Recruit_Times { get; private set; }
    public int Last_MainFarm_Upgrade_Advertisement_Time { get; private set; }
    public int Custom_Refresh_Times { get; private set; }
    public int Super_Refresh_Times { get; private set; }
    public List<FarmLog> Logs { get; } = [];

    /// <summary>Offers of the farm shop that are used up until Monday.</summary>
    public HashSet<int> Bought_Supplies { get; private set; } = [];

    /// <summary>
    /// Tells that the login step is over, not that a farm was loaded: it also turns true when the
    /// feature is locked or the summary is null.
    /// </summary>
    public bool Is_Initialize { get; private set; }

    /// <summary>A farm has been asked for, and its window is about to open.</summary>
    public bool Is_Pulling { get; private set; }

    /// <summary>His own or another.</summary>
    public static bool Is_Farm_Shown => PopUpManager.Instance.IsShow(typeof(FarmMainUIDialog)) || PopUpManager.Instance.IsShow(typeof(FarmMainNeigborUIDialog));

    static UserFarmResourceManager Supplies => UserFarmResourceManager.Instance;

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.FARM, 2, 0);
        // If the feature is still locked, OnGetLoginInfo or ShowFarm starts the timer later.
        if (FuncUnlockManager.Instance.IsOpen(FunctionType.FARM)) _AddCropAutoRefreshTimer();
    }

    public void SceneAction() => PullData();

    public bool IsReady() => Is_Initialize;

    public void PullData()
    {
        // A locked farm has nothing to fetch, yet IsReady must turn true. Once it has, further
        // calls do nothing until Clear.
        if (!FuncUnlockManager.Instance.IsOpen(FunctionType.FARM)) Is_Initialize = true;
        else if (!Is_Initialize) GameService.ServerPost<MsgUserFarmLoginInfo>(ServerApi.SERVER_API_FARM_GET_LOGIN_INFO, null, OnGetLoginInfo);
    }

    public void OnGetLoginInfo(MsgUserFarmLoginInfo msg)
    {
        UpdateFarmRedDotInfo(msg.red_dot_info);
        if (msg.collect_reward_info is { } nearest) _nearest_collect.Unpack(nearest);
        _AddCropAutoRefreshTimer();
    }

    /// <param name="callback">Runs when the farm is shown.</param>
    public void ShowFarm(Action? callback)
    {
        // A pull at 100 serves up to 105; at 106 the farm is asked for again. LookAgain counts as
        // a pull too, since it goes through Take.
        if (TimeUtil.Now - _last_refresh_time < FRESH)
        {
            PopUpManager.Instance.LeadTo(FarmMainUIDialog.Instance);
            callback?.Invoke();
        }
        else PullFarm(ServerApi.SERVER_API_GET_FARM_INFO, null, GameService.Toast, reply =>
        {
            OnGetFarmInfo(reply);
            callback?.Invoke();
            _AddCropAutoRefreshTimer();
        });
    }

    public void BackHome() => ShowFarm(() =>
    {
        if (PopUpManager.Instance.Is_Awaited) Raise(ClientEventDef.FARM_BACK_HOME);
    });

    public void OnGetFarmInfo(MsgUserFarmAllInfo msg)
    {
        Take(msg);
        // Comes after Take, so that the window opens on the new state.
        PopUpManager.Instance.LeadTo(FarmMainUIDialog.Instance);
    }

    public void Clear()
    {
        (_last_refresh_time, _level, Working_Sprites, Is_Initialize, Is_Pulling, _ripe_rewards) = (0, 0, 0, false, false, []);
        // An empty record puts its defaults over what the tuple leaves out, such as sprite counts,
        // power and refresh counters.
        UpdateFarmInfo(new());
        Logs.Clear();
        ClearLands();
    }

    public string GetUid() => User.Instance.Uid;

    public int GetFarmLevel() => _level;

    public void UpgradeFarm() => Grow(ServerApi.SERVER_API_UPGRADE_FARM);

    public void AccelerateUpgrade(int accelerate_count) => Grow(ServerApi.SERVER_API_FARM_UPGRADE_ACCELERATE, new() { ["accelerate_count"] = accelerate_count });

    public void AdvertisementAccelerateUpdate() => Grow(ServerApi.SERVER_API_FARM_UPGRADE_ADVERTISEMENT);

    /// <summary>
    /// With the finish at 500, 470 gives 30 and 510 gives 0. A finish time left over from an
    /// earlier upgrade is ignored by the state test.
    /// </summary>
    public int GetUpgradeLeftTime() => _upgrade_state == FarmUpgradeState.UPGRADING ? int.Max(0, _finish_upgrade_time - TimeUtil.Now) : 0;

    /// <summary>
    /// Not held at zero: a negative result means the wait is over. CanAdvertisementAccelerate needs
    /// it below 0, so at exactly 0 the answer is still no.
    /// </summary>
    public int GetAdvertisementCooldown() => Last_MainFarm_Upgrade_Advertisement_Time + ADVERTISE_COOLDOWN - TimeUtil.Now;

    public bool CanAdvertisementAccelerate() => GetAdvertisementCooldown() < 0;

    public void OnUpgradeInfoChange(MsgUserFarmInfo? msg) => OnCheckUpgradeSuccess(msg);

    /// <summary>
    /// With pull_data the reply fills Logs and calls this again with false, so the window opens
    /// after the entries are in.
    /// </summary>
    public void OpenLogUIDialog(bool pull_data)
    {
        if (!pull_data) PopUpManager.Instance.LeadTo(FarmLogUIDialog.Instance);
        else GameService.PostOnce<MsgUserFarmLogList>(ServerApi.SERVER_API_GET_FARM_LOG, null, reply =>
        {
            Logs.Clear();
            Logs.AddRange(reply.farm_log_list.ConvertAll(x => new FarmLog(x)));
            OpenLogUIDialog(false);
        });
    }

    public void AddRipeRewards(List<ThingBase> rewards)
    {
        // Harvests that have to wait pile up in one list and are later shown as a single award.
        ThingUtils.Merge(_ripe_rewards, rewards);
        PopRipeRewards();
    }

    /// <summary>A harvest waits for a farm to be shown on, for the award before it, and for a window that would cover it.</summary>
    public void PopRipeRewards()
    {
        // Returning here loses nothing, as the list stays. The next tries come from
        // AddRipeRewards, from the end of PullFarm, and from FarmField when a farm is entered or a
        // pop-up is removed.
        if (_ripe_rewards.Count == 0 || Is_Pulling || !Is_Farm_Shown || PopUpManager.Instance.IsShow(typeof(CommonAwardItemUIDialog))) return;
        (var rewards, _ripe_rewards) = (_ripe_rewards, []);
        // The field already holds a new list, so a harvest that arrives from now on cannot change
        // the one on display.
        PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, rewards);
    }

    public bool FarmLevelUpRedDot() => _CanFarmLandUpgrade() || _CanFarmUpgrade();

    public bool FarmTogglerRedDot() => _auto_refresh_collectable_crop || FarmLevelUpRedDot() || CanRecriut() || HasCollectableCrop() || HasCollectReward();

    /// <summary>Asks for a whole farm, his own or another.</summary>
    internal void PullFarm(string path, Dictionary<string, object?>? fields, Action<ResultCode, string> failed, Action<MsgUserFarmAllInfo> show)
    {
        Is_Pulling = true;
        GameService.PostOnce<MsgUserFarmAllInfo>(path, fields, reply => Then(() => show(reply)), (code, message) => Then(() => failed(code, message)));

        bool Then(Action answer)
        {
            // Runs while Is_Pulling is still up: opening a farm window may call PopRipeRewards,
            // which then returns early. The call below, with the flag down, shows the harvest.
            // Failure takes the same way, or the flag would block later harvests.
            answer();
            Is_Pulling = false;
            PopRipeRewards();
            return true;
        }
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);

    /// <summary>
    /// A level without a row, or a row without a cost, fails the pattern and gives false.
    /// </summary>
    bool _CanFarmUpgrade() => _upgrade_state != FarmUpgradeState.UPGRADING && FarmLevelConfig.Get(_level)?.Cost_Thing is { Is_Affordable: true };

    void Grow(string path, Dictionary<string, object?>? fields = null) => GameService.PostOnce<MsgUserFarmInfo?>(path, fields, OnCheckUpgradeSuccess, OnFailure.CatchUp(CatchUp));

    /// <summary>With whatever a lost answer has changed.</summary>
    void CatchUp() => GameService.ServerPost<MsgUserFarmInfo?>(ServerApi.SERVER_API_CHECK_UPGRADE_FARM, null, reply =>
    {
        // Must be read before the update. Going from 3 sprites to 4 shows that a recruit went
        // through; an equal count, or a null reply, is announced as a level update.
        var sprites = Total_Sprites;
        UpdateFarmInfo(reply);
        Raise(Total_Sprites > sprites ? ClientEventDef.FARM_SPRITE_RECRUIT : ClientEventDef.FARM_LEVEL_UPDATE);
    });

    /// <summary>The same for beds, crops and the sprites on them. New crops come up as after any sowing.</summary>
    void LookAgain() => GameService.ServerPost<MsgUserFarmAllInfo>(ServerApi.SERVER_API_GET_FARM_INFO, null, reply =>
    {
        // The sum catches either kind of sowing: 2 + 1 before and 2 + 2 after means new crops. An
        // equal or lower sum raises the collect event instead, without a land index.
        var sowings = Custom_Refresh_Times + Super_Refresh_Times;
        Take(reply);
        Raise(Custom_Refresh_Times + Super_Refresh_Times > sowings ? ClientEventDef.FARM_REFRESH_CROPS : ClientEventDef.FARM_COLLECT_CROP_SUCCESS);
        Raise(ClientEventDef.FARM_LEVEL_UPDATE);
        CountWork();
    });

    /// <summary>
    /// Both server hints are dropped, because HasCollectableCrop can now judge by the crops
    /// themselves; the timer may set its own again.
    /// </summary>
    void Take(MsgUserFarmAllInfo msg)
    {
        (_auto_refresh_collectable_crop, _has_collectable_crop, _last_refresh_time, Working_Sprites) = (false, false, TimeUtil.Now, msg.working_elf_count);
        UpdateFarmInfo(msg.farm_get_result?.farm_info);
        _lands.Unpack(msg);
        _nearest_collect.ResetReward();
        Is_Initialize = true;
    }

    void UpdateFarmRedDotInfo(MsgUserFarmRedDotInfo? msg)
    {
        // Stands before the null test, so that a login without a summary still counts as ready.
        Is_Initialize = true;
        if (msg is null) return;
        (_level, _upgrade_state, _finish_upgrade_time, _has_collectable_crop) = (msg.farm_level, msg.upgrade_state, msg.finish_upgrade_time, msg.has_collectable_crop);
        _lands.SetLevels(msg.farm_land);
        Raise(ClientEventDef.FARM_BASE_INFO_UPDATE);
        UpdateFarmUpgradeSchedule();
    }

    void UpdateFarmInfo(MsgUserFarmInfo? msg)
    {
        // Null leaves the record as it was, so callers may pass on an optional reply unchecked.
        if (msg is null) return;
        (_level, _upgrade_state, _finish_upgrade_time) = (msg.farm_level, msg.upgrade_state, msg.finish_upgrade_time);
        Last_MainFarm_Upgrade_Advertisement_Time = msg.last_advertisement_time;
        // Needs the state and finish time stored above.
        UpdateFarmUpgradeSchedule();
        (Total_Sprites, Sprite_Slots, Power, Accumulate_Recruit_Times) = (msg.elf_count, msg.elf_vacancy, msg.power, msg.recruit_times);
        (Custom_Refresh_Times, Super_Refresh_Times) = (msg.custom_refresh_times, msg.super_refresh_times);
        Bought_Supplies = [.. msg.bought_supplies];
    }

    void UpdateFarmUpgradeSchedule()
    {
        // Nothing is cancelled when no upgrade runs, so CheckUpgrade has to look at the state
        // again when it fires.
        if (GetUpgradeLeftTime() > 0) GameService.InsistAt(FARM_MAIN_UI_LEVEL_UPDATE, _finish_upgrade_time, CheckUpgrade);
    }

    /// <summary>Too early if the clock was corrected meanwhile.</summary>
    void CheckUpgrade()
    {
        // When the time is up, a request goes out only if the state is still UPGRADING; another
        // reply may have ended the upgrade already.
        if (GetUpgradeLeftTime() > 0) UpdateFarmUpgradeSchedule();
        else if (_upgrade_state == FarmUpgradeState.UPGRADING)
            GameService.ServerPost<MsgUserFarmInfo?>(ServerApi.SERVER_API_CHECK_UPGRADE_FARM, null, OnCheckUpgradeSuccess, OnFailure.Quietly());
    }

    /// <summary>A record of the same level is reported as the start of the next.</summary>
    void OnCheckUpgradeSuccess(MsgUserFarmInfo? msg)
    {
        // From 4 to 5 reports 5; 4 staying 4 also reports 5, as the next level begun; 0 staying 0
        // reports nothing.
        var old_level = _level;
        UpdateFarmInfo(msg);
        if (_level != old_level) TADataSubmitUtils.SendUpgradeFarm(_level);
        else if (old_level > 0) TADataSubmitUtils.SendUpgradeFarm(old_level + 1);
        // Raised even at an unchanged level, since the upgrade state or finish time may have
        // moved.
        Raise(ClientEventDef.FARM_LEVEL_UPDATE);
    }
}
