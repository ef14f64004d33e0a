/*
 * Keeps the weekly events in Act_Map by their act id and tells the client when one opens or ends.
 * PullData asks for the calendar, Unpack fills the map and then sets the badge flags, and
 * NEW_SERVER_ACT_REFRESH goes out last. A timer compares each event's state with the one last
 * seen. OpenUIDialog fetches the calendar if it is missing, then the data for the event's dialog,
 * and only then shows it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The weekly events. Their calendar comes once; the clock opens and ends them.</summary>
public sealed class NewServerActManager : GameSingleton<NewServerActManager>, IGameSingleton, IEnterSceneAction
{
    const string NEWSERVER_ACT_TIMER = "NEWSERVER_ACT_TIMER";

    /// <summary>
    /// Set by the first reply, not by Initialize. Until then OpenUIDialog pulls the calendar before
    /// it opens anything.
    /// </summary>
    bool _is_initialized;

    public Dictionary<int, NewServerAct> Act_Map { get; } = [];

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);
        Scheduler.Instance?.RegisterSecond(NEWSERVER_ACT_TIMER, _OnTimer);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        _is_initialized = false;
        Act_Map.Clear();
        Scheduler.Instance?.Remove(NEWSERVER_ACT_TIMER);
    }

    public void PullData(Action? success) => GameService.ServerPost<MsgNewServerActMain>(ServerApi.SERVER_API_NEW_SERVER_ACT_MAIN, null, reply =>
    {
        Unpack(reply);
        _is_initialized = true;
        success?.Invoke();
        Refresh();
    });

    public void Unpack(MsgNewServerActMain msg)
    {
        _UnpackActList(msg.act_list);
        // Has to come after the list, because the flags are set on the acts in the map.
        _UnpackReddot(msg.reddot_data);
    }

    public NewServerAct? GetActModel(int act_id) => Act_Map.GetValueOrDefault(act_id);

    /// <summary>Null unless that event is a race.</summary>
    public NewServerActRank? GetRace(NewServerActId act_id) => GetActModel((int)act_id) as NewServerActRank;

    public bool IsActOpen(NewServerActId act_id) => _IsActOpen((int)act_id);

    public bool ShowRedDot(int act_id) => GetActModel(act_id) is { } act && act.ShowRedDot() && act.Is_Open;

    public void OpenUIDialog(int act_id)
    {
        if (_is_initialized) _OpenUIDialog(act_id);
        else PullData(() => _OpenUIDialog(act_id));
    }

    public void OnTaskFinish(MsgNewServerActUserTask msg)
    {
        // A push for an act that is not in the map changes nothing here, but the update event
        // still goes out.
        GetActModel(msg.act_id)?.UnpackTaskData(msg);
        ClientEventManager.Instance.Update(ClientEventDef.NEW_SERVER_ACT_ADVENTURE_TASK_UPDATE);
    }

    /// <summary>The race brings its own with the calendar and by pushes.</summary>
    static void PullBadges(NewServerAct act)
    {
        if (!act.Is_Open) return;
        if (act.Act_ID == (int)NewServerActId.PARTNER_ADVENTURE_RANK) PartnerAdventureManager.Instance.SceneAction();
        if (act.Act_ID == (int)NewServerActId.RELIC_WISH) CommonSummonActivityRelicWishManager.Instance.SceneAction();
    }

    static void Refresh() => ClientEventManager.Instance.Update(ClientEventDef.NEW_SERVER_ACT_REFRESH);

    bool _IsActOpen(int act_id) => GetActModel(act_id)?.Is_Open == true;

    void _UnpackActList(List<MsgNewServerAct> list)
    {
        // An empty list leaves the known events in place. A filled one replaces them with new
        // objects, which start without tasks and ranking.
        if (list.Count > 0) Act_Map.Clear();
        // Events without a config row are left out, and of two with the same id the first one
        // stays.
        foreach (var msg in list)
            if (NewServerFactory.Create(msg) is { } act) Act_Map.TryAdd(act.Act_ID, act);
    }

    void _UnpackReddot(string text)
    {
        // Entries are split at the bar and then into id and flag: "7#1|8#0" lights act 7 and
        // darkens act 8. An entry with fewer than two numbers or an unknown id is passed over.
        foreach (var entry in text.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, var flag, ..]) GetActModel(id)?.SetReddot(flag > 0);
    }

    void _OnTimer()
    {
        foreach (var act in Act_Map.Values)
        {
            // The call stores the new state while it compares, so a change is reported once. A
            // second caller would take the change away from this loop.
            if (!act.UpdateCurOpenState()) continue;
            Refresh();
            PullBadges(act);
        }
    }

    /// <summary>Packs and tasks of the running event are there again. After one has ended the server names its next week.</summary>
    void OnNextDay(object? _)
    {
        // End_Time still belongs to the event, so it is over only when the clock has passed it.
        // One such event is enough to pull the whole calendar.
        if (Act_Map.Values.Any(x => x.End_Time < TimeUtil.Now)) PullData(null);
        foreach (var act in Act_Map.Values) PullBadges(act);
    }

    void _OpenUIDialog(int act_id)
    {
        if (GetActModel(act_id) is not { } act) return;
        // The event may have closed since its button was drawn. The refresh makes the menu look
        // again, and no dialog opens.
        if (!act.Is_Open) Refresh();
        else if (act_id == (int)NewServerActId.RELIC_WISH) CommonSummonActivityRelicWishManager.Instance.PullSummonData(() => Show(RelicWishMainUIDialog.Instance));
        else if (act_id is (int)NewServerActId.ADVENTURE or (int)NewServerActId.PARTNER_ADVENTURE_RANK)
            (act as NewServerActRank)?.GetRankList(GameConst.NEW_SERVER_ACT_RANK_SHOW_LIMIT,
                () => Show(act_id == (int)NewServerActId.ADVENTURE ? NsAdventureUIDialog.Instance : PartnerAdventureMainUIDialog.Instance));

        void Show(UIDialog? dialog) => PopUpManager.Instance.LeadTo(dialog, act);
    }
}
