using System;
using ServerCommon;

namespace Server;

/// <summary>The server's clock. It stands still while a request runs.</summary>
public static class Clock
{
    public const int DAY = GameConst.DAY_SECONDS;

    public static int Now => Running.Now.Time;

    /// <summary>Seconds from UTC in the server's time zone.</summary>
    public static int Offset => (int)Running.Now.Server.Clock.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(Now)).TotalSeconds;

    /// <summary>The number of the day in the server's time zone, for daily limits.</summary>
    public static int Today => DayOf(Now);

    public static int DayOf(int time) => (int)(((long)time + Offset) / DAY);

    public static int StartOf(int day) => (int)((long)day * DAY - Offset);
}
