/*
 * Loads a fixed set of prefabs, atlases and one sound from the real packs, unloads them, and
 * checks that the number of loaded bundles is back where it began. The test object is itself the
 * receiver: the manager calls it back while the app runs, and the counter it raises tells the test
 * when to go on.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Corvel;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

public sealed class Preload : IAssetLoaderReceiver
{
    int _received;

    /// <summary>What the game always needs comes out of the real packs, and goes again.</summary>
    [Fact]
    public void The_assets_of_every_start_are_there()
    {
        string[] paths =
        [
            PathUtils.GetPrefabPath("Role/RoleBase"), PathUtils.GetPrefabPath("Avatar/AvatarField"), PathUtils.GetAudioPath("main_bgm_1.opus"),
            PathUtils.GetAtlasPath("Main/atlas_Main"), PathUtils.GetAtlasPath("Item/atlas_Item"), PathUtils.GetAtlasPath("Equipment/atlas_Equipment"),
            PathUtils.GetAtlasPath("Quality/Item/atlas_Quality_Item"), PathUtils.GetAtlasPath("Quality/Equipment/atlas_Quality_Equipment"),
        ];
        var data = Directory.CreateTempSubdirectory("sprigchest-preload-");
        using var app = new HeadlessApp(new HeadlessPlatform(720, 1440, Packs.Folder(), data.FullName)) { Busy = () => true };
        var said = new List<string>();
        try
        {
            GameStart.Begin(app.Platform);
            // Attached after the start, so only what is logged from here on counts against the
            // empty list below.
            Log.Written += (text, _, _) => said.Add(text);
            var manager = AssetManager.Instance!;
            // The start may already hold bundles, so the end is compared with this count and not
            // with zero.
            var before = manager.GetAssetBundleObjectDic().Count;
            manager.loadAsync(Array.ConvertAll(paths, x => new AssetLoadInfo(x, null, this, null)));
            Assert.True(app.RunUntil(() => _received == paths.Length));
            foreach (var path in paths) manager.UnloadAsset(path);
            // The count is read only after one more step of the app.
            app.Step();
            Assert.Equal(before, manager.GetAssetBundleObjectDic().Count);
            Assert.Empty(said);
        }
        finally
        {
            FreshStart.Run();
            data.Delete(recursive: true);
        }
    }

    void IAssetLoaderReceiver.OnAssetLoadReceive(string url, EngineObject? asset_data, object? info)
    {
        // A missing asset fails here, before the counter rises, so reaching all eight means eight
        // real assets.
        Assert.NotNull(asset_data);
        _received++;
    }
}
