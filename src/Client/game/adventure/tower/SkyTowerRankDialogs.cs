using System.Collections.Generic;
using Corvel;
using Vantrel;

public sealed class SkyTowerRankUIDialog : WeekRankUIDialog
{
    public const string PICTURE = "mode/sky-tower";

    public static SkyTowerRankUIDialog? Instance => Single<SkyTowerRankUIDialog>();

    protected override string Picture => PICTURE;
    protected override UIDialog? Award_Dialog => SkyTowerRankAwardUIDialog.Instance;

    /// <summary>Of this week, also over the list of the last.</summary>
    protected override string GetRankLine(int own) => Lang.Get("SKY_TOWER_RANK", "{param}", SkyTowerManager.Instance.GetUserRank());
}

public sealed class SkyTowerRankAwardUIDialog : WeekRankAwardUIDialog
{
    public static SkyTowerRankAwardUIDialog? Instance => Single<SkyTowerRankAwardUIDialog>();

    protected override string Picture => SkyTowerRankUIDialog.PICTURE;
    protected override IReadOnlyList<IRankReward> Week_Bands => SkyTowerRankRewardConfig.Manager.Bands;
    protected override IReadOnlyList<IRankReward> Daily_Bands => SkyTowerDailyRankRewardConfig.Manager.Bands;
    protected override int Week_Left_Time => SkyTowerManager.Instance.GetLeftTimes();
    protected override int Daily_Left_Time => SkyTowerManager.Instance.GetDailyRankLeftTime();
}

public sealed class SkyTowerRewardUIDialog : WeekRewardUIDialog
{
    public static SkyTowerRewardUIDialog? Instance => Single<SkyTowerRewardUIDialog>();

    protected override string Picture => SkyTowerRankUIDialog.PICTURE;
    protected override WeekReward? Reward => SkyTowerManager.Instance.Week_Reward;

    protected override List<ThingBase>? GetPrize(int rank) => SkyTowerRankRewardConfig.Manager.GetRewardByRank(rank);

    protected override void Claim() => SkyTowerManager.Instance.PickWeekReward();
}
