/*
 * Derives the server's present second from its last report plus the seconds the device has counted
 * since, and turns such seconds into dates, day and week limits, and texts. SetServerTime supplies
 * the values on which Now and Offset rest. Going to a DateTime adds the offset and coming back
 * takes it off, so a DateTime made here shows the server's wall time. The formatters for durations
 * take plain counts of seconds, apply no offset, and build on Split and Unit.
 */
using System;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;

/// <summary>
/// The server's clock and calendar. All points in time are whole Unix seconds, all days begin at midnight of the server's zone.
/// Before the first synchronisation the device's clock and zone serve.
/// </summary>
public static class TimeUtil
{
    public const int MINUTE_SECOND = 60;
    public const int HOUR_SECOND = 3600;
    public const int DAY_SECOND = 86400;
    public const int WEEK_SECOND = 604800;
    public const string SERVER_TIME = "ServerTime";

    static readonly DateTime _base_time = new(1970, 1, 1);

    /// <summary>
    /// The server's and the device's second at one and the same moment. With 1000 and 900 stored, a
    /// device at 960 makes Now 1060. While both are 0, Now is simply the device's own Unix time.
    /// </summary>
    static int _server_time_when_init;
    static long _client_time_when_init;
    static int? _server_offset;

    static TimeUtil() => FreshStart.Join(() => (_server_time_when_init, _client_time_when_init, _server_offset) = (0, 0, null));

    /// <summary>The device's wall clock without its zone's standard offset; in summer it runs ahead. Only for differences.</summary>
    public static int ClientNow() => (int)(Clock.Wall.GetLocalNow().DateTime - Clock.Wall.LocalTimeZone.BaseUtcOffset - _base_time).TotalSeconds;

    /// <summary>
    /// The three belong together: a new server second without its matching device second would make
    /// Now jump.
    /// </summary>
    public static void SetServerTime(MsgTimeResult msg) => (_client_time_when_init, _server_time_when_init, _server_offset) = (DeviceSeconds(), msg.now, msg.offset);

    /// <summary>The device's zone plays no part, so summer time changes nothing.</summary>
    public static int Now => (int)(_server_time_when_init + DeviceSeconds() - _client_time_when_init);

    /// <summary>Milliseconds of the device.</summary>
    public static long GetTimeStamp() => (long)Math.Round((Clock.Wall.GetUtcNow().UtcDateTime - _base_time).TotalMilliseconds);

    public static float frameDeltaTime => Clock.Delta;

    /// <summary>
    /// Adds in long, as a timestamp near the int limit plus the offset would overflow. With an
    /// offset of 28800, timestamp 0 becomes 08:00 on 1 January 1970.
    /// </summary>
    public static DateTime timestampToDateTime(int timestamp) => _base_time.AddSeconds((long)timestamp + Offset);
    public static DateTime GetDateTime(int timestamp) => timestampToDateTime(timestamp);
    public static DateTime ParseFromUnixTimestamp(int timestamp) => timestampToDateTime(timestamp);
    public static DateTime NowDateTime() => timestampToDateTime(Now);
    /// <summary>
    /// The inverse of timestampToDateTime. It expects the server's wall time, so a device-local or
    /// UTC value comes out shifted by the difference in zones.
    /// </summary>
    public static int DateTimeParseUnixTimestamp(DateTime time) => (int)((time - _base_time).TotalSeconds - Offset);

    /// <summary>Midnight before the moment.</summary>
    public static int GetTimeOfDay(int timestamp) => DateTimeParseUnixTimestamp(timestampToDateTime(timestamp).Date);
    public static int GetTimeOfToday() => GetTimeOfDay(Now);
    /// <summary>
    /// A fixed day length is enough, because the offset is one number and no day here has 23 or 25
    /// hours.
    /// </summary>
    public static int GetTimeOfTomorrow() => GetTimeOfToday() + DAY_SECOND;

