public static partial class ClientEventDef
{
    /// <summary>
    /// Sender and listener meet only through this very text.
    /// </summary>
    public const string GEM_CHANGE_SUCCESS = "GEM_CHANGE_SUCCESS";
    public const string GEM_INTERACT_LEVEL_UP = "GEM_INTERACT_LEVEL_UP";
}
