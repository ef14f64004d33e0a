public static partial class ClientEventDef
{
    /// <summary>
    /// The text differs from the constant's name, so raise and listen through the constant: a
    /// typed-out "FISH_UPDATE_TANK_DATA" is another key. The aquarium, its fish list and the
    /// hang-up rewards redraw on it.
    /// </summary>
    public const string FISH_UPDATE_TANK_DATA = "FISH_FETCH_TANK_DATA";
    public const string FISH_BOOK_UPDATE_SHOW_EFFECT = "FISH_BOOK_UPDATE_SHOW_EFFECT";
    /// <summary>
    /// A separate key from FISH_COMMIT_HOOK_FISH, which lacks the suffix; the sell pair differs in
    /// the same way, so check which one a listener needs.
    /// </summary>
    public const string FISH_COMMIT_HOOK_FISH_REWARD = "FISH_COMMIT_HOOK_FISH_REWARD";
    public const string FISH_SELL_HOOK_FISH_REWARD = "FISH_SELL_HOOK_FISH_REWARD";
    public const string FISH_MATCH_SELL_HOOK_FISH_REWARD = "FISH_MATCH_SELL_HOOK_FISH_REWARD";
    public const string FISH_UPDATE_POWER = "FISH_UPDATE_POWER";
    public const string FISH_OPR_UPDATE = "FISH_OPR_UPDATE";
    public const string FISH_COMMIT_HOOK_FISH = "FISH_COMMIT_HOOK_FISH";
    public const string FISH_SELL_HOOK_FISH = "FISH_SELL_HOOK_FISH";
    public const string FISH_BREED_HOOK_FISH = "FISH_BREED_HOOK_FISH";
    /// <summary>
    /// FishTankUIDialog and FishTankDetailUIDialog both redraw in full on this and ignore its data.
    /// </summary>
    public const string FISH_UPDATE_FISH_LIST = "FISH_UPDATE_FISH_LIST";
    public const string FISH_BOOK_GET_UNLOCK_REWARD = "FISH_BOOK_GET_UNLOCK_REWARD";
    public const string FISH_CHANGE_BAIT = "FISH_CHANGE_BAIT";
    public const string FISH_UPDATE_FISH_EQUIP = "FISH_UPDATE_FISH_EQUIP";
    public const string FISH_UPGRADE_EQUIP = "FISH_UPGRADE_EQUIP";
    public const string FISH_UPDATE_FISH_TASK = "FISH_UPDATE_FISH_TASK";
    public const string FISH_UPDATE_FISH_WEATHER = "FISH_UPDATE_FISH_WEATHER";
    public const string FISH_AFTER_SWITCH_STATE = "FISH_AFTER_SWITCH_STATE";
    public const string FISH_START_SHOW = "FISH_START_SHOW";
    public const string FISH_CURSOR_SHOW = "FISH_CURSOR_SHOW";
    public const string FISH_AWARD_UI_SHOW = "FISH_AWARD_UI_SHOW";
    public const string FISH_UPDATE_CANNOT_AUTO_FISH = "FISH_UPDATE_CANNOT_AUTO_FISH";
    /// <summary>
    /// The match has keys of its own beside FISH_START_SHOW, FISH_CURSOR_SHOW and
    /// FISH_AWARD_UI_SHOW, so code that serves both has to listen to both.
    /// </summary>
    public const string FISH_MATCH_START_SHOW = "FISH_MATCH_START_SHOW";
    public const string FISH_MATCH_CURSOR_SHOW = "FISH_MATCH_CURSOR_SHOW";
    public const string FISH_MATCH_AWARD_UI_SHOW = "FISH_MATCH_AWARD_UI_SHOW";
    public const string FISH_MATCH_UPDATE_CANNOT_AUTO_FISH = "FISH_MATCH_UPDATE_CANNOT_AUTO_FISH";
    public const string FISH_MATCH_SET_SETTING_AUTO = "FISH_MATCH_SET_SETTING_AUTO";
    public const string FISH_MATCH_COMMIT_FISH = "FISH_MATCH_COMMIT_FISH";
}
