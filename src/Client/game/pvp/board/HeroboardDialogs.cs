using Corvel;
using UIBinderGenerator;

/// <summary>Nobody else stands on the board yet.</summary>
public sealed class HeroBoardNotEnoughUIDialog : HeroBoardNotEnoughUIDialogGen
{
    public static HeroBoardNotEnoughUIDialog? Instance => Single<HeroBoardNotEnoughUIDialog>();
}

public sealed class HeroboardBuyTimesUIDialog : BuyChancesUIDialog
{
    public static HeroboardBuyTimesUIDialog? Instance => Single<HeroboardBuyTimesUIDialog>();

    protected override FightChances? Season => HeroboardManager.Instance.Heroboard_Season;

    protected override string GetLimitText(int left) => Lang.Get("HEROBOARD_BUY_CHANCE", "{buy_times}", left);
}

public sealed class HeroboardHelpInfoUIDialog : HeroboardHelpInfoUIDialogGen
{
    public static HeroboardHelpInfoUIDialog? Instance => Single<HeroboardHelpInfoUIDialog>();
}

public sealed class HeroboardFightHelpUIDialog : HeroboardFightHelpUIDialogGen
{
    public static HeroboardFightHelpUIDialog? Instance => Single<HeroboardFightHelpUIDialog>();
}
