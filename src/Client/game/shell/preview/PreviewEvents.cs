public static partial class ClientEventDef
{
    public const string FUNC_PREVIEW_MAIN_PAGE_UPDATE = "FUNC_PREVIEW_MAIN_PAGE_UPDATE";
    /// <summary>
    /// Sent after a claim's answer is unpacked.
    /// </summary>
    public const string FUNC_PREVIEW_GET_REWARD = "FUNC_PREVIEW_GET_REWARD";
    /// <summary>With a <see cref="FuncListUITpl.Marker"/>.</summary>
    public const string FUNC_PREVIEW_SET_HERO_ICON = "FUNC_PREVIEW_SET_HERO_ICON";
    /// <summary>
    /// Sent when the row holding the player is disabled, so that the dialog takes the head back.
    /// </summary>
    public const string FUNC_PREVIEW_CLOSE_ROLE = "FUNC_PREVIEW_CLOSE_ROLE";
}
