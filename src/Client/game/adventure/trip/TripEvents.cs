public static partial class ClientEventDef
{
    public const string WORLD_ADVENTURE_INFO_GET = "WORLD_ADVENTURE_INFO_GET";
    public const string WORLD_ADVENTURE_SWEEP = "WORLD_ADVENTURE_SWEEP";
    /// <summary>With the report, if there is one.</summary>
    public const string WORLD_ADVENTURE_FIGHT_RESULT = "WORLD_ADVENTURE_FIGHT_RESULT";
}
