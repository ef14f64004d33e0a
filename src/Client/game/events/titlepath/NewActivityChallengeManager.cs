/*
 * Keeps the title challenge data of each festivity, keyed by its sub-festivity id, and fetches
 * prizes for its tasks. Pulling, asking and the red dot are left to Stalls; this class supplies
 * the server call, the event and the test for a claimable task. The static lookups lead from a
 * task through its config row to its unlock condition, and from there to a title.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public static partial class ClientEventDef
{
    public const string ACTIVITY_NEW_CHALLENGE_VIEW = "ACTIVITY_NEW_CHALLENGE_VIEW";
    public const string UPDATE_NEW_ACTIVITY_CHALLENGE_VIEW = "UPDATE_NEW_ACTIVITY_CHALLENGE_VIEW";
}

/// <summary>The title path: a prize for each title, to be fetched at the fair.</summary>
public sealed class NewActivityChallengeManager : GameSingleton<NewActivityChallengeManager>, IGameSingleton, IFestivalStall
{
    readonly Stalls<NewMsgActivityChallenge> _challenges = new(
        ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_DATA, ClientEventDef.ACTIVITY_NEW_CHALLENGE_VIEW, x => x.task_info.Exists(task => task.state == ActivityChallengeTaskState.COMPLETE));

    /// <summary>Null for a task that the tables do not know.</summary>
    public static NewActivityChallengeUnlockConfig? GetCondition(NewMsgActivityChallengeTaskInfo task) =>
        NewActivityChallengeConfig.Get(task.id) is { } row ? NewActivityChallengeUnlockConfig.Get(row.unlock_id) : null;

    /// <summary>
    /// A missing condition gives a null string, which TryParse refuses just as it does text that is
    /// no number, so both end as null.
    /// </summary>
    public static int? GetTitleId(NewMsgActivityChallengeTaskInfo task) => int.TryParse(GetCondition(task)?.param, out var id) ? id : null;

    public NewMsgActivityChallenge? GetMsgActivityChallenge(int sub_festivity_id) => _challenges[sub_festivity_id].Latest;

    public bool GetRedDot(int sub_festivity_id) => _challenges.IsLit(sub_festivity_id);

    public void AddReddot(int sub_festivity_id) => _challenges.Light(sub_festivity_id);

    public void PullData(int sub_festivity_id, Action? action) => _challenges[sub_festivity_id].Pull(action);

    public void GetReward(int sub_festivity_id, int task_id, Action? action = null) =>
        _challenges[sub_festivity_id].Ask(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_REWARD, new() { ["task_id"] = task_id }, action);

    /// <summary>
    /// The dialog draws nothing while there is no data, so it is opened from the callback of the
    /// pull. A parent type without such a dialog opens nothing.
    /// </summary>
    public void OpenDialog(int sub_festivity_id, FestivityParentType parent_type) => PullData(sub_festivity_id, () =>
    {
        if (FestivityUIFactory.Instance.GetNewActivityChallengeDialog(parent_type) is { } dialog) PopUpManager.Instance.LeadTo(dialog, new FestivityParam(sub_festivity_id));
    });

    public void Clear() => _challenges.Clear();
}
