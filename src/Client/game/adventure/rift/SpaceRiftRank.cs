/*
 * Fits the Star Rift's messages to the shared week ranking: Source fetches the list and names its
 * dialog, and both this week's rank and last week's reward are built on it.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

public sealed record SpaceRiftRankUser(string Uid, int Rank, string Name, int Level, long Highest_Damage) : RankRow(Uid, Rank, Name, Level)
{
    /// <summary>
    /// The rank is the position in the answer, so the first row gets 1, and the list must arrive
    /// sorted.
    /// </summary>
    public static RankListSource Source => new(
        (fields, take) => GameService.PostOnce<MsgSpaceRiftRank>(ServerApi.SERVER_API_SPACE_RIFT_GET_RANK, fields,
            msg => take([.. msg.rank_list.Select((x, i) => new SpaceRiftRankUser(x.uid, i + 1, x.name, x.level, x.highest_damage))])),
        () => SpaceRiftRankUIDialog.Instance);

    public override string Score_Text => Lang.Get("SPACE_RIFT_HIGHEST_DAMAGE", "{damage}", Highest_Damage);
}

public sealed class SpaceRiftRank() : WeekRank(SpaceRiftRankUser.Source, ClientEventDef.SPACE_RIFT_RANK_UPDATE)
{
    public void Unpack(MsgSpaceRiftUserSeason? msg)
    {
        // Without a season in the message the last known values stay.
        if (msg is not null) Unpack(msg.season_id, msg.end_time, msg.week_rank, msg.last_fight_time);
    }
}

public sealed class SpaceRiftReward(MsgSpaceRiftReward msg) : WeekReward(SpaceRiftRankUser.Source, msg.season_id, msg.rank);
