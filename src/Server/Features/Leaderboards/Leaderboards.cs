/*
 * Keeps and shows four rankings: stage, chest level, hero level and fight power. NoteSteps writes
 * a score of the first three as soon as its deed is in the news. Count notes all four for the
 * asker and for those seen since the stored time, which is the only way fight power gets in during
 * play. Both requests therefore call Count before Describe reads the boards. The table
 * counts_of_power holds, for each entry, the time from which the next count starts.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>
/// The four lists that never begin anew. Levels and stages are noted as they are reached, for ties go to whoever was first. Fight
/// power moves with nearly every request, so it is counted when somebody looks.
/// </summary>
static class Leaderboards
{
    const int ON_THE_PODIUM = 3;

    [Stores("leaderboards")]
    const string TABLES = """
        CREATE TABLE counts_of_power (entry INTEGER PRIMARY KEY, time INTEGER NOT NULL) STRICT;
        CREATE INDEX characters_seen ON characters (entry, last_seen) WHERE folk = 0;
        """;

    /// <summary>
    /// PullAll answers the lists in this order, with fight power put at the end because no deed
    /// announces it.
    /// </summary>
    static readonly (RankEntryType Type, Deed Deed)[] _reached =
        [(RankEntryType.ADVENTURE, Deed.Stage), (RankEntryType.CHEST_LEVEL, Deed.ChestLevel), (RankEntryType.ROLE_LEVEL, Deed.HeroLevel)];

    static Database Data => Running.Now.Data;

    [Answers(ServerApi.SERVER_API_RANK_ENTRY_PULL_ALL)]
    static MsgRankEntryAllList PullAll(Player player)
    {
        Count(player);
        return new() { rank_list = [.. _reached.Select(x => x.Type).Append(RankEntryType.FIGHT_POWER).Select(x => Describe(player, x))] };
    }

    [Answers(ServerApi.SERVER_API_RANK_ENTRY_PULL_RANK)]
    static MsgRankEntryRankList Pull(Player player, Form form)
    {
        var type = form.Enum<RankEntryType>("rank_type");
        // Refuses a type outside the span before the costly count starts.
        if (type is < RankEntryType.ADVENTURE or > RankEntryType.FIGHT_POWER) throw new ResultCodeException(ResultCode.InvalidParam);
        Count(player);
        return Describe(player, type);
    }

    [AtDeed(Deed.Stage, Deed.ChestLevel, Deed.HeroLevel)]
    static void NoteSteps(Player player)
    {
        foreach (var (type, deed) in _reached)
            if (player.Deeds.News.Contains(deed)) Note(player, type, player.Deeds.Total(deed));
    }

    /// <summary>Last: he is as strong as he gets.</summary>
    [Grows(Order = int.MaxValue)]
    static void Grow(Player player, Age age) => NoteAll(player);

    static Ranking Board(Player player, RankEntryType type) => Ranking.Lasting(player, type.ToString());

    static void Note(Player player, RankEntryType type, long score)
    {
        // Somebody with nothing reached yet gets no line through here.
        if (score > 0) Board(player, type).Set(player, score);
    }

    static void NoteAll(Player player)
    {
        foreach (var (type, deed) in _reached) Note(player, type, player.Deeds.Total(deed));
        Note(player, RankEntryType.FIGHT_POWER, Strength.Of(player).Fight_Power);
    }

    /// <summary>Counts all who have played since the last time. Whoever still plays is counted again next time.</summary>
    static void Count(Player asker)
    {
        // The asker is left out here and appended below, so he is counted once and the list is
        // never empty.
        const string PLAYED = "SELECT uid FROM characters WHERE entry = ?1 AND folk = 0 AND last_seen >= ?2 AND uid != ?3";
        Townsfolk.Renew(asker.Entry_Id);
        var since = Data.Number("SELECT time FROM counts_of_power WHERE entry = ?1", asker.Entry_Id);
        var players = Data.All(PLAYED, x => x.GetInt64(0), asker.Entry_Id, since, asker.Id).Select(People.Known).Append(asker).ToList();
        players.ForEach(NoteAll);
        // The earliest last sight among those online and the asker. With the asker at 500, an
        // online player at 450 and an offline one at 400, the next count starts at 450: it takes
        // in the online player again and leaves out the offline one until he returns.
        var time = players.Where(x => x.IsOnline || x == asker).Min(x => x.Last_Seen);
        if (time != since) Data.Run("INSERT OR REPLACE INTO counts_of_power VALUES (?1, ?2)", asker.Entry_Id, time);
    }

    static MsgRankEntryRankList Describe(Player asker, RankEntryType type)
    {
        // Fight power goes into the lines of every list, whatever its type. An asker without a
        // place gets rank 0.
        var board = Board(asker, type);
        return new()
        {
            rank_type = type,
            user_list = board.Lines(GameConst.RANK_ENTRY_RANK_LIMIT, Board(asker, RankEntryType.FIGHT_POWER)),
            my_rank = board.PlaceOf(asker)?.Rank ?? 0,
            provide_data = board.Top(ON_THE_PODIUM).ConvertAll(x => People.Look(x.Player)),
        };
    }
}
