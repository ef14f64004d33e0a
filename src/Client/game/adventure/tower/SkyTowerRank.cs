/*
 * Feeds the shared week ranking with the tower's data. Source pulls the list and makes a
 * SkyTowerUserRank of each row; SkyTowerRank, for the running week, and SkyTowerReward both hand
 * that Source to their base.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <param name="Progress">Floors passed.</param>
public sealed record SkyTowerUserRank(string Uid, int Rank, string Name, int Level, int Progress) : RankRow(Uid, Rank, Name, Level)
{
    /// <summary>
    /// The place follows from the order of the server's list: the first row has index 0 and gets
    /// rank 1.
    /// </summary>
    public static RankListSource Source => new(
        (fields, take) => GameService.PostOnce<MsgSkyTowerSeasonRank>(ServerApi.SERVER_API_SKY_TOWER_PULL_RANK_LIST, fields,
            msg => take([.. msg.rank_list.Select((x, i) => new SkyTowerUserRank(x.uid, i + 1, x.name, x.level, x.progress))])),
        () => SkyTowerRankUIDialog.Instance);

    public override string Score_Text => Lang.Get("SKY_TOWER_CURRENT_PROGRESS", "{param}", Progress);
}

public sealed class SkyTowerRank() : WeekRank(SkyTowerUserRank.Source, ClientEventDef.SKY_TOWER_UPDATE_INFO)
{
    public int Start_Time { get; set; }

    /// <summary>
    /// A null season keeps the former values.
    /// </summary>
    public void Unpack(MsgSkyTowerSeason? msg)
    {
        if (msg is null) return;
        Start_Time = msg.start_time;
        Unpack(msg.season_id, msg.end_time, msg.week_rank, msg.last_fight_time);
    }
}

public sealed class SkyTowerReward(MsgSkyTowerReward msg) : WeekReward(SkyTowerUserRank.Source, msg.season_id, msg.rank);