    /// <summary>Midnight at which the week began. Weeks begin on Monday.</summary>
    public static int GetTimeOfLastMonday() => GetTimeOfLastMonday(Now);
    public static int GetTimeOfLastMonday(int timestamp) => GetTimeOfLastMonday(timestampToDateTime(timestamp));
    /// <summary>
    /// DayOfWeek counts from Sunday as 0, and the shift by 6 makes it days since Monday: Monday 1
    /// gives 0, Wednesday 3 gives 2, Sunday 0 gives 6.
    /// </summary>
    public static int GetTimeOfLastMonday(DateTime time) => DateTimeParseUnixTimestamp(time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7)));

    public static bool IsSameDay(DateTime time1, DateTime time2) => time1.Date == time2.Date;
    /// <summary>
    /// Both moments are compared in the server's zone, so the day changes at its midnight, not at
    /// the player's.
    /// </summary>
    public static bool IsSameDay(int timestamp1, int timestamp2) => IsSameDay(timestampToDateTime(timestamp1), timestampToDateTime(timestamp2));

    public static void GetYearMonthDay(out int year, out int month, out int day) => (year, month, day) = NowDateTime();

    public static string GetStrYMMDD(int timeStamp) => formatTime(timeStamp, "yyyy-MM-dd");
    public static string GetStrYMMDDHHMMSS(int timeStamp) => formatTime(timeStamp, "yyyy-MM-dd HH:mm:ss");
    public static string formatTime(int time, string format) => timestampToDateTime(time).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>For players: the day is written as in their language.</summary>
    public static string Shown(int time, string format = "yyyy-MM-dd HH:mm:ss") => formatTime(time, format.Replace("yyyy-MM-dd", Lang.Get("DATE_FORMAT")));

    /// <summary>With the whole hours of the server's offset: "2026-01-31 08:00:00 (UTC+8)".</summary>
    public static string FormatServerNow() => $"{GetStrYMMDDHHMMSS(Now)} (UTC{(Offset < 0 ? "" : "+")}{Offset / HOUR_SECOND})";

    /// <summary>Minutes and seconds; from an hour on hours and minutes, with seconds only when forced.</summary>
    public static string FormatLeftTime(int timeStamp, bool forceSecond = false)
    {
        if (timeStamp < 1) return forceSecond ? "00:00:00" : "00:00";
        var (hours, minutes, seconds) = Split(timeStamp);
        // Below an hour forceSecond changes nothing: 75 gives "01:15" either way. 3661 gives
        // "01:01", or "01:01:01" when forced.
        if (timeStamp < HOUR_SECOND) return $"{minutes:00}:{seconds:00}";
        return forceSecond ? $"{hours:00}:{minutes:00}:{seconds:00}" : $"{hours:00}:{minutes:00}";
    }

    public static string GetTimeStrHHMMSS(int timeStamp, bool cutHH = false, bool cutMM = false, bool cutSS = false)
    {
        if (timeStamp < 1) return "00:00:00";
        var (hours, minutes, seconds) = Split(timeStamp);
        // Cut hours are dropped, not carried into the minutes: 3725 with cutHH gives "02:05".
        return (cutHH ? "" : $"{hours:00}:") + (cutMM ? "" : $"{minutes:00}") + (cutSS ? "" : $":{seconds:00}");
    }

    public static string GetTimeStrHHMMSS(int timeStamp, string strHourUnit, string strMinUnit, string strSecUnit, bool cutHH = false, bool cutMM = false)
    {
        if (timeStamp < 1) return $"00{strHourUnit}00{strMinUnit}00{strSecUnit}";
        var (hours, minutes, seconds) = Split(timeStamp);
        return (cutHH ? "" : $"{hours:00}{strHourUnit}") + (cutMM ? "" : $"{minutes:00}{strMinUnit}") + $"{seconds:00}{strSecUnit}";
    }

    public static string FormatTimeToLocalDHM(int time_stamp)
    {
        var time = Math.Max(time_stamp, 0);
        // Days are taken off first, so the hours stay below 24: 93780 gives 1 day, 2 hours, 3
        // minutes. Units of zero are written too, and left-over seconds are dropped.
        var (hours, minutes, _) = Split(time % DAY_SECOND);
        return Days(time) + Unit(hours, "HOUR") + Unit(minutes, "MINUTE");
    }

    public static string FormatTimeToLocalDH(int time_stamp)
    {
        var time = Math.Max(time_stamp, 0);
        return Days(time) + Unit(time % DAY_SECOND / HOUR_SECOND, "HOUR");
    }

    /// <summary>Of the time within its day.</summary>
    public static string FormatTimeToLocalHHMMSS(int time_stamp) => TwoUnits(time_stamp % DAY_SECOND, "HOUR", "MINUTE");

    /// <summary>The two largest units.</summary>
    public static string FormatTimeToLocalDDHHMMSS(int timeStamp) => timeStamp >= DAY_SECOND
        ? Days(timeStamp) + Unit(timeStamp % DAY_SECOND / HOUR_SECOND, "HOUR")
        : TwoUnits(timeStamp, "HOUR", "MINUTE");

    /// <summary>
    /// Only hours and minutes have brief texts here; days and seconds use the same keys as the long
    /// form.
    /// </summary>
    public static string FormatTimeToLocalDDHHMMSS_BRIEF(int timeStamp) => timeStamp >= DAY_SECOND
        ? Days(timeStamp) + Unit(timeStamp % DAY_SECOND / HOUR_SECOND, "HOUR_BRIEF")
        : TwoUnits(timeStamp, "HOUR_BRIEF", "MINUTE_BRIEF");

    /// <summary>"5 min ago": at least a minute, at most seven days.</summary>
    public static string FormatLastLoginTime(int passTime)
    {
        // Rounds down to one unit: 5400 seconds are 1 hour and 172799 are 1 day. The lower bound
        // of 1 also covers a negative passTime, which can arise when two clocks differ.
        var ago = passTime switch
        {
            > WEEK_SECOND => Unit(7, "DAY"),
            >= DAY_SECOND => Days(passTime),
            >= HOUR_SECOND => Unit(passTime % DAY_SECOND / HOUR_SECOND, "HOUR"),
            _ => Unit(Math.Max(passTime % HOUR_SECOND / MINUTE_SECOND, 1), "MINUTE"),
        };
        return ago + Lang.Get("BEFORE");
    }

    /// <summary>
    /// The device's zone is asked about a fixed date, 1 January 1970, so the fallback does not move
    /// when summer time begins or ends.
    /// </summary>
    static int Offset => _server_offset ?? (int)Clock.Wall.LocalTimeZone.GetUtcOffset(_base_time).TotalSeconds;

    static long DeviceSeconds() => Clock.Wall.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>
    /// Hours are not wrapped at 24: 90000 gives 25, 0, 0. Callers that show days pass the remainder
    /// of a day.
    /// </summary>
    static (int Hours, int Minutes, int Seconds) Split(int time) => (time / HOUR_SECOND, time % HOUR_SECOND / MINUTE_SECOND, time % MINUTE_SECOND);

    static string TwoUnits(int time, [TextKey] string hour, [TextKey] string minute)
    {
        var (hours, minutes, seconds) = Split(time);
        // 3725 gives 1 hour 2 minutes, and 125 gives 2 minutes 5 seconds. Below a minute the zero
        // stays: 45 gives 0 minutes 45 seconds.
        return hours > 0 ? Unit(hours, hour) + Unit(minutes, minute) : Unit(minutes, minute) + Unit(seconds, "SECOND");
    }

    static string Days(int time) => Unit(time / DAY_SECOND, "DAY");

    static string Unit(int number, [TextKey] string unit) => number + Lang.Get(unit);
}
