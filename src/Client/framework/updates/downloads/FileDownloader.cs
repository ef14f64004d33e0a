using System;
using System.Collections;
using System.IO;
using System.Text;
using Engine;

/// <summary>Fetches one file into memory while frames go on. Run one of its routines, wait for it, then look at <see cref="error_code"/>.</summary>
/// <param name="most">An answer of more bytes fails.</param>
public sealed class FileDownloader(long most = int.MaxValue)
{
    const string FAILED = "file data error";
    const int ATTEMPTS = 2, CHUNK = 1024, BYTES_A_FRAME = 100 * CHUNK;

    static readonly Wait _look_again = Wait.Seconds(0.1f);

    bool _is_stop;

    /// <summary>The body, if it was asked for as text.</summary>
    public string Text { get; set; } = "";
    /// <summary>The share from 0 to 1, the bytes so far, and the expected length: 1 unless it was asked for.</summary>
    public Action<float, int, int>? OnProgress { get; set; }
    public Action? OnSucc { get; set; }
    public Action<string>? OnError { get; set; }
    public byte[]? FileData { get; private set; }
    /// <summary>Empty after a success.</summary>
    public string error_code { get; private set; } = "";

    /// <summary>Holds the frame until the server answers. 0 when it does not.</summary>
    public static long GetLength(string url) => WebStream.LengthOf(url);

    public void StopDownload() => _is_stop = true;

    /// <summary>Tries twice. An empty file is a failure.</summary>
    public IEnumerator DownloadByWWW(string url, bool get_length = false, bool get_text = false) => Download(url, get_length, ATTEMPTS, call =>
    {
        if (call is { Error: null, Bytes.Length: > 0 }) Succeed(call.Bytes, get_text);
        else Fail();
    });

    /// <summary>Tries once, and says why it failed.</summary>
    public IEnumerator DownloadByEngineRequest(string url, bool get_length = false, bool get_text = false) => Download(url, get_length, 1, call =>
    {
        if (call is { Error: null }) Succeed(call.Bytes, get_text);
        else Fail(call?.Error);
    });

    /// <summary>Reads on the main thread, and lets a frame pass now and then.</summary>
    public IEnumerator DownloadByRequest(string url)
    {
        Reset();
        using var stream = WebStream.Open(url);
        using var body = new MemoryStream();
        var length = stream?.Length ?? -1;
        var chunk = new byte[CHUNK];
        for (int count; body.Length < length && length <= most && !IsStopped() && (count = stream!.Read(chunk)) > 0;)
        {
            body.Write(chunk, 0, count);
            OnProgress?.Invoke((float)body.Length / length, (int)body.Length, (int)length);
            if (body.Length % BYTES_A_FRAME == 0) yield return null;
        }
        if (body.Length == length && !IsStopped()) Succeed(body.ToArray(), false);
        else Fail();
    }

    /// <param name="end">Gets the last call; null after a stop.</param>
    IEnumerator Download(string url, bool get_length, int attempts, Action<WebCall?> end)
    {
        Reset();
        var length = get_length ? (int)GetLength(url) : 1;
        for (var attempt = 1; ; attempt++)
        {
            using var call = Web.Get(url, most: most);
            while (!IsStopped() && !call.Done)
            {
                OnProgress?.Invoke(call.Progress, (int)call.Received, length);
                yield return _look_again;
            }
            if (!_is_stop && call.Error is not null && attempt < attempts) continue;
            end(_is_stop ? null : call);
            yield break;
        }
    }

    void Reset() => (error_code, Text, FileData, _is_stop) = ("", "", null, false);

    bool IsStopped()
    {
        if (_is_stop) error_code = "break";
        return _is_stop;
    }

    void Succeed(byte[] body, bool as_text)
    {
        FileData = body;
        if (as_text) Text = Encoding.UTF8.GetString(body);
        OnSucc?.Invoke();
    }

    void Fail(string? reason = null)
    {
        error_code = FAILED + reason;
        OnError?.Invoke(error_code);
    }
}
