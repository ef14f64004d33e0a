/*
 * Answers the questions that decide whether a step of a lesson applies. The JSON reader picks the
 * class by the word behind "check" and fills its public fields; the caller then asks through
 * Holds, which notes the lesson, runs OnCheck and logs the result. Most questions pass straight to
 * the manager that knows the answer, and nothing is remembered between two calls. A new question
 * needs its own JsonDerivedType line on the base class, or files that use it cannot be read.
 */
using System.Collections.Generic;
using System.Text.Json.Serialization;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A question behind the "when" of a step. Its file names the class behind "check", first in the object.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "check")]
[JsonDerivedType(typeof(CheckGuideStep), nameof(CheckGuideStep))]
[JsonDerivedType(typeof(CheckGuideExecuteTimesTask), nameof(CheckGuideExecuteTimesTask))]
[JsonDerivedType(typeof(CheckMainTaskComplete), nameof(CheckMainTaskComplete))]
[JsonDerivedType(typeof(CheckFBStageComplete), nameof(CheckFBStageComplete))]
[JsonDerivedType(typeof(CheckChestCanLevelUp), nameof(CheckChestCanLevelUp))]
[JsonDerivedType(typeof(CheckChestCanStarUp), nameof(CheckChestCanStarUp))]
[JsonDerivedType(typeof(CheckChestIsUpdating), nameof(CheckChestIsUpdating))]
[JsonDerivedType(typeof(CheckHaveCandidateEquipment), nameof(CheckHaveCandidateEquipment))]
[JsonDerivedType(typeof(CheckCanPartnerSetGuide), nameof(CheckCanPartnerSetGuide))]
[JsonDerivedType(typeof(CheckCanChallengeGoddessChapter), nameof(CheckCanChallengeGoddessChapter))]
[JsonDerivedType(typeof(CheckFarmHaveNeighbor), nameof(CheckFarmHaveNeighbor))]
[JsonDerivedType(typeof(CheckIsDialogShow), nameof(CheckIsDialogShow))]
[JsonDerivedType(typeof(CheckIsSceneShow), nameof(CheckIsSceneShow))]
[JsonDerivedType(typeof(CheckMainUIStageTask), nameof(CheckMainUIStageTask))]
public abstract class GuideCondition
{
    /// <summary>
    /// Not public, so the file cannot set it; Holds does.
    /// </summary>
    internal GuideType guideType;

    /// <summary>Its line in the log.</summary>
    internal abstract string info { get; }

    /// <summary>
    /// The way in for callers. OnCheck called directly would work with the lesson type of an
    /// earlier call, or with none.
    /// </summary>
    internal bool Holds(GuideType type)
    {
        // Has to come first: OnCheck and info both read it in some of the classes.
        guideType = type;
        var holds = OnCheck();
        Log.Write(LogKind.Info, $"{info}: {holds}");
        return holds;
    }

    internal abstract bool OnCheck();
}

/// <summary>The step has not been taken yet.</summary>
[Spare]
public sealed class CheckGuideStep : GuideCondition
{
    public int step_id;

    internal override string info => $"步骤：{step_id} 是否未完成";

    /// <summary>
    /// The step's id counts within its lesson, so it is joined with the lesson type before the
    /// record is searched.
    /// </summary>
    internal override bool OnCheck() => !GuideManager.Instance.IsGuideCompleted(GuideUtils.GetGuideIndex(guideType, step_id));
}

/// <summary>The lesson has run fewer times than that.</summary>
public sealed class CheckGuideExecuteTimesTask : GuideCondition
{
    public int max_times;
    /// <summary>
    /// Turns the answer round, so that the condition holds from max_times on.
    /// </summary>
    public bool inverse;

    internal override string info => $"检测guideType：{guideType} 的执行次数是否{(inverse ? "不" : "")}小于{max_times}";

    /// <summary>
    /// The comparison binds before the inequality, which acts as an exclusive or. With max_times 3,
    /// two runs give true, and false with inverse; three runs give false, and true with inverse.
    /// </summary>
    internal override bool OnCheck() => GuideManager.Instance.GetGuideExecuteTimes(guideType) < max_times != inverse;
}

