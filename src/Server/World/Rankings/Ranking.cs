using System;
using System.Collections.Generic;
using ProtobufLibrary;

namespace Server;

/// <summary>Somebody's place in a ranking, from 1.</summary>
public sealed record Place(Ranking Ranking, Player Player, int Rank, long Score);

/// <summary>Runs once for each player on the ranking of this name and each of its days, with his place at that day's midnight.</summary>
public sealed class AtDayEndAttribute(string ranking) : HookAttribute<Action<Place, Period>>
{
    internal override object Key => ranking;
}

/// <summary>For scores that move by the clock: runs before the places of a day are fixed, with whoever looks and the time of that midnight.</summary>
public sealed class BeforeMidnightAttribute(string ranking) : HookAttribute<Action<Player, Ranking, int>>
{
    internal override object Key => ranking;
}

/// <summary>Runs once for each player with his final place: it sends a letter, or calls <see cref="Ranking.Hold"/>.</summary>
public sealed class AtSeasonEndAttribute(string ranking) : HookAttribute<Action<Place>>
{
    internal override object Key => ranking;
}

/// <summary>One season of one list on one game server. Ties go to whoever was first. Townsfolk stand on it and are never paid.</summary>
public sealed partial class Ranking
{
    readonly long _id;

    /// <summary>The first day whose places are not fixed yet.</summary>
    int _day;

    Ranking(long id, string name, Period season, int group, int day) => (_id, Name, Season, Group, _day) = (id, name, season, group, day);

    public string Name { get; }
    public Period Season { get; }
    public int Group { get; }

    /// <summary>Its season is over: no score changes any more.</summary>
    public bool IsFinal => _day >= Season.Next.First_Day;

    static Database Data => Running.Now.Data;

    /// <summary>The list on the asker's game server, with all settled that is due.</summary>
    /// <param name="season"><see cref="Period.Ever"/> for a list that never begins anew.</param>
    /// <param name="group">Where a season has several lists.</param>
    public static Ranking Present(Player asker, string name, Period season, int group = 0)
    {
        Settle(asker);
        Townsfolk.Renew(asker.Entry_Id);
        return Find(asker.Entry_Id, name, season, group) ?? Begin(asker.Entry_Id, name, season, group);
    }

    /// <summary>A list without seasons or prizes. Nothing is settled, and no townsperson renewed.</summary>
    public static Ranking Lasting(Player asker, string name) => Find(asker.Entry_Id, name, Period.Ever, 0) ?? Begin(asker.Entry_Id, name, Period.Ever, 0);

    /// <summary>The oldest place whose prize waits for him.</summary>
    public static Place? Held(Player player, string name)
    {
        Settle(player);
        return Data.First($"SELECT {COLUMNS} FROM rankings JOIN prizes ON ranking = id WHERE uid = ?1 AND name = ?2 ORDER BY first_day", Read, player.Id, name)
            ?.PlaceOf(player);
    }

    /// <summary>Answers the waiting place once: then its prize is due.</summary>
    public static Place? Claim(Player player, string name)
    {
        var place = Held(player, name);
        if (place != null) Data.Run("DELETE FROM prizes WHERE uid = ?1 AND ranking = ?2", player.Id, place.Ranking._id);
        return place;
    }

    /// <summary>Keeps his prize, and this list, until he claims it.</summary>
    public void Hold(Player player) => Data.Run("INSERT INTO prizes VALUES (?1, ?2)", player.Id, _id);

    public long? ScoreOf(Player player) =>
        Data.First("SELECT score FROM scores WHERE ranking = ?1 AND uid = ?2", x => (long?)x.GetInt64(0), _id, player.Id);

    public void Set(Player player, long score)
    {
        if (IsFinal || ScoreOf(player) == score) return;
        Remove(player);
        Data.Run("INSERT INTO scores (ranking, uid, score, band) VALUES (?1, ?2, ?3, ?4)", _id, player.Id, score, Band(score));
    }

    /// <summary>Keeps his best.</summary>
    public void Raise(Player player, long score) => Set(player, long.Max(score, ScoreOf(player) ?? score));

    public void Remove(Player player)
    {
        if (!IsFinal) Data.Run("DELETE FROM scores WHERE ranking = ?1 AND uid = ?2", _id, player.Id);
    }

    public List<Place> Top(int count, int first_rank = 1)
    {
        const string TOP = "SELECT uid, score FROM scores WHERE ranking = ?1 ORDER BY band DESC, score DESC, turn LIMIT ?2 OFFSET ?3";
        var rank = int.Max(1, first_rank);
        return Data.All(TOP, x => (Uid: x.GetInt64(0), Score: x.GetInt64(1)), _id, count, rank - 1)
            .ConvertAll(x => new Place(this, People.Known(x.Uid), rank++, x.Score));
    }

    /// <summary>The best as rows, without loading anybody.</summary>
    /// <param name="powers">The list that holds their fight power.</param>
    public List<MsgRankEntryUser> Lines(int count, Ranking powers)
    {
        const string LINES = """
            SELECT his.uid, name, level, score, ifnull((SELECT score FROM scores WHERE ranking = ?3 AND uid = his.uid), 0)
            FROM scores his CROSS JOIN characters USING (uid) WHERE ranking = ?1 ORDER BY band DESC, score DESC, turn LIMIT ?2
            """;
        return Data.All(LINES, x => new MsgRankEntryUser
        {
            uid = Thing.Text(x.GetInt64(0)),
            name = x.GetString(1),
            level = x.GetInt32(2),
            score = x.GetInt64(3),
            fight_power = x.GetInt64(4),
        }, _id, count, powers._id);
    }

    /// <summary>Null for somebody without a score.</summary>
    public Place? PlaceOf(Player player)
    {
        const string PLACE = """
            SELECT 1 + (SELECT ifnull(sum(count), 0) FROM bands WHERE ranking = ?1 AND band > his.band)
                + (SELECT count(*) FROM scores WHERE ranking = ?1 AND band = his.band AND score > his.score)
                + (SELECT count(*) FROM scores WHERE ranking = ?1 AND band = his.band AND score = his.score AND turn < his.turn), score
            FROM scores his WHERE ranking = ?1 AND uid = ?2
            """;
        return Data.First(PLACE, x => new Place(this, player, x.GetInt32(0), x.GetInt64(1)), _id, player.Id);
    }

    /// <summary>Scores that share their six leading bits. Bands are counted as they fill, so a rank is found without walking the list.</summary>
    static long Band(long score) => long.Sign(score) * (BitConverter.DoubleToInt64Bits(double.Abs(score)) >> 47);
}
