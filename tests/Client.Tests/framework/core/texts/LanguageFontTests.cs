/*
 * Checks that labels and pictures change with the language. For fonts, a config asset maps the
 * fonts and looks of the layout to others per language, and MultiLangFontText applies it to the
 * labels below when it is added. For pictures, MultiLangImage looks up a sprite by its plain name
 * in the atlas of the language, and AtlasPath chooses that atlas. The assets are made up in memory
 * and passed to ClientApp.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Client.Tests.framework.core.texts;

public sealed class LanguageFontTests
{
    const string FONTS = "Assets/Res/BundleRes/Fonts/", CONFIG = "Assets/Res/BundleRes/SerializeConfig/MultiLang/MultiLanguageFontConfig.asset";

    /// <summary>
    /// The BYTES prefix lets binary content travel as base64 in an asset that is otherwise a
    /// string.
    /// </summary>
    static readonly string Letters = ClientApp.BYTES + Convert.ToBase64String(ClientApp.FONT);

    /// <summary>Korean players get other letters, and rich labels another look with them; everybody else sees what the layout says.</summary>
    [Theory]
    [InlineData("ko", "korean", "korean", "bold")]
    [InlineData("en", "body", "title", "Title SDF (Instance)")]
    public void Labels_take_the_fonts_of_the_language(string device, string plain, string rich, string look)
    {
        // The config knows only KOR, so an English device keeps the layout. Font_Config serves
        // plain labels and Sdf_Config rich ones, so a rich label in "body" finds no entry and
        // stays. The entry without an origin name is passed over, and of the two for "body" the
        // first wins.
        using var app = new ClientApp(device, assets:
        [
            (FONTS + "body.ttf", Letters), (FONTS + "title.ttf", Letters), (FONTS + "korean.ttf", Letters), (FONTS + "title.look.json", "{}"), (FONTS + "bold.look.json", "{}"),
            (CONFIG, $$"""
                { "Config_Map": { "KOR": {
                    "Font_Config": { "Font_Asset_Configs": [
                        { "_target_asset_path": "nameless" },
                        { "_origin_asset_name": "body", "_target_asset_path": "{{FONTS}}korean.ttf" },
                        { "_origin_asset_name": "body", "_target_asset_path": "second" } ] },
                    "Sdf_Config": { "Config_List": [ { "_origin_asset_name": "title", "_target_asset_path": "{{FONTS}}korean.ttf" } ] },
                    "Sdf_Mat_Config": { "Config_List": [ { "_origin_mat_name": "Title SDF", "_target_mat_path": "{{FONTS}}bold.look.json" } ] } } } }
                """),
        ]);
        var root = new GameObject("dialog", ui: true);
        var label = Labelled<Label>("body");
        var title = Labelled<RichLabel>("title");
        var other = Labelled<RichLabel>("body");
        // Both labels share one look, so renaming it below shows on both. The name gets the suffix
        // " (Instance)", which the config lacks, so matching has to ignore it.
        title.Look = other.Look = AssetManager.Instance!.loadSync<TextLook>(FONTS + "title.look.json");
        title.Look!.Name = "Title SDF (Instance)";
        // Must come after the labels have their fonts and looks, since these are what it compares
        // with the config.
        root.Add<MultiLangFontText>();

        Assert.Equal((plain, rich, "body"), (label.Font!.Name, title.Font!.Name, other.Font!.Name));
        // The look changes only together with the font: "other" keeps its look although the name
        // would match, because its font was not replaced.
        Assert.Equal((look, "Title SDF (Instance)"), (title.Look?.Name, other.Look?.Name));

        T Labelled<T>(string font) where T : TextGraphic
        {
            var made = new GameObject(font, root.Transform, ui: true).Add<T>();
            made.Font = AssetManager.Instance!.loadSync<Font>($"{FONTS}{font}.ttf");
            return made;
        }
    }

    const string PIXEL = ClientApp.BYTES + "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    /// <summary>
    /// The folder and everything from the first dot are dropped, so "btn_go.new.jpg" also finds
    /// btn_go. The webp name finds nothing.
    /// </summary>
    [Theory]
    [InlineData("Textures/btn_go.png", "btn_go")]
    [InlineData("btn_go.new.jpg", "btn_go")]
    [InlineData("btn_go.webp", null)]
    public void Pictures_with_words_are_found_by_their_plain_name(string name, string? shown)
    {
        const string atlas = "Assets/Res/BundleRes/Textures/UI/MultiLanguages/EN/";
        using var app = new ClientApp(assets: [(atlas + "atlas_MultiLanguages_EN.spriteatlas", """{"scale": 1, "pages": ["page.png"], "sprites": {"btn_go": [0, 0, 0, 1, 1, 0.5, 0.5]}}"""), (atlas + "page.png", PIXEL)]);
        var image = new GameObject("picture", ui: true).Add<Image>();
        // A width unlike that of the sprite shows whether SetImage resized the picture: 1 once a
        // sprite is found, still 50 when not.
        image.RectTransform.Width = 50;
        var words = image.GameObject.Add<MultiLangImage>();
        words.SetImage(name);
        Assert.Equal(shown, image.Sprite?.Name);
        Assert.Equal(shown is null ? 50 : 1, image.RectTransform.Width);
    }

    /// <summary>
    /// The folder need not bear the name of the language: TC uses CNT, and PT shares the pictures
    /// of CNS.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.DE, "DE/atlas_MultiLanguages_DE")]
    [InlineData(LanguageType.TC, "CNT/atlas_MultiLanguages_CNT")]
    [InlineData(LanguageType.PT, "CNS/atlas_MultiLanguages_CNS")]
    public void Each_language_has_its_pictures(LanguageType language, string atlas) =>
        Assert.EndsWith($"/MultiLanguages/{atlas}.spriteatlas", MultiLanguageSpriteManager.AtlasPath(language));
}
