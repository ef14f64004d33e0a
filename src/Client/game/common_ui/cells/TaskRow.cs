using Corvel;
using Engine;
using ServerCommon;

/// <summary>What the rows of all task lists have: the text, the bar, Claim and Go. A cell hands its elements over.</summary>
/// <param name="done">Shown once the task is claimed.</param>
public sealed class TaskRow(TextGraphic text, TextGraphic count, Image bar, Component claim, Component go, params Component[] done)
{
    ITaskCondition? _condition;

    /// <summary>Who can be claimed comes first, who is claimed last; of the open ones first those that the player can go to.</summary>
    public static int Rank(GameTaskState state, bool can_go) => state switch
    {
        GameTaskState.TASK_FINISH => 0,
        GameTaskState.TASK_REWARDED => 3,
        _ => can_go ? 1 : 2,
    };

    /// <param name="condition">Without one the row is empty.</param>
    /// <param name="state">All kinds of tasks number their states alike.</param>
    public void Show(ITaskCondition? condition, GameTaskState state, long progress, long target)
    {
        _condition = condition;
        if (condition is null) state = GameTaskState.NONE;
        text.Text = condition?.desc ?? "";
        count.Text = condition is null ? "" : $"{NumberText.Of(progress)}/{NumberText.Of(target)}";
        bar.FillAmount = condition is null ? 0 : target > 0 ? (float)progress / target : 1;
        claim.GameObject.SetActiveIfNeeded(state == GameTaskState.TASK_FINISH);
        go.GameObject.SetActiveIfNeeded(state == GameTaskState.TASK_NORMAL && condition?.navigaiton_id != 0);
        foreach (var mark in done) mark.GameObject.SetActiveIfNeeded(state == GameTaskState.TASK_REWARDED);
        if (condition?.CanGo == true) UIGray.RecoveryAll(go.Transform);
        else UIGray.SetUIGrayAll(go.Transform);
    }

    /// <summary>The finger waits at the task's place. A link that is still closed says why.</summary>
    public void Go()
    {
        if (_condition is null) return;
        if (FuncUnlockManager.Instance.GetFunctionFirstRoot(_condition.Function_Cursor) is { } place) MainTaskCursorUITpl.Instance?.Show(place.Transform, true);
        UINavigationManager.Instance.Navigation(_condition.navigaiton_id, true);
    }
}
