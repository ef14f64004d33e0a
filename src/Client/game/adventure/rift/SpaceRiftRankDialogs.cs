/*
 * Fills the three shared week-rank dialogs, for the list, the awards and the prize, with the
 * rift's picture, reward tables and times. Layout and flow lie in the base classes; these
 * overrides only read from SpaceRiftManager and the configs.
 */
using System.Collections.Generic;
using Corvel;

public sealed partial class SpaceRiftRankUIDialog : WeekRankUIDialog
{
    public const string PICTURE = "mode/star-rift";

    protected override string Picture => PICTURE;
    protected override UIDialog? Award_Dialog => SpaceRiftRankAwardUIDialog.Instance;

    protected override string GetRankLine(int own) => Lang.Get("ARENA_MY_RANK", "{rank}", RankRow.GetRankText(own));
}

public sealed partial class SpaceRiftRankAwardUIDialog : WeekRankAwardUIDialog
{
    protected override string Picture => SpaceRiftRankUIDialog.PICTURE;
    protected override IReadOnlyList<IRankReward> Week_Bands => SpaceRiftRewardConfig.Manager.Bands;
    protected override IReadOnlyList<IRankReward> Daily_Bands => SpaceRiftDailyRankRewardConfig.Manager.Bands;
    /// <summary>
    /// Worked out at each read from the end time, so it shrinks as the clock runs and is negative
    /// once the week is over.
    /// </summary>
    protected override int Week_Left_Time => SpaceRiftManager.Instance.GetEndTime() - TimeUtil.Now;
    protected override int Daily_Left_Time => SpaceRiftManager.Instance.GetDailyRankLeftTime();
}

public sealed partial class SpaceRiftRewardUIDialog : WeekRewardUIDialog
{
    protected override string Picture => SpaceRiftRankUIDialog.PICTURE;
    protected override WeekReward? Reward => SpaceRiftManager.Instance.Week_Reward;

    protected override List<ThingBase>? GetPrize(int rank) => SpaceRiftRewardConfig.Manager.GetRewardsByRank(rank);

    /// <summary>
    /// The manager drops the reward and closes this dialog only when the server has answered.
    /// </summary>
    protected override void Claim() => SpaceRiftManager.Instance.GetRankReward();
}
