/*
 * Holds the state of a draw event and sends the player's actions to the server. Each reply goes
 * through one of the _Unpack methods, which replace the stored state and work out the matching red
 * dot; only then are events sent or callbacks run, so listeners read fresh values. Actions that
 * spend or claim something use PostOnce with a catch-up pull, so a lost answer is made good by
 * asking for the state again. The generic base does this for any event given by Act_Id. The relic
 * wish manager adds the purchase type and a saved choice to draw ten at once.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <param name="claim">Gets its id.</param>
public sealed class CommonSummonActivityTaskData(string data_str, Action<int> claim) : ActTask(data_str)
{
    public override IActTaskConfig? Config => CommonSummonActivityTaskConfig.Get(Task_Id);

    public override void Claim() => claim(Task_Id);
}

/// <summary>An event in which a coin of its own draws rewards, as the server last told it: draws, milestones, tasks and packs.</summary>
public abstract class CommonSummonActivityManager<T> : GameSingleton<T>, IGameSingleton, IEnterSceneAction, ICommonSummonActivityManager, IBuyManager
    where T : CommonSummonActivityManager<T>, new()
{
    readonly Dictionary<int, int> _limit_item_get_record_dic = [];
    readonly ActGifts _gifts = new(ClientEventDef.COMMON_SUMMON_ACTIVITYE_GIFT_UPDATE_DATA);
    HashSet<int> _got_progress_reward_set = [];
    /// <summary>
    /// Turns true with the first red dot reply, not with the full data, and false again in Clear.
    /// </summary>
    bool _initialize;

    public abstract NewServerActId Act_Id { get; }

    /// <summary>
    /// Built at first use because each task is handed this instance's GetTaskReward, which its
    /// Claim then calls with the task's id.
    /// </summary>
    public ActTaskBook<CommonSummonActivityTaskData> Id_2_Task_Dic => field ??= new(x => new(x, GetTaskReward));
    /// <summary>
    /// Is -1 until task data has arrived, and again after Clear.
    /// </summary>
    public int Task_Refresh_Time { get; private set; } = -1;
    public bool Show_Summon_Reddot { get; private set; }
    public bool Show_Task_Reddot { get; private set; }
    public bool Show_Gift_Reddot { get; private set; }

    /// <summary>Draws in this event.</summary>
    public int Progress_Count { get; private set; }

    /// <summary>Draws since the last great prize.</summary>
    public int Protect_Count { get; private set; }

    public virtual void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.NONE, 3, 30);
        ClientEventManager.Instance.Attach(ClientEventDef.NEW_SERVER_ACT_REFRESH, CheckActivityOver);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _SetSummonRedDot);
    }

    public virtual void Clear()
    {
        // A null message empties the limit records and the claimed milestones but leaves the
        // counts and red dots, so these are reset below.
        _UnpackSummonData(null);
        Show_Summon_Reddot = Show_Task_Reddot = Show_Gift_Reddot = _initialize = false;
        (Progress_Count, Protect_Count, Task_Refresh_Time) = (0, 0, -1);
        Id_2_Task_Dic.Clear();
        _gifts.Clear();
    }

    /// <summary>
    /// Entering a scene asks just for the three red dots; draws, tasks and packs come with
    /// PullSummonData.
    /// </summary>
    public void SceneAction() => GameService.ServerPost<MsgCommonSummonActivityRedDot>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_REDDOT_DATA, Fields(), _UnpackReddotData);

    public bool IsReady() => _initialize;

    public bool ShowRedDot() => Show_Summon_Reddot || Show_Task_Reddot || Show_Gift_Reddot;

    public void PullSummonData(Action? success) => PullSummonData(_ => success?.Invoke());

    /// <summary>
    /// One reply carries draws, tasks and packs, and all three are unpacked before the callback.
    /// The callback is given the last draw's result, which Summon needs after a lost answer and the
    /// public overload drops.
    /// </summary>
    void PullSummonData(Action<MsgCommonSummonActivitySummonResult?> success) =>
        GameService.ServerPost<MsgCommonSummonActivityDatas>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_DATA, Fields("pull_cfg", _gifts.Pull_Cfg), reply =>
        {
            _UnpackSummonData(reply.summon_data);
            _UnpackTaskDatas(reply.task_data);
            _UnpackGiftDatas(reply.gift_data);
            success(reply.last_summon);
        });

    public void Summon(int count)
    {
        // Remembered so that a failed post can be told from a draw that was made but whose answer
        // was lost. With 20 draws before, a pull that reports 30 passes on the last result; one
        // that still reports 20 passes on null, and listeners refresh without showing a prize.
        var before = Progress_Count;
        GameService.PostOnce<MsgCommonSummonActivitySummonResult>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, Fields("count", count), reply =>
        {
            _UnpackSummonData(reply.info);
            Tell(reply);
        }, OnFailure.CatchUp(() => PullSummonData(last => Tell(Progress_Count > before ? last : null))));

        static void Tell(MsgCommonSummonActivitySummonResult? result) => ClientEventManager.Instance.Update(ClientEventDef.COMMON_SUMMON_ACTIVITY_SUMMON_SUCC, result);
    }

    /// <summary>
    /// The reply is the whole draw state, so the claimed milestone is marked by unpacking it. After
    /// a failure the event is still sent, once the pull has brought the true state.
    /// </summary>
    public void GetSummonProgressReward(int progress_id) =>
        GameService.PostOnce<MsgCommonSummonActivity>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD, Fields("progress_id", progress_id), reply =>
        {
            _UnpackSummonData(reply);
            TellMilestone();
        }, OnFailure.CatchUp(() => PullSummonData(TellMilestone)));

    public bool IfCanGetSummonProgressReward() => SummonAccumulateRewardConfig.Manager.GetActProgressCfgs(Act_Id)?.Exists(x => IfCanGetSummonProgressReward(x.id)) == true;

    /// <summary>
    /// Reaching the goal exactly is enough: a milestone at 50 can be claimed with 50 draws. An id
    /// without a config row gives false, since a comparison with null is false.
    /// </summary>
    public bool IfCanGetSummonProgressReward(int progress_id) => SummonAccumulateRewardConfig.Get(progress_id)?.progress <= Progress_Count && !IfProgressRewardGot(progress_id);

    public bool IfProgressRewardGot(int progress_id) => _got_progress_reward_set.Contains(progress_id);

    public int GetLimitRewardGotCount(int reward_cfg_id) => _limit_item_get_record_dic.GetValueOrDefault(reward_cfg_id);

    public void PullTaskData(Action? success) => GameService.ServerPost<MsgCommonSummonActivityTask>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_TASK_DATA, Fields(), reply =>
    {
        _UnpackTaskDatas(reply);
        success?.Invoke();
    });

    public void GetTaskReward(int task_id) =>
        GameService.PostOnce<MsgCommonSummonActivityTask>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_TASK_REWARD, Fields("task_id", task_id), reply =>
        {
            _UnpackTaskDatas(reply);
            ClientEventManager.Instance.Update(ClientEventDef.COMMON_SUMMON_ACTIVITYE_GOT_TASK_REAWRD);
        }, OnFailure.CatchUp(() => PullTaskData(null)));

    public void OnTaskFinish() => PullTaskData(null);

    public List<CommonSummonActivityTaskData> GetSortTaskData() => Id_2_Task_Dic.Sorted();

    public void PullGiftData(Action? success, GameService.LocalFailCallBack? failed = null) =>
        GameService.ServerPost<MsgCommonSummonActivityGift>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_GIFT_DATA, Fields("pull_cfg", _gifts.Pull_Cfg), reply =>
        {
            _UnpackGiftDatas(reply);
            success?.Invoke();
        }, failed);

    /// <summary>
    /// The gift is told to _gifts after the new records are unpacked, both on the normal path and
    /// after a failure with a pull.
    /// </summary>
    public void BuyFreeGift(int gift_id) =>
        GameService.PostOnce<MsgCommonSummonActivityGift>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_BUY_FREE_GIFT, Fields("gift_id", gift_id), reply =>
        {
            _UnpackGiftDatas(reply);
            _gifts.Tell(gift_id);
        }, OnFailure.CatchUp(() => PullGiftData(() => _gifts.Tell(gift_id))));

    public bool CanBuyGift(int gift_id) => _gifts.CanBuy(gift_id);

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _gifts.StartPurchase();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _gifts.EndPurchase();

    public void OnBuySucc(MsgBuyResult result) => _gifts.Delivered(result.param, PullGiftData);

    static void TellMilestone() => ClientEventManager.Instance.Update(ClientEventDef.COMMON_SUMMON_ACTIVITY_GET_SUMMON_PROGRESS_REWARD_SUCC);

    void CheckActivityOver(object? data)
    {
        // The server is asked to check the end only when the local activity list no longer has
        // this event open.
        if (!NewServerActManager.Instance.IsActOpen(Act_Id)) GameService.ServerPost(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_CHECK_OVER, Fields());
    }

    Dictionary<string, object?> Fields() => new() { ["act_id"] = (int)Act_Id };

    /// <summary>
    /// Starts from the fields with the event id, which every request of this class carries, and
    /// adds one more.
    /// </summary>
    Dictionary<string, object?> Fields(string name, int value) => new(Fields()) { [name] = value };

    /// <summary>
    /// These flags are the server's word. Later unpacking of draws, tasks or packs replaces each
    /// with one worked out here from the full data.
    /// </summary>
    void _UnpackReddotData(MsgCommonSummonActivityRedDot msg) =>
        (_initialize, Show_Summon_Reddot, Show_Task_Reddot, Show_Gift_Reddot) = (true, msg.show_summon_red_dot != 0, msg.show_task_red_dot != 0, msg.show_gift_red_dot != 0);

    /// <summary>
    /// Each message carries the full record, so the old one is emptied first and not added to. Null
    /// just empties it.
    /// </summary>
    void _UnpackSummonData(MsgCommonSummonActivity? msg)
    {
        _limit_item_get_record_dic.Clear();
        _got_progress_reward_set = [.. Utils.SplitInt(msg?.got_progress_rewards, '|')];
        if (msg is null) return;
        (Progress_Count, Protect_Count) = (msg.progress_count, msg.protect_count);
        // An entry such as "12#3" says that prize 12 was won 3 times. Numbers after the second are
        // ignored, an entry with fewer than two is skipped, and of two entries with the same id
        // the first stays.
        foreach (var entry in msg.limit_item_get_record.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, var times, ..]) _limit_item_get_record_dic.TryAdd(id, times);
        _SetSummonRedDot(null);
    }

    /// <summary>
    /// Takes an unused argument so that it can listen to the money event directly. The dot lights
    /// when the coins reach the price of one draw or a milestone can be claimed; without a config
    /// row it stays as it was.
    /// </summary>
    void _SetSummonRedDot(object? _)
    {
        if (NewServerActSummonConfig.Get((int)Act_Id) is { } row)
            Show_Summon_Reddot = UserMoneyManager.Instance.IsEnough(MoneyType.RelicWishCoin, row.once_consume) || IfCanGetSummonProgressReward();
    }

    /// <summary>
    /// Null empties the task book and sends no event. The red dot is worked out after the reading,
    /// since it depends on the new tasks.
    /// </summary>
    void _UnpackTaskDatas(MsgCommonSummonActivityTask? msg)
    {
        Id_2_Task_Dic.Read(msg?.task_info ?? "");
        if (msg is null) return;
        (Task_Refresh_Time, Show_Task_Reddot) = (msg.refresh_time, Id_2_Task_Dic.CanGetReward());
        ClientEventManager.Instance.Update(ClientEventDef.COMMON_SUMMON_ACTIVITYE_TASK_UPDATE_DATA);
    }

    /// <summary>
    /// Null changes nothing here. The configs are filled from the reply before the free pack is
    /// looked up, and without a free pack the red dot keeps its value.
    /// </summary>
    void _UnpackGiftDatas(MsgCommonSummonActivityGift? msg)
    {
        if (msg is null) return;
        _gifts.Unpack(msg.buy_record_infos, msg.gift_cfgs.Count > 0);
        foreach (var cfg in msg.gift_cfgs) CommonSummonActivityGiftConfig.Get(cfg.id)?.Unpack(cfg);
        if (CommonSummonActivityGiftConfig.Get(CommonSummonActivityGiftConfig.Manager.GetFreeGiftConfigId(Act_Id)) is { } free) Show_Gift_Reddot = CanBuyGift(free.id);
    }
}

/// <summary>The wishing well.</summary>
[Buys(PayType.COMMON_SUMMON_ACTIVITY_RELIC_WISH_GIFT)]
public sealed class CommonSummonActivityRelicWishManager : CommonSummonActivityManager<CommonSummonActivityRelicWishManager>
{
    public const NewServerActId ACT = NewServerActId.RELIC_WISH;

    public override NewServerActId Act_Id => ACT;

    /// <summary>Ten wishes at once.</summary>
    public bool Open_Ten_Summon { get; private set; }

    /// <summary>
    /// Holds the user id, so that accounts on one device keep their own choice. The user must be
    /// known before Initialize reads it.
    /// </summary>
    static string Ten_Key => "RELIC_WISH_OPEN_TEN_" + User.Instance.Uid;

    public override void Initialize()
    {
        base.Initialize();
        Open_Ten_Summon = EncryptLocalSave.GetInt(Ten_Key, 0) != 0;
    }

    public override void Clear()
    {
        base.Clear();
        // Only the value in memory goes; the saved one stays for the next Initialize.
        Open_Ten_Summon = false;
    }

    public void SetTenSummonSign(bool is_open)
    {
        // Ends early on an unchanged value, so that nothing is written to the local save.
        if (is_open == Open_Ten_Summon) return;
        Open_Ten_Summon = is_open;
        EncryptLocalSave.SetInt(Ten_Key, is_open ? 1 : 0);
    }
}
