using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;
using Corvel;
using Engine;
using Engine.Headless;

namespace Client.Tests;

/// <summary>
/// The client as after its start, without a window: fixed keys, the roots of the interface, and the assets that the test hands
/// over by path. Disposing of it brings every class back to its first moment. Two in a row on one data folder are a restart.
/// </summary>
public sealed class ClientApp : IDisposable
{
    public const string KEYS = """{"sKey": "0123456789abcdef0123456789abcdef", "sIv": "AAECAwQFBgcICQoLDA0ODw=="}""";

    /// <summary>The game's own, so that texts measure the same on every system.</summary>
    public static readonly byte[] FONT = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts/OpenSans_SemiCondensed-ExtraBold.ttf"));

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("sprigchest-client-");
    readonly HeadlessApp _app;

    /// <param name="time">Without one the clock goes on with the frames.</param>
    public ClientApp(string language = "en", string? data = null, TimeProvider? time = null, string version = "1.0.0", params (string Path, string Text)[] assets)
    {
        DataFolder = data ?? _folder.CreateSubdirectory("data").FullName;
        if (!File.Exists(DataFolder + "/settings.json")) File.WriteAllText(DataFolder + "/settings.json", KEYS);
        var shipped = _folder.CreateSubdirectory("shipped").FullName;
        WritePacks(shipped, assets);
        var clock = new ManualTime();
        var platform = new HeadlessPlatform(720, 1440, shipped, DataFolder, time ?? clock);
        platform.Facts = platform.Facts with { Language = language, AppVersion = version };
        _app = new HeadlessApp(platform) { Passing = x => clock.Advance(x) };
        FreshStart.Run(); // a test without a client may have asked for the language
        GameStart.Begin(platform, game: typeof(ClientApp).Assembly);
        Settings.UseServer("http://localhost:1");
        Log.Least = LogKind.Info;
        Log.Written += (text, _, kind) => Said.Add($"{kind}: {text}");
        BuildRoots();
        LayerManager.Instance.ResetLayers();
    }

    public string DataFolder { get; }

    /// <summary>Everything that was logged.</summary>
    public List<string> Said { get; } = [];

    public HeadlessApp Screen => _app;

    public void Step(float seconds = 1 / 8f) => _app.Step(seconds);

    public void Dispose()
    {
        _app.Dispose();
        FreshStart.Run();
        _folder.Delete(recursive: true);
    }

    /// <summary>The list of what each pack needs; empty unless a test hands one over.</summary>
    public const string NEEDS = "AssetBundleManifest.packs.json";

    /// <summary>Stands before the Base64 of an asset that is no text.</summary>
    public const string BYTES = "bytes:";

    public static void WritePacks(string folder, params (string Path, string Text)[] assets)
    {
        GameStart.NameEndings();
        if (!assets.Any(x => x.Path == NEEDS)) assets = [.. assets, (NEEDS, "{}")];
        foreach (var pack in assets.GroupBy(x => x.Path == NEEDS ? "AssetsBundle" : FilePathHelper.AssetBundlePathToName(x.Path)))
        {
            using var zip = ZipFile.Open(Path.Combine(folder, pack.Key), ZipArchiveMode.Create);
            foreach (var (path, text) in pack)
            {
                var ending = AssetPack.Endings.GetValueOrDefault(Path.GetExtension(path));
                using var entry = zip.CreateEntry((ending is null ? path : path[..path.LastIndexOf('.')] + ending).ToLowerInvariant()).Open();
                entry.Write(text.StartsWith(BYTES, StringComparison.Ordinal) ? Convert.FromBase64String(text[BYTES.Length..]) : Encoding.UTF8.GetBytes(text));
            }
        }
    }

    static void BuildRoots()
    {
        var root = new GameObject("GUIRoot").Transform;
        AddCanvas("SceneRoot", "SceneCanvas", 0);
        _ = new GameObject("PopUpRoot", root, ui: true);
        AddCanvas("OverrideRoot", "OverrideCanvas", 100);
        _ = new GameObject("HideRoot", root, ui: true) { Active = false };

        void AddCanvas(string name, string canvas_name, float depth)
        {
            var place = new GameObject(name, root).Transform;
            var camera = new GameObject("Camera", place).Add<Camera>();
            camera.Depth = depth;
            new GameObject(canvas_name, place, ui: true).Add<Canvas>().Camera = camera;
        }
    }
}
