using System;
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>
/// Pulls the data of all features: some while the game loads, which the main scene waits for, the others once it stands. A
/// closed feature's pull waits until it opens. One that fails is logged, and the rest go on.
/// </summary>
public sealed class UserEnterSceneDataManager : GameSingleton<UserEnterSceneDataManager>, IGameSingleton
{
    /// <summary>Seconds before a pull is tried again.</summary>
    const int RETRY_INTERVAL_TIME = 5;
    /// <summary>After the last quick try. Else a minute without a net would close a feature until the next start.</summary>
    const int SLOW_INTERVAL_TIME = 60;

    static readonly Wait _retry_wait = Wait.Seconds(RETRY_INTERVAL_TIME), _ready_wait = Wait.Seconds(0.1f);

    /// <summary>By priority, in the order of registration within one.</summary>
    readonly SortedDictionary<int, List<EnterSceneActionData>> _all_enter_scene_action_dic = new(ReverseIntComparer.Instance);
    readonly SortedDictionary<int, List<RetrySceneActionData>> _all_before_enter_scene_action_dic = new(ReverseIntComparer.Instance);
    /// <summary>Pulled, but not arrived yet.</summary>
    readonly List<EnterSceneActionData> _not_ready_actions = [];
    /// <summary>One a function: a later one takes the place.</summary>
    readonly Dictionary<FunctionType, EnterSceneActionData> _check_func_action_dic = [];
    readonly List<Routine> _unlock_watchers = [];
    Routine? _enter_scene_routine, _before_enter_routine;

    public class RetrySceneActionData(ISceneAction? action)
    {
        bool _is_reported;

        public ISceneAction? Scene_Action { get; } = action;
        /// <summary>Server time; 0 before the first.</summary>
        public int Last_Execute_Time { get; private set; }

        /// <summary>A clock that was put back holds nothing up.</summary>
        internal bool HasWaited(int seconds)
        {
            var waited = TimeUtil.Now - Last_Execute_Time;
            return waited < 0 || waited >= seconds;
        }

        internal void Execute()
        {
            Last_Execute_Time = TimeUtil.Now;
            try
            {
                Scene_Action?.SceneAction();
            }
            catch (Exception e)
            {
                Report(e);
            }
        }

        internal bool IsReady()
        {
            try
            {
                return Scene_Action?.IsReady() ?? true;
            }
            catch (Exception e)
            {
                if (!_is_reported) Report(e); // it is asked again and again
                _is_reported = true;
                return false;
            }
        }

        void Report(Exception e)
        {
            Log.Write(LogKind.Error, $"The data of {Scene_Action?.GetType().Name} could not be pulled");
            Log.Write(e);
        }
    }

    public sealed class EnterSceneActionData(ISceneAction? action, FunctionType function_type, int retry_times) : RetrySceneActionData(action)
    {
        public FunctionType Check_Funtion_Type { get; } = function_type;
        /// <summary>How often it may still be tried again soon.</summary>
        public int Retry_Times { get; private set; } = retry_times;

        internal bool IsClosed => Check_Funtion_Type != FunctionType.NONE && !FuncUnlockManager.Instance.IsOpen(Check_Funtion_Type);

        internal void RetryIfDue()
        {
            if (!HasWaited(Retry_Times > 0 ? RETRY_INTERVAL_TIME : SLOW_INTERVAL_TIME)) return;
            Execute();
            Retry_Times--;
        }
    }

    public sealed class ReverseIntComparer : IComparer<int>
    {
        internal static readonly ReverseIntComparer Instance = new();

        public int Compare(int x, int y) => y.CompareTo(x);
    }

    public void Register(IEnterSceneAction? action, FunctionType check_function_type, int retry_times, int priority) =>
        Add(_all_enter_scene_action_dic, priority, new EnterSceneActionData(action, check_function_type, retry_times));

    public void Register(IBeforeEnterSceneAction? action, int priority) =>
        Add(_all_before_enter_scene_action_dic, priority, new RetrySceneActionData(action));

    /// <summary>Once all features have registered.</summary>
    public void Initialize()
    {
        ClientEventManager.Instance.Attach(ClientEventDef.ENTER_SCENE, _InitEnterSceneData);
        ClientEventManager.Instance.Attach(ClientEventDef.FUNC_UNLOCK, _OnFuncUnlock);
    }

    public void InitBeforeEnterSceneData() => Start(ref _before_enter_routine, BeforeEnterScene());

