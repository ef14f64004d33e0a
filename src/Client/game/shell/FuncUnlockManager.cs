using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>Which features are open to the player, and which opening is still to be celebrated.</summary>
public sealed class FuncUnlockManager : Vantrel.GameSingleton<FuncUnlockManager>, Vantrel.IGameSingleton, IBeforeEnterSceneAction
{
    readonly OrderedDictionary<FunctionType, FuncOpenState> _function_open_dic = [];

    /// <summary>The server has told what is open.</summary>
    public bool Is_Initialized { get; private set; }

    /// <summary>An icon is on its way to its place.</summary>
    public bool ShowEndAnim { get; private set; }

    /// <summary>What the server never named is closed, and so is what has not been announced yet.</summary>
    public bool IsOpen(FunctionType type) => _function_open_dic.TryGetValue(type, out var state) && state == FuncOpenState.UnlockAndShow;

    /// <summary>What is still missing, in words; empty for an open function and for one without a row.</summary>
    public string GetFunctionOpenCondition(FunctionType type)
    {
        if (IsOpen(type) || FunctionUnlockConfig.Get((int)type) is not { } row) return "";
        return row.Unlock_Model switch
        {
            FunctionOpenUserLevel x => Lang.Get("FUNCTION_OPEN_USER_LEVEL", "{user_level}", x.User_Level),
            FunctionOpenMainTask x => Lang.Get("FUNCTION_OPEN_MAIN_TASK", "{param}", TasksUntil(x.Task_Id)),
            FunctionOpenUserLevelAndEntryOpenTime x =>
                Lang.Get("FUNCTION_OPEN_USER_LEVEL_AND_ENTRY_OPEN_TIME", "{user_level}", x.User_Level, "{day}", x.Entry_Oepn_Day),
            FunctionOpenMainTaskAndEntryOpenTime x =>
                Lang.Get("FUNCTION_OPEN_MAIN_TASK_AND_ENTRY_OPEN_TIME", "{param}", TasksUntil(x.Task_Id), "{day}", x.Entry_Oepn_Day),
            { Unlock_Type: FunctionOpenType.LOCK_SOMETIME } => Lang.Get("FUNCTION_OPEN_LOCK_SOMETIME"),
            _ => "",
        };
    }

    public void Initialize() => this.RegisterBeforeEnterSceneAction(0);

    public void SceneAction() => PullData();

    public bool IsReady() => Is_Initialized;

    public void PullData()
    {
        if (!Is_Initialized) GameService.ServerPost<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA, null, Unpack);
    }

    /// <summary>Pairs of function and state; what is no pair of numbers is passed over.</summary>
    void Unpack(MsgUserFuncOpenInfo? msg)
    {
        Is_Initialized = true;
        foreach (var pair in (msg?.open_funcs ?? "").Split('|'))
            if (pair.Split('#') is [var type, var state, ..] && Number(type) is { } function && Number(state) is { } open) SetState((FunctionType)function, (FuncOpenState)open);
    }

    static int TasksUntil(int task_id) => MainTaskConfig.Manager.GetNeedCompleteTaskCount(MainTaskManager.Instance.Task_Id, task_id);

    static int? Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    internal void SetState(FunctionType type, FuncOpenState state) => _function_open_dic[type] = state;

    public void SetShowEndAnimState(bool is_show) => ShowEndAnim = is_show;

    public void ShowFuncIfHasNoShowed() { }

    public void Clear()
    {
        _function_open_dic.Clear();
        ShowEndAnim = Is_Initialized = false;
    }
}
