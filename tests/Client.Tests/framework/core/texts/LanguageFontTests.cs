using Corvel;
using ServerCommon;
using Xunit;

namespace Client.Tests.framework.core.texts;

public sealed class LanguageFontTests
{
    [Fact]
    public void The_first_entry_of_a_font_counts()
    {
        using var app = new ClientApp();
        var manager = MultiLanguageFontManager.Instance;
        manager.Index(new MultiLangFont
        {
            Font_Config = new MultiLangFontTransConfig
            {
                Font_Asset_Configs =
                [
                    new() { _target_asset_path = "nameless" },
                    new() { _origin_asset_name = "Body", _target_asset_path = "first" },
                    new() { _origin_asset_name = "Body", _target_asset_path = "second" },
                ],
            },
        });
        Assert.Equal("first", manager.GetTextFontConfig("Body")?.target_asset_path);
        Assert.Null(manager.GetTextFontConfig(""));
        Assert.Null(manager.GetSdfTextFontConfig("Body"));
    }

    [Theory]
    [InlineData(LanguageType.DE, "DE/atlas_MultiLanguages_DE")]
    [InlineData(LanguageType.TC, "CNT/atlas_MultiLanguages_CNT")]
    [InlineData(LanguageType.PT, "CNS/atlas_MultiLanguages_CNS")]
    public void Each_language_has_its_pictures(LanguageType language, string atlas) =>
        Assert.EndsWith($"/MultiLanguages/{atlas}.spriteatlas", MultiLanguageSpriteManager.AtlasPath(language));
}
