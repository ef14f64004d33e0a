public static partial class ClientEventDef
{
    /// <summary>
    /// The main chest and ChestInfoUIDialog redraw on it; the dialog draws its level, stars and
    /// timer only then.
    /// </summary>
    public const string CHEST_LEVEL_UP = "CHEST_LEVEL_UP";
    public const string CHEST_STAR_UP = "CHEST_STAR_UP";
    public const string CHEST_START_DELEGATE = "CHEST_START_DELEGATE";
    /// <summary>
    /// Carries the name of the timer's object, by which ChestInfoUIDialog knows its own.
    /// </summary>
    public const string CHEST_COUNT_DOWN_COMPLETE = "CHEST_COUNT_DOWN_COMPLETE";
    public const string CHEST_END_DELEGATE = "CHEST_END_DELEGATE";
    public const string CHEST_CUT_SCENE_END = "CHEST_CUT_SCENE_END";
    public const string CUT_SCENE_COMPLETE = "CUT_SCENE_COMPLETE";
    public const string HERO_PAGE_SHOW_AVATAR = "HERO_PAGE_SHOW_AVATAR";
}
