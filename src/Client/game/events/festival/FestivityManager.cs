/*
 * Keeps the list of running festivals and answers what is open, lit or to be shown. PullData
 * fetches the list, Unpack stores it, tells the views and sets three timers that pull again, so
 * each reply plans the next pulls. After the pull on entering the scene, and after the one at the
 * next start time, PullStalls also loads the stalls and the exchange. Opening goes by slot, id or
 * kind and ends in Open. The advert's daily choice is saved locally for each player.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The festivals that run now. The list is pulled again whenever one begins or ends.</summary>
public sealed class FestivityManager : GameSingleton<FestivityManager>, IGameSingleton, IBeforeEnterSceneAction
{
    const string FESTIVITY_UPDATE_TIME = "FESTIVITY_UPDATE_TIME", FESTIVITY_FINISH_UPDATE_TIME = "FESTIVITY_FINISH_UPDATE_TIME", FESTIVITY_OPEN_TIME = "FESTIVITY_OPEN_TIME";

    /// <summary>
    /// The second flag is set once the advert has opened and is reset by Clear, so the advert
    /// greets at most once between two clears.
    /// </summary>
    bool _is_initialized, _show_this_login;

    /// <summary>A festival's place in it is the slot of its button and badge.</summary>
    public List<MsgFestivity> Msg_Festivity_List { get; private set; } = [];

    /// <summary>The advert is not silenced for today.</summary>
    public bool Show_Today { get; private set; } = true;

    /// <summary>
    /// The player's id is in the key, so accounts on one device keep separate choices.
    /// </summary>
    static string Show_Key => $"{User.Instance.Uid}_save_show_key";

    static string Show_Time_Key => $"{User.Instance.Uid}_save_show_time_key";

    /// <summary>
    /// Festivals without a config row are left out of timers and stall pulls, yet stay in the list
    /// so that the slots do not shift.
    /// </summary>
    IEnumerable<MsgFestivity> Known => Msg_Festivity_List.Where(x => FestivityConfig.Get(x.id) is not null);

    public void Initialize()
    {
        this.RegisterBeforeEnterSceneAction(0);
        if (!EncryptLocalSave.HasKey(Show_Time_Key)) EncryptLocalSave.SetInt(Show_Time_Key, TimeUtil.Now);
        // A choice from an earlier day is void: if the advert was silenced yesterday, the saved
        // day differs from today and the key goes back to 1. Silenced today, it stays 0.
        if (!EncryptLocalSave.HasKey(Show_Key) || !TimeUtil.IsSameDay(EncryptLocalSave.GetInt(Show_Time_Key, 0), TimeUtil.Now)) EncryptLocalSave.SetInt(Show_Key, 1);
        Show_Today = EncryptLocalSave.GetInt(Show_Key, 0) == 1;
    }

    /// <summary>
    /// The stalls wait for the reply, since their ids come from the festival list.
    /// </summary>
    public void SceneAction() => PullData(() => PullStalls(false));

    public bool IsReady() => _is_initialized;

    public void Clear() => (Msg_Festivity_List, _is_initialized, _show_this_login) = ([], false, false);

    /// <summary>Never dropped as a double: at a change of festivals two leave together, and the second carries the callback.</summary>
    public void PullData(Action? callback) => GameService.ServerPost<MsgFestivityData>(ServerApi.SERVER_API_GET_FESTIVITY, null, reply =>
    {
        // Comes before the callback, which reads the new list.
        Unpack(reply);
        _is_initialized = true;
        callback?.Invoke();
    });

    /// <summary>The advert has not greeted the player yet.</summary>
    public bool CanShow() => Show_Today && !_show_this_login && Msg_Festivity_List.SelectMany(x => x.sub_activity_list).Any(x => x.limit_level <= User.Instance.Level);

    public void OpenAdDialog()
    {
        _show_this_login = true;
        PopUpManager.Instance.AddPopUp(FestivityAdUIDialog.Instance);
    }

    /// <param name="check">Not again today.</param>
    public void SetAdShow(bool check)
    {
        // The time is saved with the choice, as Initialize uses it to tell whether the choice is
        // from today.
        EncryptLocalSave.SetInt(Show_Time_Key, TimeUtil.Now);
        EncryptLocalSave.SetInt(Show_Key, check ? 0 : 1);
        Show_Today = !check;
    }

    /// <summary>Pulls the stalls whose level the player has just reached.</summary>
    public void CheckLevelGetData(int before_level, int now_level)
    {
        // The lower bound is left out and the upper one included, so no level counts twice: going
        // from 9 to 12 takes stalls with limits 10 and 12, but not 9.
        var reached = Known.SelectMany(x => x.sub_activity_list)
            .Where(x => before_level < x.limit_level && x.limit_level <= now_level && SubFestivityConfig.Get(x.id) is not null).ToList();
        // Kinds without a manager are passed over, though they still count for the event below.
        foreach (var stall in reached) FestivalStall.Of(stall.id)?.PullData(stall.id, null);
        if (reached.Count > 0) ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_MAIN_PAGE_UPDATE);
    }

    /// <summary>A stall of the festival in this slot runs, and the player has its level.</summary>
    public bool IsOpen(int index) => GetMsgActivityByIndex(index)?.sub_activity_list
        .Exists(static x => x.start_time <= TimeUtil.Now && TimeUtil.Now < x.finish_time && x.limit_level <= User.Instance.Level) == true;

    /// <summary>
    /// The exchange badge is judged in the callback, once the shop's products have been asked for.
    /// </summary>
    public static void PullExchange(bool force) =>
        ShopManager.Instance.PullSpecificTypeProductsInfo(ShopProductType.FESTIVITY_SHOP, force, ActivityChallengeManager.Instance.CheckExchangeReddot);

    public bool GetRedDot(int index)
    {
        if (GetMsgActivityByIndex(index) is not { } festival) return false;
        foreach (var stall in festival.sub_activity_list)
            if (FestivalStall.HasRedDot(stall.id)) return true;
        return false;
    }

    /// <summary>
    /// Walks the slots from 0 to the end of the list and stops at the first lit one; an empty list
    /// gives false.
    /// </summary>
    public bool AllFestivityRedDot() => Enumerable.Range(0, Msg_Festivity_List.Count).Any(GetRedDot);

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison covers both ends: -1
    /// becomes 4294967295 and gives null.
    /// </summary>
    public MsgFestivity? GetMsgActivityByIndex(int index) => (uint)index < Msg_Festivity_List.Count ? Msg_Festivity_List[index] : null;

    public MsgFestivity? GetMsgActivityById(int id) => Msg_Festivity_List.Find(x => x.id == id);

    public MsgSubFestivity? GetMsgSubActivity(int sub_festivity_id) =>
        Msg_Festivity_List.SelectMany(x => x.sub_activity_list).FirstOrDefault(x => x.id == sub_festivity_id);

    public void OpenFestivityDialogByIndex(int index) => Open(GetMsgActivityByIndex(index), null);

    public void OpenFestivityDialogById(int festivity_id) => Open(GetMsgActivityById(festivity_id), null);

    public void OpenFestivityDialogByNav(FestivityType festivity_type)
    {
        foreach (var festival in Msg_Festivity_List)
            if (festival.sub_activity_list.Exists(x => SubFestivityConfig.Get(x.id)?.Kind == festivity_type)) Open(festival, festivity_type);
    }

    /// <summary>
    /// A null festival, one without a config row, or one for which the factory has no dialog opens
    /// nothing. The festival's id doubles as its parent type.
    /// </summary>
    static void Open(MsgFestivity? festival, FestivityType? type)
    {
        if (festival is null || FestivityConfig.Get(festival.id) is null) return;
        if (FestivityUIFactory.Instance.GetFestivityDialog((FestivityParentType)festival.id) is { } dialog) PopUpManager.Instance.LeadTo(dialog, new FestivityParam(festival.id, type));
    }

    /// <param name="is_new">A festival has begun, and with it the exchange's stock.</param>
    void PullStalls(bool is_new)
    {
        // The widest range takes each configured stall with a limit of at least 1, whatever the
        // player's own level.
        CheckLevelGetData(0, int.MaxValue);
        PullExchange(is_new);
    }

    void Unpack(MsgFestivityData reply)
    {
        // Set before the events, because the views that hear them read the slots from this list.
        Msg_Festivity_List = reply.festivity_list;
        ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_MAIN_PAGE_UPDATE);
        ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_ICON_UPDATE);
        var stalls = Known.SelectMany(x => x.sub_activity_list).ToList();
        // The cast to int? makes Min give null for an empty list, where plain int would throw; the
        // time is then 0. With starts at 100 and 200 the timer gets 100.
        PullAt(FESTIVITY_UPDATE_TIME, stalls.Min(x => (int?)x.start_time) ?? 0, null);
        // The latest end counts here: with stalls ending at 500 and 900 the timer gets 900.
        PullAt(FESTIVITY_FINISH_UPDATE_TIME, stalls.Max(x => (int?)x.finish_time) ?? 0, null);
        // This time comes from the server and not from the list. Of the three timed pulls only
        // this one goes on to load the stalls and force the exchange's stock.
        PullAt(FESTIVITY_OPEN_TIME, reply.recent_start_time, () => PullStalls(true));
    }

    /// <summary>
    /// The timed pull ends in Unpack again, which sets the timers from the newer list.
    /// </summary>
    void PullAt(string timer, int time, Action? callback) => GameService.InsistAt(timer, time, () => PullData(callback));
}

namespace Corvel
{
    /// <summary>
    /// Lets the advert take its turn among the pop-ups. Check passes on whether it may greet; OnPop
    /// opens it, which sets the flag that makes later checks fail until Clear.
    /// </summary>
    public sealed class FestivityNode : PopupBase
    {
        public override void Check() => Check(FestivityManager.Instance.CanShow());
        public override void OnPop() => FestivityManager.Instance.OpenAdDialog();
    }
}
