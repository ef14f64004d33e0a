public static partial class ClientEventDef
{
    /// <summary>
    /// Raised without data once the server's copy of the letter is stored.
    /// </summary>
    public const string MAIL_READ = "MAIL_READ";
    public const string MAIL_REWARD_RECEIVE = "MAIL_REWARD_RECEIVE";
    public const string MAIL_BATCH_OPERATE = "MAIL_BATCH_OPERATE";
}
