using Vantrel;

// AWAITS(main-tasks): answers constants
/// <summary>The one task after the other that leads through the game.</summary>
public sealed class MainTaskManager : GameSingleton<MainTaskManager>, IGameSingleton
{
    /// <summary>The present one.</summary>
    public int Task_Id => 1;

    public bool HasDone(int task_id) => task_id < Task_Id;

    public void Clear() { }
}
