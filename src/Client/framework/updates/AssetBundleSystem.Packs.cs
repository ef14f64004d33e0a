using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>Fetches the packs one by one, checks each, and installs them when all are there. Until then the old game stays whole.</summary>
public sealed partial class AssetBundleSystem : IDownloadQueue
{
    const int MORE_ROUNDS = 3;

    readonly DownloadQueue download_queue;
    /// <summary>Packs of which no sound copy has come yet.</summary>
    readonly Dictionary<string, DownloadUnit> _download_fail_dic = [];
    int _try_cnt;

    /// <summary>After a success: the game has read packs that the update replaces, and must not go on with both.</summary>
    public bool Needs_Restart { get; private set; }

    public bool HadDownloadFailFile() => _download_fail_dic.Count > 0;

    public void StartDownloadRes()
    {
        _download_fail_dic.Clear();
        foreach (var (name, unit) in Compare().Update) _download_fail_dic[name] = unit;
        if (HadDownloadFailFile()) QueueMissing();
        else AllUpdateSucc();
    }

    /// <summary>Nothing of what was fetched is reported any more.</summary>
    public void Stop()
    {
        download_queue.CancelQueue();
        download_queue.StopDownload();
    }

    public void OnDownLoadOneSucc(string url, byte[] datas, object? user_data, int group_id)
    {
        if (user_data is not DownloadUnit unit || !CheckFileValid(unit, datas)) return;
        if (CreateFile(_temp_storage_path + unit.name, datas)) _download_fail_dic.Remove(unit.name);
        else Fail($"{unit.name} cannot be written");
    }

    public void OnDownloadGroupSucc(object? user_data, int group_id) { }

    public void OnDownloadAllSucc(object? user_data)
    {
        download_queue.CancelQueue();
        if (HadDownloadFailFile()) resumeDownloadFailFile();
        else AllUpdateSucc();
    }

    /// <summary>An answer that is too long is a wrong copy like any other, such as an error page in place of a small pack.</summary>
    public void OnError(string s, object? user_data)
    {
        if (s.StartsWith(WebCall.TooLong, StringComparison.Ordinal)) resumeDownloadFailFile();
        else Fail(s);
    }

    public void OnProgress(float p, int cur_byte, long max_byte, object? user_data) =>
        _update_client.OnDownloadProgress(p, cur_byte / UpdateTalk.MEGABYTE, max_byte / UpdateTalk.MEGABYTE);

    static bool CheckFileValid(DownloadUnit unit, byte[] file_data) => Encryption.md5(file_data).Equals(unit.md5, StringComparison.OrdinalIgnoreCase);

    static bool CreateFile(string file_path, byte[] file_data) => FileUtil.getInstance().saveFile(file_path, file_data);

    void resumeDownloadFailFile()
    {
        if (_try_cnt++ < MORE_ROUNDS) QueueMissing();
        else Fail("fail");
    }

    void QueueMissing()
    {
        download_queue.CancelQueue();
        foreach (var unit in _download_fail_dic.Values) download_queue.AddQueue(AddressOf(unit.name), unit.size, unit, 0);
        download_queue.StartDownload();
    }

    void AllUpdateSucc()
    {
        var (update, delete) = Compare();
        Needs_Restart = _module.Length == 0 && update.Keys.Concat(delete.Keys).Any(AssetLoader.HasRead);
        if (PatchInstaller.MarkComplete(_module) && (Needs_Restart || PatchInstaller.Finish())) _update_client.OnAllUpdateSucc();
        else Fail("The packs cannot be installed");
    }

    /// <summary>An install has failed, in this run or at its start. Only one that succeeds leads to a restart, so they cannot go round.</summary>
    void InstallLate()
    {
        Needs_Restart = true;
        if (PatchInstaller.Finish()) _update_client.OnAllUpdateSucc();
        else Fail("The packs cannot be installed");
    }

    void Fail(string why)
    {
        Stop();
        _update_client.OnDownloadError(why);
    }
}
