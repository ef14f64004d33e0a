/*
 * Tests downloads against a small local server, along with the caches, names and task queue around
 * them. The class is itself the owner of the download queue and the listener of the bundle system:
 * their callbacks land in the interface methods at the end, which write to _heard and _progress. A
 * test queues files or runs a downloader's steps as a routine, waits with Until, and compares what
 * was heard. Some tests replace the site's Answer to serve other content or to fail at a chosen
 * request.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests;

public sealed class DownloadTests : IDisposable, IDownloadQueue, IAssetBundleManager
{
    /// <summary>A picture of one pixel.</summary>
    const string DOT = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    readonly ClientApp _app = new();
    /// <summary>"/300" is a file of 300 bytes.</summary>
    readonly Site _site = new(path => path == "/stall" ? Site.Stall : int.TryParse(path[1..], out var size) ? new byte[size] : null);
    /// <summary>
    /// Field initialisers run in the order they are written, so the app exists before this game
    /// object is made.
    /// </summary>
    readonly DownloadQueue _queue = new GameObject("queue").Add<DownloadQueue>();
    readonly List<string> _heard = [];
    /// <summary>
    /// The share that is done, the bytes so far and the bytes in all.
    /// </summary>
    readonly List<(float, int, long)> _progress = [];
    /// <summary>
    /// Run after the queue reports its end. A test uses it to queue more from inside that callback.
    /// </summary>
    Action? _at_end;
    /// <summary>
    /// Set only by the module test, before the update starts, because the bundle callbacks below
    /// use it.
    /// </summary>
    AssetBundleSystem? _system;

    public DownloadTests()
    {
        // Without an owner the results would not reach the lists of this class.
        _queue.SetOwner(this);
        _app.Screen.Held = () => _site.Stalling;
    }

    public void Dispose()
    {
        _app.Dispose();
        _site.Dispose();
    }

    [Fact]
    public void Files_come_in_order_and_the_owner_may_queue_more_at_the_end()
    {
        // With one loader the files finish in the order they were queued, which makes the list
        // exact.
        _queue.SetMaxLoader(1);
        foreach (var (size, group) in new[] { (100, 1), (100, 2), (250, 2), (50, 1) }) Queue($"{size}", size, group);
        _at_end = () =>
        {
            // Cleared first, or the end of the next file would queue yet another one.
            _at_end = null;
            _queue.CancelQueue();
            Queue("7", 7, 0);
        };
        Until(() => _heard.Contains("all 7"));
        // The address of 100 bytes was queued twice and is loaded once. Group 2 is complete after
        // 250, and group 1 only after 50, the last file.
        Assert.Equal(["100", "250", "group 2", "50", "group 1", "all 50", "7", "group 0", "all 7"], _heard);
        // The total is 100 + 250 + 50 = 400, without the duplicate; after two files 350 / 400 =
        // 0.875.
        Assert.Contains((0.875f, 350, 400), _progress);
        Assert.False(_queue.IsHadFileDownloading());
    }

    [Theory]
    [InlineData("missing", true, "Status 404,")]
    [InlineData("101", true, WebCall.TooLong + ",")]
    [InlineData("101", false, WebCall.TooLong + ",")]
    public void A_failure_names_its_address(string path, bool tells_length, string error)
    {
        _site.TellsLength = tells_length;
        Queue(path, 100, 0);
        Until(() => _heard.Count > 0);
        Assert.Equal([$"{error}{_site.Address}/{path}"], _heard);
    }

    [Fact]
    public void A_stall_fails_after_thirty_seconds_and_a_cancelled_file_never()
    {
        Queue("stall", 100, 0);
        // Waits until one byte of the 100 has arrived, so that the time limit is measured from a
        // download already under way.
        Assert.True(_app.Screen.Await(() => _progress.Contains((0.01f, 1, 100))));
        // 240 steps of an eighth are exactly 30 seconds and still allowed; the next step goes over
        // the limit.
        for (var i = 0; i < 30 * 8; i++) _app.Step();
        Assert.Empty(_heard);
        _app.Step();
        Assert.Equal([$"progress time out{_site.Address}/stall"], _heard);

        _queue.CancelQueue();
        Queue("stall", 100, 0);
        _app.Step();
        _queue.CancelQueue();
        _app.Screen.Run(31);
        // Only the earlier error is on the list: a cancelled file reports nothing, even after 31
        // seconds, and leaves no wait behind.
        Assert.Equal((1, false), (_heard.Count, _app.Screen.IsWaiting));
    }

    [Theory]
    [InlineData("www", "5", "", 1)]
    [InlineData("www", "0", "file data error", 1)]
    [InlineData("www", "missing", "file data error", 2)]
    [InlineData("www", "300001", "file data error", 2)]
    [InlineData("engine", "0", "", 1)]
    [InlineData("engine", "missing", "file data errorStatus 404", 1)]
    [InlineData("blocking", "204900", "", 1)]
    [InlineData("blocking", "missing", "file data error", 1)]
    public void A_single_file_reports_once(string way, string path, string error, int requests)
    {
        // Success is noted as an empty text and failure as its message, so one entry shows both
        // that a single callback ran and which it was.
        var download = new FileDownloader(300_000) { OnSucc = () => _heard.Add(""), OnError = _heard.Add };
        var url = $"{_site.Address}/{path}";
        Run(way switch { "www" => download.DownloadByWWW(url), "engine" => download.DownloadByEngineRequest(url), _ => download.DownloadByRequest(url) });
        Assert.Equal([error], _heard);
        Assert.Equal((error, error == "" ? int.Parse(path) : null, requests), (download.error_code, download.FileData?.Length, _site.Asked.Count));
    }

    [Fact]
    public void The_second_attempt_counts_and_a_stop_is_a_failure()
    {
        // Only the second request is refused. The download still ends with its text, an empty
        // error_code and the length 4 in each progress report.
        _site.Answer = path => path == "/stall" ? Site.Stall : _site.Asked.Count == 2 ? null : Site.Text("leaf");
        var download = new FileDownloader { OnProgress = (_, _, length) => _heard.Add($"{length}") };
        Run(download.DownloadByWWW(_site.Address + "/x", get_length: true, get_text: true));
        Assert.Equal(("", "leaf", "4"), (download.error_code, download.Text, _heard.Distinct().Single()));

        // Stops the download from inside its own progress callback. The same downloader is used
        // again, so the data of the earlier run must not remain in FileData.
        download.OnProgress = (_, _, _) => download.StopDownload();
        Run(download.DownloadByWWW(_site.Address + "/stall"));
        Assert.Equal(("file data error", null, false), (download.error_code, download.FileData, _app.Screen.IsWaiting));
    }

    [Fact]
    public void A_module_gets_a_folder_of_its_own()
    {
        var manifest = """{"version":"2","assets":{"pond.ab":{"size":3,"md5":"900150983cd24fb0d6963f7d28e17f72"}}}""";
        _site.Answer = path => path switch { "/2/fish/assets_version_info.txt" => Site.Text(manifest), "/2/fish/pond.ab" => Site.Text("abc"), _ => null };
        _system = new(this);
        // From here the callbacks drive the update: the version file is loaded through _queue,
        // then the resources, and "installed" is heard at the end.
        _system.StartUpdateVersionFile_Module("2", _site.Address + "/", null, "fish");
        Until(() => _heard.Count > 0);
        Assert.Equal(("installed", "abc"), (_heard[0], File.ReadAllText(FilePathHelper.PATCH_GAME_RES_MODULE_DIR + "fish/pond.ab")));
        // Files of a module go below the module folder, and the folder of the main game isn't even
        // created.
        Assert.False(Directory.Exists(FilePathHelper.PATCH_GAME_RES_DIR));
    }

    [Fact]
    public void Only_plain_names_become_files()
    {
        Assert.All(["AssetsBundle", "builtin$.ab", "music@_farm.ab", "console.ab", "1.0.1"], x => Assert.True(AssetResManifest.IsPlainName(x)));
        // Refused are empty names, path separators, drive colons, device names even with an
        // extension, and a dot or space at the end. The manifest's own name is reserved in any
        // case of its letters, so an asset can't overwrite it.
        Assert.All(["", "..", "a/b", "a\\b", "c:x", "NUL", "com1.ab", "a.", "a ", "a\0", "Complete", "ASSETS_version_info.txt"], x => Assert.False(AssetResManifest.IsPlainName(x)));
    }

    [Fact]
    public void Pictures_that_nobody_uses_make_room()
    {
        var cache = new WebFileCacheList { maxMemory = 6 };
        foreach (var name in (string[])["used", "idle", "third"])
        {
            cache.AddTextureToCache(name, Texture.FromPng(Convert.FromBase64String(DOT))!);
            // Fetching a picture counts as using it. "idle" is never fetched and has to go when
            // room is needed.
            if (name == "used") cache.GetTexture(name);
        }
        Assert.Equal((2, null), (cache.usedMemory, cache.GetTexture("idle")));
        cache.Release("used", gc: true);
        Assert.Equal(0, cache.usedMemory);
    }

    [Fact]
    public void Tasks_leave_the_queue_before_they_run()
    {
        var tasks = new TaskQueue { OnStart = () => _heard.Add("start"), OnFinish = () => _heard.Add("end") };
        foreach (var name in (string[])["a", "b", "c"]) tasks.AddTask(new TaskQueue.Task(() => _heard.Add($"{name} {tasks.TaskProcess}"), name));
        tasks.RemoveTask("b");
        tasks.Start();
        // Two tasks remain once b is removed. Each has left the queue when it runs, so a sees 1 of
        // 2 done, 0.5, and c sees 1.
        Assert.Equal(["start", "a 0.5", "c 1", "end"], _heard);
    }

    /// <summary>
    /// The path doubles as the user data, which is how "all 50" names the last file. Starting is
    /// repeated after each addition, also while the queue is already running.
    /// </summary>
    void Queue(string path, int size, int group)
    {
        _queue.AddQueue($"{_site.Address}/{path}", size, path, group);
        _queue.StartDownload();
    }

    /// <summary>
    /// Runs the steps as a routine on the queue's object, since a downloader is only an iterator
    /// and does nothing until it is stepped.
    /// </summary>
    void Run(IEnumerator steps)
    {
        var routine = _queue.StartRoutine(steps);
        Until(() => routine.Done);
    }

    /// <summary>
    /// Gives up at the limit of 20 and then shows what was heard, which usually names the error.
    /// </summary>
    void Until(Func<bool> test) => Assert.True(_app.Screen.RunUntil(test, 20), string.Join('\n', _heard));

    void IDownloadQueue.OnDownloadAllSucc(object? user_data)
    {
        // Noted before _at_end runs, so that whatever it queues comes later in the list.
        _heard.Add($"all {user_data}");
        _at_end?.Invoke();
    }

    void IDownloadQueue.OnDownloadGroupSucc(object? user_data, int group_id) => _heard.Add($"group {group_id}");
    void IDownloadQueue.OnDownLoadOneSucc(string url, byte[] datas, object? user_data, int group_id) => _heard.Add($"{datas.Length}");
    void IDownloadQueue.OnError(string s, object? user_data) => _heard.Add(s);
    void IDownloadQueue.OnProgress(float p, int cur_byte, long max_byte, object? user_data) => _progress.Add((p, cur_byte, max_byte));

    /// <summary>
    /// The system doesn't go on by itself: each of these two answers starts the next stage, and
    /// without them the update would stop there.
    /// </summary>
    void IAssetBundleManager.OnVersionFileNeedDownload(Corvel.Version version) => _system!.StartDownloadVersion(_queue);
    void IAssetBundleManager.OnDownloadVersionSucc(Corvel.Version version) => _system!.StartDownloadRes();
    void IAssetBundleManager.OnAllUpdateSucc() => _heard.Add("installed");
    void IAssetBundleManager.OnDontNeedUpdate() => _heard.Add("nothing");
    void IAssetBundleManager.OnDownloadError(string msg) => _heard.Add(msg);
    void IAssetBundleManager.OnDownloadVersionError(Corvel.Version version, float max_size_m) => _heard.Add("no manifest");
    void IAssetBundleManager.OnDownloadProgress(float progress, float m, float max_size_m) { }
    void IAssetBundleManager.OnDownloadStart(Corvel.Version version) { }
}
