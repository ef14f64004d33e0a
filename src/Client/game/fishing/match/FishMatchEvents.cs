public static partial class ClientEventDef
{
    public const string FISH_MATCH_UPDATE_POWER = "FISH_MATCH_UPDATE_POWER";
    /// <summary>
    /// Raised after new weather is unpacked, so listeners can read it.
    /// </summary>
    public const string FISH_MATCH_UPDATE_FISH_WEATHER = "FISH_MATCH_UPDATE_FISH_WEATHER";
}
