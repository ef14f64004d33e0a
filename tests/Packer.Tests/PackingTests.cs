/*
 * Tests the whole packing, from source files in a Workshop to finished packs, together with the
 * naming of packs and the placing of boxes on an atlas page. Most tests change a few sources,
 * pack, and then open the zip files to look at the JSON inside, or compare the fault that was
 * reported. The tests of PackNames, AssetBundleFilePath and Shelf call those types directly. xUnit
 * creates a new instance for every test case, so each starts from an untouched Workshop.
 */
using System;
using System.IO;
using System.Linq;
using System.Text.Json;
using Corvel;
using Packer.Art;
using Xunit;

namespace Packer.Tests;

public sealed class PackingTests : IDisposable
{
    readonly Workshop _shop = new();

    public void Dispose() => _shop.Dispose();

    [Fact]
    public void Packs_stand_one_a_folder_with_their_dependencies_and_checksums()
    {
        Assert.Empty(_shop.Pack().Report.Faults);
        // Ordinal order puts the capital A of AssetsBundle before the lower-case names, whatever
        // the culture of the machine.
        Assert.Equal(
            ["AssetsBundle", "assets_res_bundleres_audio_sfx.ab", "assets_res_bundleres_config.ab", "assets_res_bundleres_rig.ab", "assets_res_bundleres_serializeconfig.ab", "assets_res_bundleres_textures_figure.ab", "assets_res_bundleres_textures_ui_sign.ab", "assets_version_info.txt"],
            Directory.GetFiles(_shop.Packs).Select(x => Path.GetFileName(x)).Order(StringComparer.Ordinal));
        using var list = JsonDocument.Parse(_shop.Read("AssetsBundle", "assetbundlemanifest.packs.json"));
        // Look.config.json shows the picture sign/leaf, so the pack of settings depends on the
        // pack with that atlas.
        Assert.Equal("""["assets/res/bundleres/textures/ui/sign.ab"]""", JsonSerializer.Serialize(list.RootElement.GetProperty("assets/res/bundleres/serializeconfig.ab")));
        using var info = JsonDocument.Parse(File.ReadAllText(Path.Combine(_shop.Packs, "assets_version_info.txt")));
        var listed = info.RootElement.GetProperty("assets").EnumerateObject().ToDictionary(x => x.Name, x => x.Value.GetProperty("md5").GetString());
        // Eight files are in the folder. The version file lists the other seven, as it cannot hold
        // its own checksum.
        Assert.Equal(7, listed.Count);
        Assert.All(listed, x => Assert.Equal(Convert.ToHexString(System.Security.Cryptography.MD5.HashData(File.ReadAllBytes(Path.Combine(_shop.Packs, x.Key)))), x.Value));
    }

    [Fact]
    public void Sprites_keep_borders_and_the_place_of_what_was_cut()
    {
        _shop.Pack();
        using var sign = JsonDocument.Parse(_shop.Read("assets_res_bundleres_textures_ui_sign.ab", "assets/res/bundleres/textures/ui/sign/atlas_sign.atlas.json"));
        var leaf = sign.RootElement.GetProperty("sprites").GetProperty("sign/leaf").EnumerateArray().Select(x => x.GetSingle()).ToArray();
        // The first three numbers depend on the place in the atlas and are skipped. The 20 x 10
        // drawing is rendered at double size, its pivot is the centre, and the borders 1, 2, 3, 4
        // come from slices.json unscaled.
        Assert.Equal([40, 20, .5f, .5f, 1, 2, 3, 4], leaf[3..]);
        using var figure = JsonDocument.Parse(_shop.Read("assets_res_bundleres_textures_figure.ab", "assets/res/bundleres/textures/figure/atlas_figure.atlas.json"));
        // The paint starts at 4, 2 and the cut therefore at 3, 1, which moves the rig's pivot from
        // 16, 2 to 13, 1. Dividing by 14 x 8 gives 13/14 and, since the height counts from below,
        // 1 - 1/8.
        var arm = figure.RootElement.GetProperty("sprites").GetProperty("figure/arm").EnumerateArray().Select(x => x.GetSingle()).ToArray();
        // 12 x 6 are painted, one empty line is kept on each side; the joint lies on the upper right corner of the paint.
        Assert.Equal([14, 8, MathF.Round(13 / 14f, 5), 1 - 1 / 8f], arm[3..]);
    }

