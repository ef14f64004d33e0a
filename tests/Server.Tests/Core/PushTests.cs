/*
 * Checks the push connection, on which the server speaks to a player without being asked. A test
 * signs a guest in, causes pushes with ordinary requests and reads them from a Channel one by one,
 * in the order of their arrival. A push left unread would be taken for the next one, so the first
 * push after opening has to be read off before anything later is compared. Time limits are passed
 * by moving the town's clock, not by waiting.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

public class PushTests
{
    const string GIVE = ServerApi.SERVER_API_DEV_TEST_ADD_THING;

    [Fact]
    public async Task What_is_pushed_before_the_channel_stands_waits_in_order()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Do(GIVE, ("things", "1#1#1"), ("reason", ReasonId.GM));
        await me.Login(4); // what waited is of no use to a new beginning
        await me.Do(GIVE, ("things", "1#1#2"), ("reason", ReasonId.GM));
        using (var channel = await Channel.Open(town, me))
        {
            // The purse starts with 100 and both gifts count, 100 + 1 + 2 = 103, though the push
            // about the first gift is gone after the login. Then come the things of the second
            // gift alone, and last the whole purse.
            Assert.Equal(103, ((MsgUserMoney)(await channel.Next()).Records.Single()!).count);
            Assert.Equal(["1#1#2"], (await channel.Next()).Read<MsgThingArrayResult>().thing_param_list);
            Assert.Equal([103, 200, 100, 5], (await channel.Next()).Records.OfType<MsgUserMoney>().Select(x => x.count));
        }
        await town.Restart(); // the old token and the old ports go on
        using var again = await Channel.Open(town, me);
        // Nothing waited this time, so the whole purse is the first push.
        Assert.Equal([103, 200, 100, 5], (await again.Next()).Records.OfType<MsgUserMoney>().Select(x => x.count));
    }

    [Fact]
    public async Task Only_a_signed_in_player_is_let_in()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var other = await town.Enter("other");
        // A wrong token, another player's uid with a good token, and no uid: the token has to fit
        // the uid it comes with.
        foreach (var (uid, token) in new[] { (me.Uid, "guess"), (other.Uid, me.Token), ("", me.Token) })
        {
            using var channel = await Channel.Connect(town);
            await channel.Greet(new(town) { Pid = me.Pid, Uid = uid, Token = token });
            Assert.Equal((int)ProcDefination.Offline, (await channel.Next()).Process); // so the window says why, and asks no more
            Assert.Equal((1, false), (await channel.Next()).Verdict);
        }
        using var silent = await Channel.Connect(town);
        using var patient = await Channel.Open(town, me);
        await patient.Next();
        // Six seconds are too long for a connection that has not greeted, yet a greeted one
        // outlives them. After its last beat that one has 61 seconds of silence, which closes it
        // too.
        town.Clock.Advance(6);
        Assert.True(await silent.IsClosed());
        await patient.Send(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT, me.Uid);
        Assert.Equal((1, true), (await patient.Next()).Verdict);
        town.Clock.Advance(61);
        Assert.True(await patient.IsClosed());
    }

    /// <summary>
    /// The bytes are the first thing sent on a fresh connection, with no greeting before them. The
    /// server has to close it by itself, as IsClosed waits for its end.
    /// </summary>
    [Theory]
    [InlineData("01008A130000010000000000000000001000")] // a payload of a million bytes
    [InlineData("01008A1300000100000000000000FFFFFFFF")] // a negative one
    [InlineData("03008A130000010000000000000000000000")] // no request
    [InlineData("010089130000010000000000000002000000FF7F")] // a text longer than its packet
    public async Task Nonsense_ends_the_connection(string bytes)
    {
        await using var town = await Town.Open();
        using var channel = await Channel.Connect(town);
        await channel.Send(Convert.FromHexString(bytes));
        Assert.True(await channel.IsClosed());
    }

    [Fact]
    public async Task A_second_sign_in_a_ban_and_maintenance_send_the_player_away()
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        using var lost = await Channel.Open(town, first);
        await lost.Next();
        using var old = await Channel.Open(town, first);
        await old.Next();
        Assert.True(await lost.IsClosed()); // the same window has come back

        // This signs the same player in again, so the token of first is outdated while its channel
        // still stands.
        var second = await town.Enter();
        await second.Do(GIVE, ("things", "1#1#1"), ("reason", ReasonId.GM));
        using var present = await Channel.Open(town, second);
        Assert.Equal(101, ((MsgUserMoney)(await present.Next()).Records.Single()!).count); // not sent to the old window
        // Had the gift been pushed to the old window as well, it would come before the answer to
        // this beat, and Beat would fail. The Offline follows the answer.
        await Beat(old, first);
        Assert.Equal((int)ProcDefination.Offline, (await old.Next()).Process);
        await Beat(old, first); // said once

        using var last = await Channel.Open(town, second);
        await last.Next();
        // The same beat before and after the edit shows that closing the server is what sends the
        // player away, and that it takes effect without a restart.
        await Beat(last, second);
        town.Edit("\"closed\": false", "\"closed\": true");
        await Beat(last, second);
        Assert.Equal((int)ProcDefination.Offline, (await last.Next()).Process);
    }

    [Fact]
    public async Task A_client_that_stops_reading_delays_nobody()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var deaf = await Channel.Open(town, me);
        // Thirty requests with a count of 50 make 1500 long notices, and nobody reads the deaf
        // channel. Each request must still succeed, so sending can't wait for the reader.
        for (var i = 0; i < 30; i++) Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_DEV_PROTO, ("count", 50)));
        using var channel = await Channel.Open(town, me);
        var waited = 0;
        // The loop ends at the first push of another kind, so waited counts the notices kept for
        // the new channel.
        for (; (await channel.Next()) is { Process: (int)ProcDefination.MailNew } push; waited++)
            Assert.Equal(30000, push.Read<MsgNotice>().notice_text.Length);
        // Some must have been kept, but far from all 1500: what waits for a player has a limit.
        Assert.InRange(waited, 100, 500);
    }

    /// <summary>
    /// Next takes whatever push comes first, so a beat also proves that nothing else was waiting on
    /// the channel.
    /// </summary>
    static async Task Beat(Channel channel, Guest guest)
    {
        await channel.Send(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT, guest.Uid);
        Assert.Equal((1, true), (await channel.Next()).Verdict);
    }
}
