using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The week's climb as the server last told it: floors, the place among the others, and the shop's free gift.</summary>
public sealed partial class SkyTowerManager : GameSingleton<SkyTowerManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>A state of so many seconds ago is good enough to open the tower.</summary>
    const int MIN_PULL_TIME_WINDOW = 30;
    const int NO_PRODUCT = -1;

    SkyTowerRank _week_rank = new();
    bool _is_intialize, _need_pop;
    int _last_refresh_time, _shop_time, _free_product_id = NO_PRODUCT;

    /// <summary>The floor that is fought next; the top one stays.</summary>
    public int Current_Level { get; private set; }

    public int Passed_Level { get; private set; }
    public int Challenge_Count { get; private set; }
    public int Last_Challenge_Time { get; private set; }

    /// <summary>Lies before this Monday while last week's prize waits.</summary>
    public int Season_Time { get; private set; }

    /// <summary>On Monday everybody is at its foot again, whatever waits for him there.</summary>
    public int Floor_This_Week => Season_Time < TimeUtil.GetTimeOfLastMonday() ? 1 : Current_Level;

    /// <summary>His best floor for as long as the jump is on offer, else 0.</summary>
    public int Last_Progress { get; private set; }

    public SkyTowerReward? Week_Reward { get; private set; }

    /// <summary>The shop's counts are those of a day that is over.</summary>
    public bool Is_Shop_Stale => _shop_time < TimeUtil.GetTimeOfToday();

    bool Is_Fresh => TimeUtil.Now - _last_refresh_time <= MIN_PULL_TIME_WINDOW && _last_refresh_time >= TimeUtil.GetTimeOfLastMonday();

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.SKY_TOWER, 0, 0);

    public void SceneAction()
    {
        PullSkyTowerMessage(false);
        PullShop(force: false);
    }

    public bool IsReady() => _is_intialize;

    public void Clear()
    {
        ClearRunes();
        Current_Level = Passed_Level = Challenge_Count = Last_Challenge_Time = Season_Time = Last_Progress = _last_refresh_time = _shop_time = 0;
        (_week_rank, Week_Reward, _free_product_id, _is_intialize, _need_pop) = (new(), null, NO_PRODUCT, false, false);
    }

    public bool AllLevelPassed() => Passed_Level >= GameConst.SKY_TOWER_MAX_LEVEL;

    /// <summary>Seconds until the week ends.</summary>
    public int GetLeftTimes() => _week_rank.End_Time - TimeUtil.Now;

    public int GetDailyRankLeftTime() => _week_rank.GetDailyRankLeftTime();

    /// <summary>Who has climbed this week and has no place stands behind the end of the list.</summary>
    public string GetUserRank() =>
        RankRow.GetRankText(_week_rank.My_Rank < 1 && Passed_Level > 0 && _week_rank.Last_Fight_Time >= _week_rank.Start_Time ? RankRow.LIMIT + 1 : _week_rank.My_Rank);

    public bool ShowReddot() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.SKY_TOWER) && ShopManager.Instance.GetSpecificProductDetail(_free_product_id) is { } gift
        && (Is_Shop_Stale || ShopManager.Instance.GetLimitedCurrentCount(_free_product_id) < gift.limit_count);

    public void PullSkyTowerMessage(bool force)
    {
        if (force || !_is_intialize) GameService.ServerPost<MsgSkyTowerInfo>(ServerApi.SERVER_API_SKY_TOWER_INFO_GET, null, _PullSkyTowerMessageSuccess,
            OnFailure.Tell(() => _need_pop = false)); // else the next pull that succeeds would open the tower, wherever he is by then
    }

    public void PullShop(bool force) => ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.SKY_TOWER, force, _OnGetShopProductsSuccess);

    /// <summary>Last week's prize comes first, then the jump, and only then the tower.</summary>
    public void PopUIDialog()
    {
        _need_pop = !Is_Fresh;
        if (_need_pop) PullSkyTowerMessage(true);
        else if (Week_Reward is not null) PopUpManager.Instance.LeadTo(SkyTowerRewardUIDialog.Instance);
        else if (Last_Progress != 0) PopUpManager.Instance.LeadTo(SkyTowerJumpUIDialog.Instance);
        else PopUpManager.Instance.LeadTo(SkyTowerMainUIDialog.Instance);
    }

    public void Challenge()
    {
        TADataSubmitUtils.SendBattleStart(Current_Level, FightUtils.FightModuleTypeToString(ModuleType.SKY_TOWER));
        Post<MsgSkyTowerFightResult>(ServerApi.SERVER_API_SKY_TOWER_FIGHT, null, _UnpackFightResult, OnFailure.CatchUp(() => PullSkyTowerMessage(true)));
    }

    /// <summary>The prize itself comes by push, and opens its dialog.</summary>
    public void PickWeekReward()
    {
        if (Week_Reward is null) return;
        Post<MsgSkyTowerUser>(ServerApi.SERVER_API_SKY_TOWER_PICK_WEEK_REWARD, null, msg =>
        {
            Week_Reward = null;
            UnpackUserMessage(msg);
            PopUpManager.Instance.RemovePopUp(typeof(SkyTowerRewardUIDialog));
        });
    }

    public void JumpLevel(bool jump)
    {
        if (Last_Progress == 0) return;
        Post<MsgSkyTowerJumpLevel>(ServerApi.SERVER_API_SKY_TOWER_JUMP_LEVEL, new() { ["jump"] = jump }, msg =>
        {
            UnpackUserMessage(msg.user_info);
            _week_rank.Unpack(msg.season);
            PopUpManager.Instance.RemovePopUp(typeof(SkyTowerJumpUIDialog));
        });
    }

    public void ShowRank()
    {
        if (Week_Reward is { } last_week) last_week.ShowRank();
        else _week_rank.ShowRank();
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);

    /// <summary>The answer may be lost, so the next opening asks for the state.</summary>
    void Post<T>(string url, Dictionary<string, object?>? fields, Action<T> success, GameService.LocalFailCallBack? failure = null)
    {
        _last_refresh_time = 0;
        GameService.PostOnce(url, fields, success, failure);
    }

    void _PullSkyTowerMessageSuccess(MsgSkyTowerInfo msg)
    {
        UnpackUserMessage(msg.user_info);
        Week_Reward = msg.week_reward is { } reward ? new(reward) : null;
        _week_rank.Unpack(msg.season);
        (_is_intialize, _last_refresh_time) = (true, TimeUtil.Now);
        Raise(ClientEventDef.SKY_TOWER_UPDATE_INFO); // now with his place
        if (_need_pop) PopUIDialog();
    }

    void _UnpackFightResult(MsgSkyTowerFightResult msg)
    {
        UnpackUserMessage(msg.user_info);
        if (msg.msg_fight_report is not { } report)
        {
            Prompt.AutoAlert(Lang.Get("SKY_TOWER_ALREADY_END"));
            return;
        }
        Raise(ClientEventDef.SKY_TOWER_FIGHT_RESULT, report);
        _week_rank.UpdateRank(msg.rank);
        TADataSubmitUtils.SendBattleFinish(Current_Level, report.result, report.GetRoundCount(0), FightUtils.FightModuleTypeToString(report.module_type));
        TADataSubmitUtils.SendSkyTowerFinish(Passed_Level, report.result, _week_rank.My_Rank);
    }

    void UnpackUserMessage(MsgSkyTowerUser? msg)
    {
        if (msg is null) return;
        (Current_Level, Passed_Level, Last_Progress) = (msg.current_level_id, msg.passed_level_id, msg.last_progress);
        (Challenge_Count, Last_Challenge_Time, Season_Time) = (msg.challenge_count, msg.last_challenge_time, msg.season_time);
        _week_rank.Start_Time = TimeUtil.GetTimeOfLastMonday();
        _week_rank.End_Time = _week_rank.Start_Time + TimeUtil.WEEK_SECOND;
        UnpackRunes(msg);
        Raise(ClientEventDef.SKY_TOWER_UPDATE_INFO);
    }

    void _OnGetShopProductsSuccess()
    {
        _shop_time = TimeUtil.Now;
        if (ShopManager.Instance.GetProductSortList(ShopProductType.SKY_TOWER)?.Find(x => x.cost is null) is { } gift) _free_product_id = gift.product_id;
        Raise(ClientEventDef.SKY_TOWER_UPDATE_INFO);
    }
}
