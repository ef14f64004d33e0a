/*
 * Keeps the player's weekly state and answers the questions of the weekly dialogs and the main
 * menu button. The Record mirror asks the server, and its messages go through Unpack, which
 * replaces points, upgrade, milestones and tasks together and then works out the red dots. Claims
 * and pulls go through the same mirror, so a caller never changes the state itself. Purchases of
 * the upgrade run through BuyManager and come back through OnBuyStart, OnBuyFail and OnBuySucc,
 * with a guard between start and end. Clear puts the state back when it is to be forgotten.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The week's tasks, points and milestones, as the server last told them; and its upgrade.</summary>
[Buys(PayType.PAY_TYPE_WEEKLY_TASK)]
public sealed class WeeklyTaskManager : GameSingleton<WeeklyTaskManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    const int WEEK_SECOND = 7 * TimeUtil.DAY_SECOND;

    readonly OrderedDictionary<int, MsgWeeklyTaskInfo> _weekly_info_dic = [];
    readonly OrderedDictionary<int, (int Normal, int Advanced)> _reward_dic = [];
    readonly PurchaseGuard _guard = new();

    int _refresh_time, _activation;
    bool _upgrade_unlock;
    WeeklyTaskType _weekly_task_type;
    List<MsgWeeklyTaskInfo> _weekly_info_list = [];

    /// <summary>
    /// Built at first use, since its callback calls methods of this instance, which a field
    /// initializer could not do.
    /// </summary>
    Mirror<MsgUserWeeklyTask> Record => field ??= new(ServerApi.SERVER_API_WEEKLY_TASK_PULL_INFO, ClientEventDef.WEEKLY_TASK_COMPLETE_TASK, x =>
    {
        Unpack(x);
        ShowWeeklyTaskButton(); // a new week may stand under another picture
    });

    public bool Show_Red_Dot { get; private set; }

    /// <summary>A milestone waits.</summary>
    public bool Reward_Red_Dot { get; private set; }

    WeeklyTaskTypeConfig? Week => WeeklyTaskTypeConfig.Get((int)_weekly_task_type);

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);
        Record.RenewDaily();
    }

    public void SceneAction()
    {
        // The week is taken from the current time and not added to _refresh_time, because Clear
        // leaves int.MaxValue there and a sum would overflow.
        if (IsReady() && TimeUtil.Now - WEEK_SECOND < _refresh_time) ShowWeeklyTaskButton();
        else PullData(null);
    }

    public bool IsReady() => Record.Is_Known;

    public void OpenActivationDialog() => PullData(() => PopUpManager.Instance.LeadTo(WeeklyTaskActivationUIDialog.Instance));

    public void PullData(Action? action) => Record.Pull(action);

    /// <summary>
    /// The caller's action comes before the award popup. The popup is built from the config row, so
    /// an id without a row shows none.
    /// </summary>
    public void GetCompleteActivation(int task_id, Action? action = null) => Record.Ask(ServerApi.SERVER_API_WEEKLY_TASK_GET_COMPLETE_ACTIVATION, new() { ["task_id"] = task_id }, () =>
    {
        action?.Invoke();
        if (WeeklyTaskConfig.Get(task_id) is { } row) CommonAwardItemUIDialog.Instance?.ShowOneReward(new ThingWeeklyTaskActivation(row.week_type, row.activation));
    });

    public void GetActivationReward(int id, bool is_upgrade, Action? action = null)
    {
        // The advanced part is asked for only once the upgrade is unlocked. Otherwise nothing is
        // sent and the action does not run.
        if (!is_upgrade || _upgrade_unlock) Record.Ask(ServerApi.SERVER_API_WEEKLY_TASK_GET_ACTIVATION_REWARD, new() { ["id"] = id, ["is_upgrade"] = is_upgrade }, action);
    }

    public void UnpackWeeklyTaskInfoMsg(MsgUserWeeklyTask msg) => Record.Take(msg);

    /// <summary>
    /// A week type without a config row hides the button, whatever is unlocked.
    /// </summary>
    public bool CanShowWeeklyTaskButton() => Week is { } week && FuncUnlockManager.Instance.IsOpen((FunctionType)week.unlock_type);

    public void ShowWeeklyTaskButton() => ClientEventManager.Instance.Update(ClientEventDef.WEEKLY_TASK_SHOW_BUTTON, CanShowWeeklyTaskButton());

    public Sprite? GetMainMenuIcon() => Week?.GetMainMenuIcon();

    public string? GetWeeklyTaskName() => Week?.name;

    public Sprite? GetBgImage() => Week?.GetBgImage();

    public Sprite? GetActivationImage() => Week?.GetActivationIcon();

    public string? GetTypeImageString() => Week?.name_image;

    public int GetRefreshTime() => _refresh_time;

    public int GetActivation() => _activation;

    public bool GetIsUnlocked() => _upgrade_unlock;

    public List<MsgWeeklyTaskInfo> GetWeeklyInfoList() => _weekly_info_list;

    /// <summary>One step of each chain, by the type of its condition.</summary>
    public OrderedDictionary<int, MsgWeeklyTaskInfo> GetWeeklyInfoDic() => _weekly_info_dic;

    public List<int> GetRewardIdList() => [.. _reward_dic.Keys];

    /// <summary>1 for a part that is claimed.</summary>
    public (int Normal, int Advanced) GetRewardPickInfo(int reward_id) => _reward_dic.GetValueOrDefault(reward_id);

    /// <summary>A part of this milestone waits.</summary>
    public bool CanClaim(int reward_id) => GetRewardPickInfo(reward_id) is var (normal, advanced) && (normal == 0 || advanced == 0 && _upgrade_unlock)
        && WeeklyActivationRewardConfig.Get(reward_id)?.need_activation <= _activation;

    public MsgWeeklyTaskInfo? GetSpecificTaskInfo(int task_id) => _weekly_info_list.Find(x => x.id == task_id);

    /// <summary>
    /// Compares the rank from state and unlocking first, and the task id only between equal ranks,
    /// which keeps the order of equal tasks stable from one drawing to the next.
    /// </summary>
    public static int SortWeeklyMsg(MsgWeeklyTaskInfo a, MsgWeeklyTaskInfo b) =>
        (TaskRow.Rank((GameTaskState)a.state, _CheckUnlock(a)), a.id).CompareTo((TaskRow.Rank((GameTaskState)b.state, _CheckUnlock(b)), b.id));

    public void UpgradeUnlock()
    {
        // The upgrade is the config row with id 0. With the upgrade already owned, or without that
        // row, no purchase starts.
        if (!_upgrade_unlock && IapWeeklyTaskUpgradeConfig.Get(0) is { } upgrade) BuyManager.Instance.buy(upgrade.iap_id, false, 0);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        // The unlock event is sent from the pull's callback, so that its listeners find the new
        // upgrade state. The guard is ended at once and does not wait for that reply.
        PullData(() => ClientEventManager.Instance.Update(ClientEventDef.WEEKLY_TASK_UPGRADE_UNLOCK));
        _guard.End();
    }

    public void Clear()
    {
        // An empty message resets the points, upgrade, milestones and red dots by the same path as
        // a real one.
        Unpack(new() { refresh_time = int.MaxValue });
        Record.Forget();
        _guard.Clear();
    }

    /// <summary>
    /// A task counts as unlocked when its condition leads nowhere (navigation id 0) or when the
    /// player can go there. Without a config row or condition it counts as locked.
    /// </summary>
    static bool _CheckUnlock(MsgWeeklyTaskInfo task) => WeeklyTaskConfig.Get(task.id)?.Condition is ITaskCondition and ({ navigaiton_id: 0 } or { CanGo: true });

    /// <summary>A chain shows its lowest step that is not claimed, and in the end its last.</summary>
    static bool Replaces(MsgWeeklyTaskInfo task, MsgWeeklyTaskInfo shown) => shown.state switch
    {
        WeeklyTaskState.UNCOMPLETE => task.state != WeeklyTaskState.REWARDED && task.target < shown.target,
        WeeklyTaskState.COMPLETE => task.state == WeeklyTaskState.COMPLETE && task.target < shown.target,
        _ => task.target >= shown.target && task.id > shown.id,
    };

    /// <summary>
    /// The red dots come last, because they are worked out from the points, the upgrade, the
    /// milestones and the task list set before them.
    /// </summary>
    void Unpack(MsgUserWeeklyTask msg)
    {
        (_refresh_time, _activation, _upgrade_unlock, _weekly_task_type) = (msg.refresh_time, msg.activation, msg.upgrade_unlock == 1, (WeeklyTaskType)msg.week_type);
        UnpackRewardInfo(msg.reward_info);
        _weekly_info_list = msg.task_info;
        if (_weekly_info_list.Count > 0) RefreshWeekDic();
        _CheckReddot();
    }

    /// <summary>
    /// Entries are parted by '|' and their numbers by '#': "3#1#0|4#0#0" says that milestone 3 has
    /// its normal part claimed and its advanced part open, and milestone 4 has both open. An entry
    /// without exactly three numbers is skipped.
    /// </summary>
    void UnpackRewardInfo(string text)
    {
        _reward_dic.Clear();
        foreach (var entry in text.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, var normal, var advanced]) _reward_dic[id] = (normal, advanced);
    }

    /// <summary>
    /// Picks one task per condition type. With targets 10 rewarded, 20 complete and 30 uncomplete,
    /// and rising ids, 10 is taken first, 20 replaces it, and 30 does not replace 20, so the player
    /// sees the step to claim. With all three rewarded it ends at 30. A replacement keeps the key's
    /// place, so chains stand in the order in which the list first names them.
    /// </summary>
    void RefreshWeekDic()
    {
        _weekly_info_dic.Clear();
        foreach (var task in _weekly_info_list)
        {
            if (WeeklyTaskConfig.Get(task.id)?.Condition is not { check_type: var chain }) continue;
            if (!_weekly_info_dic.TryGetValue(chain, out var shown) || Replaces(task, shown)) _weekly_info_dic[chain] = task;
        }
    }

    void _CheckReddot()
    {
        // A week of type NONE lights no dot. A milestone that needs 50 points, at 60 points with
        // the picks (1, 0), counts only when the upgrade is unlocked; one without a config row
        // never counts. The wider dot also lights for a task that is complete but not claimed.
        var runs = _weekly_task_type != WeeklyTaskType.NONE;
        Reward_Red_Dot = runs && _reward_dic.Keys.Any(CanClaim);
        Show_Red_Dot = Reward_Red_Dot || runs && _weekly_info_list.Exists(x => x.state == WeeklyTaskState.COMPLETE);
    }
}
