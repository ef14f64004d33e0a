public static partial class ClientEventDef
{
    /// <summary>
    /// Events are matched by this text, so no other key may share it.
    /// </summary>
    public const string END_GUIDE = "END_GUIDE";
}
