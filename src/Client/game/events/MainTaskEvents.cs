public static partial class ClientEventDef
{
    /// <summary>
    /// Raised by UpdateMainTaskInfo, even when it is given no message.
    /// </summary>
    public const string UPDATE_MAIN_TASK = "UPDATE_MAIN_TASK";
}
