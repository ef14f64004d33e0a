/*
 * Fits the shared weekly ladder dialogs to the arena. The base classes ask these overrides for
 * reward bands, times, prize and texts, which are read from ArenaManager and the reward configs at
 * each access, so nothing is stored here.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

public sealed partial class ArenaRankAwardUIDialog : WeekRankAwardUIDialog
{
    public const string PICTURE = "mode/arena";

    protected override string Picture => PICTURE;
    protected override string Daily_Note => Lang.Get("UI_FIGHT_DAY_PRIZE_INFO");
    protected override IReadOnlyList<IRankReward> Week_Bands => ArenaRankRewardConfig.Manager.Bands;
    protected override IReadOnlyList<IRankReward> Daily_Bands => ArenaDailyRankRewardConfig.Manager.Bands;
    /// <summary>
    /// Both times are worked out from the manager's End_Time.
    /// </summary>
    protected override int Week_Left_Time => ArenaManager.Instance.GetSeasonLeftTime();
    protected override int Daily_Left_Time => ArenaManager.Instance.GetDailyRankLeftTime();
}

public sealed partial class ArenaRewardUIDialog : WeekRewardUIDialog
{
    protected override string Picture => ArenaRankAwardUIDialog.PICTURE;
    /// <summary>
    /// Null when no past week waits to be claimed.
    /// </summary>
    protected override IPastPlace? Reward => ArenaManager.Instance.Arena_Reward;

    protected override List<ThingBase>? GetPrize(int rank) => ArenaRankRewardConfig.Manager.GetRewardsByRank(rank);

    /// <summary>
    /// Only sends the request; the manager removes this dialog when the answer comes.
    /// </summary>
    protected override void Claim() => ArenaManager.Instance.GetRankReward();
}

public sealed partial class ArenaBuyTimesUIDialog : BuyChancesUIDialog
{
    /// <summary>
    /// Null until a season has been unpacked, and again after a claim.
    /// </summary>
    protected override FightChances? Season => ArenaManager.Instance.Arena_Season;

    protected override string GetLimitText(int left) => Lang.Get("ARENA_BUY_CHANCE_LIMIT", "{buy_times}", left);
}

public sealed partial class ArenaHelpInfoUIDialog : ArenaHelpInfoUIDialogGen;
