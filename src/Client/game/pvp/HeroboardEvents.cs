public static partial class ClientEventDef
{
    /// <summary>
    /// The value differs from the name, so refer to the constant.
    /// </summary>
    public const string HEROBOARD_UPDATE_LOGIN_INFO = "HEROBOARD_UPDATE_REWARD";
}
