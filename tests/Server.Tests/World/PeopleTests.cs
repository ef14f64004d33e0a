/*
 * Checks that grown characters match fixed figures for their age, and that the townsfolk around a
 * player suit his strength, grow with the clock and cannot be impersonated by name. Growth is set
 * through the town or through Growing.To, and People supplies the neighbours. Most figures are
 * checked as ranges, so a change to the balance of the game may call for new numbers here.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

/// <summary>Grown characters, and the townsfolk who are such.</summary>
public class PeopleTests
{
    /// <summary>
    /// The columns are days, level, chest level and attack from equipment; 1/96 of a day is 15
    /// minutes. Attack may differ by 15 percent, so 1250 allows 1062.5 to 1437.5.
    /// </summary>
    [Theory]
    [InlineData(1 / 96.0, 9, 5, 1250)]
    [InlineData(1 / 24.0, 24, 8, 3300)]
    [InlineData(3, 41, 14, 9000)]
    [InlineData(7, 62, 18, 16500)]
    [InlineData(30, 131, 28, 65000)]
    public async Task A_grown_character_is_what_an_ordinary_player_has_by_then(double days, int level, int chest, int attack)
    {
        await using var town = await Town.Open(days);
        var me = await town.Enter();
        Assert.Equal((level, chest), (me.Hero.user!.level, me.Hero.chest_info!.chest_level));
        Assert.InRange(await me.Act(x => Strength.Of(x).ShareOf(PropertyAddSystem.Equip)[GameProperty.ATTACK]), attack * 0.85, attack * 1.15);
        // The cast drops the fraction, so a character of 15 minutes is still at day 0.
        Assert.Equal((int)days, await me.Act(x => Period.Turn(x, 1).Number(x)));
        // The added bar lets the search also catch an entry at the very end.
        Assert.DoesNotContain("#1|", (await me.Ask<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA)).open_funcs + "|");
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_CHEST_STAR_UP));
        Assert.Equal(2, (await town.Enter()).Hero.chest_info!.chest_star_level); // grown once
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(365)]
    public async Task A_player_of_any_age_has_neighbours(int server_days)
    {
        await using var town = await Town.Open();
        // The clock moves before he enters, so the server is old while the player is new.
        town.Clock.Advance(server_days * 86400);
        var me = await town.Enter();
        // Taken once, before he grows: the same neighbours must suit him at each of the ages
        // below.
        var folk = await me.Act(x => People.Around(x).Where(y => y.IsTownsfolk).Select(y => (y.Level, y.Fight_Power, y.IsOnline)).ToList());
        Assert.Equal(120, folk.Count);
        Assert.InRange(folk.Count(x => x.IsOnline), 30, 50);
        foreach (var days in new[] { 1 / 144.0, Age.Of(10).Days, 1 / 24.0, 1, 7, 30 })
        {
            var power = await me.Act(x =>
            {
                Growing.To(x, new(days));
                return x.Fight_Power;
            });
            // At a power of 1000 someone must stand between 600 and 1000, and someone else between
            // 1000 and 1600.
            Assert.True(folk.Exists(x => x.Fight_Power < power && x.Fight_Power > power * 0.6), $"Nobody below him after {days} days: {power}");
            Assert.True(folk.Exists(x => x.Fight_Power > power && x.Fight_Power < power * 1.6), $"Nobody above him after {days} days: {power}");
            if (new Age(days).Level == 10) Assert.True(folk.Count(x => x.Level >= 10 && x.Fight_Power < power * 0.8) >= 4);
        }
    }

    [Fact]
    public async Task Townsfolk_grow_by_the_hour_and_differ_in_dress()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var first = await Powers();
        town.Clock.Advance(3599);
        // One second short of the hour, the powers must be exactly equal.
        Assert.Equal(first, await Powers());
        town.Clock.Advance(7 * 86400);
        var later = await Powers();
        // Zip pairs by position, so this relies on People.Around keeping its order. A single
        // neighbour may lose up to 5 percent, but more than 80 must gain.
        Assert.All(first.Zip(later), x => Assert.True(x.Second >= x.First * 0.95, $"{x}"));
        Assert.True(first.Zip(later).Count(x => x.Second > x.First) > 80);
        // A dress is the joined list of equipment icons, and the set keeps one of each.
        var dresses = await me.Act(x => People.Around(x).Select(y => string.Join(' ', People.Look(y).equip_data!.equip_list.Select(z => z.icon))).ToHashSet());
        Assert.True(dresses.Count > 100, $"{dresses.Count}");

        Task<List<long>> Powers() => me.Act(x => People.Around(x).ConvertAll(y => y.Fight_Power));
    }

    [Fact]
    public async Task Nobody_passes_for_a_townsperson_or_looks_into_another_server()
    {
        await using var town = await Town.Open();
        var (me, stranger) = (await town.Enter(), await town.Enter("stranger", entry: 1));
        // The name differs from OldTom only in case and still counts as taken. The refusal comes
        // in the reply's msg_error, not as the result code of the request.
        Assert.Equal((int)ResultCode.NameExisted, (await me.Ask<MsgUserReName>(ServerApi.SERVER_API_USER_CHANGE_NAME, ("name", "oldtom"))).msg_error);
        var tom = await me.Act(x => People.Around(x).Single(y => y.Name == "OldTom").Uid);
        Assert.Equal("OldTom", await me.Act(x => People.View(People.Named(x, tom)).basic_data!.user_name));
        // A townsperson, a player of the other server, an unknown uid and a malformed one must all
        // end in the same code.
        foreach (var uid in new[] { tom, me.Uid, "7", "x" })
            Assert.Equal(ResultCode.Reject, (await Assert.ThrowsAsync<ResultCodeException>(() => stranger.Act(x => People.Named(x, uid)))).code);
        Assert.Equal(ResultCode.InvalidToken, await me.Code(ServerApi.SERVER_API_USER_LOGIN, ("pid", long.Parse(stranger.Pid) + 1), ("entry_id", 4)));
    }
}
