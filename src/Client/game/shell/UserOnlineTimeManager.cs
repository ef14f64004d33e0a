/*
 * Adds up the player's time in steps of at least five seconds, by day and as a running total.
 * StartCount loads the saved record, reports what it holds and starts the count, which Update then
 * feeds every frame. Each step saves the day maps, posts any mark newly reached and, when due,
 * sends the report. The total and the last mark are kept under a second key, written at each mark
 * and about once a minute.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using Vantrel;

/// <summary>Counts how long the player stays. The server hears of ten and of sixty minutes, the reports of every day.</summary>
public sealed class UserOnlineTimeManager : GameSingleton<UserOnlineTimeManager>, IGameSingleton
{
    const int STEP_SECONDS = 5, MINUTE = 60, REPORT_SECONDS = 300;

    /// <summary>In minutes.</summary>
    static readonly int[] _marks = [10, 60];

    /// <summary>Seconds by day: since the last report, and in all.</summary>
    readonly Dictionary<int, int> online_time_map = [], online_cumulative_time_map = [];
    bool is_start;
    float _time;
    /// <summary>
    /// The total is in seconds but _statistic_time is in minutes: it holds the last mark posted, so
    /// 600 seconds go with mark 10.
    /// </summary>
    int last_push_time, _online_cumulative_time, _statistic_time, _unsaved;

    /// <summary>
    /// Both keys begin with the user's id, which must be known before StartCount, so that accounts
    /// on one device keep separate records.
    /// </summary>
    static string ActivityKey => User.Instance.Server_Uid + "_Record_Online_Time_Info";
    static string MarksKey => User.Instance.Server_Uid + "_AF_Online_Time_Data";

    public void Initialize(int statistic_time)
    {
        // Only a value below 1 gives way, so a mark already reached is not replaced.
        if (_statistic_time < 1) _statistic_time = statistic_time;
    }

    /// <summary>What an earlier run has left is reported first.</summary>
    public void StartCount()
    {
        LoadLocalData();
        // Set after the push, so the next report is due 300 seconds from now and not from the
        // saved time.
        PushData();
        (is_start, last_push_time) = (true, TimeUtil.Now);
    }

    /// <summary>Every frame.</summary>
    public void Update() => Count(Clock.Delta);

    /// <summary>
    /// Setting the mark to zero lets Initialize take the next player's value. Nothing is saved
    /// here.
    /// </summary>
    public void Clear()
    {
        (is_start, _time) = (false, 0);
        last_push_time = _online_cumulative_time = _statistic_time = _unsaved = 0;
        online_time_map.Clear();
        online_cumulative_time_map.Clear();
    }

    internal void Count(float passed)
    {
        if (!is_start || (_time += passed) < STEP_SECONDS) return;
        // The fraction is cut off and then dropped: 5.02 seconds count as 5. The whole step goes
        // to the day on which it ends.
        var (seconds, today) = ((int)_time, TimeUtil.GetTimeOfToday());
        _time = 0;
        _online_cumulative_time += seconds;
        online_time_map[today] = online_time_map.GetValueOrDefault(today) + seconds;
        online_cumulative_time_map[today] = online_cumulative_time_map.GetValueOrDefault(today) + seconds;
        SaveLocalData();
        // The marks must ascend. At 600 seconds with mark 0, 10 is posted and stored, so the step
        // at 605 posts nothing. If one step passes both marks, 10 goes out before 60; in the other
        // order 60 would suppress 10.
        foreach (var mark in _marks)
            if (_online_cumulative_time >= mark * MINUTE && _statistic_time < mark) _SyncOnlineTime(mark);
        if (last_push_time != 0 && TimeUtil.Now - last_push_time >= REPORT_SECONDS) PushData();
        if ((_unsaved += seconds) >= MINUTE) SaveToDisk();
    }

    void _SyncOnlineTime(int level)
    {
        // Stored and saved before the post, so that a kill right after it does not send the mark
        // twice.
        _statistic_time = level;
        SaveToDisk();
        GameService.ServerPost(ServerApi.SERVER_API_ONLINE_TIME_STATISTIC, new() { ["time"] = level });
    }

    void PushData()
    {
        if (online_time_map.Count == 0) return;
        foreach (var (day, seconds) in online_time_map) TADataSubmitUtils.SendUserOnLineTime(day, seconds);
        // Once a second day appears, only today's total is kept: {100: 900, 101: 40} on day 101
        // becomes {101: 40}. This comes before the loop below, which then sends today alone.
        if (online_cumulative_time_map.Count > 1)
        {
            var today = TimeUtil.GetTimeOfToday();
            var played = online_cumulative_time_map.GetValueOrDefault(today);
            online_cumulative_time_map.Clear();
            online_cumulative_time_map[today] = played;
        }
        foreach (var (day, seconds) in online_cumulative_time_map) TADataSubmitUtils.SendUserOnLineTimeCumulative(day, seconds);
        online_time_map.Clear();
        last_push_time = TimeUtil.Now;
        SaveLocalData(); // or a kill would report the same seconds again
        TADataSubmitUtils.UpdateUserInfo();
    }

    /// <summary>Time before a kill counts too.</summary>
    void SaveToDisk()
    {
        _unsaved = 0;
        EncryptLocalSave.SetString(MarksKey, $"{_online_cumulative_time}#{_statistic_time}");
        EncryptLocalSave.Save();
    }

    /// <summary>
    /// Both maps are stored as JSON text inside the JSON object, which is why Read parses a second
    /// time.
    /// </summary>
    void SaveLocalData() => EncryptLocalSave.SetString(ActivityKey, new JsonObject
    {
        ["time_map"] = Text(online_time_map),
        ["cumulative_time_map"] = Text(online_cumulative_time_map),
        ["last_push_time"] = last_push_time,
    }.ToJsonString());

    void LoadLocalData()
    {
        online_time_map.Clear();
        online_cumulative_time_map.Clear();
        if (EncryptLocalSave.GetString(ActivityKey, "") is { Length: > 0 } activity) ReadActivity(activity);
        // "305#10" gives a total of 305 and mark 10. Pieces that are no numbers are dropped, and
        // with fewer than two left, as for an empty record, both fields stay as they were.
        var numbers = EncryptLocalSave.GetString(MarksKey, "").Split('#').Select(x => int.TryParse(x, CultureInfo.InvariantCulture, out var number) ? number : (int?)null);
        if (numbers.OfType<int>().ToList() is [var total, var mark, ..]) (_online_cumulative_time, _statistic_time) = (total, mark);
    }

    /// <summary>What stands before a damaged place counts.</summary>
    void ReadActivity(string text)
    {
        try
        {
            var record = JsonNode.Parse(text);
            Read((string?)record?["time_map"], online_time_map);
            Read((string?)record?["cumulative_time_map"], online_cumulative_time_map);
            last_push_time = (int?)record?["last_push_time"] ?? 0;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            Log.Write(LogKind.Info, $"The record of the time played is damaged: {e.Message}");
        }
    }

    static void Read(string? text, Dictionary<int, int> days)
    {
        if (string.IsNullOrEmpty(text)) return;
        // A missing day or time is read as 0, and a repeated day takes its last entry.
        foreach (var entry in JsonNode.Parse(text)?.AsArray() ?? []) days[(int?)entry?["day"] ?? 0] = (int?)entry?["time"] ?? 0;
    }

    static string Text(Dictionary<int, int> days) => $"[{string.Join(',', days.Select(x => $$"""{"day":{{x.Key}},"time":{{x.Value}}}"""))}]";
}
