using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using Engine;

namespace Corvel;

/// <summary>Calls over http whose callbacks run on the main thread, in a later frame. Any callback may be absent.</summary>
public sealed class HttpService : SingletonBehaviour<HttpService>
{
    /// <summary>Seconds that a post may take.</summary>
    public const int TIME_OUT = 5;
    /// <summary>Pictures take as long as they take.</summary>
    const int A_DAY = 86400;

    public delegate void HttpStringCallback(string? result);
    public delegate void HttpBytesCallback(byte[]? result);
    public delegate void DownloadImageCallback(Texture? texture);

    public Action? on_start_rpc_callback, on_end_rpc_callback;

    /// <summary>The answer's bytes, or what to tell the player when there is none.</summary>
    public void Post(string url, IReadOnlyDictionary<string, object?>? post_data, Action<byte[]>? success_callback, Action<string>? fail_callback) =>
        Start(() => Web.Post(url, FormOf(post_data), TIME_OUT), call =>
        {
            if (call.Error is { } error) fail_callback?.Invoke(Sentence(url, error));
            else success_callback?.Invoke(call.Bytes);
        });

    /// <summary>The answer as text, or the reason why there is none.</summary>
    public void Post(string url, IEnumerable<KeyValuePair<string, string>> form, Action<string>? success_callback, Action<string>? fail_callback) =>
        Start(() => Web.Post(url, form, TIME_OUT), call =>
        {
            if (call.Error is { } error) fail_callback?.Invoke(error);
            else success_callback?.Invoke(TextOf(call)!);
        });

    public void Post(string url, IReadOnlyDictionary<string, object?>? post_data) => Start(() => Web.Post(url, FormOf(post_data), TIME_OUT), EndRpc);

    public void Post(string url, IReadOnlyDictionary<string, object?>? post_data, HttpStringCallback? http_callback) =>
        Start(() => Web.Post(url, FormOf(post_data), TIME_OUT), call =>
        {
            http_callback?.Invoke(TextOf(call));
            EndRpc(call);
        });

    public void Post(string url, IReadOnlyDictionary<string, object?>? post_data, HttpBytesCallback? http_callback) =>
        Start(() => Web.Post(url, FormOf(post_data), TIME_OUT), call =>
        {
            http_callback?.Invoke(call.Error is null ? call.Bytes : null);
            EndRpc(call);
        });

    public void Get(string url, HttpStringCallback? http_callback, float time_out) =>
        Start(() => Web.Get(url, time_out), call =>
        {
            http_callback?.Invoke(TextOf(call));
            EndRpc(call);
        });

    /// <param name="file_type">Such as "image/png".</param>
    /// <param name="http_callback">Hears an empty text when the picture has arrived, else null.</param>
    public void UploadImage(string url, Texture image, string file_name, string file_type, HttpStringCallback? http_callback) =>
        StartRoutine(Wait(Web.Upload(url, "picture", file_name, file_type, image.ToPng(), A_DAY), call => http_callback?.Invoke(call.Error is null ? "" : null)));

    public void DownloadImage(string url, DownloadImageCallback? download_image_callback) =>
        StartRoutine(Wait(Web.Get(url), call => download_image_callback?.Invoke(call.Error is null ? Texture.FromPng(call.Bytes) : null)));

    /// <summary>The fields in their order, each as the server reads it: "True", a member's name, digits; nothing for null.</summary>
    internal static IEnumerable<KeyValuePair<string, string>> FormOf(IReadOnlyDictionary<string, object?>? post_data) =>
        (post_data ?? new Dictionary<string, object?>()).Select(x => KeyValuePair.Create(x.Key, Convert.ToString(x.Value, CultureInfo.InvariantCulture) ?? "")).ToList();

    void Start(Func<WebCall> post, Action<WebCall> done)
    {
        on_start_rpc_callback?.Invoke();
        StartRoutine(Wait(post(), done));
    }

    /// <summary>The system's own words are for the log: they are English, and name ports.</summary>
    static string Sentence(string url, string reason)
    {
        Log.Write(LogKind.Info, $"No answer from {url}: {reason}");
        return Lang.Get("NetError");
    }

    void EndRpc(WebCall call) => on_end_rpc_callback?.Invoke();

    static IEnumerator Wait(WebCall call, Action<WebCall> done)
    {
        using (call)
        {
            yield return call;
            done(call);
        }
    }

    static string? TextOf(WebCall call) => call.Error is null ? Encoding.UTF8.GetString(call.Bytes) : null;
}
