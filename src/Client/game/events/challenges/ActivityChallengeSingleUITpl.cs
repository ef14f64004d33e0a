/*
 * Draws a chain of challenges as one row. UpdateView picks the task to show and keeps it, so a
 * claim asks for the very task the player sees, while TaskRow handles the labels, the buttons and
 * the way to the task.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A chain of challenges: it shows the first step that is not claimed.</summary>
public class ActivityChallengeSingleUITpl : ActivityChallengeSingleUITplGen
{
    int _sub_festivity_id;
    MsgActivityChallengeTaskInfo? _msg_activity_challenge_task_info;

    TaskRow Row => field ??= new(c_text_taskname, c_text_value, c_img_cover, c_button_claim, c_button_go, c_button_finish);

    public void UpdateView(int sub_festivity_id, List<MsgActivityChallengeTaskInfo> type_task_list)
    {
        _sub_festivity_id = sub_festivity_id;
        // Sorts the caller's list in place; the lowest id is the first step.
        type_task_list.Sort((a, b) => a.id.CompareTo(b.id));
        // With ids 11 to 13 and 11 claimed, 12 is shown; when all are claimed, 13 stays. The list
        // must not be empty, or the last entry could not be read.
        var task = _msg_activity_challenge_task_info = type_task_list.Find(x => x.state != ActivityChallengeTaskState.REWARDED) ?? type_task_list[^1];
        var row = ActivityChallengeConfig.Get(task.id);
        GameObject.Name = $"Task_{task.id}";
        if (ThingFactory.Parse(row?.reward ?? "") is ThingFestivityCoin coins) t_obj_award_item.UpdateView(coins);
        // The cast goes by number, so both enums must give the same state the same value.
        Row.Show(row?.Condition, (GameTaskState)task.state, task.progress, task.target);
    }

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        if (_msg_activity_challenge_task_info is { } task) ActivityChallengeManager.Instance.GetReward(_sub_festivity_id, task.id);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        Row.Go();
    }
}

public sealed class ActivityChallengeSingleUITplPool : CellPool<ActivityChallengeSingleUITpl, ActivityChallengeSingleUITplPool>;
