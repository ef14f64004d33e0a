using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;
using Vantrel;

public sealed class ArenaRankAwardUIDialog : WeekRankAwardUIDialog
{
    public const string PICTURE = "mode/arena";

    public static ArenaRankAwardUIDialog? Instance => Single<ArenaRankAwardUIDialog>();

    protected override string Picture => PICTURE;
    protected override string Daily_Note => Lang.Get("UI_FIGHT_DAY_PRIZE_INFO");
    protected override IReadOnlyList<IRankReward> Week_Bands => ArenaRankRewardConfig.Manager.Bands;
    protected override IReadOnlyList<IRankReward> Daily_Bands => ArenaDailyRankRewardConfig.Manager.Bands;
    protected override int Week_Left_Time => ArenaManager.Instance.GetSeasonLeftTime();
    protected override int Daily_Left_Time => ArenaManager.Instance.GetDailyRankLeftTime();
}

public sealed class ArenaRewardUIDialog : WeekRewardUIDialog
{
    public static ArenaRewardUIDialog? Instance => Single<ArenaRewardUIDialog>();

    protected override string Picture => ArenaRankAwardUIDialog.PICTURE;
    protected override IPastPlace? Reward => ArenaManager.Instance.Arena_Reward;

    protected override List<ThingBase>? GetPrize(int rank) => ArenaRankRewardConfig.Manager.GetRewardsByRank(rank);

    protected override void Claim() => ArenaManager.Instance.GetRankReward();
}

public sealed class ArenaBuyTimesUIDialog : BuyChancesUIDialog
{
    public static ArenaBuyTimesUIDialog? Instance => Single<ArenaBuyTimesUIDialog>();

    protected override FightChances? Season => ArenaManager.Instance.Arena_Season;

    protected override string GetLimitText(int left) => Lang.Get("ARENA_BUY_CHANCE_LIMIT", "{buy_times}", left);
}

public sealed class ArenaHelpInfoUIDialog : ArenaHelpInfoUIDialogGen
{
    public static ArenaHelpInfoUIDialog? Instance => Single<ArenaHelpInfoUIDialog>();
}
