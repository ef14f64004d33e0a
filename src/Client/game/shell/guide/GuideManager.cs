using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ProtobufLibrary;

/// <summary>Knows which lessons the player has had, starts one when its moment comes, and ends it. One runs at a time.</summary>
public sealed class GuideManager : Vantrel.GameSingleton<GuideManager>, Vantrel.IGameSingleton, IBeforeEnterSceneAction
{
    /// <summary>The step that says a lesson is over for good.</summary>
    public const int FINISHED = 99;

    /// <summary>What a lesson must pass before an event may start it.</summary>
    public static readonly Dictionary<GuideEvent, Func<GuideType, bool>> EventCheckMap = [];

    readonly HashSet<int> _complete_set = [];
    readonly Dictionary<GuideType, GuideCheckBase> type_2_check_dic = [];
    readonly Dictionary<GuideType, GuideExecuteBase> guideGameObject = [];
    readonly Dictionary<GuideType, int> _guide_2_times = [];
    /// <summary>These rest until the next sign-in. Offered again at once, they would end the same way for ever.</summary>
    readonly HashSet<GuideType> _ended_early = [];
    Action<GuideHighlightConfig?>? OnGuideHighlightComplete;

    static GuideManager() => FreshStart.Join(EventCheckMap.Clear);

    public bool IsGuiding { get; internal set; }
    public GuideType CurrentGuideType { get; internal set; }
    public bool IsEnterLevelBeforeInitGuiding { get; internal set; }
    /// <summary>What a late start still waits for; -1 when nothing was counted.</summary>
    public int ExcuteGuideConditionCount { get; private set; } = -1;
    public bool Is_Initialized { get; private set; }
    /// <summary>Numbers that lessons send with an event of the same name.</summary>
    public Dictionary<string, int> Global_Blackboard { get; } = [];

    public static string GetLocalSaveKey() => "guide_" + User.Instance.Uid;

    public static string GetLocalExecuteTimesKey() => "guide_execute_times_" + User.Instance.Uid;

    public void Initialize()
    {
        this.RegisterBeforeEnterSceneAction(0);
        LoadExecuteTimes();
        _BindEvent();
        InitGuideEventCheck();
    }

    public bool IsReady() => Is_Initialized;

    public void SceneAction() => PullData();

    public void PullData() => GameService.ServerPost<MsgUserCompleteGuide>(ServerApi.SERVER_API_GUIDE_PULL_DATA, null, _OnPullGuideDataSuccess);

    public bool IsGuideCompleted(GuideType type) => IsGuideCompleted(GuideUtils.GetGuideIndex(type, FINISHED));

    public bool IsGuideCompleted(int guideId) => _complete_set.Contains(guideId);

    public bool HasTriggerGuide(GuideType type) => IsGuideCompleted(GuideUtils.GetGuideGroup(type));

    public bool CanStartGuide(GuideType type) => IsDue(type) && type_2_check_dic.GetValueOrDefault(type)?.CheckState() != false;

    /// <summary>It was triggered, has not had its turn, and may be taken up on the hero page.</summary>
    public bool ShowInLobby(GuideType type) => !IsGuiding && IsDue(type) && type_2_check_dic.GetValueOrDefault(type)?.ShowInLobby() == true;

    public void StartGuideIfNeeded(GuideType type, GuideEvent guide_event)
    {
        if (IsRegistered(type)) return;
        TriggerGuideRecord(type);
        if (IsGuiding || type != GuideType.Guide_FightFail && PopUpManager.Instance.IsAnyDialogDisplaying()) return;
        if (guide_event is GuideEvent.NewUser or GuideEvent.FightFail) StartGuide(type, guide_event); // they belong to the moment itself
        else if (type_2_check_dic.GetValueOrDefault(type) is { } check) ScreenGate.Instance.Await(check.Start);
    }

