using System.Collections.Generic;
using System.Linq;
using Engine;
using Groups = System.Collections.Generic.Dictionary<int, System.Collections.Generic.List<Corvel.WebFileLoader>>;

namespace Corvel;

/// <summary>Fetches a list of files, a few at a time, and tells one owner of each file, each group and the end.</summary>
public sealed class DownloadQueue : Component, IWebFileObserver
{
    readonly Groups queue_file_list = [], finished_file_list = [];
    readonly List<WebFileLoader> waitingStack = [], LoadingQueue = [], destoryQueue = [], _stepping = [];
    IDownloadQueue? _owner;
    int maxUpdateQueue = 3, downloaded_bytes;
    long _all_file_length;
    bool starting;

    public void SetOwner(IDownloadQueue owner) => _owner = owner;

    public void SetMaxLoader(int max) => maxUpdateQueue = max;

    public void StartDownload() => starting = true;

    /// <summary>Running transfers are left alone, but nobody hears of them.</summary>
    public void StopDownload() => starting = false;

    public bool IsHadFileDownloading() => waitingStack.Count > 0 || LoadingQueue.Count > 0;

    /// <summary>An address that is queued already is passed over.</summary>
    public void AddQueue(string url, long file_len, object? user_data, int group_id)
    {
        if (ContainsUrl(queue_file_list, url) is not null) return;
        var loader = new WebFileLoader(url, group_id, file_len, user_data);
        loader.AddObserver(this);
        waitingStack.Add(loader);
        AddQueueFile(loader);
    }

    /// <summary>Forgets every file. The owner hears nothing more of them.</summary>
    public void CancelQueue()
    {
        foreach (var loader in waitingStack.Concat(LoadingQueue))
        {
            loader.RemoveObserver(this);
            if (loader.ObserversList.Count > 0) continue;
            loader.SetState(WebFileLoader.State.Dispose);
            destoryQueue.Add(loader);
        }
        UpdateDestroy();
        waitingStack.Clear();
        LoadingQueue.Clear();
        queue_file_list.Clear();
        finished_file_list.Clear();
        (downloaded_bytes, _all_file_length) = (0, 0);
    }

    public void OnComplate(IWebFileObserver? obs, byte[] datas, string url, object? user_data, WebFileLoader loader)
    {
        var group = loader.DownloadQueueGroupId;
        downloaded_bytes += datas.Length;
        _owner?.OnDownLoadOneSucc(url, datas, user_data, group);
        if (!LoadingQueue.Contains(loader)) return; // the owner has cancelled
        AddFinishFile(loader);
        if (CheckGroupDone(group)) _owner?.OnDownloadGroupSucc(user_data, group);
        if (!LoadingQueue.Contains(loader) || GetFileCount(finished_file_list) != GetFileCount(queue_file_list)) return;
        // before the call: the owner may start the next run from inside it
        (downloaded_bytes, starting) = (0, false);
        _owner?.OnDownloadAllSucc(user_data);
    }

    public void OnError(IWebFileObserver? obs, string error, object? user_data) => _owner?.OnError(error, user_data);

    public void OnProcess(IWebFileObserver? obs, float p, int downloaded_bytes, object? user_data)
    {
        var done = downloaded_bytes + this.downloaded_bytes;
        var total = GetAllFileLength();
        _owner?.OnProgress(total > 0 ? (float)done / total : 0, done, total, user_data);
    }

    protected override void EachFrame()
    {
        if (!starting) return;
        if (LoadingQueue.Count < maxUpdateQueue && waitingStack.Count > 0)
        {
            waitingStack[0].SetState(WebFileLoader.State.Start);
            LoadingQueue.Add(waitingStack[0]);
            waitingStack.RemoveAt(0);
        }
        _stepping.Clear();
        _stepping.AddRange(LoadingQueue);
        foreach (var loader in _stepping) loader.UpdateState();
        LoadingQueue.RemoveAll(static x => x.CurState is WebFileLoader.State.Complate or WebFileLoader.State.Error);
    }

    protected override void WhenDestroyed() => CancelQueue();

    void UpdateDestroy()
    {
        foreach (var loader in destoryQueue) loader.UpdateState();
        destoryQueue.Clear();
    }

    void AddQueueFile(WebFileLoader loader)
    {
        Add(queue_file_list, loader);
        _all_file_length += loader.Length;
    }

    void AddFinishFile(WebFileLoader loader) => Add(finished_file_list, loader);

    bool CheckGroupDone(int group_id) =>
        queue_file_list.TryGetValue(group_id, out var queued) && finished_file_list.TryGetValue(group_id, out var finished) && queued.Count == finished.Count;

    long GetAllFileLength() => _all_file_length;

    static int GetFileCount(Groups map) => map.Values.Sum(x => x.Count);

    static WebFileLoader? ContainsUrl(Groups map, string url) => map.Values.SelectMany(x => x).FirstOrDefault(x => x.Url == url);

    static void Add(Groups map, WebFileLoader loader)
    {
        if (!map.TryGetValue(loader.DownloadQueueGroupId, out var group)) map[loader.DownloadQueueGroupId] = group = [];
        if (!group.Contains(loader)) group.Add(loader);
    }
}
