/*
 * Holds the client's state of the tale: the current chapter, its state and its task records.
 * Server answers fill it, and events then tell the dialogs and the menu to redraw. Entering a
 * scene pulls the data if there is none; after that it is pulled when the page opens or resumes,
 * or when a fight's answer is lost. Fights and claims go to the server, and local state is changed
 * before the matching event is sent, so listeners can read it at once.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The goddess's tale, chapter by chapter: tasks, then a fight, then the prize.</summary>
public sealed class GoddessChapterManager : GameSingleton<GoddessChapterManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>Outlasts a restart, like the table rows that hold the foes' values.</summary>
    bool _got_monster_cfg;

    /// <summary>All before it are passed.</summary>
    public int Current_Chapter { get; private set; }
    /// <summary>Finished: the fight is won, and the prize waits.</summary>
    public GameTaskState Chapter_State { get; private set; }
    /// <summary>
    /// Keyed by task id. The dictionary stays the same, but each unpacking replaces its records, so
    /// look a task up again instead of keeping it.
    /// </summary>
    public Dictionary<int, GoddessChapterTaskData> Id_2_Chapter_Task_Dic { get; } = [];
    public bool Is_Initialize { get; private set; }

    public GoddessChapterConfig? Chapter => GoddessChapterConfig.Get(Current_Chapter);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.GODDESS_CHAPTER, 3, 0);

    public void SceneAction()
    {
        if (!Is_Initialize) PullChapterTaskData(null);
    }

    public bool IsReady() => Is_Initialize;

    public void Clear()
    {
        (Is_Initialize, Current_Chapter, Chapter_State) = (false, 0, GameTaskState.NONE);
        Id_2_Chapter_Task_Dic.Clear();
    }

    /// <summary>
    /// With pull_data set, the method calls itself again once the answer is in. The checks thus run
    /// a second time on fresh data, which may show that the last chapter is passed.
    /// </summary>
    public void OpenUIDialog(bool pull_data)
    {
        if (!FuncUnlockManager.Instance.IsOpen(FunctionType.GODDESS_CHAPTER) || IfPassAllChapter()) return;
        if (pull_data) PullChapterTaskData(() => OpenUIDialog(false));
        else GoddessDialogs.BringUp(GoddessChapterUIDialog.Instance);
    }

    /// <summary>
    /// The current chapter moves beyond the last row at the end: with a highest id of 10, chapter
    /// 10 is still open and 11 means all are passed.
    /// </summary>
    public bool IfPassAllChapter() => GoddessChapterConfig.Manager.GetMaxConfigId() < Current_Chapter;

    /// <summary>
    /// The current chapter itself does not count, even when its fight is won; it passes when the
    /// server's data moves Current_Chapter on.
    /// </summary>
    public bool IsChapterPass(int chapter_id) => chapter_id < Current_Chapter;

    /// <summary>
    /// Rests on the order of the enum: states above TASK_NORMAL count as won, whether the prize
    /// waits or has been taken.
    /// </summary>
    public bool IfCurrentChapterFinsh() => Chapter_State > GameTaskState.TASK_NORMAL;

    public bool IfCanGetChapterReward() => Chapter_State == GameTaskState.TASK_FINISH;

    public bool IfCurrentChapterRewarded() => Chapter_State == GameTaskState.TASK_REWARDED;

    /// <summary>
    /// AreFinished is true for an empty dictionary, so a chapter without tasks can be fought at
    /// once. Before any data has come, ShowRedDot relies on Is_Initialize to keep the dot off.
    /// </summary>
    public bool CanChapterFight() => !IfCurrentChapterFinsh() && GoddessChapterTaskData.AreFinished(Id_2_Chapter_Task_Dic);

    public bool ShowRedDot()
    {
        if (!Is_Initialize || IfPassAllChapter()) return false;
        foreach (var task in Id_2_Chapter_Task_Dic.Values)
            if (task.CanGetReward()) return true;
        return IfCanGetChapterReward() || CanChapterFight();
    }

    /// <summary>
    /// Asks for the foes' values (pull_cfg 1) until at least one row has been filled, then sends 0.
    /// The callback runs after both unpackings, but the update event goes out within the first,
    /// before the foes are read.
    /// </summary>
    public void PullChapterTaskData(Action? success_callback) =>
        GameService.ServerPost<MsgGoddessChapter>(ServerApi.SERVER_API_GODDESS_CHAPTER_PULL_DATA, new() { ["pull_cfg"] = _got_monster_cfg ? 0 : 1 }, msg =>
        {
            _UnpackGoddessChapterData(msg);
            _UnpackGoddessChapterMonsters(msg);
            success_callback?.Invoke();
        });

    /// <summary>When its answer is lost, the fight may have been won.</summary>
    public void StartChapterFight() => GameService.PostOnce<MsgFightReport>(
        ServerApi.SERVER_API_GODDESS_CHAPTER_FIGHT, null, _UnpackChapterFightResult, OnFailure.CatchUp(() => PullChapterTaskData(null)));

    public void GetChapterTaskReward(int task_id) => GameService.PostOnce(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_TASK_REWARD, new() { ["task_id"] = task_id }, () =>
    {
        // The record changes before the event, because the cells redraw from it. An unknown id
        // changes nothing, yet the event is still sent.
        Id_2_Chapter_Task_Dic.GetValueOrDefault(task_id)?.SetTaskState(GameTaskState.TASK_REWARDED);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_GET_CHAPTER_TASK_REWARD, task_id);
    });

    public void GetChapterAllReward() => GameService.PostOnce<MsgGoddessChapter>(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD, null, msg =>
    {
        // When the event below goes out, Current_Chapter and the tasks are already those of the
        // answer, no longer those of the claimed chapter.
        _UnpackGoddessChapterData(msg);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_GET_CHAPTER_ALL_REWARD);
    });

    /// <summary>
    /// Changes the record only and sends no event from here.
    /// </summary>
    public void TaskFinish(MsgGoddessChapterTaskFinish msg) => Id_2_Chapter_Task_Dic.GetValueOrDefault(msg.id)?.SetTaskState(GameTaskState.TASK_FINISH);

    internal void _UnpackGoddessChapterData(MsgGoddessChapter? msg)
    {
        // A null answer keeps the old state and sends no event.
        if (msg is null) return;
        (Is_Initialize, Current_Chapter, Chapter_State) = (true, msg.current_chapter, (GameTaskState)msg.chapter_state);
        GoddessChapterTaskData.Unpack(msg.chapter_task_datas, Id_2_Chapter_Task_Dic);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_CHAPTER_UPDATE_DATA);
    }

    void _UnpackGoddessChapterMonsters(MsgGoddessChapter? msg)
    {
        foreach (var monster in msg?.monsters ?? [])
        {
            if (GoddessMonsterConfig.Get(monster.monster_id) is not { } row) continue;
            row.FromProtocol(monster);
            _got_monster_cfg = true;
        }
    }

    void _UnpackChapterFightResult(MsgFightReport? report)
    {
        if (report is null) return;
        // A win is entered here without a new pull, so listeners to the event already find the
        // prize waiting. Any other result leaves the state as it was.
        if (report.result == FightResult.WIN) Chapter_State = GameTaskState.TASK_FINISH;
        TADataSubmitUtils.SendGoddessChapterFight((int)report.result, Chapter?.monster_ids ?? "");
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_START_FIGHT, report);
    }
}
