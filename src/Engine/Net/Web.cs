using System;
using System.Collections.Generic;
using System.IO;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>One call on its way. May be polled, yielded, and disposed any time.</summary>
public sealed class WebCall : Pending, IDisposable
{
    /// <summary>The error of an answer with more bytes than the caller allows.</summary>
    public const string TooLong = "The answer is too long";

    /// <summary>No more room is made on a server's word alone.</summary>
    internal const int Believed = 64 << 20;

    readonly CancellationTokenSource ended = new();
    long received, length;
    volatile bool isEnding;

    /// <summary>No connection, a timeout, an error status; null while all is well.</summary>
    public string? Error { get; private set; }
    /// <summary>The answer, once done.</summary>
    public byte[] Bytes { get; private set; } = [];
    public long Received => Interlocked.Read(ref received);
    /// <summary>Of the whole answer; 0 while unknown.</summary>
    public long Length => Interlocked.Read(ref length);
    public override float Progress => Done ? 1 : Length > 0 ? Math.Min(1, (float)Received / Length) : 0;

    /// <summary>Gives the call up if it is still open.</summary>
    public void Dispose() => Finish("Given up", []);

    internal async Task Run(HttpClient client, HttpRequestMessage request, float limit, long most)
    {
        string? error = null;
        byte[] bytes = [];
        try
        {
            bytes = await Ask(client, request, limit, most);
        }
        catch (OperationCanceledException)
        {
            error = "Timeout";
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException or NotSupportedException)
        {
            error = e.Message;
        }
        finally
        {
            request.Dispose();
        }
        MainThread.Post(() => Finish(error, bytes));
        Web.Returned(isEnding);
    }

    internal void Finish(string? error, byte[] bytes)
    {
        if (Done) return;
        (Error, Bytes) = (error, bytes);
        Done = true;
        ended.Cancel();
        Web.Closed(this);
    }

    async Task<byte[]> Ask(HttpClient client, HttpRequestMessage request, float limit, long most)
    {
        using var time = new CancellationTokenSource(Timeout.InfiniteTimeSpan, Clock.Wall);
        using var end = time.Token.Register(() =>
        {
            isEnding = true;
            Web.Ends();
        });
        using var giving_up = ended.Token.Register(time.Cancel);
        if (float.IsFinite(limit)) time.CancelAfter(limit > 0 ? TimeSpan.FromSeconds(limit) : Web.Stall);
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, time.Token);
        Interlocked.Exchange(ref length, answer.Content.Headers.ContentLength ?? 0);
        if (!answer.IsSuccessStatusCode) throw new HttpRequestException($"Status {(int)answer.StatusCode}");
        if (request.Method == HttpMethod.Head) return [];
        if (Length > most) throw new HttpRequestException(TooLong);
        using var all = new MemoryStream((int)Math.Min(Length, Believed));
        using var stream = await answer.Content.ReadAsStreamAsync(time.Token);
        var part = new byte[64 * 1024];
        for (int count; (count = await stream.ReadAsync(part, time.Token)) > 0;)
        {
            if (all.Length + count > most) throw new HttpRequestException(TooLong);
            all.Write(part, 0, count);
            Interlocked.Add(ref received, count);
            if (limit <= 0) time.CancelAfter(Web.Stall);
        }
        return all.Length == all.Capacity ? all.GetBuffer() : all.ToArray();
    }
}

/// <summary>Calls over http, done in phase 2 of a later frame. Limits in seconds; 0: only a stall fails.</summary>
public static class Web
{
    /// <summary>The limit of a caller who watches the call himself: not even a stall ends it.</summary>
    public const float NoLimit = float.PositiveInfinity;

    /// <summary>So long may a call without a limit hear nothing.</summary>
    internal static readonly TimeSpan Stall = TimeSpan.FromSeconds(20);

    static readonly List<WebCall> Open = [];
    static int underway, ending;

    internal static int OpenCalls => Open.Count;

    /// <summary>Calls that nobody has answered yet.</summary>
    internal static int Underway => Volatile.Read(ref underway);

    /// <summary>The time of one of them is over, or it was given up, and it will return any moment.</summary>
    internal static bool IsEnding => Volatile.Read(ref ending) > 0;

    /// <summary>An answer of more than 64 MB fails.</summary>
    public static WebCall Post(string address, IEnumerable<KeyValuePair<string, string>> form, float limit = 5) =>
        Start(HttpMethod.Post, address, new FormUrlEncodedContent(form), limit, WebCall.Believed);

    /// <summary>Sends a file as the one field of a form.</summary>
    public static WebCall Upload(string address, string field, string file, string type, byte[] bytes, float limit)
    {
        var part = new ByteArrayContent(bytes);
        part.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        return Start(HttpMethod.Post, address, new MultipartFormDataContent { { part, field, file } }, limit);
    }

    /// <param name="most">An answer of more bytes fails.</param>
    public static WebCall Get(string address, float limit = 0, long most = long.MaxValue) => Start(HttpMethod.Get, address, null, limit, most);

    /// <summary>Asks only how long the answer would be.</summary>
    public static WebCall Length(string address, float limit = 5) => Start(HttpMethod.Head, address, null, limit);

    internal static void Closed(WebCall call) => Open.Remove(call);

    internal static void Ends() => Interlocked.Increment(ref ending);

    internal static void Returned(bool was_ending)
    {
        Interlocked.Decrement(ref underway);
        if (was_ending) Interlocked.Decrement(ref ending);
    }

    internal static void Reset()
    {
        while (Open.Count > 0) Open[^1].Dispose();
    }

    internal static Uri? Parse(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps) ? uri : null;

    internal static HttpClient ClientFor(Uri uri) => uri.IsLoopback ? Clients.Near : Clients.Far;

    static WebCall Start(HttpMethod method, string address, HttpContent? content, float limit, long most = long.MaxValue)
    {
        var call = new WebCall();
        Open.Add(call);
        if (Parse(address) is not { } uri)
        {
            MainThread.Post(() => call.Finish("No web address", []));
            return call;
        }
        var request = new HttpRequestMessage(method, uri) { Content = content };
        Interlocked.Increment(ref underway);
        _ = Task.Run(() => call.Run(ClientFor(uri), request, limit, most));
        Background.Begun?.Invoke();
        return call;
    }

    /// <summary>Made by the first call: the start does not wait for them.</summary>
    static class Clients
    {
        // the machine itself is never asked through a proxy
        internal static readonly HttpClient Near = Make(proxy: false), Far = Make(proxy: true);

        static HttpClient Make(bool proxy) => new(new SocketsHttpHandler
        {
            UseProxy = proxy,
            UseCookies = false,
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        })
        { Timeout = Timeout.InfiniteTimeSpan };
    }
}