[Spare]
public sealed class CheckMainTaskComplete : GuideCondition
{
    public int task_id;

    internal override string info => $"主线任务：{task_id} 是否完成";

    /// <summary>
    /// An id left out of the file is asked for as 0.
    /// </summary>
    internal override bool OnCheck() => MainTaskManager.Instance.HasDone(task_id);
}

[Spare]
public sealed class CheckFBStageComplete : GuideCondition
{
    public int stageId;

    internal override string info => $"关卡：{stageId} 是否完成";

    internal override bool OnCheck() => AdventureManager.Instance.IsPass(stageId);
}

public sealed class CheckChestCanLevelUp : GuideCondition
{
    internal override string info => "检测宝箱是否能升级";

    internal override bool OnCheck() => UserChestManager.Instance.CanLevleUp();
}

public sealed class CheckChestCanStarUp : GuideCondition
{
    internal override string info => "检测宝箱是否能升星";

    internal override bool OnCheck() => UserChestManager.Instance.CanStarUp();
}

[Spare]
public sealed class CheckChestIsUpdating : GuideCondition
{
    internal override string info => "检测宝箱是否正在升级";

    internal override bool OnCheck() => UserChestManager.Instance.IsUpdating();
}

[Spare]
public sealed class CheckHaveCandidateEquipment : GuideCondition
{
    internal override string info => "检测宝箱是否有未处理装备";

    /// <summary>
    /// The same question keeps GuideExcuteBoxDelegate from starting, there with the opposite sense.
    /// </summary>
    internal override bool OnCheck() => UserEquipmentManager.Instance.HaveCandidateEquipment();
}

public sealed class CheckCanPartnerSetGuide : GuideCondition
{
    internal override string info => "是否能进行设置伙伴引导";

    internal override bool OnCheck() => PartnerManager.Instance.CanSetPartnerGuide();
}

public sealed class CheckCanChallengeGoddessChapter : GuideCondition
{
    internal override string info => "是否能进行月神试炼战斗";

    /// <summary>
    /// Whether a fight is possible is asked only while a chapter is still left to pass.
    /// </summary>
    internal override bool OnCheck() => !GoddessChapterManager.Instance.IfPassAllChapter() && GoddessChapterManager.Instance.CanChapterFight();
}

public sealed class CheckFarmHaveNeighbor : GuideCondition
{
    internal override string info => "农场是否有邻居";

    /// <summary>
    /// The neighbours are read from the result that the visit dialog holds. Without a dialog or a
    /// result the count is null, and null &gt; 0 is false, so the condition does not hold until a
    /// result has come.
    /// </summary>
    internal override bool OnCheck() => FarmNeighborVisitUIDialog.Instance?.Neighbor_Result?.neighbor_list.Count > 0;
}

[Spare]
public sealed class CheckIsDialogShow : GuideCondition
{
    public string dialogName = "";

    internal override string info => dialogName + "是否显示";

    /// <summary>
    /// The name must be the one under which PopUpManager knows the dialog; an unset field asks for
    /// the empty name.
    /// </summary>
    internal override bool OnCheck() => PopUpManager.Instance.IsShow(dialogName);
}

[Spare]
public sealed class CheckIsSceneShow : GuideCondition
{
    public string sceneName = "";

    internal override string info => sceneName + "是否显示";

    internal override bool OnCheck() => false;
}

/// <summary>Holds only while the main scene is not shown.</summary>
[Spare]
public sealed class CheckMainUIStageTask : GuideCondition
{
    /// <summary>
    /// One fitting page is enough. The list is empty by default, and an empty list fits no page, so
    /// the condition then never holds.
    /// </summary>
    public List<FunctionType> pageType = [];

    internal override string info => "检查当前是否是界面";

    /// <summary>
    /// The order matters: without a standing scene the answer is false before any page is asked.
    /// </summary>
    internal override bool OnCheck() => UITemplate.Standing<MainUIScene>() is { } scene && !scene.IsShow() && pageType.Exists(scene.IsShowPage);
}
