public static partial class ClientEventDef
{
    public const string FISH_UPDATE_TANK_DATA = "FISH_FETCH_TANK_DATA";
    public const string FISH_BOOK_UPDATE_SHOW_EFFECT = "FISH_BOOK_UPDATE_SHOW_EFFECT";
    public const string FISH_COMMIT_HOOK_FISH_REWARD = "FISH_COMMIT_HOOK_FISH_REWARD";
    public const string FISH_SELL_HOOK_FISH_REWARD = "FISH_SELL_HOOK_FISH_REWARD";
    public const string FISH_MATCH_SELL_HOOK_FISH_REWARD = "FISH_MATCH_SELL_HOOK_FISH_REWARD";
}