    [Fact]
    public void A_drawing_shows_one_thing_of_another()
    {
        // Both drawings use the id i1 for different paths. The square outside the group must stay
        // out of the picture that borrows #point.
        _shop.Put("art/sign/star.svg", "<svg width='20' height='20'><defs><path id='i1' d='M0 0h4v6h-4Z'/></defs><path d='M0 0h20v20h-20Z'/><g id='point'><use href='#i1'/></g></svg>".Replace('\'', '"'));
        // The borrowed path is 4 x 6 and moves by 9, 9, so it ends at 13, 15. Had i1 been looked
        // up in this file, the picture would end at 10, 10.
        _shop.Put("art/figure/arm.svg", "<svg width='20' height='20'><path id='i1' d='M0 0h1v1h-1Z'/><use href='picture:sign/star#point' transform='translate(9 9)'/></svg>".Replace('\'', '"'));
        Assert.Empty(_shop.Faults());
        using var figure = JsonDocument.Parse(_shop.Read("assets_res_bundleres_textures_figure.ab", "assets/res/bundleres/textures/figure/atlas_figure.atlas.json"));
        // from 0, 0 to 13, 15, with an empty line below and on the right
        Assert.Equal([14, 16], figure.RootElement.GetProperty("sprites").GetProperty("figure/arm").EnumerateArray().Select(x => x.GetSingle()).ToArray()[3..5]);
    }

    [Fact]
    public void Only_what_changed_is_packed_again()
    {
        // The count covers the six .ab files, without AssetsBundle and the version file.
        Assert.Equal(6, _shop.Pack().Written);
        Assert.Equal(0, _shop.Pack().Written);
        _shop.Put("art/sign/star.svg", Workshop.Leaf.Replace("7FC544", "000000"));
        // The pack of settings depends on this atlas but holds no part of it, so it is not written
        // again.
        Assert.Equal(1, _shop.Pack().Written);
        // Unchanged sources are not enough to skip a pack; its file must still be there.
        File.Delete(Path.Combine(_shop.Packs, "assets_res_bundleres_config.ab"));
        Assert.Equal(1, _shop.Pack().Written);
    }

    [Fact]
    public void A_screen_needs_the_packs_of_what_it_shows()
    {
        // The page names no font anywhere. The dependency on the pack of fonts comes from its
        // having a text.
        _shop.Put("layouts/styles.xml", "<styles><color name='ink' value='#3A2044' /><look name='title' color='ink' outline='0.2' /><text name='title' look='title' /></styles>");
        _shop.Put("layouts/Main/Page.xml", "<layout>\n<image sprite='sign/leaf' /><text style='title' raw='7' />\n</layout>");
        Assert.Empty(_shop.Faults());
        using var list = JsonDocument.Parse(_shop.Read("AssetsBundle", "assetbundlemanifest.packs.json"));
        Assert.Equal(["assets/res/bundleres/fonts.ab", "assets/res/bundleres/textures/ui/sign.ab"], list.RootElement.GetProperty("assets/res/bundleres/uiprefabs/main.ab").EnumerateArray().Select(x => x.GetString()));
    }

    [Fact]
    public void Equal_sources_give_equal_bytes_whatever_was_packed_before()
    {
        // A wider star changes the layout of the atlas. The first workshop has packed the narrow
        // star before and the second has not, so any trace of earlier work in the packs would show
        // as a difference in bytes.
        string wide = Workshop.Leaf.Replace("width=\"20\"", "width=\"24\"");
        _shop.Pack();
        _shop.Put("art/sign/star.svg", wide);
        _shop.Pack();
        using var other = new Workshop();
        other.Put("art/sign/star.svg", wide);
        other.Pack();
        foreach (var file in Directory.GetFiles(_shop.Packs)) Assert.Equal(File.ReadAllBytes(file), File.ReadAllBytes(Path.Combine(other.Packs, Path.GetFileName(file))));
    }

