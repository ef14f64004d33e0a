public static partial class ClientEventDef
{
    public const string RELIC_LEVEL_UP = "RELIC_LEVEL_UP";
    /// <summary>The book is known at last, or has changed by an answer that was lost.</summary>
    public const string RELIC_BOOK_CORRECTED = "RELIC_BOOK_CORRECTED";
    /// <summary>Placed, and taken out. With the relic's id.</summary>
    public const string RELIC_ACTIVE = "RELIC_ACTIVE", RELIC_DOWN = "RELIC_DOWN";
    /// <summary>With the id that is marked now, or 0.</summary>
    public const string RELIC_SELECT_ITEM = "RELIC_SELECT_ITEM";
    public const string RELIC_SUMMON_SUCCESS = "RELIC_SUMMON_SUCCESS";
}
