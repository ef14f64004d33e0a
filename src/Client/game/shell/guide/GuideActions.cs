/*
 * Carries out single steps of a lesson, from recording progress and sending client events to
 * asking whether something is open or recorded. GuideFiles reads the steps from the lesson's file
 * and fills their public fields by name; it refuses unknown names, so renaming a field here makes
 * the whole file unreadable where that field is used. A GuideRunner is given the list, and the
 * work of a step happens in OnExecute. Each OnExecute here reports through EndAction before it
 * returns, so no step in this group waits over frames. The questions hand their yes or no to
 * EndAction, the other steps call it without an answer.
 */
using Corvel;
using ServerCommon;

/// <summary>Lessons can come with an update, so they reach these operations and no others.</summary>
[Spare]
public sealed class ExecuteInstanceFunctionTask : GuideTask
{
    public string Handle_Type = "", Handle_Method = "";
    /// <summary>
    /// Read by SubstractGuideCondition alone; left out, it counts as 0.
    /// </summary>
    public int? Data;

    internal override string info => $"执行单例类:{Handle_Type}的{Handle_Method}方法";

    internal override void OnExecute()
    {
        // The pair is compared with nameof strings, case included, so renaming one of these
        // methods also changes the word that the lesson files must use. A pair that fits no case
        // does nothing and the step still ends, so it does not hold the lesson up.
        switch (Handle_Type, Handle_Method)
        {
            case (nameof(GuideManager), nameof(GuideManager.SkipGuideStep)): Guide.SkipGuideStep(); break;
            case (nameof(GuideManager), nameof(GuideManager.AddGuideCondition)): Guide.AddGuideCondition(); break;
            case (nameof(GuideManager), nameof(GuideManager.SubstractGuideCondition)): Guide.SubstractGuideCondition(Data ?? 0); break;
            case (nameof(GuideManager), nameof(GuideManager.ResetGuideCondition)): Guide.ResetGuideCondition(); break;
            // Hides the dialog if one stands; without one the call is skipped.
            case (nameof(GuideHighlightUIDialog), nameof(GuideHighlightUIDialog.HideGuide)): UITemplate.Standing<GuideHighlightUIDialog>()?.HideGuide(); break;
        }
        EndAction();
    }
}

[Spare]
public sealed class SendClientEventTask : GuideTask
{
    public string Event_Name = "";
    public int? Param;

    internal override string info => $"发送{Event_Name}事件";

    internal override void OnExecute()
    {
        // A number in the file wins. Otherwise the blackboard is asked under the event's own name,
        // and what it finds stays in Param. With neither, the event goes out with null.
        if (Param is null && Guide.Global_Blackboard.TryGetValue(Event_Name, out var number)) Param = number;
        ClientEventManager.Instance.Update(Event_Name, Param);
        EndAction();
    }
}

[Spare]
public sealed class GuideSetGuideStepFinish : GuideStepTask
{
    internal override string info => $"设置步骤：{step_id}完成";

    internal override void OnExecute()
    {
        // A step that is already on record is not added a second time.
        if (!IsRecorded) Guide.AddCompletedGuide(Step, false);
        EndAction();
    }
}

[Spare]
public sealed class RemoveGuideStep : GuideStepTask
{
    internal override string info => $"设置步骤：{step_id} 未完成";

    internal override void OnExecute()
    {
        Guide.RemoveGuideStep(guideType, step_id);
        EndAction();
    }
}

public sealed class SetGuideTypeFinish : GuideTask
{
    internal override string info => $"设置guideType：{guideType}完成";

    internal override void OnExecute()
    {
        // The whole lesson is recorded through an index like that of a step, with FINISHED in the
        // place of the step's id.
        if (!Guide.IsGuideCompleted(guideType)) Guide.AddCompletedGuide(GuideUtils.GetGuideIndex(guideType, GuideManager.FINISHED), false);
        EndAction();
    }
}

/// <summary>Ends this run; the lesson can come again.</summary>
public sealed class AddGuideExecuteTimes : GuideTask
{
    internal override string info => $"设置guideType：{guideType}执行次数+1";

    internal override void OnExecute()
    {
        Guide.AddGuideExecuteTimes(guideType);
        EndAction();
    }
}

public sealed class DestroyGameObjectAndEnd : GuideTask
{
    public bool immediately;

    internal override string info => $"Destroy {agent?.Name} And GuideEnd";

    internal override void OnExecute()
    {
        // The manager lets go of the lesson first, while the agent still exists; only then is the
        // agent destroyed, and EndAction comes last.
        Guide.RemoveGameObject(guideType, false);
        if (immediately) agent.DestroyNow();
        else agent.Destroy();
        EndAction();
    }
}

[Spare]
public sealed class GuideStepStartEvent : GuideStepTask
{
    internal override string info => $"发送引导步骤{Step}开始";

    internal override void OnExecute() => EndAction();
}

[Spare]
public sealed class GuideStepEndEvent : GuideStepTask
{
    public int child_id;

    /// <summary>
    /// The child's number lies one level below its step: Step is multiplied by STEPS to make room
    /// for child_id.
    /// </summary>
    internal override string info => $"发送引导步骤{Step * GuideUtils.STEPS + child_id}结束";

    internal override void OnExecute() => EndAction();
}

[Spare]
public sealed class CheckGuideStepTask : GuideStepTask
{
    internal override string info => $"检测步骤：{step_id} 完成";

    /// <summary>
    /// True when the step is on record, the opposite sense of CheckGuideStep, which holds while it
    /// is not.
    /// </summary>
    internal override void OnExecute() => EndAction(IsRecorded);
}

[Spare]
public sealed class CheckIsDialogShowTask : GuideTask
{
    public string dialogName = "";

    internal override string info => dialogName + "是否显示";

    /// <summary>
    /// Asked once, at the moment the step runs; a dialog that opens later does not change the
    /// answer.
    /// </summary>
    internal override void OnExecute() => EndAction(PopUpManager.Instance.IsShow(dialogName));
}

[Spare]
public sealed class CheckIsSceneShowTask : GuideTask
{
    public string sceneName = "";

    internal override string info => sceneName + "是否显示";

    internal override void OnExecute() => EndAction(false);
}

/// <summary>Ends the lesson early and unseen while a function is closed: tasks trigger some lessons long before.</summary>
public sealed class NeedFunction : GuideTask
{
    public FunctionType function;

    internal override string info => $"needs {function}";

    /// <summary>
    /// The answer is taken when the step runs, so the step protects only what stands after it in
    /// the list.
    /// </summary>
    internal override void OnExecute() => EndAction(FuncUnlockManager.Instance.IsOpen(function));
}