    public void StartGuide(GuideType type, GuideEvent guide_event)
    {
        if (type_2_check_dic.ContainsKey(type)) GuideExecuteFactory.Instance.Create(type).StartGuide();
    }

    public void TriggerGuideRecord(GuideType type)
    {
        if (type != GuideType.None && !HasTriggerGuide(type)) AddCompletedGuide(GuideUtils.GetGuideGroup(type), false);
    }

    public void AddCompletedGuide(int guideID, bool isSkip)
    {
        _complete_set.Add(guideID);
        ClientEventManager.Instance.Update(ClientEventDef.GUIDE_ID_COMPLETE, guideID);
        var type = (GuideType)(guideID / GuideUtils.STEPS);
        if (IsGuideCompleted(type) && IsRegistered(type)) OnGuideEnd(type);
        if (isSkip) RemoveGameObject(type, true);
        _AddServerCompleteGuide(guideID);
    }

    /// <summary>Here only, and always a step of the running lesson.</summary>
    public void RemoveGuideStep(GuideType type, int stepID) => _complete_set.Remove(GuideUtils.GetGuideIndex(CurrentGuideType, stepID));

    public void OnGuideEnd(GuideType type)
    {
        ClearScreen(type);
        guideGameObject.GetValueOrDefault(type)?.OnGuideEnd();
        GuideUtils.Raise(GuideEvent.GuideEnd, (int)type);
        ClientEventManager.Instance.Update(ClientEventDef.END_GUIDE);
    }

    /// <summary>Ends the lesson early. After the next sign-in it may begin again.</summary>
    public void ForceKillGuide()
    {
        var type = CurrentGuideType;
        _ended_early.Add(type);
        ClearScreen(type);
        RemoveGameObject(type, true);
        ClientEventManager.Instance.Update(ClientEventDef.END_GUIDE);
    }

    /// <summary>Skips the whole lesson, for good.</summary>
    public void SkipGuideStep()
    {
        if (IsGuiding && CurrentGuideType != GuideType.None && !IsGuideCompleted(CurrentGuideType))
            AddCompletedGuide(GuideUtils.GetGuideIndex(CurrentGuideType, FINISHED), true);
    }

    public void RemoveGameObject(GuideType type, bool destroyGameObject)
    {
        if (guideGameObject.Remove(type, out var runner) && destroyGameObject) runner.Destroy();
    }

    public void StartGuideHighlight(int id, Action<GuideHighlightConfig?> onComplete, object? param = null, bool isDonsShowSkip = false)
    {
        OnGuideHighlightComplete = onComplete;
        if (GuideConfigAssetManager.Instance?.GetHighlightConfig(id) is not null && GuideHighlightUIDialog.Instance is { } overlay) overlay.Show(id, OnGuideHighlightEnd, false);
        else OnGuideHighlightEnd(null);
    }

    public void OnGuideHighlightEnd(GuideHighlightConfig? config)
    {
        var complete = OnGuideHighlightComplete;
        OnGuideHighlightComplete = null;
        complete?.Invoke(config);
    }

    /// <summary>Ends this run of the lesson without finishing it: it can come again.</summary>
    public void AddGuideExecuteTimes(GuideType type)
    {
        _guide_2_times[type] = GetGuideExecuteTimes(type) + 1;
        OnGuideEnd(type);
        EncryptLocalSave.SetString(GetLocalExecuteTimesKey(), string.Join('|', _guide_2_times.Select(x => $"{(int)x.Key}#{x.Value}")));
    }

    public int GetGuideExecuteTimes(GuideType type) => _guide_2_times.GetValueOrDefault(type);

    public int AddGuideCondition()
    {
        ExcuteGuideConditionCount = Math.Max(ExcuteGuideConditionCount, 0) + 1;
        return 1;
    }

    public void SubstractGuideCondition(int count) => ExcuteGuideConditionCount -= count;

    public void ResetGuideCondition() => ExcuteGuideConditionCount = -1;

