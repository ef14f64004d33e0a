/*
 * Draws one daily task and handles its buttons. UpdateView joins the server's record with the
 * config row of the same id, and a TaskRow shows the progress and picks the button. Claim goes to
 * DailyTaskManager with ShowAward as callback, which gathers the points and items of the reply
 * into one award pop-up.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>One daily task. Its Claim takes all that are finished.</summary>
public sealed class DailyTaskSingleUITpl : DailyTaskSingleUITplGen
{
    const float FADED = 0.6f;

    MsgDailyTaskInfo? _daily_task_info;
    CommonItemUITpl _reward_item_ui_tpl = null!;
    TaskRow _row = null!;

    /// <summary>
    /// Does nothing while the tip has no instance. The points icon in DailyTaskUIDialog calls it
    /// too.
    /// </summary>
    public static void ExplainPoints() => CommonItemInfoUITpl.Instance?.ShowInfoTips(new ThingDailyTaskActivation(0), null, true);

    protected override void OnAwake()
    {
        base.OnAwake();
        _reward_item_ui_tpl = t_commonitemuitpl;
        // Built once and kept, as the labels and buttons it holds stay the same for every task
        // this cell shows.
        _row = new(c_text_taskname, c_text_value, c_img_cover, c_button_claim, c_button_go, c_button_finish);
    }

    public void UpdateView(MsgDailyTaskInfo task)
    {
        (_daily_task_info, GameObject.Name) = (task, $"Task_{task.id}");
        var row = DailyTaskConfig.Get(task.id);
        // Set both ways, since a reused cell may have had its reward hidden by a task without one.
        _reward_item_ui_tpl.SetVisible(row?.Reward_Thing is not null);
        if (row?.Reward_Thing is { } reward) _reward_item_ui_tpl.UpdateView(reward);
        _row.Show(row?.Condition, (GameTaskState)task.state, task.progress, task.target);
        c_text_activation_value.Text = row is null ? "" : NumberText.Of(row.activation);
        // The 1 matters as much as the fade: it restores a reused cell that last showed a rewarded
        // task.
        GameObject.GetOrAdd<CanvasGroup>().Alpha = task.state == DailyTaskState.REWARDED ? FADED : 1;
    }

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        // ShowAward is static, so the reply can be shown even if this cell has meanwhile gone back
        // to its pool or taken another task.
        if (_daily_task_info is not null) DailyTaskManager.Instance.GetTaskReward(ShowAward);
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        _row.Go();
    }

    protected override void _OnClickbtn_icon()
    {
        PlayClick();
        ExplainPoints();
    }

    /// <summary>The award comes first: the dialog below lets its vine grow once that has gone.</summary>
    static void ShowAward(MsgUserDailyTaskReward reply)
    {
        List<ThingBase> award = [new ThingDailyTaskActivation(reply.reward_activation)];
        // The reply's texts are joined into one list text, so "a" and "b" become "a|b" and are
        // parsed in one go. A missing result adds no texts.
        ThingUtils.Merge(award, ThingFactory.ParseList(string.Join('|', reply.thing_array_result?.thing_param_list ?? [])));
        PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, award);
    }
}

public sealed class DailyTaskSingleUITplPool : CellPool<DailyTaskSingleUITpl, DailyTaskSingleUITplPool>;
