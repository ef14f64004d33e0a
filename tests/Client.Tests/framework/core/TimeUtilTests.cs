/*
 * Checks the server's clock, its calendar limits and the texts made from times and durations. Each
 * test gets a ManualTime set in Berlin and a ClientApp with a small language table, whose unit
 * letters and date format appear in the expected texts. Sync hands TimeUtil a server time and an
 * offset in seconds, after which only _clock.Advance moves the time. Expected instants are written
 * as UTC text and turned into Unix seconds by Unix.
 */
using System;
using Corvel;
using ProtobufLibrary;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class TimeUtilTests : IDisposable
{
    /// <summary>In central Europe, half an hour before summer time begins there.</summary>
    readonly ManualTime _clock = new(new DateTimeOffset(2026, 3, 29, 0, 30, 0, TimeSpan.Zero), TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"));

    readonly ClientApp _app;

    /// <summary>
    /// The capital H and M of the brief units differ from the plain h and m, so a result shows
    /// which entries were used.
    /// </summary>
    public TimeUtilTests() => _app = new ClientApp(time: _clock, assets: [(PathUtils.GetCsvPath("lang/cfg_lang_en"),
        "name,value\nDAY,d\nHOUR,h\nMINUTE,m\nSECOND,s\nHOUR_BRIEF,H\nMINUTE_BRIEF,M\nBEFORE, ago\nDATE_FORMAT,dd.MM.yyyy\n")]);

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The appended Z makes the text UTC, whatever zone the machine running the tests is in.
    /// </summary>
    static int Unix(string utc) => (int)DateTimeOffset.Parse(utc + "Z").ToUnixTimeSeconds();

    void Sync(string utc, int offset) => TimeUtil.SetServerTime(new MsgTimeResult { now = Unix(utc), offset = offset });

    [Fact]
    public void Players_read_a_date_as_in_their_language() => Assert.Equal("31.01.2026 08:05:00", TimeUtil.Shown(Unix("2026-01-31 07:05")));

    [Fact]
    public void The_servers_clock_goes_on_through_summer_time()
    {
        Assert.Equal(Unix("2026-03-29 00:30"), TimeUtil.Now);
        TimeUtil.SetServerTime(new MsgTimeResult { now = 1000, offset = 0 });
        // Summer time begins at 01:00 UTC, half an hour after the start, so this hour crosses the
        // change. The server's time must still grow by exactly 3600.
        _clock.Advance(3600);
        Assert.Equal(1000 + 3600, TimeUtil.Now);
    }

    [Fact]
    public void Days_and_weeks_begin_at_the_servers_midnight()
    {
        Sync("2026-01-04 15:59:59", 28800); // a Sunday, one second before midnight there
        Assert.Equal("2026-01-04 23:59:59 (UTC+8)", TimeUtil.FormatServerNow());
        // At eight hours ahead, the server's day begins at 16:00 UTC of the day before. The Monday
        // of that week is 29 December, which therefore starts on 28 December at 16:00 UTC.
        Assert.Equal(Unix("2026-01-03 16:00"), TimeUtil.GetTimeOfToday());
        Assert.Equal(Unix("2025-12-28 16:00"), TimeUtil.GetTimeOfLastMonday());
        var tomorrow = TimeUtil.GetTimeOfTomorrow();
        _clock.Advance(1);
        // One second later it is Monday midnight there, so now, the start of today and the start
        // of the week are the same instant.
        Assert.Equal((tomorrow, tomorrow, tomorrow), (TimeUtil.Now, TimeUtil.GetTimeOfToday(), TimeUtil.GetTimeOfLastMonday()));
        Assert.False(TimeUtil.IsSameDay(tomorrow - 1, tomorrow));
        Assert.Equal(tomorrow, TimeUtil.DateTimeParseUnixTimestamp(TimeUtil.GetDateTime(tomorrow)));
    }

    /// <summary>
    /// The label shows whole hours only, while the time uses the full offset: 19800 seconds are
    /// five and a half hours, giving 17:30 beside UTC+5. 54001 moves the clock by 15 hours and one
    /// second.
    /// </summary>
    [Theory]
    [InlineData(-18000, "2026-01-04 07:00:00 (UTC-5)")]
    [InlineData(19800, "2026-01-04 17:30:00 (UTC+5)")]
    [InlineData(54001, "2026-01-05 03:00:01 (UTC+15)")]
    public void Any_offset_will_do(int offset, string shown)
    {
        Sync("2026-01-04 12:00:00", offset);
        Assert.Equal(shown, TimeUtil.FormatServerNow());
    }

    [Fact]
    public void Countdowns()
    {
        // Without the flag, times from an hour up show hours and minutes, so 3661 becomes 01:01,
        // and shorter ones show minutes and seconds. The flag adds the seconds from an hour up and
        // gives zero three fields, but leaves 59 as 00:59. Hours go past 99.
        foreach (var (seconds, plain, forced) in new[] { (0, "00:00", "00:00:00"), (59, "00:59", "00:59"), (3600, "01:00", "01:00:00"), (3661, "01:01", "01:01:01"), (360000, "100:00", "100:00:00") })
            Assert.Equal((plain, forced), (TimeUtil.FormatLeftTime(seconds), TimeUtil.FormatLeftTime(seconds, true)));
        // 3725 is 1 hour, 2 minutes and 5 seconds. cutHH drops the hour even when it is not zero,
        // yet zero itself keeps all three fields.
        Assert.Equal(("01:02:05", "02:05", "00:00:00"), (TimeUtil.GetTimeStrHHMMSS(3725), TimeUtil.GetTimeStrHHMMSS(3725, cutHH: true), TimeUtil.GetTimeStrHHMMSS(0, cutHH: true)));
        Assert.Equal("01h02m05s", TimeUtil.GetTimeStrHHMMSS(3725, "h", "m", "s"));
    }

    [Fact]
    public void Durations_in_words()
    {
        // 90061 is one each of day, hour, minute and second, and only the two largest units are
        // shown.
        Assert.Equal(("1d1h", "1h1m", "1m1s"), (TimeUtil.FormatTimeToLocalDDHHMMSS(90061), TimeUtil.FormatTimeToLocalDDHHMMSS(3661), TimeUtil.FormatTimeToLocalDDHHMMSS(61)));
        Assert.Equal(("1d1H", "1H1M", "1M1s"), (TimeUtil.FormatTimeToLocalDDHHMMSS_BRIEF(90061), TimeUtil.FormatTimeToLocalDDHHMMSS_BRIEF(3661), TimeUtil.FormatTimeToLocalDDHHMMSS_BRIEF(61)));
        // A negative duration counts as zero. FormatTimeToLocalHHMMSS leaves out the day
        // altogether, so 90061 reads like 3661.
        Assert.Equal(("1d1h1m", "0d0h0m", "1d1h", "1h1m"), (TimeUtil.FormatTimeToLocalDHM(90061), TimeUtil.FormatTimeToLocalDHM(-5), TimeUtil.FormatTimeToLocalDH(90061), TimeUtil.FormatTimeToLocalHHMMSS(90061)));
        // Less than a minute is rounded up to 1m, and 700000 seconds, just over 8 days, stop at
        // 7d. The blank before "ago" in the language table does not reach the text.
        foreach (var (ago, text) in new[] { (30, "1m"), (3600, "1h"), (7200, "2h"), (86400, "1d"), (700000, "7d") })
            Assert.Equal(text + "ago", TimeUtil.FormatLastLoginTime(ago));
    }
}
