/*
 * Declares the board's smaller dialogs, of which only the one for buying fight chances adds
 * members here, giving BuyChancesUIDialog the season and the limit text.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Nobody else stands on the board yet.</summary>
public sealed partial class HeroBoardNotEnoughUIDialog : HeroBoardNotEnoughUIDialogGen;

public sealed partial class HeroboardBuyTimesUIDialog : BuyChancesUIDialog
{
    /// <summary>
    /// Null until the manager has unpacked a season.
    /// </summary>
    protected override FightChances? Season => HeroboardManager.Instance.Heroboard_Season;

    protected override string GetLimitText(int left) => Lang.Get("HEROBOARD_BUY_CHANCE", "{buy_times}", left);
}

public sealed partial class HeroboardHelpInfoUIDialog : HeroboardHelpInfoUIDialogGen;

public sealed partial class HeroboardFightHelpUIDialog : HeroboardFightHelpUIDialogGen;
