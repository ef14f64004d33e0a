namespace Corvel;

/// <summary>The owner of a queue. It may cancel the queue, or fill it again, from inside any of these.</summary>
public interface IDownloadQueue
{
    /// <param name="user_data">That of the last file.</param>
    void OnDownloadAllSucc(object? user_data);
    void OnDownloadGroupSucc(object? user_data, int group_id);
    void OnDownLoadOneSucc(string url, byte[] datas, object? user_data, int group_id);
    void OnError(string s, object? user_data);

    /// <param name="p">Of the whole list, from 0 to 1.</param>
    void OnProgress(float p, int cur_byte, long max_byte, object? user_data);
}

/// <summary>Hears of one transfer. The first argument is always null.</summary>
public interface IWebFileObserver
{
    void OnComplate(IWebFileObserver? obs, byte[] datas, string url, object? user_data, WebFileLoader loader);
    void OnError(IWebFileObserver? obs, string error, object? user_data);
    void OnProcess(IWebFileObserver? obs, float p, int downloaded_bytes, object? user_data);
}
