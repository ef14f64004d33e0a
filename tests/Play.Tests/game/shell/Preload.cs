/*
 * Loads assets, modules, pictures and dialogs and checks that what was taken is reported and given
 * back. The class is its own IAssetLoaderReceiver: loadAsync gets it as the target, and its
 * callback counts arrivals in _received while the test runs frames. Each test makes its own Game,
 * with or without real packs, and reads in Said what that game had to report.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

public sealed class Preload : IAssetLoaderReceiver
{
    /// <summary>
    /// Begins at zero in each test, as xUnit makes a new instance every time.
    /// </summary>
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
        using var game = new Game(server: false);
        var manager = AssetManager.Instance!;
        var before = manager.GetAssetBundleObjectDic().Count;
        manager.loadAsync(Array.ConvertAll(paths, x => new AssetLoadInfo(x, null, this, null)));
        Assert.True(game.Screen.RunUntil(() => _received == paths.Length));
        foreach (var path in paths) manager.UnloadAsset(path);
        game.Screen.Step();
        // Measured against the count from before the loading, since the game may hold bundles of
        // its own. One path left loaded would show as a difference.
        Assert.Equal(before, manager.GetAssetBundleObjectDic().Count);
        Assert.Empty(game.Said);
    }

    /// <summary>Three tunes and thirteen other rows, the main scene last; afterwards every call is answered at once.</summary>
    [Fact]
    public void Loading_reports_every_step_and_ends_once()
    {
        using var game = new Game(server: false);
        var steps = new List<float>();
        var ends = 0;
        CommonAssetLoaderManager.Instance.LoadModules(() => ends++, steps.Add);
        Assert.True(game.Screen.RunUntil(() => ends > 0));
        // Sixteen steps of equal size: the first report is 1 / 16 = 0.0625 and the last exactly 1.
        Assert.Equal((16, 1 / 16f, 1f, 1), (steps.Count, steps[0], steps[^1], ends));
        Assert.False(UITemplate.Standing<MainUIScene>()!.IsShow());
        CommonAssetLoaderManager.Instance.LoadModules(() => ends++, null);
        // No frame runs between the call and this line, so the second answer must have come before
        // LoadModules returned. It also takes null for the progress.
        Assert.Equal(2, ends);
    }

    /// <summary>Their pack may close while they are decoded.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pictures_are_ready_before_they_are_shown(bool closes)
    {
        using var game = new Game(server: false);
        game.Screen.Platform.Shows = true;
        var path = PathUtils.GetAtlasPath("Item/atlas_Item");
        // The holder is inactive, so its image is not drawn and a new texture can only come from
        // Prepare.
        var holder = new GameObject("holder", ui: true) { Active = false };
        holder.Add<Image>().Sprite = AssetManager.Instance!.loadSync<Atlas>(path)!.Sprites[0];
        var before = game.Screen.Platform.LiveTextures;
        var pictures = PicturesAhead.Prepare(holder);
        Assert.False(pictures.Done);
        if (closes) AssetManager.Instance.UnloadAsset(path);
        game.Until(() => pictures.Done);
        // With the pack open, one texture more is alive. If it was closed during the decoding, the
        // work still ends, but nothing may be left over.
        Assert.Equal(before + (closes ? 0 : 1), game.Screen.Platform.LiveTextures);
        Assert.Empty(game.Said);
    }

    [Fact]
    public void Without_packs_the_window_still_opens_and_closes()
    {
        // The folder of the test program stands in for the packs, so there is no bundle to read.
        using var game = new Game(server: false, packs: AppContext.BaseDirectory);
        GameRunner.Begin();
        game.Screen.Run(2);
        Assert.Single(File.ReadLines(Device.DataFolder + "/outlog.txt"), x => x.Contains("AssetsBundle cannot be read", StringComparison.Ordinal));
    }

    [Fact]
    public void A_class_without_a_layout_has_no_instance()
    {
        using var game = new Game(server: false);
        game.Expect("UIDialog has no layout", "A dialog without a layout");
        var before = Game.Layer(LayerType.HIDE).ChildCount;
        Assert.Null(CommonAssetLoaderManager.Instance.LoadUI(typeof(UIDialog)));
        Game.Dialogs.AddPopUp(null);
        // One message for the class without a layout and one for the null dialog make two. The
        // unchanged number of children shows that no half-built object stayed in the hidden layer.
        Assert.Equal((before, 0, 2), (Game.Layer(LayerType.HIDE).ChildCount, Game.Dialogs.GetPopCount(), game.Said.Count));
    }

    void IAssetLoaderReceiver.OnAssetLoadReceive(string url, EngineObject? asset_data, object? info)
    {
        // A null asset throws before the count goes up, so a failed load cannot pass for an
        // arrival.
        Assert.NotNull(asset_data);
        _received++;
    }
}
