public static partial class ClientEventDef
{
    /// <summary>
    /// Being const, the text is compiled into the code that uses it.
    /// </summary>
    public const string GET_REWARD_FINSH = "GET_REWARD_FINSH";
    public const string CLOSE_GATWAY_DIALOG = "CLOSE_GATWAY_DIALOG";
}
