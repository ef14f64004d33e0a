using System;
using System.Collections.Generic;
using Corvel;

/// <summary>Where the lists of a weekly ranking come from, and which dialog shows them.</summary>
/// <param name="Pull">Takes the fields of the request, and what to do with the rows.</param>
public sealed record RankListSource(Action<Dictionary<string, object?>?, Action<List<RankRow>>> Pull, Func<UIDialog?> Dialog)
{
    public void Open(List<RankRow> rows) => PopUpManager.Instance.LeadTo(Dialog(), rows);
}

/// <summary>The running week of a ranking, and the player's place in it.</summary>
/// <param name="rank_event">Is raised when a fight has changed that place.</param>
public abstract class WeekRank(RankListSource source, string rank_event)
{
    const int REFRESH_TIME_LIMIT = 5;

    int _last_refresh_time;
    List<RankRow> _rank_users = [];

    public int Season_Id { get; private set; }
    public int End_Time { get; set; }

    /// <summary>0 without one.</summary>
    public int My_Rank { get; private set; }

    public int Last_Fight_Time { get; private set; }

    public int GetDailyRankLeftTime() => GetDailyLeftTime(End_Time);

    /// <summary>A list that was asked for just now is shown again without asking.</summary>
    public static bool IsFresh(int asked) => TimeUtil.Now - asked <= REFRESH_TIME_LIMIT;

    /// <summary>Days end at the hour at which the season does.</summary>
    public static int GetDailyLeftTime(int season_end) =>
        (season_end - TimeUtil.GetTimeOfDay(season_end) is > 0 and var hour ? TimeUtil.GetTimeOfToday() + hour : TimeUtil.GetTimeOfTomorrow()) - TimeUtil.Now;

    public void ShowRank()
    {
        if (IsFresh(_last_refresh_time)) source.Open(_rank_users);
        else source.Pull(null, OnGetSeasonRank);
    }

    /// <summary>After a fight.</summary>
    public void UpdateRank(int rank)
    {
        UpdateFightTime(TimeUtil.Now);
        if (rank <= 0 || rank == My_Rank) return;
        My_Rank = rank;
        ClientEventManager.Instance.Update(rank_event);
    }

    public void UpdateFightTime(int last_fight_time) => (Last_Fight_Time, _last_refresh_time) = (last_fight_time, 0);

    protected void Unpack(int season_id, int end_time, int week_rank, int last_fight_time)
    {
        (Season_Id, End_Time, My_Rank) = (season_id, end_time, week_rank);
        UpdateFightTime(last_fight_time);
    }

    void OnGetSeasonRank(List<RankRow> rows)
    {
        (_rank_users, _last_refresh_time) = (rows, TimeUtil.Now);
        if (rows.Count > 0) source.Open(rows);
    }
}

/// <summary>The player's place in a past week, whose prize he has not claimed yet.</summary>
public interface IPastPlace
{
    int Rank { get; }

    void ShowRank();
}

public abstract class WeekReward(RankListSource source, int season_id, int rank) : IPastPlace
{
    List<RankRow> _rank_users = [];

    public int Rank => rank;

    /// <summary>That list changes no more, so it is asked for once.</summary>
    public void ShowRank()
    {
        if (_rank_users.Count > 0) source.Open(_rank_users);
        else source.Pull(new() { ["season_id"] = season_id }, OnGetSeasonRank);
    }

    void OnGetSeasonRank(List<RankRow> rows)
    {
        _rank_users = rows;
        if (rows.Count > 0) source.Open(rows);
    }
}
