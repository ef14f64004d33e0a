using System.Globalization;
using ServerCommon;

/// <summary>How far a task is. Features with tasks derive theirs from it.</summary>
public class TaskData
{
    public int Task_Id { get; set; }
    public int Current_Progress { get; set; }
    public int Target { get; set; }
    public GameTaskState Task_State { get; set; }

    /// <param name="data_str">Id, state, progress and target, joined by "#". Anything else gives an empty record.</param>
    public TaskData(string data_str)
    {
        if (data_str.Split('#') is [var id, var state, var progress, var target, ..] && Read(id, out var a) && Read(state, out var b) && Read(progress, out var c) && Read(target, out var d))
            (Task_Id, Task_State, Current_Progress, Target) = (a, (GameTaskState)b, c, d);
    }

    public void _Reset() => (Task_Id, Task_State, Current_Progress, Target) = (0, GameTaskState.NONE, 0, 0);

    public bool IsRewarded() => Task_State == GameTaskState.TASK_REWARDED;

    public bool CanGetReward() => Task_State == GameTaskState.TASK_FINISH;

    public bool IsFinsh() => Task_State > GameTaskState.TASK_NORMAL;

    /// <summary>Never more than the target.</summary>
    public int GetShowProgress() => Current_Progress < Target ? Current_Progress : Target;

    /// <summary>A task never goes back.</summary>
    public void SetTaskState(GameTaskState task_state)
    {
        if (task_state > Task_State) Task_State = task_state;
    }

    /// <summary>For logs: the constructor reads another order.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Task_Id}#{Current_Progress}#{Target}#{Task_State}");

    static bool Read(string text, out int value) => int.TryParse(text, CultureInfo.InvariantCulture, out value);
}
