using System.Text.Json.Serialization;
using Engine;

/// <summary>One step of a lesson. Its file names the class behind "do", first in the object, and then its parameters.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "do")]
[JsonDerivedType(typeof(ExecuteInstanceFunctionTask), nameof(ExecuteInstanceFunctionTask))]
[JsonDerivedType(typeof(SendClientEventTask), nameof(SendClientEventTask))]
[JsonDerivedType(typeof(WaitDialogShowTask), nameof(WaitDialogShowTask))]
[JsonDerivedType(typeof(WaitDialogShowOnTopTask), nameof(WaitDialogShowOnTopTask))]
[JsonDerivedType(typeof(WaitTriggerGameEventTask), nameof(WaitTriggerGameEventTask))]
[JsonDerivedType(typeof(WaitScaleTime), nameof(WaitScaleTime))]
[JsonDerivedType(typeof(GuideFirstEnterGame), nameof(GuideFirstEnterGame))]
[JsonDerivedType(typeof(GuideHighLight), nameof(GuideHighLight))]
[JsonDerivedType(typeof(GuideTalk), nameof(GuideTalk))]
[JsonDerivedType(typeof(GuideSetGuideStepFinish), nameof(GuideSetGuideStepFinish))]
[JsonDerivedType(typeof(RemoveGuideStep), nameof(RemoveGuideStep))]
[JsonDerivedType(typeof(SetGuideTypeFinish), nameof(SetGuideTypeFinish))]
[JsonDerivedType(typeof(AddGuideExecuteTimes), nameof(AddGuideExecuteTimes))]
[JsonDerivedType(typeof(DestroyGameObjectAndEnd), nameof(DestroyGameObjectAndEnd))]
[JsonDerivedType(typeof(GuideStepStartEvent), nameof(GuideStepStartEvent))]
[JsonDerivedType(typeof(GuideStepEndEvent), nameof(GuideStepEndEvent))]
[JsonDerivedType(typeof(CheckGuideStepTask), nameof(CheckGuideStepTask))]
[JsonDerivedType(typeof(CheckIsDialogShowTask), nameof(CheckIsDialogShowTask))]
[JsonDerivedType(typeof(CheckIsSceneShowTask), nameof(CheckIsSceneShowTask))]
[JsonDerivedType(typeof(NeedFunction), nameof(NeedFunction))]
public abstract class GuideTask
{
    /// <summary>A failure ends the lesson early.</summary>
    public enum State { Running, Success, Failure }

    /// <summary>Asked when its turn comes: the step is passed over unless this holds.</summary>
    public GuideCondition? when;

    internal GuideType guideType;
    /// <summary>The runner's object.</summary>
    internal GameObject agent = null!;

    internal State Status { get; private set; }

    /// <summary>Its line in the log.</summary>
    internal abstract string info { get; }

    protected static GuideManager Guide => GuideManager.Instance;

    internal virtual void OnExecute() { }

    internal virtual void OnUpdate() { }

    /// <summary>However it ends.</summary>
    internal virtual void OnStop() { }

    protected void EndAction(bool success = true) => Status = success ? State.Success : State.Failure;
}

/// <summary>A step with a number, under which the server keeps it.</summary>
public abstract class GuideStepTask : GuideTask
{
    public int step_id;

    internal int Step => GuideUtils.GetGuideIndex(guideType, step_id);

    protected bool IsRecorded => Guide.IsGuideCompleted(Step);
}
