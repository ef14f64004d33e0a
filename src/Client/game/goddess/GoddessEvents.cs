public static partial class ClientEventDef
{
    /// <summary>
    /// Raised by each goddess message that is unpacked, before the event of the step that caused
    /// it.
    /// </summary>
    public const string GODDESS_PROPERTY_CHANGE = "GODDESS_PROPERTY_CHANGE";
    public const string GODDESS_UNSEAL_SUCCESS = "GODDESS_UNSEAL_SUCCESS";
    /// <summary>
    /// Comes from a successful awakening, or from CatchUp when the pulled rank differs from the one
    /// held before.
    /// </summary>
    public const string GODDESS_AWAKING_GODDESS_SUCCESS = "GODDESS_AWAKING_GODDESS_SUCCESS";
    public const string GODDESS_ACTIVE_GODDESS_POWER_SUCCESS = "GODDESS_ACTIVE_GODDESS_POWER_SUCCESS";
    /// <summary>
    /// Follows each task answer that carries a message; the goddess screen opens the star dialog on
    /// it.
    /// </summary>
    public const string GODDESS_PULL_GODPOWER_TASKS_DATA_SUCCESS = "GODDESS_PULL_GODPOWER_TASKS_DATA_SUCCESS";
    public const string GODDESS_SKILL_LEVEL_UP = "GODDESS_SKILL_LEVEL_UP";
    /// <summary>
    /// Besides a change of skill, this is what CatchUp raises when it finds no other difference.
    /// </summary>
    public const string GODDESS_CHANGE_USE_SKILL = "GODDESS_CHANGE_USE_SKILL";

    public const string GODDESS_CHAPTER_UPDATE_DATA = "GODDESS_CHAPTER_UPDATE_DATA";
    /// <summary>With the report.</summary>
    public const string GODDESS_START_FIGHT = "GODDESS_START_FIGHT";
    /// <summary>With the task's id.</summary>
    public const string GODDESS_GET_CHAPTER_TASK_REWARD = "GODDESS_GET_CHAPTER_TASK_REWARD";
    public const string GODDESS_GET_CHAPTER_ALL_REWARD = "GODDESS_GET_CHAPTER_ALL_REWARD";
    /// <summary>The chapter's items have come, and their award is open.</summary>
    public const string GODDESS_CHAPTER_GET_ALL_REWARD_SYNC = "GODDESS_CHAPTER_GET_ALL_REWARD_SYNC";
}
