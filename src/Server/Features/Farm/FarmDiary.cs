/*
 * Keeps a diary of won picks in the table farm_logs, with one line for each side. Note writes both
 * lines and Write clears old ones away as it goes, so no separate clean-up is needed. Read shows a
 * player his newest lines, and Enemies draws from the same table those who picked at his farm.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Who has picked at whose farm.</summary>
static class FarmDiary
{
    /// <summary>
    /// GRUDGE is both the reach of Enemies and the age at which lines may be deleted; LINES is both
    /// what Read shows and what is kept at any age. Change them together with both uses in mind.
    /// </summary>
    const int LINES = 30, ENEMIES = 5, GRUDGE = 7 * Clock.DAY;

    [Stores("farm logs")]
    const string TABLE = """
        CREATE TABLE farm_logs (
            uid INTEGER NOT NULL REFERENCES characters, time INTEGER NOT NULL, type INTEGER NOT NULL,
            other INTEGER NOT NULL REFERENCES characters, crop INTEGER NOT NULL, level INTEGER NOT NULL) STRICT;
        CREATE INDEX farm_log_times ON farm_logs (uid, time);
        """;

    static Database Data => Running.Now.Data;

    /// <summary>A visitor has won.</summary>
    public static void Note(Contest contest)
    {
        Write(contest.Visitor_Id, FarmLogType.FARM_LOG_TYPE_COLLECT_OTHERS, contest.Owner_Id, contest);
        Write(contest.Owner_Id, FarmLogType.FARM_LOG_TYPE_BE_COLLECTED, contest.Visitor_Id, contest);
    }

    /// <summary>The last who picked at his farm within a week.</summary>
    public static List<long> Enemies(Player player) => Data.All(
        "SELECT other FROM farm_logs WHERE uid = ?1 AND time > ?2 AND type = ?3 GROUP BY other ORDER BY max(time) DESC LIMIT ?4",
        x => x.GetInt64(0), player.Id, Clock.Now - GRUDGE, (int)FarmLogType.FARM_LOG_TYPE_BE_COLLECTED, ENEMIES);

    [Answers(ServerApi.SERVER_API_GET_FARM_LOG, Needs = Farm.FARM)]
    static MsgUserFarmLogList Read(Player player)
    {
        const string NEWEST = """
            SELECT time, type, other, crop, farm_logs.level, name FROM farm_logs JOIN characters ON characters.uid = other
            WHERE farm_logs.uid = ?1 ORDER BY time DESC, farm_logs.rowid DESC LIMIT ?2
            """;
        // Settles finished picks first, so their lines are in the table before it is read.
        Farm.Present(player);
        return new()
        {
            farm_log_list = Data.All(NEWEST, x => new MsgUserFarmLog
            {
                time = x.GetInt32(0),
                type = (FarmLogType)x.GetInt32(1),
                target_uid = Thing.Text(x.GetInt64(2)),
                crop_type = (CropType)x.GetInt32(3),
                crop_level = x.GetInt32(4),
                target_name = x.GetString(5),
                target_entry_id = player.Entry_Id,
            }, player.Id, LINES),
        };
    }

    static void Write(long uid, FarmLogType type, long other, Contest contest)
    {
        // A line goes only if it is older than a week and also not among the newest 30. Of 40
        // lines with 12 past the week, the newest 30 hold 28 young and 2 old ones, so 10 are
        // deleted.
        const string FORGET = """
            DELETE FROM farm_logs WHERE uid = ?1 AND time < ?2
            AND rowid NOT IN (SELECT rowid FROM farm_logs WHERE uid = ?1 ORDER BY time DESC LIMIT ?3)
            """;
        // Townsfolk keep no diary, though they can appear as the other side in a player's.
        if (People.Known(uid).IsTownsfolk) return;
        // Dated by the contest's end, not by now, so a pick that is settled late still stands at
        // its true time.
        Data.Run("INSERT INTO farm_logs VALUES (?1, ?2, ?3, ?4, ?5, ?6)", uid, contest.Finish, (int)type, other, (int)contest.Crop.Type, contest.Crop.Level);
        Data.Run(FORGET, uid, Clock.Now - GRUDGE, LINES);
    }
}
