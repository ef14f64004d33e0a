public static partial class ClientEventDef
{
    public const string GEM_CHANGE_SUCCESS = "GEM_CHANGE_SUCCESS";
    public const string GEM_INTERACT_LEVEL_UP = "GEM_INTERACT_LEVEL_UP";
    public const string GEM_COMPOUND_SUCCESS = "GEM_COMPOUND_SUCCESS";
    public const string GEM_POLISH_SUCCESS = "GEM_POLISH_SUCCESS";
    public const string GEM_PULL_POLISH_DATA_SUCCESS = "GEM_PULL_POLISH_DATA_SUCCESS";
    public const string GEM_STONE_UPDATE = "GEM_STONE_UPDATE";
    public const string GEM_SELECT = "GEM_SELECT";
    public const string GEM_SELECT_GEM_STONE = "GEM_SELECT_GEM_STONE";
    /// <summary>The player wants to wear a gem of this attribute: one that he wears already shows itself.</summary>
    public const string GEM_SAME_KIND = "GEM_SAME_KIND";
    /// <summary>A pull brought other worn gems than the client knew.</summary>
    public const string GEM_WORN_CORRECTED = "GEM_WORN_CORRECTED";
}
