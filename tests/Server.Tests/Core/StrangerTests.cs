/*
 * Sends the server what the game's client would not, and checks that it refuses, cleans or
 * outlives it. Requests that need odd headers or bodies go through SignIn, which passes them on
 * unchecked. The others use an ordinary guest or bare connections. Refusals come in two forms: a
 * web page gets an HTTP error, while a broken body or name gets a normal reply with a result code
 * in it.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

/// <summary>What does not come from the game: web pages, broken bodies, odd letters, floods.</summary>
public class StrangerTests
{
    [Theory]
    [InlineData("Origin", "https://example.org", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "null", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost.example.org", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost:80", HttpStatusCode.OK)]
    public async Task A_web_page_is_refused(string header, string value, HttpStatusCode status)
    {
        await using var town = await Town.Open();
        using var reply = await SignIn(town, "application/x-www-form-urlencoded", "passport=page", (header, value));
        Assert.Equal(status, reply.StatusCode);
        // Player numbers are given in turn. The guest is 10001 if the refused page left no account
        // behind, and 10002 if the accepted one took the first.
        Assert.Equal(status == HttpStatusCode.OK ? "10002" : "10001", (await town.Enter()).Pid); // no account was made
    }

    /// <summary>
    /// In turn: a part that breaks off, a body without its boundary, a type that names no boundary,
    /// an encoding that is not accepted in a part and in a whole form, and a zero character in a
    /// value.
    /// </summary>
    [Theory]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=a\r\n\r\ncut")]
    [InlineData("multipart/form-data; boundary=x", "nothing")]
    [InlineData("multipart/form-data", "")]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=a\r\nContent-Type: text/plain; charset=utf-7\r\n\r\nb\r\n--x--")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "passport=a")]
    [InlineData("application/x-www-form-urlencoded", "passport=a%00")]
    public async Task A_broken_body_is_refused(string type, string body)
    {
        await using var town = await Town.Open();
        using var reply = await SignIn(town, type, body);
        // The HTTP status is a success even here. The refusal is the first number of the body,
        // read as a varint.
        var bytes = await reply.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(TestContext.Current.CancellationToken);
        Assert.Equal(ResultCode.InvalidParam, (ResultCode)new CodedInputStream(bytes).Read<uint>());
    }

    /// <summary>
    /// A null name means that nothing visible is left. Invisible characters go, even from within a
    /// word, outer space is trimmed, and a newline with a bell after it leaves one space. Visible
    /// markup stays as typed.
    /// </summary>
    [Theory]
    [InlineData("\u200B", null)]
    [InlineData("\u3164\u2800 \U000E0041", null)]
    [InlineData("Ro\u202Ese\u00AD", "Rose")]
    [InlineData("\uFEFF Jörg\n\a花", "Jörg 花")]
    [InlineData("<size=999>x", "<size=999>x")]
    public async Task A_name_is_what_can_be_seen_of_it(string typed, string? name)
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var reply = await me.Ask<MsgUserReName>(ServerApi.SERVER_API_USER_CHANGE_NAME, ("name", typed));
        // A refused change answers with the name the player already has.
        Assert.Equal((name is null ? ResultCode.NameNoInput : ResultCode.Success, name ?? me.Hero.user!.name), ((ResultCode)reply.msg_error, reply.new_name));
    }

    [Fact]
    public async Task The_push_port_serves_amid_more_connections_than_there_are_files()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "It has no limit of open files to set.");
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The child takes over the folder and with it the push port, which is still read from the
        // stopped server below.
        await town.Server.DisposeAsync();
        // The shell lowers the limit for itself alone, so the test can hold its 1100 sockets. The
        // two last arguments become $0 and $1. With exec the server takes the place of the shell,
        // so that Kill reaches the server.
        string[] limited = ["-c", "ulimit -n 1024; exec \"$0\" \"$1\"", Environment.ProcessPath!, typeof(Town).Assembly.Location];
        using var child = Process.Start(new ProcessStartInfo("sh", limited) { RedirectStandardOutput = true, Environment = { [Child.FOLDER] = town.Folder } })!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        var flood = new List<TcpClient>();
        try
        {
            // The child's first line tells that it is serving, so no channel is tried before it.
            await child.StandardOutput.ReadLineAsync(patience.Token);
            (await Channel.Open(town, me)).Dispose();
            while (flood.Count < 1100) flood.Add(new("127.0.0.1", town.Server.PushPort));
            (await Channel.Open(town, me)).Dispose();
        }
        finally
        {
            flood.ForEach(x => x.Dispose());
            child.Kill();
            child.WaitForExit();
        }
    }

    [Fact]
    public async Task Whoever_connects_and_says_nothing_makes_room()
    {
        await using var town = await Town.Open();
        using var silent = new TcpClient("127.0.0.1", new Uri(town.Server.Address).Port);
        // The server has nothing to say here, so this read ends when the connection is closed.
        // Only its completion is looked at, as a reset ends it with an exception.
        var end = silent.GetStream().ReadAsync(new byte[1], TestContext.Current.CancellationToken).AsTask();
        for (var seconds = 0; seconds < 60 && !end.IsCompleted; seconds++)
        {
            // The clock moves one second at a time, and a guest enters after each step. That gives
            // the server real time to act and shows that others are served meanwhile.
            town.Clock.Advance(1);
            await town.Enter();
        }
        Assert.True(end.IsCompleted);
    }

    static async Task<HttpResponseMessage> SignIn(Town town, string type, string body, params (string Name, string Value)[] headers)
    {
        using var http = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Post, town.Server.Address + ServerApi.SERVER_API_PASSPORT_SIGN_IN);
        request.Content = new ByteArrayContent(Encoding.ASCII.GetBytes(body));
        // The normal way of adding a header checks its form and would throw on some of these
        // values before anything is sent.
        request.Content.Headers.TryAddWithoutValidation("Content-Type", type);
        foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);
        // SendAsync returns when the whole body has been read, so callers can still use the reply
        // after the client is disposed of here.
        return await http.SendAsync(request);
    }
}
