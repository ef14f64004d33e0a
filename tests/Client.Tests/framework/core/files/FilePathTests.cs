/*
 * Checks how asset paths become pack names, which copy of a pack is used and how tables are read
 * from packs. Packs come from the shipped folder unless an updated copy lies under
 * ab_patch/bundleres in the data folder. InitPatchDict decides about those updates from their
 * manifest and the program's version, so it must run after the files are laid out and before a
 * path is asked for. The table tests give ClientApp its CSV texts directly and read them through
 * ConfigManager and CSVService.
 */
using System;
using System.IO;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.core.files;

public sealed class FilePathTests
{
    /// <summary>
    /// A pack is normally named after the file's folder, in lower case with underscores, and
    /// doubled slashes count once. Under UIPrefabs the name ends at the module, so Bag/Item goes
    /// into the Bag pack. A folder ending in @ gives each file its own pack, and one ending in $
    /// takes in all that lies below it.
    /// </summary>
    [Theory]
    [InlineData("Assets/Res/BundleRes/Prefabs/Hero/Hero01.prefab", "assets_res_bundleres_prefabs_hero.ab")]
    [InlineData("Assets/Res/BundleRes/UIPrefabs/Bag/Item/BagItemUITpl.prefab", "assets_res_bundleres_uiprefabs_bag.ab")]
    [InlineData("Assets/Res/BundleRes/Audio/Music@/main.ogg", "assets_res_bundleres_audio_music@_main.ab")]
    [InlineData("Assets/Res/BundleRes/Textures//UI/Main/atlas_Main.spriteatlas", "assets_res_bundleres_textures_ui_main.ab")]
    [InlineData("Assets/Res/BundleRes/Shaders$//UI/grey.shader", "assets_res_bundleres_shaders$.ab")]
    [InlineData("Assets/Res/BundleRes/Config/lang/cfg_lang_en.csv", "assets_res_bundleres_config_lang.ab")]
    [InlineData("loose.txt", ".ab")]
    public void A_path_names_its_pack(string path, string pack) => Assert.Equal(pack, FilePathHelper.AssetBundlePathToName(path));

    [Fact]
    public void A_layout_outside_a_module_has_no_pack() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => FilePathHelper.AssetBundlePathToName("Assets/Res/BundleRes/UIPrefabs/Loose.prefab"));

    /// <summary>
    /// The program is 1.2.0. A manifest of 1.2 is not newer, so the shipped pack is used, while
    /// 1.2.1 is newer. An unreadable manifest rejects the updates, but a missing one lets them
    /// serve.
    /// </summary>
    [Theory]
    [InlineData("""{"version": "1.1.9", "assets": {}}""", false)]
    [InlineData("""{"version": "1.2", "assets": {}}""", false)]
    [InlineData("""{"version": "1.2.1", "assets": {}}""", true)]
    [InlineData("no manifest", false)]
    [InlineData(null, true)]
    public void Updated_packs_serve_until_the_program_is_as_new(string? manifest, bool serve)
    {
        using var app = new ClientApp(version: "1.2.0");
        var updates = app.DataFolder + "/ab_patch/bundleres/";
        Directory.CreateDirectory(updates);
        File.WriteAllText(updates + "config.ab", "");
        if (manifest is not null) File.WriteAllText(updates + "assets_version_info.txt", manifest);
        FilePathHelper.InitPatchDict();
        Assert.Equal(serve ? updates + "config.ab" : Device.ShippedFolder + "/config.ab", FilePathHelper.GetFilePathAbsolute("config.ab"));
        Assert.Equal(serve, FilePathHelper.GetPatchFilePath("config.ab").Length > 0);
        // Rejected updates are deleted with their folder, not just passed over.
        Assert.Equal(serve, Directory.Exists(updates));
        Assert.Equal(Device.ShippedFolder + "/other.ab", FilePathHelper.GetFilePathAbsolute("other.ab"));
        Assert.Equal("", FilePathHelper.GetPatchFilePath("other/other.ab"));
    }

    [Fact]
    public void An_update_that_cannot_be_read_is_not_used()
    {
        // This version cannot be compared with the manifest's 9. InitPatchDict must log one error
        // and fall back to the shipped pack instead of throwing.
        using var app = new ClientApp(version: "not dotted");
        Directory.CreateDirectory(app.DataFolder + "/ab_patch/bundleres");
        File.WriteAllText(app.DataFolder + "/ab_patch/bundleres/assets_version_info.txt", """{"version": "9", "assets": {}}""");
        FilePathHelper.InitPatchDict();
        Assert.Single(app.Said, x => x.StartsWith("Error", StringComparison.Ordinal));
        Assert.Equal(Device.ShippedFolder + "/config.ab", FilePathHelper.GetFilePathAbsolute("config.ab"));
    }

    [Fact]
    public void Tables_come_out_of_the_packs()
    {
        // Two rows share the id 7 and the first one answers. The <br> in its name becomes a line
        // break.
        using var app = new ClientApp(assets: [(PathUtils.GetCsvPath("config/cfg_pets"), "id,name\n7,Fox<br>red\n7,Owl\n9,Hen\n"), (PathUtils.GetCsvPath("broken"), "id\nabc\n")]);
        var tables = ConfigManager.getInstance();
        Assert.Equal("Fox\nred", tables.getValue("cfg_pets", "name", 7));
        // An unknown id gives an empty text and an unknown table gives no rows; neither throws.
        Assert.Equal("", tables.getValue("cfg_pets", "name", 8));
        Assert.Equal(0, CSVService.getInstance().FetchRows("missing").getRowCount());
        // Data rows are fetched from 0 but reported from 1, so getDataRow(0) appears as row 1 in
        // the message.
        var fault = Assert.Throws<FormatException>(() => CSVService.getInstance().FetchRows("broken").getDataRow(0).getInt32(0)).Message;
        Assert.Contains("\"broken\", row 1, column \"id\"", fault);
    }
}
