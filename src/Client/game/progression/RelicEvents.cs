public static partial class ClientEventDef
{
    /// <summary>
    /// Spelled like its own name, as the fashion keys are too.
    /// </summary>
    public const string RELIC_LEVEL_UP = "RELIC_LEVEL_UP";
}
