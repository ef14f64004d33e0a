/*
 * Checks which servers a sign-in result offers, which one it recommends and how visited servers
 * are ordered. InitData must run after the lists are filled, as the queries afterwards rely on it.
 * The clock stands at 1000, so a server counts as open only with a state other than 0 and an
 * opening time not beyond that.
 */
using System;
using System.Linq;
using ProtobufLibrary;
using Xunit;

namespace Client.Tests.game.shell;

public sealed class ServerListTests : IDisposable
{
    readonly ClientApp _app = new(time: new ManualTime(DateTimeOffset.FromUnixTimeSeconds(1000)));

    public void Dispose() => _app.Dispose();

    /// <param name="servers">Each "id group state opens".</param>
    [Theory]
    [InlineData("", "", 1)]
    [InlineData("5 3 1 900,7 1 1 950,8 2 2 1001,9 4 0 10", "0 1 3", 7)]
    [InlineData("5 3 1 900,7 1 1 900", "0 1 3", 5)]
    [InlineData("8 2 2 1001,9 4 0 10", "0", 0)]
    public void Only_open_servers_are_offered(string servers, string groups, int recommended)
    {
        var list = new MsgPassportSignInResult { passport = new() };
        foreach (var x in servers.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split(' ').Select(int.Parse).ToArray()))
            list.entry_list.Add(new() { entry_id = x[0], group_id = x[1], server_state = x[2], open_time = x[3] });
        list.InitData();
        // Group 0 leads the groups of the open servers. The most recently opened server is
        // recommended, 7 from 950 before 5 from 900, and on a tie the first listed. An empty list
        // gives 1, a list with nothing open 0.
        Assert.Equal((groups, recommended), (string.Join(' ', list.GetGroupList() ?? []), list.GetLastEntryId()));
        // A remembered server beats the recommendation, even though 3 is not in the list.
        list.passport.last_entry_id = 3;
        Assert.Equal(3, list.GetLastEntryId());
    }

    [Fact]
    public void Visited_servers_come_by_the_last_visit()
    {
        var list = new MsgPassportSignInResult();
        for (var i = 1; i <= 4; i++) list.entry_list.Add(new() { entry_id = i, server_state = 1 });
        // Server 77 is not among the entries and must be dropped.
        list.visitied_entiry_list.AddRange([Visit(1, 10, 50), Visit(2, 90, 0), Visit(3, 1, 2), Visit(77, 99, 99)]);
        list.InitData();
        (User.Instance.Entry_Id, User.Instance.Uid) = (3, "u3");
        // The player's current server, 3, comes first despite its old visit. Server 2 follows with
        // 90, later than both times of server 1, 10 and 50.
        Assert.Equal([3, 2, 1], list.GetServerList(0)!.Select(x => x.entry_id));

        static MsgPassportUser Visit(int entry, int login, int offline) => new() { entry_id = entry, uid = $"u{entry}", last_login_time = login, last_offline_time = offline };
    }
}
