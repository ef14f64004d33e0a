using static ClientEventDef;

/// <summary>The events by which a water's controller and rod speak to its panel.</summary>
/// <param name="Dealt_With">The fish is off the hook.</param>
/// <param name="Paid">Its price has come.</param>
public sealed record FishNotices(string Start, string Cursor, string Award, string Award_Button, string Cannot_Auto, string[] Dealt_With, string[] Paid)
{
    static readonly FishNotices _main = new(FISH_START_SHOW, FISH_CURSOR_SHOW, FISH_AWARD_UI_SHOW, FISH_SELL_HOOK_FISH_SHOW_BUTTON_AWARD, FISH_UPDATE_CANNOT_AUTO_FISH,
        [FISH_SELL_HOOK_FISH, FISH_BREED_HOOK_FISH, FISH_COMMIT_HOOK_FISH], [FISH_SELL_HOOK_FISH_REWARD, FISH_COMMIT_HOOK_FISH_REWARD]);

    static readonly FishNotices _match = new(FISH_MATCH_START_SHOW, FISH_MATCH_CURSOR_SHOW, FISH_MATCH_AWARD_UI_SHOW, FISH_MATCH_SELL_HOOK_FISH_SHOW_BUTTON_AWARD,
        FISH_MATCH_UPDATE_CANNOT_AUTO_FISH, [FISH_MATCH_COMMIT_FISH], [FISH_MATCH_SELL_HOOK_FISH_REWARD]);

    public static FishNotices Of(FishSceneType type) => type == FishSceneType.FishMain ? _main : _match;
}
