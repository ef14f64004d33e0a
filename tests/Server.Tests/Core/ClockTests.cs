using System;
using System.Threading.Tasks;
using ProtobufLibrary;
using Xunit;

namespace Server.Tests;

/// <summary>Whatever is done to the machine's clock, the server's goes forward.</summary>
public class ClockTests
{
    const int DAY = 86400;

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
        await Now(me);
        await town.Server.DisposeAsync();
        town.Clock.Advance(DAY);
        await town.Start();
        Assert.Equal(begin + DAY, await Now(me));
    }

    [Fact]
    public async Task A_journey_west_closes_no_game_server()
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        town.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-11), null, null);
        var me = await town.Enter();
        Assert.Equal((first.Uid, 4, 1), (me.Uid, me.Account.passport!.last_entry_id, me.Hero.user!.login_days));
    }

    static async Task<int> Now(Guest me) => (await me.Ask<MsgTimeResult>(ServerApi.SERVER_API_GET_SERVER_TIME)).now;
}
