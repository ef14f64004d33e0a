public static partial class ClientEventDef
{
    /// <summary>
    /// Carries the used stack, or nothing after a catch-up pull.
    /// </summary>
    public const string BAG_USE_ITEM = "BAG_USE_ITEM";
}
