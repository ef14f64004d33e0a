public static partial class ClientEventDef
{
    public const string UPGRADE_TITLE = "UPGRADE_TITLE";
    /// <summary>
    /// Sent after a pull and by TitleSuccessUIDialog; it dirties the TITLE share.
    /// </summary>
    public const string CHANGE_TITLE_NEW = "CHANGE_TITLE_NEW";
    public const string GET_TITLE_CONDITION_REWARD = "GET_TITLE_CONDITION_REWARD";
}
