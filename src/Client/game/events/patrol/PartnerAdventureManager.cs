/*
 * Keeps the client's copy of the patrol and sends its requests. Entering a scene pulls the red
 * dots, and that reply starts the first pull of the board. Replies pass through one of three
 * unpack methods, for board, tasks or packs, which update the state and then the matching red dot;
 * the pages read this state and redraw on events. A timer pulls the board again when a token falls
 * due. Clear empties the state and stops that timer.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The partner patrol as the server last told it: the board, who is still fresh today, tasks and packs.</summary>
[Buys(PayType.PAY_TYPE_PARTNER_ADVENTURE_GIFT)]
public sealed class PartnerAdventureManager : GameSingleton<PartnerAdventureManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    public const NewServerActId ACT = NewServerActId.PARTNER_ADVENTURE_RANK;
    const string PARTNER_ADVENTURE_GET_TOKEN_TIMER = "PARTNER_ADVENTURE_GET_TOKEN_TIMER";

    /// <summary>
    /// The partners owned, by partner id. A model is made anew when a reply lists its partner, so a
    /// reference held from before a pull may be stale.
    /// </summary>
    readonly Dictionary<int, PartnerAdventureModel> _have_id_2_partner_dic = [];
    readonly ActGifts _gifts = new(ClientEventDef.PARTNER_ADVENTURE_GIFT_UPDATE_DATA);
    HashSet<int> _today_used_partner_ids_set = [];

    /// <summary>
    /// Position to monster and whether it is dispelled. The order counts, because the event page
    /// pairs its cells with the entries in sequence.
    /// </summary>
    public OrderedDictionary<int, (int Monster_Id, bool Dispelled)> Pos_2_Monster_Id_2_State_Dic { get; } = [];
    public ActTaskBook<PartnerAdventureTaskData> Id_2_Task_Dic { get; } = new(x => new(x));
    /// <summary>
    /// The moment from which the next token is counted, in the same units as TimeUtil.Now. Both the
    /// page's countdown and the timer check rest on it.
    /// </summary>
    public int Token_Calculate_Time { get; private set; }
    public int Task_Refresh_Time { get; private set; }
    /// <summary>
    /// Turns true with the first red dot reply, not with the board, which is only requested then.
    /// </summary>
    public bool Is_Initialize { get; private set; }
    public bool Show_Task_Red_Dot { get; private set; }
    public bool Show_Gift_Red_Dot { get; private set; }
    public bool Show_Adventure_Red_Dot { get; private set; }

    public void Initialize()
    {
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _SetAdventureRedDot);
        ClientEventManager.Instance.Attach(ClientEventDef.PARTNER_INFO_CHANGE, OnPartnersChanged);
        this.RegisterEnterSceneAction(FunctionType.NONE, 10, 0);
    }

    public void SceneAction() => _PullRedDotData();

    public bool IsReady() => Is_Initialize;

    public void Clear()
    {
        (Is_Initialize, Task_Refresh_Time, Token_Calculate_Time) = (false, 0, 0);
        Show_Task_Red_Dot = Show_Gift_Red_Dot = Show_Adventure_Red_Dot = false;
        Id_2_Task_Dic.Clear();
        _gifts.Clear();
        _have_id_2_partner_dic.Clear();
        Pos_2_Monster_Id_2_State_Dic.Clear();
        _today_used_partner_ids_set.Clear();
        // Otherwise the check would go on and could pull data into the emptied state.
        Scheduler.Instance?.Remove(PARTNER_ADVENTURE_GET_TOKEN_TIMER);
    }

    public bool ShowRedDot() => Show_Task_Red_Dot || Show_Gift_Red_Dot || Show_Adventure_Red_Dot;

    /// <summary>Only a pull that succeeds waits for the next token again.</summary>
    public void PullAdventureData(Action? success_callback)
    {
        // Removed before the request, so the check cannot start a second pull while this one is
        // under way.
        Scheduler.Instance?.Remove(PARTNER_ADVENTURE_GET_TOKEN_TIMER);
        GameService.ServerPost<MsgPartnerAdventure>(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA, null, reply =>
        {
            _UnpackAdventureDatas(reply);
            Scheduler.Instance?.RegisterSecond(PARTNER_ADVENTURE_GET_TOKEN_TIMER, _CheckIfGetToken);
            success_callback?.Invoke();
        });
    }

    /// <summary>
    /// The chosen partners travel as one text: 3, 7 and 12 become "3|7|12".
    /// </summary>
    public void DispelMonster(int pos, int monster_id, List<int> use_partner_ids) => Change(ServerApi.SERVER_API_PARTNER_ADVENTURE_DISPEL,
        new() { ["monster_id"] = monster_id, ["use_partner_ids"] = string.Join('|', use_partner_ids), ["pos"] = pos }, ClientEventDef.PARTNER_ADVENTURE_DISPEL_MONSTER);

    public void RefreshAdventureMonster() => Change(ServerApi.SERVER_API_PARTNER_ADVENTURE_REFRESH_MONSTER, null, ClientEventDef.PARTNER_ADVENTURE_REFRESH_MONSTER);

    /// <summary>0 for a position that the board does not have.</summary>
    public int GetPosMonster(int pos_id) => Pos_2_Monster_Id_2_State_Dic.GetValueOrDefault(pos_id).Monster_Id;

    /// <summary>
    /// A position the board does not have counts as dispelled, so callers need no separate test
    /// before offering it.
    /// </summary>
    public bool IfPosMonsterDispeled(int pos) => !Pos_2_Monster_Id_2_State_Dic.TryGetValue(pos, out var monster) || monster.Dispelled;

    public bool IfPartnerUsed(int partner_id) => _today_used_partner_ids_set.Contains(partner_id);

    public PartnerAdventureModel? GetPartnerAdventureModel(int partner_id) => _have_id_2_partner_dic.GetValueOrDefault(partner_id);

    /// <summary>
    /// Does nothing for a partner who is not owned.
    /// </summary>
    public void SetPartnerSelectState(int partner_id, bool if_select) => GetPartnerAdventureModel(partner_id)?.Is_Select = if_select;

    /// <summary>
    /// Builds a new list by the model's CompareTo, so a caller may change the list without touching
    /// the dictionary, though the models in it are shared.
    /// </summary>
    public List<PartnerAdventureModel> GetSortHadPartners() => [.. _have_id_2_partner_dic.Values.Order()];

    public void PullTaskData(Action? success_callback) => GameService.ServerPost<MsgPartnerAdventureTask>(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_PULL_DATA, null, reply =>
    {
        _UnpackTaskDatas(reply);
        success_callback?.Invoke();
    });

    public void GetTaskReward(int task_id) =>
        GameService.PostOnce<MsgPartnerAdventureTask>(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_GET_REWARD, new() { ["task_id"] = task_id }, reply =>
        {
            _UnpackTaskDatas(reply);
            // Comes on top of the task update event that the unpacking has already raised; this
            // one marks a claimed reward.
            ClientEventManager.Instance.Update(ClientEventDef.PARTNER_ADVENTURE_GOT_TASK_REAWRD);
        }, OnFailure.CatchUp(() => PullTaskData(null)));

    public void OnTaskFinish(MsgPartnerAdventureTask msg) => _UnpackTaskDatas(msg);

    public List<PartnerAdventureTaskData> GetSortTaskData() => Id_2_Task_Dic.Sorted();

    public void PullGiftData(Action? success_callback, GameService.LocalFailCallBack? failed = null) =>
        GameService.ServerPost<MsgPartnerAdventureGift>(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_PULL_DATA, new() { ["pull_cfg"] = _gifts.Pull_Cfg }, reply =>
        {
            _UnpackGiftDatas(reply);
            success_callback?.Invoke();
        }, failed);

    public void BufFreeGift(int gift_id) =>
        GameService.PostOnce<MsgPartnerAdventureGift>(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE, new() { ["gift_id"] = gift_id }, reply =>
        {
            _UnpackGiftDatas(reply);
            // Told only after unpacking, so that the new purchase record is in place. The failure
            // path keeps the same order by telling from the pull's callback.
            _gifts.Tell(gift_id);
        }, OnFailure.CatchUp(() => PullGiftData(() => _gifts.Tell(gift_id))));

    public bool CanBuyGift(int gift_id) => _gifts.CanBuy(gift_id);

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _gifts.StartPurchase();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _gifts.EndPurchase();

    public void OnBuySucc(MsgBuyResult result) => _gifts.Delivered(result.param, PullGiftData);

    /// <summary>
    /// Takes a full or a partial reply: an empty monster text, used list or partner list leaves
    /// that part as it was, while a filled one replaces it. The token time is taken over in either
    /// case.
    /// </summary>
    public void _UnpackAdventureDatas(MsgPartnerAdventure msg)
    {
        Token_Calculate_Time = msg.token_calculate_time;
        if (msg.monsters != "") Pos_2_Monster_Id_2_State_Dic.Clear();
        // Entries are parted by "|" and fields by "#". From "1#4#0|2#5#1", position 1 holds
        // monster 4, still there, and position 2 holds monster 5, dispelled. Fields after the
        // third are dropped, and an entry that does not give three numbers is skipped.
        foreach (var entry in msg.monsters.Split('|'))
            if (Utils.SplitInt(string.Join('#', entry.Split('#').Take(3)), '#') is [var pos, var id, var state]) Pos_2_Monster_Id_2_State_Dic[pos] = (id, state != 0);
        if (msg.used_partners != "") _today_used_partner_ids_set = [.. Utils.SplitInt(msg.used_partners, '|')];
        if (msg.possess_partner_list.Count > 0) _have_id_2_partner_dic.Clear();
        // The new model starts unselected and fresh, so a selection made before the reply is gone
        // for the partners it lists.
        foreach (var partner in msg.possess_partner_list) (_have_id_2_partner_dic[partner.partner_id] = new()).Unpack(partner);
        // Has to follow the loop above, since Unpack sets Can_Used to true. Used ids without an
        // owned partner are passed over.
        foreach (var id in _today_used_partner_ids_set) GetPartnerAdventureModel(id)?.Can_Used = false;
        // Last, because it compares the two collections that were just filled.
        _SetAdventureRedDot(null);
    }

    void _PullRedDotData() => GameService.ServerPost<MsgPartnerAdventureRedDot>(ServerApi.SERVER_API_PARTNER_ADVENTURE_GET_REDDOT, null, reply =>
    {
        Is_Initialize = true;
        (Show_Task_Red_Dot, Show_Gift_Red_Dot, Show_Adventure_Red_Dot) = (reply.show_task_red_dot != 0, reply.show_gift_red_dot != 0, reply.show_event_red_dot != 0);
        // Replaces the server's flag for the event tab with one worked out here, once partners are
        // known.
        PullAdventureData(null);
    });

    /// <summary>
    /// Shared by dispel and refresh. The event follows the unpacking, so listeners see the new
    /// board. After a failure the recovery pull raises the dispel event for both, which redraws the
    /// board without the refresh effect and sound.
    /// </summary>
    void Change(string path, Dictionary<string, object?>? fields, string event_key) => GameService.PostOnce<MsgPartnerAdventure>(path, fields, reply =>
    {
        _UnpackAdventureDatas(reply);
        ClientEventManager.Instance.Update(event_key);
    }, OnFailure.CatchUp(() => PullAdventureData(() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_ADVENTURE_DISPEL_MONSTER))));

    void OnPartnersChanged(object? _)
    {
        if (NewServerActManager.Instance.IsActOpen(ACT)) PullAdventureData(null);
    }

    void _CheckIfGetToken()
    {
        // If a token took 600 seconds, nothing would happen at 599 and a pull would start at 600.
        // That pull removes this timer, so the check does not fire again until a reply has set it
        // up anew. A missing act model counts as closed.
        if (TimeUtil.Now - Token_Calculate_Time >= PartnerAdventureConst.PARTNER_ADVENTURE_GET_TOKEN_TIME && NewServerActManager.Instance.GetActModel((int)ACT)?.InOpenTime() == true)
            GameService.Insist(() => PullAdventureData(null));
    }

    void _SetAdventureRedDot(object? _)
    {
        // With no partners known the earlier flag stands, such as the one from the red dot reply.
        // Otherwise someone must be unused and a token in hand: two of three used and one token
        // lights it, three of three does not.
        if (_have_id_2_partner_dic.Count > 0)
            Show_Adventure_Red_Dot = _today_used_partner_ids_set.Count < _have_id_2_partner_dic.Count && UserMoneyManager.Instance.IsEnough(MoneyType.PartnerAdventureToken, 1);
    }

    void _UnpackTaskDatas(MsgPartnerAdventureTask msg)
    {
        Task_Refresh_Time = msg.refresh_time;
        if (msg.task_info != "") Id_2_Task_Dic.Read(msg.task_info);
        // Set before the event below, because the tabs read this flag when they hear it.
        Show_Task_Red_Dot = Id_2_Task_Dic.CanGetReward();
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_ADVENTURE_TASK_UPDATE_DATA);
    }

    void _UnpackGiftDatas(MsgPartnerAdventureGift msg)
    {
        _gifts.Unpack(msg.buy_record_infos, msg.gift_cfgs.Count > 0);
        // The configs are brought up to date first, as the red dot below is worked out from them.
        foreach (var cfg in msg.gift_cfgs) PartnerAdventureGiftConfig.Get(cfg.id)?.Unpack(cfg);
        // Only packs without a purchase product count, so one that costs real money does not light
        // the dot.
        Show_Gift_Red_Dot = PartnerAdventureGiftConfig.ConfigMap.Values.Any(x => IapProductConfig.Get(x.iap_id) is null && CanBuyGift(x.id));
    }
}
