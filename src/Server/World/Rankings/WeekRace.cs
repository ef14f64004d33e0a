using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>A row of a table of prizes by place. Its band ends with <see cref="rank"/>.</summary>
public interface IPrizeBand
{
    int rank { get; }
    string reward { get; }
}

/// <summary>A ranking that begins anew each Monday, and whose prize waits to be claimed. A season's id is its first day.</summary>
public sealed record WeekRace(string Name)
{
    /// <summary>Whoever stands behind the last band gets its prize too.</summary>
    public static string PrizeOf(IReadOnlyList<IPrizeBand> bands, int rank) => (RankBands.Find(bands, rank, x => x.rank) ?? bands[^1]).reward;

    /// <summary>Pays the prize that waits for him in a past season of any ranking. Null when none does: it is paid once.</summary>
    public static Place? Claim(Player player, string ranking, IReadOnlyList<IPrizeBand> bands, ReasonId reason)
    {
        var place = Ranking.Claim(player, ranking);
        if (place is not null) player.Give(PrizeOf(bands, place.Rank), reason);
        return place;
    }

    public Ranking Present(Player asker) => Ranking.Present(asker, Name, Period.Week);

    /// <summary>His place in a past week, until he has claimed its prize.</summary>
    public Place? Held(Player player) => Ranking.Held(player, Name);

    /// <summary>0 unless he has fought this week. Then no list is looked at, and his sign-in does not wait for the townsfolk.</summary>
    public int RankOf(Player player, int last_fight) => last_fight < Period.Week.Start ? 0 : Present(player).PlaceOf(player)?.Rank ?? 0;

    /// <summary>This week's list, or with a "season_id" the one whose prize waits for him.</summary>
    public Ranking Asked(Player player, Form form)
    {
        if (!form.Has("season_id") || form.Int("season_id") == Period.Week.First_Day) return Present(player);
        return Held(player)?.Ranking is { } past && past.Season.First_Day == form.Int("season_id") ? past
            : throw new ResultCodeException(ResultCode.InvalidParam);
    }
}
