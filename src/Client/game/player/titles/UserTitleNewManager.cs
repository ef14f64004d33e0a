using System;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's title and the way to the next one.</summary>
public sealed class UserTitleNewManager : GameSingleton<UserTitleNewManager>, IGameSingleton, IEnterSceneAction
{
    internal bool _is_initialized;

    /// <summary>Null before the sign-in.</summary>
    public TitleModel? Title_Model { get; internal set; }

    /// <summary>The celebration of a new title begins once its reward has been shown.</summary>
    public bool Is_Wait_Upgrade_Reward_Finish { get; set; }

    public TitleConfig? Current => Title_Model is { } model ? TitleConfig.Get(model.Current_Title) : null;

    /// <summary>None for the last title.</summary>
    public TitleConfig? Next => Current is { } title ? TitleConfig.Get(title.id + 1) : null;

    bool IsOpen => _is_initialized && FuncUnlockManager.Instance.IsOpen(FunctionType.TITLE);

    public void Initialize()
    {
        Title_Model ??= new();
        this.RegisterEnterSceneAction(FunctionType.TITLE, 3, 0);
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => _is_initialized;

    public void Clear() => (Title_Model, Is_Wait_Upgrade_Reward_Finish, _is_initialized) = (null, false, false);

    public void OpenUIDialog(bool pull_data)
    {
        if (pull_data) PullData(() => OpenUIDialog(false));
        else if (Current is not null) PopUpManager.Instance.LeadTo(TitleMainUIDialog.Instance);
    }

    public void PullData(Action? success_callback) => GameService.ServerPost<MsgUserTitleNewMain>(ServerApi.SERVER_API_TITLE_PULL_NEW, null, msg =>
    {
        Unpack(msg);
        _is_initialized = true; // before the event: the sum of attributes asks whether titles are ready when it hears it
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
        success_callback?.Invoke();
    });

    public void GetAllConditionReawrd(Action? success_callback) =>
        GameService.PostOnce<MsgUserTitleNewMain>(ServerApi.SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS, null, msg =>
        {
            Unpack(msg);
            success_callback?.Invoke();
            TellClaimed();
        }, OnFailure.CatchUp(() => PullData(TellClaimed)));

    /// <summary>The others hear of the new title when its celebration ends.</summary>
    public void UpgradeTitle(Action? success_callback) => GameService.PostOnce<MsgUserTitleUpgrade>(ServerApi.SERVER_API_TITLE_UPGRADE, null, msg =>
    {
        if (msg is not null)
        {
            Unpack(msg.msg_title);
            ClientEventManager.Instance.Update(ClientEventDef.UPGRADE_TITLE, msg.msg_thing_list?.thing_param_list);
            EndLesson(); // last: its end lets greetings in, unless the celebration has begun
        }
        success_callback?.Invoke();
    }, OnFailure.CatchUp(() => PullData(null)));

    public void Unpack(MsgUserTitleNewMain? msg)
    {
        var before = (Title_Model ??= new()).Current_Title;
        Title_Model.Unpack(msg);
        if (Title_Model.Current_Title != before && Current is null) Log.Write(LogKind.Warning, $"The title {Title_Model.Current_Title} has no row.");
    }

    public void HandleNotify(MsgUserTitleConditionProgress msg) => Title_Model?.UnpackConditionProgress(msg);

    /// <summary>The next title can be won. Asking also calls for the lesson on titles, for as long as that is due.</summary>
    public bool ShowUpgradeReddot()
    {
        if (!IsOpen || Next is null || FirstCondition(TitleConditionState.Not_Finish) is not null || !HasReachedLevelLimit()) return false;
        if (!GuideManager.Instance.IsGuiding && !GuideManager.Instance.IsGuideCompleted(GuideType.Guide_Title))
            ClientEventManager.Instance.Update(nameof(GuideEvent.TitleCanLevelUp), new[] { (int)GuideEvent.TitleCanLevelUp, User.Instance.Level });
        return true;
    }

    /// <summary>A condition is met and its reward waits.</summary>
    public bool ShowConditionRewardReddot() => IsOpen && FirstCondition(TitleConditionState.Finished) is not null;

    /// <summary>Among those of the next title.</summary>
    public ConditionCheckConfig? FirstCondition(TitleConditionState state)
    {
        if (Next is not { } next) return null;
        foreach (var condition in next.Title_Condition_Cfgs)
            if (Title_Model!.GetConditionState(condition.id) == state) return condition;
        return null;
    }

    /// <summary>At the limit, the experience for the level above it must be there too.</summary>
    public bool HasReachedLevelLimit() => Current is { user_level: var limit }
        && (User.Instance.Level > limit || User.Instance.Level == limit && User.Instance.Exp >= UserLevelConfig.Get(limit + 1)?.need_exp);

    static void TellClaimed() => ClientEventManager.Instance.Update(ClientEventDef.GET_TITLE_CONDITION_REWARD);

    /// <summary>Who has found the way himself is not told later of a title that he holds already.</summary>
    static void EndLesson()
    {
        var guide = GuideManager.Instance;
        if (guide.HasTriggerGuide(GuideType.Guide_Title) && !guide.IsGuideCompleted(GuideType.Guide_Title))
            guide.AddCompletedGuide(GuideUtils.GetGuideIndex(GuideType.Guide_Title, GuideManager.FINISHED), true);
    }
}
