/*
 * Measures the update of asset packs from the game's own server: its share in a start, its speed
 * against a plain download loop, and its memory. Publish writes packs and a manifest into a
 * server's folder, begins a fresh client and starts the server. Fetch then drives the app until
 * the nested Player, which agrees to each stage of the update, reports the end. Publish must come
 * before Fetch, because it sets up the client that Fetch steps.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Security.Cryptography;
using System.Threading;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using Version = Corvel.Version;

namespace Bench;

/// <summary>The update chain, with the game's own server as the source.</summary>
static class Updates
{
    const int PAIRS = 5, LARGE = 5_000_000;
    const string VERSION = "9", MODULE = "all";

    /// <summary>
    /// Both sides use one server and one client folder; only the update switch differs.
    /// </summary>
    [Measured("update: start to the main scene with the chain, against without", Most = 1.05)]
    static Func<double> Chain() => () =>
    {
        var server = Start.StartServer("chain");
        return Ratio(() => Start.Enter(server), () => Start.Enter(server, with_update: false));
    };

    [Measured("update: all packs, against a plain loop", Most = 2)]
    static Func<double> AllPacks() => () =>
    {
        // The old manifest is left out, because Publish writes a new one under that name.
        var files = Directory.GetFiles(HeroPage.Packs).Where(x => Path.GetFileName(x) != FilePathHelper.VERSION_INFO);
        var (server, names) = Publish("all packs", [.. files.Select(x => (Path.GetFileName(x), File.ReadAllBytes(x)))]);
        using var http = new HttpClient();
        return Ratio(() => Seconds(() => Fetch(server)), () => Seconds(() =>
        {
            foreach (var name in names)
            {
                var bytes = http.GetByteArrayAsync($"{server.Address}/patch/{VERSION}/{MODULE}/{name}").Result;
                // The hash is thrown away; it is computed so that the plain loop bears the cost of
                // a check as well. Flushing to disk below has it pay for lasting storage too.
                MD5.HashData(bytes);
                using var file = File.Create(Path.Combine(Start.Folder("plain"), name));
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
        }));
    };

    [Measured("update: bytes allocated for a pack of 5 MB, by its size", Most = 3)]
    static Func<double> Memory() => () =>
    {
        var (server, _) = Publish("one pack", ("large.ab", RandomNumberGenerator.GetBytes(LARGE)));
        // The first fetch is not counted, so that memory needed only once does not weigh on the
        // result.
        Fetch(server);
        var before = GC.GetTotalAllocatedBytes(precise: true);
        Fetch(server);
        // With a pack of 5,000,000 bytes, 15,000,000 allocated bytes give 3. The count covers the
        // whole process, so the server running in it is included.
        return (double)(GC.GetTotalAllocatedBytes(precise: true) - before) / LARGE;
    };

    /// <summary>As a module: without a local manifest every pack is fetched.</summary>
    static (LocalServer, string[]) Publish(string name, params (string Name, byte[] Bytes)[] packs)
    {
        // These folders mirror the address /patch/9/all/ from which the packs are fetched.
        var folder = Start.Folder($"{name}/patch/{VERSION}/{MODULE}");
        var manifest = new AssetsVersionInfo { version = VERSION };
        foreach (var (pack, bytes) in packs)
        {
            File.WriteAllBytes(Path.Combine(folder, pack), bytes);
            // Size and hash come from the very bytes written above, so the manifest matches its
            // packs.
            manifest.assets[pack] = new() { size = bytes.Length, md5 = Encryption.md5(bytes) };
        }
        File.WriteAllText(Path.Combine(folder, FilePathHelper.VERSION_INFO), manifest.ToString());
        FreshStart.Run();
        GameStart.Begin(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Start.Folder(name + " client")));
        return (Start.StartServer(name), [.. manifest.assets.Keys]);
    }

    static void Fetch(LocalServer server)
    {
        var player = new Player();
        player.System.StartUpdateVersionFile_Module(VERSION, server.Address + "/patch", null, MODULE);
        // Steps the app by the real time that has passed and yields in between, so that background
        // work can go on. Only OnAllUpdateSucc ends the loop, while a failure ends the process.
        for (var last = Stopwatch.GetTimestamp(); !player.Done; Thread.Yield())
        {
            var passed = Stopwatch.GetElapsedTime(last);
            last = Stopwatch.GetTimestamp();
            App.Step((float)passed.TotalSeconds);
        }
    }

    static double Seconds(Action work)
    {
        var time = Stopwatch.StartNew();
        work();
        return time.Elapsed.TotalSeconds;
    }

    /// <summary>In turns; the fastest of each counts.</summary>
    static double Ratio(Func<double> ours, Func<double> other)
    {
        // ToList runs the measurements once and keeps them; without it each Min below would run
        // them all again. The two minima may come from different rounds: 3, 2 and 4 against 2.5, 2
        // and 2 give 2 / 2 = 1.
        var pairs = Enumerable.Range(0, PAIRS).Select(_ => (Ours: ours(), Other: other())).ToList();
        return pairs.Min(x => x.Ours) / pairs.Min(x => x.Other);
    }

    /// <summary>Agrees to everything at once.</summary>
    sealed class Player : IAssetBundleManager
    {
        /// <summary>
        /// Made at the first use, because it needs this object, which an initializer cannot refer
        /// to.
        /// </summary>
        public AssetBundleSystem System => field ??= new(this);
        public bool Done { get; private set; }

        /// <summary>
        /// Each answer starts the next stage: the manifest, then the packs, then OnAllUpdateSucc
        /// sets Done.
        /// </summary>
        public void OnVersionFileNeedDownload(Version version) => System.StartDownloadVersion(CoroutineRunner.Instance!);
        public void OnDownloadVersionSucc(Version version) => System.StartDownloadRes();
        public void OnAllUpdateSucc() => Done = true;
        /// <summary>
        /// Counts as a failure here, since a fetch without a download would measure nothing.
        /// </summary>
        public void OnDontNeedUpdate() => OnDownloadError("Nothing was offered");
        public void OnDownloadVersionError(Version version, float max_size_m) => OnDownloadError("No manifest");
        /// <summary>
        /// Ends the process at once; if it merely returned, Done would stay false and Fetch would
        /// loop for ever.
        /// </summary>
        public void OnDownloadError(string msg) => Environment.FailFast(msg);
        public void OnDownloadProgress(float progress, float m, float max_size_m) { }
        public void OnDownloadStart(Version version) { }
    }
}
