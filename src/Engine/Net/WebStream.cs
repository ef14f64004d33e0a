using System;
using System.IO;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>An answer that is read on the caller's thread, which waits meanwhile: at most as long as a stall may last.</summary>
public sealed class WebStream(HttpResponseMessage answer) : IDisposable
{
    Stream? body;

    /// <summary>As declared; -1 without that.</summary>
    public long Length => answer.Content.Headers.ContentLength ?? -1;

    /// <summary>Null without an answer, or with an error status.</summary>
    public static WebStream? Open(string address) => Ask(HttpMethod.Get, address);

    /// <summary>Asks only how long the answer would be; 0 when nobody says.</summary>
    public static long LengthOf(string address)
    {
        using var head = Ask(HttpMethod.Head, address);
        return Math.Max(0, head?.Length ?? 0);
    }

    /// <summary>How many bytes came; 0 at the end, and when the line breaks.</summary>
    public int Read(byte[] into) => Await(async time => await (body ??= await answer.Content.ReadAsStreamAsync(time)).ReadAsync(into, time));

    public void Dispose() => answer.Dispose();

    static WebStream? Ask(HttpMethod method, string address)
    {
        if (Web.Parse(address) is not { } uri) return null;
        using var request = new HttpRequestMessage(method, uri);
        var answer = Await(time => Web.ClientFor(uri).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, time));
        if (answer is { IsSuccessStatusCode: true }) return new(answer);
        answer?.Dispose();
        return null;
    }

    static T? Await<T>(Func<CancellationToken, Task<T>> work)
    {
        using var time = new CancellationTokenSource(Web.Stall);
        try
        {
            return Task.Run(() => work(time.Token)).GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException)
        {
            return default;
        }
    }
}
