/*
 * Runs web calls against a small server on the loopback address, so no outside server is needed.
 * Each test that needs a reply starts Answer first; it accepts one connection, gathers the request
 * in asked and sends back a raw HTTP answer. The test then lets frames run through app.RunUntil
 * until the call is done, and compares result and request. A null answer leaves the call hanging,
 * for the cases of timeout and early disposal.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

public sealed class WebTests : IDisposable
{
    readonly ManualTime clock = new();
    readonly HeadlessApp app;
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly string address;
    string asked = "";
    /// <summary>
    /// 1 while the server is blocked in ReadByte, else 0. Volatile, because Answer may go on in
    /// another thread than the one that reads it through Held.
    /// </summary>
    volatile int held;

    public WebTests()
    {
        app = new(new HeadlessPlatform(720, 1440, time: clock)) { Held = () => held, Passing = x => clock.Advance(x) };
        server.Start();
        address = $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/x";
    }

    public void Dispose()
    {
        app.Dispose();
        server.Dispose();
    }

    /// <summary>Answers one call; null keeps it waiting.</summary>
    async Task Answer(string? answer)
    {
        using var client = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        var stream = client.GetStream();
        var bytes = new byte[4096];
        // A request may come in pieces, so a POST is read on until its last field b=%26 is there.
        // GET and HEAD bring no body and are done after one read.
        do asked += Encoding.UTF8.GetString(bytes, 0, await stream.ReadAsync(bytes));
        while (asked.StartsWith("POST") && !asked.EndsWith("b=%26"));
        if (answer is not null) await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {answer}"));
        else
        {
            held = 1;
            try
            {
                stream.ReadByte(); // until it is given up
            }
            finally
            {
                held = 0;
            }
        }
    }

    [Theory]
    [InlineData("200 OK\r\nContent-Length: 3\r\n\r\nabc", null, "abc")]
    [InlineData("200 OK\r\nContent-Length: 0\r\n\r\n", null, "")]
    [InlineData("200 OK\r\nContent-Length: 99999999\r\n\r\nabc", WebCall.TooLong, "")]
    [InlineData("500 Bad\r\nContent-Length: 3\r\n\r\nabc", "Status 500", "")]
    [InlineData(null, "Timeout", "")]
    public void A_form_is_posted_and_the_answer_comes_in_a_later_frame(string? answer, string? error, string text)
    {
        _ = Answer(answer);
        var call = Web.Post(address, new Dictionary<string, string> { ["a"] = "1 2", ["b"] = "&" }, answer is null ? 0.3f : 5);
        Assert.False(call.Done);
        Assert.True(app.RunUntil(() => call.Done, 60));
        Assert.Equal((error, text), (call.Error, Encoding.UTF8.GetString(call.Bytes)));
        // The & inside the value must go out as %26, or it would begin a new field.
        Assert.EndsWith("\r\n\r\na=1+2&b=%26", asked);
    }

    [Fact]
    public void Length_asks_for_the_head_alone()
    {
        _ = Answer("200 OK\r\nContent-Length: 12345\r\n\r\n");
        var call = Web.Length(address);
        Assert.True(app.RunUntil(() => call.Done, 60));
        Assert.Equal((null, 12345), (call.Error, call.Length));
        Assert.StartsWith("HEAD", asked);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("file:///etc/passwd")]
    [InlineData("nonsense")]
    public void Without_a_connection_there_is_an_error(string nowhere)
    {
        var call = Web.Get(nowhere);
        Assert.False(call.Done);
        Assert.True(app.RunUntil(() => call.Done, 60));
        Assert.NotNull(call.Error);
    }

    [Fact]
    public void Disposed_on_its_way_it_is_over()
    {
        _ = Answer(null);
        var call = Web.Get(address);
        app.Step();
        call.Dispose();
        call.Dispose();
        Assert.True(call.Done);
        // RunUntil would give true as soon as Error were null, so this asks that a disposed call
        // has an error and keeps it.
        Assert.False(app.RunUntil(() => call.Error is null, 0.1f));
    }
}