    /// <summary>
    /// Each case replaces or adds one file, and one mistake must lead to exactly one fault. The
    /// table with two carriage returns is therefore reported at the first of them. The size 6004 x
    /// 24 is 3000 x 10 doubled, plus 4 pixels each way. The table case fails because its icon
    /// column names oak_plank, for which there is no drawing.
    /// </summary>
    [Theory]
    [InlineData("art/sign/leaf.svg", "<svg width='1' height='1'>\n<path>\n</svg>", "art/sign/leaf.svg(3): error: The 'path' start tag")]
    [InlineData("art/sign/leaf.svg", "<svg width='1' height='1'>\n<path fill='url(#gold)'/></svg>", "art/sign/leaf.svg(2): error: nothing is called 'gold'")]
    [InlineData("art/sign/leaf.svg", "<svg width='1' height='1'>\n<text>Hi</text></svg>", "art/sign/leaf.svg(2): error: pictures hold no text")]
    [InlineData("art/sign/leaf.svg", "<svg width='1' height='1'>\n<use href=\"picture:sign/laef#stalk\"/></svg>", "art/sign/leaf.svg(1): error: there is no picture 'sign/laef'")]
    [InlineData("art/sign/leaf.svg", "<svg width='3000' height='10'/>", "art/sign/leaf.svg(1): error: 6004 x 24 pixels")]
    [InlineData("art/atlases.txt", "UI/a\n  sign/* figure/*\n  sign/laef", "art/atlases.txt(3): error: no picture 'sign/laef'")]
    [InlineData("art/atlases.txt", "UI/a\n  sign/* figure/*\n  table cfg_thing icon", "art/atlases.txt(3): error: table 'cfg_thing' shows 'oak_plank', which nobody has drawn")]
    [InlineData("art/atlases.txt", "UI/a\n  sign/*", "art/atlases.txt: error: no atlas holds the picture 'figure/arm'")]
    [InlineData("art/figures.txt", "Hero/Body scale=1", "art/figures.txt(1): error: a figure needs a rig")]
    [InlineData("art/figures.txt", "Hero/Body rig=figure\n  sign/laef", "art/figures.txt(2): error: no picture 'sign/laef'")]
    [InlineData("settings/Look.config.json", "{\n\"a\": 1,\n\"Icon\": \"picture:sign/laef\" }", "settings/Look.config.json(3): error: no picture 'sign/laef'")]
    [InlineData("settings/Look.config.json", "{\n\"a\" 1 }", "settings/Look.config.json(2): error: ")]
    [InlineData("config/cfg_thing.csv", "id\n1\r\n\r\n2", "config/cfg_thing.csv(2): error: the line ends with a carriage return")]
    [InlineData("sound/taps.txt", "instrument stick\n  tone ring=.05\nsound tap\n  0 stick H4\n", "sound/taps.txt(4): error: 'H4' is not a note")]
    [InlineData("layouts/Main/Page.xml", "<layout>\n<image sprite='sign/laef' />\n</layout>", "layouts/Main/Page.xml(2): error: no picture \"sign/laef\"")]
    [InlineData("layouts/Main/Page.xml", "<layout>\n<text key='UI_NOBODY' />\n</layout>", "layouts/Main/Page.xml(2): error: no text \"UI_NOBODY\"")]
    [InlineData("layouts/Main/Page.xml", "<layout>\n<panel><add component='Nobody' /></panel>\n</layout>", "layouts/Main/Page.xml(2): error: unknown component Nobody")]
    [InlineData("anim/wave.anim.json", "{ \"states\": { \"a\": { \"next\": \"b\" } } }", "anim/wave.anim.json: error: states.a.next")]
    [InlineData("toys/ball.txt", "", "toys/ball.txt: error: the game knows no such folder")]
    public void A_fault_names_file_and_line(string file, string text, string message)
    {
        _shop.Put(file, text);
        Assert.StartsWith(message, Assert.Single(_shop.Faults()));
    }

