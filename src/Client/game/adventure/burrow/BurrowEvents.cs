public static partial class ClientEventDef
{
    public const string DAY_ADVENTURE_INFO_GET = "DAY_ADVENTURE_INFO_GET";
    public const string DAY_ADVENTURE_SWEEP = "DAY_ADVENTURE_SWEEP";
    /// <summary>With the report, if there is one.</summary>
    public const string DAY_ADVENTURE_FIGHT_RESULT = "DAY_ADVENTURE_FIGHT_RESULT";
    /// <summary>With the id of the burrow.</summary>
    public const string DAY_ADVENTURE_AD_ADD_TIMES = "DAY_ADVENTURE_AD_ADD_TIMES";
}
