public static partial class ClientEventDef
{
    public const string MOUNT_ATTR_CHANGE = "MOUNT_ATTR_CHANGE";
    public const string MOUNT_LEVEL_UP = "MOUNT_LEVEL_UP";
    public const string MOUNT_TOGGLE_CLICK = "MOUNT_TOGGLE_CLICK";
    /// <summary>
    /// Carries a mount_id to the list cells; the cell that holds it answers with
    /// MOUNT_BOOK_ITEM_SELECT_VIEW_REFRESH for the page.
    /// </summary>
    public const string MOUNT_BOOK_ITEM_SELECT = "MOUNT_BOOK_ITEM_SELECT";
    public const string MOUNT_BOOK_ITEM_SELECT_VIEW_REFRESH = "MOUNT_BOOK_ITEM_SELECT_VIEW_REFRESH";
}