    [Fact]
    public void Two_folders_never_share_a_pack()
    {
        // Slashes become underscores in file names, so pets_old and pets/old would both end up in
        // a file ending in config_pets_old.ab.
        _shop.Put("config/pets_old/a.txt", "");
        _shop.Put("config/pets/old/a.txt", "");
        Assert.EndsWith("two packs would be called assets/res/bundleres/config/pets/old.ab: assets/res/bundleres/config/pets/old.ab, assets/res/bundleres/config/pets_old.ab", Assert.Single(_shop.Faults()));
    }

    /// <summary>
    /// A folder ending in @ gives every file in it a pack of its own, named without any of its
    /// extensions. A folder ending in $ is one pack with all its subfolders. Under UIPrefabs the
    /// first folder decides, so Bag/Item belongs to the pack of Bag.
    /// </summary>
    [Theory]
    [InlineData("Assets/Res/BundleRes/Prefabs/Hero/Hero01.tree.json", "assets_res_bundleres_prefabs_hero.ab")]
    [InlineData("Assets/Res/BundleRes/UIPrefabs/Bag/Item/BagItemUITpl.tree.json", "assets_res_bundleres_uiprefabs_bag.ab")]
    [InlineData("Assets/Res/BundleRes/Audio/Music@/main_bgm_1.opus", "assets_res_bundleres_audio_music@_main_bgm_1.ab")]
    [InlineData("Assets/Res/BundleRes/EffPrefabs/UIEffect@/glow.tree.json", "assets_res_bundleres_effprefabs_uieffect@_glow.ab")]
    [InlineData("Assets/Res/BundleRes/Shaders$/UI/Grey.shader.json", "assets_res_bundleres_shaders$.ab")]
    public void A_path_names_its_pack(string asset, string pack) => Assert.Equal(pack, PackNames.Of(asset));

    [Fact]
    public void A_folder_lists_its_packs()
    {
        // The loose files share the folder's own pack, the two files in tunes@ get one each, and
        // kit$ stays whole although one file lies deeper. The .meta file and .DS_Store add no
        // pack.
        foreach (var file in (string[])["a.png", "a.png.meta", "b.png", ".DS_Store", "tunes@/one.ogg", "tunes@/two.ogg", "kit$/deep/c.txt", "kit$/d.txt"]) _shop.Put("mixed/" + file, "");
        // The workshop lies in a temporary folder, so the expected names are built from its full
        // path in the same form: underscores for slashes, all in lower case.
        string root = Path.GetDirectoryName(_shop.Packs) + "/assets/mixed", name = root.Replace('/', '_').ToLowerInvariant();
        Assert.Equal([$"{name}.ab", $"{name}_kit$.ab", $"{name}_tunes@_one.ab", $"{name}_tunes@_two.ab"], AssetBundleFilePath.GetPackName_AB(root).Order(StringComparer.Ordinal));
        Assert.Equal("assets/res/bundleres/uiprefabs/bag.ab", AssetBundleFilePath.GetAssetBundleName("Assets/Res/BundleRes", "Assets/Res/BundleRes/UIPrefabs/Bag/Item/x.prefab"));
        Assert.Empty(AssetBundleFilePath.GetPackName_AB(""));
    }

    [Fact]
    public void Boxes_on_a_page_never_overlap()
    {
        var shelf = new Shelf(100, 400);
        var taken = new bool[400, 100];
        // The fixed seed repeats the same boxes on each run, so a failure can be reproduced.
        var dice = new Random(7);
        // Sides run from 1 to 29, so a box covers about 225 cells on average and 300 of them far
        // more than the 40,000 of the page. Place must therefore turn some away, which it does by
        // returning null.
        for (int i = 0; i < 300; i++)
        {
            int w = dice.Next(1, 30), h = dice.Next(1, 30);
            if (shelf.Place(w, h) is not { } place) continue;
            for (int y = place.Y; y < place.Y + h; y++)
                for (int x = place.X; x < place.X + w; x++)
                {
                    // A box that reached over the edge would fail here too, with an index out of
                    // range.
                    Assert.False(taken[y, x]);
                    taken[y, x] = true;
                }
        }
        // At least three quarters of the page must be used; otherwise a shelf that refused nearly
        // everything would pass.
        Assert.True(taken.Cast<bool>().Count(x => x) > 30_000);
    }
}
