/*
 * Moves the machine's clock, with the server open or closed, and checks what the server makes of
 * it. A test opens a Town, reads the time through Now, changes the clock, often closes and starts
 * the server around that, and enters again. Set shifts the clock by so many seconds without any
 * time passing, while Advance stands for time that really passes and has to be counted. The same
 * Uid shows that the guest still has his hero.
 */
using System;
using System.Threading.Tasks;
using ProtobufLibrary;
using Xunit;

namespace Server.Tests;

/// <summary>Whatever is done to the machine's clock, the server's goes forward.</summary>
public class ClockTests
{
    /// <summary>
    /// In seconds, with 365 days to a year; 20 * YEAR is 630,720,000 and still fits an int.
    /// </summary>
    const int HOUR = 3600, DAY = 24 * HOUR, YEAR = 365 * DAY;

    [Theory]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(90, true)]
    [InlineData(90, false)]
    public async Task Set_to_and_fro_it_gives_and_takes_nothing(int days, bool while_closed)
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        var begin = await Now(first);
        for (var round = 1; round <= 4; round++)
        {
            if (while_closed) await town.Server.DisposeAsync();
            // Odd rounds set the clock back and even ones set it right again, so only the 30
            // seconds of each round add up, to 120 after the fourth.
            town.Clock.Set((round % 2 == 1 ? -days : days) * DAY);
            if (while_closed) await town.Start();
            var me = await town.Enter();
            town.Clock.Advance(30);
            Assert.Equal((first.Uid, 4, 1, begin + 30 * round), (me.Uid, me.Account.passport!.last_entry_id, me.Hero.user!.login_days, await Now(me)));
        }
    }

    [Fact]
    public async Task Time_passes_at_night_too_on_a_machine_that_stays_behind()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var begin = await Now(me);
        town.Clock.Set(-365 * DAY);
        // Asked once so that the server has met the clock's jump back before it closes.
        await Now(me);
        await town.Server.DisposeAsync();
        town.Clock.Advance(DAY);
        await town.Start();
        Assert.Equal(begin + DAY, await Now(me));
    }

    /// <summary>Each step is a start with the machine's clock moved by so much; after the last one it is right.</summary>
    [Theory]
    [InlineData(20 * YEAR, -20 * YEAR)]
    [InlineData(HOUR, -HOUR, -20 * YEAR, 20 * YEAR)]
    [InlineData(HOUR, -HOUR, -YEAR, YEAR)]
    public async Task Starts_with_a_wrong_clock_do_no_lasting_harm(params int[] steps)
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        foreach (var step in steps)
        {
            await town.Server.DisposeAsync();
            town.Clock.Set(step);
            await town.Start();
            // Read after the start, since a start may settle on another time; from there on
            // exactly 60 seconds must pass.
            var (uid, begin) = (me.Uid, await Now(me));
            town.Clock.Advance(60);
            me = await town.Enter();
            Assert.Equal((uid, begin + 60), (me.Uid, await Now(me)));
        }
        // The server may end up to two hours ahead of the right clock, but not behind it.
        Assert.InRange(await Now(me) - town.Clock.GetUtcNow().ToUnixTimeSeconds(), 0, 2 * HOUR);
    }

    [Fact]
    public async Task A_saved_game_that_has_left_its_time_finds_back()
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        await first.Act(_ => { Running.Now.Data.Run("UPDATE settings SET value = value + ?1 WHERE name = 'time'", 20 * YEAR); });
        await town.Restart();
        var me = await town.Enter();
        Assert.Equal((first.Uid, town.Clock.GetUtcNow().ToUnixTimeSeconds()), (me.Uid, await Now(me)));
    }

    [Fact]
    public async Task A_lead_of_ten_years_goes_on_beyond_the_last_that_a_machine_may_show()
    {
        await using var town = await Town.Open();
        var lead = new DateTime(2037, 1, 31) - town.Clock.GetUtcNow().DateTime;
        town.Clock.Set(lead.TotalSeconds);
        var begin = await Now(await town.Enter());
        town.Clock.Set(-lead.TotalSeconds);
        for (var day = 0; day < 4; day++)
        {
            await town.Restart();
            // The days pass while no server runs, and the last round expects three of them.
            Assert.Equal(begin + day * DAY, await Now(await town.Enter()));
            await town.Server.DisposeAsync();
            town.Clock.Advance(DAY);
        }
    }

    [Fact]
    public async Task A_journey_west_closes_no_game_server()
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        // The moment stays the same and only local time falls: 09:00 UTC becomes 22:00 of the day
        // before, which must not change the days of login.
        town.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-11), null, null);
        var me = await town.Enter();
        Assert.Equal((first.Uid, 4, 1), (me.Uid, me.Account.passport!.last_entry_id, me.Hero.user!.login_days));
    }

    static async Task<int> Now(Guest me) => (await me.Ask<MsgTimeResult>(ServerApi.SERVER_API_GET_SERVER_TIME)).now;
}
