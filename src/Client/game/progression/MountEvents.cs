public static partial class ClientEventDef
{
    /// <summary>
    /// Listeners and raisers meet by this string, so both use the constant.
    /// </summary>
    public const string MOUNT_ATTR_CHANGE = "MOUNT_ATTR_CHANGE";
}
