/*
 * Fits the shared week ranking dialogs to the tower by overriding what differs: picture, award
 * bands, times left and prize. The list names the award dialog as its Award_Dialog, and the reward
 * dialog claims through the manager. State stays in SkyTowerManager, which the overrides ask anew
 * at each call.
 */
using System.Collections.Generic;
using Corvel;

public sealed partial class SkyTowerRankUIDialog : WeekRankUIDialog
{
    public const string PICTURE = "mode/sky-tower";

    protected override string Picture => PICTURE;
    protected override UIDialog? Award_Dialog => SkyTowerRankAwardUIDialog.Instance;

    /// <summary>Of this week, also over the list of the last.</summary>
    protected override string GetRankLine(int own) => Lang.Get("SKY_TOWER_RANK", "{param}", SkyTowerManager.Instance.GetUserRank());
}

public sealed partial class SkyTowerRankAwardUIDialog : WeekRankAwardUIDialog
{
    protected override string Picture => SkyTowerRankUIDialog.PICTURE;
    protected override IReadOnlyList<IRankReward> Week_Bands => SkyTowerRankRewardConfig.Manager.Bands;
    protected override IReadOnlyList<IRankReward> Daily_Bands => SkyTowerDailyRankRewardConfig.Manager.Bands;
    protected override int Week_Left_Time => SkyTowerManager.Instance.GetLeftTimes();
    protected override int Daily_Left_Time => SkyTowerManager.Instance.GetDailyRankLeftTime();
}

public sealed partial class SkyTowerRewardUIDialog : WeekRewardUIDialog
{
    protected override string Picture => SkyTowerRankUIDialog.PICTURE;
    /// <summary>
    /// Becomes null when the claim succeeds, just before the manager removes this dialog.
    /// </summary>
    protected override WeekReward? Reward => SkyTowerManager.Instance.Week_Reward;

    protected override List<ThingBase>? GetPrize(int rank) => SkyTowerRankRewardConfig.Manager.GetRewardByRank(rank);

    /// <summary>
    /// Only sends the request; the dialog stays open until the server has answered.
    /// </summary>
    protected override void Claim() => SkyTowerManager.Instance.PickWeekReward();
}
