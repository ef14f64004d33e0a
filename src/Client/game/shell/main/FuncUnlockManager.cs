using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

/// <summary>
/// Which features are open to the player. The server opens them; here an opening is celebrated, and what is still closed is
/// grey and tells why.
/// </summary>
public sealed partial class FuncUnlockManager : Vantrel.GameSingleton<FuncUnlockManager>, Vantrel.IGameSingleton, IBeforeEnterSceneAction
{
    /// <summary>In the order in which the server named them: so they are celebrated.</summary>
    readonly OrderedDictionary<FunctionType, FuncOpenState> _function_open_dic = [];
    readonly OrderedDictionary<FunctionType, List<GameObject>> _function_root = [];

    /// <summary>The server has told what is open.</summary>
    public bool Is_Initialized { get; private set; }

    /// <summary>An icon is on its way to its button: nothing else may pop up.</summary>
    public bool ShowEndAnim { get; private set; }

    FunctionType? News
    {
        get
        {
            foreach (var (type, state) in _function_open_dic)
                if (state == FuncOpenState.UnlockWithoutShow && FunctionUnlockConfig.Get((int)type) is { IsDisplay: true }) return type;
            return null;
        }
    }

    /// <summary>What the server never named is closed, and so is what has not been announced yet.</summary>
    public bool IsOpen(FunctionType type) => _function_open_dic.TryGetValue(type, out var state) && state == FuncOpenState.UnlockAndShow;

    /// <summary>What is still missing, in words; empty for an open function and for one without a row.</summary>
    public string GetFunctionOpenCondition(FunctionType type)
    {
        if (IsOpen(type) || FunctionUnlockConfig.Get((int)type) is not { } row) return "";
        return row.IsDisplay && _function_open_dic.GetValueOrDefault(type) == FuncOpenState.UnlockWithoutShow ? Lang.Get("FUNCTION_OPEN_NEWS_WAIT") : ConditionOf(row);
    }

    public static string ConditionOf(FunctionUnlockConfig row) => row.Unlock_Model switch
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

    /// <summary>While the function is closed, all below the root is grey and a tap says why. Nothing in it may be grey for other reasons.</summary>
    public void Register(FunctionType type, GameObject? root)
    {
        if (root is null) return;
        if (!_function_root.TryGetValue(type, out var roots)) _function_root[type] = roots = [];
        roots.Add(root);
        SetRootState(type, root);
    }

    public void Unregister(FunctionType type, GameObject? root)
    {
        if (root is null || !_function_root.TryGetValue(type, out var roots)) return;
        roots.Remove(root);
        if (roots.Count == 0) _function_root.Remove(type);
    }

    /// <summary>Where the function's button stands.</summary>
    public GameObject? GetFunctionFirstRoot(FunctionType type) => _function_root.TryGetValue(type, out var roots) ? roots.Find(x => x.OrNull() is not null) : null;

    public void Initialize() => this.RegisterBeforeEnterSceneAction(0);

    public void SceneAction() => PullData();

    public bool IsReady() => Is_Initialized;

    public void PullData()
    {
        if (!Is_Initialized) GameService.ServerPost<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA, null, msg => Unpack(msg, false));
    }

    /// <summary>For an opening whose push was lost.</summary>
    public void LookAgain() => GameService.ServerPost<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA, null, OnFuncOpenNotify);

    public void OnFuncOpenNotify(MsgUserFuncOpenInfo? msg)
    {
        Unpack(msg, true);
        if (News is not null) ScreenGate.Instance.Await(ShowFuncIfHasNoShowed);
    }

    /// <summary>Celebrates the first opening that is still to be celebrated. The others are greetings of the hero page.</summary>
    public void ShowFuncIfHasNoShowed()
    {
        if (News is { } type && UITemplate.Standing<MainUIScene>()?.IsShowPage(FunctionType.HERO) == true && UITemplate.Standing<CommonFunctionOpenUIDialog>()?.IsShow() != true)
            PopUpManager.Instance.AddPopUp(CommonFunctionOpenUIDialog.Instance, type);
    }

    /// <summary>The player has seen the opening: it counts from now on.</summary>
    public void AddShowedFunc(FunctionType func)
    {
        SetState(func, FuncOpenState.UnlockAndShow);
        GameService.ServerPost(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC, new() { ["func"] = (int)func }, UpdatePreviewReddot, OnFailure.Repeat(() => AddShowedFunc(func)));
    }

    public void SetFuncAllRootState(FunctionType type)
    {
        if (_function_root.TryGetValue(type, out var roots)) roots.ForEach(x => SetRootState(type, x));
    }

    public void OnClickRoot(FunctionType type) => Prompt.AutoAlert(GetFunctionOpenCondition(type));

    public void SetShowEndAnimState(bool is_show) => ShowEndAnim = is_show;

    public void Clear()
    {
        _function_root.Clear();
        _function_open_dic.Clear();
        _get_func_preview_list.Clear();
        _listed_previews = null;
        ShowEndAnim = Is_Initialized = FuncPreviewReddot = false;
    }

    internal void SetState(FunctionType type, FuncOpenState state) => _function_open_dic[type] = state;

    /// <summary>Pairs of function and state; what is no pair of numbers is passed over.</summary>
    internal void Unpack(MsgUserFuncOpenInfo? msg, bool is_notify)
    {
        Is_Initialized |= !is_notify; // a push names only what is new
        foreach (var pair in (msg?.open_funcs ?? "").Split('|'))
            if (pair.Split('#') is [var type, var state, ..] && Number(type) is { } function && Number(state) is { } open) Take((FunctionType)function, (FuncOpenState)open, is_notify);
        UnpackClaimed(msg?.func_open_reward ?? "");
        UpdatePreviewReddot();
        foreach (var type in new List<FunctionType>(_function_root.Keys)) SetFuncAllRootState(type);
    }

    /// <summary>Only a function that is new here and open at once is announced to the game: the others by their celebration.</summary>
    void Take(FunctionType type, FuncOpenState state, bool is_notify)
    {
        var is_new = !_function_open_dic.ContainsKey(type);
        SetState(type, state);
        if (is_new && is_notify && state == FuncOpenState.UnlockAndShow) ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, type);
    }

    void SetRootState(FunctionType type, GameObject root)
    {
        if (!root.IsAlive()) return;
        var is_open = FunctionUnlockConfig.Get((int)type) is null || IsOpen(type);
        if (is_open) UIGray.RecoveryAll(root.Transform);
        else UIGray.SetUIGrayAll(root.Transform);
        root.Transform.AddListener(is_open ? null : () => OnClickRoot(type));
        root.Transform.SetButtonEnable(is_open);
        root.GetBelow<ClosedMark>(inactive: true)?.Show(GetFunctionOpenCondition(type));
    }

    static int TasksUntil(int task_id) => MainTaskConfig.Manager.GetNeedCompleteTaskCount(MainTaskManager.Instance.Task_Id, task_id);

    static int? Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
}

namespace Corvel
{
    public sealed class FuncUnlockNode : PopupBase
    {
        public override void Check() => Check(true);
        public override void OnPop() => FuncUnlockManager.Instance.ShowFuncIfHasNoShowed();
    }
}
