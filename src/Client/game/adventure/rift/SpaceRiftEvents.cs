public static partial class ClientEventDef
{
    /// <summary>The count of today's fights is another.</summary>
    public const string SPACE_RIFT_UPDATE_INFO = "SPACE_RIFT_UPDATE_INFO";
    public const string SPACE_RIFT_CHALLENGE = "SPACE_RIFT_CHALLENGE";
    public const string SPACE_RIFT_RANK_UPDATE = "SPACE_RIFT_RANK_UPDATE";
}
