using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>A panel that counts down.</summary>
public interface IFishTimer
{
    void OnSecond();
    void SetTimerId(int id);
    /// <summary>0 until it is first attached.</summary>
    int GetTimerId();
}

/// <summary>All that the server tells of the player's fishing, the match apart, and all requests about it.</summary>
public sealed partial class FishManager : GameSingleton<FishManager>, IGameSingleton, IEnterSceneAction
{
    const string FISH_OBSERVER_TIMER = "FISH_OBSERVER_TIMER";

    /// <summary>The last help ends the wait, and with it the request.</summary>
    static readonly string[] _helped = [ClientEventDef.USER_GUILD_HELPED, ClientEventDef.USER_GUILD_ACCELERATE_RESET];

    readonly Dictionary<int, IFishTimer> _timer_map = [];
    readonly List<IFishTimer> _ticking = [];
    int _show_reddot_flag, _Observer_Id = 1;
    bool _is_initialized;

    /// <summary>While the hub is shown.</summary>
    public bool Show_Fishing_Tips { get; set; }

    public void Initialize()
    {
        Clear();
        _InitDefaultBait();
        _LoadFishTechMap();
        Scheduler.Instance?.RegisterSecond(FISH_OBSERVER_TIMER, _OnSecond);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _OnUpdateMoney);
        ClientEventManager.Instance.Attach(ClientEventDef.COMMON_CARD_UPDATE, _OnCardUpdate);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, _OnNextDay);
        foreach (var key in _helped) ClientEventManager.Instance.Attach(key, _OnHelped);
        this.RegisterEnterSceneAction(FunctionType.FISH, 2, 0);
    }

    public void Clear()
    {
        foreach (var record in new IFishModel[] { Fish_Info, Hook_Info, Fish_Record }) record.Reset();
        ClearTackle();
        ClearTank();
        ClearBook();
        ClearTech();
        ClearDay();
        (_is_initialized, Show_Fishing_Tips, _show_reddot_flag, _Observer_Id) = (false, false, 0, 1);
        _timer_map.Clear();
        Scheduler.Instance?.Remove(FISH_OBSERVER_TIMER);
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_MONEY, _OnUpdateMoney);
        ClientEventManager.Instance.Detach(ClientEventDef.COMMON_CARD_UPDATE, _OnCardUpdate);
        ClientEventManager.Instance.Detach(ClientEventDef.NEXT_DAY, _OnNextDay);
        foreach (var key in _helped) ClientEventManager.Instance.Detach(key, _OnHelped);
    }

    public void SceneAction() => FetchFishBookListLogin(null, null);

    public bool IsReady() => _is_initialized;

    public bool IsOpen() => FuncUnlockManager.Instance.IsOpen(FunctionType.FISH);

    /// <summary>A fetch that fails opens nothing.</summary>
    /// <param name="need_request">False when the data has just come.</param>
    /// <param name="opened">Runs when the hub is shown.</param>
    public void OpenUIDialog(bool need_request, Action? opened = null)
    {
        if (!IsOpen()) return;
        if (need_request)
        {
            FetchFishData(Show, null);
            // built while the data is on its way: both in one frame would make it a long one
            FishFieldManager.BuildAhead();
            _ = FishingMainUIDialog.Instance;
        }
        else Show();

        void Show()
        {
            if (PopUpManager.Instance.LeadTo(FishingMainUIDialog.Instance)) opened?.Invoke();
        }
    }

    /// <summary>Passes over links that lead elsewhere.</summary>
    public void FollowLink(UINavigationType nav_type)
    {
        if (nav_type == UINavigationType.Nav_Fishing_Main) OpenUIDialog(true);
        if (nav_type is UINavigationType.Nav_Fishing_Task or UINavigationType.Nav_Fishing_Tank) OpenUIDialog(true, () => FishingMainUIDialog.Instance?.Naviagation(nav_type));
    }

    public bool ShowReddot() => IsOpen() && (_show_reddot_flag != 0 || Fish_Info.ShowReddot());

    public bool IsReddotShow(FishReddotType type) => (_show_reddot_flag & (int)type) != 0;

    public void AttachTimer(IFishTimer timer)
    {
        if (_timer_map.GetValueOrDefault(timer.GetTimerId()) == timer) return;
        timer.SetTimerId(_Observer_Id);
        _timer_map[_Observer_Id++] = timer;
    }

    public void DetachTimer(IFishTimer timer) => _timer_map.Remove(timer.GetTimerId());

    static void Raise(string key, object? data = null) => ClientEventManager.Instance.Update(key, data);

    void _UpdateShowReddot(FishReddotType type, bool is_show) => _show_reddot_flag = FishUtils.With(_show_reddot_flag, (int)type, is_show);

    /// <summary>From a copy: a panel may come or go in its own second.</summary>
    void _OnSecond()
    {
        _ticking.AddRange(_timer_map.Values);
        try
        {
            foreach (var timer in _ticking) timer.OnSecond();
        }
        finally
        {
            _ticking.Clear();
        }
    }

    void _OnCardUpdate(object? _) =>
        _UpdateShowReddot(FishReddotType.FISH_CARD, CardCommonManager.Instance.GetOrCreateCard(UserCardType.FISH_MONTHLY).CanGetDailyReward());

    /// <summary>Tasks and weather change, and the card's next gift waits. A rod may fish by itself through several midnights.</summary>
    void _OnNextDay(object? _)
    {
        if (!_is_initialized) return;
        CardCommonManager.Instance.PullCardData(UserCardType.FISH_MONTHLY, null);
        Tasks.Pull();
        FetchFishchWeather(null, null);
    }

    /// <summary>The guild has shortened a wait of his: the news names no feature's state.</summary>
    void _OnHelped(object? _)
    {
        if (Upgrading_Unit is { } unit) FetchSignleTech(unit.Id, null);
        if (Fish_Tank.IsUpgrading()) FetchTankData(null, null);
    }

    void _OnUpdateMoney(object? data)
    {
        if (data is MoneyType.FishPearl) _CheckEquipReddot();
        if (data is MoneyType.FishShell) _CheckTechReddot();
    }
}