    public void SaveCompleteGuides() => EncryptLocalSave.SetString(GetLocalSaveKey(), string.Join('|', _complete_set));

    public void ClearLocalSave() => EncryptLocalSave.DeleteKey(GetLocalSaveKey());

    public void Clear()
    {
        foreach (var type in guideGameObject.Keys.ToList()) RemoveGameObject(type, true);
        _complete_set.Clear();
        _guide_2_times.Clear();
        _ended_early.Clear();
        ResetGuideCondition();
        IsGuiding = IsEnterLevelBeforeInitGuiding = Is_Initialized = false;
        CurrentGuideType = GuideType.None;
    }

    internal bool IsRegistered(GuideType type) => guideGameObject.ContainsKey(type);

    internal void Register(GuideExecuteBase runner) => guideGameObject[runner.guideType] = runner;

    internal void _OnPullGuideDataSuccess(MsgUserCompleteGuide? msg)
    {
        Is_Initialized = true;
        _complete_set.Clear();
        _complete_set.UnionWith(Numbers(msg?.complete_guides ?? "", '|'));
    }

    bool IsDue(GuideType type) => !IsGuideCompleted(type) && !IsRegistered(type) && !_ended_early.Contains(type);

    /// <summary>Before any event of an end: the next lesson may start inside it.</summary>
    void ClearScreen(GuideType type)
    {
        (IsGuiding, CurrentGuideType, OnGuideHighlightComplete) = (false, GuideType.None, null);
        guideGameObject.GetValueOrDefault(type)?.bind_tree?.Stop();
        UITemplate.Standing<GuideHighlightUIDialog>()?.StepAside();
        EventStopLayerManager.Instance.SwitchState(false);
    }

    /// <summary>A type whose lesson is not written gets no trigger: it is neither started nor offered.</summary>
    void _BindEvent()
    {
        foreach (var check in type_2_check_dic.Values) check.Dispose();
        type_2_check_dic.Clear();
        foreach (var (type, _, guide_event, parameters, resumes) in GuideLessons.All)
        {
            if (GuideConfigAssetManager.Instance?.HasLesson(type) != true) continue;
            var check = type_2_check_dic[type] = GuideCheckBase.For(type);
            check.Bind(guide_event, parameters);
            if (resumes) check.Bind(GuideEvent.EnterGame, []);
        }
    }

    void InitGuideEventCheck()
    {
        EventCheckMap.Clear();
        EventCheckMap[GuideEvent.EnterGame] = HasTriggerGuide;
    }

    void LoadExecuteTimes()
    {
        _guide_2_times.Clear();
        foreach (var pair in EncryptLocalSave.GetString(GetLocalExecuteTimesKey(), "").Split('|'))
            if (Numbers(pair, '#') is [var type, var times]) _guide_2_times[(GuideType)type] = times;
    }

    /// <summary>Two steps of one frame are two requests.</summary>
    void _AddServerCompleteGuide(int guideID) =>
        GameService.ServerPost(ServerApi.SERVER_API_GUIDE_ADD_COMPLETED_GUIDE, new() { ["guide_id"] = guideID }, null, OnFailure.Repeat(() => _AddServerCompleteGuide(guideID)));

    static List<int> Numbers(string text, char separator) =>
        [.. text.Split(separator).Select(x => int.TryParse(x, CultureInfo.InvariantCulture, out var number) ? number : (int?)null).OfType<int>()];
}

/// <summary>Tells the pop-up queue whether a lesson waits for its turn.</summary>
public static class GuideCheckManager
{
    public static bool CheckStartGuide() => Array.Exists(GuideLessons.All, x => GuideManager.Instance.ShowInLobby(x.Type));
}

namespace Corvel
{
    public sealed class StartGuideNode : PopupBase
    {
        public override void Check() => Check(GuideCheckManager.CheckStartGuide());
        public override void OnPop() => GuideUtils.Raise(GuideEvent.EnterGame);
    }
}
