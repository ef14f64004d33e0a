public static partial class ClientEventDef
{
    /// <summary>
    /// The text is the event's key, so sender and listener must share it.
    /// </summary>
    public const string GODDESS_PROPERTY_CHANGE = "GODDESS_PROPERTY_CHANGE";
    public const string GODDESS_CHAPTER_GET_ALL_REWARD_SYNC = "GODDESS_CHAPTER_GET_ALL_REWARD_SYNC";
}