    public void Clear()
    {
        Stop(_enter_scene_routine);
        Stop(_before_enter_routine);
        foreach (var watcher in _unlock_watchers) Stop(watcher);
        _all_enter_scene_action_dic.Clear();
        _all_before_enter_scene_action_dic.Clear();
        _not_ready_actions.Clear();
        _check_func_action_dic.Clear();
        _unlock_watchers.Clear();
        ClientEventManager.Instance.Detach(ClientEventDef.ENTER_SCENE, _InitEnterSceneData);
        ClientEventManager.Instance.Detach(ClientEventDef.FUNC_UNLOCK, _OnFuncUnlock);
    }

    /// <summary>The first registration of an object counts.</summary>
    static void Add<T>(SortedDictionary<int, List<T>> all, int priority, T data) where T : RetrySceneActionData
    {
        if (!all.TryGetValue(priority, out var same)) all[priority] = same = [];
        if (!same.Exists(x => x.Scene_Action == data.Scene_Action)) same.Add(data);
    }

    static void Start(ref Routine? routine, IEnumerator steps)
    {
        Stop(routine);
        routine = CoroutineRunner.Instance?.StartRoutine(steps);
    }

    static void Stop(Routine? routine) => CoroutineRunner.Instance?.StopRoutine(routine);

    /// <summary>One priority after the other, each until all of it has arrived.</summary>
    IEnumerator BeforeEnterScene()
    {
        float total = 0;
        foreach (var same in _all_before_enter_scene_action_dic.Values) total += same.Count;
        var ready_total = 0;
        foreach (var same in new List<List<RetrySceneActionData>>(_all_before_enter_scene_action_dic.Values))
        {
            foreach (var data in same.ToArray()) data.Execute(); // it may register more
            for (var priority_ready = 0; ;)
            {
                var ready = CountReady(same);
                if (ready == same.Count) break;
                if (ready > priority_ready)
                {
                    priority_ready = ready;
                    Report((ready_total + ready) / total);
                }
                yield return _ready_wait;
            }
            ready_total += same.Count;
            Report(ready_total / total);
        }
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Before_Enter_Scene_Data, LoadingUpdateState.Loading_Get_User_Enter_Scene_Data_Over, 0);
        _all_before_enter_scene_action_dic.Clear();
    }

    /// <summary>Asks again for what has been missing too long.</summary>
    static int CountReady(List<RetrySceneActionData> same)
    {
        var ready = 0;
        foreach (var data in same.ToArray())
        {
            if (data.IsReady()) ready++;
            else if (data.HasWaited(RETRY_INTERVAL_TIME + 1)) data.Execute();
        }
        return ready;
    }

    static void Report(float progress) =>
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Before_Enter_Scene_Data, LoadingUpdateState.Loading_Get_User_Enter_Scene_Data, progress);

    void _InitEnterSceneData(object? data) => Start(ref _enter_scene_routine, EnterScene());

    /// <summary>One pull a frame, then a look every few seconds until nothing is missing.</summary>
    IEnumerator EnterScene()
    {
        foreach (var same in new List<List<EnterSceneActionData>>(_all_enter_scene_action_dic.Values))
        {
            foreach (var data in same.ToArray())
            {
                if (data.Scene_Action is null) continue;
                if (data.IsClosed)
                {
                    _check_func_action_dic[data.Check_Funtion_Type] = data;
                    continue;
                }
                data.Execute();
                _not_ready_actions.Add(data);
                yield return null;
            }
            yield return null;
        }
        _all_enter_scene_action_dic.Clear();
        User.Instance.Property_Manager?.CheckIfInitialize();
        while (_not_ready_actions.Count > 0)
        {
            if (_not_ready_actions.RemoveAll(IsSettled) > 0) User.Instance.Property_Manager?.CheckIfInitialize();
            yield return _retry_wait;
        }
    }

    static bool IsSettled(EnterSceneActionData data)
    {
        if (data.IsReady() || data.IsClosed) return true;
        data.RetryIfDue();
        return false;
    }

    /// <summary>It stays: each further call for the same function pulls again.</summary>
    void _OnFuncUnlock(object? data)
    {
        if (data is not FunctionType type || !_check_func_action_dic.TryGetValue(type, out var parked)) return;
        parked.Execute();
        if (CoroutineRunner.Instance?.StartRoutine(CheckEnterSceneActionRetry(parked)) is { } watcher) _unlock_watchers.Add(watcher);
    }

    static IEnumerator CheckEnterSceneActionRetry(EnterSceneActionData data)
    {
        while (!data.IsReady())
        {
            data.RetryIfDue();
            yield return _retry_wait;
        }
    }
}
